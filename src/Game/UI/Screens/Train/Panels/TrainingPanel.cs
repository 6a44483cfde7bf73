/*
 * Takes a rider through training: Idle, Training while the timer runs, Claim when it has ended,
 * and Disabled when he can't train. Init chooses the mode from the rider's timer; StartTraining,
 * Speedup and Claim change it after the server has answered. The points arrive only with Claim,
 * which Speedup calls itself and PromotePanel awaits from outside. Several trainings started
 * together share one timer, and training_times_trained keeps their number until the claim. After
 * each await the tasks work on the rider they began with and touch the panel only if he is still
 * shown.
 */
namespace Game;

/// <summary>
/// Whoever has the highest level of the highest tier gets stronger by training, point by point. It takes its time, also while the game
/// is closed; gems end it at once.
/// </summary>
public sealed partial class TrainingPanel : RiderPanel
{
    public enum Mode { Disabled = 0, Idle = 1, Training = 2, Claim = 3 }

    const int InterstitialTimeout = 5000;

    public FeatureAvailability? seasonPassAvalability = LocalDefs.instance.seasonPassAvailability;
    int maxPoints, singleTrainCostGold;
    TimeSpan trainingDuration;
    Timer? timer;

    /// <summary>The rider has got the points of a finished training.</summary>
    public event Action<TrainingPanel, Cyclist>? cyclistTrained;
    public event Action<TrainingPanel, Cyclist>? cyclistTrainingStarted;

    public Mode mode { get; private set; }

    /// <summary>How many trainings the season pass lets one start together; 0 without it.</summary>
    static int multiTrain => Player.instance.currentSeasonPass?.multi_train ?? 0;
    /// <summary>
    /// Rounded up, so a pass of 5 gives 3 and a pass of 1 still gives 1; 0 stays 0.
    /// </summary>
    static int multiTrainHalf => (multiTrain + 1) / 2;

    /// <summary>
    /// Points can lie above a limit that has sunk, until FixPoints is through; the bound keeps that
    /// from going negative.
    /// </summary>
    public int RemainingTrainingPoints => Math.Max(0, maxPoints - cyclist.training_points);

    public override void Init(Cyclist cyclist)
    {
        this.cyclist = cyclist;
        singleTrainCostGold = RiderPrices.TrainingGold(cyclist.cyclistDb, Techtree.research);
        maxPoints = GetMaxPoints();
        ShowPrices();
        // The previous rider's timer lets go first, or its updates would write his time into this
        // rider's panel.
        timer?.UnsubscribeEventHandlers(SetClaimMode, UpdateTime);
        timer = TimekeeperManager.instance.cyclistsTraining?.GetTimer(cyclist.id);
        // A timer without a finish time counts as none. SetIdleMode may still end in Disabled.
        if (timer?.finishTime == null) SetIdleMode();
        else if (timer.isFinished) SetClaimMode(timer);
        else SetTraining(timer);
        if (cyclist.training_points > maxPoints) FixPoints(cyclist).Forget();
    }

    public override void Refresh() => SetDynamicContent();

    public void OnClickTrain() => StartTraining(1).Forget();
    public void OnClickMultiTrain() => StartTraining(multiTrain).Forget();
    public void OnClickMultiTrainHalf() => StartTraining(multiTrainHalf).Forget();
    public void OnClickMultiTrainDouble() => StartTraining(2 * multiTrain).Forget();
    public void OnClickSpeedup() => Speedup().Forget();
    public void OnClickClaim() => Claim().Forget();
    public void OnClickShowInfo() => ShowInfo(cyclist.training_points >= maxPoints);

    /// <summary>Why there is no training.</summary>
    public static void ShowInfo(bool isFull) => Tell(Keys.Info, isFull
        ? $"{Keys.pro_training_at_max_info_1.Translate()}\n\n{Keys.pro_training_at_max_info_check_techtree.Translate()}"
        : Keys.Info_when_cyclist_is_max_level_and_also_max_tier);

    /// <summary>What is paid and not there yet, for who leaves the team: null when there is nothing.</summary>
    public static string? WarningOf(Cyclist leaving)
    {
        List<string> lost = [];
        // A training that is over isn't listed, while a limit upgrade is listed until it has been
        // claimed. Without a training the comparison with null is false.
        if (leaving.training_finish_at > ServerTime.UtcNow) lost.Add(Keys.Running_training_is_lost);
        if (leaving.max_tier_upgrade_finish_at != null) lost.Add(Keys.Higher_limit_is_lost);
        return lost.Count > 0 ? string.Join('\n', lost) : null;
    }

