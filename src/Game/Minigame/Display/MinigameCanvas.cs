/*
 * Runs the display over a race and passes its events on to the riders. OnCreated claims the single
 * instance and OnStarted fetches the race's parts from SprintManager and subscribes to them, so
 * the handlers can rely on those fields. From there the countdown, the sprint trigger, empty
 * stamina and the end of the race each switch the joystick and buttons on or off. Pausing stops
 * time around a dialog, whose answer either resumes the race or loses it.
 */
using SkiaSharp;

namespace Game;

/// <summary>All that lies over the race, and the switch from following to sprinting.</summary>
public sealed partial class MinigameCanvas : Widget
{
    const float PanelDelay = 2.5f, PanelFade = 1.5f;
    const int CountSize = 550, GoSize = 350;
    /// <summary>Each number is gone when the next one comes.</summary>
    const float CountSpeed = 1.8f;

    public static MinigameCanvas? instance { get; private set; }

    /// <summary>Off for films and pictures of the race alone.</summary>
    public static bool showHUD
    {
        get;
        set
        {
            field = value;
            instance?.ApplyShown();
        }
    } = true;

    public Group canvasGroup, staminaAndTachometerPanelCanvasGroup;
    Group tachometerGroup;
    public MinigameHeaderPanel minigameHeaderPanel;
    public Widget openningCountdownSpawnPoint;
    public VirtualJoystick virtualJoystick;
    public StaminaManager staminaManager;
    public Label lastKilometer;
    public Animator lastKilometerAnimator;
    public SprintButton sprintButton;
    public PushButton pauseButton;
    public MinigameTutorial tutorial;
    /// <summary>The question that whoever wants to leave is asked.</summary>
    public LocalText quitQuestion = Keys.Quit_track_q;
    /// <summary>The pause dialog may open.</summary>
    public bool pausable = true;

    /// <summary>
    /// Null until OnStarted has run, which is why OnClickPause tests finish by pattern before it
    /// reads gameOver.
    /// </summary>
    SprintManager manager;
    RacerPlayer racerPlayer;
    Finish finish;
    Leeward leeward;

    public bool isPauseShown { get; private set; }
    /// <summary>How fast time runs when the player goes on.</summary>
    public float scaleAfterPause { get; private set; } = 1;

    /// <summary>Once for each press of the sprint button.</summary>
    public event Action? sprintButtonClicked;
    public event Action? gamePaused, gameUnpaused;

    protected override void OnCreated()
    {
        // A second canvas removes itself before it subscribes to anything, and the first one stays
        // the instance.
        if (instance.Exists())
        {
            sceneObject.Destroy();
            return;
        }
        instance = this;
        Follow(() => Finish.finished += OnRaceEnded, () => Finish.finished -= OnRaceEnded);
        var isTutorial = RuntimeStorage.GetValue<Track?>(RaceKeys.Track, null) is { isTutorial: true };
        tutorial.active = isTutorial;
        if (!isTutorial) lastKilometerAnimator.SetTrigger("Show");
        minigameHeaderPanel.Init();
    }

    protected override void OnStarted()
    {
        ApplyShown();
        manager = SprintManager.instance!;
        (racerPlayer, finish, leeward) = (manager.racerPlayer, manager.finish, manager.leeward);
        lastKilometer.Say(Keys.Last_kilometer.Translate(("{number}", $"{finish.transform.position.Z:0}")));
        manager.playerStartSprintTrigger.playerEntered += OnSprintTriggered;
        racerPlayer.onStaminaRunOut += OnStaminaRunOut;
        sprintButton.clicked += OnClickSprint;
        manager.openingHandler.secondPassed += OnOpeningSecondPassed;
        manager.openingHandler.openingFinished += OnOpeningFinished;
        sprintButton.active = false;
        virtualJoystick.ActiveJoystick(true);
        panelOpacity = 0;
        Run(ShowUI(PanelDelay, PanelFade));
    }

    protected override void OnDestroyed()
    {
        // The comparison matters for a rejected second canvas: its end must not clear the instance
        // that is still in use.
        if (instance == this) instance = null;
    }

    protected override void OnFrame()
    {
        // Past the line the absolute distance would grow again as the rider rolls on, so it is
        // held at 0 once he has finished.
        minigameHeaderPanel.SetDistanceToFinishText(finish.hasPlayerFinished ? 0 : MathF.Abs(racerPlayer.z - finish.transform.position.Z));
        // Nobody sprints while he reads his mail.
        if (!Input.hasFocus && manager.isRacing) OnClickPause();
    }

