namespace Game;

/// <summary>How the races of a day went.</summary>
[Serializable]
public sealed class DailyRaceLocalStorage : LocalStore<DailyRaceLocalStorage>, IStoreName
{
    public static string? FILE_NAME => OfAccount(nameof(DailyRaceLocalStorage));

    public int winCount, loseCount;
    /// <summary>On this machine's clock.</summary>
    public DateTime lastRaceTime;

    /// <summary>How many have ended like this today.</summary>
    public int RaceFinished(bool won, int timesSimulated)
    {
        var now = DateTime.Now;
        if (now.Date > lastRaceTime.Date) winCount = loseCount = 0;
        if (won) winCount += timesSimulated;
        else loseCount += timesSimulated;
        lastRaceTime = now;
        Save();
        return won ? winCount : loseCount;
    }

    public int GetTodayResultCount(bool win) => DateTime.Now.Date != lastRaceTime.Date ? 0 : win ? winCount : loseCount;
}
