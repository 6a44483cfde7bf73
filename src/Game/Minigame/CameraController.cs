namespace Game;

/// <summary>
/// Films the race: a look at the riders' faces, then from behind, low in the sprint, and the winner from the front.
/// </summary>
public sealed class CameraController : Component
{
    public enum State { Start, Follow, Sprint, Victory }

    const float FollowAfter = 0.1f;
    /// <summary>The camera swings after the rider: how quickly, and how far it leans with him.</summary>
    const float Agility = 7, Leaning = 0.0025f;
    /// <summary>Speed opens the view: degrees for each m/s above the base speed.</summary>
    const float Widening = 0.7f;
    /// <summary>Metres by which it moves from the player towards the rider ahead: further, and he is out of the picture.</summary>
    const float MostAside = 0.9f;
    /// <summary>
    /// Metres by which it stays behind and degrees by which it opens where the two are far apart. Others ride right behind it.
    /// </summary>
    const float MostBack = 1.2f, MostOpen = 30;
    /// <summary>Metres beside a rider that belong to him, and those within which the camera draws back.</summary>
    const float RiderRoom = 0.5f, DrawBackWithin = 4;

    /// <summary>Entry 1 is the plain one: it is used where the player switched the others off.</summary>
    public List<MinigameCameraSettings> cameraSettingsList = [];
    /// <summary>Reached by types below -1 only.</summary>
    public List<MinigameCameraSettings> specialCameraSettingsList = [];
    public MinigameCameraSettings? cameraSettings;
    public CameraBrain? mainCameraBrain;

    readonly float[] blends = [0, 2.2f, 0.9f, 0.9f];
    float? followIn;
    RacerPlayer racer;
    RiderFigure player;
    RiderFigure? winner;
    float aside, wideness, distance;
    bool raceFinished;

    public State state { get; private set; }

    protected override void OnCreated()
    {
        racer = SprintManager.instance!.racerPlayer;
        player = racer.controller.figure;
        SprintManager.instance.finish.racerFinished += OnRacerFinished;
        Follow(() => Finish.lost += OnRaceLost, () => Finish.lost -= OnRaceLost);
        if (cameraSettings == null) SetCameraType(-1);
    }

    /// <summary>-1 for any of the usual ways to film, 0 and up for one of them, below -1 for a special one.</summary>
    public void SetCameraType(int cameraType)
    {
        ApplyCameraSettings(cameraType switch
        {
            -1 => cameraSettingsList[SprintManager.random.Next(cameraSettingsList.Count)],
            < -1 => specialCameraSettingsList[Math.Min(-cameraType - 2, specialCameraSettingsList.Count - 1)],
            _ => cameraSettingsList[Math.Min(cameraType, cameraSettingsList.Count - 1)],
        });
        StartCamera();
    }

    public void ApplyCameraSettings(MinigameCameraSettings settings) => cameraSettings = settings;

    public void StartCamera()
    {
        Show(State.Start);
        followIn = FollowAfter;
    }

    public void OnSprintStarted()
    {
        followIn = null;
        Show(State.Sprint);
    }

    public void GoBackToStart() => Show(State.Follow);

    public void OnRacerFinished(Racer racer, bool isPlayer)
    {
        if (raceFinished) return;
        raceFinished = true;
        winner = racer.controller.figure;
        Show(State.Victory);
        SprintManager.instance!.world.confetti.Play();
    }

    /// <summary>The picture stays while the scene is left.</summary>
    public void OnRaceLost(bool forcedQuit, int place)
    {
        if (forcedQuit && mainCameraBrain != null) mainCameraBrain.enabled = false;
    }

    protected override void OnFrame()
    {
        var (goal, apart) = (player.place.X, 0f);
        // The rider whom the player has to follow stays in the picture.
        if (state == State.Follow && racer.phase == Phase.Follow)
        {
            var ahead = SprintManager.instance!.GetFirstCyclistAhead();
            var way = ahead.x - goal;
            apart = Math.Clamp((MathF.Abs(way) - RaceShots.SeenApart(ahead.z - racer.z) + 2 * RiderRoom) / DrawBackWithin, 0, 1);
            var most = MostAside * (1 + 2 * apart);
            goal += Math.Clamp(way * 0.45f, -most, most);
        }
        aside += (goal - aside) * (1 - MathF.Exp(-Agility * Time.deltaTime));
        distance += (apart - distance) * (1 - MathF.Exp(-Agility / 2 * Time.deltaTime));
        var speed = MathF.Max(0, racer.currentSpeed - racer.controller.baseSpeed);
        wideness += (speed * Widening - wideness) * (1 - MathF.Exp(-Agility * Time.deltaTime));
        if (followIn == null || !SprintManager.instance!.isRacing) return;
        followIn -= Time.deltaTime;
        if (followIn > 0) return;
        followIn = null;
        Show(State.Follow);
    }

    void Show(State next)
    {
        var before = state;
        state = next;
        // From one side of the rider to the other the way leads past him.
        Func<Vector3>? around = before == State.Start || next == State.Victory ? () => player.place : null;
        // Another one's victory is too far away to go there.
        mainCameraBrain?.Switch(Film(next), winner != null && winner != player ? 0 : blends[(int)next], around);
        var world = SprintManager.instance!.world;
        world.filmed = next == State.Victory ? winner : player;
        world.SetMood(next is State.Sprint or State.Victory, next == State.Victory, next == State.Start);
    }

    Func<Shot> Film(State next) => next switch
    {
        State.Start => () => RaceShots.Start(player, cameraSettings!),
        State.Follow => () => Swing(RaceShots.Follow(player, cameraSettings!)),
        State.Sprint => () => Swing(RaceShots.Sprint(player, cameraSettings!)),
        _ => () => RaceShots.Victory(winner!),
    };

    /// <summary>As if somebody rode behind with the camera in his hand.</summary>
    Shot Swing(in Shot shot)
    {
        Vector3 late = new(aside - player.place.X, 0, 0);
        return shot with
        {
            position = shot.position + late - new Vector3(0, 0, MostBack * distance), target = shot.target + late,
            up = shot.up + new Vector3(player.lean * Leaning, 0, 0), angle = shot.angle + wideness + MostOpen * distance,
        };
    }
}
