/*
 * Draws the medals, jerseys, cups and league shields. Most methods here only choose colors and an
 * emblem or pattern and pass them to a shared shape: Medal, CobbleMedal, Jersey, Cup or League.
 * Medal and Jersey, like the metal and cloth colors, are declared elsewhere in this class and
 * serve other icons too. Emblems are actions without a pen of their own; they draw on the captured
 * one, after the shape beneath them is done.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

/// <summary>Medals, jerseys and cups of the races, leagues and events.</summary>
static partial class IconDrawings
{
    /// <summary>
    /// The star is centered on the medal's disc, and its radius of 10.5 keeps it within the ring
    /// that Medal draws at 13.5.
    /// </summary>
    static void EventMedalGold(Pen p) => Medal(p, GoldMetal, 0xFF8A1F, () => p.Fill(Star(32, 40.5f, 10.5f, 5), Ink));
    static void EventMedalSilver(Pen p) => Medal(p, SilverMetal, 0xFF8A1F, () => p.Fill(Star(32, 40.5f, 10.5f, 5), Ink));

    static void PvpMedalGold(Pen p) => Medal(p, GoldMetal, RedCloth, () => Flash(p));
    static void PvpMedalSilver(Pen p) => Medal(p, SilverMetal, RedCloth, () => Flash(p));
    static void PvpMedalBronze(Pen p) => Medal(p, BronzeMetal, RedCloth, () => Flash(p));

    static void SeasonPassMedalGold(Pen p) => Medal(p, GoldMetal, 0x9B5CF6, () => Chevrons(p));
    static void SeasonPassMedalSilver(Pen p) => Medal(p, SilverMetal, 0x9B5CF6, () => Chevrons(p));

    static void Flash(Pen p, uint color = Ink) => p.Fill(Polygon(1, 35, 29, 25, 42, 31, 42, 29, 51, 39, 38, 33, 38), color);
    /// <summary>
    /// The two arrowheads lie 7 apart and together span x 26.5 to 39.5 and y 34 to 46, which puts
    /// them about the middle of the medal's disc.
    /// </summary>
    static void Chevrons(Pen p, uint color = Ink) => p.Line("M26.5 34L32.5 40L26.5 46M33.5 34L39.5 40L33.5 46", color, 3.6f);

    static void PellornBronze(Pen p) => MountainMedal(p, BronzeMetal);
    static void PellornSilver(Pen p) => MountainMedal(p, SilverMetal);
    static void PellornGold(Pen p) => MountainMedal(p, GoldMetal);
    static void PellornDiamond(Pen p) => MountainMedal(p, DiamondMetal);

    static void MountainMedal(Pen p, uint metal) => Medal(p, metal, GreenCloth, () =>
        p.Fill(Polygon(1, 22.5f, 47, 29.5f, 33, 33.5f, 39.5f, 36.5f, 36, 41.5f, 47), Ink));

    static void DravikBronze(Pen p) => CobbleMedal(p, BronzeMetal);
    static void DravikSilver(Pen p) => CobbleMedal(p, SilverMetal);
    static void DravikGold(Pen p) => CobbleMedal(p, GoldMetal);
    static void DravikDiamond(Pen p) => CobbleMedal(p, DiamondMetal);

    /// <summary>A square medal, as heavy as a cobblestone.</summary>
    static void CobbleMedal(Pen p, uint metal)
    {
        // The ribbon has the same two strips as in Medal, but in fixed colors. It comes first, so
        // that the plate, which starts at y 21, hides the ends at y 26.
        p.Body("M18 4H31L38 26H27z", 0x52637F, depth: 0.5f);
        p.Body("M46 4H33L26 26H37z", 0x8FA6C2, depth: 0.5f);
        p.Body(Box(13, 21, 38, 38, 10), metal);
        // Four blocks of 10 with gaps of 2 fill x 21 to 43 and y 29 to 51, so they share the
        // plate's middle at (32, 40).
        p.Fill(Box(21, 29, 10, 10, 3), Ink);
        p.Fill(Box(33, 29, 10, 10, 3), Ink);
        p.Fill(Box(21, 41, 10, 10, 3), Ink);
        p.Fill(Box(33, 41, 10, 10, 3), Ink);
    }

    /// <summary>
    /// The yellow, green and white jerseys are the leader, sprint and youth jerseys under a second
    /// name, so a change to one changes both.
    /// </summary>
    static void JerseyYellow(Pen p) => JerseyLeader(p);
    static void JerseyGreen(Pen p) => JerseySprint(p);
    static void JerseyPolkaDot(Pen p) => Jersey(p, WhiteCloth, () => Dots(p));
    static void JerseyWhite(Pen p) => JerseyYouth(p);

    static void SolvaneYellow(Pen p) => Banded(p, YellowCloth);
    static void SolvaneGreen(Pen p) => Banded(p, GreenCloth);
    static void SolvaneDot(Pen p) => Banded(p, WhiteCloth, dots: true);
    static void SolvaneWhite(Pen p) => Banded(p, WhiteCloth);

    static void ZelYellow(Pen p) => Sleeved(p, YellowCloth);
    static void ZelGreen(Pen p) => Sleeved(p, GreenCloth);
    static void ZelDot(Pen p) => Sleeved(p, WhiteCloth, dots: true);
    static void ZelWhite(Pen p) => Sleeved(p, WhiteCloth);

    static void KarvelRed(Pen p) => Sashed(p, RedCloth);
    static void KarvelGreen(Pen p) => Sashed(p, GreenCloth);
    static void KarvelDot(Pen p) => Sashed(p, WhiteCloth, dots: true);
    static void KarvelWhite(Pen p) => Sashed(p, WhiteCloth);

    static void Banded(Pen p, uint cloth, bool dots = false) => Jersey(p, cloth, () =>
    {
        // Dots come before the bands, which hide the five lowest of them.
        if (dots) Dots(p);
        p.Fill("M0 42H64V64H0z", BlueCloth);
        // The white stripe from 40 to 44 must follow the blue field, because it lies across that
        // field's upper edge at 42.
        p.Fill("M0 40H64V44H0z", White);
    });

    static void Sleeved(Pen p, uint cloth, bool dots = false) => Jersey(p, cloth, () =>
    {
        if (dots) Dots(p);
        // The two side panels mirror each other around x 32. Drawn after the dots, they hide the
        // two outermost, at x 11 and 54.
        p.Fill("M0 0H19L15 40H0zM64 0H45L49 40H64z", 0x2B4C86);
    });

    static void Sashed(Pen p, uint cloth, bool dots = false) => Jersey(p, cloth, () =>
    {
        if (dots) Dots(p);
        // The sash runs on below the jersey's hem at y 59 and relies on being drawn as the pattern
        // of Jersey to end there.
        p.Fill("M14 8H28L52 50V62H46z", Ink);
    });

    static void Dots(Pen p, uint color = RedCloth)
    {
        ReadOnlySpan<(float x, float y)> places = [(11, 19), (23, 23), (33, 17), (43, 23), (54, 20), (20, 35), (32, 31), (44, 35), (26, 45),
            (38, 45), (20, 54), (32, 56), (44, 54)];
        foreach (var (x, y) in places) p.Dot(x, y, 3.7f, color);
    }

    static void CupGold(Pen p) => Cup(p, GoldMetal);
    static void CupSilver(Pen p) => Cup(p, SilverMetal);
    static void CupBronze(Pen p) => Cup(p, BronzeMetal);
    static void CupPlatinum(Pen p) => Cup(p, 0xA5E8DD);
    static void CupRuby(Pen p) => Cup(p, 0xF2476A);
    static void CupSapphire(Pen p) => Cup(p, 0x3F7BF2);

    static void CupGem(Pen p)
    {
        Cup(p, GoldMetal);
        // At size 0.42 the gem's middle lands at 18.5 + 13.44, about 32, and 9 + 13.44, about
        // 22.4, on the front of the bowl. CupCrown uses the same place.
        p.Placed(18.5f, 9, 0.42f, Gem);
    }

    static void CupCrown(Pen p)
    {
        Cup(p, 0xB97BF5);
        p.Placed(18.5f, 9, 0.42f, Crown);
    }

    static void HiddenCup(Pen p)
    {
        Cup(p, 0x8FA6C2);
        p.Line("M27.5 17Q27.5 11.5 32.5 11.5Q38 11.5 37.5 17Q37 20.5 32.5 22.5V25", Ink, 4.4f);
        p.Dot(32.5f, 31.5f, 2.7f, Ink);
    }

    static void Cup(Pen p, uint metal)
    {
        const string Handles = "M15 12H6Q5 29 20 31M49 12H58Q59 29 44 31";
        // The handles are stroked twice, ink 11 wide and then metal 4 wide, which leaves 3.5 of
        // ink on both sides. They go before the bowl, which covers their inner ends.
        p.Line(Handles, Ink, 11);
        p.Line(Handles, metal, 4);
        p.Body("M14 5H50Q51 38 32 40Q13 38 14 5z", metal);
        p.Body("M28 40H36V49H28z", Darker(metal, 0.15f), depth: 0.4f);
        p.Body(Box(17, 48, 30, 12, 4), 0x2B4C86, depth: 0.7f);
    }

    static void Unqualified(Pen p) => League(p, 0xA9B8CC, () => p.Line("M22 31H42", White, 6));
    static void NoviceLeague(Pen p) => League(p, 0x7BD957, () => Stripes(p, 1));
    static void AmateurLeague(Pen p) => League(p, 0x25B7B0, () => Stripes(p, 2));
    static void ProfessionalLeague(Pen p) => League(p, 0x2F8FF0, () => Stripes(p, 3));
    static void EliteLeague(Pen p) => League(p, 0xF2473F, () => p.Flat(Star(32, 32, 14, 6.6f), 0xFFD84A, 3.2f));

    /// <summary>
    /// The middle star is the largest and overlaps the side ones, so it is drawn last.
    /// </summary>
    static void MasterLeague(Pen p) => League(p, 0x9B5CF6, () =>
    {
        p.Flat(Star(21, 36, 9, 4.3f), 0xFFD84A, 3);
        p.Flat(Star(43, 36, 9, 4.3f), 0xFFD84A, 3);
        p.Flat(Star(32, 27, 11, 5.2f), 0xFFD84A, 3);
    });

    static void LegendaryLeague(Pen p) => League(p, 0xFFB01F, () =>
        p.Flat(Polygon(2, 17, 22, 25, 29, 32, 17, 39, 29, 47, 22, 44, 44, 20, 44), White, 3.4f));

    static void League(Pen p, uint color, Action emblem)
    {
        // The darker right half gives the shield a fold. It belongs to the body, and the emblem
        // follows, so the emblem is not tinted.
        p.Body("M32 4Q44 12 58 11V32Q58 50 32 61Q6 50 6 32V11Q20 12 32 4z", color,
            () => p.Fill("M32 0H64V64H32z", Darker(color, 0.22f), 0.7f));
        emblem();
    }

    static void Stripes(Pen p, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // Centers the stripes around y 33: one lies at 33, two at 27.5 and 38.5, three at 22,
            // 33 and 44. The division must be in floats, as whole numbers would put two stripes at
            // 33 and 44.
            var y = 33 + (i - (count - 1) / 2f) * 11;
            // The slanted ink stroke is about 10.8 high when measured straight down, so the step
            // of 11 just keeps neighboring stripes apart.
            p.Line(Data($"M20 {y + 3}L32 {y - 5}L44 {y + 3}"), Ink, 9);
            p.Line(Data($"M20 {y + 3}L32 {y - 5}L44 {y + 3}"), 0xFFE27A, 4.6f);
        }
    }

    static void Achievements(Pen p)
    {
        p.Body("M21 36L14 60L24 56L31 62L36 38z", 0xF2473F, depth: 0.5f);
        p.Body("M43 36L50 60L40 56L33 62L28 38z", 0xFF6E62, depth: 0.5f);
        // Twenty corners alternate between radius 23 and 19, which gives the rosette ten points.
        // It covers the upper ends of the ribbons drawn before it.
        p.Body(Ring(32, 25, 20, 0, 3, i => i % 2 == 0 ? 23 : 19), GoldMetal);
        p.Dot(32, 25, 12.5f, 0xFFF6E0);
        p.Fill(Star(32, 25.5f, 9.5f, 4.5f), 0xFF8A1F);
    }
}
