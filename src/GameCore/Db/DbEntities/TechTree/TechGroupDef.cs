using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>A part of the bicycle with its researches.</summary>
public class TechGroupDef
{
    public TechGroupType type;
    [field: JsonInclude] public string label { get => field.InWords(); set; }
    /// <summary>Where there is a price, only paying opens the group.</summary>
    public int? unlockCostGems;
    public int requiresTechBikeCount;
    public int requiresPlayerLevel;

    public static List<QuerySection> GetQuerySection() =>
        ["type", "label", "unlockCostGems", "requiresTechBikeCount", "requiresPlayerLevel"];
}

/// <summary>A group that the player has unlocked.</summary>
public class TechGroupRecordDb
{
    public TechGroupType type;

    public static List<QuerySection> GetQuerySection() => ["type"];
}
