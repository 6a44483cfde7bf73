/*
 * Finds what a touch lands on by going through the interface in the reverse of drawing order.
 * Canvases are asked from the last to the first; within a tree, the last child comes first and a
 * parent's own widget only after its children. On the way down the point is turned into the space
 * of each object, so every box is tested in its own units.
 */
using System.Numerics;

namespace Engine;

public static partial class Stage
{
    /// <summary>The topmost widget under a pixel of the window that takes touches.</summary>
    public static Widget? Hit(Vector2 pixel)
    {
        var point = Screen.FromPixels(pixel);
        var canvases = Canvas.All;
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (Hit(canvases[i], point) is { } found) return found;
        return null;
    }

    static Widget? Hit(Canvas canvas, Vector2 point)
    {
        var at = canvas.rectTransform;
        if (at.ParentRect is not { } above) return Hit(at, point, Screen.size, new(0.5f), isCanvas: true);
        // The walk starts at the canvas and never passes the objects above it, so their groups
        // must be asked here.
        if (!Group.TakesTouches(above)) return null;
        if (!Matrix3x2.Invert(above.toCanvas, out var inverse)) return null;
        return Hit(at, Vector2.Transform(point, inverse), above.size, above.pivot, isCanvas: true);
    }

    /// <summary>The point is given in the parent's space. What is drawn last is asked first.</summary>
    static Widget? Hit(RectTransform at, Vector2 point, Vector2 around, Vector2 pivotAbove, bool isCanvas = false)
    {
        // A nested canvas that is enabled is skipped, since it gets its own turn from the list;
        // isCanvas lets the starting one through.
        if (!at.sceneObject.active || at.canvas is { enabled: true } && !isCanvas) return null;
        if (at.group is { enabled: true, takesTouches: false }) return null;
        var size = at.SizeWithin(around);
        if (!at.TryEnter(point, around, pivotAbove, out var own)) return null;
        // Moves the origin from the pivot to the lower left corner: with size (100, 40) and pivot
        // (0.5, 0.5), own (0, 0) becomes (50, 20).
        var fromCorner = own + at.pivot * size;
        if (at.ParentRect?.layout != null && !IsIn(fromCorner, size, Overhang)) return null;
        var children = at.sceneObject.children;
        if (children.Count > 0 && IsShown(at.mask, fromCorner, size))
        {
            at.Tidy(size);
            for (var i = children.Count - 1; i >= 0; i--)
                if (children[i].rectTransform is { } child && Hit(child, own, size, at.pivot) is { } found) return found;
        }
        return at.widget is { takesTouches: true, isActiveAndEnabled: true } widget && IsIn(fromCorner, size, widget.touchMargin)
            ? widget : null;
    }

    static bool IsShown(Mask? mask, Vector2 point, Vector2 size)
    {
        // Other kinds of mask don't limit touches. A rectangle's insets cut off the children only,
        // not the widget beside the mask.
        if (mask is not { enabled: true, kind: MaskKind.Rectangle, insets: var cut }) return true;
        return point.X >= cut.left && point.Y >= cut.bottom && point.X <= size.X - cut.right && point.Y <= size.Y - cut.top;
    }

    static bool IsIn(Vector2 point, Vector2 size, float margin) =>
        point.X >= -margin && point.Y >= -margin && point.X <= size.X + margin && point.Y <= size.Y + margin;
}
