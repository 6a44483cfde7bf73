/*
 * Drives a motorcycle along the road in two stages. While the race runs, each physics step calls
 * Escort, which varies the speed around that of a followed racer, until the parking place is near
 * enough for Park to steer aside and brake. Both only set the body's velocity; the position is
 * read back from the transform. parkingTarget must be set before OnStarted, or the object destroys
 * itself.
 */
namespace Game;

/// <summary>The escort: keeps near the riders, now ahead, now back a little, and pulls over before the sprint.</summary>
public sealed partial class Motorcycle : Component
{
    const float StopsWithin = 0.2f, SlowestParking = 0.3f, ParkingSpeed = 0.9f, Smoothing = 15;
    /// <summary>Half the width of the road without its gravel.</summary>
    const float Asphalt = 4.9f;

    /// <summary>Beside the road.</summary>
    public Vector3? parkingTarget;
    public PropView brakeLights;
    public Body body;
    public Vector3 forwardVector = Vector3.UnitZ;
    /// <summary>m/s by which it may differ from its rider.</summary>
    public float maxSpeedAddend = 1.6f;
    /// <summary>So much quicker it comes back when it is too near or too far.</summary>
    public float outOfBordersFactor = 5;
    public Vector2 minMaxDistanceToTarget = new(6, 14);
    public float timeToChangeTarget = 1;
    public float probabilityToChangeDirection = 0.25f, timeToTryChangeDirection = 0.2f;

    Racer target;
    RacerController targetsController;
    /// <summary>
    /// 1 lets speedAddend grow, -1 lets it shrink.
    /// </summary>
    int direction = -1;
    float speedAddend, previousSpeed, parkingManueverStart, untilTarget, untilDirection;
    /// <summary>
    /// Negative until parking begins. A stored speed is at least 0, so the sign tells whether Park
    /// has run before.
    /// </summary>
    float parkingStartingSpeed = -1;

    public float currentTargetsSpeed => targetsController.currentSpeed;
    public float currentSpeed => MathF.Max(speedAddend + currentTargetsSpeed, 0);

    protected override void OnStarted()
    {
        if (parkingTarget is not { } parking)
        {
            Log.Warning("No parking target set for motorcycle, destroying it");
            sceneObject.Destroy();
            return;
        }
        // Some target has to be set before the first step, as Escort and currentSpeed read it. The
        // list of racers must not be empty here.
        Follow(Racer.racers[0]);
        // A vector of almost no length becomes zero, as normalizing it could give NaN.
        forwardVector = forwardVector.LengthSquared() < 1e-10f ? default : Vector3.Normalize(forwardVector);
        (untilTarget, untilDirection) = (timeToChangeTarget, timeToTryChangeDirection);
        // Ten metres of road for each metre aside: a place 4 m to the side is steered for from 40
        // m before it.
        parkingManueverStart = 10 * MathF.Abs(parking.X - transform.position.X);
        previousSpeed = currentSpeed;
    }

    protected override void OnPhysicsStep()
    {
        if (parkingTarget is not { } parking || SprintManager.instance is not { isRacing: true }) return;
        var seconds = Time.fixedDeltaTime;
        // The difference keeps its sign, so a motorcycle that has rolled past the place goes on
        // parking.
        if (parking.Z - transform.position.Z < parkingManueverStart) Park(parking);
        else Escort(seconds);
    }

    protected override void OnFrame()
    {
        if (transform.position.X > Asphalt && body.velocity != default) SprintManager.instance!.world.RaiseDust(body.smoothPosition);
    }

    void Escort(float seconds)
    {
        if ((untilTarget -= seconds) <= 0) ChooseTarget();
        if ((untilDirection -= seconds) <= 0)
        {
            untilDirection = timeToTryChangeDirection;
            // With a chance of 0.25 every 0.2 s it turns about once in 0.8 s.
            if (SprintManager.random.NextSingle() < probabilityToChangeDirection) direction = -direction;
        }
        var distance = MathF.Abs(transform.position.Z - target.z);
        var factor = distance < minMaxDistanceToTarget.X || distance > minMaxDistanceToTarget.Y ? outOfBordersFactor : 1;
        // Under 6 m it speeds up to gain room, beyond 14 m it falls back. This needs an
        // outOfBordersFactor above 1.
        if (factor > 1) direction = distance < minMaxDistanceToTarget.X ? 1 : -1;
        // The addend changes by 1 m/s in a second, or by 5 outside the borders, so going from -1.6
        // to 1.6 takes 3.2 s or 0.64 s.
        speedAddend = Math.Clamp(speedAddend + factor * seconds * direction, -maxSpeedAddend, maxSpeedAddend);
        // Has to come before the next line, which overwrites the speed it compares with.
        brakeLights.isVisible = direction == -1 && currentSpeed <= previousSpeed;
        // Each step takes over a sixteenth of the difference: from 10 towards 12 m/s gives 10.125.
        previousSpeed = (currentSpeed + Smoothing * previousSpeed) / (Smoothing + 1);
        body.velocity = forwardVector * previousSpeed;
    }

    /// <summary>The nearest rider.</summary>
    void ChooseTarget()
    {
        untilTarget = timeToChangeTarget;
        var before = MathF.Abs(transform.position.Z - target.z);
        foreach (var racer in Racer.racers)
            if (MathF.Abs(transform.position.Z - racer.z) < before) Follow(racer);
    }

    void Follow(Racer racer) => (target, targetsController) = (racer, racer.controller);

    void Park(Vector3 parking)
    {
        // Runs in the first parking step only. The right side is read first, so the speed stored
        // is the one before the addend drops.
        if (parkingStartingSpeed < 0) (parkingStartingSpeed, speedAddend) = (currentSpeed, -maxSpeedAddend);
        var at = transform.position;
        var left = MathF.Abs(parking.Z - at.Z);
        // Grows from 0 at the start to 1 with a sixth of the way left. At 20 of 40 m it is 0.6, so
        // it swings over gradually.
        var aside = Math.Clamp(1.2f * (1 - left / parkingManueverStart), 0, 1);
        var way = new Vector3(aside * (parking.X - at.X), 0, parking.Z - at.Z);
        var direct = way.LengthSquared() < 1e-10f ? default : Vector3.Normalize(way);
        body.velocity = direct * (SpeedPart(parking, left) * parkingStartingSpeed);
        // Without a direction it keeps its heading. An angle of 0 looks along Z.
        if (direct != default) body.TurnTo(MathF.Atan2(direct.X, direct.Z));
    }

    float SpeedPart(Vector3 parking, float left)
    {
        if (Vector3.Distance(parking, transform.position) < StopsWithin) return 0;
        // The last tenth, 4 m of 40, is for braking; before it the speed stays at 0.9 of the
        // stored one.
        var lastPart = parkingManueverStart / 10;
        if (left >= lastPart) return ParkingSpeed;
        direction = -1;
        var part = Math.Clamp(1 - left / lastPart, 0, 1);
        // A smooth curve from 1 down: 0.5 half way through the last part. The lower limit of 0.3
        // keeps it rolling until it is within 0.2 m, where the speed becomes 0.
        return MathF.Max(1 - part * part * (3 - 2 * part), SlowestParking);
    }
}
