/*
 * Holds the merge board twice: as single elements in playersMergeItems and as amounts per type and
 * level in the player's rows. Adding, removing and modifying change both, set mergeItemsAltered
 * and report through mergeItemsChanged. The rules for capacity, drawing and rows come from
 * MergeRules. The constructor fills the board from the rows, so the player and the definitions
 * have to exist before it runs.
 */
namespace GameCoreEngine;

/// <summary>
/// The player's merge board: one element for each item. The player's rows, which go to the server, are kept in step.
/// </summary>
public class MergeItems
{
    public enum PerformedAction { Add = 0, Remove = 1, Modify = 2 }

    public static MergeItems instance { get; private set; }

    public event Action<PerformedAction, List<MergeItemResource>>? mergeItemsChanged;

    public readonly Dictionary<ResourceType, MergeItemDef> mergeItemDefs;
    /// <summary>In the order of arrival.</summary>
    public List<MergeItemResource> playersMergeItems { get; set; } = [];
    /// <summary>Set by every change, cleared by who sends the rows.</summary>
    public bool mergeItemsAltered { get; set; }

    public MergeItems(Dictionary<ResourceType, MergeItemDef> mergeItemDefs)
    {
        this.mergeItemDefs = mergeItemDefs;
        instance = this;
        var capacity = GetCapacity();
        // The cut applies to each row by itself and leaves the row as it is. With a capacity of
        // 20, rows of 15 and 30 pieces give 15 + 20 = 35 elements, which makes the remaining space
        // negative.
        foreach (var row in rows) playersMergeItems.AddRange(Create(row.merge_item_id, row.level, Math.Min(row.amount, capacity)));
    }

    static List<MergeItemDb> rows => Player.instance.merge_items;

    public int capacity => GetCapacity();
    /// <summary>Below 0 where the board holds more than fits.</summary>
    public int remainingStorageSpace => capacity - playersMergeItems.Count;
    public bool isStorageFull => remainingStorageSpace <= 0;
    /// <summary>
    /// A new list on every read, so reordering or changing it leaves the board alone.
    /// </summary>
    public List<MergeItemResource> shuffledPlayersMergeItems => [.. playersMergeItems.Shuffle(GameCore.random)];

    public int GetCapacity() => MergeRules.Capacity(Defs.game, UpgradeDefs.merge, Player.instance.level_merge);

    public static bool CanMerge(MergeItemResource? a, MergeItemResource? b) => a != null && a.CanMerge(b);

    public static MergeItemResource? Merge(MergeItemResource a, MergeItemResource b) => a.Merge(b);

    public static MergeItemResource? RandomMergeItem() => RandomMergeItem(Player.instance.level);

    /// <summary>
    /// Null where the rules find nothing to draw for this level.
    /// </summary>
    public static MergeItemResource? RandomMergeItem(int playerLevel) =>
        MergeRules.Draw(instance.mergeItemDefs.Values, playerLevel, GameCore.random) is { } def ? new(def.reward_type) : null;

    /// <summary>So many entries; those beyond the room on the board are empty.</summary>
    public static MergeItemResource?[] RandomMergeItems(int count, int room)
    {
        var items = new MergeItemResource?[Math.Max(0, count)];
        for (var i = 0; i < items.Length && i < room; i++) items[i] = RandomMergeItem();
        return items;
    }

    /// <summary>Adds as many pieces of an item as there is room for.</summary>
    public void AddMergeItem(MergeItemResource item, bool triggerChange = true)
    {
        var room = remainingStorageSpace;
        var count = Math.Min(item.amount, room);
        // This also keeps a negative room away from AddToPlayerDb, which takes a limit below 0 as
        // no limit. With 5 pieces and room for 3, the row and the board both get 3.
        if (count < 1) return;
        AddToPlayerDb(item, room);
        // Create is lazy and makes new objects on each reading. The list fixes them, so that the
        // board and the event hold the same ones.
        var added = Create(item.type, item.level, count).ToList();
        playersMergeItems.AddRange(added);
        mergeItemsAltered = true;
        // Without the event the change is still marked for sending.
        if (triggerChange) mergeItemsChanged?.Invoke(PerformedAction.Add, added);
    }

    public void AddToPlayerDb(MergeItemResource item, int amountLimit = -1) =>
        MergeRules.Add(rows, item.reward_type, item.level, amountLimit < 0 ? item.amount : Math.Min(item.amount, amountLimit));

    public void RemoveMergeItem(MergeItemResource item)
    {
        mergeItemsAltered = true;
        // Throws where no row matches; the element then stays on the board and no event is raised.
        RemoveFromPlayerDb(item);
        playersMergeItems.Remove(item);
        mergeItemsChanged?.Invoke(PerformedAction.Remove, [item]);
    }

    public void RemoveFromPlayerDb(MergeItemResource item)
    {
        var row = MergeRules.FindRow(rows, item.reward_type, item.level)
            ?? throw new InvalidOperationException($"The player has no {item.type} of level {item.level}");
        // A row that is used up stays in the list with amount 0.
        row.amount = Math.Max(0, row.amount - 1);
    }

    /// <summary>One step of merging: one item goes, another comes.</summary>
    public void ModifyMergeItem(MergeItemResource original, MergeItemResource oncoming)
    {
        mergeItemsAltered = true;
        playersMergeItems.Remove(original);
        RemoveFromPlayerDb(original);
        playersMergeItems.Add(oncoming);
        // The row grows by the amount of the item but the board by one element, so the two agree
        // for an amount of 1. Room isn't checked, as the original has just left.
        AddToPlayerDb(oncoming);
        mergeItemsChanged?.Invoke(PerformedAction.Modify, [original, oncoming]);
    }

    public int GetPossibleMergeCount() => MergeRules.PossibleMerges(playersMergeItems.Select(item => (item.reward_type, item.level)));

    /// <summary>The player logs out.</summary>
    public static void DiscardSingleton() => instance = null!;

    static IEnumerable<MergeItemResource> Create(ResourceType type, int level, int count) =>
        Enumerable.Range(0, Math.Max(0, count)).Select(_ => new MergeItemResource(type, level));
}
