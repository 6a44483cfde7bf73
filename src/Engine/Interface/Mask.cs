namespace Engine;

public enum MaskKind
{
    /// <summary>The object's rectangle, less the insets.</summary>
    Rectangle,
    /// <summary>The shape of what the object draws.</summary>
    Shape,
    /// <summary>All but the shape of what the object draws.</summary>
    OutsideShape,
}

/// <summary>Shows its object's children only within a rectangle or a shape. Only the rectangle also keeps touches out.</summary>
public sealed class Mask(MaskKind kind = MaskKind.Rectangle) : Component
{
    public MaskKind kind = kind;
    /// <summary>By how much the visible part is smaller than the rectangle; below 0 it is larger.</summary>
    public Edges insets;
    public float radius;
    /// <summary>Whether the shape itself is drawn too.</summary>
    public bool showsShape;

    internal override void Joined() => rectTransform.mask = this;
    internal override void Parted() => rectTransform.mask = null;
}
