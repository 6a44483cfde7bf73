using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>
/// What a frame's interface is painted on: the window, over what raylib drew, or a bitmap in memory. Both look the same.
/// Between <see cref="Begin"/> and <see cref="End"/> everything is in canvas units with x to the right and y <b>down</b>; a
/// widget draws from the upper left corner of its own box. Save, Clip, Layer and MaskLayer hold until the matching
/// <see cref="Restore"/>; the last two also open a level of their own.
/// </summary>
public sealed class CanvasSurface : IDisposable
{
    const int RestingFrames = 3, KeptScreens = 24, MostPictureBytes = 96 << 20;
    readonly WindowTarget? window;
    readonly PictureCache pictures;
    readonly Filters filters = new();
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SKRoundRect rounded = new();
    SKSurface? surface;
    SKCanvas? unseen;

    CanvasSurface(WindowTarget? window, int patience)
    {
        this.window = window;
        pictures = new(window?.context, patience);
    }

    /// <summary>Paints into the open window and follows its size.</summary>
    public static CanvasSurface OnWindow() => new(WindowTarget.Open(), RestingFrames);

    /// <param name="inMotion">For many frames, one after the other, as a window shows them: not each of them has to be perfect.</param>
    public static CanvasSurface InMemory(int width, int height, bool inMotion = false)
    {
        var made = new CanvasSurface(null, inMotion ? RestingFrames : 0);
        made.Resize(width, height);
        return made;
    }

    /// <summary>In pixels.</summary>
    public int width { get; private set; }
    public int height { get; private set; }
    /// <summary>Pixels in a canvas unit, as long as nothing is scaled.</summary>
    public float scale { get; private set; } = 1;
    /// <summary>Skia's own canvas, for whatever has no method here.</summary>
    public SKCanvas skia => unseen ?? surface?.Canvas ?? throw new InvalidOperationException("Nothing is being drawn");
    /// <summary>Pictures beyond this are forgotten, those unused for longest first.</summary>
    public long pictureBytes { get => pictures.limit; set => pictures.limit = value; }

    public void Resize(int width, int height)
    {
        // A minimised window can be without any size.
        (width, height) = (Math.Max(width, 1), Math.Max(height, 1));
        if (surface != null && width == this.width && height == this.height) return;
        surface?.Dispose();
        (this.width, this.height) = (width, height);
        pictures.limit = Math.Min(MostPictureBytes, KeptScreens * 4L * width * height);
        surface = window == null
            ? SKSurface.Create(Format(width, height))
            : window.CreateSurface(width, height);
    }

    /// <summary>Starts a frame. Drawing begins at the upper edge, <paramref name="left"/> pixels from the left one.</summary>
    public void Begin(float scale, float left = 0)
    {
        if (window != null)
        {
            Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
            window.Enter();
        }
        this.scale = scale;
        skia.RestoreToCount(1);
        skia.SetMatrix(SKMatrix.CreateScaleTranslation(scale, scale, MathF.Round(left), 0));
    }

    /// <summary>
    /// Draws something unseen, to learn which pictures it needs, and paints those that are new all at once: before a new
    /// screen is shown that is several times faster than one after the other.
    /// </summary>
    internal void Prepare(Action<CanvasSurface> draw)
    {
        using var nowhere = new SKNoDrawCanvas(width, height);
        (unseen, pictures.gathers) = (nowhere, true);
        try
        {
            draw(this);
        }
        finally
        {
            (unseen, pictures.gathers) = (null, false);
        }
        pictures.PaintGathered();
    }

    /// <summary>Nothing that is drawn now will be seen.</summary>
    internal bool isPreparing => unseen != null;

    public void End()
    {
        skia.RestoreToCount(1);
        pictures.EndFrame();
        if (window != null) window.Leave(surface!);
    }

    public void Clear(SKColor color) => skia.Clear(color);

    public void Save() => skia.Save();
    public void Restore() => skia.Restore();

    public void Clip(SKRect area, float radius = 0)
    {
        if (radius <= 0)
        {
            skia.ClipRect(area, SKClipOperation.Intersect, true);
            return;
        }
        rounded.SetRect(area, radius, radius);
        skia.ClipRoundRect(rounded, SKClipOperation.Intersect, true);
    }

    /// <summary>Leaves that area as it is.</summary>
    public void ClipOut(SKRect area, float radius = 0)
    {
        rounded.SetRect(area, radius, radius);
        skia.ClipRoundRect(rounded, SKClipOperation.Difference, true);
    }

    /// <summary>
    /// What follows is drawn as one thing, see-through or grey as a whole, until Restore. Costs a picture of the size of
    /// <paramref name="bounds"/>: give them where they are known, and do without a layer at opacity 1.
    /// </summary>
    public void Layer(float opacity = 1, float grey = 0, SKRect? bounds = null)
    {
        using var _ = new PaintReset(paint);
        paint.Color = SKColors.White.WithAlpha(ToByte(opacity));
        paint.ColorFilter = filters.Grey(grey);
        Open(bounds);
    }

    /// <summary>
    /// Within a <see cref="Layer"/>, after its content: what follows until Restore is not seen but cuts the content to its
    /// own shape, or, inverted, cuts that shape out.
    /// </summary>
    public void MaskLayer(bool inverted = false)
    {
        using var _ = new PaintReset(paint);
        paint.BlendMode = inverted ? SKBlendMode.DstOut : SKBlendMode.DstIn;
        Open(null);
    }

