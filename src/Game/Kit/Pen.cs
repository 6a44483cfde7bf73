using SkiaSharp;

namespace Game;

/// <summary>Draws in the manner of the icons and portraits: flat colors, an ink outline, light from the upper left.</summary>
public sealed class Pen(SKCanvas canvas)
{
    public const uint Ink = 0x14233B, White = 0xFFFFFF;

    readonly SKPaint fill = new() { IsAntialias = true };
    readonly SKPaint stroke = new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };

    public SKCanvas canvas { get; } = canvas;

    public void Fill(Shape shape, uint color, float opacity = 1)
    {
        fill.Color = Color(color, opacity);
        canvas.DrawPath(shape.path, fill);
    }

    public void Dot(float x, float y, float radius, uint color, float opacity = 1)
    {
        fill.Color = Color(color, opacity);
        canvas.DrawCircle(x, y, radius, fill);
    }

    /// <summary>From the first color at the upper left to the second at the lower right.</summary>
    public void Blend(Shape shape, uint from, uint to)
    {
        var (a, b) = (shape.path.Bounds.Location, new SKPoint(shape.path.Bounds.Right, shape.path.Bounds.Bottom));
        using var shader = SKShader.CreateLinearGradient(a, b, [Color(from), Color(to)], SKShaderTileMode.Clamp);
        fill.Color = SKColors.White;
        fill.Shader = shader;
        canvas.DrawPath(shape.path, fill);
        fill.Shader = null;
    }

    public void Line(Shape shape, uint color, float width, float opacity = 1)
    {
        (stroke.Color, stroke.StrokeWidth) = (Color(color, opacity), width);
        canvas.DrawPath(shape.path, stroke);
    }

    public void Dashes(Shape shape, uint color, float width, float dash, float gap)
    {
        using var effect = SKPathEffect.CreateDash([dash, gap], 0);
        stroke.PathEffect = effect;
        Line(shape, color, width);
        stroke.PathEffect = null;
    }

    public void Flat(Shape shape, uint color, float outline = 4)
    {
        Fill(shape, color);
        Line(shape, Ink, outline);
    }

    /// <summary>A thick stroke with an outline, as for arrows and signs.</summary>
    public void Glyph(Shape shape, uint color, float width, float outline = 4)
    {
        Line(shape, Ink, width + 2 * outline);
        Line(shape, color, width);
    }

    /// <summary>A body with a bevel: light at its upper left edge, shade at the lower right one, details, outline.</summary>
    public void Body(Shape shape, uint color, Action? inner = null, float outline = 4, float depth = 1, uint? light = null,
        uint? dark = null)
    {
        Inside(shape, () =>
        {
            canvas.DrawColor(Color(dark ?? Darker(color, 0.26f)), SKBlendMode.SrcOver);
            canvas.Save();
            canvas.Translate(-2.6f * depth, -4 * depth);
            Fill(shape, light ?? Lighter(color, 0.55f));
            canvas.ClipPath(shape.path, SKClipOperation.Intersect, true);
            canvas.Translate(4.8f * depth, 7 * depth);
            Fill(shape, color);
            canvas.Restore();
            inner?.Invoke();
        });
        Line(shape, Ink, outline);
    }

    public void Inside(Shape shape, Action draw) => shape.Clip(canvas, draw);

    /// <summary>Draws at another place and size; the point (x, y) is where its own (0, 0) comes to lie.</summary>
    public void Placed(float x, float y, float scale, Action<Pen> draw, float angle = 0)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(angle);
        canvas.Scale(scale);
        draw(this);
        canvas.Restore();
    }

    public static uint Lighter(uint color, float part) => Mix(color, White, part);
    public static uint Darker(uint color, float part) => Mix(color, Ink, part);

    public static uint Mix(uint a, uint b, float part)
    {
        uint Channel(int shift)
        {
            float from = a >> shift & 0xFF, to = b >> shift & 0xFF;
            return (uint)MathF.Round(from + (to - from) * part) << shift;
        }
        return Channel(16) | Channel(8) | Channel(0);
    }

    public static SKColor Color(uint rgb, float opacity = 1) => new SKColor(rgb | 0xFF000000).WithAlpha((byte)(opacity * 255 + 0.5f));
}
