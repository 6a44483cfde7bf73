using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>A family of merge items.</summary>
public class MergeItemDef
{
    /// <summary>Merging at this level gives the final reward.</summary>
    public int maxLevel;
    public ResourceType reward_type;
    public int rewardAmount;
    [field: JsonInclude] public string name { get => field.InWords(); set; }
    /// <summary>The player's level from which the family can be drawn at random.</summary>
    public int playerMinLevel;
    /// <summary>The weight in the random draw: the higher, the more often.</summary>
    public int rarity;

    public static List<QuerySection> GetQuerySection() => ["maxLevel", "reward_type", "rewardAmount", "name", "playerMinLevel", "rarity"];
}
