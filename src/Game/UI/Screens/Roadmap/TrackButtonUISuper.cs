/*
 * Dresses one stone by the super track's state and moves the arrow that leads to it. Init must run
 * before SetArrow, which reads superTrack. The arrow is handed in from outside, so its full width
 * is remembered in arrowLength and given back on deactivation.
 */
namespace Game;

/// <summary>The stone of a super track, with the wins of its cycle.</summary>
public sealed class TrackButtonUISuper : TrackButtonUI
{
    const float LeastArrow = 20;

    /// <summary>Seconds in which the arrow grows and shrinks, and by how much.</summary>
    public float bouncingPeriod = 1, contractionAmount = 30;
    public readonly TrackStone stone = new();
    public SuperTrack superTrack;
    Widget? arrow;
    float arrowLength;

    public TrackButtonUISuper() => Add(stone);

    public static bool ShouldHaveArrow(SuperTrack track) => track.state != TrackState.Locked;

    public override void Init(Track track)
    {
        base.Init(track);
        superTrack = (SuperTrack)track;
        var isLocked = track.state == TrackState.Locked;
        stone.Show(StoneState.Super, superTrack.isGem ? "cupGem" : "cupGold", "", CounterText());
        rectTransform.sizeDelta = stone.rectTransform.sizeDelta;
        buttonTargetGraphic = stone.ground;
        stone.icon.grey = isLocked ? 0.85f : 0;
        stone.SetMark(isLocked ? "lock" : superTrack.isCompleted ? "checkGreen" : null);
        if (superTrack is { cycleWins: 0, cycle: not 0, isCompleted: false }) stone.rewardText.Add(Motion.Arrive(stone.rewardText));
        UpdateVisibility();
    }

    protected override void OnDeactivated()
    {
        // The animation may stop halfway. The next SetArrow measures the arrow anew and would take
        // a shrunken width for the full one.
        if (arrow != null) arrow.rectTransform.width = arrowLength;
    }

    /// <summary>Counted over all cycles, so that it only ever grows.</summary>
    string CounterText()
    {
        if (superTrack.isCompleted) return Keys.Maxed;
        var before = superTrack.CountOfPossiblePlaysBeforeCycle(superTrack.cycle);
        // With 5 plays possible before this cycle, 2 wins in it and a maximum of 10, this reads "7
        // / 15".
        return $"{before + superTrack.cycleWins} / {before + superTrack.currentCycleMax}";
    }

    public void SetArrow(Widget? arrow)
    {
        this.arrow = arrow;
        if (arrow == null) return;
        arrow.active = ShouldHaveArrow(superTrack);
        arrowLength = arrow.rectTransform.width;
        // A locked track hides its arrow and a completed one keeps it still at full width.
        if (superTrack.state == TrackState.Ready) Run(AnimateArrow());
    }

    IEnumerator<Wait?> AnimateArrow()
    {
        var least = Math.Max(arrowLength - contractionAmount, LeastArrow);
        for (var time = 0f; ; time += Time.deltaTime)
        {
            // Runs from 0 to 2 in each period; s folds that into 0 to 1 and back, and the cubic
            // softens both turns. For a length of 100, least is 70; after a quarter of a second s
            // is 0.5 and the width 85.
            var part = time / bouncingPeriod % 1 * 2;
            var s = part < 1 ? part : 2 - part;
            arrow!.rectTransform.width = least + (arrowLength - least) * (3 * s * s - 2 * s * s * s);
            yield return null;
        }
    }
}
