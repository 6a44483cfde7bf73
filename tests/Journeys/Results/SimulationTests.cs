/*
 * Lets races be decided without riding them and checks what they cost and pay. Prepare brings the
 * player to the roadmap with a track in hand, then RaceStarter.Simulate runs and its result is
 * read from AfterSimulationScreen. The last test needs no screen: it draws places in bulk and
 * looks at their distribution.
 */
namespace Journeys.Results;

public sealed class SimulationTests : IDisposable
{
    readonly Rider rider = new();

    public void Dispose() => rider.Dispose();

    static AfterSimulationScreen? screen => Scenes.Find<AfterSimulationScreen>();

    /// <summary>
    /// The track is prepared first and the player is brought to the roadmap afterwards, where the
    /// simulations begin. One frame of no length lets the screen run once without moving time on.
    /// </summary>
    Track Prepare()
    {
        var track = rider.Finish(QuickStart.PrepareFirstTrack());
        rider.Finish(SceneLoader.Home(ScreenType.Roadmap));
        Loop.Frame(0);
        return track;
    }

    [Fact]
    public void ASimulatedRaceCostsItsEnergyAndPaysOnce()
    {
        var track = Prepare();
        var (energy, gold) = (Player.instance.energy, Player.instance.gold);
        Assert.Equal(RaceStarter.Result.Success, rider.Finish(RaceStarter.Simulate(track, 1, forceReturnToRoadmap: false)));
        // The panel is looked at only after the track is set, and it may be either the winner's or
        // the loser's. A click before it is fully shown would come too early.
        rider.Until(static () => screen?.afterPlay.track != null
            && ((IResultPanel?)Scenes.Find<WinPanel>() ?? Scenes.Find<LosePanel>())!.visibility == IResultPanel.Visibility.Shown);
        // What the first victory brings came by itself.
        var before = Player.instance.gold;
        screen!.OnClickClaim(won: true);
        // The second click follows at once, and the gold may grow by the reward just once.
        screen.OnClickClaim(won: true);
        Assert.Equal(before + screen.afterPlay.reward.GetAmount(ResourceType.gold), Player.instance.gold);
        Assert.Equal(energy - track.energy_cost, Player.instance.energy);
        var after = (Player.instance.gold, Player.instance.energy, Player.instance.races_simulate);
        rider.Finish(rider.LogIn());
        Assert.Equal(after, (Player.instance.gold, Player.instance.energy, Player.instance.races_simulate));
    }

    /// <summary>Something has come in between, and has led him away: a result that opens while screens slide would be lost.</summary>
    [Fact]
    public void TheResultWaitsForTheScreenToWhichAPopupLeads()
    {
        var track = Prepare();
        // Kept running on purpose: the popup has to come in between before the simulation is done.
        var simulating = RaceStarter.Simulate(track, 1, forceReturnToRoadmap: false);
        ServerErrorPopup.Show(ErrorCode.NO_ENOUGH_RESOURCES).Forget();
        rider.Until(static () => !LoadingBar.isShown, 10);
        // Loading is over and the simulation still waits. Opening the shop is what lets it finish.
        Assert.False(simulating.IsCompleted);
        ShopScreen.Open();
        rider.Finish(simulating);
        rider.Until(static () => screen?.afterPlay.track != null, 10);
    }

    [Fact]
    public void ARefusedSimulationChangesNothing()
    {
        var track = Prepare();
        var before = (Player.instance.gold, Player.instance.energy);
        Assert.Equal(RaceStarter.Result.OtherFail, rider.Finish(RaceStarter.Simulate(track, 2, false)));
        // Read without running a frame, so this refusal has to be there at once.
        Assert.Equal(RaceStarter.Result.NotEnoughEnergy, RaceStarter.Simulate(track, 1000, false).Result);
        Assert.Equal(before, (Player.instance.gold, Player.instance.energy));
        Assert.Null(screen);
    }

    [Theory]
    [InlineData(1, 5, 1), InlineData(0.5f, 5, 0.45), InlineData(0.5f, 2, 0.45), InlineData(0, 5, 0)]
    public void PowerDecidesHowOftenATeamWins(float balance, int riders, double share)
    {
        const int Races = 100_000;
        var places = Enumerable.Range(0, Races).Select(_ => RaceStarter.DrawPlace(balance, riders)).ToList();
        // With 100,000 draws a share of 0.45 strays by about 0.0016, so the tolerance of 0.03
        // isn't exceeded by chance.
        Assert.Equal(share, places.Count(static place => place == 1) / (double)Races, 0.03);
        // A place is either -1 or lies between 1 and the number of riders.
        Assert.All(places, place => Assert.True(place == -1 || place >= 1 && place <= riders));
    }
}
