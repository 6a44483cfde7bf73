using System.Numerics;

namespace Engine;

/// <summary>Brings something in the scroll view of its object into sight, softly or at once. A drag by the player ends it.</summary>
public sealed class SmoothScrollToItem : Component, IBeginDrag
{
    public enum Strategy { AlwaysOnTop, LeastEnergy, AlwaysOnBottom, Center }

    /// <summary>From 0, where the content is, to 1, where it goes.</summary>
    public Curve positionCurve = Curve.Eased(0.4f, Ease.InOut);
    ScrollView? scrollRect;
    Routine? scrolling;
    bool shouldStop;

    public bool isAnimating { get; private set; }

    public Routine? AnimateToItem(RectTransform item, Action? finished = null, Strategy strategy = Strategy.AlwaysOnTop,
        bool immediate = false) =>
        AnimateToItem(item, Vector2.Zero, finished, strategy, immediate);

    public Routine? AnimateToItem(RectTransform item, float offset, Action? finished = null, Strategy strategy = Strategy.AlwaysOnTop,
        bool immediate = false) =>
        AnimateToItem(item, new Vector2(offset), finished, strategy, immediate);

    /// <summary>The offset is room kept free round the item.</summary>
    public Routine? AnimateToItem(RectTransform item, Vector2 offset, Action? finished = null, Strategy strategy = Strategy.AlwaysOnTop,
        bool immediate = false)
    {
        scrollRect ??= Get<ScrollView>();
        scrolling?.Stop();
        isAnimating = false;
        if (scrollRect != null)
            return scrolling = Run(Scroll(scrollRect, () => Target(scrollRect, Around(item, offset), strategy), finished, immediate));
        Log.Error($"ScrollRect's content not set! {this}");
        return null;
    }

    /// <summary>Brings the line with a link of a text to the top; without such a link the first line.</summary>
    public Routine AnimateToLinkPosition(Label label, string linkId)
    {
        scrollRect ??= Get<ScrollView>();
        scrolling?.Stop();
        return scrolling = Run(ToLink(label, linkId));
    }

    public void Stop() => shouldStop = true;

    public void OnBeginDrag(PointerEvent at) => Stop();

    /// <summary>The scroll view of the same object takes the drag; this only listens.</summary>
    public bool Wants(PointerMoment moment) => moment == PointerMoment.BeginDrag;

    protected internal override void OnDeactivated() => isAnimating = false;

    IEnumerator<Wait?> ToLink(Label label, string linkId)
    {
        yield return Wait.EndOfFrame;
        var first = 0;
        foreach (var link in label.links)
            if (link.id == linkId) first = link.first;
        var top = Vector2.Transform(label.CharacterCorner(first), label.rectTransform.toCanvas);
        var steps = Scroll(scrollRect!, () => Target(scrollRect!, new Area(top, top), Strategy.AlwaysOnTop), null, false);
        while (steps.MoveNext()) yield return steps.Current;
    }

    IEnumerator<Wait?> Scroll(ScrollView view, Func<Vector2> findTarget, Action? finished, bool immediate)
    {
        shouldStop = false;
        yield return null;
        var content = view.content;
        var start = content.anchoredPosition;
        var target = findTarget();
        view.StopMovement();
        var length = positionCurve.duration;
        if (!immediate)
        {
            isAnimating = true;
            for (var timer = 0f; timer < length && !shouldStop; timer += Time.deltaTime)
            {
                content.anchoredPosition = Between(start, target, timer);
                yield return null;
            }
        }
        if (!shouldStop) content.anchoredPosition = Between(start, target, length);
        scrolling = null;
        isAnimating = false;
        finished?.Invoke();
    }

    Vector2 Between(Vector2 start, Vector2 target, float timer) =>
        start + (target - start) * Math.Clamp(positionCurve.At(timer), 0, 1);

    static Area Around(RectTransform item, Vector2 offset)
    {
        var (min, size) = item.rect;
        return Area.Of(item.toCanvas, min - offset, size + offset * 2);
    }

    /// <summary>The content's anchored position that shows the area, which is where it is now in canvas units of the scene.</summary>
    static Vector2 Target(ScrollView view, Area item, Strategy strategy)
    {
        var window = view.viewport ?? view.rectTransform;
        var (min, size) = window.rect;
        Matrix3x2.Invert(window.toCanvas, out var toWindow);
        var seen = Area.Of(toWindow, item.min, item.max - item.min);
        Vector2 below = seen.min - min, above = seen.max - (min + size);
        var wrong = strategy switch
        {
            Strategy.AlwaysOnTop => above,
            Strategy.AlwaysOnBottom => below,
            Strategy.Center => (above + below) / 2,
            _ => new(Least(above.X, below.X), Least(above.Y, below.Y)),
        };
        // The view only moves the way that it scrolls.
        wrong *= new Vector2(view.horizontal ? 1 : 0, view.vertical ? 1 : 0);
        return view.Clamped(view.content.anchoredPosition - wrong);
    }

    static float Least(float above, float below) => above > 0 ? above : Math.Min(below, 0);
}
