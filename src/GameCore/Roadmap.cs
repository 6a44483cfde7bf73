/*
 * Builds the tracks of one roadmap, works out which of them exist now and tells whether the player
 * may enter. The constructor links and orders the tracks, numbers them, gives them their states
 * and calls ProcessExistingTracks, which fills the public lists from the internal ones. That
 * method also starts a wait for the next track; when it ends, the lists are filled again and
 * trackListsChanged is raised. Questions of time and visibility go to RoadmapRules, with the
 * server's clock and the player's level.
 */
namespace GameCoreEngine;

/// <summary>One world of tracks.</summary>
public class Roadmap
{
    public enum Availability { Available, NAInvisible, NARequiredTrack, NAStartTime, NAEndTime }

    /// <summary>
    /// skinType casts the number in the definition to this, so the order of the members matters: 0
    /// is Default and 1 is Zel. Another number gives a value without a name, not an exception.
    /// </summary>
    public enum SkinType { Default, Zel }

    public const int INITIAL_ROADMAP_ID = 1;

    /// <summary>A later track has to wait for the next start of the game.</summary>
    static readonly TimeSpan longestWait = TimeSpan.FromDays(10);

    /// <summary>A track has begun to exist.</summary>
    public event Action<Roadmap>? trackListsChanged;

    public readonly RoadmapDef roadmapDef;
    /// <summary>All tracks, also those that do not exist yet; parents before their children.</summary>
    readonly List<SprintTrack> sprintTracksInternal;
    readonly List<SuperTrack> superTracksInternal;
    Dictionary<int, Track> allTracksById = [];

    public Roadmap(RoadmapDef roadmapDef)
    {
        this.roadmapDef = roadmapDef;
        sprintTracksInternal = LinkChains(
            roadmapDef.sprint_tracks.ConvertAll(def => new SprintTrack(def, def.track_statistics, def.track_team, this)));
        // The order decides the numbers that SetupSuperTracks gives; tracks with the same required
        // track keep the order of the definition.
        superTracksInternal = [.. roadmapDef.super_tracks!
            .Select(def => new SuperTrack(def, def.track_statistics, def.track_team, this))
            .OrderBy(track => track.required_track_id)];
        // The lists come last, because the fallback for finalTrack compares the track numbers that
        // are set here.
        SetupSprintTracks();
        SetupSuperTracks();
        ProcessExistingTracks();
    }

    /// <summary>The tracks that exist now: the sprint tracks, then the super tracks.</summary>
    public List<Track> allTracks { get; set; } = [];
    /// <summary>
    /// Cleared and refilled in place when a track begins to exist, so whoever keeps the list sees
    /// the change, but a loop over it must not be running then.
    /// </summary>
    public List<SprintTrack> sprintTracks { get; set; } = [];
    public List<SuperTrack> superTracks { get; set; } = [];
    /// <summary>
    /// The sprint track without a parent; if there are several, the last of them in the internal
    /// order.
    /// </summary>
    public SprintTrack startingTrack { get; set; }
    /// <summary>The track that ends the roadmap, or the last one as long as that does not exist.</summary>
    public SprintTrack? finalTrack { get; set; }
    /// <summary>The track, perhaps of another roadmap, that opens this one.</summary>
    public Track? requiredTrack { get; set; }

    public int id_roadmap => roadmapDef.id;
    public string label => roadmapDef.label;
    public string cup_img => roadmapDef.cup_img;
    public string label_img => roadmapDef.label_img;
    public string promo_img => roadmapDef.promo_img;
    public int required_track_id => roadmapDef.required_track_id;
    public DateTime? start_time => roadmapDef.startTime;
    public DateTime? end_time => roadmapDef.endTime;
    public string roadmap_header_img => roadmapDef.roadmap_header_img;
    public int player_level_visible => roadmapDef.player_level_visible;
    public int power_decrease_on_loss => roadmapDef.power_decrease_on_loss;
    public List<RoadmapDecorator>? decorators => roadmapDef.decorators;
    public List<RoadmapCommercialPlace>? commercialPlaces => roadmapDef.commercial_places;
    public List<RoadmapBonusMinigameCommercialPlace>? bonusMinigameCommercialPlaces => roadmapDef.bonus_minigame_commercial_places;
    public int? highestPlayerPower => roadmapDef.roadmap_highest_player_power;
    public int? highestPlayerPowerLimit => roadmapDef.roadmap_highest_player_limit;
    public List<EventRoadmapCoefficientsDef>? rewardCoefficients => roadmapDef.roadmap_reward_coefficients;
    public QuestGiverDef? questGiverDef => roadmapDef.quest_giver;
    public SkinType skinType => (SkinType)roadmapDef.skinType;
    public string background => roadmapDef.background;
    public int? finalTrackId => roadmapDef.final_track_id;
    public bool isInitialRoadmap => id_roadmap == INITIAL_ROADMAP_ID;
    /// <summary>
    /// Looks only at sprint tracks that exist now; super tracks and later tracks do not count.
    /// </summary>
    public bool hasTrackToWin => sprintTracks.Exists(static track => !track.isCompleted);
    public bool isEvent => end_time != null;
    /// <summary>A road can grow: then its next track begins to exist.</summary>
    public DateTime? nextTrackAt { get; private set; }

