using System.Numerics;

namespace Engine;

/// <summary>Moves all bodies of the ground plane, parts those that overlap, and tells zones who came and went.</summary>
static class FlatPhysics
{
    internal static readonly List<Body> bodies = [];
    internal static readonly List<Zone> zones = [];
    static readonly List<Body> order = [];
    static readonly List<Zone> visited = [];
    static readonly List<(Body one, Body other, Vector3 point)> contacts = [];
    static readonly Comparison<Body> foremostFirst = static (a, b) => b.transform.position.Z.CompareTo(a.transform.position.Z);

    static FlatPhysics() => Loop.physics += Step;

    internal static void Forget(Body body)
    {
        foreach (var zone in zones) zone.inside.Remove(body);
    }

    static void Step()
    {
        if (Time.fixedDeltaTime <= 0) return;
        order.Clear();
        order.AddRange(bodies);
        foreach (var body in order) body.Move(Time.fixedDeltaTime);
        FindContacts();
        foreach (var body in order) body.Settle();
        TellContacts();
        // Of those who cross a line in the same step the foremost is told first.
        order.Sort(foremostFirst);
        visited.Clear();
        visited.AddRange(zones);
        foreach (var zone in visited) Visit(zone);
    }

    static void FindContacts()
    {
        contacts.Clear();
        for (var i = 0; i < order.Count; i++)
            for (var j = i + 1; j < order.Count; j++)
                if (order[i].isSolid && order[j].isSolid) Part(order[i], order[j]);
    }

    static void Part(Body one, Body other)
    {
        if (!IsNear(one.place, one.shape, other)) return;
        var (first, second) = (one.outline, other.outline);
        var distance = Footprint.Distance(first, second, out var onOne, out var onOther);
        if (distance >= 0) return;
        var away = onOne - onOther;
        // Exactly on top of each other there is no direction: aside is as good as any.
        away = away.LengthSquared() < 1e-10f ? Vector2.UnitX : Vector2.Normalize(away);
        var point = (onOne + onOther) / 2;
        contacts.Add((one, other, new(point.X, one.transform.position.Y, point.Y)));
        if (one.isMovable) one.Push(away * (-distance * (other.isMovable ? 0.5f : 1)));
        if (other.isMovable) other.Push(away * (distance * (one.isMovable ? 0.5f : 1)));
    }

    /// <summary>Most are nowhere near each other, which is quickly seen.</summary>
    static bool IsNear(Vector3 place, in Footprint shape, Body body)
    {
        var reach = shape.reach + body.shape.reach;
        return ((place - body.place) with { Y = 0 }).LengthSquared() <= reach * reach;
    }

    static void TellContacts()
    {
        foreach (var (one, other, point) in contacts)
        {
            var speed = other.velocity - one.velocity;
            one.Touch(new(other, point, speed));
            other.Touch(new(one, point, -speed));
        }
    }

    static void Visit(Zone zone)
    {
        if (!zone.isActiveAndEnabled) return;
        var (outline, place) = (zone.outline, zone.transform.position);
        foreach (var body in order)
        {
            // A handler may have switched either of them off.
            if (!zone.isActiveAndEnabled) return;
            if (!body.isActiveAndEnabled) continue;
            var (now, before) = (IsNear(place, zone.shape, body) && Footprint.Overlap(outline, body.outline), zone.inside.Contains(body));
            if (now && !before)
            {
                zone.inside.Add(body);
                zone.Enter(body);
            }
            else if (now) zone.Stay(body);
            else if (before)
            {
                zone.inside.Remove(body);
                zone.Exit(body);
            }
        }
    }
}
