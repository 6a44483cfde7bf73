namespace Game;

/// <summary>Watches the player's race, to say afterwards what lost it.</summary>
public sealed class RaceReview : Component
{
    /// <summary>Parts of the following in the wind: a mistake, and no shelter at all.</summary>
    const float Windy = 0.25f, Alone = 0.75f;
    /// <summary>Parts of all stamina: too little to begin a sprint with, too much to end one with, and nothing left to tap with.</summary>
    const float Weary = 0.6f, Unused = 0.35f, Nothing = 0.06f;
    /// <summary>
    /// Seconds of the sprint without a tap, and without strength, that nobody can make good. The first race tells when to tap.
    /// </summary>
    const float Late = 1, LateAfterLesson = 3, Empty = 0.5f;
    /// <summary>Below this part of the top speed each tap counts, and so many a second are quick.</summary>
    const float Fast = 0.85f, Quick = 4.2f;

    RacerPlayer player;
    float following, inTheWind, fresh, beforeFirstTap, slow, empty;
    int taps, tapsWhileSlow;
    bool hasSprinted;

    static TrackDefinitionsLoader loader => SprintManager.instance!.trackDefinitionsLoader;
    bool isSlow => player.relativeSpeed < Fast;

    /// <summary>What the rider could do better. For a team as strong as the track also that it needn't be ridden.</summary>
    public string Advice(bool hasQuit)
    {
        if (hasQuit) return Keys.Not_finished_race_left;
        var advice = Mistake();
        // Whoever rides for the first time hasn't heard of simulating.
        if (loader is { powerBalance: < 1 } or { track.isTutorial: true }) return advice ?? Keys.Lose_panel_pro_tip;
        return advice == null ? Keys.Race_lost_strong_team : $"{advice}<br>{Keys.Race_lost_strong_team}";
    }

    string? Mistake()
    {
        if (inTheWind > Alone * following) return Keys.Race_lost_alone;
        if (!hasSprinted) return Keys.Race_lost_in_the_wind;
        if (beforeFirstTap > (loader.track.isTutorial ? LateAfterLesson : Late)) return Keys.Race_lost_tapped_late;
        if (empty > Empty)
            return fresh >= Weary ? Keys.Race_lost_tapped_early : inTheWind > Windy * following ? Keys.Race_lost_in_the_wind
                : Keys.Not_finished_out_of_breath;
        return player.stamina > Unused * player.maxStamina && tapsWhileSlow < Quick * slow ? Keys.Race_lost_held_back.ToString() : null;
    }

    protected override void OnStarted()
    {
        player = SprintManager.instance!.racerPlayer;
        player.sprintStarted += () => (hasSprinted, fresh) = (true, player.stamina / player.maxStamina);
        SprintManager.instance.minigameCanvas.sprintButtonClicked += Tap;
    }

    protected override void OnPhysicsStep()
    {
        // The review outlives the race, to tell of it.
        if (SprintManager.instance is not { finish.gameOver: false } race) return;
        var seconds = Time.fixedDeltaTime;
        if (player.phase is Phase.Sprint or Phase.Lunge) WatchSprint(seconds);
        if (player.phase != Phase.Follow || player.losingInvoked) return;
        following += seconds;
        if (race.leeward.isExposed) inTheWind += seconds;
    }

    void WatchSprint(float seconds)
    {
        if (player.stamina < Nothing * player.maxStamina) empty += seconds;
        else if (taps == 0) beforeFirstTap += seconds;
        else if (isSlow) slow += seconds;
    }

    void Tap()
    {
        taps++;
        if (isSlow) tapsWhileSlow++;
    }
}
