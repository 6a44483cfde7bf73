/*
 * Builds the fixed widgets of the header once: the points bar, the reset clock, the fold button
 * and the tasks box with its three panels. The manage and leave buttons share one place in that
 * box, so one of them must be off, which UnpackObjectives sees to. The chests are not fixed: Init
 * has ShowChests make them anew from the boundaries it is given.
 */
namespace Game;

partial class ClubInfoPanelHeader
{
    const float BarTop = 216, TasksTop = 302;
    public float packedObjectivesHeight = 318, unpackedObjectivesHeight = 616;

    readonly Label clubPointsText = Kit.Line(default, Lettering.Heading);
    readonly Plate timerText = Kit.Chip();
    readonly ClockDial clockDial = new();
    readonly Bar clubPointsSlider = Kit.Bar(Look.Yellow);
    readonly Box chests = new() { name = "Chests" }, objectivesPanel = new() { name = "Tasks" };
    readonly PushButton unpackButton, manageClubButton, leaveClubButton;
    readonly ClubObjectivePanel[] objectivePanels = [new(0), new(1), new(2)];

    public ClubInfoPanelHeader() : base(Skins.BlueCard)
    {
        unpackButton = Kit.IconButton("up", OnClickUnpackButton, Look.Blue);
        manageClubButton = Kit.Button(Keys.Manage_club, () => clubManageClicked?.Invoke(), Look.White, icon: "gear");
        leaveClubButton = Kit.Button(Keys.Leave_club, OnClickLeaveClub, Look.White);
        timerText.padding = new(54, 0, 16, 0);
        objectivesPanel.Add(new Column { stretch = true },
            new SameSize([.. objectivePanels.Select(static panel => panel.objectiveNameText)]), objectivePanels[0], objectivePanels[1],
            objectivePanels[2],
            new Box().Sized(0, 90).With(manageClubButton.At(0, 0, 420, 80, 0.5f, 0), leaveClubButton.At(0, 0, 420, 80, 0.5f, 0)));
        Add(new Group(), new Mask { insets = new(-30, -60, -30, 0) }, clubPointsText.Top(18, 60, 34, 330),
            timerText.At(-112, -20, 0, 54, 1, 1).With(Kit.Clock(clockDial).At(8, 0, 40, 40, 0)), unpackButton.At(-16, -12, 80, 84, 1, 1),
            clubPointsSlider.Top(BarTop, 46, 34, 34), chests.Top(0, BarTop + 90, 34, 34),
            objectivesPanel.Top(TasksTop, unpackedObjectivesHeight - TasksTop - 12, 30, 30));
        this.Sized(0, packedObjectivesHeight);
    }

    void ShowChests(int clubPoints, List<int> boundaries, int most)
    {
        // The children are copied first, as destroying them may change the list that is being
        // walked.
        foreach (var old in chests.sceneObject.children.ToArray()) old.Destroy();
        foreach (var (i, needed) in boundaries.Index())
        {
            var chest = new ClubChestPanel();
            // The index picks the chest's type and its claimed flag alike, so there must be a flag
            // for each boundary. Claimed is tested first and wins whatever the points are.
            chest.Init(needed, (ChestType)i, Player.instance.claimed_club_chests[i] ? ChestStatus.Claimed
                : clubPoints >= needed ? ChestStatus.Redeemable : ChestStatus.Locked);
            chests.Add(chest.At(0, -88, 124, 124, 0.5f, 1));
            // This is the scale of the points bar: with boundaries up to 400, most is 500 and the
            // last chest stands at 0.8.
            chest.rectTransform.anchorMin = chest.rectTransform.anchorMax = new((float)needed / most, 1);
        }
    }
}
