/*
 * Adds basic solids to the mesh. Each method works out corner positions and a direction that
 * points outwards, then passes them to Quad for smooth surfaces or to Facet for flat ones, which
 * apply the current place and skip triangles of almost no area. The winding follows from that
 * direction, so one that points inwards would turn the surface inside out. Colour and detail are
 * read from the builder during the call, so set them first.
 */
using System.Numerics;

namespace Engine;

partial class MeshBuilder
{
    static readonly int[] signs = [-1, 1];

    /// <summary>A box with chamfered edges; the bevel goes where the detail is low.</summary>
    public void Box(Vector3 center, Vector3 size, float bevel = 0, Rgb? top = null)
    {
        var half = size / 2;
        // The 0.98 keeps faces from shrinking to nothing or turning inside out: with size (1, 0.2,
        // 1) a bevel of 0.15 becomes 0.098.
        bevel = detail < 0.5f ? 0 : MathF.Min(bevel, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * 0.98f);
        // A corner of the face on axis, drawn in by the bevel along the other two. The axes may
        // come in any order, so one box corner yields three such points.
        Vector3 At(int axis, int side, int next, int nextSide, int last, int lastSide)
        {
            var point = Vector3.Zero;
            point[axis] = side * half[axis];
            point[next] = nextSide * (half[next] - bevel);
            point[last] = lastSide * (half[last] - bevel);
            return center + point;
        }
        Vector3 Along(int axis, int side)
        {
            var direction = Vector3.Zero;
            direction[axis] = side;
            return direction;
        }
        for (var axis = 0; axis < 3; axis++)
        {
            var (next, last) = ((axis + 1) % 3, (axis + 2) % 3);
            foreach (var side in signs)
            {
                var isTop = axis == 1 && side == 1;
                Facet(At(axis, side, next, -1, last, -1), At(axis, side, next, 1, last, -1), At(axis, side, next, 1, last, 1),
                    At(axis, side, next, -1, last, 1), Along(axis, side), isTop ? top : null);
                if (bevel <= 0) continue;
                // Only axis and next are joined here, not axis and last, so each of the 12 edges
                // comes once.
                foreach (var other in signs)
                    Facet(At(axis, side, next, other, last, -1), At(axis, side, next, other, last, 1), At(next, other, axis, side, last, 1),
                        At(next, other, axis, side, last, -1), Along(axis, side) + Along(next, other),
                            isTop || (next == 1 && other == 1) ? top : null);
            }
        }
        if (bevel <= 0) return;
        foreach (var x in signs)
            foreach (var y in signs)
                foreach (var z in signs)
                    Facet(At(0, x, 1, y, 2, z), At(1, y, 0, x, 2, z), At(2, z, 0, x, 1, y), new(x, y, z), y == 1 ? top : null);
    }

    /// <summary>A cylinder or cone from a to b.</summary>
    public void Tube(Vector3 a, Vector3 b, float radiusA, float radiusB, int segments = 8, bool capA = true, bool capB = true,
        bool flat = false, Rgb? end = null)
    {
        var along = b - a;
        var length = along.Length();
        if (length < 1e-6f) return;
        along /= length;
        Across(along, out var u, out var v);
        // Tilts the normals towards the narrower end: radii 1 and 0 over length 1 give 1, which is
        // 45 degrees.
        var slope = (radiusA - radiusB) / length;
        var paint = end ?? color;
        var count = Segments(segments);
        for (var i = 0; i < count; i++)
        {
            Vector3 Ray(int at) => u * MathF.Cos(MathF.Tau * at / count) + v * MathF.Sin(MathF.Tau * at / count);
            var (r0, r1) = (Ray(i), Ray(i + 1));
            var (n0, n1) = (Vector3.Normalize(r0 + along * slope), Vector3.Normalize(r1 + along * slope));
            if (flat) n0 = n1 = Vector3.Normalize(n0 + n1);
            Quad(new(a + r0 * radiusA, n0, color), new(a + r1 * radiusA, n1, color), new(b + r1 * radiusB, n1, paint),
                new(b + r0 * radiusB, n0, paint));
            if (capA && i > 0 && i < count - 1) Facet(a + Ray(0) * radiusA, a + r0 * radiusA, a + r1 * radiusA, -along);
            if (capB && i > 0 && i < count - 1) Facet(b + Ray(0) * radiusB, b + r0 * radiusB, b + r1 * radiusB, along, paint);
        }
    }

