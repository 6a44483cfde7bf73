namespace Engine;

/// <summary>Game time follows the time scale and stands still in a pause; real time never does.</summary>
public enum Clock { Game, Real }

public static class Time
{
    public static float deltaTime { get; private set; }
    public static float unscaledDeltaTime { get; private set; }
    /// <summary>
    /// Seconds since the start of the program, which may run for weeks: after some days a float can't tell two frames apart.
    /// </summary>
    public static double time { get; private set; }
    public static double unscaledTime { get; private set; }
    public static int frameCount { get; private set; }
    public static float timeScale { get; set; } = 1;
    /// <summary>Length of a physics step in game seconds. 0 stops physics.</summary>
    public static float fixedDeltaTime { get; set; } = 0.02f;
    /// <summary>How far this frame lies between the last two physics steps, 0 to 1.</summary>
    public static float betweenSteps { get; internal set; }

    public static float Delta(Clock clock) => clock == Clock.Game ? deltaTime : unscaledDeltaTime;
    public static double Now(Clock clock) => clock == Clock.Game ? time : unscaledTime;

    internal static void Advance(float seconds)
    {
        frameCount++;
        unscaledDeltaTime = seconds;
        unscaledTime += seconds;
        deltaTime = seconds * timeScale;
        time += deltaTime;
    }
}
