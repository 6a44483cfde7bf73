using System.Numerics;

namespace Engine;

/// <summary>
/// Place, turn and size relative to the parent. y points up; positive angles turn left. The interface uses canvas
/// units and a rectangle (<see cref="RectTransform"/>), the 3D world metres.
/// </summary>
public class Transform(SceneObject sceneObject)
{
    Vector3 ownPosition, ownScale = Vector3.One;
    Quaternion ownRotation = Quaternion.Identity;
    Matrix4x4 matrix;
    bool stale = true;

    public SceneObject sceneObject { get; } = sceneObject;
    public Transform? parent => sceneObject.parent?.transform;

    /// <summary>Grows with every change of this place or of one above it: who draws from it can keep what it made.</summary>
    public int version { get; protected set; }

    public virtual Vector3 localPosition
    {
        get => ownPosition;
        set
        {
            if (ownPosition == value) return;
            ownPosition = value;
            Changed();
        }
    }

    public Vector3 localScale
    {
        get => ownScale;
        set
        {
            if (ownScale == value) return;
            ownScale = value;
            Changed();
        }
    }

    public Quaternion localRotation
    {
        get => ownRotation;
        set
        {
            if (ownRotation == value) return;
            ownRotation = value;
            Changed();
        }
    }

    /// <summary>Turn about the z axis in degrees, to the left: all that the interface needs.</summary>
    public float localAngle
    {
        get => MathF.Atan2(2 * (ownRotation.W * ownRotation.Z + ownRotation.X * ownRotation.Y),
            1 - 2 * (ownRotation.Y * ownRotation.Y + ownRotation.Z * ownRotation.Z)) * 180 / MathF.PI;
        set => localRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * MathF.PI / 180);
    }

    /// <summary>From this object's space into that of the scene.</summary>
    public virtual Matrix4x4 toWorld
    {
        get
        {
            Settle();
            // Rectangles don't tell what lies below them of their moves: they are asked.
            if (!stale && parent is not RectTransform) return matrix;
            var local = Matrix4x4.CreateScale(ownScale) * Matrix4x4.CreateFromQuaternion(ownRotation)
                * Matrix4x4.CreateTranslation(PlaceInParent());
            matrix = parent == null ? local : local * parent.toWorld;
            stale = false;
            return matrix;
        }
    }

    public Vector3 position
    {
        get => toWorld.Translation;
        set => localPosition = parent == null || !Matrix4x4.Invert(parent.toWorld, out var inverse) ? value
            : Vector3.Transform(value, inverse);
    }

    public Quaternion rotation
    {
        get => parent == null ? ownRotation : parent.rotation * ownRotation;
        set => localRotation = parent == null ? value : Quaternion.Inverse(parent.rotation) * value;
    }

    /// <summary>The part of the place that layout decides; plain transforms have none.</summary>
    protected virtual Vector3 PlaceInParent() => ownPosition;
    /// <summary>Before a place is read: whatever above must be laid out for it.</summary>
    protected virtual void Settle() { }

    protected internal virtual void ChildrenChanged() { }

    protected internal virtual void Changed()
    {
        stale = true;
        version++;
        var children = sceneObject.children;
        for (var i = 0; i < children.Count; i++) children[i].transform.ParentChanged();
    }

    protected internal virtual void ParentChanged() => Changed();

    internal (Vector3 position, Quaternion rotation, Vector3 scale) SavePlace()
    {
        Matrix4x4.Decompose(toWorld, out var scale, out _, out _);
        return (position, rotation, scale);
    }

    internal virtual void RestorePlace((Vector3 position, Quaternion rotation, Vector3 scale) place)
    {
        rotation = place.rotation;
        var above = Vector3.One;
        if (parent != null) Matrix4x4.Decompose(parent.toWorld, out above, out _, out _);
        localScale = new(Over(place.scale.X, above.X), Over(place.scale.Y, above.Y), Over(place.scale.Z, above.Z));
        position = place.position;
    }

    static float Over(float a, float b) => b == 0 ? 1 : a / b;
}
