namespace Game;

/// <summary>How one race went, for whoever tunes them. It stays on this machine.</summary>
[Serializable]
public sealed class MinigameLytics
{
    public long sessionId;
    public int playerLevel;
    /// <summary>-1 where nobody said how strong the team is.</summary>
    public int powerBalance;
    public int trackId;
    public float avgFramerate, stDev;
    /// <summary>The part of the time behind others that was spent in their slipstream.</summary>
    public float? leewardAcc;
    /// <summary>Metres a second in the sprint, whatever its name says.</summary>
    public float? sprintSpeedAvgPercentage;
    /// <summary>The speed that taps would have added if there were no top speed.</summary>
    public float? sprintSpeedOverflowed;
    public int sprintTapsAmount, sprintTapsOver95Amount;
    public float? staminaBetweenPhases;
    /// <summary>1 for a win, else the place; 0 for a race that was left.</summary>
    public short result;
    public DateTime startTime;
    /// <summary>Milliseconds.</summary>
    public float timeDuration, timePlaying;
}
