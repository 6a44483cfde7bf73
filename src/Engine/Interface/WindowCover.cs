namespace Engine;

/// <summary>
/// Keeps its widget as wide as the window, however wide that becomes: a wide one shows more than the canvas. For what lies right in something
/// that fills the canvas.
/// </summary>
sealed class WindowCover : Component
{
    float aside = float.NaN;

    protected internal override void OnActivated() => Cover();
    protected internal override void OnFrame() => Cover();

    void Cover()
    {
        if (aside == Screen.sideMargin) return;
        aside = Screen.sideMargin;
        this.Fill(-aside, 0, -aside, 0);
    }
}