    /// <summary>Gives every track its parents and orders them so that parents come first, whatever the order of the download.</summary>
    static List<SprintTrack> LinkChains(List<SprintTrack> tracks)
    {
        // If track 3 requires 2, 2 requires 1, and they arrive as 3, 1, 2, the first chain is
        // already 1, 2, 3. The copy is needed because TakeChain removes what it takes.
        List<SprintTrack> ordered = [], remaining = [.. tracks];
        while (remaining.Count > 0)
        {
            var chain = TakeChain(remaining);
            var root = chain[0];
            // The root's required track is no longer among the remaining ones. It is either in an
            // earlier chain, where this one branches off, or not in this roadmap, and then the
            // parent is null.
            root.SetParent(ordered.Find(track => track.id_track == root.required_track_id));
            for (var i = 1; i < chain.Count; i++) chain[i].SetParent(chain[i - 1]);
            ordered.AddRange(chain);
        }
        // Only now, because an optional parent can stand in a later chain than its child.
        foreach (var track in ordered) track.SetOptionalParent(ordered.Find(other => other.id_track == track.optional_track_id));
        return ordered;
    }

    /// <summary>The first track and all before it, the farthest one first.</summary>
    static List<SprintTrack> TakeChain(List<SprintTrack> remaining)
    {
        List<SprintTrack> chain = [];
        // Each track leaves the remaining ones before the next search, so the loop ends even if
        // tracks require each other in a circle.
        for (var next = remaining[0]; next != null; next = remaining.Find(track => track.id_track == chain[^1].required_track_id))
        {
            remaining.Remove(next);
            chain.Add(next);
        }
        chain.Reverse();
        return chain;
    }

    void SetupSprintTracks()
    {
        // Relies on parents coming first: the number is the parent's plus one, and a parent not
        // yet numbered would give a wrong one. It counts the depth, so two branches from track 1
        // both begin with number 2.
        foreach (var track in sprintTracksInternal)
        {
            track.SetState(GetNewTrackState(track));
            track.trackNumber = (track.parent?.trackNumber ?? 0) + 1;
            if (track.parent == null) startingTrack = track;
        }
    }

    void SetupSuperTracks()
    {
        for (var i = 0; i < superTracksInternal.Count; i++)
        {
            var track = superTracksInternal[i];
            track.trackNumber = i + 1;
            track.SetParent(sprintTracksInternal.Find(sprint => sprint.id_track == track.required_track_id));
            track.SetState(GetNewTrackState(track));
        }
    }

    public TrackState GetNewTrackState(Track track) => TrackRules.State(
        track.trackDef, track.trackStatisticsDb, track.parent?.GetIsCompleted(), track.optionalParent?.GetIsCompleted());

    /// <summary>Fills the lists with the tracks that exist now, and waits for the next one.</summary>
    public void ProcessExistingTracks()
    {
        // Read once for all lists, so that no track can fall between those that exist and those
        // still to come.
        var now = ServerTime.UtcNow;
        sprintTracks.Clear();
        sprintTracks.AddRange(sprintTracksInternal.Where(track => track.DoesExist(now)));
        superTracks.Clear();
        superTracks.AddRange(superTracksInternal.Where(track => track.DoesExist(now)));
        allTracks.Clear();
        allTracks.AddRange(sprintTracks);
        allTracks.AddRange(superTracks);
        // Throws if two existing tracks share an id, also if one is a sprint track and the other a
        // super track.
        allTracksById = allTracks.ToDictionary(track => track.id_track);
        finalTrack = sprintTracks.Find(track => track.id_track == finalTrackId) ?? sprintTracks.MaxBy(track => track.trackNumber);

        var later = sprintTracksInternal.Concat<Track>(superTracksInternal).Where(track => !track.DoesExist(now));
        nextTrackAt = later.Min(track => track.existsFrom);
        if (nextTrackAt is { } next) AwaitUntilTrackBeginsToExist(next);
    }

