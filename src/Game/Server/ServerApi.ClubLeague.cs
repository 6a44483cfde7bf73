/*
 * Covers the contests between clubs: the current round, the clubs in a league group, the team,
 * opponents, fights, boosters and rewards. Reading goes through Query, and whatever changes
 * something through Mutation or Repeatable. Answers are passed on as they come, null included, and
 * errors aren't caught.
 */
namespace Game;

/// <summary>Clubs against clubs.</summary>
public partial class ServerApi
{
    public Task<CvcRoundDb?> GetCurrentCvcRound() => Query<CvcRoundDb>("getCurrentCvcRound", CvcRoundDb.GetQuerySection());

    public Task<List<ClubDb>?> GetClubsInLeagueAndGroup(int leagueRank, int group) =>
        Query<List<ClubDb>>("getLeagueGroupClubs", ClubDb.GetQuerySection(), Args(("leagueRank", leagueRank), ("group", group)));

    /// <summary>
    /// Unlike GetClubsInLeagueAndGroup it sends neither league nor group, and it asks for a
    /// different selection of the club's members.
    /// </summary>
    public Task<List<ClubDb>?> GetClubsInLeagueAndGroupLastRound() =>
        Query<List<ClubDb>>("getCvcLeagueGroupClubsV2", ClubDb.GetQuerySectionForClubsInLeagueGroup());

    public Task<List<CvcReportDb>?> GetCvCReports() => Query<List<CvcReportDb>>("getCvCReports", CvcReportDb.GetQuerySection());
    public Task<List<ClubMemberDb>?> GetCvCFightableOpponents() =>
        Query<List<ClubMemberDb>>("getFightableCvCOpponents", ClubMemberDb.GetQuerySection());
    public Task<List<ClubMemberDb>?> GetCvCOpponents() => Query<List<ClubMemberDb>>("getCvCOpponents", ClubMemberDb.GetQuerySection());

    /// <summary>
    /// Sends the ids as one list under the name cyclists.
    /// </summary>
    public async Task<BaseResponse?> UpdateCvcTeam(List<int> cyclistIds) => await Repeatable("updateCvcTeam", Ids("cyclists", cyclistIds));

    public Task<List<ClubMemberDb>?> ResetClubEnemyPlayers(bool shouldCostEnergy) =>
        Mutation<List<ClubMemberDb>>("resetClubEnemyPlayers", ClubMemberDb.GetQuerySection(), ("shouldCostEnergy", shouldCostEnergy));

    public async Task<CvcFightResultInfoDb?> FightCvC(CvcFightInputDb input) =>
        await Mutation<CvcFightResultInfoDb>("cvcFight", CvcFightResultInfoDb.GetQuerySection(), Args(input.GetArguments()));

    /// <summary>
    /// Puts all fights into one request, each written by the same GetArguments as in FightCvC. One
    /// answer covers them together. An empty list isn't stopped here.
    /// </summary>
    public async Task<CvcFightResultsInfoDb?> FightAllCvc(List<CvcFightInputDb> inputs) =>
        await Mutation<CvcFightResultsInfoDb>("cvcFightAll", CvcFightResultsInfoDb.GetQuerySection(),
            new ArrayArgument("args", [.. inputs.Select(input => input.GetArguments())]));

    /// <summary>
    /// Hands over the enum value itself, whereas the club upgrades and benefits send the name as
    /// text.
    /// </summary>
    public Task<CvcBoosterDb?> BuyCvCBooster(CvCBoosterEffectType boosterType) =>
        Mutation<CvcBoosterDb>("buyCvCBooster", CvcBoosterDb.GetQuerySection(), Args(("cvcBoosterType", boosterType)));

    /// <summary>How many the player has.</summary>
    public Task<Resource?> GetClubCoins() => Query<Resource>("getClubCoins", Resource.GetQuerySection());
    /// <summary>
    /// A mutation, not a lookup like GetClubCoins: calling it claims the reward of the round.
    /// </summary>
    public Task<Resource?> ClaimPrestigePoints() => Mutation<Resource>("claimCvcRoundReward", Resource.GetQuerySection());
}
