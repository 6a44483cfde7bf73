namespace Backend.Tests;

public class StartTests
{
    [Fact]
    public async Task ANewPlayerGetsEverythingThatTheGameLoads()
    {
        using var client = new Client();
        var status = (await client.api.GetGameStatus("1.0.0", "1", null)).status!;
        Assert.Equal("", status.hasura_url + status.auth_api_url);
        Assert.InRange(status.time, DateTime.UtcNow.AddMinutes(-1), DateTime.UtcNow.AddMinutes(1));
        var hashes = await client.api.GetAllLanguageHashes();
        Assert.Equal(hashes!.Find(language => language.languageCode == "en")!.hash, (await client.api.GetLanguage("en"))!.GetHash());

        var user = await client.Register();
        Assert.Contains(user.cyclists, rider => rider.status == CyclistRecruitState.TeamMember);
        Assert.True((await client.api.UpdateConsent(ConsentType.TOS, ConsentState.ACCEPTED)).result);
        var api = client.api;
        var definitions = await api.GetDefinitions("1.0.0", 1);
        Assert.All(typeof(DefinitionsMultiResponse).GetFields(), field => Assert.NotNull(field.GetValue(definitions)));
        var records = await api.GetRecordDbs();
        Assert.All(typeof(RecordDbsMultiResponse).GetFields(), field => Assert.NotNull(field.GetValue(records)));
        var pass = (await api.GetCurrentSeasonPassAuthorized())!;
        Assert.Equal(definitions.season.id, pass.id);
        List<PvpHistoryDb> histories = [];
        foreach (var type in Enum.GetValues<PvpHistoryLeaderboardType>()) histories.Add((await api.GetPvpHistoryLeaderboard(type))!);

        // The game's own model takes it all.
        _ = new Player(user, user.id);
        var core = new GameCore(new(1, 0), new(1, 0));
        await core.Init(definitions, await api.GetUpgradeDefs(), (await api.GetInboxDefs())!, (await api.GetInboxRewardDbs())!,
            (await api.GetTradeDefsAuthorized("1.0.0"))!, _ => null, records, pass, (await api.GetDailyQuests())!);

        List<string> unread = [];
        void Note(Exception error) => unread.Add($"{error.InnerException?.Message}");
        GameCoreEngine.Debug.loggedException += Note;
        var document = Trade.GetPlayerObject();
        var shown = core.trades.Count(trade => trade.EvaluateShowCondition(document));
        GameCoreEngine.Debug.loggedException -= Note;
        Assert.Empty(unread);
        Assert.InRange(shown, 1, core.trades.Count - 1);
        Assert.Empty(client.problems);
    }
}
