namespace Game;

partial class GroupsView
{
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

    void Build()
    {
        var summary = Kit.Summary(("", Keys.Unlocked_groups), ("", Keys.Unlocked_techs), ("", Keys.Total_upgrades));
        statsPanel = new() { groupView = this, unlockedSlotsText = summary.numbers[0], unlockedTechsText = summary.numbers[1], totalUpgradesText = summary.numbers[2] };
        summary.Add(statsPanel);
        var info = Kit.Card(onColor: true).Top(292, 126, 28, 28).With(
            (lockedFeatureIcon = Kit.Icon("lock")).At(24, 4, 84, 84, 0), Kit.Text(GroupBox.WhatIsMissing, Lettering.RowTitle).Fill(130, 10, 24, 18));
        lockedFeatureInfo = info;

        var boxes = new Box { name = "Groups" }.Fill().With(details, lines.Fill(), summary, info);
        foreach (var (type, x, y) in new[]
        {
            (TechGroupType.CHAIN, 288, LowerRow), (TechGroupType.SHIFTGEAR, 20, LowerSides), (TechGroupType.STEERING, 798, UpperSides), (TechGroupType.PNEU, 798, LowerSides),
            (TechGroupType.WHEELS, 556, LowerRow), (TechGroupType.BACKBONE, 288, UpperRow), (TechGroupType.SPRING, 556, UpperRow), (TechGroupType.SEAT, 20, UpperSides),
        }) boxes.Add(MakeBox(type).At(x, -y, 262, 96, 0, 1));
        boxes.Add((bicycleRarityText = Kit.Chip(framed: true)).At(0, -1236, 0, 58, 0.5f, 1), BuildBuilding().Bottom(222, 150, 28, 28));

        cameraInteractiveSpace = new Box { name = "Bike", takesTouches = true }.Fill(top: 290, bottom: 380);
        freeViewButton = Kit.SideButton("techBike", Keys.Tech_bike, OnClickFreeView).At(-40, -1368, 124, 120, 1, 1);
        animator = new Animator(Clock.Real).Switch("FreeView", 0.25f, t =>
        {
            details.opacity = 1 - t;
            boxes.active = t < 1;
        });
        this.Fill().Add(animator, boxes, cameraInteractiveSpace, freeViewButton, Kit.TitleRow(Keys.Tech_tree, "tech", () => backClicked?.Invoke()));
    }

    TechPart MakeBox(TechGroupType type)
    {
        var button = new TechPart($"{type}", null);
        var badge = BadgeAlertUI.For(BadgeAlertReceiver.CountMode.FinishedSources);
        GroupBox box = new() { type = type, button = button, badgeAlertReceiver = badge.Get<BadgeAlertReceiver>()!, pulse = TechTreePretutorial.MakePulse() };
        box.badgeAlertReceiver.showClock = true;
        button.clicked += box.OnClick;
        groups.Add(box);
        // It beats around its middle.
        button.targetGraphic!.Add(box.pulse);
        return button.With(box, badge);
    }

    /// <summary>The workshop: the higher its level, the cheaper and quicker research is.</summary>
    Image BuildBuilding()
    {
        levelNumberChanger = new(Lettering.Heading.Sized(52)) { align = TextAlign.Left };
        researchesCountText = Kit.Chip("flask");
        upgradeButton = new(() => upgradeClicked?.Invoke());
        return Kit.Card(onColor: true).With(Kit.Icon("tech").At(22, 4, 88, 88, 0), levelNumberChanger.At(124, 4, 236, 90, 0),
            researchesCountText.At(368, 4, 0, 58, 0), upgradeButton.At(-18, 4, 346, 116, 1));
    }
}
