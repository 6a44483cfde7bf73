namespace Game;

/// <summary>A part of the tech bike: where its box points to, and from where one looks at it closely (angles in degrees).</summary>
public sealed record GroupDetail(TechGroupType type, Vector3 techGroupPoint, Vector3 cameraPoint, Vector3 cameraAngles)
{
    /// <summary>From where the part is seen in the middle of a picture that stands beside the tree.</summary>
    public required Vector3 cameraBeside { get; init; }
}

/// <summary>
/// The workshop's big bicycle on its stage, for a <see cref="WorldPicture"/>. Its drive side looks along x, its front wheel along z.
/// Each part shows what was researched for it, and can be lit.
/// </summary>
public sealed class TechtreeBicycle : World
{
    /// <summary>The camera's angle of view, for a picture a little wider than high.</summary>
    public const float Angle = 23.6f;
    /// <summary>The middle of the bicycle and the distance from which all of it is seen.</summary>
    public static readonly Vector3 middle = new(0, 0.40f, 0.045f);
    public const float Distance = 4.35f;
    const float LightSeconds = 0.35f, FlashSeconds = 1.1f;
    static readonly Rgb dark = new(0.50f, 0.58f, 0.72f), flash = new(0.95f, 0.85f, 0.45f);

    public static readonly IReadOnlyList<GroupDetail> details =
    [
        Detail(TechGroupType.CHAIN, new(0.05f, 0.20f, -0.07f), new(0.05f, 0.30f, -0.22f), 2.0f, new(4, 268, 0)),
        Detail(TechGroupType.SHIFTGEAR, new(0.05f, 0.30f, -0.50f), new(0.05f, 0.30f, -0.44f), 1.35f, new(6, 300, 0)),
        Detail(TechGroupType.STEERING, new(0.2f, 0.83f, 0.50f), new(0, 0.86f, 0.47f), 1.9f, new(12, 232, 0)),
        Detail(TechGroupType.PNEU, new(0.02f, 0.18f, 0.79f), new(0, 0.50f, 0.55f), 2.2f, new(6, 236, 0)),
        Detail(TechGroupType.WHEELS, new(0, 0.20f, 0.47f), new(0, 0.345f, 0.51f), 2.3f, new(4, 262, 0)),
        Detail(TechGroupType.BACKBONE, new(0.02f, 0.79f, 0.05f), new(0, 0.58f, 0.02f), 3.0f, new(6, 264, 0)),
        Detail(TechGroupType.SPRING, new(0.05f, 0.52f, 0.42f), new(0, 0.56f, 0.42f), 1.9f, new(5, 242, 0)),
        Detail(TechGroupType.SEAT, new(0, 0.96f, -0.37f), new(0, 0.93f, -0.31f), 1.7f, new(14, 300, 0)),
    ];

    sealed class Part(TechGroupType type)
    {
        public readonly TechGroupType type = type;
        public readonly Material material = new();
        public Prop? prop;
        public BikeWorks done;
        /// <summary>1 in the light, 0 in the dark.</summary>
        public float light = 1;
        public float flash;
    }

    readonly Part[] parts = [.. details.Select(static detail => new Part(detail.type))];
    readonly Material solid = new();
    TechGroupType? lit;

    public TechtreeBicycle()
    {
        isInWindow = false;
        atmosphere = new()
        {
            sun = new(0.62f, 0.85f, 0.05f), sunLight = new(0.96f, 0.87f, 0.72f), skyLight = new(0.40f, 0.46f, 0.58f),
                groundLight = new(0.26f, 0.26f, 0.27f), hazeReach = default,
        };
        (shadowCenter, shadowWidth) = (new(0, 0.002f, 0), 2.4f);
        shot = new(new(4.05f, 1.0f, 1.45f), middle, Angle);
    }

    /// <summary>Grows with everything that looks different now.</summary>
    public int version { get; private set; }
    public Task ready { get; private set; } = Task.CompletedTask;

    public static GroupDetail? GetDetail(TechGroupType type) => details.FirstOrDefault(detail => detail.type == type);

    /// <summary>What was researched for a part. Before the object enters its scene, or at any time after it.</summary>
    public void Show(TechGroupType type, BikeWorks done)
    {
        var part = parts.First(part => part.type == type);
        if (part.done == done) return;
        part.done = done;
        if (part.prop != null) Rebuild(part).Forget();
    }

