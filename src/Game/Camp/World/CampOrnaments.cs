namespace Game;

/// <summary>
/// What the team is proud of. A building that has all its parts gets one more of these around it with each further level.
/// </summary>
static class CampOrnaments
{
    const float Step = 0.78f;
    static readonly Rgb[] petals = [0xFF7FB2, 0xFFD93B, 0xB58CFF, 0xFF8A2B, 0xFFFFFF];

    /// <param name="size">Of the building's ground; its door stays free.</param>
    public static void Build(MeshBuilder b, int count, Vector3 size)
    {
        var (half, deep, detail) = (size.X / 2 - 0.1f, size.Z / 2 - 0.1f, b.detail);
        // Small and many: they cost next to nothing.
        b.detail = 0.4f;
        for (var i = 0; i < count; i++)
        {
            // Left and right in turn, from the front backwards, then along the back.
            var (side, along) = (i % 2 == 0 ? -1 : 1, i / 2 * Step);
            var at = along < 2 * deep ? new Vector3(half * side, 0, -deep + along)
                : new(side * (half - (along - 2 * deep) - Step), 0, deep);
            Put(b, i, at);
        }
        b.detail = detail;
    }

    static void Put(MeshBuilder b, int index, Vector3 at)
    {
        var color = petals[index % petals.Length];
        if (index % 5 < 2) Flowers(b, at, color);
        else if (index % 5 == 2) Roadside.Lamp(b, at, 1.5f);
        else if (index % 5 == 3) Roadside.Flag(b, at, 2.6f, People.Cloth[index % People.Cloth.Length], 0.8f);
        else Trophy(b, at);
    }

    static void Flowers(MeshBuilder b, Vector3 at, Rgb color)
    {
        (b.gloss, b.color) = (0, 0xC98B55);
        b.Tube(at, at + new Vector3(0, 0.42f, 0), 0.27f, 0.34f, 7, false);
        b.color = 0x3FA14F;
        b.Ball(at + new Vector3(0, 0.55f, 0), new(0.38f, 0.28f, 0.38f), 7, 4, color, true);
    }

    static void Trophy(MeshBuilder b, Vector3 at)
    {
        (b.gloss, b.color) = (0, 0xFFF8E8);
        b.Box(at + new Vector3(0, 0.35f, 0), new(0.5f, 0.7f, 0.5f), 0.05f);
        (b.gloss, b.color) = (1, 0xFFCB2E);
        b.Tube(at + new Vector3(0, 0.7f, 0), at + new Vector3(0, 0.95f, 0), 0.08f, 0.08f, 5, false);
        b.Tube(at + new Vector3(0, 0.95f, 0), at + new Vector3(0, 1.35f, 0), 0.12f, 0.3f, 7);
        b.gloss = 0;
    }
}
