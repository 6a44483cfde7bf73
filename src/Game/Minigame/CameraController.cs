namespace Game;

/// <summary>
/// Films the race: a look at the riders' faces, then from behind, low in the sprint, and the winner from the front.
/// </summary>
public sealed class CameraController : Component
{
    public enum State { Start, Follow, Sprint, Victory }

    const float FollowAfter = 0.1f;

    /// <summary>Entry 1 is the plain one: it is used where the player switched the others off.</summary>
    public List<MinigameCameraSettings> cameraSettingsList = [];
    /// <summary>Reached by types below -1 only.</summary>
    public List<MinigameCameraSettings> specialCameraSettingsList = [];
    public MinigameCameraSettings? cameraSettings;
    public CameraBrain? mainCameraBrain;

    readonly float[] blends = [0, 1.6f, 0.8f, 0.7f];
    float? followIn;
    RiderFigure player;
    RiderFigure? winner;
    bool raceFinished;

    public State state { get; private set; }

    protected override void OnCreated()
    {
        player = SprintManager.instance!.racerPlayer.controller.figure;
        SprintManager.instance.finish.racerFinished += OnRacerFinished;
        Finish.lost += OnRaceLost;
        if (cameraSettings == null) SetCameraType(-1);
    }

    protected override void OnDestroyed() => Finish.lost -= OnRaceLost;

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
    }

    /// <summary>The picture stays while the scene is left.</summary>
    public void OnRaceLost(bool forcedQuit, int place)
    {
        if (forcedQuit && mainCameraBrain != null) mainCameraBrain.enabled = false;
    }

    protected override void OnFrame()
    {
        if (followIn == null || !SprintManager.instance!.isRacing) return;
        followIn -= Time.deltaTime;
        if (followIn > 0) return;
        followIn = null;
        Show(State.Follow);
    }

    void Show(State next)
    {
        state = next;
        mainCameraBrain?.Switch(Film(next), blends[(int)next]);
        SprintManager.instance!.world.SetMood(next is State.Sprint or State.Victory, next == State.Victory);
    }

    Func<Shot> Film(State next) => next switch
    {
        State.Start => () => RaceShots.Start(player, cameraSettings!),
        State.Follow => () => RaceShots.Follow(player, cameraSettings!),
        State.Sprint => () => RaceShots.Sprint(player, cameraSettings!),
        _ => () => RaceShots.Victory(winner!),
    };
}
