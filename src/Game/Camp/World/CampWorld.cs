namespace Game;

/// <summary>
/// The camp as a living place: buildings that grow and can be pressed, riders on the ring road, people, a balloon. Put it
/// on an object of the scene. Disable it while another screen covers it; then nothing of it is drawn.
/// </summary>
[Order(-20)]
public sealed class CampWorld : World
{
    const float RiderSpeed = 5.2f, RiderSize = 1.35f;
    const int Models = 5, MostOrnaments = 24;
    /// <summary>From where the camera looks at a single building.</summary>
    static readonly Vector3 closeView = new(0, 21, -21);

    readonly Material solid = new();
    readonly List<CampBuilding> all = [];
    readonly List<(RiderFigure figure, float way)> riders = [];
    readonly Particles smoke = new(RaceParticles.Smoke, 60),
        confetti = new(RaceParticles.Confetti with { spread = new(2.5f, 0.5f, 2.5f), velocity = new(0, 7, 0), scatter = new(4, 2, 4),
        size = new(0.14f, 0.09f), gravity = 6, life = 3 }, 160);
    CampGuest[] guests = [];
    readonly int bridge;
    CampBuilding? approached;
    float ridden, nearness;

    public CampWorld()
    {
        atmosphere = new()
        {
            sun = new(-0.66f, 0.74f, -0.34f), sunLight = new(1.28f, 1.03f, 0.69f), skyLight = new(0.26f, 0.37f, 0.60f),
            haze = new(0.72f, 0.88f, 0.95f), hazeReach = new(58, 0.0095f, 0.72f),
        };
        (shadowCenter, shadowWidth) = (new(0, 0.1f, 4), 66);
        particles.AddRange([smoke, confetti]);
        (confetti.isPlaying, smoke.isPlaying) = (false, false);
        Add(CampBuildingType.Camp, new(-5.3f, 0, -5.7f), -0.72f, new(7, 3.6f, 7), CampModels.Camp);
        Add(CampBuildingType.GymRecruit, new(-6.1f, 0, 4.6f), -0.45f, new(7, 5.2f, 7), CampModels.Gym);
        Add(CampBuildingType.MergeTechTree, new(5.4f, 0, -5.7f), 0.40f, new(6, 4.4f, 7), CampModels.Barn);
        Add(CampBuildingType.MergeTechTree, new(6, 0, 5), 0.42f, new(7, 4.4f, 6), CampModels.Workshop);
        Add(CampBuildingType.Cave, new(-7.2f, 0, 19.4f), -0.2f, new(10, 8, 8), 1, CampSights.Cave);
        Add(CampBuildingType.Club, new(7.2f, 0, 18.6f), 0.25f, new(7.4f, 6.5f, 7), 1, CampModels.Club);
        Add(CampBuildingType.RoadmapSeasonPass, new(0, 0, 15), 0, new(6.4f, 5, 2), 5, CampSights.RoadGate);
        Add(CampBuildingType.ShopDelivery, new(-17.5f, 0, -2), -0.3f, new(7.4f, 4, 5), 1, CampSights.Shop);
        Add(CampBuildingType.AchievementsLeaderboard, new(17, 0, -2), 0.3f, new(6, 4.5f, 5), 1, CampSights.Podium);
        Add(CampBuildingType.Pvp, new(-17, 0, 9.5f), -0.25f, new(6, 4.6f, 6), 1, CampSights.Duel);
        Add(CampBuildingType.Event, new(17, 0, 9.5f), 0.25f, new(6, 5, 6), 1, CampSights.EventTent);
        bridge = all.Count;
        Add(CampBuildingType.Bridge, new(-1.05f, 0, 27), 0.1f, new(4.4f, 1.6f, 7), 1, (b, _) => CampSights.Bridge(b, bridgeColor));
        SetPosition(homePosition);
    }

    public IReadOnlyList<CampBuilding> buildings => all;
    public CampBalloon balloon { get; } = new();
    public bool isReady { get; private set; }
    /// <summary>Ends when the camp can be drawn: a loading screen waits for it. Done at once without a window.</summary>
    public Task ready { get; private set; } = Task.CompletedTask;

