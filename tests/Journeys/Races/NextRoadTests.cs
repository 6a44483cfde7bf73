namespace Journeys.Races;

public sealed class NextRoadTests
{
    /// <summary>The player looked at an event last, and came back when it was long over; or he has won all of the first road.</summary>
    [Theory]
    [InlineData(1000)]
    [InlineData(Roadmap.INITIAL_ROADMAP_ID)]
    public void RaceLeadsToTheRoadWithTheNextTrack(int lastSeen)
    {
        using var player = GamePlayer.At(ScreenType.Camp, LatePlayer.BecomeUndisturbed);
        AccountLocalStorage.instance!.selectedRoadmapId = lastSeen;
        player.Tap("Race");
        player.WaitFor<RoadmapScreen>();
        var road = GamePlayer.Find<RoadmapScreen>()!.roadmap;
        Assert.False(road.isInitialRoadmap);
        Assert.Contains(road.sprintTracks, static track => track.state == TrackState.Ready);
    }

    /// <summary>No next track is chosen there, so the same one stays.</summary>
    [Fact]
    public void TheLastTrackPromisesItsFirstRewardOnlyOnce()
    {
        using var player = GamePlayer.At(ScreenType.Roadmap, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            LatePlayer.WinTracks(him, content, content.lastingRoads.Sum(static road => road.sprint_tracks.Count));
            var last = him.user.lastFinishedTrackId!.Value;
            him.tracks[last].claimedFirstReward = him.tracks[last - 1].claimedFirstReward = false;
        });
        RoadmapScreen.Open(Worldmap.instance.nextRoadmap);
        player.Play(1);
        var popup = GamePlayer.Find<RoadmapScreen>()!.popup;
        Assert.NotEqual("", popup.firstRewardText.text);
        // The one before is offered by itself.
        player.Tap("Claim");
        player.Tap(GamePlayer.Find<RoadmapScreen>()!.builder.trackButtons[^1].button);
        player.Tap("Claim");
        player.Until(() => popup.firstRewardText.text == "");
    }
}
