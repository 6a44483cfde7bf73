namespace Game;

partial class BadgeAlertUI
{
    /// <summary>
    /// For a button: a badge over its upper right corner that watches these groups. With a countdown it also says how long they take.
    /// </summary>
    public static BadgeAlertUI For(BadgeAlertReceiver.CountMode countMode, AlertGroup[]? groups = null,
        BadgeAlertGroups.TimekeeperGroup[]? times = null, BadgeAlertGroups.MiscTimer[]? timers = null, TimerUI? countdown = null)
    {
        var badge = Template.Make<BadgeAlertUI>();
        var receiver = countdown == null ? new BadgeAlertReceiver() : new BadgeAlertTimerReceiver { timerUI = countdown };
        // A clock alone says nothing that one could do.
        (receiver.badgeAlertUI, receiver.countMode, receiver.showClock) = (badge, countMode, countdown != null);
        badge.Add(receiver, new BadgeAlertGroups { badgeAlertReceiver = receiver, groups = groups ?? [], timeGroups = times ?? [],
            miscTimers = timers ?? [] });
        return badge;
    }

    [Template("BadgeAlert")]
    void Build()
    {
        clockDial = new();
        ping = new Image(Skins.Round) { name = "Ping", color = Look.Red.face.WithAlpha(0), takesTouches = false };
        badge = Kit.Badge("!");
        clock = Kit.Clock(clockDial).Fill(-4, -4, -4, -4);
        this.At(14, 16, 50, 50, 1, 1).Add(ping.Fill(), badge.At(0, 0, 50, 50), clock,
            scaleTween = Moment(0.24f, t => scale = 1 + 0.3f * Ease.Hop(t)),
            pingScaleTween = Moment(0.6f, t =>
            {
                ping.scale = 1 + 1.2f * Ease.Out(t);
                ping.color = ping.color.WithOpacity(0.6f * (1 - t));
            }));
        badge.active = clock.active = false;
    }

    static ScalarTween Moment(float seconds, Action<float> pose) =>
        new() { looping = false, clock = Clock.Real, apply = pose, curve = Curve.Line(0, 0, seconds, 1) };
}
