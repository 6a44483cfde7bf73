/*
 * Deals the items of a board into columns and remembers who lies where. GetMergeItemsForColumns
 * hands out the remembered columns while they still fit and deals anew otherwise. In between,
 * HandleChange follows the board's event and changes the same lists, so a caller holds the live
 * columns and not a snapshot.
 */
namespace Game;

/// <summary>
/// Which item lies in which column. The player finds everything where he left it, until the board needs another number of columns.
/// </summary>
public sealed class MergeItemsLayout
{
    public readonly MergeItems board;
    readonly Random random;

    public MergeItemsLayout(MergeItems board, Random? random = null)
    {
        (this.board, this.random) = (board, random ?? Random.Shared);
        board.mergeItemsChanged += HandleChange;
    }

    public List<List<MergeItemResource>> columns { get; private set; } = [];
    public int maxItemsInOneColumn { get; private set; }
    public int columnsCount => columns.Count;

    public List<List<MergeItemResource>> GetMergeItemsForColumns(int count, int perColumn)
    {
        // Five columns with at most 6 items stay as they are for (5, 6) or (5, 7), but (5, 5)
        // deals anew.
        if (count == columnsCount && columns.TrueForAll(column => column.Count <= perColumn))
        {
            maxItemsInOneColumn = perColumn;
            return columns;
        }
        maxItemsInOneColumn = perColumn;
        columns = [.. Enumerable.Range(0, count).Select(static _ => new List<MergeItemResource>())];
        // Columns that still have room; a full one drops out. The items must not number more than
        // count * perColumn, or there is no column left to draw.
        var open = columns.ToList();
        // First one in each column, then anywhere.
        foreach (var (at, item) in board.shuffledPlayersMergeItems.Index())
        {
            var column = at < count ? columns[at] : open[random.Next(open.Count)];
            column.Add(item);
            if (column.Count >= perColumn) open.Remove(column);
        }
        return columns;
    }

    void HandleChange(MergeItems.PerformedAction action, List<MergeItemResource> items)
    {
        switch (action)
        {
            case MergeItems.PerformedAction.Add:
                foreach (var item in items) Place(item);
                break;
            case MergeItems.PerformedAction.Remove:
                foreach (var item in items) columns.Find(column => column.Contains(item))?.Remove(item);
                break;
            case MergeItems.PerformedAction.Modify:
                // A change comes as pairs: the old item, then the one that replaces it.
                for (var i = 0; i + 1 < items.Count; i += 2) Replace(items[i], items[i + 1]);
                break;
        }
    }

    void Place(MergeItemResource item)
    {
        // Before the first deal there is nothing to keep up, as that deal reads the whole board.
        if (columns.Count == 0) return;
        var anyOrder = columns.OrderBy(_ => random.Next()).ToList();
        // An empty column comes first, then one with room, then any at all. The last may grow
        // beyond the limit, and the next request with that limit deals anew.
        var column = anyOrder.Find(static column => column.Count == 0)
            ?? anyOrder.Find(column => column.Count < maxItemsInOneColumn) ?? anyOrder[0];
        column.Add(item);
    }

    void Replace(MergeItemResource old, MergeItemResource better)
    {
        // The new item takes the same index, so it stays where the old one lay.
        if (columns.Find(column => column.Contains(old)) is { } column) column[column.IndexOf(old)] = better;
    }
}
