using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Something that a scene object does. Override the hooks that are needed; the others cost nothing.
/// Order on arrival: OnCreated of the whole tree, OnActivated of the whole tree, OnStarted before the first frame.
/// </summary>
public abstract class Component
{
    List<Routine>? routines;
    internal Action? leave;
    bool ownEnabled = true;
    internal bool created, activated, started, ended;
    internal readonly int[] slots = [-1, -1, -1, -1];

    public SceneObject sceneObject { get; private set; } = null!;
    public Transform transform => sceneObject.transform;
    public RectTransform rectTransform => (RectTransform)sceneObject.transform;
    public bool isInScene => sceneObject?.scene != null;
    public bool isActiveAndEnabled => activated;

    public bool enabled
    {
        get => ownEnabled;
        set
        {
            if (ownEnabled == value) return;
            ownEnabled = value;
            Switched();
            if (sceneObject is not { activeInHierarchy: true }) return;
            if (value) Lifecycle.Enter([this]);
            else Lifecycle.Leave([this]);
        }
    }

    /// <summary>Once, when the object is active for the first time; the whole tree stands and its fields are set.</summary>
    protected internal virtual void OnCreated() { }
    protected internal virtual void OnActivated() { }
    /// <summary>Once, before the first frame.</summary>
    protected internal virtual void OnStarted() { }
    protected internal virtual void OnFrame() { }
    /// <summary>For animators and tweens: after all frame hooks and waits, before the late hooks.</summary>
    protected internal virtual void OnAnimate() { }
    protected internal virtual void OnLateFrame() { }
    protected internal virtual void OnPhysicsStep() { }
    protected internal virtual void OnDeactivated() { }
    protected internal virtual void OnDestroyed() { }
    /// <summary>The window was minimised or is about to close (true), or came back (false).</summary>
    protected internal virtual void OnAppPaused(bool paused) { }
    protected internal virtual void OnAppQuit() { }

    /// <summary>
    /// A part with an object of its own (every widget) becomes a child; any other joins this object. Nulls are skipped.
    /// </summary>
    public void Add(params ReadOnlySpan<Component?> parts) => sceneObject.Add(parts);

    public T? Get<T>() where T : class => sceneObject.Get<T>();

    /// <summary>Runs a routine up to its first wait. It ends with this component.</summary>
    public Routine Run(IEnumerator<Wait?> steps)
    {
        var routine = new Routine(this, steps);
        if (!activated)
        {
            Log.Warning($"{this} is not active, so its routine can't run");
            routine.Stop();
            return routine;
        }
        (routines ??= []).RemoveAll(old => !old.running);
        routines.Add(routine);
        routine.Step();
        return routine;
    }

    /// <summary>Begins to listen now, and ends it with this component.</summary>
    public void Follow(Action begin, Action end)
    {
        begin();
        leave += end;
    }

    public void StopAll()
    {
        if (routines == null) return;
        foreach (var routine in routines.ToArray()) routine.Stop();
        routines.Clear();
    }

    /// <summary>Takes only this component away; its object stays.</summary>
    public void DestroyComponent()
    {
        if (ended) return;
        Lifecycle.Leave([this]);
        sceneObject.Detach(this);
        Parted();
        Lifecycle.End(this);
    }

    public override string ToString() => sceneObject == null ? GetType().Name : $"{sceneObject.Path}:{GetType().Name}";

    internal void Bind(SceneObject owner)
    {
        if (sceneObject != null) throw new InvalidOperationException($"{this} has an object already");
        sceneObject = owner;
        Joined();
    }

    /// <summary>Called on arrival at the object, also in a tree that never enters a scene.</summary>
    internal virtual void Joined() { }
    internal virtual void Parted() { }
    /// <summary>The component's own switch was turned.</summary>
    internal virtual void Switched() { }
}

public static class Existence
{
    /// <summary>False for null and for what was destroyed. Its fields can still be read then.</summary>
    public static bool Exists([NotNullWhen(true)] this Component? component) =>
        component is { ended: false } && component.sceneObject is not { destroyed: true };

    public static bool Exists([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { destroyed: false };
}

/// <summary>Components with a lower number are created, activated and called first within their scene.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int order) : Attribute
{
    public int order { get; } = order;
}
