using SkiaSharp;

namespace Game;

/// <summary>Stamina with what was lost a moment ago in red and a thin marker where it was. 310 by 48.</summary>
public sealed class StaminaBar : Graphic
{
    const float Rim = 6, MarkerPart = 0.012f;
    readonly Picture track = Skins.BarTrack(framed: true);
    readonly SKPaint filling = new() { IsAntialias = true }, loss = new() { IsAntialias = true, Color = 0xFFF2473F },
        marker = new() { IsAntialias = true, Color = Palette.White };
    (SKColor lower, SKColor upper) shaded;

    /// <summary>0 to 1: what there is, and what there was.</summary>
    public float now, before;
    /// <summary>The colours of the filling, from below to above.</summary>
    public SKColor lower, upper;

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        surface.Draw(track, box, color, grey);
        var inside = new SKRect(Rim, Rim, box.Right - Rim, box.Bottom - Rim);
        if (shaded != (lower, upper)) Shade(inside);
        surface.Save();
        surface.Clip(inside, inside.Height / 2);
        SKRect Part(float from, float to) =>
            inside with { Left = inside.Left + from * inside.Width, Right = inside.Left + Math.Min(to, 1) * inside.Width };
        if (now < before) surface.skia.DrawRect(Part(now, before + 0.01f), loss);
        if (now > 0) surface.skia.DrawRect(Part(0, now + 0.01f), filling);
        if (now < before) surface.skia.DrawRect(Part(before, before + MarkerPart), marker);
        surface.Restore();
    }

    void Shade(SKRect inside)
    {
        shaded = (lower, upper);
        filling.Shader?.Dispose();
        filling.Shader = SKShader.CreateLinearGradient(new(0, inside.Bottom), new(0, inside.Top), [lower, upper], SKShaderTileMode.Clamp);
    }
}
