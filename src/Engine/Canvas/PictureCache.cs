using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// <summary>The images that pictures left behind, by size in pixels.</summary>
sealed class PictureCache(GRContext? context, int patience) : IDisposable
{
    public static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear), shrinking = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    static readonly SKSamplingOptions exact = new(SKFilterMode.Nearest);
    const float Even = 0.002f;
    const int MostResting = 500;

    /// <summary>A picture at a size in pixels. The scale tells a small thing from a large one that is drawn smaller.</summary>
    readonly record struct Key(Picture picture, int width, int height, float scale);

    sealed class Entry : IDisposable
    {
        public required SKImage image;
        /// <summary>Pixels around the box, for shadows.</summary>
        public int margin;
        public long frame;
        public SKShader? tiles;
        public long bytes => 4L * image.Width * image.Height;

        public void Dispose()
        {
            tiles?.Dispose();
            image.Dispose();
        }
    }

    readonly Dictionary<Key, Entry> entries = [];
    readonly Dictionary<Key, (long frame, int times)> resting = [];
    readonly List<Key> old = [];
    readonly Dictionary<Key, SKSize> gathered = [];
    long frame, total;

    /// <summary>While this is on nothing is drawn, and what is missing is only noted for <see cref="PaintGathered"/>.</summary>
    public bool gathers { get; set; }

    public long limit { get; set; }

    /// <summary>At the end of the next frame all that it doesn't show is forgotten.</summary>
    public static bool forgetsUnseen { get; set; }

    /// <summary>
    /// <paramref name="scale"/> is what a canvas unit measures at rest. A thing that grows or turns is drawn from an image for
    /// one of a few scales, and gets its own when it has come to rest.
    /// </summary>
    public void Draw(SKCanvas canvas, Picture picture, SKRect box, float scale, SKPaint paint)
    {
        var place = canvas.TotalMatrix;
        var drawn = picture.edges == null ? box.Size : Natural(picture, box.Size);
        // No value means that the picture grows or turns just now.
        float? atRest = IsEven(place, scale) ? scale
            : IsStraight(place) && IsSteady(KeyFor(picture, drawn, place.ScaleX)) ? place.ScaleX : null;
        var detail = atRest ?? scale * Detail(place, scale);
        if (Find(KeyFor(picture, drawn, detail), drawn) is not { } entry) return;

        if (atRest != null)
        {
            var corner = place.MapPoint(box.Left, box.Top);
            canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(corner.X), MathF.Round(corner.Y)));
            Put(canvas, entry, picture.edges, Pixels(box.Width * detail), Pixels(box.Height * detail), detail, paint, exact);
        }
        else
        {
            canvas.SetMatrix(place.PreConcat(SKMatrix.CreateScaleTranslation(1 / detail, 1 / detail, box.Left, box.Top)));
            Put(canvas, entry, picture.edges, box.Width * detail, box.Height * detail, detail, paint, smooth);
        }
        canvas.SetMatrix(place);
    }

    public void Tile(SKCanvas canvas, Picture picture, SKRect box, SKSize tile, SKPoint shift, float scale, SKPaint paint)
    {
        var place = canvas.TotalMatrix;
        if (Find(KeyFor(picture, tile, scale), tile) is not { } entry) return;
        paint.Shader = entry.tiles ??= entry.image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, smooth);
        var start = new SKPoint(box.Left + shift.X, box.Top + shift.Y);
        var pixels = place.PreConcat(SKMatrix.CreateScaleTranslation(1 / scale, 1 / scale, start.X, start.Y));
        if (IsEven(place, scale)) (pixels.TransX, pixels.TransY) = (MathF.Round(pixels.TransX), MathF.Round(pixels.TransY));
        canvas.SetMatrix(pixels);
        canvas.DrawRect((box.Left - start.X) * scale, (box.Top - start.Y) * scale, box.Width * scale, box.Height * scale, paint);
        canvas.SetMatrix(place);
    }

    /// <summary>Paints the pictures that were noted, on all processors at once.</summary>
    public void PaintGathered()
    {
        ConcurrentBag<(Key key, SKImage image)> painted = [];
        Parallel.ForEach(gathered, missing =>
        {
            try
            {
                painted.Add((missing.Key, Paint(missing.Key, missing.Value)));
            }
            catch (Exception)
            {
                // The picture fails again where its widget draws it, and is told there.
            }
        });
        foreach (var (key, image) in painted) Keep(key, image);
        gathered.Clear();
    }

    public void EndFrame()
    {
        frame++;
        if (resting.Count > MostResting) resting.Clear();
        var most = forgetsUnseen ? 0 : limit;
        if (total <= most) return;
        old.Clear();
        foreach (var (key, entry) in entries)
            if (entry.frame < frame - 1) old.Add(key);
        old.Sort((a, b) => entries[a].frame.CompareTo(entries[b].frame));
        foreach (var key in old)
        {
            if (total <= most * 3 / 4) break;
            Forget(key);
        }
        if (!forgetsUnseen) return;
        forgetsUnseen = false;
        PixelMemory.ReturnHoles();
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values) entry.Dispose();
        entries.Clear();
        total = 0;
    }

    static Key KeyFor(Picture picture, SKSize size, float scale) =>
        new(picture, Pixels(size.Width * scale), Pixels(size.Height * scale), scale);

    /// <summary>Whether it has been drawn at exactly this scale for some frames.</summary>
    bool IsSteady(Key key)
    {
        if (patience == 0 || entries.ContainsKey(key)) return true;
        var (last, times) = resting.GetValueOrDefault(key);
        if (last == frame) return false;
        times = last == frame - 1 ? times + 1 : 1;
        resting[key] = (frame, times);
        return times > patience;
    }

    static bool IsStraight(in SKMatrix place) =>
        place.ScaleX > 0 && MathF.Abs(place.SkewX) + MathF.Abs(place.SkewY) + MathF.Abs(place.ScaleX - place.ScaleY) < Even * place.ScaleX;

    /// <summary>Whether a picture is neither turned nor scaled, so that pixels fall on pixels.</summary>
    static bool IsEven(in SKMatrix place, float scale) =>
        MathF.Abs(place.SkewX) + MathF.Abs(place.SkewY) + MathF.Abs(place.ScaleX - scale) + MathF.Abs(place.ScaleY - scale) < Even * scale;

    /// <summary>
    /// Much larger or smaller than at rest: the next of a few steps, so that a growing thing stays sharp and is seldom drawn anew.
    /// </summary>
    static float Detail(in SKMatrix place, float scale)
    {
        var part = MathF.Sqrt(MathF.Abs(place.ScaleX * place.ScaleY - place.SkewX * place.SkewY)) / scale;
        if (part is > 0.5f and <= 1.1f) return 1;
        var steps = MathF.Log2(Math.Clamp(part, 0.125f, 8));
        return MathF.Pow(2, part > 1 ? MathF.Ceiling(steps * 2) / 2 : MathF.Ceiling(steps));
    }

    static int Pixels(float length) => Math.Max(1, (int)MathF.Round(length));

    static SKSize Natural(Picture picture, SKSize box) =>
        new(picture.size.Width > 0 ? picture.size.Width : box.Width, picture.size.Height > 0 ? picture.size.Height : box.Height);

    /// <summary>Null while pictures are only gathered.</summary>
    Entry? Find(Key key, SKSize size)
    {
        var isThere = entries.TryGetValue(key, out var entry);
        if (gathers)
        {
            if (!isThere) gathered[key] = size;
            return null;
        }
        entry ??= Keep(key, Paint(key, size));
        entry.frame = frame;
        return entry;
    }

    Entry Keep(Key key, SKImage image)
    {
        var entry = entries[key] = new() { image = ForScreen(image), margin = Margin(key), frame = frame };
        total += entry.bytes;
        return entry;
    }

    static int Margin(Key key) => (int)MathF.Ceiling(key.picture.bleed * key.scale + key.picture.bleedPart * key.width);

    static SKImage Paint(Key key, SKSize size)
    {
        var margin = Margin(key);
        var info = CanvasSurface.Format(key.width + 2 * margin, key.height + 2 * margin);
        return PixelMemory.Paint(info, canvas =>
        {
            canvas.Translate(margin, margin);
            canvas.Scale(key.width / size.Width, key.height / size.Height);
            key.picture.Paint(canvas, size);
        });
    }

    SKImage ForScreen(SKImage image)
    {
        if (context == null) return image;
        var texture = image.ToTextureImage(context, false);
        if (texture == null || texture.Handle == image.Handle) return image;
        image.Dispose();
        return texture;
    }

    static void Put(
        SKCanvas canvas, Entry entry, Edges? fixedEdges, float width, float height, float detail, SKPaint paint, SKSamplingOptions sampling)
    {
        var (image, margin) = (entry.image, entry.margin);
        var box = new SKRect(-margin, -margin, width + margin, height + margin);
        if (fixedEdges is not { } edges)
        {
            canvas.DrawImage(image, SKRect.Create(image.Width, image.Height), box, sampling, paint);
            return;
        }
        int Inwards(float edge) => margin + (int)MathF.Ceiling(edge * detail);
        var (right, bottom) = (image.Width - Inwards(edges.right), image.Height - Inwards(edges.bottom));
        var middle = new SKRectI(Inwards(edges.left), Inwards(edges.top), right, bottom);
        canvas.DrawImageNinePatch(image, middle, box, SKFilterMode.Linear, paint);
    }

    void Forget(Key key)
    {
        total -= entries[key].bytes;
        entries[key].Dispose();
        entries.Remove(key);
    }
}
