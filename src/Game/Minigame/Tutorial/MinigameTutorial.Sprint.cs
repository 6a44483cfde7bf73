/*
 * Runs the sprint lesson for as long as the phase is Sprint. Each frame TeachSprint checks the tap
 * prompt and lets EaseScale move the time scale toward desiredTimeScaleInSprint, which
 * OnSprintButtonClicked raises with each tap. The hand moves in a coroutine of its own, and the
 * text for full speed comes from an event through ShowMaxSpeedText. The lesson leaves the time
 * scale as it is when it ends; OnFinishedTrack brings back normal time.
 */
namespace Game;

/// <summary>The sprint in slow motion: every tap makes it faster, until the player has the rhythm.</summary>
partial class MinigameTutorial
{
    const float SpeedBorder = 0.95f, ScaleStep = 0.3f, ScalePerTap = 0.15f, HandPause = 0.7f, HandPress = 0.2f;

    TutorialHand? tutorialHand;
    /// <summary>
    /// OnFinishedTrack stops the coroutines and reads these to know what is still to be hidden.
    /// </summary>
    bool tapShown, maxSpeedShown;

    IEnumerator<Wait?> TeachSprint()
    {
        if (racerPlayer.phase != Phase.Sprint) yield break;
        var usualScale = Time.timeScale;
        CreateHand();
        SetTapPrompt(true);
        while (racerPlayer.phase == Phase.Sprint)
        {
            var speed = Math.Clamp(racerPlayer.relativeSpeed, 0, 1);
            var isWon = sprintManager.finish.firstRacer;
            // The winner is filmed already, and the race ends without more taps.
            if (isWon) desiredTimeScaleInSprint = sprintTimeScale;
            if ((isWon || speed > SpeedBorder) && tapShown) SetTapPrompt(false);
            else if (!isWon && speed <= SpeedBorder && !tapShown && !racerPlayer.outOfStamina) SetTapPrompt(true);
            if (!isHeldByPlayer) EaseScale(usualScale);
            yield return null;
        }
        if (tapShown) SetTapPrompt(false);
        tutorialHand?.FadeOut(destroyAfter: true);
    }

    void EaseScale(float usual)
    {
        float Part(float scale) => usual == 0 ? 0 : Math.Clamp(scale / usual, 0, 1);
        // Counted in real time, or slow motion would slow its own easing: from 1 down to 0.01
        // takes about 3.3 seconds.
        var step = ScaleStep * Time.unscaledDeltaTime;
        var wanted = Part(desiredTimeScaleInSprint);
        SetScale(Part(Time.timeScale + (Part(Time.timeScale) > wanted ? -step : step)));
    }

    void CreateHand()
    {
        tutorialHand = TutorialHand.InstantiateHand(transform);
        var button = sprintButtonImage.rectTransform;
        tutorialHand.rectTransform.position = new(button.center, 0);
        tutorialHand.angle = 180;
        tutorialHand.rectTransform.anchoredPosition += new Vector2(-button.width, button.width) / 6;
        tutorialHand.Set(showHandBackground: false);
        Run(MoveHand(tutorialHand));
    }

    static IEnumerator<Wait?> MoveHand(TutorialHand hand)
    {
        var (pause, press) = (Wait.Seconds(HandPause, Clock.Real), Wait.Seconds(HandPress, Clock.Real));
        hand.FadeIn();
        while (hand.Exists())
        {
            yield return pause;
            // The hand may have been destroyed or faded out during the wait.
            if (!hand.Exists() || !hand.isFullyVisible) continue;
            hand.Press();
            yield return press;
            hand.ReleaseClick();
        }
    }

    void SetTapPrompt(bool shown)
    {
        tapShown = shown;
        tapSprintAnimator.SetTrigger(shown ? "Show" : "Hide");
        if (!tutorialHand.Exists()) return;
        if (shown) tutorialHand.FadeIn();
        else tutorialHand.FadeOut(destroyAfter: false);
    }

    void OnSprintButtonClicked()
    {
        if (isPaused) Unpause(unpausingDuration, sprintTimeScale);
        // From 0.01 the taps give 0.16, 0.31, 0.46, 0.61, 0.76 and then the limit of 0.8.
        desiredTimeScaleInSprint = MathF.Min(sprintTimeScale, desiredTimeScaleInSprint + ScalePerTap);
    }

    void ShowMaxSpeedText(float excess)
    {
        // Whoever rides without lessons has switched them off.
        if (!active) return;
        // While the text is still up only its waiting starts anew, so it stays for the full time
        // after the last call.
        if (maxSpeedTextCoroutine is { running: true }) maxSpeedTextCoroutine.Stop();
        else maxSpeedAnimator.SetTrigger("Show");
        maxSpeedShown = true;
        maxSpeedTextCoroutine = Run(HideMaxSpeedText());
    }

    IEnumerator<Wait?> HideMaxSpeedText()
    {
        yield return Wait.Seconds(maxSpeedTextShownDuration);
        maxSpeedShown = false;
        maxSpeedAnimator.SetTrigger("Hide");
    }
}
