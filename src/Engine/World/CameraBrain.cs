using System.Numerics;

namespace Engine;

/// <summary>
/// Films its world with one of many cameras, each a function that gives its shot of this frame, and blends from one to
/// the next. Disabled, the picture stays.
/// </summary>
public sealed class CameraBrain : Component
{
    Func<Shot>? filming;
    Shot left;
    float part = 1, length;

    public World? world;
    public Clock clock;

    public bool isBlending => part < 1;

    /// <summary>Goes over to another camera; in no time it is a cut.</summary>
    public void Switch(Func<Shot> camera, float seconds = 0.8f)
    {
        left = Now();
        (part, length) = (filming == null || seconds <= 0 ? 1 : 0, seconds);
        filming = camera;
    }

    protected internal override void OnLateFrame()
    {
        world ??= sceneObject.FindAbove<World>() ?? World.newest;
        if (filming == null || world == null) return;
        if (part < 1) part = MathF.Min(1, part + Time.Delta(clock) / length);
        world.shot = Now();
    }

    Shot Now()
    {
        if (filming == null) return world?.shot ?? default;
        var shot = filming();
        return part >= 1 ? shot : Shot.Mix(left, shot, part * part * (3 - 2 * part));
    }
}
