using SkiaSharp;

namespace Game;

/// <summary>A picture that is seen only outside another widget's box, such as a curtain with a hole.</summary>
public sealed class InvertedMaskImage(Picture? sprite = null) : Image(sprite)
{
    public RectTransform? mask;
    /// <summary>Of the hole's corners.</summary>
    public float radius;

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        surface.Save();
        if (mask != null)
        {
            var (own, hole) = (rectTransform.GetWorldRect(), mask.GetWorldRect());
            surface.ClipOut(new(hole.Left - own.Left, own.Bottom - hole.Bottom, hole.Right - own.Left, own.Bottom - hole.Top), radius);
        }
        base.Draw(surface, box);
        surface.Restore();
    }
}
