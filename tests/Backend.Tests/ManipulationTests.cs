/*
 * Sends the server requests with forged, oversized or senseless values and checks that they are
 * refused without a trace in the player's data. Most go as raw GraphQL text through a helper that
 * hands them straight to the server, with the token of the current player. The first theory
 * compares the player's row before and after. The rest covers limits on store purchases, what
 * members of a club may see of each other, extreme counters already in a save, and a request body
 * of unknown length.
 */
using System.Text;
using System.Text.Json;

namespace Backend.Tests;

/// <summary>Requests that the game never sends.</summary>
public class ManipulationTests
{
    /// <summary>
    /// Each case is the body of one mutation. The words with a dollar sign are filled in by the
    /// test, since the ids and prices come from the content and from the new player.
    /// </summary>
    [Theory]
    [InlineData("generateProspects(buyMethod: 77, availableFacesCount: 10) { id }")]
    [InlineData(
        """techStartUpgrading(idTech: $closed, timedUpgrade: true, finishAt: "2099-01-01T00:00:00Z", costGold: $price, costPoints: 0, costGems: 0) { result }""")]
    [InlineData(
        """bonusMinigamePlayedV2(freeReward: "[{\"type\":\"gems\",\"amount\":5000}]", premiumReward: "[]", premiumTradeId: -1) { id }""")]
    [InlineData(
        """bonusMinigamePlayedV2(freeReward: "[]", premiumReward: "[{\"type\":\"gold\",\"amount\":6400}]", premiumTradeId: 901) { id }""")]
    [InlineData(
        """roadmapBonusMinigamePlayed(freeReward: "[]", premiumReward: "[]", premiumTradeId: 910, commercialPlaceId: "made up") { id }""")]
    [InlineData("""makeTransaction(transaction: "[{\"type\":\"gems\",\"amount\":2147483647}]", description: "reward") { result }""")]
    [InlineData(
        """makeTransaction(transaction: "[{\"type\":\"gems\",\"amount\":2147483647},{\"type\":\"gems\",\"amount\":2147483647}]", description: "reward") { result }""")]
    [InlineData("changeCyclistBio(cyclistId: $rider, country: \"ITA\", generateName: false, name: \"$long\") { id }")]
    [InlineData("unlockTech(idTech: $further, jumpPlayerLevel: true) { result }")]
    [InlineData("changeName(newName: \"$long\") { result }")]
    [InlineData("updateUserAttributes(args: { races_win: 2147483647 }) { result }")]
    [InlineData("updateUserAttributes(args: { merge_basic: 99999999999 }) { result }")]
    [InlineData(
        "trackSimulated(id: $track, cyclists: [$rider], place: 2, reward: \"[]\", power: 2147483647, permanentPower: 1) { result }")]
    [InlineData("pvpFightSingle(args: [$rider], pvpFightType: Standard, teamPower: 2147483647) { results { position } }")]
    [InlineData("makeTrade(id: 103) { result }")]
    [InlineData("seasonPassClaimReward(seasonPassType: FREE, level: 0) { json }")]
    [InlineData("""createClub(name: "Bell\u0007", country: "", minMemberPower: 0) { id }""")]
    [InlineData("""createClub(name: "Bell\u200B", country: "", minMemberPower: 0) { id }""")]
    [InlineData("""changeName(newName: "Ann\u202E") { result }""")]
    [InlineData("""storePurchase(purchaseId: "1", productId: "tnw_gems_4") { result }""")]
    public async Task IsRefusedAndChangesNothing(string mutation)
    {
        using var client = new Client();
        var user = await client.Register();
        // Plenty of gold and gems, so that a refusal isn't merely due to an empty purse.
        Assert.True(await client.api.MakeTransactionAuthorized(new Transaction(gold: 100_000, gems: 500), "reward"));
        var content = new GameContent();
        // A tech outside the CHAIN group, with no parent and a price in gold. The request quotes
        // the right price, so the price is no reason to refuse it.
        var closed =
            content.techTree.Find(tech => tech.tech_group_type != TechGroupType.CHAIN && tech.parentId == null && tech.cost_gold > 0)!;
        // A tech of the CHAIN group that costs gems to unlock.
        var further = content.techTree.Find(tech => tech.tech_group_type == TechGroupType.CHAIN && tech.unlock_cost_gems > 0)!;
        mutation = mutation.Replace("$closed", $"{closed.id}").Replace("$price", $"{closed.cost_gold}")
            .Replace("$long", new string('x', 2000))
            .Replace("$track", $"{content.roadmaps[0].sprint_tracks[0].id}")
            .Replace("$rider", $"{user.cyclists.Find(rider => rider.status == CyclistRecruitState.TeamMember)!.id}")
            .Replace("$further", $"{further.id}");
        // Taken after the payment above, so that the gold and gems given there are on both sides
        // of the comparison.
        var before = JsonSerializer.Serialize(await client.LogIn(), RecordJson.options);
        var answer = await Ask(client, $"mutation {{ {mutation} }}");
        // The request must be turned down with an error code. The general "went wrong" or a noted
        // problem would mean that the server stumbled over it instead of refusing it.
        Assert.Contains("\"code\":", answer);
        Assert.DoesNotContain("went wrong", answer);
        Assert.Empty(client.problems);
        Assert.Equal(WithoutTimes(before), WithoutTimes(JsonSerializer.Serialize(await client.LogIn(), RecordJson.options)));
    }

    /// <summary>
    /// Drops the members whose value is a string starting with 20, as times do, because they may
    /// differ between two logins. A number such as 2000 has no quote before it and is kept.
    /// </summary>
    static string WithoutTimes(string row) => System.Text.RegularExpressions.Regex.Replace(row, "\"[^\"]*\":\"20[^\"]*\"", "");

