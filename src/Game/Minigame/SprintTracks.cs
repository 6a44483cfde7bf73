/*
 * Tells each rider where to be across the road during the sprint. OnStarted cuts the road between
 * its rims into evenly spaced lanes and measures the way over which riders drift into them. The
 * first call of GetSprintTrack numbers the riders and fixes their tracks from where they are at
 * that moment; later calls only blend from start to lane by the rider's z. So OnStarted must have
 * run before that first call, and the call should not come before the riders are where the sprint
 * finds them.
 */
namespace Game;

/// <summary>
/// In the sprint the riders fan out into lanes. Each slides from where it was into its lane over the first part of the way.
/// </summary>
public sealed class SprintTracks : Component
{
    /// <summary>
    /// Both are x across the road: where the rider was when the lanes were dealt out, and the lane
    /// he ends in.
    /// </summary>
    public readonly record struct Track(float startingPos, float tightenedPos);

    /// <summary>Metres between lanes.</summary>
    public float sprintSpacingTightened = 0.7f;
    /// <summary>Part of the sprint after which everybody is in lane.</summary>
    public float fullTighteningAt = 0.8f;
    /// <summary>
    /// Each counts only where it is larger than the rim's width, so 0 still keeps riders off the
    /// rim.
    /// </summary>
    public float distanceFromLeftRoadEnd, distanceFromRightRoadEnd;

    /// <summary>The player's comes first.</summary>
    readonly List<Track> tracks = [];
    /// <summary>x of the lanes from left to right.</summary>
    readonly List<float> tightenedTrackPositions = [];
    readonly Dictionary<Racer, int> racersOrder = [];
    SprintManager sprintManager;
    /// <summary>
    /// Of the riders without a fixed role, the one with the greatest z; it takes track 1 where
    /// there is no rival ahead.
    /// </summary>
    Racer? firstAIBehind;
    int farthestTrackIndex;
    float sprintStartZCoord, tighteningLength;

    public bool tracksComputed { get; private set; }

    protected override void OnCreated() => sprintManager = Get<SprintManager>()!;

    protected override void OnStarted()
    {
        sprintStartZCoord = sprintManager.playerStartSprintTrigger.transform.position.Z;
        // The distance is taken as an absolute value, so the length is never negative: a sprint of
        // 500 m with 0.8 gives 400 m.
        tighteningLength = fullTighteningAt * MathF.Abs(sprintManager.finish.transform.position.Z - sprintStartZCoord);
        var road = sprintManager.road;
        var left = road.middle - road.extents + MathF.Max(road.rimWidth, distanceFromLeftRoadEnd);
        var right = road.middle + road.extents - MathF.Max(road.rimWidth, distanceFromRightRoadEnd);
        if (left >= right)
        {
            Log.Warning(
                "Sprint track spacings have too high values. There is no room for cyclists. (Swapping counted tightened road ends)");
            (left, right) = (right, left);
        }
        // With edges at -3.5 and 3.5 and a spacing of 2, the lanes are -3.5, -1.5, 0.5 and 2.5.
        // The rest of 1 is then halved and added, which centres them at -3, -1, 1 and 3.
        for (var lane = left; lane < right; lane += sprintSpacingTightened) tightenedTrackPositions.Add(lane);
        if (tightenedTrackPositions.Count <= 1)
            Log.Warning("Sprint track spacings have too high values. There is no room for at least 2 cyclists!");
        // Equal edges give no lane at all, and the code below needs at least one.
        if (tightenedTrackPositions.Count == 0) tightenedTrackPositions.Add(left);
        var centred = (right - tightenedTrackPositions[^1]) / 2;
        for (var i = 0; i < tightenedTrackPositions.Count; i++) tightenedTrackPositions[i] += centred;
    }

    /// <summary>Where across the road a rider should be now. The first question deals out the lanes.</summary>
    public float GetSprintTrack(Racer racer)
    {
        if (!tracksComputed)
        {
            tracksComputed = true;
            RecordOrder();
            AssignTracks();
        }
        var (start, lane) = tracks[Math.Clamp(TrackOf(racer), 0, tracks.Count - 1)];
        // From x = 1 to a lane at 3, a rider 100 m into a way of 400 m gets 1 + 0.25 * 2 = 1.5.
        // The clamp keeps him at the start before the sprint and in his lane after the way.
        return start + Math.Clamp((racer.z - sprintStartZCoord) / tighteningLength, 0, 1) * (lane - start);
    }

    int TrackOf(Racer racer)
    {
        if (racer == sprintManager.racerPlayer) return 0;
        if (racer == (sprintManager.racerAIAhead.Exists() ? sprintManager.racerAIAhead : firstAIBehind)) return 1;
        if (racer == sprintManager.racerAIMain) return farthestTrackIndex;
        // Tracks 0 and 1 stay out of reach: with 6 tracks, number 5 gives 5 % 4 + 2 = 3.
        return tracks.Count > 2 ? racersOrder.GetValueOrDefault(racer) % (tracks.Count - 2) + 2 : 1;
    }

    void RecordOrder()
    {
        var next = 0;
        racersOrder[sprintManager.racerPlayer] = next++;
        racersOrder[sprintManager.racerAIMain] = next++;
        if (sprintManager.racerAIAhead.Exists()) racersOrder[sprintManager.racerAIAhead] = next++;
        foreach (var racer in Racer.racers)
        {
            // Riders who were numbered above are refused here, so they neither use up a number nor
            // count for firstAIBehind.
            if (!racersOrder.TryAdd(racer, next)) continue;
            next++;
            if (firstAIBehind == null || racer.z > firstAIBehind.z) firstAIBehind = racer;
        }
    }

    void AssignTracks()
    {
        var (lanes, player, ahead) = (tightenedTrackPositions, sprintManager.racerPlayer, sprintManager.GetFirstCyclistAhead());
        var nearest = 0;
        for (var i = 1; i < lanes.Count; i++)
            if (MathF.Abs(lanes[i] - player.x) < MathF.Abs(lanes[nearest] - player.x)) nearest = i;
        // The first rider ahead gets the lane beside the player's, on its own side.
        var isRight = player.x < ahead.x;
        // Leaves a lane free on the side of the rider ahead: with 4 lanes, a player nearest to
        // lane 3 and the other to his right, the player gets 2 and the other 3.
        var own = isRight ? Math.Min(nearest, lanes.Count - 2) : Math.Max(nearest, 1);
        // With a single lane the line above gives -1 or 1, and both become 0.
        own = Math.Clamp(own, 0, lanes.Count - 1);
        tracks.Add(new(player.x, lanes[own]));
        tracks.Add(new(ahead.x, lanes[Math.Clamp(isRight ? own + 1 : own - 1, 0, lanes.Count - 1)]));

        var left = lanes.Where((_, lane) => lane != own).ToList();
        var others = Racer.racers.OrderBy(racer => racer.x).Skip(2).ToList();
        if (left.Count > 0 && others.Count > 0)
        {
            // Rounded up, so that the lanes suffice: 7 riders on 3 lanes make (7 + 2) / 3 = 3 to a
            // lane, and the last rider's index is 6 / 3 = 2.
            var perLane = (others.Count + left.Count - 1) / left.Count;
            for (var i = 0; i < others.Count; i++) tracks.Add(new(others[i].x, left[i / perLane]));
        }
        farthestTrackIndex = MathF.Abs(player.x - lanes[0]) < MathF.Abs(player.x - lanes[^1]) ? lanes.Count - 1 : 0;
    }
}
