using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Engine;

/// <summary>A link in a text: its id and the characters that it covers.</summary>
public readonly record struct TextLink(string id, int first, int length);

/// <summary>A length from a tag: in canvas units, or as a part of the text's font size.</summary>
readonly record struct TextLength(float value, bool isPart)
{
    public float For(float fontSize) => isPart ? value * fontSize : value;
}

/// <summary>What the tags around a letter ask for.</summary>
readonly record struct TextFormat
{
    public bool bold { get; init; }
    public bool italic { get; init; }
    public bool underlined { get; init; }
    public bool struck { get; init; }
    public bool unbroken { get; init; }
    public TextLength? size { get; init; }
    public TextLength? lineHeight { get; init; }
    public SKColor? color { get; init; }
    public TextAlign? align { get; init; }
    public Picture? sprite { get; init; }
}

/// <summary>
/// Reads a text with tags: b, i, u, s, size, color, style, sprite, link, align, line-height, nobr, br. Sizes are parts of the text's
/// own size, never of the size around them: joined texts often leave tags open, and they must not add up. A closing tag ends the
/// last open one of its kind, or nothing. Anything else between angle brackets is text.
/// </summary>
sealed partial class RichText
{
    const char SpriteLetter = '\uFFFC';
    const int LongestTag = 160;
    const int DeepestStyle = 4;

    enum Tag { None, Bold, Italic, Underline, Strike, Size, Color, Style, Link, Align, LineHeight, Unbroken }

    /// <summary>A tag that a style stands for has that style's number, and ends with it.</summary>
    readonly record struct OpenTag(Tag tag, TextFormat asks, int style);

    readonly List<OpenTag> open = [];
    readonly List<TextFormat> formatList = [];
    readonly List<TextLink> linkList = [];
    char[] letterBuffer = [];
    ushort[] formatOf = [];
    int styles, styleDepth, openLink = -1;
    TextFormat now;

    public int count { get; private set; }
    public ReadOnlySpan<char> letters => letterBuffer.AsSpan(0, count);
    public List<TextLink> links => linkList;
    public List<TextFormat> formats => formatList;

    public int FormatIndex(int letter) => formatOf[letter];
    public ref readonly TextFormat Format(int letter) => ref CollectionsMarshal.AsSpan(formatList)[formatOf[letter]];

    public void Read(string text, bool literal)
    {
        if (!literal && TextTags.signsStandApart && text.AsSpan().ContainsAny(':', '!')) text = TightSign.Replace(text, "\u00A0");
        open.Clear();
        formatList.Clear();
        linkList.Clear();
        (count, styles, styleDepth, openLink, now) = (0, 0, 0, -1, default);
        formatList.Add(now);
        if (letterBuffer.Length < text.Length) (letterBuffer, formatOf) = (new char[text.Length], new ushort[text.Length]);

        var rest = text.AsSpan();
        while (rest.Length > 0)
        {
            var length = !literal && rest[0] == '<' ? ReadTag(rest) : 0;
            if (length == 0)
            {
                if (rest[0] != '\r') Add(rest[0] == '\t' ? ' ' : rest[0]);
                length = 1;
            }
            rest = rest[length..];
        }
        EndLink();
    }

    /// <summary>Between a word or a number, or a tag behind it, and the colon or exclamation mark that ends it.</summary>
    [GeneratedRegex(@"(?<=[\p{L}\p{N}>)])(?=[:!](\s|<|$))")]
    private static partial Regex TightSign { get; }

    void Add(char letter)
    {
        letterBuffer[count] = TextTags.Shown(letter);
        formatOf[count++] = (ushort)(formatList.Count - 1);
    }

    /// <summary>The length of the tag, or 0 where there is none.</summary>
    int ReadTag(ReadOnlySpan<char> text)
    {
        var end = text[..Math.Min(text.Length, LongestTag)].IndexOf('>');
        if (end < 2) return 0;
        var inside = text[1..end];
        var known = inside[0] == '/' ? Close(inside[1..]) : Open(inside);
        return known ? end + 1 : 0;
    }

