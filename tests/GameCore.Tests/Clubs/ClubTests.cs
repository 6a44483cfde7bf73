/*
 * Checks the rules that are worked out from club records: upgrades, benefits, the order of
 * members, league places, shares of points and the time of a round. The records are built in
 * memory with little more than the fields a rule reads, so nothing here needs a server.
 */
using GameCoreEngine;

namespace GameCore.Tests.Clubs;

public class ClubTests
{
    [Fact]
    public void AnUpgradeIsFollowedByItsNextLevel()
    {
        ClubUpgradeDef Def(int id, int level, string type) => new() { id = id, level = level, effectType = type };
        List<ClubUpgradeDef> defs =
            [Def(1, 1, "MEMBER_SLOT"), Def(2, 1, "POWER_TRAINING"), Def(3, 2, "POWER_TRAINING"), Def(4, 3, "POWER_TRAINING")];
        const ClubUpgradeEffectType power = ClubUpgradeEffectType.POWER_TRAINING;

        ClubDb club = new();
        // A club without upgrades has no current one, and its next is level 1 of the wanted type,
        // id 2. With ids 1 and 3, id 1 is passed over as another type. Id 4 is the highest level,
        // so nothing follows it.
        Assert.Null(ClubRules.CurrentUpgrade(club, power, defs));
        Assert.Equal(2, ClubRules.NextUpgrade(club, power, defs)!.id);
        club.currentUpgradeIds = [1, 3];
        Assert.Equal((3, 4), (ClubRules.CurrentUpgrade(club, power, defs)!.id, ClubRules.NextUpgrade(club, power, defs)!.id));
        club.currentUpgradeIds = [4];
        Assert.Null(ClubRules.NextUpgrade(club, power, defs));
    }

    [Fact]
    public void TheLongestBenefitCounts()
    {
        ClubBenefitDb Benefit(string type, int days) =>
            new() { expiresAt = DateTime.UtcNow.AddDays(days), clubBenefit = new() { effectType = type } };
        // The expired recruit benefit stands first on purpose: taking the first match would return
        // one that is no longer active.
        ClubDb club = new()
        {
            clubClubBenefits = [Benefit("EXTRA_RECRUIT", -1), Benefit("EXTRA_RECRUIT", 1), Benefit("extra_delivery", 1)],
        };
        Assert.True(club.GetBenefitOfType(ClubBenefitEffectType.EXTRA_RECRUIT)!.isActive);
        Assert.Null(club.GetBenefitOfType(ClubBenefitEffectType.EXTRA_DELIVERY)); // names are exact
    }

    [Fact]
    public void TheStrongestMembersComeFirst()
    {
        ClubMemberDb Member(int power, string name) => new() { user = new() { highest_power = power, name = name } };
        List<ClubMemberDb> members = [Member(500, "Bo"), Member(700, "Al"), Member(500, "Al")];
        members.Sort();
        // More power comes first, and equal power is ordered by name, so Al stands before Bo at
        // 500.
        Assert.Equal([(700, "Al"), (500, "Al"), (500, "Bo")], members.Select(member => (member.user.highest_power, member.user.name)));
    }

    [Theory]
    [InlineData(5, "None Up Up Up Stay Stay Stay Stay Stay Down Down")]
    [InlineData(1, "None Stay Stay Stay Stay Stay Stay Stay Stay Down Down")]
    public void ThePlaceDecidesAboutTheNextLeague(int league, string expected)
    {
        // Places 0 to 10 are asked in turn. Place 0 means no place yet and gives None, 1 to 3
        // rise, and the last two of ten, 9 and 10, fall. In league 1 the first three stay, as
        // there is nothing above.
        CvcDef def = new() { rankUpClubsCount = 3, derankClubsCount = 2, clubsInLeagueGroup = 10 };
        Assert.Equal(expected, string.Join(' ', Enumerable.Range(0, 11).Select(place => ClubRules.LeagueMovement(def, league, place))));
    }

    /// <summary>Two members and somebody who has left. More than was asked for earns no more, but makes the shares smaller.</summary>
    [Theory]
    [InlineData(200, 30, 10, 2, 105, 75), InlineData(100, 50, 50, 0, 500, 250), InlineData(3, 1, 0, 0, 166, 166),
        InlineData(10, 15, 5, 5, 500, 300)]
    public void MembersShareThePointsOfATask(int wanted, int first, int second, int left, int points, int share)
    {
        var task = new ClubObjectiveDef { id = 7, objectiveStatusMax = wanted, maxClubPoints = 500 };
        var club = new ClubDb
        {
            objective_status = [left], clubMembers = [new() { objective_status = [first] }, new() { objective_status = [second] }]
        };
        // The status adds the club's own count, left by former members, to those of the members:
        // 30 + 10 + 2 = 42. Of 200 wanted that earns 500 * 42 / 200 = 105 points, and the first
        // member's share is 105 * 30 / 42 = 75. Fractions are dropped, as in 166. With 25 of 10
        // the points stop at 500, but the share is still 15 / 25 of them, 300.
        var all = ClubPoints.Status(club, 0);
        Assert.Equal((points, share), (ClubPoints.OfTask(task, all), ClubPoints.OfMember(task, club.clubMembers[0], 0, all)));
    }

    [Fact]
    public void BothEndsBelongToALeagueRound()
    {
        var start = DateTime.UtcNow;
        CvcRoundDb round = new() { startAt = start, endAt = start.AddHours(1) };
        Assert.True(round.IsActive(round.startAt) && round.IsActive(round.endAt));
        // One tick outside either end is enough to be inactive.
        Assert.False(round.IsActive(round.startAt.AddTicks(-1)) || round.IsActive(round.endAt.AddTicks(1)));
    }

    [Fact]
    public void AClubIsAskedForWhatItsPopupShows()
    {
        Assert.Empty(ClubDb.GetQuerySectionForClubDetailPopup(clubData: false, membersData: false));
        // Members bring the club's own objective_status along, which also counts in the sum of a
        // task.
        Assert.Equal(["objective_status", "clubMembers"],
            ClubDb.GetQuerySectionForClubDetailPopup(clubData: false, membersData: true).Select(section => section.name));
    }
}
