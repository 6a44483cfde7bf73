namespace Journeys.Results;

public sealed class RoadRuleTests : IDisposable
{
    readonly Rider rider = new();

    public void Dispose() => rider.Dispose();

    /// <summary>
    /// Two steps beyond the one that is open, as far as the player has come; other roads hide nothing, nor do those of Zel.
    /// </summary>
    [Fact]
    public void AnEventKeepsItsFarTracksSecret()
    {
        var road = Worldmap.instance.roadmaps.Find(static road => road.isEvent)!;
        // On some days the only one is of Zel.
        road.roadmapDef.skinType = (int)Roadmap.SkinType.Default;
        Assert.Equal([1, 2, 3], Shown());
        road.sprintTracks[0].SetState(TrackState.Completed);
        Assert.Equal([1, 2, 3, 4], Shown());
        Assert.All(Worldmap.instance.initialRoadmap!.allTracks, static track => Assert.True(TrackButtonUI.ShouldBeVisible(track)));

        IEnumerable<int> Shown() => road.sprintTracks.Where(TrackButtonUI.ShouldBeVisible).Select(static track => track.trackNumber);
    }
}
