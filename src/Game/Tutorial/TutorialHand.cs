namespace Game;

/// <summary>
/// The hand that shows a new player what to press: it comes from the middle of the screen, presses, and comes again until it
/// is told to stop. It moves on real time, so it also points while the game is held.
/// </summary>
public class TutorialHand : Widget
{
    public enum HandVariant { Default, Camp }

    const float Pause = 1, Size = 210, Appearing = 5;
    /// <summary>What the hand points at stays readable.</summary>
    const byte GlowAlpha = 110;
    /// <summary>The fingertip, as a part of the picture. It is what points.</summary>
    static readonly Vector2 tip = new(28.5f / 64, 1 - 3f / 64);

    /// <summary>Units of the parent in a second.</summary>
    public float movingSpeed = 1000;
    public float fadeDuration = 0.5f;
    public Image handBackground, handImage;
    public Picture idleSprite = Icons.Get("hand"), clickedSprite = Icons.Get("handPressed");
    public Group canvasGroup;
    public Widget draggedItem;
    public Image draggedItemBackground, draggedItemIcon;

    HandUse use = HandUse.Step;
    Group turn;
    bool repeat;
    Routine? fading;

    /// <summary>For callers who have to put it over something.</summary>
    public Canvas tutorialHandCanvas { get; private set; }

    public bool isFullyVisible => MathF.Abs(1 - canvasGroup.opacity) < 0.000001f;

    [Template("TutorialHands/TutorialHand")]
    void Build() => Build(Size);

    [Template("TutorialHands/CampTutorialHand")]
    void BuildForCamp() => Build(Size * 1.2f);

    void Build(float size)
    {
        this.At(0, 0, size, size);
        rectTransform.pivot = tip;
        draggedItem = new Box { name = "Dragged" }.At(-size * 0.06f, size * 0.45f, 150, 150);
        handBackground =
            new Image(Skins.RewardGlow) { name = "Glow", takesTouches = false, color = SkiaSharp.SKColors.White.WithAlpha(GlowAlpha) }
                .At(-size * 0.06f, size * 0.45f, size * 1.5f, size * 1.5f);
        handImage = new Image(idleSprite) { name = "Hand", takesTouches = false }.Fill();
        handImage.rectTransform.pivot = tip;
        draggedItem.Add(draggedItemBackground = new Image { takesTouches = false, preserveAspect = true }.Fill(),
            draggedItemIcon = new Image { takesTouches = false, preserveAspect = true }.Fill(14, 14, 14, 14));
        Add(new Canvas(order: 50), canvasGroup = new Group { takesTouches = false },
            new Box { name = "Turn" }.Fill().With(turn = new Group { opacity = 0 }, handBackground, draggedItem, handImage));
    }

    /// <summary>A new hand on what it shall point at. It is seen when it has its turn.</summary>
    public static TutorialHand InstantiateHand(Transform parent, HandVariant variant = HandVariant.Default, HandUse use = HandUse.Step)
    {
        var hand = Address.Instantiate<TutorialHand>($"TutorialHands/{(variant == HandVariant.Default ? "" : variant)}TutorialHand",
            parent.sceneObject)!;
        hand.use = use;
        HandTurns.Join(hand, use);
        return hand;
    }

    /// <summary>A hand that comes again and again as long as something is to be learnt.</summary>
    /// <param name="find">What it points at. None: not now.</param>
    public static IEnumerator<Wait?> PointWhile(Func<bool> isNeeded, Func<Widget?> find, HandUse use = HandUse.Step,
        HandVariant variant = HandVariant.Default)
    {
        TutorialHand? hand = null;
        try
        {
            while (isNeeded())
            {
                // The hand stays where it is as long as its target is there.
                if (hand?.sceneObject is not { destroyed: false, activeInHierarchy: true })
                {
                    hand?.Dispose();
                    hand = null;
                    if (find() is { sceneObject: { destroyed: false, activeInHierarchy: true } } target)
                    {
                        hand = InstantiateHand(target.transform, variant, use);
                        hand.MoveToLocalTargetAndClick(target.transform.GetCenter());
                    }
                }
                yield return null;
            }
        }
        finally
        {
            hand?.Dispose();
        }
    }

    protected override void OnCreated()
    {
        tutorialHandCanvas = Get<Canvas>()!;
        draggedItem.active = false;
        canvasGroup.opacity = 0;
    }

    protected override void OnActivated() => HandTurns.Join(this, use);
    protected override void OnDeactivated() => HandTurns.Leave(this);

    protected override void OnLateFrame()
    {
        turn.opacity = HandTurns.IsTurnOf(this) ? Math.Min(1, turn.opacity + Appearing * Time.unscaledDeltaTime) : 0;
        // Near the lower edge it points from above, or nobody would see more than a finger.
        var goal = sceneObject.parent?.Get<Widget>() is { } target ? target.rectTransform.center.Y : 0;
        handImage.angle = goal - rectTransform.size.Y < BottomPanel.Height - Screen.size.Y / 2 ? 180 : 0;
    }

