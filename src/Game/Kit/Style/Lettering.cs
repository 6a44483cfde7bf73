using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The text styles. Only titles and celebrations lean; on strong colors white text has an outline.</summary>
public static class Lettering
{
    const float HeadingTracking = -0.03f, HeadingSpace = 0.08f, HeadingHeight = 1.05f;

    public static readonly TextStyle
        Display = Leaning(104), Title = Leaning(58), DialogTitle = Leaning(66), Heading = Leaning(47),
        Number = Upright(42), BigNumber = Upright(54), Label = Upright(30), RowTitle = Upright(34), Small = Upright(24),
        Body = new() { size = 38, color = Palette.Ink, lineHeight = 1.35f },
        Caption = new() { size = 27, color = Palette.Slate };

    /// <summary>The text of a button by its height.</summary>
    public static TextStyle Button(Look look, float height) => Upright(height switch { >= 150 => 60, >= 128 => 52, >= 100 => 42, _ => 34 })
        .On(look);

    /// <summary>In the colors that a face of this look needs.</summary>
    public static TextStyle On(this TextStyle style, Look look) => style with
    {
        color = look.text, outline = look.outlinesText ? new(look.lip, 0.18f) : null,
    };

    /// <summary>White on a picture or a strong color: the outline keeps it readable.</summary>
    public static TextStyle Outlined(this TextStyle style, SKColor? outline = null) => style with
    {
        color = Palette.White, outline = new(outline ?? Palette.Ink),
    };

    public static TextStyle In(this TextStyle style, SKColor color) => style with { color = color, outline = null };
    public static TextStyle Sized(this TextStyle style, float size) => style with { size = size };

    static TextStyle Upright(float size) => new() { size = size, weight = FontWeight.Bold, color = Palette.Ink };

    static TextStyle Leaning(float size) => new()
    {
        size = size, weight = FontWeight.Bold, skewed = true, color = Palette.Ink,
        tracking = HeadingTracking, wordSpace = HeadingSpace, lineHeight = HeadingHeight,
    };
}
