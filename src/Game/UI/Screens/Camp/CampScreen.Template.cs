/*
 * Builds the camp screen's widgets and fits them to the window. Build stacks the veil, the ground
 * that takes touches and the names of the buildings, then adds the race button with the banners
 * and a column of buttons at each side. AddLabel also enters its label in labels, through which
 * the other methods find names and buildings. What depends on the window's width is set anew by
 * UseWindow, which OnLateFrame calls every frame.
 */
namespace Game;

partial class CampScreen
{
    const float Edge = 40, FirstRow = 196, Gap = 44, RaceButtonPlace = 300, RaceButtonHeight = 140, BannerRoom = 34;
    /// <summary>
    /// So far beside the canvas the buttons lie between the buildings, and from the other on they lie beyond the last of them.
    /// </summary>
    const float Between = 150, Beyond = 830;

    /// <summary>
    /// Three cases: a margin of 100 gives 100, one of 500 is capped at Between and gives 150, and
    /// from Beyond on the cap is Reach.Corners.
    /// </summary>
    static float aside => Math.Min(Screen.sideMargin, Screen.sideMargin < Beyond ? Between : Reach.Corners);

    /// <summary>
    /// What the columns of buttons take of the canvas at each side; less than nothing where a wide window has room for them.
    /// </summary>
    public static float sideButtons => 184 - aside;

    Backdrop veil;
    CampLabel home, eventLabel;
    FeatureButton dailyRewardButton;
    QuestForPlayerLevelHandler quest;
    readonly Box bannerPlace = new() { name = "Offers" };
    readonly Group inputGroup = new();
    readonly Group names = new() { opacity = 0 };
    readonly Box buildings = new() { name = "Buildings" }, rewardButtonContainer = new() { name = "Rewards" };
    Box left, right;

    public PushButton inboxButton { get; private set; }

