namespace Game;

/// <summary>
/// Turns around the workshop's bicycle and goes to its parts. Whoever lets go of it sees it turn on by itself. Angles are in
/// degrees: x pitches down, y turns right.
/// </summary>
public sealed class TechtreeCamera : Component
{
    const int None = int.MinValue;
    const float SlowestSpin = 0.15f, StillLevel = 2, FixedYaw = 305;
    /// <summary>From the side, so that each part is seen.</summary>
    static readonly Vector3 side = new(8, 250.9f, 0), entrance = new(16, 308, 0);

    /// <summary>Degrees for an inch of the finger's way: up and down, and sideways.</summary>
    public Vector2 rotationSpeed = new(-14, 30), verticalAngleRange = new(0, 89);
    /// <summary>The part of a spin's speed that is left after a second.</summary>
    public float inertia = 0.02f;
    public float resettingDuration = 0.5f, presentationAngleVertical = 12, idleDelayToAutorotate = 3, autorotationSpeed = -10;

    readonly float defaultDistance = TechtreeBicycle.Distance;
    readonly Vector3 defaultPosition = TechtreeBicycle.middle, defaultRotation = side;
    float distance = TechtreeBicycle.Distance;
    double lastTime;
    Vector3 position = TechtreeBicycle.middle, rotation = side;
    Vector2 lastPointerVelocity;
    int pointerId = None;

    /// <summary>The player may spin the bicycle.</summary>
    public bool freeViewActive { get; private set; }
    public bool isHolding => pointerId != None;
    /// <summary>The camera stands so far away that the whole bicycle is in its picture.</summary>
    public bool seesAll => distance > defaultDistance - 0.01f;

    public Shot GetShot(float angle) => Shot.Around(position, rotation, distance, angle);

    /// <summary>The bicycle turns to the player.</summary>
    public void Enter()
    {
        rotation = entrance;
        Move(SmoothReset(defaultDistance, defaultPosition, defaultRotation, resettingDuration * 2));
    }

    public void ResetToDefaults() => Move(SmoothReset(defaultDistance, defaultPosition, defaultRotation, resettingDuration));

    /// <summary>Moves the camera to a place of the caller's choice, with the angles given.</summary>
    public void SetVantagePoint(Vector3 point, Vector3 angles) => Move(SmoothReset(0, point, angles, resettingDuration));

    public void SetFreeView(bool on)
    {
        freeViewActive = on;
        pointerId = None;
        if (!on)
        {
            ResetToDefaults();
            return;
        }
        Move(SmoothReset(defaultDistance, defaultPosition, new(presentationAngleVertical, FixedYaw, 0), resettingDuration));
        Run(AutoRotate(idleDelayToAutorotate, resettingDuration));
    }

    public void OnPointerDown(PointerEvent at)
    {
        if (!freeViewActive || isHolding) return;
        (pointerId, lastPointerVelocity, lastTime) = (at.pointerId, default, Time.unscaledTime);
        StopAll();
    }

    public void OnDrag(PointerEvent at)
    {
        if (!freeViewActive || at.pointerId != pointerId) return;
        var input = new Vector2(at.delta.Y, at.delta.X) / Device.dpi;
        lastPointerVelocity = input / (float)Math.Max(Time.unscaledTime - lastTime, 0.001);
        lastTime = Time.unscaledTime;
        Rotate(input);
    }

    public void OnPointerUp(PointerEvent at)
    {
        if (!freeViewActive || at.pointerId != pointerId) return;
        pointerId = None;
        // Whoever rested before he let go throws nothing.
        Run(RotationSlowdown(Time.unscaledTime - lastTime > 0.1f ? default : lastPointerVelocity));
    }

    void Move(IEnumerator<Wait?> steps)
    {
        StopAll();
        Run(steps);
    }

    void Rotate(Vector2 input)
    {
        var pitch = Math.Clamp(rotation.X + input.X * rotationSpeed.X, verticalAngleRange.X, verticalAngleRange.Y);
        rotation = new(pitch, rotation.Y + input.Y * rotationSpeed.Y, 0);
    }

    /// <summary>The shorter way round.</summary>
    IEnumerator<Wait?> SmoothReset(float toDistance, Vector3 toPosition, Vector3 toRotation, float duration)
    {
        var (fromDistance, fromPosition, fromRotation) = (distance, position, rotation);
        var way = toRotation - fromRotation;
        way.Y = MathF.IEEERemainder(way.Y, 360);
        for (var elapsed = 0f; elapsed < duration;)
        {
            elapsed += Time.unscaledDeltaTime;
            var part = Ease.InOut(Math.Clamp(elapsed / duration, 0, 1));
            distance = fromDistance + (toDistance - fromDistance) * part;
            position = Vector3.Lerp(fromPosition, toPosition, part);
            rotation = fromRotation + way * part;
            yield return null;
        }
    }

    IEnumerator<Wait?> AutoRotate(float delay, float presentationDuration)
    {
        yield return Wait.Seconds(delay, Clock.Real);
        if (MathF.Abs(rotation.X - presentationAngleVertical) > StillLevel)
            yield return Wait.For(
                Run(SmoothReset(defaultDistance, defaultPosition, rotation with { X = presentationAngleVertical }, presentationDuration)));
        while (true)
        {
            rotation.Y += autorotationSpeed * Time.unscaledDeltaTime;
            yield return null;
        }
    }

    IEnumerator<Wait?> RotationSlowdown(Vector2 speed)
    {
        while (speed.Length() > SlowestSpin)
        {
            speed *= MathF.Pow(inertia, Time.unscaledDeltaTime);
            Rotate(speed * Time.unscaledDeltaTime);
            yield return null;
        }
        Run(AutoRotate(idleDelayToAutorotate, presentationDuration: 1));
    }
}
