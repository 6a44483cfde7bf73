/*
 * Computes what research costs in gold, tech points or gems, and how long it takes. Level and
 * Duration take off what the building's upgrades give, summed by Research.BuildingTotal. The
 * methods just return numbers; charging the player is up to the caller.
 */
namespace GameCoreEngine;

/// <summary>Prices and times of research.</summary>
public static class ResearchPrices
{
    const int GemsForLevelOfTech = 20, GemsForLevelOfGroup = 100;

    public static (ResourceType currency, int price) Level(TechTreeDef def, int buildingLevel, List<UpgradeTechtreeDef> building)
    {
        // A missing or zero gold price means tech points. Each currency has its own reduction, a
        // fixed amount and not a percentage.
        var (currency, price, reduction) = def.cost_gold > 0
            ? (ResourceType.gold, def.cost_gold.Value, UpgradeTechtreeType.COST_REDUCE_GOLD)
            : (ResourceType.tech_points, def.cost_tech_points ?? 0, UpgradeTechtreeType.COST_REDUCE_TECH_UPGRADER);
        return (currency, Math.Max(0, price - Research.BuildingTotal(reduction, buildingLevel, building)));
    }

    public static TimeSpan Duration(TechTreeDef def, int buildingLevel, List<UpgradeTechtreeDef> building, ClubBenefitDb? scientist)
    {
        // Minutes come off before the scientist's percentage: 3600 seconds less 10 minutes are
        // 3000, and a benefit of 20 leaves about 2400.
        var minutesOff = Research.BuildingTotal(UpgradeTechtreeType.RESEARCH_TIME_REDUCTION, buildingLevel, building);
        var duration = TimeSpan.FromSeconds(Math.Max(0, (def.cost_time ?? 0) - 60 * minutesOff));
        return scientist == null ? duration : duration * (1 - scientist.clubBenefit.value / 100f);
    }

    /// <summary>
    /// Begun hours count in full, so 61 minutes cost as much as 2 hours.
    /// </summary>
    public static int SpeedUp(GameDef game, TimeSpan remaining) =>
        remaining.TotalSeconds < 7 ? 0 : game.tech_speedup_gem_cost_coeff * (int)MathF.Ceiling((float)remaining.TotalHours);

    /// <summary>The price in gems of opening a technology. Whoever is below the level pays for each missing one.</summary>
    public static int Unlock(TechTreeDef def, int playerLevel) =>
        Math.Max(0, def.requires_player_level - playerLevel) * GemsForLevelOfTech + (def.unlock_cost_gems ?? 0);

    /// <summary>
    /// Two missing levels and a price of 50 make 2 * 100 + 50 = 250 gems.
    /// </summary>
    public static int Unlock(TechGroupDef def, int playerLevel) =>
        Math.Max(0, def.requiresPlayerLevel - playerLevel) * GemsForLevelOfGroup + (def.unlockCostGems ?? 0);
}
