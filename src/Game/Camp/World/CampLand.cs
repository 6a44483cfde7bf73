/*
 * Generates the camp's landscape as geometry: each public builder writes into a MeshBuilder that
 * Levels hands to it, once fine and once coarse. Ground and Forest make one column at a time, the
 * others their whole share of the camp. Height is the common ground level for grass, strips and
 * forest, and the same way points draw the roads and keep plants off them through IsFree. Random
 * numbers start from fixed seeds, so both levels of detail, and every run, get the same layout.
 */
namespace Game;

/// <summary>The ground of the camp with its roads, river, flowers and people, and the forest around.</summary>
static class CampLand
{
    /// <summary>Columns of ground and forest, so that what the camera doesn't see costs nothing.</summary>
    public const int Columns = 6;
    /// <summary>
    /// Six columns of 16 reach from -48 to 48, in z from -32 to 64.
    /// </summary>
    const float Left = -48, Wide = 16, Near = -32, Far = 64;
    static readonly int[] sides = [-1, 1];

    /// <summary>
    /// Where people wait who have something for the team: on the grass, in sight from the camera's
    /// home, and their bubbles over no building's name.
    /// </summary>
    public static readonly Vector3[] guestPlaces =
        [new(-1.9f, 0.05f, -8.2f), new(2.3f, 0.05f, -8.6f), new(0.2f, 0.05f, -6.4f), new(0.1f, 0.05f, 8.9f), new(0.1f, 0.05f, -11.9f),
            new(-2.4f, 0.05f, 7.6f), new(2.6f, 0.05f, 6.7f), new(-3.4f, 0.05f, -11), new(3.6f, 0.05f, -11.1f), new(-6.2f, 0.05f, 13.6f),
            new(-3.8f, 0.05f, 13.8f)];

    /// <summary>The ring road, closed.</summary>
    public static readonly Vector3[] ring = MeshBuilder.Curve(10, true, new(0, 0, -13.2f), new(8.5f, 0, -10.5f), new(10.8f, 0, -2),
        new(8.5f, 0, 8),
        new(0, 0, 11.5f), new(-8.8f, 0, 8), new(-10.6f, 0, -2), new(-8.2f, 0, -10.5f));
    /// <summary>
    /// Begins on a corner point of the ring, as north does; if that point moves, these starts must
    /// follow or the roads come apart.
    /// </summary>
    static readonly Vector3[] south = MeshBuilder.Curve(10, false, new(0, 0, -13.2f), new(0.3f, 0, -20), new(2.5f, 0, -30), new(1, 0, -42));
    static readonly Vector3[] north = MeshBuilder.Curve(10, false, new(0, 0, 11.5f), new(0, 0, 17), new(-1.2f, 0, 25), new(2, 0, 36),
        new(-1, 0, 52));
    static readonly Vector3[] river = MeshBuilder.Curve(8, false, new(-52, 0, 30), new(-34, 0, 28.5f), new(-18, 0, 26.5f),
        new(-6, 0, 27.7f), new(5, 0, 26.4f), new(15, 0, 28.5f), new(34, 0, 25), new(52, 0, 28));
    /// <summary>
    /// Circles that IsFree keeps clear of trees, bushes and flowers.
    /// </summary>
    static readonly (float x, float z, float radius)[] built = [(0, -0.5f, 5), (-6.1f, 4.6f, 4.6f), (6, 4.2f, 4.4f), (-5.9f, -6.2f, 5),
        (5.8f, -6.3f, 4.6f), (-7.2f, 19.6f, 6), (7.2f, 18.6f, 5.5f),
        (-17.5f, -2.5f, 5.2f), (17, -2.5f, 4.6f), (-17, 9.5f, 4.4f), (17, 9.5f, 4.4f)];

    /// <summary>Fine for graphics cards, simpler where the processor draws.</summary>
    public static Prop.Level[] Levels(Action<MeshBuilder> build) => [new(Make(build, 1), 60), new(Make(build, 0.62f), float.MaxValue)];

    /// <summary>
    /// Runs the given build with a new builder, so gloss, colour or shade left behind can't leak
    /// into another mesh. Since Levels calls it twice, a build must not carry anything over from
    /// its first run, such as a Random made outside.
    /// </summary>
    static Mesh Make(Action<MeshBuilder> build, float detail)
    {
        // A little darker towards the ground, as if the sky reached less far down there.
        var b = new MeshBuilder { detail = detail, shade = (-0.8f, 2.6f, 0.76f) };
        build(b);
        return new(b.Build());
    }

