/*
 * Holds a building level with its effect still as text, which UpgradeEffectDef copies and turns
 * into an enum member.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>One level of a building, as it arrives.</summary>
public class UpgradeTypedDef
{
    public enum UpgradeType { camp = 0, gym = 1, merge = 2, recruitment = 3, roadmap = 4, tech_tree = 5 }

    public int id;
    public short level;
    public int costGold;
    public int costGems;
    public UpgradeType type;
    public int? value;
    [JsonInclude] internal string? effectType;
    [field: JsonInclude] public virtual string description { get => field.InWords(); set; }

    /// <summary>
    /// Adds effectType to the shorter list below, so a column added there reaches both queries.
    /// </summary>
    public static List<QuerySection> GetQuerySection() => [.. GetQuerySectionWithoutEffectType(), "effectType"];

    public static List<QuerySection> GetQuerySectionWithoutEffectType() =>
        ["id", "level", "costGold", "costGems", "type", "value", "description"];
}
