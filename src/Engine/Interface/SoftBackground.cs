using SkiaSharp;

namespace Engine;

/// <summary>
/// What lay behind it when it appeared, softened and dimmed: the background of popups. The picture is made once; as long as
/// it covers everything, what is behind it isn't drawn at all.
/// </summary>
public sealed class SoftBackground : Graphic
{
    static readonly List<SoftBackground> shown = [];
    SKImage? behind;
    (int width, int height) madeFor;

    public SoftBackground() => takesTouches = true;

    /// <summary>In canvas units.</summary>
    public float sigma = 9;
    public SKColor dim = new(0x0C, 0x16, 0x2C, 189);

    /// <summary>Index of the first canvas that anything can be seen of.</summary>
    internal static int LowestToDraw(List<Canvas> canvases)
    {
        var lowest = 0;
        foreach (var each in shown)
            if (each.Covers() && each.sceneObject.FindAbove<Canvas>() is { } canvas) lowest = Math.Max(lowest, canvases.IndexOf(canvas));
        return lowest;
    }

    protected internal override void OnActivated() => shown.Add(this);

    protected internal override void OnDeactivated()
    {
        shown.Remove(this);
        Forget();
    }

    protected internal override void Draw(CanvasSurface surface, SKRect box)
    {
        if (madeFor != Device.screen) Forget();
        if (behind == null) (behind, madeFor) = (surface.Soften(sigma), Device.screen);
        var whole = SKRect.Create(-Screen.sideMargin, 0, surface.width / surface.scale, surface.height / surface.scale);
        surface.Draw(behind, whole, null, shownColor);
        surface.Fill(whole, dim.WithAlpha((byte)(dim.Alpha * shownColor.Alpha / 255)));
    }

    bool Covers()
    {
        if (behind == null || madeFor != Device.screen || color.Alpha < 255 || !enabled) return false;
        for (var at = rectTransform; at != null; at = at.ParentRect)
            if (at.group is { enabled: true, opacity: < 1 }) return false;
        return true;
    }

    void Forget()
    {
        behind?.Dispose();
        behind = null;
    }
}
