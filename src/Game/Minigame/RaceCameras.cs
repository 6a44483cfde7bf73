namespace Game;

/// <summary>The ways to film a race. The second one is the plain one.</summary>
static class RaceCameras
{
    public static readonly List<MinigameCameraSettings> usual =
    [
        new(),
        new() { startCameraPosition = new(-0.22f, 2.6f, -4.55f), startCameraRotation = new(11.2f, -0.7f, 0),
            sprintCameraRotation = new(6, 2, 0), sprintCameraScreenXY = new(0.5f, 0.62f), sprintCameraDistance = 5.2f },
        new() { startCameraPosition = new(2.8f, 1.3f, 4.6f), startCameraRotation = new(4, -150, 0),
            sprintCameraRotation = new(-2.7f, -8, 4.5f), sprintCameraScreenXY = new(0.34f, 0.56f) },
    ];

    /// <summary>High over the road.</summary>
    public static readonly List<MinigameCameraSettings> special =
        [new() { followCameraRotation = new(16, 0, 0), sprintCameraRotation = new(14, 0, 0), sprintCameraScreenXY = new(0.5f, 0.62f),
            sprintCameraDistance = 6 }];
}