    /// <summary>Draws a picture into a box. White is no tint; the tint's alpha makes it see-through.</summary>
    public void Draw(Picture picture, SKRect box, SKColor? tint = null, float grey = 0)
    {
        if (box.Width <= 0 || box.Height <= 0 || tint?.Alpha == 0) return;
        if (grey == 1) (picture, grey) = (picture.isPlain ? picture : picture.grey, 0);
        using var _ = new PaintReset(paint);
        Colour(tint ?? SKColors.White, grey);
        if (picture.isPlain) skia.DrawRect(box, paint);
        else pictures.Draw(skia, picture, box, scale, paint);
    }

    /// <summary>Draws a picture, and on it, within its own shape, what the material makes.</summary>
    public void Draw(Picture picture, ImageMaterial material, SKRect box, SKColor? tint = null, float grey = 0)
    {
        var bleed = picture.bleed + picture.bleedPart * box.Width;
        Layer(bounds: SKRect.Inflate(box, bleed, bleed));
        Draw(picture, box, tint, grey);
        using (new PaintReset(paint))
        {
            using var shader = material.Build(box.Size);
            (paint.Shader, paint.BlendMode) = (shader, SKBlendMode.SrcATop);
            skia.Translate(box.Left, box.Top);
            skia.DrawRect(0, 0, box.Width, box.Height, paint);
        }
        Restore();
    }

    /// <summary>Draws a part of an image, such as a 3D picture or a photo, into a box. The whole one without a part.</summary>
    public void Draw(SKImage image, SKRect box, SKRect? part = null, SKColor? tint = null, float grey = 0)
    {
        using var _ = new PaintReset(paint);
        Colour(tint ?? SKColors.White, grey);
        var from = part ?? new SKRect(0, 0, image.Width, image.Height);
        skia.DrawImage(image, from, box, from.Width > box.Width * scale * 2 ? PictureCache.shrinking : PictureCache.smooth, paint);
    }

    /// <summary>Draws a text whose box has its upper left corner at (x, y).</summary>
    public void Draw(TextLayout text, float x = 0, float y = 0) => text.Draw(skia, this, x, y);

    public void Fill(SKRect box, SKColor color, float radius = 0)
    {
        using var _ = new PaintReset(paint);
        paint.Color = color;
        if (radius > 0) skia.DrawRoundRect(box, radius, radius, paint);
        else skia.DrawRect(box, paint);
    }

    /// <summary>
    /// Covers a box with copies of a picture that has no bleed, without seams. The first one lies <paramref name="shift"/> from the
    /// upper left corner.
    /// </summary>
    public void Tile(Picture picture, SKRect box, SKSize tile, SKPoint shift = default, SKColor? tint = null, float grey = 0)
    {
        if (tile.Width * scale < 1 || tile.Height * scale < 1) return;
        using var _ = new PaintReset(paint);
        Colour(tint ?? SKColors.White, grey);
        pictures.Tile(skia, picture, box, tile, shift, scale, paint);
    }

    /// <summary>Everything that was drawn so far, softened: for what lies behind a popup. Dispose it in the end.</summary>
    public SKImage Soften(float sigma)
    {
        const int Shrink = 4;
        var info = Format(Math.Max(1, width / Shrink), Math.Max(1, height / Shrink));
        using var small = window?.context is { } context ? SKSurface.Create(context, true, info) : SKSurface.Create(info);
        using var world = window?.ReadWorld();
        using var drawn = Snapshot();
        foreach (var part in new[] { world, drawn })
            if (part != null) small.Canvas.DrawImage(part, SKRect.Create(width, height), SKRect.Create(info.Size), PictureCache.smooth);
        using var blur = SKImageFilter.CreateBlur(sigma * scale / Shrink, sigma * scale / Shrink, SKShaderTileMode.Clamp);
        using var soft = new SKPaint { ImageFilter = blur };
        using var sharp = small.Snapshot();
        small.Canvas.Clear();
        small.Canvas.DrawImage(sharp, 0, 0, PictureCache.smooth, soft);
        return small.Snapshot();
    }

    public SKImage Snapshot() => surface!.Snapshot();

    public void SavePng(string path)
    {
        using var image = Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    public void Dispose()
    {
        pictures.Dispose();
        filters.Dispose();
        paint.Dispose();
        rounded.Dispose();
        surface?.Dispose();
        window?.Dispose();
    }

    /// <summary>The order of colours in which Skia is many times faster than in the other.</summary>
    internal static SKImageInfo Format(int width, int height) => new(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);

    void Open(SKRect? bounds)
    {
        if (bounds is { } area) skia.SaveLayer(area, paint);
        else skia.SaveLayer(paint);
    }

    void Colour(SKColor tint, float grey)
    {
        paint.Color = SKColors.White.WithAlpha(tint.Alpha);
        paint.ColorFilter = filters.Tint(tint.WithAlpha(255), grey);
    }

    static byte ToByte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);

    /// <summary>One paint serves all methods; each leaves it as it found it.</summary>
    readonly ref struct PaintReset(SKPaint paint)
    {
        public void Dispose()
        {
            paint.Color = SKColors.White;
            paint.ColorFilter = null;
            paint.BlendMode = SKBlendMode.SrcOver;
            paint.Shader = null;
        }
    }
}
