/*
 * Checks where layout puts widgets and how large they become, with numbers that can be worked out
 * by hand from a parent of 1080 by 1920. The tests build a small tree under root and read
 * rectangles straight away without running a frame, so the reading itself has to bring the layout
 * up to date. Seen turns the engine's upward coordinates into distances from the parent's top left
 * corner.
 */
using System.Numerics;
using Engine;

namespace Tests.Interface;


[Collection("engine")]
public class LayoutTests : ScreenTest
{
    /// <summary>Left, top, width and height within the parent, as a designer measures them.</summary>
    static (float left, float top, float width, float height) Seen(Widget widget)
    {
        // The rectangle is relative to the pivot, so adding the local position and subtracting the
        // parent's minimum gives the distance from the parent's lower left corner. The widget
        // needs a parent with a rectangle of its own.
        var (min, size) = widget.rectTransform.rect;
        var above = widget.sceneObject.parent!.rectTransform!;
        var corner = new Vector2(widget.rectTransform.localPosition.X, widget.rectTransform.localPosition.Y) + min - above.rect.min;
        // Y grows upwards here, so the top is what remains above the widget: 116 high and 230 from
        // the bottom of 1920 gives 1574.
        return (corner.X, above.height - corner.Y - size.Y, size.X, size.Y);
    }

    [Fact]
    public void PlacementMeasuresInwardsFromTheEdges()
    {
        Box top = new(), bottom = new(), fill = new(), corner = new(), moved = new();
        root.Add(top.Top(290, height: 96, left: 10, right: 20), bottom.Bottom(230, height: 116), fill.Fill(1, 2, 3, 4),
            corner.At(-40, -30, 100, 50, 1, 1));
        // The width is what the margins leave: 1080 - 10 - 20 = 1050.
        Assert.Equal((10, 290, 1050, 96), Seen(top));
        Assert.Equal((0, 1920 - 230 - 116, 1080, 116), Seen(bottom));
        Assert.Equal((1, 2, 1076, 1914), Seen(fill));
        // Anchored to the top right corner, the box ends 40 before the right edge, so its left is
        // 1080 - 40 - 100 = 940. The center below is measured from the middle of the canvas
        // instead.
        Assert.Equal((940, 30, 100, 50), Seen(corner));
        Assert.Equal(new Vector2(540 - 40 - 50, 960 - 30 - 25), corner.rectTransform.center);

        // Moving the pivot has to shift the position by the same amount, so the box stays where it
        // was seen.
        corner.rectTransform.MovePivot(new(0, 0.5f));
        corner.angle = 0;
        Assert.Equal((940, 30, 100, 50), Seen(corner));
        corner.Add(moved.At(0, 0, 10, 10));
        var before = moved.rectTransform.center;
        // The new parent has another origin, so keeping the place means working out a new local
        // position.
        moved.sceneObject.SetParent(root.sceneObject, keepPlace: true);
        Assert.Equal(before, moved.rectTransform.center);
    }

    [Fact]
    public void ReadingARectangleLaysOutWhatChangedAboveIt()
    {
        // A card whose height follows from a grid in a row in it, in a list that follows from its cards.
        Box cell() => new Box().Sized(90, 90);
        // The list is 1080 - 390 - 390 = 300 wide. Padding of 5 on both sides, the fixed 100 and
        // the gap of 20 leave the grid 170, just enough for two cells of 80 and a gap of 10. The
        // grid's cell size overrides the 90 by 90 of its children.
        var grid = new Box().With(new Grid { cell = new(80, 90), gap = new(10, 10) }, cell(), cell(), cell()).Flexible();
        var row = new Box().With(new Row { gap = 20, padding = new(5) }, new Box().Sized(100, 40), grid);
        var card = new Box().With(new Column { stretch = true, gap = 8 }, new Box().Sized(0, 30), row);
        var last = new Box().Sized(300, 50);
        var list = new Box().With(new Column { stretch = true, gap = 10 }, new SizeFitter(), card, last);
        root.Add(list.Top(100, height: 0, left: 390, right: 390));

        // Three cells take two lines, 90 + 10 + 90 = 190. With padding the row is 200 high and the
        // card 30 + 8 + 200 = 238, so the last box starts at 248 and the list ends at 298.
        Assert.Equal((0, 30 + 8 + 5 + 190 + 5 + 10, 300, 50), Seen(last));
        Assert.Equal((125, 5, 170, 190), Seen(grid));
        Assert.Equal(298, list.rectTransform.height);

        // Five cells need a third line, which adds 90 + 10 all the way up to the list, though only
        // the grid was touched.
        grid.Add(cell(), cell());
        Assert.Equal(398, list.rectTransform.height);
    }

    [Fact]
    public void LeftOverRoomGoesToThoseWhoAskAndHiddenChildrenTakeNone()
    {
        Box fixedSize = new Box().Sized(100, 40), one = new Box().Flexible(1), three = new Box().Flexible(3),
            free = new Box().Free().At(0, 0, 7, 7);
        // The row is 1080 - 560 = 520 wide. The fixed 100 and two gaps leave 400, shared 1 to 3 as
        // 100 and 300. The free box takes neither room nor a gap.
        root.Add(new Box().With(new Row { gap = 10, stretch = true }, fixedSize, free, one, three).Top(0, height: 60, right: 560));
        Assert.Equal((110, 0, 100, 60), Seen(one));
        Assert.Equal((220, 0, 300, 60), Seen(three));
        Assert.Equal(7, free.rectTransform.width);
        one.active = false;
        // A hidden child gives up its gap as well: 520 - 100 - 10 = 410.
        Assert.Equal((110, 0, 410, 60), Seen(three));
    }

    [Fact]
    public void AspectFitterFitsAndEnvelopes()
    {
        // The ratio is width to height. Fitting inside 1080 by 1920 is bound by the width, 1080 /
        // 2 = 540 high, and enveloping by the height, 1920 * 2 = 3840 wide.
        Box fit = new Box().With(new AspectFitter(AspectMode.FitInParent, 2)),
            envelope = new Box().With(new AspectFitter(AspectMode.EnvelopeParent, 2));
        root.Add(fit, envelope);
        Assert.Equal(new Vector2(1080, 540), fit.rectTransform.size);
        Assert.Equal(new Vector2(3840, 1920), envelope.rectTransform.size);
    }

    [Fact]
    public void AFlowBreaksItsLines()
    {
        var items = Enumerable.Range(0, 4).Select(_ => new Box().Sized(100, 30)).ToArray();
        var flow = new Box().With(new Flow { gap = new(10, 5) }, new SizeFitter()).With(items);
        // In a width of 330 three items and two gaps take 320, and a fourth would need 430. It
        // starts the second line at 30 + 5 = 35, which makes the flow 65 high.
        root.Add(flow.Top(0, height: 0, right: 1080 - 330));
        Assert.Equal((0, 35, 100, 30), Seen(items[3]));
        Assert.Equal(65, flow.rectTransform.height);
    }
}
