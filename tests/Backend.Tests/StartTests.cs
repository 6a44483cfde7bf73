/*
 * Takes a new player through the start of the game and checks that the backend answers each call
 * with something usable. The first test asks for status and languages before registering, then
 * registers, fetches what the game loads and hands it to the game's own model. The other two check
 * texts: one switches the static Localizer and asks the same objects for their names again, the
 * other starts a session in German and reads letters and news. Each test has a Client of its own
 * and registers before it asks for anything that belongs to a player.
 */
using Localization;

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
        // The listed hash must equal the one computed from the downloaded pack.
        Assert.Equal(hashes!.Find(language => language.languageCode == "en")!.hash, (await client.api.GetLanguage("en"))!.GetHash());

        var user = await client.Register();
        Assert.Contains(user.cyclists, rider => rider.status == CyclistRecruitState.TeamMember);
        Assert.True((await client.api.UpdateConsent(ConsentType.TOS, ConsentState.ACCEPTED)).result);
        var api = client.api;
        var definitions = await api.GetDefinitions("1.0.0", 1);
        // Reflection goes through the public fields, so a field added to the response later is
        // checked here as well.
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

        // Collects the inner messages of exceptions that the engine logs while the show conditions
        // are evaluated, as a logged error alone would not fail the test.
        List<string> unread = [];
        void Note(Exception error) => unread.Add($"{error.InnerException?.Message}");
        GameCoreEngine.Debug.loggedException += Note;
        var document = Trade.GetPlayerObject();
        var shown = core.trades.Count(trade => trade.EvaluateShowCondition(document));
        GameCoreEngine.Debug.loggedException -= Note;
        Assert.Empty(unread);
        // At least one trade is shown and at least one is hidden, so conditions that all gave the
        // same result would fail here.
        Assert.InRange(shown, 1, core.trades.Count - 1);
        Assert.Empty(client.problems);
    }

    [Fact]
    public async Task NamesFollowTheLanguage()
    {
        using var client = new Client();
        await client.Register();
        var skill = (await client.api.GetDefinitions("1.0.0", 1)).skill.Find(skill => skill.skillType.type == SkillType.STARTER)!;
        var camp = (await client.api.GetUpgradeDefs()).camp.First(level => level.EffectType == UpgradeCampType.MAX_CAMP_ITEMS_DAY_LIMIT);
        var france = Countries.GetCountryDefByIso2("FR", returnFallbackIfUnknown: false)!;
        // Reads the names anew at each call, so the same objects can be compared before and after
        // the switch. Of the description only the last word counts.
        string[] Names() => [skill.name, camp.description.Split(' ')[^1], france.name];
        try
        {
            Assert.Equal(["Starter", "day", "France"], Names());
            Localizer.SetLanguage(EmbeddedLanguages.Get("de"));
            Assert.Equal(["Startgeld", "Tag", "Frankreich"], Names());
        }
        finally
        {
            // The language is static, so without this step later tests in the process would get
            // German names.
            Localizer.SetLanguage(Localizer.embeddedLanguage);
        }
    }

    /// <summary>Also those that were there before the language was known.</summary>
    [Fact]
    public async Task LettersAreWrittenInTheLanguageOfTheSession()
    {
        using var client = new Client();
        await client.Register();
        await client.api.StartSession("1.0.0", "android", "de");
        Assert.Contains((await client.api.GetInboxRewardDbs())!, letter => letter.title == "Willkommen im Team!");
        var german = LanguagePacks.Get("de")!.Dictionary!.Values;
        // Each message has to be one of the values in the German pack, so a text left in another
        // language is noticed.
        Assert.All((await client.api.GetInboxDefs())!, letter => Assert.Contains(letter.message, german));
        Assert.All((await client.api.GetActiveFlashNews())!, news => Assert.Contains(news.text, german));
    }
}
