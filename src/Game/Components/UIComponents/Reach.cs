namespace Game;

/// <summary>
/// Lets its widget take the sides of a wide window too: at most <paramref name="most"/> at each, and if there
/// is a <paramref name="step"/>, only whole ones.
/// </summary>
public sealed class Reach(float most, float step = 0) : Component
{
    /// <summary>From the middle of the screen into its corners. The widest windows keep what belongs together in sight.</summary>
    public const float Corners = 1240;

    float aside;

    protected override void OnActivated() => Stretch();
    protected override void OnFrame() => Stretch();

    void Stretch()
    {
        var room = Math.Min(Screen.sideMargin, most);
        var more = (step > 0 ? step * (int)(room / step) : room) - aside;
        if (more == 0) return;
        aside += more;
        rectTransform.offsetMin -= new Vector2(more, 0);
        rectTransform.offsetMax += new Vector2(more, 0);
    }
}
