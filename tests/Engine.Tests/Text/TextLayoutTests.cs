/*
 * Checks how text with tags becomes characters, lines, links and ink. Layout makes a text at size
 * 40, Shown and Lines turn the result back into strings to compare, and Ink draws it and counts
 * pixels. Properties may change after a text is made, and what is read next has to reflect that.
 * Sprites and styles are registered once for the class in static tables.
 */
using Engine;
using SkiaSharp;

namespace Tests.Text;

public class TextLayoutTests
{
    static readonly Picture icon = new(static (canvas, size) => canvas.DrawColor(SKColors.Red)) { size = new(10, 10) };

    /// <summary>
    /// Both styles consist of opening tags only. What they open can end with &lt;/style&gt;, or
    /// with a closing tag of its own such as &lt;/color&gt;.
    /// </summary>
    static TextLayoutTests()
    {
        TextTags.sprites = static name => name == "gold" ? icon : null;
        TextTags.styles["gems"] = "<color=#8246EA>";
        TextTags.styles["loud"] = "<b><size=150%>";
    }

    /// <summary>
    /// Without a width the text never wraps, so only explicit breaks make new lines.
    /// </summary>
    static TextLayout Layout(string text, float width = float.PositiveInfinity) =>
        new() { text = text, style = new() { size = 40 }, width = width };

    static string Shown(TextLayout text) => string.Concat(text.characters.ToArray().Select(c => c.letter));

    /// <summary>
    /// Cuts the shown text by the range of each line. Trimming removes the space that stays at the
    /// end of a line where it wrapped.
    /// </summary>
    static string[] Lines(TextLayout text) => [.. text.lines.ToArray().Select(l => Shown(text)[l.first..l.end].Trim())];

    /// <summary>
    /// Tags left open or closed without an opening do no harm and aren't shown. An unknown tag or
    /// one with an unreadable value stays as text, but an unknown style name vanishes. A sprite
    /// counts as one character, U+FFFC.
    /// </summary>
    [Theory]
    [InlineData("a <b>b</b> c", "a b c")]
    [InlineData("<size=1.3em>open <color=#FFF>open too", "open open too")]
    [InlineData("</color>closed</style></size>", "closed")]
    [InlineData("<style=gems>20</color> left", "20 left")]
    [InlineData("<sprite name=gold><sprite name=\"gold\">", "\uFFFC\uFFFC")]
    [InlineData("1 < 2 > 0 <3 <nonsense> <size=big> <>", "1 < 2 > 0 <3 <nonsense> <size=big> <>")]
    [InlineData("one<br>two\r\nthree", "one\ntwo\nthree")]
    [InlineData("<style=loud>x</style> <style=unheard>y", "x y")]
    [InlineData("<", "<")]
    public void TagsAreReadAndOtherBracketsShown(string text, string shown) => Assert.Equal(shown, Shown(Layout(text)));

    /// <summary>
    /// A no-break space goes before a colon or exclamation mark that ends a word, even when a tag
    /// stands between the two. The colon in "12:30" stays as it is because more follows directly,
    /// and a space that is already there isn't doubled.
    /// </summary>
    [Theory]
    [InlineData("Prix: 5", "Prix\u00A0: 5")]
    [InlineData("<b>Talent:</b> 5", "Talent\u00A0: 5")]
    [InlineData("<b>Talent</b>:", "Talent\u00A0:")]
    [InlineData("Niveau 3: +5", "Niveau 3\u00A0: +5")]
    [InlineData("Fini!", "Fini\u00A0!")]
    [InlineData("12:30, fini\u00A0: oui", "12:30, fini\u00A0: oui")]
    public void SignsMayStandApart(string text, string shown)
    {
        TextTags.signsStandApart = true;
        var layout = Layout(text);
        Assert.Equal(shown, Shown(layout));
        // The switch is static and would change the texts of the tests that follow.
        TextTags.signsStandApart = false;
    }

    [Fact]
    public void LiteralTextIsShownAsItWasWritten()
    {
        var text = Layout("<size=500><sprite name=gold></size>");
        text.isLiteral = true;
        Assert.Equal(text.text, Shown(text));
        // The size tag must have no effect either, so the characters keep the 40 of the style.
        Assert.All(text.characters.ToArray(), c => Assert.Equal(40, c.size));
    }

