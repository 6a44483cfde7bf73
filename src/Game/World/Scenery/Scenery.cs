namespace Game;

/// <summary>Builds a thing at its place. The random numbers are the same each time, whatever the detail.</summary>
public delegate void BuildThing(MeshBuilder builder, Vector3 at, Random random);

/// <summary>
/// The country beside the road as meshes: tiles of 40 m, each cut into a near and a far strip on both sides, so that what
/// is out of sight costs nothing. The tiles repeat along the track.
/// </summary>
public sealed class Scenery
{
    public const float TileLength = 40;
    public const int Tiles = (int)(Landscape.Period / TileLength);
    /// <summary>Left far, left near, right near, right far.</summary>
    public const int Strips = 4;
    const float Split = 20;
    static readonly (float detail, float upTo)[] steps = [(1, 35), (0.6f, 95), (0.3f, float.MaxValue)];
    static readonly float[] nearColumns = [5.2f, 5.9f, 9.5f, 12, 15, Split], farColumns = [Split, 25, 31, 38, 47, 57, 68, 90];

    readonly record struct Thing(float x, float z, int seed, bool isClearedForCrowds, BuildThing build);

    readonly List<Thing> things = [];
    readonly Landscape land;

    public Scenery(Landscape land, int seed)
    {
        this.land = land;
        var random = new Random(seed);
        PlantFirstRow(random);
        land.Furnish(this, random);
    }

    /// <summary>Anything at x and z, standing on the ground. What crowds and stands need cleared is left out there.</summary>
    public void Add(float x, float z, BuildThing build, bool isClearedForCrowds = false) =>
        things.Add(new(x, (z % Landscape.Period + Landscape.Period) % Landscape.Period, things.Count * 7919 + 17, isClearedForCrowds,
            build));

    /// <summary>The levels of one strip of one tile, from z 0 to 40.</summary>
    public Prop.Level[] Build(int tile, int strip, bool isCleared) =>
        Prop.Build(steps, detail => BuildMesh(tile, strip, isCleared, detail));

    MeshData BuildMesh(int tile, int strip, bool isCleared, float detail)
    {
        var b = new MeshBuilder { detail = detail };
        var (side, isNear, start) = (strip < 2 ? -1 : 1, strip is 1 or 2, tile * TileLength);
        b.Push(new Vector3(0, 0, -start));
        BuildGround(b, side, isNear ? nearColumns : farColumns, start, detail < 0.5f ? 10 : 5);
        if (isNear && detail >= 1) GrowVerge(b, side, start);
        foreach (var thing in things)
        {
            if (thing.z < start || thing.z >= start + TileLength || (thing.x < 0 ? -1 : 1) != side || MathF.Abs(thing.x) < Split != isNear)
                continue;
            if (isCleared && thing.isClearedForCrowds) continue;
            b.shade = null;
            thing.build(b, new(thing.x, Surface(thing.x, thing.z), thing.z), new(thing.seed));
        }
        b.Pop();
        return b.Build();
    }

    /// <summary>The ground as it is drawn: straight from column to column, so nothing floats.</summary>
    float Surface(float x, float z)
    {
        var (side, away) = (x < 0 ? -1 : 1, MathF.Abs(x));
        var columns = away < Split ? nearColumns : farColumns;
        var right = Array.FindIndex(columns, column => column > away);
        if (right <= 0) return land.Height(x, z);
        var (from, to) = (columns[right - 1], columns[right]);
        return float.Lerp(land.Height(from * side, z), land.Height(to * side, z), (away - from) / (to - from));
    }

    void BuildGround(MeshBuilder b, int side, float[] columns, float start, float step)
    {
        Vector3 At(float x, float z) => new(x * side, x < 5.5f ? -0.004f : land.Height(x * side, z), z);
        for (var z = start; z < start + TileLength; z += step)
            for (var i = 0; i + 1 < columns.Length; i++)
            {
                var (left, right) = (columns[i], columns[i + 1]);
                var middle = (left + right) / 2 * side;
                var color = left < 5.5f ? land.verge : land.Ground(middle, z + step / 2, Landscape.Waves(middle * 1.7f, z * 2));
                // Neighbouring facets differ a little, so the ground reads as one made of facets.
                color = color.Mix((int)(z / step + i) % 2 == 0 ? Rgb.White : 0x1D6B3A, 0.025f);
                b.Facet(At(left, z), At(right, z), At(right, z + step), At(left, z + step), Vector3.UnitY, color);
            }
    }

    /// <summary>Grass and flowers along the road, for who is near enough and has a graphics card.</summary>
    void GrowVerge(MeshBuilder b, int side, float start)
    {
        const int Tufts = 620;
        var random = new Random((int)start + side);
        for (var i = 0; i < Tufts; i++)
        {
            var (away, z) = (6.1f + 7 * random.NextSingle() * random.NextSingle(), start + TileLength * random.NextSingle());
            var ground = land.Ground(away * side, z, Landscape.Waves(away * side * 1.7f, z * 2));
            // Nothing grows on sand and stone.
            if (ground.g > ground.r * 1.1f) Plants.Tuft(b, new(away * side, Surface(away * side, z), z), ground, random);
        }
    }

    void PlantFirstRow(Random random)
    {
        if (land.firstRow.Count == 0) return;
        for (float z = 4; z < Landscape.Period; z += 11)
            foreach (var side in new[] { -1, 1 })
            {
                var kind = land.firstRow[random.Next(land.firstRow.Count)];
                // In long waves they grow to an avenue that shades the road.
                var size = 1.15f + 0.75f * MathF.Max(0, MathF.Sin(z * (MathF.Tau / Landscape.Period * 3)));
                Add(side * (10.6f + random.NextSingle()), z + random.NextSingle() * 3,
                    (b, at, r) => Plants.Build(b, at - new Vector3(0, 0.1f, 0), kind, land.leaves, r, size), isClearedForCrowds: true);
            }
    }
}
