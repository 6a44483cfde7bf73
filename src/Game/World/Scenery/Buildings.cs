/*
 * Builds houses, a church and town houses from boxes, facets, tubes and signs on a shared
 * MeshBuilder. House sets up its own coordinates with Push, lets Roof and Openings work inside
 * them and ends with Pop; Church adds a tower and then calls House for the part behind it. Colour,
 * gloss and detail are state of the builder, so a shape without its own colour argument takes what
 * was set last. Colours come from the caller's Random, so the order of the draws decides how a
 * street looks.
 */
namespace Game;

/// <summary>Houses along the road and in the camp.</summary>
static class Buildings
{
    /// <summary>
    /// Next(4) and Next(3) below carry these lengths as plain numbers. A colour added here is not
    /// picked until they change too, and one removed lets the index run out of range.
    /// </summary>
    static readonly Rgb[] walls = [0xFFF3DC, 0xFBE3C0, 0xF7D9C4, 0xFFFFFF], roofs = [0xE2643F, 0xD9553A, 0xEE7A4B];
    static readonly int[] sides = [-1, 1];

    /// <summary>A house with its ridge along z. Without much detail: walls and roof.</summary>
    public static void House(MeshBuilder b, Vector3 at, float yaw, Vector3 size, Random random, Rgb? roof = null, Rgb? wall = null)
    {
        // A colour given by the caller skips its draw, so later users of the same random get other
        // values.
        Rgb walls = wall ?? Buildings.walls[random.Next(4)], tiles = roof ?? roofs[random.Next(3)];
        var (width, height, depth) = (size.X / 2, size.Y, size.Z / 2);
        // The roof rises by 0.38 of the full width: a house 6 wide and 6 high has its ridge at
        // 8.28.
        var ridge = height + size.X * 0.38f;
        b.Push(at, yaw);
        (b.gloss, b.color) = (0, walls);
        b.Box(new(0, height / 2, 0), size, 0.04f);
        foreach (var end in sides) b.Facet(new(-width, height, depth * end), new(width, height, depth * end), new(0, ridge, depth * end),
            new(0, 0, end), walls);
        Roof(b, width, height, depth, ridge, tiles);
        if (b.detail >= 0.5f) Openings(b, size, ridge);
        b.Pop();
    }

    static void Roof(MeshBuilder b, float width, float height, float depth, float ridge, Rgb tiles)
    {
        const float Overhang = 0.35f, Thick = 0.16f;
        // Carries the slope of the roof on past the wall. With a half width of 3 and a rise of
        // 2.28 the eaves hang 0.35 * 2.28 / 3 = 0.27 below the top of the wall.
        var drop = Overhang * (ridge - height) / width;
        foreach (var side in sides)
        {
            Vector3 lowBack = new((width + Overhang) * side, height - drop, -depth - Overhang),
                lowFront = lowBack with { Z = depth + Overhang };
            Vector3 highBack = new(0, ridge + 0.02f, -depth - Overhang), highFront = highBack with { Z = depth + Overhang },
                thick = new(0, Thick, 0);
            b.Facet(lowFront + thick, lowBack + thick, highBack + thick, highFront + thick, new Vector3(side, 1, 0),
                side < 0 ? tiles : tiles * 0.94f);
            if (b.detail < 0.5f) continue;
            b.Facet(lowFront, lowBack, highBack, highFront, new Vector3(-side, -1, 0), tiles * 0.7f);
            b.Facet(lowFront, lowFront + thick, lowBack + thick, lowBack, new Vector3(side, 0, 0), tiles * 0.85f);
            b.Facet(lowFront, highFront, highFront + thick, lowFront + thick, Vector3.UnitZ, tiles * 0.85f);
            b.Facet(lowBack, highBack, highBack + thick, lowBack + thick, -Vector3.UnitZ, tiles * 0.85f);
        }
    }

