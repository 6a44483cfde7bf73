namespace Game;

/// <summary>Watches groups of alerts and shows on its badge what they have to say together.</summary>
public class BadgeAlertReceiver : Component
{
    public enum CountMode { None = -1, Exclamation = 0, Sum = 1, ActiveSources = 2, FinishedSources = 3 }

    public BadgeAlertUI? badgeAlertUI;
    public bool red = true;
    /// <summary>What is shown when something is done or waits for the player.</summary>
    public CountMode countMode;
    /// <summary>A clock, as long as something is under way.</summary>
    public bool showClock = true;
    /// <summary>One for each subscription: a group that was asked for twice counts twice.</summary>
    protected readonly List<AlertGroupRouter> routers = [];

    protected static DateTime now => ServerTime.UtcNow;
    protected bool isAnyFinished => routers.Exists(static router => router.IsAnyFinished(now));

    protected override void OnStarted()
    {
        if (routers.Count == 0) badgeAlertUI?.SetState(BadgeAlertUI.State.Hidden);
    }

    protected override void OnDestroyed()
    {
        foreach (var router in BadgeAlerts.Unsubscribe(OnChange)) routers.Remove(router);
    }

    public virtual void SubscribeToGroup(object group)
    {
        routers.Add(BadgeAlerts.GetGroupRouter(group));
        BadgeAlerts.SubscribeToGroup(OnChange, group);
    }

    public virtual void UnsubscribeFromGroup(object group)
    {
        var router = BadgeAlerts.Unsubscribe(OnChange, group);
        routers.Remove(router);
        OnChange(router);
    }

    protected virtual void OnChange(AlertGroupRouter _)
    {
        if (badgeAlertUI == null) return;
        if (isAnyFinished) ShowCount();
        else ShowWaiting(routers.Exists(static router => router.IsWaiting(now)));
    }

    protected void ShowCount()
    {
        if (countMode == CountMode.None) badgeAlertUI?.SetState(BadgeAlertUI.State.Hidden);
        else if (countMode == CountMode.Exclamation) badgeAlertUI?.SetBadgeExclamation(true, red);
        else badgeAlertUI?.SetBadgeNumber(GetCount(countMode), red);
    }

    protected void ShowWaiting(bool waits)
    {
        if (waits && showClock) badgeAlertUI?.SetClock(true, true);
        else badgeAlertUI?.SetState(BadgeAlertUI.State.Hidden);
    }

    protected virtual int GetCount(CountMode mode) => mode switch
    {
        CountMode.Sum => routers.Sum(static router => router.count),
        CountMode.ActiveSources => routers.Sum(static router => router.activeSourcesCount),
        CountMode.FinishedSources => routers.Sum(static router => router.FinishedSourcesCount(now)),
        _ => 0,
    };
}

/// <summary>Counts down to what is done first; without a wait it can say something else.</summary>
public sealed class BadgeAlertTimerReceiver : BadgeAlertReceiver
{
    public TimerUI? timerUI;
    public bool showTimer = true;
    /// <summary>Null: no timer then. Without a text for what is done, the badge counts it.</summary>
    public LocalText? noTimerText, anyTimerFinishedText;

    protected override void OnStarted()
    {
        base.OnStarted();
        if (routers.Count == 0 && timerUI != null) timerUI.active = false;
    }

    protected override void OnChange(AlertGroupRouter router)
    {
        if (showTimer ? timerUI == null : badgeAlertUI == null) return;
        var done = isAnyFinished;
        var waits = !done && routers.Exists(static each => each.IsWaiting(now));
        if (!showTimer)
        {
            if (timerUI != null) timerUI.active = false;
            if (done && countMode != CountMode.None) ShowCount();
            else ShowWaiting(waits);
            return;
        }
        if (done && anyTimerFinishedText == null) ShowCount();
        else badgeAlertUI?.SetState(BadgeAlertUI.State.Hidden);
        if (waits) CountDown();
        else Say(done ? anyTimerFinishedText : noTimerText);
        timerUI!.ShowClock(showClock);
    }

    void CountDown()
    {
        timerUI!.active = true;
        timerUI.CountdownToTargetTime(routers.Select(static each => each.firstFinished).OfType<BadgeAlertSource>().Min()!.finishedAt!.Value,
            TimeFormat.StringShort);
    }

    void Say(LocalText? text)
    {
        timerUI!.active = text != null;
        if (text is { } shown) timerUI.SetCustomText(shown, run: false);
    }
}
