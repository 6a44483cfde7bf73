using System.Numerics;

namespace Engine;

public sealed partial class RectTransform
{
    // Set by the components of this object as they arrive, so that a frame need not look for them.
    internal Widget? widget;
    internal Canvas? canvas;
    internal Group? group;
    internal Mask? mask;
    internal LayoutGroup? layout;
    internal LayoutElement? element;
    internal SizeFitter? fitter;
    internal AspectFitter? aspect;
    /// <summary>Drawn at whole pixels, so that what it holds doesn't tremble while it moves.</summary>
    internal bool snaps;

    bool untidy = true, tidying;
    Vector2 tidiedFor;
    float measuredWidth = float.NaN, measuredHeight = float.NaN, measuredFor;

    internal float ownWidthDelta => ownSizeDelta.X;
    internal float ownHeightDelta => ownSizeDelta.Y;

    /// <summary>A canvas at the top of a scene fills the window.</summary>
    bool isWindow => canvas != null && sceneObject.parent == null;

    bool IsLaidOutByParent => element is not { enabled: true, ignoreLayout: true } && ParentRect?.layout is { enabled: true };

    /// <summary>The width that the content asks for.</summary>
    public float preferredWidth => MeasureContent(0, 0);
    /// <summary>The height that the content asks for at the present width.</summary>
    public float preferredHeight => MeasureContent(1, size.X);

    /// <summary>What this rectangle would like to measure is different now, and so is the work of the groups that care.</summary>
    internal void ContentChanged()
    {
        for (var at = this; at != null; at = at.ParentRect)
        {
            (at.untidy, at.measuredWidth, at.measuredHeight) = (true, float.NaN, float.NaN);
            if (at.ParentRect?.layout == null) break;
        }
    }

    protected internal override void ChildrenChanged()
    {
        if (layout != null) ContentChanged();
    }

    /// <summary>Brings this rectangle's fields up to date with the layout above and its fitters.</summary>
    protected override void Settle()
    {
        if (IsLaidOutByParent) ParentRect!.Tidy(ParentRect.size);
        else if (fitter != null || aspect != null) SizeWithin(Around());
    }

    Vector2 Around() => ParentRect?.size ?? Screen.size;

    /// <summary>
    /// One side of the rectangle, found with as little as it depends on: a row of a list knows its size without all others.
    /// </summary>
    float Length(int axis)
    {
        if (isWindow) return Screen.size[axis];
        if (IsLaidOutByParent)
        {
            var above = ParentRect!;
            if (above.layout!.TryLength(this, axis, out var known)) return known;
            above.Tidy(above.size);
            return ownSizeDelta[axis];
        }
        if (aspect != null) return SizeWithin(Around())[axis];
        if (fitter != null && fitter.Fits(axis)) return MeasureContent(axis, axis == 1 ? Length(0) : 0);
        var span = maxAnchor[axis] - minAnchor[axis];
        return span == 0 ? ownSizeDelta[axis] : span * (ParentRect?.Length(axis) ?? Screen.size[axis]) + ownSizeDelta[axis];
    }

    /// <summary>One side, less the padding of its own layout.</summary>
    internal float LengthInside(int axis, float padding) => Length(axis) - padding;

    /// <summary>Whether this rectangle is exactly as long as its content asks for.</summary>
    internal bool IsFitted(int axis) => fitter != null && fitter.Fits(axis) && !IsLaidOutByParent;

    /// <summary>The size in a parent of that size which has laid out its children.</summary>
    internal Vector2 SizeWithin(Vector2 around)
    {
        if (isWindow) return Screen.size;
        if ((fitter != null || aspect != null) && !IsLaidOutByParent)
        {
            fitter?.Fit(this, around);
            aspect?.Fit(this, around);
        }
        return (maxAnchor - minAnchor) * around + ownSizeDelta;
    }

    internal void Tidy(Vector2 whole)
    {
        if (layout is not { enabled: true } || tidying || !untidy && tidiedFor == whole) return;
        (untidy, tidiedFor, tidying) = (false, whole, true);
        layout.Arrange(whole);
        tidying = false;
    }

    /// <summary>A layout's or a fitter's word on the size along one axis: it is not what was asked for.</summary>
    internal void Fitted(int axis, float length, Vector2 around)
    {
        var delta = length - (maxAnchor[axis] - minAnchor[axis]) * around[axis];
        if (ownSizeDelta[axis] == delta) return;
        ownSizeDelta[axis] = delta;
        Changed();
    }

    internal void FittedInMiddle(Vector2 whole)
    {
        (minAnchor, maxAnchor) = (middle, middle);
        ownOffset = (ownPivot - middle) * whole;
        if (ownSizeDelta == whole) return;
        ownSizeDelta = whole;
        Changed();
    }

    /// <summary>Puts the lower left corner at a point that is measured from the parent's upper left corner.</summary>
    internal void PlaceByLayout(Vector2 corner, Vector2 whole)
    {
        var offset = corner + whole * ownPivot;
        var upperLeft = Vector2.UnitY;
        if (ownOffset == offset && ownSizeDelta == whole && minAnchor == upperLeft && maxAnchor == upperLeft) return;
        minAnchor = maxAnchor = upperLeft;
        (ownOffset, ownSizeDelta) = (offset, whole);
        Changed();
    }

    /// <summary>
    /// What a group above should give: the layout element's word, else the size that was set, else what the content asks for.
    /// The height may depend on the width.
    /// </summary>
    internal float Measure(int axis, float width = 0)
    {
        if (element is { enabled: true } said && said.Preferred(axis) is >= 0 and var wanted) return Math.Max(wanted, said.Minimum(axis));
        var least = element is { enabled: true } ? Math.Max(element.Minimum(axis), 0) : 0;
        if (axis == 1 && aspect is { enabled: true, mode: AspectMode.WidthControlsHeight, ratio: > 0 }) return width / aspect.ratio;
        if (askedSize[axis] > 0 && !(fitter?.Fits(axis) ?? false)) return Math.Max(askedSize[axis], least);
        return Math.Max(MeasureContent(axis, width), least);
    }

    internal float MeasureContent(int axis, float width)
    {
        if (axis == 0)
            return float.IsNaN(measuredWidth) ? measuredWidth = layout?.PreferredWidth() ?? widget?.PreferredWidth() ?? 0 : measuredWidth;
        if (!float.IsNaN(measuredHeight) && measuredFor == width) return measuredHeight;
        measuredFor = width;
        return measuredHeight = layout?.PreferredHeight(width) ?? widget?.PreferredHeight(width) ?? 0;
    }

    /// <summary>Below this a group doesn't press it: what has a size of its own keeps it, text may shrink.</summary>
    internal float Least(int axis, float preferred)
    {
        if (element is { enabled: true } said && said.Minimum(axis) is >= 0 and var least) return Math.Min(least, preferred);
        return askedSize[axis] > 0 || layout != null && !(axis == 0 && layout.wraps) ? preferred : 0;
    }
}
