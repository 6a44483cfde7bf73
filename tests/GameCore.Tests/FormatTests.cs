/*
 * Checks the texts made from times, places and names, and the small helpers for placeholders and
 * remainders. The cases sit mostly at the points where a format changes.
 */
using GameCoreEngine;

namespace GameCore.Tests;

public class FormatTests
{
    /// <summary>
    /// Leading units of zero are skipped, but a zero after the first unit is shown, as in 1d 0h.
    /// The clock has no days, so 1.00:05:03 becomes 24:05:03.
    /// </summary>
    [Theory]
    [InlineData("1.00:05:03", 2, "1d 0h", "24:05:03"), InlineData("1.03:00:00", 1, "1d", "27:00:00")]
    [InlineData("02:00:10", 2, "2h 0m", "2:00:10"), InlineData("00:01:05", 3, "1m 5s", "0:01:05")]
    [InlineData("00:00:00", 2, "0s", "0:00:00")]
    public void TimesStartWithTheLargestUnitThatCounts(string span, int units, string text, string clock)
    {
        var time = TimeSpan.Parse(span);
        Assert.Equal((text, clock), (Formatting.TimeSpanString(time, units), Formatting.TimeSpanDecimal(time)));
    }

    /// <summary>
    /// One decimal is rounded, so 99,999 gives 100.0k. Larger places are cut instead: 1,234,567
    /// gives 1,234k.
    /// </summary>
    [Theory]
    [InlineData(9999, "9,999"), InlineData(10_000, "10.0k"), InlineData(99_999, "100.0k")]
    [InlineData(123_456, "123k"), InlineData(1_234_567, "1,234k")]
    public void PlacesGetShorter(int place, string text) => Assert.Equal(text, Formatting.LeaderboardPosition(place));

    [Theory]
    [InlineData("Ann", false), InlineData("\U0001F468\U0001F3FD\u200D\U0001F680", false), InlineData("\u2764\uFE0F\u200D\U0001F525", false)]
    [InlineData("An\u200Dn", true), InlineData("Ann\u00AD", true), InlineData("Ann\t", true)]
    public void OnlyEmojiAreJoinedByWhatCantBeSeen(string name, bool refused) => Assert.Equal(refused, name.ContainsForbiddenChars());

    [Fact]
    public void PlaceholdersAreFilledOnceOrEverywhere()
    {
        // Substitute fills only the first {a} and leaves the second.
        Assert.Equal("1 {a} 2", "{a} {a} {b}".Substitute(("{a}", "1"), ("{b}", "2")));
        Assert.Equal("1 1", "{a} {a}".SubstituteAll(("{a}", "1")));
        // Mod is never negative here, unlike the % operator, which gives -1 for -1 % 5.
        Assert.Equal((4, 2, -1), ((-1).Mod(5), 7.Mod(5), (-3).Odd()));
    }
}
