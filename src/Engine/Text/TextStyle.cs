using SkiaSharp;

namespace Engine;

public enum TextAlign { Left, Center, Right }

public enum TextPlace { Top, Middle, Bottom }

/// <summary>How a text looks. Lengths are parts of the font size, unless said.</summary>
public sealed record TextStyle
{
    /// <summary>In canvas units.</summary>
    public float size { get; init; } = 36;
    public FontWeight weight { get; init; } = FontWeight.SemiBold;
    public bool skewed { get; init; }
    public float tracking { get; init; } = -0.02f;
    public float wordSpace { get; init; }
    public float lineHeight { get; init; } = 1.25f;
    public SKColor color { get; init; } = SKColors.Black;
    public TextOutline? outline { get; init; }
    public TextGradient? gradient { get; init; }
}

/// <summary>A line round each letter, half of it hidden by the letter, and the same once more a little lower, as a lip.</summary>
public sealed record TextOutline(SKColor color, float width = 0.2f, float lip = 0.07f);

/// <summary>Colours from the top of the capitals down to the baseline, in place of the text's colour.</summary>
public sealed record TextGradient(SKColor top, SKColor bottom);
