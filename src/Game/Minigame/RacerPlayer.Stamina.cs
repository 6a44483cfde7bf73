namespace Game;

partial class RacerPlayer
{
    const float SlowAddend = -5, SlowDownPerSecond = 0.5f;

    public float maxStamina = 100;
    /// <summary>Seconds until a worn out rider has lost: in the sprint, and before it.</summary>
    public float loseOnStaminaRunOutAfter = 5, loseFollowOnStaminaRunOutAfter = 3;
    /// <summary>Metres before the line from which a rider without stamina doesn't lose any more: he rolls over it.</summary>
    public float finishProximityToNotWornOutLose = 20;
    public bool rubberBandWorking = true;

    public event Action? onStaminaRunOut, onStaminaFull;

    public float stamina { get; private set; }
    /// <summary>The race is as good as lost; stamina no longer changes.</summary>
    public bool losingInvoked { get; private set; }
    public bool outOfStamina => stamina <= 0;

    public void AddStaminaPercentage(float fraction) => AddStamina(maxStamina * fraction);

    public void AddStamina(float amount)
    {
        // Whoever is through the line has nothing more to lose.
        if (losingInvoked || phase == Phase.Finish) return;
        var before = stamina;
        stamina = Math.Clamp(stamina + amount, 0, maxStamina);
        if (stamina >= maxStamina) onStaminaFull?.Invoke();
        else if (stamina <= 0) RunOut(before > 0);
        else rubberBandWorking = true;
    }

    void RunOut(bool justNow)
    {
        if (phase is not (Phase.Lunge or Phase.Finish))
        {
            controller.WornOut();
            controller.Cycle(false);
        }
        onStaminaRunOut?.Invoke();
        if (controller.isSprinting)
        {
            EndSprint();
            cameraController?.GoBackToStart();
            LoseBeforeFinishAfterTime(loseOnStaminaRunOutAfter);
        }
        else if (justNow)
        {
            rubberBandWorking = false;
            PlayerFollowersOutrunPlayer();
            controller.LerpToAddendByStep(SlowAddend, SlowDownPerSecond);
            controller.forbidNextAddendChanges = true;
            LoseBeforeFinishAfterTime(loseFollowOnStaminaRunOutAfter);
        }
    }

    public void LoseBeforeFinishAfterTime(float seconds)
    {
        losingInvoked = true;
        After(seconds, LoseBeforeFinish);
    }

    public void LoseBeforeFinish()
    {
        if (finish.gameOver || MathF.Abs(z - finish.transform.position.Z) < finishProximityToNotWornOutLose) return;
        finish.Lose(false);
        controller.EndSprint();
    }
}
