namespace Game;

/// <summary>Gives its object the back key for as long as it is shown.</summary>
public sealed class BackKey(Action pressed) : Component
{
    protected override void OnActivated() => BackButtonController.instance?.RegisterBackButtonListener(this, pressed);
    protected override void OnDeactivated() => BackButtonController.instance?.UnregisterBackButtonListener(this);
}