    /// <summary>
    /// Flat up to 25 to the sides and to the back, with no hills towards negative z. Beyond that it
    /// rises by 0.42 for each unit, is capped at 9, and then varies by a factor of 0.4 to 1.1. At
    /// (10, 35) beyond is 10, which gives 4.2 * 1.015, about 4.26; at (0, 35) the gap makes it 0.
    /// </summary>
    public static float Height(float x, float z)
    {
        var beyond = MathF.Max(MathF.Max(MathF.Abs(x) - 25, 0) * 0.9f, MathF.Max(z - 25, 0));
        // The road leaves through a gap.
        var gap = Math.Clamp((MathF.Abs(x) - 4) / 6, 0, 1);
        return beyond <= 0 ? 0 : MathF.Min(beyond * 0.42f, 9) * (0.75f + 0.35f * MathF.Sin(x * 0.3f - z * 0.2f)) * gap;
    }

    public static void Ground(MeshBuilder b, int column)
    {
        // Both steps divide the column's 16 evenly, so neighbouring columns meet at their edges.
        // Fine takes 8 by 48 quads, coarse 4 by 24.
        var step = b.detail < 0.8f ? 4 : 2;
        Rgb Grass(float x, float z)
        {
            // Stays between 0 and 1, and depends on the place alone, so the colours run on across
            // quads and columns.
            var shade = 0.5f + 0.25f * MathF.Sin(x * 0.35f + MathF.Sin(z * 0.3f))
                + 0.25f * MathF.Sin(1.5f * MathF.Sin(x * 0.2f) - z * 0.27f);
            return ((Rgb)0x64B34C).Mix(0x9ACB5A, shade);
        }
        var from = Left + column * Wide;
        b.shade = null;
        for (var x = from; x < from + Wide; x += step)
            for (var z = Near; z < Far; z += step)
            {
                // The outermost grass reaches as far as the widest window shows.
                Vector3 At(float x, float z) => new(MathF.Abs(x) < -Left ? x : 2 * x, Height(x, z), z);
                // At the outer edge x = -48 becomes -96, but keeps the height of -48.
                var (a, c, d, e) = (At(x, z), At(x + step, z), At(x + step, z + step), At(x, z + step));
                // The order matters: z cross x points up, the other way round the light would come
                // from below.
                var normal = Vector3.Normalize(Vector3.Cross(e - a, c - a));
                b.Quad(new(a, normal, Grass(x, z)), new(c, normal, Grass(x + step, z)), new(d, normal, Grass(x + step, z + step)),
                    new(e, normal, Grass(x, z + step)));
            }
    }

    public static void Roads(MeshBuilder b)
    {
        b.shade = null;
        // Heights decide what covers what: edges at 0.03, footpaths at 0.05, asphalt at 0.07,
        // markings at 0.11. The ring lies 0.01 higher than the roads that join it, so they don't
        // flicker where they overlap.
        foreach (var (way, lift) in new[] { (south, 0f), (north, 0f), (ring, 0.01f) }) Ribbon(b, way, 3.5f, 0.03f + lift, 0xF3E7C8);
        foreach (var (way, lift) in new[] { (south, 0f), (north, 0f), (ring, 0.01f) }) Ribbon(b, way, 2.7f, 0.07f + lift, 0x868EA0);
        Ribbon(b, ring, 0.13f, 0.11f, Rgb.White, dash: 2);
        // Leaves out the first four points, so that the line doesn't run into the junction with
        // the ring.
        Ribbon(b, south.AsSpan(4), 0.13f, 0.11f, Rgb.White, dash: 2);
        Ribbon(b, north.AsSpan(4), 0.13f, 0.11f, Rgb.White, dash: 2);
        void Path(float width, params ReadOnlySpan<Vector3> through) =>
            Ribbon(b, MeshBuilder.Curve(8, false, through), width, 0.05f, 0xEED9A6);
        // The default is the origin, where the footpaths of the middle meet.
        Path(1.7f, new(0, 0, -12), new(0.4f, 0, -6), default);
        Path(1.5f, default, new(-3.5f, 0, 2), new(-6, 0, 3));
        Path(1.5f, default, new(3.5f, 0, 1), new(6, 0, 2));
        Path(1.5f, default, new(0, 0, 6), new(0, 0, 11));
        Path(1.7f, new(-3, 0, 11), new(-5.5f, 0, 14), new(-6.8f, 0, 17));
        Path(1.7f, new(4, 0, 10.8f), new(6, 0, 13), new(6.8f, 0, 17));
        foreach (var side in sides)
        {
            Path(1.6f, new(10.6f * side, 0, -3), new(13.5f * side, 0, -4), new(17 * side, 0, -4.5f));
            Path(1.6f, new(9.6f * side, 0, 6), new(13 * side, 0, 8), new(17 * side, 0, 8.5f));
        }
        Ribbon(b, river, 4.4f, 0.02f, 0xE9DDB0);
        Ribbon(b, river, 3.8f, 0.03f, 0xE2F6FF);
        // The gloss holds for all that follows, so it is set back after the two strips of water.
        // These lie below 0.07, and the north road's asphalt passes over them.
        b.gloss = 0.9f;
        Ribbon(b, river, 3.5f, 0.035f, 0x52C2F0);
        Ribbon(b, river, 2.1f, 0.04f, 0x2E9FE4);
        b.gloss = 0;
        Ribbon(b, river, 0.16f, 0.045f, 0xBDEBFF, 0.9f, 3);
        Ribbon(b, river, 0.12f, 0.045f, 0xBDEBFF, -0.7f, 4);
    }

