using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum FillKind { Whole, Horizontal, Vertical, Radial }

/// <summary>Shows a picture: stretched to its box, as a whole or in part, or as tiles.</summary>
public class Image : Graphic
{
    Picture? ownSprite, replacement;

    public Image() => takesTouches = true;
    public Image(Picture? sprite) : this() => ownSprite = sprite;

    public Picture? sprite
    {
        get => ownSprite;
        set
        {
            if (ownSprite == value) return;
            ownSprite = value;
            rectTransform.ContentChanged();
        }
    }

    /// <summary>Shown in place of the own one, until it is cleared.</summary>
    public Picture? overrideSprite
    {
        get => replacement;
        set
        {
            if (replacement == value) return;
            replacement = value;
            rectTransform.ContentChanged();
        }
    }

    protected Picture? shown => replacement ?? ownSprite;

    public FillKind fill;
    /// <summary>How much of the picture is seen, 0 to 1.</summary>
    public float fillAmount = 1;
    /// <summary>Where a radial fill begins, in degrees to the left from the right-hand side; it goes on clockwise.</summary>
    public float fillOrigin = 90;
    public bool fillBackwards;
    /// <summary>Keeps the picture's own proportions within the box.</summary>
    public bool preserveAspect;
    /// <summary>Repeats the picture at its own size.</summary>
    public bool tiled;
    /// <summary>Above 1 the tiles are smaller.</summary>
    public float pixelsPerUnitMultiplier = 1;
    /// <summary>Moves the tiles within the box; y up.</summary>
    public Vector2 tileShift;
    /// <summary>Lies on the picture. It costs a layer, so only while there is something to see.</summary>
    public ImageMaterial? material;

    protected internal override float PreferredWidth() => shown?.size.Width ?? 0;
    protected internal override float PreferredHeight(float width) => shown?.size.Height ?? 0;

    protected internal override void Draw(CanvasSurface surface, SKRect box)
    {
        if (shown is not { } picture || color.Alpha == 0 || fill != FillKind.Whole && fillAmount <= 0) return;
        if (preserveAspect) box = Fit(picture.size, box);
        var cut = fill != FillKind.Whole && fillAmount < 1;
        if (cut)
        {
            surface.Save();
            Cut(surface, box);
        }
        if (tiled) DrawTiles(surface, picture, box);
        else if (material == null) surface.Draw(picture, box, shownColor, grey);
        else surface.Draw(picture, material, box, shownColor, grey);
        if (cut) surface.Restore();
    }

    void Cut(CanvasSurface surface, SKRect box)
    {
        var part = Math.Clamp(fillAmount, 0, 1);
        if (fill == FillKind.Radial)
        {
            using var slice = new SKPathBuilder();
            var reach = box.Width + box.Height;
            slice.MoveTo(box.MidX, box.MidY);
            slice.ArcTo(new(box.MidX - reach, box.MidY - reach, box.MidX + reach, box.MidY + reach), -fillOrigin,
                360 * (fillBackwards ? -part : part), false);
            slice.Close();
            using var path = slice.Detach();
            surface.skia.ClipPath(path, SKClipOperation.Intersect, true);
            return;
        }
        var (width, height) = (box.Width * (1 - part), box.Height * (1 - part));
        if (fill == FillKind.Horizontal)
            surface.Clip(fillBackwards ? box with { Left = box.Left + width } : box with { Right = box.Right - width });
        else surface.Clip(fillBackwards ? box with { Bottom = box.Bottom - height } : box with { Top = box.Top + height });
    }

    void DrawTiles(CanvasSurface surface, Picture picture, SKRect box)
    {
        var scale = Math.Max(pixelsPerUnitMultiplier, 0.01f);
        SKSize tile = new(picture.size.Width / scale, picture.size.Height / scale);
        surface.Tile(picture, box, tile, new(tileShift.X, -tileShift.Y), shownColor, grey);
    }

    static SKRect Fit(SKSize own, SKRect box)
    {
        if (own.Width <= 0 || own.Height <= 0) return box;
        var scale = Math.Min(box.Width / own.Width, box.Height / own.Height);
        var (width, height) = (own.Width * scale, own.Height * scale);
        return SKRect.Create(box.MidX - width / 2, box.MidY - height / 2, width, height);
    }
}
