/*
 * Shows the time left of a countdown as one line of text between a prefix and a suffix. The start
 * methods for a duration and for a Unix timestamp both turn their value into a target time and end
 * in CountdownToTargetTime. From then on OnFrame asks the countdown for a new time in each frame
 * and rebuilds the text.
 */
namespace Game;

/// <summary>A line such as "Ends in 3h 12m".</summary>
public class TimerText : Plate
{
    readonly Countdown countdown = new();
    /// <summary>Keys or ready texts, around the time.</summary>
    public string prefix = "", suffix = "";

    public TimerText() : this(Lettering.Label) { }

    public TimerText(TextStyle style)
    {
        this.style = style;
        autoSize = true;
    }

    public bool isRunning => countdown.isRunning;

    public void SetPrefix(string text) => prefix = text;
    public void SetSuffix(string text) => suffix = text;

    public void CountdownForDuration(float duration, TimeFormat format, Action? finished = null)
    {
        // A duration of zero or less starts nothing: finished is not called here, and a countdown
        // already running goes on.
        if (duration > 0) CountdownToTargetTime(ServerTime.UtcNow.AddSeconds(duration), format, finished);
    }

    public void CountdownToUnixTimestamp(int unixTimestamp, TimeFormat format, Action? finished = null)
    {
        if (unixTimestamp > 0) CountdownToTargetTime(DateTime.UnixEpoch.AddSeconds(unixTimestamp), format, finished);
    }

    /// <summary>On the server's clock. Another countdown takes the place of this one.</summary>
    public void CountdownToTargetTime(DateTime targetTime, TimeFormat format, Action? finished = null) =>
        countdown.Start(targetTime, format, finished);

    protected override void OnCreated()
    {
        if (prefix.Length > 0) prefix = prefix.TryTranslate();
        if (suffix.Length > 0) suffix = suffix.TryTranslate();
    }

    protected override void OnFrame()
    {
        // When Next gives null, the last text stays.
        if (countdown.isRunning && countdown.Next() is { } time) text = prefix + time + suffix;
    }
}
