/*
 * Holds the metal and cloth colors and the two shapes, Medal and Jersey, that other icons of this
 * class build on, besides the plain medals, race jerseys, tier stars and podium. Callers pass
 * colors and an action that draws the emblem or pattern. A change to these colors or shapes
 * therefore reaches well beyond the icons here.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

static partial class IconDrawings
{
    /// <summary>
    /// GoldMetal also colors the rim of the achievement badges. YellowCloth has the same value but
    /// is a constant of its own, so metal and cloth can change apart.
    /// </summary>
    const uint GoldMetal = 0xFFC928, SilverMetal = 0xC9D6E6, BronzeMetal = 0xE0955A, DiamondMetal = 0x7FE3F5;
    const uint YellowCloth = 0xFFC928, GreenCloth = 0x3CC53A, RedCloth = 0xF2473F, BlueCloth = 0x2F8FF0, WhiteCloth = 0xF4F7FB;

    static void MedalGold(Pen p) => Medal(p, GoldMetal, BlueCloth, () => p.Line("M28.5 36L33 32.5V48", Ink, 4.6f));

    static void MedalSilver(Pen p) => Medal(p, SilverMetal, BlueCloth, () =>
        p.Line("M27 36Q28 32 32.5 32Q37.5 32 37 36.5Q36.5 39.5 27 47.5H38", Ink, 4.4f));

    static void MedalBronze(Pen p) => Medal(p, BronzeMetal, BlueCloth, () =>
        p.Line("M27.5 33.5H36.5L32 38.5Q37.5 39 37.2 43.2Q36.5 47.8 32 47.8Q28.5 47.8 27 45.5", Ink, 4.2f));

    static void Medal(Pen p, uint metal, uint ribbon, Action emblem)
    {
        // The strips cross, and the second, lighter one lies on top. Both end at y 26, where the
        // disc, starting at y 20, covers them.
        p.Body("M18 4H31L38 26H27z", ribbon, depth: 0.5f);
        p.Body("M46 4H33L26 26H37z", Lighter(ribbon, 0.25f), depth: 0.5f);
        p.Body(Circle(32, 40, 20), metal);
        // The ring marks the room for emblems, which should stay within about 12 units of (32,
        // 40).
        p.Line(Circle(32, 40, 13.5f), Darker(metal, 0.3f), 2.2f);
        emblem();
    }

    static void JerseyLeader(Pen p) => Jersey(p, YellowCloth, () => p.Fill("M0 34H64V42H0z", White, 0.85f));
    static void JerseySprint(Pen p) => Jersey(p, GreenCloth, () => p.Fill("M12 50L52 22V34L12 62z", White, 0.9f));

    static void JerseyClimb(Pen p) => Jersey(p, White, () =>
    {
        p.Fill("M8 50L32 30L56 50V60L32 40L8 60z", RedCloth);
        p.Fill("M8 34L32 14L56 34V42L32 22L8 42z", RedCloth);
    });

    static void JerseyYouth(Pen p) => Jersey(p, WhiteCloth, () => p.Fill("M0 30H64V36H0zM0 40H64V46H0z", BlueCloth));

    static void Jersey(Pen p, uint cloth, Action pattern)
    {
        // Patterns may span the full width of 64, as the bands do, because the body keeps them
        // within the cloth.
        p.Body("M22 6Q32 13 42 6L52 10Q58 14 60 30L50 34L48 28V56Q48 59 45 59H19Q16 59 16 56V28L14 34L4 30Q6 14 12 10z", cloth, pattern);
        // The collar follows the body, so that no pattern runs over it.
        p.Line("M22 6Q32 17 42 6", Ink, 3.4f);
    }

    static void TierStar(Pen p) => p.Body(Star(32, 34, 29, 14, round: 4.5f), 0xFFC928);

    static void TierStarEmpty(Pen p)
    {
        // The star has the same measures as TierStar, so a full and an empty one can stand in a
        // row or replace each other without a jump.
        p.Fill(Star(32, 34, 29, 14, round: 4.5f), 0xA9B8CC);
        p.Line(Star(32, 34, 29, 14, round: 4.5f), 0x7388A6, 4);
    }

    static void Trophy(Pen p) => CupGold(p);

    static void Podium(Pen p)
    {
        p.Body("M23 22H41V60H23z", 0xFFC928);
        p.Body("M4 36H23V60H4z", 0xC9D6E6);
        p.Body("M41 42H60V60H41z", 0xE0955A);
        p.Line("M30.5 33L33.5 30.5V44", Ink, 3.8f);
        p.Flat(Star(32, 11, 9.5f, 4.6f), 0xFF8A1F, 3.2f);
    }
}
