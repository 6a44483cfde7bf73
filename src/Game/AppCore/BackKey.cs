namespace Game;

/// <summary>Gives its object the back key, and Enter, for as long as it is shown.</summary>
public sealed class BackKey(Action pressed, Action? accepted = null) : Component
{
    /// <summary>For what lies over the screens: another screen that comes under it doesn't get the keys.</summary>
    public bool isOverScreens { get; init; }

    protected override void OnCreated()
    {
        if (isOverScreens) Follow(() => ScreenManager.screenChanged += Renew, () => ScreenManager.screenChanged -= Renew);
    }

    protected override void OnActivated() => BackButtonController.instance?.RegisterBackButtonListener(this, pressed, accept: accepted);
    protected override void OnDeactivated() => BackButtonController.instance?.UnregisterBackButtonListener(this);

    void Renew(UIScreen? screen)
    {
        if (!isActiveAndEnabled) return;
        OnDeactivated();
        OnActivated();
    }
}
