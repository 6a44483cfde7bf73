/*
 * Opens screens on request and swaps them, at once or with a slide. A request ends up in
 * ActivateScreen(Intent), which opens the new screen and hands it to Arrive; that calls
 * FinishTransition directly when no slide is needed, otherwise Slide moves both screens frame by
 * frame and calls it at the end. inTransition locks out further requests meanwhile. During a slide
 * currentScreen is still the one that leaves, while currentScreenType already names the one that
 * comes. The first screen is taken from the RuntimeStorage.
 */
namespace Game;

/// <summary>Shows one full screen at a time and slides to the next one, by the places of both on a grid.</summary>
[Order(-10)]
public partial class ScreenManager : Widget
{
    public enum TransitionDirection { FromLeft, FromRight, FromTop, FromBottom }

    public BackStackHandler backStackHandler;
    public RectTransform container;
    /// <summary>While screens slide nobody can aim at anything, and the one that leaves has done its work.</summary>
    Widget cover;
    public Canvas canvas;
    public CameraManager cameraManager;
    public TopPanel topPanel;
    public BottomPanel bottomPanel;
    public FeatureAvailability? campAvailability = LocalDefs.instance.campAvailability;
    public float transitionDuration = 1;
    public bool verboseInRelease = true, verboseInDevelopment;

    public static ScreenManager? instance { get; private set; }
    /// <summary>
    /// Setting it also switches the cover, so touches are blocked just as long as requests are.
    /// </summary>
    public bool inTransition { get; private set => cover.active = field = value; }
    public Wait whileInTransition => Wait.Until(() => !inTransition);
    public ScreenType currentScreenType { get; private set; }
    public UIScreen? currentScreen { get; private set; }
    public ScreenType lastScreenType { get; private set; }

    /// <summary>
    /// Listeners of screenChanged get null when the screen could not be instantiated;
    /// screenTransitionFinished isn't raised then.
    /// </summary>
    public static event Action<UIScreen?>? screenChanged, screenTransitionFinished;
    public static event Action<UIScreen?, Bundle>? screenChangedWithPayload;
    public static event Action<(float min, float max), (float min, float max), TransitionDirection>? transitionProgressed;

    /// <summary>
    /// Worked out on each call, so the root follows the camp's availability. Without a rule for it
    /// the camp counts as available.
    /// </summary>
    public ScreenType rootScreenType => campAvailability == null || campAvailability.isAvailable ? ScreenType.Camp : ScreenType.Roadmap;

    protected override void OnCreated()
    {
        // A second manager gives way to the living first one and takes its whole scene object with
        // it.
        if (instance.Exists() && instance != this)
        {
            sceneObject.Destroy();
            return;
        }
        instance = this;
    }

    protected override void OnStarted()
    {
        // A surplus manager must not use up the start values meant for the real one.
        if (instance != this) return;
        var type = RuntimeStorage.GetValue(SceneLoader.startScreen, ScreenType.Splash);
        var payload = RuntimeStorage.GetValue<Bundle?>(SceneLoader.startScreenPayload, null);
        // The values serve one start only. Left in place, they would open the same screen again
        // whenever this scene is loaded without new ones.
        RuntimeStorage.Remove(SceneLoader.startScreen);
        RuntimeStorage.Remove(SceneLoader.startScreenPayload);
        ActivateScreen(type, payload);
    }

    protected override void OnDestroyed()
    {
        currentScreen = null;
        currentScreenType = ScreenType.None;
        // A surplus manager is destroyed too, and must not unregister the one that stays.
        if (instance == this) instance = null;
    }

    public void ActivateScreen(ScreenType type) => ActivateScreen(new Intent(type));
    public void ActivateScreen(ScreenType type, Bundle? payload) => ActivateScreen(new Intent(type).PutExtras(payload));

    public void ActivateScreen(ScreenType type, params (string key, object? value)[] payload) =>
        ActivateScreen(type, IntentFlags.None, payload);

    public void ActivateScreen(ScreenType type, IntentFlags flags, params (string key, object? value)[] payload)
    {
        var intent = new Intent(type).PutFlags(flags);
        foreach (var (key, value) in payload) intent.PutExtra(key, value);
        ActivateScreen(intent);
    }

    /// <summary>Leads back to a screen from one that nobody wants to see again: the way back doesn't lead there.</summary>
    public void ReturnTo(ScreenType type, params (string key, object? value)[] payload)
    {
        currentScreen?.intent.PutFlags(IntentFlags.NoHistory);
        ActivateScreen(type, IntentFlags.ClearTop, payload);
    }

    public void ActivateRootScreen(Bundle? payload = null) =>
        ActivateScreen(new Intent(rootScreenType).PutExtras(payload).PutFlags(IntentFlags.NewRoot));

    public void ActivateScreen(Intent intent)
    {
        // The request is dropped, not queued. Whoever needs it to get through waits for
        // whileInTransition first.
        if (inTransition) return;
        // After a change of the language he goes on where he was.
        if (IsInGameplayScreen() && intent.screenType != ScreenType.Loading) AbstractPopup.MakeWay();
        if (intent.screenType == currentScreenType)
        {
            // The screen that is shown may take the intent itself: when LeadTo returns true,
            // nothing is opened. Otherwise a new screen of the same type replaces it.
            if (!currentScreen.Exists() || currentScreen.LeadTo(intent)) return;
            intent.PutFlags(IntentFlags.ClearTop);
        }
        // Holds for whatever way leads to the root, not just for ActivateRootScreen.
        if (intent.screenType == rootScreenType) intent.PutFlags(IntentFlags.NewRoot);
        lastScreenType = currentScreenType;
        // Set before Open, so a request made from within the new screen's Init is dropped.
        inTransition = true;
        if (verboseInRelease) Log.Info($"Transitioning from {currentScreenType} to {intent.screenType}");
        var next = Open(intent);
        // Without a slide FinishTransition runs inside this call: its listeners still see the old
        // currentScreenType, and hear screenTransitionFinished before screenChanged.
        Arrive(next);
        currentScreenType = intent.screenType;
        AudioPlayer.PlayOneShotSfx2D(ScreenSounds.all.GetValueOrDefault(intent.screenType));
        screenChanged?.Invoke(next);
        screenChangedWithPayload?.Invoke(next, intent.payload);
    }

