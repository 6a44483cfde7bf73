/*
 * Splits the country at x 0: hills, villages and trees on the left, a beach that slopes under the
 * sea on the right. Height sinks the ground beneath SeaLevel, Sea lays a flat sheet at that level,
 * one piece for each tile, and Sailboat is put on it. Ground changes from meadow to sand at a
 * fixed x, while the shore itself wanders. The MeshBuilder keeps its settings between calls, so
 * Sea clears movement and gloss when it is done.
 */
namespace Game;

/// <summary>The sea at the right hand, white houses and palms at the left, strong light.</summary>
public sealed class CoastLandscape : Landscape
{
    const float SeaLevel = -2.2f;

    public override Atmosphere air => new()
    {
        sun = new(-0.72f, 0.66f, -0.32f), sunLight = new(1.22f, 1.08f, 0.82f), skyLight = new(0.30f, 0.44f, 0.60f),
            haze = new(0.78f, 0.93f, 0.98f), hazeReach = new(40, 0.0052f, 0.88f), clouds = 0.3f,
    };

    public override SkyLook sky => new(0x1C7BDD, 0x4FB4F2, 0xD2F1FA, 0x9CCBE4, 0x7FBFDC, 0x4FB2DD, Horizon.Sea, 5);
    public override Rgb verge => 0xEAD9A8;
    public override IReadOnlyList<Plant> firstRow => [Plant.Palm, Plant.Palm, Plant.Bush];

    public override float Height(float x, float z)
    {
        if (x < 0) return Hills(x, z, 10, 16, 45);
        // The flat part ends between x 9.5 and 14.5, swinging three times in the period. From
        // there the ground falls by 0.35 a metre, passes the sea level after about 6.1 and stops
        // at -3.2.
        var away = x - 12 - 2.5f * MathF.Sin(Turn(z, 3));
        return away <= 0 ? MathF.Min(0, -0.06f) : MathF.Max(SeaLevel - 1, -0.06f - away * 0.35f);
    }

    public override Rgb Ground(float x, float z, float shade)
    {
        if (x is < 0 and > -14) return Meadow(shade);
        // Only x of -14 and less is left here: sandy patches where the shade is over 0.62, else
        // green.
        if (x < 0) return shade > 0.62f ? ((Rgb)0xD9C9A0).Mix(0xF0E2BC, shade) : ((Rgb)0x6FB24E).Mix(0xB6D568, shade);
        return x < 11 ? Meadow(shade) : ((Rgb)0xF1DEA6).Mix(0xFFF0C4, shade);
    }

    public override void Furnish(Scenery scenery, Random random)
    {
        for (float z = 0; z < Period; z += Scenery.TileLength)
        {
            // The callback needs its own copy, as a for loop has one variable for all its rounds.
            var start = z;
            scenery.Add(60, start, (b, _, _) => Sea(b, start));
        }
        for (var i = 0; i < 3; i++) Village(scenery, random, -30 - 6 * i, 60 + i * 160, 11, 16, 0x2F7BE8);
        // The test refuses the right side, about half of the 130, so no scattered tree stands on
        // the beach or in the water.
        Scatter(scenery, random, 130, 16, [Plant.Palm, Plant.Poplar, Plant.Bush, Plant.Bush], (x, _) => x < 0);
        for (var i = 0; i < 10; i++)
        {
            // Next(9) gives 0 to 8, so People.Cloth must hold at least nine colours.
            var (x, z, color) = (34 + 40 * random.NextSingle(), random.NextSingle() * Period, People.Cloth[random.Next(9)]);
            // The height is replaced by SeaLevel, for the ground out here is the sea floor.
            scenery.Add(x, z, (b, at, r) => Sailboat(b, new(at.X, SeaLevel, at.Z), color, r));
        }
        for (var i = 0; i < 40; i++)
        {
            var (x, z, color) = (13.5f + 3.5f * random.NextSingle(), random.NextSingle() * Period, People.Cloth[random.Next(9)]);
            scenery.Add(x, z, (b, at, r) => Parasol(b, at, color), isClearedForCrowds: true);
        }
        scenery.Add(-26, 150, (b, at, r) => Roadside.Balloon(b, new(at.X, 24, at.Z), 2.4f, 0xFF8A2B, Rgb.White));
        scenery.Add(40, 330, (b, at, r) => Roadside.Balloon(b, new(at.X, 22, at.Z), 2.4f, 0xE8413C, 0xFFC928));
    }

