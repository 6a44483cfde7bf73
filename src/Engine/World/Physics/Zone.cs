using System.Numerics;

namespace Engine;

/// <summary>
/// A piece of ground that tells which bodies come and go. What lies in it at the start enters in the first step. A zone
/// that is switched off tells nobody: whoever needs an exit then does it in its own hook.
/// </summary>
public class Zone : Component
{
    internal readonly List<Body> inside = [];

    /// <summary>A new shape counts from the next step on.</summary>
    public Footprint shape = Footprint.Box(1, 1);

    public event Action<Body>? entered, stayed, exited;

    public bool Holds(Body body) => inside.Contains(body);

    /// <summary>The middle of the ground that it covers.</summary>
    public Vector3 center
    {
        get
        {
            var outline = this.outline;
            var (min, max) = (outline.a, outline.a);
            for (var i = 1; i < outline.corners; i++) (min, max) = (Vector2.Min(min, outline[i]), Vector2.Max(max, outline[i]));
            return new((min.X + max.X) / 2, transform.position.Y, (min.Y + max.Y) / 2);
        }
    }

    internal Footprint outline
    {
        get
        {
            var (position, forward) = (transform.position, Vector3.Transform(Vector3.UnitZ, transform.rotation));
            return shape.At(new(position.X, position.Z), MathF.Atan2(forward.X, forward.Z));
        }
    }

    protected internal override void OnActivated() => FlatPhysics.zones.Add(this);

    protected internal override void OnDeactivated()
    {
        FlatPhysics.zones.Remove(this);
        inside.Clear();
    }

    internal void Enter(Body body) => Tell(entered, body);
    internal void Stay(Body body) => Tell(stayed, body);
    internal void Exit(Body body) => Tell(exited, body);

    /// <summary>A listener that fails must not cost the others their news.</summary>
    void Tell(Action<Body>? listeners, Body body)
    {
        try
        {
            listeners?.Invoke(body);
        }
        catch (Exception error)
        {
            Log.Exception(error, ToString());
        }
    }
}