    /// <summary>
    /// Goes round the typed client, which couldn't express many of these requests.
    /// </summary>
    static async Task<string> Ask(Client client, string query) =>
        Encoding.UTF8.GetString(await client.server.Answer(JsonSerializer.Serialize(new { query }), client.token));

    [Fact]
    public async Task WhatTheStoreGivesHasItsLimits()
    {
        using var client = new Client();
        var gems = (await client.Register()).gems;
        Assert.True((await client.api.ReportStorePurchase("1", "tnw_gems_2"))!.success);
        // The same purchase reported again is answered as a success, so a client may repeat a
        // report whose answer got lost. It must not be paid out twice, which the sum below checks.
        Assert.True((await client.api.ReportStorePurchase("1", "tnw_gems_2"))!.success);
        // A new purchase id for the same product is another matter and is refused.
        await Assert.ThrowsAsync<GraphQLException>(() => client.api.ReportStorePurchase("2", "tnw_gems_2"));
        Assert.True((await client.api.ReportStorePurchase("3", "tnw_gems_1"))!.success);
        await Assert.ThrowsAsync<GraphQLException>(() => client.api.ReportStorePurchase("4", "tnw_gems_1"));
        // The 70 are one pack of each of the two products. A second payment for purchase 1 or for
        // a refused one would make it more.
        Assert.Equal(gems + 70, (await client.LogIn()).gems);
        // Moves the server's clock instead of waiting; a day later the product can be bought
        // again.
        client.server.clockOffset += TimeSpan.FromDays(1);
        Assert.True((await client.api.ReportStorePurchase("5", "tnw_gems_1"))!.success);
    }

    [Theory]
    [InlineData("name country medals { id }", true)]
    [InlineData("email", false)]
    [InlineData("gold", false)]
    [InlineData("cyclists { id }", false)]
    [InlineData("", false)]
    public async Task OthersSeeOnlyWhatIsForThem(string fields, bool isShown)
    {
        // The first player founds a club and has an e-mail address and gold, so there is something
        // to hide.
        using var client = new Client();
        var first = await client.Register();
        await client.api.UpdateUserEmail(first.id, "ann@example.org");
        await client.api.MakeTransactionAuthorized(new Transaction(gold: 100_000), "reward");
        var club = (await client.api.CreateClub("Cobbles", "ITA", "", 0))!;

        // From here on the client acts for a second player, who isn't in the club and whose token
        // goes with the question.
        client.Connect();
        await client.Register();
        // With no fields the members are asked for without any selection, which must fail as well.
        var answer = await Ask(client,
            $"query {{ getClub(id: {club.id}) {{ clubMembers {(fields == "" ? "" : $"{{ user {{ {fields} }} }}")} }} }}");
        // Forbidden fields must give an error and not just an empty value. The address may not
        // appear in either case.
        Assert.Equal(isShown, !answer.Contains("\"errors\""));
        Assert.DoesNotContain("ann@", answer);
    }

    /// <summary>Such a counter may lie in a save already.</summary>
    [Fact]
    public async Task AnAbsurdCounterDoesNotLockTheClub()
    {
        using var folder = new TemporaryFolder();
        var file = folder.File("backend.db");
        var secret = "";
        // The client is closed at the end of this block, before the store opens the same file.
        using (var client = new Client(file))
        {
            await client.Register();
            secret = client.secret;
            await client.api.MakeTransactionAuthorized(new Transaction(gold: 100_000), "reward");
            await client.api.CreateClub("Cobbles", "ITA", "", 0);
        }
        // Written directly into the store, because the server refuses such values in a request.
        using (var store = new Store(file))
        {
            store.Begin();
            foreach (var id in store.players.Ids()) store.players.Find(id)!.user.highest_power = int.MaxValue;
            foreach (var club in store.clubs.Ids().Select(id => store.clubs.Find(id)!.club))
            {
                // Each counter keeps its place and gets the highest int, so adding even 1 to it
                // goes beyond the range. The members get the same values as the club.
                club.objective_status = [.. club.objective_status!.Select(_ => int.MaxValue)];
                foreach (var member in club.clubMembers!) member.objective_status = [.. club.objective_status];
            }
            store.Commit();
        }
        using var again = new Client(file, TimeSpan.FromHours(1));
        Assert.Equal("Cobbles", (await again.LogIn(secret)).club!.name);
        // The club must load without any noted problem, not merely load.
        Assert.Empty(again.problems);
    }

    [Fact]
    public async Task ARequestWithoutALengthHasALimitToo()
    {
        using var client = new Client();
        using var port = new BackendPort(client.server, StateTests.FreePort());
        using var http = new HttpClient();
        // 8 << 20 is 8,388,608 bytes, or 8 MiB, all of them zero.
        using var request =
            new HttpRequestMessage(HttpMethod.Post, port.address) { Content = new StreamContent(new MemoryStream(new byte[8 << 20])) };
        // Sent in chunks, the request has no Content-Length, so its size only shows while it is
        // being read.
        request.Headers.TransferEncodingChunked = true;
        // The right key goes along, so that the request isn't turned away for lacking it.
        request.Headers.Add("x-game-app", BackendSettings.instance!.applicationKey);
        try
        {
            // Either an error status or a broken connection counts as a refusal, depending on how
            // far the client has got with sending.
            Assert.False((await http.SendAsync(request, TestContext.Current.CancellationToken)).IsSuccessStatusCode);
        }
        catch (HttpRequestException)
        {
            // The server doesn't read such a request to its end.
        }
        // The server must still answer others afterwards.
        Assert.NotNull((await client.api.GetGameStatus("1", "1", null)).status);
    }
}
