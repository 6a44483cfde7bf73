using System.Numerics;

namespace Engine;

/// <summary>Two bodies touch: where, and how fast the other one comes.</summary>
public readonly record struct Contact(Body other, Vector3 point, Vector3 relativeVelocity);

/// <summary>
/// A body on flat ground. Give it a velocity and a turn whenever you like: its object's place changes only in the physics
/// step, and rules read that. What is drawn asks for the smooth place between the last two steps.
/// </summary>
public class Body : Component
{
    float? nextYaw;
    Vector3 placeBefore, placeNow;
    float yawBefore, yawNow;

    public Footprint shape = Footprint.Capsule(1.8f, 0.28f);
    public Vector3 velocity;
    /// <summary>Pushed aside by others; a body that isn't pushes but stays.</summary>
    public bool isMovable = true;
    /// <summary>Bodies with it off run through each other but still trip zones.</summary>
    public bool isSolid = true;

    /// <summary>In each physics step while another body touches this one.</summary>
    public event Action<Contact>? touched;

    /// <summary>In radians; positive turns right.</summary>
    public float yaw => yawNow;
    public Vector3 smoothPosition => Vector3.Lerp(placeBefore, placeNow, Time.betweenSteps);
    public float smoothYaw => yawBefore + MathF.IEEERemainder(yawNow - yawBefore, MathF.Tau) * Time.betweenSteps;

    /// <summary>Turns at the next step. A second call before it replaces the first, so steering doesn't follow the frame rate.</summary>
    public void TurnTo(float yaw) => nextYaw = yaw;

    /// <summary>Moves at once, without a trace between.</summary>
    public void Teleport(Vector3 position)
    {
        transform.position = placeBefore = placeNow = position;
    }

    protected internal override void OnActivated()
    {
        placeBefore = placeNow = transform.position;
        yawBefore = yawNow = YawOf(transform.rotation);
        FlatPhysics.bodies.Add(this);
    }

    protected internal override void OnDeactivated()
    {
        FlatPhysics.bodies.Remove(this);
        FlatPhysics.Forget(this);
    }

    internal Vector3 place => placeNow;
    internal Footprint outline => shape.At(new(placeNow.X, placeNow.Z), yawNow);

    internal void Move(float seconds)
    {
        // Somebody may have moved the object itself since the last step.
        placeBefore = placeNow = transform.position;
        yawBefore = yawNow;
        yawNow = nextYaw ?? YawOf(transform.rotation);
        placeNow += new Vector3(velocity.X, 0, velocity.Z) * seconds;
    }

    internal void Push(Vector2 aside) => placeNow += new Vector3(aside.X, 0, aside.Y);

    internal void Settle()
    {
        transform.position = placeNow;
        if (nextYaw is { } turn) transform.rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn);
        nextYaw = null;
    }

    /// <summary>A listener that fails must not stop the others' physics.</summary>
    internal void Touch(in Contact contact)
    {
        try
        {
            touched?.Invoke(contact);
        }
        catch (Exception error)
        {
            Log.Exception(error, ToString());
        }
    }

    static float YawOf(Quaternion rotation)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        return MathF.Atan2(forward.X, forward.Z);
    }
}