    static void Openings(MeshBuilder b, Vector3 size, float ridge)
    {
        var (width, height, depth) = (size.X / 2, size.Y, size.Z / 2);
        // One window per 1.9 m, cut down to a whole number and at least one; a depth of 11 gives
        // 5, each in the middle of its fifth of the wall.
        var count = Math.Max(1, (int)(size.Z / 1.9f));
        for (var i = 0; i < count; i++)
            foreach (var side in sides)
            {
                var z = -depth + size.Z * (i + 0.5f) / count;
                (b.gloss, b.color) = (0.6f, 0x5FA8D8);
                b.Box(new((width + 0.01f) * side, height * 0.6f, z), new(0.04f, 0.8f, 0.6f));
                (b.gloss, b.color) = (0, 0x3E8E8A);
                foreach (var shutter in sides) b.Box(new((width + 0.02f) * side, height * 0.6f, z + 0.45f * shutter),
                    new(0.05f, 0.85f, 0.26f));
            }
        foreach (var end in sides)
        {
            b.color = 0xA55B38;
            b.Box(new(0, 0.75f, (depth + 0.01f) * end), new(0.7f, 1.5f, 0.05f));
            b.color = 0x5FA8D8;
            b.Box(new(0, height * 0.95f, (depth + 0.01f) * end), new(0.6f, 0.7f, 0.05f));
        }
        b.color = 0xC98B6A;
        b.Box(new(width * 0.45f, height + (ridge - height) * 0.85f, -depth * 0.4f), new(0.45f, 1.1f, 0.45f), 0.02f);
    }

    public static void Church(MeshBuilder b, Vector3 at, Random random)
    {
        (b.gloss, b.color) = (0, 0xFFF3DC);
        b.Box(at + new Vector3(0, 5, 0), new(3.6f, 12, 3.6f), 0.1f);
        b.color = 0xD9553A;
        var detail = b.detail;
        // Held at 1 for the spire, then put back, because House below tests the caller's detail.
        b.detail = 1;
        b.Tube(at + new Vector3(0, 11, 0), at + new Vector3(0, 16, 0), 3.0f, 0.05f, 4, true, false, true);
        b.detail = detail;
        // Reaches from z -12.5 to -1.5 and so 0.3 into the tower, which leaves no gap between
        // them.
        House(b, at + new Vector3(1, -0.5f, -7), 0, new(6, 6, 11), random);
    }

    /// <summary>A town house whose painted front looks along -x for a positive width; shops on the ground floor.</summary>
    public static void TownHouse(MeshBuilder b, Vector3 at, float side, float length, float height, Random random)
    {
        Rgb wall = townWalls[random.Next(townWalls.Length)];
        var (facade, depth) = (random.Next(3), 8f);
        b.Push(at);
        (b.gloss, b.color) = (0, wall * 0.96f);
        b.Box(new(side * depth / 2, height / 2, 0), new(depth, height, length - 0.1f));
        var x = -0.04f * side;
        // Floors of about 3.2 m above a ground floor of 3.6. A height of 12 leaves 8.4, which
        // makes 3 floors of 2.8 each.
        var floors = Math.Max(1, (int)MathF.Round((height - 3.6f) / 3.2f));
        // Start and end of the front swap with side, so that the painting is turned to the street
        // and not mirrored.
        var (near, far) = (side > 0 ? length / 2 : -length / 2, side > 0 ? -length / 2 : length / 2);
        void Front(float low, float high, UvBox cell, Rgb tint) =>
            b.Sign(new(x, low, near * 0.98f), new(x, low, far * 0.98f), new(x, high, far * 0.98f), new(x, high, near * 0.98f), cell, tint);
        Front(0, 3.6f, WorldArt.Facade(3), Rgb.White);
        for (var floor = 0; floor < floors; floor++)
        {
            var step = (height - 3.6f) / floors;
            Front(3.6f + step * floor, 3.6f + step * (floor + 1), WorldArt.Facade(facade), wall);
        }
        b.color = roofs[random.Next(3)];
        b.Box(new(side * depth / 2, height + 0.2f, 0), new(depth + 0.7f, 0.4f, length));
        // Random is asked only from half detail up, so the number of draws differs between levels.
        if (b.detail >= 0.5f && random.Next(2) == 0)
        {
            Rgb stripe = People.Cloth[random.Next(9)];
            for (var i = 0; i < 6; i++)
            {
                float from = length * (i / 6f - 0.5f) * 0.9f, to = length * ((i + 1) / 6f - 0.5f) * 0.9f;
                b.Cloth(new(0, 3.1f, from), new(0, 3.1f, to), new(-1.3f * side, 2.6f, to), new(-1.3f * side, 2.6f, from), new(-side, 2, 0),
                    i % 2 == 0 ? stripe : Rgb.White, 0.7f);
            }
        }
        b.Pop();
    }

    static readonly Rgb[] townWalls = [0xFFE3A8, 0xF9C3A0, 0xF3A890, 0xCFE3EE, 0xFFF3DC, 0xF6D7E0, 0xD9E8C4];
}