    [Fact]
    public void SizesArePartsOfTheTextsOwnSizeAndEndInTheirOrder()
    {
        var text = Layout("a<size=150%>b<size=0.5em>c<size=30>d</size>e</size>f</size>g</size>h<style=loud>i</style>j");
        // Relative sizes refer to the text's own 40, not to the size around them: 0.5em within
        // 150% gives 20, not 30. Each closing tag returns to the size before it, and the one too
        // many before "h" changes nothing.
        Assert.Equal([40, 60, 20, 30, 20, 60, 40, 40, 60, 40], text.characters.ToArray().Select(c => c.size));
    }

    /// <summary>
    /// The bars separate the expected lines. No-break spaces and &lt;nobr&gt; hold words together,
    /// a hyphen allows a break within a word but not before a number, and an empty line is kept. A
    /// word too long for the width is cut. Japanese may break between signs: at size 40 three take
    /// 120 of the 130.
    /// </summary>
    [Theory]
    [InlineData("one two three", 150, "one two|three")]
    [InlineData("one two\u00A0three", 190, "one|two\u00A0three")]
    [InlineData("Try it once more now", 340, "Try it once|more now")]
    [InlineData("It once more now", 300, "It once|more now")]
    [InlineData("One Greatness now", 300, "One Greatness|now")]
    [InlineData("one <nobr>two three</nobr>", 180, "one|two three")]
    [InlineData("well-known -5", 180, "well-|known -5")]
    [InlineData("one\n\ntwo", 500, "one||two")]
    [InlineData("Unbreakable", 150, "Unbrea|kable")]
    [InlineData("日本語日本語", 130, "日本語|日本語")]
    public void LinesBreakBetweenWords(string text, float width, string lines) =>
        Assert.Equal(lines.Split('|'), Lines(Layout(text, width)));

    [Fact]
    public void NoLineIsWiderThanItsBoxAndEachStandsWhereItShould()
    {
        foreach (var align in Enum.GetValues<TextAlign>())
        {
            var text = Layout("Some <b>words</b> of a <size=130%>paragraph</size> with <sprite name=gold> and several lines", 300);
            (text.align, text.place, text.height) = (align, TextPlace.Middle, 600);
            Assert.InRange(text.lines.Length, 3, 8);
            foreach (var line in text.lines)
            {
                Assert.InRange(line.width, 1, 300);
                Assert.Equal((300 - line.width) * (int)align / 2, line.left, 0.01f);
            }
            // Placed in the middle of a height of 600, the text as a whole is centered on 300.
            Assert.Equal(300, text.bounds.MidY, 0.01f);
        }
    }

