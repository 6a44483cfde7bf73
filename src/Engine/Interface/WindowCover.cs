namespace Engine;

/// <summary>
/// Keeps its widget as wide as the window, however wide that becomes and wherever the widget's parent stands: a wide window shows more than
/// the canvas. The widget is as high as its parent.
/// </summary>
sealed class WindowCover : Component
{
    const float Tolerance = 0.5f;
    float left = float.NaN, right;

    protected internal override void OnActivated() => Cover();
    protected internal override void OnLateFrame() => Cover();

    void Cover()
    {
        if (rectTransform.ParentRect is not { } around) return;
        var (min, size) = around.rect;
        var (toLeft, toRight) = (around.FromScreen(default).X - min.X, min.X + size.X - around.FromScreen(Screen.pixels).X);
        if (Math.Abs(toLeft - left) < Tolerance && Math.Abs(toRight - right) < Tolerance) return;
        (left, right) = (toLeft, toRight);
        this.Fill(left, 0, right, 0);
    }
}
