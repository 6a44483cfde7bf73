/*
 * Finds, creates and changes clubs and handles their members. Several methods ask the same server
 * field, such as getClub or getPlayersClub, and differ only in the selection of members, so how
 * much of a ClubDb is filled depends on the method that fetched it. Promotion and demotion both
 * end in ChangeClubMembersRole. Errors aren't caught here.
 */
namespace Game;

/// <summary>Finding, joining and managing clubs.</summary>
public partial class ServerApi
{
    public Task<ClubDb?> JoinClub(int id_club) => Mutation<ClubDb>("joinClub", ClubDb.GetQuerySectionWithRanking(), Args(("id", id_club)));

    public Task<BaseResponse?> InviteClub(string user_id, int id_club) =>
        Mutation("inviteUserToClub", Args(("inviteeUserId", user_id), ("clubId", id_club)));

    /// <summary>
    /// One field serves both answers: accept false declines the invitation.
    /// </summary>
    public Task<BaseResponse?> RespondToClubInvite(string inboxId, bool accept) =>
        Mutation("respondToClubInvite", Args(("inboxId", inboxId), ("accept", accept)));

    public Task<BaseResponse?> LeaveClub() => Mutation("leaveClub");

    public Task<ClubDb?> CreateClub(string name, string? description, string country, int min_member_power) =>
        Mutation<ClubDb>("createClub", ClubDb.GetQuerySectionWithRanking(),
            Args(("name", name), ("description", description), ("country", country), ("min_member_power", min_member_power)));

    /// <summary>
    /// All values go out on each call, so pass the current ones for whatever should stay as it is.
    /// </summary>
    public Task<ClubDb?> UpdateClubParameters(int id_club, string name, string? description, string country, int min_member_power) =>
        Mutation<ClubDb>("updateClubParameters", ClubDb.GetQuerySectionWithRanking(),
            Args(("id", id_club), ("name", name), ("description", description), ("country", country),
                ("min_member_power", min_member_power)));

    public Task<BaseResponse?> KickMemberFromClub(string kickedMemberId) => Mutation("kickFromClub", Args(("userId", kickedMemberId)));

    /// <summary>An assistant who is promoted takes the lead over.</summary>
    public Task<BaseResponse?> PromoteClubMember(ClubMemberDb member) => ChangeClubMembersRole(member.user_id, (int)member.role - 1);
    /// <summary>
    /// A greater number is a lower role: from role 2, demotion asks for 3 and promotion for 1. The
    /// step is counted from the member object passed in, so that has to be up to date, and the
    /// neighbouring role must exist. The object itself isn't changed.
    /// </summary>
    public Task<BaseResponse?> DemoteClubMember(ClubMemberDb member) => ChangeClubMembersRole(member.user_id, (int)member.role + 1);
    /// <summary>
    /// Takes the new role as an absolute number, not as a step up or down.
    /// </summary>
    public Task<BaseResponse?> ChangeClubMembersRole(string memberId, int role) =>
        Mutation("clubChangeRole", Args(("target_id_user", memberId), ("role", role)));

    /// <summary>
    /// Adds clubPoints to the usual selection, so clubs found by a search have it requested while
    /// others with the plain selection needn't.
    /// </summary>
    public Task<List<ClubDb>?> SearchForClubs(string query) =>
        Query<List<ClubDb>>("clubSearch", [.. ClubDb.GetQuerySection(), "clubPoints"], Args(("query", query)));

    /// <summary>Null without a club.</summary>
    public Task<ClubDb?> GetPlayersClubDb() => Query<ClubDb>("getPlayersClub", ClubDb.GetQuerySectionWithRankingAndPreviousCvcRound());

    /// <summary>The club that has just taken the player in. Without an answer the game wouldn't know of it.</summary>
    public Task<ClubDb?> GetJoinedClub() =>
        Once<ClubDb>(RequestType.query, new("getPlayersClub", ClubDb.GetQuerySectionWithRankingAndPreviousCvcRound()));

    /// <summary>
    /// Asks for the club with its ranking. GetClubMembers and GetClubForClubDetailPopup use the
    /// same field for other parts, so their results can't stand in for this one.
    /// </summary>
    public Task<ClubDb?> GetClubDbById(int id_club) => Query<ClubDb>("getClub", ClubDb.GetQuerySectionWithRanking(), Args(("id", id_club)));

    /// <summary>
    /// Shares its selection with GetRecommendedClubs; a change to that selection affects both
    /// lists.
    /// </summary>
    public Task<List<ClubDb>?> GetTopClubsLeaderboard() =>
        Query<List<ClubDb>>("getTopClubLeaderboard", ClubDb.GetQuerySectionForLeaderboard(false));

    /// <summary>Only the members and the state of their tasks.</summary>
    public Task<ClubDb?> GetClubMembers(int id_club) =>
        Query<ClubDb>("getClub", ClubDb.GetQuerySectionMembersOnly(), Args(("id", id_club)));

    /// <summary>The parts asked for, at least one; the club's id is in neither.</summary>
    public Task<ClubDb?> GetClubForClubDetailPopup(int id_club, bool clubData, bool membersData) =>
        Query<ClubDb>("getClub", ClubDb.GetQuerySectionForClubDetailPopup(clubData, membersData), Args(("id", id_club)));

    /// <summary>The server knows the player's country itself.</summary>
    public Task<List<ClubDb>?> GetRecommendedClubs(string country) =>
        Query<List<ClubDb>>("getClubRecommendations", ClubDb.GetQuerySectionForLeaderboard(false));
}
