/*
 * Draws the icons of currencies, boosts and other resources onto the Pen. Related icons share a
 * helper: both coins go through Coin, which takes the emblem as a callback, both drinks start with
 * Bottle, and both refreshers differ only in colour. Layers are painted in call order, from the
 * body through facets to glints. Where a shape or path is outlined by hand, it is stroked wide in
 * Ink first and then covered by a fill or a thinner stroke.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

static partial class IconDrawings
{
    static void Gold(Pen p) => Coin(p, 0xFFC928, () =>
    {
        p.Fill(Polygon(2, 19, 41.5f, 28.5f, 22.5f, 34, 31.5f, 37, 27.5f, 45, 41.5f), 0xC97A00);
        p.Line("M24 35L28.5 26.5", 0xFFE27A, 2);
    });

    static void ClubCoin(Pen p) => Coin(p, 0xA9C3DD, () =>
    {
        p.Fill("M21 22Q32 25 32 19Q32 25 43 22V32Q43 41 32 46Q21 41 21 32z", 0x2F6FD0);
        p.Fill("M32 19Q32 25 43 22V32Q43 41 32 46z", 0x1B4C9C);
    });

    /// <summary>
    /// The emblem runs last, over the disc and its inner rim. The rim is a darker tone of the
    /// metal, so a new coin needs only one colour; the emblem should stay inside the rim's radius
    /// of 19.5.
    /// </summary>
    static void Coin(Pen p, uint metal, Action emblem)
    {
        p.Body(Circle(32, 32, 27), metal);
        p.Line(Circle(32, 32, 19.5f), Darker(metal, 0.3f), 2.6f);
        emblem();
    }

    static void Energy(Pen p)
    {
        Bottle(p, 0x2FA8F5);
        // The bottle must be there already, because Bolt paints only itself on top.
        Bolt(p, 32, 38, 1.15f, 0xFFD84A);
    }

    static void EnergyChamp(Pen p)
    {
        Bottle(p, 0xF2473F);
        p.Line(Star(32, 38.5f, 13, 6), Ink, 5);
        p.Fill(Star(32, 38.5f, 13, 6), 0xFFD84A);
    }

    static void Bottle(Pen p, uint color)
    {
        p.Body(Box(26, 4, 12, 11, 3.5f), 0xF4F7FB, depth: 0.6f);
        p.Body("M20 15H44Q49 17 49 23V29Q46 32 49 35V52Q49 60 41 60H23Q15 60 15 52V35Q18 32 15 29V23Q15 17 20 15z", color);
    }

    /// <summary>
    /// The corners are offsets from the centre x, y, multiplied by size. For the energy drink, with
    /// centre 32, 38 and size 1.15, the tip Y(-14) lies at 38 - 16.1 = 21.9 and the foot Y(14) at
    /// 54.1.
    /// </summary>
    static void Bolt(Pen p, float x, float y, float size, uint color)
    {
        float X(float by) => x + by * size;
        float Y(float by) => y + by * size;
        var bolt = Polygon(1.6f * size, X(3), Y(-14), X(-10), Y(3), X(-1.5f), Y(3), X(-3), Y(14), X(10), Y(-4), X(1.5f), Y(-4));
        // The stroke straddles the edge and the fill then hides its inner half, so 2.5 units of
        // border remain. Its width does not grow with size.
        p.Line(bolt, Ink, 5);
        p.Fill(bolt, color);
    }

    static void Refresher(Pen p) => Refresher(p, 0x3CC53A);
    static void RefresherEpic(Pen p) => Refresher(p, 0x9B5CF6);

    static void Refresher(Pen p, uint color)
    {
        p.Glyph("M51 27A20 20 0 0 0 15 23M13 37A20 20 0 0 0 49 41", color, 8);
        p.Flat(Polygon(2, 5, 21, 24, 27, 10, 37), color);
        p.Flat(Polygon(2, 59, 43, 40, 37, 54, 27), color);
        p.Line("M49 22A20 20 0 0 0 22 17", Lighter(color, 0.55f), 2.6f);
    }

    static void EventToken(Pen p)
    {
        // The callback answers 30 for even corners and 24.5 for odd ones, so tips and notches take
        // turns around the token.
        p.Body(Ring(32, 32, 20, 0, 5, i => i % 2 == 0 ? 30 : 24.5f), 0xFF7A2F);
        p.Dot(32, 32, 18, 0xFFF6E0);
        p.Fill(Star(32, 32.5f, 13.5f, 6.3f), 0xF2473F);
    }

    static void Gem(Pen p)
    {
        p.Body(Polygon(3.5f, 17, 8, 47, 8, 61, 25, 32, 58, 3, 25), 0xFF5FA2, light: 0xFF9CC6, dark: 0xC42B78, inner: () =>
        {
            // The lower half is laid down whole, then its middle facet over it. The upper facets
            // share the line y 25 and the corners 21 and 43, so moving one corner means moving it
            // in each neighbour, or a gap opens.
            p.Fill("M3 25H61L32 60z", 0xE8408C);
            p.Fill("M21 25H43L32 60z", 0xFF7DB6);
            p.Fill("M17 8L21 25H3z", 0xFFB3D3);
            p.Fill("M17 8H47L43 25H21z", 0xFF8FC0);
            p.Fill("M47 8L43 25H61z", 0xF2569B);
            p.Fill("M21 11H33L29 21H23z", White, 0.7f);
        });
    }

    static void Experience(Pen p)
    {
        p.Body(Hexagon(32, 32, 29, true, 7), 0x2F8FF0);
        p.Line("M16 24L28 41M28 24L16 41M35 41V24H41Q48 24 48 30Q48 35.5 41 35.5H35", Ink, 9.5f);
        // Same letters as the line before, thinner: 9.5 against 5 leaves a border of 2.25 on each
        // side. Both paths must stay equal.
        p.Line("M16 24L28 41M28 24L16 41M35 41V24H41Q48 24 48 30Q48 35.5 41 35.5H35", White, 5);
    }

    static void Power(Pen p) =>
        p.Body(
            "M34 4C36 15 50 21 52 38C53 51 44 60 32 60C20 60 11 51 12 39C13 30 19 27 20 18C25 20 27 24 27 28C33 22 35 13 34 4z", 0xFF8A1F,

        inner: () =>
            p.Fill("M33 31C35 38 43 41 42 49C41 57 36 60 32 60C27 60 22 56 22 49C22 44 26 42 27 38C29 39 30 41 30 42C32 39 33 35 33 31z",
                0xFFE27A));

    static void TierUpgrader(Pen p)
    {
        p.Body(Star(28, 29, 26, 12.5f, round: 4), 0xFFC928);
        p.Body(Polygon(2.5f, 46, 30, 61, 46, 53, 46, 53, 60, 39, 60, 39, 46, 31, 46), 0x3CC53A, depth: 0.7f);
    }

    static void TechPoint(Pen p)
    {
        // The middle is cut out of the hexagon rather than painted over, so what lies behind the
        // icon can show through the hole. The ring at radius 18 then runs between the hole and the
        // edge.
        p.Body(Hexagon(32, 32, 29, false, 6).Without(Circle(32, 32, 11.5f)), 0x1FC2B0);
        p.Line(Circle(32, 32, 18), 0x0E7F78, 2.4f);
    }

    static void Shard(Pen p)
    {
        // The facets meet at 34, 28. The triangle between that point, 52, 20 and 46, 50 gets no
        // fill of its own and keeps the body's colour.
        p.Body(Polygon(3, 36, 3, 52, 20, 46, 50, 30, 61, 12, 44, 20, 18), 0x9B5CF6, inner: () =>
        {
            p.Fill("M36 3L34 28L12 44L20 18z", 0xC9A4FF);
            p.Fill("M36 3L52 20L34 28z", 0xB27DFF);
            p.Fill("M34 28L46 50L30 61L12 44z", 0x7A3BE0);
            p.Fill("M30 13L29 24L21 30L24 20z", White, 0.65f);
        });
    }

    static void Prestige(Pen p)
    {
        p.Body(Polygon(3.5f, 6, 17, 20, 29, 32, 8, 44, 29, 58, 17, 53, 54, 11, 54), 0x9B5CF6,
            inner: () => p.Fill("M0 45H64V56H0z", 0x6B2FD0));
        p.Flat(Circle(32, 10, 4.6f), 0xFFD84A, 3.4f);
        p.Flat(Circle(6.5f, 17, 4), 0xFFD84A, 3.4f);
        p.Flat(Circle(57.5f, 17, 4), 0xFFD84A, 3.4f);
        p.Dot(32, 50, 2.6f, 0xFFD84A);
        p.Dot(21, 50, 2, 0xFFD84A);
        p.Dot(43, 50, 2, 0xFFD84A);
    }

    static void MergeBox(Pen p)
    {
        p.Body(Polygon(3, 32, 4, 59, 17, 59, 46, 32, 60, 5, 46, 5, 17), 0xE0A05A, inner: () =>
        {
            p.Fill("M5 17L32 30V62L5 47z", 0xC9853F);
            p.Fill("M59 17L32 30V62L59 47z", 0xA8672A);
            p.Fill("M5 17L32 4L59 17L32 30z", 0xF0BE80);
            // The tape crosses the top face and hangs down the right one, so it follows the fills
            // of both faces.
            p.Fill("M14 12.6L41 25.6V36L50 31.5V21.2L23 8z", 0xFFD84A);
        });
        p.Line("M5 17L32 30L59 17M32 30V59", Ink, 2.6f);
    }
}
