/*
 * Builds the recruitment screen and arranges it for narrow and wide windows. Build makes the list,
 * the building's card, the box with the countdown, the panel of ways and the waiting panel, and
 * ties three animator switches to them: one unfolds the ways, one shows the waiting panel, one
 * hides the box. The box and the card of new prospects say the same, so OnLateFrame hides the box
 * while the card is in view. ShowWayToOthers and MakeRoomForBox settle what is visible and how
 * much space the list keeps at its end.
 */
namespace Game;

partial class RecruitmentScreen
{
    /// <summary>
    /// Names of the animator's switches; Switch and SetBool have to be given the same one.
    /// </summary>
    const string Expanded = "Expanded", Generating = "Generate", Docked = "Docked";
    /// <summary>
    /// The list starts where the building's card ends, at 402 + 126 = 528.
    /// </summary>
    const float Side = 28, TabsTop = 290, CardTop = 402, CardHeight = 126, ListTop = CardTop + CardHeight, BoxHeight = 148,
        BoxBottom = BottomPanel.Height + 18, WideBoxBottom = BoxBottom + 30, WaysHeight = 700;

    public Animator animator;
    public SmoothScrollToItem scroller;
    public RectTransform contentParent;
    public ChangingNumber levelNumberChanger;
    public UpgradeButton upgradeButton;
    public Widget generateProspectsBox;
    public PushButton showNewProspectsButton, speedUpButton;
    public NewProspectsCard newProspectsCard;
    /// <summary>
    /// inputGroup is locked while prospects are generated; boxGroup fades the box and stops its
    /// touches.
    /// </summary>
    readonly Group inputGroup = new(), boxGroup = new();
    readonly NextLevelCard nextLevel = new();
    Spread page;
    (OfferWay refresher, OfferWay epic, OfferWay ad, OfferWay gems) ways;
    ScrollView view;
    Plate timeText;
    Label timeTitle;

    [Template("Screens/RecruitmentScreen")]
    void Build()
    {
        // Also fills contentParent, which the columns and the first card need right after.
        scroller = Kit.ColumnList(out contentParent, gap: 16, least: 800);
        var columns = contentParent.Get<Columns>()!;
        (columns.gap, columns.inRows) = (new(20, 16), true);
        view = scroller.Get<ScrollView>()!;
        newProspectsCard = Template.Make<NewProspectsCard>();
        newProspectsCard.showButton.clicked += OnClickShowNewProspects;
        newProspectsCard.speedUpButton.clicked += OnClickSpeedUp;
        newProspectsCard.infoButton.clicked += OnNewProspectCardInfoClicked;
        contentParent.sceneObject.Add(newProspectsCard);
        var (folded, panel) = (BuildWays(), BuildGeneratingPanel());
        // The opacities start at 0 to match the closed state, since the animator has not moved
        // anything yet.
        Group waysGroup = new() { opacity = 0 }, panelGroup = new() { opacity = 0 }, nextLevelGroup = new();
        folded.Add(waysGroup);
        nextLevel.Add(nextLevelGroup);
        panel.Add(panelGroup);
        // Each switch gets t from 0 for off to 1 for on. The ways reach full opacity halfway, so t
        // = 0.25 gives 0.5, while they slide the last of 80 units until t = 1. At t = 0 they and
        // the waiting panel are inactive. The box takes touches only at t = 0, when it is fully
        // back.
        animator = new Animator(Clock.Real).Switch(Expanded, 0.24f, t =>
        {
            (waysGroup.opacity, folded.active) = (Math.Min(1, 2 * t), t > 0);
            // In a wide window the ways lie over a part of it.
            nextLevelGroup.opacity = 1 - waysGroup.opacity;
            folded.shift = new(0, -80 * (1 - Ease.Out(t)));
        }).Switch(Generating, 0.3f, t => (panelGroup.opacity, panel.active) = (t, t > 0), onEnd: () => generatingPanelShown = true)
            .Switch(Docked, 0.12f, t => (boxGroup.opacity, boxGroup.takesTouches) = (1 - t, t == 0));
        Add(inputGroup, animator);
        page = AddPage(ScreenType.Recruitment, view, null, beside: true, contentTop: ListTop,
            (new TabSwitcherGym { selectedTabIndex = 1 }, TabsTop, 98), (BuildBuilding(), CardTop, CardHeight));
        page.Add(nextLevel);
        // In this order, because MakeRoomForBox reads whether the card is active, which
        // ShowWayToOthers decides.
        page.placed += _ =>
        {
            ShowWayToOthers();
            MakeRoomForBox();
        };
        generateProspectsBox = BuildBox();
        // Later children are drawn over earlier ones, so the ways cover the box where both stand
        // in one place.
        Add(new Spread(Arrange).With(panel, generateProspectsBox, folded));

        void Arrange(bool isWide)
        {
            const float Left = 40, Width = 960, WaysBottom = BoxBottom + BoxHeight + 14;
            // In a wide window the waiting panel starts at 40 + 960 + 20 = 1020, which leaves the
            // column with the box uncovered. In a narrow one it starts at the list's top.
            panel.Fill(left: isWide ? Left + Width + 20 : 0, top: isWide ? 0 : ListTop);
            if (isWide)
            {
                // The ways unfold over the box, so that they leave the building's card free.
                generateProspectsBox.At(Left, WideBoxBottom, Width, BoxHeight, 0, 0);
                folded.At(Left, WideBoxBottom, Width, WaysHeight, 0, 0);
            }
            else
            {
                // In a narrow window the ways end 14 above the box, which stays visible below
                // them.
                generateProspectsBox.Bottom(BoxBottom, BoxHeight, Side, Side);
                folded.Bottom(WaysBottom, WaysHeight, Side, Side);
            }
        }
    }

