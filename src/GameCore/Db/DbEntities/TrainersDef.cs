namespace GameCoreEngine;

public class TrainersDef
{
    /// <summary>The share of a trainer's power that helps the team.</summary>
    public float power_coefficient;
    /// <summary>Tier upgraders for each tier of the rider.</summary>
    public int promotion_cost_multiplier;
    public int default_unlocked;
    /// <summary>For each slot beyond the default ones, what it needs and costs.</summary>
    public List<int> unlock_upgrades;
    public List<int> unlock_costs_gold;
    public List<int> unlock_costs_gems;
    /// <summary>For every full 100 of trainer power.</summary>
    public int dismiss_gems_per_power;
    public int dismiss_gems_max;
    public int dismiss_upgraders_per_tier;
    public int dismiss_upgraders_max;
    public int dismiss_gold_per_tier;
    public int dismiss_gold_max;

    public static List<QuerySection> GetQuerySection() =>
    [
        "power_coefficient", "promotion_cost_multiplier", "default_unlocked", "unlock_upgrades", "unlock_costs_gold",
        "unlock_costs_gems", "dismiss_gems_per_power", "dismiss_gems_max", "dismiss_upgraders_per_tier", "dismiss_upgraders_max",
        "dismiss_gold_per_tier", "dismiss_gold_max",
    ];
}

/// <summary>The tuning of the draw of an extra skill.</summary>
public class CyclistExtraSkillDef
{
    /// <summary>For each tier of the rider.</summary>
    public int extraSkillGenerationCostGold;
    public int extraSkillGenerationCostGem;
    public List<SkillType> extraSkillIdsAllUsable;
    public List<SkillType> extraSkillIdsGem1;
    public List<SkillType> extraSkillIdsGem2;

    public static List<QuerySection> GetQuerySection() =>
    [
        "extraSkillGenerationCostGold", "extraSkillGenerationCostGem", "extraSkillIdsAllUsable", "extraSkillIdsGem1",
        "extraSkillIdsGem2",
    ];
}

/// <summary>The names of one nationality. The game brings them along.</summary>
public class CyclistNamesListDef
{
    public string nationality;
    public List<string> firstNames;
    public List<string> lastNames;
}
