/*
 * Draws bicycle parts and the pennants for rarity, each built from back to front on a square of 64
 * units. Thin parts such as rods and bars are stroked twice on one path, first wide in ink and
 * then narrower in color, so both strokes must keep the same path. The rarity methods differ only
 * in the color and the number of marks they hand to Pennant.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

/// <summary>The parts of a bicycle, and the marks of a rider's rarity.</summary>
static partial class IconDrawings
{
    /// <summary>
    /// The chain is laid out flat around (0, 0) and then turned by -38 degrees at the middle of the
    /// icon. Plates are 25 long but start 13 apart, so neighbors overlap by 12; the list names the
    /// inner plates first, so that the outer ones cover them.
    /// </summary>
    static void Chain(Pen p) => p.Placed(32, 32, 1, pen =>
    {
        // Seen from the side: every second pair of plates lies outside.
        foreach (var (x, outside) in (ReadOnlySpan<(float, bool)>)[(-32, false), (-6, false), (-19, true), (7, true)])
            pen.Body(Box(x, -10, 25, 20, 10), outside ? 0xC9D6E6u : 0x8FA6C2u, depth: 0.5f);
        foreach (var x in (ReadOnlySpan<float>)[-24, -9.5f, 4, 17.5f]) pen.Dot(x, 0, 3.4f, Ink);
    }, -38);

    static void ShiftGear(Pen p)
    {
        // The radius alternates from corner to corner, so 32 corners make 16 teeth, and the 24
        // corners of the smaller cog make 12.
        p.Body(Ring(32, 32, 32, 0, 1.5f, i => i % 2 == 0 ? 30 : 23.5f), 0xA9C3DD);
        p.Body(Ring(32, 32, 24, 0, 1.5f, i => i % 2 == 0 ? 19.5f : 14.5f), 0xFFC928, depth: 0.5f, outline: 3.4f);
        p.Flat(Circle(32, 32, 6), 0xF4F7FB, 3.4f);
    }

    static void Steering(Pen p)
    {
        const string Bar = "M12 54H8Q4 54 5 44L7 26Q8 18 17 18H47Q56 18 57 26L59 44Q60 54 56 54H52";
        p.Line("M32 18V42", Ink, 15);
        p.Line("M32 18V42", 0xA9C3DD, 7);
        p.Line(Bar, Ink, 14);
        p.Line(Bar, 0x52637F, 7);
        // The grips retrace both ends of the bar at the same width of 7, so they recolor the grey
        // and leave its ink edge. A change to Bar must be repeated here: the grips end at (6, 35)
        // and (58, 35), halfway along its straight sides.
        p.Line("M12 54H8Q4 54 5 44L6 35M52 54H56Q60 54 59 44L58 35", 0xF2473F, 7);
        p.Flat(Circle(32, 18, 7), 0xC9D6E6, 3.6f);
    }

    static void Pneu(Pen p)
    {
        var tyre = Circle(32, 32, 28).Without(Circle(32, 32, 15));
        p.Body(tyre, 0x3A4A66, () =>
        {
            for (var i = 0; i < 16; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
                // Treads run from radius 22 to 30, past the tyre's edge at 28, and count on the
                // body to cut them there. The first goes from (54, 32) to (62, 32).
                p.Line(Data($"M{32 + cos * 22} {32 + sin * 22}L{32 + cos * 30} {32 + sin * 30}"), 0x8FA6C2, 3.4f);
            }
        });
        p.Line(Circle(32, 32, 18.5f), 0xFFC928, 3);
        p.Line("M32 47V39", Ink, 6);
    }

    static void Frame(Pen p)
    {
        p.Glyph("M9 46L23 21H46L31 46H9M20 14L31 46M43 12L54 46", 0xF2473F, 5.6f, 3.4f);
        // Joints follow the tubes to cover their ends and crossings.
        p.Flat(Circle(9, 46, 4.6f), 0xC9D6E6, 3.2f);
        p.Flat(Circle(31, 46, 6), 0xFFC928, 3.2f);
        p.Flat(Circle(54, 46, 4.6f), 0xC9D6E6, 3.2f);
    }

    static void Spring(Pen p)
    {
        p.Line("M32 8V56", Ink, 11);
        p.Line("M32 8V56", 0xC9D6E6, 4);
        // Makes four coils, at y 18, 26, 34 and 42, each rising by 6 to the right; the first goes
        // from 23 to 17.
        for (var y = 18; y <= 42; y += 8) p.Glyph(Data($"M17 {y + 5}L47 {y - 1}"), 0xFF8A1F, 5, 3);
        // The end plates come last and hide the ends of the rod at y 8 and 56.
        p.Body(Box(16, 3, 32, 10, 4), 0x52637F, depth: 0.5f);
        p.Body(Box(16, 51, 32, 10, 4), 0x52637F, depth: 0.5f);
    }

    static void Seat(Pen p)
    {
        p.Line("M31 36L27 58M18 41L44 35", Ink, 11);
        p.Line("M31 36L27 58M18 41L44 35", 0xC9D6E6, 4);
        p.Body("M4 24Q4 12 16 13Q30 15 42 18Q54 20 60 18Q64 26 54 30Q40 34 30 36Q16 44 9 39Q4 35 4 24z", 0xF2473F, () =>
            p.Fill("M14 20Q30 24 52 23L50 27Q30 30 15 28z", White, 0.75f));
    }

    static void Common(Pen p) => Pennant(p, 0x9DB2CB, 1);
    static void Rare(Pen p) => Pennant(p, 0x2F8FF0, 2);
    static void Epic(Pen p) => Pennant(p, 0x9B5CF6, 3);
    static void Legendary(Pen p) => Pennant(p, 0xFFA51F, 4);

    static void Pennant(Pen p, uint color, int marks)
    {
        p.Body("M13 4H51V59L32 48L13 59z", color, () => p.Fill("M32 0H64V64H32z", Darker(color, 0.16f), 0.6f));
        // Marks other than 1, 2 or 3 fall to the last case and show four.
        ReadOnlySpan<(float x, float y)> places = marks switch
        {
            1 => [(32, 25)],
            2 => [(32, 17), (32, 34)],
            3 => [(32, 15), (23, 30), (41, 30)],
            _ => [(32, 12), (23, 24), (41, 24), (32, 36)],
        };
        foreach (var (x, y) in places) p.Flat(Polygon(1, x, y - 7, x + 6, y, x, y + 7, x - 6, y), White, 2.8f);
    }
}
