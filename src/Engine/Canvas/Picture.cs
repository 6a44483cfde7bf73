using SkiaSharp;

namespace Engine;

/// <summary>
/// An icon, a skin, a backdrop: something drawn by code, once for each size on the screen, and then kept as an image. Keep the
/// Picture itself in a field: what was drawn is found again by it. The code draws from (0, 0) to the size that it is given, in
/// canvas units with y down. Shadows may reach <see cref="bleed"/> units over that box.
/// </summary>
public sealed class Picture(Action<SKCanvas, SKSize> paint)
{
    public static readonly Picture Nothing = new(static (_, _) => { });

    public float bleed { get; init; }
    /// <summary>The bleed as a part of the width, for pictures that grow as a whole.</summary>
    public float bleedPart { get; init; }

    /// <summary>White all over, so its tint alone fills the box: stretching an image over a window costs many times more.</summary>
    public bool isPlain { get; init; }

    /// <summary>
    /// With edges, the picture is drawn once at <see cref="size"/> and then stretched: the edges keep their width, what lies
    /// between them grows. For things that change their size while they are seen, such as bars.
    /// </summary>
    public Edges? edges { get; init; }

    /// <summary>The size that it has by itself, if any.</summary>
    public SKSize size { get; init; }

    /// <summary>The same without colours, kept as well: taking them away in each frame costs more than the drawing itself.</summary>
    internal Picture grey => field ??= new((canvas, box) =>
    {
        using var filter = Filters.Make(SKColors.White, 1);
        using var layer = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(layer);
        Paint(canvas, box);
        canvas.Restore();
    }) { bleed = bleed, bleedPart = bleedPart, edges = edges, size = size };

    /// <summary>Drawn by Skia's commands in a box of the given size.</summary>
    public static Picture Of(SKPicture drawing, SKSize size) => new((canvas, box) =>
    {
        canvas.Scale(box.Width / size.Width, box.Height / size.Height);
        canvas.DrawPicture(drawing);
    }) { size = size };

    public static Picture Of(SKImage image) => new((canvas, box) =>
        canvas.DrawImage(image, SKRect.Create(image.Width, image.Height), SKRect.Create(box), PictureCache.shrinking))
        { size = new(image.Width, image.Height) };

    /// <summary>Draws it anew, without keeping anything.</summary>
    internal void Paint(SKCanvas canvas, SKSize box) => paint(canvas, box);

    public void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        paint(canvas, box.Size);
        canvas.Restore();
    }
}

/// <summary>Widths at the four sides of a picture, in canvas units.</summary>
public readonly record struct Edges(float left, float top, float right, float bottom)
{
    public Edges(float all) : this(all, all, all, all) { }
}
