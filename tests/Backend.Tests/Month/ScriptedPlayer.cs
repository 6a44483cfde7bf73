/*
 * Drives one player through many days against a test server and checks that the game's model and
 * the server's row stay the same. Begin must come first, since it registers the user and loads the
 * model; after that PlayDay and ComeBackTomorrow take turns. The day's steps send operations and
 * repeat their effect with the small helpers here: Pay and Gain touch the model alone, while
 * Transfer and Afford tell the server too. ComeBackTomorrow takes a snapshot of the model, logs in
 * again and compares it with the row that comes back.
 */
using System.Text.Json;

namespace Backend.Tests;

/// <summary>
/// Plays without a screen: sends what the game sends, and changes the game's model as the game does. At each new start his row
/// must be what the model has come to.
/// </summary>
sealed partial class ScriptedPlayer(string file) : IDisposable
{
    /// <summary>The game doesn't keep these, or learns of them at the next start.</summary>
    static readonly string[] serversOwn =
        ["updatedAt", "club", "highest_permanent_power", "medals", "event_start_power", "legendaryChainProgress", "cvcBoosters",
            "claimed_club_chests", "activeTrades",
        "camp_items_claimed"];

    /// <summary>
    /// The fixed seed gives the same sequence of numbers in each run, so a failure can be repeated.
    /// </summary>
    readonly Random random = new(7);
    /// <summary>
    /// Filled by the leveledUp event, whose handler can't await the server, and emptied by
    /// ClaimLevels.
    /// </summary>
    readonly Queue<(int level, Transaction reward)> levelUps = [];
    Client client = new(file);
    Recorder recorder = null!;
    UserDb user = null!;
    List<QuestDb> quests = [];
    /// <summary>
    /// How far the server's time is ahead of real time. A new Client must be given it, or time
    /// would jump back.
    /// </summary>
    TimeSpan clock;
    int purchases;

    /// <summary>
    /// Gathers what earlier recorders heard; the current recorder's operations join at the next
    /// Listen, so readers must look at both.
    /// </summary>
    public HashSet<string> worked { get; } = [];

    ServerApi api => client.api;
    static Player player => Player.instance;
    static DateTime now => ServerTime.UtcNow;

    public async Task Begin()
    {
        // Comes before Register, so that the recorder hears the registration as well.
        Listen();
        user = await client.Register();
        Assert.True((await api.UpdateConsent(ConsentType.TOS, ConsentState.ACCEPTED)).result);
        await Load();
        Assert.True(await api.SetTutorialStateAuthorized(user.tutorial_state = 7));
    }

    /// <summary>The player closes the game and comes back the next morning; sometimes the server was started anew too.</summary>
    public async Task ComeBackTomorrow(bool restartServer)
    {
        // Chests and board go to the server before the snapshot, since later changes would reach
        // the model alone.
        await OpenChests();
        await SendBoard();
        user.userMergeItems.RemoveAll(row => row.amount == 0);
        // Midnight plus 30 hours is six o'clock tomorrow: from 21:00 the clock moves on by 9
        // hours.
        var morning = now.Date.AddHours(30);
        user.temporary_resources.RemoveAll(boost => !boost.IsValid(morning));
        // Written out as JSON now, because user is replaced after the login.
        var expected = JsonSerializer.SerializeToElement(user, RecordJson.options);
        clock += morning - now;
        if (restartServer)
        {
            // Must be read before Dispose; the new client opens the same file and logs in as the
            // same player.
            var secret = client.secret;
            client.Dispose();
            client = new Client(file, clock);
            Listen();
            await client.LogIn(secret);
        }
        else
        {
            client.server.clockOffset = clock;
            Listen();
            await client.LogIn();
        }
        user = client.user;
        var found = JsonSerializer.SerializeToElement(user, RecordJson.options);
        // Matches the start of the path from the root: medals also covers medals[0], but an
        // updatedAt inside a list is still compared. This must run before Load, which changes the
        // row again.
        var differences = string.Join("\n", Differences(expected, found, "").Where(line => !serversOwn.Any(line.StartsWith)));
        Assert.True(differences == "", differences);
        await Load();
    }

    public async Task PlayDay(int day)
    {
        await SynchronizeTime(30);
        await ClaimDailyReward();
        await ReadInbox();
        await PickUpInCamp();
        for (var i = 0; i < 3; i++) await Race();
        await Merge();
        await Recruit((BuyMethod)(day % 5));
        // Prefers a rider with exactly two skills, as Develop adds a skill to such a rider alone;
        // otherwise the strongest.
        await Develop(team.Find(rider => rider.skills.Count == 2) ?? team[0]);
        if (day % 3 == 0) await Promote();
        await Build();
        await DoResearch();
        await SendTruck();
        await FinishQuests();
        await Contest();
        // Clubs invite who is strong enough and in none. How soon that is depends on the races.
        if (user.club != null && day % 2 == 0) await LiveInClub();
        if (user.club == null && day >= 4 && recorder.worked.Concat(worked).Contains("respondToClubInvite")) await VisitClubs();
        if (day % 4 == 0) await Shop();
        if (day % 5 == 0) await RideBonusStage();
        if (day % 7 == 0) await LookAround();
        await ClaimSeason();
        await ClaimLegendaryChain();
        await ClaimAchievements();
    }

    /// <summary>Operations of the server that have never worked for him.</summary>
    public IEnumerable<string> Untried(string[] known) => Operation.all.Keys.Except(worked).Except(recorder.worked).Except(known).Order();

