/*
 * Draws a track's button on the Zel roads as a round badge, with a picture on it where the layout
 * asks for one. Init takes color, size, picture, number and clock from the track's state and
 * layout. The size has to be set before the picture and the number are placed, since both are
 * measured from the button's height. Pulse switches the tween that the constructor adds and leaves
 * off.
 */
using SkiaSharp;

namespace Game;

/// <summary>On the roads of the country of Zel tracks are plain discs, with a picture where there is something to see.</summary>
public sealed class TrackButtonUIZel : TrackButtonUI
{
    public enum Type { Circle, Image }

    const float Disc = 120, ReadyDisc = 160;
    /// <summary>The colors of the number, by the picture that it lies on.</summary>
    static readonly Dictionary<string, SKColor> namedColorTable = new()
    {
        ["power"] = Palette.Yellow, ["medal-gold"] = Palette.White, ["trophy"] = Palette.White, ["event-token"] = Palette.White,
    };

    public readonly Image image = new() { name = "Image", preserveAspect = true, takesTouches = false };
    public readonly Label mainText = new("", Lettering.Number) { align = TextAlign.Center, wraps = false, autoSize = true };
    readonly Image ground = new() { name = "Ground", takesTouches = false }, temporaryIcon = Kit.Icon("clock");
    readonly ScalarTween pulseTween;

    public TrackButtonUIZel()
    {
        Add(ground.Fill(), image, mainText, temporaryIcon.At(10, 8, 52, 52, 1, 1));
        Add(pulseTween = Motion.Pulse(this));
        pulseTween.enabled = false;
    }

    /// <summary>
    /// A missing or unknown word gives Circle, and upper or lower case makes no difference.
    /// </summary>
    public static Type GetType(TrackLayout layout) => Enum.TryParse<Type>(layout.type, ignoreCase: true, out var type) ? type : Type.Circle;

    public override void Init(Track track)
    {
        base.Init(track);
        // The track must have a layout; there is no fallback for one without.
        var layout = track.layout!;
        var isImage = GetType(layout) == Type.Image;
        var ready = track.state is not (TrackState.Locked or TrackState.Completed);
        // Completion is asked first, so a completed track is green even if its state would count
        // as ready.
        var look = track.isCompleted ? Look.Green : ready ? Look.Yellow : Look.Grey;
        ground.sprite = Skins.Badge(look);
        buttonTargetGraphic = ground;
        // The layout's own size holds only if both sides are above 0 and the track is locked, or
        // is a picture in another state than Ready. A completed picture of 200 by 180 keeps that
        // size, while a completed disc of the same layout is 120 wide.
        var keepsSize = layout.width <= 0 || layout.height <= 0 || track.state == TrackState.Ready
            || track.state != TrackState.Locked && !isImage;
        this.Sized(keepsSize ? ready ? ReadyDisc : Disc : layout.width, keepsSize ? ready ? ReadyDisc : Disc : layout.height);
        image.sprite = string.IsNullOrEmpty(layout.image) ? null : Icons.Get(layout.image);
        image.active = isImage && image.sprite != null;
        mainText.text = string.IsNullOrEmpty(layout.text) ? $"{track.trackNumber}" : layout.text;
        mainText.style = Lettering.Number.On(look);
        // Builds on the style set just before, so it has to follow it. Completed discs get the
        // color too, although their picture is hidden.
        if ((isImage || track.isCompleted) && layout.image is { } picture && namedColorTable.TryGetValue(picture, out var color))
            mainText.style = mainText.style.In(color).Outlined(Palette.Ink);
        // The reward lasts only for some time.
        temporaryIcon.active = track is SprintTrack { isFirstRewardClaimed: false, firstReward: { } reward }
            && reward.Exists(static item => item is TemporaryResource);
        // The height just set. At 120 the picture's insets are 19.2, 12, 19.2 and 36, the last one
        // leaving room for the number.
        var size = rectTransform.sizeDelta.Y;
        image.Fill(size * 0.16f, size * 0.1f, size * 0.16f, size * 0.3f);
        if (image.active) mainText.Bottom(size * 0.04f, size * 0.28f, 6, 6);
        else mainText.Fill(10, 10, 10, 16);
    }

    public override void Pulse(bool start)
    {
        pulseTween.enabled = start;
        // The tween can stop in the middle of a beat, which would leave the button too large or
        // too small.
        if (!start) scale = 1;
    }

    public override void UpdateVisibility() { }
}
