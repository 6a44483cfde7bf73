using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a prop where its object is, smoothly if a <see cref="Body"/> moves it. Make the prop for each view anew; meshes can be shared.
/// </summary>
public class PropView : Component
{
    Prop? shown;
    World? world;
    Body? body;

    /// <summary>Called once, and only when there is something to draw on.</summary>
    public required Func<Prop> make;
    public bool isVisible = true;

    public Prop? prop => shown;

    protected internal override void OnActivated() => body = sceneObject.FindAbove<Body>();

    protected internal override void OnDeactivated()
    {
        if (shown != null) shown.isVisible = false;
    }

    protected internal override void OnDestroyed()
    {
        if (shown != null) world?.props.Remove(shown);
    }

    protected internal override void OnLateFrame()
    {
        if (!Window.isOpen) return;
        if (shown == null)
        {
            world = sceneObject.FindAbove<World>() ?? World.newest;
            if (world == null) return;
            world.props.Add(shown = make());
        }
        shown.isVisible = isVisible;
        var place = transform.toWorld;
        if (body.Exists())
            place *= Matrix4x4.CreateTranslation(-body.transform.position) * Matrix4x4.CreateRotationY(body.smoothYaw - body.yaw)
                * Matrix4x4.CreateTranslation(body.smoothPosition);
        if (place != shown.place) shown.place = place;
    }
}
