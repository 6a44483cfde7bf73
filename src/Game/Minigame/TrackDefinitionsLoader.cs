/*
 * Sets up the riders of a race in two stages. OnCreated reads the track, the team and its power
 * from RuntimeStorage; OnStarted then prepares the leading rival, puts the extra rival, the
 * teammate and the chasers on the road, and applies the balance last. A new rider ahead takes the
 * place of one already there, who moves forward to make room. The order counts:
 * GetFirstCyclistAhead is asked for the teammate's place after the extra rival has been registered
 * with the manager.
 */
namespace Game;

/// <summary>
/// Makes the race out of what the start has left: who rides, and how hard it is for a team of this power on this track.
/// </summary>
public sealed partial class TrackDefinitionsLoader : Component
{
    const int LastTrackWithArrow = 4, PlainCamera = 1;
    const float RoomForOne = 1.1f;
    const string NoCountry = Countries.FALLBACK_COUNTRY;

    public Template<RacerAIFollower> aiFollower = Template.Of<RacerAIFollower>();
    public Template<RacerDomestique> domestique = Template.Of<RacerDomestique>();
    public Template<ArrowToLeeward> arrowToLeeward = Template.Of<ArrowToLeeward>();
    public CameraController cameraController;
    public List<Vector3> spawnPointsBehind = [];
    public float startingStaminaBase = 0.35f;
    public int countriesForOpponentsCount = 3;

    static int id;
    List<string>? randomCountries;
    List<Cyclist> cyclists = [];
    /// <summary>
    /// Set in OnCreated; the properties that read from it can't be used earlier.
    /// </summary>
    SprintManager manager;

    /// <summary>0 for a team that only just may start, 1 for one as strong as the track.</summary>
    public float powerBalance { get; private set; }
    public SprintTrack track { get; private set; }

    public RacerPlayer racerPlayer => manager.racerPlayer;
    public RacerAIMain racerAIMain => manager.racerAIMain;
    public Racer racerAIAhead => manager.GetFirstCyclistAhead();
    public StaminaManager staminaManager => manager.staminaManager;
    public CyclistDresser cyclistDresser => manager.cyclistDresser;

    protected override void OnCreated()
    {
        manager = SprintManager.instance!;
        track = RuntimeStorage.GetValue<SprintTrack?>(RaceKeys.Track, null) ?? SprintTrack.DefaultValue();
        cyclists = RuntimeStorage.GetValue<List<Cyclist>>(RaceKeys.Cyclists, []);
        // Without stored values the team's power counts as -1 and the minimum as 0.
        powerBalance = Roadmap.PowerBalance(
            RuntimeStorage.GetInt(RaceKeys.TeamPower, -1), RuntimeStorage.GetInt(RaceKeys.MinPower, 0), track.power);
        // Only a stored false gives the plain camera; without a storage instance the track's own
        // type holds.
        cameraController.SetCameraType(AppLocalStorage.instance is { cinematicRaceCameraOn: false } ? PlainCamera : track.camera_type);
    }

    protected override void OnStarted()
    {
        // The counter is static and would otherwise run on from the race before.
        id = 0;
        // A greater Z is farther ahead, so the foremost point goes to the first chaser, the
        // strongest.
        spawnPointsBehind = [.. spawnPointsBehind.OrderByDescending(point => point.Z)];
        // A negative id passes this test too and is raised to 0 for the arrow.
        if (track.id_track <= LastTrackWithArrow)
            arrowToLeeward.Instantiate().Init(Math.Max(track.id_track, 0), manager.leeward, racerPlayer);
        ConfigureFirstCyclist();
        if (track.enemy_ahead_exists) InstantiateAIAhead();
        if (cyclists.Count >= 2) InstantiateDomestiqueAhead();
        if (track.cyclists_behind_amount >= 1) InstantiateAIsBehind();
        AdjustPlayersCyclist();
        SetLeewardWidth();
        SetStartingStamina();
        SetStaminasAffecters();
    }

    /// <summary>Rivals of one race come from a few countries.</summary>
    public string GenerateRandomCountry()
    {
        // Filled on the first call, so later calls draw from the same list; if the dresser offers
        // no country it stays empty and NoCountry is the answer.
        randomCountries ??=
            [.. cyclistDresser.GetAllIso3CountriesWithJersey(false).Shuffle(SprintManager.random).Take(countriesForOpponentsCount)];
        return randomCountries.Count == 0 ? NoCountry : randomCountries[SprintManager.random.Next(randomCountries.Count)];
    }

    public void DressCyclist(Racer racer, bool isTutorial, bool isOpponent)
    {
        if (isTutorial) cyclistDresser.DressAsDefault(racer, !isOpponent);
        else cyclistDresser.DressRacerByHisCountry(racer, !isOpponent);
    }

