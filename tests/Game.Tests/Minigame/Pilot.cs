namespace Game.Tests;

/// <summary>
/// Plays as people do: steers after what it saw a moment ago, and taps. Some watch their strength, others only their thumb.
/// </summary>
sealed record Pilot(string name, float reaction, float tapsPerSecond, float keepsStamina, bool savesTaps)
{
    const float LooksAhead = 0.55f, Careless = 0.25f;

    public static readonly Pilot
        Skilled = new("skilled", 0.25f, 6, 0, true), Average = new("average", 0.38f, 5, 0.05f, true), Casual = new("casual", 0.5f, 3.5f, -1, false),
        Idle = new("idle", 0, 0, 0, false);

    readonly Queue<(float at, float x)> seen = new();
    float goal, nextTap;

    /// <summary>The same player in the next race, with nothing of the last one in mind.</summary>
    public Pilot Rested() => new(name, reaction, tapsPerSecond, keepsStamina, savesTaps);

    public void Play(SprintManager race, float now)
    {
        if (tapsPerSecond == 0) return;
        var player = race.racerPlayer;
        if (player.phase == Phase.Follow) Steer(race, player, now);
        if (player.phase is not (Phase.Sprint or Phase.Lunge) || now < nextTap) return;
        // Its rhythm is its own, not that of the frames.
        nextTap = MathF.Max(nextTap, now - 0.1f) + 1 / tapsPerSecond;
        var part = player.stamina / player.maxStamina;
        if (part <= keepsStamina || savesTaps && player.relativeSpeed > 0.96f) return;
        race.minigameCanvas.OnClickSprint();
    }

    void Steer(SprintManager race, RacerPlayer player, float now)
    {
        seen.Enqueue((now, race.GetFirstCyclistAhead().x));
        while (seen.Peek().at <= now - reaction) goal = seen.Dequeue().x;
        var soon = player.x + MathF.Sin(player.myRigidbody.yaw) * player.currentSpeed * LooksAhead;
        var miss = goal - soon;
        player.controller.noInput = MathF.Abs(miss) < Careless;
        player.controller.SetXInput(player.controller.noInput ? 0 : Math.Clamp(miss, -1, 1));
    }
}
