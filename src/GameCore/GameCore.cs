namespace GameCoreEngine;

/// <summary>The root of the model. Built before the login, filled once the downloads are here, dropped at logout.</summary>
public class GameCore : IDisposable
{
    public static GameCore instance { get; private set; }

    /// <summary>Every draw of the model takes its numbers from here.</summary>
    public static Random random => instance._random;

    readonly Random _random;

    public event Action<bool, AggregateException?>? initialized;
    public event Action? newPlayerCreated;

    public Version minimumSupportedVersion { get; }
    public Version appVersion { get; }
    public List<InboxDef> inboxDefs = [];
    public List<InboxRewardDb> inboxRewardDbs = [];
    public BonusMinigameRewards bonusMinigameRewards { get; private set; } = new([]);
    /// <summary>The shop's trades, in the order of the download.</summary>
    public List<Trade> trades { get; private set; }
    public bool isInitialized { get; private set; }

    public UpgradeDefs upgradeDefs { get; private set; }
    public Worldmap worldmap { get; private set; }
    public MergeItems mergeItems { get; private set; }
    public CyclistNames cyclistNames { get; private set; }
    public Achievements achievements { get; private set; }
    public SeasonPass seasonPass { get; private set; }
    public Techtree techtreeCore { get; private set; }
    public Delivery deliveryCore { get; private set; }

    public GameCore(Version gameVersionDb, Version appVersion, int? randomSeed = null)
    {
        minimumSupportedVersion = gameVersionDb;
        this.appVersion = appVersion;
        _random = randomSeed is { } seed ? new(seed) : new();
        instance = this;
        PlayerResources.unread.Clear();
    }

    /// <summary>The parts read each other while they are built, so their order matters. The player exists already.</summary>
    public async Task Init(
        DefinitionsMultiResponse defs, UpgradeDefsMultiResponse upgradeDefs, List<InboxDef> inboxDefs, List<InboxRewardDb> inboxRewardDbs,
        List<TradeDef> tradeDefs, Func<string, CyclistNamesListDef?> loadNamesList, RecordDbsMultiResponse recordDbs,
        SeasonPassDb seasonPassDb, List<QuestDb> questDbs)
    {
        InitDefs(defs);
        this.upgradeDefs = new(
            upgradeDefs.camp, upgradeDefs.roadmap, upgradeDefs.gym, upgradeDefs.recruitment, upgradeDefs.merge, upgradeDefs.techtree);
        this.inboxDefs = inboxDefs;
        this.inboxRewardDbs = inboxRewardDbs;
        bonusMinigameRewards = new(recordDbs.minigameRewards);
        trades = tradeDefs.ConvertAll(def => new Trade(def));
        mergeItems = new(Defs.mergeItems);
        cyclistNames = new(loadNamesList);
        deliveryCore = new(recordDbs.delivery);
        techtreeCore = new(recordDbs.techTree, recordDbs.techGroup);
        _ = new SkillPoints(recordDbs.skillPoints);
        Player.instance.currentSeasonPass = seasonPassDb;
        Player.instance.questDbs = questDbs;
        await CreateInitialResources();
        isInitialized = true;
        initialized?.Invoke(true, null);
    }

    /// <summary>Takes over the trades of another day. Whoever holds one of them keeps it.</summary>
    public void RenewTrades(List<TradeDef> tradeDefs)
    {
        var known = trades.ToDictionary(static trade => trade.id_trade);
        trades = tradeDefs.ConvertAll(def =>
        {
            if (!known.TryGetValue(def.id, out var trade)) return new(def);
            trade.Renew(def);
            return trade;
        });
    }

    void InitDefs(DefinitionsMultiResponse defs)
    {
        Defs.Create(defs);
        achievements = new(Known(defs.achievement).ToDictionary(achievement => achievement.type));
        worldmap = new(defs.roadmaps, defs.superTracks);
        seasonPass = new(defs.seasonReward);
    }

    /// <summary>The achievements without those that this version can't count.</summary>
    static IEnumerable<Achievement> Known(List<AchievementDef> defs)
    {
        foreach (var def in defs)
            if (Enum.TryParse<AchievementType>(def.gameAchievementType.type, out var type)) yield return new(def, type);
    }

    /// <summary>A new player begins with a few items to merge. That he has them is recorded by the caller.</summary>
    async Task CreateInitialResources()
    {
        if (Player.instance.IsTutorialComplete(TutorialState.InitialValuesSet)) return;
        newPlayerCreated?.Invoke();
        await Extensions.WaitUntil(() => MergeItems.instance != null);
        // Ended between the board's way to the server and that record, the game finds them there.
        if (MergeItems.instance.playersMergeItems.Count > 0) return;
        foreach (var level in (int[])[1, 1, 2, 3]) MergeItems.instance.AddMergeItem(new(ResourceType.gold, level), triggerChange: false);
    }

    public void Dispose()
    {
        instance = null!;
        worldmap = null!;
        mergeItems = null!;
        achievements = null!;
        techtreeCore = null!;
        deliveryCore = null!;
    }
}
