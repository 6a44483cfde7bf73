/*
 * Draws the trees, buildings, animals and other things of the maps in code and hands them out by
 * name. The set is built from this type, and Find gives back a drawing as an action on a Pen, so
 * each named drawing takes a Pen and nothing else. Variants such as firs, leafy trees, cottages
 * and animals pass colors or a switch to a shared method. Later shapes cover earlier ones, so the
 * order within a method decides what is in front; nothing is remembered between calls.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

/// <summary>What stands on the maps. Nothing has an outline there; each stands with its foot on (0, 0) and is some 100 high.</summary>
public static class MapProps
{
    static readonly DrawingSet drawings = new(typeof(MapProps));

    public static IEnumerable<string> names => drawings.names;
    /// <summary>
    /// The result can be null, and MapPainter then leaves a thing on land out. For islet, rock and
    /// sailboat it counts on a drawing, so those names must stay.
    /// </summary>
    internal static Action<Pen>? Find(string name) => drawings.Find(DrawingSet.Plain(name));

    /// <summary>
    /// Called before the thing itself, which then stands on it. It is moved to the right, to match
    /// the darker right sides.
    /// </summary>
    static void Shade(Pen p, float width, float x = 10) => p.Fill(Circle(x, 6, width, width * 0.33f), Ink, 0.16f);

    static void Fir(Pen p) => Fir(p, 0x35924A, 0x27793F, 0x5BB862);
    static void SnowyFir(Pen p) => Fir(p, 0x2F8268, 0x236552, 0xF4FAFF);

    /// <summary>
    /// The dark half repeats the green's right edge, so change both together. The green dips to -5
    /// in the middle, so the trunk shows only from there to 6.
    /// </summary>
    static void Fir(Pen p, uint green, uint dark, uint tip)
    {
        Shade(p, 34);
        p.Fill("M-6 -14H6V6H-6z", 0x8A5B35);
        p.Fill("M0 -96L34 -12Q0 2 -34 -12z", green);
        p.Fill("M0 -96L34 -12Q16 -5 4 -5z", dark);
        p.Fill("M-10 -71L0 -96L10 -71Q0 -64 -10 -71z", tip);
    }

    static void RoundTree(Pen p) => Leafy(p, 0x5BB84F, 0x3F9A45, 0x84D46B);
    static void RedTree(Pen p) => Leafy(p, 0xE8703A, 0xC8502C, 0xF7A04E);
    static void GoldenTree(Pen p) => Leafy(p, 0xF2B53A, 0xD8922A, 0xFFD978);

    static void Leafy(Pen p, uint leaves, uint dark, uint light)
    {
        Shade(p, 34);
        p.Fill("M-6 -34H6V6H-6z", 0x8A5B35);
        p.Fill("M-34 -48Q-40 -78 -14 -84Q0 -102 18 -86Q40 -80 34 -50Q30 -26 0 -26Q-30 -26 -34 -48z", leaves);
        // Begins with the crown's own lower right curve, so the shade ends exactly at the outline;
        // a new crown needs a new shade.
        p.Fill("M34 -50Q30 -26 0 -26Q-8 -26 -15 -28Q22 -34 22 -84Q40 -78 34 -50z", dark);
        p.Fill("M-26 -56Q-28 -74 -10 -77Q-14 -62 -26 -56z", light);
    }

    static void Poplar(Pen p)
    {
        Shade(p, 22, 8);
        p.Fill("M-5 -16H5V6H-5z", 0x8A5B35);
        p.Fill("M0 -112Q22 -62 16 -22Q0 -8 -16 -22Q-22 -62 0 -112z", 0x4DAA4F);
        p.Fill("M0 -112Q22 -62 16 -22Q10 -16 3 -15Q12 -60 0 -112z", 0x35924A);
    }

    static void Palm(Pen p)
    {
        Shade(p, 30);
        p.Line("M0 4Q10 -34 2 -70", 0xA8744A, 9);
        // All leaves start at the trunk's upper end, (2, -70), and the dot drawn after them hides
        // the joint.
        p.Line("M2 -70Q-20 -92 -38 -70M2 -70Q-12 -100 -26 -98M2 -70Q22 -92 40 -70M2 -70Q18 -102 32 -94M2 -70Q4 -94 6 -104", 0x2F9E5B, 9);
        p.Dot(2, -66, 6, 0x8A5B35);
    }

    static void Bush(Pen p)
    {
        Shade(p, 36);
        p.Fill("M-34 4Q-40 -22 -18 -26Q-8 -48 14 -36Q38 -32 34 4z", 0x4DAA4F);
        p.Fill("M-34 4Q-38 -14 -22 -22Q-10 -40 8 -34Q-10 -26 -12 -8Q-20 -10 -24 4z", 0x6CC563);
    }

    static void Rock(Pen p)
    {
        Shade(p, 36);
        p.Fill(Polygon(4, -34, 4, -24, -26, -2, -40, 20, -28, 34, 4), 0x9AAABF);
        p.Fill(Polygon(3, -2, -40, 20, -28, 34, 4, 6, 4), 0x7A8CA6);
        p.Fill(Polygon(3, -24, -26, -2, -40, 2, -28, -14, -20), 0xC3D0DF);
    }

    static void Islet(Pen p)
    {
        p.Fill(Circle(4, 4, 88, 34), 0xC9F0FF);
        p.Fill(Circle(4, 0, 72, 25), 0xFFEFC4);
        p.Fill(Circle(2, -5, 52, 16), 0x86CF5C);
        // Palm and Bush are reused, so a change to them shows here too. The bush comes second
        // because its foot is lower and so nearer.
        p.Placed(-14, -6, 0.9f, Palm);
        p.Placed(26, -4, 0.5f, Bush);
    }

    static void Sailboat(Pen p)
    {
        p.Fill(Circle(2, 6, 52, 10), White, 0.5f);
        p.Fill("M-44 -14H46L32 6H-32z", 0xF2473F);
        p.Fill("M-44 -14H46L42 -8H-40z", White);
        p.Line("M0 -12V-104", 0x8A5B35, 5);
        p.Fill("M5 -100L44 -22H5z", White);
        p.Fill("M-5 -88L-34 -22H-5z", 0xFFC928);
    }

    static void Cliff(Pen p)
    {
        Shade(p, 74, 14);
        p.Fill(Polygon(5, -72, 6, -44, -70, -22, -56, 4, -112, 38, -52, 72, 6), 0x93A5BF);
        p.Fill(Polygon(5, 4, -112, 38, -52, 72, 6, 14, 6), 0x7388A6);
        p.Fill(Polygon(3, -12, -84, 4, -112, 22, -80, 10, -84, 2, -74), White);
    }

    static void House(Pen p) => Cottage(p, 0xF2473F);
    static void BlueHouse(Pen p) => Cottage(p, 0x2F8FF0);

    /// <summary>
    /// The roof's edge is derived from its color, so a new cottage needs just one. The roof must
    /// follow the gable, whose top it covers.
    /// </summary>
    static void Cottage(Pen p, uint roof)
    {
        Shade(p, 74, 26);
        p.Fill("M-46 -44H10V8H-46z", 0xFFF3D6);
        p.Fill("M10 -44H58V4L10 8z", 0xE3CFA0);
        p.Fill("M-18 -92L-56 -40H20z", 0xFFF3D6);
        p.Fill("M-18 -94L34 -94L70 -40H14z", roof);
        p.Fill("M-18 -94L-60 -38L-50 -36L-18 -78z", Darker(roof, 0.25f));
        p.Fill("M-28 -22H-8V8H-28z", 0x2F6FD0);
        p.Fill("M24 -28H44V-10H24z", 0x6CC7FF);
    }

    static void Tower(Pen p) => Block(p, 0xE8EEF6, 0xB9C8DA, 130);
    static void OrangeTower(Pen p) => Block(p, 0xFFC98A, 0xE09A5A, 100);

    /// <summary>
    /// The roof's back corner rises 12 above the given height, so a Tower of 130 is 142 high.
    /// </summary>
    static void Block(Pen p, uint front, uint side, float height)
    {
        Shade(p, 58, 22);
        p.Fill(Polygon(0, -34, 6, -34, -height, 14, -height, 14, 6), front);
        p.Fill(Polygon(0, 14, 6, 14, -height, 46, -height + 12, 46, 0), side);
        p.Fill(Polygon(0, -34, -height, -6, -height - 12, 46, -height + 12, 14, -height), Lighter(front, 0.5f));
        // Rows end above -16 to keep the foot free: height 130 gives five, from -118 to -30, and
        // 100 gives four, each with three windows.
        for (var y = -height + 12; y < -16; y += 22)
            for (var x = -26f; x < 8; x += 14) p.Fill(Box(x, y, 8, 12, 1.5f), 0x4E8FD0);
    }

    static void Windmill(Pen p)
    {
        Shade(p, 40, 14);
        p.Fill("M-22 6L-14 -70H14L22 6z", 0xFFF3D6);
        p.Fill("M2 6L4 -70H14L22 6z", 0xE3CFA0);
        p.Fill("M-18 -68Q0 -98 18 -68z", 0xF2473F);
        p.Line("M0 -72L-40 -104M0 -72L32 -112M0 -72L40 -40M0 -72L-32 -32", 0x8A5B35, 4);
        // The sails start away from the hub and end where the arms end, so both lines must be
        // changed together.
        p.Line("M-14 -83L-40 -104M11 -85L32 -112M14 -61L40 -40M-11 -58L-32 -32", White, 13);
        p.Dot(0, -72, 5, 0x8A5B35);
        p.Fill("M-7 -16H7V6H-7z", 0x2F6FD0);
    }

    static void Lighthouse(Pen p)
    {
        Shade(p, 38, 12);
        p.Fill("M-18 6L-12 -96H12L18 6z", White);
        // The stripes narrow with the tower, whose half width falls from 18 at the foot to 12 at
        // -96: at -12 it is about 17.
        p.Fill("M-17 -12L-16 -32H16L17 -12zM-14.5 -56L-13.4 -76H13.4L14.5 -56z", 0xF2473F);
        p.Fill("M4 6V-96H12L18 6z", Ink, 0.1f);
        p.Fill("M-16 -102H16V-94H-16z", 0x2B4C86);
        p.Fill("M-9 -120H9V-102H-9z", 0xFFE27A);
        p.Fill("M-13 -118L0 -134L13 -118z", 0xF2473F);
    }

    static void Boat(Pen p)
    {
        p.Fill(Circle(0, 4, 42, 8), White, 0.4f);
        p.Fill("M-34 -12H34Q30 6 16 6H-16Q-30 6 -34 -12z", 0xF2473F);
        p.Fill("M-2 -84V-18H-30Q-10 -44 -2 -84z", White);
        p.Fill("M4 -74V-18H28Q16 -44 4 -74z", 0xFFD84A);
    }

    static void Cow(Pen p) => Animal(p, true);
    static void Sheep(Pen p) => Animal(p, false);

    /// <summary>
    /// The body hides the upper ends of the legs, and the head comes after it because they overlap
    /// from 18 to 26. Without spots the body is rounder and the face dark.
    /// </summary>
    static void Animal(Pen p, bool spotted)
    {
        p.Fill(Circle(2, 0, 34, 8), Ink, 0.16f);
        p.Line("M-22 -12V0M-10 -10V0M10 -10V0M20 -12V0", Ink, 5);
        p.Fill(Box(-28, -40, 54, 32, spotted ? 13 : 16), White);
        if (spotted) p.Fill("M-14 -40Q-4 -40 -6 -28Q-16 -20 -20 -30zM6 -26Q18 -30 18 -16Q10 -6 2 -14z", Ink);
        p.Fill(Box(18, -48, 22, 22, 8), spotted ? White : 0x52637Fu);
        p.Fill(Box(26, -38, 16, 12, 5), spotted ? 0xFF9CC6u : 0x3A4A66u);
    }

    static void Hay(Pen p)
    {
        Shade(p, 30, 8);
        p.Fill(Box(-28, -34, 44, 38, 12), 0xE9C75C);
        p.Dot(14, -15, 19, 0xF7DE7A);
        p.Line("M14 -23A8 8 0 1 1 7 -11", 0xD3A93E, 3.6f);
    }

    static void Balloon(Pen p)
    {
        p.Fill("M-36 -78Q-36 -118 0 -118Q36 -118 36 -78Q34 -50 10 -32H-10Q-34 -50 -36 -78z", 0xF2473F);
        p.Fill("M-14 -117Q-24 -70 -6 -32H6Q24 -70 14 -117Q0 -121 -14 -117z", White);
        p.Line("M-9 -30L-7 -16M9 -30L7 -16", 0x8A5B35, 2.4f);
        // Comes last to hide the ropes' ends: they reach -16, and the basket's top is at -17.
        p.Fill(Box(-10, -17, 20, 15, 3), 0xC9853F);
    }

    static void Fans(Pen p)
    {
        Shade(p, 52, 4);
        ReadOnlySpan<(float x, uint shirt, uint skin)> people =
            [(-38, 0xF2473F, 0xF8C79C), (-13, 0xFFC928, 0x8C5636), (12, 0x2F8FF0, 0xFFDDC2), (37, 0x9B5CF6, 0xB87848)];
        foreach (var (x, shirt, skin) in people)
        {
            // Arms begin 8 from the middle, within the shirt's 10, so the shirt drawn next hides
            // the shoulders.
            p.Line(Data($"M{x - 8} -26L{x - 13} -48M{x + 8} -26L{x + 13} -48"), skin, 5);
            p.Fill(Box(x - 10, -32, 20, 36, 8), shirt);
            p.Dot(x, -41, 8.5f, skin);
        }
    }

    static void Gantry(Pen p)
    {
        p.Fill("M-56 -80H-46V6H-56zM46 -80H56V6H46z", 0x2F8FF0);
        p.Fill("M-62 -104H62V-74H-62z", 0xFFC928);
        // Eight squares of 15.5 fill the banner's 124 exactly. Even ones rest on its lower edge,
        // -83 + 9 = -74, and odd ones sit one row higher, which makes the checkered band.
        for (var i = 0; i < 8; i++) p.Fill(Box(-62 + i * 15.5f, i % 2 == 0 ? -83 : -92, 15.5f, 9), Ink);
    }
}
