/*
 * Builds small widget trees, draws them to a surface in memory and checks pixels or the number of
 * draw calls. Most tests add widgets to the root and call the local Draw, which runs a frame,
 * clears to black and draws the stage, so black means that nothing was drawn there. Counted and
 * Broken are widgets that count their drawing or fail in it.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tests.Interface;

using Canvas = Engine.Canvas;

/// <summary>
/// Canvas is an alias here because the plain name would otherwise mean the neighbouring namespace
/// Tests.Canvas.
/// </summary>
[Collection("engine")]
public class DrawingTests : ScreenTest
{
    static readonly Picture flat = new((canvas, _) => canvas.DrawColor(SKColors.White));
    readonly CanvasSurface surface = CanvasSurface.InMemory(1080, 1920);

    class Counted : Graphic
    {
        /// <summary>
        /// Shared by all instances, so a test sets it to 0 before it measures.
        /// </summary>
        public static int drawn;
        protected override void Draw(CanvasSurface surface, SKRect box) => drawn++;
    }

    public override void Dispose()
    {
        base.Dispose();
        surface.Dispose();
    }

    /// <summary>The colour at a point that is measured from the upper left corner.</summary>
    SKColor[] Draw(params (int x, int y)[] points)
    {
        Loop.Frame(0.02f);
        surface.Clear(SKColors.Black);
        Stage.DrawFrame(surface);
        using var image = surface.Snapshot();
        using var pixels = SKBitmap.FromImage(image);
        return [.. points.Select(p => pixels.GetPixel(p.x, p.y))];
    }

    [Fact]
    public void GroupsMasksAndNestedCanvasesDrawWhereTheyShould()
    {
        // The group is put together first and then faded as a whole: the white square hides the
        // red and becomes grey 128, with no red shining through.
        var half = new Image(flat) { color = SKColors.Red }.Top(0, 100)
            .With(new Group { opacity = 0.5f }, new Image(flat).At(0, 0, 50, 50, 0, 0.5f));
        var window = new Box().Top(200, 100)
            .With(new Mask { insets = new(100, 0, 0, 0) }, new Image(flat) { color = SKColors.Blue }.Fill(-50, -50, -50, -50));
        // Sits 100 above the middle of the window, outside its mask. Its own Canvas frees it from
        // that mask and puts it above the yellow bar.
        var dragged = new Image(flat) { color = SKColors.Lime }.At(0, 100, 40, 40).With(new Canvas(order: 1));
        window.Add(dragged);
        root.Add(half, window, new Image(flat) { color = SKColors.Yellow }.Top(100, 50));
        // The point at y 170 lies in the part of the blue image that reaches beyond the window and
        // has to be cut off.
        var seen = Draw((500, 50), (25, 50), (50, 250), (500, 250), (500, 170), (540, 150));
        Assert.Equal([new(128, 0, 0), new(128, 128, 128), SKColors.Black, SKColors.Blue, SKColors.Black, SKColors.Lime], seen);
    }

    [Fact]
    public void OnlyTheSeenPartOfALongListIsDrawnAndNothingIsAllocated()
    {
        var list = new ScrollView().Fill();
        list.content.Add(new Column { stretch = true }, new SizeFitter());
        for (var i = 0; i < 1000; i++) list.content.Add(new Counted().Sized(0, 96).With(new Label($"Row {i}").Fill()));
        root.Add(list);
        Draw();
        Counted.drawn = 0;
        // Moves on by 50 rows of 96. The screen of 1920 holds 20 rows, and up to two more may be
        // drawn at the edges.
        list.content.anchoredPosition += new Vector2(0, 4800);
        Draw();
        Assert.InRange(Counted.drawn, 20, 22);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 20; i++)
        {
            // Calls the stage directly, because the local Draw allocates an image and a bitmap
            // itself. On average up to 1000 bytes a frame are accepted.
            Loop.Frame(0.02f);
            Stage.DrawFrame(surface);
        }
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 20, 0, 1000);
    }

    class Broken : Graphic
    {
        protected override void Draw(CanvasSurface surface, SKRect box)
        {
            // Left without a Restore on purpose: the stage has to undo it, or the widgets drawn
            // afterwards would inherit the state.
            surface.Save();
            throw new InvalidOperationException("on purpose");
        }
    }

    [Fact]
    public void AWidgetThatFailsToDrawIsLeftOut()
    {
        root.Add(new Broken().Fill(), new Image(flat).Fill());
        Draw();
        Assert.Equal([SKColors.White], Draw((5, 5)));
    }

    [Fact]
    public void AmongManyNewPicturesOneMayFail()
    {
        // Each image has a Picture of its own, so all of them have to be painted in the same
        // frame.
        for (var i = 0; i < 60; i++)
            root.Add(new Image(new Picture(static (canvas, _) => canvas.DrawColor(SKColors.White))).Top(i * 30, 30));
        var broken = new Image(new Picture(static (_, _) => throw new InvalidOperationException("on purpose"))).Top(0, 30);
        root.Add(broken);
        Draw();
        // The broken picture lies over the first bar, whose white must still be seen. The widget
        // has been switched off by the failure.
        Assert.Equal([SKColors.White, SKColors.White], Draw((500, 15), (500, 1700)));
        Assert.False(broken.enabled);
    }

    [Fact]
    public void NothingBehindAPopupsBackgroundIsDrawnAgain()
    {
        root.Add(new Counted().Fill(), new Image(flat).Fill());
        Draw();
        var popup = new Box().With(new Canvas(Engine.Layer.Popups), new SoftBackground(SKColors.White.WithAlpha(1)).Fill());
        Scenes.active.Add(popup.sceneObject);
        Counted.drawn = 0;
        // The first frame with the popup draws what is behind it once more, the second does not.
        // Only when the popup goes does the count reach 2.
        Assert.Equal([SKColors.White], Draw((500, 900)));
        Assert.Equal([SKColors.White], Draw((500, 900)));
        Assert.Equal(1, Counted.drawn);
        popup.active = false;
        Draw();
        Assert.Equal(2, Counted.drawn);
    }
}
