/*
 * Runs one rider's limit upgrade as a small state machine: Disabled or Idle while nothing is going
 * on, Upgrading while a timer counts, Claim once it has ended. Init picks the state from the
 * rider's timer in TimekeeperManager, and the timer's events move it on. The public button methods
 * start tasks that ask the server first and change resources, rider and timer only after an answer
 * that isn't null. Each task holds on to the rider it began with, since the panel may show another
 * one after an await; IsActiveAndSameCyclist then decides whether the panel's own state follows.
 */
namespace Game;

/// <summary>
/// Raises the limit of the rider's tier, once he has reached it and somebody in the team is further. It takes two days, also while the
/// game is closed; gems end it at once.
/// </summary>
public sealed partial class MaxTierPanel : RiderPanel
{
    public enum Mode { Disabled = 0, Idle = 1, Upgrading = 2, Claim = 3 }

    static readonly TimeSpan upgradingDuration = TimeSpan.FromHours(RiderPrices.MaxTierUpgradeHours);

    public FeatureAvailability? availability = LocalDefs.instance.maxTierAvailability;
    Timer? timer;

    public event Action<MaxTierPanel, Cyclist>? maxTierUpgraded;

    public Mode mode { get; private set; }

    int upgraderCost => RiderPrices.MaxTierUpgraders(Defs.game, cyclist.tier);

    public override void Init(Cyclist cyclist)
    {
        this.cyclist = cyclist;
        // The previous rider's timer has to let go first, or its end would put this panel into
        // Claim for the wrong rider.
        timer?.UnsubscribeEventHandlers(SetClaimMode, UpdateTime);
        timer = TimekeeperManager.instance.maxTierUpgrading?.GetTimer(cyclist.id);
        // No timer, or one without a finish time, means that nothing was started. A finished one
        // goes straight to Claim and needs no handlers.
        if (timer?.finishTime == null) SetIdle();
        else if (timer.isFinished) SetClaimMode(timer);
        else SetUpgrading(timer);
    }

    public override void Refresh() => SetDynamicContent();

    protected override void OnDestroyed() => timer?.UnsubscribeEventHandlers(SetClaimMode, UpdateTime);

    void SetIdle()
    {
        mode = Mode.Idle;
        SetDynamicContent();
    }

    void SetUpgrading(Timer running)
    {
        timer = running;
        mode = Mode.Upgrading;
        running.SubscribeEventHandlers(SetClaimMode, UpdateTime);
        SetDynamicContent();
        // Called once by hand, so the time left is handled without waiting for the timer's first
        // event.
        UpdateTime(running, running.remainingTime);
    }

    void SetClaimMode(Timer ended)
    {
        if (!this.Exists()) return;
        mode = Mode.Claim;
        SetDynamicContent();
    }

    void SetDynamicContent()
    {
        // A running or claimable upgrade keeps the panel in sight even where the feature is
        // hidden, so what was paid for can still be collected. A null availability counts as
        // visible.
        active = availability?.isVisible != false || mode is Mode.Upgrading or Mode.Claim;
        // Only the two resting modes are worked out anew, so a Refresh can't throw away a running
        // or claimable upgrade.
        if (mode is Mode.Disabled or Mode.Idle)
            mode = availability?.isAvailable != false && !cyclist.isUpgradable && HasHigherLevelCyclistInTeam() ? Mode.Idle : Mode.Disabled;
        ShowMode();
    }

    /// <summary>
    /// Strictly higher, so neither the rider himself nor an equal counts: for a rider of tier 3, a
    /// teammate of tier 4 opens the upgrade and another of tier 3 doesn't.
    /// </summary>
    bool HasHigherLevelCyclistInTeam() => Cyclists.instance.GetCurrentTeam().Exists(member => member.tier > cyclist.tier);

    int GetSpeedupCost(TimeSpan remaining) => RiderPrices.MaxTierGems(cyclist.max_tier, remaining);

    public void StartUpgrading() => Start().Forget();
    public void Speedup() => BuyTime().Forget();
    public void Claim() => TakeTier().Forget();

