/*
 * Turns both hands each frame while running, the minute hand by 90 degrees a second times the
 * multiplier and the hour hand by a sixtieth of that. Stop either sets them to twelve at once or
 * leaves OnFrame to turn them until angleToGo is used up.
 */
namespace Game;

/// <summary>Turns the hands of a clock, and lets them run on to twelve when it stops.</summary>
public sealed class ClockDial : Component
{
    const float BASE_ANGLE_SPEED = 90;
    public bool turnAnticlockwise = true;
    public float speedMultiplier = 1;
    public RectTransform? handHour, handMinute;
    bool running, goToIdlePosition;
    float angleToGo;

    public void Run(bool run, float speedMultiplier = 0)
    {
        if (!run)
        {
            running = false;
            ResetHands();
            return;
        }
        StartClock(speedMultiplier == 0 ? this.speedMultiplier : speedMultiplier);
    }

    public void StartClock(float? speedMultiplier = null, bool? turnAnticlockwise = null)
    {
        this.speedMultiplier = speedMultiplier ?? this.speedMultiplier;
        this.turnAnticlockwise = turnAnticlockwise ?? this.turnAnticlockwise;
        goToIdlePosition = false;
        running = true;
    }

    public void Stop(bool immediateReset = true)
    {
        running = false;
        if (immediateReset)
        {
            ResetHands();
            return;
        }
        goToIdlePosition = true;
        // Brings the angle into 0 to below 360, also from a negative one. -90 becomes 270:
        // anticlockwise, which adds, leaves 90 to go to twelve, and clockwise leaves 270.
        var angle = ((handMinute?.localAngle ?? 0) % 360 + 360) % 360;
        angleToGo = turnAnticlockwise ? 360 - angle : angle;
    }

    protected override void OnActivated()
    {
        // A clock that was switched off while running on doesn't continue but goes straight to
        // twelve.
        if (!running && goToIdlePosition) ResetHands();
    }

    protected override void OnFrame()
    {
        if (!running && !goToIdlePosition) return;
        var angle = Time.deltaTime * BASE_ANGLE_SPEED * speedMultiplier;
        Turn(handMinute, angle);
        Turn(handHour, angle / 60);
        // Sinks below zero while the clock runs, without effect, as Stop sets it anew.
        angleToGo -= MathF.Abs(angle);
        if (angleToGo > 0 || running) return;
        ResetHands();
    }

    void Turn(RectTransform? hand, float angle)
    {
        if (hand != null) hand.localAngle += turnAnticlockwise ? angle : -angle;
    }

    void ResetHands()
    {
        goToIdlePosition = false;
        angleToGo = 0;
        if (handMinute != null) handMinute.localAngle = 0;
        if (handHour != null) handHour.localAngle = 0;
    }
}
