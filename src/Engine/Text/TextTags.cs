using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>What the tags in texts refer to by name. The game fills it before its first text.</summary>
public static class TextTags
{
    static readonly HashSet<string> missing = [];

    /// <summary>Icons for sprite tags: null for an unknown name, <see cref="Picture.Nothing"/> for one that takes no room.</summary>
    public static Func<string, Picture?> sprites { get; set; } = static _ => null;

    /// <summary>A style's name and the tags that it stands for, such as "&lt;b&gt;&lt;color=#1B7A30&gt;".</summary>
    public static Dictionary<string, string> styles { get; } = [];

    public static Dictionary<string, SKColor> colors { get; } = new()
    {
        ["black"] = SKColors.Black, ["white"] = SKColors.White, ["red"] = new(0xFFFF0000), ["green"] = new(0xFF00FF00),
        ["blue"] = new(0xFF0000FF), ["yellow"] = new(0xFFFFFF00), ["orange"] = new(0xFFFF8000), ["purple"] = new(0xFFA020F0),
        ["grey"] = new(0xFF808080),
    };

    /// <summary>
    /// As in French, a blank comes before the colon and the exclamation mark behind a word.
    /// Most colons stand between a label and its value.
    /// </summary>
    public static bool signsStandApart { get; set; }

    /// <summary>
    /// What others wrote, to stand within a text with tags: no tag or placeholder in it is read. Its brackets hide in
    /// letters for private use until they are drawn.
    /// </summary>
    public static string Literal(string text) => text.Replace('<', HiddenBracket).Replace('{', HiddenBrace);

    internal static char Shown(char letter) => letter switch { HiddenBracket => '<', HiddenBrace => '{', _ => letter };

    const char HiddenBracket = '\uE03C', HiddenBrace = '\uE07B';

    internal static readonly SKColor missingColor = new(0xFFFF00C8);
    internal static readonly Picture missingSprite = new(static (canvas, size) =>
    {
        using var paint = new SKPaint { Color = missingColor, IsAntialias = true, Style = SKPaintStyle.Stroke };
        paint.StrokeWidth = size.Width * 0.1f;
        var box = SKRect.Create(size);
        box.Inflate(size.Width * -0.12f, size.Height * -0.12f);
        canvas.DrawRect(box, paint);
        canvas.DrawLine(box.Left, box.Top, box.Right, box.Bottom, paint);
    }) { size = new(1, 1) };

    internal static Picture Sprite(string name)
    {
        if (sprites(name) is { } picture) return picture;
        Miss("icon", name);
        return missingSprite;
    }

    internal static string Style(string name)
    {
        if (styles.TryGetValue(name, out var tags)) return tags;
        Miss("style", name);
        return "<color=#FF00C8>";
    }

    /// <summary>#RGB, #RRGGBB, #RRGGBBAA or a name.</summary>
    internal static bool TryColor(ReadOnlySpan<char> text, out SKColor color)
    {
        color = default;
        if (text is not ['#', .. var digits]) return colors.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color);
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
        switch (digits.Length)
        {
            case 3: color = new((byte)((value >> 8) * 17), (byte)((value >> 4 & 15) * 17), (byte)((value & 15) * 17)); return true;
            case 6: color = new(value | 0xFF000000); return true;
            case 8: color = new(value >> 8 | value << 24); return true;
            default: return false;
        }
    }

    static void Miss(string kind, string name)
    {
        lock (missing)
            if (missing.Add($"{kind} {name}")) Log.Warning($"A text asks for the {kind} '{name}', which doesn't exist");
    }
}
