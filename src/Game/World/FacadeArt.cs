/*
 * Paints one floor of a facade by its kind: 3 gives two shops, the others a row of four windows.
 * Among these, 0 adds shutters, 1 is larger and 2 has a balcony. Each window or shop is painted
 * back to front with one paint that changes its colour, so the order of the calls decides what
 * covers what.
 */
using SkiaSharp;

namespace Game;

/// <summary>Floors of town houses, 512 x 256, on white: the wall's own colour comes from the mesh.</summary>
static class FacadeArt
{
    static readonly SKColor glass = new(0xFF4F8FBF), glint = new(0xFF9BD0EE), frame = new(0xFFFDFDFB), dark = new(0xFF3A4A6B);

    public static void Paint(SKCanvas canvas, int kind)
    {
        canvas.DrawColor(SKColors.White);
        if (kind == 3)
        {
            Shops(canvas);
            return;
        }
        using var line = new SKPaint { Color = dark.WithAlpha(40) };
        canvas.DrawRect(0, 246, 512, 10, line);
        // Centres at 64, 192, 320 and 448, so each window has 128 to itself.
        for (var i = 0; i < 4; i++) Window(canvas, 64 + i * 128, kind);
    }

    static void Window(SKCanvas canvas, float x, int kind)
    {
        // Half the width, then the upper and lower edge: 60 x 196 for kind 1, 54 x 154 for the
        // others.
        var (half, top, bottom) = kind == 1 ? (30f, 30f, 226f) : (27f, 52f, 206f);
        using var paint = new SKPaint { IsAntialias = true, Color = dark.WithAlpha(60) };
        canvas.DrawRect(x - half - 9, top - 7, half * 2 + 18, bottom - top + 18, paint);
        paint.Color = frame;
        canvas.DrawRect(x - half - 6, top - 6, half * 2 + 12, bottom - top + 12, paint);
        paint.Color = glass;
        canvas.DrawRect(x - half, top, half * 2, bottom - top, paint);
        paint.Color = glint;
        Brush.Shape(canvas, paint, x - half, top + 60, x + half, top + 10, x + half, top + 40, x - half, top + 90);
        paint.Color = frame;
        canvas.DrawRect(x - 2.5f, top, 5, bottom - top, paint);
        canvas.DrawRect(x - half, top + (bottom - top) * 0.4f, half * 2, 5, paint);
        if (kind == 0)
        {
            paint.Color = new(0xFF3E8E8A);
            // Each shutter reaches from the frame, 33 from the middle, to 55, which leaves 18 to
            // the shutter of the next window.
            canvas.DrawRect(x - half - 28, top - 4, 22, bottom - top + 8, paint);
            canvas.DrawRect(x + half + 6, top - 4, 22, bottom - top + 8, paint);
        }
        if (kind != 2) return;
        paint.Color = dark;
        canvas.DrawRect(x - 46, 208, 92, 8, paint);
        canvas.DrawRect(x - 46, 160, 92, 5, paint);
        // Nine bars, 11 apart; the last ends 45 right of the middle, just within the rail's 46.
        for (var i = 0; i <= 8; i++) canvas.DrawRect(x - 46 + i * 11, 160, 3, 50, paint);
    }

    static void Shops(SKCanvas canvas)
    {
        ReadOnlySpan<uint> signs = [0xFF2F7BE8, 0xFFE8413C];
        for (var i = 0; i < 2; i++)
        {
            using var paint = new SKPaint { Color = dark };
            canvas.DrawRect(i * 256 + 14, 40, 228, 216, paint);
            paint.Color = new(signs[i]);
            canvas.DrawRect(i * 256 + 14, 40, 228, 46, paint);
            paint.Color = glass;
            canvas.DrawRect(i * 256 + 26, 96, 130, 146, paint);
            // Goes down to the ground at 256, as a door does, while the pane beside it ends at
            // 242.
            canvas.DrawRect(i * 256 + 168, 96, 62, 160, paint);
            paint.Color = glint;
            Brush.Shape(canvas, paint, i * 256 + 26, 190, i * 256 + 156, 110, i * 256 + 156, 150, i * 256 + 26, 230);
            paint.Color = SKColors.White;
            canvas.DrawRect(i * 256 + 60, 58, 130, 10, paint);
        }
    }
}
