/*
 * Describes a finished league period with the player's place, his reward and the leaderboard. The
 * queries nest: the period asks for its contestants, and each contestant for his user and medals.
 */
namespace GameCoreEngine;

/// <summary>A league period that is over.</summary>
public class PvpHistoryDb
{
    /// <summary>
    /// Day, month and year together date the period.
    /// </summary>
    public int day;
    public int month;
    public int year;
    /// <summary>None where the player had no place.</summary>
    public Resource? reward;
    public bool rewardClaimed;
    public int position;
    public List<PvpContestantDb> leaderboard;

    public static List<QuerySection> GetQuerySection() =>
    [
        "day", "month", "year", "position",
        new("reward", Resource.GetQuerySection()),
        "rewardClaimed",
        new("leaderboard", PvpContestantDb.GetQuerySection()),
    ];
}

public class PvpContestantDb
{
    public int position;
    public int score;
    public UserDb user;
    public string? club_name;
    public int? league_rank;
    public int? group;

    /// <summary>
    /// Asks for four parts of the user only, so the rest of UserDb is not filled from here.
    /// </summary>
    public static List<QuerySection> GetQuerySection() =>
    [
        "position", "score",
        new("user", ["id", "name", "country", new("medals", MedalDb.GetQuerySection())]),
        "club_name", "league_rank", "group",
    ];
}
