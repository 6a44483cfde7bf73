namespace Game;

/// <summary>Fetches all that the game needs to know, and builds the model of it. There is a new one for each start.</summary>
public sealed class GameCoreManager
{
    const int DefinitionsVersion = 1, MostTries = 3;
    const float RefreshInterval = 60;

    public static GameCoreManager? instance { get; private set; }

    /// <summary>To be awaited by whatever works with the model.</summary>
    public static Wait gameReady => Wait.Until(static () => GameCore.instance is { isInitialized: true });

    /// <summary>The downloads have ended.</summary>
    public event Action<bool, AggregateException?>? dataDownloaded;

    public Clubs? clubs { get; private set; }
    public DefinitionsMultiResponse rawDefs { get; private set; }
    public UpgradeDefsMultiResponse rawUpgradeDefs { get; private set; }
    public List<InboxDef> rawInboxDefs { get; private set; }
    public List<InboxRewardDb> rawInboxRewardDbs { get; private set; }
    public List<TradeDef> rawTradeDefs { get; private set; }
    public RecordDbsMultiResponse rawRecordDbs { get; private set; }
    public SeasonPassDb seasonPassDb { get; private set; }
    public List<QuestDb> questDbs { get; private set; }
    public Dictionary<PvpHistoryLeaderboardType, PvpHistoryDb> pvpHistoryDbs { get; private set; } = [];
    public bool refreshDataLoopRunning { get; private set; }
    public Version? appVersion => GameCore.instance?.appVersion;

    static ServerApi api => ServerApi.instance!;

    readonly Dictionary<Func<Task>, Task> ahead = [];
    DateTime knownDay;

    Func<Task>[][] batches =>
    [
        [DownloadDefs, DownloadUpgradeDefs],
        [DownloadInboxDefs, DownloadTradeDefs],
        [DownloadRecordDbs, DownloadInboxRewardDbs, DownloadSeasonPass, DownloadDailyQuests, DownloadPvpHistories],
    ];

    public GameCoreManager(Version gameVersionDb, Version appVersion, int? randomSeed = null)
    {
        _ = new GameCore(gameVersionDb, appVersion, randomSeed);
        instance = this;
    }

    /// <summary>Begins all downloads, while the splash picture is still seen.</summary>
    public void DownloadAhead()
    {
        foreach (var download in batches.SelectMany(static batch => batch)) Observe(ahead[download] = download());

        // What fails here is fetched again, if it is still wanted.
        static void Observe(Task begun) => begun.ContinueWith(static failed => failed.Exception, TaskContinuationOptions.OnlyOnFaulted);
    }

    /// <summary>The callback gets the number of finished downloads, and of all.</summary>
    public async Task Init(Action<int, int>? progressUpdated = null)
    {
        var (finished, total) = (0, batches.Sum(static batch => batch.Length));
        progressUpdated?.Invoke(finished, total);
        foreach (var batch in batches)
        {
            await Run(batch, () => progressUpdated?.Invoke(++finished, total));
        }
        dataDownloaded?.Invoke(true, null);
        await BuildModel();
        RefreshDataLoop(RefreshInterval);
    }

    /// <summary>
    /// Runs the downloads of a batch all at once. One that fails doesn't stop the others; together they tell what went wrong.
    /// </summary>
    async Task Run(Func<Task>[] batch, Action finishedOne)
    {
        var pending = batch.Select(Start).ToList();
        var all = Task.WhenAll(pending);
        while (pending.Count > 0)
        {
            pending.Remove(await Task.WhenAny(pending));
            finishedOne();
        }
        try
        {
            await all;
        }
        catch
        {
            dataDownloaded?.Invoke(false, all.Exception);
            throw all.Exception!;
        }
    }

    async Task Start(Func<Task> download)
    {
        if (ahead.Remove(download, out var begun))
        {
            await Task.WhenAny(begun);
            if (begun.IsCompletedSuccessfully) return;
        }
        // On a bad line one of so many downloads is nearly always lost.
        for (var tries = 1; ; tries++)
            try
            {
                await download();
                return;
            }
            catch (HttpRequestException) when (tries < MostTries) { }
    }

