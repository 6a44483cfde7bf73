/*
 * Turns team and history rows into the entries of contest, leaderboard and history tables. Each
 * public constructor ends in the private one, which takes name, country and medals from the user,
 * and then adds the club's values. The classes that hold these entries sort the rows first, and
 * PvpLeaderboard later rewrites score and position in place.
 */
namespace GameCoreEngine;

/// <summary>A row of a contest's table.</summary>
public class PvpContestant
{
    public string userId { get; set; }
    public string name { get; set; }
    public string country { get; set; }
    /// <summary>From 1.</summary>
    public int position { get; set; }
    public int score { get; set; }
    public List<MedalDb> medals { get; set; }
    /// <summary>
    /// Null for a team without a club, as are league_rank and group.
    /// </summary>
    public string? club_name { get; set; }
    public int? league_rank { get; set; }
    public int? group { get; set; }
    public UserDb user;

    /// <summary>In the table of one fight.</summary>
    public PvpContestant(PvpTeamDb team) : this(team.user, team.userId, team.position, team.score) =>
        (club_name, league_rank, group) = (team.club?.name, team.club?.leagueRank, team.club?.group);

    /// <summary>On the leaderboard of a period.</summary>
    public PvpContestant(PvpTeamDb team, PvpLeaderboardType type) : this(team) => score = GetScoreOfType(team, type);

    /// <summary>In the table of a period that is over.</summary>
    public PvpContestant(PvpContestantDb row, PvpHistoryLeaderboardType type) : this(row.user, row.user.id, row.position, row.score) =>
        (club_name, league_rank, group) = (row.club_name, row.league_rank, row.group);

    PvpContestant(UserDb user, string userId, int position, int score)
    {
        (this.user, this.userId, this.position, this.score) = (user, userId, position, score);
        (name, country, medals) = (user.name, user.country, user.medals);
    }

    /// <summary>
    /// Throws for any other type, so a new PvpLeaderboardType needs a case here before a
    /// leaderboard can be built from it.
    /// </summary>
    public static int GetScoreOfType(PvpTeamDb team, PvpLeaderboardType type) => type switch
    {
        PvpLeaderboardType.DAY => team.dailyScore,
        PvpLeaderboardType.WEEKLY => team.weeklyScore,
        PvpLeaderboardType.MONTH => team.monthlyScore,
        _ => throw new NotImplementedException($"Pvp type {type} not implement"),
    };
}
