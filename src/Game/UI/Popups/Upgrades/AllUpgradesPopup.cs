/*
 * Lists the levels of a building from the second on, since Building.all leaves out the first. Show
 * fills the list before it waits, and its task ends when the popup is gone.
 */
namespace Game;

/// <summary>Every level of a building with its effect. The one that was reached last is yellow, and in sight.</summary>
public sealed class AllUpgradesPopup : AbstractPopup
{
    public SmoothScrollToItem smoothScrollToItem;
    public RectTransform rows;

    public static Task Show(Building building)
    {
        var popup = Load<AllUpgradesPopup>();
        popup.Init(building);
        return popup.WaitUntilGone();
    }

    void Init(Building building)
    {
        var reached = building.level;
        foreach (var level in building.all)
        {
            // With level 3 reached, the rows for 2 and 3 are checked and those from 4 on locked.
            var row = Kit.Row(level.level <= reached ? "checkGreen" : "lock", level.effect, $"{Keys.Level} {level.level}");
            // A building still at level 1 has no row of its own, so nothing is marked or scrolled
            // to.
            row.own = level.level == reached;
            rows.Add(row);
            if (row.own) smoothScrollToItem.AnimateToItem(row.rectTransform, strategy: SmoothScrollToItem.Strategy.Center, immediate: true);
        }
    }

    [Template("Popups/AllUpgradesPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.All_upgrades, OnClickClose, height: 1400).Wide();
        smoothScrollToItem = Kit.ColumnList(out rows, side: 10, least: 780);
        window.body.Add(smoothScrollToItem.Get<ScrollView>()!.Fill());
        AddWindow(window);
    }
}
