/*
 * Opens a feature by the state of up to three tracks, one for each mode. Init waits until the game
 * core exists and is initialized, then looks up the tracks, stores a State per mode and announces
 * a change. From then on track events update the stored answers, which the properties read.
 * Dispose undoes the subscriptions and ends a wait still under way, and Init runs it first, so it
 * can be called again for another player.
 */
namespace Game;

/// <summary>Opens with a track, by its id. 0 names none: the condition holds from the start.</summary>
public sealed class AvailabilityTrack : FeatureAvailability
{
    public enum Mode { visible, available, alertable }

    sealed record State(Track? track, bool mustClaim)
    {
        public bool isAccomplished;
    }

    readonly Dictionary<Mode, State> states = [];
    GameCore? core;
    int attempt;

    /// <summary>The track's first reward must also be claimed.</summary>
    public bool _visibleMustClaim { get; init; }
    public bool _availableMustClaim { get; init; } = true;
    public bool _badgeAlertableMustClaim { get; init; }

    public override bool isVisible => IsModeAccomplished(Mode.visible);
    public override bool isAvailable => IsModeAccomplished(Mode.available);
    public override bool isBadgeAlertable => IsModeAccomplished(Mode.alertable);

    public override void Init()
    {
        Dispose();
        // Each Init and Dispose raises the number. A loop started with 2 finds 4 after a second
        // Init and gives up, so only the newest one subscribes.
        FollowGame(++attempt).Forget();
    }

    /// <summary>What was known of the last player's tracks is forgotten.</summary>
    public override void Dispose()
    {
        attempt++;
        if (core != null) core.initialized -= DataAvailableHandler;
        core = null;
        foreach (var state in states.Values) Follow(state.track, false);
        states.Clear();
    }

    /// <summary>
    /// Only a sprint track whose first reward is unclaimed is held back by mustClaim; other kinds
    /// need just to be in progress or completed.
    /// </summary>
    public static bool GetIsAccomplished(Track track, bool mustClaim) =>
        track.inProgressOrCompleted && (!mustClaim || track is not SprintTrack { isFirstRewardClaimed: false });

    public (int threshold, bool mustClaim) GetValuesForMode(Mode mode) => mode switch
    {
        Mode.visible => (visibleAt, _visibleMustClaim),
        Mode.available => (availableAt, _availableMustClaim),
        Mode.alertable => (badgeAlertableAt, _badgeAlertableMustClaim),
        _ => throw new ArgumentException(name, nameof(mode)),
    };

    /// <summary>
    /// Until the tracks are looked up, and again after Dispose, only a threshold of 0 is open: with
    /// visibleAt 0 and availableAt 4 the feature is seen but can't be used yet.
    /// </summary>
    bool IsModeAccomplished(Mode mode) =>
        states.TryGetValue(mode, out var state) ? state.isAccomplished : GetValuesForMode(mode).threshold == 0;

    async Task FollowGame(int started)
    {
        while (GameCore.instance == null)
        {
            await Wait.Seconds(0.1f, Clock.Real);
            if (started != attempt) return;
        }
        core = GameCore.instance;
        if (core.isInitialized) SubscribeToTracks();
        else core.initialized += DataAvailableHandler;
    }

    void DataAvailableHandler(bool success, AggregateException? error)
    {
        core!.initialized -= DataAvailableHandler;
        if (success) SubscribeToTracks();
    }

    void SubscribeToTracks()
    {
        // Filled states mean the handlers are already attached; a second pass would attach them
        // twice and lose the old states.
        if (states.Count > 0) return;
        foreach (var mode in Enum.GetValues<Mode>()) SubscribeTrack(mode);
        // For a player who begins anew, much closes.
        OnAvailabilityChanged();
    }

    void SubscribeTrack(Mode mode)
    {
        var (threshold, mustClaim) = GetValuesForMode(mode);
        var track = Worldmap.instance.GetTrackById(threshold);
        var accomplished = track != null && GetIsAccomplished(track, mustClaim);
        // An id that finds no track stays closed, unless it is 0.
        states[mode] = new(track, mustClaim) { isAccomplished = threshold == 0 || accomplished };
        Follow(track, true);
    }

    void Follow(Track? track, bool subscribe)
    {
        if (track == null) return;
        // Modes that share a track subscribe once each, and Dispose unsubscribes once for each
        // state, so the numbers match.
        if (subscribe) track.stateChanged += HandleTrackStateChange;
        else track.stateChanged -= HandleTrackStateChange;
        if (track is not SprintTrack sprint) return;
        if (subscribe) sprint.firstRewardClaimed += HandleTrackStateChange;
        else sprint.firstRewardClaimed -= HandleTrackStateChange;
    }

    void HandleTrackStateChange(Track track)
    {
        var changed = false;
        foreach (var state in states.Values)
        {
            if (state.track != track) continue;
            var now = GetIsAccomplished(track, state.mustClaim);
            // With a shared track the handler runs once per subscription; the first run updates
            // its states together, so the next finds no difference and announces nothing.
            changed |= now != state.isAccomplished;
            state.isAccomplished = now;
        }
        if (changed) OnAvailabilityChanged();
    }
}
