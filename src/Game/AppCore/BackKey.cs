namespace Game;

/// <summary>Gives its object the back key, and Enter, for as long as it is shown.</summary>
public sealed class BackKey(Action pressed, Action? accepted = null) : Component
{
    protected override void OnActivated() => BackButtonController.instance?.RegisterBackButtonListener(this, pressed, accept: accepted);
    protected override void OnDeactivated() => BackButtonController.instance?.UnregisterBackButtonListener(this);
}