    void ConfigureFirstCyclist()
    {
        Vector2 angles = new(track.first_cyclist_turn_angle_minimum, track.first_cyclist_turn_angle_maximum);
        // Caps both ends for a team as strong as the track: a range of 0.5 to 1 becomes 0.5 to
        // 0.8.
        if (powerBalance >= 1) angles = Vector2.Min(angles, new(0.65f, 0.8f));
        // A balance of 0 halves the track's times, 0.5 leaves three quarters of them and 1 keeps
        // them whole.
        racerAIMain.changingDirTime =
            new Vector2(track.first_cyclist_turn_frequency_minimum, track.first_cyclist_turn_frequency_maximum)
                * (0.5f * powerBalance + 0.5f);
        racerAIMain.turnAnglePercentage = angles;
        racerAIMain.turnDuration = new(track.first_cyclist_turn_duration_minimum, track.first_cyclist_turn_duration_maximum);
        IntroduceOpponent(racerAIMain);
    }

    void InstantiateAIAhead()
    {
        // Read before the leader moves, for the new rival gets exactly this spot.
        var place = racerAIMain.transform.position;
        racerAIMain.MoveForwardByColliderSize(RoomForOne);
        var rival = Place(aiFollower.Instantiate(), place, "Ahead ");
        rival.target = racerAIMain;
        // Where the track gives no number, the value from the template stays.
        rival.sprintSpeedFactor = track.enemy_ahead_sprint_speed ?? rival.sprintSpeedFactor;
        rival.playerSprintDelay = track.enemy_ahead_start_time ?? rival.playerSprintDelay;
        rival.wornOutAfterSprint = track.enemy_ahead_wornout_time ?? -1;
        (rival.followingManeuverSpeed, rival.followingManeuverSlowDownFactorMin, rival.slowDownWhenClose) = (8, 0.0001f, 1.3f);
        rival.FollowTarget();
        racerPlayer.SetRacerAhead(rival);
        manager.racerAIAhead = rival;
        IntroduceOpponent(rival);
        // As a child of the rival the leeward travels with him, so its ground touch and the rider
        // of its picture have to change along with it.
        manager.leeward.sceneObject.SetParent(rival.sceneObject);
        manager.leeward.groundTouch = manager.leeward.picture.rider = rival.controller.figure;
    }

    void InstantiateDomestiqueAhead()
    {
        var ahead = manager.GetFirstCyclistAhead();
        var place = ahead.transform.position;
        racerAIMain.MoveForwardByColliderSize(RoomForOne);
        // If both are the same rider, he must not move twice.
        if (ahead != racerAIMain) ahead.MoveForwardByColliderSize(RoomForOne);
        var mate = Place(domestique.Instantiate(), place, "Domestique ");
        mate.GenerateRacerNameByCountry(Player.instance?.country ?? NoCountry);
        DressCyclist(mate, track.isTutorial, isOpponent: false);
    }

    /// <summary>The first one is the strongest; the others sprint weaker and weaker.</summary>
    void InstantiateAIsBehind()
    {
        var random = SprintManager.random;
        // The loop lowers these local copies, so the template keeps its own speed for the next
        // race.
        var (factor, maneuver) = (track.enemy_behind_sprint_speed, aiFollower.sample.followingManeuverSpeed);
        for (var i = 0; i < track.cyclists_behind_amount; i++)
        {
            if (i >= spawnPointsBehind.Count)
            {
                Log.Warning(
                    "There are not enough spawnPoints for the cyclist behind the player and the remaining cyclist will not be "
                        + "instantiated. Consider adding more spawn points.");
                return;
            }
            var rival = Place(aiFollower.Instantiate(), spawnPointsBehind[i], "");
            rival.target = racerPlayer;
            rival.playerSprintDelay = track.enemy_behind_start_time ?? rival.playerSprintDelay;
            rival.followingManeuverSpeed = maneuver;
            // The running factor may fall below zero, but what a rider gets may not. From 1, with
            // a drop of 0.1 each time, the riders get 1, 0.9 and 0.8.
            rival.sprintSpeedFactor = MathF.Max(factor, 0);
            if (i == 0) rival.wornOutAfterSprint = track.enemy_behind_wornout_time ?? -1;
            factor -= random.Between(track.sprint_speed_factor_decrease_minimum, track.sprint_speed_factor_decrease_maximum);
            // If the first one can wear out, the second gets 0.9 at most, however small the drop
            // was.
            if (i == 0 && track.enemy_behind_wornout_time != null) factor = MathF.Min(factor, 0.9f);
            maneuver -= random.Between(0.02f, 0.05f);
            IntroduceOpponent(rival);
        }
    }

    void AdjustPlayersCyclist()
    {
        racerPlayer.SetRacerNameAndCountry(Player.instance?.name ?? "", Player.instance?.country ?? NoCountry);
        DressCyclist(racerPlayer, track.isTutorial, isOpponent: false);
    }

    void IntroduceOpponent(Racer racer)
    {
        racer.GenerateRacerNameByCountry(GenerateRandomCountry());
        DressCyclist(racer, track.isTutorial, isOpponent: true);
    }

    /// <summary>
    /// One counter runs through the roles, so no number comes twice in a race: the names end in
    /// "Ahead (0)", "Domestique (1)" and then "(2)" for the first chaser.
    /// </summary>
    static T Place<T>(T racer, Vector3 place, string role) where T : Racer
    {
        racer.sceneObject.name += $" {role}({id++})";
        racer.myRigidbody.Teleport(place);
        return racer;
    }
}
