using SkiaSharp;

namespace Engine;

/// <summary>
/// What lay behind it when it appeared, softened and dimmed: the background of popups. The picture is made once; as long as
/// it covers everything, what is behind it isn't drawn at all. Its colour is the dim; with less alpha than at first it lets
/// the sharp screen through.
/// </summary>
public sealed class SoftBackground : Graphic
{
    static readonly List<SoftBackground> shown = [];
    SKImage? behind;
    (int width, int height) madeFor;

    readonly float fullAlpha;

    public SoftBackground(SKColor dim)
    {
        takesTouches = true;
        color = dim;
        fullAlpha = Math.Max(dim.Alpha, (byte)1);
    }

    /// <summary>In canvas units.</summary>
    public float sigma = 9;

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
        if (color.Alpha == 0) return;
        if (surface.isPreparing) return;
        if (madeFor != Device.screen) Forget();
        if (behind == null) (behind, madeFor) = (surface.Soften(sigma), Device.screen);
        var window = SKRect.Create(surface.width, surface.height);
        surface.Save();
        surface.skia.ResetMatrix();
        surface.Draw(behind, window, null, SKColors.White.WithOpacity(color.Alpha / fullAlpha));
        surface.Fill(window, color);
        surface.Restore();
    }

    bool Covers()
    {
        if (behind == null || madeFor != Device.screen || color.Alpha < fullAlpha || !enabled) return false;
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