    /// <summary>Whoever has no pass yet is told what it is.</summary>
    public void OnClickMultiTrainTeaser() => SeasonPassScreen.Open(MetaTutorial.Subject.season_pass_train,
        explain: Player.instance.currentSeasonPass is not ({ boughtPremium: true } or { boughtClassic: true } or { boughtTour: true }));

    protected override void OnDestroyed() => timer?.UnsubscribeEventHandlers(SetClaimMode, UpdateTime);

    int GetMaxPoints() => cyclist.GetMaxTrainingPoints(Techtree.GetTotalValueOfType(SkillType.INCREASE_TRAINING_CAP));

    /// <summary>The limit can sink, as when research runs out.</summary>
    async Task FixPoints(Cyclist shown)
    {
        // Kept in a local, because maxPoints belongs to whoever is shown once the answer is there.
        var allowed = maxPoints;
        await ServerApi.instance!.FixTrainingPoints($"{shown.id}", allowed);
        shown.training_points = allowed;
        if (IsActiveAndSameCyclist(shown)) SetDynamicContent();
    }

    /// <summary>
    /// The time depends on the points the rider has and on a club benefit active at this moment, so
    /// it is worked out again before each use. It is shown only in Idle, as a running training
    /// shows what is left instead.
    /// </summary>
    void UpdateTrainingDuration()
    {
        trainingDuration = RiderPrices.TrainingTime(
            cyclist.training_points, ClubRules.ActiveBenefit(Player.instance.club, ClubBenefitEffectType.PRO_TRAINER, ServerTime.UtcNow));
        if (mode == Mode.Idle) ShowTime(trainingDuration);
    }

    void SetDynamicContent()
    {
        maxPoints = GetMaxPoints();
        var isBusy = mode is Mode.Training or Mode.Claim;
        // A running or claimable training keeps its mode whatever has changed. Otherwise a rider
        // who can still be upgraded, or who stands at his limit, such as 40 of 40, is Disabled.
        if (!isBusy) mode = cyclist.isUpgradable || cyclist.training_points >= maxPoints ? Mode.Disabled : Mode.Idle;
        if (mode == Mode.Idle) UpdateTrainingDuration();
        ShowMode();
    }

    async Task StartTraining(int timesTrained)
    {
        // The greyed buttons still lead here, so this is where too large a number is turned down.
        if (RemainingTrainingPoints < timesTrained)
        {
            Tell(Keys.Error, Keys.Exceeding_training_points_info);
            return;
        }
        var trained = cyclist;
        // The server gets the price of one training and the number of them, while the total is
        // checked and taken: 3 at 200 cost 600.
        var (single, total) = (singleTrainCostGold, timesTrained * singleTrainCostGold);
        if (!await ResourcesHandler.CheckEnoughResources(total, ResourceType.gold)) return;
        // The benefit may have begun or run out since the time was last shown.
        UpdateTrainingDuration();
        // One duration is multiplied for all: three trainings of 10 minutes end together after 30.
        var finish = ServerTime.UtcNow + trainingDuration * timesTrained;
        if (await inputGroup.Ask(() => ServerApi.instance!.SendCyclistStartTrainingAuthorized(trained.id, finish, single, 0, timesTrained))
            == null)
            return;
        PlayerResources.Apply(new Transaction(ResourceType.gold, total), asCost: true);
        (trained.training_finish_at, trained.training_times_trained) = (finish, timesTrained);
        var running = TimekeeperManager.instance.cyclistsTraining!.SetTimer(trained.id, finish);
        // The training is stored by now and runs on if the player has moved to another rider. In
        // that case cyclistTrainingStarted isn't raised either.
        if (!IsActiveAndSameCyclist(trained)) return;
        SetTraining(running);
        cyclistTrainingStarted?.Invoke(this, trained);
        timePanelTween.Play();
    }

    void SetTraining(Timer running)
    {
        timer = running;
        mode = Mode.Training;
        running.SubscribeEventHandlers(SetClaimMode, UpdateTime);
        // Comes before SetDynamicContent, so the speed-up button already has its state when the
        // height is fitted. The mode has to be Training by then.
        UpdateTime(running, running.remainingTime);
        SetDynamicContent();
    }

    void UpdateTime(Timer running, TimeSpan remaining)
    {
        ShowTime(remaining);
        // A count of 0 is taken as one training, here as in Speedup and Claim, so price and points
        // agree.
        ShowSpeedup(GetSingleSpeedupCost(remaining) * Math.Max(1, cyclist.training_times_trained));
    }

