/*
 * Applies achievements, season tiers, track rewards and roadmap prices to a local player and
 * compares what he then owns or is promised. The constructors of the model set static instances,
 * which is why many results of new are thrown away. Definitions and player must therefore stand
 * before a rule is called, and a later call of Define replaces the earlier definitions.
 */
using GameCoreEngine;

namespace GameCore.Tests.Contests;

/// <summary>What the game does to its own copy after the server has agreed.</summary>
public class MirrorTests
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so each starts with 500 gold, 50 gems and
    /// level 4.
    /// </summary>
    readonly Player player = new(new() { cyclists = [], userMergeItems = [], gold = 500, gems = 50, level = 4 }, "me");

    /// <summary>
    /// A test that gives no season leaves null in the definitions, so it must not call code that
    /// reads the season.
    /// </summary>
    static GameDef Define(SeasonDef? season = null, GameDef? game = null)
    {
        game ??= new();
        _ = new Defs(game, [], [], [], season!, [], [], [], [], [], [], null!, [], [], [], []);
        _ = new UpgradeDefs([], [], [], [], [], []);
        return game;
    }

    /// <summary>
    /// A collection with a single achievement, whose values are the counts needed for its levels in
    /// turn.
    /// </summary>
    static Achievements Achieve(AchievementType type, params int[] values) =>
        new(new() { [type] = new(new() { values = values }, type) });

    [Theory]
    [InlineData(150, 100, true, true), InlineData(151, 100, true, false)]
    [InlineData(150, 100, false, false), InlineData(150, 0, true, false)]
    public void APriceCanBringAnAchievement(int needed, int gold, bool asCost, bool expected)
    {
        (player.playerDb.spend_resource_gold, player.playerDb.spend_resource_gold_level) = (50, 1);
        // At level 1 the value 10 is already behind the player, and needed is the next one. He has
        // spent 50, so a price of 100 reaches 150 but not 151. The same gold as a gain is not
        // spending and brings nothing.
        var achievements = Achieve(AchievementType.spend_resource_gold, 10, needed);
        Assert.Equal(expected, achievements.WillBeLevelThresholdReached(new(gold: gold, tech_points: 5), asCost));
    }

    [Fact]
    public void ANewLevelBringsItsReward()
    {
        // The 400 gold are achievement_gold times 4, which is both the new level and the player's
        // level here, while the gems stay at 7. Five entries match gold, gems and the three of
        // achievement_merge. The award is reported before the change of level.
        Define(game: new() { achievement_gold = 100, achievement_gems = 7, achievement_merge = 3, max_merge_items_base = 1 });
        _ = new GameCoreEngine.GameCore(new(1, 0), new(1, 0), randomSeed: 1);
        _ = new MergeItems([]);
        player.playerDb.races_win_level = 3;
        var achievements = Achieve(AchievementType.races_win, 1, 2, 3, 4);
        List<string> events = [];
        achievements.achievementAwarded += (type, level, reward) => events.Add(
            $"{type} {level}: {reward.GetAmount(ResourceType.gold)} gold, {reward.GetAmount(ResourceType.gems)} gems, {reward.Count()}");
        achievements.achievementLevelChanged += achievement => events.Add($"level {achievement.level}");
        achievements.LevelUpAchievement(achievements.achievements[AchievementType.races_win]);
        Assert.Equal(["races_win 4: 400 gold, 7 gems, 5", "level 4"], events);
    }

    [Theory]
    [InlineData(0, 300, true, 1, 200)]
    [InlineData(0, 900, true, 0, 500)] // can't be paid, though the server has sold it
    [InlineData(1, 300, false, 1, 500)] // no tier left
    public void ASeasonTierIsPaidWithItsNegativeAmounts(int tier, int price, bool result, int tierAfter, int goldAfter)
    {
        // Costs are stored as negative amounts, so paying means adding them: 500 - 300 = 200. The
        // bought tier is an index, and from tier 0 the next one is this second entry.
        SeasonDef.TierDef second = new() { cost = [new SimpleResource(ResourceType.gold, -price)] };
        Define(new() { tiers = [new(), second] });
        player.currentSeasonPass = new() { bought_tier = tier };
        Assert.Equal(result, SeasonPass.BuyNextTier());
        Assert.Equal((tierAfter, goldAfter), (player.currentSeasonPass.bought_tier, player.gold));
        // Paying must leave the shared definition as it was, or the next purchase would use a
        // changed price.
        Assert.Equal(-price, second.cost[0].amount);
    }

    /// <summary>
    /// First place gets the full 90 and 30, second a third of it, and -1, which stands for the last
    /// place, a fifth: 18 and 6.
    /// </summary>
    [Theory]
    [InlineData(1, 90, 30), InlineData(2, 30, 10), InlineData(-1, 18, 6)] // the last of four places
    public void ATrackPromisesItsRewardByPlace(int place, int gold, int experience)
    {
        Define();
        _ = new GameCoreEngine.GameCore(new(1, 0), new(1, 0));
        _ = new Techtree([], []);
        SprintTrack track = new(
            new() { win_gold = 90, win_xp = 30, cyclists_behind_amount = 1, enemy_ahead_exists = true }, null, null, null);
        var reward = track.GetStockTrackReward(place);
        Assert.Equal((gold, experience), (reward.GetAmount(ResourceType.gold), reward.GetAmount(ResourceType.experience)));
    }

    [Fact]
    public void AnEventTailorsThePriceAndTheFirstReward()
    {
        Define();
        // A function rather than a variable, so that reward and price don't share one object.
        Resource Gems() => new SimpleResource(ResourceType.gems, 10);
        Roadmap roadmap = new(new()
        {
            endTime = DateTime.UtcNow.AddDays(1),
            roadmap_reward_coefficients = [new() { resource_type = ResourceType.gems, amount = 0.5f }],
            sprint_tracks = [new() { id = 1, first_reward = [Gems()], unlockCost = [Gems()] }],
            super_tracks = [],
        });
        var track = roadmap.sprintTracks[0];
        // From 10 gems, a coefficient of 0.5 and a player of level 4 come 30, which fits 10 * (1 +
        // 0.5 * 4).
        Assert.Equal(30, track.firstReward![0].amount);
        // Asked twice, because the tailoring must start from the stored price and not build on its
        // own last result.
        Assert.Equal((30, 30), (track.GetUnlockCostTailored()[0]!.amount, track.GetUnlockCostTailored()[0]!.amount));

        Assert.True(track.isPremiumLocked);
        track.UnlockPremium();
        Assert.False(track.isPremiumLocked);

        var claims = 0;
        track.firstRewardClaimed += _ => claims++;
        track.SetFirstRewardClaimed();
        // Claiming again is allowed but reports nothing, so listeners hear of the first reward
        // once.
        track.SetFirstRewardClaimed();
        Assert.Equal(1, claims);
    }
}
