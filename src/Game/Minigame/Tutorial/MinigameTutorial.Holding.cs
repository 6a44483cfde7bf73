namespace Game;

/// <summary>Holds the race for a lesson, and lets it go.</summary>
partial class MinigameTutorial
{
    const float HalfDark = 0.5f;

    bool isWindowHidden;

    /// <summary>The player holds the race himself: then no lesson may touch the time.</summary>
    bool isHeldByPlayer => isWindowHidden || minigameCanvas.isPauseShown;

    float Opacity
    {
        get => followOverlay.color.Alpha / 255f;
        set => followOverlay.color = followOverlay.color.WithOpacity(value);
    }

    /// <param name="ease">Real seconds.</param>
    void Pause(float ease)
    {
        pausingCoroutine?.Stop();
        minigameCanvas.pausable = false;
        if (ease > 0) pausingCoroutine = Run(EaseTo(0, -1 / ease, true));
        else Arrive(0, true);
    }

    void Unpause(float ease, float target)
    {
        pausingCoroutine?.Stop();
        minigameCanvas.pausable = true;
        if (ease > 0) pausingCoroutine = Run(EaseTo(target, 1 / ease, false));
        else Arrive(target, false);
    }

    IEnumerator<Wait?> EaseTo(float target, float perSecond, bool paused)
    {
        while (isHeldByPlayer || (perSecond > 0 ? Time.timeScale < target : Time.timeScale > target))
        {
            var next = Time.timeScale + perSecond * Time.unscaledDeltaTime;
            if (!isHeldByPlayer) SetScale(perSecond > 0 ? MathF.Min(next, target) : MathF.Max(next, target));
            yield return null;
        }
        Arrive(target, paused);
    }

    void Arrive(float scale, bool paused)
    {
        SetScale(scale);
        isPaused = paused;
    }

    /// <summary>Also in slow motion there are as many physics steps in a real second.</summary>
    void SetScale(float scale)
    {
        AppManager.SetTimeScale(scale, affectAudio: true);
        Time.fixedDeltaTime = startFixedDeltaTime * scale;
    }

    void BlockTouches(bool on)
    {
        followOverlay.takesTouches = on;
        if (on) followOverlay.active = true;
    }

    void HideOverlay()
    {
        followOverlay.active = followAfterVideoText.active = false;
        followOverlay.takesTouches = true;
        Opacity = HalfDark;
    }
}
