/*
 * Holds the controls of a race and changes them with its phases. The joystick wakes when the
 * opening is over; the sprint trigger then takes it away, sends the riders into their escape and
 * shows the sprint button. That button stays until the stamina runs out or the race ends, and its
 * clicks are passed on through sprintButtonClicked.
 */
namespace Game;

/// <summary>All that lies over the race, and the switch from following to sprinting.</summary>
public sealed partial class MinigameCanvas : Widget
{
    public static MinigameCanvas? instance { get; private set; }

    public VirtualJoystick virtualJoystick;
    public StaminaManager staminaManager;
    public SprintButton sprintButton;
    /// <summary>The pause dialog may open.</summary>
    public bool pausable = true;

    SprintManager manager;

    /// <summary>Once for each press of the sprint button.</summary>
    public event Action? sprintButtonClicked;

    protected override void OnCreated()
    {
        instance = this;
        Finish.finished += OnRaceEnded;
    }

    protected override void OnStarted()
    {
        manager = SprintManager.instance!;
        manager.playerStartSprintTrigger.playerEntered += OnSprintTriggered;
        manager.racerPlayer.onStaminaRunOut += OnStaminaRunOut;
        manager.openingHandler.openingFinished += () => virtualJoystick.ActiveJoystick(true);
        sprintButton.clicked += OnClickSprint;
        sprintButton.active = false;
    }

    protected override void OnDestroyed()
    {
        // A newer canvas may have taken the place already, and must keep it.
        if (instance == this) instance = null;
        // The event is static and outlives the scene: without this it would go on calling a
        // destroyed canvas.
        Finish.finished -= OnRaceEnded;
    }

    /// <summary>The race relies on this order.</summary>
    public void OnSprintTriggered()
    {
        manager.leeward.sceneObject.active = false;
        manager.racerPlayer.Escape();
        manager.racerPlayer.Sprint();
        virtualJoystick.ActiveJoystick(false);
        manager.speedManager.Sprint();
        manager.racerAIMain.Escape();
        sprintButton.active = true;
        // Escape must not add or remove riders, since changing the list breaks off the loop with
        // an exception.
        foreach (var racer in Racer.racers)
            if (!racer.isPlayer) racer.Escape();
    }

    public void OnStaminaRunOut()
    {
        sprintButton.active = false;
        virtualJoystick.ActiveJoystick(false);
    }

    public void OnRaceEnded() => sprintButton.active = false;

    public void OnClickSprint() => sprintButtonClicked?.Invoke();
}
