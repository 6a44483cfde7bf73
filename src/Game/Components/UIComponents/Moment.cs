namespace Game;

/// <summary>
/// What is celebrated without a window: 1080 by 1920, with its button at the lower edge. In a wide window of the game all is larger around
/// the middle, and the button comes up. <paramref name="place"/> moves what needs another place there.
/// </summary>
public static class Moment
{
    public static Spread Make(Box content, Widget button, ResultBand? band = null, Action<bool>? place = null) => new Spread(isWide =>
    {
        const float Unseen = (1 - 1 / Spread.Larger) / 2;
        if (isWide) content.At(0, 0, Screen.Width, Screen.LeastHeight);
        else content.Fill();
        button.shift = new(0, isWide ? Screen.LeastHeight * Unseen - 40 : 0);
        if (band != null) band.enlarged = isWide ? Spread.Larger : 1;
        place?.Invoke(isWide);
    }).With(content);
}
