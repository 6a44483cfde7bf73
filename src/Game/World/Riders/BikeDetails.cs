/*
 * Adds the fine parts of a bicycle to a mesh builder. BuildDrive draws chain, shifter and brakes
 * together, while the workshop calls them one by one to colour each by itself. These and the
 * lettering use the coordinates of the whole bicycle; teeth and brake disc are drawn around the
 * origin, so the caller first moves the builder to their axle. The chain side has positive x, the
 * brakes negative x.
 */
namespace Game;

/// <summary>What only the big bicycle on the stage has: chain, teeth, disc brakes, gears, lettering.</summary>
static class BikeDetails
{
    /// <summary>
    /// Centres of chainring and rear cog in the plane of the chain. The little wheels below are
    /// derived from the sprocket, and static fields are set in the order of the text, so these must
    /// stay first.
    /// </summary>
    static readonly Vector3 ring = BikeModel.bottomBracket + new Vector3(0.047f, 0, 0),
        sprocket = BikeModel.rearAxle + new Vector3(0.047f, 0, 0);
    /// <summary>The two little wheels that keep the chain tight.</summary>
    public static readonly Vector3 tension = sprocket + new Vector3(0, -0.135f, 0.05f), guide = sprocket + new Vector3(0, -0.062f, 0.035f);

    public static void BuildDrive(MeshBuilder b, in BikeLook look)
    {
        BuildChain(b, look.chain);
        BuildShifter(b, look.shifter);
        BuildBrakes(b);
    }

    /// <param name="lucky">Every ninth link has a colour of its own.</param>
    public static void BuildChain(MeshBuilder b, Rgb color, Rgb? lucky = null)
    {
        b.gloss = 0.9f;
        // Three straight runs: along the top, back along the bottom to the lower wheel, and up to
        // the upper one. The count of links starts anew in each.
        Chain(b, ring + new Vector3(0, 0.098f, 0), sprocket + new Vector3(0, 0.050f, 0), color, lucky);
        Chain(b, ring + new Vector3(0, -0.096f, -0.02f), tension, color, lucky);
        Chain(b, tension, guide, color, lucky);
    }

    public static void BuildShifter(MeshBuilder b, Rgb color)
    {
        (b.gloss, b.color) = (0.5f, color);
        b.Pipe([sprocket + new Vector3(0, -0.015f, -0.005f), sprocket + new Vector3(0.006f, -0.06f, 0.02f),
            sprocket + new Vector3(0.004f, -0.14f, 0.05f)], 0.013f, 0.009f);
        b.color = 0x2A3346;
        Wheel(b, tension, 0.020f);
        Wheel(b, guide, 0.018f);
    }

    public static void BuildBrakes(MeshBuilder b)
    {
        (b.gloss, b.color) = (0.5f, 0x2A3346);
        b.Box(BikeModel.rearAxle + new Vector3(-0.048f, 0.02f, 0.075f), new(0.022f, 0.062f, 0.032f), 0.006f);
        b.Box(BikeModel.frontAxle + new Vector3(-0.060f, 0.05f, -0.06f), new(0.022f, 0.030f, 0.060f), 0.006f);
    }

    /// <summary>
    /// Sets neither colour nor gloss, so the teeth take those of what was drawn before. Each is
    /// drawn at the top and turned by another 9 degrees.
    /// </summary>
    public static void BuildTeeth(MeshBuilder b)
    {
        const int Teeth = 40;
        for (var i = 0; i < Teeth; i++)
        {
            b.Push(Matrix4x4.CreateRotationX(MathF.Tau * i / Teeth));
            b.Box(new(0.0475f, 0.098f, 0), new(0.003f, 0.008f, 0.006f));
            b.Pop();
        }
    }

    public static void BuildBrakeDisc(MeshBuilder b)
    {
        (b.gloss, b.color) = (0.9f, 0xC8D0DE);
        // The lathe turns around y. This quarter turn lays its axis along x and makes the height
        // 0.036 an x of -0.036, where the spokes below are; turned the other way, the disc would
        // leave them.
        b.Push(Matrix4x4.CreateRotationZ(MathF.PI / 2));
        // The first point comes again at the end to close the ring.
        b.Lathe(Vector3.Zero, [new(0.060f, 0.036f), new(0.078f, 0.036f), new(0.078f, 0.039f), new(0.060f, 0.039f), new(0.060f, 0.036f)],
            40);
        b.Pop();
        for (var i = 0; i < 6; i++)
        {
            var (inner, outer) = (MathF.Tau * i / 6, MathF.Tau * i / 6 + 0.4f);
            b.Tube(new(-0.037f, 0.02f * MathF.Cos(inner), 0.02f * MathF.Sin(inner)),
                new(-0.037f, 0.064f * MathF.Cos(outer), 0.064f * MathF.Sin(outer)), 0.004f, 0.004f, 4);
        }
    }

    /// <summary>The name on both sides of the down tube, on a skin that follows its round.</summary>
    public static void BuildLettering(MeshBuilder b, Vector3 top, Vector3 bottom)
    {
        const int Rows = 6, Columns = 8;
        // At right angles to the tube, in the plane of the frame. Top and bottom must differ, or
        // there is no direction.
        var across = Vector3.Normalize(Vector3.Cross(Vector3.UnitX, bottom - top));
        foreach (var side in new[] { -1, 1 })
        {
            Corner At(int row, int column)
            {
                // The skin covers 0.95 radians up and down from the side of the tube, and its
                // length from 17 % to 79 %.
                var (turn, part) = ((row / (float)Rows - 0.5f) * 1.9f, 0.17f + 0.62f * column / Columns);
                var radius = 0.0372f + 0.002f * part;
                var (sin, cos) = MathF.SinCos(turn);
                var normal = Vector3.UnitX * (side * cos) + across * sin;
                var point = Vector3.Lerp(top, bottom, part) + Vector3.UnitX * (side * cos * radius * 0.825f) + across * (sin * radius);
                var (u, v) = (column / (float)Columns, row / (float)Rows);
                // One side runs through the picture backwards, or its name would be mirrored. The
                // height is flipped when across points up.
                return new(point, normal, Rgb.White, WorldArt.TubeStrip.At(side > 0 ? 1 - u : u, across.Y > 0 ? 1 - v : v));
            }
            for (var row = 0; row < Rows; row++)
                for (var column = 0; column < Columns; column++)
                    b.Quad(At(row, column), At(row + 1, column), At(row + 1, column + 1), At(row, column + 1));
        }
    }

    static void Wheel(MeshBuilder b, Vector3 at, float radius) =>
        b.Tube(at - new Vector3(0.005f, 0, 0), at + new Vector3(0.005f, 0, 0), radius, radius, 14);

    static void Chain(MeshBuilder b, Vector3 from, Vector3 to, Rgb color, Rgb? lucky)
    {
        // From tension to guide it is 0.0745 m, which gives 5 links of 14.9 mm. The length is
        // shared out evenly, so the last link ends at the goal.
        var count = (int)(Vector3.Distance(from, to) / 0.0125f);
        // Half a link: 45 % to each side of its middle leaves a tenth of the spacing as a gap.
        var link = (to - from) / count * 0.45f;
        for (var i = 0; i < count; i++)
        {
            // The fifth link of every nine is the lucky one, so even a run of five shows it. The
            // others alternate between full and darker colour.
            b.color = i % 9 == 4 && lucky is { } special ? special : i % 2 == 0 ? color : color * 0.65f;
            var at = Vector3.Lerp(from, to, (i + 0.5f) / count);
            b.Tube(at - link, at + link, 0.0046f, 0.0046f, 6);
        }
    }
}
