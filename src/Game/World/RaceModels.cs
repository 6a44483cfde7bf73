/*
 * Builds the props that share the road with the riders: escort motorbike, its brake light, cones
 * and bonus gates. Each public method returns a new prop around a mesh, which a Build method
 * assembles from simple solids in metres, with y 0 on the ground and z pointing forward. Gloss and
 * colour are state of the mesh builder and hold for what is drawn next, so the order of the lines
 * matters.
 */
namespace Game;

/// <summary>Other things on the road. Each gives a new prop for a <see cref="PropView"/>; their meshes are shared.</summary>
public static class RaceModels
{
    /// <summary>
    /// Each mesh is made when its prop is first asked for and reused afterwards, so ten cones need
    /// one mesh. A gate can't share like this, because its colour is part of the mesh.
    /// </summary>
    static readonly Lazy<Mesh> motorbike = new(() => Make(BuildMotorbike)), brakeLight = new(() => Make(BuildBrakeLight)),
        cone = new(() => Make(BuildCone));
    static readonly Material plain = new();
    static readonly int[] sides = [-1, 1];

    /// <summary>The escort with its rider and the television man behind him.</summary>
    public static Prop Motorbike() => new(plain, new Prop.Level(motorbike.Value, float.MaxValue)) { castsShadow = true };
    /// <summary>Shown while the escort brakes; stands at the same place.</summary>
    public static Prop BrakeLight() => new(brakeLight.Value, plain);
    public static Prop Cone() => new(plain, new Prop.Level(cone.Value, float.MaxValue)) { castsShadow = true };

    /// <summary>The frame of a bonus gate, 3 m wide, in the colour of its reward. Its sign is 1.2 m wide and stands 2.6 m high.</summary>
    public static Prop Gate(Rgb color) => new(new Mesh(Build(b => BuildGate(b, color))), plain) { castsShadow = true };

    /// <summary>
    /// Runs the drawing on a fresh builder, so no colour or gloss carries over from another model.
    /// </summary>
    static MeshData Build(Action<MeshBuilder> build)
    {
        var b = new MeshBuilder();
        build(b);
        return b.Build();
    }

    static Mesh Make(Action<MeshBuilder> build) => new(Build(build));

    static void BuildMotorbike(MeshBuilder b)
    {
        (b.gloss, b.color) = (0.1f, 0x18223A);
        // Ring and tyre radius add up to 0.335, a little more than the axle height of 0.33, so the
        // wheels touch the ground.
        foreach (var z in new[] { -0.75f, 0.78f }) b.Torus(new(0, 0.33f, z), 0.25f, 0.085f, 18, 6, 1.1f);
        b.color = 0xC4CDDC;
        foreach (var z in new[] { -0.75f, 0.78f }) b.Tube(new(-0.05f, 0.33f, z), new(0.05f, 0.33f, z), 0.17f, 0.17f, 10);
        (b.gloss, b.color) = (0.7f, 0xFFFFFF);
        b.Box(new(0, 0.72f, 0.12f), new(0.42f, 0.42f, 0.9f), 0.12f);
        b.Box(new(0, 0.95f, 0.62f), new(0.46f, 0.46f, 0.3f), 0.12f);
        b.color = 0xE8413C;
        b.Box(new(0, 0.60f, 0.05f), new(0.44f, 0.12f, 1.1f), 0.04f);
        b.color = 0x2F7BE8;
        foreach (var side in sides) b.Box(new(0.31f * side, 0.64f, -0.72f), new(0.17f, 0.30f, 0.5f), 0.03f);
        (b.gloss, b.color) = (1, 0x58B4EA);
        b.Box(new(0, 1.25f, 0.70f), new(0.40f, 0.30f, 0.04f), 0.02f);
        (b.gloss, b.color) = (0.2f, 0x1C2740);
        b.Box(new(0, 0.90f, -0.38f), new(0.34f, 0.12f, 0.9f), 0.05f);
        b.Tube(new(-0.36f, 1.08f, 0.48f), new(0.36f, 1.08f, 0.48f), 0.025f, 0.025f, 6);
        foreach (var side in sides) b.Tube(new(0.08f * side, 0.33f, 0.78f), new(0.08f * side, 0.95f, 0.55f), 0.03f, 0.03f, 6);
        // The hands lie at the handlebar, which ends at x 0.36, y 1.08, z 0.48. Move one and the
        // other must follow.
        BuildCrew(b, -0.12f, 0x2F7BE8, new(0.34f, 1.10f, 0.46f));
        BuildCrew(b, -0.62f, 0xFF8A2B, new(0.24f, 1.42f, -0.72f));
        // The second man films those who follow.
        (b.gloss, b.color) = (0.3f, 0x14233B);
        b.Box(new(0.22f, 1.50f, -0.85f), new(0.16f, 0.18f, 0.36f), 0.03f);
        b.gloss = 0;
    }

