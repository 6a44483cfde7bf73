using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>An upright box in canvas units, y up.</summary>
readonly record struct Area(Vector2 min, Vector2 max)
{
    public bool isEmpty => min.X >= max.X || min.Y >= max.Y;

    public static Area Of(Vector2 a, Vector2 b) => new(Vector2.Min(a, b), Vector2.Max(a, b));

    /// <summary>The area around a box that may be turned.</summary>
    public static Area Of(in Matrix3x2 place, Vector2 min, Vector2 size)
    {
        var corner = Vector2.Transform(min, place);
        Vector2 right = new(place.M11 * size.X, place.M12 * size.X), up = new(place.M21 * size.Y, place.M22 * size.Y);
        var least = corner + Vector2.Min(right, Vector2.Zero) + Vector2.Min(up, Vector2.Zero);
        var most = corner + Vector2.Max(right, Vector2.Zero) + Vector2.Max(up, Vector2.Zero);
        return new(least, most);
    }

    public Area Grown(float by, float sideways = 0) => new(min - new Vector2(by + sideways, by), max + new Vector2(by + sideways, by));
    public Area With(Area other) => new(Vector2.Min(min, other.min), Vector2.Max(max, other.max));
    public Area Within(Area other) => new(Vector2.Max(min, other.min), Vector2.Min(max, other.max));
    public bool Touches(Area other) => min.X < other.max.X && max.X > other.min.X && min.Y < other.max.Y && max.Y > other.min.Y;

    /// <summary>The same area with y down, from the same origin.</summary>
    public SKRect Upright() => new(min.X, -max.Y, max.X, -min.Y);
}
