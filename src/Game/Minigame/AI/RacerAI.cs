namespace Game;

/// <summary>A rival. It begins its sprint by its own watch, not when the player does.</summary>
public abstract class RacerAI : Racer
{
    RaceTimers.Timer? sprintTimer;

    /// <summary>Seconds after the moment at which the player should reach the sprint.</summary>
    public float playerSprintDelay = 1;
    /// <summary>Seconds that its strength lasts; below 0 it lasts to the end.</summary>
    public float wornOutAfterSprint = -1;
    /// <summary>The part of a full sprint's extra speed that this rider reaches.</summary>
    public float sprintSpeedFactor = 0.9f;

    public bool isSprinting => controller.isSprinting;

    protected override void OnStarted()
    {
        base.OnStarted();
        ComputeAndSetStartOfEscapse();
    }

    public void ComputeAndSetStartOfEscapse()
    {
        sprintTimer?.Stop();
        sprintTimer = After(ComputeSprintTriggerTime(), Sprint);
    }

    public float ComputeSprintTriggerTime()
    {
        var (manager, player) = (SprintManager.instance!, SprintManager.instance!.racerPlayer);
        return MathF.Abs(player.z - manager.playerStartSprintTrigger.transform.position.Z) / player.controller.baseSpeed
            + playerSprintDelay;
    }

    public override void Escape()
    {
        phase = Phase.Escape;
        DoEscapeManeuver();
    }

    public override void Sprint()
    {
        if (controller.isSprinting) return;
        base.Sprint();
        phase = Phase.Sprint;
        controller.fullSprintSpeedAddend *= sprintSpeedFactor;
        controller.StartSprint();
        if (wornOutAfterSprint >= 0) After(wornOutAfterSprint, WornOutAfterSprint);
    }

    void WornOutAfterSprint()
    {
        if (finish.gameOver || !controller.isSprinting) return;
        EndSprint();
        controller.EndSprint();
    }
}
