namespace GameCoreEngine;

/// <summary>What it costs to make a rider better, and what a trainer leaves behind.</summary>
public static class RiderPrices
{
    public const int MaxTierUpgradeHours = 48, DearTrainingFromTier = 5;
    static readonly int[] upgradersByTier = [0, 1, 2, 3, 5, 7, 10, 15, 25, 35];

    /// <summary>Tier upgraders for the step up to this tier.</summary>
    public static int TierUpgraders(int toTier) =>
        toTier < 1 ? 0 : toTier < upgradersByTier.Length ? upgradersByTier[toTier] : 50;

    public static int TierGems(GameDef game, int toTier) =>
        game.gem_cost_tier_upgrade_base + TierUpgraders(toTier) * game.gem_cost_tier_upgrade_per_tier;

    /// <summary>Tier upgraders for a higher limit of the rider's tier.</summary>
    public static int MaxTierUpgraders(GameDef game, int tier) =>
        (int)MathF.Ceiling((float)TierUpgraders(tier + 1) * game.max_tier_upgrader_coeff);

    /// <summary>The price in gems of having the higher limit now. Every 12 hours of waiting take something off.</summary>
    public static int MaxTierGems(int maxTier, TimeSpan remaining)
    {
        if (remaining.TotalSeconds < 60) return 0;
        var waited = Math.Max(0, MaxTierUpgradeHours - remaining.TotalHours);
        return 300 * maxTier - 50 * (int)(waited / 12);
    }

    /// <summary>The price in gems of levels that cost so much gold each; 0 where gems are not taken.</summary>
    public static int LevelGems(int levels, int goldForOne)
    {
        var gems = (int)MathF.Round(levels * goldForOne / 100f, MidpointRounding.ToEven);
        return gems > 5000 ? 0 : gems;
    }

    public static int SkillPoints(GameDef game, SkillDef def, int level) =>
        game.skill_points_cost_plus + def.tierBonusMin * (level + 1) * game.skill_points_cost_multi;

    public static int SkillGems(GameDef game, int level) => game.skill_gem_cost_plus + level * game.skill_gem_cost_multi;

    /// <summary>Skill points pay for levels up to the first limit, gems also for those up to the second.</summary>
    public static (int forPoints, int forGems) SkillLevelLimits(GameDef game, int tier)
    {
        var limit = game.skill_level_per_tier * tier + 1;
        return (limit, limit + game.skill_level_gem_cap);
    }

    /// <summary>
    /// The first level, and then every third one, has to be earned. Where points take a skill no further, gems buy every level.
    /// </summary>
    public static bool SkillTakesGems(int level, int limitForPoints) => level >= limitForPoints || level % 3 > 0;

    public static int CoachingGold(IEnumerable<SkillDb> skills, IReadOnlyDictionary<SkillType, SkillDef> defs) =>
        skills.Sum(skill => skill.strength * defs[skill.type].skillCoachCostMultiplier);

    public static int CoachingGems(GameDef game, int gold) => game.skill_coach_gem_divider == 0
        ? 1
        : Math.Max(1, gold / game.skill_coach_gem_divider);

    /// <summary>The skill points that coaching brings for one skill.</summary>
    public static int CoachingPoints(GameDef game, SkillDb skill, ClubBenefitDb? improvedCoaching, bool forGems)
    {
        var points = skill.strength;
        if (improvedCoaching != null) points = (int)MathF.Floor((improvedCoaching.clubBenefit.value / 100f + 1) * points);
        return forGems ? (int)MathF.Ceiling(game.coach_cyclist_reward_multiplier_updated * points) : points;
    }

    public static int CoachingsOf(Rarity rarity) => rarity is Rarity.Epic or Rarity.Legendary ? 2 : 1;

    /// <summary>How long one training point takes.</summary>
    public static TimeSpan TrainingTime(int trainingPoints, ClubBenefitDb? proTrainer)
    {
        var seconds = 5 * trainingPoints + 5;
        if (proTrainer != null) seconds = (int)MathF.Ceiling((1 - proTrainer.clubBenefit.value / 100f) * seconds);
        return TimeSpan.FromSeconds(Math.Min(seconds, 7200));
    }

    /// <summary>The price in gold of one training point.</summary>
    public static int TrainingGold(CyclistDb rider, Research research)
    {
        var price = rider.tier < DearTrainingFromTier ? rider.max_tier * 50 : (rider.max_tier - DearTrainingFromTier) * 500 + 1000;
        return Math.Max(0, price - research.Total(SkillType.REDUCE_TRAINING_COST));
    }

    /// <summary>The price in gems of having one of several points now. 0 where it isn't offered.</summary>
    public static int TrainingSpeedUp(GameDef game, CyclistDb rider, TimeSpan remaining)
    {
        var seconds = (float)(remaining * (1f / Math.Max(1, rider.training_times_trained))).TotalSeconds;
        return seconds < 60 || rider.max_tier < 3 ? 0 : game.gem_cost_train_speedup_per_10minutes * (int)MathF.Ceiling(seconds / 600);
    }

    /// <summary>A further place in the team, in gems.</summary>
    public static int ExtraPlace(int bought) => 1000 + 500 * Math.Max(0, bought - 2);

    public static List<Resource> TrainerDismissal(GameDef game, Rider trainer)
    {
        var (def, tier) = (game.trainers, trainer.row.tier);
        return
        [
            new SimpleResource(ResourceType.gems,
                Math.Min(def.dismiss_gems_per_power * (CyclistRules.TrainerPower(game, trainer) / 100), def.dismiss_gems_max)),
            new SimpleResource(ResourceType.tier_upgraders, Math.Min(def.dismiss_upgraders_per_tier * tier, def.dismiss_upgraders_max)),
            new SimpleResource(ResourceType.gold, Math.Min(def.dismiss_gold_per_tier * tier, def.dismiss_gold_max)),
        ];
    }
}
