/*
 * Offers two sizes of instant training, paid in shards, and adds the points to the rider. Init
 * reads the amounts and the trainer bonus for a rider, then Refresh sets the cap, the button
 * states and whether the offer or a waiting line is shown. A click goes through Train, which
 * checks the room left and the shards, asks the server, and only then changes the rider and the
 * player's shards. The training panel must be set, since its mode affects the points left.
 */
namespace Game;

/// <summary>Turns shards into training points at once.</summary>
public sealed class InstaTrainingPanel : RiderPanel
{
    public FeatureAvailability? availability = LocalDefs.instance.instantTrainingAvailability;
    public TrainingPanel trainingPanel;
    public PushButton trainButtonLesser, trainButtonGreater;
    readonly StateCard card = Kit.StateCard("shard", Keys.Shard_training);
    Widget waiting;
    /// <summary>
    /// The plain amounts are prices in shards, and those with trainer are the points gained. The
    /// cap, maxPoints, is as fresh as the last Refresh.
    /// </summary>
    int maxPoints, lesserAmount, greaterAmount, lesserAmountWithTrainer, greaterAmountWithTrainer;

    public event Action<Cyclist>? cyclistTrained;

    /// <summary>The points that the rider can still take, counting those of the training that runs.</summary>
    public int RemainingTrainingPoints =>
        Math.Max(0, maxPoints - cyclist.training_points - (isTraining ? cyclist.training_times_trained : 0));

    /// <summary>
    /// A finished training that waits to be claimed counts too, because its points are still
    /// reserved. With a cap of 100, 60 points taken and 15 in training, 25 remain.
    /// </summary>
    bool isTraining => trainingPanel.mode is TrainingPanel.Mode.Training or TrainingPanel.Mode.Claim;

    void Build()
    {
        (trainButtonLesser, trainButtonGreater) = (Button(OnClickLesserTrain), Button(OnClickGreaterTrain));
        card.actionWidth = 552;
        card.ShowPlain(Buttons(trainButtonLesser, trainButtonGreater));
        // The greater offer has more digits.
        trainButtonGreater.Flexible(1.15f);
        Add(waiting = WaitingLine("shard", Keys.Shard_training, OnClickShowInfo), card.Fill());
    }

    static PushButton Button(Action clicked) => Kit.Button(default, clicked, Look.Purple, "shard", default(LocalText));

    public override void Init(Cyclist cyclist)
    {
        active = availability?.isVisible != false;
        this.cyclist = cyclist;
        // A hidden panel reads no amounts, and Refresh stops early for the same reason.
        if (!active) return;
        var def = Defs.game.cyclist_instant_training;
        // One rider with the trainer skill is enough, and only the gain is multiplied: with a
        // multiplier of 2, 10 shards give 20 points.
        var multiplier = cyclist.skills.Exists(static skill => skill.type == SkillType.TRAINER) ? def.trainerCyclistMultiplier : 1;
        (lesserAmount, greaterAmount) = (def.lesserAmount, def.greaterAmount);
        (lesserAmountWithTrainer, greaterAmountWithTrainer) = (multiplier * lesserAmount, multiplier * greaterAmount);
        Show(trainButtonLesser, lesserAmount, lesserAmountWithTrainer);
        Show(trainButtonGreater, greaterAmount, greaterAmountWithTrainer);
        Refresh();
    }

    public override void Refresh()
    {
        if (!active) return;
        // The cap depends on researched technologies, so it is read at each refresh, and before
        // IsUpgradable and the button states, which use it.
        maxPoints = cyclist.GetMaxTrainingPoints(Techtree.GetTotalValueOfType(SkillType.INCREASE_TRAINING_CAP));
        var isOpen = IsUpgradable(cyclist);
        card.SetCaption($"{Keys.storage.Translate()}: {Player.instance.shards:N0} {TmpIcons.shard}");
        (trainButtonLesser.tooDear, trainButtonGreater.tooDear) =
            (Player.instance.shards < lesserAmount, Player.instance.shards < greaterAmount);
        trainButtonLesser.greyed = lesserAmountWithTrainer > RemainingTrainingPoints;
        trainButtonGreater.greyed = greaterAmountWithTrainer > RemainingTrainingPoints;
        (card.active, waiting.active) = (isOpen, !isOpen);
        this.Sized(0, isOpen ? 130 : Line);
    }

    /// <summary>
    /// The offer is open for a rider who isn't upgradable, is below the cap and has the feature
    /// available. No rider gives false.
    /// </summary>
    public bool IsUpgradable(Cyclist? cyclist) =>
        cyclist is { isUpgradable: false } && cyclist.training_points < maxPoints && availability?.isAvailable != false;

    public void OnClickLesserTrain() => Train(lesserAmount, lesserAmountWithTrainer).Forget();
    public void OnClickGreaterTrain() => Train(greaterAmount, greaterAmountWithTrainer).Forget();

    public void OnClickShowInfo()
    {
        // A locked feature explains its own condition; otherwise the text depends on whether the
        // cap is reached.
        if (availability is { isAvailable: false } gate) FeatureButtonTrack.Explain(gate);
        else TrainingPanel.ShowInfo(cyclist.training_points >= maxPoints);
    }

    static void Show(PushButton button, int shards, int points)
    {
        button.text = $"+{points} {TmpIcons.power}";
        button.price.text = $"{shards}";
    }

    async Task Train(int amount, int amountWithTrainer)
    {
        // An offer is taken whole or not at all: with 15 points left, one of 20 is refused.
        if (RemainingTrainingPoints < amountWithTrainer)
        {
            Tell(Keys.Error, Keys.Exceeding_training_points_info);
            return;
        }
        // The panel may be given another rider during the waits below, so the one who was clicked
        // is kept.
        var trained = cyclist;
        Transaction price = new(ResourceType.shards, amount);
        if (!await ResourcesHandler.CheckEnoughResources(price)) return;
        // No answer leaves the rider and the shards as they were. The server is sent the shards,
        // not the multiplied points.
        if (await inputGroup.Ask(() => ServerApi.instance!.InstantlyTrainCyclist(trained.id, amount)) == null) return;
        trained.training_points += amountWithTrainer;
        // Each training point raises the power by one.
        trained.power += amountWithTrainer;
        PlayerResources.Apply(price, asCost: true);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.trained);
        // Listeners are told last, when the points, the power and the shards already have their
        // new values.
        cyclistTrained?.Invoke(trained);
    }
}
