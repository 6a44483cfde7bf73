namespace GameCoreEngine;

/// <summary>How many merge items of one kind and level the player holds.</summary>
public class MergeItemDb
{
    /// <summary>The kind by what it pays out: gold, not merge_item_gold.</summary>
    public ResourceType merge_item_id;
    public int level;
    public int amount;

    public static List<QuerySection> GetQuerySection() => ["level", "merge_item_id", "amount"];

    public Argument[] GetInsertArguments() =>
    [
        new SimpleArgument("merge_item_id", (int)merge_item_id), new SimpleArgument("level", level), new SimpleArgument("amount", amount),
    ];
}