    public void Set(bool showHandBackground, Picture? draggedItemIcon = null, Picture? draggedItemBackground = null)
    {
        handBackground.active = showHandBackground;
        if (draggedItemIcon != null) this.draggedItemIcon.sprite = draggedItemIcon;
        if (draggedItemBackground != null) this.draggedItemBackground.sprite = draggedItemBackground;
    }

    /// <summary>Shows the hand pressing, without a sound.</summary>
    public void Press() => handImage.sprite = clickedSprite;

    public virtual void Click()
    {
        Press();
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.buttonClick);
    }

    public void ClickAndDrag()
    {
        Click();
        draggedItem.active = true;
    }

    public virtual void ReleaseClick()
    {
        handImage.sprite = idleSprite;
        draggedItem.active = false;
    }

    public Routine FadeIn() => Fade(DoFadeIn());
    public Routine FadeOut(bool destroyAfter) => Fade(DoFadeOut(destroyAfter));

    public IEnumerator<Wait?> DoFadeIn() => ChangeOpacity(1, null);
    public virtual IEnumerator<Wait?> DoFadeOut(bool destroyAfter) => ChangeOpacity(0, destroyAfter ? Dispose : null);

    /// <summary>The middle of the screen.</summary>
    public Transform SetPositionToCanvasCenter()
    {
        var root = tutorialHandCanvas.root;
        rectTransform.position = new(root.rectTransform.center, 0);
        return root.transform;
    }

    public Routine MoveToLocalTarget(Vector3 target) => Run(DoMoveToLocalTarget(target));

    public IEnumerator<Wait?> DoMoveToLocalTarget(Vector3 target)
    {
        var start = rectTransform.localPosition;
        var duration = Vector3.Distance(start, target) / movingSpeed;
        for (var time = 0f; time < duration; time += Time.unscaledDeltaTime)
        {
            rectTransform.localPosition = Vector3.Lerp(start, target, time / duration);
            yield return null;
        }
        rectTransform.localPosition = target;
    }

    public Routine MoveToLocalTargetAndClick(
        Vector3 target, float clickWaitTime = 0.3f, bool awaitFadeIn = false, float delay = 0, bool repeat = true,
        bool destroyAfter = true) =>
        Run(DoMoveToLocalTargetAndClick(target, clickWaitTime, awaitFadeIn, delay, repeat, destroyAfter));

    public IEnumerator<Wait?> DoMoveToLocalTargetAndClick(
        Vector3 target, float clickWaitTime, bool awaitFadeIn, float delay, bool repeat, bool destroyAfter)
    {
        this.repeat = repeat;
        GoToStart(target);
        if (delay > 0) yield return Wait.Seconds(delay, Clock.Real);
        var reading = Wait.Seconds(clickWaitTime, Clock.Real);
        while (true)
        {
            // The hand begins its way when it is seen.
            if (!HandTurns.IsTurnOf(this)) yield return Wait.Until(() => HandTurns.IsTurnOf(this));
            var arriving = FadeIn();
            if (awaitFadeIn) yield return Wait.For(arriving);
            yield return Wait.For(MoveToLocalTarget(target));
            yield return reading;
            Click();
            yield return reading;
            ReleaseClick();
            yield return Wait.For(FadeOut(destroyAfter: false));
            GoToStart(target);
            if (this.repeat) yield return Wait.Seconds(Pause, Clock.Real);
            if (!this.repeat) break;
        }
        if (destroyAfter) Dispose();
    }

    /// <summary>
    /// The middle of the screen. In a wide window that is far away, and full of what the player reads: there it only comes the last part
    /// of the way.
    /// </summary>
    void GoToStart(Vector3 target)
    {
        const float Longest = 100;
        SetPositionToCanvasCenter();
        var way = rectTransform.localPosition - target;
        if (Spread.isWindowWide && way.Length() > Longest) rectTransform.localPosition = target + Longest * Vector3.Normalize(way);
    }

    /// <summary>Ends the hand's moves after the present one.</summary>
    public void Stop() => repeat = false;

    public void Dispose()
    {
        if (this.Exists()) Address.ReleaseInstance(this);
    }

    Routine Fade(IEnumerator<Wait?> steps)
    {
        fading?.Stop();
        return fading = Run(steps);
    }

    IEnumerator<Wait?> ChangeOpacity(float goal, Action? after)
    {
        var start = canvasGroup.opacity;
        for (var time = 0f; time < fadeDuration; time += Time.unscaledDeltaTime)
        {
            canvasGroup.opacity = start + (goal - start) * time / fadeDuration;
            yield return null;
        }
        canvasGroup.opacity = goal;
        after?.Invoke();
    }
}
