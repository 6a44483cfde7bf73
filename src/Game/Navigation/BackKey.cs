namespace Game;

/// <summary>Gives its object the back key, and Enter, for as long as it is shown.</summary>
public sealed class BackKey(Action pressed, Action? accepted = null) : Component
{
    /// <summary>What lies on top has the keys, also when something has come under it since.</summary>
    protected override void OnActivated() =>
        BackButtonController.instance?.RegisterBackButtonListener(this, pressed,
            (int)(sceneObject.FindAbove<Canvas>()?.layer ?? Layer.Screens), accepted);

    protected override void OnDeactivated() => BackButtonController.instance?.UnregisterBackButtonListener(this);
}
