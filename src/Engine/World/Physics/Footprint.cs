using System.Numerics;

namespace Engine;

/// <summary>
/// The outline of a body or zone on the ground, in its own space: up to four corners (x, z) and a rounding. A capsule is
/// a line with a rounding, a wedge four corners without one.
/// </summary>
public readonly record struct Footprint(Vector2 a, Vector2 b, Vector2 c, Vector2 d, int corners, float rounding)
{
    /// <summary>A capsule that lies along z; its length counts both round ends.</summary>
    public static Footprint Capsule(float length, float radius) =>
        new(new(0, radius - length / 2), new(0, length / 2 - radius), default, default, 2, radius);

    public static Footprint Box(float width, float depth, Vector2 center = default) => Wedge(
        center + new Vector2(-width, -depth) / 2, center + new Vector2(width, -depth) / 2,
        center + new Vector2(width, depth) / 2, center + new Vector2(-width, depth) / 2);

    /// <summary>Four corners in their order around a convex outline. Two of them may be one point.</summary>
    public static Footprint Wedge(Vector2 a, Vector2 b, Vector2 c, Vector2 d) => new(a, b, c, d, 4, 0);

    /// <summary>The distance of the farthest point from the origin.</summary>
    internal float reach { get; } =
        MathF.Sqrt(MathF.Max(MathF.Max(a.LengthSquared(), b.LengthSquared()), MathF.Max(c.LengthSquared(), d.LengthSquared()))) + rounding;

    internal Vector2 this[int corner] => (corner % corners) switch { 0 => a, 1 => b, 2 => c, _ => d };

    /// <summary>The same outline on the ground of the scene. A yaw turns right.</summary>
    internal Footprint At(Vector2 position, float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw);
        Vector2 Place(Vector2 p) => position + new Vector2(p.X * cos + p.Y * sin, p.Y * cos - p.X * sin);
        return this with { a = Place(a), b = Place(b), c = Place(c), d = Place(d) };
    }

    /// <summary>The distance between two outlines, negative where their roundings overlap, and the nearest points of both lines.</summary>
    internal static float Distance(in Footprint one, in Footprint other, out Vector2 onOne, out Vector2 onOther)
    {
        (onOne, onOther) = (one.a, other.a);
        if (one.Holds(other.a))
        {
            onOne = other.a;
            return -one.rounding - other.rounding;
        }
        if (other.Holds(one.a))
        {
            onOther = one.a;
            return -one.rounding - other.rounding;
        }
        var least = float.MaxValue;
        for (var i = 0; i < one.Edges; i++)
            for (var j = 0; j < other.Edges; j++)
            {
                var distance = Between(one[i], one[i + 1], other[j], other[j + 1], out var p, out var q);
                if (distance >= least) continue;
                (least, onOne, onOther) = (distance, p, q);
            }
        return least - one.rounding - other.rounding;
    }

    internal static bool Overlap(in Footprint one, in Footprint other) => Distance(one, other, out _, out _) <= 0;

    int Edges => corners == 2 ? 1 : corners;

    bool Holds(Vector2 point)
    {
        if (corners < 3) return false;
        var (left, right) = (false, false);
        for (var i = 0; i < corners; i++)
        {
            var (from, to) = (this[i], this[i + 1]);
            var side = (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
            left |= side > 0;
            right |= side < 0;
        }
        return !(left && right);
    }

    /// <summary>The nearest points of two lines of finite length.</summary>
    static float Between(Vector2 a, Vector2 b, Vector2 c, Vector2 d, out Vector2 onFirst, out Vector2 onSecond)
    {
        var (first, second) = (b - a, d - c);
        var cross = first.X * second.Y - first.Y * second.X;
        if (MathF.Abs(cross) > 1e-9f)
        {
            var t = ((c.X - a.X) * second.Y - (c.Y - a.Y) * second.X) / cross;
            var s = ((c.X - a.X) * first.Y - (c.Y - a.Y) * first.X) / cross;
            if (t is >= 0 and <= 1 && s is >= 0 and <= 1)
            {
                onFirst = onSecond = a + first * t;
                return 0;
            }
        }
        (onFirst, onSecond) = (a, Nearest(a, c, d));
        var least = Vector2.Distance(onFirst, onSecond);
        Try(b, Nearest(b, c, d), ref least, ref onFirst, ref onSecond);
        Try(Nearest(c, a, b), c, ref least, ref onFirst, ref onSecond);
        Try(Nearest(d, a, b), d, ref least, ref onFirst, ref onSecond);
        return least;
    }

    static void Try(Vector2 p, Vector2 q, ref float least, ref Vector2 onFirst, ref Vector2 onSecond)
    {
        var distance = Vector2.Distance(p, q);
        if (distance < least) (least, onFirst, onSecond) = (distance, p, q);
    }

    static Vector2 Nearest(Vector2 point, Vector2 from, Vector2 to)
    {
        var line = to - from;
        var length = line.LengthSquared();
        return length < 1e-12f ? from : from + line * Math.Clamp(Vector2.Dot(point - from, line) / length, 0, 1);
    }
}
