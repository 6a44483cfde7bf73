using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle in the interface. Anchors are fractions of the parent's rectangle, (0, 0) its lower left corner;
/// offsets are canvas units. Templates place things with <see cref="Placement"/>'s Top, Bottom, Fill and At.
/// </summary>
public sealed class RectTransform(SceneObject sceneObject) : Transform(sceneObject)
{
    Vector2 minAnchor = new(0.5f, 0.5f), maxAnchor = new(0.5f, 0.5f), ownPivot = new(0.5f, 0.5f), ownOffset, ownSizeDelta;

    public Vector2 anchorMin { get => minAnchor; set => Set(ref minAnchor, value); }
    public Vector2 anchorMax { get => maxAnchor; set => Set(ref maxAnchor, value); }
    public Vector2 pivot { get => ownPivot; set => Set(ref ownPivot, value); }
    /// <summary>From the anchors' reference point to the pivot.</summary>
    public Vector2 anchoredPosition { get => ownOffset; set => Set(ref ownOffset, value); }
    /// <summary>By how much the rectangle is larger than what the anchors span.</summary>
    public Vector2 sizeDelta { get => ownSizeDelta; set => Set(ref ownSizeDelta, value); }

    public Vector2 offsetMin
    {
        get => ownOffset - ownSizeDelta * ownPivot;
        set
        {
            var change = value - offsetMin;
            ownSizeDelta -= change;
            ownOffset += change * (Vector2.One - ownPivot);
            Changed();
        }
    }

    public Vector2 offsetMax
    {
        get => ownOffset + ownSizeDelta * (Vector2.One - ownPivot);
        set
        {
            var change = value - offsetMax;
            ownSizeDelta += change;
            ownOffset += change * ownPivot;
            Changed();
        }
    }

    public Vector2 size
    {
        get
        {
            Settle();
            return (maxAnchor - minAnchor) * ParentSize + ownSizeDelta;
        }
        set => sizeDelta = value - (maxAnchor - minAnchor) * ParentSize;
    }

    /// <summary>Lower left corner and size, seen from the pivot.</summary>
    public (Vector2 min, Vector2 size) rect
    {
        get
        {
            var whole = size;
            return (-ownPivot * whole, whole);
        }
    }

    /// <summary>The middle of the rectangle in canvas units of the scene.</summary>
    public Vector2 center
    {
        get
        {
            var (min, whole) = rect;
            var at = ToWorld(new Vector3(min + whole / 2, 0));
            return new(at.X, at.Y);
        }
    }

    public override Vector3 localPosition
    {
        get
        {
            Settle();
            return PlaceInParent();
        }
        set
        {
            var now = PlaceInParent();
            ownOffset += new Vector2(value.X - now.X, value.Y - now.Y);
            Changed();
        }
    }

    RectTransform? ParentRect => sceneObject.parent?.rectTransform;
    Vector2 ParentSize => ParentRect?.size ?? Vector2.Zero;

    protected override Vector3 PlaceInParent()
    {
        var around = ParentSize;
        var reference = minAnchor + (maxAnchor - minAnchor) * ownPivot;
        return new((reference - (ParentRect?.ownPivot ?? Vector2.Zero)) * around + ownOffset, 0);
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Changed();
    }
}
