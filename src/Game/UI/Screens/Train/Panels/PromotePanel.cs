/*
 * Shows what a promotion costs and brings, and carries it out. Refresh shows either the card with
 * the button or, while the conditions aren't met, a waiting line. Promote checks for a free slot
 * and enough upgraders, asks the player, then sends the buffered levels and claims a finished
 * training before it asks the server for the promotion itself. Both neighbouring panels, levels
 * and training, have to be assigned before the button is pressed. Resources, rider and timers
 * change only after the server's answer.
 */
namespace Game;

/// <summary>Makes the rider a trainer: he races no more, and gives every team a part of his power.</summary>
public sealed class PromotePanel : RiderPanel
{
    const float ExplanationHeight = 76;

    public FeatureAvailability? availability = LocalDefs.instance.trainersAvailability;
    public PushButton upgradeButton;
    /// <summary>A trainer gains no levels, so the server has to know of his last ones first.</summary>
    public UpgradeLevelPanel levels;
    public TrainingPanel training;
    readonly StateCard card = Kit.StateCard("skillTrainer", Keys.Promotion);
    Widget waiting;
    int promotionCost;

    public event Action<PromotePanel, Cyclist>? promoted;

    void Build()
    {
        upgradeButton = Kit.Button(Keys.Promote, OnClickPromote, Look.Blue, "tierUpgrader", default(LocalText));
        card.actionWidth = 360;
        card.ShowPlain(upgradeButton);
        Add(waiting = WaitingLine("skillTrainer", Keys.Promotion, ShowInfo), card.Fill());
    }

    public override void Refresh() => SetDynamicContent();

    void SetDynamicContent()
    {
        active = availability?.isVisible != false;
        if (!active) return;
        // With tier 3 and a multiplier of 10 this is 30. It is kept in a field, so that Promote
        // takes the very sum that was shown.
        promotionCost = cyclist.tier * Defs.game.trainers.promotion_cost_multiplier;
        upgradeButton.price.text = $"{promotionCost:N0}";
        upgradeButton.tooDear = Player.instance.tier_upgraders < promotionCost;
        card.SetCaption(
            Keys.trainer_promotion_panel_power_gain.Translate(("{powerNumber}", $"{cyclist.GetTrainerPower():N0} {TmpIcons.power}")));
        card.ShowNote(GetExplanation(), ExplanationHeight);
        var isOpen = availability?.isAvailable != false && DoesSatisfyTierCondition(cyclist);
        (card.active, waiting.active) = (isOpen, !isOpen);
        // The height follows whichever of the two is active: 130 + 76 = 206 for the card, one line
        // otherwise.
        this.Sized(0, isOpen ? 130 + ExplanationHeight : Line);
    }

    /// <summary>Only the best have something to teach, and somebody has to go on racing.</summary>
    public static bool DoesSatisfyTierCondition(Cyclist cyclist)
    {
        var team = Cyclists.instance.GetCurrentTeam();
        // With a best tier of 5, riders of tier 5 and 4 pass and one of tier 3 doesn't. The count
        // is tested first, which also keeps Max from throwing on an empty team.
        return team.Count > 1 && cyclist.tier >= team.Max(static member => member.tier) - 1;
    }

    public void OnClickPromote() => Promote().Forget();

    async Task Promote()
    {
        var (rider, cost) = (cyclist, promotionCost);
        // One who is a trainer already is only shown on the trainers' screen, without a second
        // payment.
        if (rider.isTrainer)
        {
            GoToTrainersScreen(rider, isNewTrainer: false);
            return;
        }
        if (!Trainers.HaveFreeSlot())
        {
            await ShowNoFreeSlotDialog();
            return;
        }
        if (!await ResourcesHandler.CheckEnoughResources(cost, ResourceType.tier_upgraders)) return;
        if (await PromoteToTrainerDialog.Show(rider.GetTrainerPower(), cost, TrainingPanel.WarningOf(rider)) != DialogButton.First) return;
        // Waits until the player has agreed, and has to be done before the promotion goes out.
        await levels.SendBufferImmediate();
        // The points of a training that is over are still his.
        if (training.mode == TrainingPanel.Mode.Claim) await training.Claim();
        // A claim that went through has set the finish time to null, and the comparison is then
        // false. A time in the past means the claim failed, and going on would cost the rider
        // those points. A training still running passes, as the dialog was given WarningOf for it.
        if (rider.training_finish_at <= ServerTime.UtcNow) return;
        if (await inputGroup.Ask(() => ServerApi.instance!.PromoteCyclistToTrainer(rider.id)) == null) return;
        PlayerResources.Apply(new Transaction(ResourceType.tier_upgraders, cost), asCost: true);
        (rider.status, rider.trainer_since) = (CyclistRecruitState.Trainer, ServerTime.UtcNow);
        Player.instance.trainer_of_trainers++;
        TimekeeperManager.instance.Forget(rider);
        promoted?.Invoke(this, rider);
        // The event above is raised in any case, but the screen changes only if the player is
        // still looking at this rider.
        if (IsActiveAndSameCyclist(rider)) GoToTrainersScreen(rider, isNewTrainer: true);
    }

    static void GoToTrainersScreen(Cyclist cyclist, bool isNewTrainer) => TrainersScreen.Open(cyclist, isNewTrainer);

    static async Task ShowNoFreeSlotDialog()
    {
        if (await Dialog.Show("", Keys.No_free_trainer_slot, Keys.Manage) == DialogButton.First) TrainersScreen.Open();
    }

    string GetExplanation() => Keys.trainer_promotion_panel_explanation.Translate(
        ("{powerNumber}", $"{cyclist.GetTrainerPower():N0} {ResourceType.power.GlyphNamed()}"));

    public void ShowInfo()
    {
        // The most basic obstacle is told first: a locked feature, then a team of one, and only
        // then the general conditions.
        if (availability is { isAvailable: false } gate) FeatureButtonTrack.Explain(gate);
        else if (Cyclists.instance.GetCurrentTeam().Count <= 1) Tell(Keys.Info, Keys.Cannot_sell_all_cyclists);
        else Tell(Keys.Info, $"{GetExplanation()}\n\n{Keys.trainer_promotion_availability.Translate()}");
    }
}
