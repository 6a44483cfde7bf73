/*
 * Checks where the back button and the links between screens lead after simulations, from the road
 * to an event and after a won event track. StandOnTheRoad builds a player whose riders outclass
 * the tracks and opens the first road; Simulate then wins from whichever screen offers the button.
 * The tests look at the screen or road that is reached in the end.
 */
using System.Runtime.CompilerServices;

namespace Journeys.Races;

/// <summary>Where one gets to from a road, and what one comes back to.</summary>
public sealed class WayBackTests : IDisposable
{
    /// <summary>
    /// Filled by StandOnTheRoad, which a test has to call first; otherwise Dispose would throw as
    /// well.
    /// </summary>
    GamePlayer player = null!;

    public void Dispose() => player.Dispose();

    static ScreenManager screens => ScreenManager.instance!;
    static RoadmapScreen road => GamePlayer.Find<RoadmapScreen>()!;

    /// <summary>The first one, with two riders who are too strong for everybody.</summary>
    void StandOnTheRoad([CallerMemberName] string journey = "")
    {
        // The player is prepared before the game opens at the camp. The name of the calling test
        // is passed on as journey, so it needn't be repeated in each test.
        player = GamePlayer.At(ScreenType.Camp, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            (him.user.energy, him.user.highest_power, him.user.highest_permanent_power) = (60, 500, 500);
            // The same team is entered for each track of the current roads, so a simulation can
            // start without choosing riders.
            var team = him.trackTeams.Values.First();
            foreach (var track in content.Roadmaps(DateTime.UtcNow).SelectMany(static road => road.sprint_tracks))
                him.trackTeams[track.id] = team;
        }, journey);
        RoadmapScreen.Open(Worldmap.instance.initialRoadmap!);
        Arrive<RoadmapScreen>();
    }

    /// <summary>
    /// The name of the screen goes along as what, since the condition alone wouldn't tell which
    /// screen was awaited.
    /// </summary>
    void Arrive<T>() where T : UIScreen => player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: T },
        what: $"{typeof(T).Name} to be open");

    void Simulate()
    {
        player.Tap("Simulate");
        player.WaitFor<WinPanel>();
        // Each poll taps a button of the win panel if there is one, and the wait ends when none is
        // left and the road is open.
        player.Until(() => !player.TryTap("Claim", "Continue") && screens is { inTransition: false, currentScreen: RoadmapScreen });
        player.Play(2);
    }

    [Fact]
    public void HoweverOftenHeHasSimulatedOnTheRoadBackLeadsHome()
    {
        StandOnTheRoad();
        for (var i = 0; i < 2; i++) Simulate();
        player.Tap("back");
        player.Play(1);
        Assert.True(screens.currentScreenType == ScreenType.Camp,
            $"Each simulation has put another road on the way back, which leads to the {screens.currentScreenType}");
    }

    [Fact]
    public void WhoIsOnTheRoadAlreadyGetsToTheEvent()
    {
        StandOnTheRoad();
        // The counter is found by its text, the number of tokens, and tapped at its place on the
        // screen.
        player.Tap(Eyes.PlaceOf(player.Find($"{Player.instance.event_tokens}")!));
        player.Tap("To the event");
        player.Play(2);
        Assert.True(road.roadmap.isEvent, "\"To the event\" has led nowhere");
        // Whoever lacks something is sent to the races.
        RoadmapScreen.OpenWithHint();
        player.WaitFor<TutorialHand>();
        Assert.True(road.roadmap.isInitialRoadmap, "The hand doesn't point at the first road");
    }

    [Fact]
    public void AnEventTrackIsWonOnce()
    {
        StandOnTheRoad();
        player.Open(ScreenType.Camp);
        RoadmapScreen.Open(Worldmap.instance.roadmaps.Find(static road => road.isEvent && road.IsAvailable())!);
        Arrive<RoadmapScreen>();
        var track = road.builder.trackButtons[0].track;
        PreplayScreen.Open(track);
        Arrive<PreplayScreen>();
        Simulate();
        player.Tap("Claim");
        player.Play(2);
        player.Tap("back");
        player.Until(static () => screens is { inTransition: false, currentScreen: not RoadmapScreen });
        Assert.True(screens.currentScreenType != ScreenType.Preplay,
            "Back leads to the team of a won event track, which can win it again and again");
        // Goes past the screens and sends one more simulation of the won track directly, because
        // the server has to refuse it too.
        var again = player.Finish(RaceStarter.SendSimulation(track, new(gold: 1), [Cyclists.instance.GetCurrentTeam()[0]], 1, 500, 500, 1));
        Assert.True(again != RaceStarter.Result.Success, "The server pays for a won event track once more");
    }
}
