namespace Game;

/// <summary>Opens and closes the quick menu. In the bar it is the last place, and the menu can also be pulled up from there.</summary>
public sealed class ShowQuickMenuButton : Component
{
    readonly Action<string> showIcon;

    public Button button { get; }
    public QuickMenuDragging? quickMenuDragging { get; private init; }

    public bool isClicked { get; private set; }
    public event Action<ShowQuickMenuButton>? clicked;

    ShowQuickMenuButton(Button button, Action<string> showIcon)
    {
        (this.button, this.showIcon) = (button, showIcon);
        button.clicked += OnClick;
        button.Add(this);
    }

    /// <summary>For a menu that comes from behind a bar of that height.</summary>
    public static ShowQuickMenuButton For(QuickMenu menu, float bar)
    {
        var menuTouches = new Group();
        menu.Bottom(bar - 10, 0).Add(menuTouches);
        menu.rectTransform.pivot = new(0.5f, 1);
        AreaTab toggle = new("menu", "") { name = "menu" };
        toggle.label!.Say(Keys.Quick_menu);
        ShowQuickMenuButton made = new(toggle, icon => toggle.icon = icon)
            { quickMenuDragging = new() { quickMenu = menu, quickMenuCanvasGroup = menuTouches } };
        toggle.Add(made.quickMenuDragging);
        return made;
    }

    /// <summary>For a button that stands by itself.</summary>
    public static ShowQuickMenuButton On(PushButton toggle) => new(toggle, icon => toggle.icon = icon);

    public void OnClick()
    {
        if (quickMenuDragging is not { isDragging: true }) clicked?.Invoke(this);
    }

    public void SetClicked(bool value)
    {
        if (value == isClicked) return;
        isClicked = value;
        showIcon(value ? "close" : "menu");
    }
}
