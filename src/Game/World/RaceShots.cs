namespace Game;

/// <summary>
/// Where the cameras of a race stand, for <see cref="CameraBrain.Switch"/>: brain.Switch(() => RaceShots.Follow(rider, settings)).
/// </summary>
public static class RaceShots
{
    /// <summary>In front of the rider, who looks at us before the start.</summary>
    public static Shot Start(RiderFigure rider, MinigameCameraSettings settings) =>
        Shot.Turned(rider.place + settings.startCameraPosition, settings.startCameraRotation, 50);

    const float FollowBehind = 4.55f, FollowAngle = 58;

    /// <summary>Behind and above: the horizon at a third of the height, the wheels above the lower part of the interface.</summary>
    public static Shot Follow(RiderFigure rider, MinigameCameraSettings settings) =>
        Shot.Turned(rider.place + new Vector3(-0.22f, 2.60f, -FollowBehind), settings.followCameraRotation, FollowAngle);

    /// <summary>Metres across the road at which it still has the rider and one who is some metres ahead of him in the picture.</summary>
    public static float SeenApart(float ahead) =>
        MathF.Tan(FollowAngle / 2 * MathF.PI / 180) * Screen.pixels.X / Screen.pixels.Y * (2 * FollowBehind + ahead);

    /// <summary>Low and rolled, three-quarters from behind.</summary>
    public static Shot Sprint(RiderFigure rider, MinigameCameraSettings settings) =>
        Shot.Framing(rider.place + settings.sprintCameraOffset, settings.sprintCameraScreenXY, settings.sprintCameraDistance,
            settings.sprintCameraRotation, 64);

    /// <summary>From the front: arms up, the arch and the stands behind.</summary>
    public static Shot Victory(RiderFigure rider) =>
        new(rider.place + new Vector3(-0.95f, 1.0f, 4.4f), rider.place + new Vector3(0.02f, 1.72f, -2), 52, new(0.04f, 1, 0));
}
