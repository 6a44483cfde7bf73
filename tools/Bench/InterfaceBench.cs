/*
 * Measures the interface without a window, drawing into surfaces in memory. Run builds a long list
 * under a canvas in the active scene, times idle frames and a change of layout, and hands the same
 * rows to Draw for two picture sizes. After the scene is cleared, DrawMany does the same with a
 * grid of buttons. Device.screen and the active scene are shared state, so each part sets the size
 * before it builds or draws.
 */
using System.Numerics;
using Engine;
using Game;
using SkiaSharp;

/// <summary>A screen with a list of 1,000 rows: built, standing still, changed and scrolled, beside the same drawn by Skia alone.</summary>
static class InterfaceBench
{
    const int Rows = 1000;

    public static void Run()
    {
        // Taken before the first widget is made, as Run itself plays the part of the game's main
        // thread.
        MainThread.Take();
        Device.screen = (540, 960);
        var screen = new Box().With(new Canvas(), Kit.Backdrop(Hue.Club));
        Scenes.active.Add(screen.sceneObject);
        screen.Add(Kit.List(out var rows).Fill(top: 290, bottom: 180));
        // The first ten bear the cost of first use, so the next figure is nearer to that of the
        // rows themselves. The list holds 1,010 in the end.
        Measure.Once("10 rows with a button each are made", () => Add(rows, 10));
        Measure.Once($"{Rows} more", () => Add(rows, Rows));

        // Puts the pointer at half the width of the 540 wide screen before the idle frames are
        // timed.
        Input.Add(new(InputKind.Move, new(270, 500)));
        Measure.Each("a frame in which nothing happens, undrawn", () => Loop.Frame(0.016f));
        var first = rows.sceneObject.children[0].rectTransform!;
        Measure.Each("one row grows, all others move", () =>
        {
            // The height flips between 200 and 114, so every round is a real change and not the
            // same value set again.
            first.height = first.height > 150 ? 114 : 200;
            _ = rows.size;
        });
        foreach (var width in new[] { 540, 1080 }) Draw(rows, width);
        // The list has to be gone before DrawMany, or its rows would be drawn beneath the grid and
        // counted with it.
        Scenes.Clear();
        DrawMany();
    }

    /// <summary>500 widgets that are all seen: 100 cells of a button, its two pictures, a text and an icon.</summary>
    static void DrawMany()
    {
        Device.screen = (540, 960);
        var grid = new Box().With(new Grid { cell = new(104, 180), gap = new(4, 10) });
        var screen = new Box().With(new Canvas(), Kit.Backdrop(Hue.Race), grid.Fill());
        for (var i = 0; i < 100; i++) grid.Add(Kit.Button($"{i}", null, icon: "gold"));
        Scenes.active.Add(screen.sceneObject);
        using var surface = CanvasSurface.InMemory(540, 960);
        Measure.Once("500 widgets on a screen, first picture", () => Stage.DrawFrame(surface));
        Measure.Each("a frame of it in which nothing happens", () =>
        {
            Loop.Frame(0.016f);
            Stage.DrawFrame(surface);
        });
        Scenes.Clear();
    }

    static void Draw(RectTransform rows, int width)
    {
        // Keeps the screen at 9:16, the same size as the surface: 540 gives 960, and 1080 gives
        // 1920.
        Device.screen = (width, width * 16 / 9);
        using var surface = CanvasSurface.InMemory(width, width * 16 / 9);
        Measure.Once($"first picture, {width} wide", () => Stage.DrawFrame(surface));
        Measure.Each("a frame while it scrolls", () =>
        {
            // The offset is never set back, so the rows are somewhere else in each frame, and the
            // second width goes on where the first ended.
            rows.anchoredPosition += new Vector2(0, 3);
            Loop.Frame(0.016f);
            Stage.DrawFrame(surface);
        });
        // Each round disposes of its softened picture, or the images of all rounds would pile up
        // in memory.
        Measure.Each("all of it softened, as behind a popup", () => surface.Soften(9).Dispose(), 40);
        // The picture is taken before Begin opens the surface again. Drawing it whole is the
        // yardstick for the frames above.
        using var image = surface.Snapshot();
        surface.Begin(1);
        Measure.Each("one image of the whole screen by Skia alone", () => surface.skia.DrawImage(image, 0, 0, SKSamplingOptions.Default));
        surface.End();
    }

    static void Add(RectTransform rows, int count)
    {
        // The last text is a number that differs from row to row: row 100 shows 3700, grouped as
        // the culture has it.
        for (var i = 0; i < count; i++)
            rows.Add(Kit.Row("power", $"Rider {i}", "Chain Gang", $"{i * 37:N0}")
                .With(Kit.Button("Race", null).At(-200, 0, 180, 80, 1, 0.5f)));
    }
}
