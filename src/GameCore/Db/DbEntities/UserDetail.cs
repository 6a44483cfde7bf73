/*
 * Carries another player's profile as one query result, plain numbers beside nested cyclists,
 * club, tech trees and medals.
 */
namespace GameCoreEngine;

/// <summary>What a player sees of another.</summary>
public class UserDetail
{
    public string name;
    public string country;
    public int highest_power;
    /// <summary>
    /// Null stands for no position, so test it before comparing ranks.
    /// </summary>
    public int? topLeaderboardPosition;
    public int techs_researched;
    public int achievementLevelTotal;
    public int pvpDailyWins;
    public int pvpMonthlyWins;
    public int? lastFinishedTrackId;
    public int tech_bike_count;
    public bool canBeInvited;
    public List<CyclistDb> cyclists;
    public ClubDb? club;
    public List<TechTreeRecordDb> userTechTrees;
    public List<MedalDb> medals;

    /// <summary>
    /// Cyclists, club and tech trees are asked for through sections meant for this view; whatever
    /// those leave out stays at its default in the nested objects.
    /// </summary>
    public static List<QuerySection> GetQuerySectionComplete() =>
    [
        "name", "country", "techs_researched", "achievementLevelTotal", "highest_power", "topLeaderboardPosition", "pvpDailyWins",
        "pvpMonthlyWins", "lastFinishedTrackId", "tech_bike_count", "canBeInvited",
        new("cyclists", CyclistDb.GetQuerySectionForOtherPlayerInfo()),
        new("club", ClubDb.GetQuerySectionForUserDetail()),
        new("userTechTrees", TechTreeRecordDb.GetQuerySectionForOtherPlayerInfo()),
        new("medals", MedalDb.GetQuerySection()),
    ];
}
