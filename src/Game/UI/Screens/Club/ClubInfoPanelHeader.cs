/*
 * Init sets the points, the chests and the folding, and ShowObjectives fills the task panels from
 * the club. Whether the header is open is kept in AccountLocalStorage, so Init restores what the
 * last press chose. UnpackObjectives is the one way to fold, for Init at once and for the button
 * with a motion. The countdown follows the timer's ticks between OnActivated and OnDeactivated.
 * Leaving and managing are passed on as events, leaving after a question.
 */
namespace Game;

/// <summary>
/// What all do together today: the club's points with the chests that they open, and the time that is left. Folded open it also shows the
/// tasks, and the way to manage the club or to leave it.
/// </summary>
public sealed partial class ClubInfoPanelHeader : Image
{
    const float FoldingSeconds = 0.3f, ClockSpeed = 0.2f;
    /// <summary>Points that the bar goes on behind the last chest.</summary>
    const int PointsBeyond = 100;

    Routine? folding;
    bool canManage;

    public event Action? clubLeaveClicked;
    public event Action? clubManageClicked;

    static Timer? resetTimer => TimekeeperManager.instance.miscellaneous?.GetTimer(MiscellaneousTimekeeper.CLUB_OBJECTIVES);
    static bool objectivesUnpacked => AccountLocalStorage.instance?.objectivesUnpacked ?? true;

    /// <param name="chestsPointsBoundaries">Ascending.</param>
    public void Init(int clubPoints, List<int> chestsPointsBoundaries, bool canManage)
    {
        this.canManage = canManage;
        // The last boundary is taken as the highest, and an empty list would throw here. With 400
        // as the last one, 250 points fill the bar to 0.5.
        var most = chestsPointsBoundaries[^1] + PointsBeyond;
        clubPointsText.text = $"{Keys.Club_points}: {clubPoints:N0} {TmpIcons.clubPoint}";
        clubPointsSlider.value = (float)clubPoints / most;
        ShowChests(clubPoints, chestsPointsBoundaries, most);
        UnpackObjectives(objectivesUnpacked, atOnce: true);
    }

    public void ShowObjectives(ClubDb club)
    {
        // A panel whose task has no definition keeps what it showed before.
        foreach (var (i, panel) in objectivePanels.Index())
            if (Clubs.instance!.clubDef.GetObjectiveDefinitionByIndex(i) is { } task)
                panel.Init(task.name, Clubs.GetObjectiveStatus(club, task, i), task.objectiveStatusMax,
                    Clubs.GetObjectiveClubPoints(club, task, i), task.maxClubPoints);
    }

    protected override void OnActivated()
    {
        clockDial.StartClock(ClockSpeed, turnAnticlockwise: true);
        if (resetTimer is not { } timer) return;
        timer.ticked += ShowTime;
        // The time is written at once, so that the text does not wait for the first tick.
        ShowTime(timer, timer.remainingTime);
    }

    protected override void OnDeactivated()
    {
        if (resetTimer is { } timer) timer.ticked -= ShowTime;
    }

    void ShowTime(Timer timer, TimeSpan left) => timerText.text = $"{left.Hours:00}:{left.Minutes:00}:{left.Seconds:00}";

    void OnClickUnpackButton()
    {
        var open = !objectivesUnpacked;
        if (AccountLocalStorage.instance is { } seen) seen.objectivesUnpacked = open;
        UnpackObjectives(open);
    }

    void UnpackObjectives(bool open, bool atOnce = false)
    {
        // A folding still under way is stopped, or two routines would pull at the same height.
        folding?.Stop();
        unpackButton.icon = open ? "up" : "down";
        (objectivesPanel.active, manageClubButton.active, leaveClubButton.active) = (true, canManage, !canManage);
        // The tasks box has been switched on for both directions, so it stays in view while the
        // height changes.
        folding = Run(Resize(open, atOnce ? 0 : FoldingSeconds));
    }

    IEnumerator<Wait?> Resize(bool open, float seconds)
    {
        // The motion is stepped by hand so that the box is switched off after its last step. If it
        // is stopped midway that line is not reached, and the next UnpackObjectives sets the box
        // anew.
        var steps = Motion.Grow(this, open ? unpackedObjectivesHeight : packedObjectivesHeight, seconds);
        while (steps.MoveNext()) yield return steps.Current;
        objectivesPanel.active = open;
    }

    void OnClickLeaveClub() => AskAndLeave().Forget();

    async Task AskAndLeave()
    {
        if (await AskToLeave()) clubLeaveClicked?.Invoke();
    }

    public static async Task<bool> AskToLeave() =>
        await Dialog.Show(Keys.Leave_club, Keys.Leave_your_current_club, Keys.Yes, Keys.Cancel, ButtonStyle.Red) == DialogButton.First;
}
