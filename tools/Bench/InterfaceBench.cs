using Engine;
using Game;

/// <summary>A screen with a long list: built, seen for the first time, standing still and scrolled.</summary>
static class InterfaceBench
{
    public static void Run()
    {
        RectTransform rows = null!;
        Measure.Once("a list of 100 rows, built and laid out", () =>
        {
            var root = new Box();
            root.Add(new Canvas(), Kit.Backdrop(Hue.Club), Kit.List(out rows).Fill(top: 290, bottom: 230));
            for (var i = 0; i < 100; i++)
                Kit.Row("gold", $"Rider {i}", "Chain Gang", $"{i * 1234:N0}").sceneObject.SetParent(rows.sceneObject);
            Scenes.active.Add(root.sceneObject);
            Loop.Frame(0.02f);
        });
        foreach (var width in new[] { 540, 1080 })
        {
            Device.screen = (width, width * 16 / 9);
            using var surface = CanvasSurface.InMemory(width, width * 16 / 9);
            Measure.Once($"its first picture, {width} wide", () => Stage.DrawFrame(surface));
            Measure.Each("a frame of it", () => Frame(surface));
            Measure.Each("a frame while it scrolls", () =>
            {
                rows.anchoredPosition = new(0, (rows.anchoredPosition.Y + 7.3f) % 8000);
                Frame(surface);
            });
            Measure.Each("all of it softened, as behind a popup", () => surface.Soften(9).Dispose(), 40);
        }
        Scenes.Clear();
    }

    static void Frame(CanvasSurface surface)
    {
        Loop.Frame(1 / 60f);
        Stage.DrawFrame(surface);
    }
}
