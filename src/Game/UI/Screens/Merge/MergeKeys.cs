/*
 * Plays the part of a finger for the tiles. Arrows move the focus, and while a tile is held they
 * also call the pointer methods that a real drag would, so poses, sounds and merging stay in
 * MergeItemDraggable. What is held is read from its static draggingItem, shared with the mouse;
 * only the focus is kept here.
 */
namespace Game;

/// <summary>
/// The board by keyboard: arrows go from tile to tile, Space or Enter takes one and lets it go. Let go where it was taken, it
/// tells what it is for.
/// </summary>
public sealed class MergeKeys : Component
{
    /// <summary>How much more a way to the side counts than one ahead.</summary>
    const float Aside = 3;
    MergeScreen mergeScreen;
    MergeItemDraggable? focus;
    readonly PointerEvent finger = new();

    protected override void OnCreated() => mergeScreen = Get<MergeScreen>()!;
    protected override void OnActivated() => Keyboard.pressed += OnKey;
    protected override void OnDeactivated() => Keyboard.pressed -= OnKey;

    void OnKey(Key key)
    {
        // Keys count only while this screen is the first to answer the back button, not when
        // something lies over it.
        if (BackButtonController.instance?.first != Get<BackKey>()) return;
        if (mergeScreen.autoMerger.isRunning)
        {
            // While the board merges by itself, Space or Enter stops it and the arrows do nothing.
            if (key is Key.Space or Key.Enter) mergeScreen.autoMerger.StopAutoMerge();
            return;
        }
        var way = key switch
        {
            Key.Left => -Vector2.UnitX,
            Key.Right => Vector2.UnitX,
            Key.Up => Vector2.UnitY,
            Key.Down => -Vector2.UnitY,
            _ => default
        };
        if (way != default) Move(way);
        else if (key is Key.Space or Key.Enter) TakeOrLetGo();
    }

    void Move(Vector2 way)
    {
        var tiles = mergeScreen.sceneObject.FindAll<MergeItemDraggable>().FindAll(static tile => !tile.isGone);
        // With no focus yet, or one that is gone, the tile nearest the upper left corner is
        // chosen, as Y grows upwards. Otherwise a tile must lie more than 1 unit ahead, which also
        // rules out the focus itself.
        if (!focus.Exists() || focus.isGone) Focus(tiles.OrderByDescending(static tile => tile.center.Y - tile.center.X).FirstOrDefault());
        else if (tiles.Where(tile => Vector2.Dot(tile.center - focus.center, way) > 1)
            .MinBy(tile => Distance(tile.center - focus.center, way)) is { } next) Focus(next);
    }

    /// <summary>
    /// The way must have length 1. A tile 200 straight ahead scores 200; one 100 ahead and 50 aside
    /// scores 100 + 3 * 50 = 250 and loses.
    /// </summary>
    static float Distance(Vector2 between, Vector2 way)
    {
        var ahead = Vector2.Dot(between, way);
        return ahead + Aside * (between - way * ahead).Length();
    }

    void Focus(MergeItemDraggable? next)
    {
        if (focus.Exists()) focus.isFocused = false;
        var before = focus;
        focus = next;
        if (next == null) return;
        next.isFocused = true;
        if (MergeItemDraggable.draggingItem is not { } held) return;
        // Leaving comes before entering: once pointingAt is the next tile, the old one would
        // ignore the exit and keep its pose.
        if (before.Exists()) before.OnPointerExit(finger);
        finger.position = Screen.ToPixels(next.center);
        held.Follow(finger);
        if (next != held) next.OnPointerEnter(finger);
    }

    void TakeOrLetGo()
    {
        if (!focus.Exists() || focus.isGone) return;
        if (MergeItemDraggable.draggingItem is not { } held)
        {
            finger.position = Screen.ToPixels(focus.center);
            focus.OnBeginDrag(finger);
            return;
        }
        // OnBeginDrag has set this, and no OnPointerUp comes from a key to clear it.
        MergeItemDraggable.isDragging = false;
        if (focus == held)
        {
            MergeItemDraggable.Release();
            held.ShowInfo().Forget();
        }
        else
        {
            // A mouse that lies about may have pointed elsewhere.
            if (MergeItemDraggable.pointingAt != focus) focus.OnPointerEnter(finger);
            // The drop merges with pointingAt, which is the focus by now.
            held.OnEndDrag(finger);
        }
    }
}
