/*
 * Keeps the lit area button, the quick menu and the bar's visibility in step with the open screen.
 * A press comes through HandleClick, which lights the button and asks ScreenManager for the
 * screen; when the screen changes, by this way or another, SetBottomPanel brings the bar in line
 * with it. Both change the lit button through Light, so that activeButton and the button's own
 * flag agree. The widgets used here are made by Build, and Lay fits them to the window width.
 */
namespace Game;

/// <summary>The bar with the main areas at the lower edge, and where rewards for the board and the gym land.</summary>
public partial class BottomPanel : Widget
{
    const string SHOW_BOOL = "Show", HIDDEN_STATE = "Hidden";
    bool isWide;

    public Animator animator;
    public List<BottomPanelButton> panelButtons = [];
    public FeatureAvailability? worldMapAvailability = LocalDefs.instance.worldMapAvailability;
    public Widget roadmapEventLabel;
    public QuickMenu quickMenu;
    public ShowQuickMenuButton showQuickMenuButton { get; private set; }
    public bool shown { get; private set; }
    public BottomPanelButton? activeButton;

    public static event Action<ScreenType>? buttonClicked;
    public bool isQuickMenuButtonActive => showQuickMenuButton.sceneObject.active;

    protected override void OnCreated()
    {
        Follow(() => ScreenManager.screenChanged += SetBottomPanel, () => ScreenManager.screenChanged -= SetBottomPanel);
        SetBottomPanel(ScreenManager.instance?.currentScreen);
    }

    protected override void OnStarted()
    {
        foreach (var button in panelButtons) button.clicked += HandleClick;
        showQuickMenuButton.clicked += ToggleQuickMenu;
        quickMenu.showStateChanged += showQuickMenuButton.SetClicked;
    }

    protected override void OnFrame()
    {
        // Lay runs only in the frame in which the window crosses between narrow and wide; the
        // assignment inside the call keeps the next frame from doing it again.
        if (isWide != Spread.isWindowWide) Lay(isWide = !isWide);
    }

    public BottomPanelButton? GetButton(ScreenType type) => panelButtons.Find(button => button.RepresentsScreen(type));

    public void SetBottomPanel(UIScreen? screen)
    {
        // Set before the event label is updated: that method reads it, and touches the screen only
        // when it is true, which rules out null.
        shown = screen is { showBottomPanel: true };
        animator.SetBool(SHOW_BOOL, shown);
        SetRoadmapButtonEventLabelVisibility(screen);
        // A screen without a button, or no screen at all, leaves no button lit. One listed in the
        // button's additionalScreenTypes keeps it lit.
        if (activeButton != null && (screen == null || !activeButton.RepresentsScreen(screen.screenType))) Light(null);
        quickMenu.Show(false, immediate: true);
        if (screen != null && GetButton(screen.screenType) is { isClicked: false } button) Light(button);
    }

    /// <summary>Tells of an event that the player is strong enough for.</summary>
    public void SetRoadmapButtonEventLabelVisibility(UIScreen? screen) =>
        roadmapEventLabel.active = shown && worldMapAvailability?.isAvailable != false && screen!.screenType != ScreenType.Roadmap
            && Player.instance?.hasEvent == true;

    /// <summary>Where a flying reward ends that has no counter in the top panel.</summary>
    public Vector2 GetResourceWorldDestination(ResourceType type)
    {
        var forBoard = type is ResourceType.tech_points or ResourceType.tech_bike || type.ToString().StartsWith("merge_item");
        var forGym = type is ResourceType.tier_upgraders or ResourceType.cyclist || type.ToString().StartsWith("skill_point");
        if (!forBoard && !forGym) throw new ArgumentOutOfRangeException(nameof(type), type, "This reward has a counter of its own");
        var button = GetButton(forBoard ? ScreenType.Merge : ScreenType.Gym);
        // When the area's tab is missing or hidden, the reward flies to the menu button instead.
        return button is { sceneObject.activeInHierarchy: true } ? button.rectTransform.center : showQuickMenuButton.rectTransform.center;
    }

    void HandleClick(BottomPanelButton button)
    {
        // During a transition a press is dropped whole: no event, no closing of the menu, no new
        // light.
        if (ScreenManager.instance is not { inTransition: false } manager) return;
        buttonClicked?.Invoke(button.screenType);
        quickMenu.Show(false);
        if (button.isClicked)
        {
            if (manager.currentScreen is IClickedWhileActive screen) screen.InvokeClickedWhileActive();
            return;
        }
        // Lit before the screen opens; SetBottomPanel then finds it clicked and leaves it alone.
        Light(button);
        manager.ActivateScreen(button.screenType);
    }

    void Light(BottomPanelButton? button)
    {
        activeButton?.SetClicked(false);
        activeButton = button;
        button?.SetClicked(true);
    }

    void ToggleQuickMenu(ShowQuickMenuButton _) => quickMenu.ToggleShow();
}

/// <summary>A screen that wants to know when its own button is pressed again.</summary>
public interface IClickedWhileActive
{
    void InvokeClickedWhileActive();
}
