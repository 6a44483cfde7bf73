/*
 * Leads the player through the race with one coroutine, Teach, which goes along with the phases:
 * steering during the countdown, the film while following, tapping in the sprint. A lesson holds
 * the race with Pause, blocks touches and switches the joystick off; once it is on again, a drag,
 * a lifted finger or a key lets the race go through OnDragResumeFollowTutorial. The coroutine and
 * these handlers share isPaused, the two timers and the flags for the hints. OnFinishedTrack ends
 * it all and restores normal time, and OnDestroyed does so for a race left early.
 */
namespace Game;

/// <summary>
/// Teaches the first race while it is ridden: holds it to explain, gives strength back, and turns the sprint into an exercise
/// in slow motion. The rules of the race stay the same.
/// </summary>
public sealed partial class MinigameTutorial : Widget
{
    const float FirstBubbleAfter = 2.15f, ReadingTime = 1.5f, FirstDragAfter = 2.5f, BubbleSpeed = 3;
    /// <summary>
    /// The rewind needs stamina below 0.7 of the most, within 10 of the sprint trigger: of 100, 69
    /// brings it and 70 doesn't. It then sets the race back by 120.
    /// </summary>
    const float RewindDistance = 10, RewindBelow = 0.7f, RewindBy = 120, StaminaGift = 0.5f;

    public float followGracePeriod = 99, staminaBarGracePeriod = 2.5f, staminaBarRestartGracePeriod = 4;
    /// <summary>Real seconds to hold the race and to let it go.</summary>
    public float pausingDuration = 0.1f, unpausingDuration = 0.1f;
    public float sprintTimeScale = 0.8f, desiredTimeScaleInSprint = 0.01f;
    public float maxSpeedTextShownDuration = 0.7f;

    public Image followOverlay;
    public Group videoRenderer;
    public FilmPlayer followVideo;
    public Label followAfterVideoText, dragBubbleText;
    /// <summary>Lets that text appear as the film goes.</summary>
    public Group afterVideo;
    public Animator tapSprintAnimator, dragCyclistAnimator, dragBubbleAnimator, maxSpeedAnimator;
    public Widget sprintButtonImage;
    public MinigameCanvas minigameCanvas;

    /// <summary>
    /// The physics step at full speed. SetScale multiplies it by the scale, so OnCreated must read
    /// it before the first change.
    /// </summary>
    float startFixedDeltaTime = 0.02f, followTimer, staminaBarTimer;
    bool firstDragTutorialShown, dragBubbleShown, videoFailed, rewound;
    Routine? tutorialCoroutine, pausingCoroutine, firstDragCoroutine, maxSpeedTextCoroutine;
    SprintManager sprintManager;
    SpeedManager speedManager;
    RacerPlayer racerPlayer;

    /// <summary>True when a lesson has stopped the race, false when it goes on.</summary>
    public event Action<bool>? gamePaused;

    /// <summary>
    /// Arrive sets this when the easing is over, not when it begins. Listeners are told at each
    /// assignment, also when the value stays the same.
    /// </summary>
    public bool isPaused
    {
        get;
        private set
        {
            field = value;
            gamePaused?.Invoke(value);
        }
    }

    VirtualJoystick joystick => sprintManager.virtualJoystick;

    protected override void OnCreated()
    {
        startFixedDeltaTime = Time.fixedDeltaTime;
        HideOverlay();
        videoRenderer.opacity = 0;
        videoRenderer.sceneObject.active = false;
        // A film that can't play must not hold the race for ever: TeachFollowing stops waiting
        // when this is set.
        followVideo.errorReceived += (_, _) => videoFailed = true;
    }

    protected override void OnStarted()
    {
        sprintManager = SprintManager.instance!;
        (speedManager, racerPlayer) = (sprintManager.speedManager, sprintManager.racerPlayer);
        joystick.dragged += UserDragged;
        joystick.pointerUp += UserPointerUp;
        sprintManager.staminaManager.staminaRechargedOrFull += StaminaBarRecharged;
        minigameCanvas.sprintButtonClicked += OnSprintButtonClicked;
        speedManager.speedOverflowed += ShowMaxSpeedText;
        // Static events outlive this widget, so each subscription is handed over together with its
        // removal.
        Follow(() => Finish.finished += OnFinishedTrack, () => Finish.finished -= OnFinishedTrack);
        Follow(() => Keyboard.released += OnKeyReleased, () => Keyboard.released -= OnKeyReleased);
        followTimer = followGracePeriod;
        staminaBarTimer = MathF.Max(staminaBarTimer, staminaBarRestartGracePeriod);
        tutorialCoroutine = Run(Teach());
    }

    /// <summary>
    /// OnFinishedTrack clears the routine when it restores the time itself, so then nothing is left
    /// to do here.
    /// </summary>
    protected override void OnDestroyed()
    {
        // Whoever leaves in the middle of a lesson takes no slow motion with him.
        if (tutorialCoroutine != null) SetScale(1);
    }

    protected override void OnAppPaused(bool paused) => isWindowHidden = paused;

