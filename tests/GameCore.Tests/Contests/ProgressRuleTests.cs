/*
 * Checks how counters in the player's row turn into levels of the season and of achievements, and
 * when a season reward is left to claim. The rules are static methods that get their records as
 * arguments, so no model has to be set up first.
 */
using GameCoreEngine;

namespace GameCore.Tests.Contests;

public class ProgressRuleTests
{
    [Theory]
    [InlineData("races_win", 9, 0, 0), InlineData("races_win", 25, 0, 2), InlineData("races_win", 30, 0, 3)]
    [InlineData("races_win", 5, 3, 3)] // levels are not lost
    [InlineData("Races_Win", 25, 0, 0)]
    public void TheSeasonCountsFromItsStart(string objective, int wins, int level, int expected)
    {
        // The counter is compared after taking off start_value: 125 - 100 = 25 passes 10 and 20,
        // which makes level 2. Reaching a value exactly is enough, as 30 shows. A type written in
        // another case finds no counter, and the level stays.
        SeasonDef season = new() { objectives = [10, 20, 30], seasonObjectiveType = new() { type = objective } };
        SeasonPassDb pass = new() { start_value = 100, finished_level = level };
        SeasonRules.Evaluate(season, pass, new() { races_win = 100 + wins });
        Assert.Equal(expected, pass.finished_level);
    }

    [Theory]
    [InlineData(true, 20, true), InlineData(false, 20, false), InlineData(true, 1, false)]
    public void OnlyWhatIsBoughtAndOpenHasRewardsToClaim(bool boughtTour, int lastLevel, bool expected)
    {
        // Both free rewards are picked, but only one of the tour's two. The second counts if the
        // tour is bought and level 2 is already open, so a last level of 1 hides it.
        SeasonPassDb pass = new()
        {
            finished_level = 2, picked_reward_index_free = 2, picked_reward_index_tour = 1, boughtTour = boughtTour,
        };
        Assert.Equal(expected, SeasonRules.HasUnclaimedReward(pass, lastLevel));
    }

    /// <summary>
    /// The level is the index of the next value. At level 2 both values are used up, and the answer
    /// is false instead of an index out of range.
    /// </summary>
    [Theory]
    [InlineData(0, 5, true), InlineData(0, 4, false), InlineData(1, 19, false), InlineData(2, 99, false)]
    public void AnAchievementHasAsManyLevelsAsValues(int level, int counter, bool expected) =>
        Assert.Equal(expected, AchievementRules.IsReached(new() { values = [5, 20] }, level, counter));

    [Fact]
    public void EveryAchievementHasACounterAndALevelOfItsOwn()
    {
        UserDb player = new();
        var types = Enum.GetValues<AchievementType>();
        foreach (var type in types)
        {
            // Counter and Level can be assigned to, which writes into the player's row. All are
            // written before any is read, so two types that shared a field would overwrite each
            // other and be noticed.
            AchievementRules.Counter(player, type) = 1000 + (int)type;
            AchievementRules.Level(player, type) = 1 + (int)type;
        }
        Assert.All(types, type => Assert.Equal(
            (1000 + (int)type, 1 + (int)type), (AchievementRules.Counter(player, type), AchievementRules.Level(player, type))));
        Assert.Equal((1020, 21), (player.techs_researched, player.techer_level));
    }
}
