/*
 * Shows the roads as a scrolling chain of islands, the farthest on top. RebuildRoadmapItems throws
 * all items away and makes them anew from SortRoadmaps; it runs on Init, when a road's timer
 * finishes and when the window's layout is arranged again. It also finds the road on which the
 * player is, which gets the light and the default focus. Once the transition is over, the intent
 * decides which road is scrolled to.
 */
namespace Game;

/// <summary>All roads of the world, and the events among them.</summary>
public sealed partial class WorldmapScreen : UIScreen
{
    /// <summary>
    /// In the order of travel from top to bottom, hidden roads included. The order of the scene's
    /// children can differ when two stand in a row.
    /// </summary>
    readonly List<RoadmapItem> roadmapItems = [];
    /// <summary>Where the player rides on.</summary>
    RoadmapItem? highestAvailableRoadmap;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Worldmap);
    public static void Open(Roadmap roadmap) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Worldmap, IntentFlags.ClearTop, (PayloadKeys.ROADMAP_ID, roadmap.id_roadmap));
    public static void OpenAtEvents() => ScreenManager.instance?.ActivateScreen(ScreenType.Worldmap, (PayloadKeys.FOCUS_EVENTS, true));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        RebuildRoadmapItems();
        // A road has opened or an event has ended.
        if (TimekeeperManager.instance.roadmap is { } times)
            Follow(() => times.timerFinished += Rebuild, () => times.timerFinished -= Rebuild);

        void Rebuild(Timer _) => RebuildRoadmapItems();
    }

    public override void OnTransitionFinished()
    {
        base.OnTransitionFinished();
        // 0 means that no road was asked for. A road asked for but not found leads to the player's
        // own road, not to the events.
        var asked = intent.GetExtra(PayloadKeys.ROADMAP_ID, 0);
        var events = intent.GetExtra(PayloadKeys.FOCUS_EVENTS, false)
            ? roadmapItems.FindAll(static item => item is { isEvent: true, isVisible: true }) : [];
        if (roadmapItems.Find(item => item.roadmap.id_roadmap == asked) is { } found)
            FocusOnRoadmap(found, intent.GetExtra(PayloadKeys.PERFORM_HIGHLIGHT, true), SmoothScrollToItem.Strategy.Center);
        else if (asked == 0 && events.Count > 0)
            FocusOnRoadmap(events[0], false,
                events.Count == 1 ? SmoothScrollToItem.Strategy.Center : SmoothScrollToItem.Strategy.AlwaysOnTop);
        else FocusOnRoadmap(highestAvailableRoadmap, false, SmoothScrollToItem.Strategy.Center);
    }

    /// <summary>
    /// From where everybody begins to what is still far away, with the events just before the road on which the player is.
    /// </summary>
    public static List<Roadmap> SortRoadmaps(List<Roadmap> roadmaps)
    {
        // Asked once per road, so that sorting and the search for the last open road can't
        // disagree.
        var open = roadmaps.Where(static road => road.IsAvailable()).ToHashSet();
        // false sorts before true, so open roads come first.
        List<Roadmap> regular =
            [.. roadmaps.Where(static road => !road.isEvent).OrderBy(road => !open.Contains(road)).ThenBy(static road => road.id_roadmap)];
        var events = roadmaps.Where(static road => road.isEvent).OrderBy(road => !open.Contains(road)).ThenBy(static road => road.end_time);
        // Inserting at the last open road's index puts the events before it: with 1, 2, 3 open and
        // 4 locked it becomes 1, 2, events, 3, 4. If none is open, the index -1 becomes 0.
        regular.InsertRange(Math.Max(0, regular.FindLastIndex(open.Contains)), events);
        return regular;
    }

    void RebuildRoadmapItems()
    {
        foreach (var old in roadmapItems) old.sceneObject.Destroy();
        roadmapItems.Clear();
        highestAvailableRoadmap = null;
        // seen counts visible roads only, so hidden ones leave no hole in the pattern. A step of 0
        // means a single column.
        var (seen, across) = (0, container.Get<Columns>()!.step);
        foreach (var roadmap in SortRoadmaps(Worldmap.instance.roadmaps).AsEnumerable().Reverse())
        {
            var item = Template.Make<RoadmapItem>();
            item.name = $"RoadmapItem{roadmap.id_roadmap}";
            // The list runs backwards, so the first open road met is the farthest one; events
            // don't count.
            var isNext = highestAvailableRoadmap == null && !roadmap.isEvent && roadmap.IsAvailable();
            if (isNext) highestAvailableRoadmap = item;
            // With two in a row the ferry goes to the right, down, to the left, and down again.
            var (row, isSecond) = (seen / 2, seen % 2 == 1);
            // In one column the islands alternate between left and right. With two in a row both
            // lie on the same side, and only the first gets a sideways route: the 1st to the
            // right, the 3rd to the left, while the 2nd and 4th lead down.
            if (across == 0) item.Init(roadmap, isRight: isSecond, isNext);
            else item.Init(roadmap, isRight: row % 2 == 1, isNext, isSecond ? 0 : row % 2 == 0 ? across : -across);
            container.sceneObject.Add(item);
            // Odd rows are travelled from right to left, so the second road takes the child's
            // place of the visible one before it. That one is still the last in roadmapItems, as
            // this item is added only below.
            if (across > 0 && item.isVisible && isSecond && row % 2 == 1)
                item.sceneObject.siblingIndex = roadmapItems.FindLast(static other => other.isVisible)!.sceneObject.siblingIndex;
            roadmapItems.Add(item);
            if (item.isVisible) seen++;
        }
        roadmapItems.FindLast(static item => item.isVisible)?.EndRoute();
        light.active = highestAvailableRoadmap != null;
    }

    protected override void OnLateFrame()
    {
        // Followed every frame, because the islands are moved by the layout and not by this class.
        if (highestAvailableRoadmap is { } road) light.rectTransform.anchoredPosition = road.islandPlace;
        // In a tall window the title is passed as null, which gives the plates their full size
        // back.
        foreach (var item in roadmapItems)
            if (item.isVisible) item.SinkUnder(page.isWide ? title : null);
    }

    void FocusOnRoadmap(RoadmapItem? item, bool highlight, SmoothScrollToItem.Strategy strategy)
    {
        if (item == null) return;
        var first = item;
        if (page.isWide)
        {
            // Whole rows stand below the title, so it hides no name: one row before the road that is looked for.
            float Height(RoadmapItem other) => other.rectTransform.anchoredPosition.Y;
            // A greater Y is higher up; the 1 keeps neighbours in the same row out. With rows at
            // -135, -405 and -675, a road at -675 is shown by scrolling to -405. In the top row
            // there is none above, and the road itself is taken.
            first = roadmapItems.Where(other => other.isVisible && Height(other) > Height(item) + 1).MinBy(Height) ?? item;
            strategy = SmoothScrollToItem.Strategy.AlwaysOnTop;
        }
        scroller.AnimateToItem(first.rectTransform, () =>
        {
            // A rebuild during the scrolling may have destroyed the item. The road asked for
            // swings, not the one scrolled to.
            if (highlight && item.Exists()) item.Highlight();
        }, strategy);
    }

    static void OnClickInfo() => WorldmapEventsInfoPopup.Show().Forget();
    static void OnClickTrophyRoomButton() => TrophyRoomScreen.Open();
}
