namespace Game;

partial class WorldmapScreen
{
    RectTransform container;
    SmoothScrollToItem scroller;

    [Template("Screens/WorldmapScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Worldmap);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        scroller = Kit.List(out container);
        Add(Kit.Sea(), scroller.Fill(top: 290, bottom: BottomPanel.Height).BehindBar(), Kit.TitleRow(place.name, place.icon, GoBack,
            Kit.TitleButtons(Kit.IconButton("info", OnClickInfo), Kit.IconButton("trophy", OnClickTrophyRoomButton))));
    }
}
