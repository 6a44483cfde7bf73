/*
 * Subscribes a badge's receiver to the alert groups listed in its fields. Plain groups are
 * subscribed at once; timekeepers wait for the core and the manager, and single timers also for
 * the miscellaneous timekeeper. The timekeeper or timer object itself serves as the group, so it
 * must exist before the subscription.
 */
namespace Game;

/// <summary>Names the groups of a badge where its button is written down, and subscribes to them once they exist.</summary>
public sealed class BadgeAlertGroups : Component
{
    public enum TimekeeperGroup { cyclistsTraining, quickTraining, maxTierUpgrading, delivery, techtree, miscellaneous }

    /// <summary>Timers of which the game has one each, by their ids.</summary>
    public enum MiscTimer
    {
        /// <summary>
        /// The values are the timers' ids, so a cast is enough to find one. No timer has the id 0,
        /// so None is passed over.
        /// </summary>
        None = 0, Recruitment = MiscellaneousTimekeeper.RECRUITMENT, ClubObjectives = MiscellaneousTimekeeper.CLUB_OBJECTIVES,
        DailyReward = MiscellaneousTimekeeper.DAILY_REWARD, CvcRound = MiscellaneousTimekeeper.CVC_ROUND,
    }

    public BadgeAlertReceiver? badgeAlertReceiver;
    public AlertGroup[] groups = [];
    public TimekeeperGroup[] timeGroups = [];
    public MiscTimer[] miscTimers = [];

    static TimekeeperManager keepers => TimekeeperManager.instance;

    protected override void OnCreated()
    {
        // A receiver that was set beforehand is kept; otherwise one is looked for, inactive ones
        // included.
        badgeAlertReceiver ??= sceneObject.Find<BadgeAlertReceiver>(inactive: true);
        if (badgeAlertReceiver != null) Subscribe(badgeAlertReceiver).Forget();
    }

    async Task Subscribe(BadgeAlertReceiver receiver)
    {
        foreach (var group in groups) receiver.SubscribeToGroup(group);
        if (timeGroups.Length == 0 && miscTimers.Length == 0) return;
        // A new session brings new timekeepers.
        await Wait.Until(() => !receiver.Exists() || GameCore.instance is { isInitialized: true } && keepers.isInitialized);
        // The wait also ends when the receiver is gone, so this is asked again after each one.
        if (!receiver.Exists()) return;
        foreach (var group in timeGroups)
            if (Find(group) is { } keeper) receiver.SubscribeToGroup(keeper);
        if (miscTimers.Length == 0) return;
        // That timekeeper is initialized only after the club definitions have come, later than the
        // manager. The property is read anew on each check, because Init may replace the object
        // meanwhile.
        await Wait.Until(() => !receiver.Exists() || keepers.miscellaneous is { isInitialized: true });
        if (!receiver.Exists()) return;
        foreach (var id in miscTimers)
            if (keepers.miscellaneous!.GetTimer((int)id) is { } timer) receiver.SubscribeToGroup(timer);
    }

    /// <summary>
    /// A new value in TimekeeperGroup needs a case here; without one it gives null and is passed
    /// over.
    /// </summary>
    static Timekeeper? Find(TimekeeperGroup group) => group switch
    {
        TimekeeperGroup.cyclistsTraining => keepers.cyclistsTraining,
        TimekeeperGroup.quickTraining => keepers.quickTraining,
        TimekeeperGroup.maxTierUpgrading => keepers.maxTierUpgrading,
        TimekeeperGroup.delivery => keepers.delivery,
        TimekeeperGroup.techtree => keepers.techtree,
        TimekeeperGroup.miscellaneous => keepers.miscellaneous,
        _ => null,
    };
}
