namespace Game;

partial class BadgeAlertUI
{
    /// <summary>For a button: a badge over its upper right corner that watches these groups.</summary>
    public static BadgeAlertUI For(BadgeAlertReceiver.CountMode countMode, AlertGroup[]? groups = null,
        BadgeAlertGroups.TimekeeperGroup[]? times = null, BadgeAlertGroups.MiscTimer[]? timers = null)
    {
        var badge = Template.Make<BadgeAlertUI>();
        // A clock says nothing that one could do.
        var receiver = new BadgeAlertReceiver { badgeAlertUI = badge, countMode = countMode, showClock = false };
        badge.Add(receiver, new BadgeAlertGroups { badgeAlertReceiver = receiver, groups = groups ?? [], timeGroups = times ?? [], miscTimers = timers ?? [] });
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
