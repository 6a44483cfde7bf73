using System.Numerics;

namespace Engine;

/// <summary>Anything with a rectangle of its own in the interface.</summary>
public abstract class Widget : Component
{
    protected Widget() => new SceneObject(GetType().Name, isInterface: true).Attach(this);

    public string name { get => sceneObject.name; set => sceneObject.name = value; }
    public bool active { get => sceneObject.active; set => sceneObject.active = value; }

    /// <summary>Whether a pointer over it meets it. Off: it meets what lies behind.</summary>
    public bool takesTouches;
    /// <summary>By how much its touch area is larger than itself, for small things.</summary>
    public float touchMargin;

    /// <summary>For animations, as are angle and scale: moves it aside without a word to layouts.</summary>
    public Vector2 shift { get => rectTransform.shift; set => rectTransform.shift = value; }
    /// <summary>Degrees to the left.</summary>
    public float angle { get => rectTransform.localAngle; set => rectTransform.localAngle = value; }
    public float scale { get => rectTransform.localScale.X; set => rectTransform.localScale = new(value, value, 1); }

    /// <summary>What the content asks for, in groups and for fitters.</summary>
    protected internal virtual float PreferredWidth() => 0;
    protected internal virtual float PreferredHeight(float width) => 0;

    internal override void Joined() => rectTransform.widget = this;
}

/// <summary>A plain rectangle, to hold others.</summary>
public sealed class Box : Widget;

/// <summary>How templates place widgets: distances are measured inwards from the edge that the method names.</summary>
public static class Placement
{
    /// <summary>Adds parts while a tree is being written down.</summary>
    public static T With<T>(this T widget, params ReadOnlySpan<Component?> parts) where T : Component
    {
        widget.Add(parts);
        return widget;
    }

    /// <summary>A size for a group above to use; 0 leaves that side to the content or the group.</summary>
    public static T Sized<T>(this T widget, float width = 0, float height = 0) where T : Component
    {
        widget.rectTransform.sizeDelta = new(width, height);
        return widget;
    }

    /// <summary>Gives the widget a share of the room that a row or column has left.</summary>
    public static T Flexible<T>(this T widget, float width = 1, float height = 0) where T : Component
    {
        var element = widget.Get<LayoutElement>();
        if (element == null) widget.Add(element = new LayoutElement());
        (element.flexibleWidth, element.flexibleHeight) = (width, height);
        return widget;
    }

    /// <summary>Groups above leave it where it is.</summary>
    public static T Free<T>(this T widget) where T : Component
    {
        var element = widget.Get<LayoutElement>();
        if (element == null) widget.Add(element = new LayoutElement());
        element.ignoreLayout = true;
        return widget;
    }

    /// <summary>A strip at the parent's upper edge.</summary>
    public static T Top<T>(this T widget, float top, float height, float left = 0, float right = 0) where T : Component
    {
        var at = widget.rectTransform;
        (at.anchorMin, at.anchorMax) = (new(0, 1), new(1, 1));
        (at.offsetMin, at.offsetMax) = (new(left, -top - height), new(-right, -top));
        return widget;
    }

    /// <summary>A strip at the parent's lower edge.</summary>
    public static T Bottom<T>(this T widget, float bottom, float height, float left = 0, float right = 0) where T : Component
    {
        var at = widget.rectTransform;
        (at.anchorMin, at.anchorMax) = (new(0, 0), new(1, 0));
        (at.offsetMin, at.offsetMax) = (new(left, bottom), new(-right, bottom + height));
        return widget;
    }

    public static T Fill<T>(this T widget, float left = 0, float top = 0, float right = 0, float bottom = 0) where T : Component
    {
        var at = widget.rectTransform;
        (at.anchorMin, at.anchorMax) = (Vector2.Zero, Vector2.One);
        (at.offsetMin, at.offsetMax) = (new(left, bottom), new(-right, -top));
        return widget;
    }

    /// <summary>
    /// Lays the widget over the whole window, also where a wide one shows more than the
    /// canvas: for grounds, and for what takes every press.
    /// </summary>
    public static T FillWindow<T>(this T widget) where T : Widget => widget.Fill().With(new WindowCover());

    /// <summary>
    /// A box of fixed size. The anchor, a fraction of the parent, is also the point of the box that lies at (x, y) from it.
    /// </summary>
    public static T At<T>(this T widget, float x, float y, float width, float height, float anchorX = 0.5f, float anchorY = 0.5f)
        where T : Component
    {
        var at = widget.rectTransform;
        at.anchorMin = at.anchorMax = at.pivot = new(anchorX, anchorY);
        (at.anchoredPosition, at.sizeDelta) = (new(x, y), new(width, height));
        return widget;
    }

    /// <summary>
    /// Ties the widget's left and right edges to these fractions of the parent's width: where the parent is wider, so is the widget.
    /// </summary>
    public static T Across<T>(this T widget, float from, float to) where T : Component
    {
        var at = widget.rectTransform;
        (at.anchorMin, at.anchorMax) = (at.anchorMin with { X = from }, at.anchorMax with { X = to });
        return widget;
    }
}
