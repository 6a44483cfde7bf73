using System.Numerics;

namespace Engine;

public enum PointerShape { Arrow, Hand, Text }

/// <summary>
/// The one place that tells interface and 3D world what the pointer does. At a release: up, then click, then drop, then
/// the end of the drag. A drag that goes beyond <see cref="dragThreshold"/> is no click any more.
/// </summary>
public static class Pointer
{
    const float ThresholdMillimetres = 2;
    /// <summary>Seconds between taps that are one gesture, and for how long it may go on. Fingers land some thresholds apart.</summary>
    const float Quick = 0.3f, LongestGesture = 0.6f, Reach = 3;
    /// <summary>For a step of the wheel with the Control key.</summary>
    const float WheelSpread = 1.15f;
    static readonly List<InputEvent> happened = [];
    static readonly List<SceneObject> entered = [], nowUnder = [];
    static readonly PointerEvent now = new();
    static SceneObject? clickable, dragCandidate;
    static bool down, dragging, isClick;
    static double latestPress;
    /// <summary>Whoever taps quickly at one place means what his first tap hit, also when something else lies there by now.</summary>
    static (SceneObject? what, Vector2 place, double until, double latest) gesture;

    static Pointer() => Loop.input += Dispatch;

    /// <summary>The first canvas wakes the dispatcher.</summary>
    internal static void Listen() { }

    /// <summary>In pixels. 0: set from the screen's dots per inch.</summary>
    public static int dragThreshold
    {
        get => field > 0 ? field : (int)(ThresholdMillimetres * (double)Device.dpi / 25.4);
        set;
    }

    public static Vector2 position => now.position;
    public static bool isDown => down;
    public static bool isDragging => dragging;
    /// <summary>The press began or ended since the last frame; both can hold.</summary>
    public static bool pressedThisFrame { get; private set; }
    public static bool releasedThisFrame { get; private set; }
    /// <summary>Since the last press of the pointer or a key, also where nothing took it.</summary>
    public static double restSeconds => Time.unscaledTime - latestPress;

    /// <summary>Says what can be done with what lies under it.</summary>
    public static PointerShape shape { get; private set; }

    /// <summary>The topmost object of the interface under the pointer.</summary>
    public static SceneObject? over => Under(now.position);
    public static bool isOverInterface => Stage.Hit(now.position) != null;

    public static SceneObject? Under(Vector2 pixel) => Stage.Hit(pixel)?.sceneObject;

