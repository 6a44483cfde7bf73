using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>One letter where it stands: x is its left edge. Line -1 means that it was cut off.</summary>
public readonly record struct TextCharacter(char letter, int line, float x, float width, float baseline, float size)
{
    public bool isVisible => line >= 0 && !char.IsWhiteSpace(letter);
    public SKRect box => new(x, baseline - size * 0.97f, x + width, baseline + size * 0.24f);
}

/// <summary>
/// A text in a box. Set what it says and how it looks, then draw it on a <see cref="CanvasSurface"/>; it is laid out anew only
/// after a change, and drawing allocates nothing. Everything is in canvas units from the box's upper left corner, with
/// y <b>down</b> and angles in degrees clockwise. The tags that a text may hold are listed at <see cref="RichText"/>; what they
/// name is in <see cref="TextTags"/>.
/// </summary>
public sealed class TextLayout
{
    readonly RichText rich = new();
    readonly TextShaper shaper = new();
    readonly LineBreaker breaker;
    readonly List<TextLine> lineList = [], trial = [];
    readonly TextInk ink;
    TextCharacter[] characterBuffer = [];
    Dictionary<int, TextChange>? changes;
    bool isRead, isArranged;
    TextStyle ownStyle = new();

    public TextLayout()
    {
        breaker = new(rich, shaper);
        ink = new(this);
        style = ownStyle;
    }

    public string text { get; set => SetText(ref field, value ?? ""); } = "";
    /// <summary>For what other players wrote: tags are not read but shown.</summary>
    public bool isLiteral { get; set => SetText(ref field, value); }

    /// <summary>Also sets the size, weight, colour, outline and gradient, which can then be changed one by one.</summary>
    public TextStyle style
    {
        get => ownStyle;
        set
        {
            ownStyle = value;
            (fontSize, weight, color, outline, gradient) = (value.size, value.weight, value.color, value.outline, value.gradient);
            isArranged = false;
        }
    }

    public float fontSize { get; set => SetPlace(ref field, value); }
    public FontWeight weight { get; set => SetText(ref field, value); }
    public SKColor color { get; set; }
    public TextOutline? outline { get; set; }
    public TextGradient? gradient { get; set => SetInk(ref field, value); }

    /// <summary>Infinite until set: then the text is as wide as its longest line.</summary>
    public float width { get; set => SetPlace(ref field, value); } = float.PositiveInfinity;
    public float height { get; set => SetPlace(ref field, value); } = float.PositiveInfinity;
    public TextAlign align { get; set => SetPlace(ref field, value); }
    public TextPlace place { get; set => SetPlace(ref field, value); }
    public bool wraps { get; set => SetPlace(ref field, value); } = true;
    public int maxLines { get; set => SetPlace(ref field, value); } = int.MaxValue;
    /// <summary>What doesn't fit ends with "…"; otherwise it runs over the box.</summary>
    public bool ellipsis { get; set => SetPlace(ref field, value); }
    /// <summary>Only so many characters are drawn; the others keep their places.</summary>
    public int visibleCharacters { get; set => SetInk(ref field, value); } = int.MaxValue;

    /// <summary>Grows whenever letters have moved, so that effects on single letters can be made anew.</summary>
    public int version { get; private set; }

    /// <summary>What the text covers, without the free room of its box.</summary>
    public SKRect bounds
    {
        get
        {
            Arrange();
            return field;
        }
        private set;
    }

    /// <summary>Something was cut off or runs over the box.</summary>
    public bool overflows
    {
        get
        {
            Arrange();
            return field;
        }
        private set;
    }

    public ReadOnlySpan<TextLine> lines
    {
        get
        {
            Arrange();
            return CollectionsMarshal.AsSpan(lineList);
        }
    }

    /// <summary>Tags are no characters; an icon is one.</summary>
    public ReadOnlySpan<TextCharacter> characters
    {
        get
        {
            Arrange();
            return characterBuffer.AsSpan(0, rich.count);
        }
    }

