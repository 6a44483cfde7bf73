/*
 * Describes the boosters of the club leagues and records who bought which one for which round.
 * CvcBoosterDb nests the whole CvcBoosterDef in its query, so the effect and price of a bought
 * booster can be read without a lookup by id.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>A booster that a member can buy for one league round.</summary>
public class CvcBoosterDef
{
    public int id;
    /// <summary>
    /// Null is distinct from 0 here: no level was given.
    /// </summary>
    public int? levelRequired;
    public int? effectValue;
    public string effectType;
    [field: JsonInclude] public string name { get => field.InWords(); set; }
    [field: JsonInclude] public string description { get => field.InWords(); set; }
    public Resource resourceCost;

    CvCBoosterEffectType cachedType;

    /// <summary>
    /// Looked up from effectType at the first read, then kept in cachedType.
    /// </summary>
    public CvCBoosterEffectType type => EffectNames.Read(effectType, ref cachedType);

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "levelRequired", "effectValue", "effectType", "name", "description",
        new("resourceCost", Resource.GetQuerySection()),
    ];
}

public class CvcBoosterDb
{
    public string userId;
    public int cvcBoosterId;
    public int cvcRoundId;
    public CvcBoosterDef cvcBooster;

    public static List<QuerySection> GetQuerySection() =>
        ["userId", "cvcBoosterId", "cvcRoundId", new("cvcBooster", CvcBoosterDef.GetQuerySection())];
}