    /// <summary>
    /// The lessons are stepped through by hand instead of being started apart, so stopping this one
    /// coroutine also stops the lesson in progress.
    /// </summary>
    IEnumerator<Wait?> Teach()
    {
        yield return null;
        joystick.ActiveJoystick(false);
        while (!sprintManager.isRacing) yield return null;
        for (var steps = TeachSteering(); steps.MoveNext();) yield return steps.Current;
        joystick.ActiveJoystick(true);
        while (racerPlayer.phase == Phase.Opening) yield return null;
        firstDragCoroutine = Run(ShowFirstDrag());
        while (racerPlayer.phase == Phase.Follow)
        {
            // Game time: both timers stand still while the race is held, so after a film they wait
            // until the player rides on.
            followTimer -= Time.deltaTime;
            staminaBarTimer -= Time.deltaTime;
            if (followTimer < 0 || staminaBarTimer < 0)
            {
                for (var steps = TeachFollowing(isRewind: false); steps.MoveNext();) yield return steps.Current;
            }
            if (IsBadlyPrepared())
            {
                for (var steps = TeachFollowing(isRewind: true); steps.MoveNext();) yield return steps.Current;
            }
            yield return null;
        }
        dragCyclistAnimator.sceneObject.active = false;
        while (racerPlayer.phase == Phase.Escape) yield return null;
        yield return Wait.Seconds(2);
        for (var steps = TeachSprint(); steps.MoveNext();) yield return steps.Current;
    }

    /// <summary>Only once: who rides in the wind all the way would come back for ever.</summary>
    bool IsBadlyPrepared() => !rewound && racerPlayer.phase == Phase.Follow && racerPlayer.stamina < RewindBelow * racerPlayer.maxStamina
        && Vector3.Distance(racerPlayer.transform.position, sprintManager.playerStartSprintTrigger.transform.position) < RewindDistance;

    /// <summary>While the start is counted down.</summary>
    IEnumerator<Wait?> TeachSteering()
    {
        yield return Wait.Seconds(FirstBubbleAfter, Clock.Real);
        while (isHeldByPlayer) yield return null;
        // Faster only for rolling in; the division below undoes it, so that rolling off has its
        // usual speed.
        dragBubbleAnimator.speed *= BubbleSpeed;
        dragBubbleAnimator.SetTrigger("RollBackToStart");
        // With 0 the hold comes at once, so isPaused is already true when the loop below tests it.
        Pause(0);
        BlockTouches(true);
        dragCyclistAnimator.sceneObject.active = false;
        dragBubbleShown = true;
        yield return Wait.Seconds(ReadingTime, Clock.Real);
        // OnKeyReleased asks for an active joystick, so no key can end the lesson before the
        // reading time is over.
        joystick.ActiveJoystick(true);
        dragBubbleAnimator.speed /= BubbleSpeed;
        while (isPaused) yield return null;
        joystick.ActiveJoystick(false);
        BlockTouches(false);
        followTimer = followGracePeriod;
    }

    /// <summary>
    /// Runs beside Teach, so that UserDragged can stop it when the player steers before the hint
    /// has come.
    /// </summary>
    IEnumerator<Wait?> ShowFirstDrag()
    {
        yield return Wait.Seconds(FirstDragAfter);
        dragCyclistAnimator.sceneObject.active = true;
        dragCyclistAnimator.SetTrigger("Show");
        firstDragTutorialShown = true;
    }

    /// <summary>A film about the slipstream. Who came to the sprint without strength gets the last stretch once more.</summary>
    IEnumerator<Wait?> TeachFollowing(bool isRewind)
    {
        // This only begins the easing; the loop after the fade waits until the race really stands.
        Pause(pausingDuration);
        joystick.ActiveJoystick(false);
        BlockTouches(true);
        StartVideo();
        dragCyclistAnimator.sceneObject.active = false;
        dragBubbleShown = true;
        for (var steps = FadeVideoIn(); steps.MoveNext();) yield return steps.Current;
        while (!isPaused) yield return null;

        // StartVideo left the film at speed 0, so nothing of it is missed while the dark and the
        // frame fade in.
        followVideo.playbackSpeed = 1;
        if (isRewind)
        {
            rewound = true;
            // The riders and the motorcycle go back by the same distance, so the gaps between them
            // stay.
            foreach (var racer in Racer.racers) racer.MoveByVector(new(0, 0, -RewindBy));
            if (Scenes.active.FindAll<Motorcycle>() is [{ body: var escort }, ..])
                escort.Teleport(escort.transform.position - new Vector3(0, 0, RewindBy));
            // Lets the race run for one physics step with the riders in their new places, then
            // holds it again. Listeners of gamePaused hear false and then true.
            Unpause(0, 1);
            yield return Wait.PhysicsSteps(1);
            Pause(0);
        }
        followAfterVideoText.active = true;
        racerPlayer.AddStaminaPercentage(StaminaGift);
        foreach (var racer in Racer.racers)
            if (racer is RacerAI rival) rival.ComputeAndSetStartOfEscapse();

        while (!videoFailed && !(followVideo.isPrepared && followVideo.timeLeft <= 1)) yield return null;
        // The film has said the rest.
        dragBubbleText.text = Keys.Your_turn_to_steer;
        dragBubbleAnimator.SetTrigger("RollBackToStart");
        // The film fades for about a second, which is what it has left to play at this point.
        for (var steps = FadeVideoOut(); steps.MoveNext();) yield return steps.Current;
        // The race is still held here; from now on the player's own input lets it go.
        joystick.ActiveJoystick(true);
        BlockTouches(false);
        followTimer = followGracePeriod;
        // Who knows the film gets longer to try before it comes again.
        staminaBarGracePeriod *= 2;
        // The grace of 2.5 becomes 5 after the first film and 10 after the second. The timer is
        // raised to it, but a longer one isn't cut.
        staminaBarTimer = MathF.Max(staminaBarTimer, MathF.Max(isRewind ? staminaBarRestartGracePeriod : 0, staminaBarGracePeriod));
        if (isRewind) yield return null;
    }

