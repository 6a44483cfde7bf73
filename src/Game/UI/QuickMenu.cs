namespace Game;

/// <summary>Slides out from the right edge with the ways to everything that has no place in the bar.</summary>
public partial class QuickMenu : Widget
{
    public SlideTween slideTween;
    public FeatureAvailability? dailyGems;
    public Column quickMenuIconsGroup;
    public RectTransform primaryIconsParent, secondaryIconsParent;
    public FeatureEntry dailyGemsButton, legendaryChainButton, techTreeButton;
    bool toShown;

    public event Action<bool>? showStateChanged;
    public bool showingOrShown => toShown;

    protected override void OnCreated() => slideTween.endReached += HandleSlideEnd;

    public void ToggleShow() => Show(!toShown);

    public void Show(bool show, bool immediate = false)
    {
        var changed = toShown != show;
        toShown = show;
        if (show) ShowTemporaryButtons();
        if (show || slideTween.progress > 0)
        {
            active = true;
            SetSpacing();
        }
        slideTween.Play(show ? SlideTween.Direction.Forward : SlideTween.Direction.Backward, immediate: immediate);
        if (changed) showStateChanged?.Invoke(show);
    }

    public async Task ShowAndWaitToFinish(bool show)
    {
        Show(show);
        await Wait.Seconds(slideTween.timeToFinish, Clock.Real);
    }

    public void ShowTemporaryButtons() => ShowLegendaryChainButton();

    public void ShowLegendaryChainButton() => legendaryChainButton.isWanted =
        Defs.currentLegendaryChain != null && Player.instance?.legendaryChainProgress is { isActiveForPlayer: true };

    public void OnClickVisit(ScreenType type, Bundle? payload = null)
    {
        Show(false);
        ScreenManager.instance?.ActivateScreen(type, payload);
    }

    void HandleSlideEnd(SlideTween slide)
    {
        if (slide.progress <= 0) active = false;
    }

    /// <summary>Rows stand closer together when there are many.</summary>
    void SetSpacing()
    {
        var count = Count(primaryIconsParent) + Count(secondaryIconsParent);
        quickMenuIconsGroup.gap = count > 11 ? 6 : 18;

        static int Count(RectTransform parent) => parent.sceneObject.children.Count(static child => child.active);
    }
}

/// <summary>Opens and closes the quick menu.</summary>
public class ShowQuickMenuButton : Component
{
    public PushButton button;

    public bool isClicked { get; private set; }
    public event Action<ShowQuickMenuButton>? clicked;

    public virtual void OnClick() => clicked?.Invoke(this);

    public void SetClicked(bool value, bool animate)
    {
        if (value == isClicked) return;
        isClicked = value;
        button.icon = value ? "close" : "menu";
    }
}

/// <summary>Gives the quick menu to a screen that has no bar.</summary>
public class QuickMenuHandler : Component
{
    public FeatureAvailability? quickMenuAvailability = LocalDefs.instance.quickMenuAvailability;
    public QuickMenu quickMenu;
    public ShowQuickMenuButton showQuickMenuButton;

    public bool isQuickMenuButtonActive => showQuickMenuButton.sceneObject.active;

    protected override void OnCreated() => quickMenu.Show(false, immediate: true);

    protected override void OnStarted()
    {
        quickMenu.sceneObject.SetAsFirstSibling();
        showQuickMenuButton.sceneObject.active = quickMenuAvailability?.isAvailable != false;
        showQuickMenuButton.clicked += Toggle;
        quickMenu.showStateChanged += Follow;
    }

    protected override void OnDestroyed() => quickMenu.showStateChanged -= Follow;

    void Toggle(ShowQuickMenuButton _) => quickMenu.ToggleShow();
    void Follow(bool showing) => showQuickMenuButton.SetClicked(showing, animate: false);
}
