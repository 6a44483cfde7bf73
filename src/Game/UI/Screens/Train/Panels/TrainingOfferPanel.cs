/*
 * Offers a fixed number of training points for gems as long as the rider's quick training timer
 * runs. Init takes gain and cost from the game's definitions, and ReloadTimer finds the running
 * offer or opens one that is due. Refresh then shows or hides the panel by the timer and by the
 * room left under the rider's limit. Train buys the points, ends the offer's timer and reloads it.
 */
namespace Game;

/// <summary>Some training points at once, for gems: for a day, every third day, and once each time.</summary>
public sealed class TrainingOfferPanel : RiderPanel
{
    const int GainSize = 120;

    public readonly TimerUI timerUI = new();
    public PushButton trainButton;
    public Image trainButtonGlow;
    Label rewardText;
    int gainTrainingPoints, cost;
    Timer? timer;

    public event Action<TrainingOfferPanel, Cyclist>? cyclistTrained;

    void Build()
    {
        trainButton = Kit.Button(default, OnClickTrain, Look.Green, "gem", default(LocalText));
        trainButtonGlow = new Image(Skins.CardGlow) { takesTouches = false };
        Add(new Image(Skins.BigOffer(Look.Purple)).Fill(), Kit.Icon("training", rimmed: true).At(74, 4, 150, 150, 0),
            Kit.Line(Keys.Quick_training, Lettering.Heading.Outlined(Look.Purple.lip)).Top(30, 60, 290, 240),
            timerUI.At(-28, -30, 0, 50, 1, 1),
            rewardText = Kit.Line(default, Lettering.Label.Outlined(Look.Purple.lip)).Top(112, 44, 290, 420),
            trainButtonGlow.At(-20, 20, 392, 116, 1, 0), trainButton.At(-30, 30, 372, 96, 1, 0));
        this.Sized(0, 216);
    }

    public override void Init(Cyclist cyclist)
    {
        this.cyclist = cyclist;
        (gainTrainingPoints, cost) = (Defs.game.special_pro_training_gain, Defs.game.special_pro_training_cost);
        rewardText.text = $"+{gainTrainingPoints} {Keys.training_points.Translate()}";
        trainButton.text = $"+{gainTrainingPoints} {TmpIcons.power}";
        trainButton.price.text = $"{cost:N0}";
        // A purchase for the previous rider may still be waiting for its answer, with the button
        // switched off.
        SetInteractable(true);
        // Has to come after the gain is set, because it ends in Refresh, which needs the gain to
        // see whether the points fit.
        ReloadTimer();
    }

    public override void Refresh() => active = ShouldBeAvailable(cyclist);

    public void SetInteractable(bool interactable)
    {
        trainButton.interactable = interactable;
        trainButtonGlow.active = interactable;
    }

    public bool ShouldBeAvailable(Cyclist cyclist)
    {
        // Points in a training not yet claimed count as taken, or both together could pass the
        // limit. With 40 points, 5 in training and a gain of 10, a limit of 55 just allows the
        // offer and 54 hides it.
        var running = cyclist.training_finish_at != null ? cyclist.training_times_trained : 0;
        return !cyclist.isUpgradable && timer is { finishTime: not null, isFinished: false }
            && cyclist.training_points + running + gainTrainingPoints
                <= cyclist.GetMaxTrainingPoints(Techtree.GetTotalValueOfType(SkillType.INCREASE_TRAINING_CAP));
    }

    public void OnClickTrain() => Train().Forget();

    protected override void OnDestroyed()
    {
        if (timer != null) timer.finished -= HandleTimerFinished;
    }

    void ReloadTimer()
    {
        var timers = TimekeeperManager.instance.quickTraining!;
        var found = timers.GetTimer(cyclist.id);
        // True for a missing timer as well as a finished one. Only an end that lies in the future
        // then starts a new timer; otherwise the old one or null stays, and Refresh hides the
        // panel.
        if (found is not { isFinished: false })
        {
            var now = ServerTime.UtcNow;
            if (QuickTrainingTimekeeper.GetOfferFinishTime(cyclist, now) is var end && end > now) found = timers.SetTimer(cyclist.id, end);
        }
        SetTimer(found);
        Refresh();
    }

    void SetTimer(Timer? next)
    {
        // The old timer lets go before it is replaced, so one that no longer belongs to the shown
        // offer can't call back, and the same timer isn't subscribed twice.
        if (timer != null) timer.finished -= HandleTimerFinished;
        timer = next;
        // Without a finish time there is nothing to count down and no end to wait for.
        if (timer?.finishTime is not { } end) return;
        timerUI.CountdownToTargetTime(end, TimeFormat.StringShort);
        timer.finished += HandleTimerFinished;
    }

    void HandleTimerFinished(Timer ended)
    {
        if (this.Exists()) Refresh();
    }

    async Task Train()
    {
        var trained = cyclist;
        if (!await ResourcesHandler.CheckEnoughResources(cost, ResourceType.gems)) return;
        if (!await ConfirmSpendDialog.Show(ResourceType.gems, cost, Keys.Quick_training,
            Keys.to_gain_training_points_v2.Translate(("{number}", $"{gainTrainingPoints:N0}"))))
            return;
        // Off while the request is on its way, so a second press can't buy twice. It comes on
        // again whatever the answer, before a failure returns.
        SetInteractable(false);
        var answer = await inputGroup.Ask(() => ServerApi.instance!.SendQuickTrainCyclist(trained.id));
        if (this.Exists()) SetInteractable(true);
        if (answer == null) return;
        PlayerResources.Apply(new Transaction(ResourceType.gems, cost), asCost: true);
        trained.quick_training_at = ServerTime.UtcNow;
        trained.training_points += gainTrainingPoints;
        // Power grows by the same number as the points; both have to be raised.
        trained.power += gainTrainingPoints;
        // A finish time of now ends the offer that was just used.
        TimekeeperManager.instance.quickTraining!.SetTimer(trained.id, trained.quick_training_at);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.trained);
        cyclistTrained?.Invoke(this, trained);
        if (!IsActiveAndSameCyclist(trained)) return;
        // The panel hides itself, so the word rises from the screen.
        FloatingText.Show($"+{gainTrainingPoints} {Keys.power.Translate()}", GainSize, default,
            sceneObject.FindAbove<UIScreen>()!.transform);
        // Comes last, because its Refresh may take the panel off the screen.
        ReloadTimer();
    }
}
