/*
 * Shows contestants or the placements of several contests as rows, or a panel that says why there
 * are none. The Init overloads bring their source into one form and end in the generic
 * GenerateTable, which limits the rows, makes them and switches the panels. The constructor
 * decides for good between a scrolling list and a plain box of rows. A caller may show the loading
 * state first; generating the table ends it.
 */
namespace Game;

/// <summary>
/// The table of a league that runs or is over, or of a contest. It scrolls, or it is as high as its rows where something else scrolls.
/// </summary>
public sealed class PvpTable : Widget
{
    const float Gap = 8, NoDataHeight = 480;

    /// <summary>
    /// Exactly one of list and rows is set, by the constructor; the other stays null, and the code
    /// below branches on that.
    /// </summary>
    readonly LongList? list;
    readonly Box? rows;
    readonly Widget loading = Kit.Spinner(), noDataPanel = Kit.Empty("podium", Keys.Pvp_leaderboards_reset);
    /// <summary>For a table that couldn't be fetched: that it is empty would be another story.</summary>
    readonly Widget missingPanel = Kit.Empty("podium", Keys.Leaderboard_refresh_message);

    /// <summary>The height of the rows that are made from now on.</summary>
    public float rowHeight { get; set; } = PvpResultEntry.Height;

    public PvpTable(bool scrolls = true, float side = 28)
    {
        if (scrolls) Add((list = Kit.LongList(side)).Fill());
        else Add((rows = new Box { name = "Rows" }).Fill().With(new Column { gap = Gap, stretch = true }));
        Add(noDataPanel.Fill(), missingPanel.Fill(), loading.At(0, 0, 150, 150));
        loading.active = noDataPanel.active = missingPanel.active = false;
    }

    /// <summary>
    /// A missing history is passed on as null contestants, not as an empty list, because the two
    /// lead to different panels.
    /// </summary>
    public void Init(PvpHistory? history, int rowLimit) => GenerateTable(history?.contestants, rowLimit, history?.selfPosition ?? 0);
    public void Init(PvpLeaderboard? leaderboard, int rowLimit) =>
        GenerateTable(leaderboard?.contestants, rowLimit, leaderboard?.selfPosition ?? 0);
    public void Init(PvpContestResult result, int rowLimit) => GenerateTable(result.contestants, rowLimit, result.position);

    /// <summary>How often each place was reached.</summary>
    public void Init(List<PvpMultiFightPlacementResult> results, int rowLimit) =>
        GenerateTable([.. results.OrderBy(static result => result.placement)], rowLimit, MakeRow, -1);

    public void ShowLoading(bool show)
    {
        loading.active = show;
        // Hiding the loading state doesn't bring a panel back; GenerateTable sets them afterwards.
        if (show) noDataPanel.active = missingPanel.active = false;
        (list ?? (Widget)rows!).active = !show;
    }

    public void ShowNoData(bool show) => noDataPanel.active = show;

    void GenerateTable(List<PvpContestant>? contestants, int rowLimit, int selfPlacement)
    {
        // Sorted here, so the source may come in any order. The generic method shows the empty
        // panel for zero rows whatever the reason; the last statement then corrects that, so null
        // shows the missing panel and an empty list the other. It must stay last.
        List<PvpContestant> ordered = [.. (contestants ?? []).OrderBy(static contestant => contestant.position)];
        GenerateTable(ordered, rowLimit, contestant => new PvpResultEntry(contestant, contestant.position == selfPlacement),
            ordered.FindIndex(contestant => contestant.position == selfPlacement));
        (noDataPanel.active, missingPanel.active) = (contestants is { Count: 0 }, contestants == null);
    }

    void GenerateTable<T>(List<T> all, int rowLimit, Func<T, Widget> make, int own)
    {
        // A limit below 1 means all rows: of 40 contestants a limit of 0 shows 40 and a limit of
        // 10 shows 10.
        var count = rowLimit < 1 ? all.Count : Math.Min(rowLimit, all.Count);
        if (list != null) list.Set(count, rowHeight, i => make(all[i]), Gap, own);
        else
        {
            foreach (var old in rows!.sceneObject.children) old.Destroy();
            for (var i = 0; i < count; i++) rows.Add(make(all[i]));
            // There is no gap after the last row: three rows of 100 make 3 * 108 - 8 = 316.
            // Without rows the height leaves room for the panel.
            this.Sized(0, count == 0 ? NoDataHeight : count * (rowHeight + Gap) - Gap);
        }
        ShowLoading(false);
        ShowNoData(count == 0);
    }

    static ListRow MakeRow(PvpMultiFightPlacementResult result)
    {
        var icon = result.placement switch { 1 => "medalGold", 2 => "medalSilver", 3 => "medalBronze", _ => "finish" };
        return Kit.Row(icon, Keys.place.Translate(("{number}", $"{result.placement}")), $"{result.numberOfWins}x",
            $"{result.points:N0} {TmpIcons.pvpScore}");
    }
}
