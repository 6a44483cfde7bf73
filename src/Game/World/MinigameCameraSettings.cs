namespace Game;

/// <summary>One way to film a race. Angles in degrees: x pitches down, y turns right, z rolls to the left.</summary>
public sealed record MinigameCameraSettings
{
    public Vector3 startCameraPosition { get; init; } = new(-2.6f, 1.5f, 5.2f);
    public Vector3 startCameraRotation { get; init; } = new(6, 156, 0);
    public Vector3 followCameraRotation { get; init; } = new(11.2f, -0.7f, 0);
    public Vector3 sprintCameraRotation { get; init; } = new(-2.7f, 8, -4.5f);
    /// <summary>0 to 1 from the upper left corner.</summary>
    public Vector2 sprintCameraScreenXY { get; init; } = new(0.68f, 0.56f);
    public Vector3 sprintCameraOffset { get; init; } = new(0, 0.95f, 0);
    public float sprintCameraDistance { get; init; } = 3.3f;
}
