namespace GameCoreEngine;

/// <summary>The countries of players, clubs and riders, in the order in which they are offered.</summary>
public class Countries
{
    public const string FALLBACK_COUNTRY = "---";

    const string table = """
        AFG AF Afghanistan
        ALA AX Åland Islands
        ALB AL Albania
        DZA DZ Algeria
        ASM AS American Samoa
        AND AD Andorra
        AGO AO Angola
        AIA AI Anguilla
        ATG AG Antigua and Barbuda
        ARG AR Argentina
        ARM AM Armenia
        ABW AW Aruba
        AUS AU Australia
        AUT AT Austria
        AZE AZ Azerbaijan
        BHS BS Bahamas
        BHR BH Bahrain
        BGD BD Bangladesh
        BRB BB Barbados
        BLR BY Belarus
        BEL BE Belgium
        BLZ BZ Belize
        BEN BJ Benin
        BMU BM Bermuda
        BTN BT Bhutan
        BOL BO Bolivia
        BIH BA Bosnia and Herzegovina
        BWA BW Botswana
        BRA BR Brazil
        VGB VG British Virgin Islands
        BRN BN Brunei
        BGR BG Bulgaria
        BFA BF Burkina Faso
        MMR MM Burma
        BDI BI Burundi
        KHM KH Cambodia
        CMR CM Cameroon
        CAN CA Canada
        CPV CV Cape Verde
        BES BQ Caribbean Netherlands
        CYM KY Cayman Islands
        CAF CF Central African Republic
        TCD TD Chad
        TWN TW Chinese Taipei
        CHL CL Chile
        CHN CN China
        CXR CX Christmas Island
        CCK CC Cocos (Keeling) Islands
        COL CO Colombia
        COM KM Comoros
        COK CK Cook Islands
        CRI CR Costa Rica
        HRV HR Croatia
        CUB CU Cuba
        CUW CW Curaçao
        CYP CY Cyprus
        CZE CZ Czech Republic
        COD CD Democratic Republic of the Congo
        DNK DK Denmark
        DJI DJ Djibouti
        DMA DM Dominica
        DOM DO Dominican Republic
        TLS TL East Timor
        ECU EC Ecuador
        EGY EG Egypt
        SLV SV El Salvador
        GNQ GQ Equatorial Guinea
        ERI ER Eritrea
        EST EE Estonia
        ETH ET Ethiopia
        FLK FK Falkland Islands
        FRO FO Faroe Islands
        FSM FM Federated States of Micronesia
        FJI FJ Fiji
        FIN FI Finland
        FRA FR France
        GUF GF French Guiana
        PYF PF French Polynesia
        GAB GA Gabon
        GMB GM Gambia
        GEO GE Georgia
        DEU DE Germany
        GHA GH Ghana
        GIB GI Gibraltar
        GRC GR Greece
        GRL GL Greenland
        GRD GD Grenada
        GLP GP Guadeloupe
        GUM GU Guam
        GTM GT Guatemala
        GGY GG Guernsey
        GIN GN Guinea
        GNB GW Guinea-Bissau
        GUY GY Guyana
        HTI HT Haiti
        HND HN Honduras
        HKG HK Hong Kong
        HUN HU Hungary
        ISL IS Iceland
        IND IN India
        IDN ID Indonesia
        IRQ IQ Iraq
        IRN IR Iran
        IRL IE Ireland
        IMN IM Isle of Man
        ISR IL Israel
        ITA IT Italy
        CIV CI Ivory Coast
        JAM JM Jamaica
        JPN JP Japan
        JEY JE Jersey
        JOR JO Jordan
        KAZ KZ Kazakhstan
        KEN KE Kenya
        KIR KI Kiribati
        XKX XK Kosovo
        KWT KW Kuwait
        KGZ KG Kyrgyzstan
        LAO LA Laos
        LVA LV Latvia
        LBN LB Lebanon
        LSO LS Lesotho
        LBR LR Liberia
        LBY LY Libya
        LIE LI Liechtenstein
        LTU LT Lithuania
        LUX LU Luxembourg
        MAC MO Macau
        MDG MG Madagascar
        MWI MW Malawi
        MYS MY Malaysia
        MDV MV Maldives
        MLI ML Mali
        MLT MT Malta
        MHL MH Marshall Islands
        MTQ MQ Martinique
        MUS MU Mauritius
        MRT MR Mauritania
        MYT YT Mayotte
        MEX MX Mexico
        MDA MD Moldova
        MCO MC Monaco
        MNG MN Mongolia
        MNE ME Montenegro
        MSR MS Montserrat
        MAR MA Morocco
        MOZ MZ Mozambique
        NAM NA Namibia
        NRU NR Nauru
        NPL NP Nepal
        NLD NL Netherlands
        ANT AN Netherlands Antilles
        NIC NI Nicaragua
        NER NE Niger
        NGA NG Nigeria
        NIU NU Niue
        PRK KP North Korea
        MKD MK North Macedonia
        MNP MP Northern Mariana Islands
        NOR NO Norway
        NCL NC New Caledonia
        NZL NZ New Zealand
        OMN OM Oman
        PAK PK Pakistan
        PLW PW Palau
        PSE PS Palestine
        PAN PA Panama
        PNG PG Papua New Guinea
        PRY PY Paraguay
        PER PE Peru
        PHL PH Philippines
        PCN PN Pitcairn Islands
        POL PL Poland
        PRT PT Portugal
        PRI PR Puerto Rico
        QAT QA Qatar
        COG CG Republic of the Congo
        REU RE Réunion
        ROU RO Romania
        RUS RU Russia
        RWA RW Rwanda
        BLM BL Saint Barthélemy
        SHN SH Saint Helena
        KNA KN Saint Kitts and Nevis
        LCA LC Saint Lucia
        MAF MF Saint Martin
        SPM PM Saint Pierre and Miquelon
        VCT VC Saint Vincent and the Grenadines
        WSM WS Samoa
        SMR SM San Marino
        STP ST São Tomé and Príncipe
        SAU SA Saudi Arabia
        SEN SN Senegal
        SRB RS Serbia
        SYC SC Seychelles
        SLE SL Sierra Leone
        SGP SG Singapore
        SXM SX Sint Maarten
        SVK SK Slovakia
        SVN SI Slovenia
        SLB SB Solomon Islands
        SOM SO Somalia
        ZAF ZA South Africa
        KOR KR South Korea
        SSD SS South Sudan
        ESP ES Spain
        LKA LK Sri Lanka
        SDN SD Sudan
        SUR SR Suriname
        SWZ SZ Swaziland
        SWE SE Sweden
        CHE CH Switzerland
        SYR SY Syria
        TJK TJ Tajikistan
        TZA TZ Tanzania
        THA TH Thailand
        TGO TG Togo
        TON TO Tonga
        TTO TT Trinidad and Tobago
        TUN TN Tunisia
        TUR TR Turkey
        TKM TM Turkmenistan
        TCA TC Turks and Caicos Islands
        TUV TV Tuvalu
        UGA UG Uganda
        UKR UA Ukraine
        ARE AE United Arab Emirates
        GBR GB United Kingdom
        USA US United States of America
        VIR VI United States Virgin Islands
        URY UY Uruguay
        UZB UZ Uzbekistan
        VUT VU Vanuatu
        VAT VA Vatican
        VEN VE Venezuela
        VNM VN Vietnam
        WLF WF Wallis and Futuna
        ESH EH Western Sahara
        YEM YE Yemen
        ZMB ZM Zambia
        ZWE ZW Zimbabwe
        --- -- Other
        """;

