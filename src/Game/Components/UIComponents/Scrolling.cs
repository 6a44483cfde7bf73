namespace Game;

/// <summary>A scroll view whose content grows and shrinks about the pointer with the wheel.</summary>
public class MultiTouchScrollRect : ScrollView
{
    const float WheelStep = 0.1f;
    public float minZoom = 0.3f, maxZoom = 1;
    public event Action<Vector3>? zoomChanged;

    public Vector3 zoomLevel => content.localScale;

    public override void OnScroll(PointerEvent at) => Zoom(at.scroll * WheelStep, at.position);

    /// <summary>The point of the content at that pixel stays where it is.</summary>
    public void Zoom(float change, Vector2 pixel)
    {
        var (min, size) = content.rect;
        content.SetPivot((content.FromScreen(pixel) - min) / Vector2.Max(size, Vector2.One));
        var scale = Math.Clamp(content.localScale.X + change, minZoom, maxZoom);
        content.localScale = new(scale, scale, 1);
        zoomChanged?.Invoke(content.localScale);
    }
}

/// <summary>Keeps the size of a marker on a content that is zoomed.</summary>
public sealed class CounteractZoom : Component
{
    public MultiTouchScrollRect zoomableScrollRect = null!;
    public Vector3 originalZoom = Vector3.One;

    protected override void OnStarted()
    {
        Follow(() => zoomableScrollRect.zoomChanged += Adapt, () => zoomableScrollRect.zoomChanged -= Adapt);
        Adapt(zoomableScrollRect.zoomLevel);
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
