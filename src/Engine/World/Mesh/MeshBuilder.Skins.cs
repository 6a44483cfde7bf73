/*
 * Builds round meshes from cross sections. Loft lays a grid of points over its rings, derives each
 * normal from neighbouring points, and hands the cells to Quad and the ends to Cap, which add to
 * the builder's shared lists. Pipe turns a path into rings for Loft, and Curve can supply such a
 * path. Set detail beforehand: it decides how many corners and rings remain.
 */
using System.Numerics;

namespace Engine;

/// <summary>One ring of a skin: its middle, two half axes, a colour, and how far down the texture it lies.</summary>
public readonly record struct Ring(Vector3 center, Vector3 x, Vector3 z, Rgb color, float v = 0);

partial class MeshBuilder
{
    /// <summary>
    /// A smooth skin over elliptic rings. The texture cell is wrapped around it. Power below 1 makes the ellipses boxier.
    /// </summary>
    public void Loft(ReadOnlySpan<Ring> all, int segments = 12, bool capA = true, bool capB = true, UvBox? cell = null, float power = 1)
    {
        var rings = detail < 0.5f ? Thin(all) : all;
        var (count, around) = (rings.Length, Segments(segments, 4));
        // The last column repeats column 0 from the same angle, so the seam closes exactly while
        // its texture place can reach the cell's far edge.
        var points = new Vector3[count, around + 1];
        for (var j = 0; j < count; j++)
            for (var i = 0; i <= around; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (i % around) / around);
                // Powers below 1 push the diagonals out: at 45 degrees 0.707 becomes 0.841 with
                // power 0.5, while the axes stay put.
                if (power != 1) (sin, cos) = (Bend(sin, power), Bend(cos, power));
                points[j, i] = rings[j].center + rings[j].x * sin + rings[j].z * cos;
            }
        var corners = new Corner[count, around + 1];
        for (var j = 0; j < count; j++)
            for (var i = 0; i <= around; i++)
            {
                Vector2? uv = cell is { } box ? box.At(i / (float)around, rings[j].v) : null;
                corners[j, i] = new(points[j, i], SkinNormal(points, rings, j, i), rings[j].color, uv);
            }
        for (var j = 0; j + 1 < count; j++)
            for (var i = 0; i < around; i++)
                Quad(corners[j, i], corners[j, i + 1], corners[j + 1, i + 1], corners[j + 1, i]);
        // Each cap takes its outward direction from the neighbouring ring, so capping needs at
        // least two rings.
        if (capA) Cap(points, rings[0], rings[1], 0, around);
        if (capB) Cap(points, rings[count - 1], rings[count - 2], count - 1, around);
    }

    /// <summary>A tube along points, without twist.</summary>
    public void Pipe(ReadOnlySpan<Vector3> path, float radiusA, float radiusB, int segments = 8)
    {
        Span<Ring> rings = stackalloc Ring[path.Length];
        Vector3 u = default;
        for (var i = 0; i < path.Length; i++)
        {
            // Runs from the previous point to the next; the ends use their one neighbour. A path
            // needs at least two points.
            var along = Vector3.Normalize(path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]);
            if (i == 0) Across(along, out u, out _);
            // Carried along from ring to ring: chosen anew at each point, the tube would twist.
            else u = Vector3.Normalize(u - along * Vector3.Dot(u, along));
            // Spread by index, not by distance: from 0.1 to 0.02 over five points, the third gets
            // 0.06.
            var radius = radiusA + (radiusB - radiusA) * i / (path.Length - 1f);
            rings[i] = new(path[i], u * radius, Vector3.Cross(along, u) * radius, color);
        }
        Loft(rings, segments);
    }

    /// <summary>A smooth curve through all points.</summary>
    public static Vector3[] Curve(int steps, bool closed, params ReadOnlySpan<Vector3> through)
    {
        var (count, spans) = (through.Length, closed ? through.Length : through.Length - 1);
        var curve = new Vector3[spans * steps + 1];
        for (var i = 0; i < spans; i++)
        {
            // A Catmull-Rom span runs from b to c, bent by a and d. A closed curve wraps round to
            // find them; an open one repeats its end point.
            var a = through[closed ? (i + count - 1) % count : Math.Max(i - 1, 0)];
            var b = through[i];
            var c = through[(i + 1) % count];
            var d = through[closed ? (i + 2) % count : Math.Min(i + 2, count - 1)];
            for (var j = 0; j < steps; j++)
            {
                var t = j / (float)steps;
                curve[i * steps + j] =
                    0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
            }
        }
        // The spans stop short of t = 1, so the last point is set here. Four open points with 5
        // steps give 3 * 5 + 1 = 16.
        curve[^1] = closed ? through[0] : through[^1];
        return curve;
    }

    /// <summary>Every second ring goes, unless a colour begins or ends there.</summary>
    static ReadOnlySpan<Ring> Thin(ReadOnlySpan<Ring> rings)
    {
        var kept = new List<Ring>(rings.Length) { rings[0] };
        for (var i = 1; i < rings.Length; i++)
        {
            // Looks both ways, so the two rings at a colour change both stay and the blend keeps
            // its length. Seven rings of one colour leave 0, 2, 4 and 6.
            var edge = rings[i].color != rings[i - 1].color || (i + 1 < rings.Length && rings[i].color != rings[i + 1].color);
            if (edge || i == rings.Length - 1 || i % 2 == 0) kept.Add(rings[i]);
        }
        return kept.ToArray();
    }

    void Cap(Vector3[,] points, in Ring end, in Ring before, int ring, int around)
    {
        for (var i = 1; i + 1 < around; i++)
            Facet(points[ring, 0], points[ring, i], points[ring, i + 1], end.center - before.center, end.color);
    }

    /// <summary>
    /// Crosses the direction along the skin with the one around it, then turns the result away from
    /// the ring's centre, because Triangle takes the winding from it.
    /// </summary>
    static Vector3 SkinNormal(Vector3[,] points, ReadOnlySpan<Ring> rings, int j, int i)
    {
        var (last, around) = (rings.Length - 1, points.GetLength(1) - 1);
        var along = points[Math.Min(j + 1, last), i] - points[Math.Max(j - 1, 0), i];
        Vector3 Beside(int ring) => points[ring, (i + 1) % around] - points[ring, (i + around - 1) % around];
        var across = Beside(j);
        // A ring shrunk to a point has no direction around, so it borrows its neighbours'.
        // Outwards then comes from the ring centres instead.
        if (across.LengthSquared() < 1e-12f) across = Beside(Math.Min(j + 1, last)) + Beside(Math.Max(j - 1, 0));
        var normal = Vector3.Cross(along, across);
        var outwards = points[j, i] - rings[j].center;
        if (outwards.LengthSquared() < 1e-10f) outwards = rings[j].center - rings[j == 0 ? 1 : last - 1].center;
        if (normal.LengthSquared() < 1e-14f) return Vector3.Normalize(outwards + new Vector3(1e-6f));
        return Vector3.Normalize(Vector3.Dot(normal, outwards) < 0 ? -normal : normal);
    }

    /// <summary>
    /// Pow of a negative number with a fractional power is NaN, so the sign is set aside and put
    /// back.
    /// </summary>
    static float Bend(float value, float power) => MathF.CopySign(MathF.Pow(MathF.Abs(value), power), value);
}
