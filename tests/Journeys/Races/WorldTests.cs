using Backend;
using Localization;

namespace Journeys.Races;

/// <summary>From road to road, over the map of the world.</summary>
public sealed class WorldTests : IDisposable
{
    GamePlayer player = null!;

    public void Dispose() => player.Dispose();

    static RoadmapScreen road => GamePlayer.Find<RoadmapScreen>()!;
    static Roadmap Running => Worldmap.instance.roadmaps.Find(static road => road.isEvent && road.GetTimeAvailability() == Roadmap.Availability.Available)!;

    void Arrive<T>() where T : UIScreen => player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: T }, what: $"{typeof(T).Name} to be open");

    /// <summary>Achievements can lie over it.</summary>
    void TapPast(string what) => player.Until(() => !player.TryTap("Collect") && player.TryTap(what), what: $"'{what}' to be tapped");

    void CloseDialog(string text)
    {
        player.WaitFor(text);
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<AbstractDialog>() == null);
    }

    [Fact]
    public void TheMapLeadsToTheRoadsAndToTheTrophies()
    {
        player = GamePlayer.At(ScreenType.Camp);
        TapPast("Race");
        Arrive<RoadmapScreen>();
        TapPast("globe");
        Arrive<WorldmapScreen>();
        player.Tap("Golden Road");
        CloseDialog("to open <b>Golden Road</b>");
        for (var visit = 0; visit < 2; visit++)
        {
            player.Tap("trophy");
            Arrive<TrophyRoomScreen>();
            player.Tap("20 · Green Valley Cup");
            CloseDialog("Finished: ");
            player.Press(Key.Escape);
            Arrive<WorldmapScreen>();
        }
        Assert.Single(player.line.requests, static request => request.Contains("getTrophyRoom"));
        player.Tap("Silver Road");
        Arrive<RoadmapScreen>();
        Assert.Equal("silver_road".TryTranslate(), road.roadmap.label.TryTranslate());
        Assert.Empty(player.errors);
    }

    [Fact]
    public void AnEventThatEndsIsOverOnTheOpenMap()
    {
        player = GamePlayer.At(ScreenType.Worldmap);
        var (label, end) = (Running.label.TryTranslate(), Running.end_time!.Value);
        player.MoveClock(end - ServerTime.UtcNow - TimeSpan.FromSeconds(2));
        player.Play(0.5f);
        Assert.DoesNotContain("Over", GamePlayer.Texts());
        player.WaitFor("Over");
        TapPast(label);
        CloseDialog("This event is over");
        Assert.IsType<WorldmapScreen>(ScreenManager.instance!.currentScreen);
    }

    /// <summary>The last win of a cycle, sent off from the road in a hurry.</summary>
    [Fact]
    public void AFullCycleOfASuperTrackPaysItsGreatRewardOnce()
    {
        var id = 0;
        player = GamePlayer.At(ScreenType.Roadmap, (him, content) =>
        {
            LatePlayer.Become(him, content);
            var super = content.Roadmaps(DateTime.UtcNow)[0].super_tracks![0];
            id = super.id;
            him.superTracks[id] = new(id) { simulatedPlayed = 19, simulatedWon = 19, cycleWins = 19 };
            him.trackTeams[id] = [.. him.user.cyclists.Where(static rider => rider.status == CyclistRecruitState.TeamMember).OrderByDescending(static rider => rider.power).Take(2).Select(static rider => rider.id)];
        });
        player.Play(1);
        var stone = road.builder.superTrackButtons.Find(button => button.track.id_track == id)!;
        var track = (SuperTrack)stone.track;
        var reward = track.CurrentFinalReward(previousCycle: false).gold;
        road.builder.ShowAtOnce(stone, TrackPopup.Height);
        player.Play(0.2f);
        player.Tap(Screen.ToPixels(stone.rectTransform.center));
        player.Until(() => road.popup.isShown && road.popup.track == track);
        player.Play(0.5f);
        var simulate = Screen.ToPixels(road.popup.simulateButton.rectTransform.center);
        player.Tap(simulate);
        player.Tap(simulate);
        player.Until(() => !player.TryTap("Collect") && GamePlayer.Find<WinPanel>() != null);
        player.Play(2);
        TapPast("Claim");
        player.WaitFor<SuperTrackPopup>();
        player.Play(1.5f);
        var before = Player.instance.gold;
        player.Until(() => GamePlayer.Find<SuperTrackPopup>() == null || player.TryTap("Collect", "Claim") && false);
        player.Until(() => Player.instance.gold >= before + reward);
        Assert.Equal((1, 0), (track.cycle, track.cycleWins));
        Assert.Single(player.line.requests, static request => request.Contains("trackSimulated"));
        player.Play(2);
        while (player.TryTap("Collect")) player.Play(3);
        var gold = Player.instance.gold;
        player.Restart();
        player.WaitForHome();
        Assert.Equal(gold, Player.instance.gold);
        track = (SuperTrack)Worldmap.instance.GetTrackById(id)!;
        Assert.Equal((1, 0), (track.cycle, track.cycleWins));
    }
}
