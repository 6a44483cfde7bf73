/*
 * Draws one of eight flat pictograms on a 256 by 256 square at the canvas's current origin. Paint
 * floods the square and hands two brushes, one for the figure and one in the ground's own colour,
 * to the painter chosen by index. Painters share one signature whether or not they need both, and
 * cut holes by drawing over the figure with the ground brush.
 */
using SkiaSharp;

namespace Game;

/// <summary>The signs of the camp's buildings, 256 wide each.</summary>
static class SignArt
{
    static readonly Rgb ink = 0x14233B, yellow = 0xFFC928;
    /// <summary>
    /// Has to stay below ink and yellow: static fields are set in the order they are written, and
    /// this array reads both.
    /// </summary>
    static readonly Rgb[] grounds = [0xE8413C, 0x2F7BE8, 0x8A4FE0, yellow, 0x2FB457, ink, 0xFF8A2B, 0x18B7C4];

    public static void Paint(SKCanvas canvas, int index)
    {
        // Floods the whole clip, so the caller must have clipped to the sign's cell. An index
        // outside 0 to 7 already throws here.
        canvas.DrawColor(Brush.Color(grounds[index]));
        using var light = Brush.Fill(index == 3 ? ink : Rgb.White);
        using var ground = Brush.Fill(grounds[index]);
        Action<SKCanvas, SKPaint, SKPaint> paint = index switch { 0 => Dumbbell, 1 => Gear, 2 => Merge, 3 => Cup, 4 => Shield, 5 => Wheel,
            6 => Star, _ => Truck };
        paint(canvas, light, ground);
    }

    static void Dumbbell(SKCanvas canvas, SKPaint light, SKPaint ground)
    {
        canvas.DrawRoundRect(48, 112, 160, 32, 8, 8, light);
        foreach (var (x, y, width, height) in new[] { (56, 70, 34, 116), (166, 70, 34, 116), (28, 92, 28, 72), (200, 92, 28, 72) })
            canvas.DrawRoundRect(x, y, width, height, 10, 10, light);
    }

    static void Gear(SKCanvas canvas, SKPaint light, SKPaint ground)
    {
        canvas.DrawCircle(128, 128, 62, light);
        for (var i = 0; i < 8; i++)
        {
            canvas.Save();
            // Save and Restore keep the turns from adding up. Each tooth spans y 40 to 90 and the
            // disc starts at 66, so 26 px stick out.
            canvas.RotateDegrees(i * 45, 128, 128);
            canvas.DrawRoundRect(110, 40, 36, 50, 8, 8, light);
            canvas.Restore();
        }
        canvas.DrawCircle(128, 128, 28, ground);
    }

    static void Merge(SKCanvas canvas, SKPaint light, SKPaint ground)
    {
        canvas.DrawRoundRect(40, 130, 80, 80, 16, 16, light);
        canvas.DrawRoundRect(136, 130, 80, 80, 16, 16, light);
        Brush.Shape(canvas, light, 128, 34, 176, 92, 146, 92, 146, 120, 110, 120, 110, 92, 80, 92);
    }

    static void Cup(SKCanvas canvas, SKPaint light, SKPaint ground)
    {
        Brush.Shape(canvas, light, 78, 50, 178, 50, 166, 130, 140, 152, 140, 176, 168, 204, 88, 204, 116, 176, 116, 152, 90, 130);
        using var handle = Brush.Line(ink, 14);
        canvas.DrawCircle(72, 86, 24, handle);
        canvas.DrawCircle(184, 86, 24, handle);
    }

    static void Shield(SKCanvas canvas, SKPaint light, SKPaint ground)
    {
        Brush.Shape(canvas, light, 128, 34, 206, 62, 198, 150, 128, 222, 58, 150, 50, 62);
        Brush.Shape(canvas, ground, 128, 66, 150, 112, 128, 180, 106, 112);
    }

    static void Wheel(SKCanvas canvas, SKPaint light, SKPaint ground) => Brush.Wheel(canvas, 128, 128, 78, yellow, 20);

    static void Star(SKCanvas canvas, SKPaint light, SKPaint ground)
    {
        Span<float> points = stackalloc float[20];
        for (var i = 0; i < 10; i++)
        {
            // Ten corners 36 degrees apart, outer and inner in turn. The quarter turn taken off
            // puts corner 0 at the top: (128, 132 - 96) = (128, 36).
            var (sin, cos) = MathF.SinCos(MathF.PI * i / 5 - MathF.PI / 2);
            var radius = i % 2 == 0 ? 96 : 44;
            (points[i * 2], points[i * 2 + 1]) = (128 + radius * cos, 132 + radius * sin);
        }
        Brush.Shape(canvas, light, points);
    }

    static void Truck(SKCanvas canvas, SKPaint light, SKPaint ground)
    {
        canvas.DrawRoundRect(30, 76, 120, 96, 12, 12, light);
        Brush.Shape(canvas, light, 158, 104, 196, 104, 226, 140, 226, 172, 158, 172);
        foreach (var x in new[] { 78, 190 })
        {
            // The wider ground circle comes first and leaves a gap of 10 px between wheel and
            // body.
            canvas.DrawCircle(x, 176, 28, ground);
            canvas.DrawCircle(x, 176, 18, light);
        }
    }
}
