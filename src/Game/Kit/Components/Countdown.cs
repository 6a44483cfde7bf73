namespace Game;

public enum TimeFormat
{
    /// <summary>1:04:10</summary>
    Decimal = 0,
    /// <summary>1d 4h 10m</summary>
    String = 1,
    /// <summary>1d 4h</summary>
    StringShort = 2,
}

/// <summary>What the widgets with a countdown have in common. A text is only made when another second is to be seen.</summary>
sealed class Countdown
{
    DateTime targetTime;
    TimeFormat format;
    Action? finished;
    long shownSecond;

    public bool isRunning { get; private set; }

    public void Start(DateTime target, TimeFormat format, Action? finished)
    {
        (targetTime, this.format, this.finished, shownSecond) = (target, format, finished, -1);
        isRunning = true;
    }

    public void Stop() => isRunning = false;

    /// <summary>The text to be shown, or null while it stays. At the end it tells its listener.</summary>
    public string? Next()
    {
        var left = targetTime - ServerTime.UtcNow;
        if (left <= TimeSpan.Zero)
        {
            isRunning = false;
            finished?.Invoke();
            return null;
        }
        var second = left.Ticks / TimeSpan.TicksPerSecond;
        if (second == shownSecond) return null;
        shownSecond = second;
        return format switch
        {
            TimeFormat.Decimal => Formatting.TimeSpanDecimal(left),
            TimeFormat.String => Formatting.TimeSpanString(left, 3),
            TimeFormat.StringShort => Formatting.TimeSpanString(left, 2),
            _ => "",
        };
    }
}
