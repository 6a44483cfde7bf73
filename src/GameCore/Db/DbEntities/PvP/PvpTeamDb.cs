/*
 * Serves several queries with one class, and each query fills only some of its fields. A number
 * that was not asked for stays 0, so a power of 0 after a fight query says nothing about the
 * player.
 */
namespace GameCoreEngine;

/// <summary>A player in the contests: a row of a table, or an opponent to come.</summary>
public class PvpTeamDb
{
    public string userId;
    public int tier;
    public int power;
    public int level;
    public string? teamData;
    public int dailyScore;
    public int weeklyScore;
    public int monthlyScore;
    public int position;
    /// <summary>In the table of one fight.</summary>
    public int score;
    public UserDb user;
    public ClubDb? club;

    public static List<QuerySection> GetStartupQuerySection() => ["dailyScore", "weeklyScore", "monthlyScore"];

    /// <summary>
    /// For DAY this asks for userId, dailyScore, position, user and club; weeklyScore and
    /// monthlyScore stay 0.
    /// </summary>
    public static List<QuerySection> GetLeaderboardQuerySection(PvpLeaderboardType type) =>
        ["userId", GetScoreAttrbute(type), "position", .. GetPlayerSections()];

    public static List<QuerySection> GetFightQuerySection() => ["userId", "position", "score", .. GetPlayerSections()];

    public static List<QuerySection> GetNextOpponentQuerySection() => ["userId", "power", .. GetPlayerSections()];

    /// <summary>
    /// The names must equal the score fields above. A type without a case throws while the query is
    /// being built.
    /// </summary>
    public static string GetScoreAttrbute(PvpLeaderboardType type) => type switch
    {
        PvpLeaderboardType.DAY => "dailyScore",
        PvpLeaderboardType.WEEKLY => "weeklyScore",
        PvpLeaderboardType.MONTH => "monthlyScore",
        _ => throw new NotImplementedException($"Pvp type {type} not implement"),
    };

    /// <summary>
    /// The user comes without his id here; userId of the row identifies him.
    /// </summary>
    static QuerySection[] GetPlayerSections() =>
    [
        new("user", ["name", "country", new("medals", MedalDb.GetQuerySection())]),
        new("club", ClubDb.GetQuerySectionForUserDetail()),
    ];
}
