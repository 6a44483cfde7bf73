/*
 * Shapes the answers to three actions in the contests: a single fight, a multi fight and the
 * purchase of a team slot. Both fight answers also bring the next opponents, so these need no
 * request of their own.
 */
namespace GameCoreEngine;

public class PvpSingleFightResponse
{
    /// <summary>
    /// Same type as nextOpponents, but filled differently: results have position and score without
    /// power, nextOpponents have power without position and score.
    /// </summary>
    public List<PvpTeamDb> results;
    public List<PvpTeamDb> nextOpponents;

    public static List<QuerySection> GetQuerySection() =>
    [
        new("results", PvpTeamDb.GetFightQuerySection()),
        new("nextOpponents", PvpTeamDb.GetNextOpponentQuerySection()),
    ];
}

public class PvpMultiFightResponse
{
    /// <summary>Of all fights together.</summary>
    public int pointsScored;
    /// <summary>
    /// Sums by place; the table of each single fight is not asked for.
    /// </summary>
    public List<PvpMultiFightPlacementResult> placementResults;
    public List<PvpTeamDb> nextOpponents;

    public static List<QuerySection> GetQuerySection() =>
    [
        "pointsScored",
        new("placementResults", PvpMultiFightPlacementResult.GetQuerySection()),
        new("nextOpponents", PvpTeamDb.GetNextOpponentQuerySection()),
    ];
}

/// <summary>The fights of a multi fight that ended at one place.</summary>
public class PvpMultiFightPlacementResult
{
    public int placement;
    public int numberOfWins;
    public int points;

    public static List<QuerySection> GetQuerySection() => ["placement", "numberOfWins", "points"];
}

public class BuyPvpSlotResponse
{
    /// <summary>The bonus slots after the purchase.</summary>
    public int slotsUnlocked;
    /// <summary>The price paid.</summary>
    public Resource resource;

    public static List<QuerySection> GetQuerySection() => ["slotsUnlocked", new("resource", Resource.GetQuerySection())];
}
