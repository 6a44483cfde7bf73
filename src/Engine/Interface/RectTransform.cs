using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle in the interface. Anchors are fractions of the parent's rectangle, (0, 0) its lower left corner;
/// offsets are canvas units. Templates place things with <see cref="Placement"/>'s Top, Bottom, Fill and At.
/// Reading any of it first lays out the groups above that changed.
/// </summary>
public sealed partial class RectTransform(SceneObject sceneObject) : Transform(sceneObject)
{
    static readonly Vector2 middle = new(0.5f, 0.5f);
    Vector2 minAnchor = middle, maxAnchor = middle, ownPivot = middle, ownOffset, ownShift, ownSizeDelta;
    /// <summary>The size that was asked for, by anyone but a layout.</summary>
    Vector2 askedSize;

    public Vector2 anchorMin { get => minAnchor; set => SetShape(ref minAnchor, value); }
    public Vector2 anchorMax { get => maxAnchor; set => SetShape(ref maxAnchor, value); }
    public Vector2 pivot { get => ownPivot; set => SetShape(ref ownPivot, value); }

    /// <summary>From the anchors' reference point to the pivot.</summary>
    public Vector2 anchoredPosition
    {
        get
        {
            Settle();
            return ownOffset;
        }
        set
        {
            if (ownOffset == value) return;
            ownOffset = value;
            Changed();
        }
    }

    /// <summary>Moves it and all below it aside, for animations: no layout and no anchor knows of it.</summary>
    public Vector2 shift
    {
        get => ownShift;
        set
        {
            if (ownShift == value) return;
            ownShift = value;
            Changed();
        }
    }

    /// <summary>By how much the rectangle is larger than what the anchors span.</summary>
    public Vector2 sizeDelta
    {
        get
        {
            Settle();
            return ownSizeDelta;
        }
        set => Resize(value);
    }

    /// <summary>The lower left corner, from the lower left anchor.</summary>
    public Vector2 offsetMin
    {
        get => anchoredPosition - ownSizeDelta * ownPivot;
        set
        {
            var change = value - offsetMin;
            ownOffset += change * (Vector2.One - ownPivot);
            Resize(ownSizeDelta - change);
        }
    }

    /// <summary>The upper right corner, from the upper right anchor.</summary>
    public Vector2 offsetMax
    {
        get => anchoredPosition + ownSizeDelta * (Vector2.One - ownPivot);
        set
        {
            var change = value - offsetMax;
            ownOffset += change * ownPivot;
            Resize(ownSizeDelta + change);
        }
    }

    public Vector2 size
    {
        get => new(Length(0), Length(1));
        set => Resize(value - (maxAnchor - minAnchor) * Around());
    }

    public float width { get => size.X; set => SetLength(0, value); }
    public float height { get => size.Y; set => SetLength(1, value); }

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
            return Vector2.Transform(min + whole / 2, toCanvas);
        }
    }

    /// <summary>Lower left, upper left, upper right and lower right corner in canvas units of the scene.</summary>
    public (Vector2 lowerLeft, Vector2 upperLeft, Vector2 upperRight, Vector2 lowerRight) corners
    {
        get
        {
            var (min, whole) = rect;
            var place = toCanvas;
            var max = min + whole;
            return (Vector2.Transform(min, place), Vector2.Transform(new(min.X, max.Y), place),
                Vector2.Transform(max, place), Vector2.Transform(new(max.X, min.Y), place));
        }
    }

    public override Vector3 localPosition
    {
        get => PlaceInParent();
        set
        {
            var now = PlaceInParent();
            anchoredPosition = ownOffset + new Vector2(value.X - now.X, value.Y - now.Y);
        }
    }

    public override Matrix4x4 toWorld => new(toCanvas);

    /// <summary>From this rectangle's space, with the pivot at (0, 0), to canvas units of the scene.</summary>
    public Matrix3x2 toCanvas
    {
        get
        {
            Settle();
            return ParentRect is { } above ? Matrix(above.size, above.ownPivot) * above.toCanvas : Matrix(Screen.size, middle);
        }
    }

    /// <summary>A pixel of the window as a point of this rectangle, seen from the pivot.</summary>
    public Vector2 FromScreen(Vector2 pixel) =>
        Matrix3x2.Invert(toCanvas, out var inverse) ? Vector2.Transform(Screen.FromPixels(pixel), inverse) : default;

    public bool Contains(Vector2 pixel)
    {
        var (min, whole) = rect;
        var at = FromScreen(pixel) - min;
        return at.X >= 0 && at.Y >= 0 && at.X <= whole.X && at.Y <= whole.Y;
    }

    /// <summary>Moves the pivot while the rectangle stays where it is.</summary>
    public void MovePivot(Vector2 to)
    {
        var shift = (to - ownPivot) * size;
        var turned = Vector2.TransformNormal(shift, Turn());
        pivot = to;
        localPosition += new Vector3(turned, 0);
    }

    public T? Get<T>() where T : class => sceneObject.Get<T>();

    /// <summary>Puts parts on or below this object, as <see cref="SceneObject.Add"/> does.</summary>
    public void Add(params ReadOnlySpan<Component?> parts) => sceneObject.Add(parts);

    internal RectTransform? ParentRect => sceneObject.parent?.rectTransform;
    Vector2 ParentPivot => ParentRect?.ownPivot ?? middle;

    protected override Vector3 PlaceInParent()
    {
        Settle();
        return new(Offset(Around(), ParentPivot), 0);
    }

    Vector2 Offset(Vector2 around, Vector2 parentPivot) =>
        isWindow ? Vector2.Zero : (minAnchor + (maxAnchor - minAnchor) * ownPivot - parentPivot) * around + ownOffset + ownShift;

    /// <summary>From this rectangle's space to its parent's, whose size and pivot are given.</summary>
    internal Matrix3x2 Matrix(Vector2 around, Vector2 parentPivot)
    {
        var local = Turn();
        local.Translation = Offset(around, parentPivot);
        return local;
    }

    /// <summary>The way back. Nothing lies under a point of what has no size.</summary>
    internal bool TryEnter(Vector2 point, Vector2 around, Vector2 parentPivot, out Vector2 inside)
    {
        if (localScale == Vector3.One && localRotation.IsIdentity)
        {
            inside = point - Offset(around, parentPivot);
            return true;
        }
        var entered = Matrix3x2.Invert(Matrix(around, parentPivot), out var inverse);
        inside = Vector2.Transform(point, inverse);
        return entered;
    }

    Matrix3x2 Turn()
    {
        var grown = localScale;
        var local = Matrix3x2.CreateScale(grown.X, grown.Y);
        return localRotation.IsIdentity ? local : local * Matrix3x2.CreateRotation(localAngle * MathF.PI / 180);
    }

    protected internal override void Changed()
    {
        version++;
    }

    void SetShape(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Changed();
    }

    /// <summary>Says nothing about the other side, which a layout may decide.</summary>
    void SetLength(int axis, float length)
    {
        Vector2 delta = ownSizeDelta, asked = askedSize;
        delta[axis] = asked[axis] = length - (maxAnchor[axis] - minAnchor[axis]) * Around()[axis];
        Resize(delta, asked);
    }

    void Resize(Vector2 delta) => Resize(delta, delta);

    void Resize(Vector2 delta, Vector2 asked)
    {
        if (ownSizeDelta == delta && askedSize == asked) return;
        askedSize = asked;
        ownSizeDelta = delta;
        Changed();
        ContentChanged();
    }
}
