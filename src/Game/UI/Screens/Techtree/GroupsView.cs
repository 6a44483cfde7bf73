/*
 * Shows the parts of the bicycle with their boxes, passes clicks and unlocks on with the group's
 * definition, and switches to a free view in which touches go to the camera. Init relies on the
 * widgets and boxes that Build has made, and gives each box its definition before the lock is
 * applied. On each late frame a line is laid from every active box to its point on the bicycle.
 */
namespace Game;

/// <summary>The whole bicycle with a box for each of its parts. It can also be looked at from all sides.</summary>
public sealed partial class GroupsView : Widget
{
    public readonly List<GroupBox> groups = [];
    TechtreeCamera? techtreeCamera;

    public event Action<TechGroupDef>? groupClicked, groupUnlocked;
    public event Action? upgradeClicked, backClicked;

    /// <summary>The camera begins anew each time that the groups are shown.</summary>
    protected override void OnActivated()
    {
        // There is no camera before Init, so an earlier activation has nothing to reset.
        if (techtreeCamera != null) techtreeCamera.ResetToDefaults();
    }

    public void Init(TechtreeCamera techtreeCamera, bool isFeatureAvailable)
    {
        this.techtreeCamera = techtreeCamera;
        var touches = PointerEvents.Of(cameraInteractiveSpace);
        touches.down += techtreeCamera.OnPointerDown;
        touches.dragged += techtreeCamera.OnDrag;
        touches.up += techtreeCamera.OnPointerUp;
        ShowFreeView(false);
        foreach (var box in groups)
        {
            box.Init(Defs.techGroups[box.type]);
            box.clicked += it => groupClicked?.Invoke(it.definition);
            box.unlocked += it => groupUnlocked?.Invoke(it.definition);
        }
        // Comes after the loop, because SetForceLock refreshes each box and that reads its
        // definition.
        SetFeatureAvailability(isFeatureAvailable);
        statsPanel.Init(groups);
    }

    /// <summary>The boxes that are open.</summary>
    public List<TechGroupType> GetUnlockedGroups() => [.. groups.Where(static box => box.isUnlocked).Select(static box => box.type)];

    /// <summary>
    /// Counts anew but leaves each box's state as its last RefreshState set it.
    /// </summary>
    public void Recount()
    {
        foreach (var box in groups) box.UpdateTechCounts();
        statsPanel.SetStats();
    }

    public void OnClickFreeView()
    {
        // The camera keeps the mode; the widgets are set from what it reports afterwards, so the
        // two can't drift apart.
        techtreeCamera!.SetFreeView(!techtreeCamera.freeViewActive);
        ShowFreeView(techtreeCamera.freeViewActive);
    }

    void ShowFreeView(bool on)
    {
        cameraInteractiveSpace.active = on;
        animator.SetBool("FreeView", on);
        freeViewButton.icon = on ? "close" : "techBike";
    }

    void SetFeatureAvailability(bool isAvailable)
    {
        lockedFeatureIcon.active = lockedFeatureInfo.active = !isAvailable;
        ((Widget)statsPanel.Get<Summary>()!).active = isAvailable;
        foreach (var box in groups) box.SetForceLock(!isAvailable);
    }

    /// <summary>The boxes are larger in a wide window, the bicycle isn't.</summary>
    Vector2 FromScreen(Vector2 point) => (point - rectTransform.size / 2) / page.scale + page.rectTransform.size / 2;

    protected override void OnLateFrame() => lines.Lay(groups.Where(static box => box.button.active).Select(box =>
    {
        var (at, size) = (box.button.rectTransform, box.button.rectTransform.size);
        // Turns an offset from the anchor into the distance from the page's left edge. On a page
        // 2000 wide, a box of width 262 at anchor 1 and offset -320 starts at -320 + 1738 = 1418.
        var from = at.anchoredPosition + new Vector2(at.anchorMin.X * (page.rectTransform.size.X - size.X), 0);
        var to = view.Place(TechtreeBicycle.GetDetail(box.type)!.techGroupPoint);
        // Anchored positions grow upwards and the lines count downwards, so Y is negated; half the
        // size leads to the box's middle. A Y of -350 with a height of 96 gives 398.
        return (new Vector2(from.X + size.X / 2, -from.Y + size.Y / 2), FromScreen(to with { Y = to.Y + BikeView.Top }));
    }));
}
