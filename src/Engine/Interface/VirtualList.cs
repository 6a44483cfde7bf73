namespace Engine;

/// <summary>
/// Fills the scroll view of its object with many lines of equal height, of which only those near the window exist.
/// </summary>
public sealed class VirtualList : Component
{
    const int Spare = 2;
    readonly Dictionary<int, Widget> shown = [];
    readonly List<int> gone = [];
    Func<int, Widget> make = static _ => new Box();
    int count;
    float height, gap;

    public void Set(int count, float height, Func<int, Widget> make, float gap = 0)
    {
        (this.count, this.height, this.make, this.gap) = (count, height, make, gap);
        foreach (var line in shown.Values) line.sceneObject.Destroy();
        shown.Clear();
        var content = Get<ScrollView>()!.content;
        content.sizeDelta = content.sizeDelta with { Y = Math.Max(count * (height + gap) - gap, 0) };
        Fill();
    }

    /// <summary>The line of an index, if it exists now.</summary>
    public Widget? Line(int index) => shown.GetValueOrDefault(index);

    protected internal override void OnLateFrame() => Fill();

    void Fill()
    {
        if (count == 0) return;
        var view = Get<ScrollView>()!;
        // The part beyond the lower edge, behind a bar, is seen too and needs its lines.
        var window = (view.viewport ?? view.rectTransform).size.Y + Math.Max(0, -view.mask.insets.bottom);
        var above = view.content.anchoredPosition.Y;
        var first = Math.Clamp((int)(above / (height + gap)) - Spare, 0, count);
        var end = Math.Clamp((int)((above + window) / (height + gap)) + 1 + Spare, first, count);
        foreach (var (index, line) in shown)
        {
            if (index >= first && index < end) continue;
            line.sceneObject.Destroy();
            gone.Add(index);
        }
        foreach (var index in gone) shown.Remove(index);
        gone.Clear();
        for (var i = first; i < end; i++)
        {
            if (shown.ContainsKey(i)) continue;
            var line = shown[i] = make(i).Top(i * (height + gap), height);
            line.sceneObject.SetParent(view.content.sceneObject);
        }
    }
}
