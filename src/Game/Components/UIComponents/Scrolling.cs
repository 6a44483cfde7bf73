namespace Game;

/// <summary>
/// A scroll view whose content grows and shrinks about the pointer, with two fingers on a touchpad or the wheel and the Control key.
/// It shrinks until all of it is seen.
/// </summary>
public sealed class MultiTouchScrollRect : ScrollView, IPinch
{
    /// <summary>Fingers and wheels move in steps; the content follows softly.</summary>
    const float SoftSeconds = 0.05f, Near = 0.002f;
    public float minZoom = 0.3f, maxZoom = 1;
    float wanted = 1;
    Vector2 multiTouchPosition;

    /// <summary>Each step, with the content's new scale.</summary>
    public event Action<Vector3>? zoomChanged;

    public Vector3 zoomLevel => content.localScale;

    public void OnPinch(PointerEvent at)
    {
        var all = rectTransform.size / Vector2.Max(content.size, Vector2.One);
        var least = Math.Clamp(vertical ? all.Y : all.X, minZoom, maxZoom);
        (wanted, multiTouchPosition) = (Math.Clamp(wanted * at.spread, least, maxZoom), at.position);
    }

    protected override void OnLateFrame()
    {
        var now = content.localScale.X;
        if (now != wanted)
        {
            var next = now + (wanted - now) * (1 - MathF.Exp(-Time.unscaledDeltaTime / SoftSeconds));
            Zoom(MathF.Abs(wanted - next) < Near ? wanted : next);
        }
        base.OnLateFrame();
    }

    /// <summary>The point of the content between the fingers stays where it is, and no end of the content comes into sight.</summary>
    void Zoom(float scale)
    {
        var (min, size) = content.rect;
        var (pivot, held) = (content.pivot, (content.FromScreen(multiTouchPosition) - min) / Vector2.Max(size, Vector2.One));
        content.SetPivot(new(horizontal ? held.X : pivot.X, vertical ? held.Y : pivot.Y));
        content.localScale = new(scale, scale, 1);
        content.SetPivot(pivot);
        content.anchoredPosition -= overPull;
        zoomChanged?.Invoke(content.localScale);
    }
}

/// <summary>Keeps the size of a marker on a content that is zoomed.</summary>
public sealed class CounteractZoom : Component
{
    /// <summary>By default the one around it.</summary>
    public MultiTouchScrollRect? zoomableScrollRect;
    public Vector3 originalZoom = Vector3.One;

    protected override void OnStarted()
    {
        if ((zoomableScrollRect ??= sceneObject.FindAbove<MultiTouchScrollRect>()) is not { } view) return;
        Follow(() => view.zoomChanged += Adapt, () => view.zoomChanged -= Adapt);
        Adapt(view.zoomLevel);
    }

    void Adapt(Vector3 zoom) => transform.localScale = new(originalZoom.X / zoom.X, originalZoom.Y / zoom.Y, 1);
}

/// <summary>Lets a repeated texture pass by more slowly or faster than the list over it.</summary>
public sealed class ParallaxBackground : Component
{
    public RawImage bgImage = null!;
    public ScrollView? scrollRect;
    public float xSpeed, ySpeed = 1;
    Vector2 previousValue = Vector2.One;

    protected override void OnCreated()
    {
        scrollRect ??= sceneObject.parent?.FindAbove<ScrollView>();
        if (scrollRect != null) Follow(() => scrollRect.changed += Move, () => scrollRect.changed -= Move);
    }

    void Move(Vector2 position)
    {
        var way = (position - previousValue) * new Vector2(-xSpeed, ySpeed);
        bgImage.uvRect = (bgImage.uvRect.position + way, bgImage.uvRect.size);
        previousValue = position;
    }
}

/// <summary>Moves a background with the list over it, at its own speed or from one end to the other.</summary>
public sealed class ParallaxBackgroundRectTransform : Component
{
    public RectTransform background = null!;
    public ScrollView? scrollRect;
    public float xSpeed, ySpeed = 1;
    /// <summary>A background larger than its parent is seen from end to end as the list is.</summary>
    public bool fitParent;
    Vector2 previousValue;

    protected override void OnCreated()
    {
        scrollRect ??= sceneObject.parent?.FindAbove<ScrollView>();
        if (scrollRect == null) return;
        previousValue = ContentPlace();
        Follow(() => scrollRect.changed += Move, () => scrollRect.changed -= Move);
    }

    void Move(Vector2 position)
    {
        if (fitParent)
        {
            background.pivot = background.anchorMin = background.anchorMax = Vector2.Clamp(position, Vector2.Zero, Vector2.One);
            return;
        }
        var now = ContentPlace();
        background.anchoredPosition += (now - previousValue) * new Vector2(xSpeed, ySpeed);
        previousValue = now;
    }

    Vector2 ContentPlace() => Vector2.Transform(Vector2.Zero, scrollRect!.content.toCanvas);
}
