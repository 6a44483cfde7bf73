/*
 * Shows one of three marks, and plays a sound and a spreading ring when a mark comes back or
 * changes its kind. The setters for number, exclamation and clock call SetMode before SetState,
 * which needs the new mode to choose between badge and clock. The ring may have to wait for the
 * widget to become visible.
 */
namespace Game;

/// <summary>A mark over the corner of a button: "!", how much there is to do, or a clock that runs. It rings when it appears.</summary>
public sealed partial class BadgeAlertUI : Widget
{
    public enum Mode { Exclamation, Number, Clock }
    public enum State { NotInitialized, Hidden, Shown }

    const int Most = 9;

    public ScalarTween scaleTween, pingScaleTween;
    public Plate badge;
    public Image ping;
    public Widget clock;
    public ClockDial clockDial;
    public float clockSpeed = 1;
    bool isPinging;

    public Mode mode { get; private set; }
    public State state { get; private set; }

    public void SetBadgeNumber(int number, bool red)
    {
        // 9 stays "9" and 10 becomes "9+", so going from 12 to 15 changes no text and the badge
        // doesn't hop.
        var text = number > Most ? $"{Most}+" : $"{number}";
        if (text != badge.text) scaleTween.Play(restartIfPlaying: false);
        badge.text = text;
        SetMode(Mode.Number, red);
        SetState(number < 1 ? State.Hidden : State.Shown);
    }

    public void SetBadgeExclamation(bool on, bool red)
    {
        SetMode(Mode.Exclamation, red);
        SetState(on ? State.Shown : State.Hidden);
    }

    public void SetClock(bool on, bool running)
    {
        SetMode(Mode.Clock, red: true);
        SetState(on ? State.Shown : State.Hidden);
        clockDial.Run(running, clockSpeed);
    }

    public void SetMode(Mode next, bool red)
    {
        if (next != Mode.Clock)
        {
            if (next != mode) scaleTween.Play(restartIfPlaying: false);
            if (next == Mode.Exclamation) badge.text = "!";
            SetBadgeSprite(red);
        }
        // Rings only for a change of kind while shown; coming out of hiding is left to SetState,
        // which runs afterwards.
        if (state == State.Shown && next != mode) PlayAudioAndPing().Forget();
        mode = next;
    }

    /// <summary>The first thing that it ever shows was there before, and needs no bell.</summary>
    public void SetState(State next)
    {
        badge.active = next == State.Shown && mode != Mode.Clock;
        clock.active = next == State.Shown && mode == Mode.Clock;
        if (next == State.Shown)
        {
            active = true;
            if (state == State.Hidden) PlayAudioAndPing().Forget();
        }
        // Hiding before anything was shown keeps NotInitialized, so the next Shown still counts as
        // the first and stays silent.
        if (next != State.Hidden || state != State.NotInitialized) state = next;
    }

    public void Hide(bool hide) => SetState(hide ? State.Hidden : State.Shown);

    /// <summary>Once, as soon as the badge can be seen.</summary>
    public async Task PlayAudioAndPing()
    {
        // Requests made during the wait are dropped, so a badge that changed several times out of
        // sight rings once.
        if (isPinging) return;
        isPinging = true;
        // Also ends when the widget is gone, or the wait would never finish; hence the second
        // check below.
        await Wait.Until(() => !this.Exists() || sceneObject.activeInHierarchy);
        isPinging = false;
        if (!this.Exists()) return;
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.badgeAlert);
        pingScaleTween.Play(restartIfPlaying: false);
    }

    void SetBadgeSprite(bool red)
    {
        badge.ground = Skins.Badge(red ? Look.Red : Look.Green);
        // Keeps the present alpha, so a new colour doesn't disturb a ring that is fading.
        ping.color = (red ? Look.Red : Look.Green).face.WithAlpha(ping.color.Alpha);
    }
}
