using System.Numerics;

namespace Engine;

/// <summary>
/// A window on a larger content that is dragged, thrown or wheeled. Pulled over its end it springs back.
/// A drag along an axis that it doesn't scroll goes to the scroll view around it.
/// </summary>
public class ScrollView : Widget, IBeginDrag, IDrag, IEndDrag, IScroll
{
    const float Still = 3;
    const float SpringSeconds = 0.1f;
    const float WheelSeconds = 0.06f;
    /// <summary>A finger that rested this long throws nothing.</summary>
    const float RestSeconds = 0.08f;
    RectTransform ownContent = null!;
    Vector2 grabbed, wheeled, contentAtGrab, lastPosition, lastNormalized = new(float.NaN);
    float sinceMove;
    bool held;

    public ScrollView()
    {
        takesTouches = true;
        var box = new Box { name = "Content" };
        content = box.rectTransform;
        Add(mask, box);
        (content.anchorMin, content.anchorMax, content.pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
    }

    /// <summary>What is moved. Its size is the range.</summary>
    public RectTransform content
    {
        get => ownContent;
        set
        {
            ownContent = value;
            value.snaps = true;
        }
    }

    /// <summary>Insets below 0 let shadows and badges show at the sides.</summary>
    public Mask mask { get; } = new();
    /// <summary>Where the content is seen; by default the whole widget.</summary>
    public RectTransform? viewport;
    public bool horizontal, vertical = true;
    /// <summary>Can be pulled over its ends.</summary>
    public bool elastic = true;
    public bool inertia = true;
    /// <summary>The part of its speed that is left after a second.</summary>
    public float decelerationRate = 0.135f;
    /// <summary>Canvas units for a step of the wheel.</summary>
    public float scrollSensitivity = 140;
    public Scrollbar? horizontalScrollbar, verticalScrollbar;
    /// <summary>Canvas units a second.</summary>
    public Vector2 velocity;
    public bool isHeld => held;

    /// <summary>The normalised position changed.</summary>
    public event Action<Vector2>? changed;
    public event Action? dragBegan, dragEnded;

    /// <summary>For what is drawn over the list, as a hint is: it isn't cut off together with its item.</summary>
    public static bool IsScrolledAway(SceneObject item) => item.FindAbove<ScrollView>() is { vertical: true, View: var view }
        && MathF.Abs(item.rectTransform!.center.Y - view.center.Y) > view.size.Y / 2;

    RectTransform View => viewport ?? rectTransform;
    Vector2 ContentSize => content.size * new Vector2(content.localScale.X, content.localScale.Y);

    /// <summary>(0, 1) is the upper left end; a content that fits counts as at its start.</summary>
    public Vector2 normalizedPosition
    {
        get
        {
            var (start, end) = Range();
            var at = content.anchoredPosition;
            return new(Part(start.X, end.X, at.X, 0), Part(start.Y, end.Y, at.Y, 1));
        }
        set
        {
            var (start, end) = Range();
            var to = content.anchoredPosition;
            var there = start + (end - start) * value;
            if (horizontal) to.X = there.X;
            if (vertical) to.Y = there.Y;
            StopMovement();
            content.anchoredPosition = to;
            Tell();
        }
    }

    public float verticalNormalizedPosition
    {
        get => normalizedPosition.Y;
        set => normalizedPosition = normalizedPosition with { Y = value };
    }
    public float horizontalNormalizedPosition
    {
        get => normalizedPosition.X;
        set => normalizedPosition = normalizedPosition with { X = value };
    }

    /// <summary>By how much the content is pulled over its ends, in canvas units.</summary>
    public Vector2 overPull => content.anchoredPosition - Clamped(content.anchoredPosition);

    public void StopMovement() => velocity = wheeled = Vector2.Zero;

    public bool Wants(PointerMoment moment) => moment != PointerMoment.Scroll || TakesWheel();

    /// <summary>A touch holds a list that still moves.</summary>
    public void OnPotentialDrag(PointerEvent at) => StopMovement();

    public virtual void OnBeginDrag(PointerEvent at)
    {
        if (PassOn(at)) return;
        (held, sinceMove) = (true, 0);
        StopMovement();
        grabbed = InView(at);
        contentAtGrab = lastPosition = content.anchoredPosition;
        dragBegan?.Invoke();
    }

    public virtual void OnDrag(PointerEvent at)
    {
        if (!held) return;
        var to = contentAtGrab + Mine(InView(at) - grabbed);
        var over = to - Clamped(to);
        if (over != Vector2.Zero)
        {
            var size = View.size;
            to -= over;
            if (elastic) to += new Vector2(Rubber(over.X, size.X), Rubber(over.Y, size.Y));
        }
        content.anchoredPosition = to;
        sinceMove = 0;
    }

    public virtual void OnEndDrag(PointerEvent at)
    {
        if (!held) return;
        held = false;
        if (!inertia || sinceMove > RestSeconds) StopMovement();
        dragEnded?.Invoke();
    }

    public virtual void OnScroll(PointerEvent at)
    {
        var step = at.scroll * scrollSensitivity;
        velocity = Vector2.Zero;
        wheeled += vertical ? new Vector2(0, -step) : new Vector2(step, 0);
    }

    protected internal override void OnDeactivated()
    {
        held = false;
        StopMovement();
    }

    protected internal override void OnLateFrame()
    {
        var seconds = Time.unscaledDeltaTime;
        if (seconds > 0)
        {
            if (held) Measure(seconds);
            else Glide(seconds);
        }
        Tell();
    }

    /// <summary>The speed that the finger would leave behind.</summary>
    void Measure(float seconds)
    {
        var at = content.anchoredPosition;
        sinceMove += seconds;
        velocity = Vector2.Lerp(velocity, (at - lastPosition) / seconds, Math.Min(1, seconds * 20));
        lastPosition = at;
    }

    void Glide(float seconds)
    {
        if (wheeled != Vector2.Zero) Wheel(seconds);
        var at = content.anchoredPosition;
        var over = at - Clamped(at);
        if (velocity == Vector2.Zero && over == Vector2.Zero) return;
        for (var axis = 0; axis < 2; axis++)
        {
            if (over[axis] != 0)
            {
                velocity[axis] *= MathF.Exp(-seconds / SpringSeconds * 2);
                at[axis] += velocity[axis] * seconds - over[axis] * (1 - MathF.Exp(-seconds / SpringSeconds));
                if (MathF.Abs(at[axis] - Clamped(at)[axis]) < 0.5f && MathF.Abs(velocity[axis]) < Still * 20)
                    (at[axis], velocity[axis]) = (Clamped(at)[axis], 0);
                continue;
            }
            if (velocity[axis] == 0) continue;
            velocity[axis] *= MathF.Pow(decelerationRate, seconds);
            if (MathF.Abs(velocity[axis]) < Still) velocity[axis] = 0;
            at[axis] += velocity[axis] * seconds;
        }
        if (!elastic && Clamped(at) is var inside && inside != at) (at, velocity) = (inside, Vector2.Zero);
        content.anchoredPosition = at;
    }

    /// <summary>Wheels turn in steps; the content follows softly.</summary>
    void Wheel(float seconds)
    {
        var now = content.anchoredPosition;
        var step = wheeled.Length() < 1 ? wheeled : wheeled * (1 - MathF.Exp(-seconds / WheelSeconds));
        var to = Clamped(now + step);
        wheeled = to == now + step ? wheeled - step : Vector2.Zero;
        content.anchoredPosition = to;
    }

    void Tell()
    {
        var now = normalizedPosition;
        if (now == lastNormalized) return;
        var first = float.IsNaN(lastNormalized.X);
        lastNormalized = now;
        horizontalScrollbar?.Follow(this, 0);
        verticalScrollbar?.Follow(this, 1);
        if (!first) changed?.Invoke(now);
    }

    /// <summary>How much of the content is seen along an axis, 0 to 1.</summary>
    internal float PartSeen(int axis) => Math.Clamp(View.size[axis] / Math.Max(ContentSize[axis], 1), 0, 1);

    /// <summary>The content's anchored positions at which the normalised position is (0, 0) and (1, 1).</summary>
    (Vector2 start, Vector2 end) Range()
    {
        Vector2 view = View.size, size = ContentSize, pivot = content.pivot;
        var reference = (content.anchorMin + (content.anchorMax - content.anchorMin) * pivot) * view;
        var start = pivot * size - reference;
        var end = view - (Vector2.One - pivot) * size - reference;
        // A content that fits stays at its left or upper edge.
        if (size.X <= view.X) end.X = start.X;
        if (size.Y <= view.Y) start.Y = end.Y;
        return (start, end);
    }

    /// <summary>The nearest position at which nothing beyond the content's ends is seen. An axis that doesn't scroll stays.</summary>
    internal Vector2 Clamped(Vector2 at)
    {
        var (start, end) = Range();
        var inside = Vector2.Clamp(at, Vector2.Min(start, end), Vector2.Max(start, end));
        return new(horizontal ? inside.X : at.X, vertical ? inside.Y : at.Y);
    }

    /// <summary>A row that moves sideways leaves the wheel to the page around it.</summary>
    protected virtual bool TakesWheel()
    {
        if (vertical) return PartSeen(1) < 1;
        return horizontal && PartSeen(0) < 1 && sceneObject.parent?.FindAbove<ScrollView>() is not { vertical: true };
    }

    bool PassOn(PointerEvent at)
    {
        // An object that hands its own drag on to this view knows why.
        if (at.dragged != sceneObject) return false;
        var way = Vector2.Abs(at.position - at.pressPosition);
        var axis = way.X > way.Y ? 0 : 1;
        if ((axis == 0 ? horizontal : vertical) && PartSeen(axis) < 1) return false;
        if (Pointer.HandlerOf(sceneObject.parent, PointerMoment.Drag) is not { } above) return false;
        Pointer.GiveDragTo(above);
        return true;
    }

    Vector2 InView(PointerEvent at) => View.FromScreen(at.position);
    Vector2 Mine(Vector2 way) => new(horizontal ? way.X : 0, vertical ? way.Y : 0);

    static float Part(float start, float end, float at, float ifFits) =>
        MathF.Abs(end - start) < 0.01f ? ifFits : (at - start) / (end - start);
    static float Rubber(float over, float view) => (1 - 1 / (MathF.Abs(over) * 0.55f / Math.Max(view, 1) + 1)) * view * MathF.Sign(over);
}

/// <summary>Shows where a scroll view is, and moves it when dragged.</summary>
public sealed class Scrollbar : Widget, IPointerDown, IDrag
{
    const float LeastHandle = 0.06f;
    ScrollView? owner;
    int axis = 1;

