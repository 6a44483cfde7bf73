/*
 * Describes what a club buys with prestige points: lasting upgrades by level, and benefits that
 * run for a time. Both kinds get their effect as text in effectType and turn it into an enum
 * through EffectNames.Read when type is first read. Their price arrives as a plain number and is
 * wrapped in a Resource on first use.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>One level of one kind of club upgrade.</summary>
public class ClubUpgradeDef
{
    public int id;
    public int level;
    public int maxLevel;
    public int cost;
    public int value;
    [field: JsonInclude] public string name { get => field.InWords(); set; }
    [field: JsonInclude] public string description { get => field.InWords(); set; }
    public string effectType;

    /// <summary>
    /// Holds 0 until effectType has been read successfully. After that a changed effectType goes
    /// unnoticed.
    /// </summary>
    ClubUpgradeEffectType cachedType;
    Resource? cachedCost;

    public ClubUpgradeEffectType type => EffectNames.Read(effectType, ref cachedType);
    /// <summary>
    /// Built once from cost, so cost must be set before the first read; later changes to it do not
    /// reach the cached Resource.
    /// </summary>
    public Resource resourceCost => cachedCost ??= new SimpleResource(ResourceType.prestige_points, cost);

    public static List<QuerySection> GetQuerySection() =>
        ["id", "level", "maxLevel", "cost", "value", "name", "description", "effectType"];
}

/// <summary>A benefit that a club can buy for a time.</summary>
public class ClubBenefitDef
{
    public int id;
    public int cost;
    public int value;
    /// <summary>Seconds between two claims.</summary>
    public int claimInterval;
    /// <summary>In seconds.</summary>
    public int duration;
    [field: JsonInclude] public string name { get => field.InWords(); set; }
    [field: JsonInclude] public string description { get => field.InWords(); set; }
    public string effectType;

    ClubBenefitEffectType cachedType;
    Resource? cachedCost;

    public ClubBenefitEffectType type => EffectNames.Read(effectType, ref cachedType);
    public Resource resourceCost => cachedCost ??= new SimpleResource(ResourceType.prestige_points, cost);
    /// <summary>
    /// An unknown effect name reads as none and is therefore not claimable.
    /// </summary>
    public bool isClaimable => type == ClubBenefitEffectType.SPA_MEMBERSHIP;

    public static List<QuerySection> GetQuerySection() =>
        ["id", "cost", "value", "duration", "claimInterval", "name", "description", "effectType"];
}
