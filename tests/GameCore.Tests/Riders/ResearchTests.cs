/*
 * Checks the research rules: how high a technology may go, which riders profit from an effect, and
 * which technologies are open for an upgrade. Research joins the player's rows with the
 * definitions by id, so each test supplies both.
 */
using GameCoreEngine;

namespace GameCore.Tests.Riders;

public class ResearchTests
{
    /// <summary>
    /// The cap is the soft cap plus plus_level for each bike beyond those needed, up to the hard
    /// cap. Three bikes give 5 + 2 * (3 - 1) = 9; four would give 11 and stop at 10.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 5), InlineData(1, 1, 5), InlineData(1, 3, 9), InlineData(1, 4, 10), InlineData(2, 2, 5)]
    public void TechBikesRaiseTheHighestLevel(int bikesNeeded, int bikes, int expected)
    {
        TechTreeDef def = new() { level_cap_soft = 5, plus_level = 2, level_cap_hard = 10, requires_tech_bike_count = bikesNeeded };
        Assert.Equal(expected, Research.MaxLevel(def, bikes));
    }

    /// <summary>
    /// Level 2 times value 7 gives 14. What value2 is compared with depends on the skill type: the
    /// tier, a skill the rider has, or his training points. Without a rider such an effect counts
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(SkillType.EXTRA_POWER_FOR_CYCLIST_WITH_TIER_Y, 3, true)]
    [InlineData(SkillType.EXTRA_POWER_FOR_CYCLIST_WITH_TIER_Y, 4, false)]
    [InlineData(SkillType.EXTRA_XP_FOR_WIN_FOR_CYCLIST_WITH_SKILL_Y, (int)SkillType.EXPERT, true)]
    [InlineData(SkillType.EXTRA_XP_FOR_WIN_FOR_CYCLIST_WITH_SKILL_Y, (int)SkillType.STARTER, false)]
    [InlineData(SkillType.EXTRA_GOLD_FOR_WIN_FOR_CYCLIST_WITH_Y_TRAINING_POINTS, 120, true)]
    [InlineData(SkillType.EXTRA_GOLD_FOR_WIN_FOR_CYCLIST_WITH_Y_TRAINING_POINTS, 121, false)]
    public void SomeEffectsNeedTheRightRider(SkillType type, int needed, bool expected)
    {
        CyclistDb rider = new() { tier = 3, training_points = 120, skills = [new() { type = SkillType.EXPERT }] };
        TechTreeDef def = new() { id = 1, skill_type = type, value = 7, value2 = needed };
        Research research = new([new() { techTreeId = 1, level = 2 }], new() { [1] = def });
        Assert.Equal(expected ? 14 : 0, research.Total(type, rider));
        Assert.Equal(0, research.Total(type));
    }

    [Fact]
    public void OnlyWhatIsOpenAndNotFullCanBeResearched()
    {
        const TechGroupType free = TechGroupType.CHAIN, paid = TechGroupType.SEAT, bought = TechGroupType.PNEU;
        TechTreeDef[] defs =
        [
            Def(1, free), Def(2, free, parent: 1), Def(3, free, parent: 2), Def(4, free, gems: 5), Def(5, paid), Def(6, bought),
            Def(7, free, level: 9), Def(8, free, bikes: 2), Def(9, free),
        ];
        Research research = new([new() { techTreeId = 1 }, new() { techTreeId = 9, level = 5 }], defs.ToDictionary(def => def.id));
        TechGroupDef[] groups =
            [new() { type = free }, new() { type = paid, unlockCostGems = 1 }, new() { type = bought, unlockCostGems = 1 }];
        // 3 fails because its parent 2 has no row, 4 because its gem price is unpaid, and 5
        // because its group is locked. 7 needs level 9, 8 needs two bikes, and 9 is already at its
        // cap of 5.
        Assert.Equal([1, 2, 6], research.Upgradeable(groups, [new() { type = bought }], techBikes: 1, playerLevel: 8).Keys);
    }

    static TechTreeDef Def(int id, TechGroupType group, int? parent = null, int? gems = null, int level = 0, int bikes = 0) => new()
    {
        id = id, tech_group_type = group, parentId = parent, unlock_cost_gems = gems, requires_player_level = level,
        requires_tech_bike_count = bikes, level_cap_soft = 5, level_cap_hard = 5,
    };
}
