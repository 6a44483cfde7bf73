namespace Game;

/// <summary>The player's speed in the sprint: it settles to a part of the top speed, and each tap lifts it for a while.</summary>
public sealed class SpeedManager : Component
{
    const float LowPart = 0.4f, SettledPart = 0.7f;

    /// <summary>Parts of the speed range by which it settles in a second, from below and from above.</summary>
    public float convergeUpPerSecond = 0.05f, convergeDownPerSecond = 0.05f;
    /// <summary>What a tap costs, as a part of all stamina, and what it gives in m/s.</summary>
    public float staminaPercentageCostForLift = 0.05f, speedAddPerLift = 0.7f;
    /// <summary>Seconds until a tap has had its effect.</summary>
    public float reachLiftStepAfter = 0.2f;

    public RacerPlayer racerPlayer;
    public StaminaManager staminaManager;

    Vector2 speedRange;
    float speedUpToAddend, addendToConvergeToward;

    /// <summary>A tap would have gone that much beyond the top speed.</summary>
    public event Action<float>? speedOverflowed;

    public bool isSpeedingUp { get; private set; }
    public bool outOfStamina { get; private set; }
    public RacerController playerController => racerPlayer.controller;
    public float baseSpeed => playerController.baseSpeed;
    public float currentSpeed => playerController.currentSpeed;

    protected override void OnCreated()
    {
        (racerPlayer, staminaManager) = (SprintManager.instance!.racerPlayer, SprintManager.instance.staminaManager);
        racerPlayer.onStaminaRunOut += () => outOfStamina = true;
    }

    protected override void OnStarted() => SprintManager.instance!.minigameCanvas.sprintButtonClicked += LiftHandle;

    public void Sprint()
    {
        var top = playerController.maxSpeed;
        speedRange = new(LowPart * top, top);
        addendToConvergeToward = SettledPart * top - baseSpeed;
        staminaManager.recharging = StaminaBarCharging.DiminishSprint;
        StartConverging();
    }

    /// <summary>One tap on the sprint button: costs stamina, brings speed.</summary>
    public void LiftHandle()
    {
        if (outOfStamina) return;
        racerPlayer.AddStaminaPercentage(-staminaPercentageCostForLift);
        SpeedUpPlayer();
    }

    void SpeedUpPlayer()
    {
        if (!isSpeedingUp) speedUpToAddend = currentSpeed - baseSpeed;
        isSpeedingUp = true;
        var most = playerController.fullSprintSpeedAddend;
        var excess = speedUpToAddend >= most ? speedAddPerLift : speedUpToAddend + speedAddPerLift - most;
        if (excess > 0) speedOverflowed?.Invoke(excess);
        // Quick taps add up, also beyond the top: the speed then stays there for longer.
        speedUpToAddend += speedAddPerLift;
        playerController.LerpToAddend(speedUpToAddend, reachLiftStepAfter, finished: StartConverging);
    }

    void StartConverging()
    {
        isSpeedingUp = false;
        var now = playerController.speedAddend;
        var rate = now > addendToConvergeToward ? convergeDownPerSecond : convergeUpPerSecond;
        playerController.LerpToAddendByStep(addendToConvergeToward, rate * (speedRange.Y - speedRange.X));
    }
}