    /// <summary>The race relies on this order.</summary>
    public void OnSprintTriggered()
    {
        leeward.sceneObject.active = false;
        racerPlayer.Escape();
        racerPlayer.Sprint();
        virtualJoystick.ActiveJoystick(false);
        manager.speedManager.Sprint();
        manager.racerAIMain.Escape();
        // Whoever is already losing when he reaches the trigger gets no button.
        sprintButton.active = !racerPlayer.losingInvoked;
        // The player is left out because he has escaped above.
        foreach (var racer in Racer.racers)
            if (!racer.isPlayer) racer.Escape();
    }

    public void OnStaminaRunOut()
    {
        sprintButton.active = false;
        virtualJoystick.ActiveJoystick(false);
    }

    public void OnRaceEnded()
    {
        panelOpacity = 0;
        sprintButton.active = pauseButton.active = false;
        virtualJoystick.ActiveJoystick(false);
    }

    public void OnOpeningSecondPassed(int secondsLeft)
    {
        ShowCount($"{secondsLeft}", Palette.RaceRed, CountSize);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.countdown);
        if (secondsLeft == 1) lastKilometerAnimator.SetTrigger("Hide");
    }

    public void OnOpeningFinished()
    {
        ShowCount("GO", Palette.RaceGreen, GoSize);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.countdownGo);
        virtualJoystick.ActiveJoystick(true);
    }

    public void OnClickSprint() => sprintButtonClicked?.Invoke();

    /// <summary>
    /// OnFrame calls this in every frame without focus, so isPauseShown has to keep a second dialog
    /// from opening over the first.
    /// </summary>
    public void OnClickPause()
    {
        // Escape also comes in the frame in which the race is there but hasn't begun.
        if (pausable && !isPauseShown && finish is { gameOver: false }) Pause().Forget();
    }

    public void OnClickRestart()
    {
        // The event is static and outlives the scene, so the handler is taken off before the scene
        // is loaded again.
        Finish.finished -= OnRaceEnded;
        SceneLoader.Load(Scenes.active.name).Forget();
    }

    async Task Pause()
    {
        // Set before the first await, so that a further call in the same frame already finds it.
        isPauseShown = true;
        gamePaused?.Invoke();
        // Read before time is stopped, or the race would go on at 0. A race running at 0.5 when
        // paused goes on at 0.5.
        scaleAfterPause = Time.timeScale;
        AppManager.SetTimeScale(0, affectAudio: true);
        var answer = await Dialog.Show(Keys.Pause, quitQuestion, Keys.Quit, Keys.Continue, ButtonStyle.Red, ButtonStyle.Green);
        isPauseShown = false;
        // Comes before the check below: time would otherwise stand still for whatever follows if
        // this canvas was destroyed while the dialog was open.
        AppManager.SetTimeScale(scaleAfterPause, affectAudio: true);
        if (!this.Exists()) return;
        if (answer != DialogButton.First)
        {
            gameUnpaused?.Invoke();
            return;
        }
        // Quitting does not return to the race, so a slowed or quickened pace is dropped before
        // the loss is reported. gameUnpaused is not raised on this way out.
        AppManager.SetTimeScale(1, affectAudio: true);
        finish.Lose(forcedQuit: true);
    }

    void ShowCount(string text, SKColor color, int size)
    {
        var shown = FloatingText.Show(text, color, size, default, openningCountdownSpawnPoint.transform);
        shown.Get<Animator>()!.speed = CountSpeed;
        // So large, the usual outline would fill the figures.
        shown.text.outline = new(Palette.Ink, 0.09f);
    }

    /// <summary>The speedometer stands far from the bars: as one picture they would cover half of the window, which takes long to fade.</summary>
    float panelOpacity { set => staminaAndTachometerPanelCanvasGroup.opacity = tachometerGroup.opacity = value; }

    /// <summary>
    /// Works on the whole canvas, apart from panelOpacity, so hiding and showing the display leaves
    /// a running fade of the panels as it is.
    /// </summary>
    void ApplyShown() => canvasGroup.opacity = showHUD ? 1 : 0;

    IEnumerator<Wait?> ShowUI(float delay, float duration)
    {
        yield return Wait.Seconds(delay);
        // The race can end during the fade. OnRaceEnded has set the panels to 0 then, and going on
        // would bring them back.
        for (var time = 0f; time < duration && !finish.gameOver; time += Time.deltaTime)
        {
            panelOpacity = time / duration;
            yield return null;
        }
        // The loop stops short of full opacity, as its last step is below the duration, so the end
        // value is set here.
        panelOpacity = finish.gameOver ? 0 : 1;
    }
}