    /// <summary>
    /// Nobody can await this, so errors in the wait or in a listener are logged here. The delay is
    /// cut to whole milliseconds and gets one more, so 1500.7 becomes 1501 and does not ring early;
    /// the upper limit leaves room for that one.
    /// </summary>
    public async void AwaitUntilTrackBeginsToExist(DateTime waitUntil)
    {
        // Then no timer starts, though nextTrackAt still holds the time.
        if (waitUntil - ServerTime.UtcNow > longestWait) return;
        try
        {
            // The clock can be set while a timer runs, so its ring alone says nothing.
            do await Task.Delay((int)Math.Clamp((waitUntil - ServerTime.UtcNow).TotalMilliseconds, 0, int.MaxValue - 1) + 1);
            while (ServerTime.UtcNow < waitUntil);
            // Before the event, so that listeners find the new lists. It also starts the wait for
            // the track after this one.
            ProcessExistingTracks();
            trackListsChanged?.Invoke(this);
        }
        catch (Exception ex)
        {
            Debug.LogException(ex);
        }
    }

    public Track? GetTrackById(int id) => allTracksById.GetValueOrDefault(id);

    /// <summary>
    /// Both kinds are numbered from 1, so the number alone does not identify a track.
    /// </summary>
    public Track? GetTrackByTrackNumber(int trackNumber, bool searchSuperTracks) => searchSuperTracks
        ? superTracks.Find(track => track.trackNumber == trackNumber)
        : sprintTracks.Find(track => track.trackNumber == trackNumber);

    /// <summary>
    /// Includes super tracks that do not exist yet.
    /// </summary>
    public int CountOfAllSuperTracksPossiblePlays() => superTracksInternal.Sum(track => track.CountOfPossiblePlays());

    /// <summary>
    /// The order of the checks decides which reason is given: a roadmap that has ended reports
    /// NAEndTime even if its required track is not won. Without a required track that check passes.
    /// </summary>
    public Availability GetAvailability()
    {
        var now = ServerTime.UtcNow;
        if (!RoadmapRules.IsVisible(roadmapDef, Player.instance.level, now)) return Availability.NAInvisible;
        if (RoadmapRules.HasEnded(roadmapDef, now)) return Availability.NAEndTime;
        if (requiredTrack is { isCompleted: false }) return Availability.NARequiredTrack;
        return GetTimeAvailability(now);
    }

    public Availability GetTimeAvailability() => GetTimeAvailability(ServerTime.UtcNow);

    Availability GetTimeAvailability(DateTime now)
    {
        if (RoadmapRules.HasEnded(roadmapDef, now)) return Availability.NAEndTime;
        // Without a start time the comparison with null is false, so the roadmap counts as
        // started.
        return now < GetResultingStartTime() ? Availability.NAStartTime : Availability.Available;
    }

    public bool IsAvailable() => GetAvailability() == Availability.Available;

    public bool IsVisible() => RoadmapRules.IsVisible(roadmapDef, Player.instance.level, ServerTime.UtcNow);

    /// <summary>Whether a race may start.</summary>
    public bool IsTimeValid() => RoadmapRules.CanRace(roadmapDef, earlyAccessDays, ServerTime.UtcNow);

    public DateTime? GetResultingStartTime() => RoadmapRules.StartTime(roadmapDef, earlyAccessDays);

    int earlyAccessDays => isEvent ? Player.instance.GetTemporaryResourceAmount(ResourceType.early_access_event) : 0;

    /// <summary>0 at the least power, 1 at the track's own, and more beyond it.</summary>
    public static float PowerBalance(float teamPower, float minPower, float trackPower)
    {
        if (trackPower == minPower) return teamPower >= trackPower ? 1 : 0;
        // With a least power of 100 and a track power of 200, a team of 150 gets 0.5, one of 250
        // gets 1.5, and one of 80 is raised from -0.2 to 0. Equal powers are handled above, as
        // they would divide by zero.
        return Mathc.Max((teamPower - minPower) / (trackPower - minPower), 0);
    }
}
