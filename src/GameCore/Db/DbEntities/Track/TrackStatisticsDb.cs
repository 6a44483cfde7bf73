namespace GameCoreEngine;

/// <summary>The player's races on a track: played as a sprint, or simulated.</summary>
public class TrackStatisticsDb
{
    public int trackId;
    public int racesPlayed;
    public int racesWon;
    public int simulatedPlayed;
    public int simulatedWon;
    public bool claimedFirstReward;

    public TrackStatisticsDb() { }
    public TrackStatisticsDb(int trackId) => this.trackId = trackId;

    public static List<QuerySection> GetQuerySection() =>
        ["trackId", "racesPlayed", "racesWon", "simulatedPlayed", "simulatedWon", "claimedFirstReward"];
}

public class SuperTrackStatisticsDb : TrackStatisticsDb
{
    /// <summary>From 0.</summary>
    public int cycle;
    public int cycleWins;

    public SuperTrackStatisticsDb() { }
    public SuperTrackStatisticsDb(int trackId) : base(trackId) { }

    public static new List<QuerySection> GetQuerySection() =>
        ["trackId", "racesPlayed", "racesWon", "simulatedPlayed", "simulatedWon", "cycle", "cycleWins"];
}

/// <summary>The team last saved for a track.</summary>
public class TrackTeamDb
{
    public int trackId;
    /// <summary>Ids of riders, the main one first.</summary>
    public int[]? team;

    public TrackTeamDb() { }
    public TrackTeamDb(int trackId) => this.trackId = trackId;

    public static List<QuerySection> GetQuerySection() => ["trackId", "team"];
}

public class TrackCompletedResponse
{
    public int gold;
    public int experience;

    public static List<QuerySection> GetQuerySection() => ["gold", "experience"];
}
