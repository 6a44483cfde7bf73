namespace Game;

partial class WorldmapScreen
{
    const float Top = 290;

    /// <summary>Around the road that is ridden now, and behind all of them.</summary>
    readonly Image light = new(Skins.Halo) { name = "Light", takesTouches = false, active = false };
    RectTransform container;
    SmoothScrollToItem scroller;
    TitleRow title;
    Spread page;

    [Template("Screens/WorldmapScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Worldmap);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        scroller = Kit.ColumnList(out container, least: 1040, on: new MultiTouchScrollRect());
        container.Get<Columns>()!.most = 1180;
        container.Add(light.At(0, 0, 640, 500, 0, 1).Free());
        light.rectTransform.pivot = new(0.5f);
        var mist = new Image(Skins.SeaMist) { name = "Mist", takesTouches = false };
        title = Kit.TitleRow(place.name, place.icon, GoBack,
            Kit.TitleButtons(Kit.IconButton("info", OnClickInfo), Kit.IconButton("trophy", OnClickTrophyRoomButton)));
        Add(Kit.Sea(), page = new Spread(Arrange));
        page.With(scroller.Fill(top: Top, bottom: BottomPanel.Height).BehindBar(), mist.Top(0, Top, -2000, -2000), title);

        void Arrange(bool isWide)
        {
            title.Lay(isWide);
            // The islands pass behind the title, which leaves most of the sea free, and fade before the bar of the game.
            mist.active = isWide;
            var mask = scroller.Get<ScrollView>()!.mask;
            mask.insets = mask.insets with { top = isWide ? Spread.Top - 40 - Top : 0 };
            if (roadmapItems.Count > 0) RebuildRoadmapItems();
        }
    }
}