    void Listen()
    {
        // Saves the names heard so far before the recorder is replaced; at the first call there is
        // none yet.
        if (recorder != null) worked.UnionWith(recorder.worked);
        recorder = new(client.server);
        client.Connect(recorder);
    }

    async Task Load()
    {
        await SynchronizeTime(0);
        var definitions = await api.GetDefinitions("1.0.0", 1);
        _ = new Player(user, user.id);
        quests = (await api.GetDailyQuests())!;
        await new GameCore(new(1, 0), new(1, 0)).Init(definitions, await api.GetUpgradeDefs(), (await api.GetInboxDefs())!,
            (await api.GetInboxRewardDbs())!,
            (await api.GetTradeDefsAuthorized("1.0.0"))!, _ => null, await api.GetRecordDbs(),
                (await api.GetCurrentSeasonPassAuthorized())!, quests);
        // Load makes a new Player each time, so the handler must be attached again, and to the new
        // one.
        player.leveledUp += (level, reward) => levelUps.Enqueue((level, reward));
        await GenerateEnergy();
    }

    async Task SynchronizeTime(int elapsed)
    {
        var (time, roundTrip) = await api.SynchronizeServerTime(elapsed);
        ServerTime.UpdateTime(time!.time, roundTrip);
        user.play_time += elapsed;
    }

    async Task Wait(TimeSpan time)
    {
        // Chests are opened first if the wait crosses into another club day.
        if (ClubRules.DayOf(now + time) > ClubRules.DayOf(now)) await OpenChests();
        client.server.clockOffset = clock += time;
        await SynchronizeTime(0);
        await GenerateEnergy();
    }

    async Task GenerateEnergy()
    {
        (player.energy, user.time_energy_produced) = await api.GenerateEnergy();
        (player.energy_champ, user.time_energy_champ_produced) = await api.GenerateEnergyChamp();
    }

    /// <summary>
    /// Changes the model and sends nothing; fails if the model can't cover the amount.
    /// </summary>
    static void Pay(ResourceType type, int amount) =>
        Assert.True(PlayerResources.Apply(new Transaction(type, amount), asCost: true), $"{amount} {type}");
    static void Gain(IEnumerable<Resource?> reward) =>
        Assert.True(PlayerResources.Apply(new Transaction(reward)), RecordJson.Write(reward));

    /// <summary>A change that no other operation stands for.</summary>
    async Task Transfer(string description, params (ResourceType type, int amount)[] items)
    {
        // Negative amounts are costs. The model changes only after the server has agreed.
        Assert.True(await api.MakeTransactionAuthorized(new Transaction(items), description));
        Gain(new Transaction(items));
    }

    async Task ClaimLevels()
    {
        // A level's reward may itself raise a level; the loop then finds the new entry too.
        while (levelUps.TryDequeue(out var reached))
        {
            Assert.True((await api.LevelUpAuthorzied(reached.level, player.experience))!.success);
            Assert.True(await api.MakeTransactionAuthorized(reached.reward, "level_up"));
            Gain(reached.reward);
        }
        if (MergeItems.instance.mergeItemsAltered) await SendBoard();
    }

    async Task SendBoard()
    {
        Assert.True((await api.SendMergeItemsChangeAuthorized(user.userMergeItems))!.success);
        MergeItems.instance.mergeItemsAltered = false;
    }

    /// <summary>Rewards that the game itself has worked out come this way too.</summary>
    async Task Afford(ResourceType type, int amount)
    {
        // With 120 gold and a price of 300, 180 are transferred; with 300 or more nothing is sent.
        var missing = amount - player.GetResourceAmount(type);
        if (missing > 0) await Transfer("reward", (type, missing));
    }

    async Task BuyInStore(Trade trade)
    {
        // The counter makes each purchase identifier different from the ones before.
        Assert.True((await api.ReportStorePurchase($"purchase {++purchases}", trade.store_id!))!.success);
        player.isPayer = true;
        Mirror(trade);
    }

    static void Mirror(Trade trade)
    {
        trade.AddRecord();
        Gain(trade.reward.Combine(trade.cost, asCost: true));
    }

    /// <summary>Times may differ by what passes between the server's answer and the game's own note.</summary>
    static IEnumerable<string> Differences(JsonElement expected, JsonElement found, string path)
    {
        // Goes by the expected members: one that is missing in found throws, and one that only
        // found has goes unnoticed.
        if (expected.ValueKind == JsonValueKind.Object && found.ValueKind == JsonValueKind.Object)
            return expected.EnumerateObject()
                .SelectMany(member => Differences(member.Value, found.GetProperty(member.Name),
                path == "" ? member.Name : $"{path}.{member.Name}"));
        // Lists of different length are not paired but reported whole by the last line.
        if (expected.ValueKind == JsonValueKind.Array && found.ValueKind == JsonValueKind.Array
            && expected.GetArrayLength() == found.GetArrayLength())
            return expected.EnumerateArray().Zip(found.EnumerateArray())
                .SelectMany((pair, i) => Differences(pair.First, pair.Second, $"{path}[{i}]"));
        if (JsonElement.DeepEquals(expected, found)) return [];
        // Times 29 seconds apart count as equal, 30 seconds apart as different.
        if (expected.ValueKind == JsonValueKind.String && found.ValueKind == JsonValueKind.String && expected.TryGetDateTime(out var a)
            && found.TryGetDateTime(out var b)
            && (a - b).Duration() < TimeSpan.FromSeconds(30)) return [];
        return [$"{path}: the game has {expected}, the server {found}"];
    }

    public void Dispose() => client.Dispose();
}
