namespace Game;

/// <summary>How much of the top speed the taps have brought.</summary>
public sealed class SprintBar : Widget
{
    const float LowPart = 0.4f;

    public Bar slider;

    /// <summary>In m/s, at the empty and the full bar.</summary>
    Vector2 speedRange;
    RacerPlayer racerPlayer;

    void Build() => Add(Kit.Icon("skillPowertrain", rimmed: true).At(0, 0, 46, 46, 0, 1),
        Kit.Line(Keys.Speed, Lettering.Label.Outlined()).At(54, 0, 250, 46, 0, 1),
        slider = Kit.Bar(Look.Yellow, framed: true).At(0, -54, 310, 48, 0, 1));

    protected override void OnStarted()
    {
        racerPlayer = SprintManager.instance!.racerPlayer;
        var top = racerPlayer.controller.maxSpeed;
        speedRange = new(LowPart * top, top);
    }

    protected override void OnFrame() => slider.value = (racerPlayer.currentSpeed - speedRange.X) / (speedRange.Y - speedRange.X);
}
