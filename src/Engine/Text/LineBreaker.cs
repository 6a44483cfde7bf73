/*
 * Breaks shaped text into lines and works out how high each one is. The shaper must have shaped
 * the text first; Prepare then stores a size for each format and a width for each letter, and
 * Break can run for several widths on the same numbers. BreakLine walks the letters, remembers the
 * last place to break and has Measure build the line from the formats in it.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A line of a laid out text: its letters from first up to, not including, end.</summary>
public readonly record struct TextLine(int first, int end)
{
    public float left { get; init; }
    public float width { get; init; }
    public float baseline { get; init; }
    /// <summary>How far the line reaches above and below its baseline.</summary>
    public float ascent { get; init; }
    public float descent { get; init; }
    public float height => ascent + descent;
    internal float letterSize { get; init; }
    internal bool cut { get; init; }

    /// <summary>
    /// The lower edge is left out, so a point between two touching lines belongs to the lower one.
    /// </summary>
    internal bool Holds(float y) => y >= baseline - ascent && y < baseline + descent;
}

/// <summary>Divides shaped letters into lines for a font size and a width.</summary>
sealed class LineBreaker(RichText text, TextShaper shaper)
{
    /// <summary>Height of an icon. It stands in the middle of the capitals and fills the line.</summary>
    public const float IconHeight = 1.2f;
    /// <summary>
    /// Keeps rounding from breaking a text whose width was measured to fit exactly.
    /// </summary>
    const float Tolerance = 0.01f;

    /// <summary>
    /// These only grow, so they can be longer than the text and hold old values behind its end.
    /// </summary>
    float[] sizes = [], widths = [];
    float fontSize;
    TextStyle style = null!;
    FontFace main = null!;

    /// <summary>Before a round of calls: the style, its weight and the font size.</summary>
    public void Prepare(TextStyle style, FontWeight weight, float fontSize)
    {
        (this.style, this.fontSize, main) = (style, fontSize, Fonts.Get(weight));
        var formats = CollectionsMarshal.AsSpan(text.formats);
        if (sizes.Length < formats.Length) sizes = new float[formats.Length];
        for (var i = 0; i < formats.Length; i++) sizes[i] = formats[i].size?.For(fontSize) ?? fontSize;
        if (widths.Length < text.count) widths = new float[text.count];
        for (var i = 0; i < text.count; i++) widths[i] = Measure(i) * Size(i);
    }

    public float Size(int letter) => sizes[text.FormatIndex(letter)];
    public float Width(int letter) => widths[letter];

    /// <summary>A letter's width in parts of its size.</summary>
    float Measure(int letter)
    {
        ref readonly var shaped = ref shaper.shaped[letter];
        // Tracking and word space are parts of the size too; Prepare multiplies the sum by the
        // letter's size.
        if (shaped.glyphCount > 0) return shaped.width + style.tracking + (text.letters[letter] == ' ' ? style.wordSpace : 0);
        return text.Format(letter).sprite is { } sprite ? IconWidth(sprite) : 0;
    }

    /// <summary>Fills the list and says whether every word stayed whole.</summary>
    public bool Break(float width, List<TextLine> lines)
    {
        lines.Clear();
        var whole = true;
        for (var start = 0; start >= 0;) start = BreakLine(start, width + Tolerance, lines, ref whole);
        return whole;
    }

    /// <summary>The start of the next line, or -1 after the last.</summary>
    int BreakLine(int start, float width, List<TextLine> lines, ref bool whole)
    {
        var letters = text.letters;
        // x is the width with blanks, inked the width up to the last letter that isn't blank. With
        // letters 10 wide and a limit of 35, "ab cd" notes a break at 3 with width 20; c reaches
        // 40, so the line is 0 to 3, 20 wide.
        var (x, inked, breakAt, breakWidth) = (0f, 0f, -1, 0f);
        for (var i = start; ; i++)
        {
            // A line break at the very end leads to one more, empty line, and an empty text still
            // gets one line.
            if (i >= letters.Length || letters[i] == '\n')
            {
                lines.Add(Measure(start, i, inked));
                return i < letters.Length ? i + 1 : -1;
            }
            x += Width(i);
            // Blanks never overflow a line: they hang over its end and don't count in its width.
            if (IsBlank(letters[i]))
            {
                if (!text.Format(i).unbroken) (breakAt, breakWidth) = (i + 1, inked);
                continue;
            }
            // The first letter of a line stays even if it is too wide; otherwise the loop would
            // not move on.
            if (x > width && i > start)
            {
                // No place to break since the start: the word is cut before this letter.
                if (breakAt <= start)
                {
                    whole = false;
                    (breakAt, breakWidth) = (i, inked);
                }
                lines.Add(Measure(start, breakAt, breakWidth));
                return breakAt;
            }
            inked = x;
            if (MayBreakAfter(letters, i)) (breakAt, breakWidth) = (i + 1, inked);
        }
    }

    TextLine Measure(int first, int end, float width)
    {
        var (ascent, descent, lettering) = (0f, 0f, LetterSize(first, end));
        var last = -1;
        for (var i = first; i < end; i++)
        {
            // Letters of one format share a size, so a run is measured once.
            if (text.FormatIndex(i) == last) continue;
            last = text.FormatIndex(i);
            var (above, below) = text.formats[last].sprite is { } sprite ? IconReach(sprite, sizes[last], lettering) : Reach(sizes[last]);
            (ascent, descent) = (Math.Max(ascent, above), Math.Max(descent, below));
        }
        // An empty line, or one with nothing but empty icons, is as high as the text's own size
        // asks.
        if (ascent == 0) (ascent, descent) = Reach(fontSize);
        // The format of the first letter decides for the whole line. Asked for 60 with 30 above
        // and 10 below, each side gets 10 more; a small value takes away instead.
        if (end > first && text.Format(first).lineHeight is { } asked)
        {
            var more = (asked.For(fontSize) - ascent - descent) / 2;
            (ascent, descent) = (ascent + more, descent + more);
        }
        return new(first, end) { width = width, ascent = ascent, descent = descent, letterSize = lettering };
    }

    (float above, float below) Reach(float size)
    {
        // Shares what the line height leaves over between top and bottom: with 1.4, ascent 0.9 and
        // descent 0.3 the lead is 0.1, so size 20 reaches 20 up and 8 down.
        var lead = (style.lineHeight - main.ascent - main.descent) / 2;
        return ((main.ascent + lead) * size, (main.descent + lead) * size);
    }

    /// <summary>The largest letters of a line, and at least the text's own size.</summary>
    float LetterSize(int first, int end)
    {
        var largest = fontSize;
        for (var i = first; i < end; i++)
            if (text.Format(i).sprite == null) largest = Math.Max(largest, Size(i));
        return largest;
    }

    (float above, float below) IconReach(Picture sprite, float size, float lettering)
    {
        if (IconWidth(sprite) == 0) return (0, 0);
        // The centre lies above the baseline: size 20 with capitals of 0.7 gives 7, so the icon
        // reaches 19 up and 5 down.
        var middle = IconMiddle(size, lettering);
        return (IconHeight / 2 * size + middle, IconHeight / 2 * size - middle);
    }

    /// <summary>An icon larger than its text stays in the middle of the text.</summary>
    public float IconMiddle(float size, float lettering) => main.capHeight / 2 * Math.Min(size, lettering);

    /// <summary>
    /// Follows the picture's proportions, so 60 by 30 is 2.4 wide; a picture without height counts
    /// as square.
    /// </summary>
    static float IconWidth(Picture sprite) =>
        sprite == Picture.Nothing ? 0 : IconHeight * (sprite.size.Height > 0 ? sprite.size.Width / sprite.size.Height : 1);

    static bool IsBlank(char letter) => letter is ' ' or '\u200B' or (>= '\u2000' and <= '\u200A' and not '\u2007') or '\u3000';

    bool MayBreakAfter(ReadOnlySpan<char> letters, int at)
    {
        // Both neighbours must be unbroken to forbid a break; at the edge of such a stretch the
        // rules below decide.
        if (at + 1 >= letters.Length || text.Format(at).unbroken && text.Format(at + 1).unbroken) return false;
        var (letter, next) = (letters[at], letters[at + 1]);
        // A dash allows a break between two letters, as in "well-known", but not in "3-4" or
        // before a number.
        if (letter is '-' or '\u2013' or '\u2014') return at > 0 && char.IsLetter(letters[at - 1]) && char.IsLetter(next);
        if (letter < '\u2E80') return false;
        // Between these signs a line may end without a blank, but a closing mark must not start a
        // line and an opening one must not end it.
        return IsEastAsian(letter) && !IsClosing(next) && !IsOpening(letter) && !char.IsLowSurrogate(next);
    }

    static bool IsEastAsian(char letter) =>
        letter is (>= '\u2E80' and <= '\uA4CF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFF60');
    static bool IsClosing(char letter) => "、。，．：；？！）」』】〉》”’,.;:?!)".Contains(letter);
    static bool IsOpening(char letter) => "（「『【〈《".Contains(letter);
}