    async Task Start()
    {
        // Fixed before the first await, so that the cost checked, asked, sent and taken is one
        // number for one rider.
        var (upgrading, cost) = (cyclist, upgraderCost);
        if (!await ResourcesHandler.CheckEnoughResources(cost, ResourceType.tier_upgraders)) return;
        var question = $"{Keys.are_you_sure_you_want_to_spend_resources.Translate()} {cost}{TmpIcons.tierUpgrader}";
        if (await Dialog.AskToPay(Keys.Confirmation, question, Keys.Yes, Keys.No, otherStyle: ButtonStyle.Red) != DialogButton.First)
            return;
        // Counted from the player's answer, so the time the question stood open isn't taken off
        // the upgrade.
        var finish = ServerTime.UtcNow + upgradingDuration;
        if (await inputGroup.Ask(() => ServerApi.instance!.SendCyclistStartUpgradingMaxTierAuthorized(upgrading.id, finish, cost, 0))
            == null)
            return;
        PlayerResources.Apply(new Transaction(ResourceType.tier_upgraders, cost), asCost: true);
        var running = SetTimer(upgrading, finish);
        // If another rider is shown by now, the timer is stored all the same, and Init finds it
        // when this one comes back.
        if (IsActiveAndSameCyclist(upgrading)) SetUpgrading(running);
    }

    async Task BuyTime()
    {
        var upgrading = cyclist;
        // The subtraction binds tighter than ??. With a finish time 5 hours ahead this prices 5
        // hours; without one the difference is null, and the full duration is priced, which makes
        // it an immediate upgrade.
        var cost = GetSpeedupCost(upgrading.max_tier_upgrade_finish_at - ServerTime.UtcNow ?? upgradingDuration);
        if (cost <= 0) return;
        if (!await ResourcesHandler.CheckEnoughResources(cost, ResourceType.gems) || !await ConfirmSpeedup(cost)) return;
        // The upgrade may have ended while the question was open.
        if (mode == Mode.Claim) return;
        var now = ServerTime.UtcNow;
        // The same call that Start makes, but with a finish time of now, no upgraders and the cost
        // in gems.
        if (await inputGroup.Ask(() => ServerApi.instance!.SendCyclistStartUpgradingMaxTierAuthorized(upgrading.id, now, 0, cost)) == null)
            return;
        PlayerResources.Apply(new Transaction(ResourceType.gems, cost), asCost: true);
        var ended = SetTimer(upgrading, now);
        // Gems buy only the waiting: max_tier rises later, when the player claims and TakeTier
        // runs.
        if (IsActiveAndSameCyclist(upgrading)) SetClaimMode(timer = ended);
    }

    async Task<bool> ConfirmSpeedup(int cost)
    {
        var isRunning = mode == Mode.Upgrading;
        var question = isRunning ? Keys.speed_up_max_tier_upgrading_cost : Keys.upgrade_max_tier_immediately_cost;
        return await Dialog.ShowFull($"+1 {Keys.Plus_max_tier} {TmpIcons.tierEmpty}",
            question.Translate(("{number}", $"{cost}"), ("{resource}", TmpIcons.gem)), "",
            isRunning ? Keys.Speed_up : Keys.Upgrade, null, ButtonStyle.Purple) == DialogButton.First;
    }

    async Task TakeTier()
    {
        var upgrading = cyclist;
        // Written as a negated <= because a comparison with null is false: this way a missing
        // finish time is refused too, which a plain > would let through.
        if (!(upgrading.max_tier_upgrade_finish_at <= ServerTime.UtcNow))
        {
            Log.Error($"Can't claim. The finish time is {upgrading.max_tier_upgrade_finish_at} and current time is: {ServerTime.UtcNow}");
            return;
        }
        if (await inputGroup.Ask(() => ServerApi.instance!.SendCyclistUpgradeMaxTierAuthorized(upgrading.id)) == null) return;
        upgrading.max_tier++;
        SetTimer(upgrading, null);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.starOpened);
        // Comes after the changes to the rider, because SetIdle works out the mode from him and
        // may end in Disabled.
        if (IsActiveAndSameCyclist(upgrading)) SetIdle();
        // Raised even if another rider is shown by now, so a listener has to use the rider it is
        // given.
        maxTierUpgraded?.Invoke(this, upgrading);
    }

    /// <summary>
    /// Keeps the rider's finish time and the timekeeper's timer in step. BuyTime and TakeTier read
    /// the first, Init the second, so setting only one would let them disagree.
    /// </summary>
    static Timer SetTimer(Cyclist upgrading, DateTime? finish)
    {
        upgrading.max_tier_upgrade_finish_at = finish;
        return TimekeeperManager.instance.maxTierUpgrading!.SetTimer(upgrading.id, finish);
    }

    string GetExplanation() => Keys.plus_max_tier_info.Translate(("{number}", $"{cyclist.max_tier + 1}"));

    public void ShowInfo()
    {
        if (availability is { isAvailable: false } gate) FeatureButtonTrack.Explain(gate);
        else Tell(Keys.Info,
            $"{GetExplanation()}\n\n{(cyclist.isUpgradable ? Keys.Plus_max_tier_needs_level : Keys.Plus_max_tier_needs_teammate)}");
    }
}
