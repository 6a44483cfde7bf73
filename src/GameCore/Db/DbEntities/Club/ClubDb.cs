/*
 * Holds a club's data and answers questions about its upgrades and benefits. Upgrades are stored
 * as ids only, so the upgrade methods resolve them through ClubRules against Defs.clubUpgradeDefs,
 * which must be loaded first. The query methods each ask for a different part of the club. What a
 * query leaves out keeps its initial value, so which answers can be relied on depends on the query
 * that filled the object.
 */
namespace GameCoreEngine;

/// <summary>A club as the server keeps it.</summary>
public class ClubDb
{
    public int id;
    public string name;
    public string description;
    public string country;
    public int power;
    /// <summary>Progress of the whole club, in the order of the definition's objectiveIds.</summary>
    public List<int> objective_status;
    /// <summary>
    /// Null where the query did not ask for members; HasClubMemberDetails covers that case.
    /// </summary>
    public List<ClubMemberDb>? clubMembers;
    public int ranking;
    public int clubPoints;
    public int min_member_power;
    public int member_count;
    public int max_member_count;
    public int prestige_points;
    public int max_prestige_points;
    /// <summary>The reached level of every bought kind of upgrade.</summary>
    public List<int> currentUpgradeIds = [];
    public List<ClubBenefitDb> clubClubBenefits = [];
    /// <summary>1 is the highest league, 0 is none.</summary>
    public int leagueRank;
    public int group;
    public int league_points;
    public int claimablePrestigePointsAmount;
    public CvcLastRoundResultDb? lastRoundResult;

    /// <summary>
    /// A club without a power training upgrade gets 0.
    /// </summary>
    public int GetPowerFromClubUpgrades() => GetCurrentUpgradeDefOfType(ClubUpgradeEffectType.POWER_TRAINING)?.value ?? 0;

    public ClubUpgradeDef? GetCurrentUpgradeDefOfType(ClubUpgradeEffectType type) =>
        ClubRules.CurrentUpgrade(this, type, Defs.clubUpgradeDefs);

    public ClubUpgradeDef? GetNextUpgradeDefOfType(ClubUpgradeEffectType type) =>
        ClubRules.NextUpgrade(this, type, Defs.clubUpgradeDefs);

    /// <summary>
    /// Before the first purchase this gives the definition of level 1, so a result does not prove
    /// that the club owns the upgrade; HasClubUpgrade tells that. It is null only when nothing is
    /// bought and the type has no level 1.
    /// </summary>
    public ClubUpgradeDef? GetCurrentOrFirstUpgradeDefOfType(ClubUpgradeEffectType type) =>
        GetCurrentUpgradeDefOfType(type) ?? Defs.clubUpgradeDefs.Find(def => def.type == type && def.level == 1);

    public bool HasClubUpgrade(ClubUpgradeDef upgrade) => currentUpgradeIds.Contains(upgrade.id);

    /// <summary>The one that lasts longest, which may be over already.</summary>
    public ClubBenefitDb? GetBenefitOfType(ClubBenefitEffectType type) =>
        clubClubBenefits.Where(benefit => benefit.clubBenefit.type == type).MaxBy(benefit => benefit.expiresAt);

    /// <summary>
    /// Looks at the first member only and takes him as a sample for the rest. A null list, an empty
    /// list and a first member whose user_id is null or empty all give false, without throwing.
    /// </summary>
    public bool HasClubMemberDetails() => clubMembers is [{ user_id.Length: > 0 }, ..];

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "name", "description", "country", "power", "objective_status",
        new("clubMembers", ClubMemberDb.GetQuerySection()),
        "min_member_power", "member_count", "max_member_count", "prestige_points", "max_prestige_points", "currentUpgradeIds",
        new("clubClubBenefits", ClubBenefitDb.GetQuerySection()),
        "leagueRank", "group", "league_points", "claimablePrestigePointsAmount",
    ];

    public static List<QuerySection> GetQuerySectionWithRanking() => [.. GetQuerySection(), "ranking"];

    public static List<QuerySection> GetQuerySectionWithRankingAndPreviousCvcRound() =>
    [
        .. GetQuerySectionWithRanking(),
        new("lastRoundResult", CvcLastRoundResultDb.GetQuerySection()),
        "currentUpgradeIds",
        new("clubClubBenefits", ClubBenefitDb.GetQuerySection()),
        "claimablePrestigePointsAmount",
    ];

    public static List<QuerySection> GetQuerySectionForUserDetail() => ["id", "name", "ranking", "leagueRank", "group"];

    /// <summary>
    /// Upgrades and benefits are not asked for, so those lists stay empty on such a club, and
    /// GetPowerFromClubUpgrades gives 0 whatever the club has bought. Without member details the
    /// spread adds nothing.
    /// </summary>
    public static List<QuerySection> GetQuerySectionForLeaderboard(bool includeMemberDetails) =>
    [
        "id", "name", "description", "country", "power", "min_member_power", "member_count", "max_member_count",
        "clubPoints", "leagueRank", "group",
        .. includeMemberDetails ? GetQuerySectionMembersOnly() : [],
    ];

    /// <summary>
    /// The members' fields here come from the leaderboard's own selection and not from the one in
    /// GetQuerySection. The club's objective progress travels with them.
    /// </summary>
    public static List<QuerySection> GetQuerySectionMembersOnly() =>
        ["objective_status", new("clubMembers", ClubMemberDb.GetQuerySectionForClubLeaderboard())];

    public static List<QuerySection> GetQuerySectionForClubsInLeagueGroup() =>
        ["id", "name", "country", "power", "league_points", "leagueRank", "group"];

    /// <summary>
    /// The two flags let a caller fetch only the half that it lacks. Neither half contains the
    /// club's id, so the caller has to know it already, and with both flags false the list is
    /// empty.
    /// </summary>
    public static List<QuerySection> GetQuerySectionForClubDetailPopup(bool clubData, bool membersData)
    {
        List<QuerySection> sections = [];
        if (clubData)
            sections.AddRange(["name", "description", "country", "power", "league_points", "min_member_power", "member_count",
                "max_member_count", "clubPoints", "leagueRank", "group"]);
        if (membersData) sections.AddRange(GetQuerySectionMembersOnly());
        return sections;
    }
}
