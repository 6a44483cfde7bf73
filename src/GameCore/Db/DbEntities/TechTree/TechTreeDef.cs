using System.Text.Json.Serialization;

namespace GameCoreEngine;

public class TechTreeDef
{
    public int id;
    public TechGroupType tech_group_type;
    public int? parentId;
    public int x;
    public int y;
    [field: JsonInclude] public string label { get => field.InWords(); set; }
    /// <summary>The effect of each level.</summary>
    public int value;
    /// <summary>What a rider needs for the effect: a tier, a skill or training points, depending on skill_type.</summary>
    public int? value2;
    public SkillType skill_type;
    /// <summary>Where there is a price, the research must be unlocked first.</summary>
    public int? unlock_cost_gems;
    public int? cost_gold;
    public int requires_tech_bike_count;
    public int requires_player_level;
    public int level_cap_soft;
    public int level_cap_hard;
    /// <summary>Levels added by each further tech bike.</summary>
    public int plus_level;
    public int? cost_time;
    public int? cost_tech_points;

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "tech_group_type", "parentId", "x", "y", "label", "value", "value2", "skill_type", "unlock_cost_gems", "cost_gold",
        "requires_tech_bike_count", "requires_player_level", "level_cap_soft", "level_cap_hard", "plus_level", "cost_time",
        "cost_tech_points",
    ];
}

/// <summary>A research of the player's.</summary>
public class TechTreeRecordDb
{
    public int techTreeId;
    /// <summary>0 is unlocked, but not researched yet.</summary>
    public int level;
    /// <summary>The end of the running research of the next level.</summary>
    public DateTime? upgradeFinishedAt;

    public static List<QuerySection> GetQuerySection() => ["techTreeId", "level", "upgradeFinishedAt"];

    public static List<QuerySection> GetQuerySectionForOtherPlayerInfo() => ["techTreeId", "level"];
}
