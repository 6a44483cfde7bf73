namespace Game;

/// <summary>
/// Fits a panel to what the player sees: a window that is wider than the game's column has room at both sides of it. Edges that aren't
/// applied stay those of the column. Tells when the window got another shape.
/// </summary>
public sealed class SafeArea : Component
{
    public RectTransform? safeAreaTransform;
    public bool applyTop = true, applyBottom, applyLeft, applyRight;
    Vector2 lastResolution = Screen.pixels;

    /// <summary>The panel isn't fitted anew by itself.</summary>
    public event Action? onResolutionChange;

    public bool isLandscape { get; private set; }

    public void ApplySafeArea()
    {
        if (safeAreaTransform == null) return;
        var (canvas, seen) = (Screen.size, Screen.pixels / Screen.scale);
        var beyond = (seen - canvas) / 2 / canvas;
        safeAreaTransform.anchorMin = new(applyLeft ? -beyond.X : 0, applyBottom ? -beyond.Y : 0);
        safeAreaTransform.anchorMax = new(applyRight ? 1 + beyond.X : 1, applyTop ? 1 + beyond.Y : 1);
    }

    protected override void OnStarted() => ApplySafeArea();
    protected override void OnActivated() => Compare();
    protected override void OnFrame() => Compare();

    void Compare()
    {
        if (Screen.pixels == lastResolution) return;
        lastResolution = Screen.pixels;
        isLandscape = lastResolution.X > lastResolution.Y;
        onResolutionChange?.Invoke();
    }
}
