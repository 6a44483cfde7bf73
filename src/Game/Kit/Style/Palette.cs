using SkiaSharp;

namespace Game;

/// <summary>Every color of the interface. What has none here needs a new one here.</summary>
public static class Palette
{
    public static readonly SKColor
        Ink = new(0xFF14233B), Navy = new(0xFF22385F), Slate = new(0xFF52637F), Mist = new(0xFFA9BDD6), Ice = new(0xFFEEF3FA),
        White = new(0xFFFFFFFF), Cream = new(0xFFFFF8E8), Sand = new(0xFFDCCBA2), Yellow = new(0xFFFFC928), YellowPaint = new(0xFFFFE27A),
        Good = new(0xFF1B7A30), GoodOnInk = new(0xFF9FF06B), GoodTint = new(0xFFE6F8DC), Bad = new(0xFFA31B26), BadOnInk = new(0xFFFF8A80),
        LabelOnInk = new(0xFFB9CBE4), TooDear = new(0xFFFFB3AA), Disabled = new(0xFF45566F), Link = new(0xFF1F6FDA),
        BarTop = new(0xFF35558C), BarBottom = new(0xFF1A2D52), Deep = new(0xFF0E1A30), PipEmpty = new(0xFFCBD7E5),
        OwnBubble = new(0xFFCDEBFF), WoodTop = new(0xFFF3CE94), Wood = new(0xFFE3B06C), WoodCell = new(0xFFD9A868),
        WoodLip = new(0xFF9C6428), Sky = new(0xFF8FDBFF), Orange = new(0xFFFF8A1F), Teal = new(0xFF1FC2B0),
        RaceRed = new(0xFFFC686F), RaceGreen = new(0xFFA0E99A),
        AlmostFull = new(0xFFF9B678), Full = new(0xFFF26290);

    /// <summary>What lies over a screen while a popup is open, and while the tutorial points at something.</summary>
    public static readonly SKColor Dim = new(0xBD0C162C), Spotlight = new(0x990C162C);

    public static SKColor Fade(this SKColor color, float opacity) => color.WithAlpha((byte)(color.Alpha * opacity + 0.5f));
}
