using System.Numerics;

namespace Game.Tests;

/// <summary>
/// Plays as people do: steers after what it saw a moment ago, and taps. Who watches the bar saves strength for the line.
/// </summary>
sealed record Pilot(string name, float reaction, float tapsPerSecond, float keepsStamina)
{
    public static readonly Pilot Skilled = new("skilled", 0.25f, 6, 0.01f), Average = new("average", 0.38f, 5, 0.06f), Casual = new("casual", 0.5f, 3.5f, -1);

    readonly Queue<(float at, float ahead)> seen = new();
    float steering, nextTap;

    public void Play(SprintManager race, float now)
    {
        var player = race.racerPlayer;
        if (player.phase == Phase.Follow) Steer(race, player, now);
        if (player.phase is not (Phase.Sprint or Phase.Lunge) || now < nextTap) return;
        nextTap = now + 1 / tapsPerSecond;
        if (player.stamina / player.maxStamina > keepsStamina) race.minigameCanvas.OnClickSprint();
    }

    void Steer(SprintManager race, RacerPlayer player, float now)
    {
        seen.Enqueue((now, race.GetFirstCyclistAhead().x - player.x));
        while (seen.Peek().at < now - reaction) steering = seen.Dequeue().ahead;
        var isNear = MathF.Abs(steering) < 0.2f;
        player.controller.noInput = isNear;
        player.controller.SetXInput(isNear ? 0 : Math.Clamp(steering * 1.2f, -1, 1));
    }
}
