namespace Game;

/// <summary>Where screens find the timers: TimekeeperManager.instance.delivery?.GetTimer(id).</summary>
public sealed class TimekeeperManager
{
    public static TimekeeperManager instance { get; } = new();

    public CyclistsTrainingTimekeeper? cyclistsTraining { get; private set; }
    public QuickTrainingTimekeeper? quickTraining { get; private set; }
    public MaxTierUpgradeTimekeeper? maxTierUpgrading { get; private set; }
    public DeliveryTimekeeper? delivery { get; private set; }
    public TechtreeTimekeeper? techtree { get; private set; }
    public RoadmapTimekeeper? roadmap { get; private set; }
    public MiscellaneousTimekeeper? miscellaneous { get; private set; }
    public TemporaryResourcesTimekeeper? temporaryResources { get; private set; }
    public bool isInitialized { get; private set; }

    /// <summary>At every start of the game and after every logout. The timers of before end.</summary>
    public void Init()
    {
        const int Interval = Timer.TICK_INTERVAL_DEFAULT;
        foreach (var old in (Timekeeper?[])
                 [cyclistsTraining, quickTraining, maxTierUpgrading, delivery, techtree, roadmap, miscellaneous, temporaryResources])
            old?.Dispose();
        cyclistsTraining = new(true, Interval);
        quickTraining = new(true, Interval);
        maxTierUpgrading = new(true, Interval);
        delivery = new(true, Interval);
        techtree = new(true, Interval);
        roadmap = new(true, Interval);
        miscellaneous = new(true, Interval);
        temporaryResources = new(true, Interval);
        isInitialized = true;
    }

    /// <summary>For a rider who has left the team: none of his timers calls for the player any more.</summary>
    public void Forget(Cyclist rider)
    {
        foreach (var keeper in (Timekeeper?[])[cyclistsTraining, quickTraining, maxTierUpgrading]) keeper?.RemoveTimer(rider.id);
    }
}
