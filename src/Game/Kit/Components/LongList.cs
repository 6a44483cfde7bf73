namespace Game;

/// <summary>
/// A list of any length, of which only the lines near the window exist. The player's own line stays at the edge while it is
/// scrolled away.
/// </summary>
public sealed class LongList : Widget
{
    const float Top = 10, Bottom = 18;
    readonly ScrollView view = new();
    readonly VirtualList lines = new();
    readonly Box edge = new() { name = "Own" };
    int ownIndex = -1;
    float step, height;
    bool isBelow = true;
    /// <summary>Where the window ends by itself, while the own line closes it.</summary>
    float? end;

    public LongList(float side)
    {
        view.content.sizeDelta = new(-2 * side, 0);
        view.mask.insets = new(0, 0, 0, -Bottom);
        view.Add(lines);
        Add(view.Fill(top: Top, bottom: Bottom), edge.Bottom(Bottom, 0, side, side));
        edge.active = false;
    }

    public ScrollView scroll => view;

    /// <summary>
    /// All lines are equally high. <paramref name="make"/> gets the index; the own line is made twice, so that it can stand at the edge.
    /// </summary>
    public void Set(int count, float height, Func<int, Widget> make, float gap = 8, int own = -1)
    {
        (ownIndex, this.height, step) = (own < count ? own : -1, height, height + gap);
        lines.Set(count, height, make, gap);
        foreach (var old in edge.sceneObject.children) old.Destroy();
        if (ownIndex >= 0) edge.Add(make(ownIndex).Fill());
        Follow();
    }

    /// <summary>Puts a line into the middle at once, as far as the ends allow.</summary>
    public void GoTo(int index)
    {
        var room = view.content.size.Y - view.rectTransform.size.Y;
        if (room <= 0) return;
        var above = index * step - (view.rectTransform.size.Y - height) / 2;
        view.verticalNormalizedPosition = 1 - Math.Clamp(above / room, 0, 1);
        Follow();
    }

    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        var top = ownIndex * step - view.content.anchoredPosition.Y;
        var (isAbove, isUnder) = (top < 0, top + height > view.rectTransform.size.Y);
        edge.active = ownIndex >= 0 && (isAbove || isUnder);
        CloseBelow(edge.active && isUnder);
        if (ownIndex >= 0) ClearEdge(isUnder);
        if (!edge.active || isBelow == isUnder && edge.rectTransform.sizeDelta.Y == height) return;
        isBelow = isUnder;
        var side = edge.rectTransform.offsetMin.X;
        if (isBelow) edge.Bottom(Bottom, height, side, side);
        else edge.Top(Top, height, side, side);
    }

    /// <summary>The own line cuts no other: whoever gets under it fades away before his text is touched.</summary>
    void ClearEdge(bool isUnder)
    {
        const float Touched = 0.15f;
        var (scrolled, room) = (view.content.anchoredPosition.Y, view.rectTransform.size.Y);
        for (var i = Math.Max(0, (int)(scrolled / step) - 1); lines.Line(i) is { } line; i++)
        {
            var top = i * step - scrolled;
            var covered = !edge.active ? 0 : isUnder ? top + 2 * height - room : height - top;
            if (line.Get<Group>() is not { } group) line.Add(group = new Group());
            group.opacity = Math.Clamp(1 - covered / (Touched * height), 0, 1);
            group.takesTouches = group.opacity > 0;
        }
    }

    /// <summary>Nothing looks out from under the own line.</summary>
    void CloseBelow(bool on)
    {
        if (on == end.HasValue) return;
        var insets = view.mask.insets;
        view.mask.insets = insets with { bottom = end ?? height / 2 };
        end = on ? insets.bottom : null;
    }
}
