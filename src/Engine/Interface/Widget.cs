using System.Numerics;

namespace Engine;

/// <summary>Anything with a rectangle of its own in the interface.</summary>
public abstract class Widget : Component
{
    protected Widget() => new SceneObject(GetType().Name, isInterface: true).Attach(this);

    public string name { get => sceneObject.name; set => sceneObject.name = value; }
    public bool active { get => sceneObject.active; set => sceneObject.active = value; }
}

/// <summary>How templates place widgets: distances are measured inwards from the edge that the method names.</summary>
public static class Placement
{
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

    /// <summary>A box of fixed size. The anchor, a fraction of the parent, is also the point of the box that lies at (x, y) from it.</summary>
    public static T At<T>(this T widget, float x, float y, float width, float height, float anchorX = 0.5f, float anchorY = 0.5f) where T : Component
    {
        var at = widget.rectTransform;
        at.anchorMin = at.anchorMax = at.pivot = new(anchorX, anchorY);
        (at.anchoredPosition, at.sizeDelta) = (new(x, y), new(width, height));
        return widget;
    }
}
