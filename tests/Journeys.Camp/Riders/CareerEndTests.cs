/*
 * Lets the strongest rider end his career, once as a trainer and once by being sold, and checks
 * what remains of him before and after a restart. The stored player is prepared so that this rider
 * can grow no further and his training is over. The test answers all dialogs on the training
 * screen until he has left the crew.
 */
namespace Journeys.Riders;

/// <summary>Riders who leave the team.</summary>
public sealed class CareerEndTests : IDisposable
{
    /// <summary>The best one has finished his training, and nobody has looked yet.</summary>
    readonly GamePlayer player = GamePlayer.At(ScreenType.Camp, static (him, content) =>
    {
        LatePlayer.BecomeUndisturbed(him, content);
        // He is put at the highest level of his tier, with no higher tier open to him, and his
        // training ended an hour ago after four rounds.
        var best = him.user.cyclists.MaxBy(static rider => rider.power)!;
        (best.level, best.max_tier) = (CyclistRules.MaxLevel(best.tier), best.tier);
        (best.training_finish_at, best.training_times_trained, him.user.tier_upgraders) = (DateTime.UtcNow.AddHours(-1), 4, 40);
    }, nameof(CareerEndTests));

    public void Dispose() => player.Dispose();

    [Theory, InlineData(true), InlineData(false)]
    public void HeTakesAlongWhatHeHasTrainedForAndCallsForNobodyAnyMore(bool asTrainer)
    {
        (LocalDefs.instance.trainersAvailability, LocalDefs.instance.cyclistsAvailability) = (null, null);
        // Chosen by power as in the preparation, so that it is the same rider.
        var rider = Cyclists.instance.GetCurrentTeam().MaxBy(static rider => rider.power)!;
        var (power, gold, price) = (rider.power, Player.instance.gold, Cyclists.instance.GetCyclistSellPrice(rider.id));
        TrainScreen.Open(rider);
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: TrainScreen });
        // First the list goes to the training that has ended.
        player.Play(1);
        GamePlayer.Find<TrainScreen>()!.scroller.Get<ScrollView>()!.verticalNormalizedPosition = 0;
        var way = asTrainer ? "Promote" : "Sell";
        // The request named here is lost, which is why "Try again" is among the buttons tapped
        // below.
        player.line.loseRequest = "cyclistTrainedAuthorized";
        player.Until(() => !player.TryTap("Try again", "OK", "Collect", "Continue", way) && (rider.isTrainer || rider.isDisposed));
        // The four rounds of training must count for a trainer: four more power, and four points
        // beyond three per tier, so 10 points at tier 2. A sale must bring at least the price read
        // before.
        if (asTrainer) Assert.Equal((power + 4, 4), (rider.power, rider.training_points - 3 * rider.tier));
        else Assert.InRange(Player.instance.gold, gold + price, int.MaxValue);
        Assert.Null(TimekeeperManager.instance.cyclistsTraining!.GetTimer(rider.id));
        player.Restart();
        player.WaitForHome();
        // A sold rider isn't found among the trainers, so his power is null, as expected in that
        // case.
        Assert.Equal(asTrainer ? power + 4 : null, Cyclists.instance.GetTrainers(false).Find(trainer => trainer.id == rider.id)?.power);
    }
}
