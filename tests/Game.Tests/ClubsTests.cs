/*
 * Checks the letters that Clubs gives to group numbers and the rights its members have over each
 * other. The rights are read as a four-letter pattern, first within one club, then with the other
 * member in a different club, then with no club at all; the last two must leave none.
 */
using Game;
using GameCoreEngine;

namespace Tests;

[Collection("engine")]
public class ClubsTests
{
    /// <summary>
    /// There is no digit for zero: 26 is Z, 27 = 1 * 26 + 1 is AA, and 702 = 26 * 26 + 26 is ZZ.
    /// </summary>
    [Fact]
    public void GroupsAreNamedLikeColumns() =>
        Assert.Equal("A Z AA AZ BA ZZ", string.Join(' ', new[] { 1, 26, 27, 52, 53, 702 }.Select(Clubs.GroupToString)));

    /// <summary>What he may do: kick, promote, hand the lead over, demote.</summary>
    [Theory]
    [InlineData(ClubRole.Leader, ClubRole.Assistant, "k-ld"), InlineData(ClubRole.Leader, ClubRole.Member, "kp--")]
    [InlineData(ClubRole.Assistant, ClubRole.Member, "k---"), InlineData(ClubRole.Assistant, ClubRole.Assistant, "----")]
    [InlineData(ClubRole.Member, ClubRole.Member, "----"), InlineData(ClubRole.Leader, ClubRole.Leader, "----")]
    public void RolesDecideAboutOthers(ClubRole own, ClubRole other, string expected)
    {
        ClubMemberDb me = new() { user_id = "me", club_id = 1, role = own }, they = new() { user_id = "they", club_id = 1, role = other };
        // Clubs is not handed this player below, so creating it has to make it the current one.
        var player = new Player(new() { cyclists = [], club = new() { clubMembers = [me, they] } }, "me");
        Assert.Equal(expected, Rights());
        they.club_id = 2;
        Assert.Equal("----", Rights());
        player.club = null;
        Assert.Equal("----", Rights());

        string Rights() => $"{(Clubs.CanBeKickedByPlayer(they) ? 'k' : '-')}{(Clubs.CanBePromotedByPlayer(they) ? 'p' : '-')}"
            + $"{(Clubs.CanBePromotedToLeaderByPlayer(they) ? 'l' : '-')}{(Clubs.CanBeDemotedByPlayer(they) ? 'd' : '-')}";
    }
}
