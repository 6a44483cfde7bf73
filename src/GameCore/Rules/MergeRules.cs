namespace GameCoreEngine;

/// <summary>The merge board: its size, its random items, and the rows that it is stored in.</summary>
public static class MergeRules
{
    /// <summary>Whether there are merge items that pay this out.</summary>
    public static bool IsOnBoard(ResourceType rewardType) =>
        rewardType is >= ResourceType.gold and <= ResourceType.tech_points || rewardType.IsMergeItem();

    public static int Capacity(GameDef game, List<UpgradeMergeDef> upgrades, int mergeLevel) =>
        game.max_merge_items_base
        + upgrades.Count(upgrade => upgrade.level <= mergeLevel && upgrade.EffectType == UpgradeMergeType.EXTRA_MERGE_SLOT);

    /// <summary>The last merge pays a tenth more for each level of the board that says so.</summary>
    public static int FinalReward(ResourceType rewardType, int amount, List<UpgradeMergeDef> upgrades, int mergeLevel)
    {
        var tenths = upgrades.Count(upgrade => upgrade.level <= mergeLevel && (upgrade.EffectType == UpgradeMergeType.FINAL_REWARD_BOOST
            || upgrade.EffectType == UpgradeMergeType.FINAL_GOLD_REWARD_BOOST && rewardType == ResourceType.gold));
        return amount + amount * tenths / 10;
    }

    /// <summary>A family that is open at the player's level. None where there is nothing to draw from.</summary>
    public static MergeItemDef? Draw(IEnumerable<MergeItemDef> families, int playerLevel, Random random)
    {
        var open = families.Where(family => family.playerMinLevel <= playerLevel).ToList();
        var total = open.Sum(family => family.rarity);
        if (total <= 0) return null;
        var rest = random.Next(1, total + 1);
        return open.Find(family => (rest -= family.rarity) <= 0);
    }

    public static MergeItemDb? FindRow(List<MergeItemDb> rows, ResourceType rewardType, int level) =>
        rows.Find(row => row.merge_item_id == rewardType && row.level == level);

    public static void Add(List<MergeItemDb> rows, ResourceType rewardType, int level, int amount)
    {
        if (FindRow(rows, rewardType, level) is { } row) row.amount += amount;
        else rows.Add(new() { merge_item_id = rewardType, level = level, amount = amount });
    }

    /// <summary>Merges that can be made at once.</summary>
    public static int PossibleMerges(IEnumerable<(ResourceType rewardType, int level)> items) =>
        items.GroupBy(item => item).Sum(same => same.Count() / 2);
}
