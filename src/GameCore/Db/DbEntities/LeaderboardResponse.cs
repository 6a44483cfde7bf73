namespace GameCoreEngine;

/// <summary>A row of the players' leaderboards.</summary>
public class LeaderboardResponse : IComparable<LeaderboardResponse>
{
    public string userId;
    public string name;
    /// <summary>What the board ranks by: the highest power, or the best finished track.</summary>
    public int value;
    public string country;
    public int placement;
    public int? roadmapId;
    public string? clubName;
    public int? clubLeagueRank;
    public int? clubGroup;
    public List<MedalDb> activeMedals;

    public int CompareTo(LeaderboardResponse? other) => other == null ? 1 : placement.CompareTo(other.placement);

    public static List<QuerySection> GetQuerySection() =>
    [
        "userId", "name", "value", "country", "placement", "roadmapId", "clubName", "clubLeagueRank", "clubGroup",
        new("activeMedals", MedalDb.GetQuerySection()),
    ];
}

/// <summary>A player on the board of an event.</summary>
public class EventLeaderboardResponse
{
    public string userId;
    public string name;
    public string country;
    public int tracksPassed;
    /// <summary>The place.</summary>
    public int order;
    public List<MedalDb> activeMedals = [];

    public static List<QuerySection> GetQuerySection() =>
        ["userId", "name", "country", "tracksPassed", "order", new("activeMedals", MedalDb.GetQuerySection())];
}

/// <summary>A club on the board of an event.</summary>
public class TopClubsEventLeaderboardResponse
{
    public int id;
    public string name;
    public int points;
    public int placement;
    public string country;
    public int leagueRank;
    public int group;
    public int memberCount;
    public int maxMemberCount;

    public static List<QuerySection> GetQuerySection() =>
        ["id", "name", "points", "placement", "country", "leagueRank", "group", "memberCount", "maxMemberCount"];
}
