/*
 * Renders named 3D scenes into PNG files. Draw looks up a builder by name, opens the window,
 * builds the world, runs frames until it is ready and has moved on a little, then renders and
 * saves it. The builders put their components into Scenes.active through Place and return the
 * world to be pictured. Race and Camp take parameters, so one method serves several names.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Game;
using GameCoreEngine;

/// <summary>Scenes of the 3D worlds, drawn by the game's own renderer. Needs a display; a virtual one will do.</summary>
static class WorldPictures
{
    static readonly MinigameCameraSettings cameras = new();

    /// <summary>
    /// The values are functions, so a scene is built only when Draw calls its entry, after the
    /// window is open and the quality is set.
    /// </summary>
    static readonly Dictionary<string, Func<World>> scenes = new()
    {
        ["rider"] = Turntable,
        ["bike"] = () => Place(new TechtreeBicycle()),
        ["bike-researched"] = () => Researched(null),
        ["road-things"] = RoadThings,
        ["follow"] = () => Race("valley", "follow"),
        ["sprint"] = () => Race("valley", "sprint"),
        ["victory"] = () => Race("valley", "victory"),
        ["coast"] = () => Race("coast", "follow"),
        ["mountains"] = () => Race("mountains", "follow"),
        ["autumn"] = () => Race("autumn", "follow"),
        ["camp"] = () => Camp(1, 4),
        ["camp-left"] = () => Camp(0, 1),
        ["camp-right"] = () => Camp(2, 5),
        ["camp-grown"] = () => Camp(1, 29),
        ["city"] = () => Race("city", "follow"),
    };

    /// <summary>A landscape with a distance, such as coast@250, shows the field there.</summary>
    static Func<World>? FindScene(string name) => scenes.TryGetValue(name, out var known) ? known
        : name.StartsWith("bike-") && Enum.TryParse<TechGroupType>(name[5..], out var part) ? () => Researched(part)
        : name.Split('@') is [var land, var way] && Landscape.names.Contains(land) ? () => Race(land, "follow", float.Parse(way)) : null;

    /// <summary>
    /// Lists the fixed names alone. FindScene also accepts "bike-" with a part and a landscape with
    /// a distance, which do not appear here.
    /// </summary>
    public static IEnumerable<string> names => scenes.Keys;

    /// <summary>False when the name is none of its own.</summary>
    public static bool Draw(string name, int width, string file, bool low)
    {
        // Checked first, so an unknown name returns without opening a window.
        if (FindScene(name) is not { } build) return false;
        Window.Open("Pictures");
        WorldQuality.current = low ? WorldQuality.Low : WorldQuality.High;
        var clock = Stopwatch.StartNew();
        var world = build();
        while (world is RaceWorld { isReady: false } or CampWorld { isReady: false }) Turn(1);
        Console.WriteLine($"{name} stands after {clock.ElapsedMilliseconds} ms");
        // Moves the scene on by 45 / 60 = 0.75 s of game time before the picture. The time printed
        // above leaves this out.
        Turn(45);
        // Names that start with "bike" get a wide picture, the others a tall one: a width of 540
        // gives a height of 480 or 960. Multiplying before dividing keeps the integer result exact
        // to the pixel.
        using var picture = new WorldPicture(width, name.StartsWith("bike") ? width * 8 / 9 : width * 16 / 9);
        picture.Refresh(world);
        picture.SavePng(file);
        Console.WriteLine($"{file}: {World.cost.triangles} triangles in {World.cost.draws} draws");
        return true;
    }

    /// <summary>All that can be researched, from afar or where one looks at a part.</summary>
    static TechtreeBicycle Researched(TechGroupType? part)
    {
        var bike = new TechtreeBicycle();
        foreach (var detail in TechtreeBicycle.details) bike.Show(detail.type, new(-1));
        // Without a part, or when GetDetail finds nothing for it, the bicycle keeps its usual shot
        // and no part is lit.
        if (part is { } seen && TechtreeBicycle.GetDetail(seen) is { } at)
        {
            bike.shot = Engine.Shot.Turned(at.cameraPoint, at.cameraAngles, TechtreeBicycle.Angle);
            bike.Light(part);
        }
        return Place(bike);
    }

    /// <summary>Meshes are made on other threads meanwhile.</summary>
    public static void Turn(int frames)
    {
        // Game time goes in fixed steps, while the sleep gives the other threads real time to
        // work: 45 frames take at least 180 ms.
        for (var i = 0; i < frames; i++)
        {
            Loop.Frame(1 / 60f);
            Thread.Sleep(4);
        }
    }

    static T Place<T>(T component, Vector3 at = default, float yaw = 0) where T : Component
    {
        // Position and turn, in radians about the vertical axis, are set before the component is
        // attached and the holder joins the scene, so it starts where it belongs.
        var holder = new SceneObject(typeof(T).Name);
        holder.transform.localPosition = at;
        holder.transform.localRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw);
        holder.Attach(component);
        Scenes.active.Add(holder);
        return component;
    }

    static World RoadThings()
    {
        var world = Place(new RaceWorld { landscape = "coast", shot = new(new(-2.8f, 1.9f, -4.2f), new(0.2f, 1.0f, 1.5f), 50) });
        Place(new PropView { make = RaceModels.Motorbike }, new(-0.8f, 0, 0), 0.3f);
        // Has the position and yaw of the motorbike, so that the light sits on it; move both
        // together.
        Place(new PropView { make = RaceModels.BrakeLight }, new(-0.8f, 0, 0), 0.3f);
        Place(new PropView { make = () => RaceModels.Gate(0x2FB457) }, new(1.4f, 0, 3));
        Place(new PropView { make = RaceModels.Cone }, new(0.5f, 0, 0.2f));
        return world;
    }

    public static CampWorld Camp(float position, int level)
    {
        var world = Place(new CampWorld());
        // All buildings get the same level. The scenes above use positions 0 for the left, 1 for
        // the middle and 2 for the right.
        foreach (var building in world.buildings) building.level = level;
        world.SetPosition(position);
        return world;
    }

    static World Turntable()
    {
        var world = Place(new World { shot = new(new(0, 3.6f, -7.5f), new(0, 0.45f, 0), 44), shadowWidth = 8 });
        var floor = new MeshBuilder { color = 0x9AA3B4 };
        // A centre at -0.05 and a thickness of 0.1 put the top of the floor at height 0, where the
        // riders stand.
        floor.Box(new(0, -0.05f, 0), new(30, 0.1f, 30));
        world.props.Add(new(new Mesh(floor.Build()), new Material()));
        (float yaw, float x, float z, float sprint, float crank)[] places =
            [(-MathF.PI / 2, 0, 0, 0, 1.57f), (-MathF.PI / 2, 0, -2, 1, 2.2f), (-0.5f, -0.75f, 2.4f, 0, 0.4f),
                (-3.6f, 0.75f, 2.4f, 0, 1.5f)];
        for (var i = 0; i < places.Length; i++)
        {
            // Even places wear the player's outfit, odd ones that of team 1. Only the second rider
            // has the sprint pose.
            var (yaw, x, z, sprint, crank) = places[i];
            Place(new RiderFigure { outfit = i % 2 == 0 ? Outfit.Player : Outfit.Team(1), sprint = sprint, startAngle = crank },
                new(x, 0, z), yaw);
        }
        return world;
    }

    /// <summary>The field as the design's pictures have it: at the start of the follow phase, or around the finish.</summary>
    public static RaceWorld Race(string landscape, string moment, float from = 0)
    {
        const float Finish = 600;
        // In the table below, x is across the road, z is metres from start, and team -1 marks the
        // player. The player must stay first and the rider to be followed second, since riders[0]
        // and riders[1] are used by index.
        var world = Place(new RaceWorld { landscape = landscape, finish = Finish });
        (float x, float z, int team, float crank)[] field = moment switch
        {
            "follow" => [(0.42f, 0, -1, 2.3f), (-0.28f, 3.0f, 0, 0.7f), (-0.15f, 6.6f, 1, 3.6f), (0.9f, 8.6f, 2, 5), (-1.5f, 9.4f, 6, 1.4f),
                (0.2f, 11.6f, 3, 2.6f), (1.9f, 12.6f, 4, 4.4f), (-0.9f, 14.4f, 5, 0.2f)],
            "sprint" => [(0.12f, 0, -1, 0.95f), (-1.05f, 2.9f, 1, 2.3f), (1.50f, 1.6f, 0, 4.2f), (-2.35f, 6, 6, 0.5f),
                (0.55f, 5.4f, 2, 5.1f), (2.9f, 4.6f, 3, 1.7f), (-1.3f, 7.8f, 4, 2.2f)],
            _ => [(0.1f, 10, -1, 1.9f), (-1.30f, 7.4f, 1, 2.3f), (1.45f, 6.6f, 0, 4.2f), (-2.6f, 4.6f, 6, 0.5f), (0.62f, 3.4f, 2, 5.1f),
                (2.5f, 2.2f, 3, 1.7f), (-0.9f, 0.8f, 4, 2.6f)],
        };
        // Added to each rider's z. In the sprint the player stands at 575 + 0, and in the victory
        // at 600 + 10, already past the line.
        var start = moment switch { "follow" => from, "sprint" => Finish - 25, _ => Finish };
        // ToArray places each rider once, here and in table order; a bare Select would place them
        // anew at each enumeration.
        var riders = field.Select(rider => Place(new RiderFigure
        {
            outfit = rider.team < 0 ? Outfit.Player : Outfit.Team(rider.team), startAngle = rider.crank,
                sprint = moment == "follow" ? 0 : 1,
            lean = rider.team < 0 && moment == "follow" ? 5 : 0,
        }, new(rider.x, 0, start + rider.z))).ToArray();
        var brain = Place(new CameraBrain());
        // The camera gets a function, not a finished shot, so the shot can be worked out from
        // where the rider is when it is called.
        brain.Switch(moment switch
        {
            "follow" => () => RaceShots.Follow(riders[0], cameras),
            "sprint" => () => RaceShots.Sprint(riders[0], cameras),
            _ => () => RaceShots.Victory(riders[0]),
        });
        world.SetMood(moment != "follow", moment == "victory");
        // The slipstream belongs to the rider 3 m ahead of the player. In the other two moments
        // confetti plays, and wind only in the sprint.
        if (moment == "follow") Place(new Slipstream { rider = riders[1], width = 2.6f });
        else (world.confetti.isPlaying, world.wind.isPlaying) = (true, moment == "sprint");
        if (moment == "victory") riders[0].Win();
        return world;
    }
}