    void StartVideo()
    {
        // A failure left over from the last film would end the wait for this one at once.
        videoFailed = false;
        afterVideo.opacity = 0;
        followVideo.Stop();
        followVideo.playbackSpeed = 0;
        followVideo.Play();
    }

    IEnumerator<Wait?> FadeVideoIn()
    {
        // From the half dark that HideOverlay leaves this takes about half a second, and the film
        // one more; both in real time, since the race is being held.
        for (var alpha = Opacity; alpha < 1; Opacity = alpha = MathF.Min(1, alpha + Time.unscaledDeltaTime)) yield return null;
        videoRenderer.sceneObject.active = true;
        while (videoRenderer.opacity < 1)
        {
            videoRenderer.opacity = MathF.Min(1, videoRenderer.opacity + Time.unscaledDeltaTime);
            yield return null;
        }
    }

    IEnumerator<Wait?> FadeVideoOut()
    {
        while (videoRenderer.opacity > 0)
        {
            videoRenderer.opacity = MathF.Max(0, videoRenderer.opacity - Time.unscaledDeltaTime);
            afterVideo.opacity = 1 - videoRenderer.opacity;
            yield return null;
        }
        videoRenderer.sceneObject.active = false;
        // Counted apart: the colour keeps only 255 steps, and none of them is the half.
        for (var alpha = Opacity; alpha > HalfDark; Opacity = alpha = MathF.Max(HalfDark, alpha - Time.unscaledDeltaTime))
            yield return null;
    }

    /// <summary>
    /// Steering puts the film off by the full grace period. The hint is stopped if it is still to
    /// come and hidden if it is already there.
    /// </summary>
    void UserDragged()
    {
        followTimer = followGracePeriod;
        dragCyclistAnimator.sceneObject.active = true;
        firstDragCoroutine?.Stop();
        if (firstDragTutorialShown) dragCyclistAnimator.SetTrigger("Hide");
        firstDragTutorialShown = false;
        if (isPaused) OnDragResumeFollowTutorial();
    }

    void UserPointerUp()
    {
        if (isPaused) OnDragResumeFollowTutorial();
    }

    void OnKeyReleased(Key key)
    {
        // The keys form one pattern, so the active joystick is required for all four of them, not
        // just for Key.Right.
        if (key is Key.Space or Key.Enter or Key.Left or Key.Right && joystick.joystickActive) UserPointerUp();
    }

    /// <summary>
    /// Since isPaused stays true until the easing ends, a second drag can come here meanwhile. It
    /// starts the easing anew, and dragBubbleShown keeps the bubble from rolling off twice.
    /// </summary>
    void OnDragResumeFollowTutorial()
    {
        // In other phases only the overlay goes away; a sprint that is held goes on through
        // OnSprintButtonClicked.
        if (racerPlayer.phase is Phase.Opening or Phase.Follow)
        {
            Unpause(unpausingDuration, 1);
            if (dragBubbleShown) dragBubbleAnimator.SetTrigger("RollRight");
            dragBubbleShown = false;
        }
        HideOverlay();
    }

    /// <summary>
    /// Raises the timer if it is lower, and leaves a longer wait as it is.
    /// </summary>
    void StaminaBarRecharged() => staminaBarTimer = MathF.Max(staminaBarTimer, staminaBarGracePeriod);

    void OnFinishedTrack()
    {
        // Comes first, so that no easing changes the scale after it is restored. The routines that
        // would have hidden the texts are gone then too, hence the hiding below.
        StopAll();
        tutorialCoroutine = null;
        if (maxSpeedShown) maxSpeedAnimator.SetTrigger("Hide");
        if (tapShown) tapSprintAnimator.SetTrigger("Hide");
        HideOverlay();
        AppManager.SetTimeScale(1, affectAudio: true);
        Time.fixedDeltaTime = startFixedDeltaTime;
        if (tutorialHand.Exists()) tutorialHand.FadeOut(destroyAfter: true);
    }
}
