namespace Game;

/// <summary>
/// Shows the camp's world behind the camp screen: it comes and goes with the screen, and follows the finger from side to side.
/// </summary>
public sealed class CampCameraController : Component
{
    /// <summary>In widths of the window.</summary>
    const float RealDrag = 0.04f;
    /// <summary>Seconds for the first picture of the game, which needs all of the processor.</summary>
    const float Head = 0.7f;

    /// <summary>The finger has moved so far that it presses nothing any more.</summary>
    public static bool dragStarted { get; private set; }

    /// <summary>Steps of the camera's way for a whole width of the window.</summary>
    public float dollySpeed = 1;
    float totalDelta;

    /// <summary>Null at the start and before the first race: its building would only slow them down.</summary>
    public CampWorld? world { get; private set; }
    public bool isDragging { get; private set; }
    public CampCyclistsManager rewards { get; } = new();

    protected override void OnCreated()
    {
        Add(rewards);
        Follow(() => BottomPanel.buttonClicked += ResetCameraPosition, () => BottomPanel.buttonClicked -= ResetCameraPosition);
        Follow(() => ScreenManager.screenChanged += ControlVCam, () => ScreenManager.screenChanged -= ControlVCam);
        Follow(() => ScreenManager.transitionProgressed += SetTransitionValue,
            () => ScreenManager.transitionProgressed -= SetTransitionValue);
    }

    /// <summary>Who has played here before comes home, so the camp is built while the splash picture is shown.</summary>
    protected override void OnStarted()
    {
        if (Player.instance == null && Preferences.GetInt(LoadingScreen.LoadNumber) > 0) Run(BuildAhead());
    }

    IEnumerator<Wait?> BuildAhead()
    {
        yield return Wait.Seconds(Head, Clock.Real);
        if (world == null) BuildWorld();
    }

    void BuildWorld()
    {
        sceneObject.Attach(world = new());
        Add(new SponsorBoard(world, DynamicBannerPlace.CampBillboard1, new(4.9f, 0, 10.8f), -0.12f, 4.6f));
        SetOn(false);
        Run(DrawAhead(world));
    }

    /// <summary>While something else is shown and nothing slides, or the first visit would begin with a jolt.</summary>
    IEnumerator<Wait?> DrawAhead(CampWorld world)
    {
        yield return Wait.Until(() => world.ready.IsCompleted && ScreenManager.instance is not { inTransition: true });
        if (!world.enabled) world.DrawAhead();
        // Only then all is loaded, also at the start of the game.
        yield return Wait.Until(static () => ScreenManager.IsInGameplayScreen() && ScreenManager.instance is { inTransition: false });
        Device.ReturnMemory();
    }

    protected override void OnDestroyed() => dragStarted = false;

    public void SetOn(bool on)
    {
        if (world == null) return;
        world.enabled = on;
        if (on) world.shift = default;
    }

    public void SetCameraPosition(float position) => world?.SetPosition(position);

    public void BeginDrag() => (isDragging, totalDelta) = (true, 0);

    public void Drag(float pixels)
    {
        if (!isDragging || world == null) return;
        var delta = pixels / Screen.pixels.X;
        totalDelta += Math.Abs(delta);
        dragStarted |= totalDelta > RealDrag;
        SetCameraPosition(world.position - delta * dollySpeed);
    }

    public void EndDrag() => isDragging = dragStarted = false;

    void ResetCameraPosition(ScreenType clicked)
    {
        if (clicked == ScreenType.Camp && ScreenManager.instance is { inTransition: false }) SetCameraPosition(world?.homePosition ?? 0);
    }

    /// <summary>The world is drawn until another screen covers it.</summary>
    async void ControlVCam(UIScreen? screen)
    {
        if (screen == null || world == null && Player.instance?.IsTutorialComplete(TutorialState.MinigameTutorialFinished) != true) return;
        var toCamp = screen.screenType == ScreenType.Camp;
        if (toCamp)
        {
            if (world == null) BuildWorld();
            SetOn(true);
        }
        else if (ScreenManager.instance is { lastScreenType: not ScreenType.Camp }) SetOn(false);
        await Wait.Until(() => !this.Exists() || ScreenManager.instance is not { inTransition: true });
        if (!this.Exists()) return;
        if (world == null) BuildWorld();
        if (toCamp || ScreenManager.instance?.currentScreenType == ScreenType.Camp) return;
        SetCameraPosition(world!.homePosition);
        SetOn(false);
    }

    /// <summary>The world moves along with its screen.</summary>
    void SetTransitionValue((float min, float max) old, (float min, float max) next, ScreenManager.TransitionDirection direction)
    {
        if (world is not { enabled: true }) return;
        var aside = ScreenManager.instance?.lastScreenType == ScreenType.Camp ? old.min : next.min;
        var canvas = Screen.size * Screen.scale / Screen.pixels;
        world.shift = direction is ScreenManager.TransitionDirection.FromLeft or ScreenManager.TransitionDirection.FromRight
            ? new(aside * canvas.X, 0) : new(0, aside * canvas.Y);
    }
}
