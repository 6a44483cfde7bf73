namespace Engine;

/// <summary>
/// Says that its object's picture lets nothing through. While it fills the window, the 3D world behind it isn't drawn:
/// the world costs more than any screen.
/// </summary>
public sealed class WorldCover : Component
{
    const float Tolerance = 0.5f;
    static readonly List<WorldCover> shown = [];

    internal static bool fillsWindow
    {
        get
        {
            foreach (var cover in shown)
                if (cover.FillsWindow()) return true;
            return false;
        }
    }

    protected internal override void OnActivated() => shown.Add(this);
    protected internal override void OnDeactivated() => shown.Remove(this);

    /// <summary>Margins beside the canvas don't count: backdrops reach over them by themselves.</summary>
    bool FillsWindow()
    {
        var (lowerLeft, _, upperRight, _) = rectTransform.corners;
        var half = Screen.size / 2;
        return lowerLeft.X <= Tolerance - half.X && lowerLeft.Y <= Tolerance - half.Y && upperRight.X >= half.X - Tolerance
            && upperRight.Y >= half.Y - Tolerance && rectTransform.group is not { opacity: < 1 } && Stage.OpacityAbove(rectTransform) >= 1;
    }
}
