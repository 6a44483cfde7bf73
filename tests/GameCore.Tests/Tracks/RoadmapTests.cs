/*
 * Builds small roadmaps and worldmaps from definitions in memory and checks how their tracks are
 * ordered, numbered, opened and completed. Track and Build turn a few ids into a Roadmap, and Ids
 * reduces its tracks to numbers that compare easily. Play is imitated by saving a result on a
 * track and then asking the roadmap which state follows, so the save has to come first. The last
 * two tests depend on the clock, one by waiting for a track and one by placing dates around the
 * present.
 */
using GameCoreEngine;

namespace GameCore.Tests.Tracks;

public class RoadmapTests
{
    /// <summary>
    /// Without existsIn the track has no visibleFrom at all, since a date plus a null TimeSpan is
    /// null.
    /// </summary>
    static SprintTrackDef Track(int id, int? parent = null, int? optional = null, bool won = false, TimeSpan? existsIn = null) => new()
    {
        id = id,
        requiredTrackId = parent,
        optionalTrackId = optional,
        visibleFrom = DateTime.UtcNow + existsIn,
        track_statistics = new(id) { racesWon = won ? 1 : 0 },
    };

    static Roadmap Build(SprintTrackDef[] tracks, params SuperTrackDef[] supers) =>
        new(new() { id = 1, sprint_tracks = [.. tracks], super_tracks = [.. supers] });

    static int[] Ids(IEnumerable<Track> tracks) => [.. tracks.Select(track => track.id_track)];

    [Fact]
    public void ParentsComeFirstInWhateverOrderTheTracksArrive()
    {
        // Track 3 arrives before its parent 2, and track 9 names a parent, 77, that is not in the
        // list.
        var roadmap = Build([Track(3, 2), Track(1), Track(2, 1), Track(4, 1), Track(9, 77)]);
        Assert.Equal([1, 2, 3, 4, 9], Ids(roadmap.sprintTracks));
        // The number is the depth in the chain of parents, not the place in the list: 4 hangs on 1
        // and so is 2, while 9, whose parent is absent, counts as a first track and is Ready.
        Assert.Equal([1, 2, 3, 2, 1], roadmap.sprintTracks.Select(track => track.trackNumber));
        Assert.Equal([TrackState.Ready, TrackState.Locked, TrackState.Locked, TrackState.Locked, TrackState.Ready],
            roadmap.sprintTracks.Select(track => track.state));
        Assert.Equal((9, 3), (roadmap.startingTrack.id_track, roadmap.finalTrack!.id_track));
    }

    /// <summary>Track 3 opens with its parent 1 or with 2, which lies on a branch of its own.</summary>
    [Theory]
    [InlineData(1, 2, 3), InlineData(1, 3, 2), InlineData(2, 1, 3), InlineData(2, 3, 1), InlineData(3, 1, 2), InlineData(3, 2, 1)]
    public void TheOptionalParentOpensATrackInEveryOrder(params int[] order)
    {
        // Parent 1 is not won in either roadmap, so only a win on track 2 can open track 3.
        SprintTrackDef Def(int id, bool won) => id == 3 ? Track(3, 1, optional: 2) : Track(id, won: won && id == 2);
        var afterStart = Build([.. order.Select(id => Def(id, won: true))]);
        Assert.Equal(TrackState.Ready, afterStart.GetTrackById(3)!.state);

        var duringPlay = Build([.. order.Select(id => Def(id, won: false))]);
        var changes = 0;
        duringPlay.GetTrackById(3)!.stateChanged += _ => changes++;
        var optional = duringPlay.GetTrackById(2)!;
        optional.SavePlayed(1, won: true);
        // The new state is worked out from the saved win, and setting it on track 2 must carry
        // over to track 3 with exactly one stateChanged.
        optional.SetState(duringPlay.GetNewTrackState(optional));
        Assert.Equal((TrackState.Ready, 1), (duringPlay.GetTrackById(3)!.state, changes));
    }

