/*
 * Wraps Skia for code that paints textures: colours and paints made from an Rgb, and a few ready
 * figures. Fill and Line hand back a new paint that the caller has to dispose. Shape and Text draw
 * with a paint that stays the caller's, while Wheel makes and disposes its own.
 */
using SkiaSharp;

namespace Game;

/// <summary>Short words for painting the textures of the 3D worlds.</summary>
static class Brush
{
    /// <summary>
    /// Channels run from 0 to 1; the cast drops the fraction, so 0.5 gives 127.
    /// </summary>
    public static SKColor Color(Rgb color, byte alpha = 255) =>
        new((byte)(color.r * 255), (byte)(color.g * 255), (byte)(color.b * 255), alpha);

    public static SKPaint Fill(Rgb color, byte alpha = 255) => new() { Color = Color(color, alpha), IsAntialias = true };

    public static SKPaint Line(Rgb color, float width) => new()
    {
        Color = Color(color), IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>
    /// Points are x and y in turn, at least one pair; an odd count reads past the end and throws.
    /// </summary>
    public static void Shape(SKCanvas canvas, SKPaint paint, params ReadOnlySpan<float> points)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0], points[1]);
        for (var i = 2; i < points.Length; i += 2) builder.LineTo(points[i], points[i + 1]);
        builder.Close();
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    }

    /// <summary>Bold and centred; squeezed where it is wider than allowed.</summary>
    public static void Text(SKCanvas canvas, string text, float x, float y, float size, SKPaint paint, float skew = -0.18f,
        float width = 10_000)
    {
        using var font = new SKFont(Fonts.Typeface(FontWeight.Bold), size) { SkewX = skew, Embolden = true,
            Edging = SKFontEdging.Antialias };
        canvas.Save();
        canvas.Translate(x, y);
        // Squeezes only sideways and around x, because the origin has moved there first: a text
        // 200 wide with 100 allowed gets 0.5. The inner Max keeps an empty text from dividing by
        // zero.
        canvas.Scale(Math.Min(1, width / Math.Max(1, font.MeasureText(text))), 1);
        canvas.DrawText(text, 0, 0, SKTextAlign.Center, font, paint);
        canvas.Restore();
    }

    public static void Wheel(SKCanvas canvas, float x, float y, float radius, Rgb color, float width)
    {
        using var line = Line(color, width);
        canvas.DrawCircle(x, y, radius, line);
        line.StrokeWidth = width * 0.45f;
        // Six diameters, 30 degrees apart, make twelve spokes.
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / 6);
            canvas.DrawLine(x - radius * cos, y - radius * sin, x + radius * cos, y + radius * sin, line);
        }
        using var hub = Fill(color);
        canvas.DrawCircle(x, y, radius * 0.16f, hub);
    }
}
