/*
 * Raises steep hills on both sides and colours them by their height: grass, then rock, then snow.
 * Ground and Furnish both ask Height, the one for these bands, the other to keep the trees below
 * the snow. After the trees come rocks, chalets and balloons, each handed to Scenery with a
 * callback that builds it.
 */
namespace Game;

/// <summary>A pass between steep slopes: firs, grey rock with snow, wooden chalets, clear cool light.</summary>
public sealed class MountainLandscape : Landscape
{
    public override Atmosphere air => new()
    {
        sun = new(0.76f, 0.62f, -0.32f), sunLight = new(1.14f, 1.04f, 0.86f), skyLight = new(0.30f, 0.41f, 0.62f),
            haze = new(0.74f, 0.86f, 0.97f), hazeReach = new(45, 0.0048f, 0.86f), clouds = 0.4f,
    };

    public override SkyLook sky => new(0x1F6FD0, 0x58A8EC, 0xCFE6F8, 0x8FB2DA, 0x7A9CC8, 0x6FA08C, Horizon.Peaks, 23);
    public override Rgb verge => 0xC9CCD0;
    public override IReadOnlyList<Plant> firstRow => [Plant.Fir, Plant.Fir, Plant.Birch];

    public override float Height(float x, float z) => (x < 0 ? 1 : 0.85f) * Hills(x, z, 22, 26, 62);

    public override Rgb Ground(float x, float z, float shade)
    {
        var height = Height(x, z);
        // Both limits rise with the shade, which makes the edges uneven: at 0.5, snow lies above
        // 27 and rock above 16.
        if (height > 24 + 6 * shade) return ((Rgb)0xDDE8F4).Mix(Rgb.White, shade);
        return height > 13 + 6 * shade ? ((Rgb)0x8592AC).Mix(0xB7C2D4, shade) : ((Rgb)0x4FA552).Mix(0x93CB58, shade);
    }

    public override void Furnish(Scenery scenery, Random random)
    {
        // Trees stop at 20, below the lowest snow at 24. Refused places are not drawn again, so
        // fewer than 330 may stand.
        Scatter(scenery, random, 330, 12, [Plant.Fir, Plant.Fir, Plant.Fir, Plant.Birch], (x, z) => Height(x, z) < 20, 1.15f);
        for (var i = 0; i < 70; i++)
        {
            // The product of two draws favours small rocks: sizes go from 0.5 to 2.7 but are 1.05
            // on average. Those further out than 20 are doubled below.
            var (x, z, size) = ((random.Next(2) * 2 - 1) * (11.5f + 40 * random.NextSingle()), random.NextSingle() * Period,
                0.5f + 2.2f * random.NextSingle() * random.NextSingle());
            scenery.Add(x, z, (b, at, r) => Rock(b, at, size * (MathF.Abs(x) > 20 ? 2 : 1), r), isClearedForCrowds: MathF.Abs(x) < 15);
        }
        // Sunk by 0.8, so that on a slope the lower side does not hang in the air; the turn is
        // mirrored with the side of the road.
        foreach (var (x, z) in new[] { (-24f, 70f), (-30, 90), (25, 185), (-26, 300), (27, 322), (33, 338), (-25, 440) })
            scenery.Add(x, z, (b, at, r) => Buildings.House(b, at - new Vector3(0, 0.8f, 0), x < 0 ? 1.2f : -1.2f, new(6, 3.6f, 7.5f), r,
                0x7A4630, 0xC98B55));
        scenery.Add(-30, 130, (b, at, r) => Roadside.Balloon(b, new(at.X, 38, at.Z), 2.4f, 0xE8413C, Rgb.White));
        scenery.Add(22, 350, (b, at, r) => Roadside.Balloon(b, new(at.X, 34, at.Z), 2.4f, 0xFFC928, 0x14233B));
    }

    internal static void Rock(MeshBuilder b, Vector3 at, float size, Random random)
    {
        // Kept because b.detail is set to 1 while the ball is made. The old value still picks the
        // ball's parts and has to return, or whatever b builds next would be made at 1.
        var detail = b.detail;
        (b.detail, b.gloss, b.color) = (1, 0, 0x7E8CA8);
        b.Ball(at + new Vector3(0, size * 0.3f, 0), new Vector3(1.1f, 0.85f, 1) * size, detail < 0.5f ? 5 : 7, detail < 0.5f ? 3 : 5,
            0xC9D3E2, true, random, 0.3f);
        b.detail = detail;
    }
}
