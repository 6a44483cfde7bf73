/*
 * Models a small scene for the film: ground, signpost, leaning bicycle, grass and plants.
 * OnCreated sets the light and starts Build, whose task is offered as ready; mesh data is computed
 * on a worker thread and turned into props afterwards. IntroFilm waits for ready, then for each
 * picture of this scene calls Film for the camera and DrawSky for the background.
 */
using SkiaSharp;

namespace Game;

/// <summary>A corner of the valley in the years without a race: a bicycle at an old signpost, and grass where the road was.</summary>
sealed class RustyMeadow : World
{
    static readonly SKColor above = new(0xFF4A5E86), below = new(0xFFE9C79B);

    /// <summary>
    /// Stays completed when no window is open, so waiting for it doesn't hang.
    /// </summary>
    public Task ready { get; private set; } = Task.CompletedTask;

    protected override void OnCreated()
    {
        atmosphere = new()
        {
            sun = new(0.75f, 0.42f, -0.30f), sunLight = new(1.05f, 0.74f, 0.46f), skyLight = new(0.36f, 0.38f, 0.50f),
            haze = new(0.86f, 0.76f, 0.66f), hazeReach = new(6, 0.05f, 0.85f),
        };
        shadowWidth = 9;
        if (Window.isOpen) ready = Build();
    }

    protected override void OnDestroyed()
    {
        foreach (var prop in props) prop.Dispose();
    }

    /// <summary>From above the grass down to the wheel; the part goes from 0 to 1.</summary>
    public void Film(float part) => shot = new(
        Vector3.Lerp(new(-2.3f, 1.9f, -3.9f), new(-1.1f, 0.75f, -2.8f), part),
        Vector3.Lerp(new(0, 0.9f, 0.2f), new(0.1f, 0.5f, 0.2f), part), 50);

    public void DrawSky(SKCanvas canvas, int width, int height) =>
        new SkinBrush(canvas).Fill(Shape.Box(0, 0, width, height), above, below, 0.62f);

    async Task Build()
    {
        var art = await WorldArt.Atlas;
        var (ground, things) = await Task.Run(static () => (BuildGround(), BuildThings()));
        // The world may have been destroyed during the waits; props added after OnDestroyed would
        // not be disposed by it.
        if (!this.Exists()) return;
        // The ground's own shadow would lie over all of it.
        props.Add(new(new Mesh(ground), new Material { texture = art }) { castsShadow = false });
        props.Add(new(new Mesh(things), new Material { texture = art }) { castsShadow = true });
    }

    static MeshData BuildGround()
    {
        var b = new MeshBuilder { color = 0x8C9A4E };
        // The top of the ground lies at y 0, where the grass has its feet.
        b.Box(new(0, -0.1f, 8), new(60, 0.2f, 44));
        b.color = 0x7F7A74;
        // Slabs 1.5 long, one every 1.9, leave gaps of 0.4; their tops stand 0.02 above the
        // ground.
        for (var i = 0; i < 7; i++)
            b.Box(new(-0.3f + 0.4f * (i % 3), -0.01f, -3 + i * 1.9f), new(2.3f - 0.2f * (i % 2), 0.06f, 1.5f), 0.02f);
        return b.Build();
    }

    static MeshData BuildThings()
    {
        // The fixed seed gives the same meadow each time. One more draw from random shifts all
        // that is built after it.
        var (b, random) = (new MeshBuilder(), new Random(5));
        BuildSignpost(b);
        // Works from left to right: lean, turn, then move to the place.
        b.Push(Matrix4x4.CreateRotationZ(-0.22f) * Matrix4x4.CreateRotationY(1.25f) * Matrix4x4.CreateTranslation(0.05f, 0, 0.1f));
        BikeModel.Build(b, new(0x9A4B22, 0x6E3517, 0x4A3A30, 0x8A5A34, isHero: true), bones: false);
        b.Pop();
        for (var i = 0; i < 900; i++) BuildBlade(b, random);
        for (var i = 0; i < 16; i++)
            Plants.Build(b, new(-9 + 18 * random.NextSingle(), 0, 5 + 14 * random.NextSingle()), i % 3 == 0 ? Plant.Birch : Plant.Bush,
                Foliage.Autumn, random);
        return b.Build();
    }

    static void BuildSignpost(MeshBuilder b)
    {
        b.color = 0x6E4A30;
        b.Tube(new(0.28f, 0, 0.5f), new(0.46f, 2.1f, 0.52f), 0.06f, 0.05f, 7);
        b.Push(Matrix4x4.CreateRotationZ(0.16f) * Matrix4x4.CreateTranslation(0.42f, 1.75f, 0.44f));
        b.color = 0xC9A23A;
        b.Box(default, new(1.25f, 0.34f, 0.05f), 0.02f);
        b.color = 0x4A3626;
        // Six dark strokes in place of writing, just in front of the board's face on the camera's
        // side.
        for (var i = 0; i < 6; i++) b.Box(new(-0.42f + i * 0.165f, i % 2 * 0.02f, -0.035f), new(0.09f, 0.16f, 0.01f));
        b.Pop();
    }

    /// <summary>Thick where nobody walks: around the wheels.</summary>
    static void BuildBlade(MeshBuilder b, Random random)
    {
        // Two random factors multiplied crowd the blades near the middle: their distance runs from
        // 0.15 to 3.55 but averages 1.
        var (away, turn) = (0.15f + 3.4f * random.NextSingle() * random.NextSingle(), random.NextSingle() * MathF.Tau);
        Vector3 foot = new(away * MathF.Cos(turn), 0, 0.2f + away * MathF.Sin(turn));
        var height = 0.16f + 0.34f * random.NextSingle();
        b.color = ((Rgb)0x8B9A3E).Mix(0xD8C26A, random.NextSingle());
        (b.movement, b.phase) = (-0.03f, random.NextSingle());
        b.Tube(foot, foot + new Vector3(0.12f * random.NextSingle() - 0.03f, height, 0.08f * random.NextSingle()), 0.011f, 0.002f,
            3, false, false);
        // The builder is shared, and what is built next must not inherit the grass's movement.
        b.movement = 0;
    }
}
