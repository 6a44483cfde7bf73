/*
 * Builds the roadmap screen's widgets and arranges them for tall and wide windows. Build makes the
 * map, the popup and the title row, and gives the builder the label, timer and header that its
 * SetHeader writes to, so this has to run before a road is built. Arrange, handed to the Spread,
 * divides the width between map and popup and passes the map's share to Stretch.
 */
namespace Game;

partial class RoadmapScreen
{
    /// <summary>
    /// ShowTrackDetail adds the same gap to the room it keeps below a stone, so popup and scrolling
    /// agree.
    /// </summary>
    const float PopupGap = 22;

    public SmoothScrollToItem scroller;
    public Widget scrollToHelper;
    Widget backButton;

    [Template("Screens/RoadmapScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Roadmap);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        builder = Template.Make<RoadmapBuilder>();
        popup = Template.Make<TrackPopup>();
        popup.Add(new BackKey(ClearSelection));
        worldmapButton = Kit.IconButton("globe", null);
        FeatureButton.On(worldmapButton, worldmapAvailability, GoToWorldmap);
        builder.completedTracksText = Kit.Chip("finish", framed: true);
        builder.timerUI = new TimerUI { allowPulsing = false };
        builder.header = Kit.TitleRow(default, place.icon, GoBack, Progress());
        backButton = builder.header.sceneObject.FindChild("back")!.Get<PushButton>()!;

        scroller = new SmoothScrollToItem();
        builder.scrollRect.Add(scroller);
        // Anchored and pivoted as the stones are, so ShowTrackDetail can copy a stone's position
        // and add to its height.
        scrollToHelper = new Box { name = "Seen" }.At(0, 0, 0, 0, 0.5f, 0);
        scrollToHelper.rectTransform.pivot = new(0.5f, 0.5f);
        builder.scrollRect.content.Add(scrollToHelper);
        var touches = new PointerDownTrigger();
        touches.callback += PointerDownEventHandler;
        builder.scrollRect.Add(touches);

        // Arrange reads page, so it may run only after the assignment below; earlier it would find
        // null.
        Spread? page = null;
        Add(page = new Spread(Arrange).With(builder, builder.header, builder.timerUI.At(24, -286, 0, 50, 0, 1), SideButtons(), popup));

        // In a wide window the road winds through all the room beside what is told of its tracks.
        void Arrange(bool isWide)
        {
            const float RoomBeside = 2600, Width = Screen.Width - 56, Edge = 40;
            var whole = page!.rectTransform.size.X;
            popup.isBeside = isWide && whole >= RoomBeside;
            var right = popup.isBeside ? Width + Edge : 0;
            builder.header.Lay(isWide, 24);
            builder.Fill(right: right, bottom: BottomPanel.Height - 20);
            // With the popup beside and whole = 2600, right is Screen.Width - 16, so this is 1308
            // - Screen.Width plus page.beyond.
            var beyond = (whole - right - Screen.Width) / 2 + page.beyond;
            // Stretch turns the room into winding: 1 up to 1110, 2.2 from 1878. The right side
            // gets more, as the country goes on behind the popup.
            builder.Stretch(whole - right, beyond, beyond + right);
            if (popup.isBeside) popup.At(-Edge, BottomPanel.Height + 60, Width, TrackPopup.Height, 1, 0);
            else popup.At(0, BottomPanel.Height + PopupGap, Width, TrackPopup.Height, 0.5f, 0);
        }
    }

    /// <summary>How far one is, beside the way to the other roads: over the map it would hide stones.</summary>
    Widget Progress() => new Box { name = "Progress" }.Sized(0, 108).With(
        new Row { gap = 14, align = new(1, 0.5f) }, new SizeFitter(width: true, height: false), builder.completedTracksText.Sized(0, 50),
        worldmapButton.Sized(106, 108));

    Widget SideButtons()
    {
        eventTokenShopButton = Kit.SideButton("eventToken", Keys.Shop, OnClickGoToEventTokensShop);
        eventTokenMultiplierShopButton = Kit.SideButton("eventTokensMultiplier", Keys.Offer,
            OnClickGoToEventTokensMultipliersShop, Look.Purple);
        eventLeaderboardsButton = Kit.SideButton("podium", Keys.Leaderboard, OnClickEventLeaderboards);
        // The timer ends at -286 - 50 = -336, which leaves 30 above this column.
        var column = new Box { name = "Event" }.At(36, -366, 124, 0, 0, 1);
        column.Add(new Column { gap = 44 }, new SizeFitter(), eventTokenShopButton.Sized(124, 128),
            eventTokenMultiplierShopButton.Sized(124, 128), eventLeaderboardsButton.Sized(124, 128));
        return column;
    }
}
