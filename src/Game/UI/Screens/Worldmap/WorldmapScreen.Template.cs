namespace Game;

partial class WorldmapScreen
{
    const float LeastColumn = 1040;

    RectTransform container;
    SmoothScrollToItem scroller;

    [Template("Screens/WorldmapScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Worldmap);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        scroller = Kit.ColumnList(out container, least: LeastColumn);
        container.Get<Columns>()!.most = 1180;
        var title = Kit.TitleRow(place.name, place.icon, GoBack, Kit.TitleButtons(Kit.IconButton("info", OnClickInfo), Kit.IconButton("trophy", OnClickTrophyRoomButton)));
        Add(Kit.Sea(), new Spread(Arrange).With(scroller.Fill(top: 290, bottom: BottomPanel.Height).BehindBar(), title));

        void Arrange(bool isWide)
        {
            title.Top(isWide ? Spread.Top : 158, 112, isWide ? 40 : 24, isWide ? 40 : 24);
            if (roadmapItems.Count > 0) RebuildRoadmapItems();
        }
    }

    /// <summary>From an island to the one beside it; 0 where they lie in one column.</summary>
    float WayAcross()
    {
        var columns = container.Get<Columns>()!;
        var inside = container.size.X - columns.padding.left - columns.padding.right;
        return inside < 2 * LeastColumn + columns.gap.X ? 0 : Math.Min((inside + columns.gap.X) / 2, columns.most + columns.gap.X);
    }
}
