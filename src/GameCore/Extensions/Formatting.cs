namespace GameCoreEngine;

/// <summary>Numbers and times as the game writes them.</summary>
public static class Formatting
{
    public const char NBSP = '\u00A0';

    /// <summary>"1d 4h": from the largest unit that counts, at most so many units.</summary>
    public static string TimeSpanString(TimeSpan span, int maxPrecision)
    {
        if (maxPrecision < 1) throw new ArgumentOutOfRangeException("precision", "Precision must be at least 1");
        // Days are the only unit that other languages write with another letter.
        ReadOnlySpan<(int value, string unit)> units =
            [(span.Days, ContentTexts.translate("d")), (span.Hours, "h"), (span.Minutes, "m"), (span.Seconds, "s")];
        var first = 0;
        while (first < units.Length - 1 && units[first].value < 1) first++;
        var text = $"{units[first].value}{units[first].unit}";
        for (var i = first + 1; i < units.Length && i < first + maxPrecision; i++) text += $" {units[i].value}{units[i].unit}";
        return text;
    }

    /// <summary>"12%", or "12 %" where the language wants it so.</summary>
    public static string Percent(double value, int digits = 0) => (value / 100).ToString($"P{digits}").Replace(' ', NBSP);

    /// <summary>"0:04:07". A day is 24 hours.</summary>
    public static string TimeSpanDecimal(TimeSpan span) => $"{(int)span.TotalHours}:{span.Minutes:00}:{span.Seconds:00}";

    /// <summary>"9,999", "12.3k" or "123k".</summary>
    public static string LeaderboardPosition(int position) => position switch
    {
        < 10_000 => $"{position:N0}",
        < 100_000 => $"{position / 1000f:N1}k",
        _ => $"{position / 1000:N0}k",
    };
}
