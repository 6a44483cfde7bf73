namespace Game;

/// <summary>Opens and closes the quick menu, and rides on its upper edge: so it can also be pulled.</summary>
public sealed class ShowQuickMenuButton : Component
{
    const float Above = 40;

    public PushButton button;
    public QuickMenuDragging quickMenuDragging;

    public bool isClicked { get; private set; }
    public event Action<ShowQuickMenuButton>? clicked;

    /// <summary>Over a bar of that height.</summary>
    public static ShowQuickMenuButton For(QuickMenu menu, float bar)
    {
        var menuTouches = new Group();
        menu.Bottom(bar - 10, 0).Add(menuTouches);
        menu.rectTransform.pivot = new(0.5f, 1);
        var toggle = Kit.IconButton("menu", null, Look.Blue);
        ShowQuickMenuButton made = new() { button = toggle, quickMenuDragging = new() { quickMenu = menu, quickMenuCanvasGroup = menuTouches } };
        toggle.clicked += made.OnClick;
        toggle.At(-20, bar + Above, 104, 108, 1, 0).Add(made, made.quickMenuDragging);
        return made;
    }

    public void OnClick()
    {
        if (!quickMenuDragging.isDragging) clicked?.Invoke(this);
    }

    public void SetClicked(bool value)
    {
        if (value == isClicked) return;
        isClicked = value;
        button.icon = value ? "close" : "menu";
    }

    /// <summary>The sheet takes it along.</summary>
    protected override void OnLateFrame() => button.shift = new(0, Math.Max(quickMenuDragging.quickMenu.risen - Above - 10, 0));
}

/// <summary>Gives the quick menu to a screen that has no bar.</summary>
public sealed class QuickMenuHandler : Component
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
        quickMenu.showStateChanged += showQuickMenuButton.SetClicked;
    }

    protected override void OnDestroyed() => quickMenu.showStateChanged -= showQuickMenuButton.SetClicked;

    void Toggle(ShowQuickMenuButton _) => quickMenu.ToggleShow();
}