    [Fact]
    public void FittingTakesTheLargestSizeThatKeepsWordsWhole()
    {
        var text = Layout("Simulate every race", 200);
        text.height = 80;
        var size = text.Fit(10, 60);
        Assert.InRange(size, 20, 59);
        Assert.False(text.overflows);
        text.fontSize = size + 1;
        // One size larger has to fail in some way: either the text overflows, or a line ends in a
        // piece that isn't one of the words, which means a word was cut.
        Assert.True(text.overflows || Lines(text).Any(l => !text.text.Split(' ').Contains(l.Split(' ')[^1])));

        // The limits hold at both ends: a short word stops at the largest size, and one that fits
        // at no allowed size gets the smallest.
        Assert.Equal(60, Layout("Play", 500).Fit(10, 60));
        Assert.Equal(30, Layout("Incomprehensibilities", 100).Fit(30, 60));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void WhatDoesNotFitEndsWithDots(bool wraps, int lines)
    {
        var text = Layout("A long text that ends before its time, as some do", 260);
        (text.ellipsis, text.wraps, text.maxLines) = (true, wraps, lines);
        Assert.Equal(lines, text.lines.Length);
        Assert.True(text.overflows);
        // The dots count towards the width, so the line may not pass 260, but it must still use a
        // good part of it.
        Assert.InRange(text.bounds.Right, 150, 260);
        // A character that was cut off belongs to no line, which is told by -1.
        Assert.Equal(-1, text.characters[^1].line);
    }

    [Fact]
    public void LinksAreFoundUnderAPointAlsoOverTwoLines()
    {
        var text = Layout("Read <link=\"tos\"><u>the long terms</u></link> and <link=pp>privacy</link>", 250);
        // Positions count shown characters without tags: "Read " is 5 and "the long terms" 14,
        // then " and " leads to 24.
        Assert.Equal([("tos", 5, 14), ("pp", 24, 7)], text.links.Select(l => (l.id, l.first, l.length)));
        for (var i = 0; i < text.characters.Length; i++)
        {
            var character = text.characters[i];
            // LinkAt gives the index in links, or -1 beside them. The middle of each visible
            // character is tried, so both lines of the first link are covered.
            var expected = i is >= 5 and < 19 ? 0 : i >= 24 ? 1 : -1;
            if (character.isVisible) Assert.Equal(expected, text.LinkAt(character.box.MidX, character.box.MidY));
        }
        Assert.Equal(-1, text.LinkAt(-5, 10));
        Assert.Equal(-1, text.LinkAt(10, 5000));
    }

    [Fact]
    public void DigitsAreOfOneWidthAndPairsAreKerned()
    {
        // Equal widths for digits keep a running clock from jittering as its numbers change.
        Assert.Equal(Layout("8:88.88").bounds.Width, Layout("1:11.11").bounds.Width, 0.01f);
        // Kerning has to pull the pair together by more than 1, beyond what rounding could
        // explain.
        Assert.True(Layout("AV").bounds.Width < Layout("A").bounds.Width + Layout("V").bounds.Width - 1);
    }

    [Fact]
    public void ArabicRunsToTheLeftWithinItsLine()
    {
        // Characters keep the order in which they were written: 3 to 7 are the Arabic word and 9
        // is the "c". Only their x shows that the word runs leftwards while the line as a whole
        // runs to the right.
        var all = Layout("ab مرحبا cd").characters;
        Assert.True(all[0].x < all[1].x);
        Assert.True(all[3].x > all[7].x);
        Assert.True(all[9].x > all[3].x);
    }

    [Fact]
    public void OnlyVisibleCharactersAreDrawnAndDrawingAgainAllocatesNothing()
    {
        var text = Layout("Typed <color=#F00>letter</color> by letter <sprite name=gold>");
        Assert.Equal(0, Ink(text, 0));
        // The last call leaves every character visible, so the drawing measured below covers the
        // whole text.
        var (some, all) = (Ink(text, 8), Ink(text, int.MaxValue));
        Assert.InRange(some, 1, all - 1);

        using var canvas = CanvasSurface.InMemory(600, 100);
        canvas.Begin(1);
        // The first two drawings may allocate, for instance to fill caches. Only the hundred after
        // them are measured, and 1000 bytes for all of them allows less than one small object
        // each.
        canvas.Draw(text);
        canvas.Draw(text);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) canvas.Draw(text);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
    }

    [Fact]
    public void ColoursAndPlacesOfSingleCharactersLastUntilTheTextChanges()
    {
        var text = Layout("ab");
        // Starts at character 1 and covers one, so only the "b" turns red.
        text.Recolor(1, 1, SKColors.Red);
        text.Move(0, 300, 0, 90);
        var changed = Ink(text, int.MaxValue, SKColors.Red);
        Assert.True(changed > 20);
        // A new text discards the colour, so even the "b" that is still there is no longer red.
        text.text = "abc";
        Assert.Equal(0, Ink(text, int.MaxValue, SKColors.Red));
    }

    /// <summary>How many pixels hold ink, or exactly one colour.</summary>
    static int Ink(TextLayout text, int visible, SKColor? color = null)
    {
        // Stays set on the text after the call, so the caller's text keeps this limit.
        text.visibleCharacters = visible;
        using var canvas = CanvasSurface.InMemory(600, 100);
        canvas.Begin(1);
        canvas.Draw(text);
        canvas.End();
        using var image = canvas.Snapshot();
        using var bitmap = SKBitmap.FromImage(image);
        // An exact colour leaves out the smoothed edges of the letters, so it counts fewer pixels
        // than all ink of that colour.
        return bitmap.Pixels.Count(p => color is { } one ? p == one : p.Alpha > 0);
    }
}
