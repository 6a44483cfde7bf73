using System.Numerics;

namespace Engine;

/// <summary>A line of an open list.</summary>
public sealed record DropDownOption(string text, Picture? sprite = null);

/// <summary>
/// Shows the chosen one of several options, and opens a list of all over everything else of its layer. Long lists scroll,
/// and only the lines that are seen exist.
/// </summary>
public class DropDown : Selectable, IPointerClick
{
    const float TypingSeconds = 1;
    /// <summary>Between a long list and the lower end of the window.</summary>
    const float Margin = 20;
    readonly List<DropDownOption> all = [];
    Box? opened;
    VirtualList? lines;
    int chosen, marked;
    string typed = "";
    double lastTyped;

    /// <summary>The chosen option, on the closed field.</summary>
    public Label? captionText;
    public Image? captionImage;
    /// <summary>Makes a line of the list; the last argument says whether it is the marked one. The line is clicked as a whole.</summary>
    public Func<DropDownOption, bool, Widget> makeItem = PlainItem;
    /// <summary>Makes the panel and puts the scroll view into it.</summary>
    public Func<ScrollView, Widget> makeList = static scroll => new Box().With(scroll.Fill());
    public float itemHeight = 96;
    public float listHeight = 800;
    /// <summary>What the panel of the list needs above and below the lines.</summary>
    public float listPadding;
    /// <summary>For lines that need more room than a narrow field has: the list is wider then, to the left of it.</summary>
    public float leastListWidth;

    public event Action<int>? changed;
    /// <summary>The list is open; its scroll view can be moved.</summary>
    public event Action<ScrollView>? listOpened;

    public IReadOnlyList<DropDownOption> options => all;
    public bool isOpen => opened.Exists();

    /// <summary>Index of the chosen option.</summary>
    public int value
    {
        get => chosen;
        set
        {
            var old = chosen;
            SetWithoutNotify(value);
            if (chosen != old) changed?.Invoke(chosen);
        }
    }

    public void SetOptions(IEnumerable<DropDownOption> options)
    {
        all.Clear();
        all.AddRange(options);
        SetWithoutNotify(chosen);
    }

    public void SetWithoutNotify(int value)
    {
        chosen = Math.Clamp(value, 0, Math.Max(all.Count - 1, 0));
        if (all.Count == 0) return;
        if (captionText != null) captionText.text = all[chosen].text;
        if (captionImage == null) return;
        captionImage.sprite = all[chosen].sprite;
        captionImage.active = all[chosen].sprite != null;
    }

    public virtual void OnPointerClick(PointerEvent at)
    {
        TellClicked();
        if (isOpen) Hide();
        else Show();
    }

    public void Show()
    {
        if (isOpen || all.Count == 0) return;
        var scroll = new ScrollView();
        var list = makeList(scroll);
        opened = new() { name = "Open list", takesTouches = true };
        PointerEvents.Of(opened).clicked += _ => Hide();
        opened.Add(new Canvas(order: 1), list);
        Place(list);
        var top = sceneObject;
        while (top.parent != null) top = top.parent;
        opened.FillWindow().sceneObject.SetParent(top);
        (marked, typed, Keyboard.openList) = (chosen, "", this);
        lines = scroll.Get<VirtualList>() ?? new VirtualList();
        if (lines.sceneObject == null) scroll.Add(lines);
        lines.Set(all.Count, itemHeight, MakeLine);
        scroll.verticalNormalizedPosition = all.Count > 1 ? 1 - chosen / (all.Count - 1f) : 1;
        listOpened?.Invoke(scroll);
    }

    public void Hide()
    {
        if (isOpen) opened!.sceneObject.Destroy();
        opened = null;
        if (Keyboard.openList == this) Keyboard.openList = null;
    }

    /// <summary>The beginning of a name brings it to the top of the list and marks it.</summary>
    internal void Type(string letter)
    {
        if (Time.unscaledTime - lastTyped > TypingSeconds) typed = "";
        (typed, lastTyped) = (typed + letter, Time.unscaledTime);
        var found = all.FindIndex(each => each.text.StartsWith(typed, StringComparison.CurrentCultureIgnoreCase));
        if (found >= 0) Mark(found, found);
    }

    /// <summary>The arrows move the mark, and the enter key takes what is marked.</summary>
    internal void Press(Key key)
    {
        if (key is Key.Escape or Key.Enter) Hide();
        if (key == Key.Enter) value = marked;
        if (key == Key.Up && marked > 0) Mark(marked - 1, marked - 2);
        if (key == Key.Down && marked < all.Count - 1) Mark(marked + 1, marked - 1);
    }

    void Mark(int index, int first)
    {
        marked = index;
        if (!lines.Exists()) return;
        var view = lines.Get<ScrollView>()!;
        view.StopMovement();
        view.content.anchoredPosition = view.Clamped(new(view.content.anchoredPosition.X, first * itemHeight));
        lines.Set(all.Count, itemHeight, MakeLine);
    }

    protected internal override void OnDeactivated()
    {
        Hide();
        base.OnDeactivated();
    }

    Widget MakeLine(int index)
    {
        var line = makeItem(all[index], index == marked);
        PointerEvents.Of(line).clicked += _ =>
        {
            TellClicked();
            Hide();
            value = index;
        };
        return line;
    }

    /// <summary>
    /// As large as the field is seen: below it where there is room, else above it. What fits neither there nor there is shorter.
    /// </summary>
    void Place(Widget list)
    {
        var (lowerLeft, upperLeft, _, lowerRight) = rectTransform.corners;
        var width = rectTransform.size.X;
        list.scale = (lowerRight.X - lowerLeft.X) / width;
        var height = Math.Min(listHeight, all.Count * itemHeight + listPadding) * list.scale;
        var (below, above) = (lowerLeft.Y + Screen.size.Y / 2, Screen.size.Y / 2 - upperLeft.Y);
        var isAbove = height > below && height <= above;
        if (!isAbove) height = Math.Min(height, below - Margin);
        var listWidth = Math.Max(width, leastListWidth);
        list.At(lowerRight.X - listWidth * list.scale, isAbove ? upperLeft.Y : lowerLeft.Y - height, listWidth, height / list.scale);
        list.rectTransform.pivot = Vector2.Zero;
    }

    static Widget PlainItem(DropDownOption option, bool isChosen)
    {
        var line = new Box().With(new Label(option.text) { weight = isChosen ? FontWeight.Bold : FontWeight.SemiBold }
            .Fill(left: option.sprite == null ? 30 : 110, right: 20));
        if (option.sprite != null) line.Add(new Image(option.sprite) { preserveAspect = true }.At(30, 0, 64, 64, 0, 0.5f));
        return line;
    }
}