    async Task BuildModel()
    {
        await GameCore.instance.Init(
            rawDefs, rawUpgradeDefs, rawInboxDefs, rawInboxRewardDbs, rawTradeDefs, LoadCyclistNames, rawRecordDbs, seasonPassDb, questDbs);
        clubs = new(Defs.game.club);
        var pvp = rawDefs.game.pvp;
        _ = new Pvp(rawRecordDbs.pvpTeam, pvpHistoryDbs, pvp.pvp_league_reset_hour, pvp.pvp_weekly_league_reset_hour,
            pvp.pvp_weekly_league_reset_day);
        _ = new TutorialStorage(rawRecordDbs.handTutorials);
    }

    public async Task DownloadDefs() => rawDefs = await api.GetDefinitions($"{appVersion}", DefinitionsVersion);
    public async Task DownloadUpgradeDefs() => rawUpgradeDefs = await api.GetUpgradeDefs();
    public async Task DownloadInboxDefs() => rawInboxDefs = await api.GetInboxDefs() ?? [];

    public async Task DownloadTradeDefs()
    {
        knownDay = ServerTime.UtcNow.Date;
        rawTradeDefs = await api.GetTradeDefsAuthorized($"{appVersion}") ?? [];
    }

    /// <summary>
    /// Every day has offers and quests of its own, and what lasts for some days lasts from today. The game may stay open for days.
    /// </summary>
    public async Task RenewDay()
    {
        if (knownDay == ServerTime.UtcNow.Date || AbstractPopup.isAnyOpen) return;
        var game = GameCore.instance;
        try
        {
            await Task.WhenAll(DownloadTradeDefs(), DownloadDailyQuests());
        }
        catch
        {
            knownDay = default;
            throw;
        }
        if (!refreshDataLoopRunning || GameCore.instance != game) return;
        game.RenewTrades(rawTradeDefs);
        Player.instance.questDbs = questDbs;
        // Whoever stands far from the shown part of his road is inactive until the player comes near.
        foreach (var giver in Scenes.active.FindAll<QuestGiver>(inactive: true)) giver.Init(giver.questGiverType);
        // The player may still be reading why an offer was refused.
        await Wait.Until(static () => !AbstractPopup.isAnyOpen);
        if (GameCore.instance == game && ScreenManager.instance?.currentScreen is ShopScreen shop) shop.GenerateOffers();
    }

    public async Task DownloadRecordDbs() => rawRecordDbs = await api.GetRecordDbs();
    public async Task DownloadInboxRewardDbs() => rawInboxRewardDbs = await api.GetInboxRewardDbs() ?? [];
    public async Task DownloadSeasonPass() => seasonPassDb = await api.GetCurrentSeasonPassAuthorized() ?? new();
    public async Task DownloadDailyQuests() => questDbs = await api.GetDailyQuests() ?? [];

    public async Task DownloadPvpHistories()
    {
        pvpHistoryDbs = [];
        foreach (var type in Enum.GetValues<PvpHistoryLeaderboardType>())
            if (await api.GetPvpHistoryLeaderboard(type) is { } history) pvpHistoryDbs.Add(type, history);
    }

    /// <summary>The player's club changes without him, so it is looked at now and then.</summary>
    public async void RefreshDataLoop(float interval)
    {
        refreshDataLoopRunning = true;
        await Wait.Seconds(interval, Clock.Real);
        while (refreshDataLoopRunning)
        {
            clubs?.RefreshClubInfo().Forget();
            clubs?.RefreshClubChatMessages().Forget();
            RenewDay().Forget("what the day brings");
            await Wait.Seconds(interval, Clock.Real);
        }
    }

    public void StopLoopRefreshingData() => refreshDataLoopRunning = false;

    public static CyclistNamesListDef? LoadCyclistNames(string iso3CountryCode)
    {
        if (Address.Load<NamesList>($"Names/{iso3CountryCode}") is { } names)
            return new() { nationality = names.nationality, firstNames = names.firstNames, lastNames = names.lastNames };
        Log.Error($"Cyclist names for country '{iso3CountryCode}' couldn't be loaded");
        return null;
    }
}
