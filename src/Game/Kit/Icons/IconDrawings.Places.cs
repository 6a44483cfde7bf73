/*
 * Draws the icons of places and activities, such as a tent, a map, a shop and a van, each as a
 * stack of shapes on the Pen. Later calls cover earlier ones, so the large body comes first and
 * details follow. Fills passed as inner often run past the edge of their body and rely on Body to
 * trim them to its outline. In Polygon the first number stands apart, and the rest are x, y pairs.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

static partial class IconDrawings
{
    static void Camp(Pen p)
    {
        p.Body(Polygon(5, 32, 8, 60, 56, 4, 56), 0xFF8A1F, inner: () =>
        {
            p.Fill("M32 4L40 60H60z", 0xE06A10);
            // The dark opening goes down first; the pale flap then covers its left part, leaving x
            // 30 to 42 dark at the foot.
            p.Fill("M32 20L42 58H22z", 0x5B2B14);
            p.Fill("M32 20L30 58H22z", 0xFFD9A0);
        });
        p.Line("M32 9V3", Ink, 5);
        p.Flat("M32 2L45 5.5L32 10z", 0xF2473F, 3);
    }

    static void Crew(Pen p)
    {
        p.Body("M5 42Q2 12 32 9Q60 10 60 38Q60 43 55 43H22Q19 43 18 46L15 50Q8 52 5 42z", 0xF2473F,
            inner: () => p.Fill("M20 12Q24 24 22 38L16 38Q14 24 16 13z", White, 0.9f));
        p.Line("M31 18Q34 26 33 34M42 18Q46 26 45 34M52 24Q54 29 54 34", Ink, 4.6f);
        p.Line("M18 46Q22 58 34 58", Ink, 4);
    }

    static void Road(Pen p)
    {
        p.Body(Polygon(2.5f, 4, 14, 22, 7, 42, 14, 60, 7, 60, 50, 42, 57, 22, 50, 4, 57), 0x7BD957, inner: () =>
        {
            // The strip from 22 to 42 matches the corners of the map's zigzag edge, so the folds
            // line up; move both together.
            p.Fill("M22 0V64H42V0z", 0x5DBB45);
            p.Line("M8 48Q26 46 24 34Q22 22 44 24", White, 5);
            // Follows the same path as the white line beneath, so a change to the route must be
            // made in both.
            p.Dashes("M8 48Q26 46 24 34Q22 22 44 24", Ink, 1.6f, 3.5f, 4.5f);
        });
        // Drawn after the route so that the pin hides its end at 44, 24.
        p.Body("M46 38Q33 24 34 15A12 12 0 0 1 58 15Q59 24 46 38z", 0xF2473F, depth: 0.7f);
        p.Dot(46, 15.5f, 4.6f, White);
    }

    static void Merge(Pen p)
    {
        p.Body(Box(4, 5, 25, 25, 6), 0x2FA8F5);
        p.Body(Box(35, 5, 25, 25, 6), 0x2FA8F5);
        p.Body(Box(17, 35, 30, 26, 7), 0xFFC928);
        p.Fill(Star(32, 48.5f, 8.5f, 4), White);
    }

    static void Club(Pen p)
    {
        p.Body("M32 4Q44 12 58 11V32Q58 50 32 61Q6 50 6 32V11Q20 12 32 4z", 0x2F6FD0, inner: () =>
        {
            p.Fill("M32 0H64V64H32z", 0x1F56AE);
            p.Fill("M4 40L32 24L60 40V52L32 36L4 52z", 0xFFD84A);
        });
    }

    static void Shop(Pen p)
    {
        p.Body("M9 28H55V56Q55 60 51 60H13Q9 60 9 56z", 0xFFF6E0);
        p.Flat(Box(15, 37, 14, 23, 2), 0x2F8FF0, 3.4f);
        p.Flat(Box(35, 37, 14, 12, 2), 0x7FD0FF, 3.4f);
        p.Body("M10 6H54L61 25A7.2 7.2 0 0 1 46.6 25A7.2 7.2 0 0 1 32 25A7.2 7.2 0 0 1 17.4 25A7.2 7.2 0 0 1 3 25z", 0xF2473F, inner: () =>
        {
            // The stripes' lower corners, 17.4, 32 and 46.6, are the points where the scallops of
            // the awning meet.
            p.Fill("M21 0H30L32 34H17.4z", White);
            p.Fill("M43 0H52L64 34H46.6z", White);
        });
    }

    static void Pvp(Pen p)
    {
        p.Body(Polygon(3, 4, 6, 34, 6, 26, 30, 34, 30, 14, 60, 18, 36, 4, 36), 0x2F8FF0);
        // This is the first arrow turned half round the centre: each corner x, y becomes 64 - x,
        // 64 - y, so 4, 6 turns into 60, 58.
        p.Body(Polygon(3, 60, 58, 30, 58, 38, 34, 30, 34, 50, 4, 46, 28, 60, 28), 0xF2473F);
    }

    static void Tech(Pen p)
    {
        // The handle comes first so that the jaw and the round end cover its two tips.
        p.Glyph("M18 46L40 24", 0xA9C3DD, 9);
        p.Body("M60 17A15 15 0 1 1 47 4L42 14L50 22z", 0xA9C3DD);
        p.Body(Circle(15, 49, 11), 0xA9C3DD);
        p.Dot(15, 49, 4.4f, Ink);
    }

    static void Delivery(Pen p)
    {
        p.Body(Box(3, 14, 36, 34, 4), 0xFFC928);
        p.Body("M39 24H50Q53 24 55 27L61 36V48H39z", 0x2FA8F5, inner: () => p.Fill("M44 28H50L55 36H44z", White));
        // The wheels reach from y 42 to 58 and must follow the van, whose lower edge at 48 they
        // overlap.
        p.Body(Circle(17, 50, 8), 0x52637F, depth: 0.5f);
        p.Body(Circle(48, 50, 8), 0x52637F, depth: 0.5f);
        p.Line("M10 25L18 31L10 37M21 25L29 31L21 37", Ink, 3.6f);
    }

    static void Globe(Pen p) => p.Body(Circle(32, 32, 27), 0x2FA8F5, inner: () => p.Fill(
        "M10 16Q24 10 30 20Q32 28 22 32Q20 44 12 40Q2 30 10 16zM40 8Q58 12 60 30Q50 40 42 34Q34 26 40 20zM30 44Q42 40 44 50Q40 60 30 58z",
        0x5FCB4A));
}
