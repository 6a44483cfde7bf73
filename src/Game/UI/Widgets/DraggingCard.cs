namespace Game;

/// <summary>
/// The surface of a card in a row: tells a tap from a swipe, which scrolls the row, and from a drag of the card itself. A swipe that
/// leaves the row was meant for the card after all, and in a team, where nothing scrolls, every drag is.
/// </summary>
public sealed class DraggingCard : Component, IPointerDown, IPointerUp, IDrag, IEndDrag
{
    /// <summary>In pixels.</summary>
    public float dragBeginThreshold = 20;
    /// <summary>Degrees from upright within which a drag takes the card, in the row and in the team.</summary>
    public float angleForCardDrag = 65, angleForRosterCardDrag = 180;
    public Vector2 sizesForDraggingCard = new(238, 346);
    public LayoutElement layoutElement;
    /// <summary>Lifts the card over everything else while it is under way.</summary>
    public Canvas canvas;
    public Group group;
    /// <summary>The card is in the team.</summary>
    public bool selected;

    public event Action? onClick;
    /// <summary>A swipe that others may want.</summary>
    public event Action<PointerEvent>? onBeginDrag, onDrag, onEndDrag;
    public event Action<PointerEvent>? onBeginCardDrag;
    /// <summary>Null when nobody saw where the card was let go.</summary>
    public event Action<PointerEvent?>? onEndCardDrag;

    public bool isDragging { get; private set; }
    public bool isDraggingCard { get; private set; }
    public bool dragsAtOnce => true;
    ScrollView? list => sceneObject.parent?.FindAbove<ScrollView>();

    /// <summary>A touch holds a row that still moves.</summary>
    public void OnPotentialDrag(PointerEvent at) => list?.OnPotentialDrag(at);

    public void OnPointerDown(PointerEvent at) => isDragging = isDraggingCard = false;

    public void OnDrag(PointerEvent at)
    {
        if (!isDragging) Begin(at);
        else if (isDraggingCard) SetPosition(at.position);
        else if (list is { } row && !row.rectTransform.Contains(at.position))
        {
            onEndDrag?.Invoke(at);
            Take(at);
        }
        else onDrag?.Invoke(at);
    }

    public void OnPointerUp(PointerEvent at)
    {
        if (isDragging) End(at);
        else if (rectTransform.Contains(at.position)) onClick?.Invoke();
    }

    /// <summary>Also ends a drag that began on a button of the card.</summary>
    public void OnEndDrag(PointerEvent at)
    {
        if (isDragging) End(at);
    }

    public void SetInTransition(bool on)
    {
        group.takesTouches = !on;
        canvas.enabled = layoutElement.ignoreLayout = on;
    }

    /// <summary>The middle of the card comes to lie under a pixel of the window.</summary>
    public void SetPosition(Vector2 pixel)
    {
        var offset = rectTransform.size * (new Vector2(0.5f) - rectTransform.pivot);
        rectTransform.position = new(Screen.FromPixels(pixel) - offset, 0);
    }

    protected override void OnDestroyed()
    {
        onClick = null;
        onBeginDrag = onDrag = onEndDrag = onBeginCardDrag = null;
        onEndCardDrag = null;
    }

    void Begin(PointerEvent at)
    {
        var way = at.position - at.pressPosition;
        if (way.Length() <= dragBeginThreshold) return;
        isDragging = true;
        // Along its list a swipe scrolls, across it takes the card.
        if (!selected && list is { vertical: true }) way = new(way.Y, way.X);
        if (IsCardDrag(way, selected ? angleForRosterCardDrag : angleForCardDrag)) Take(at);
        else onBeginDrag?.Invoke(at);
    }

    void Take(PointerEvent at)
    {
        isDraggingCard = true;
        SetInTransition(true);
        rectTransform.size = sizesForDraggingCard;
        SetPosition(at.position);
        onBeginCardDrag?.Invoke(at);
        StopAll();
        Run(WatchRelease());
    }

    /// <summary>Up or down, within the angle.</summary>
    static bool IsCardDrag(Vector2 way, float within)
    {
        var angle = MathF.Acos(Math.Clamp(way.Y / way.Length(), -1, 1)) * 180 / MathF.PI;
        return angle < within || angle > 180 - within;
    }

    void End(PointerEvent? at)
    {
        var wasCard = isDraggingCard;
        isDragging = isDraggingCard = false;
        if (wasCard) onEndCardDrag?.Invoke(at);
        else if (at != null) onEndDrag?.Invoke(at);
    }

    /// <summary>No card floats on when the release was lost, as under a popup that opened meanwhile.</summary>
    IEnumerator<Wait?> WatchRelease()
    {
        while (isDraggingCard)
        {
            yield return null;
            if (isDraggingCard && !Pointer.isDown) End(null);
        }
    }
}
