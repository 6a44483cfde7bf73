using Backend;

namespace Journeys.Races;

public sealed class NextRoadTests
{
    /// <summary>The player looked at an event last, and came back when it was long over.</summary>
    [Fact]
    public void RaceLeadsToTheRoadWithTheNextTrack()
    {
        using var player = GamePlayer.At(ScreenType.Camp, LatePlayer.BecomeUndisturbed);
        AccountLocalStorage.instance!.selectedRoadmapId = 1000;
        player.Tap("Race");
        player.WaitFor<RoadmapScreen>();
        var road = GamePlayer.Find<RoadmapScreen>()!.roadmap;
        Assert.False(road.isInitialRoadmap);
        Assert.Contains(road.sprintTracks, static track => track.state == TrackState.Ready);
    }
}
