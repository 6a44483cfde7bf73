namespace Game;

/// <summary>Where the cameras of a race stand, for <see cref="CameraBrain.Switch"/>: brain.Switch(() => RaceShots.Follow(rider, settings)).</summary>
public static class RaceShots
{
    /// <summary>In front of the rider, who looks at us before the start.</summary>
    public static Shot Start(RiderFigure rider, MinigameCameraSettings settings) =>
        Shot.Turned(rider.place + settings.startCameraPosition, settings.startCameraRotation, 50);

    /// <summary>Behind and above: the horizon at a third of the height, the wheels above the lower part of the interface.</summary>
    public static Shot Follow(RiderFigure rider, MinigameCameraSettings settings) =>
        Shot.Turned(rider.place + new Vector3(-0.22f, 2.60f, -4.55f), settings.followCameraRotation, 58);

    /// <summary>Low and rolled, three-quarters from behind.</summary>
    public static Shot Sprint(RiderFigure rider, MinigameCameraSettings settings) =>
        Shot.Framing(rider.place + settings.sprintCameraOffset, settings.sprintCameraScreenXY, settings.sprintCameraDistance,
            settings.sprintCameraRotation, 64);

    /// <summary>From the front: arms up, the arch and the stands behind.</summary>
    public static Shot Victory(RiderFigure rider) =>
        new(rider.place + new Vector3(-0.95f, 1.0f, 4.4f), rider.place + new Vector3(0.02f, 1.72f, -2), 52, new(0.04f, 1, 0));
}
