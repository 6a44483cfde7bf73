namespace Game;

/// <summary>
/// The place of the quick menu on a screen without the bar, as wide as the game's column: it comes up from its lower edge. The button for
/// it stands wherever the screen has room.
/// </summary>
public sealed class QuickMenuHandler : Widget
{
    public FeatureAvailability? quickMenuAvailability = LocalDefs.instance.quickMenuAvailability;
    public readonly QuickMenu quickMenu = Template.Make<QuickMenu>();
    public readonly PushButton toggle = Kit.IconButton("menu", null, Look.Blue);
    public readonly ShowQuickMenuButton showQuickMenuButton;

    public bool isQuickMenuButtonActive => toggle.active;

    public QuickMenuHandler()
    {
        quickMenu.AddAreas();
        Add(quickMenu.Bottom(0, 0).With(new Group()));
        quickMenu.rectTransform.pivot = new(0.5f, 1);
        showQuickMenuButton = ShowQuickMenuButton.On(toggle);
        toggle.active = quickMenuAvailability?.isAvailable != false;
    }

    protected override void OnCreated()
    {
        showQuickMenuButton.clicked += _ => quickMenu.ToggleShow();
        quickMenu.showStateChanged += showQuickMenuButton.SetClicked;
    }
}
