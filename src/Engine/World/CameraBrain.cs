using System.Numerics;

namespace Engine;

/// <summary>
/// Films its world with one of many cameras, each a function that gives its shot of this frame, and blends from one to
/// the next. Both go on filming meanwhile, so what moves stays in the picture. Disabled, the picture stays.
/// </summary>
public sealed class CameraBrain : Component
{
    Func<Shot>? filming, leaving;
    Func<Vector3>? around;
    float part = 1, length;

    public World? world;
    public Clock clock;

    public bool isBlending => part < 1;

    /// <summary>Goes over to another camera; in no time it is a cut. Given a point, the way there leads around it.</summary>
    public void Switch(Func<Shot> camera, float seconds = 0.8f, Func<Vector3>? around = null)
    {
        if (filming == null || seconds <= 0) (part, leaving) = (1, null);
        else (part, leaving) = (0, isBlending ? Halfway() : filming);
        (filming, length, this.around) = (camera, seconds, around);
    }

    protected internal override void OnLateFrame()
    {
        world ??= sceneObject.FindAbove<World>() ?? World.newest;
        if (filming == null || world == null) return;
        if (part < 1) part = MathF.Min(1, part + Time.Delta(clock) / length);
        if (part >= 1) leaving = null;
        world.shot = leaving == null ? filming() : Mix(leaving, filming, part, around);
    }

    /// <summary>Where an unfinished blend stands, as a camera of its own.</summary>
    Func<Shot> Halfway()
    {
        var (from, to, at, pivot) = (leaving!, filming!, part, around);
        return () => Mix(from, to, at, pivot);
    }

    static Shot Mix(Func<Shot> from, Func<Shot> to, float part, Func<Vector3>? around)
    {
        var eased = part * part * (3 - 2 * part);
        return around == null ? Shot.Mix(from(), to(), eased) : Shot.MixAround(from(), to(), eased, around());
    }
}