    /// <summary>Gives an event to the components of one object. False where none wants it.</summary>
    public static bool Send(SceneObject? to, PointerMoment moment, PointerEvent at)
    {
        if (to is not { activeInHierarchy: true }) return false;
        var parts = to.parts;
        var taken = false;
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i] is not IPointerHandler handler || !parts[i].isActiveAndEnabled || !Takes(handler, moment)) continue;
            taken = true;
            try
            {
                Call(handler, moment, at);
            }
            catch (Exception error)
            {
                Log.Exception(error, parts[i].ToString());
            }
        }
        return taken;
    }

    /// <summary>Gives an event to an object or the nearest one above that wants it, and returns that.</summary>
    public static SceneObject? SendUp(SceneObject? from, PointerMoment moment, PointerEvent at)
    {
        var to = HandlerOf(from, moment);
        Send(to, moment, at);
        return to;
    }

    /// <summary>The object or the nearest one above that wants such an event.</summary>
    public static SceneObject? HandlerOf(SceneObject? from, PointerMoment moment)
    {
        for (var to = from; to != null; to = to.parent)
            if (HandledBy(to, moment) != null) return to;
        return null;
    }

    /// <summary>Hands a drag on to another object, which gets its begin and then the rest of it.</summary>
    public static void GiveDragTo(SceneObject other)
    {
        if (!dragging || now.dragged == other) return;
        Send(now.dragged, PointerMoment.EndDrag, now);
        now.dragged = other;
        Send(other, PointerMoment.BeginDrag, now);
    }

    /// <summary>Forgets the press, as when a dialog takes over or a test begins.</summary>
    public static void Reset()
    {
        (down, dragging, isClick) = (false, false, false);
        (clickable, dragCandidate, now.pressed, now.dragged, now.target, gesture) = (null, null, null, null, null, default);
        entered.Clear();
    }

    /// <summary>Something came up under the pointer that nobody can have aimed at: for a moment it takes no press.</summary>
    /// <param name="untilStill">Nor as long as the player goes on hammering.</param>
    public static void Hold(bool untilStill = false)
    {
        var end = Time.unscaledTime + LongestGesture;
        gesture = (null, now.position, end, untilStill ? double.PositiveInfinity : end);
    }

    /// <summary>A press there would be meant for what lay there before.</summary>
    public static bool IsHeld(Vector2 pixel) => Time.unscaledTime < gesture.until
        && Vector2.Distance(pixel, gesture.place) <= Reach * dragThreshold && TakerOf(Under(pixel)) != gesture.what;

    static SceneObject? TakerOf(SceneObject? target) => HandlerOf(target, PointerMoment.Click) ?? HandlerOf(target, PointerMoment.Down);

    static void Dispatch()
    {
        (pressedThisFrame, releasedThisFrame) = (false, false);
        happened.Clear();
        Input.Take(happened);
        foreach (var each in happened)
        {
            if (each.kind is InputKind.Down or InputKind.KeyDown) latestPress = Time.unscaledTime;
            switch (each.kind)
            {
                case InputKind.Move:
                    Move(each.position);
                    break;
                case InputKind.Down when each.button == 0:
                    Move(each.position);
                    Press();
                    break;
                case InputKind.Up when each.button == 0:
                    Move(each.position);
                    Release();
                    break;
                case InputKind.Pinch:
                    Move(each.position);
                    Pinch(each.spread);
                    break;
                case InputKind.Wheel:
                    Move(each.position);
                    if (Input.IsHeld(Key.Control) && Pinch(MathF.Pow(WheelSpread, each.wheel))) break;
                    now.scroll = each.wheel;
                    if (SendUp(now.target, PointerMoment.Scroll, now) == null) Send(ListBeside(), PointerMoment.Scroll, now);
                    break;
                case InputKind.KeyDown or InputKind.KeyUp or InputKind.Text:
                    Keyboard.Take(each);
                    break;
            }
        }
        Look();
        shape = ShapeOver(now.target);
    }

    static bool Pinch(float spread)
    {
        now.spread = spread;
        return SendUp(now.target, PointerMoment.Pinch, now) != null;
    }

    static PointerShape ShapeOver(SceneObject? target)
    {
        if (target == null) return PointerShape.Arrow;
        if (target.FindAbove<InputField>()?.IsInteractable() == true) return PointerShape.Text;
        var taker = HandlerOf(target, PointerMoment.Click);
        if (taker?.Get<PointerEvents>()?.hasThingAt is { } find) return find(now.position) ? PointerShape.Hand : PointerShape.Arrow;
        for (var at = target; taker == null && at != null; at = at.parent)
            if (HandledBy(at, PointerMoment.Drag) is IDrag { dragsAtOnce: true }) taker = at;
        // What fills the screen, such as the way out beside a dialog, is no thing that one aims at.
        return taker == null || taker.rectTransform?.size.X >= Screen.Width ? PointerShape.Arrow : PointerShape.Hand;
    }

    /// <summary>In a wide window the interface is a column in the middle. Its list can be moved from the sides, too.</summary>
    static SceneObject? ListBeside()
    {
        var middle = Screen.pixels / 2;
        if (MathF.Abs(now.position.X - middle.X) <= Screen.Width * Screen.scale / 2) return null;
        return ListAt(now.position with { X = middle.X }) ?? ListAt(middle);
    }

    static SceneObject? ListAt(Vector2 pixel)
    {
        var at = Under(pixel);
        while (at != null && HandledBy(at, PointerMoment.Drag) is not ScrollView) at = at.parent;
        return at;
    }

    /// <summary>What is under the pointer changes without a move of it, too.</summary>
    static void Look()
    {
        now.target = Under(now.position);
        nowUnder.Clear();
        for (var at = now.target; at != null; at = at.parent) nowUnder.Add(at);
        for (var i = 0; i < entered.Count; i++)
            if (!nowUnder.Contains(entered[i])) Send(entered[i], PointerMoment.Exit, now);
        for (var i = nowUnder.Count - 1; i >= 0; i--)
            if (!entered.Contains(nowUnder[i])) Send(nowUnder[i], PointerMoment.Enter, now);
        entered.Clear();
        entered.AddRange(nowUnder);
    }

    static void Move(Vector2 to)
    {
        now.delta = to - now.position;
        now.position = to;
        Look();
        if (!down || now.delta == Vector2.Zero) return;
        var far = Vector2.Distance(to, now.pressPosition) > dragThreshold;
        if (far) isClick = false;
        if (!dragging && dragCandidate != null && (far || HandledBy(dragCandidate, PointerMoment.Drag) is IDrag { dragsAtOnce: true }))
            BeginDrag();
        if (dragging) Send(now.dragged, PointerMoment.Drag, now);
    }

    static void Press()
    {
        if (down) Release();
        if (IsHeld(now.position))
        {
            gesture.until = Math.Max(gesture.until, Math.Min(Time.unscaledTime + Quick, gesture.latest));
            return;
        }
        (down, dragging, isClick, pressedThisFrame) = (true, false, true, true);
        now.pressPosition = now.position;
        now.delta = Vector2.Zero;
        Keyboard.PressedOn(now.target);
        clickable = HandlerOf(now.target, PointerMoment.Click);
        dragCandidate = HandlerOf(now.target, PointerMoment.Drag) ?? ListBeside();
        if (dragCandidate != null && HandledBy(dragCandidate, PointerMoment.Drag) is IDrag drag) drag.OnPotentialDrag(now);
        now.pressed = SendUp(now.target, PointerMoment.Down, now) ?? clickable;
    }

    static void BeginDrag()
    {
        dragging = true;
        now.dragged = dragCandidate;
        if (now.pressed != null && now.pressed != dragCandidate)
        {
            // A button in a list comes up again as soon as the list moves.
            Send(now.pressed, PointerMoment.Up, now);
            now.pressed = null;
        }
        Send(now.dragged, PointerMoment.BeginDrag, now);
    }

    static void Release()
    {
        if (!down) return;
        releasedThisFrame = true;
        var (wasDragging, wasClick) = (dragging, isClick);
        down = false;
        gesture = wasClick && (clickable ?? now.pressed) is { } hit
            ? (hit, now.position, Time.unscaledTime + Quick, Time.unscaledTime + LongestGesture) : default;
        Send(now.pressed, PointerMoment.Up, now);
        if (wasClick && clickable != null && HandlerOf(now.target, PointerMoment.Click) == clickable)
            Send(clickable, PointerMoment.Click, now);
        if (wasDragging)
        {
            SendUp(now.target, PointerMoment.Drop, now);
            Send(now.dragged, PointerMoment.EndDrag, now);
        }
        (dragging, isClick) = (false, false);
        (clickable, dragCandidate, now.pressed, now.dragged) = (null, null, null, null);
    }

    static IPointerHandler? HandledBy(SceneObject at, PointerMoment moment)
    {
        if (!at.activeInHierarchy) return null;
        var parts = at.parts;
        for (var i = 0; i < parts.Count; i++)
            if (parts[i] is IPointerHandler handler && parts[i].isActiveAndEnabled && Takes(handler, moment)) return handler;
        return null;
    }

    static bool Takes(IPointerHandler handler, PointerMoment moment) => handler.Wants(moment) && moment switch
    {
        PointerMoment.Enter => handler is IPointerEnter,
        PointerMoment.Exit => handler is IPointerExit,
        PointerMoment.Down => handler is IPointerDown,
        PointerMoment.Up => handler is IPointerUp,
        PointerMoment.Click => handler is IPointerClick,
        PointerMoment.BeginDrag => handler is IBeginDrag,
        PointerMoment.Drag => handler is IDrag,
        PointerMoment.EndDrag => handler is IEndDrag,
        PointerMoment.Drop => handler is IDrop,
        PointerMoment.Pinch => handler is IPinch,
        _ => handler is IScroll,
    };

    static void Call(IPointerHandler handler, PointerMoment moment, PointerEvent at)
    {
        switch (moment)
        {
            case PointerMoment.Enter: ((IPointerEnter)handler).OnPointerEnter(at); break;
            case PointerMoment.Exit: ((IPointerExit)handler).OnPointerExit(at); break;
            case PointerMoment.Down: ((IPointerDown)handler).OnPointerDown(at); break;
            case PointerMoment.Up: ((IPointerUp)handler).OnPointerUp(at); break;
            case PointerMoment.Click: ((IPointerClick)handler).OnPointerClick(at); break;
            case PointerMoment.BeginDrag: ((IBeginDrag)handler).OnBeginDrag(at); break;
            case PointerMoment.Drag: ((IDrag)handler).OnDrag(at); break;
            case PointerMoment.EndDrag: ((IEndDrag)handler).OnEndDrag(at); break;
            case PointerMoment.Drop: ((IDrop)handler).OnDrop(at); break;
            case PointerMoment.Scroll: ((IScroll)handler).OnScroll(at); break;
            case PointerMoment.Pinch: ((IPinch)handler).OnPinch(at); break;
        }
    }
}
