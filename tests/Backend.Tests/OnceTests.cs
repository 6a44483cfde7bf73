/*
 * Checks against a real test server that repeated actions are counted or tolerated as they should
 * be, and that an offer that has ended is refused. The tests prepare a player by registering or by
 * writing a saved game, act through the client's API, and read the result from a new login or from
 * the answers.
 */
using Localization;

namespace Backend.Tests;

/// <summary>What is done twice counts twice, and what can't be given is not paid.</summary>
public class OnceTests
{
    /// <summary>In the first race nobody pays energy in between.</summary>
    [Fact]
    public async Task TwoEqualRacesAreTwoRaces()
    {
        using var client = new Client();
        var user = await client.Register();
        var (track, team) = (new GameContent().roadmaps[0].sprint_tracks[0], new List<Cyclist> { new(user.cyclists[0]) });
        for (var race = 0; race < 2; race++)
            Assert.True((await client.api.MinigameCompleted(track.id, new(gold: 10), team, 1, 100, 100))!.success);
        // The tuple is evaluated from left to right, so client.user is read after the login and
        // shows the server's row: 20 more gold and 2 races.
        Assert.Equal((user.gold + 20, 2), ((await client.LogIn()).gold, client.user.races_play));
    }

    /// <summary>The boost lasts for two days from the last look at the shop.</summary>
    [Fact]
    public async Task ABoostThatHasEndedIsNotSold()
    {
        const int PowerGel = 421;
        using var client = new Client();
        await client.Register();
        await client.api.LevelUpAuthorzied(8, 0);
        Assert.True(await client.api.MakeTransactionAuthorized(new Transaction(gems: 500), "reward"));
        await client.api.GetTradeDefsAuthorized("1.0.0");
        // Three days outlast the two of the boost; looking at the shop again below starts a new
        // one, and the same trade then succeeds.
        client.server.clockOffset += TimeSpan.FromDays(3);
        var refusal = await Assert.ThrowsAsync<GraphQLException>(() => client.api.MakeTradeAuthorized(PowerGel));
        Assert.Equal(Keys.offer_is_over, refusal.errors![0].message);
        await client.api.GetTradeDefsAuthorized("1.0.0");
        Assert.True((await client.api.MakeTradeAuthorized(PowerGel))!.success);
    }

    [Fact]
    public async Task WhoIsInvitedIsWantedAsHeIsAndEverythingThatHeSaysIsHeard()
    {
        using var folder = new TemporaryFolder();
        var file = folder.File("backend.db");
        // Set inside the callback below, which runs before the server opens the file, and used
        // afterwards to answer the invitation.
        var invitation = 0;
        var secret = SavedGame.Create(file, (him, content) =>
        {
            him.user.level = 10;
            // Picks a club with a free place whose power limit is above his, so accepting works
            // only if an invitation overrides that limit.
            var club = new Others(content).Clubs(DateTime.UtcNow)
                .First(club => club.min_member_power > him.user.highest_power && club.member_count < club.max_member_count);
            him.inbox.Add(new() { id = invitation = him.NextId(), typeId = InboxType.club_invite, timestamp = DateTime.UtcNow,
                attributes = new() { invite_club_id = club.id } });
        }, isInClub: false);
        using var client = new Client(file);
        await client.LogIn(secret);
        Assert.True((await client.api.RespondToClubInvite($"{invitation}", accept: true))!.success);
        // Two taps: it was accepted already.
        Assert.True((await client.api.RespondToClubInvite($"{invitation}", accept: false))!.success);

        ClubChatMessageDb last = null!;
        for (var i = 0; i < 120; i++) last = (await client.api.SendClubChatMessages($"{i}"))!;
        // The last of 120 messages is "119"; asking from id 0 must still return it, so a reply cut
        // off before the newest would fail.
        Assert.Contains(await client.api.GetClubChatMessagesGreaterEqualThanId(0),
            message => message.id == last.id && message.message == "119");
    }
}
