/*
 * Shapes and furnishes a summer valley with hills, patchwork ground, flower rows, villages,
 * churches and balloons. IsLavender and IsSunflowers decide where the flower fields lie; planting
 * and scattering both ask them, so that scattered trees stay out of the rows. Furnish hands small
 * builders to the scenery, and Lavender and Sunflowers choose their shapes by the detail of the
 * mesh builder they are given.
 */
namespace Game;

/// <summary>High summer: lavender on the left, sunflowers on the right, villages on the hills.</summary>
public sealed class ValleyLandscape : Landscape
{
    const float LavenderFrom = 13, LavenderTo = 36, SunflowersFrom = 12.6f, SunflowersTo = 24;

    /// <summary>A long evening: the trees lay their shade across the road.</summary>
    public override Atmosphere air => new()
    {
        sun = new(-0.78f, 0.62f, -0.30f), sunLight = new(1.27f, 0.99f, 0.63f), skyLight = new(0.32f, 0.43f, 0.64f),
            groundLight = new(0.31f, 0.31f, 0.28f),
        haze = new(0.68f, 0.85f, 0.98f), sunnyHaze = new(1, 0.93f, 0.78f), hazeReach = new(45, 0.0048f, 0.86f), clouds = 0.35f,
    };

    /// <summary>
    /// To the right, x 0 included, the same hills are lowered to 72 %.
    /// </summary>
    public override float Height(float x, float z) => (x < 0 ? 1 : 0.72f) * Hills(x, z, 7, 17);

    public override Rgb Ground(float x, float z, float shade)
    {
        if (IsLavender(x, z)) return ((Rgb)0x6FAE55).Mix(0x8A60D8, 0.35f);
        if (MathF.Abs(x) < 15) return Meadow(shade);
        // Beyond 15 m the land is cut into fields 40 m long and 12 m wide, and the sum gives each
        // a number from five. At x 30, z 90 it is 2 * 7 + 2 * 3 + 1 = 21, remainder 1, which is
        // yellow.
        var field = ((int)(z / 40) * 7 + (int)(MathF.Abs(x) / 12) * 3 + (x > 0 ? 1 : 0)) % 5;
        return field switch
        {
            1 => ((Rgb)0xF2CE5B).Mix(0xE9B949, shade),
            3 => ((Rgb)0x78C24F).Mix(0xB9DE63, shade),
            _ => Meadow(shade),
        };
    }

    public override void Furnish(Scenery scenery, Random random)
    {
        for (float z = 0; z < Period; z += 2.5f) PlantRow(scenery, z);
        Scatter(scenery, random, 190, 17, [Plant.Round, Plant.Poplar, Plant.Fir, Plant.Bush],
            (x, z) => !IsLavender(x, z) && !IsSunflowers(x, z));
        Village(scenery, random, -34, 200, 9, 15);
        Village(scenery, random, 36, 300, 8, 14);
        Village(scenery, random, -40, 430, 7, 13);
        scenery.Add(-30, 205, (b, at, r) => Buildings.Church(b, at, r));
        scenery.Add(34, 306, (b, at, r) => Buildings.Church(b, at, r));
        // A balloon takes only x and z from its place; its height is fixed, whatever the ground
        // does.
        scenery.Add(-21, 150, (b, at, r) => Roadside.Balloon(b, new(at.X, 21, at.Z), 2.4f, 0xFFC928, Rgb.White));
        scenery.Add(-70, 215, (b, at, r) => Roadside.Balloon(b, new(at.X, 34, at.Z), 2.4f, 0xE8413C, Rgb.White));
        scenery.Add(28, 390, (b, at, r) => Roadside.Balloon(b, new(at.X, 25, at.Z), 2.4f, 0x2F7BE8, Rgb.White));
    }

    /// <summary>
    /// The bounds are exclusive: rows at z 47.5 to 122.5 bear lavender, those at 45 and 125 do not.
    /// </summary>
    static bool IsLavender(float x, float z) => x is < -LavenderFrom and > -LavenderTo && z % 240 is > 45 and < 125;
    static bool IsSunflowers(float x, float z) => x is > SunflowersFrom and < SunflowersTo && z % 160 is > 20 and < 80;

    /// <summary>
    /// As a parameter, z belongs to one row, so a builder that runs later still has the right one;
    /// the loop variable of Furnish would be shared. The fixed x of -20 and 15 lie inside the
    /// fields, so z alone decides.
    /// </summary>
    void PlantRow(Scenery scenery, float z)
    {
        if (IsLavender(-20, z))
            // Two strips of the scenery share the row.
            foreach (var (from, to) in new[] { (-20f, -LavenderFrom), (-LavenderTo, -20.01f) })
                scenery.Add((from + to) / 2, z, (b, at, _) => Lavender(b, from, to, z));
        if (IsSunflowers(15, z)) scenery.Add(16, z, (b, at, r) => Sunflowers(b, z, r));
    }

    void Lavender(MeshBuilder b, float from, float to, float z)
    {
        const float Half = 0.62f, High = 0.55f;
        b.gloss = 0;
        var step = b.detail < 0.5f ? to - from : 4;
        // The 0.1 keeps rounding from adding a sliver at the end. From -20 to -13 the pieces are 4
        // m and 3 m long.
        for (var x = from; x < to - 0.1f; x += step)
        {
            var next = MathF.Min(x + step, to);
            // Each corner asks for its own ground height, so the hedge follows the slope.
            Vector3 At(float x, float aside, float up) => new(x, Height(x, z + aside) + up, z + aside);
            if (b.detail >= 0.5f) b.Facet(At(x, -Half, 0), At(x, -Half * 0.4f, High), At(next, -Half * 0.4f, High), At(next, -Half, 0),
                new Vector3(0, 0.5f, -1), 0x8A60D8);
            b.Facet(At(x, -Half * 0.4f, High), At(x, Half, High), At(next, Half, High), At(next, -Half * 0.4f, High), Vector3.UnitY,
                0xA980EC);
        }
    }

    void Sunflowers(MeshBuilder b, float z, Random random)
    {
        if (b.detail < 0.5f)
        {
            // From afar a row is one flat sheet, 1 m above the ground and 2 m deep.
            b.Facet(new(SunflowersFrom, Height(SunflowersFrom, z) + 1, z), new(20, Height(20, z) + 1, z), new(20, Height(20, z) + 1, z + 2),
                new(SunflowersFrom, Height(SunflowersFrom, z) + 1, z + 2), Vector3.UnitY, 0xF2B928);
            return;
        }
        b.gloss = 0;
        // This gives five plants in a row at middle detail and six at the highest.
        for (var x = SunflowersFrom; x < 20; x += b.detail < 0.8f ? 1.8f : 1.25f)
        {
            Vector3 foot = new(x + random.NextSingle() * 0.3f, Height(x, z), z + random.NextSingle());
            var head = foot + new Vector3(0, 1.0f + 0.3f * random.NextSingle(), 0);
            var sunwards = Vector3.Normalize(new Vector3(-0.35f, 0.55f, -0.75f));
            b.color = 0x4E9E45;
            b.Tube(foot, head, 0.16f, 0.08f, 3, false, false, true);
            b.color = 0xFFC928;
            b.Tube(head, head + sunwards * 0.05f, 0.30f, 0.30f, 6, false, true, true);
            b.color = 0x7A4A24;
            if (b.detail >= 0.8f) b.Tube(head + sunwards * 0.05f, head + sunwards * 0.08f, 0.13f, 0.12f, 5, false, true, true);
        }
    }
}
