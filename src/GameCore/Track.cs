namespace GameCoreEngine;

/// <summary>
/// One race on a roadmap: the definition, the player's rows for it, and its place among the other tracks.
/// </summary>
public abstract class Track
{
    public event Action<Track>? stateChanged;

    public TrackDef trackDef;
    /// <summary>The player's races. Changed in place.</summary>
    public TrackStatisticsDb trackStatisticsDb;
    public TrackTeamDb trackTeamDb;
    List<int>? slotRequiredLevels;

    protected Track(TrackDef trackDef, TrackStatisticsDb trackStatisticsDb, TrackTeamDb? trackTeamDb, Roadmap? roadmap)
    {
        this.trackDef = trackDef;
        this.trackStatisticsDb = trackStatisticsDb;
        this.trackTeamDb = trackTeamDb ?? new(trackDef.id);
        this.roadmap = roadmap;
    }

    /// <summary>A team with less may not start.</summary>
    public int minPower { get; set; }
    public int power { get; set; }
    /// <summary>None for a race that stands alone.</summary>
    public Roadmap? roadmap { get; set; }
    /// <summary>From 1.</summary>
    public int trackNumber { get; set; }
    public TrackState state { get; set; }
    /// <summary>The track that must be completed first.</summary>
    public Track? parent { get; set; }
    /// <summary>A second track that opens this one as well.</summary>
    public Track? optionalParent { get; set; }

    public int id_track => trackDef.id;
    public string label => trackDef.label;
    public int energy_cost => trackDef.energy_cost;
    public string slot_req_levels => trackDef.slot_req_levels;
    public int win_gold => trackDef.win_gold;
    public int win_xp => trackDef.win_xp;
    public bool visible => trackDef.visible;
    public TrackLayout? layout => trackDef.layout;
    public int? required_track_id => trackDef.requiredTrackId;
    public DateTime? existsFrom => trackDef.visibleFrom;

    public int won => TrackRules.Wins(trackStatisticsDb);
    public int playedOrSimulated => TrackRules.Races(trackStatisticsDb);
    public bool wasPlayed => playedOrSimulated > 0;
    public bool isCompleted => state == TrackState.Completed;
    public bool inProgressOrCompleted => state is TrackState.InProgress or TrackState.Completed;
    public bool isSuperTrack => trackDef is SuperTrackDef;
    /// <summary>The first track of the game.</summary>
    public bool isTutorial => roadmap is { isInitialRoadmap: true } && required_track_id == null;

    public virtual bool isPremiumLocked => false;

    public virtual void SaveSimulated(int times, bool won) => Save(times, won, simulated: true);

    public virtual void SavePlayed(int times, bool won) => Save(times, won, simulated: false);

    void Save(int times, bool won, bool simulated)
    {
        TrackRules.Record(trackDef, trackStatisticsDb, times, won, simulated);
        SetPowers();
    }

    /// <summary>The number of places, which is also the place of a player who does not finish.</summary>
    public virtual int CyclistsCount() => 2;

    public virtual bool GetIsCompleted() => TrackRules.IsCompleted(trackDef, trackStatisticsDb);

    public virtual bool GetIsInProgress() => TrackRules.IsInProgress(trackDef, trackStatisticsDb);

    public virtual void SetState(TrackState newState)
    {
        if (newState == state) return;
        state = newState;
        stateChanged?.Invoke(this);
    }

    public virtual void HandleParentStateChanged(Track parentTrack)
    {
        if (state == TrackState.Locked && parentTrack.inProgressOrCompleted) SetState(TrackState.Ready);
    }

    public virtual void SetPowers() =>
        (power, minPower) = TrackRules.Power(trackDef, trackStatisticsDb, roadmap?.roadmapDef, GetTailoredPowerCoefficients().addend);

    public void SetParent(Track? parentTrack)
    {
        parent = parentTrack;
        Follow(parentTrack);
    }

    public void SetOptionalParent(Track? optionalParentTrack)
    {
        optionalParent = optionalParentTrack;
        Follow(optionalParentTrack);
    }

    /// <summary>Once for each track, however often the links are set.</summary>
    void Follow(Track? track)
    {
        if (track == null) return;
        track.stateChanged -= HandleParentStateChanged;
        track.stateChanged += HandleParentStateChanged;
    }

    public bool DoesExist() => DoesExist(ServerTime.UtcNow);

    public bool DoesExist(DateTime dateTime) => existsFrom == null || dateTime >= existsFrom;

    /// <summary>For each slot of the team the level that it needs; 0 is no slot.</summary>
    public List<int> GetSlotRequiredLevels() => slotRequiredLevels ??= [.. slot_req_levels.Split(',').Select(int.Parse)];

    /// <summary>The saved team, with empty places for riders who have left.</summary>
    public List<Cyclist?> GetTrackCyclists()
    {
        if (trackTeamDb.team == null) return [];
        var team = Cyclists.instance.GetCurrentTeam();
        return [.. trackTeamDb.team.Select(id => team.Find(cyclist => cyclist.id == id))];
    }

    public bool TeamEquals(TrackTeamDb trackTeam, int[]? other) =>
        trackTeam.team == other || trackTeam.team != null && other != null && trackTeam.team.SequenceEqual(other);

    /// <summary>The least power as a share of the whole, and what an event adds for this player.</summary>
    public (float ratio, int addend) GetTailoredPowerCoefficients()
    {
        var addend = roadmap is { isEvent: true } ? TrackRules.EventPower(roadmap.roadmapDef, Player.instance.playerDb, Defs.game) : 0;
        return (TrackRules.LeastShare(trackDef), addend);
    }

    /// <param name="place">1 for a win, -1 where the player did not finish.</param>
    /// <param name="maxMergeItems">Room on the merge board. What finds none becomes an empty entry.</param>
    /// <param name="dailyWinOrder">The number of today's wins, with this one; 0 for a lost race.</param>
    public Transaction GetReward(
        int place, bool simulating, List<Cyclist> cyclists, int maxMergeItems, int dailyWinOrder, int timesSimulated)
    {
        var reward = new RaceReward
        {
            track = trackDef,
            place = place == -1 ? CyclistsCount() : place,
            simulated = simulating,
            times = timesSimulated,
            riders = cyclists.ConvertAll(cyclist => (Rider)cyclist),
            dailyWinOrder = dailyWinOrder,
            maxMergeItems = maxMergeItems,
            game = Defs.game,
            player = Player.instance.playerDb,
            research = Techtree.research,
            now = ServerTime.UtcNow,
            random = GameCore.random,
            drawMergeItem = MergeItems.RandomMergeItem,
        }.Compute();
        var transaction = new Transaction(
            reward.gold, experience: reward.experience, tech_points: reward.techPoints, mergeItems: reward.mergeItems);
        if (roadmap is { isEvent: true }) RecalculateEventReward(transaction);
        return transaction;
    }

    /// <summary>What the track promises before the race.</summary>
    public Transaction GetStockTrackReward(int place) => GetReward(place, false, [], 0, 0, 1);

    public static int GetTechPointsReward(int playerLevel, int techTreeUnlockLevel, int place, int dailyWinOrder, int timesSimulated) =>
        RaceReward.TechPoints(playerLevel, techTreeUnlockLevel, place, dailyWinOrder, timesSimulated);

    /// <summary>Changes the amounts in place.</summary>
    public void RecalculateEventReward(IEnumerable<Resource?> rewardresources) =>
        TrackRules.ScaleForEvent(rewardresources, roadmap!.rewardCoefficients, Player.instance.level);
}
