/*
 * Lines a flat road with houses, with lamps on alternating sides and a few towers further out.
 * Height is the same everywhere, so only the colour from Ground sets the strip along the road
 * apart from the land behind. Furnish walks along each side, placing houses end to end until the
 * period is full, and leaves the building to callbacks.
 */
namespace Game;

/// <summary>The last kilometres of a big tour: colourful houses, shops with awnings, plane trees, lamps.</summary>
public sealed class CityLandscape : Landscape
{
    public override Atmosphere air => new()
    {
        sun = new(-0.56f, 0.74f, -0.40f), sunLight = new(1.16f, 0.98f, 0.76f), skyLight = new(0.34f, 0.42f, 0.58f),
            groundLight = new(0.36f, 0.34f, 0.31f),
        haze = new(0.88f, 0.92f, 0.98f), hazeReach = new(35, 0.0068f, 0.90f),
    };

    public override SkyLook sky => new(0x3A8CE0, 0x7CC0F2, 0xE9F2F8, 0xB9CDE4, 0xA3BAD8, 0x8FA8CC, Horizon.Roofs, 3);
    public override Rgb verge => 0xC9CDD6;
    public override IReadOnlyList<Plant> firstRow => [Plant.Round, Plant.Birch];

    public override float Height(float x, float z) => -0.06f;

    public override Rgb Ground(float x, float z, float shade) =>
        MathF.Abs(x) < 14.5f ? ((Rgb)0xD9D3C6).Mix(0xE9E4D8, shade) : ((Rgb)0xB9B4AC).Mix(0xC9C4BC, shade);

    public override void Furnish(Scenery scenery, Random random)
    {
        foreach (var side in new[] { -1, 1 })
            for (float z = 0; z < Period;)
            {
                // 8, 10 or 12 long, but cut to what is left: from z 474 it is 6. So the row ends
                // exactly with the period.
                var length = MathF.Min(8 + random.Next(3) * 2, Period - z);
                // Next leaves out its upper bound, so heights go from 10 to 19.6.
                var (middle, height) = (z + length / 2, 3.6f + 3.2f * random.Next(2, 6));
                // Has to come before the skip, so that a skipped house leaves a gap of its own
                // length.
                z += length;
                // Side streets let the light in.
                if (random.Next(8) == 0) continue;
                scenery.Add(side * 14.6f, middle, (b, at, r) => Buildings.TownHouse(b, at, side, length, height, r));
            }
        // Lamps stand at 6, 26 and so on at the left, at 16, 36 and so on at the right; the last,
        // at 476, is still within the period.
        for (float z = 6; z < Period; z += 20)
            foreach (var side in new[] { -1, 1 })
                scenery.Add(side * 9.2f, z + (side > 0 ? 10 : 0), (b, at, _) => Roadside.Lamp(b, at, 4.2f), isClearedForCrowds: true);
        foreach (var (x, z, height) in new[] { (-46f, 90f, 38f), (44, 210, 46), (-52, 330, 52), (48, 430, 36) })
            scenery.Add(x, z, (b, at, r) => Tower(b, at, height));
        scenery.Add(-12, 170, (b, at, r) => Roadside.Balloon(b, new(at.X, 34, at.Z), 2.4f, 0x2F7BE8, Rgb.White));
        scenery.Add(10, 400, (b, at, r) => Roadside.Balloon(b, new(at.X, 32, at.Z), 2.4f, 0xE8413C, Rgb.White));
    }

    static void Tower(MeshBuilder b, Vector3 at, float height)
    {
        (b.gloss, b.color) = (0.5f, 0x8FB4DA);
        b.Box(at + new Vector3(0, height / 2, 0), new(11, height, 11), 0.6f);
        (b.gloss, b.color) = (0, 0xF4F6FA);
        // The bands stand out 0.15 from the walls; a height of 38 gets nine of them, from 4 to 36.
        for (var y = 4f; y < height && b.detail >= 0.5f; y += 4) b.Box(at + new Vector3(0, y, 0), new(11.3f, 0.5f, 11.3f));
    }
}
