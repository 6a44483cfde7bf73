namespace Game;

/// <summary>
/// The country that a race runs through: road, landscape, spectators, finish, weather. Put it on an object of the race's
/// scene, set the fields first, and attach a <see cref="RiderFigure"/> to each rider. Riders go along z from 0; x 0 is the
/// middle of the road, which is 5 m wide each way. It needs a moment to be built and shows the rest as it comes.
/// </summary>
[Order(-20)]
public sealed class RaceWorld : World
{
    const float Behind = 40, Ahead = 280;
    const float DustPerSecond = 45, ShadeDepth = 0.55f;
    static readonly Dictionary<SkyLook, Task<WorldTexture>> skies = [];

    readonly Material solid = new(), asphalt = new(), paint = new() { hasHoles = true },
        shade = new() { isTransparent = true, opacity = ShadeDepth };
    Landscape? land;
    RoadShade? roadShade;
    float winding = 1, sprintBend, speeding, frontLight, frontLightGoal, dustDue;

    /// <summary>One of <see cref="Landscape.names"/>; any other text always chooses the same one.</summary>
    public string landscape = "valley";
    public int seed = 7;
    /// <summary>z of the finish line and of the place where the sprint begins.</summary>
    public float finish = 600, sprintStart = 400;

    /// <summary>Nobody may hide this one.</summary>
    public RiderFigure? filmed;

    /// <summary>Falls around the camera while it plays.</summary>
    public Particles confetti { get; } = new(RaceParticles.Confetti, 500) { isPlaying = false, rate = 130 };
    readonly Particles dust = new(RaceParticles.Dust, 80) { isPlaying = false };

    /// <summary>White streaks beside the road while somebody sprints.</summary>
    public Particles wind { get; } = new(RaceParticles.Wind, 60) { isPlaying = false, rate = 40 };

    public bool isReady { get; private set; }
    /// <summary>Nothing is missing any more: what a loading screen waits for. Done at once without a window.</summary>
    public Task ready { get; private set; } = Task.CompletedTask;

    /// <summary>Where a wheel rolls on the verge.</summary>
    internal void RaiseDust(Vector3 at)
    {
        dust.origin = at;
        dustDue += Time.deltaTime * DustPerSecond;
        dust.Burst((int)dustDue);
        dustDue -= (int)dustDue;
    }

    /// <summary>In the sprint the road is straight. Who looks at us, as at the start and in victory, is lit from the front.</summary>
    public void SetMood(bool sprint, bool victory = false, bool faces = false)
    {
        (winding, speeding, frontLightGoal) = (sprint || victory ? 0 : 1, sprint && !victory ? 1 : 0, victory || faces ? 1 : 0);
        confetti.isPlaying |= victory;
        if (!isReady && land != null) TurnSun(1);
    }

    protected override void OnCreated()
    {
        land = Landscape.Get(landscape);
        atmosphere = land.air;
        (wideShadowWidth, shade.tint) = (130, land.air.shadow);
        particles.Add(confetti);
        particles.Add(wind);
        particles.Add(dust);
        if (Window.isOpen) ready = Build();
    }

    protected override void OnDestroyed()
    {
        foreach (var prop in props)
            if (prop.material == solid || prop.material == asphalt || prop.material == paint || prop.material == shade) prop.Dispose();
        shade.texture?.Dispose();
        foreach (var cloud in particles) cloud.Dispose();
    }

    protected override void OnLateFrame()
    {
        var eye = shot.position;
        sprintBend += (1 - winding - sprintBend) * MathF.Min(1, Time.deltaTime * 2);
        rush += (speeding - rush) * MathF.Min(1, Time.deltaTime * 3);
        if (frontLight != frontLightGoal) TurnSun(Time.deltaTime * 1.5f);
        // The bend wanders with the way, so the straight track winds through the country.
        var aside = 0.002f * MathF.Cos(eye.Z * 0.011f + seed);
        bend = Vector3.Lerp(new(aside, 0.0002f, 22), new(0, -0.0004f, 30), sprintBend);
        var ahead = Vector3.Normalize((shot.target - eye) with { Y = 0 });
        shadowCenter = (eye + ahead * 12) with { Y = 0 };
        confetti.origin = eye + ahead * 9 + new Vector3(0, 5, 0);
        wind.origin = eye + new Vector3(0, 0.6f, 16);
    }

    /// <summary>While the camera goes round to the winner, the light comes along; at a cut it is there at once (1).</summary>
    internal void TurnSun(float most)
    {
        frontLight += Math.Clamp(frontLightGoal - frontLight, -most, most);
        atmosphere = land!.air with { sun = Vector3.Lerp(land.air.sun, new(-0.55f, 0.72f, 0.50f), frontLight) };
        // What is painted can't turn with it.
        shade.opacity = ShadeDepth * (1 - frontLight);
    }

    async Task Build()
    {
        solid.texture = paint.texture = await WorldArt.Atlas;
        asphalt.texture = await WorldArt.Road;
        wind.texture = dust.texture = await WorldArt.Puff;
        sky = await Sky(land!.sky);
        var (country, paths) = (new Scenery(land, seed), RaceRoad.Plan(finish, sprintStart, seed, -Behind, finish + Ahead));
        var pieces = await Task.Run(() => paths.AsParallel().Select(piece => piece.Build(country)).ToArray());
        if (WorldQuality.current.isPlain) await LayShade(paths, pieces);
        if (!this.Exists()) return;
        for (var i = 0; i < pieces.Length; i++)
            foreach (var z in paths[i].places)
                props.Add(new(Look(paths[i].surface), pieces[i])
                {
                    place = Matrix4x4.CreateTranslation(0, 0, z),
                    castsShadow = paths[i].surface == RaceRoad.Surface.Solid, hasPaintedShadow = true,
                });
        isReady = true;
    }

    async Task LayShade(List<RaceRoad.Piece> paths, Prop.Level[][] pieces)
    {
        var casters = paths.Zip(pieces).Where(each => each.First.surface == RaceRoad.Surface.Solid)
            .SelectMany(each => each.First.places.Select(z => (each.Second[^1].mesh.data!, z))).ToList();
        await Task.Run(() =>
        {
            roadShade = new(land!, casters, -Behind, finish + Ahead);
            shade.texture = roadShade.Paint();
        });
        if (!this.Exists()) return;
        foreach (var (mesh, z) in roadShade!.Lay())
            props.Add(new(new Mesh(mesh), shade) { place = Matrix4x4.CreateTranslation(0, 0, z), isOnlyPlain = true });
    }

    /// <summary>0 in the sun to 1, where shadows are painted.</summary>
    internal float ShadeAt(Vector3 place) => (roadShade?.At(place) ?? 0) * (1 - frontLight);

    Material Look(RaceRoad.Surface surface) =>
        surface switch { RaceRoad.Surface.Asphalt => asphalt, RaceRoad.Surface.Paint => paint, _ => solid };

    static Task<WorldTexture> Sky(SkyLook look)
    {
        if (!skies.TryGetValue(look, out var sky)) skies[look] = sky = Task.Run(() => SkyArt.Paint(look));
        return sky;
    }
}
