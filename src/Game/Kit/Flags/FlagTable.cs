/*
 * Holds the flags as plain text, one per row: a key of three characters, a space, then the signs
 * that build the flag. FlagDrawing gives the signs their meaning: its Draw paints them from left
 * to right, so a later sign covers an earlier one, and its ColorsOf takes the first two different
 * color letters from the same text. Moving a sign within a row can therefore change both the
 * picture and those two colors. A new kind of sign needs a case in FlagDrawing.Sign, since a
 * letter unknown there is passed over without an error.
 */
namespace Game;

/// <summary>
/// The flags on a field of 60 by 40, from the bottom layer to the top one. A sign is a letter with numbers and color letters:
/// f field; h, v stripes across and upright, with their weights; t triangle at the hoist; n Nordic cross; x both diagonals;
/// d, D one diagonal, rising or falling; r box; c disc; b lower half of a disc; s star; o ring of stars; w sun; m crescent;
/// p polygon; + small cross; e coat of arms; g eagle; l maple leaf; z teeth along the hoist; u, U union flag, in the corner or whole.
/// Coats of arms and other small things are only hinted at.
/// </summary>
static class FlagTable
{
    /// <summary>
    /// In "CUB h,BWBWB t30,R s10,20,6,W" five stripes of 8 units each come first, then a red
    /// triangle with its tip at 30,20, then a white star of radius 6 around 10,20. Edges are made
    /// by laying a narrower shape on a wider one: "DW,14 DK,9" leaves 2.5 of white on either side
    /// of the dark line. Keep one space between signs and a point in decimals, as commas part the
    /// values. Optional last values have defaults: a star gets 5 points, a crescent angle 0, and a
    /// coat of arms a lighter tone of its color.
    /// </summary>
    public const string Text = """
        AFG v,KRG e30,20,7,W
        ALA f,B n21,Y,11 n21,R,5
        ALB f,R g30,20,13,K
        DZA v,GW m28,20,10,R s34,20,4.5,R
        ASM f,N pR,60,0,0,20,60,40 pW,60,4,9,20,60,36 g45,20,8,Q
        AND v,B4Y5R4 e30,20,7,R,Y
        AGO h,RK m29,20,9,Y s34,20,4.5,Y
        AIA f,N u e45,22,8,W,O
        ATG f,R pK,0,0,60,0,48,16,12,16 w30,16,6,Y pB,12,16,48,16,40.5,26,19.5,26 pW,19.5,26,40.5,26,30,40
        ARG h,SWS w30,20,4,E
        ARM h,RBO
        ABW f,S r0,25,60,3,Y r0,31,60,3,Y s11,11,7,R,4
        AUS f,N u s15,31,5,W,7 s46,8,3,W,7 s38,18,3,W,7 s46,32,3,W,7 s54,15,3,W,7 s49,22,1.8,W
        AUT h,RWR
        AZE h,SRG m28,20,5.5,W s34,20,3,W,8
        BHS h,TYT t26,K
        BHR f,R zW,18,5
        BGD f,D c27,20,12,R
        BRB v,NYN r29,11,2,19,K r24,13,2,8,K r34,13,2,8,K r24,19,12,2,K
        BLR h,R2G1 r0,0,8,40,W r2.5,0,3,40,R
        BEL v,KYR
        BLZ f,B r0,0,60,4,R r0,36,60,4,R c30,20,12,W e30,20,7,G,S
        BEN h,YR r0,0,24,40,G
        BMU f,R u e45,22,8,W,R
        BTN f,O pY,0,0,60,0,0,40 pW,10,36,20,26,28,27,34,18,42,17,52,5,48,16,38,22,33,31,23,31,14,38
        BOL h,RYG
        BIH f,N pY,16,0,52,0,52,40 s13,5,3,W s21,14,3,W s29,23,3,W s37,32,3,W
        BWA f,S r0,14,60,12,W r0,16.5,60,7,K
        BRA f,G pY,5,20,30,4,55,20,30,36 c30,20,8.5,N r22,19,16,2.4,W
        VGB f,N u e45,22,8,G,W
        BRN f,Y pW,0,0,0,10,60,32,60,22 pK,0,10,0,18,60,40,60,32 e30,20,7,R
        BGR h,WGR
        BFA h,RG s30,20,7,Y
        MMR h,YGR s30,20,12,W
        BDI f,R pG,0,0,30,20,0,40 pG,60,0,30,20,60,40 xW,7 c30,20,10,W s30,15,3,R,6 s25.5,23,3,R,6 s34.5,23,3,R,6
        KHM h,B1R2B1 pW,18,28,18,24,22,24,22,19,24,22,27,22,27,17,30,13,33,17,33,22,36,22,38,19,38,24,42,24,42,28
        CMR v,GRY s30,20,6,Y
        CAN v,R1W2R1 l30,20,11,R
        CPV f,N r0,22,60,3,W r0,25,60,3,R r0,28,60,3,W o22,26,9,Y,10
        BES f,W pY,0,0,22,0,0,15 pB,60,8,60,40,12,40 s25,16,6,R,6
        CYM f,N u e45,22,8,W,G
        CAF h,BWGY r26,0,8,40,R s9,5,4,Y
        TCD v,NYR
        TWN f,W c30,20,13,R c30,20,11.5,W c30,20,10,B w30,20,4,W
        CHL h,WR r0,0,20,20,B s10,10,6,W
        CHN f,R s11,11,7,Y s21,4,2.4,Y s26,8,2.4,Y s26,14,2.4,Y s21,18,2.4,Y
        CXR f,G pB,0,0,0,40,60,40 c30,20,6,Y s10,31,3.4,W,7 s17,23,2.6,W,7
        CCK f,G c13,11,6,Y m30,20,7,Y s46,9,2.6,Y,7 s41,20,2.6,Y,7 s52,17,2.6,Y,7 s46,31,2.6,Y,7
        COL h,Y2B1R1
        COM h,YWRB t26,G m9,20,7,W s14,15,2,W s14,20,2,W s14,25,2,W
        COK f,N u o45,20,11,W,15
        CRI h,B1W1R2W1B1
        HRV h,RWB e30,20,9,R,W
        CUB h,BWBWB t30,R s10,20,6,W
        CUW f,B r0,26,60,5,Y s9,8,4,W s18,14,5.5,W
        CYP f,W pO,18,18,26,16,32,15,42,9,38,16,40,19,34,24,26,24 r23,29,14,2.4,G
        CZE h,WR t30,B
        COD f,S dY,13 dR,8 s10,10,7,Y
        DNK f,R n21,W,7
        DJI h,SL t30,W s10,20,5,R
        DMA f,G r0,14,60,4,Y r0,18,60,4,K r0,22,60,4,W r24,0,4,40,Y r28,0,4,40,K r32,0,4,40,W c30,20,9,R s30,20,5,P
        DOM f,W r0,0,27,17,N r33,0,27,17,R r0,23,27,17,R r33,23,27,17,N e30,20,4,G
        TLS f,R t34,Y t24,K s9,20,6,W
        ECU h,Y2B1R1 e30,19,8,S,Q
        EGY h,RWK g30,20,7,E
        SLV h,BWB e30,20,6,G,Y
        GNQ h,GWR t15,B e32,20,5,A,G
        ERI h,GS pR,0,0,60,20,0,40 c17,20,7.5,Y c17,20,5.5,R s17,20,4,Y
        EST h,BKW
        ETH h,GYR c30,20,10,B s30,20,8,Y
        FLK f,N u e45,22,8,W,S
        FRO f,W n21,B,10 n21,R,5
        FSM f,S s30,8,4,W s30,32,4,W s18,20,4,W s42,20,4,W
        FJI f,S u e45,22,8,W,R
        FIN f,W n21,B,10
        FRA v,NWR
        GUF f,G pY,0,0,0,40,60,40 s30,20,7,R
        PYF h,R1W2R1 c30,20,9,S w30,17,3.4,O r22,21,16,3,R
        GAB h,GYB
        GMB h,R6W1B4W1G6
        GEO f,W r26,0,8,40,R r0,16,60,8,R +13,8,4.5,R +47,8,4.5,R +13,32,4.5,R +47,32,4.5,R
        DEU h,KRY
        GHA h,RYG s30,20,6,K
        GIB f,W r0,28,60,12,R pR,16,24,16,12,20,12,20,16,26,16,26,8,34,8,34,16,40,16,40,12,44,12,44,24
        GRC h,BWBWBWBWB r0,0,22,22,B r0,8.8,22,4.5,W r8.8,0,4.5,22,W
        GRL h,WR c24,20,11,R b24,20,11,W
        GRD f,R r5,5,50,30,Y pG,5,5,30,20,5,35 pG,55,5,30,20,55,35 c30,20,7,R s30,20,5,Y
        GLP f,K r0,0,60,10,B s15,5,3,Y s30,5,3,Y s45,5,3,Y w30,25,6,Y
        GUM f,R r3,3,54,34,N c30,20,11,S r21,21,18,4,Y
        GTM v,SWS e30,20,6,G
        GGY f,W r25,0,10,40,R r0,15,60,10,R r28,4,4,32,Y r6,18,48,4,Y
        GIN v,RYG
        GNB h,YG r0,0,20,40,R s10,20,6,K
        GUY f,G pW,0,0,60,20,0,40 pY,0,2.5,55,20,0,37.5 pK,0,0,32,20,0,40 pR,0,2.5,28,20,0,37.5
        HTI h,NR r21,12,18,16,W e30,20,5,G
        HND h,BWB s30,20,2.8,B s22,16.5,2.8,B s22,23.5,2.8,B s38,16.5,2.8,B s38,23.5,2.8,B
        HKG f,R c30,12,4.5,W c37.6,17.5,4.5,W c34.7,26.5,4.5,W c25.3,26.5,4.5,W c22.4,17.5,4.5,W
        HUN h,RWG
        ISL f,B n21,W,10 n21,R,5
        IND h,OWG c30,20,5.4,N c30,20,3.8,W c30,20,1.6,N
        IDN h,RW
        IRQ h,RWK r20,18.5,20,3,G
        IRN h,GWR c30,20,4.5,R r29,14,2,12,R
        IRL v,GWO
        IMN f,R s30,20,13,W,3
        ISR f,W r0,4,60,5,B r0,31,60,5,B s30,20,8,B,6 s30,20,4.4,W,6
        ITA v,GWR
        CIV v,OWG
        JAM f,G pK,0,0,30,20,0,40 pK,60,0,30,20,60,40 xY,7
        JPN f,W c30,20,12,R
        JEY f,W xR,6 e30,8,5,R,Y
        JOR h,KWG t30,R s10,20,4.4,W,7
        KAZ f,S w30,17,6,Y pY,15,25,30,30,45,25,30,35 r2,0,3,40,Y
        KEN h,K6W1R6W1G6 e30,20,10,R,W
        KIR f,R w30,20,8,Y r0,21,60,19,B r0,25,60,3,W r0,31,60,3,W
        XKX f,B pY,22,18,30,12,38,18,38,26,30,32,23,26 s17,9,2.4,W s23,6.5,2.4,W s30,5.5,2.4,W s37,6.5,2.4,W s43,9,2.4,W
        KWT h,GWR pK,0,0,15,13.3,15,26.7,0,40
        KGZ f,R w30,20,8,Y c30,20,6,R c30,20,4.6,Y
        LAO h,R1B2R1 c30,20,8,W
        LVA h,C2W1C2
        LBN h,R1W2R1 pG,30,11,41,28,19,28 r28.8,27,2.4,2.6,Q
        LSO h,BWG pK,24,24.5,30,14,36,24.5
        LBR h,RWRWRWRWRWR r0,0,18,18,N s9,9,6,W
        LBY h,R1K2G1 m28,20,6,W s34,20,3,W
        LIE h,BR pY,8,15,8,8,12,11,15,5,18,11,22,8,22,15
        LTU h,YGR
        LUX h,RWS
        MAC f,D pW,30,12,37,25,23,25 r20,27,20,2.4,W s30,7,3,Y
        MDG h,RG r0,0,20,40,W
        MWI h,KRG w30,13,5,R
        MYS h,RWRWRWRWRWRWRW r0,0,30,23,N m12,11.5,7,Y s20,11.5,5,Y,14
        MDV f,R r10,9,40,22,G m31,20,7,W
        MLI v,GYR
        MLT v,WR +9,8,4.5,A
        MHL f,N pO,0,40,60,3,60,10 pW,0,40,60,10,60,17 s14,12,7,W,12
        MTQ h,GK t32,R
        MUS h,RBYG
        MRT f,G r0,0,60,5,R r0,35,60,5,R m30,18,10,Y,90 s30,15,4,Y
        MYT f,W e30,20,11,B,R
        MEX v,GWR g30,20,6.5,Q
        MDA v,BYR g30,20,7,Q
        MCO h,RW
        MNG v,RBR c10,20,4,Y r7,26,6,8,Y s10,12,3.4,Y
        MNE f,E r3,3,54,34,R g30,20,11,E
        MSR f,N u e45,22,8,S,G
        MAR f,R s30,20,10,D
        MOZ h,G6W1K6W1Y6 t26,R s9,20,6,Y
        NAM f,B pG,60,0,60,40,0,40 dW,15 dR,10 w13,11,4.4,Y
        NRU f,N r0,18.5,60,3,Y s16,30,5,W,12
        NPL f,W pN,12,1,49,18.5,28,18.5,49,39,12,39 pR,14.5,5,41,16.5,22,16.5,43,36.5,14.5,36.5 c21,13,2.8,W s21,29.5,4.4,W,12
        NLD h,RWB
        ANT f,W r25,0,10,40,R r0,14,60,12,B o30,20,4,W,5
        NIC h,BWB s30,20.6,6,Y,3
        NER h,OWG c30,20,5,O
        NGA v,GWG
        NIU f,Y u
        PRK h,B3W1R8W1B3 c21,20,7,W s21,20,6.4,R
        MKD f,R pY,26,0,34,0,30,20 pY,26,40,34,40,30,20 pY,0,16,0,24,30,20 pY,60,16,60,24,30,20 pY,0,0,8,0,30,20 pY,60,0,52,0,30,20 pY,0,40,8,40,30,20 pY,60,40,52,40,30,20 c30,20,8,R c30,20,6.4,Y
        MNP f,B c30,20,10,A s30,20,9,W
        NOR f,R n21,W,10 n21,N,5
        NCL h,BRG c22,20,10,K c22,20,8.5,Y r21,12.5,2,15,K
        NZL f,N u s46,8,4.4,W s46,8,2.8,R s39,18,4.4,W s39,18,2.8,R s53,16,4.4,W s53,16,2.8,R s46,31,5,W s46,31,3.4,R
        OMN h,WRG r0,0,17,40,R +8.5,8,4.5,W
        PAK f,D r0,0,15,40,W m36,20,9,W s44,14,4,W
        PLW f,S c26,20,11,Y
        PSE h,KWG t22,R
        PAN f,W r30,0,30,20,R r0,20,30,20,B s15,10,5.5,B s45,30,5.5,R
        PNG f,R pK,0,0,0,40,60,40 s14,21,2.8,W s9,28,2.4,W s19,28,2.4,W s14,35,3,W pY,36,13,45,7,54,12,46,14,41,19
        PRY h,RWB c30,20,5.4,G c30,20,3.8,W s30,20,3,Y
        PER v,RWR
        PHL h,BR t32,W w10.5,20,3.6,Y s4,6,2.2,Y s4,34,2.2,Y s25,20,2.2,Y
        PCN f,N u e45,22,8,B,G
        POL h,WR
        PRT v,G2R3 c24,20,8.5,Y e24,20,5.5,R,W
        PRI h,RWRWR t30,B s10,20,6,W
        QAT f,M zW,18,9
        COG f,G pR,60,0,60,40,0,40 dY,16
        REU f,B pR,0,40,30,18,60,40 w30,17,4,Y
        ROU v,NYR
        RUS h,WBR
        RWA h,S2Y1G1 w48,9,4,Y
        BLM f,W e30,22,10,B,R pY,23,10,23,5,27,8,30,4,33,8,37,5,37,10
        SHN f,N u e45,22,8,Y,B
        KNA f,G pR,60,0,60,40,0,40 dY,19 dK,13 s22,26,4,W s38,14,4,W
        LCA f,S pW,30,5,44,35,16,35 pK,30,10,42,35,18,35 pY,30,20,44,35,16,35
        MAF v,BWR c30,20,5,Y
        SPM f,S pY,16,25,46,25,41,33,21,33 pW,31,7,42,23,31,23 pW,28,10,28,23,20,23
        VCT v,B1Y2G1 pG,25,11,29,17,25,23,21,17 pG,35,11,39,17,35,23,31,17 pG,30,20,34,26,30,32,26,26
        WSM f,R r0,0,30,20,B s15,4,2.6,W s15,15,3.2,W s8.5,9,2.4,W s21.5,8,2.4,W
        SMR h,WS e30,20,7,G,Y
        STP h,G2Y3G2 t15,R s27,20,5,K s43,20,5,K
        SAU f,D r14,11,32,3,W r18,16,24,3,W r15,27,30,2.2,W
        SEN v,GYR s30,20,5.4,G
        SRB h,RBW e22,18,8,R,W
        SYC f,B pY,0,40,20,0,40,0 pR,0,40,40,0,60,0,60,13 pW,0,40,60,13,60,27 pG,0,40,60,27,60,40
        SLE h,GWS
        SGP h,RW m11,10,6,W o19,10,3.6,W,5
        SXM h,RB t28,W e9,20,5,S,Y
        SVK h,WBR e20,20,9,R,W
        SVN h,WBR e17,13,6.5,B,W
        SLB f,B pG,60,0,60,40,0,40 dY,5 s7,6,2.6,W s18,6,2.6,W s12.5,11,2.6,W s7,16,2.6,W s18,16,2.6,W
        SOM f,S s30,20,9,W
        ZAF h,RB pW,0,0,10,0,32,13.5,60,13.5,60,26.5,32,26.5,10,40,0,40 pG,0,0,4,0,30,16,60,16,60,24,30,24,4,40,0,40 pY,0,7,21,20,0,33 pK,0,10.5,16,20,0,29.5
        KOR f,W c30,20,9.5,R b30,20,9.5,B r8,7,9,1.8,K r8,10,9,1.8,K r8,13,9,1.8,K r43,7,9,1.8,K r43,10,9,1.8,K r43,13,9,1.8,K r8,25,9,1.8,K r8,28,9,1.8,K r8,31,9,1.8,K r43,25,9,1.8,K r43,28,9,1.8,K r43,31,9,1.8,K
        SSD h,K6W1R6W1G6 t27,B s9,20,6,Y
        ESP h,R1Y2R1 e20,20,6,R,W
        LKA f,Y r4,4,9,32,T r14,4,9,32,O r26,4,30,32,C g41,20,10,Y
        SDN h,RWK t20,G
        SUR h,G2W1R4W1G2 s30,20,6.5,Y
        SWZ h,B3Y1R8Y1B3 r13,18.8,34,2.4,Y e30,20,7.5,K,W
        SWE f,B n21,Y,8
        CHE f,R +30,20,12,W
        SYR h,RWK s20,20,4.4,G s40,20,4.4,G
        TJK h,R2W3G2 c30,21,3.4,Y s24,17,1.8,Y s30,15,1.8,Y s36,17,1.8,Y
        TZA f,G pS,60,0,60,40,0,40 dY,16 dK,11
        THA h,R1W1N2W1R1
        TGO h,GYGYG r0,0,24,24,R s12,12.5,7.5,W
        TON f,R r0,0,26,19,W +13,9.5,6,R
        TTO f,R DW,14 DK,9
        TUN f,R c30,20,11,W m29,20,7.5,R s33.5,20,4,R
        TUR f,R m25,20,10,W s37,20,5,W
        TKM f,G r9,0,10,40,C m27,9,5.4,W s34,6,1.8,W s36,11,1.8,W
        TCA f,N u e45,22,8,Y,R
        TUV f,S u o45,22,10,Y,9
        UGA h,KYRKYR c30,20,7.5,W s30,20,4.4,A
        UKR h,BY
        ARE h,GWK r0,0,16,40,R
        GBR U
        USA h,RWRWRWRWRWRWR r0,0,27,21.5,N s5,5,2.2,W s13.5,5,2.2,W s22,5,2.2,W s9,10.7,2.2,W s18,10.7,2.2,W s5,16.4,2.2,W s13.5,16.4,2.2,W s22,16.4,2.2,W
        VIR f,W g30,20,12,Y e30,21,5.4,B,R
        URY h,WBWBWBWBW r0,0,22,22,W w11,11,4.4,E
        UZB h,S6R1W6R1G6 m9,7,4.4,W s16,5,1.7,W s21,5,1.7,W s18,9,1.7,W s23,9,1.7,W
        VUT h,RG pK,0,0,5,0,32,15,60,15,60,25,32,25,5,40,0,40 pY,0,3,30,18.4,60,18.4,60,21.6,30,21.6,0,37 pK,0,6.5,24,20,0,33.5 m9,20,5,Y
        VAT v,YW e45,20,7.5,A,Y
        VEN h,YBR s19,22,2.2,W s24,18.6,2.2,W s30,17.4,2.2,W s36,18.6,2.2,W s41,22,2.2,W
        VNM f,R s30,20,10.5,Y
        WLF f,R +40,26,9,W r0,0,22,16,W r0,0,6.8,15,N r13.8,0,6.8,15,R
        ESH h,KWG t20,R m33,20,5,R s38,20,2.6,R
        YEM h,RWK
        ZMB f,G r41,16,6.4,24,R r47.3,16,6.4,24,K r53.6,16,6.4,24,O g50,8.5,5.4,O
        ZWE h,GYRKRYG t22,W s7.5,20,5.4,R
        --- f,S c30,20,12.5,W c30,20,9.5,S c30,20,4,W
        """;
}
