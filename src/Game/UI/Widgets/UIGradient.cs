using SkiaSharp;

namespace Game;

/// <summary>A ground with round corners that goes from one color at its top to another at its bottom.</summary>
public sealed class UIGradient : Graphic
{
    Picture ground = Skins.Ground(Palette.White, Palette.Ice);

    public SKColor m_color1 { get; private set; } = Palette.White;
    public SKColor m_color2 { get; private set; } = Palette.Ice;

    public void Set(SKColor top, SKColor bottom) => (m_color1, m_color2, ground) = (top, bottom, Skins.Ground(top, bottom));

    protected override void Draw(CanvasSurface surface, SKRect box) => surface.Draw(ground, box, color, grey);
}
