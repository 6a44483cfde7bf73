using SkiaSharp;

namespace Engine;

/// <summary>A widget that draws something.</summary>
public abstract class Graphic : Widget
{
    /// <summary>White draws as it is; every other colour tints. Its alpha makes it see-through.</summary>
    public virtual SKColor color { get; set; } = SKColors.White;
    /// <summary>0 to 1.</summary>
    public float grey;
    /// <summary>What the state of a button adds to the colour.</summary>
    public SKColor tint = SKColors.White;
    /// <summary>What it draws may be larger than its box, and seen although the box isn't.</summary>
    internal bool overflows;

    protected SKColor shownColor => tint == SKColors.White ? color : Colors.Multiply(color, tint);

    /// <summary>Draws into the box, whose upper left corner is (0, 0), with y down, in canvas units.</summary>
    protected internal abstract void Draw(CanvasSurface surface, SKRect box);
}

public static class Colors
{
    public static SKColor WithOpacity(this SKColor color, float opacity) => color.WithAlpha(ToByte(opacity * 255));

    public static SKColor Multiply(SKColor a, SKColor b) => new(
        (byte)(a.Red * b.Red / 255), (byte)(a.Green * b.Green / 255), (byte)(a.Blue * b.Blue / 255), (byte)(a.Alpha * b.Alpha / 255));

    public static SKColor Mix(SKColor from, SKColor to, float part)
    {
        part = Math.Clamp(part, 0, 1);
        return new(Between(from.Red, to.Red, part), Between(from.Green, to.Green, part), Between(from.Blue, to.Blue, part),
            Between(from.Alpha, to.Alpha, part));
    }

    public static SKColor Brighten(SKColor color, float factor) =>
        new(ToByte(color.Red * factor), ToByte(color.Green * factor), ToByte(color.Blue * factor), color.Alpha);

    static byte Between(byte from, byte to, float part) => ToByte(from + (to - from) * part);
    static byte ToByte(float value) => (byte)Math.Clamp(MathF.Round(value), 0, 255);
}
