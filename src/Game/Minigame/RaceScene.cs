/*
 * Puts a whole race together in code. Each scene method only picks a landscape, a seed and the
 * place where the sprint starts; Build makes the parts, links them by their fields and returns the
 * top objects of the scene. SprintManager holds the links through which the parts find each other
 * once they run, so a new part that others need has to be set there as well as added to an object.
 */
namespace Game;

/// <summary>The scenes that one can race in: the same road and rules, in another country and light.</summary>
static class RaceScene
{
    /// <summary>
    /// The finish reaches over both verges, 2 * (5 + 4) = 18 wide, so a rider beside the road
    /// crosses it too. The sprint trigger spans just the road, 2 * 5 = 10.
    /// </summary>
    const float RoadHalf = 5, Verge = 4;
    /// <summary>The same in every race, because rivals choose their moment by it.</summary>
    const float SprintLength = 200;
    /// <summary>How the wind over a race goes up and down.</summary>
    static readonly Curve gusts = new(new(0, 0.7f), new(0.9f, 1), new(1.5f, 2), new(2.2f, 1.2f), new(3, 0.8f));

    /// <summary>
    /// Without a third number the sprint starts at 400 and the finish lies at 400 + 200 = 600.
    /// CityLoop is the shortest, with 300 and 500.
    /// </summary>
    [Scene("Level1")] static IEnumerable<SceneObject> Level1() => Build("valley", 7);
    [Scene("ValleyMorning")] static IEnumerable<SceneObject> ValleyMorning() => Build("valley", 3, 350);
    [Scene("CoastRoad")] static IEnumerable<SceneObject> CoastRoad() => Build("coast", 5, 330);
    [Scene("MountainPass")] static IEnumerable<SceneObject> MountainPass() => Build("mountains", 11, 355);
    [Scene("AutumnHills")] static IEnumerable<SceneObject> AutumnHills() => Build("autumn", 4, 330);
    [Scene("CityLoop")] static IEnumerable<SceneObject> CityLoop() => Build("city", 9, 300);

