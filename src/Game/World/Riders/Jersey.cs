/*
 * Paints the picture for a rider's torso from an Outfit, in layers where each covers what lies
 * below. Paint fills the ground colour, lets PaintPrint add the pattern, then lays collar, hem,
 * pockets, folds, front strips and number plate over it. The positions are fixed pixels, and the
 * patterns are spaced to meet where the left and right edges join.
 */
using SkiaSharp;

namespace Game;

/// <summary>
/// The printed skin of a torso: one bold pattern that reads at 40 pixels, and a number plate on the lower back. The middle
/// of the picture is the back, its sides meet at the belly, its top is the neck.
/// </summary>
static class Jersey
{
    /// <summary>
    /// The drawing below counts on this size: the plate, for one, is centred on x = 256, the middle
    /// of the back.
    /// </summary>
    const int Width = 512, Height = 384;
    /// <summary>Wrapped around from the belly over the left side, as the torso's skin runs to the right.</summary>
    public static readonly UvBox Cell = new(0.998f, 0.002f, 0.002f, 0.998f);

    public static WorldTexture Paint(Outfit outfit) => WorldTexture.Paint(Width, Height, canvas =>
    {
        using var main = Brush.Fill(outfit.main);
        using var second = Brush.Fill(outfit.second);
        using var third = Brush.Fill(outfit.third);
        canvas.DrawRect(0, 0, Width, Height, main);
        PaintPrint(canvas, outfit.print, second, third);
        canvas.DrawRect(0, 0, Width, 12, second);
        // The player's hem takes the second colour; others get their main colour mixed half with
        // dark blue. Whoever wears the player's main colour counts as the player here.
        using var hem = Brush.Fill(outfit.isPlayers ? outfit.second : outfit.main.Mix(0x14233B, 0.5f));
        canvas.DrawRect(0, 352, Width, 32, hem);
        using var pocket = Brush.Line(outfit.third, 3);
        // Three pocket edges of 50 pixels with gaps of 4, from 176 to 334, level with the plate's
        // lower edge at 306.
        for (var i = 0; i < 3; i++) canvas.DrawLine(176 + i * 54, 306, 226 + i * 54, 306, pocket);
        PaintFolds(canvas);
        // Half of the front strip; the other half lies at the right edge, and together they make
        // one of 8 pixels. It runs from the collar at 12 to the hem at 352.
        canvas.DrawRect(0, 12, 4, 340, third);
        canvas.DrawRect(Width - 4, 12, 4, 340, third);
        // Comes last so that neither print nor folds cover the number.
        PaintPlate(canvas, outfit.number);
    });

    /// <summary>The sides lie in their own shade, and the cloth creases at the waist.</summary>
    static void PaintFolds(SKCanvas canvas)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 16);
        using var shade = new SKPaint { Color = Brush.Color(0x14233B, 50), MaskFilter = soft };
        // A quarter and three quarters of the width are the flanks, midway between belly and back.
        foreach (var side in (ReadOnlySpan<float>)[128, 384]) canvas.DrawOval(side, 260, 26, 150, shade);
        using var narrow = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
        using var crease = new SKPaint { Color = Brush.Color(0x14233B, 46), MaskFilter = narrow, IsStroke = true, StrokeWidth = 5 };
        // Creases come in mirrored pairs whose x add up to 512, and the last value turns the
        // direction: 96 runs to 142 and 416 to 370.
        foreach (var (x, y, way) in new[] { (96, 300, 1), (416, 300, -1), (70, 262, 1), (442, 262, -1), (150, 330, 1), (362, 330, -1) })
            canvas.DrawLine(x, y, x + 46 * way, y + 16, crease);
    }

    static void PaintPrint(SKCanvas canvas, JerseyPrint print, SKPaint second, SKPaint third)
    {
        // A print without a case leaves the plain main colour.
        switch (print)
        {
            case JerseyPrint.Band:
                canvas.DrawRect(0, 128, Width, 44, second);
                canvas.DrawRect(0, 178, Width, 8, third);
                break;
            case JerseyPrint.Diagonal:
                // The step is 512 / 5, so stripes five apart match across the seam. Stripe 3
                // leaves the right edge at the top from 507.2 to 547.2, and stripe -2 goes on at
                // the left up to 35.2.
                for (var i = -2; i < 5; i++) Brush.Shape(canvas, second, i * 102.4f, 384, i * 102.4f + 40, 384, i * 102.4f + 240, 0,
                    i * 102.4f + 200, 0);
                break;
            case JerseyPrint.Chest:
                canvas.DrawRect(0, 96, Width, 90, second);
                canvas.DrawRect(0, 118, Width, 46, third);
                break;
            case JerseyPrint.Zigzag:
                for (var x = 0; x < Width; x += 64) Brush.Shape(canvas, second, x, 170, x + 32, 110, x + 64, 170, x + 64, 215, x + 32, 155,
                    x, 215);
                break;
            case JerseyPrint.Dots:
                // Sixteen dots at 32 pixels fill the width exactly, and odd rows shift by half a
                // step. Dots at the edge lose 2 pixels, which the front strip covers.
                for (var row = 0; row < 7; row++)
                    for (var x = 0; x < 16; x++) canvas.DrawCircle(x * 32 + (row & 1) * 16 + 8, 20 + row * 42, 10, second);
                break;
            case JerseyPrint.Bars:
                for (var x = 0; x < Width; x += 64) canvas.DrawRect(x, 0, 26, Height, second);
                break;
            case JerseyPrint.Hoops:
                canvas.DrawRect(0, 110, Width, 34, second);
                canvas.DrawRect(0, 150, Width, 34, third);
                break;
            case JerseyPrint.Waves:
                // Four waves of 128 pixels fill the width, so the last ends at the height where
                // the first begins.
                for (var x = 0; x < Width; x += 128) Brush.Shape(canvas, second, x, 90, x + 64, 150, x + 128, 90, x + 128, 190, x + 64, 250,
                    x, 190);
                break;
        }
    }

    static void PaintPlate(SKCanvas canvas, int number)
    {
        using var ink = Brush.Fill(0x14233B);
        using var white = Brush.Fill(Rgb.White);
        canvas.DrawRoundRect(194, 214, 124, 92, 10, 10, ink);
        // Lies 5 pixels inside the dark plate on each side, which leaves a dark border.
        canvas.DrawRoundRect(199, 219, 114, 82, 7, 7, white);
        Brush.Text(canvas, $"{number}", 255, 287, 78, ink, skew: 0, width: 104);
    }
}
