/*
 * Draws the icons of objects, from gear, clock and bicycle to food, boxes and a portrait card,
 * onto the Pen. Apart from the gear, whose outline is computed, the shapes are written out as
 * fixed coordinates. Layers are painted in call order: parts that stand behind come first, then
 * the body, then lids, seams and locks. Fills given as inner may overrun their body and count on
 * being trimmed, while fills made directly on the Pen must stay inside by their own coordinates.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

static partial class IconDrawings
{
    static void Gear(Pen p)
    {
        // Each of the eight teeth has two corners at its foot and two at its tip.
        var teeth = new float[64];
        // Fills 32 corners as x, y pairs, which is why the array has 64 places. The angles only
        // rise, so the outline never crosses itself.
        for (var i = 0; i < 32; i++)
        {
            // The remainder picks the corner within a tooth, as an angle from the tooth's middle
            // and a distance from the centre. The feet at 13 degrees either side leave a gap of 45
            // - 26 = 19 degrees between teeth.
            var (turn, radius) = (i % 4) switch { 0 => (-13, 22), 1 => (-9, 30), 2 => (9, 30), _ => (13, 22) };
            // The whole-number division i / 4 gives the tooth, 0 to 7, and must come before the
            // multiplication. For i = 5 that is tooth 1 at 45 - 9 = 36 degrees with radius 30, so
            // the corner lies near 56.3, 49.6.
            var (sin, cos) = MathF.SinCos((i / 4 * 45 + turn) * MathF.PI / 180);
            (teeth[i * 2], teeth[i * 2 + 1]) = (32 + cos * radius, 32 + sin * radius);
        }
        p.Body(Polygon(2.4f, teeth), 0xA9C3DD);
        p.Flat(Circle(32, 32, 9.5f), 0xF4F7FB);
    }

    static void Mail(Pen p)
    {
        p.Body(Box(4, 12, 56, 41, 7), 0xF4F7FB, inner: () => p.Line("M4 14L32 37L60 14", Ink, 3.6f));
        // The seal sits on 32, 37, the point where the two flap lines meet.
        p.Flat(Circle(32, 37, 6.5f), 0xF2473F, 3.4f);
    }

    static void Chat(Pen p)
    {
        p.Body("M13 7H51Q60 7 60 16V36Q60 45 51 45H32L18 58V45H13Q4 45 4 36V16Q4 7 13 7z", 0xF4F7FB);
        p.Dot(19, 26, 4.2f, Ink);
        p.Dot(32, 26, 4.2f, Ink);
        p.Dot(45, 26, 4.2f, Ink);
    }

    static void Calendar(Pen p)
    {
        p.Body(Box(6, 10, 52, 49, 8), 0xF4F7FB, inner: () => p.Fill("M0 0H64V25H0z", 0xF2473F));
        p.Line("M19 5V15M45 5V15", Ink, 6);
        // Covers the lower edge of the red header, which also ends at y 25.
        p.Line("M6 25H58", Ink, 3.4f);
        p.Flat(Star(32, 42, 12.5f, 6), 0xFFC928, 3);
    }

    static void Gift(Pen p)
    {
        p.Body(Box(8, 27, 48, 33, 5), 0xF2473F, inner: () => p.Fill("M26 20H38V64H26z", 0xFFD84A));
        // The lid overlaps the box's top edge. Its ribbon spans the same x 26 to 38 as the one on
        // the box, so the two read as one band.
        p.Body(Box(4, 17, 56, 15, 5), 0xFF6E62, inner: () => p.Fill("M26 10H38V40H26z", 0xFFE27A));
        p.Glyph("M32 17Q16 15 18 7Q23 2 32 17Q41 2 46 7Q48 15 32 17", 0xFFD84A, 4.6f, 3.2f);
    }

    static void Clock(Pen p)
    {
        // This and the next call are the same as in ClockFace; keep them equal if the still and
        // the moving clock are to match.
        p.Body(Box(26, 2, 12, 10, 3), 0xA9C3DD, depth: 0.5f);
        p.Body(Circle(32, 35, 25), 0xF4F7FB);
        p.Line("M32 21V36L42 42", Ink, 5);
        // A see-through quarter from twelve to three, painted last, so the upright hand along its
        // left edge is tinted as well.
        p.Fill("M32 35V14A21 21 0 0 1 53 35z", 0xFFC928, 0.45f);
    }

    /// <summary>For a clock whose hands move.</summary>
    static void ClockFace(Pen p)
    {
        p.Body(Box(26, 2, 12, 10, 3), 0xA9C3DD, depth: 0.5f);
        p.Body(Circle(32, 35, 25), 0xF4F7FB);
    }

    static void Video(Pen p)
    {
        p.Line("M22 4L32 15L42 4", Ink, 5);
        // Hides the foot of the aerial, which meets the case at y 15.
        p.Body(Box(4, 15, 56, 42, 9), 0x9B5CF6);
        p.Flat(Box(11, 22, 34, 28, 5), 0xE8F3FF, 3.2f);
        p.Fill(Polygon(2.5f, 23, 28, 36, 36, 23, 44), 0xF2473F);
        p.Dot(52.5f, 28, 2.8f, 0xFFD84A);
        p.Dot(52.5f, 38, 2.8f, 0xFFD84A);
    }

    static void Sound(Pen p)
    {
        p.Body("M6 23H17L33 9V55L17 41H6z", 0xF4F7FB);
        p.Line("M42 22Q48 32 42 42M50 14Q61 32 50 50", Ink, 5.4f);
    }

    static void Music(Pen p)
    {
        p.Glyph("M22 47V14L50 8V41", 0x2FA8F5, 5, 3.6f);
        // The note heads follow the stems and cover their lower ends.
        p.Body(Circle(15, 48, 8.5f, 7.5f), 0x2FA8F5, depth: 0.5f);
        p.Body(Circle(43, 42, 8.5f, 7.5f), 0x2FA8F5, depth: 0.5f);
    }

    static void Bell(Pen p)
    {
        p.Body("M32 6Q50 8 50 30Q50 40 57 47H7Q14 40 14 30Q14 8 32 6z", 0xFFC928);
        p.Body("M23 47H41Q40 58 32 58Q24 58 23 47z", 0xE09A10, depth: 0.4f);
    }

    static void Edit(Pen p)
    {
        p.Body(Polygon(4, 44, 5, 59, 20, 23, 56, 5, 59, 8, 41), 0xFFC928, inner: () =>
        {
            // The eraser and the tip reuse the pencil's end corners, so moving an end means
            // changing the polygon and its fill together.
            p.Fill("M44 5L59 20L53 26L38 11z", 0xFF9CC6);
            p.Fill("M5 59L8 41L23 56z", 0xF7D9B0);
        });
    }

    static void Trash(Pen p)
    {
        p.Body("M12 19H52L48 56Q47 60 43 60H21Q17 60 16 56z", 0xA9C3DD);
        p.Line("M25 29L26 50M39 29L38 50", Ink, 4);
        // The lid covers the can's upper edge at y 19.
        p.Body(Box(7, 11, 50, 9, 4), 0xC9D6E6, depth: 0.5f);
        p.Line("M25 10V5H39V10", Ink, 4.6f);
    }

    static void Finish(Pen p)
    {
        p.Line("M12 6V60", Ink, 9);
        p.Line("M12 7V59", 0xE8EEF6, 3.4f);
        // Squares start at x 15, 26, 37 and 48 and in rows at y 7, 15, 23 and 31, each row shifted
        // by one column. The last column and row are one unit larger and pass the flag's edge at
        // 59 and 39, so no white sliver is left there.
        p.Body(Box(15, 7, 44, 32, 3), White, inner: () => p.Fill(
            "M15 7h11v8h-11zM37 7h11v8h-11zM26 15h11v8h-11zM48 15h12v8h-12zM15 23h11v8h-11zM37 23h11v8h-11z"
                + "M26 31h11v9h-11zM48 31h12v9h-12z",
            Ink));
    }

    static void Wheel(Pen p)
    {
        p.Body(Circle(32, 32, 27), 0x52637F);
        p.Dot(32, 32, 19.5f, 0xE8F3FF);
        // The slanting spokes end 13.4 from the centre both ways, a length of about 19, which
        // matches the upright and level ones.
        p.Line("M32 13V51M13 32H51M18.6 18.6L45.4 45.4M45.4 18.6L18.6 45.4", 0x8FA6C2, 2.6f);
        // Drawn after the spokes to cover their ends.
        p.Line(Circle(32, 32, 19.5f), Ink, 3);
        p.Flat(Circle(32, 32, 5.4f), 0xFFC928, 3.2f);
    }

    static void Bike(Pen p)
    {
        p.Line(Circle(15, 42, 11.5f), Ink, 7);
        p.Line(Circle(15, 42, 11.5f), 0x7FD0FF, 2.4f);
        p.Line(Circle(49, 42, 11.5f), Ink, 7);
        p.Line(Circle(49, 42, 11.5f), 0x7FD0FF, 2.4f);
        // The frame starts and ends on the wheel centres 15, 42 and 49, 42, so moving a wheel
        // means moving these points too.
        p.Glyph("M15 42L24 23H42L31 42H15M24 23L31 42M49 42L41 16H48", 0xF2473F, 3.6f, 2.8f);
        p.Line("M18 17H28", Ink, 6.5f);
    }

    static void Training(Pen p)
    {
        // The bar is laid first, and the weights then cover both of its ends.
        p.Glyph("M14 32H50", 0xA9C3DD, 6, 3.6f);
        p.Body(Box(10, 13, 11, 38, 4), 0xF2473F, depth: 0.6f);
        p.Body(Box(43, 13, 11, 38, 4), 0xF2473F, depth: 0.6f);
        p.Body(Box(3, 21, 8, 22, 3), 0xC42B2F, depth: 0.4f);
        p.Body(Box(53, 21, 8, 22, 3), 0xC42B2F, depth: 0.4f);
    }

    static void Heart(Pen p) =>
        p.Body("M32 57Q4 38 5 21A14 14 0 0 1 32 17A14 14 0 0 1 59 21Q60 38 32 57z", 0xF2473F);

    static void Speed(Pen p)
    {
        p.Body("M4 46A28 28 0 1 1 60 46Q60 52 54 52H10Q4 52 4 46z", 0xF4F7FB);
        // Both coloured arcs have radius 18 around 32, 42, the point where the needle turns.
        p.Line("M14 42A18 18 0 0 1 32 24", 0x3CC53A, 6);
        p.Line("M38 25A18 18 0 0 1 50 42", 0xF2473F, 6);
        p.Line("M32 42L43 27", Ink, 5.4f);
        // The hub goes last to cover the needle's root.
        p.Dot(32, 42, 5.6f, Ink);
    }

    static void Bag(Pen p)
    {
        p.Body("M22 17H42Q60 34 57 50Q55 60 43 60H21Q9 60 7 50Q4 34 22 17z", 0xC9853F);
        p.Body("M20 6Q26 10 32 6Q38 10 44 6L41 18H23z", 0xC9853F, depth: 0.6f);
        p.Line("M21 18H43", Ink, 9);
        p.Line("M21 18H43", 0xFFD84A, 4);
        p.Line("M17 36Q15 42 16 48", 0xE1BC95, 3.4f);
    }

    static void Jam(Pen p)
    {
        p.Body(Box(10, 18, 44, 42, 10), 0xE93B36, inner: () =>
        {
            p.Fill("M0 18H64V26H0z", 0xFFC9C4);
            p.Fill(Box(17, 31, 30, 20, 4), 0xFFFFFF);
            p.Fill(Circle(27, 42, 5), 0x8246EA);
            p.Fill(Circle(38, 40, 5), 0xE93B36);
        });
        // The lid reaches down to y 20 and covers the jar's top edge at 18.
        p.Body(Box(12, 5, 40, 15, 5), 0xFFD84A, depth: 0.6f);
    }

    static void Cheese(Pen p)
    {
        p.Body("M5 34L44 11Q57 17 59 34V55H5z", 0xFFC928, inner: () =>
        {
            p.Fill("M0 0H64V35H0z", 0xFFE27A);
            p.Fill(Circle(19, 45, 5.5f), 0xD98E00);
            p.Fill(Circle(44, 47, 7), 0xD98E00);
            p.Fill(Circle(41, 26, 4), 0xE9A91A);
        });
        // Marks the edge between the pale top and the front, where the fill ends at y 35.
        p.Line("M6 35H58", Ink, 4);
    }

    static void Crate(Pen p)
    {
        p.Body(Box(4, 22, 56, 37, 5), 0xE0A05A, inner: () => p.Fill("M0 33H64V36H0zM0 46H64V49H0z", 0xA8672A));
        // The posts follow the planks and cover the ends of their seams.
        p.Body(Box(4, 22, 9, 37, 3), 0xC9853F, depth: 0.4f);
        p.Body(Box(51, 22, 9, 37, 3), 0xC9853F, depth: 0.4f);
    }

    static void Chest(Pen p)
    {
        p.Body("M5 30Q5 9 22 9H42Q59 9 59 30z", 0xB9622A);
        p.Body(Box(5, 29, 54, 30, 4), 0xC9853F);
        p.Line("M5 30H59", Ink, 4);
        // The straps run over both lid and box, so they must follow the seam at y 30; the lock
        // then covers the seam's middle.
        p.Fill("M12 10h7v48h-7zM45 10h7v48h-7z", 0xFFC928);
        p.Body(Box(25, 23, 14, 17, 4), 0xFFD84A, depth: 0.5f);
        p.Dot(32, 31, 2.8f, Ink);
    }

    static void Toolbox(Pen p)
    {
        p.Line("M21 22V13H43V22", Ink, 9);
        p.Line("M21 22V13H43V22", 0xE8EEF6, 3);
        // Covers the feet of the handle, which end at y 22, just below the box's top edge.
        p.Body(Box(4, 21, 56, 38, 6), 0xF2473F, inner: () => p.Fill("M0 34H64V39H0z", 0xB9262B));
        p.Body(Box(26, 30, 12, 14, 3), 0xFFD84A, depth: 0.5f);
    }

    static void Book(Pen p)
    {
        p.Body(Box(9, 5, 46, 54, 6), 0x2F6FD0, inner: () =>
        {
            p.Fill("M0 0H18V64H0z", 0x1F56AE);
            // The page strip starts at x 18, exactly where the darker spine ends.
            p.Fill("M18 49H60V56H18z", White);
        });
        p.Fill(Star(37, 27, 11, 5.2f), 0xFFD84A);
    }

    static void Cyclistcard(Pen p)
    {
        p.Body(Box(12, 4, 40, 56, 7), 0x9B5CF6);
        // Head, shirt and helmet are painted in this order, so the helmet covers the top of the
        // head. None of them is an inner fill, so they stay within the card, 12 to 52 across and 4
        // to 60 down, by their coordinates alone.
        p.Dot(32, 26, 9, 0xF7C9A0);
        p.Fill("M16 56Q18 39 32 39Q46 39 48 56z", 0xFFC928);
        p.Fill("M22 24Q22 14 32 14Q42 14 42 24z", 0xF2473F);
    }
}
