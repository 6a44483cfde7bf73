/*
 * Turns a size, a side and a seed into meshes for several levels of detail. BuildMesh walks the 20
 * m in steps of 2, places barrier, spectators and stand for each, then adds flags. It seeds a new
 * Random the same way for each level, and neither People nor Stand draws by detail, so the same
 * people stand in the same places at each distance.
 */
namespace Game;

/// <summary>How full the roadside is.</summary>
public enum CrowdSize { None, Few, Village, Full, Stands }

/// <summary>20 m of one side of the road with its spectators, barriers and flags.</summary>
static class Crowd
{
    public const float Length = 20;
    static readonly (float detail, float upTo)[] steps = [(1, 28), (0.6f, 70), (0.34f, 130), (0.18f, float.MaxValue)];

    public static Prop.Level[] Build(CrowdSize size, int side, int seed) =>
        Prop.Build(steps, detail => BuildMesh(size, side, seed, detail));

    static MeshData BuildMesh(CrowdSize size, int side, int seed, float detail)
    {
        var b = new MeshBuilder { detail = detail };
        var random = new Random(seed * 31 + side + (int)size * 997);
        var rows = size switch { CrowdSize.Full or CrowdSize.Stands => 3, CrowdSize.Village => 2, _ => 0 };
        for (float z = 0; z < Length; z += 2)
        {
            // The order of CrowdSize matters here. The board changes every 6 m; a negative seed
            // could give a negative index.
            if (size >= CrowdSize.Full || (size == CrowdSize.Village && side < 0)) Roadside.Barrier(b, side, 5.95f, z + 1,
                (int)(z / 6 + seed + (side > 0 ? 2 : 0)) % WorldArt.Boards);
            var people = size == CrowdSize.Few ? (random.Next(5) == 0 ? 2 : 0) : rows;
            // i / 2 is a whole number: the first two stand in front, the third 0.75 m further
            // back.
            for (var i = 0; i < people; i++) Spectator(b, side, z + random.NextSingle() * 2,
                6.75f + i / 2 * 0.75f + random.NextSingle() * 0.5f, random);
            if (size == CrowdSize.Stands) Roadside.Stand(b, side, z + 1, random);
        }
        if (size == CrowdSize.Stands)
            for (float z = 2; z < Length; z += 8) Roadside.Flag(b, new(side * 9.7f, 5.1f, z), 1.9f, People.Cloth[(int)(z / 8 + seed) % 5],
                1.2f);
        // It spans the whole road, so one side alone builds it.
        if (size == CrowdSize.Village && side < 0 && seed % 2 == 1) Roadside.FlagLine(b, 8);
        return b.Build();
    }

    static void Spectator(MeshBuilder b, int side, float z, float x, Random random)
    {
        // Spectators look at the road and a little towards those who come.
        var yaw = side * (-MathF.PI / 2 - 0.5f) + (random.NextSingle() - 0.5f) * 0.8f;
        People.Build(b, new(side * x, -0.05f, z), yaw, random);
    }
}
