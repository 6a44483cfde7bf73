/*
 * Builds the widgets of the groups screen: the summary, the lock notice, eight part boxes around
 * the bicycle, the workshop card, the free view button and the title. Build fills the fields and
 * the groups list that Init and OnLateFrame use, so it has to run before them. MakeBox joins each
 * button to the GroupBox that governs it. Arrange only places widgets that exist already, so the
 * same ones serve the wide and the narrow layout.
 */
namespace Game;

partial class GroupsView
{
    /// <summary>
    /// Distances of the part boxes from the top edge in the narrow layout, counted downwards;
    /// Arrange negates them.
    /// </summary>
    const float UpperRow = 464, UpperSides = 570, LowerSides = 1252, LowerRow = 1326;

    public StatsPanel statsPanel;
    public Widget cameraInteractiveSpace, lockedFeatureIcon, lockedFeatureInfo;
    public BikeView view;
    public Animator animator;
    public UpgradeButton upgradeButton;
    public ChangingNumber levelNumberChanger;
    public Plate researchesCountText, bicycleRarityText;
    readonly PartLines lines = new() { name = "Lines" };
    readonly Group details = new();
    PushButton freeViewButton;
    Spread page;

    void Build()
    {
        var summary = Kit.Summary(("", Keys.Unlocked_groups), ("", Keys.Unlocked_techs), ("", Keys.Total_upgrades));
        statsPanel = new() { groupView = this, unlockedSlotsText = summary.numbers[0], unlockedTechsText = summary.numbers[1],
            totalUpgradesText = summary.numbers[2] };
        summary.Add(statsPanel);
        var info = Kit.Card(onColor: true).With(
            (lockedFeatureIcon = Kit.Icon("lock")).At(24, 4, 84, 84, 0),
            Kit.Text(GroupBox.WhatIsMissing, Lettering.RowTitle).Fill(130, 10, 24, 18));
        lockedFeatureInfo = info;

        var boxes = new Box { name = "Groups" }.Fill().With(details, lines.Fill(), summary, info);
        var building = BuildBuilding();
        List<(TechPart box, float x, float y)> parts = [];
        // The order of the entries matters too: the wide layout puts the first four at the left
        // side and the last four at the right.
        foreach (var (type, x, y) in new[]
        {
            (TechGroupType.SEAT, 20, UpperSides), (TechGroupType.BACKBONE, 288, UpperRow), (TechGroupType.SHIFTGEAR, 20, LowerSides),
            (TechGroupType.CHAIN, 288, LowerRow), (TechGroupType.STEERING, 798, UpperSides), (TechGroupType.SPRING, 556, UpperRow),
            (TechGroupType.PNEU, 798, LowerSides), (TechGroupType.WHEELS, 556, LowerRow),
        })
        {
            parts.Add((MakeBox(type), x, y));
            boxes.Add(parts[^1].box);
        }
        boxes.Add(bicycleRarityText = Kit.Chip(framed: true), building);

        cameraInteractiveSpace = new Box { name = "Bike", takesTouches = true }.Fill(top: 290, bottom: 380);
        freeViewButton = Kit.SideButton("techBike", Keys.Tech_bike, OnClickFreeView);
        // The details fade with 1 - t, but the boxes are switched off only at t = 1. On the way
        // back they are active again as soon as t falls below 1, so they can be seen fading in.
        animator = new Animator(Clock.Real).Switch("FreeView", 0.25f, t =>
        {
            details.opacity = 1 - t;
            boxes.active = t < 1;
        });
        var title = Kit.TitleRow(Keys.Tech_tree, "tech", () => backClicked?.Invoke());
        this.Fill().Add(animator, page = new Spread(Arrange).With(boxes, cameraInteractiveSpace, freeViewButton, title));

        // In a wide window the parts stand at both sides of the bicycle.
        void Arrange(bool isWide)
        {
            const float Left = 40, TitleWidth = 900, SummaryWidth = 1100, FirstRow = 350, Step = 190, Aside = 320;
            title.Lay(isWide, Left, TitleWidth);
            if (isWide)
            {
                // Summary and notice share one place, because SetFeatureAvailability shows just
                // one of them at a time.
                foreach (var head in new Widget[] { summary, info }) head.At(-Left - 210, -Spread.Top, SummaryWidth, 126, 1, 1);
                for (var i = 0; i < parts.Count; i++)
                {
                    // With eight parts the divisor is 4: index 1 gives side 0, row 1, and index 6
                    // gives side 1, row 2. On the right side 5 - row then swaps rows 2 and 3, so
                    // PNEU goes to row 3 and WHEELS to row 2.
                    var (side, row) = Math.DivRem(i, parts.Count / 2);
                    // The tyre is seen below the spokes, so their lines would cross.
                    if (side == 1 && row >= 2) row = 5 - row;
                    // The side is also the horizontal anchor, 0 for left and 1 for right, which is
                    // why the offset changes its sign with it. Row 2 lies at -350 - 2 * 190 =
                    // -730.
                    parts[i].box.At(side == 0 ? Aside : -Aside, -FirstRow - row * Step, 262, 96, side, 1);
                }
                bicycleRarityText.At(0, BottomPanel.Height + 190, 0, 58, 0.5f, 0);
                building.At(0, BottomPanel.Height + 24, Screen.Width - 56, 150, 0.5f, 0);
                freeViewButton.At(-Left, BottomPanel.Height + 60, 124, 120, 1, 0);
            }
            else
            {
                foreach (var head in new Widget[] { summary, info }) head.Top(292, 126, 28, 28);
                foreach (var (box, x, y) in parts) box.At(x, -y, 262, 96, 0, 1);
                bicycleRarityText.At(0, -1236, 0, 58, 0.5f, 1);
                building.Bottom(208, 150, 28, 28);
                freeViewButton.At(-40, -1358, 124, 120, 1, 1);
            }
        }
    }

    /// <summary>
    /// The box gets its type here but its definition only in GroupsView.Init, which walks the
    /// groups list. A box that isn't added to that list would stay without a definition, and a
    /// press on it would fail.
    /// </summary>
    TechPart MakeBox(TechGroupType type)
    {
        var button = new TechPart($"{type}", null);
        var badge = BadgeAlertUI.For(BadgeAlertReceiver.CountMode.FinishedSources);
        GroupBox box = new()
        {
            type = type, button = button, badgeAlertReceiver = badge.Get<BadgeAlertReceiver>()!, pulse = TechTreePretutorial.MakePulse()
        };
        box.badgeAlertReceiver.showClock = true;
        button.clicked += box.OnClick;
        groups.Add(box);
        // The pulse swells around the button's middle.
        button.targetGraphic!.Add(box.pulse);
        return button.With(box, badge);
    }

    /// <summary>The workshop: the higher its level, the cheaper and quicker research is.</summary>
    Image BuildBuilding()
    {
        levelNumberChanger = new(Lettering.Heading.Sized(52)) { align = TextAlign.Left };
        researchesCountText = Kit.Chip("flask");
        // The event is read at the moment of the press, so handlers added after the building are
        // called as well.
        upgradeButton = new(() => upgradeClicked?.Invoke());
        return Kit.Card(onColor: true).With(Kit.Icon("tech").At(22, 4, 88, 88, 0), levelNumberChanger.At(124, 4, 236, 90, 0),
            researchesCountText.At(368, 4, 0, 58, 0), upgradeButton.At(-18, 4, 346, 116, 1));
    }
}
