/*
 * Fetches opponents, teams, leaderboards and profiles, and sends the fights, slot purchases and
 * reward claims of the contests. Lookups are sent once, and a failure goes to the caller. Whatever
 * changes the player's standing or resources goes through Mutation, so that a fight whose answer
 * was lost is asked for again under the same id instead of being started anew. Teams are reduced
 * to rider ids on the way out.
 */
namespace Game;

/// <summary>Contests between players, leaderboards and profiles.</summary>
public partial class ServerApi
{
    /// <summary>
    /// The resource type goes out as its number, so reordering the enum's members would change what
    /// is paid with.
    /// </summary>
    public Task<BuyPvpSlotResponse?> BuyBonusPvpSlot(ResourceType costType) =>
        Mutation<BuyPvpSlotResponse>("buyBonusPvpSlot", BuyPvpSlotResponse.GetQuerySection(), ("costType", (int)costType));

    /// <summary>
    /// The type is used twice: it picks the fields to ask for and tells the server which board is
    /// meant.
    /// </summary>
    public async Task<List<PvpTeamDb>?> GetPvpLeaderboard(PvpLeaderboardType type) =>
        await Query<List<PvpTeamDb>>("getPvpLeaderBoard", PvpTeamDb.GetLeaderboardQuerySection(type), Args(("type", type)));

    public Task<PvpHistoryDb?> GetPvpHistoryLeaderboard(PvpHistoryLeaderboardType type) =>
        Query<PvpHistoryDb>("getPvpLeaderBoardHistory", PvpHistoryDb.GetQuerySection(), Args(("type", type)));

    public Task<PvpTeamDb?> GetPvpTeam() => Send<PvpTeamDb>(RequestType.query, GetPvpTeamQuery());

    /// <summary>
    /// The array of rider ids is itself called "args" here, in the order of the list: riders 4 and
    /// 9 become args 4, 9. The multiple fight calls it "cyclist" and the search for opponents
    /// "cyclists". These names are part of each operation, so don't make them alike on this side
    /// only.
    /// </summary>
    public async Task<PvpSingleFightResponse?> StartPvpFight(List<Cyclist> team, PvpFightType pvpFightType, int teamPower) =>
        await Mutation<PvpSingleFightResponse>("pvpFightSingle", PvpSingleFightResponse.GetQuerySection(),
            Ids("args", team), ("pvpFightType", (int)pvpFightType), ("teamPower", teamPower));

    public async Task<PvpMultiFightResponse?> StartPvpMultiFight(List<Cyclist> team, PvpFightType pvpFightType, int teamPower) =>
        await Mutation<PvpMultiFightResponse>("pvpFightMultiple", PvpMultiFightResponse.GetQuerySection(),
            Ids("cyclist", team), ("pvpFightType", (int)pvpFightType), ("teamPower", teamPower));

    public Task<BaseResponse?> ClaimPvpReward(PvpHistoryLeaderboardType type) => Mutation("claimHistoryReward", Args(("type", type)));

    public async Task<List<PvpTeamDb>?> GetPvpOpponents(List<Cyclist> team) =>
        await Query<List<PvpTeamDb>>("getPvpOpponents", PvpTeamDb.GetNextOpponentQuerySection(), Ids("cyclists", team));

    public Task<List<EventLeaderboardResponse>?> GetEventLeaderboardData(int roadmapId) =>
        Query<List<EventLeaderboardResponse>>("getEventLeaderboardForUser", EventLeaderboardResponse.GetQuerySection(),
            ("roadmapId", roadmapId));

    public Task<List<TopClubsEventLeaderboardResponse>?> GetTopClubEventLeaderboardData(int roadmapId) =>
        Query<List<TopClubsEventLeaderboardResponse>>("getTopClubsEventLeaderboard", TopClubsEventLeaderboardResponse.GetQuerySection(),
            ("roadmapId", roadmapId));

    /// <summary>
    /// Takes no type, so Leaderboard gets an empty array and the request carries no arguments.
    /// </summary>
    public Task<List<LeaderboardResponse>?> GetLowLevelLeaderboardAuthorized() => Leaderboard("getPlayerLowLevelLeaderboard");
    public Task<List<LeaderboardResponse>?> GetTopTenLeaderboardsAuthorized(LeaderboardType type) =>
        Leaderboard("getTopPlayersLeaderboard", ("type", type));
    public Task<List<LeaderboardResponse>?> GetArroundYouLeaderboardsAuthorized(LeaderboardType type) =>
        Leaderboard("getPlayerLeaderboard", ("type", type));
    public Task<List<LeaderboardResponse>?> GetCountryLeaderboardsAuthorized(LeaderboardType type) =>
        Leaderboard("getTopCountryPlayersLeaderboard", ("type", type));

    public Task<UserDetail?> GetOtherPlayerInfoAuthorized(string id) =>
        Query<UserDetail>("getUserDetail", UserDetail.GetQuerySectionComplete(), ("userId", id));

    /// <summary>
    /// Serves the four player leaderboards above, which differ only in operation and arguments. A
    /// change to the selection here reaches all of them.
    /// </summary>
    Task<List<LeaderboardResponse>?> Leaderboard(string field, params Argument[] arguments) =>
        Query<List<LeaderboardResponse>>(field, LeaderboardResponse.GetQuerySection(), arguments);
}
