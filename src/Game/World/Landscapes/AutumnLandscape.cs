/*
 * Describes hills with a vineyard on the right, two villages, a church and hay. Height and Ground
 * answer for a single point, while Furnish hands Scenery positions, each with a callback that
 * builds the thing there. Furnish draws from one Random in sequence, so one draw more or less
 * moves what is placed after it. The vineyard's area is fixed, and both scattered trees and hay
 * leave it out.
 */
namespace Game;

/// <summary>Late afternoon in October: red and golden crowns, vineyards, low warm sun.</summary>
public sealed class AutumnLandscape : Landscape
{
    public override Atmosphere air => new()
    {
        sun = new(-0.72f, 0.52f, -0.30f), sunLight = new(1.34f, 0.98f, 0.58f), skyLight = new(0.32f, 0.36f, 0.50f),
            groundLight = new(0.36f, 0.31f, 0.25f),
        haze = new(0.96f, 0.86f, 0.78f), sunnyHaze = new(1, 0.88f, 0.66f), hazeReach = new(40, 0.0052f, 0.86f), clouds = 0.3f,
        shadow = 0x3A2F66,
    };

    public override SkyLook sky => new(0x4C86D6, 0x9CC3EC, 0xFFE9C9, 0xD9BFC9, 0xD3A88F, 0xC29A62, seed: 31);
    public override Foliage leaves => Foliage.Autumn;
    public override Rgb verge => 0xD8C29A;
    public override IReadOnlyList<Plant> firstRow => [Plant.Round, Plant.Birch, Plant.Round];

    public override float Height(float x, float z) => (x < 0 ? 0.75f : 1) * Hills(x, z, 6, 14, 60);

    public override Rgb Ground(float x, float z, float shade)
    {
        if (MathF.Abs(x) < 14) return ((Rgb)0x93B24A).Mix(0xD3C45A, shade);
        // Fields 60 long and 16 wide, shifted by 2 on the right: at z 130 and x 20 it is (10 + 3 +
        // 2) % 4 = 3, at x -20 it is 1. Eight fields fill the period and 8 * 5 is divisible by 4,
        // so the pattern joins up at its end.
        var field = ((int)(z / 60) * 5 + (int)(MathF.Abs(x) / 16) * 3 + (x > 0 ? 2 : 0)) % 4;
        return field switch
        {
            0 => ((Rgb)0xC8894A).Mix(0xE0AA5C, shade),
            1 => ((Rgb)0xE3C25E).Mix(0xF1D87E, shade),
            _ => ((Rgb)0xA9B04C).Mix(0xD8C860, shade),
        };
    }

    public override void Furnish(Scenery scenery, Random random)
    {
        for (float z = 150; z < 230; z += 3)
        {
            // A copy for each row: the callback would otherwise share the loop variable and see
            // whatever z it holds when it runs.
            var row = z;
            foreach (var (from, to) in new[] { (13f, 20f), (20.01f, 34f) }) scenery.Add((from + to) / 2, row,
                (b, _, _) => Vines(b, from, to, row));
        }
        Scatter(scenery, random, 250, 15, [Plant.Round, Plant.Birch, Plant.Round, Plant.Poplar, Plant.Fir, Plant.Bush],
            (x, z) => !(x is > 12 and < 35 && z is > 148 and < 232));
        Village(scenery, random, -33, 260, 10, 15, 0xA8503C);
        Village(scenery, random, 38, 60, 7, 13, 0xA8503C);
        scenery.Add(-30, 266, (b, at, r) => Buildings.Church(b, at, r));
        for (var i = 0; i < 26; i++)
        {
            var (x, z) = ((random.Next(2) * 2 - 1) * (13 + 14 * random.NextSingle()), random.NextSingle() * Period);
            if (x < 12 || z is < 148 or > 232) scenery.Add(x, z, (b, at, r) => HayRoll(b, at, r), isClearedForCrowds: MathF.Abs(x) < 15);
        }
        scenery.Add(24, 150, (b, at, r) => Roadside.Balloon(b, new(at.X, 20, at.Z), 2.4f, 0xE8413C, 0xFFC928));
        scenery.Add(-40, 380, (b, at, r) => Roadside.Balloon(b, new(at.X, 30, at.Z), 2.4f, 0x8A4FE0, Rgb.White));
    }

    /// <summary>
    /// One row in three faces: the side towards lower z, the top, and the end nearest the road. The
    /// ground is sampled only at the two ends, so the row runs straight between them.
    /// </summary>
    void Vines(MeshBuilder b, float from, float to, float z)
    {
        b.gloss = 0;
        Vector3 At(float x, float aside, float up) => new(x, Height(x, z) + up, z + aside);
        b.Facet(At(from, -0.3f, 0), At(to, -0.3f, 0), At(to, -0.12f, 1.4f), At(from, -0.12f, 1.4f), -Vector3.UnitZ, 0xB8642E);
        b.Facet(At(from, -0.12f, 1.4f), At(to, -0.12f, 1.4f), At(to, 0.4f, 1.3f), At(from, 0.4f, 1.3f), Vector3.UnitY, 0xE8A63C);
        b.Facet(At(from, -0.3f, 0), At(from, -0.12f, 1.4f), At(from, 0.4f, 1.3f), At(from, 0.4f, 0), -Vector3.UnitX, 0xC87A32);
    }

    static void HayRoll(MeshBuilder b, Vector3 at, Random random)
    {
        // The centre is 0.65 up and the radius 0.75, so the roll sinks in by 0.1.
        b.Push(at + new Vector3(0, 0.65f, 0), random.NextSingle() * 3);
        b.color = 0xE5BC55;
        b.Tube(new(-0.65f, 0, 0), new(0.65f, 0, 0), 0.75f, 0.75f, b.detail < 0.5f ? 12 : 10, true, true, true, 0xF3D67E);
        b.Pop();
    }
}
