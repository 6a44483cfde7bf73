/*
 * Checks which widget hears a press, a drag, a drop or a click, and in what order. Listen writes
 * events into the shared list calls, Feed queues pointer events and runs one frame, and Tap adds a
 * pause measured in frames. The tests compare calls with the expected sequence, and clear it in
 * between where earlier events don't matter. Positions are canvas units from the middle.
 */
using System.Numerics;
using Engine;

namespace Tests.Interface;

using Canvas = Engine.Canvas;

[Collection("engine")]
public class PointerTests : ScreenTest
{
    readonly List<string> calls = [];

    /// <summary>
    /// The events given together fall within one frame, while separate calls put them in separate
    /// frames. Some tests depend on that difference.
    /// </summary>
    static void Feed(params (InputKind kind, Vector2 at)[] happened)
    {
        foreach (var (kind, at) in happened) Input.Add(new(kind, Screen.ToPixels(at)));
        Loop.Frame(0.02f);
    }

    /// <summary>
    /// Hands the widget back so that the call can be nested in the building of a tree. With drags
    /// off, no drag handlers are attached at all.
    /// </summary>
    T Listen<T>(T widget, string name, bool drags = true) where T : Widget
    {
        var events = PointerEvents.Of(widget);
        events.down += _ => calls.Add($"{name} down");
        events.up += _ => calls.Add($"{name} up");
        events.clicked += _ => calls.Add($"{name} click");
        events.dropped += _ => calls.Add($"{name} drop");
        if (!drags) return widget;
        events.dragBegan += _ => calls.Add($"{name} begin");
        events.dragEnded += _ => calls.Add($"{name} end");
        return widget;
    }

    [Fact]
    public void APressAndReleaseWithinOneFrameIsAClickOnTheTopmost()
    {
        root.Add(Listen(new Box().Fill(), "below"), Listen(new Box().At(0, 0, 200, 200), "above"));
        // Two units of movement between down and up still make a click. The box added later lies
        // on top, and the one below hears nothing.
        Feed((InputKind.Down, new(50, 50)), (InputKind.Up, new(52, 50)));
        Assert.Equal(["above down", "above up", "above click"], calls);
    }

    [Fact]
    public void ReleaseIsUpThenDropThenEndOfDragAndNoClick()
    {
        var slot = Listen(new Box().At(300, 0, 200, 200), "slot", drags: false);
        var tile = Listen(new Box().At(0, 0, 200, 200), "tile");
        // The tile stops taking touches once its drag has begun, yet it must still hear its own up
        // and end, since the pointer already belongs to it.
        PointerEvents.Of(tile).dragBegan += _ => tile.takesTouches = false;
        root.Add(slot, tile);
        Feed((InputKind.Down, new(0, 0)));
        Feed((InputKind.Move, new(300, 0)));
        Feed((InputKind.Up, new(300, 0)));
        // The slot hears the drop between the tile's up and the end of its drag, so an end handler
        // can already rely on the drop.
        Assert.Equal(["tile down", "tile begin", "tile up", "slot drop", "tile end"], calls);
    }

    void Tap(float x, float pause)
    {
        Feed((InputKind.Down, new(x, 50)), (InputKind.Up, new(x, 50)));
        // Feed has run the first 0.02 seconds already, so counting starts there, and the next tap
        // comes about one pause after this one.
        for (var passed = 0.02f; passed < pause; passed += 0.02f) Loop.Frame(0.02f);
    }

    [Fact]
    public void QuickTapsAtOnePlaceAreAllForWhatTheFirstOneHit()
    {
        var popup = Listen(new Box().At(0, 0, 200, 200), "popup", drags: false);
        root.Add(Listen(new Box().Fill(), "map", drags: false), popup);
        for (var i = 0; i < 3; i++) Tap(50, 0.1f);
        Assert.Equal(3, calls.Count(static call => call == "popup click"));
        PointerEvents.Of(popup).clicked += _ => popup.active = false;
        // This tap hides the popup. The two that follow soon after, at almost the same place,
        // still count as meant for it, so the map beneath hears nothing.
        Tap(50, 0.2f);
        calls.Clear();
        Tap(52, 0.2f);
        Tap(50, 0.4f);
        Assert.Empty(calls);
        // After 0.4 seconds of rest the tap at the old place reaches the map. The next comes only
        // 0.1 seconds later but 100 units away, so it isn't taken for a repeat.
        Tap(50, 0.1f);
        Tap(150, 0.1f);
        Assert.Equal(2, calls.Count(static call => call == "map click"));
    }

