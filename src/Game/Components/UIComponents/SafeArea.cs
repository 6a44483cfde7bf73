namespace Game;

/// <summary>Tells its template when the window got another shape. A desktop window has no corners to keep free.</summary>
public sealed class SafeArea : Component
{
    public event Action? onResolutionChange;

    public bool isLandscape { get; private set; }

    protected override void OnActivated() => Engine.Window.resized += HandleResize;
    protected override void OnDeactivated() => Engine.Window.resized -= HandleResize;

    void HandleResize()
    {
        isLandscape = Screen.pixels.X > Screen.pixels.Y;
        onResolutionChange?.Invoke();
    }
}