    [Template("Screens/CampScreen")]
    void Build()
    {
        (screenType, showTopPanel, showBottomPanel) = (ScreenType.Camp, true, true);
        // Reaches 3000 past the canvas at either side and 200 above it, so that touches beside the
        // canvas of a wide window still move and open the camp.
        var ground = new Box { name = "Ground", takesTouches = true }.Fill(-3000, -200, -3000, 0);
        var touches = PointerEvents.Of(ground);
        touches.down += Press;
        touches.up += _ => Release();
        touches.clicked += Click;
        // Tests the same two things as Click, so a pixel counts as a thing just where a click
        // would do something.
        touches.hasThingAt = pixel => view?.world is { } world && (IsBalloon(world, pixel) || world.Find(pixel) != null);
        touches.dragBegan += _ =>
        {
            Release();
            view?.BeginDrag();
        };
        touches.dragged += at => view?.Drag(at.delta.X);
        touches.dragEnded += _ => view?.EndDrag();
        raceButton = Kit.Button(Keys.Race, OnClickRace, icon: "finish");
        Add(inputGroup, veil = StartWidgets.Valley(), ground, buildings.Fill().With(names));

        home = AddLabel(0, ScreenType.Camp, static player => player.level_camp, static () => UpgradeDefs.camp.Max(static row => row.level),
            height: 0.9f, visit: EnterHome);
        // Gym and Recruitment share index 1. Both take their look from LookOfGym, so they can't
        // ask for two different looks of it.
        AddLabel(1, ScreenType.Gym, static player => player.level_gym, static () => UpgradeDefs.gym.Max(static row => row.level),
            name: Keys.Gym, look: LookOfGym).shift = new(46, 0);
        AddLabel(1, ScreenType.Recruitment, static player => player.level_recruitment,
            static () => UpgradeDefs.recruitment.Max(static row => row.level), height: 0.2f, look: LookOfGym).shift = new(46, 0);
        AddLabel(2, ScreenType.Merge, static player => player.level_merge, static () => UpgradeDefs.merge.Max(static row => row.level));
        AddLabel(3, ScreenType.Techtree, static player => player.level_techtree,
            static () => UpgradeDefs.techtree.Max(static row => row.level), height: 0.45f).shift = new(-66, 0);
        // The club's roof lies behind the buttons at the edge, so its name stands further left.
        AddLabel(5, ScreenType.Club, height: -0.1f).shift = new(-70, 0);
        AddLabel(6, ScreenType.Roadmap, static player => player.level_roadmap,
            static () => UpgradeDefs.roadmap.Max(static row => row.level));
        AddLabel(7, ScreenType.Shop);
        AddLabel(8, ScreenType.Leaderboard);
        AddLabel(9, ScreenType.Pvp);
        eventLabel = AddLabel(10, ScreenType.Worldmap, name: Keys.Event, visit: OnRoadmapClick);

        buildings.Add(rewardButtonContainer);
        // BeginLessons shows it to those who are ready for it, or SlideInRaceButton does after the
        // first claimed reward.
        raceButton.active = false;

        Add(new Spread(PlaceRaceButton).With(
            bannerPlace.At(0, BottomPanel.Height + BannerRoom, Screen.Width - 56, OfferBanner.Height, 0.5f, 0), raceButton));

        (left, right) = (SideColumn(0), SideColumn(1));
        dailyRewardButton = Side(left, ScreenType.DailyReward, Keys.Daily, Look.Yellow);
        dailyRewardButton.AddBadge(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Exclamation,
            timers: [BadgeAlertGroups.MiscTimer.DailyReward]));
        Side(left, ScreenType.Achievements, Keys.Achievements, Look.White);
        left.Add(AddQuest(), AddRetention(),
            crossPromoButton = Kit.SideButton("gift", Keys.More_games, OnClickCrossPromo, Look.Purple).Sized(124, 128));
        Side(right, ScreenType.SeasonPass, Keys.Season, Look.Purple)
            .Add(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Sum, [AlertGroup.SeasonPass]));
        right.Add(inboxButton = Kit.SideButton("mail", Keys.Inbox, OnClickInbox).Sized(124, 128)
            .With(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Exclamation, [AlertGroup.Inbox])),
            Kit.SideButton("gear", Keys.Settings, OnClickSettings, Look.Blue).Sized(124, 128),
            eventPromoButton = Kit.SideButton("eventToken", Keys.Event, OnClickGoToEventTokensShop, Look.Red).Sized(124, 128));
        // Both stay hidden until it is known whether there is anything to promote.
        eventPromoButton.active = crossPromoButton.active = false;
    }

    /// <summary>In a wide window it would hide the name of the player's home.</summary>
    void PlaceRaceButton(bool isWide) =>
        raceButton.At(isWide ? 210 : 0, BottomPanel.Height + RaceButtonPlace, 420, RaceButtonHeight, 0.5f, 0);

    /// <summary>What lies over the lower edge of the camp, from the bottom of the window.</summary>
    float covered
    {
        get
        {
            // An active race button alone decides the height, 300 + 140 = 440, and a banner counts
            // just when that button is hidden.
            var above = raceButton.active ? RaceButtonPlace + RaceButtonHeight
                : bannerPlace.sceneObject.children.Count > 0 ? BannerRoom + OfferBanner.Height : 0;
            // Spread.Larger applies to the whole height including the panel, but with neither
            // button nor banner the panel's plain height is the answer.
            return above == 0 ? BottomPanel.Height : (BottomPanel.Height + above) * (Spread.isWindowWide ? Spread.Larger : 1);
        }
    }

    /// <summary>Beside the canvas the buttons hide no building. Whoever stands behind one holds his bubble next to it.</summary>
    void UseWindow()
    {
        (left.shift, right.shift) = (new(-aside, 0), new(aside, 0));
        left.scale = right.scale = Spread.isWindowWide ? Spread.Larger : 1;
        // The test for equality is exact, as Math.Min hands back the constant itself. With a
        // margin of 500 the side is 20 - 500 = -480, so the bubbles reach out beside the canvas;
        // with no margin it is 184, which keeps them clear of the columns.
        var side = aside == Between ? 20 - Screen.sideMargin : sideButtons;
        rewardButtonContainer.Fill(side, 300, side, covered + 20);
    }

    /// <summary>
    /// The button gets no click of its own here; the handler receives it with its badge, timer and
    /// motion. OnStarted calls quest.Begin, so the handler has to exist by then.
    /// </summary>
    PushButton AddQuest()
    {
        var button = Kit.SideButton("campSmiley", Keys.Quest, null, Look.Green).Sized(124, 128);
        button.name = "Quest";
        quest = new() { button = button, badgeAlert = Template.Make<BadgeAlertUI>(),
            timer = new TimerUI { allowPulsing = false, active = false }.At(0, -31, 0, 50, 0.5f, 0), attention = Motion.Hop(button) };
        Add(quest);
        return button.With(quest.timer, quest.badgeAlert, quest.attention);
    }

    /// <summary>
    /// The claim is made first, because its OnClick is what the button runs. ShowRetention later
    /// writes into the two chips created here.
    /// </summary>
    PushButton AddRetention()
    {
        var claim = new ClaimRetentionTradeButton { canvasGroup = new() { opacity = 0 } };
        retentionButton = Kit.IconButton("dailyGems", claim.OnClick);
        retentionButton.Add(claim, claim.canvasGroup);
        retentionButton.iconSize = 88;
        return retentionButton.Sized(124, 128)
            .With((retentionCounter = Kit.Chip()).At(0, -24, 0, 36, 0.5f, 0), (retentionGain = Kit.Chip()).At(10, 10, 0, 42, 1, 1));
    }

    /// <summary>
    /// The side, 0 or 1, is also the anchor: the left column stands 40 in from the left edge, the
    /// right one 40 in from the right. The height starts at 0 and is left to the SizeFitter.
    /// </summary>
    Box SideColumn(int side)
    {
        var column = new Box { name = side == 0 ? "Left" : "Right" }.At(side == 0 ? Edge : -Edge, -FirstRow, 124, 0, side, 1);
        column.Add(new Column { gap = Gap }, new SizeFitter());
        Add(column);
        return column;
    }

    /// <summary>The caption is short: it has to stay on the screen.</summary>
    static FeatureButton Side(Box column, ScreenType type, LocalText caption, Look look)
    {
        var place = Place.Of(type);
        var button = Kit.SideButton(place.icon, caption, null, look).Sized(124, 128);
        column.Add(button);
        return FeatureButton.On(button, place.gate, () => Visit(type));
    }

    static int LookOfGym(Player player) => Math.Max(player.level_gym, player.level_recruitment);

    /// <summary>
    /// Without a visit of its own a label opens the screen of its type. A label missing from labels
    /// would not follow its building, show its level or answer a tap on the building.
    /// </summary>
    CampLabel AddLabel(int index, ScreenType type, Func<Player, int>? level = null, Func<int>? highest = null, float height = 0.72f,
        LocalText? name = null, Action? visit = null, Func<Player, int>? look = null)
    {
        var place = Place.Of(type);
        if (name is { } own) place = place with { name = own };
        var label = new CampLabel(index, place, height, level, highest, look);
        if (FeatureButton.On(label, place.gate, visit ?? (() => Visit(type))).showWhenLocked is { } mark) label.ShowLock(mark);
        labels.Add(label);
        buildings.Add(label);
        return label;
    }
}
