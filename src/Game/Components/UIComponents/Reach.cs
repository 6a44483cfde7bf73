namespace Game;

/// <summary>Its widget also takes the sides of a wide window, up to so much at each, and only in whole steps if there are any.</summary>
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
