/*
 * Connects the group view, the tree view, the bicycle and the player's data. Init fills the
 * widgets, starts both views and then subscribes to their events. A click on a group loads its
 * tree and switches to it, and going back switches to the groups again. Unlocks, new levels and
 * changes of the research timers come in as events, and the handlers here pass them on to the
 * other view, the bicycle and the counters.
 */
namespace Game;

/// <summary>The workshop: the player's bicycle, and what can be found out about each of its parts.</summary>
public sealed partial class TechtreeScreen : UIScreen
{
    public FeatureAvailability? availability = LocalDefs.instance.techtreeAvailability;
    bool isFeatureAvailable, treeViewActive;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Techtree);
    public static void Return() => ScreenManager.instance?.ActivateScreen(ScreenType.Techtree, IntentFlags.ClearTop);

    static Player player => Player.instance;
    static int level => player.level_techtree;

    public override void Init(Intent intent)
    {
        base.Init(intent);
        techGroupsView.levelNumberChanger.SetNumber(level, $"{Keys.Level} ", "");
        techpointsValueChanger.SetNumber(player.tech_points);
        bicycleHandler.Init();
        var (bicycle, camera) = (bicycleHandler.activeBicycle, bicycleHandler.techtreeCamera);
        cameraRenderingTarget.Init(camera, bicycle);
        // Only an explicit false locks the feature; with no availability set it counts as open.
        isFeatureAvailable = availability?.isAvailable != false;
        techGroupsView.upgradeButton.building = Building.Of(ScreenType.Techtree);
        techGroupsView.upgradeButton.SetLocked(!isFeatureAvailable);
        techGroupsView.Init(camera, isFeatureAvailable);
        // This reads the unlocked groups from the group view, which therefore has to be
        // initialised first.
        techTreeView.Init(camera, bicycle, techGroupsView.GetUnlockedGroups());
        Listen();
        UpdateResearchCountPanel();
        camera.Enter();
    }

    void Listen()
    {
        techGroupsView.groupClicked += HandleGroupClicked;
        techGroupsView.groupUnlocked += HandleGroupUnlocked;
        techGroupsView.upgradeClicked += OnClickUpgrade;
        techGroupsView.backClicked += GoBack;
        techTreeView.techStateChanged += HandleTechStateChanged;
        techTreeView.techLevelChanged += HandleTechLevelChanged;
        techTreeView.upgradeTechtreeClicked += OnClickUpgrade;
        techTreeView.backClicked += GoToGroupView;
        var timekeeper = TimekeeperManager.instance.techtree!;
        // The timekeeper is reached through a shared instance and isn't part of this screen, so
        // each subscription is handed over together with its removal.
        Follow(() => timekeeper.timerAltered += HandleTimerChange, () => timekeeper.timerAltered -= HandleTimerChange);
        Follow(() => timekeeper.timerFinished += HandleTimerChange, () => timekeeper.timerFinished -= HandleTimerChange);
    }

    public override void GoBack()
    {
        // Each call goes back one step: from the tree to the groups, then out of the free view,
        // and only then does the base class take over.
        if (treeViewActive) GoToGroupView();
        else if (bicycleHandler.techtreeCamera.freeViewActive) techGroupsView.OnClickFreeView();
        else base.GoBack();
    }

    public void GoToGroupView() => ShowTree(false);

    void ShowTree(bool on)
    {
        treeViewActive = on;
        animator.SetBool("TreeView", on);
        // SetGroup lights the part of the bicycle that is looked at; without this it would stay
        // lit behind the groups.
        if (!on) bicycleHandler.activeBicycle.Light(null);
    }

    void HandleGroupClicked(TechGroupDef group)
    {
        // The group is set before the switch. While the tree is still inactive, SetGroup builds it
        // at once instead of fading the old one out.
        techTreeView.SetGroup(group);
        ShowTree(true);
    }

    void HandleGroupUnlocked(TechGroupDef group)
    {
        // The tree view keeps its own list of open parts for the arrows and the camera, so it
        // needs the new list before the player can enter the new group.
        techTreeView.SetUnlockedGroups(techGroupsView.GetUnlockedGroups());
        bicycleHandler.activeBicycle.Flash(group.type);
    }

    void HandleTechStateChanged(TechTreeDef tech, Node.State state)
    {
        // The shown points are renewed only when a research starts or becomes ready to claim.
        if (state is Node.State.Upgrading or Node.State.Claim) techpointsValueChanger.ChangeNumber(player.tech_points);
    }

    void HandleTechLevelChanged(TechTreeDef tech, int level)
    {
        bicycleHandler.activeBicycle.Flash(tech.tech_group_type);
        bicycleHandler.ShowResearch();
        Add(new Confetti().At(0, 560, 10, 10));
    }

    void HandleTimerChange(Timer timer)
    {
        UpdateResearchCountPanel();
        // A timer that still has a finish time only changes the count.
        if (timer.finishTime != null) return;
        // The result was taken, and the player may look at another part already.
        techGroupsView.Recount();
        bicycleHandler.ShowResearch();
    }

    /// <summary>Whoever has never finished a research needs no count of them.</summary>
    void UpdateResearchCountPanel()
    {
        var count = $"{techTreeView.GetActiveResearchCount()} / {TreeView.GetMaxSimultaneousResearches()}";
        foreach (var text in new[] { techGroupsView.researchesCountText, techTreeView.researchesCountText })
        {
            // A first research that is still running shows no count: its level is 0 and its finish
            // time lies ahead. The count appears once that time has passed.
            text.active = Techtree.instance!.techTreeRecordDbs.Exists(
                static record => record.level > 0 || record.upgradeFinishedAt < ServerTime.UtcNow);
            text.text = count;
        }
    }

    static void OnClickTechpointsPanel() =>
        Dialog.Show(Keys.Tech_points, $"{Keys.These_are_your_tech_points} {Keys.Tech_points_gaining}").Forget();
}