    public IReadOnlyList<TextLink> links
    {
        get
        {
            Read();
            return rich.links;
        }
    }

    internal RichText content => rich;
    internal TextShaper glyphs => shaper;
    internal LineBreaker measure => breaker;

    /// <summary>The room that the text would take with this width.</summary>
    public SKSize Measure(float width = float.PositiveInfinity)
    {
        Read();
        breaker.Prepare(style, weight, fontSize);
        breaker.Break(wraps ? width : float.PositiveInfinity, trial);
        return Extent(trial);
    }

    /// <summary>Takes the largest size between the two at which the text fits into its box with all words whole, and returns it.</summary>
    public float Fit(float smallest, float largest)
    {
        const float Step = 0.5f;
        Read();
        if (largest <= smallest || Fits(largest)) return fontSize = Math.Max(smallest, largest);
        var (low, high) = (0, (int)MathF.Ceiling((largest - smallest) / Step));
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (Fits(smallest + middle * Step)) low = middle;
            else high = middle;
        }
        return fontSize = smallest + low * Step;
    }

    /// <summary>The index of the link at a point, or -1.</summary>
    public int LinkAt(float x, float y)
    {
        var all = characters;
        for (var i = 0; i < rich.links.Count; i++)
        {
            var link = rich.links[i];
            foreach (ref readonly var character in all.Slice(link.first, link.length))
                if (character.line >= 0 && lineList[character.line].Holds(y) && x >= character.x && x < character.x + character.width)
                    return i;
        }
        return -1;
    }

    /// <summary>Another colour for some characters and their underline; null takes it away again. Lasts until the text changes.</summary>
    public void Recolor(int first, int length, SKColor? color)
    {
        for (var i = first; i < first + length; i++) Change(i, (Changed(i) ?? default) with { color = color });
    }

    /// <summary>Moves a character and turns it about the middle of its baseline. Lasts until the text changes.</summary>
    public void Move(int character, float x, float y, float angle = 0) =>
        Change(character, (Changed(character) ?? default) with { x = x, y = y, angle = angle });

    public void ResetCharacters()
    {
        if (changes is not { Count: > 0 }) return;
        changes.Clear();
        ink.Forget();
    }

    /// <summary>For texts within a picture. In a frame the <see cref="CanvasSurface"/> draws them, and keeps their icons.</summary>
    public void Draw(SKCanvas canvas, float x = 0, float y = 0) => Draw(canvas, null, x, y);

    internal void Draw(SKCanvas canvas, CanvasSurface? surface, float x, float y)
    {
        Arrange();
        ink.Draw(canvas, surface, x, y);
    }

    internal TextChange? Changed(int character) => changes != null && changes.TryGetValue(character, out var change) ? change : null;

    void Change(int character, TextChange change)
    {
        Read();
        (changes ??= [])[character] = change;
        ink.Forget();
    }

    void SetText<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isRead = isArranged = false;
    }

    void SetPlace<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isArranged = false;
    }

    void SetInk<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        ink.Forget();
    }

    void Read()
    {
        if (isRead) return;
        isRead = true;
        rich.Read(text, isLiteral);
        shaper.Shape(rich, weight);
        changes?.Clear();
    }

    bool Fits(float size)
    {
        breaker.Prepare(style, weight, size);
        var whole = breaker.Break(wraps ? width : float.PositiveInfinity, trial);
        var extent = Extent(trial);
        return whole && trial.Count <= maxLines && extent.Width <= width + 0.01f && extent.Height <= height + 0.01f;
    }

    static SKSize Extent(List<TextLine> lines)
    {
        var (width, height) = (0f, 0f);
        foreach (var line in lines) (width, height) = (Math.Max(width, line.width), height + line.height);
        return new(width, height);
    }

    void Arrange()
    {
        if (isArranged) return;
        Read();
        isArranged = true;
        breaker.Prepare(style, weight, fontSize);
        breaker.Break(wraps ? width : float.PositiveInfinity, lineList);
        Balance();
        Cut();
        PlaceLines();
        PlaceCharacters();
        ink.Forget();
        version++;
    }

    /// <summary>Where one short word would stand alone in the last line, the lines of a short text become equally long.</summary>
    void Balance()
    {
        const int MostLines = 4;
        const float Short = 0.5f, Step = 4;
        if (lineList.Count is < 2 or > MostLines) return;
        var (last, longest) = (lineList[^1], Extent(lineList).Width);
        if (last.width > Short * longest || last.first == last.end || rich.letters[last.first..last.end].TrimEnd(' ').Contains(' ')) return;
        var (low, high) = (longest / 2, longest);
        while (high - low > Step)
        {
            var middle = (low + high) / 2;
            if (breaker.Break(middle, trial) && trial.Count == lineList.Count) high = middle;
            else low = middle;
        }
        breaker.Break(high, trial);
        // A short first word is no better.
        if (trial[0].width > Short * Extent(trial).Width) breaker.Break(high, lineList);
    }

    void Cut()
    {
        var room = maxLines;
        if (ellipsis)
        {
            var used = 0f;
            for (var i = 0; i < lineList.Count && i < room; i++)
                if ((used += lineList[i].height) > height + 0.01f) room = Math.Max(i, 1);
        }
        var tooMany = lineList.Count > room;
        if (tooMany) lineList.RemoveRange(room, lineList.Count - room);
        var extent = Extent(lineList);
        overflows = tooMany || extent.Width > width + 0.01f || extent.Height > height + 0.01f;
        if (!ellipsis) return;
        for (var i = 0; i < lineList.Count; i++)
            if (lineList[i].width > width + 0.01f || tooMany && i == lineList.Count - 1) lineList[i] = Shorten(lineList[i]);
    }

    TextLine Shorten(TextLine line)
    {
        var (end, used) = (line.first, TextInk.Dots(weight).width * fontSize);
        while (end < line.end && used + breaker.Width(end) <= width) used += breaker.Width(end++);
        while (end > line.first && rich.letters[end - 1] is ' ' or ',' or '.') used -= breaker.Width(--end);
        return line with { end = end, width = used, cut = true };
    }

    void PlaceLines()
    {
        var extent = Extent(lineList);
        var room = float.IsFinite(width) ? width : extent.Width;
        var y = !float.IsFinite(height) ? 0 : (height - extent.Height) * Part((int)place);
        bounds = new(float.MaxValue, y, float.MinValue, y + extent.Height);
        for (var i = 0; i < lineList.Count; i++)
        {
            var line = lineList[i];
            var side = line.first < rich.count && rich.Format(line.first).align is { } own ? own : align;
            line = line with { left = (room - line.width) * Part((int)side), baseline = y + line.ascent };
            lineList[i] = line;
            y += line.height;
            bounds = new(Math.Min(bounds.Left, line.left), bounds.Top, Math.Max(bounds.Right, line.left + line.width), bounds.Bottom);
        }
    }

    static float Part(int place) => place / 2f;

    void PlaceCharacters()
    {
        if (characterBuffer.Length < rich.count) characterBuffer = new TextCharacter[rich.count];
        var letters = rich.letters;
        for (var i = 0; i < letters.Length; i++) characterBuffer[i] = new(letters[i], -1, 0, 0, 0, 0);
        for (var number = 0; number < lineList.Count; number++)
        {
            var line = lineList[number];
            var x = line.left;
            for (var i = line.first; i < line.end;)
            {
                // Words that run to the left are placed from their end.
                var end = i + 1;
                var backwards = shaper.shaped[i].rightToLeft;
                while (backwards && end < line.end && shaper.shaped[end].rightToLeft) end++;
                for (var j = i; j < end; j++)
                {
                    var at = backwards ? end - 1 - (j - i) : j;
                    var wide = breaker.Width(at);
                    characterBuffer[at] = new(letters[at], number, x, wide, line.baseline, breaker.Size(at));
                    x += wide;
                }
                i = end;
            }
        }
    }
}

/// <summary>What effects did to one character.</summary>
readonly record struct TextChange(SKColor? color, float x, float y, float angle);
