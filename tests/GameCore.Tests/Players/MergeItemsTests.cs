/*
 * Checks the board of merge items: its limit, merging and random draws. The board holds single
 * items, while the player's row holds an amount per type and level, and both must agree after a
 * change. Board sets up a fresh fixture, after which MergeItems.instance is the board of that
 * test.
 */
using GameCoreEngine;

namespace GameCore.Tests.Players;

public class MergeItemsTests
{
    /// <summary>
    /// Rarity is the weight in a draw. Gems have none, and tech_points would win nearly always but
    /// open only at level 5, while the player has level 1.
    /// </summary>
    static readonly List<MergeItemDef> families =
    [
        new() { reward_type = ResourceType.gold, maxLevel = 3, rarity = 1 },
        new() { reward_type = ResourceType.gems, maxLevel = 3, rarity = 0 },
        new() { reward_type = ResourceType.energy, maxLevel = 3, rarity = 3 },
        new() { reward_type = ResourceType.tech_points, maxLevel = 3, rarity = 100, playerMinLevel = 5 },
    ];

    static Fixture Board(params MergeItemDb[] rows) => new(new() { level = 1, userMergeItems = [.. rows] }, families: families);

    [Fact]
    public void OnlyWhatFitsIsAdded()
    {
        var all = Board(new MergeItemDb { merge_item_id = ResourceType.gold, level = 1, amount = 8 });
        var board = MergeItems.instance;
        List<int> added = [];
        board.mergeItemsChanged += (action, items) => added.Add(items.Count);

        // Eight of ten places are taken, so two of the five are added. The next one finds no room
        // and raises no event, which leaves the single entry of 2.
        new MergeItemResource(ResourceType.gold, 1) { amount = 5 }.Apply();
        new MergeItemResource(ResourceType.gold, 1).Apply();

        Assert.Equal([2], added);
        Assert.Equal((10, 10, true), (board.playersMergeItems.Count, all.player.merge_items[0].amount, board.isStorageFull));
        // Ten equal items make five pairs.
        Assert.Equal(5, board.GetPossibleMergeCount());
    }

    [Fact]
    public void TwoEqualItemsBecomeOneOfTheNextLevel()
    {
        var all = Board(
            new MergeItemDb { merge_item_id = ResourceType.gold, level = 2, amount = 2 },
            new MergeItemDb { merge_item_id = ResourceType.gems, level = 2, amount = 1 });
        var board = MergeItems.instance;
        var (first, second, other) = (board.playersMergeItems[0], board.playersMergeItems[1], board.playersMergeItems[2]);
        // An item can't be merged with itself, though type and level are equal.
        Assert.False(MergeItems.CanMerge(first, first));
        Assert.False(MergeItems.CanMerge(first, other));

        // Merge only works out the result. The caller changes the board: one item is removed and
        // the other replaced, and the new one then stands last.
        var merged = MergeItems.Merge(first, second)!;
        board.RemoveMergeItem(second);
        board.ModifyMergeItem(first, merged);

        Assert.Equal([other, merged], board.playersMergeItems);
        // The emptied row of level 2 stays with amount 0, and level 3 gets a row of its own.
        Assert.Equal([(2, 0), (2, 1), (3, 1)], all.player.merge_items.Select(row => (row.level, row.amount)));
        // At maxLevel 3 the result doesn't rise any further.
        Assert.Equal(3, merged.Merge(new(ResourceType.gold, 3))!.level);
    }

    [Fact]
    public void RandomItemsFollowTheWeightsOfTheOpenFamilies()
    {
        Board();
        var drawn = Enumerable.Range(0, 2000).Select(_ => MergeItems.RandomMergeItem()!.reward_type).CountBy(type => type).ToDictionary();
        Assert.Equal([ResourceType.gold, ResourceType.energy], drawn.Keys.Order());
        // Gold weighs 1 of 4 in all, so about 500 of 2000 draws are expected.
        Assert.InRange(drawn[ResourceType.gold], 400, 600);
        Assert.Equal(2, MergeItems.RandomMergeItems(3, 2).Count(item => item != null));
    }
}
