/*
 * Follows a rider who has no level or higher tier left to gain: he trains for shards and is then
 * promoted to trainer. The save is prepared for this, and the test drives the training screen
 * through Press. Promised and paid amounts are read before each step, compared after it and once
 * more after a restart.
 */
namespace Journeys.Riders;

/// <summary>What is open to a rider who has reached all that he can.</summary>
public sealed class VeteranTests : IDisposable
{
    readonly GamePlayer player = GamePlayer.At(ScreenType.Camp, static (him, content) =>
    {
        LatePlayer.BecomeUndisturbed(him, content);
        (him.user.shards, him.user.tier_upgraders) = (40, 60);
        // Highest level, highest tier equal to his own and no training begun, so only the paid
        // training and the promotion remain for him.
        var best = him.user.cyclists.MaxBy(static rider => rider.power)!;
        (best.level, best.max_tier, best.training_points, best.training_finish_at) = (CyclistRules.MaxLevel(best.tier), best.tier, 0, null);
    });

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    static TrainScreen screen => GamePlayer.Find<TrainScreen>()!;

    void Press(PushButton button)
    {
        player.Until(() => !player.TryTap("Collect") && GamePlayer.Find<AbstractPopup>() == null && button.IsInteractable());
        // Scrolled to the middle and played for a moment before the position is read, since the
        // tap goes to a point and not to a caption.
        screen.scroller.AnimateToItem(button.rectTransform, strategy: SmoothScrollToItem.Strategy.Center, immediate: true);
        player.Play(0.1f);
        player.Tap(Screen.ToPixels(button.rectTransform.center));
    }

    [Fact]
    public void HeTrainsForShardsAndThenSharesHisPowerAsATrainer()
    {
        (LocalDefs.instance.trainersAvailability, LocalDefs.instance.instantTrainingAvailability) = (null, null);
        var rider = Cyclists.instance.GetCurrentTeam().MaxBy(static rider => rider.power)!;
        var (power, shards, upgraders, def) = (rider.power, me.shards, me.tier_upgraders, Defs.game.cyclist_instant_training);
        TrainScreen.Open(rider);
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: TrainScreen });
        Press(screen.instaTrainingPanel.trainButtonGreater);
        player.Until(() => rider.training_points > 0);
        // The gain is read and not fixed here; the check is that the power rises by just as much
        // and the shards fall by the defined amount.
        var gain = rider.training_points;
        Assert.Equal((power + gain, shards - def.greaterAmount), (rider.power, me.shards));

        // Read after the training, which has changed his power, and before the promotion. As he is
        // the only one promoted here, the trainers' total must equal it.
        var promised = rider.GetTrainerPower();
        Press(screen.promotePanel.upgradeButton);
        player.WaitFor<PromoteToTrainerDialog>();
        player.TakePicture("promotion");
        player.Tap("Promote");
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: TrainersScreen });
        var price = rider.tier * Defs.game.trainers.promotion_cost_multiplier;
        Assert.Equal((promised, upgraders - price), (Trainers.GetPower(), me.tier_upgraders));
        player.WaitFor(rider.name!);
        player.Play(1.5f);
        player.TakePicture("trainer-new");

        player.Restart();
        player.WaitForHome();
        Assert.Equal((promised, upgraders - price, shards - def.greaterAmount), (Trainers.GetPower(), me.tier_upgraders, me.shards));
        // Compared by id, because the team was loaded anew: a trainer may not ride in the team as
        // well.
        Assert.DoesNotContain(Cyclists.instance.GetCurrentTeam(), member => member.id == rider.id);
    }
}
