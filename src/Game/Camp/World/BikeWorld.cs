/*
 * Builds the tech bike and its stage as two meshes for one small scene, and lists the points on
 * the bike that a camera can visit. The constructor sets light, shadow and shot; OnCreated then
 * starts Build, which makes the vertex data on a worker and adds the props afterwards. The points
 * and the middle are plain numbers in the scene's space, so whoever moves the bike must move them
 * too.
 */
namespace Game;

/// <summary>A part of the tech bike: where its box floats, and from where one looks at it closely (angles in degrees).</summary>
public sealed record BikePart(TechGroupType group, Vector3 point)
{
    static readonly Vector3 aside = new(0.85f, 0.22f, 0.30f);

    public Vector3 cameraPosition => point + aside;
    /// <summary>
    /// Looks back along aside to the point: the pitch is atan2(0.22, 0.90), about 13.7°, and the
    /// yaw atan2(-0.85, -0.30), about -109.4°, the same as 250.6°.
    /// </summary>
    public Vector3 cameraAngles { get; } = new(MathF.Atan2(aside.Y, new Vector2(aside.X, aside.Z).Length()) * 180 / MathF.PI,
        MathF.Atan2(-aside.X, -aside.Z) * 180 / MathF.PI, 0);
}

/// <summary>
/// The big bicycle on its stage, for a <see cref="WorldPicture"/>. Its drive side looks along x, its front wheel along z.
/// Turn the camera around it with <see cref="Shot.Around"/>.
/// </summary>
public sealed class BikeWorld : World
{
    public const float Angle = 23.6f;
    /// <summary>The middle of the bicycle and the distance from which all of it is seen.</summary>
    public static readonly Vector3 middle = new(0, 0.40f, 0.045f);
    public const float Distance = 4.35f;

    public static readonly IReadOnlyList<BikePart> parts =
    [
        new(TechGroupType.CHAIN, new(0.05f, 0.275f, 0.095f)), new(TechGroupType.SHIFTGEAR, new(0.05f, 0.28f, -0.32f)),
        new(TechGroupType.STEERING, new(0.1f, 0.92f, 0.63f)), new(TechGroupType.PNEU, new(0, 0.20f, 1.0f)),
        new(TechGroupType.WHEELS, new(0, 0.36f, 0.70f)), new(TechGroupType.BACKBONE, new(0, 0.55f, 0.31f)),
        new(TechGroupType.SPRING, new(0.05f, 0.60f, 0.60f)), new(TechGroupType.SEAT, new(0, 1.0f, -0.12f)),
    ];

    readonly Material solid = new();

    public BikeWorld()
    {
        isInWindow = false;
        atmosphere = new()
        {
            sun = new(0.62f, 0.85f, 0.05f), sunLight = new(0.96f, 0.87f, 0.72f), skyLight = new(0.40f, 0.46f, 0.58f),
                groundLight = new(0.26f, 0.26f, 0.27f), hazeReach = default,
        };
        (shadowCenter, shadowWidth) = (new(0, 0.002f, 0), 3.2f);
        // From this eye to the middle it is about 4.33, close to Distance.
        shot = new(new(4.05f, 1.0f, 1.45f), middle, Angle);
    }

    /// <summary>Change them before the object enters its scene.</summary>
    public BikeLook look = new(0xFFC21A, 0x14233B, 0x14233B, 0x20304F, isHero: true);
    public bool hasStage = true;
    /// <summary>
    /// Stays completed where no window is open, so waiting for it doesn't hang. Before OnCreated it
    /// is completed too, though nothing is built yet.
    /// </summary>
    public Task ready { get; private set; } = Task.CompletedTask;

    protected override void OnCreated()
    {
        if (Window.isOpen) ready = Build();
    }

    protected override void OnDestroyed()
    {
        foreach (var prop in props) prop.Dispose();
    }

    async Task Build()
    {
        solid.texture = await WorldArt.Atlas;
        // Here look and hasStage are read, just once; later changes don't reach the meshes.
        var (bike, stage) = await Task.Run(() => (MakeBike(look), hasStage ? MakeStage() : null));
        // The world may have gone during the waits. OnDestroyed has then already passed over the
        // props, and a mesh added now would never be disposed.
        if (!this.Exists()) return;
        props.Add(new(new Mesh(bike), solid) { castsShadow = true });
        if (stage != null) props.Add(new(new Mesh(stage), solid));
    }

    static MeshData MakeBike(BikeLook look)
    {
        var b = new MeshBuilder();
        b.Push(new Vector3(0, 0, -0.095f));
        BikeModel.Build(b, look, bones: false);
        b.Pop();
        return b.Build();
    }

    static MeshData MakeStage()
    {
        const int Round = 64, Marks = 36;
        var b = new MeshBuilder { gloss = 0.25f, color = 0x6F86B4 };
        b.Push(Matrix4x4.CreateScale(0.60f, 1, 0.91f));
        b.Lathe(default, [new(0.93f, 0), new(0.001f, 0)], Round);
        b.color = 0xF4F6FA;
        for (var i = -4; i < 4; i++)
        {
            // Eight dashes of 0.14 with gaps of 0.09, from -0.88 to 0.87, inside the disc's radius
            // of 0.93. They lie 0.002 above it, so that the two don't flicker.
            var z = i * 0.23f + 0.04f;
            b.Facet(new(-0.022f, 0.002f, z), new(0.022f, 0.002f, z), new(0.022f, 0.002f, z + 0.14f), new(-0.022f, 0.002f, z + 0.14f),
                Vector3.UnitY);
        }
        b.color = 0xFFC928;
        // Each profile ends where the one further in begins, here at (0.93, 0), so no gap shows
        // between the colours.
        b.Lathe(default, [new(1, -0.055f), new(1, -0.015f), new(0.985f, 0), new(0.93f, 0)], Round);
        b.color = 0x1D3560;
        b.Lathe(default, [new(1.09f, -0.17f), new(1.09f, -0.075f), new(1.07f, -0.055f), new(1, -0.055f)], Round);
        b.color = Rgb.White;
        for (var i = 0; i < Marks; i++)
        {
            var turn = MathF.Tau * i / Marks;
            // Applied from left to right: the mark is tilted by 20°, turned to face outwards, then
            // moved just outside the wall's 1.09.
            b.Push(Matrix4x4.CreateRotationZ(-0.35f) * Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(1.093f * MathF.Sin(turn), -0.13f, 1.093f * MathF.Cos(turn)));
            b.Box(default, new(0.07f, 0.075f, 0.01f));
            b.Pop();
        }
        b.Pop();
        return b.Build();
    }
}
