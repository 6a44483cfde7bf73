/*
 * Keeps the timers that depend on the downloaded model: deliveries, research and roadmaps. Each
 * class loads through LoadWithModel, at once or when the core reports success, and then calls
 * OnLoaded. Deliveries and research announce the timers' own alert sources, while roadmaps keep
 * separate ones, which are switched by time, level and track state. A roadmap's timer is used
 * twice, first for the start and then for the end.
 */
namespace Game;

/// <summary>Timers of the deliveries, by their ids.</summary>
public sealed class DeliveryTimekeeper(bool initialize, int tickInterval) : Timekeeper(initialize, tickInterval)
{
    public override void Init() => LoadWithModel(LoadTimers);

    public override Timer? CreateTimer(int id, DateTime? finishTime) =>
        Announce(base.CreateTimer(id, finishTime), LocalDefs.instance.deliveryAvailability);

    void LoadTimers()
    {
        foreach (var record in Delivery.instance.deliveryRecordDbs) SetTimer(record.deliveryId, record.finishedAt);
        OnLoaded();
    }
}

/// <summary>Timers of the research, by the ids of the technologies.</summary>
public sealed class TechtreeTimekeeper(bool initialize, int tickInterval) : Timekeeper(initialize, tickInterval)
{
    public override void Init() => LoadWithModel(LoadTimers);

    public override Timer? CreateTimer(int id, DateTime? finishTime) =>
        Announce(base.CreateTimer(id, finishTime), LocalDefs.instance.techtreeAvailability);

    void LoadTimers()
    {
        // Research without a finish time gets no timer.
        foreach (var record in Techtree.instance!.techTreeRecordDbs)
            if (record.upgradeFinishedAt is { } end) SetTimer(record.techTreeId, end);
        OnLoaded();
    }
}

/// <summary>Counts to the opening of each roadmap, then to its end. A newly opened one calls for attention until its first race.</summary>
public sealed class RoadmapTimekeeper(bool initialize, int tickInterval) : Timekeeper(initialize, tickInterval)
{
    /// <summary>
    /// By roadmap id, filled in CreateTimer and disposed with the timekeeper.
    /// </summary>
    readonly Dictionary<int, BadgeAlertFeatureSource> alertSources = [];

    public override void Init()
    {
        // Subscribed before loading, so that no end of a loaded timer is missed. A timer created
        // with a past time finishes inside its constructor, though, before the timekeeper listens
        // to it.
        timerFinished += HandleTimerFinished;
        AtEnd(() =>
        {
            foreach (var source in alertSources.Values) source.Dispose();
        });
        LoadWithModel(LoadTimers);
    }

    void HandleLevel(int change)
    {
        foreach (var roadmap in Worldmap.instance.roadmaps) UpdateAlert(roadmap);
    }

    public override Timer? CreateTimer(int id, DateTime? finishTime)
    {
        var timer = base.CreateTimer(id, finishTime);
        // Null means that the id is taken; going on would subscribe the tracks twice and replace
        // the alert source.
        if (timer == null || Worldmap.instance.GetRoadmap(id) is not { } roadmap) return timer;
        alertSources[id] = new(LocalDefs.instance.worldMapAvailability, this, AlertGroup.Worldmap, roadmap);
        roadmap.startingTrack.stateChanged += HandleTrackChanged;
        AtEnd(() => roadmap.startingTrack.stateChanged -= HandleTrackChanged);
        if (roadmap.requiredTrack is { } required)
        {
            required.stateChanged += HandleRequired;
            AtEnd(() => required.stateChanged -= HandleRequired);
        }
        UpdateAlert(roadmap);
        return timer;

        // Updates the roadmap that waits for the track, not the one the track belongs to.
        void HandleRequired(Track _) => UpdateAlert(roadmap);
    }

    void LoadTimers()
    {
        var now = ServerTime.UtcNow;
        foreach (var roadmap in Worldmap.instance.roadmaps)
        {
            // At 10:00, a roadmap open from 12:00 to 18:00 gets 12:00; one open since 9:00 gets
            // 18:00. One with neither a coming start nor an end gets no timer, and so no alert
            // source.
            var next = roadmap.GetResultingStartTime() is { } start && start > now ? start : roadmap.end_time;
            if (next != null) SetTimer(roadmap.id_roadmap, next);
        }
        var player = Player.instance;
        // The player is held in a local, so the undo reaches the same one even after a logout.
        player.levelChanged += HandleLevel;
        AtEnd(() => player.levelChanged -= HandleLevel);
        OnLoaded();
    }

    void HandleTimerFinished(Timer timer)
    {
        if (Worldmap.instance.GetRoadmap(timer.id) is not { } roadmap) return;
        UpdateAlert(roadmap);
        // Only when the start was reached does the same timer go on to the end; after the end the
        // times differ and it rests.
        if (roadmap.end_time is { } end && timer.finishTime == roadmap.GetResultingStartTime()) SetTimer(timer.id, end);
    }

    void HandleTrackChanged(Track track)
    {
        if (IsStarted(track)) UpdateAlert(track.roadmap!);
    }

    void UpdateAlert(Roadmap roadmap)
    {
        if (alertSources.TryGetValue(roadmap.id_roadmap, out var source)) source.isOn = IsNew(roadmap, ServerTime.UtcNow);
    }

    static bool IsNew(Roadmap roadmap, DateTime now)
    {
        // Comparisons with null are false, so an event without a start time is open, while another
        // roadmap without one is closed. In the same way, no end time means that it hasn't ended.
        var isOpen = roadmap.isEvent ? !(roadmap.start_time > now) : roadmap.GetResultingStartTime() <= now;
        return isOpen && roadmap.GetAvailability() is not (Roadmap.Availability.NAInvisible or Roadmap.Availability.NARequiredTrack)
            && !IsStarted(roadmap.startingTrack) && !(now >= roadmap.end_time);
    }

    static bool IsStarted(Track track) => track.state is TrackState.InProgress or TrackState.Completed;
}
