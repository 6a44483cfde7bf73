/*
 * Stands for one item of the merge board, holding its merge item type and level and taking the
 * rest from the family's definition. Apply adds it to or removes it from MergeItems, while Merge
 * only computes the resulting item. Two switches translate between the type on the board and the
 * type paid out, which is the key into Defs.mergeItems.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>An item of the merge board. Its type is the merge item's; reward_type is what it pays out in the end.</summary>
[JsonConverter(typeof(ResourceConverter))]
public class MergeItemResource : Resource
{
    /// <summary>
    /// Looked up at first use, so an item can be created before Defs exist; afterwards it keeps the
    /// definition it found.
    /// </summary>
    MergeItemDef? _mergeItemDef;
    public int level;

    /// <summary>
    /// Takes either kind of type: gold and merge_item_gold both store merge_item_gold. An
    /// unsupported type throws.
    /// </summary>
    public MergeItemResource(ResourceType type, int level = 0)
    {
        this.type = GetMergeItemType(type);
        this.level = level;
        amount = 1;
    }

    /// <summary>
    /// Throws when Defs has no family for the reward type.
    /// </summary>
    MergeItemDef def => _mergeItemDef ??= Defs.mergeItems[GetRewardType(type)];

    public ResourceType reward_type => def.reward_type;
    public int maxLevel => def.maxLevel;
    public int reward_amount => def.rewardAmount;
    public string name => def.name;
    public int player_min_level => def.playerMinLevel;
    public int rarity => def.rarity;

    public override bool Apply(bool asCost = false)
    {
        if (!CanApply(asCost)) return false;
        if (asCost) MergeItems.instance.RemoveMergeItem(this);
        else MergeItems.instance.AddMergeItem(this);
        isApplied = true;
        return true;
    }

    /// <summary>
    /// Compares references to keep an item from merging with itself; another item of the same
    /// family and level is accepted.
    /// </summary>
    public bool CanMerge(MergeItemResource? b) => b != null && b != this && b.reward_type == reward_type && b.level == level;

    /// <summary>
    /// Changes neither item nor the board. With maxLevel 5, two items of level 4 give level 5, and
    /// two of level 5 give level 5 again.
    /// </summary>
    public MergeItemResource? Merge(MergeItemResource b) =>
        CanMerge(b) ? new(reward_type, Math.Min(level + 1, maxLevel)) : null;

    /// <summary>The merge item that pays out this resource.</summary>
    public static ResourceType GetMergeItemType(ResourceType resourceType) => resourceType switch
    {
        ResourceType.gold => ResourceType.merge_item_gold,
        ResourceType.gems => ResourceType.merge_item_gems,
        ResourceType.energy => ResourceType.merge_item_energy,
        ResourceType.experience => ResourceType.merge_item_experience,
        ResourceType.tier_upgraders => ResourceType.merge_item_tier_upgraders,
        ResourceType.tech_points => ResourceType.merge_item_tech_points,
        _ when resourceType.IsMergeItem() => resourceType,
        _ => throw new NotImplementedException($"Unsupported underlying merge resource type: {resourceType}"),
    };

    /// <summary>
    /// The range arm lets reward types through unchanged and relies on the numeric order of
    /// ResourceType from gold to tech_points.
    /// </summary>
    static ResourceType GetRewardType(ResourceType mergeItemType) => mergeItemType switch
    {
        ResourceType.merge_item_gold => ResourceType.gold,
        ResourceType.merge_item_gems => ResourceType.gems,
        ResourceType.merge_item_energy => ResourceType.energy,
        ResourceType.merge_item_experience => ResourceType.experience,
        ResourceType.merge_item_tier_upgraders => ResourceType.tier_upgraders,
        ResourceType.merge_item_tech_points => ResourceType.tech_points,
        >= ResourceType.gold and <= ResourceType.tech_points => mergeItemType,
        _ => throw new NotImplementedException($"Unsupported merge item type: {mergeItemType}"),
    };
}
