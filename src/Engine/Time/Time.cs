namespace Engine;

/// <summary>Game time follows the time scale and stands still in a pause; real time never does.</summary>
public enum Clock { Game, Real }

public static class Time
{
    static double exactTime, exactUnscaledTime;

    public static float deltaTime { get; private set; }
    public static float unscaledDeltaTime { get; private set; }
    public static float time => (float)exactTime;
    public static float unscaledTime => (float)exactUnscaledTime;
    public static int frameCount { get; private set; }
    public static float timeScale { get; set; } = 1;
    /// <summary>Length of a physics step in game seconds. 0 stops physics.</summary>
    public static float fixedDeltaTime { get; set; } = 0.02f;
    /// <summary>How far this frame lies between the last two physics steps, 0 to 1.</summary>
    public static float betweenSteps { get; internal set; }

    public static float Delta(Clock clock) => clock == Clock.Game ? deltaTime : unscaledDeltaTime;
    /// <summary>Frames add up without the error that a float would have gathered after some hours.</summary>
    internal static double ExactNow(Clock clock) => clock == Clock.Game ? exactTime : exactUnscaledTime;
    public static float Now(Clock clock) => clock == Clock.Game ? time : unscaledTime;

    internal static void Advance(float seconds)
    {
        frameCount++;
        unscaledDeltaTime = seconds;
        exactUnscaledTime += seconds;
        deltaTime = seconds * timeScale;
        exactTime += deltaTime;
    }
}
