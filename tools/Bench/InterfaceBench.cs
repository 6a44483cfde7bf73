using System.Numerics;
using Engine;
using Game;
using SkiaSharp;

/// <summary>A list of 1,000 rows and a full screen of widgets, beside the same pictures put there by Skia alone.</summary>
static class InterfaceBench
{
    const int Rows = 1000;

    public static void Run()
    {
        MainThread.Take();
        Device.screen = (540, 960);
        var screen = new Box().With(new Canvas());
        Scenes.active.Add(screen.sceneObject);
        Measure.Once("the kit's first button", () => screen.Add(Kit.Button("Race", null).Bottom(30, 116, 28, 28)));

        RectTransform container = null!;
        var scroller = Kit.List(out container).Fill(top: 290, bottom: 180);
        screen.Add(scroller);
        Measure.Once("10 rows with a button each are made", () => Add(container, 10));
        Measure.Once($"{Rows} more", () => Add(container, Rows));
        Measure.Once("and laid out", () => _ = container.size);

        using var canvas = CanvasSurface.InMemory(540, 960);
        Measure.Once("first picture", () => Stage.DrawFrame(canvas));
        Input.Add(new(InputKind.Move, new(270, 500)));
        Measure.Each("a frame in which nothing happens, undrawn", () => Loop.Frame(0.016f));
        Measure.Each("drawing the list while it scrolls", () =>
        {
            container.anchoredPosition += new Vector2(0, 3);
            Stage.DrawFrame(canvas);
        });
        var first = container.sceneObject.children[0].rectTransform!;
        var grown = false;
        Measure.Each("one row grows, all others move", () =>
        {
            first.height = (grown = !grown) ? 200 : 114;
            _ = container.size;
        });

        using var image = canvas.Snapshot();
        using var row = image.Subset(new(14, 200, 526, 260));
        canvas.Begin(0.5f);
        canvas.skia.ResetMatrix();
        Measure.Each("twelve images of the rows' size by Skia alone", () =>
        {
            for (var i = 0; i < 12; i++) canvas.skia.DrawImage(row, SKRect.Create(14, 150 + i * 60, 512, 60), SKSamplingOptions.Default);
        });
        canvas.End();
        Scenes.Clear();
    }

    static void Add(RectTransform container, int count)
    {
        for (var i = 0; i < count; i++)
            container.Add(Kit.Row("power", $"Rider {i}", "Chain Gang", $"{i * 37:N0}").With(Kit.Button("Race", null).At(-200, 0, 180, 80, 1, 0.5f)));
    }
}
