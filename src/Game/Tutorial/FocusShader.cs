using SkiaSharp;

namespace Game;

/// <summary>
/// Darkens the screen around one thing: the bright window closes in from the whole screen. Without a thing
/// all is dark. It lies in what fills the window.
/// </summary>
public sealed class FocusShader : Graphic
{
    /// <summary>Clear inside a rectangle with round corners, and darker with the distance from it.</summary>
    const string Source = """
        uniform float2 middle, reach;
        uniform float corner, soft;
        uniform float4 dark;

        half4 main(float2 at) {
            float2 aside = abs(at - middle) - reach;
            float away = length(max(aside, 0.0)) + min(max(aside.x, aside.y), 0.0) - corner;
            return half4(dark * smoothstep(0.0, soft, away));
        }
        """;

    readonly SKRuntimeShaderBuilder shader = SKRuntimeEffect.BuildShader(Source);
    readonly SKPaint paint = new();
    float time;

    /// <summary>What stays bright.</summary>
    public RectTransform? referenceImage;
    public Curve curve = Curve.Eased(1, Ease.Out);
    public float duration = 3;
    /// <summary>Width of the soft edge, and radius of the corners.</summary>
    public float distance = 40, radius = 100;
    /// <summary>So much of the screen's lower end stays dark, whatever lies behind it.</summary>
    public float floor;

    [Template("FocusShader")]
    void Build()
    {
        color = Palette.Spotlight;
        this.Fill();
    }

    public void Restart(RectTransform? target) => (referenceImage, time) = (target, 0);

    protected override void OnFrame() => time += Time.unscaledDeltaTime;

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        if (referenceImage?.sceneObject.Exists() != true)
        {
            (paint.Color, paint.Shader) = (color, null);
            surface.skia.DrawRect(box, paint);
            return;
        }
        var window = Window(box);
        var alpha = color.Alpha / 255f;
        var corner = MathF.Min(radius, MathF.Min(window.Width, window.Height) / 2);
        shader.Uniforms["middle"] = new[] { window.MidX, window.MidY };
        shader.Uniforms["reach"] = new[] { window.Width / 2 - corner, window.Height / 2 - corner };
        shader.Uniforms["corner"] = corner;
        shader.Uniforms["soft"] = MathF.Max(distance, 1);
        shader.Uniforms["dark"] = new[] { color.Red / 255f * alpha, color.Green / 255f * alpha, color.Blue / 255f * alpha, alpha };
        using var edge = shader.Build();
        var near = SKRect.Inflate(window, distance + 1, distance + 1);
        // The soft part costs more for each point, so it is drawn only where it is. Between the round corners all is clear.
        surface.skia.Save();
        surface.skia.ClipRect(SKRect.Inflate(window, -0.3f * corner, -0.3f * corner), SKClipOperation.Difference);
        Fill(surface.skia, box, near, SKClipOperation.Difference, null);
        Fill(surface.skia, box, near, SKClipOperation.Intersect, edge);
        surface.skia.Restore();
    }

    void Fill(SKCanvas canvas, SKRect box, SKRect near, SKClipOperation clip, SKShader? filling)
    {
        (paint.Color, paint.Shader) = (filling == null ? color : SKColors.Black, filling);
        canvas.Save();
        canvas.ClipRect(near, clip);
        canvas.DrawRect(box, paint);
        canvas.Restore();
    }

    /// <summary>In this widget's own space.</summary>
    SKRect Window(SKRect box)
    {
        var part = Math.Clamp(curve.At(time / duration), 0, 1);
        var (half, target) = (Screen.size / 2, referenceImage!.GetWorldRect());
        var (own, _, _, _) = rectTransform.corners;
        float Between(float from, float to) => from + (to - from) * part;
        var (left, right) = (Between(-half.X - Screen.sideMargin, target.Left), Between(half.X + Screen.sideMargin, target.Right));
        var (low, high) = (Between(-half.Y, MathF.Max(MathF.Min(target.Top, target.Bottom), floor - half.Y)),
            Between(half.Y, MathF.Max(target.Top, target.Bottom)));
        return new(left - own.X, box.Bottom - (high - own.Y), right - own.X, box.Bottom - (low - own.Y));
    }
}