    public static void Forest(MeshBuilder b, int column)
    {
        var random = new Random(210 + column);
        var from = Left + column * Wide;
        for (var i = 0; i < 230; i++)
        {
            var (x, z) = (from + Wide * random.NextSingle(), Near + 10 + 72 * random.NextSingle());
            var isOutside = MathF.Abs(x) > 23 || z > 25 || z < -23;
            // Half are round, a quarter firs and a quarter poplars. Drawn before the place is
            // checked, so that a changed margin in IsFree doesn't shift the trees after it.
            var (kind, seed) = (random.Next(4) == 0 ? Plant.Fir : random.Next(3) == 0 ? Plant.Poplar : Plant.Round, random.Next());
            // Inside the camp just every seventh try may stay, and becomes a bush.
            if (!IsFree(x, z, isOutside ? 0.8f : 0.5f) || (!isOutside && i % 7 != 0)) continue;
            var detail = b.detail;
            // Behind the first rows nobody sees the leaves.
            if (detail < 0.8f || z > 34) b.detail = 0.4f;
            // Sunk by 0.1, since the ground's quads match Height only at their corners.
            Plants.Build(b, new(x, Height(x, z) - 0.1f, z), isOutside ? kind : Plant.Bush, Foliage.Summer, new(seed),
                isOutside ? 0.95f : 0.8f);
            // Without this, one distant tree would make all later ones in the column coarse.
            b.detail = detail;
        }
    }

    public static void Details(MeshBuilder b)
    {
        var random = new Random(5);
        foreach (var (x, z) in new[] { (2.2f, -11f), (-2.2f, -11), (-2.2f, 9.2f), (2.2f, 9.2f), (-12.4f, -7), (12.4f, -7), (12.8f, 5),
            (-12.8f, 5) }) Roadside.Lamp(b, new(x, 0, z));
        // Hangs between the first two lamps, the next between the other pair; move them together.
        Roadside.Bunting(b, new(-2.2f, 2.3f, -11), new(2.2f, 2.3f, -11), 12, 0.3f);
        Roadside.Bunting(b, new(-2.2f, 2.3f, 9.2f), new(2.2f, 2.3f, 9.2f), 12, 0.3f);
        ReadOnlySpan<int> petals = [0xFFFFFF, 0xFFD93B, 0xFF7FB2, 0xB58CFF];
        for (var i = 0; i < 420; i++)
        {
            var (x, z, color) = ((random.NextSingle() - 0.5f) * 50, 24 - 46 * random.NextSingle(), petals[random.Next(4)]);
            // The negative margin lets flowers grow nearer to the roads than trees, 2.1 from a way
            // point instead of 3.2.
            if (!IsFree(x, z, -0.3f)) continue;
            b.color = color;
            for (var j = 0; j < 4; j++)
            {
                Vector3 at = new(x + random.NextSingle() * 0.7f, 0.1f, z + random.NextSingle() * 0.7f);
                if (b.detail >= 0.8f) b.Ball(at, new(0.1f, 0.09f, 0.1f), 6, 3);
                else b.Facet(at + new Vector3(-0.1f, 0, -0.08f), at + new Vector3(0.1f, 0, -0.08f), at + new Vector3(0, 0.1f, 0.1f),
                    Vector3.UnitY);
            }
        }
    }

    /// <summary>Flower fields and shady places before the road.</summary>
    public static void Gardens(MeshBuilder b)
    {
        ReadOnlySpan<(int low, int high)> colors = [(0x8A60D8, 0xA980EC), (0xF2B928, 0xFFD93B), (0xE0558C, 0xFF8AB4)];
        foreach (var side in sides)
            for (var row = 0; row < 9; row++)
            {
                // Three rows for each colour, and the right side is one colour ahead: row 4 is
                // yellow on the left and pink on the right.
                var (low, high) = colors[(row / 3 + (side > 0 ? 1 : 0)) % 3];
                Vector3 from = new(side * 13.4f + row * 0.2f, 0.05f, -15.0f + row * 0.62f),
                    to = new(side * 13.4f + side * 7.5f + row * 0.2f, 0.05f, -14.6f + row * 0.62f);
                Vector3 up = new(0, 0.34f, 0.08f), deep = new(0, 0.30f, 0.32f);
                // A row is just two faces: a dark front towards negative z and a bright top.
                b.Facet(from, to, to + up, from + up, new Vector3(0, 0.3f, -1), low);
                b.Facet(from + up, to + up, to + deep, from + deep, Vector3.UnitY, high);
            }
        // One Random serves all these trees in turn, so a place put in between changes the ones
        // after it.
        var random = new Random(4);
        foreach (var (x, z) in new[] { (-15f, -7.6f), (-20.5f, -8.2f), (-22, 4), (-13, 15.5f), (21.5f, -8), (14.6f, -8.4f), (22, 4.5f),
            (13.6f, 15), (-12, -14.6f), (11.6f, -14.8f), (5.2f, -14.9f) })
            Plants.Build(b, new(x, 0, z), random.Next(3) == 0 ? Plant.Birch : Plant.Round, Foliage.Summer, random, 0.72f);
    }