    /// <summary>The colour of the bridge's stones.</summary>
    public Rgb bridgeColor
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            all[bridge].Rebuild();
        }
    } = 0xC7D0E0;

    /// <summary>What the first rider on the ring wears: the player's jersey.</summary>
    public Outfit playerOutfit
    {
        get;
        set
        {
            field = value;
            if (riders.Count > 0) riders[0].figure.outfit = value;
        }
    } = Outfit.Player;

    /// <summary>The camera's way from left to right: from 0 to this, with its home in the middle.</summary>
    public float pathLength => 2;
    public float homePosition => 1;
    public float position { get; private set; }

    public void SetPosition(float along)
    {
        position = Math.Clamp(along, 0, pathLength);
        Aim();
    }

    /// <summary>Takes the camera to a building: 0 is its place on the way, 1 is close by.</summary>
    public void Approach(CampBuilding building, float part)
    {
        (approached, nearness) = (building, part);
        Aim();
    }

    /// <summary>Puts the camera back on its way at once.</summary>
    public void LeaveBuilding()
    {
        nearness = 0;
        Aim();
    }

    void Aim()
    {
        var aside = position - homePosition;
        Vector3 from = new(12.5f * aside, 43, -41), to = new(10.5f * aside, 0, 2.2f);
        if (approached is { } building && nearness > 0)
        {
            var middle = building.GetPoint(0.5f);
            (from, to) = (Vector3.Lerp(from, middle + closeView, nearness), Vector3.Lerp(to, middle, nearness));
        }
        shot = new(from, to, 34, Vector3.UnitY, 8, 190);
    }

    /// <summary>The building under a pixel of the window, counted from its lower left corner.</summary>
    public CampBuilding? Find(Vector2 pixel)
    {
        var (origin, direction) = Ray(pixel);
        CampBuilding? nearest = null;
        var least = float.MaxValue;
        foreach (var building in all)
        {
            if (!building.isShown || building.bounds.Hit(origin, direction) is not { } distance || distance >= least) continue;
            (nearest, least) = (building, distance);
        }
        return nearest;
    }

    /// <summary>Lets a guest come to his place, or go.</summary>
    public void ShowGuest(int index, bool isThere)
    {
        if (index < guests.Length) guests[index].isThere = isThere;
    }

    /// <summary>Smoke and confetti around a building that has just grown. Seconds until they are gone.</summary>
    public float Celebrate(CampBuilding building)
    {
        smoke.origin = building.position + new Vector3(0, 0.5f, 0);
        confetti.origin = building.position + new Vector3(0, 1.5f, -1);
        smoke.Burst(30);
        confetti.Burst(120);
        return 3.5f;
    }

    protected override void OnCreated()
    {
        balloon.Place(this);
        for (var i = 0; i < 5; i++) AddRider(i);
        if (Window.isOpen) ready = Build();
    }

    protected override void OnDestroyed()
    {
        foreach (var prop in props)
            if (prop.material == solid) prop.Dispose();
        foreach (var building in all) building.Dispose();
        foreach (var guest in guests) guest.Dispose();
        balloon.Dispose();
        foreach (var cloud in particles) cloud.Dispose();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        balloon.Move(Time.deltaTime);
        foreach (var guest in guests) guest.Move(Time.deltaTime);
        ridden += Time.deltaTime * RiderSpeed;
        foreach (var (figure, way) in riders) MoveRider(figure, way + ridden);
    }

    void Add(CampBuildingType type, Vector3 at, float yaw, Vector3 size, int levels, Action<MeshBuilder, int> build) =>
        all.Add(new(this, solid, type, at, yaw, size, levels, build));

    /// <summary>A building that has all its parts after a few levels, and is adorned from then on.</summary>
    void Add(CampBuildingType type, Vector3 at, float yaw, Vector3 size, Action<MeshBuilder, int> build) =>
        Add(type, at, yaw, size, Models + MostOrnaments, (b, level) =>
        {
            build(b, Math.Min(level, Models));
            CampOrnaments.Build(b, Math.Max(0, level - Models), size);
        });

    void AddRider(int index)
    {
        var holder = new SceneObject($"rider {index}");
        var figure = holder.Attach(new RiderFigure
        {
            outfit = index == 0 ? playerOutfit : Outfit.Team(index - 1), world = this, isCycling = true, size = RiderSize,
                pace = 0.94f + index * 0.03f, startAngle = index * 2,
        });
        // Three together, two on their own.
        riders.Add((figure, index < 3 ? index * 2.1f : index * 13));
        holder.SetParent(sceneObject);
        MoveRider(figure, riders[^1].way);
    }

    static void MoveRider(RiderFigure figure, float way)
    {
        var road = CampLand.ring;
        // The points of the road lie about 0.95 m apart.
        var at = way / 0.95f % (road.Length - 1);
        var (from, to) = (road[(int)at], road[(int)at + 1]);
        var along = Vector3.Normalize(to - from);
        var side = (int)(figure.pace * 100) % 2 == 0 ? 0.45f : -0.45f;
        figure.transform.localPosition = Vector3.Lerp(from, to, at % 1) + Vector3.Cross(Vector3.UnitY, along) * side + new Vector3(0, 0.09f,
            0);
        figure.transform.localRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(along.X, along.Z));
        figure.lean = -5;
    }

    async Task Build()
    {
        solid.texture = await WorldArt.Atlas;
        solid.texture.Upload();
        smoke.texture = await WorldArt.Puff;
        var land = Task.Run(() => Enumerable.Range(0, CampLand.Columns * 2 + 5).AsParallel().AsOrdered().Select(BuildLand).ToArray());
        var guestsToCome = Task.Run(() => CampGuest.MakeAll(solid));
        await Task.WhenAll(all.Select(building => building.Show()));
        foreach (var (levels, castsShadow) in await land)
            if (this.Exists()) props.Add(new(solid, levels) { castsShadow = castsShadow, isStill = true });
        var people = await guestsToCome;
        if (this.Exists()) foreach (var guest in guests = people) guest.Enter(this);
        isReady = true;
    }

    static (Prop.Level[] levels, bool castsShadow) BuildLand(int part)
    {
        const int Columns = CampLand.Columns;
        if (part < Columns) return (CampLand.Levels(b => CampLand.Ground(b, part)), false);
        if (part < Columns * 2) return (CampLand.Levels(b => CampLand.Forest(b, part - Columns)), true);
        return (CampLand.Levels((part - Columns * 2) switch { 0 => CampLand.Roads, 1 => CampLand.Details, 2 => CampLand.Visitors,
            3 => CampLand.Gardens, _ => CampSights.Fountain }), part > Columns * 2);
    }
}