    public QuickMenu? openMenu => currentScreen.Exists() && currentScreen.quickMenu is { showingOrShown: true } menu ? menu : null;

    public void GoBack() => backStackHandler.GoBack();
    public bool CanGoBack() => backStackHandler.CanGoBack();

    /// <summary>False while the game starts or asks for a name: then neither play time nor notices run.</summary>
    public static bool IsInGameplayScreen() => instance?.currentScreen is { } shown && shown.screenType
        is not (ScreenType.None or ScreenType.Splash or ScreenType.Login or ScreenType.Loading or ScreenType.ForcedUpdate
            or ScreenType.Username);

    /// <summary>What a race has brought waits to be claimed: over the home scene, or on a screen of its own.</summary>
    public static bool IsResultShown() => instance?.currentScreenType == ScreenType.AfterSimulation
        || BackButtonController.instance?.first is Debriefing or DebriefingBonusMinigame;

    /// <summary>
    /// The two ranges share an edge, so the screens move as one strip. From the right at 0.25 the
    /// old one is at (-0.25, 0.75) and the next at (0.75, 1.75); at 1 they are at (-1, 0) and (0,
    /// 1).
    /// </summary>
    public static ((float min, float max) old, (float min, float max) next) GetAnchorsInTransition(float fraction,
        TransitionDirection direction) => direction switch
        {
            TransitionDirection.FromLeft or TransitionDirection.FromBottom => ((fraction, fraction + 1), (fraction - 1, fraction)),
            TransitionDirection.FromRight or TransitionDirection.FromTop => ((-fraction, 1 - fraction), (1 - fraction, 2 - fraction)),
            _ => default,
        };

    public void StartTransition(UIScreen screen, TransitionDirection direction) => Run(Slide(screen, direction));

    public void FinishTransition(UIScreen screen)
    {
        if (currentScreen.Exists())
        {
            currentScreen.Discard();
            Address.ReleaseInstance(currentScreen);
        }
        // Cleared before the screen and the listeners are told, so the check in ActivateScreen
        // doesn't turn down what they ask for.
        inTransition = false;
        currentScreen = screen;
        screen.SetHorizontalAnchors(0, 1);
        screen.SetVerticalAnchors(0, 1);
        screen.OnTransitionFinished();
        screenTransitionFinished?.Invoke(screen);
    }

    UIScreen? Open(Intent intent)
    {
        var next = Address.Instantiate<UIScreen>($"Screens/{intent.screenType}Screen", container.sceneObject);
        if (next == null) return null;
        // The screen's own flags join before Init and before the history check, so both go by the
        // full set.
        intent.PutFlags(next.defaultIntentFlags);
        next.Init(intent);
        // An intent that comes out of the history isn't entered a second time.
        if (!intent.HasFlags(IntentFlags.LaunchedFromHistory)) backStackHandler.AddToHistory(intent);
        return next;
    }

    void Arrive(UIScreen? next)
    {
        if (next == null)
        {
            // Nothing was opened: the lock is lifted and the old screen stays.
            inTransition = false;
            return;
        }
        if (!currentScreen.Exists() || currentScreen.gridPosition == next.gridPosition)
        {
            FinishTransition(next);
            return;
        }
        var (from, to) = (currentScreen.gridPosition, next.gridPosition);
        // A difference in height decides before one in width: from (0, 0) to (1, 1) the screen
        // comes from the top, from (2, 0) to (0, 0) from the left.
        StartTransition(next, from.y != to.y
            ? to.y > from.y ? TransitionDirection.FromTop : TransitionDirection.FromBottom
            : to.x > from.x ? TransitionDirection.FromRight : TransitionDirection.FromLeft);
    }

    IEnumerator<Wait?> Slide(UIScreen next, TransitionDirection direction)
    {
        var sideways = direction is TransitionDirection.FromLeft or TransitionDirection.FromRight;
        currentScreen?.OnTransitionStarted(false);
        next.OnTransitionStarted(true);
        for (var t = 0f; t < transitionDuration;)
        {
            t += Time.deltaTime;
            // The fraction is capped at 1, so a long frame can't overshoot. With a duration of
            // 0.24 and frames of 0.1 it runs 0.42, 0.83, 1.
            var (old, arriving) = GetAnchorsInTransition(Math.Min(t / transitionDuration, 1), direction);
            // Asked anew each frame, as the leaving screen may be destroyed on the way.
            if (currentScreen.Exists()) Place(currentScreen, old);
            Place(next, arriving);
            transitionProgressed?.Invoke(old, arriving, direction);
            yield return null;
        }
        FinishTransition(next);

        void Place(UIScreen screen, (float min, float max) at)
        {
            // In a wide window a backdrop reaches over the sides, so it has farther to go.
            var more = at.min * 2 * Screen.sideMargin / Screen.Width;
            // With a margin of 100 in a width of 1000, a screen leaving to the left ends at (-1.2,
            // -0.2) instead of (-1, 0). At a minimum of 0 nothing is added, so the arriving one
            // still comes to rest at (0, 1).
            if (sideways) screen.SetHorizontalAnchors(at.min + more, at.max + more);
            else screen.SetVerticalAnchors(at.min, at.max);
        }
    }
}