    static void Sea(MeshBuilder b, float start)
    {
        (b.gloss, b.color) = (0.9f, 0x2FA6E6);
        // The tile length has to be a multiple of the step, or the last strip reaches into the
        // next tile.
        var step = b.detail < 0.5f ? 20 : 10;
        for (var z = start; z < start + Scenery.TileLength; z += step)
        {
            // The edge at x 14 stays under the beach, which is at its lowest -1.64 there, above
            // the sea's -2.2.
            b.Facet(new(14, SeaLevel, z), new(40, SeaLevel, z), new(40, SeaLevel, z + step), new(14, SeaLevel, z + step), Vector3.UnitY,
                0x4CC3EC);
            b.Facet(new(40, SeaLevel, z), new(170, SeaLevel, z), new(170, SeaLevel, z + step), new(40, SeaLevel, z + step), Vector3.UnitY,
                0x2A97DE);
        }
        b.gloss = -0.3f;
        for (var i = 0; i < 7 && b.detail >= 0.5f; i++)
        {
            // Worked out without Random, so each tile gets the same seven streaks: number 4 lies
            // at x 25 and start + 31. They are 0.03 above the water so as not to share its plane.
            var (x, z) = (20 + i * 9 % 31, start + i * 17 % 37);
            (b.movement, b.phase) = (-0.5f, i / 7f);
            b.Facet(new(x, SeaLevel + 0.03f, z), new(x + 3.5f, SeaLevel + 0.03f, z + 0.1f), new(x + 3.2f, SeaLevel + 0.03f, z + 0.35f),
                new(x + 0.3f, SeaLevel + 0.03f, z + 0.3f), Vector3.UnitY, 0xC8F0FF);
        }
        (b.movement, b.gloss) = (0, 0);
    }

    static void Sailboat(MeshBuilder b, Vector3 at, Rgb sail, Random random)
    {
        b.Push(at, random.NextSingle() * 0.8f - 0.4f, 1.4f);
        b.color = Rgb.White;
        b.Box(new(0, 0.25f, 0), new(3.2f, 0.6f, 1.1f), 0.15f);
        // The last two corners are the same, which makes each sail a triangle.
        b.Cloth(new(0.1f, 0.8f, 0), new(1.5f, 0.8f, 0), new(0.1f, 5, 0), new(0.1f, 5, 0), -Vector3.UnitZ, sail);
        b.Cloth(new(-0.1f, 0.8f, 0), new(-1.3f, 0.8f, 0), new(-0.1f, 4.2f, 0), new(-0.1f, 4.2f, 0), -Vector3.UnitZ, Rgb.White);
        b.Pop();
    }

    internal static void Parasol(MeshBuilder b, Vector3 at, Rgb color)
    {
        const int Parts = 8;
        b.color = 0xF7F9FC;
        b.Tube(at, at + new Vector3(0, 2, 0), 0.04f, 0.04f, 4, false, false);
        for (var i = 0; i < Parts; i++)
        {
            // Gives an offset from the foot, not a place; its own at is the number of a corner and
            // hides the outer one. Corner 8 falls on corner 0 again and closes the ring.
            Vector3 Edge(int at)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * at / Parts);
                return new(1.05f * cos, 1.75f, 1.05f * sin);
            }
            var top = at + new Vector3(0, 2.2f, 0);
            b.Facet(at + Edge(i), at + Edge(i + 1), top, Vector3.UnitY, i % 2 == 0 ? color : Rgb.White);
            // The same wedge facing down and darker, so that the canopy can also be seen from
            // below.
            if (b.detail >= 0.5f) b.Facet(at + Edge(i), at + Edge(i + 1), top, -Vector3.UnitY, color * 0.7f);
        }
    }
}
