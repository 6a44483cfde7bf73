namespace Game;

public enum StaminaBarCharging { Stationary, Recharge, DiminishFollow, DiminishSprint }

/// <summary>The player's stamina comes and goes, and its bar shows it. The rates are parts of all stamina in a second.</summary>
public sealed partial class StaminaManager : Widget
{
    public float followRechargePerSecond = 0.015f, followDiminishPerSecond = 0.2f, sprintDiminishPerSecond = 0.015f;
    /// <summary>Parts of the bar in a second by which the marker follows a loss.</summary>
    public float indicatorSpeed = 0.1f;

    RacerPlayer racerPlayer;
    float indicatorAtPercentage;

    /// <summary>In every step in which the stamina grows or is full.</summary>
    public event Action? staminaRechargedOrFull;

    public StaminaBarCharging recharging { get; set; }

    protected override void OnStarted()
    {
        racerPlayer = SprintManager.instance!.racerPlayer;
        racerPlayer.onStaminaRunOut += OnStaminaRunOut;
        racerPlayer.onStaminaFull += OnStaminaFull;
        SprintManager.instance.finish.racerFinished += OnRacerFinished;
        indicatorAtPercentage = racerPlayer.stamina / racerPlayer.maxStamina;
    }

    protected override void OnPhysicsStep()
    {
        if (SprintManager.instance is not { isRacing: true }) return;
        var seconds = Time.fixedDeltaTime;
        if (recharging is StaminaBarCharging.Stationary or StaminaBarCharging.Recharge) staminaRechargedOrFull?.Invoke();
        var rate = recharging switch
        {
            StaminaBarCharging.Recharge => followRechargePerSecond,
            StaminaBarCharging.DiminishFollow => -followDiminishPerSecond,
            StaminaBarCharging.DiminishSprint => -sprintDiminishPerSecond,
            _ => 0,
        };
        if (rate != 0) racerPlayer.AddStaminaPercentage(rate * seconds);
    }

    protected override void OnFrame()
    {
        var now = racerPlayer.stamina / racerPlayer.maxStamina;
        var step = -indicatorSpeed * Time.deltaTime;
        var difference = now - indicatorAtPercentage;
        indicatorAtPercentage += racerPlayer.phase == Phase.Sprint && difference > step ? difference : step;
        Show(now, MathF.Max(indicatorAtPercentage, now));
    }

    void OnStaminaFull()
    {
        if (recharging == StaminaBarCharging.Recharge) recharging = StaminaBarCharging.Stationary;
    }

    void OnStaminaRunOut() => outOfStaminaAnimator.SetTrigger("Show");

    void OnRacerFinished(Racer racer, bool isPlayer)
    {
        if (isPlayer) outOfStaminaAnimator.SetTrigger("Hide");
    }
}