    /// <summary>
    /// Draws one seated man around z. The hand is given for the positive side and mirrored for the
    /// other, so x 0.34 also gives -0.34. The trunk begins at 0.92, inside the seat whose top is at
    /// 0.96, which hides its open end.
    /// </summary>
    static void BuildCrew(MeshBuilder b, float z, Rgb jacket, Vector3 hand)
    {
        (b.gloss, b.color) = (0, jacket);
        b.Loft([Trunk(0.92f, 0.17f, z, jacket), Trunk(1.15f, 0.19f, z, jacket), Trunk(1.40f, 0.22f, z, jacket),
            Trunk(1.50f, 0.09f, z, jacket)], 9);
        foreach (var side in sides)
        {
            var at = hand with { X = hand.X * side };
            b.color = 0x1D2B4A;
            b.Tube(new(0.12f * side, 0.94f, z), new(0.26f * side, 0.84f, z + 0.38f), 0.09f, 0.075f, 6);
            b.Tube(new(0.26f * side, 0.84f, z + 0.38f), new(0.25f * side, 0.42f, z + 0.26f), 0.07f, 0.055f, 6);
            b.color = jacket;
            b.Tube(new(0.21f * side, 1.38f, z), at, 0.07f, 0.05f, 6);
        }
        (b.gloss, b.color) = (0.7f, jacket.Mix(Rgb.White, 0.7f));
        b.Ball(new(0, 1.67f, z + 0.02f), new(0.15f, 0.17f, 0.17f), 10, 7);
        (b.gloss, b.color) = (1, 0x14233B);
        b.Box(new(0, 1.67f, z + 0.15f), new(0.22f, 0.10f, 0.08f), 0.02f);
        b.gloss = 0;
    }

    /// <summary>
    /// An oval slice of the body: at a width of 0.22 it reaches 0.154 to front and back.
    /// </summary>
    static Ring Trunk(float y, float width, float z, Rgb color) =>
        new(new(0, y, z), Vector3.UnitX * width, Vector3.UnitZ * (width * 0.7f), color);

    static void BuildBrakeLight(MeshBuilder b)
    {
        (b.gloss, b.color) = (-1, 0xFF3B30);
        b.Box(new(0, 0.98f, -0.90f), new(0.30f, 0.08f, 0.05f));
        // The cases of the motorbike end at z -0.72 - 0.25 = -0.97. These lamps are 0.03 deep
        // around -0.985 and so sit exactly on their backs.
        foreach (var side in sides) b.Box(new(0.33f * side, 0.72f, -0.985f), new(0.12f, 0.07f, 0.03f));
    }

    static void BuildCone(MeshBuilder b)
    {
        Rgb orange = 0xFF6A2B;
        b.color = orange;
        b.Box(new(0, 0.02f, 0), new(0.40f, 0.04f, 0.40f));
        // The three tubes meet at equal heights and radii, so white and orange join without a
        // step.
        b.Tube(new(0, 0.04f, 0), new(0, 0.24f, 0), 0.155f, 0.11f, 10, false, false);
        b.color = Rgb.White;
        b.Tube(new(0, 0.24f, 0), new(0, 0.38f, 0), 0.11f, 0.075f, 10, false, false);
        b.color = orange;
        b.Tube(new(0, 0.38f, 0), new(0, 0.56f, 0), 0.075f, 0.03f, 10, false);
    }

    static void BuildGate(MeshBuilder b, Rgb color)
    {
        (b.gloss, b.color) = (0.3f, color);
        foreach (var side in sides) b.Tube(new(1.5f * side, 0, 0), new(1.5f * side, 3.1f, 0), 0.09f, 0.09f, 8);
        b.Box(new(0, 3.1f, 0), new(3.2f, 0.22f, 0.2f), 0.05f);
        b.color = Rgb.White;
        // White bands at 0.5, 1.3 and 2.1 m, each 0.3 m high. They are 5 mm thicker than the post,
        // or the two surfaces would coincide.
        foreach (var side in sides)
            for (var i = 0; i < 3; i++) b.Tube(new(1.5f * side, 0.5f + i * 0.8f, 0), new(1.5f * side, 0.8f + i * 0.8f, 0), 0.095f, 0.095f,
                8, false, false);
        // The white board leaves a rim of 7 cm on either side of a sign 1.2 m wide.
        b.Box(new(0, 2.62f, 0), new(1.34f, 0.84f, 0.08f), 0.03f);
        b.gloss = 0;
    }
}
