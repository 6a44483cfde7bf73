using System.Numerics;
using Engine;

namespace Tests.Interface;

using Canvas = Engine.Canvas;

[Collection("engine")]
public class PointerTests : ScreenTest
{
    readonly List<string> calls = [];

    static void Feed(params (InputKind kind, Vector2 at)[] happened)
    {
        foreach (var (kind, at) in happened) Input.Add(new(kind, Screen.ToPixels(at)));
        Loop.Frame(0.02f);
    }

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
        Feed((InputKind.Down, new(50, 50)), (InputKind.Up, new(52, 50)));
        Assert.Equal(["above down", "above up", "above click"], calls);
    }

    [Fact]
    public void ReleaseIsUpThenDropThenEndOfDragAndNoClick()
    {
        var slot = Listen(new Box().At(300, 0, 200, 200), "slot", drags: false);
        var tile = Listen(new Box().At(0, 0, 200, 200), "tile");
        PointerEvents.Of(tile).dragBegan += _ => tile.takesTouches = false;
        root.Add(slot, tile);
        Feed((InputKind.Down, new(0, 0)));
        Feed((InputKind.Move, new(300, 0)));
        Feed((InputKind.Up, new(300, 0)));
        Assert.Equal(["tile down", "tile begin", "tile up", "slot drop", "tile end"], calls);
    }

    [Fact]
    public void ASecondTapIsNotForWhatLiesBehindTheFirst()
    {
        var popup = Listen(new Box().At(0, 0, 200, 200), "popup", drags: false);
        PointerEvents.Of(popup).clicked += _ => popup.active = false;
        root.Add(Listen(new Box().Fill(), "map", drags: false), popup);
        Feed((InputKind.Down, new(50, 50)), (InputKind.Up, new(50, 50)));
        calls.Clear();
        Feed((InputKind.Down, new(52, 50)), (InputKind.Up, new(52, 50)));
        Assert.Empty(calls);
        for (var i = 0; i < 4; i++) Loop.Frame(0.1f);
        Feed((InputKind.Down, new(52, 50)), (InputKind.Up, new(52, 50)));
        Assert.Equal(["map down", "map up", "map click"], calls);
    }

    [Fact]
    public void AButtonInAListComesUpWhenTheListMovesAndOneThatIsSwitchedOffHearsNothing()
    {
        var clicks = 0;
        var button = new Button(() => clicks++).Sized(400, 100);
        var list = new ScrollView().At(0, 0, 400, 300);
        list.content.Add(new Column(), new SizeFitter(), button, new Box().Sized(400, 900));
        root.Add(list);

        Feed((InputKind.Down, new(0, 100)));
        Assert.Equal(SelectionState.Pressed, button.state);
        Feed((InputKind.Move, new(0, 240)));
        Feed((InputKind.Move, new(0, 160)), (InputKind.Move, new(0, 300)));
        Assert.NotEqual(SelectionState.Pressed, button.state);
        Assert.Equal(60, list.content.anchoredPosition.Y, 0.01f);
        Feed((InputKind.Up, new(0, 300)));
        Assert.Equal(0, clicks);

        list.verticalNormalizedPosition = 1;
        Feed((InputKind.Down, new(0, 100)));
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
        Assert.Empty(calls);
        group.takesTouches = false;
        Feed((InputKind.Down, default), (InputKind.Up, default));
        Assert.Equal(["button"], calls);
        calls.Clear();
        card.Add(new Group { interactable = false });
        Feed((InputKind.Down, default), (InputKind.Up, default));
        Assert.Equal(SelectionState.Disabled, button.state);
        Assert.Equal(["card down", "card up", "card click"], calls);
    }

    [Fact]
    public void TheWorldIsAskedWhereNoWidgetIs()
    {
        var building = new SceneObject("Building");
        Scenes.active.Add(building);
        building.Attach(new PointerEvents()).clicked += _ => calls.Add("building");
        Func<Vector2, SceneObject?> pick = _ => building;
        Pointer.AddPicker(pick);
        root.Add(Listen(new Box().At(0, 0, 100, 100), "panel", drags: false));
        Feed((InputKind.Down, new(200, 0)), (InputKind.Up, new(200, 0)));
        Assert.Equal(["building"], calls);
        Assert.False(Pointer.isOverInterface);
        Feed((InputKind.Down, default), (InputKind.Up, default));
        Assert.Equal(["building", "panel down", "panel up", "panel click"], calls);
        Pointer.RemovePicker(pick);
    }

    [Fact]
    public void LaterCanvasesAndHigherLayersLieOnTop()
    {
        Box popup = new Box().With(new Canvas(Engine.Layer.Popups)), bar = new Box().With(new Canvas(Engine.Layer.Bars)), second = new Box().With(new Canvas(Engine.Layer.Popups));
        foreach (var each in (Box[])[popup, bar, second]) Scenes.active.Add(each.With(new Box { name = "Cover", takesTouches = true }.Fill()).sceneObject);
        Assert.Equal(second.sceneObject, Pointer.Under(Screen.ToPixels(default))!.parent);
        second.active = false;
        Assert.Equal(popup.sceneObject, Pointer.Under(Screen.ToPixels(default))!.parent);
        popup.sceneObject.Destroy();
        Loop.Frame(0.02f);
        Assert.Equal(bar.sceneObject, Pointer.Under(Screen.ToPixels(default))!.parent);
    }
}