    /// <summary>Some talk, some wave at those who ride by.</summary>
    public static void Visitors(MeshBuilder b)
    {
        var random = new Random(12);
        ReadOnlySpan<(float x, float z, float yaw)> places = [(-1.8f, -9.5f, 3.4f), (1.5f, -9.9f, 2.9f), (-3.9f, -9.4f, 2.6f),
            (3.3f, -9.2f, 3.9f), (0.9f, 7.6f, 0.3f), (-1.4f, 8.3f, -0.4f), (2.2f, 8.5f, 0.1f),
            (-3.1f, -1.4f, 1.3f), (3.4f, 1.9f, -1.2f), (2.6f, -3.4f, -0.6f), (-13.4f, -1, 1.6f), (-13.2f, -5.5f, 1.4f),
                (13.5f, -6.2f, -1.5f), (14, 3.5f, -1.7f), (-13.8f, 11.5f, 2), (13.6f, 12, -2), (-2.9f, 14.6f, 1.2f), (3.0f, 14.2f, -1.4f)];
        for (var i = 0; i < places.Length; i++) People.Build(b, new(places[i].x, 0.05f, places[i].z), places[i].yaw, random,
            isCalm: i % 3 == 0);
    }

    /// <summary>
    /// Measures to the points of a way, not to the lines between them, so it relies on curves with
    /// closely set points. 2.4 is a little more than half of the widest strip, the river's 4.4.
    /// </summary>
    static bool IsFree(float x, float z, float margin)
    {
        foreach (var way in (ReadOnlySpan<Vector3[]>)[ring, south, north, river])
            foreach (var point in way)
                if (Vector3.Distance(point, new(x, 0, z)) < 2.4f + margin) return false;
        foreach (var (atX, atZ, radius) in built)
            if (Vector2.Distance(new(atX, atZ), new(x, z)) < radius + margin) return false;
        // Keeps a lane along x = 0 open as far as z = 12, for the footpath through the middle.
        return MathF.Abs(x) > 1.4f + margin || z > 12;
    }

    /// <summary>A flat strip along a way, moved aside by the offset; dashed where asked.</summary>
    static void Ribbon(MeshBuilder b, ReadOnlySpan<Vector3> way, float width, float lift, Rgb color, float offset = 0, int dash = 0)
    {
        // A way needs two points or more, and counts as closed if its last point equals its first
        // exactly.
        var (last, isClosed) = (way.Length - 1, way[0] == way[^1]);
        Span<Vector3> aside = stackalloc Vector3[way.Length];
        for (var i = 0; i <= last; i++)
        {
            // On a closed way the first and last point are the same spot, so both take the
            // direction across the seam and the edges meet there. An open way uses the one
            // neighbour it has.
            var along = isClosed && (i == 0 || i == last) ? way[1] - way[last - 1] : way[Math.Min(i + 1, last)] - way[Math.Max(i - 1, 0)];
            // Points to +x for a way along +z, and to -z for one along +x; a positive offset goes
            // that way. If the two points used for the direction coincide, there is none, and the
            // result is NaN.
            aside[i] = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, along));
        }
        for (var i = 0; i < last; i++)
        {
            // With dash 2, pieces 0 and 1 are drawn, 2 and 3 left out. Dash 0 must be caught
            // first, or this divides by zero.
            if (dash > 0 && i / dash % 2 == 1) continue;
            // Both edges take the height under the middle of the way, so the strip is level
            // across.
            Vector3 At(Vector3 point, Vector3 side, float at) => point + side * at + new Vector3(0, lift + Height(point.X, point.Z), 0);
            var (a, c) = (offset - width / 2, offset + width / 2);
            b.Facet(At(way[i], aside[i], a), At(way[i], aside[i], c), At(way[i + 1], aside[i + 1], c), At(way[i + 1], aside[i + 1], a),
                Vector3.UnitY, color);
        }
    }
}
