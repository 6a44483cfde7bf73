namespace Game;

/// <summary>One road of the world with its tracks. The player moves along it from race to race and finds back to where he was.</summary>
public sealed partial class RoadmapScreen : UIScreen, IClickedWhileActive
{
    public const string IS_SUBSEQUENT_ROADMAP_LAUNCH = "is_subsequent_roadmap_launch", LAST_SELECTED_TRACK = "last_selected_track",
        TOP_UNLOCKED_TRACK = "rmp_top_unlock_track";
    const int NoTrack = -1, EarlyTracks = 4;
    const float Pause = 0.5f;

    public RoadmapBuilder builder;
    public TrackPopup popup;
    public PushButton worldmapButton, eventTokenShopButton, eventTokenMultiplierShopButton, eventLeaderboardsButton;
    public FeatureAvailability? worldmapAvailability = LocalDefs.instance.worldMapAvailability;
    int topUnlockedTrackId = NoTrack;
    /// <summary>Opened by the last race, which the player is still to see.</summary>
    TrackButtonSimple? justOpened;

    public Roadmap roadmap { get; private set; }

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Roadmap);
    public static void Open(Roadmap roadmap) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Roadmap, IntentFlags.ClearTop, (PayloadKeys.ROADMAP_ID, roadmap.id_roadmap));
    /// <summary>The one that can be raced now: the last one is on the map for some days after its end.</summary>
    public static void OpenEvent()
    {
        if (Worldmap.instance.roadmaps.Find(static road => road.isEvent && road.IsVisible() && road.IsTimeValid()) is { } running)
            Open(running);
        else Dialog.Show(Keys.Event_finished, Keys.New_event_start_soon, Keys.Ok).Forget();
    }
    /// <summary>The first road, with a hand that points at the track to race.</summary>
    public static void OpenWithHint() =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Roadmap, IntentFlags.ClearTop, (PayloadKeys.ROADMAP_TRACK_HINT, true),
            (PayloadKeys.ROADMAP_ID, Roadmap.INITIAL_ROADMAP_ID));

    protected override void OnCreated()
    {
        AudioPlayer.PlayMusic(AudioPlayer.library.mainTheme, forceRestart: false);
        AudioLibrary.instance.defaultSnapshot.TransitionTo(1);
        Follow(() => TrackButtonSimple.globalFirstRewardClaimed += OnFirstRewardClaimed,
            () => TrackButtonSimple.globalFirstRewardClaimed -= OnFirstRewardClaimed);
    }

    public override void Init(Intent intent)
    {
        base.Init(intent);
        var screens = ScreenManager.instance;
        if (screens is { lastScreenType: not ScreenType.None }) AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.roadmapScreen);
        backButton.active = screens != null && screens.rootScreenType != ScreenType.Roadmap;
        roadmap = GetRoadmap(intent);
        if (AccountLocalStorage.instance is { } account) account.selectedRoadmapId = roadmap.id_roadmap;
        var topKey = $"{TOP_UNLOCKED_TRACK}{roadmap.id_roadmap}";
        topUnlockedTrackId = RuntimeStorage.GetInt(topKey, NoTrack);
        popup.playClicked += track => GoToPreplay(track).Forget();
        builder.Build(roadmap, button => SelectTrack(button).Forget(), GoToPreplay, TrackButtonPointerDragEventHandler);
        InitLeftPanelButtons();
        var hint = InitHints(intent);
        if (TopTrack() is { } top)
        {
            HoldClosed(top);
            InitSelectionAndScroll(top, hint);
            topUnlockedTrackId = top.track.id_track;
            RuntimeStorage.SetValue(topKey, topUnlockedTrackId);
        }
        RuntimeStorage.SetValue(IS_SUBSEQUENT_ROADMAP_LAUNCH, true);
        OfferGoldLesson();
        Welcome().Forget("what the last race has brought");
    }

    /// <summary>
    /// The road that is asked for, or the one that the player looked at last. With nothing left to win there, he only comes back to it
    /// from a race or by the way back.
    /// </summary>
    static Roadmap GetRoadmap(Intent intent)
    {
        var next = Worldmap.instance.nextRoadmap;
        var id = intent.GetExtra(PayloadKeys.ROADMAP_ID, AccountLocalStorage.instance?.selectedRoadmapId ?? 0);
        if (Worldmap.instance.GetRoadmap(id) is not { } found || !found.IsTimeValid()) return next;
        // After a sprint for a sponsor no race is counted, but the home scene is new.
        var isBack = HasJustRaced() || isSubsequent && ScreenManager.instance is { lastScreenType: ScreenType.None };
        var stays = isBack || intent.HasExtra(PayloadKeys.ROADMAP_ID) || intent.HasFlags(IntentFlags.LaunchedFromHistory);
        return stays || found.hasTrackToWin || !next.hasTrackToWin ? found : next;
    }

    /// <summary>The one to be won next, or the last that was won.</summary>
    TrackButtonSimple? TopTrack()
    {
        var buttons = builder.trackButtons;
        return buttons.Find(static button => button is { state: TrackState.Ready, sprintTrack.isPremiumLocked: false })
            ?? buttons.FindLast(static button => button.state == TrackState.Completed) ?? buttons.FirstOrDefault();
    }

    /// <summary>Only an event has a shop and a ranking of its own.</summary>
    void InitLeftPanelButtons()
    {
        var player = roadmap.isEvent ? Trade.GetPlayerObject() : null;
        bool Sells(CategoryType type) =>
            player != null && GameCore.instance.trades.Exists(trade => trade.category.type == type && trade.EvaluateShowCondition(player));
        eventTokenShopButton.active = Sells(CategoryType.EVENT_SHOP);
        eventTokenMultiplierShopButton.active = Sells(CategoryType.EVENT_OFFERS);
        eventLeaderboardsButton.active = roadmap.isEvent;
    }

    static void OnClickGoToEventTokensShop() => ShopScreen.Open(ShopScreen.Section.EventTokens);

    static void OnClickGoToEventTokensMultipliersShop()
    {
        if (GameCore.instance.trades.Find(static trade => trade.category.type == CategoryType.EVENT_OFFERS) is { } offer)
            ShopScreen.Open(offer);
    }

    void OnClickEventLeaderboards() => EventLeaderboardPopup.Show(roadmap).Forget();

    static void GoToWorldmap() => WorldmapScreen.Open();

    void GoToPreplay(TrackButton button)
    {
        if (button.state != TrackState.Locked) GoToPreplay(button.track).Forget();
    }

    /// <summary>An event may have ended while its road was looked at.</summary>
    async Task GoToPreplay(Track track)
    {
        if (!roadmap.IsTimeValid())
        {
            if (await Dialog.Show(Keys.Event_finished, Keys.New_event_start_soon, Keys.Go_back) == DialogButton.First && this.Exists())
                GoBack();
        }
        else if (roadmap.isEvent && track.isCompleted) Dialog.Show(Keys.Track_info, Keys.Event_track_play_limitation).Forget();
        else PreplayScreen.Open(track);
    }

    /// <summary>First the reward of the race, then the track that it has opened.</summary>
    async Task Welcome()
    {
        await AutoPickFirstReward();
        await Wait.Seconds(Pause, Clock.Real);
        if (this.Exists()) justOpened?.Open();
    }

    /// <summary>As soon as the result of the race is put away, a reward that waits is offered.</summary>
    async Task AutoPickFirstReward()
    {
        while (this.Exists() && (RuntimeStorage.GetBool(RaceKeys.Debriefing, false) || AbstractPopup.popupShown))
            await Wait.Seconds(0.1f, Clock.Real);
        await Wait.Seconds(Pause, Clock.Real);
        await Wait.Until(() => !this.Exists() || !AbstractPopup.isAnyOpen);
        if (!this.Exists()) return;
        var pending =
            builder.trackButtons.FindAll(static button => button.sprintTrack is { isCompleted: true, isFirstRewardClaimed: false });
        if (pending.Exists(static button => button.isFirstRewardClaiming)) return;
        var bike = roadmap.isInitialRoadmap
            ? pending.Find(
                static button => button.sprintTrack.firstReward?.Exists(static item => item.type == ResourceType.tech_bike) == true) : null;
        if ((bike ?? pending.FirstOrDefault()) is { } first) await first.ClaimFirstReward();
    }

    /// <summary>At a road's end no further track is chosen, and the popup would go on promising it.</summary>
    void OnFirstRewardClaimed(Track track)
    {
        if (popup.isShown && popup.track == track) ShowTrackDetail(builder.GetTrackButton(track.id_track, includeSuperTracks: false)!);
    }

    /// <summary>A track that was just won open stays closed until the player looks.</summary>
    void HoldClosed(TrackButtonSimple top)
    {
        if (topUnlockedTrackId == NoTrack || topUnlockedTrackId == top.track.id_track || top.state != TrackState.Ready) return;
        justOpened = top;
        top.isStillClosed = true;
    }
}
