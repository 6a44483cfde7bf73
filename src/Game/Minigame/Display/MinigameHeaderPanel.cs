namespace Game;

/// <summary>How far it is to the line, and how long the stage has taken; a stage has hours behind it when its sprint begins.</summary>
public sealed partial class MinigameHeaderPanel : Widget
{
    const float Step = 10;

    public Label distanceToFinishText, stageTimeText;

    TimeSpan stageTime;
    int shownDistance = -1, shownSecond = -1;

    public void Init() => stageTime = new(Random.Shared.Next(3, 7), Random.Shared.Next(60), Random.Shared.Next(60));

    /// <summary>Up to the next ten metres. The text changes only with them.</summary>
    public void SetDistanceToFinishText(float metersLeft)
    {
        var rounded = (int)(MathF.Ceiling(metersLeft / Step) * Step);
        if (rounded == shownDistance) return;
        shownDistance = rounded;
        distanceToFinishText.text = $"{rounded:n0} m";
    }

    protected override void OnFrame()
    {
        if (stageTime.Seconds != shownSecond)
        {
            shownSecond = stageTime.Seconds;
            stageTimeText.text = $"{stageTime.Hours}h{stageTime.Minutes}'{stageTime.Seconds}\"";
        }
        stageTime += TimeSpan.FromSeconds(Time.deltaTime);
    }

    void Build() => Add(new Image(Skins.RaceHeader) { takesTouches = false }.Fill(),
        Kit.Icon("finish").At(36, 0, 78, 78, 0),
        distanceToFinishText = Kit.Line("", Lettering.Heading.Sized(62)).At(120, 0, 214, 80, 0),
        Kit.Icon("clock", rimmed: true).At(354, 0, 50, 50, 0),
        stageTimeText = Kit.Line("", Lettering.Number.Sized(40).In(Palette.White)).At(410, 0, 142, 60, 0));
}
