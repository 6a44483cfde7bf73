namespace Game;

/// <summary>
/// A rider's bicycle: speed, handlebar, lean and way. The speed is a base and an addend; everybody who wants to change it
/// changes the addend.
/// </summary>
public partial class RacerController : Component
{
    const float SmallestAngle = 0.000001f;
    const float StraightenFaster = 3;

    /// <summary>In m/s, with addend 0.</summary>
    public float baseSpeed = 10;
    /// <summary>Degrees a second by which the handlebar follows, and its angle at full steering.</summary>
    public float handlesTurnSpeed = 10, maxTurnAngle = 20;
    /// <summary>The higher, the faster a rider must be to steer as little.</summary>
    public float handlesTurnVelocitySensitivy = 20;
    public float selfAligningSpeed = 0.25f;
    public float maxRollAngle = 30, rollSpeed = 4, rollApparentness = 0.025f;
    /// <summary>m/s².</summary>
    public float stoppingSpeed = 8;
    /// <summary>How much a push turns the handlebar, and how fast.</summary>
    public float repulsion = 0.01f, repulsionHandlesRotationSpeed = 30;

    public RiderFigure figure;
    public Body body;
    public Road road;

    float handles, lean, leanBefore;

    /// <summary>Nobody steers: the handlebar straightens by itself.</summary>
    public bool noInput = true;
    /// <summary>-1 for the left to 1 for the right.</summary>
    public float xInput { get; private set; }
    public float wheelDistance { get; private set; } = 1;

    /// <summary>Where its hands are.</summary>
    public Vector3 handlesPosition => transform.position + Vector3.TransformNormal(new(0, 0.95f, 0.5f), transform.toWorld);
    public Vector3 wheelFrontPosition => Wheel(BikeModel.frontAxle);
    public Vector3 wheelBackPosition => Wheel(BikeModel.rearAxle);

    public virtual void SetXInput(float value) => xInput = value;

    protected override void OnCreated()
    {
        wheelDistance = BikeModel.frontAxle.Z - BikeModel.rearAxle.Z;
        body.touched += Collide;
    }

    protected override void OnStarted()
    {
        road = SprintManager.instance!.road;
        if (this.CompareTag(Tags.Player)) phasesDurationStopwatch.Start();
    }

    protected override void OnFrame()
    {
        figure.lean = leanBefore + (lean - leanBefore) * Time.betweenSteps;
        figure.steer = handles;
        BlendSprint(Time.deltaTime);
        UpdateAudio();
    }

    /// <summary>One physics step: the way of the body, and how it leans and steers meanwhile.</summary>
    public virtual void Move(float seconds)
    {
        ChangeSpeed(seconds);
        var yaw = MathF.IEEERemainder(body.yaw * 180 / MathF.PI, 360);
        var damping = Math.Clamp(MathF.Pow(MathF.Atan(currentSpeed / handlesTurnVelocitySensitivy) / (MathF.PI / 2), 3), 0, 1);
        var wanted = SelfAlign((xInput * maxTurnAngle - yaw) * (1 - damping), yaw);
        wanted = LimitCyclist(wanted, yaw, transform.position.X - road.middle, out var faster);
        handles = Towards(handles, wanted, handlesTurnSpeed * faster * Quickness() * seconds);
        Roll(seconds);
        Steer(seconds);
    }

    /// <summary>A fast bicycle answers the handlebar at once, so slow hands would make it weave.</summary>
    float Quickness()
    {
        var faster = MathF.Max(1, currentSpeed / baseSpeed - 0.1f);
        return faster * faster * faster;
    }

    protected virtual float SelfAlign(float wanted, float yaw) => noInput ? -selfAligningSpeed * yaw : wanted;

    /// <summary>Nobody turns around or leaves the road: near its rim the bicycle is led along it.</summary>
    protected virtual float LimitCyclist(float wanted, float yaw, float x, out float faster)
    {
        var turned = yaw / maxTurnAngle;
        faster = MathF.Abs(turned) >= 0.95f ? StraightenFaster : 1;
        wanted *= 1 - Math.Clamp(wanted >= 0 ? turned : -turned, 0, 1);
        wanted += (-yaw - wanted) * Math.Clamp(IntoRim(wanted + yaw, x), 0, 1);
        if (IntoRim(wanted + yaw, x) > 0) faster = StraightenFaster;
        return wanted;
    }

    /// <summary>Metres into the rim of that side to which it heads.</summary>
    float IntoRim(float heading, float x) => (heading >= 0 ? x : -x) - road.extents + road.rimWidth;

    protected virtual void Roll(float seconds)
    {
        var strength = Math.Clamp(xInput * handles * MathF.Atan(rollApparentness * currentSpeed) / (MathF.PI / 2), 0, 1);
        leanBefore = lean;
        lean += (MathF.CopySign(maxRollAngle * strength, handles) - lean) * MathF.Min(1, seconds * rollSpeed);
    }

    /// <summary>The rear wheel follows the front wheel on an arc.</summary>
    protected virtual void Steer(float seconds)
    {
        var angle = handles * MathF.PI / 180;
        var way = seconds * currentSpeed;
        var heading = body.yaw;
        if (MathF.Abs(angle) > SmallestAngle)
        {
            var radius = wheelDistance / MathF.Tan(angle);
            var turn = way / radius;
            body.TurnTo(heading + turn);
            heading += turn / 2;
            way = 2 * radius * MathF.Sin(turn / 2);
        }
        body.velocity = new Vector3(MathF.Sin(heading), 0, MathF.Cos(heading)) * (way / seconds + figure.lungeSpeed);
    }

    /// <summary>A push from the side jerks the handlebar away from it.</summary>
    void Collide(Contact contact)
    {
        var seconds = Time.fixedDeltaTime;
        var (from, push) = (contact.point - transform.position, contact.relativeVelocity);
        var kick = (from.Z * push.X - from.X * push.Z) / seconds * repulsion;
        handles = Towards(handles, handles + kick, repulsionHandlesRotationSpeed * seconds);
    }

    Vector3 Wheel(Vector3 axle) => transform.position + Vector3.TransformNormal(axle, transform.toWorld);

    static float Towards(float from, float to, float most) => from + Math.Clamp(to - from, -most, most);
}
