/*
 * Answers from the player's own membership what he may do with another member. A role with a
 * smaller number ranks higher, so kicking, promoting and demoting compare the numbers.
 */
namespace Game;

/// <summary>What the player may do in his club. The server keeps to the same rules.</summary>
partial class Clubs
{
    static ClubMemberDb? self => Player.instance?.clubMember;

    public static bool IsPlayerLeader() => self?.role == ClubRole.Leader;
    public static bool IsPlayerAssistant() => self?.role == ClubRole.Assistant;
    public static bool IsPlayerManager() => IsPlayerLeader() || IsPlayerAssistant();
    public static bool IsPlayer(ClubMemberDb member) => member.user_id == player.id_user;
    /// <summary>
    /// Without a membership this is false, since null equals no club number; the checks below read
    /// self! only after it.
    /// </summary>
    public static bool InPlayersClub(ClubMemberDb member) => self?.club_id == member.club_id;

    /// <summary>Everybody may send away those below him.</summary>
    public static bool CanBeKickedByPlayer(ClubMemberDb member) => InPlayersClub(member) && self!.role < member.role;
    /// <summary>
    /// The member's new role, one number less, must still rank below the player's own.
    /// </summary>
    public static bool CanBePromotedByPlayer(ClubMemberDb member) => InPlayersClub(member) && self!.role < member.role - 1;
    public static bool CanBePromotedToLeaderByPlayer(ClubMemberDb member) =>
        InPlayersClub(member) && IsPlayerLeader() && member.role == ClubRole.Assistant;
    public static bool CanBeDemotedByPlayer(ClubMemberDb member) => CanBeKickedByPlayer(member) && member.role < ClubRole.Member;
}
