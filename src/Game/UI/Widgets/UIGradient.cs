using SkiaSharp;

namespace Game;

/// <summary>A ground with round corners that goes from one color at its top to another at its bottom.</summary>
public sealed class UIGradient : Graphic
{
    public SKColor m_color1 = Palette.White, m_color2 = Palette.Ice;

    protected override void Draw(CanvasSurface surface, SKRect box) => surface.Draw(Skins.Ground(m_color1, m_color2), box, color, grey);
}
