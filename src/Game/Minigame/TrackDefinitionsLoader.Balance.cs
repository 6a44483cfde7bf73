/*
 * Turns powerBalance and the track's numbers into the width of the leeward, the player's stamina
 * at the start and the rates at which stamina and speed change. OnStarted calls the three methods
 * after the riders are placed. They write into objects the race shares, and
 * followRechargePerSecond is multiplied in place, so a second call would compound it.
 */
namespace Game;

/// <summary>What the power of the team changes.</summary>
partial class TrackDefinitionsLoader
{
    const float UsualWidth = 2, LeewardLength = 2;

    void SetLeewardWidth()
    {
        // With limits of 2 and 4, a balance of 0.5 gives 3; from 1 on the clamp gives 4, and the
        // tenth on top makes 4.4.
        var width = Defs.isInitialized && Defs.game is { max_leeward_width: > 0 } game
            ? game.min_leeward_width + Math.Clamp(powerBalance, 0, 1) * (game.max_leeward_width - game.min_leeward_width)
            : UsualWidth;
        if (powerBalance >= 1) width += width / 10;
        var shape = manager.leeward.Get<CuboidGenerator>()!;
        var middle = shape.vertices[0].X;
        shape.vertices[0] = shape.vertices[1] = new(middle, 0);
        (shape.vertices[2], shape.vertices[3]) = (new(middle + width / 2, -LeewardLength), new(middle - width / 2, -LeewardLength));
        shape.RegenerateLeeward();
    }

    void SetStartingStamina()
    {
        // At a base of 0.35 and a balance of 0.5 the start is 0.675 of the most.
        var most = racerPlayer.maxStamina;
        var start = (startingStaminaBase + (1 - startingStaminaBase) * powerBalance) * most;
        // Alone one starts less fresh.
        if (cyclists.Count < 2) start = MathF.Min(start, (track.isTutorial ? 0.7f : 0.85f) * most);
        racerPlayer.AddStamina(start);
    }

    void SetStaminasAffecters()
    {
        var (stamina, speed) = (staminaManager, manager.speedManager);
        stamina.followDiminishPerSecond = track.stamina_drain_follow_per_sec;
        stamina.sprintDiminishPerSecond = track.stamina_drain_sprint_per_sec;
        speed.convergeDownPerSecond = track.sprint_speed_converge_down_per_sec;
        speed.staminaPercentageCostForLift = track.stamina_drain_sprint_per_click;
        speed.speedAddPerLift = track.sprint_speed_boost_per_click;
        stamina.followRechargePerSecond *= track.id_track switch { 1 => 3, 2 => 1.7f, _ => 1 };
        if (powerBalance >= 1)
        {
            speed.staminaPercentageCostForLift *= 0.8f;
            speed.speedAddPerLift *= 1.2f;
            stamina.followDiminishPerSecond *= 0.85f;
            stamina.followRechargePerSecond *= 2;
        }
        var bicycle = racerPlayer.controller;
        // Together with baseSpeed this makes 1.2 times maxSpeed.
        if (powerBalance >= 1.2f) bicycle.fullSprintSpeedAddend = 1.2f * bicycle.maxSpeed - bicycle.baseSpeed;
    }
}
