namespace Game;

/// <summary>
/// Around the window of a popup. In a wide window of the game it is enlarged as far as there is
/// room, but a short question never fills the screen.
/// </summary>
public sealed class PopupFrame(Widget window) : Widget
{
    /// <summary>What stays free above and below, or at both sides, with the close button that stands out.</summary>
    const float Around = 180, Most = 1.45f;

    bool? isWide;

    protected override void OnActivated() => Place();
    protected override void OnFrame() => Place();

    void Place()
    {
        if (isWide != Spread.isWindowWide)
        {
            isWide = Spread.isWindowWide;
            (window as DialogWindow)?.Arrange(isWide.Value);
        }
        var (room, size) = (Screen.pixels / Screen.scale, window.rectTransform.size);
        scale = isWide == true ? Math.Min(Most, Math.Min((room.X - Around) / size.X, (room.Y - Around) / size.Y)) : 1;
    }
}