    /// <summary>
    /// A ball with three half axes, blended to another colour at its top. With roughness it becomes a rock or a crown of leaves.
    /// </summary>
    public void Ball(Vector3 center, Vector3 half, int segments = 10, int rings = 6, Rgb? top = null, bool flat = false,
        Random? random = null, float roughness = 0, float cutBelow = -2)
    {
        // Rings shrink with the root of the detail, slower than segments: at 0.25, 10 segments
        // fall to the least of 3, while 6 rings only halve to 3.
        var (across, down) = (Segments(segments), Math.Max(2, (int)MathF.Round(rings * MathF.Sqrt(detail))));
        Span<Vector3> points = stackalloc Vector3[(across + 1) * (down + 1)];
        for (var ring = 0; ring <= down; ring++)
        {
            for (var i = 0; i < across; i++)
            {
                var (fall, turn) = (MathF.PI * ring / down, MathF.Tau * (i + (flat ? (ring & 1) * 0.5f : 0)) / across);
                // On the unit ball y stays at -1 or above, so the default cutBelow cuts nothing; 0
                // flattens the lower half.
                Vector3 point = new(MathF.Sin(fall) * MathF.Cos(turn), MathF.Max(MathF.Cos(fall), cutBelow),
                    MathF.Sin(fall) * MathF.Sin(turn));
                var pole = ring == 0 || ring == down;
                // A pole is rolled once and copied, or roughness would tear it open. Roughness 0.4
                // scales points by 0.8 to 1.2. Lower detail can draw fewer numbers, which alters
                // what a shared Random gives later.
                points[ring * (across + 1) + i] = pole && i > 0 ? points[ring * (across + 1)]
                    : point * (1 + (random == null ? 0 : ((float)random.NextDouble() - 0.5f) * roughness));
            }
            // Copied, since another random number would leave a gap at the seam.
            points[ring * (across + 1) + across] = points[ring * (across + 1)];
        }
        Rgb Shade(Vector3 at) => top is { } light ? color.Mix(light, Math.Clamp(at.Y * 0.5f + 0.5f, 0, 1)) : color;
        // Normals of a stretched ball divide by the half axes where positions multiply, so no half
        // axis may be zero.
        Corner Smooth(Vector3 at) => new(center + at * half, Vector3.Normalize(at / half), Shade(at));
        for (var ring = 0; ring < down; ring++)
            for (var i = 0; i < across; i++)
            {
                var (a, b) = (points[ring * (across + 1) + i], points[ring * (across + 1) + i + 1]);
                var (c, d) = (points[(ring + 1) * (across + 1) + i + 1], points[(ring + 1) * (across + 1) + i]);
                if (!flat)
                {
                    // At the poles two corners coincide, and Triangle drops the empty half.
                    Quad(Smooth(a), Smooth(d), Smooth(c), Smooth(b));
                    continue;
                }
                Facet(center + a * half, center + d * half, center + c * half, a + d + c, Shade((a + d + c) / 3));
                Facet(center + a * half, center + c * half, center + b * half, a + c + b, Shade((a + b + c) / 3));
            }
    }

    /// <summary>A ring about the x axis, like a tyre.</summary>
    public void Torus(Vector3 center, float radius, float thickness, int segments, int around, float width = 1)
    {
        // The large circle keeps 12 corners, or its designed number if lower: 24 at detail 0.25
        // gives 12, not 6.
        var (long_, short_) = (Segments(segments, Math.Min(segments, 12)), Segments(around));
        // The angle a turns about the x axis, b around the tube. Radius 0.3 and thickness 0.05
        // reach from 0.25 to 0.35; width stretches only along x.
        Corner At(int i, int j)
        {
            var (a, b) = (MathF.Tau * i / long_, MathF.Tau * j / short_);
            Vector3 outwards = new(0, MathF.Cos(a), MathF.Sin(a));
            var normal = outwards * MathF.Cos(b) + Vector3.UnitX * MathF.Sin(b);
            return new(center + outwards * (radius + thickness * MathF.Cos(b)) + Vector3.UnitX * (thickness * width * MathF.Sin(b)), normal,
                color);
        }
        for (var i = 0; i < long_; i++)
            for (var j = 0; j < short_; j++)
                Quad(At(i, j), At(i + 1, j), At(i + 1, j + 1), At(i, j + 1));
    }

    /// <summary>A body of revolution about y. The profile (radius, height) runs upwards on its outside.</summary>
    public void Lathe(Vector3 center, ReadOnlySpan<Vector2> profile, int segments, bool flat = false)
    {
        var count = Segments(segments);
        for (var j = 0; j + 1 < profile.Length; j++)
        {
            var (low, high) = (profile[j], profile[j + 1]);
            // The step (x, y) turned to (y, -x) points outwards only if the profile runs up its
            // outside: (1, 0) to (1, 2) gives (2, 0).
            Vector2 outwards = new(high.Y - low.Y, low.X - high.X);
            if (outwards.LengthSquared() < 1e-12f) continue;
            outwards = Vector2.Normalize(outwards);
            for (var i = 0; i < count; i++)
            {
                Vector3 Round(Vector2 point, float at)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * at / count);
                    return new(point.X * cos, point.Y, point.X * sin);
                }
                // Flat takes both normals from the middle of the segment. Each span of the profile
                // has its own normals, so its bends stay sharp.
                Corner At(Vector2 point, int at) => new(center + Round(point, at), Round(outwards, flat ? i + 0.5f : at), color);
                Quad(At(low, i), At(low, i + 1), At(high, i + 1), At(high, i));
            }
        }
    }

    /// <summary>A convex outline in x and y, drawn out from z0 to z1.</summary>
    public void Prism(ReadOnlySpan<Vector2> outline, float z0, float z1)
    {
        // The ends fan out from this mean point and the sides face away from it, which is why the
        // outline must be convex.
        var middle = Vector2.Zero;
        foreach (var point in outline) middle += point / outline.Length;
        for (var i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            Facet(new(a, z0), new(b, z0), new(b, z1), new(a, z1), new Vector3((a + b) / 2 - middle, 0));
            // z0 - z1 points away from the other end, whichever of the two is larger.
            Facet(new(middle, z0), new(a, z0), new(b, z0), new(0, 0, z0 - z1));
            Facet(new(middle, z1), new(a, z1), new(b, z1), new(0, 0, z1 - z0));
        }
    }

    /// <summary>Two directions across a third one.</summary>
    internal static void Across(Vector3 along, out Vector3 u, out Vector3 v)
    {
        // Near the y axis the cross product with UnitY would shrink towards zero, so UnitX steps
        // in. Along must have length 1, or v would not.
        u = Vector3.Normalize(Vector3.Cross(MathF.Abs(along.Y) > 0.95f ? Vector3.UnitX : Vector3.UnitY, along));
        v = Vector3.Cross(along, u);
    }
}