    /// <summary>How good the scouts are, and the way to better ones.</summary>
    Image BuildBuilding()
    {
        levelNumberChanger = new(Lettering.BigNumber) { name = "Level", align = TextAlign.Left };
        upgradeButton = new(OnClickUpgradeRecruitment) { name = "Upgrade" };
        return Kit.Card(onColor: true).With(Kit.Icon("people").At(20, 4, 84, 84, 0), levelNumberChanger.At(118, 18, 190, 58, 0),
            Kit.Caption(Keys.Recruitment_level).At(118, -26, 500, 36, 0),
            upgradeButton.At(-14, 1, 320, 112, 1));
    }

    /// <summary>When the next ones come. Always in reach, so it gives way to the card in the list that says the same.</summary>
    Widget BuildBox()
    {
        timeTitle = Kit.Line(default, Lettering.RowTitle);
        timeText = Kit.Chip("clock");
        // Both buttons take the same place; UpdateGenerateProspectsBox keeps one of them active,
        // depending on the timer.
        showNewProspectsButton = Kit.Button(Keys.Show_new, OnClickShowNewProspects);
        showNewProspectsButton.shines = true;
        speedUpButton = Kit.Button(Keys.Speed_up, FindOtherWays, Look.Purple);
        var explain = new Button(OnClickTimer) { name = "Time" };
        return Kit.Card(onColor: true).With(boxGroup, explain.Fill(0, 0, 340, 0).With(
                Kit.Icon("people").At(22, 4, 96, 96, 0), timeTitle.Top(22, 48, 134, 0), timeText.At(130, -74, 0, 50, 0, 1)),
            showNewProspectsButton.At(-18, 4, 310, 112, 1), speedUpButton.At(-18, 4, 310, 112, 1));
    }

    Widget BuildWays()
    {
        // The ad and the gems get no explanation, and so OfferWay shows no stock for them.
        ways = (new("refresher", Look.Yellow, OnClickSpeedUpWithRefresher, OnClickRefresher),
            new("refresherEpic", Look.Yellow, OnClickSpeedUpWithRefresherEpic, OnClickRefresherEpic),
            new("video", Look.Green, OnClickSpeedUpWithAd), new("gem", Look.Purple, OnClickSpeedUpWithGems));
        var panel = Kit.Panel(Keys.New_prospects_card_info);
        panel.name = "Ways";
        // Starts inactive; the Expanded switch activates it. The back key, the cross and the ways'
        // own clicks fold it again.
        panel.active = false;
        panel.Add(new BackKey(OnClickFold));
        panel.body.Add(new Column { gap = 12, stretch = true }, ways.refresher, ways.epic, ways.ad, ways.gems);
        return panel.With(Kit.IconButton("close", OnClickFold, Look.White).At(14, 26, 104, 108, 1, 1));
    }

    /// <summary>The scouts are on the phone.</summary>
    static Widget BuildGeneratingPanel()
    {
        var panel = new Box { name = "Generating", active = false };
        const float Fade = 160;
        // A strip 160 high fades from clear to dim, and a solid ground follows below. Both reach
        // 3000 past the sides, so no edge shows when the window is wider than the panel.
        return panel.With(new Image(Skins.Ground(Palette.Dim.WithAlpha(0), Palette.Dim)).Top(0, Fade, -3000, -3000),
            new Image(Skins.Ground(Palette.Dim, Palette.Dim)).Fill(-3000, Fade, -3000, 0), Kit.Spinner().At(0, 130, 240, 240),
            Kit.Line(Keys.Prospects, Lettering.Display.Sized(64).Outlined(), TextAlign.Center).At(0, -60, 900, 90));
    }

    /// <summary>A hand may have unfolded them already, so this never folds them.</summary>
    void FindOtherWays()
    {
        // Stopped first, so that the hand's routine does not go on to unfold and point by itself.
        StopPointing();
        OnClickSpeedUp();
    }

    /// <summary>
    /// In a wide window the box stands beside the list, so no card has to say the same there. The strongest prospect stands behind the box.
    /// </summary>
    void ShowWayToOthers()
    {
        // The card is needed only in a narrow window, while the box is active and an upgrade is
        // still to be had.
        newProspectsCard.active = !page.isWide && generateProspectsBox.active && !upgradeMaxed;
        PlaceAside(nextLevel, page.isWide, CardTop + CardHeight + 14, NextLevelCard.Height,
            generateProspectsBox.active ? WideBoxBottom + BoxHeight - 12 : BottomPanel.Height);
    }

    /// <summary>The last rider can be drawn above the box.</summary>
    void MakeRoomForBox()
    {
        // SetNewProspectsCardOrder puts the card first or last, so an index above 0 means last.
        // The box hides when that card comes into view, so the list then keeps 30 at its end
        // instead of 148 + 48 = 196.
        var endsWithCard = newProspectsCard.active && newProspectsCard.sceneObject.siblingIndex > 0;
        contentParent.sceneObject.Get<Columns>()!.padding = new(28, 14, 28,
            !page.isWide && generateProspectsBox.active && !endsWithCard ? BoxHeight + 48 : 30);
    }

    bool IsCardInView()
    {
        var (card, list) = (newProspectsCard.rectTransform, view.rectTransform);
        // True only if the card lies wholly within the list's height. With a list of 1000 and a
        // card of 200 the centres may be 400 apart, where the edges just meet.
        return newProspectsCard.active && MathF.Abs(card.center.Y - list.center.Y) <= (list.size.Y - card.size.Y) / 2;
    }

    /// <summary>
    /// Checked each frame, because scrolling, reordering or a new layout can bring the card into
    /// view or out of it.
    /// </summary>
    protected override void OnLateFrame() => animator.SetBool(Docked, IsCardInView());
}
