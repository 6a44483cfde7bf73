/*
 * Takes components through their hooks and holds one list per frame hook of those that override
 * it. Enter creates and activates them, files them in these lists and queues them for
 * StartPending; the Call methods pass over what has not started, so StartPending has to run first.
 * Leave takes them out again and End finishes them for good. The lists are static and have no
 * lock, so calls must come from one thread.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Calls the hooks of components in their order, and knows who wants which hook each frame.</summary>
static class Lifecycle
{
    const int Frame = 0, Animate = 1, Late = 2, Physics = 3;
    /// <summary>
    /// The index of a name here is its hook number above, its bit in the mask and its place in a
    /// component's slots.
    /// </summary>
    static readonly string[] FrameHooks =
        [nameof(Component.OnFrame), nameof(Component.OnAnimate), nameof(Component.OnLateFrame), nameof(Component.OnPhysicsStep)];
    static readonly ConcurrentDictionary<Type, (int hooks, int order)> types = new();
    /// <summary>
    /// A component's slots hold its index in each list, or -1. A null is the gap of one that left,
    /// until Compact closes it.
    /// </summary>
    static readonly List<Component?>[] wanted = [[], [], [], []];
    static readonly bool[] untidy = new bool[4];
    static bool anyOrder;
    static List<Component> starting = [], startingNow = [];
    static readonly List<SceneObject> leaving = [];
    static int arrivals;

    /// <summary>How many components became active since the last call.</summary>
    public static int TakeArrivals()
    {
        var taken = arrivals;
        arrivals = 0;
        return taken;
    }

    public static void Enter(List<Component> components)
    {
        if (components.Exists(c => TypeInfo(c).order != 0)) components = [.. components.OrderBy(c => TypeInfo(c).order)];
        foreach (var component in components)
        {
            if (component.created || !component.sceneObject.activeInHierarchy) continue;
            // Set before the hook, so that an Enter called from within it doesn't create the
            // component twice.
            component.created = true;
            Guard(component, static c => c.OnCreated());
        }
        // A second pass, so that OnCreated has run through the list before the first OnActivated.
        // The conditions are read anew because a hook may have switched something off.
        foreach (var component in components)
        {
            if (component.activated || component.ended || !component.enabled || !component.sceneObject.activeInHierarchy) continue;
            component.activated = true;
            arrivals++;
            Listen(component);
            // One that is switched off and on before its start is queued twice; the started flag
            // lets only the first entry through.
            if (!component.started) starting.Add(component);
            Guard(component, static c => c.OnActivated());
        }
    }

    public static void Leave(List<Component> components)
    {
        foreach (var component in components)
        {
            if (!component.activated) continue;
            component.activated = false;
            Unlisten(component);
            // Routines end before OnDeactivated, and since activated is false already, that hook
            // can't run new ones.
            component.StopAll();
            Guard(component, static c => c.OnDeactivated());
        }
    }

    public static void End(Component component)
    {
        if (component.ended) return;
        component.ended = true;
        // What Follow registered is undone even for a component that was never created;
        // OnDestroyed needs a creation.
        Guard(component, static c => c.leave?.Invoke());
        if (component.created) Guard(component, static c => c.OnDestroyed());
    }

    public static void Remove(SceneObject sceneObject) => leaving.Add(sceneObject);

    public static void RemoveLeaving()
    {
        // Counts by index, because a hook may queue further objects meanwhile: they go in the same
        // round, where a foreach would throw.
        for (var i = 0; i < leaving.Count; i++) leaving[i].DestroyNow();
        leaving.Clear();
    }

    /// <summary>Those that a started hook makes are started in the same go, after it.</summary>
    public static void StartPending()
    {
        while (starting.Count > 0)
        {
            (starting, startingNow) = (startingNow, starting);
            foreach (var component in startingNow)
            {
                if (component.started || component.ended) continue;
                // Dropped, not lost: its next activation queues it again.
                if (!component.activated) continue;
                component.started = true;
                Guard(component, static c => c.OnStarted());
            }
            startingNow.Clear();
        }
    }

    public static void CallFrame() => Call(Frame, static c => c.OnFrame());
    public static void CallAnimate() => Call(Animate, static c => c.OnAnimate());
    public static void CallLate() => Call(Late, static c => c.OnLateFrame());
    public static void CallPhysics() => Call(Physics, static c => c.OnPhysicsStep());

    public static void Guard(Component component, Action<Component> call)
    {
        try
        {
            call(component);
        }
        catch (Exception error)
        {
            Log.Exception(error, component.ToString());
        }
    }

    static void Call(int hook, Action<Component> call)
    {
        Compact(hook);
        var list = wanted[hook];
        // The count is fixed first: components that arrive during the calls are appended and wait
        // for the next round, while those that leave become nulls and are skipped.
        var count = list.Count;
        for (var i = 0; i < count; i++)
            if (list[i] is { started: true } component) Guard(component, call);
    }

    static void Listen(Component component)
    {
        var (hooks, order) = TypeInfo(component);
        for (var hook = 0; hook < wanted.Length; hook++)
        {
            // The shift binds first: a mask of 5 has bits 0 and 2, thus OnFrame and OnLateFrame.
            if ((hooks & 1 << hook) == 0) continue;
            component.slots[hook] = wanted[hook].Count;
            wanted[hook].Add(component);
            if (order == 0) continue;
            anyOrder = untidy[hook] = true;
        }
    }

    static void Unlisten(Component component)
    {
        for (var hook = 0; hook < wanted.Length; hook++)
        {
            if (component.slots[hook] < 0) continue;
            // Leaves a gap instead of removing, as a running Call and the slots of the others rely
            // on unmoved indices.
            wanted[hook][component.slots[hook]] = null;
            component.slots[hook] = -1;
            untidy[hook] = true;
        }
    }

    static void Compact(int hook)
    {
        if (!untidy[hook]) return;
        untidy[hook] = false;
        var list = wanted[hook];
        list.RemoveAll(static c => c == null);
        if (anyOrder)
        {
            // A stable sort; List.Sort is none.
            var sorted = list.OrderBy(c => TypeInfo(c!).order).ToArray();
            list.Clear();
            list.AddRange(sorted);
        }
        // Entries have moved, and with an old slot Unlisten would clear somebody else's.
        for (var i = 0; i < list.Count; i++) list[i]!.slots[hook] = i;
    }

    static (int hooks, int order) TypeInfo(Component component) => types.GetOrAdd(component.GetType(), static type =>
    {
        var hooks = 0;
        for (var i = 0; i < FrameHooks.Length; i++)
        {
            // Finds the most derived override, so one inherited from a class in between counts
            // too. Hooks left as Component declares them cost no call per frame.
            var method = type.GetMethod(FrameHooks[i], BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public);
            if (method!.DeclaringType != typeof(Component)) hooks |= 1 << i;
        }
        return (hooks, type.GetCustomAttribute<OrderAttribute>()?.order ?? 0);
    });
}
