namespace Game;

// Timers of the riders in the team, by the rider's id.

public sealed class CyclistsTrainingTimekeeper(bool initialize, int tickInterval) : Timekeeper(initialize, tickInterval)
{
    public override void Init() => LoadWithPlayer(LoadTimers);

    public override Timer? CreateTimer(int id, DateTime? finishTime) => Announce(base.CreateTimer(id, finishTime));

    public Timer? GetTimer(Cyclist cyclist) => GetTimer(cyclist.id);

    void LoadTimers()
    {
        foreach (var cyclist in Cyclists.instance.GetCurrentTeam())
            if (cyclist.training_finish_at is { } end) SetTimer(cyclist.id, end);
        OnLoaded();
    }
}

public sealed class MaxTierUpgradeTimekeeper(bool initialize, int tickInterval) : Timekeeper(initialize, tickInterval)
{
    public override void Init() => LoadWithPlayer(LoadTimers);

    public override Timer? CreateTimer(int id, DateTime? finishTime) => Announce(base.CreateTimer(id, finishTime));

    void LoadTimers()
    {
        foreach (var cyclist in Cyclists.instance.GetCurrentTeam())
            if (cyclist.max_tier_upgrade_finish_at is { } end) SetTimer(cyclist.id, end);
        OnLoaded();
    }
}

/// <summary>Every third day a rider can train quickly for a day, until he has done it.</summary>
public sealed class QuickTrainingTimekeeper(bool initialize, int tickInterval) : Timekeeper(initialize, tickInterval)
{
    public const int OFFER_DURATION_DAYS = 1;
    public const int OFFER_CYCLE_DAYS = 3;

    public override void Init() => LoadWithPlayer(LoadTimers);

    public override Timer? CreateTimer(int id, DateTime? finishTime)
    {
        var timer = Announce(base.CreateTimer(id, finishTime));
        // After the end of an offer there is nothing to do.
        if (timer != null) timer.finished += static ended => ended.alertSource.finishedAt = null;
        return timer;
    }

    void LoadTimers()
    {
        var now = ServerTime.UtcNow;
        foreach (var cyclist in Cyclists.instance.GetCurrentTeam())
            if (GetOfferFinishTime(cyclist, now) is var end && now < end) SetTimer(cyclist.id, end);
        OnLoaded();
    }

    /// <summary>A time in the past says that there is no offer. The first cycle has none.</summary>
    public static DateTime GetOfferFinishTime(Cyclist cyclist, DateTime now)
    {
        var hiredAt = cyclist.hiredAt ?? now;
        var days = (now - hiredAt).TotalDays;
        if (days < OFFER_CYCLE_DAYS) return hiredAt;
        var intoCycle = days % OFFER_CYCLE_DAYS;
        if (cyclist.quick_training_at is { } trainedAt && (now - trainedAt).TotalDays < intoCycle) return trainedAt;
        return now.AddDays(OFFER_DURATION_DAYS - intoCycle);
    }
}