    bool Open(ReadOnlySpan<char> inside)
    {
        var cut = inside.IndexOfAny('=', ' ');
        var name = cut < 0 ? inside : inside[..cut];
        var value = cut < 0 ? default : inside[(cut + 1)..].Trim().Trim('"');
        switch (name)
        {
            case "b": return Begin(Tag.Bold, new() { bold = true });
            case "i": return Begin(Tag.Italic, new() { italic = true });
            case "u": return Begin(Tag.Underline, new() { underlined = true });
            case "s": return Begin(Tag.Strike, new() { struck = true });
            case "nobr": return Begin(Tag.Unbroken, new() { unbroken = true });
            case "size": return TryLength(value, out var size) && Begin(Tag.Size, new() { size = size });
            case "line-height": return TryLength(value, out var height) && Begin(Tag.LineHeight, new() { lineHeight = height });
            case "color": return TextTags.TryColor(value, out var color) && Begin(Tag.Color, new() { color = color });
            case "align": return Enum.TryParse<TextAlign>(value, true, out var align) && Begin(Tag.Align, new() { align = align });
            case "style": return value.Length > 0 && BeginStyle(value.ToString());
            case "link": return value.Length > 0 && BeginLink(value.ToString());
            case "sprite": return AddSprite(value);
            case "br":
                Add('\n');
                return true;
            default: return false;
        }
    }

    bool Close(ReadOnlySpan<char> name)
    {
        var tag = name switch
        {
            "b" => Tag.Bold, "i" => Tag.Italic, "u" => Tag.Underline, "s" => Tag.Strike, "size" => Tag.Size, "color" => Tag.Color,
            "style" => Tag.Style, "link" => Tag.Link, "align" => Tag.Align, "line-height" => Tag.LineHeight,
            "nobr" => Tag.Unbroken, _ => Tag.None,
        };
        if (tag == Tag.Link) EndLink();
        var last = open.FindLastIndex(o => o.tag == tag);
        if (last < 0) return tag != Tag.None;
        var style = open[last].style;
        if (tag == Tag.Style) open.RemoveAll(o => o.style == style);
        else open.RemoveAt(last);
        Apply();
        return true;
    }

    bool Begin(Tag tag, TextFormat asks)
    {
        open.Add(new(tag, asks, styleDepth > 0 ? styles : 0));
        Apply();
        return true;
    }

    bool BeginStyle(string name)
    {
        if (styleDepth >= DeepestStyle) return true;
        if (styleDepth == 0) styles++;
        styleDepth++;
        open.Add(new(Tag.Style, default, styles));
        for (var rest = TextTags.Style(name).AsSpan(); rest.Length > 0;) rest = rest[Math.Max(1, ReadTag(rest))..];
        styleDepth--;
        return true;
    }

    bool BeginLink(string id)
    {
        EndLink();
        openLink = linkList.Count;
        linkList.Add(new(id, count, 0));
        return true;
    }

    void EndLink()
    {
        if (openLink < 0) return;
        var link = linkList[openLink];
        linkList[openLink] = link with { length = count - link.first };
        openLink = -1;
    }

    /// <summary>sprite name=X, sprite name="X", sprite=X</summary>
    bool AddSprite(ReadOnlySpan<char> value)
    {
        if (value.StartsWith("name=")) value = value[5..].Trim().Trim('"');
        var end = value.IndexOfAny(' ', '"');
        if (end >= 0) value = value[..end];
        if (value.Length == 0) return false;
        // "20" and a gem stand as far apart as "20 " and a gem do.
        if (count > 0 && char.IsDigit(letterBuffer[count - 1])) Add('\u00A0');
        formatList.Add(now with { sprite = TextTags.Sprite(value.ToString()) });
        Add(SpriteLetter);
        formatList.Add(now);
        return true;
    }

    void Apply()
    {
        TextFormat all = default;
        foreach (var (_, asks, _) in open)
            all = new()
            {
                bold = all.bold | asks.bold, italic = all.italic | asks.italic, underlined = all.underlined | asks.underlined,
                struck = all.struck | asks.struck, unbroken = all.unbroken | asks.unbroken, size = asks.size ?? all.size,
                lineHeight = asks.lineHeight ?? all.lineHeight, color = asks.color ?? all.color, align = asks.align ?? all.align,
            };
        if (all == now) return;
        now = all;
        formatList.Add(now);
    }

    /// <summary>130%, 1.3em, 40</summary>
    static bool TryLength(ReadOnlySpan<char> text, out TextLength length)
    {
        var (cut, factor) = text.EndsWith("%") ? (1, 0.01f) : text.EndsWith("em") ? (2, 1) : (0, 1f);
        var isNumber = float.TryParse(text[..^cut], NumberStyles.Float, CultureInfo.InvariantCulture, out var value);
        length = new(value * factor, cut > 0);
        return isNumber && value is > 0 and < 10000;
    }
}
