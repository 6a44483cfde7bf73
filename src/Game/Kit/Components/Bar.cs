/*
 * Draws progress bars and rows of tier stars. Bar gives ProgressBar a callback that hands the
 * filled part to its BarFace, and BarFace turns that part into a width when it is drawn. The label
 * is a separate child across the same area. TierStars stands alone and works out its row from its
 * public fields at each drawing.
 */
using SkiaSharp;

namespace Game;

/// <summary>A progress bar with a text in its middle.</summary>
public class Bar : ProgressBar
{
    readonly BarFace face;
    public readonly Label label = new() { align = TextAlign.Center, wraps = false, autoSize = true };

    public Bar() : this(Look.Green) { }

    public Bar(Look look, bool framed = false)
    {
        face = new(look, framed) { name = "Face" };
        show = part => face.part = part;
        Add(face.Fill(), label.Fill(left: 12, right: 12));
    }

    public Look look { get => face.look; set => face.look = value; }
    public string text { get => label.text; set => label.text = value; }

    protected override void OnActivated()
    {
        base.OnActivated();
        // The text gets about two thirds of the bar's height but at least 22: a height of 50 gives
        // 33, one of 30 gives 22. The size is read on activation, so resizing an active bar
        // doesn't change this style.
        label.style = Lettering.Label.Sized(Math.Max(22, rectTransform.size.Y * 0.66f)).Outlined();
    }
}

/// <summary>The filled part is never narrower than it is high, so that its ends stay round.</summary>
sealed class BarFace(Look look, bool framed) : Graphic
{
    readonly Picture track = Skins.BarTrack(framed);
    Picture filling = Skins.BarFill(look);
    Look ownLook = look;
    public float part;

    public Look look
    {
        get => ownLook;
        // Look and picture change together, because Draw uses only the picture.
        set => (ownLook, filling) = (value, Skins.BarFill(value));
    }

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        surface.Draw(track, box, color, grey);
        // Without this, an empty bar would still show a round dot, as the width below has a
        // minimum.
        if (part <= 0) return;
        // The frame takes 6 from each side, and this must come before the width, which is measured
        // on the inner box.
        if (framed) box = new(box.Left + 6, box.Top + 6, box.Right - 6, box.Bottom - 6);
        // In a box of 200 by 40, a part of 0.1 would be 20 wide and is raised to 40. Parts above 1
        // fill the bar and no more.
        var width = Math.Max(box.Height, box.Width * Math.Min(part, 1));
        surface.Draw(filling, box with { Right = box.Left + width }, color, grey);
    }
}

/// <summary>A cyclist's tier as stars, the open ones in grey.</summary>
public sealed class TierStars : Graphic
{
    public int tier, maxTier = 5;
    public float size = 44, overlap = 2;

    /// <summary>
    /// Each star advances by its size less the overlap, and the last one shows in full: 5 * (44 -
    /// 2) + 2 = 212.
    /// </summary>
    protected override float PreferredWidth() => maxTier * (size - overlap) + overlap;
    protected override float PreferredHeight(float width) => size;

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        // Centers the row in the box, whatever its width. A tier of 0 leaves all stars grey, and
        // one above maxTier adds none.
        var left = box.MidX - PreferredWidth() / 2;
        for (var i = 0; i < maxTier; i++)
            surface.Draw(Icons.Get(i < tier ? "tierStar" : "tierStarEmpty"),
                SKRect.Create(left + i * (size - overlap), box.MidY - size / 2, size, size), color, grey);
    }
}
