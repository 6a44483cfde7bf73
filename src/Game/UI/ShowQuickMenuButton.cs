namespace Game;

/// <summary>The last place in the bar: opens and closes the quick menu, which can also be pulled up from there.</summary>
public sealed class ShowQuickMenuButton : Component
{
    public AreaTab button;
    public QuickMenuDragging quickMenuDragging;

    public bool isClicked { get; private set; }
    public event Action<ShowQuickMenuButton>? clicked;

    /// <summary>For a menu that comes from behind a bar of that height.</summary>
    public static ShowQuickMenuButton For(QuickMenu menu, float bar)
    {
        var menuTouches = new Group();
        menu.Bottom(bar - 10, 0).Add(menuTouches);
        menu.rectTransform.pivot = new(0.5f, 1);
        AreaTab toggle = new("menu", "") { name = "menu" };
        toggle.label!.Say(Keys.Quick_menu);
        ShowQuickMenuButton made =
            new() { button = toggle, quickMenuDragging = new() { quickMenu = menu, quickMenuCanvasGroup = menuTouches } };
        toggle.clicked += made.OnClick;
        toggle.Add(made, made.quickMenuDragging);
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