    /// <summary>All parts of a race. Whoever adds something to a scene adds it to what this gives.</summary>
    /// <param name="sprintStart">Metres behind the leader; the sprint follows.</param>
    /// <param name="result">What follows, if it is no usual race.</param>
    public static List<SceneObject> Build(string landscape, int seed, float sprintStart = 400, Component? result = null)
    {
        var finishLine = sprintStart + SprintLength;
        // Must be asked before the next line fills in the usual debriefing, or every race would
        // count as a bonus.
        var isBonus = result != null;
        result ??= Template.Make<Debriefing>(usual => usual.finishToDebriefingDelay = 2);
        var world = new RaceWorld { landscape = landscape, seed = seed, finish = finishLine, sprintStart = sprintStart };
        var (player, leader) = (Template.Make<RacerPlayer>(), Template.Make<RacerAIMain>());
        // The player isn't moved, so the leader starts 3 ahead of where the template puts him.
        leader.transform.localPosition = new(0, 0, 3);
        // Needs the leader's controller and figure, which Racer.Build has set by the time the
        // template is made.
        var leeward = MakeLeeward(leader);
        var finish = Attach(new Finish { zone = Across(2 * (RoadHalf + Verge)) }, finishLine);
        var sprint = Attach(new Trigger { zone = Across(2 * RoadHalf) }, sprintStart);
        // Made before the manager, which takes the joystick and the stamina manager from it.
        var canvas = Template.Make<MinigameCanvas>();
        if (isBonus) canvas.quitQuestion = Keys.Quit_bonus_q;
        var brain = new CameraBrain { world = world };
        var camera = new CameraController
        {
            mainCameraBrain = brain, cameraSettingsList = RaceCameras.usual, specialCameraSettingsList = RaceCameras.special
        };
        player.cameraController = camera;
        var loader = new TrackDefinitionsLoader
        {
            cameraController = camera,
            // Behind the camera: nobody hides the player.
            spawnPointsBehind = [new(-0.9f, 0, -6), new(0.9f, 0, -8.1f), new(0.2f, 0, -10.2f), new(-1.3f, 0, -12.3f), new(1.3f, 0, -14.4f)],
        };
        // Setting a field here doesn't put the part into the scene. Components without an object
        // of their own, such as road, wind and placement, must also be added to the race object
        // below.
        var manager = new SprintManager
        {
            road = new(), finish = finish, wind = new() { curves = { gusts } }, placement = new(), playerStartSprintTrigger = sprint,
            trackDefinitionsLoader = loader, speedManager = new(), racerPlayer = player, racerAIMain = leader, leeward = leeward,
            minigameCanvas = canvas, virtualJoystick = canvas.virtualJoystick, staminaManager = canvas.staminaManager, sprintTracks = new(),
            openingHandler = new(), cyclistDresser = new(), world = world,
        };
        var race = new SceneObject("Race");
        race.Add(manager, manager.sprintTracks, manager.openingHandler, manager.cyclistDresser, manager.road, manager.wind,
            manager.placement, manager.speedManager, brain, camera, loader, new SprintWindSoundController(), new RaceMusic(),
            new LeadCall(), new RaceSounds(), new SprintLyticsCollector(),
            new ImpressionEventWatcher { eventType = isBonus ? ImpressionEventWatcher.EventType.ImpressionBonusMinigame
                : ImpressionEventWatcher.EventType.ImpressionMinigameZel });
        // Stands 34 behind the line and 9.6 to the left, just outside the verge, which ends at 5 +
        // 4 = 9.
        race.Add(new SponsorBoard(world, DynamicBannerPlace.MinigameFinishMain, new(-9.6f, 1.2f, finishLine + 34), 0.15f, 6.4f));
        // On the gravel, before the fences and the people.
        var escort = Template.Make<Motorcycle>(bike => bike.parkingTarget = new(5.4f, 0, 230));
        // Starts 6 ahead of the leader, who stands at 3. Its parking place at 230 lies before the
        // sprint of every scene above, the earliest of which starts at 300.
        escort.transform.localPosition = new(2.7f, 0, 9);
        return [escort.sceneObject, Object(world), race, player.sceneObject, leader.sceneObject, finish.sceneObject, sprint.sceneObject,
            canvas.sceneObject, result.sceneObject];
    }

    static Leeward MakeLeeward(RacerAIMain leader)
    {
        var (zone, picture) = (new Zone(), new Slipstream { rider = leader.controller.figure });
        var leeward = new Leeward { zone = zone, picture = picture, groundTouch = leader.controller.figure };
        // An object of its own, so that MinigameCanvas can switch off the whole slipstream at the
        // sprint while the leader rides on.
        var holder = new SceneObject("Slipstream");
        holder.Add(zone, picture, leeward, new CuboidGenerator { trigger = zone, picture = picture }, new LeewardEffect());
        // As the leader's child it moves along with him, and comes into the scene without being in
        // Build's list.
        holder.SetParent(leader.sceneObject);
        return leeward;
    }

    /// <summary>Thick enough that nobody passes it within one step.</summary>
    static Zone Across(float width) => new() { shape = Footprint.Box(width, 2, new(0, 1)) };

    /// <summary>
    /// The zone sits on the same object as the component that uses it, so moving that object moves
    /// both.
    /// </summary>
    static Finish Attach(Finish finish, float z) => At(Object(finish, finish.zone), z).Get<Finish>()!;
    static Trigger Attach(Trigger trigger, float z) => At(Object(trigger, trigger.zone), z).Get<Trigger>()!;

    static SceneObject At(SceneObject place, float z)
    {
        place.transform.localPosition = new(0, 0, z);
        return place;
    }

    static SceneObject Object(params ReadOnlySpan<Component> parts)
    {
        // The first part gives the object its name, so there must be at least one, and the order
        // matters: a Finish goes before its zone.
        var made = new SceneObject(parts[0].GetType().Name);
        foreach (var part in parts) made.Attach(part);
        return made;
    }
}
