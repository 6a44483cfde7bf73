/*
 * Checks how lists scroll: by animation to an item, by dragging, by gliding on after a release and
 * by springing back from beyond an end. The constructor builds one list that is 500 high, with 20
 * rows of 100, so its content can move from 0 to 1500. Tests queue pointer events or start the
 * scroller, run frames, and then read the content's position, which grows as later rows come into
 * sight.
 */
using System.Numerics;
using Engine;

namespace Tests.Interface;

using Canvas = Engine.Canvas;
using Strategy = SmoothScrollToItem.Strategy;

[Collection("engine")]
public class ScrollingTests : IDisposable
{
    readonly Box root = new();
    readonly ScrollView list = new();
    readonly SmoothScrollToItem scroller = new();
    readonly Box[] rows = [.. Enumerable.Range(0, 20).Select(_ => new Box().Sized(0, 100))];

    /// <summary>
    /// The engine's static state is reset before the tree is built, so nothing left from another
    /// test can reach this one. The closing frame of zero length settles the tree without moving
    /// time.
    /// </summary>
    public ScrollingTests()
    {
        MainThread.Take();
        Scenes.Clear();
        Pointer.Reset();
        Input.Take([]);
        list.Add(scroller);
        list.content.Add(new Column { stretch = true }, new SizeFitter());
        list.content.Add(rows);
        root.Add(new Canvas(), list.At(0, 0, 400, 500));
        Scenes.active.Add(root.sceneObject);
        Loop.Frame(0);
    }

    public void Dispose() => Scenes.Clear();

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Loop.Frame(0.02f);
    }

    /// <summary>
    /// Row 10 spans 1000 to 1100. On top that gives 1000, or 970 with 30 of room above; at the
    /// bottom 1100 - 500 = 600; centered 1050 - 250 = 800. With LeastEnergy row 3 is in sight
    /// already and nothing moves, while row 7 needs 800 - 500 + 10 = 310. Row 19 would want 1900
    /// but stops at the end, 1500.
    /// </summary>
    [Theory]
    [InlineData(10, Strategy.AlwaysOnTop, 0, 1000)]
    [InlineData(10, Strategy.AlwaysOnTop, 30, 970)]
    [InlineData(10, Strategy.AlwaysOnBottom, 0, 600)]
    [InlineData(10, Strategy.Center, 0, 800)]
    [InlineData(3, Strategy.LeastEnergy, 0, 0)]
    [InlineData(7, Strategy.LeastEnergy, 10, 310)]
    [InlineData(19, Strategy.AlwaysOnTop, 0, 1500)]
    public void AnItemComesIntoSight(int row, Strategy strategy, float offset, float expected)
    {
        var finished = 0;
        scroller.AnimateToItem(rows[row].rectTransform, offset, () => finished++, strategy);
        // 40 frames are 0.8 seconds, enough for the animation to finish. The callback must come
        // exactly once, even if nothing had to move.
        Frames(40);
        Assert.Equal(expected, list.content.anchoredPosition.Y, 0.1f);
        Assert.Equal((1, false), (finished, scroller.isAnimating));
    }

    /// <summary>
    /// Both points are window pixels, not canvas units, near the left and right edge of a window
    /// 1920 wide. They lie far beside the list, which is 400 units wide in the middle.
    /// </summary>
    [Theory]
    [InlineData(60, 120)]
    [InlineData(1860, 900)]
    public void InAWideWindowTheListMovesFromTheSidesToo(float x, float y)
    {
        var usual = Device.screen;
        Device.screen = (1920, 1080);
        try
        {
            // Lets the canvas take on the new window size before the pointer comes down.
            Frames(1);
            foreach (var (kind, up) in new[] { (InputKind.Down, 0), (InputKind.Move, 50), (InputKind.Move, 100) })
            {
                Input.Add(new(kind, new(x, y + up)));
                Frames(1);
            }
            Assert.True(list.content.anchoredPosition.Y > 50);
            Input.Add(new(InputKind.Up, new(x, y + 100)));
            Frames(1);
        }
        finally
        {
            Device.screen = usual;
        }
    }

    [Fact]
    public void ADragEndsASmoothScrollAndAThrownListGlidesAndSpringsBack()
    {
        var finished = 0;
        scroller.AnimateToItem(rows[15].rectTransform, () => finished++);
        // 14 frames are 0.28 seconds, so the drag comes in while the scroll is still under way.
        Frames(14);
        var at = 200f;
        // Remembers the last height in at, so the loop can go on from there in steps of 30.
        void Move(InputKind kind, float y) => Input.Add(new(kind, Screen.ToPixels(new(0, at = y))));
        Move(InputKind.Down, 200);
        Frames(1);
        for (var i = 0; i < 5; i++)
        {
            Move(InputKind.Move, at - 30);
            Frames(1);
        }
        // Breaking off the scroll calls its callback too, and only once.
        Assert.Equal(1, finished);
        Move(InputKind.Up, at);
        Frames(1);
        var released = list.content.anchoredPosition.Y;
        Frames(5);
        // The content has to go on by more than 20 within 0.1 seconds of the release, with no
        // pointer to pull it.
        Assert.True(list.content.anchoredPosition.Y < released - 20);
        Frames(200);
        Assert.Equal(0, list.overPull.Y);

        list.verticalNormalizedPosition = 1;
        Move(InputKind.Down, 0);
        Move(InputKind.Move, -20);
        // The drag starts at -20, so the pointer pulls 300 beyond the top. The list follows by
        // less than that, which the range below checks, and returns to 0 after the release.
        Move(InputKind.Move, -320);
        Frames(1);
        Assert.InRange(list.overPull.Y, -299, -60);
        Move(InputKind.Up, -320);
        Frames(100);
        Assert.Equal(0, list.content.anchoredPosition.Y);
    }

    [Fact]
    public void AListInAPageTakesItsOwnDirectionOnly()
    {
        var shelf = new ScrollView { vertical = false, horizontal = true };
        (shelf.content.anchorMin, shelf.content.anchorMax, shelf.content.pivot) = (new(0, 0), new(0, 1), new(0, 0.5f));
        shelf.content.Add(new Row(), new SizeFitter(width: true, height: false), new Box().Sized(1000, 100));
        rows[1].Add(shelf.Fill());
        Vector2 on = shelf.rectTransform.center;
        // The first half of the way only starts the drag and the second half moves the content, so
        // 100 units of pointer give 50 of scrolling. Frames of zero length keep a glide from
        // adding to it.
        void Drag(Vector2 way)
        {
            Input.Add(new(InputKind.Down, Screen.ToPixels(on)));
            Input.Add(new(InputKind.Move, Screen.ToPixels(on + way / 2)));
            Input.Add(new(InputKind.Move, Screen.ToPixels(on + way)));
            Loop.Frame(0);
            Input.Add(new(InputKind.Up, Screen.ToPixels(on + way)));
            Loop.Frame(0);
        }
        // The larger part of the movement decides: mostly sideways goes to the shelf, mostly
        // upright to the list around it, and the other one stays put.
        Drag(new(-100, 4));
        Assert.Equal((-50, 0), (shelf.content.anchoredPosition.X, list.content.anchoredPosition.Y));
        Drag(new(4, 100));
        Assert.Equal((-50, 50), (shelf.content.anchoredPosition.X, list.content.anchoredPosition.Y));
    }
}
