namespace GameCoreEngine;

/// <summary>The game's only "now": a wrong device clock neither hides nor unlocks anything.</summary>
public static class ServerTime
{
    static TimeSpan difference;

    public static DateTime UtcNow => DateTime.UtcNow + difference;

    /// <param name="serverTime">The time in the server's reply.</param>
    /// <param name="dtt">Milliseconds from sending the request to having its reply.</param>
    public static void UpdateTime(DateTime serverTime, float dtt)
    {
        var half = MathF.Round(dtt * 0.5f, MidpointRounding.AwayFromZero);
        difference = serverTime.AddMilliseconds(half) - DateTime.UtcNow;
    }
}
