/*
 * Runs the whole start of the game on hand-made downloads and looks at the model that comes out.
 * Definitions makes a response with deliberate oddities, and Start creates player and core,
 * listens and then awaits Init. The tutorial state decides whether the player counts as new.
 */
using GameCoreEngine;

namespace GameCore.Tests.Players;

public class GameCoreTests
{
    /// <summary>
    /// The oddities are names in the wrong case or unknown, upgrade levels out of order and two
    /// benefits of one type. The merge families are left to the test, which can thus add an unfit
    /// or a doubled one.
    /// </summary>
    static DefinitionsMultiResponse Definitions(params ResourceType[] mergeItems) => new()
    {
        superTracks = [],
        roadmaps = [],
        game = new() { max_merge_items_base = 10 },
        skillType = [],
        skill = [],
        achievement = [MakeAchievement("races_win"), MakeAchievement("Races_Win"), MakeAchievement("fly")],
        season = new(),
        seasonReward = [],
        mergeItem = [.. mergeItems.Select(type => new MergeItemDef { reward_type = type, maxLevel = 5, rarity = 1 })],
        levelUp = [],
        techGroup = [],
        techTree = [],
        delivery = [],
        legendaryChain = new(),
        cvcBoosters = [],
        clubUpgrades = [.. new[] { 3, 1, 2 }.Select(level => new ClubUpgradeDef { level = level, effectType = "MEMBER_SLOT" })],
        clubBenefits = [.. new[] { 1, 2 }.Select(id => new ClubBenefitDef { id = id, effectType = "EXTRA_RECRUIT" })],
        dynamicBanners = [],
        dailyChain = [],
    };

    static AchievementDef MakeAchievement(string type) => new() { gameAchievementType = new() { type = type } };

    /// <summary>
    /// The player must exist before the core starts, and the listeners are added before Init,
    /// because its events come while it runs.
    /// </summary>
    static async Task<GameCoreEngine.GameCore> Start(int tutorialState, DefinitionsMultiResponse definitions, List<string> events)
    {
        _ = new Player(new() { tutorial_state = tutorialState, cyclists = [], userMergeItems = [] }, "me");
        GameCoreEngine.GameCore core = new(new(1, 0), new(1, 0), 1);
        core.newPlayerCreated += () => events.Add("new player");
        core.initialized += (success, _) => events.Add($"initialized {success}");
        await core.Init(definitions, new() { camp = [], gym = [], merge = [], recruitment = [], roadmap = [], techtree = [] }, [], [],
            [new() { id = 2 }, new() { id = 1 }], _ => null, new() { minigameRewards = [], techTree = [], techGroup = [], delivery = [] },
            new(), []);
        return core;
    }

    [Fact]
    public async Task TheDownloadsBecomeTheModel()
    {
        List<string> events = [];
        // State 3 is a tutorial already begun, so there is no event for a new player and no items
        // are given.
        using var core = await Start(3, Definitions(ResourceType.gold, ResourceType.prospects), events);

        Assert.Equal(["initialized True"], events);
        Assert.Empty(core.mergeItems.playersMergeItems);
        // Trades keep the order in which they arrived and are not sorted by id.
        Assert.Equal([2, 1], core.trades.Select(trade => trade.id_trade));
        // Only the exact name of a known type is taken. The others are left out without stopping
        // the start.
        Assert.Equal([AchievementType.races_win], core.achievements.achievements.Keys);
        // The family for prospects is dropped too.
        Assert.Equal([ResourceType.gold], Defs.mergeItems.Keys);
        // The levels came as 3, 1, 2, and each is still found by its number.
        Assert.Equal([1, 2, 3], new[] { 1, 2, 3 }.Select(level => Defs.GetClubUpgradeDef(ClubUpgradeEffectType.MEMBER_SLOT, level).level));
        // Of two benefits with the same type the later one stays.
        Assert.Equal(2, Defs.benefitsDefsDict[ClubBenefitEffectType.EXTRA_RECRUIT].id);
    }

    [Fact]
    public async Task ANewPlayerFindsFourItemsToMerge()
    {
        List<string> events = [];
        using var core = await Start(0, Definitions(ResourceType.gold), events);
        Assert.Equal(["new player", "initialized True"], events);
        // These four merge down to one: 1 and 1 make 2, 2 and 2 make 3, 3 and 3 make 4, which is
        // within the maxLevel of 5.
        Assert.Equal(
            [(ResourceType.merge_item_gold, 1), (ResourceType.merge_item_gold, 1), (ResourceType.merge_item_gold, 2),
                (ResourceType.merge_item_gold, 3)],
            core.mergeItems.playersMergeItems.Select(item => (item.type, item.level)));
    }

    [Fact]
    public async Task ContentThatContradictsItselfStartsNothing()
    {
        List<string> events = [];
        // Two families for gold collide on the same key. The exception reaches the caller, and not
        // even a failed start is reported.
        await Assert.ThrowsAsync<ArgumentException>(() => Start(1, Definitions(ResourceType.gold, ResourceType.gold), events));
        Assert.Empty(events);
    }
}
