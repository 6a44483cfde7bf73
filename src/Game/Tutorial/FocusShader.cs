using SkiaSharp;

namespace Game;

/// <summary>Darkens the screen around one thing: the bright window closes in from the whole screen.</summary>
public sealed class FocusShader : Graphic
{
    const int SoftSteps = 4;

    readonly SKPaint paint = new() { IsAntialias = true };
    float time;

    /// <summary>What stays bright.</summary>
    public RectTransform? referenceImage;
    public Curve curve = Curve.Eased(1, Ease.Out);
    public float duration = 3;
    /// <summary>Width of the soft edge, and radius of the corners.</summary>
    public float distance = 40, radius = 100;

    [Template("FocusShader")]
    void Build()
    {
        color = Palette.Spotlight;
        this.Fill(-2000, 0, -2000, 0);
    }

    public void Restart(RectTransform target) => (referenceImage, time) = (target, 0);

    protected override void OnFrame() => time += Time.unscaledDeltaTime;

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        if (referenceImage?.sceneObject.Exists() != true) return;
        var window = Window(box);
        paint.Color = color.WithOpacity(1 - MathF.Pow(1 - color.Alpha / 255f, 1f / SoftSteps));
        // Several layers with growing holes make the edge soft.
        for (var i = 0; i < SoftSteps; i++)
        {
            var hole = SKRect.Inflate(window, distance * i / SoftSteps, distance * i / SoftSteps);
            using var builder = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
            builder.AddRect(box);
            builder.AddRoundRect(hole, MathF.Min(radius, hole.Width / 2), MathF.Min(radius, hole.Height / 2));
            using var dark = builder.Detach();
            surface.skia.DrawPath(dark, paint);
        }
    }

    /// <summary>In this widget's own space.</summary>
    SKRect Window(SKRect box)
    {
        var part = Math.Clamp(curve.At(time / duration), 0, 1);
        var (half, target) = (Screen.size / 2, referenceImage!.GetWorldRect());
        var (own, _, _, _) = rectTransform.corners;
        float Between(float from, float to) => from + (to - from) * part;
        var (left, right) = (Between(-half.X - Screen.sideMargin, target.Left), Between(half.X + Screen.sideMargin, target.Right));
        var (low, high) = (Between(-half.Y, MathF.Min(target.Top, target.Bottom)), Between(half.Y, MathF.Max(target.Top, target.Bottom)));
        return new(left - own.X, box.Bottom - (high - own.Y), right - own.X, box.Bottom - (low - own.Y));
    }
}