    /// <summary>Leaves all other parts in the dark; null lights the whole bicycle.</summary>
    public void Light(TechGroupType? type) => lit = type;

    /// <summary>Lets a part flash: something was found out about it.</summary>
    public void Flash(TechGroupType type) => parts.First(part => part.type == type).flash = 1;

    protected override void OnCreated()
    {
        if (Window.isOpen) ready = Build();
    }

    protected override void OnDestroyed()
    {
        foreach (var prop in props) prop.Dispose();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        foreach (var part in parts)
        {
            var goal = lit == null || lit == part.type ? 1 : 0;
            if (part.light == goal && part.flash == 0) continue;
            part.light = Approach(part.light, goal, Time.unscaledDeltaTime / LightSeconds);
            part.flash = Approach(part.flash, 0, Time.unscaledDeltaTime / FlashSeconds);
            part.material.tint = dark.Mix(Rgb.White, part.light);
            if (part.prop != null) part.prop.glow = flash * (part.flash * part.flash);
            version++;
        }
    }

    static float Approach(float from, float to, float step) => from < to ? Math.Min(to, from + step) : Math.Max(to, from - step);

    async Task Build()
    {
        solid.texture = await WorldArt.Atlas;
        var (stage, meshes) = await Task.Run(() => (MakeStage(), parts.Select(MakePart).ToList()));
        if (!this.Exists()) return;
        props.Add(new(new Mesh(stage), solid));
        for (var i = 0; i < parts.Length; i++) Place(parts[i], meshes[i]);
    }

    async Task Rebuild(Part part)
    {
        var (done, mesh) = (part.done, await Task.Run(() => MakePart(part)));
        if (!this.Exists() || part.done != done) return;
        props.Remove(part.prop!);
        part.prop!.Dispose();
        Place(part, mesh);
    }

    void Place(Part part, MeshData mesh)
    {
        part.material.texture = solid.texture;
        props.Add(part.prop = new(new Mesh(mesh), part.material) { castsShadow = true, isStill = true });
        version++;
    }

    static MeshData MakePart(Part part)
    {
        var b = new MeshBuilder();
        b.Push(new Vector3(0, 0, -0.095f));
        BikeModel.BuildPart(b, part.type, part.done);
        b.Pop();
        return b.Build();
    }

    /// <summary>The point that one looks at lies in the upper quarter of the picture: below it begins the tree.</summary>
    static GroupDetail Detail(TechGroupType type, Vector3 point, Vector3 seen, float distance, Vector3 angles)
    {
        return new(type, point, From(0.27f, distance), angles) { cameraBeside = From(0.44f, 1.25f * distance) };

        Vector3 From(float height, float distance) => Shot.Framing(seen, new(0.5f, height), distance, angles, Angle).position;
    }

    static MeshData MakeStage()
    {
        const int Round = 64, Marks = 36;
        var b = new MeshBuilder { gloss = 0.25f, color = 0x6F86B4 };
        b.Push(Matrix4x4.CreateScale(0.78f, 1, 0.91f));
        b.Lathe(default, [new(0.93f, 0), new(0.001f, 0)], Round);
        b.color = 0xF4F6FA;
        for (var i = -4; i < 4; i++)
        {
            var z = i * 0.23f + 0.04f;
            b.Facet(new(-0.022f, 0.002f, z), new(0.022f, 0.002f, z), new(0.022f, 0.002f, z + 0.14f), new(-0.022f, 0.002f, z + 0.14f),
                Vector3.UnitY);
        }
        b.color = 0xFFC928;
        b.Lathe(default, [new(1, -0.055f), new(1, -0.015f), new(0.985f, 0), new(0.93f, 0)], Round);
        b.color = 0x1D3560;
        b.Lathe(default, [new(1.09f, -0.17f), new(1.09f, -0.075f), new(1.07f, -0.055f), new(1, -0.055f)], Round);
        b.color = Rgb.White;
        for (var i = 0; i < Marks; i++)
        {
            var turn = MathF.Tau * i / Marks;
            b.Push(Matrix4x4.CreateRotationZ(-0.35f) * Matrix4x4.CreateRotationY(turn)
                * Matrix4x4.CreateTranslation(1.093f * MathF.Sin(turn), -0.13f, 1.093f * MathF.Cos(turn)));
            b.Box(default, new(0.07f, 0.075f, 0.01f));
            b.Pop();
        }
        b.Pop();
        return b.Build();
    }
}
