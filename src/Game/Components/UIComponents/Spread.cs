namespace Game;

/// <summary>
/// Holds the parts of a screen that has a second arrangement for wide windows. There it is as wide as the window, and all in it is larger.
/// <paramref name="place"/> puts the parts where they belong, in a wide window (true) or in a tall one: at first, and whenever the window
/// gets another shape.
/// </summary>
public sealed class Spread(Action<bool> place) : Widget
{
    /// <summary>The smallest text has 11 pixels in a window of 1280 by 720.</summary>
    public const float Larger = 11 / 9f;
    /// <summary>What the bars of the game cover above and below.</summary>
    public const float Top = 150, Bottom = BottomPanel.Height / Larger;
    /// <summary>Width by height; the widest windows keep what belongs together in sight.</summary>
    const float Least = 1.4f, Most = 1.8f;

    Vector2 placedFor;

    public bool isWide { get; private set; }
    public static bool isWindowWide => Screen.pixels.X >= Least * Screen.pixels.Y;

    protected override void OnActivated() => Place();
    protected override void OnFrame() => Place();

    void Place()
    {
        if (placedFor == Screen.pixels) return;
        placedFor = Screen.pixels;
        isWide = isWindowWide;
        this.Fill();
        scale = isWide ? Larger : 1;
        if (isWide) rectTransform.sizeDelta = new Vector2(Math.Min(placedFor.X / placedFor.Y, Most), 1) * Screen.size.Y / Larger - Screen.size;
        place(isWide);
    }
}
