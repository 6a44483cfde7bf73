namespace Game;

partial class RoadmapScreen
{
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
        worldmapButton = Kit.IconButton("globe", null);
        FeatureButton.On(worldmapButton, worldmapAvailability, GoToWorldmap);
        builder.header = Kit.TitleRow(default, place.icon, GoBack, worldmapButton.Sized(106, 108));
        backButton = builder.header.sceneObject.FindChild("back")!.Get<PushButton>()!;
        builder.completedTracksText = Kit.Chip("finish");
        builder.timerUI = new TimerUI();

        scroller = new SmoothScrollToItem();
        builder.scrollRect.Add(scroller);
        scrollToHelper = new Box { name = "Seen" }.At(0, 0, 0, 0, 0.5f, 0);
        scrollToHelper.rectTransform.pivot = new(0.5f, 0.5f);
        builder.scrollRect.content.Add(scrollToHelper);
        var touches = new PointerDownTrigger();
        touches.callback += PointerDownEventHandler;
        builder.scrollRect.Add(touches);

        Add(builder.Fill(bottom: BottomPanel.Height - 20), builder.header, Facts(), SideButtons(),
            popup.Bottom(BottomPanel.Height + PopupGap, TrackPopup.Height, 28, 28));
    }

    /// <summary>How far one is, and how long an event lasts.</summary>
    Widget Facts()
    {
        var facts = new Box { name = "Facts" }.Top(282, 50, 130, 24);
        facts.Add(new Row { gap = 14 }, builder.completedTracksText.Sized(0, 50), builder.timerUI.Sized(0, 50));
        return facts;
    }

    Widget SideButtons()
    {
        eventTokenShopButton = Kit.SideButton("eventToken", Keys.Shop, OnClickGoToEventTokensShop);
        eventTokenMultiplierShopButton = Kit.SideButton("eventTokensMultiplier", Keys.Offer, OnClickGoToEventTokensMultipliersShop, Look.Purple);
        eventLeaderboardsButton = Kit.SideButton("podium", Keys.Leaderboard, OnClickEventLeaderboards);
        var column = new Box { name = "Event" }.At(24, -366, 124, 0, 0, 1);
        column.Add(new Column { gap = 44 }, new SizeFitter(), eventTokenShopButton.Sized(124, 128), eventTokenMultiplierShopButton.Sized(124, 128), eventLeaderboardsButton.Sized(124, 128));
        return column;
    }
}