    static readonly List<CountryDef> _countryDefs =
        [.. table.Split('\n', StringSplitOptions.TrimEntries).Select(row => new CountryDef(row[..3], row[4..6], row[7..]))];

    public static readonly Dictionary<string, CountryDef> countryDefsDictionary = _countryDefs.ToDictionary(country => country.iso3Code);
    static readonly Dictionary<string, string> iso3ToIso2 = _countryDefs.ToDictionary(it => it.iso3Code, it => it.iso2Code);
    static readonly Dictionary<string, string> iso2ToIso3 = _countryDefs.ToDictionary(it => it.iso2Code, it => it.iso3Code);

    public static List<CountryDef> countryDefs => _countryDefs;
    public static CountryDef fallbackCountry { get; set; } = countryDefsDictionary[FALLBACK_COUNTRY];

    public static bool IsValidCountry(CountryDef? countryDef) => countryDef != null && countryDef.iso3Code != FALLBACK_COUNTRY;

    public static CountryDef? GetCountryDefByIsoCode(string? isoCode, bool returnFallbackIfUnknown) => isoCode?.Length switch
    {
        null or 0 => Fallback(returnFallbackIfUnknown),
        2 => GetCountryDefByIso2(isoCode, returnFallbackIfUnknown),
        3 => GetCountryDefByIso3(isoCode, returnFallbackIfUnknown),
        _ => throw new ArgumentOutOfRangeException(
            nameof(isoCode), $"Supported country iso codes must have length of 2 or 3, but the code was '{isoCode}'"),
    };

    public static CountryDef? GetCountryDefByIso3(string? iso3Code, bool returnFallbackIfUnknown) =>
        countryDefsDictionary.GetValueOrDefault(iso3Code ?? "") ?? Fallback(returnFallbackIfUnknown);

    public static CountryDef? GetCountryDefByIso2(string? iso2Code, bool returnFallbackIfUnknown) =>
        GetCountryDefByIso3(Iso2ToIso3(iso2Code ?? ""), returnFallbackIfUnknown);

    /// <summary>Empty for an unknown code.</summary>
    public static string Iso3ToIso2(string iso3Code) => iso3ToIso2.GetValueOrDefault(iso3Code, "");

    public static string Iso2ToIso3(string iso2Code) => iso2ToIso3.GetValueOrDefault(iso2Code, "");

    static CountryDef? Fallback(bool wanted) => wanted ? fallbackCountry : null;
}
