namespace GameCoreEngine;

public class CvcRoundDb
{
    public int id;
    public DateTime startAt;
    public DateTime endAt;

    public bool isActive => IsActive(ServerTime.UtcNow);

    /// <summary>Both ends belong to the round.</summary>
    public bool IsActive(DateTime now) => now >= startAt && now <= endAt;

    public static List<QuerySection> GetQuerySection() => ["id", "startAt", "endAt"];
}

/// <summary>How the club did in the round before.</summary>
public class CvcLastRoundResultDb
{
    /// <summary>0 is no place.</summary>
    public int placement;
    public int leagueRank;
    public int group;
    public int prestigePointsGain;
    public int clubCoinsGain;

    public static List<QuerySection> GetQuerySection() =>
        ["placement", "leagueRank", "group", "prestigePointsGain", "clubCoinsGain"];
}
