/*
 * Gives a super track its place on the road, handing the track and the arrow that Init stored to a
 * new face each time the button becomes visible.
 */
namespace Game;

/// <summary>The button of a super track.</summary>
public sealed class TrackButtonSuper : TrackButton
{
    public SuperTrack superTrack;
    Widget? arrow;

    public override Track track => superTrack;
    public TrackButtonUISuper? ui { get; private set; }
    protected override TrackButtonUI? face => ui;

    public static bool ShouldHaveArrow(SuperTrack track) => TrackButtonUISuper.ShouldHaveArrow(track);

    /// <summary>The arrow leads here from the track that opens it.</summary>
    public void Init(SuperTrack track, Widget? arrow)
    {
        (superTrack, this.arrow) = (track, arrow);
        rectTransform.sizeDelta = TrackButtonUI.SizeOf(track);
    }

    protected override void CreateUI()
    {
        Add(ui = new TrackButtonUISuper());
        // Init goes first: SetArrow asks the face's own superTrack whether the arrow is shown and
        // moves.
        ui.Init(superTrack);
        ui.SetArrow(arrow);
        button.targetGraphic = ui.buttonTargetGraphic;
        button.interactable = !superTrack.isCompleted;
    }
}
