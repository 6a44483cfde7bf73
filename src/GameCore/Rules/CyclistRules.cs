namespace GameCoreEngine;

/// <summary>Prices, limits and powers of riders.</summary>
public static class CyclistRules
{
    public static int MaxLevel(int tier) => tier * 10 + 10;

    public static int MaxTrainingPoints(int tier, int capFromResearch) => capFromResearch + tier * 100 + 100;

    /// <summary>
    /// The gold for one level. Each level of the gym beyond the first takes a tenth off one tier, up to four tenths;
    /// after five levels it goes on with the next tier.
    /// </summary>
    public static int LevelCost(GameDef game, int gymLevel, int tier)
    {
        var (gymTier, step) = Math.DivRem(Math.Max(0, gymLevel - 1), 5);
        var tenthsOff = tier < gymTier ? 4 : tier == gymTier ? step : 0;
        var full = Mathc.Pow(tier + 1, 2) * game.cyclist_upgrade_cost;
        return Mathc.RoundToInt((1 - tenthsOff / 10f) * full);
    }

    /// <summary>The price of a rider on offer. Beginners pay less.</summary>
    public static int HirePrice(GameDef game, Rider rider, int gymLevel, int playerLevel)
    {
        var row = rider.row;
        var price = game.cyclist_base_cost;
        var powerFromTiers = 0;
        for (var tier = 0; tier < row.tier; tier++)
        {
            price += 10 * (tier + 1) * LevelCost(game, gymLevel, tier);
            powerFromTiers += 10 * (tier + 1) * game.cyclist_power_per_level;
        }
        var ownPower = row.power - powerFromTiers - row.level * game.cyclist_power_per_level;
        price += row.level * LevelCost(game, gymLevel, row.tier) + game.cyclist_cost_per_power * ownPower;
        price *= Mathc.RoundToInt(game.skill1_cyclist_cost_multiplier);
        if (rider.skills.Count >= 2) price *= Mathc.RoundToInt(game.skill2_cyclist_cost_multiplier);
        price += game.cyclist_tier_base_costs[row.max_tier];
        if (playerLevel <= 9) price = Mathc.RoundToInt(price * 0.01f * (playerLevel * 8 + 20));
        return Extensions.RoundToFirstTwoDigitsHalfway(price);
    }

    /// <summary>
    /// What is shown and paid for a rider on offer: his own price, which lies around <see cref="HirePrice"/>. The best take gems only.
    /// </summary>
    public static SimpleResource HireCost(CyclistDb rider) =>
        rider.cost_gems is > 0 and var gems ? new(ResourceType.gems, gems) : new(ResourceType.gold, rider.cost_gold);

    public static int MinimumHirePrice(GameDef game, Rider rider, int gymLevel, int playerLevel) =>
        Rounded(game.cyclist_cost_random_min * 0.01f * HirePrice(game, rider, gymLevel, playerLevel));

    public static int SellPrice(GameDef game, Rider rider, int gymLevel, int playerLevel) =>
        Rounded(MinimumHirePrice(game, rider, gymLevel, playerLevel) * game.cyclist_sell_percent * 0.01f);

    /// <summary>What the rider gives to the team as a trainer.</summary>
    public static int TrainerPower(GameDef game, Rider rider)
    {
        var power = rider.row.power;
        var asTrainer = 0;
        foreach (var skill in rider.skills)
        {
            if (skill.type is SkillType.TEAM_PLAYER or SkillType.POWER_TRAIN or SkillType.DOMESTIQUE) power += skill.strength;
            if (skill.type == SkillType.TRAINER) asTrainer = skill.strength;
        }
        return Mathc.FloorToInt(game.trainers.power_coefficient * power) + asTrainer;
    }

    /// <summary>The power that the rider could reach in the highest tier open to anyone in the team.</summary>
    public static int PotentialPower(GameDef game, CyclistDb rider, IEnumerable<CyclistDb> team, int capFromResearch)
    {
        var topTier = team.Aggregate(rider.max_tier, (top, other) => Math.Max(top, other.max_tier));
        var power = rider.base_power + topTier * game.cyclist_power_per_tier;
        for (var tier = 0; tier <= topTier; tier++) power += MaxLevel(tier) * game.cyclist_power_per_level - 5;
        return power + MaxTrainingPoints(topTier, capFromResearch);
    }

    public static int PotentialSkillStrength(GameDef game, CyclistDb rider, SkillDb skill, SkillDef def)
    {
        var levelsLeft = game.skill_level_gem_cap + game.skill_level_per_tier * rider.tier - skill.level + 1;
        return skill.strength + def.tierBonusMax * (rider.max_tier - rider.tier) + def.tierBonusMin * levelsLeft;
    }

    static int Rounded(float price) => Extensions.RoundToFirstTwoDigitsHalfway(Mathc.RoundToInt(price));
}
