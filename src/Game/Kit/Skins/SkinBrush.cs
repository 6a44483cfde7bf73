using SkiaSharp;
using static Game.Palette;

namespace Game;

/// <summary>Draws surfaces of the interface: gradients, lips, edges, paint stripes, shadows. (0, 0) is the upper left corner.</summary>
public sealed class SkinBrush(SKCanvas canvas)
{
    readonly SKPaint paint = new() { IsAntialias = true };

    public SKCanvas canvas { get; } = canvas;

    public void Fill(Shape shape, SKColor color)
    {
        paint.Color = color;
        canvas.DrawPath(shape.path, paint);
    }

    /// <summary>From top to bottom of the shape, or down to a part of its height.</summary>
    public void Fill(Shape shape, SKColor top, SKColor bottom, float until = 1)
    {
        var box = shape.path.Bounds;
        Shade(shape,
            SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Top + box.Height * until), [top, bottom], SKShaderTileMode.Clamp));
    }

    public void FillAcross(Shape shape, SKColor from, SKColor to)
    {
        var box = shape.path.Bounds;
        Shade(shape, SKShader.CreateLinearGradient(new(box.Left, box.Top), new(box.Right, box.Bottom), [from, to], SKShaderTileMode.Clamp));
    }

    /// <summary>From the middle of the shape to its edge.</summary>
    public void Glow(Shape shape, SKColor middle, SKColor edge, float solid = 0)
    {
        var box = shape.path.Bounds;
        // Light that ends in nothing fades ever more slowly, or its edge would be seen.
        var between = Colors.Mix(middle, edge, edge.Alpha == 0 ? 0.72f : 0.5f);
        Shade(shape, SKShader.CreateRadialGradient(new(box.MidX, box.MidY), box.Width / 2, [middle, between, edge],
            [solid, (1 + solid) / 2, 1], SKShaderTileMode.Clamp));
    }

    public void Line(Shape shape, SKColor color, float width, float dash = 0, float gap = 0)
    {
        (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, width, color);
        (paint.StrokeCap, paint.StrokeJoin) = (SKStrokeCap.Round, SKStrokeJoin.Round);
        using var dashes = dash > 0 ? SKPathEffect.CreateDash([dash, gap], 0) : null;
        paint.PathEffect = dashes;
        canvas.DrawPath(shape.path, paint);
        (paint.Style, paint.PathEffect) = (SKPaintStyle.Fill, null);
    }

    public void Shadow(Shape shape, float down, float sigma, float opacity)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma);
        paint.MaskFilter = blur;
        canvas.Save();
        canvas.Translate(0, down);
        Fill(shape, Ink.Fade(opacity));
        canvas.Restore();
        paint.MaskFilter = null;
    }

    public void Inside(Shape shape, Action draw) => shape.Clip(canvas, draw);

    /// <summary>A line of light or shade within the shape, along its upper edge; along the lower one with a negative thickness.</summary>
    public void Edge(Shape shape, SKColor color, float thickness) => Inside(shape, () =>
    {
        canvas.Translate(0, thickness);
        canvas.ClipPath(shape.path, SKClipOperation.Difference, true);
        canvas.DrawColor(color, SKBlendMode.SrcOver);
    });

    /// <summary>The wide and the narrow stripe of road paint. They lean as everything does: further left the lower they are.</summary>
    public void Paint(SKRect face, SKColor color, float from = 0, float wide = 59, float gap = 20, float narrow = 15, float lean = 0.21f)
    {
        Stripe(face, color, from, wide, lean);
        Stripe(face, color, from + wide + gap, narrow, lean);
    }

    public void Stripe(SKRect face, SKColor color, float from, float width, float lean)
    {
        var (left, shift) = (face.Left + from, face.Height * lean);
        // The first one starts at the corner, so its left edge stays out of sight.
        var outer = from <= 0 ? left - shift - 1 : left;
        Fill(Shape.Polygon(0, outer, face.Top, left + width, face.Top, left + width - shift, face.Bottom, outer - shift, face.Bottom),
            color);
    }

    /// <summary>Sun rays that fade towards their ends.</summary>
    public void Rays(float x, float y, float radius, SKColor color, int count = 16, float turn = 0, bool fades = true)
    {
        using var shader = fades
            ? SKShader.CreateRadialGradient(new(x, y), radius, [color, color.Fade(0.3f), color.WithAlpha(0)], [0.1f, 0.65f, 1],
                SKShaderTileMode.Clamp)
            : SKShader.CreateColor(color);
        using var rays = new SKPathBuilder();
        for (var i = 0; i < count; i++)
        {
            var angle = turn + i * MathF.Tau / count;
            rays.MoveTo(x, y);
            rays.LineTo(x + radius * MathF.Cos(angle), y + radius * MathF.Sin(angle));
            rays.LineTo(x + radius * MathF.Cos(angle + MathF.PI / count), y + radius * MathF.Sin(angle + MathF.PI / count));
            rays.Close();
        }
        using var path = rays.Detach();
        Shade(path, shader);
    }

    public void Icon(string name, float x, float y, float size, bool rimmed = false) =>
        (rimmed ? Icons.GetRimmed(name) : Icons.Get(name)).Paint(canvas, SKRect.Create(x, y, size, size));

    void Shade(Shape shape, SKShader shader)
    {
        using var _ = shader;
        (paint.Color, paint.Shader) = (SKColors.White, shader);
        canvas.DrawPath(shape.path, paint);
        paint.Shader = null;
    }
}
