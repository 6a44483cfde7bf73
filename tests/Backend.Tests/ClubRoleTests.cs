/*
 * Tests what club members may do by their role, how many places a club has, and what lists and
 * letters players get. One Client plays several people in turn: Connect and Register bring in a
 * new player, and LogIn with a kept secret brings back an earlier one. A check therefore always
 * concerns whoever signed in last, and the order of the calls is part of each test.
 */
namespace Backend.Tests;

public class ClubRoleTests
{
    /// <summary>The game doesn't offer it to him; here he asks all the same.</summary>
    [Fact]
    public async Task WhatAMemberMayNotDoHeCantDoByAskingEither()
    {
        using var client = new Client();
        var founder = await client.Register();
        var founderSecret = client.secret;
        await client.api.MakeTransactionAuthorized(new Transaction(gold: 100_000), "reward");
        var club = (await client.api.CreateClub("Cobbles", "", "ITA", 0))!;
        await client.api.MakeTransactionAuthorized(new Transaction(prestige_points: 10), "reward");
        // Even the founder can't step down by giving himself a lower role.
        await Refused(() => client.api.ChangeClubMembersRole(founder.id, (int)ClubRole.Member));

        client.Connect();
        var member = await client.Register();
        var memberSecret = client.secret;
        // From here to the next login an ordinary member asks. The ids are valid, so his role is
        // what stands in the way.
        await client.api.JoinClub(club.id);
        await Refused(() => client.api.KickMemberFromClub(founder.id));
        await Refused(() => client.api.ChangeClubMembersRole(member.id, (int)ClubRole.Leader));
        await Refused(() => client.api.UpdateClubParameters(club.id, "Mine", "", "ITA", 0));
        await Refused(() => client.api.BuyClubUpgrade(ClubUpgradeEffectType.MEMBER_SLOT, 1));
        await Refused(() => client.api.BuyClubBenefit(ClubBenefitEffectType.SPA_MEMBERSHIP));
        await Refused(() => client.api.ClaimPrestigePoints());
        await Refused(() => client.api.MakeTransactionAuthorized(new Transaction(prestige_points: -5), "reward"));
        await Refused(() => client.api.InviteClub(founder.id, club.id));

        // An assistant sends members away, but no other assistant, and promotes nobody.
        await client.LogIn(founderSecret);
        // The leader can't go while he leads a club with another member in it, nor make that plain
        // member leader at once. Assistant is the step that works.
        await Refused(() => client.api.LeaveClub());
        await Refused(() => client.api.ChangeClubMembersRole(member.id, (int)ClubRole.Leader));
        Assert.True((await client.api.ChangeClubMembersRole(member.id, (int)ClubRole.Assistant))!.result);
        await client.LogIn(memberSecret);
        await Refused(() => client.api.KickMemberFromClub(founder.id));
        await Refused(() => client.api.ChangeClubMembersRole(member.id, (int)ClubRole.Leader));
        // The same call was refused to him as a member.
        Assert.Equal("Stones", (await client.api.UpdateClubParameters(club.id, "Stones", "", "ITA", 0))!.name);

        // ThrowsAsync takes exactly GraphQLException, so a request that succeeds, or fails in some
        // other way, fails the test.
        static async Task Refused<T>(Func<Task<T>> request) => await Assert.ThrowsAsync<GraphQLException>(async () => await request());
    }

    /// <summary>As everybody reads it beside the upgrade.</summary>
    [Fact]
    public async Task AClubHasThePlacesThatItsUpgradeTellsOf()
    {
        using var client = new Client();
        await client.Register();
        var content = new GameContent();
        foreach (var open in (await client.api.GetRecommendedClubs(""))!.OrderBy(static club => club.ranking).Take(4))
        {
            var joined = (await client.api.JoinClub(open.id))!;
            // The list gives the places without the upgrade, the joined club those with it. With
            // 20 in the list and an upgrade value of 5, the club must have 25; without an upgrade,
            // 0 is added.
            var bench = ClubRules.CurrentUpgrade(joined, ClubUpgradeEffectType.MEMBER_SLOT, content.clubUpgrades)?.value ?? 0;
            Assert.Equal(open.max_member_count + bench, joined.max_member_count);
            // Leaves before the next round joins another club.
            await client.api.LeaveClub();
        }
    }

    /// <summary>Neither of them has won a track.</summary>
    [Fact]
    public async Task ListsKnowBeginnersAndOtherPlayersInClubs()
    {
        using var client = new Client();
        await client.Register();
        await client.api.JoinClub((await client.api.GetRecommendedClubs(""))![0].id);
        // The second player joins no club, and both lists below are asked for by him.
        client.Connect();
        await client.Register();
        // Takes the first roadmap that has an end.
        var running = new GameContent().Roadmaps(DateTime.UtcNow).Find(static road => road.endTime != null)!.id;
        Assert.NotEmpty((await client.api.GetTopClubEventLeaderboardData(running))!);
        Assert.Contains((await client.api.GetTopTenLeaderboardsAuthorized(LeaderboardType.BEST_TRACK))!,
            row => row.userId == client.user.id);
    }

    /// <summary>The club's day is counted when the first of them looks.</summary>
    [Fact]
    public async Task EveryNewAssistantIsTold()
    {
        using var client = new Client();
        List<string> secrets = [];
        var club = 0;
        for (var i = 0; i < 2; i++)
        {
            client.Connect();
            await client.Register();
            secrets.Add(client.secret);
            // 0 means that no club is chosen yet. The first player picks the one with the fewest
            // members, and the second follows him there.
            if (club == 0) club = (await client.api.GetRecommendedClubs(""))!.MinBy(static each => each.member_count)!.id;
            await client.api.JoinClub(club);
        }
        // Moves the backend's clock while neither player is signed in anew, so the first login
        // below is the first look after three days.
        client.server.clockOffset += TimeSpan.FromDays(3);
        foreach (var secret in secrets)
        {
            await client.LogIn(secret);
            Assert.Equal(ClubRole.Assistant,
                (await client.api.GetPlayersClubDb())!.clubMembers!.Find(member => member.user_id == client.user.id)!.role);
            // The second player must find his letter too, though the first has looked before him.
            // The missing first letter lets the title have a capital or a small one.
            Assert.Contains((await client.api.GetInboxDefs())!, static letter => letter.title.Contains("ssistant"));
        }
    }
}
