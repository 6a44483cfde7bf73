namespace Game;

/// <summary>
/// The calm air behind the first rider ahead of the player: in it strength comes back, outside it drains. It trails its
/// rider without leaning or turning.
/// </summary>
public sealed class Leeward : Component
{
    const float FaintAlpha = 0.3f;
    /// <summary>Longer than any swing of a rider who stays on the wheel.</summary>
    const float LongestSwing = 0.6f;
    const float AtTheEnd = 0.4f;

    public Vector3 offsetToGroundTouch = new(0, 0.2f, -0.2f);
    public float playersPedalingAnimSpeedReduction = 0.7f;
    /// <summary>The rider at whose rear wheel the slipstream begins.</summary>
    public RiderFigure groundTouch;
    public Zone zone;
    public Slipstream picture;

    int insideSemaphore;
    StaminaManager staminaManager;
    RacerAIMain racerAI;
    RacerPlayer player;
    float leewardAlphaChangeArea, swinging;

    public event Action? playerEntered, playerExited;

    public bool inside => insideSemaphore > 0;

    /// <summary>
    /// What the player sees and hears of it. Right behind the wheel he swings a little out of the calm air and back, however well he
    /// steers: nobody blames him for that.
    /// </summary>
    public bool isSheltered { get; private set; }
    /// <summary>He is shown that he loses strength.</summary>
    public bool isExposed => staminaManager.recharging == StaminaBarCharging.DiminishFollow && !isSheltered;

    protected override void OnCreated()
    {
        zone.entered += Enter;
        zone.exited += Exit;
    }

    protected override void OnActivated()
    {
        var manager = SprintManager.instance!;
        (staminaManager, racerAI, player) = (manager.staminaManager, manager.racerAIMain, manager.racerPlayer);
        leewardAlphaChangeArea = manager.road.extents * 0.5f;
    }

    protected override void OnDeactivated()
    {
        isSheltered = false;
        if (insideSemaphore < 1) return;
        insideSemaphore = 0;
        racerAI.shouldEvade = false;
        playerExited?.Invoke();
        playerEntered = playerExited = null;
    }

    protected override void OnPhysicsStep()
    {
        transform.rotation = Quaternion.Identity;
        transform.position = groundTouch.rearWheelGround + offsetToGroundTouch;
        var centred = 1 - MathF.Abs(transform.position.X - player.x) / leewardAlphaChangeArea;
        picture.alpha = centred < 0.2f ? FaintAlpha : MathF.Min(centred, 0.9f) + 0.1f;
        if (isMissed) Lose();
        swinging = inside ? 0 : swinging + Time.fixedDeltaTime;
        isSheltered = inside || isSheltered && isOnTheWheel && swinging < LongestSwing;
    }

    /// <summary>In its line, at the very end of the calm air or behind it.</summary>
    bool isOnTheWheel => MathF.Abs(transform.position.X - player.x) < picture.width / 2
        && player.z + Racer.Length / 2 < transform.position.Z - Slipstream.Length + AtTheEnd;

    /// <summary>Whoever steers away from behind a teammate has never been inside, and leaves nothing.</summary>
    bool isMissed => !inside && player.phase == Phase.Follow && staminaManager.recharging == StaminaBarCharging.Stationary
        && MathF.Abs(transform.position.X - player.x) > picture.width / 2;

    void Enter(Body body)
    {
        if (!body.CompareTag(Tags.Player) || player.losingInvoked) return;
        if (insideSemaphore++ >= 1) return;
        racerAI.shouldEvade = true;
        staminaManager.recharging = StaminaBarCharging.Recharge;
        playerEntered?.Invoke();
    }

    void Exit(Body body)
    {
        if (body.CompareTag(Tags.Player) && --insideSemaphore <= 0) Lose();
    }

    void Lose()
    {
        racerAI.shouldEvade = false;
        staminaManager.recharging = StaminaBarCharging.DiminishFollow;
        playerExited?.Invoke();
    }
}