    [Fact]
    public void SuperTracksFollowTheirSprintTrack()
    {
        SuperTrackDef Super(int id, int parent) => new() { id = id, requiredTrackId = parent, hard_max = 20 };
        // The super tracks arrive as 17, 13, 15 but are listed in the order of their sprint tracks
        // 3, 5, 7. Only 5 is won, so only 15 is open.
        var roadmap = Build([Track(3), Track(5, 3, won: true), Track(7, 5)], Super(17, 7), Super(13, 3), Super(15, 5));
        Assert.Equal([13, 15, 17], Ids(roadmap.superTracks));
        Assert.Equal([TrackState.Locked, TrackState.Ready, TrackState.Locked], roadmap.superTracks.Select(track => track.state));

        var open = roadmap.superTracks[1];
        open.SaveSimulated(1, won: true);
        Assert.Equal(TrackState.InProgress, roadmap.GetNewTrackState(open));
        // One win and nineteen more make 20, which is hard_max, so the track goes from InProgress
        // to Completed.
        open.SaveSimulated(19, won: true);
        Assert.Equal(TrackState.Completed, roadmap.GetNewTrackState(open));
    }

    [Fact]
    public void ATrackJoinsWhenItsTimeHasCome()
    {
        using var posts = new Posts();
        Worldmap world;
        // On a machine that does much else the second track may have begun already.
        do world = new(
            [
                new()
                {
                    id = 1, final_track_id = 2, sprint_tracks = [Track(1), Track(2, 1, existsIn: TimeSpan.FromSeconds(0.3)), Track(3, 1)],
                },
                new() { id = 2, required_track_id = 3, sprint_tracks = [Track(21)] },
                new() { id = 3, sprint_tracks = [Track(31, existsIn: TimeSpan.FromDays(11))] },
            ], []);
        while (world.GetTrackById(2) != null);
        var roadmap = world.initialRoadmap!;
        // Roadmap 3 is left out because its only track is still eleven days away.
        Assert.Equal([1, 2], world.roadmaps.Select(kept => kept.id_roadmap));
        // The definition names track 2 as the final one, but until that track exists the last
        // place falls to 3.
        Assert.Equal((3, 3), (roadmap.finalTrack!.id_track, world.GetRoadmap(2)!.requiredTrack!.id_track));

        var hasChanged = false;
        roadmap.trackListsChanged += _ => hasChanged = true;
        posts.TakeUntil(() => hasChanged);
        Assert.Equal(2, world.GetTrackById(2)!.trackNumber);
        // Track 2 now takes its place as the final track, and the world counts 1, 2, 3 and 21.
        Assert.Equal((2, 4), (roadmap.finalTrack.id_track, world.sprintTracks.Count));
    }

    [Theory]
    [InlineData(-3, -1, 0, true, false)] // over, but still to be seen
    [InlineData(-9, -3, 0, false, false)]
    [InlineData(3, 9, 0, true, false)]
    [InlineData(3, 9, 3, true, true)] // early access
    [InlineData(-3, 9, 0, true, true)]
    public void AnEventHasItsTime(int start, int end, int earlyAccess, bool visible, bool open)
    {
        var now = DateTime.UtcNow;
        RoadmapDef roadmap = new() { startTime = now.AddDays(start), endTime = now.AddDays(end), player_level_visible = 4 };
        // The minute puts the moment asked about just past the boundary: a start in three days
        // with an early access of 3 opens now.
        var soon = now.AddMinutes(1);
        Assert.Equal((visible, open), (RoadmapRules.IsVisible(roadmap, 4, soon), RoadmapRules.CanRace(roadmap, earlyAccess, soon)));
        // The level needed is 4, so a player of level 3 does not see the event whatever its dates
        // are.
        Assert.False(RoadmapRules.IsVisible(roadmap, 3, soon));
    }
}
