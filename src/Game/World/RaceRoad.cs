/*
 * Plans a track as a list of distinct meshes, each with the z places where it stands, without
 * building any of them. Plan walks along the track twice, once in scenery tiles and once in crowd
 * sections, then adds the arch, the line and the painted hearts. Size decides how many spectators
 * stand at a place. RaceWorld later runs the builders on other threads and makes one prop for each
 * place.
 */
namespace Game;

/// <summary>Which pieces of road, country and crowd a track is made of, and where each of them stands.</summary>
static class RaceRoad
{
    /// <summary>A mesh that may stand at several places along the track.</summary>
    public sealed record Piece(Func<Scenery, Prop.Level[]> Build, Surface surface)
    {
        public readonly List<float> places = [];
    }

    public enum Surface { Solid, Asphalt, Paint }

    public static List<Piece> Plan(float finish, float sprintStart, int seed, float from, float to)
    {
        var pieces = new Dictionary<object, Piece>();
        // Only the first call with a key stores its builder; later ones just add a place. So the
        // key must hold everything that changes the mesh, such as size, side and look of a crowd.
        void Put(object key, float z, Func<Scenery, Prop.Level[]> build, Surface surface = Surface.Solid)
        {
            if (!pieces.TryGetValue(key, out var piece)) pieces[key] = piece = new(build, surface);
            piece.places.Add(z);
        }
        const float Step = Scenery.TileLength;
        for (var z = MathF.Floor(from / Step) * Step; z < to; z += Step)
        {
            Put("road", z, _ => [new(new(BuildRoad()), float.MaxValue)], Surface.Asphalt);
            // The second remainder keeps the number positive behind the start: tile -1 becomes the
            // last one.
            var tile = ((int)(z / Step) % Scenery.Tiles + Scenery.Tiles) % Scenery.Tiles;
            for (var strip = 0; strip < Scenery.Strips; strip++)
            {
                // The builder runs after the loop, so it needs a copy of strip. Strips 1 and 2 are
                // cleared where stands begin at z or one crowd length further; | binds before &&.
                var (column, isCleared) = (strip,
                    strip is 1 or 2 && Size(z, finish, sprintStart, seed) == CrowdSize.Stands | Size(z + Crowd.Length, finish, sprintStart,
                    seed) == CrowdSize.Stands);
                Put((tile, strip, isCleared), z, scenery => scenery.Build(tile, column, isCleared));
            }
        }
        for (var z = MathF.Floor(from / Crowd.Length) * Crowd.Length; z < to; z += Crowd.Length)
        {
            var (size, look) = (Size(z, finish, sprintStart, seed), (int)(z / Crowd.Length) & 1);
            if (size == CrowdSize.None) continue;
            foreach (var side in new[] { -1, 1 }) Put((size, side, look), z, _ => Crowd.Build(size, side, look));
        }
        Put("finish", finish, _ => [Level(b => Roadside.Arch(b, 0))]);
        Put("line", finish, _ => [Level(Line)], Surface.Paint);
        Put("hearts", 15, _ => [Level(b => Writing(b, 0, 1, 0))], Surface.Paint);
        // Each writing is three signs 24 m apart. With the finish at 600 the last stand at 540,
        // 564 and 588, before the line.
        pieces["hearts"].places.AddRange([sprintStart - 30, finish - 60]);
        return [.. pieces.Values];
    }

    /// <summary>Fullest at the finish; before it grows from village to village.</summary>
    static CrowdSize Size(float z, float finish, float sprintStart, int seed)
    {
        // The order decides: what lies near the finish wins over start and sprint. With finish
        // 600, z 560 has stands, 540 is full, 680 has few and 730 nobody.
        var left = finish - z;
        if (left < -60) return left < -120 ? CrowdSize.None : CrowdSize.Few;
        if (left < 60) return CrowdSize.Stands;
        if (left < 170) return CrowdSize.Full;
        if (z is > -10 and < 50 || MathF.Abs(z - sprintStart) < 35) return CrowdSize.Village;
        // One stretch of 60 m in three is a village. With seed 7, z 120 gives 2 + 7 = 9 and is
        // one; z 180 is not.
        return ((int)(z / 60) + seed) % 3 == 0 ? CrowdSize.Village : CrowdSize.Few;
    }

    static Prop.Level Level(Action<MeshBuilder> build)
    {
        var b = new MeshBuilder();
        build(b);
        return new(new(b.Build()), float.MaxValue);
    }

    static void Line(MeshBuilder b) => Roadside.Paint(b, -1.2f, 10, 2.4f, 3);

    static void Writing(MeshBuilder b, params ReadOnlySpan<int> cells)
    {
        for (var i = 0; i < cells.Length; i++) Roadside.Paint(b, i * 24, 3, 4.5f, cells[i]);
    }

    static MeshData BuildRoad()
    {
        const float Half = 5.3f, Step = 5;
        // Two pictures for a tile of 40 m.
        const float Picture = Scenery.TileLength / 2;
        var b = new MeshBuilder();
        static Corner At(float side, float z) =>
            new(new(side * Half, 0, z), Vector3.UnitY, Rgb.White, new(side * 0.5f + 0.5f, -z / Picture));
        // Eight quads make a tile. The picture coordinate ends at -2, a whole number, so the next
        // tile joins without a seam.
        for (float z = 0; z < Scenery.TileLength; z += Step) b.Quad(At(-1, z), At(1, z), At(1, z + Step), At(-1, z + Step));
        return b.Build();
    }
}
