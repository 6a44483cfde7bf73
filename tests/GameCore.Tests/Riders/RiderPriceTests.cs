/*
 * Checks the prices and power values that CyclistRules derives from a rider and the GameDef. The
 * shared game uses round numbers, so that each expected value can be worked out by hand.
 */
using GameCoreEngine;

namespace GameCore.Tests.Riders;

public class RiderPriceTests
{
    static readonly GameDef game = new()
    {
        cyclist_base_cost = 1000,
        cyclist_cost_per_power = 10,
        cyclist_power_per_level = 5,
        cyclist_power_per_tier = 20,
        cyclist_upgrade_cost = 100,
        cyclist_tier_base_costs = [0, 500, 900],
        cyclist_cost_random_min = 80,
        cyclist_sell_percent = 50,
        skill1_cyclist_cost_multiplier = 1,
        skill2_cyclist_cost_multiplier = 1.4f,
        trainers = new() { power_coefficient = 0.1f },
    };

    static SkillDb Skill(SkillType type, int strength = 0) => new() { type = type, strength = strength };

    /// <summary>
    /// Without a discount the tiers cost 100, 400 and 900. Gym level 6 takes four tenths off tier 0
    /// and nothing off tier 1; level 8 takes two tenths off tier 1, while tier 0 stays at 60.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 100), InlineData(1, 1, 400)]
    [InlineData(6, 0, 60), InlineData(6, 1, 400)]
    [InlineData(8, 0, 60), InlineData(8, 1, 320), InlineData(8, 2, 900)]
    public void TheGymTakesTenthsOffOneTierAfterTheOther(int gymLevel, int tier, int expected) =>
        Assert.Equal(expected, CyclistRules.LevelCost(game, gymLevel, tier));

    /// <summary>
    /// 1000 base + 100 for the one level + 450 for the other 45 power make 1550. At player level 5
    /// six tenths of that remain, 930.
    /// </summary>
    [Theory]
    [InlineData(10, 1, 1550)]
    [InlineData(5, 1, 930)]
    [InlineData(10, 2, 1550)] // a multiplier of 1.4 counts as 1
    public void BeginnersPayLess(int playerLevel, int skills, int expected)
    {
        var rider = new CyclistDb { power = 50, skills = [.. Enumerable.Repeat(Skill(SkillType.STARTER), skills)] };
        Assert.Equal(expected, CyclistRules.HirePrice(game, rider, 1, playerLevel));
    }

    [Fact]
    public void EveryPriceIsRoundedAgain()
    {
        // 1000 + 1000 for filling tier 0 + 1200 for three levels + 150 for 15 power of his own + 500 for tier 1
        CyclistDb rider = new() { tier = 1, max_tier = 1, level = 3, power = 80 };
        Assert.Equal(3850, CyclistRules.HirePrice(game, rider, 1, 10));
        // 80 percent of 3850 is 3080, rounded to 3100. The sale brings half of this minimum and
        // not of the full price, which would be 1925.
        Assert.Equal(3100, CyclistRules.MinimumHirePrice(game, rider, 1, 10));
        Assert.Equal(1550, CyclistRules.SellPrice(game, rider, 1, 10));
    }

    [Fact]
    public void ATrainerGivesAShareOfHisPowerAndHisOwnSkill()
    {
        CyclistDb rider = new()
        {
            power = 500,
            skills =
                [Skill(SkillType.TEAM_PLAYER, 20), Skill(SkillType.TRAINER, 3), Skill(SkillType.TRAINER, 15), Skill(SkillType.EXPERT, 90)],
        };
        // A tenth of 500 is 50. With 20 percent for TEAM_PLAYER and 15 for the stronger TRAINER it
        // becomes 67.5, cut to 67; the TRAINER of 3 and EXPERT add nothing.
        Assert.Equal(67, CyclistRules.TrainerPower(game, rider));
    }

    /// <summary>
    /// A teammate with max_tier 1 lifts the result from 225 to 400 for the same rider. An empty
    /// team is allowed.
    /// </summary>
    [Fact]
    public void PotentialPowerCountsWithTheBestTierOfTheTeam()
    {
        GameDef small = new() { cyclist_power_per_tier = 20, cyclist_power_per_level = 3 };
        CyclistDb rider = new() { base_power = 100 };
        Assert.Equal(400, CyclistRules.PotentialPower(small, rider, [new() { max_tier = 1 }], 0));
        Assert.Equal(225, CyclistRules.PotentialPower(small, rider, [], 0));
    }
}
