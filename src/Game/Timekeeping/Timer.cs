namespace Game;

/// <summary>Counts down to a time on the server's clock. Without such a time it rests, and counts as finished.</summary>
public sealed class Timer : IDisposable
{
    public const int TICK_INTERVAL_DEFAULT = 250;

    static readonly TimeSpan clearlyEarly = TimeSpan.FromMinutes(1);

    readonly Action next;
    Wait pause;
    bool run = true, finishFired;

    /// <summary>A finish time was given, even if nothing changed by it.</summary>
    public event Action<Timer>? set;
    /// <summary>The finish time is another one than before.</summary>
    public event Action<Timer>? altered;
    public event Action<Timer, TimeSpan>? ticked;
    /// <summary>Once for each finish time that was given. For one in the past that is at once.</summary>
    public event Action<Timer>? finished;
    public event Action<Timer>? cancelled;

    public Timer(int id, DateTime? finishTime, int tickInterval = TICK_INTERVAL_DEFAULT, FeatureAvailability? availability = null)
    {
        this.id = id;
        this.tickInterval = tickInterval;
        alertSource = new(availability, this);
        next = Loop;
        UpdateFinishTime(finishTime);
        pause!.Then(next);
    }

    public int id { get; }
    public DateTime? finishTime { get; private set; }
    public TimeSpan remainingTime { get; private set; }
    public bool isFinished => remainingTime <= TimeSpan.Zero;
    /// <summary>Badges that show this timer use it as their group.</summary>
    public BadgeAlertFeatureSource alertSource { get; }

    /// <summary>In milliseconds.</summary>
    public int tickInterval
    {
        get;
        set => pause = Wait.Seconds((field = value) / 1000f, Clock.Real);
    }

    /// <summary>Sets, moves or clears the finish time. The same time given again lets the timer finish again.</summary>
    public void UpdateFinishTime(DateTime? newFinishTime)
    {
        var old = finishTime;
        finishTime = newFinishTime;
        alertSource.finishedAt = newFinishTime;
        UpdateRemainingTime();
        if (newFinishTime != null) finishFired = false;
        set?.Invoke(this);
        if (newFinishTime != old) altered?.Invoke(this);
        if (newFinishTime == null && old != null) cancelled?.Invoke(this);
        Tick();
    }

    public void Tick()
    {
        // Somebody has moved the machine's clock, and only now the server has told the time.
        if (finishFired && finishTime - ServerTime.UtcNow > clearlyEarly) UpdateFinishTime(finishTime);
        if (finishFired || finishTime == null) return;
        UpdateRemainingTime();
        ticked?.Invoke(this, remainingTime);
        // A listener may have given it another time.
        if (remainingTime > TimeSpan.Zero || finishTime == null || finishFired) return;
        finishFired = true;
        finished?.Invoke(this);
        alertSource.Raise();
    }

    /// <summary>The handlers for the end and the ticks are never added twice.</summary>
    public void SubscribeEventHandlers(
        Action<Timer>? finishedHandler, Action<Timer, TimeSpan>? tickedHandler, Action<Timer>? cancelledHandler = null)
    {
        UnsubscribeEventHandlers(finishedHandler, tickedHandler);
        finished += finishedHandler;
        ticked += tickedHandler;
        cancelled += cancelledHandler;
    }

    public void UnsubscribeEventHandlers(
        Action<Timer>? finishedHandler, Action<Timer, TimeSpan>? tickedHandler, Action<Timer>? cancelledHandler = null)
    {
        finished -= finishedHandler;
        ticked -= tickedHandler;
        cancelled -= cancelledHandler;
    }

    public void Dispose()
    {
        run = false;
        alertSource.Dispose();
        (set, altered, ticked, finished, cancelled) = (null, null, null, null, null);
    }

    /// <summary>The next tick is asked for first, so a listener that fails costs only this one.</summary>
    void Loop()
    {
        if (!run) return;
        pause.Then(next);
        Tick();
    }

    void UpdateRemainingTime()
    {
        var left = finishTime - ServerTime.UtcNow ?? TimeSpan.Zero;
        remainingTime = left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }
}
