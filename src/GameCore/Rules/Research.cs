/*
 * Answers what a player's research is worth and what he may research next. Total adds up the
 * levels in the records with the values from the definitions, and AppliesTo decides whether a
 * definition counts for a given rider. Upgradeable filters the definitions by group, parent,
 * requirements and MaxLevel. Nothing here changes a record or looks at prices.
 */
namespace GameCoreEngine;

/// <summary>A player's research: the records, and the definitions by their id.</summary>
public readonly record struct Research(List<TechTreeRecordDb> records, Dictionary<int, TechTreeDef> defs)
{
    /// <summary>The effect of all researched levels. What depends on a rider counts only with one who has it.</summary>
    public int Total(SkillType type, Rider? rider = null)
    {
        var sum = 0;
        // A record whose definition is missing is passed over. Level 3 of a definition with value
        // 5 adds 15.
        foreach (var record in records)
            if (record.level != 0 && defs.TryGetValue(record.techTreeId, out var def) && def.skill_type == type && AppliesTo(def, rider))
                sum += record.level * def.value;
        return sum;
    }

    public static bool AppliesTo(TechTreeDef def, Rider? rider)
    {
        // Without a second value there is no condition. With one, the rider types below fail when
        // no rider is given, since comparing null yields false, and other types ignore it.
        if (def.value2 is not { } needed) return true;
        return def.skill_type switch
        {
            SkillType.EXTRA_POWER_FOR_CYCLIST_WITH_TIER_Y or
            SkillType.EXTRA_XP_FOR_WIN_FOR_CYCLIST_WITH_TIER_Y or
            SkillType.EXTRA_GOLD_FOR_WIN_FOR_CYCLIST_WITH_TIER_Y => rider?.row.tier >= needed,
            SkillType.EXTRA_POWER_FOR_CYCLIST_WITH_SKILL_Y or
            SkillType.EXTRA_XP_FOR_WIN_FOR_CYCLIST_WITH_SKILL_Y or
            SkillType.EXTRA_GOLD_FOR_WIN_FOR_CYCLIST_WITH_SKILL_Y => rider?.Has((SkillType)needed) == true,
            SkillType.EXTRA_POWER_FOR_CYCLIST_WITH_Y_TRAINING_POINTS or
            SkillType.EXTRA_XP_FOR_WIN_FOR_CYCLIST_WITH_Y_TRAINING_POINTS or
            SkillType.EXTRA_GOLD_FOR_WIN_FOR_CYCLIST_WITH_Y_TRAINING_POINTS => rider?.row.training_points >= needed,
            _ => true,
        };
    }

    public static int MaxLevel(TechTreeDef def, int techBikes)
    {
        // The bike that meets the requirement is the first step, and each further one adds
        // plus_level. With 3 required and 5 owned there are 3 steps: a soft cap of 10 and 5 per
        // step make 20, which a hard cap of 18 cuts to 18.
        var steps = Math.Max(1, techBikes - Math.Max(0, def.requires_tech_bike_count - 1));
        return Math.Min(def.level_cap_soft + def.plus_level * (steps - 1), def.level_cap_hard);
    }

    /// <summary>What can be researched now, whatever it costs.</summary>
    public Dictionary<int, TechTreeDef> Upgradeable(
        IEnumerable<TechGroupDef> groups, List<TechGroupRecordDb> unlockedGroups, int techBikes, int playerLevel)
    {
        // Needs at most one record for each technology, as ToDictionary throws on a repeated key.
        var records = this.records.ToDictionary(record => record.techTreeId);
        // A group is open if it costs no gems and its requirements are met, or if the player has a
        // record of unlocking it.
        var openGroups = groups.Where(IsFree).Select(group => group.type).Union(unlockedGroups.Select(record => record.type)).ToHashSet();
        return defs.Values.Where(CanBeRaised).ToDictionary(def => def.id);

        bool IsFree(TechGroupDef group) =>
            group.unlockCostGems == null && group.requiresTechBikeCount <= techBikes && group.requiresPlayerLevel <= playerLevel;

        bool CanBeRaised(TechTreeDef def)
        {
            if (!openGroups.Contains(def.tech_group_type)) return false;
            if (def.requires_tech_bike_count > techBikes || def.requires_player_level > playerLevel) return false;
            // The parent needs a record, whatever its level.
            if (def.parentId is { } parent && !records.ContainsKey(parent)) return false;
            // Without a record, a technology that has a gem price can't be raised; it has to get
            // its record first.
            if (!records.TryGetValue(def.id, out var record)) return def.unlock_cost_gems == null;
            return record.level < MaxLevel(def, techBikes);
        }
    }

    /// <summary>The effect of the levels that the building has reached.</summary>
    public static int BuildingTotal(UpgradeTechtreeType type, int level, List<UpgradeTechtreeDef> upgrades) =>
        upgrades.Where(upgrade => upgrade.level <= level && upgrade.EffectType == type).Sum(upgrade => upgrade.value!.Value);
}
