namespace Game;

/// <summary>A part of the chain: six things on a way that winds downwards, with links between them.</summary>
public sealed class LegendaryChainEntriesBundle : Widget
{
    public const int entriesInBundle = 6;
    const float RowHeight = 288, Side = 44, LinkLength = 120, LinkWidth = 54, Height = 226, Width = 440, Narrow = 350, RoomForSix = 2600;

    readonly List<(Image link, LegendaryChainEntry from)> links = [];
    int first;

    public List<LegendaryChainEntry> entries { get; } = [];
    /// <summary>The middle of the left column, where the chain begins.</summary>
    public float firstMiddle { get; private set; }

    /// <summary>No link leads to what is sold: it is a gate.</summary>
    public void CreateEntries(List<LegendaryChainEntryDef> all, int first)
    {
        this.first = first;
        var end = Math.Min(first + entriesInBundle, all.Count);
        for (var i = first; i < end; i++)
        {
            var entry = new LegendaryChainEntry { name = $"Entry {all[i].order}" };
            Add(entry);
            entry.Init(all[i]);
            entries.Add(entry);
            if (i + 1 == all.Count || all[i + 1].priceType == LegendaryChainPriceType.PREMIUM) continue;
            var link = MakeLink();
            Add(link);
            link.sceneObject.siblingIndex = 0;
            links.Add((link, entry));
        }
    }

    /// <summary>Lays two entries beside each other; in a wide window three or all six.</summary>
    public void Lay(float room)
    {
        var columns = room > RoomForSix ? 6 : room > Screen.Width ? 3 : 2;
        var width = columns == 6 ? Narrow : Width;
        firstMiddle = Side + width / 2;
        this.Sized(0, (entries.Count + columns - 1) / columns * RowHeight);
        foreach (var (i, entry) in entries.Index())
        {
            var (x, y) = PlaceOf(i);
            entry.At(x, y, width, Height, 0, 1);
        }
        foreach (var (link, from) in links)
        {
            var index = entries.IndexOf(from);
            var (start, end) = (PlaceOf(index), PlaceOf(index + 1));
            PlaceLink(link, (start.x + end.x + width) / 2, (start.y + end.y - Height) / 2, isAcross: start.y == end.y);
        }

        // To the right in one line, to the left in the next.
        (float x, float y) PlaceOf(int index)
        {
            var (row, column) = ((first + index) / columns, (first + index) % columns);
            if (row % 2 == 1) column = columns - 1 - column;
            return (Side + column * (room - 2 * Side - width) / (columns - 1), -(row - first / columns) * RowHeight - 18);
        }
    }

    public static Image MakeLink() => new(Skins.ChainLink) { name = "Link", takesTouches = false };

    /// <summary>Puts a link with its middle at that place.</summary>
    public static Image PlaceLink(Image link, float x, float y, bool isAcross)
    {
        var part = isAcross ? 1 : 0.72f;
        link.At(x, y, LinkLength * part, LinkWidth * part, 0, 1).angle = isAcross ? 0 : 90;
        link.rectTransform.pivot = new(0.5f);
        return link;
    }

    /// <summary>Where it leads to a secret, nothing is seen of it.</summary>
    public void ShowLinks()
    {
        foreach (var (link, from) in links)
            link.active = from.state != LegendaryChainEntry.EntryState.Hidden
                && !(from.state == LegendaryChainEntry.EntryState.Locked && from.entryDef.priceType == LegendaryChainPriceType.PREMIUM);
    }
}
