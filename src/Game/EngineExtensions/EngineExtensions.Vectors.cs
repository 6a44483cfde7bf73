/*
 * Small calculations on vectors, lines, paths, curves and layer masks. They hold no state and
 * return new values, so a caller must use the result; the vector passed in stays as it was.
 */
namespace Game;

public static partial class EngineExtensions
{
    /// <summary>
    /// Flattens onto the ground but stays three-dimensional: (1, 2, 3) becomes (1, 0, 3).
    /// </summary>
    public static Vector3 XZ(this Vector3 v) => v with { Y = 0 };
    public static Vector3 YZ(this Vector3 v) => v with { X = 0 };
    public static Vector3 Y(this Vector3 v) => new(0, v.Y, 0);
    public static Vector3 SetX(this Vector3 v, float x) => v with { X = x };
    public static Vector3 SetY(this Vector3 v, float y) => v with { Y = y };
    public static Vector3 SetZ(this Vector3 v, float z) => v with { Z = z };

    public static Vector2 Clamp(this Vector2 v, Vector2 min, Vector2 max) => Vector2.Clamp(v, min, max);
    public static Vector3 Clamp(this Vector3 v, Vector3 min, Vector3 max) => Vector3.Clamp(v, min, max);

    /// <summary>Turns a vector to the left.</summary>
    public static Vector2 Rotate(this Vector2 v, float angle, bool inDegrees = false)
    {
        // The angle is in radians unless inDegrees is set. With Y pointing up, (1, 0) turned by 90
        // degrees becomes (0, 1), apart from rounding.
        var (sin, cos) = MathF.SinCos(inDegrees ? angle * MathF.PI / 180 : angle);
        return new(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos);
    }

    /// <summary>A line without a direction is its one point.</summary>
    public static Vector3 NearestPointOnLine(Vector3 linePoint, Vector3 lineDir, Vector3 point)
    {
        // Normalizing a zero vector would give NaN, which would spread into the result and into
        // PointToLineDistance.
        if (lineDir == Vector3.Zero) return linePoint;
        var direction = Vector3.Normalize(lineDir);
        // The line runs endlessly both ways, so the result may lie behind linePoint. From the
        // origin along (2, 0, 0), the point (3, 4, 0) has a dot product of 3 with the unit
        // direction, which gives (3, 0, 0); its distance to the line is 4.
        return linePoint + direction * Vector3.Dot(point - linePoint, direction);
    }

    public static float PointToLineDistance(Vector3 linePoint, Vector3 lineDir, Vector3 point) =>
        Vector3.Distance(point, NearestPointOnLine(linePoint, lineDir, point));

    /// <summary>The length of a way along all its corners.</summary>
    public static float GetPathLength(this IReadOnlyList<Vector3> path)
    {
        var length = 0f;
        // Starts at the second point, since each step measures back to the one before. An empty
        // path or a single point has length 0.
        for (var i = 1; i < path.Count; i++) length += Vector3.Distance(path[i - 1], path[i]);
        return length;
    }

    public static float GetDuration(this Curve curve) => curve.duration;
    public static float GetFinalValue(this Curve curve) => curve.finalValue;

    /// <summary>Whether a mask of layers holds this one.</summary>
    public static bool Contains(this int layerMask, int layer) => (layerMask & 1 << layer) != 0;
}
