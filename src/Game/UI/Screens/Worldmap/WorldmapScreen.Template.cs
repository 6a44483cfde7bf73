namespace Game;

partial class WorldmapScreen
{
    const float Top = 290;

    RectTransform container;
    SmoothScrollToItem scroller;

    [Template("Screens/WorldmapScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Worldmap);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        scroller = Kit.ColumnList(out container, least: 1040);
        container.Get<Columns>()!.most = 1180;
        var title = Kit.TitleRow(place.name, place.icon, GoBack, Kit.TitleButtons(Kit.IconButton("info", OnClickInfo), Kit.IconButton("trophy", OnClickTrophyRoomButton)));
        Add(Kit.Sea(), new Spread(Arrange).With(scroller.Fill(top: Top, bottom: BottomPanel.Height).BehindBar(), title));

        void Arrange(bool isWide)
        {
            title.Lay(isWide);
            // The islands pass behind the title, which leaves most of the sea free.
            var mask = scroller.Get<ScrollView>()!.mask;
            mask.insets = mask.insets with { top = isWide ? -Top : 0 };
            if (roadmapItems.Count > 0) RebuildRoadmapItems();
        }
    }
}
