namespace Game;

/// <summary>A part of the chain: six things on a way that winds downwards, with links between them.</summary>
public sealed class LegendaryChainEntriesBundle : Widget
{
    public const int entriesInBundle = 6;
    const int Columns = 2;
    const float RowHeight = 288, Side = 44, Width = 440, Height = 226, LinkLength = 120, LinkWidth = 54;
    /// <summary>Of the left column, where the chain begins.</summary>
    public const float LeftMiddle = Side + Width / 2;

    readonly List<(Image link, LegendaryChainEntry from, LegendaryChainEntryDef to)> links = [];

    public List<LegendaryChainEntry> entries { get; } = [];

    /// <summary>No link leads to what is sold: it is a gate.</summary>
    public void CreateEntries(List<LegendaryChainEntryDef> all, int first)
    {
        var end = Math.Min(first + entriesInBundle, all.Count);
        this.Sized(0, ((end - first + Columns - 1) / Columns) * RowHeight);
        for (var i = first; i < end; i++)
        {
            var entry = new LegendaryChainEntry { name = $"Entry {all[i].order}" };
            var (x, y) = PlaceOf(i, first);
            Add(entry.At(x, y, Width, Height, 0, 1));
            entry.Init(all[i]);
            entries.Add(entry);
            if (i + 1 < all.Count && all[i + 1].priceType != LegendaryChainPriceType.PREMIUM) AddLink(entry, all[i + 1], PlaceOf(i, first), PlaceOf(i + 1, first));
        }
    }

    /// <summary>To the right in one line, to the left in the next.</summary>
    static (float x, float y) PlaceOf(int index, int first)
    {
        var (row, column) = (index / Columns, index % Columns);
        if (row % 2 == 1) column = Columns - 1 - column;
        return (column == 0 ? Side : Screen.Width - Side - Width, -(row - first / Columns) * RowHeight - 18);
    }

    void AddLink(LegendaryChainEntry from, LegendaryChainEntryDef to, (float x, float y) start, (float x, float y) end)
    {
        var link = MakeLink((start.x + end.x + Width) / 2, (start.y + end.y - Height) / 2, isAcross: start.y == end.y);
        Add(link);
        link.sceneObject.siblingIndex = 0;
        links.Add((link, from, to));
    }

    /// <summary>With its middle at that place.</summary>
    public static Image MakeLink(float x, float y, bool isAcross)
    {
        var part = isAcross ? 1 : 0.72f;
        var link = new Image(Skins.ChainLink) { name = "Link", takesTouches = false, angle = isAcross ? 0 : 90 }.At(x, y, LinkLength * part, LinkWidth * part, 0, 1);
        link.rectTransform.pivot = new(0.5f);
        return link;
    }

    /// <summary>Where it leads to a secret, nothing is seen of it.</summary>
    public void ShowLinks()
    {
        foreach (var (link, from, _) in links)
            link.active = from.state != LegendaryChainEntry.EntryState.Hidden && !(from.state == LegendaryChainEntry.EntryState.Locked && from.entryDef.priceType == LegendaryChainPriceType.PREMIUM);
    }
}
