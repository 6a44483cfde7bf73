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
}
