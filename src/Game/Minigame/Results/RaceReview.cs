namespace Game;

/// <summary>Watches the player's race, to say afterwards what lost it.</summary>
public sealed class RaceReview : Component
{
    /// <summary>Parts of the following in the wind: a mistake, and no shelter at all.</summary>
    const float Windy = 0.3f, Alone = 0.75f;
    /// <summary>Parts of all stamina: too little to begin a sprint with, and too much to end one with.</summary>
    const float Weary = 0.6f, Unused = 0.35f;

    RacerPlayer player;
    float following, inTheWind, fresh = 1;
    bool hasSprinted, isSpent;

    float windShare => following == 0 ? 0 : inTheWind / following;

    /// <summary>What the rider could do better. For a team as strong as the track also that it needn't be ridden.</summary>
    public string Advice(bool hasQuit)
    {
        if (hasQuit) return Keys.Not_finished_race_left;
        var advice = Mistake();
        // Whoever rides for the first time hasn't heard of simulating.
        if (SprintManager.instance!.trackDefinitionsLoader is { powerBalance: < 1 } or { track.isTutorial: true }) return advice ?? Keys.Lose_panel_pro_tip;
        return advice == null ? Keys.Race_lost_strong_team : $"{advice}<br>{Keys.Race_lost_strong_team}";
    }

    string? Mistake()
    {
        if (windShare > Alone) return Keys.Race_lost_alone;
        if (!hasSprinted || windShare > Windy && fresh < Weary) return Keys.Race_lost_in_the_wind;
        if (isSpent) return fresh < Weary ? Keys.Not_finished_out_of_breath : Keys.Race_lost_tapped_early;
        return player.stamina > Unused * player.maxStamina ? Keys.Race_lost_held_back.ToString() : null;
    }

    protected override void OnStarted()
    {
        player = SprintManager.instance!.racerPlayer;
        player.onStaminaRunOut += () => isSpent = true;
        player.sprintStarted += () => (hasSprinted, fresh) = (true, player.stamina / player.maxStamina);
    }

    protected override void OnPhysicsStep()
    {
        // The review outlives the race, to tell of it.
        if (player.phase != Phase.Follow || player.losingInvoked || SprintManager.instance is not { } race) return;
        following += Time.fixedDeltaTime;
        if (race.staminaManager.recharging == StaminaBarCharging.DiminishFollow) inTheWind += Time.fixedDeltaTime;
    }
}
