using System.Collections.Concurrent;
using SkiaSharp;

namespace Game;

/// <summary>
/// Every small picture by its name, 64 by 64. A name may be written with hyphens, underscores or capitals:
/// "energy-champ", "energy_champ" and "energyChamp" are one. Nothing is drawn before it is seen.
/// </summary>
public static class Icons
{
    public const float Size = 64;
    /// <summary>Width of the white edge that an icon needs on dark or strong colors.</summary>
    public const float Rim = 2.6f;

    static readonly ConcurrentDictionary<string, Picture> plain = new(), rimmed = new();
    static readonly ConcurrentDictionary<string, Action<Pen>> added = new();

    public static Picture Get(string name) => plain.GetOrAdd(name, static n => Make(Find(n), 0));

    /// <summary>With a white edge, for dark and strong grounds.</summary>
    public static Picture GetRimmed(string name) => rimmed.GetOrAdd(name, static n => Make(WithRim(Find(n)), Rim));

    public static bool Exists(string name) => FindDrawing(name) != null;
    public static IEnumerable<string> names => IconDrawings.names;

    /// <summary>One that doesn't come with the game. It never takes the place of the game's own.</summary>
    public static void Add(string name, Action<Pen> drawing)
    {
        added[name] = drawing;
        plain.TryRemove(name, out _);
        rimmed.TryRemove(name, out _);
    }

    static Action<Pen>? FindDrawing(string name) => IconDrawings.Find(name) ?? added.GetValueOrDefault(name);

    static Action<Pen> Find(string name)
    {
        if (FindDrawing(name) is { } drawing) return drawing;
        Log.Warning($"There is no icon \"{name}\"");
        return IconDrawings.Missing;
    }

    static Picture Make(Action<Pen> drawing, float rim) => new((canvas, box) =>
    {
        canvas.Scale(box.Width / Size, box.Height / Size);
        drawing(new Pen(canvas));
    }) { size = new(Size, Size), bleedPart = rim / Size };

    static Action<Pen> WithRim(Action<Pen> icon) => p =>
    {
        const int Directions = 16;
        using var recorder = new SKPictureRecorder();
        icon(new Pen(recorder.BeginRecording(new SKRect(0, 0, Size, Size))));
        using var drawn = recorder.EndRecording();
        using var shape = Rasterize(drawn, p.canvas.TotalMatrix);
        using var white = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn) };
        for (var i = 0; i < Directions; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Directions);
            p.canvas.DrawImage(shape, SKRect.Create(cos * Rim, sin * Rim, Size, Size), new SKSamplingOptions(SKFilterMode.Linear), white);
        }
        p.canvas.DrawPicture(drawn);
    };

    /// <summary>Drawing it once and copying that is many times faster than drawing it in every direction.</summary>
    static SKImage Rasterize(SKPicture drawn, in SKMatrix place)
    {
        var scale = MathF.Max(1, MathF.Sqrt(MathF.Abs(place.ScaleX * place.ScaleY - place.SkewX * place.SkewY)));
        var pixels = (int)MathF.Ceiling(Size * scale);
        using var surface = SKSurface.Create(new SKImageInfo(pixels, pixels, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        surface.Canvas.Scale(pixels / Size);
        surface.Canvas.DrawPicture(drawn);
        return surface.Snapshot();
    }
}