    [Fact]
    public void WhatComesUpUnderThePointerTakesNoTapBeforeItCanBeSeen()
    {
        root.Add(Listen(new Box().Fill(), "question", drags: false));
        Tap(50, 1);
        calls.Clear();
        Pointer.Hold();
        // A plain hold runs out by itself: five taps over one second are enough for one to get
        // through.
        for (var i = 0; i < 5; i++) Tap(50, 0.2f);
        Assert.Contains("question click", calls);
        calls.Clear();
        Pointer.Hold(untilStill: true);
        // With untilStill, steady tapping keeps the hold alive. Nine taps over 1.8 seconds all go
        // unheard, and only a rest of 0.4 seconds ends it.
        for (var i = 0; i < 9; i++) Tap(50, 0.2f);
        Assert.Empty(calls);
        Tap(50, 0.4f);
        Tap(50, 0.1f);
        Assert.Contains("question click", calls);
    }

    [Fact]
    public void AButtonInAListComesUpWhenTheListMovesAndOneThatIsSwitchedOffHearsNothing()
    {
        var clicks = 0;
        var button = new Button(() => clicks++).Sized(400, 100);
        var list = new ScrollView().At(0, 0, 400, 300);
        list.content.Add(new Column(), new SizeFitter(), button, new Box().Sized(400, 900));
        root.Add(list);

        // The list's top is at 150 and the button is 100 high, so it spans 50 to 150 and is
        // pressed here.
        Feed((InputKind.Down, new(0, 100)));
        Assert.Equal(SelectionState.Pressed, button.state);
        Feed((InputKind.Move, new(0, 240)));
        Feed((InputKind.Move, new(0, 160)), (InputKind.Move, new(0, 300)));
        Assert.NotEqual(SelectionState.Pressed, button.state);
        // The drag counts from 240, where the first move started it, so the content ends at 300 -
        // 240 = 60. Passing 160 within the same frame leaves no trace.
        Assert.Equal(60, list.content.anchoredPosition.Y, 0.01f);
        Feed((InputKind.Up, new(0, 300)));
        Assert.Equal(0, clicks);

        list.verticalNormalizedPosition = 1;
        Feed((InputKind.Down, new(0, 100)));
        // The button is switched off between down and up, so the release may not click it.
        button.active = false;
        Feed((InputKind.Up, new(0, 100)));
        Assert.Equal(0, clicks);
        button.active = true;
        Feed((InputKind.Down, new(0, 100)), (InputKind.Up, new(0, 100)));
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void WhatCantBeSeenTakesTouchesAndDisabledButtonsPassThemUp()
    {
        var button = new Button(() => calls.Add("button")).Fill();
        var card = Listen(new Box().At(0, 0, 300, 300).With(button), "card", drags: false);
        var cover = new Box { takesTouches = true }.Fill();
        var group = new Group { opacity = 0 };
        root.Add(card, new Box().Fill().With(group, cover));
        Feed((InputKind.Down, default), (InputKind.Up, default));
        // A cover at zero opacity still takes the touch. Only takesTouches on its group lets the
        // pointer through to the button.
        Assert.Empty(calls);
        group.takesTouches = false;
        Feed((InputKind.Down, default), (InputKind.Up, default));
        Assert.Equal(["button"], calls);
        calls.Clear();
        // Without the reset, this tap at the same place could count as a quick repeat meant for
        // the button.
        Pointer.Reset();
        // The group on the card disables the button, whose touch then goes up to the card. The
        // card itself still hears the pointer.
        card.Add(new Group { interactable = false });
        Feed((InputKind.Down, default), (InputKind.Up, default));
        Assert.Equal(SelectionState.Disabled, button.state);
        Assert.Equal(["card down", "card up", "card click"], calls);
    }

    [Fact]
    public void LaterCanvasesAndHigherLayersLieOnTop()
    {
        Box popup = new Box().With(new Canvas(Engine.Layer.Popups)), bar = new Box().With(new Canvas(Engine.Layer.Bars)),
            second = new Box().With(new Canvas(Engine.Layer.Popups));
        // The bar is added after the first popup but lies below it: the layer decides first, and
        // the order of adding only within a layer.
        foreach (var each in (Box[])[popup, bar, second])
            Scenes.active.Add(each.With(new Box { name = "Cover", takesTouches = true }.Fill()).sceneObject);
        Assert.Equal(second.sceneObject, Pointer.Under(Screen.ToPixels(default))!.parent);
        second.active = false;
        Assert.Equal(popup.sceneObject, Pointer.Under(Screen.ToPixels(default))!.parent);
        popup.sceneObject.Destroy();
        // The destroyed canvas is gone only after a frame has run.
        Loop.Frame(0.02f);
        Assert.Equal(bar.sceneObject, Pointer.Under(Screen.ToPixels(default))!.parent);
    }
}
