/*
 * Shapes the server's answers to league fights. A single fight comes as CvcFightResultInfoDb and a
 * race against all opponents as CvcFightResultsInfoDb; both wrap CvcFightResultDb and bring a
 * fresh list of enemies. Each result holds a CvcReportDb, which adds the round and the two sides,
 * so the query sections nest several levels deep.
 */
namespace GameCoreEngine;

public class CvcFightResultDb
{
    public bool hasWon;
    public int leaguePointsGain;
    public List<Resource> rewards;
    public CvcReportDb report;

    /// <summary>
    /// The rewards are requested by bare name, without a nested section, unlike the report.
    /// </summary>
    public static List<QuerySection> GetQuerySection() =>
        ["hasWon", "leaguePointsGain", "rewards", new("report", CvcReportDb.GetQuerySection())];
}

/// <summary>The answer to one fight.</summary>
public class CvcFightResultInfoDb
{
    public CvcFightResultDb result;
    public List<ClubMemberDb> refreshedEnemies;

    public static List<QuerySection> GetQuerySection() =>
    [
        new("result", CvcFightResultDb.GetQuerySection()),
        new("refreshedEnemies", ClubMemberDb.GetQuerySection()),
    ];
}

/// <summary>The answer to a race against all opponents.</summary>
public class CvcFightResultsInfoDb
{
    public List<CvcFightResultDb> results;
    public List<ClubMemberDb> refreshedEnemies;

    public static List<QuerySection> GetQuerySection() =>
    [
        new("results", CvcFightResultDb.GetQuerySection()),
        new("refreshedEnemies", ClubMemberDb.GetQuerySection()),
    ];
}

/// <summary>
/// One fight as seen from the challenger: isWin is the challenger's result. The challenger is
/// identified by a number, the opponent by a user id.
/// </summary>
public class CvcReportDb
{
    public int cvcRoundId;
    public int challengerId;
    public string opponentUserId;
    /// <summary>The challenger has won.</summary>
    public bool isWin;
    public int leaguePointsGain;
    public DateTime createdAt;
    public CvcRoundDb cvcRound;
    public UserDb opponent;
    public ClubMemberDb challenger;

    /// <summary>
    /// The opponent comes as a bare user, the challenger as a club member whose own section nests
    /// the user. Both users are requested with the same fields.
    /// </summary>
    public static List<QuerySection> GetQuerySection() =>
    [
        "cvcRoundId", "challengerId", "opponentUserId", "isWin", "leaguePointsGain", "createdAt",
        new("cvcRound", CvcRoundDb.GetQuerySection()),
        new("opponent", UserDb.GetQuerySectionForClubMember()),
        new("challenger", ClubMemberDb.GetQuerySection()),
    ];
}
