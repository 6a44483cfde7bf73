using SkiaSharp;

namespace Game;

/// <summary>
/// A clock with the time that is left, on ink. What has nothing to wait for pulses in green: it is ready. Give it a height of 50;
/// it is as wide as its text.
/// </summary>
public class TimerUI : Widget
{
    public readonly Label timeText = new("", Lettering.Small.Sized(26).In(Palette.White)) { wraps = false, align = TextAlign.Center };
    public readonly Image timerBackground = new(Skins.Round) { name = "Ground", color = Palette.Ink, takesTouches = false };
    public readonly ClockDial clockDial = new();
    /// <summary>Off: it stays as it is when it is ready.</summary>
    public bool allowPulsing = true;
    public SKColor timerIsReadyColor = Look.Green.lip;
    readonly Countdown countdown = new();
    readonly Box dial;
    SKColor timerDefaultColor;
    Routine? pulse;

    public TimerUI()
    {
        dial = Kit.Clock(clockDial);
        Add(new Row { padding = new(8, 0, 18, 0), gap = 8, align = new(0, 0.5f) }, new SizeFitter(width: true, height: false),
            timerBackground.Fill().Free(), dial.Sized(40, 40), timeText);
    }

    public bool isRunning => countdown.isRunning;

    public void CountdownForDuration(float duration, TimeFormat format, Action? finished = null)
    {
        if (duration > 0) CountdownToTargetTime(ServerTime.UtcNow.AddSeconds(duration), format, finished);
    }

    public void CountdownToUnixTimestamp(int unixTimestamp, TimeFormat format, Action? finished = null)
    {
        if (unixTimestamp > 0) CountdownToTargetTime(DateTime.UnixEpoch.AddSeconds(unixTimestamp), format, finished);
    }

    /// <summary>On the server's clock. Another countdown takes the place of this one.</summary>
    public void CountdownToTargetTime(DateTime targetTime, TimeFormat format, Action? finished = null)
    {
        countdown.Start(targetTime, format, finished);
        clockDial.StartClock(turnAnticlockwise: true);
        if (pulse == null) return;
        // Green would still say that it is ready.
        pulse.Stop();
        timerBackground.color = timerDefaultColor;
    }

    public void ShowClock(bool show) => dial.active = show;

    public void SetClockDial(bool run, bool antiClockwise)
    {
        if (run) clockDial.StartClock(turnAnticlockwise: antiClockwise);
        else clockDial.Stop();
    }

    /// <summary>In place of a time: "Free", "Ready".</summary>
    public void SetCustomText(string s, bool run)
    {
        countdown.Stop();
        timeText.text = s;
        clockDial.Run(run);
    }

    protected override void OnCreated() => timerDefaultColor = timerBackground.color;

    protected override void OnActivated()
    {
        if (allowPulsing) pulse = Run(Pulse());
    }

    protected override void OnDeactivated() => timerBackground.color = timerDefaultColor;

    protected override void OnFrame()
    {
        if (!countdown.isRunning) return;
        if (countdown.Next() is { } time) timeText.text = time;
        if (!countdown.isRunning) clockDial.Stop();
    }

    IEnumerator<Wait?> Pulse()
    {
        const float Way = 1, Rest = 2;
        var rest = Wait.Seconds(Rest);
        while (!countdown.isRunning)
        {
            for (var time = 0f; time < 2 * Way; time += Time.deltaTime)
            {
                timerBackground.color = Colors.Mix(timerDefaultColor, timerIsReadyColor, time < Way ? time / Way : 2 - time / Way);
                yield return null;
            }
            timerBackground.color = timerDefaultColor;
            yield return rest;
        }
    }
}
