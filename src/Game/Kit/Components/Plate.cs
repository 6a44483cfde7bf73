using SkiaSharp;

namespace Game;

/// <summary>A text on a ground of its own, with an icon before it if wanted: chips, tags, pills, badges, prices, title bands.</summary>
public class Plate : Label
{
    Picture? ownIcon;
    Edges room;
    float ownIconSize;

    public Plate()
    {
        wraps = false;
        align = TextAlign.Center;
        takesTouches = false;
    }

    public Picture? ground { get; set; }

    public Picture? icon
    {
        get => ownIcon;
        set
        {
            ownIcon = value;
            SetMargin();
        }
    }

    public float iconSize
    {
        get => ownIconSize;
        set
        {
            ownIconSize = value;
            SetMargin();
        }
    }

    /// <summary>Free room at the ends, outside icon and text.</summary>
    public Edges padding
    {
        get => room;
        set
        {
            room = value;
            SetMargin();
        }
    }

    /// <summary>Between the icon and the text.</summary>
    public float gap { get; init; } = 8;

    /// <summary>However short the text is.</summary>
    public float minWidth { get; set; }

    protected override float PreferredWidth() => Math.Max(base.PreferredWidth(), minWidth);

    void SetMargin() => margin = room with { left = room.left + (ownIcon == null ? 0 : ownIconSize + gap) };

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        if (ground != null) surface.Draw(ground, box, Shown(SKColors.White), grey);
        if (ownIcon != null) surface.Draw(ownIcon, IconBox(box), Shown(SKColors.White), grey);
        base.Draw(surface, box);
    }

    /// <summary>The icon's place: beside the text, wherever that is, and without a text in the middle.</summary>
    SKRect IconBox(SKRect box)
    {
        var height = box.Height - room.top - room.bottom;
        var left = text.Length == 0 ? box.MidX - ownIconSize / 2 : margin.left + laidOut.bounds.Left - gap - ownIconSize;
        return SKRect.Create(left, room.top + (height - ownIconSize) / 2, ownIconSize, ownIconSize);
    }

    SKColor Shown(SKColor white) => white.WithAlpha(color.Alpha);
}