    public BarDirection direction = BarDirection.TopToBottom;
    public Widget? handle;

    public Scrollbar() => takesTouches = true;

    public bool dragsAtOnce => true;

    /// <summary>0 to 1 along the direction.</summary>
    public float value
    {
        get => owner == null ? 0 : FromOwner(owner.normalizedPosition[axis]);
        set
        {
            if (owner == null) return;
            var to = owner.normalizedPosition;
            to[axis] = FromOwner(Math.Clamp(value, 0, 1));
            owner.normalizedPosition = to;
        }
    }

    public void OnPointerDown(PointerEvent at) => OnDrag(at);

    public void OnDrag(PointerEvent at)
    {
        var (min, size) = rectTransform.rect;
        var part = (rectTransform.FromScreen(at.position) - min)[axis] / Math.Max(size[axis], 1);
        var length = Length();
        part = Math.Clamp((part - length / 2) / Math.Max(1 - length, 0.001f), 0, 1);
        value = isBackwards ? 1 - part : part;
    }

    internal void Follow(ScrollView view, int along)
    {
        (owner, axis) = (view, along);
        if (handle?.rectTransform is not { } at) return;
        handle.active = view.PartSeen(along) < 1;
        var length = Length();
        var from = Math.Clamp(view.normalizedPosition[along], 0, 1) * (1 - length);
        Vector2 min = at.anchorMin, max = at.anchorMax;
        (min[along], max[along]) = (from, from + length);
        (at.anchorMin, at.anchorMax) = (min, max);
    }

    bool isBackwards => direction is BarDirection.RightToLeft or BarDirection.TopToBottom;
    float FromOwner(float part) => isBackwards ? 1 - part : part;
    float Length() => owner == null ? 1 : Math.Max(owner.PartSeen(axis), LeastHandle);
}
