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

    static readonly Curve buttonSizes = new(new(80, 34, 0.22f, 0.22f), new(116, 42, 0.3f, 0.3f), new(140, 52, 0.6f, 0.6f), new(156, 66));

    /// <summary>The text of a button grows with its height.</summary>
    public static TextStyle Button(Look look, float height) => Upright(MathF.Round(buttonSizes.At(height))).On(look);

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
