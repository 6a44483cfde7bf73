/*
 * Plays templates or scenes without a window and turns them into images, and also loads, saves and
 * arranges images. Take clears the open scenes, lets Show put in the new one, runs the loop by
 * hand and draws. SaveSheet sets finished images into a grid with their names above. Images
 * returned from here belong to the caller, who disposes of them.
 */
using System.Diagnostics;
using Engine;
using SkiaSharp;

/// <summary>Takes pictures of templates and scenes, and puts several on a sheet.</summary>
static class Shot
{
    const int Gap = 20, Caption = 30;
    static readonly TextStyle caption = new() { size = 18, weight = FontWeight.Bold, color = SKColors.White };

    /// <summary>The template or scene after some seconds of play. What fails is told, and the picture shows as far as it came.</summary>
    public static SKImage Take(string name, int width, int height, float seconds)
    {
        Device.screen = (width, height);
        Scenes.Clear();
        using var canvas = CanvasSurface.InMemory(width, height);
        try
        {
            Show(name);
            // The comparison includes the end, so even 0 seconds run one frame.
            for (var passed = 0f; passed <= seconds; passed += 1 / 60f) Loop.Frame(1 / 60f);
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"{name}: {error}");
        }
        var clock = Stopwatch.StartNew();
        Stage.DrawFrame(canvas);
        var first = clock.Elapsed.TotalMilliseconds;
        clock.Restart();
        // Drawn twice to tell the cost of the first drawing from that of a repeated one. The
        // picture returned shows the second.
        Stage.DrawFrame(canvas);
        Console.WriteLine($"{name}: drawn in {first:0} ms, then in {clock.Elapsed.TotalMilliseconds:0.0} ms");
        return canvas.Snapshot();
    }

    public static SKImage Load(string file, int? asWide = null)
    {
        using var whole = SKBitmap.Decode(file) ?? throw new FileNotFoundException($"No picture in {file}");
        var width = asWide ?? whole.Width;
        // The height follows the width in whole numbers: 1080 by 1921 at a width of 540 becomes
        // 960 high.
        var size = new SKSizeI(width, whole.Height * width / whole.Width);
        using var fitted = whole.Resize(size, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return SKImage.FromBitmap(fitted);
    }

    public static void Save(SKImage image, string file)
    {
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    public static void SaveSheet(List<(string name, SKImage image)> shots, string file, int columns = 6)
    {
        if (shots.Count == 0) throw new ArgumentException("Nothing has such a name");
        // With fewer shots than columns the sheet becomes narrower instead of staying partly
        // empty.
        columns = Math.Min(shots.Count, columns);
        // All cells are as large as the widest and the highest shot ask for, so sizes may be
        // mixed.
        var (width, height) = (shots.Max(s => s.image.Width) + Gap, shots.Max(s => s.image.Height) + Caption + Gap);
        // Rows are rounded up: 7 shots in 6 columns give (7 + 5) / 6 = 2.
        using var sheet = CanvasSurface.InMemory(columns * width + Gap, (shots.Count + columns - 1) / columns * height + Gap);
        sheet.Begin(1);
        sheet.Clear(new(0xFF14233B));
        for (var i = 0; i < shots.Count; i++)
        {
            // Index 7 in 6 columns stands in the second column of the second row.
            var (x, y) = (Gap + i % columns * width, Gap + i / columns * height);
            var title = new TextLayout { text = shots[i].name, style = caption, width = width - Gap, wraps = false, ellipsis = true };
            sheet.Draw(title, x, y);
            sheet.Draw(shots[i].image, SKRect.Create(x, y + Caption, shots[i].image.Width, shots[i].image.Height));
        }
        sheet.End();
        sheet.SavePng(file);
    }

    /// <summary>Puts a template or a scene into the open scene.</summary>
    public static void Show(string name)
    {
        if (Scenes.Exists(name))
        {
            Scenes.Load(name);
            return;
        }
        // A template brings no scene with it, so it gets a root with a canvas in the active one.
        var root = new SceneObject("Picture", isInterface: true);
        root.Attach(new Canvas());
        Scenes.active.Add(root);
        Address.Instantiate(name, root);
    }
}
