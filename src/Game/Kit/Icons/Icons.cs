using System.Collections.Concurrent;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Every small picture by its name, 64 by 64. A name may be written with hyphens, underscores or capitals:
/// "energy-champ", "energy_champ" and "energyChamp" are one. Each is drawn at its first use.
/// </summary>
public static class Icons
{
    public const float Size = 64;
    /// <summary>Width of the white edge that an icon needs on dark or strong colours.</summary>
    public const float Rim = 2.6f;

    static readonly ConcurrentDictionary<string, SKPicture> plain = new(), rimmed = new();

    public static SKPicture Get(string name) => plain.GetOrAdd(name, static n => Record(Find(n)));
    public static SKPicture GetRimmed(string name) => rimmed.GetOrAdd(name, static n => AddRim(Get(n)));
    public static bool Exists(string name) => IconDrawings.Find(name) != null;
    public static IEnumerable<string> names => IconDrawings.names;

    static Action<Pen> Find(string name)
    {
        if (IconDrawings.Find(name) is { } drawing) return drawing;
        Log.Warning($"There is no icon \"{name}\"");
        return IconDrawings.Missing;
    }

    static SKPicture Record(Action<Pen> drawing)
    {
        using var recorder = new SKPictureRecorder();
        drawing(new Pen(recorder.BeginRecording(new SKRect(0, 0, Size, Size))));
        return recorder.EndRecording();
    }

    static SKPicture AddRim(SKPicture icon)
    {
        const int Directions = 16;
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new SKRect(-Rim, -Rim, Size + Rim, Size + Rim));
        using var white = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn) };
        canvas.SaveLayer(white);
        for (var i = 0; i < Directions; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Directions);
            canvas.DrawPicture(icon, cos * Rim, sin * Rim);
        }
        canvas.Restore();
        canvas.DrawPicture(icon);
        return recorder.EndRecording();
    }
}
