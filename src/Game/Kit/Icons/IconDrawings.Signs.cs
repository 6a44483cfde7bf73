/*
 * Draws the signs for buttons and notices: arrows, marks, playback controls, a lock and a lens.
 * The simplest are a single Glyph stroke, usually white, while the others stack bodies, lines and
 * dots in painting order. Coordinates are centred on 32, 32, which lets one arrow serve for two
 * directions.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

static partial class IconDrawings
{
    static void Menu(Pen p) => p.Glyph("M12 16H52M12 32H52M12 48H52", White, 6.5f, 3.8f);

    static void Back(Pen p) => p.Glyph("M50 32H16M30 16L14 32L30 48", White, 8);

    static void Next(Pen p) => p.Glyph("M24 12L44 32L24 52", White, 9);

    static void Prev(Pen p) => p.Glyph("M40 12L20 32L40 52", White, 9);

    static void Up(Pen p) => p.Glyph("M12 40L32 20L52 40", White, 9);

    static void Down(Pen p) => p.Glyph("M12 24L32 44L52 24", White, 9);

    static void Close(Pen p) => p.Glyph("M16 16L48 48M48 16L16 48", White, 9);

    static void Plus(Pen p) => p.Glyph("M32 13V51M13 32H51", White, 10);

    static void Minus(Pen p) => p.Glyph("M13 32H51", White, 10);

    static void Check(Pen p) => p.Glyph("M12 34L26 48L52 17", White, 9.5f);

    /// <summary>
    /// Uses the same path as Check, a little thicker and in green.
    /// </summary>
    static void CheckGreen(Pen p) => p.Glyph("M12 34L26 48L52 17", 0x3CC53A, 10);

    static void FullScreen(Pen p)
    {
        p.Body(Box(4, 9, 56, 46, 8), 0x2FA8F5);
        p.Line("M14 25V19H22M42 19H50V25M50 39V45H42M22 45H14V39", White, 5.4f);
    }

    static void Lock(Pen p)
    {
        // The wide Ink stroke beneath the thin one leaves (13 - 5.4) / 2 = 3.8 units of border on
        // each side. The shackle ends at y 30, and the box from y 27 must come later to hide those
        // ends.
        p.Line("M19 30V20A13 13 0 0 1 45 20V30", Ink, 13);
        p.Line("M19 30V20A13 13 0 0 1 45 20V30", 0xC9D6E6, 5.4f);
        p.Body(Box(9, 27, 46, 33, 9), 0xFFC928);
        p.Dot(32, 41, 4.8f, Ink);
        p.Line("M32 42V50", Ink, 5);
    }

    static void Info(Pen p)
    {
        p.Body(Circle(32, 32, 27), 0x2FA8F5);
        p.Line("M32 30V46", White, 7.5f);
        p.Dot(32, 18.5f, 4.8f, White);
    }

    static void Alert(Pen p)
    {
        p.Body(Circle(32, 32, 27), 0xF2473F);
        p.Line("M32 17V34", White, 8);
        p.Dot(32, 46, 4.8f, White);
    }

    static void ArrowUp(Pen p) => p.Body(Polygon(4, 32, 5, 58, 34, 42, 34, 42, 58, 22, 58, 22, 34, 6, 34), 0x3CC53A);

    /// <summary>
    /// The half turn needs the shift by 64 to bring the arrow back into place: its tip at 32, 5
    /// lands at 32, 59. Changes to ArrowUp carry over.
    /// </summary>
    static void ArrowDown(Pen p) => p.Placed(64, 64, 1, ArrowUp, 180);

    static void Play(Pen p) => p.Body(Polygon(7, 14, 6, 56, 32, 14, 58), White, light: White, dark: 0xC9D6E6);

    static void Simulate(Pen p)
    {
        p.Body(Polygon(5, 5, 10, 31, 32, 5, 54), White, light: White, dark: 0xC9D6E6);
        // The second triangle starts at x 31, where the first one has its tip.
        p.Body(Polygon(5, 31, 10, 60, 32, 31, 54), White, light: White, dark: 0xC9D6E6);
    }

    static void Pause(Pen p)
    {
        p.Body(Box(11, 9, 16, 46, 5), White, light: White, dark: 0xC9D6E6);
        p.Body(Box(37, 9, 16, 46, 5), White, light: White, dark: 0xC9D6E6);
    }

    static void Search(Pen p)
    {
        p.Glyph("M41 41L55 55", 0xFF8A1F, 7.5f);
        // The lens follows the handle and covers its upper end.
        p.Body(Circle(26, 26, 20), 0xF4F7FB);
        p.Dot(26, 26, 12.5f, 0x7FD0FF);
        p.Line("M19 25A8 8 0 0 1 26 18", White, 3.6f);
    }
}