    /// <summary>For one of the points that are being trained; 0 where it isn't offered.</summary>
    int GetSingleSpeedupCost(TimeSpan remaining) => RiderPrices.TrainingSpeedUp(Defs.game, cyclist.cyclistDb, remaining);

    async Task Speedup()
    {
        var trained = cyclist;
        // Leaves when there is no training, or when one point's price isn't above 0; otherwise the
        // price is kept as single.
        if (trained.training_finish_at is not { } end || GetSingleSpeedupCost(end - ServerTime.UtcNow) is not (> 0 and var single)) return;
        var times = Math.Max(1, trained.training_times_trained);
        var total = times * single;
        if (!await ResourcesHandler.CheckEnoughResources(total, ResourceType.gems) || !await ConfirmSpeedup(total)) return;
        // The training may have ended while the question was open.
        if (trained.training_finish_at is not { } still || still <= ServerTime.UtcNow) return;
        var finish = ServerTime.UtcNow;
        // The same call that starts a training, with a finish time of now, no gold and the gems
        // for one point.
        if (await inputGroup.Ask(() => ServerApi.instance!.SendCyclistStartTrainingAuthorized(trained.id, finish, 0, single, times))
            == null)
            return;
        PlayerResources.Apply(new Transaction(ResourceType.gems, total), asCost: true);
        trained.training_finish_at = finish;
        TimekeeperManager.instance.cyclistsTraining!.SetTimer(trained.id, finish);
        // For the shown rider the points are claimed at once. For another the training just stays
        // finished, and Init offers the claim when he is shown again.
        if (IsActiveAndSameCyclist(trained)) await Claim();
    }

    static async Task<bool> ConfirmSpeedup(int gems) => await Dialog.ShowFull(Keys.Training,
        Keys.speed_up_training_for_gems.Translate(("{number}", $"{gems}"), ("{resource}", TmpIcons.gem)), "", Keys.Speed_up, null,
        ButtonStyle.Purple)
        == DialogButton.First;

    public async Task Claim()
    {
        var trained = cyclist;
        var timesTrained = Math.Max(1, trained.training_times_trained);
        if (trained.training_finish_at == null)
        {
            // The player has claimed it already, left, and come back before the answer.
            SetIdleMode();
            return;
        }
        // A finish time equal to now counts as over, which Speedup needs, as it has only just set
        // it.
        if (!(trained.training_finish_at <= ServerTime.UtcNow))
        {
            Log.Error($"Can't claim. The finish time is {trained.training_finish_at} and current time is: {ServerTime.UtcNow}");
            return;
        }
        // The ad comes before the request. If this doesn't go through, nothing below has changed,
        // and the claim can be made again.
        var isClaimed = await inputGroup.Locked(async () =>
        {
            await AdsHandler.instance.PlayInterstitialAd("Interstitial", InterstitialTimeout).ShowLoadingBar();
            await ServerApi.instance!.SendCyclistTrainedAuthorized(trained.id, timesTrained);
        });
        if (!isClaimed) return;
        // Where the claim stood, the next training is for sale.
        Pointer.Hold();
        trained.training_points += timesTrained;
        trained.power += timesTrained;
        // Cleared before SetIdleMode and the event, so a second claim finds null and adds nothing.
        trained.training_finish_at = null;
        TimekeeperManager.instance.cyclistsTraining!.SetTimer(trained.id, null);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.trained);
        Player.instance.personal_trainer += timesTrained;
        // Runs after the points are added, so a rider who has just reached his limit ends up
        // Disabled instead of Idle.
        if (IsActiveAndSameCyclist(trained)) SetIdleMode();
        cyclistTrained?.Invoke(this, trained);
        // Asked again, since a listener of cyclistTrained may have changed the rider or closed the
        // panel.
        if (IsActiveAndSameCyclist(trained)) Run(Highlight());
    }

    /// <summary>The point that was gained, and then how there could be more at once.</summary>
    IEnumerator<Wait?> Highlight()
    {
        trainingPointsTextTween.Play();
        yield return Wait.Seconds(0.2f);
        multiTrainTeaserButtonScaleTween.Play();
        yield return Wait.Seconds(0.2f);
        multiTrainTeaserDescriptionScaleTween.Play();
    }

    void SetClaimMode(Timer ended)
    {
        // A call that arrives after the panel is gone is dropped.
        if (!this.Exists()) return;
        mode = Mode.Claim;
        SetDynamicContent();
    }

    void SetIdleMode()
    {
        // Only a starting point: SetDynamicContent leaves it or turns it into Disabled.
        mode = Mode.Idle;
        SetDynamicContent();
    }
}
