namespace Game;

/// <summary>Where the parts of a race find each other. One in each race's scene, made before all others.</summary>
[Order(-100)]
public sealed class SprintManager : Component
{
    public static SprintManager? instance { get; private set; }

    /// <summary>Chance in the race. Tests put a seeded one here.</summary>
    public static Random random { get; set; } = new();

    public Road road;
    public Finish finish;
    public Wind wind;
    public Placement placement;
    public Trigger playerStartSprintTrigger;
    public TrackDefinitionsLoader trackDefinitionsLoader;
    public SpeedManager speedManager;
    public RacerPlayer racerPlayer;
    /// <summary>Leads the field.</summary>
    public RacerAIMain racerAIMain;
    /// <summary>The rival between the player and the leader. Some tracks have none.</summary>
    public RacerAIFollower? racerAIAhead;
    public Leeward leeward;
    public MinigameCanvas minigameCanvas;
    public VirtualJoystick virtualJoystick;
    public StaminaManager staminaManager;
    public SprintTracks sprintTracks;
    public OpeningHandler openingHandler;
    public CyclistDresser cyclistDresser;
    public RaceWorld world;

    /// <summary>Longer nobody waits for a jersey.</summary>
    const float LongestDressing = 4;

    readonly TaskCompletionSource begun = new();
    float scaleBeforePause = 1;

    /// <summary>Riders wait until there is a country to ride through, and all have their jerseys on.</summary>
    public bool isRacing { get; private set; }
    /// <summary>The race begins: what a loading screen waits for.</summary>
    public Task ready => begun.Task;

    public Racer GetFirstCyclistAhead() => racerAIAhead.Exists() ? racerAIAhead : racerAIMain;

    protected override void OnCreated()
    {
        if (instance.Exists())
        {
            sceneObject.Destroy();
            return;
        }
        instance = this;
        // Before anything starts: the scene's first frame would be seen as it is, dark and empty.
        if (Window.isOpen) ready.ShowLoadingBar(Keys.Loading, delay: 0, fadeInDuration: 0, alpha: 1).Forget();
        AudioLibrary.instance.minigameSnapshot.TransitionTo(1);
    }

    protected override void OnStarted() => Run(WaitForWorld());

    protected override void OnDestroyed()
    {
        begun.TrySetResult();
        if (instance != this) return;
        instance = null;
        // The race may end while the window is minimised.
        AppManager.SetTimeScale(1, affectAudio: true);
    }

    /// <summary>Nobody loses a race in a window that he doesn't see.</summary>
    protected override void OnAppPaused(bool paused)
    {
        if (paused && isRacing) minigameCanvas.OnClickPause();
        // The dialog may be closing at this moment: it lets the time go on by itself.
        var isPauseShown = minigameCanvas.isPauseShown;
        if (paused) scaleBeforePause = isPauseShown ? minigameCanvas.scaleAfterPause : Time.timeScale;
        AppManager.SetTimeScale(paused || isPauseShown ? 0 : scaleBeforePause, affectAudio: true);
    }

    IEnumerator<Wait?> WaitForWorld()
    {
        if (Window.isOpen)
        {
            yield return Wait.For(world.ready);
            var end = Time.unscaledTime + LongestDressing;
            yield return Wait.Until(() => Racer.racers.TrueForAll(racer => racer.controller.figure.isDressed) || Time.unscaledTime > end);
            world.DrawAhead(withFading: true);
            // Now, and not during the race.
            Device.ReturnMemory();
        }
        isRacing = true;
        begun.TrySetResult();
    }
}
