/*
 * Buys a further chair for a trainer and lets one trainer go, with a save in which two riders
 * already sit as trainers. Both tests read the gold first, act on the trainers' screen by captions
 * and compare the gold afterwards; the dismissal is checked again after a restart.
 */
namespace Journeys.Riders;

/// <summary>Chairs for trainers: bought, filled and left.</summary>
public sealed class TrainersTests : IDisposable
{
    readonly GamePlayer player = GamePlayer.At(ScreenType.Trainers, static (him, content) =>
    {
        LatePlayer.BecomeUndisturbed(him, content);
        him.user.cyclist_upgrade_level = 180;
        // Sorting reads the whole team before the first rider is handed out, so changing the
        // status inside the loop does not disturb the choice of the two strongest.
        foreach (var rider in him.user.cyclists.Where(static rider => rider.status == CyclistRecruitState.TeamMember)
            .OrderByDescending(static rider => rider.power).Take(2))
            (rider.status, rider.trainer_since) = (CyclistRecruitState.Trainer, DateTime.UtcNow.AddDays(-20));
    });

    public void Dispose() => player.Dispose();

    [Fact]
    public void AFurtherChairIsBought()
    {
        var gold = Player.instance.gold;
        player.TakePicture("trainers");
        player.Tap("15,000");
        player.Tap("Unlock");
        player.Until(static () => Trainers.availableTrainersSlots == 3);
        Assert.Equal(gold - 15_000, Player.instance.gold);
        player.WaitFor("To the gym");
        // Nobody has to leave while there is room.
        Assert.False(player.Sees("Let go"));
    }

    [Fact]
    public void TheWeakestTrainerGoesForWhatWasToldBefore()
    {
        var (gold, leaving) = (Player.instance.gold, Cyclists.instance.GetTrainers(sort: true)[^1]);
        // Asked before he goes, as it is the promise that the payment is measured against.
        var promised =
            TrainerSlot.GetDismissReward(leaving).simpleResources.First(static resource => resource.type == ResourceType.gold).amount;
        player.Tap("Let go");
        // The same caption is tapped three times. Waiting for the text of each new dialog keeps a
        // tap from hitting the one before.
        player.WaitFor("You get:");
        player.Tap("Let go");
        player.WaitFor("Really sure?");
        player.Tap("Let go");
        player.Until(() => !Cyclists.instance.GetAll().Contains(leaving));
        Assert.Equal(gold + promised, Player.instance.gold);
        player.Restart();
        player.WaitForHome();
        Assert.Equal((1, gold + promised), (Trainers.GetTrainersCount(), Player.instance.gold));
    }
}
