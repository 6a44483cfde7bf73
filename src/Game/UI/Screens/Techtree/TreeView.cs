/*
 * Shows the technologies of one group at a time and aims the camera at the matching part of the
 * bicycle. SetGroup is the way in for clicks and arrows alike: it finds the part, lights it and
 * has the tree rebuilt, with a fade if the view is active. Each new node is wired through Listen,
 * so its changes leave as events of this view. The view also decides whether one more research may
 * start.
 */
namespace Game;

/// <summary>The technologies of one part of the bicycle. Arrows lead to the next part that is open.</summary>
public sealed partial class TreeView : Widget
{
    const float FadeSeconds = 0.15f, Pause = 0.1f;

    TechtreeCamera techtreeCamera;
    TechtreeBicycle bicycle;
    TechGroupDef activeGroup;
    List<GroupDetail> bicycleGroupDetails = [];
    /// <summary>
    /// Index into bicycleGroupDetails, set by SetGroup; the arrows step from it.
    /// </summary>
    int bicycleGroupIndex;

    public event Action<TechTreeDef, Node.State>? techStateChanged;
    public event Action<TechTreeDef, int>? techLevelChanged;
    public event Action<TechTreeDef>? techUnlocked;
    public event Action? upgradeTechtreeClicked, backClicked;

    public void Init(TechtreeCamera techtreeCamera, TechtreeBicycle bicycle, List<TechGroupType> unlockedGroups)
    {
        (this.techtreeCamera, this.bicycle) = (techtreeCamera, bicycle);
        SetUnlockedGroups(unlockedGroups);
    }

    public void SetUnlockedGroups(List<TechGroupType> unlockedGroups)
    {
        // The order is that of TechtreeBicycle.details, not of the list passed in, and the arrows
        // follow it.
        bicycleGroupDetails = [.. TechtreeBicycle.details.Where(detail => unlockedGroups.Contains(detail.type))];
        arrows.active = bicycleGroupDetails.Count > 1;
    }

    public void OnClickNextGroup() => Step(1);
    public void OnClickPreviousGroup() => Step(-1);

    /// <summary>
    /// Adding the count keeps the remainder from turning negative, so the steps go round: with 4
    /// parts, from index 0 back gives (0 - 1 + 4) % 4 = 3.
    /// </summary>
    void Step(int by) => SetGroup(
        Defs.techGroups[bicycleGroupDetails[(bicycleGroupIndex + by + bicycleGroupDetails.Count) % bicycleGroupDetails.Count].type]);

    public void SetGroup(TechGroupDef group)
    {
        activeGroup = group;
        // The group has to be among the unlocked ones, since LookAtPart uses this index directly.
        bicycleGroupIndex = bicycleGroupDetails.FindIndex(detail => detail.type == group.type);
        LookAtPart();
        bicycle.Light(group.type);
        // A change that still runs is stopped, so quick clicks on the arrows end with the group
        // chosen last.
        StopAll();
        if (isActiveAndEnabled) Run(Change());
        else ShowGroup();
    }

    void LookAtPart()
    {
        var detail = bicycleGroupDetails[bicycleGroupIndex];
        techtreeCamera.SetVantagePoint(Spread.isWindowWide ? detail.cameraBeside : detail.cameraPoint, detail.cameraAngles);
    }

    IEnumerator<Wait?> Change()
    {
        // The fade starts from the present opacity, so one that was cut short goes on without a
        // jump: at 0.4 it lasts 0.4 * 0.15 = 0.06 seconds.
        for (var time = treeOpacity.opacity * FadeSeconds; time > 0; time -= Time.unscaledDeltaTime) yield return Fade(time);
        treeOpacity.opacity = 0;
        yield return Wait.Seconds(Pause, Clock.Real);
        ShowGroup();
        for (var time = 0f; time < FadeSeconds; time += Time.unscaledDeltaTime) yield return Fade(time);
        treeOpacity.opacity = 1;
    }

    Wait? Fade(float time)
    {
        treeOpacity.opacity = time / FadeSeconds;
        return null;
    }

    void ShowGroup()
    {
        titleRow.title = activeGroup.label;
        titleRow.band.icon = Icons.GetRimmed($"{activeGroup.type}");
        // A stopped change may have left the tree half faded. When Change itself calls this, its
        // next fade sets the opacity to 0 before it yields, so nothing flashes.
        treeOpacity.opacity = 1;
        // The builder calls Listen on each node before it initialises the node, so a change raised
        // during that is heard too.
        treeBuilder.BuildTree(activeGroup, Listen);
        ScrollToClaim().Forget();
    }

    void Listen(Node node)
    {
        node.checkUpgradePermission = CheckUpgradePermission;
        node.stateChanged += it => techStateChanged?.Invoke(it.definition, it.state);
        node.levelChanged += it => techLevelChanged?.Invoke(it.definition, it.level);
        node.unlocked += it => techUnlocked?.Invoke(it.definition);
    }

    /// <summary>Scrolls to a research whose result can be taken.</summary>
    async Task ScrollToClaim()
    {
        var shown = activeGroup;
        // The group may be set while the view is still inactive, so the scrolling waits until it
        // is shown, or ends if the view is gone.
        await Wait.Until(() => !this.Exists() || isActiveAndEnabled);
        // Another group may have been chosen during the wait, and that one starts a scroll of its
        // own.
        if (!this.Exists() || shown != activeGroup) return;
        scroller.Stop();
        treeScrollRect.verticalNormalizedPosition = 1;
        if (treeBuilder.tree.Find(static node => node.state == Node.State.Claim) is { } ready)
            scroller.AnimateToItem(ready.rectTransform, strategy: SmoothScrollToItem.Strategy.Center);
    }

    /// <summary>How many researches run, with those that the server hasn't answered yet.</summary>
    public int GetActiveResearchCount() =>
        TimekeeperManager.instance.techtree!.timers.Count(static timer => !timer.isFinished)
            + treeBuilder.tree.Count(static node => node.awaitingUpgradeResponse);

    /// <summary>
    /// One research is possible without any bonus, and the workshop's level adds to it: a bonus of
    /// 2 gives 3.
    /// </summary>
    public static int GetMaxSimultaneousResearches() =>
        1 + Techtree.GetTotalValueOfType(UpgradeTechtreeType.SIMULTANEOUS_RESEARCH, Player.instance.level_techtree, UpgradeDefs.techtree);

    async Task<bool> CheckUpgradePermission(Node node)
    {
        var (count, limit) = (GetActiveResearchCount(), GetMaxSimultaneousResearches());
        if (count < limit) return true;
        var answer = await Dialog.Show(Keys.Research_limit.Translate(("{number1}", $"{count}"), ("{number2}", $"{limit}")),
            Keys.Upgrade_your_techtree_to_research_more_technologies_at_the_same_time, Keys.Upgrade_tech_tree);
        // Even when the player chooses to upgrade, the answer stays false, so this research has to
        // be started again afterwards.
        if (answer == DialogButton.First) upgradeTechtreeClicked?.Invoke();
        return false;
    }
}
