namespace Game;

/// <summary>
/// Holds the parts of a screen that has a second arrangement for wide windows. There it is as wide as the window, and all in it is larger.
/// <paramref name="place"/> puts the parts where they belong, in a wide window (true) or in a tall one: at first, and whenever the window
/// gets another shape.
/// </summary>
public sealed class Spread(Action<bool>? place = null) : Widget
{
    /// <summary>The smallest text has 11 pixels in a window of 1280 by 720.</summary>
    public const float Larger = 11 / 9f;
    /// <summary>What the bar of the game covers above; the one below is as high as in a tall window.</summary>
    public const float Top = 150;
    /// <summary>Width by height; the widest windows keep what belongs together in sight.</summary>
    const float Least = 1.4f, Most = 1.8f;

    /// <summary>A screen may fill its lists anew for another shape.</summary>
    const int FramesToFill = 2;
    readonly Dictionary<ScrollView, (float part, float seen)> scrolled = [];
    int scrollsBack;
    Vector2 placedFor;

    public bool isWide { get; private set; }
    /// <summary>After its parts lie where they belong: for what a screen has put into them.</summary>
    public event Action<bool>? placed;
    public static bool isWindowWide => Screen.pixels.X >= Least * Screen.pixels.Y;

    /// <summary>What the widest windows show at each side of it.</summary>
    public float beyond => Math.Max(0, (Screen.pixels.X / Screen.scale / scale - rectTransform.size.X) / 2);

    protected override void OnActivated() => Place();
    protected override void OnFrame() => Place();

    /// <summary>Everything in a widget so much larger than the rest, in the same room.</summary>
    public static void Enlarge(Widget widget, float by)
    {
        var at = widget.rectTransform;
        at.sizeDelta += at.size * (widget.scale / by - 1);
        widget.scale = by;
    }

    /// <summary>
    /// The largest scale at which so many cards are all seen at once, in rows one below the other; 1 where they are too many.
    /// </summary>
    /// <param name="rows">How many cards a row has at a scale, and how high it is then.</param>
    public static float FindScale(float largest, int cards, float height, Func<float, (float cards, float height)> rows)
    {
        const float Step = 0.05f;
        for (var scale = largest; scale > 1; scale -= Step)
        {
            var row = rows(scale);
            if (MathF.Ceiling(cards / MathF.Floor(row.cards)) * row.height <= height) return scale;
        }
        return 1;
    }

    void Place()
    {
        if (scrollsBack > 0) ScrollBack();
        if (placedFor == Screen.pixels) return;
        if (placedFor != default) Remember();
        placedFor = Screen.pixels;
        isWide = isWindowWide;
        this.Fill();
        scale = isWide ? Larger : 1;
        if (isWide)
            rectTransform.sizeDelta = new Vector2(Math.Min(placedFor.X / placedFor.Y, Most), 1) * Screen.size.Y / Larger - Screen.size;
        place?.Invoke(isWide);
        placed?.Invoke(isWide);
        scrollsBack = FramesToFill;
    }

    void ScrollBack()
    {
        scrollsBack--;
        foreach (var list in scrolled.Keys.Where(static list => list.Exists()).ToList())
        {
            list.verticalNormalizedPosition = scrolled[list].part;
            scrolled[list] = scrolled[list] with { seen = list.verticalNormalizedPosition };
        }
    }

    /// <summary>
    /// Lists are longer in a tall window. Whoever doesn't scroll in a wide one finds his place again, however little of it that one shows.
    /// </summary>
    void Remember()
    {
        foreach (var list in sceneObject.FindAll<ScrollView>())
        {
            var isLong = list.vertical && list.content.size.Y > list.rectTransform.size.Y + 1;
            if (isLong && (!scrolled.TryGetValue(list, out var known) || known.seen != list.verticalNormalizedPosition))
                scrolled[list] = (list.verticalNormalizedPosition, list.verticalNormalizedPosition);
        }
    }
}
