namespace Engine;

public sealed class Scene(string name)
{
    public string name { get; } = name;
    public List<SceneObject> roots { get; } = [];

    public SceneObject Add(SceneObject sceneObject)
    {
        sceneObject.MoveTo(this);
        return sceneObject;
    }

    public T? Find<T>(bool inactive = false) where T : class
    {
        foreach (var root in roots)
            if (root.Find<T>(inactive) is { } found) return found;
        return null;
    }

    public List<T> FindAll<T>(bool inactive = false) where T : class
    {
        List<T> all = [];
        foreach (var root in roots) root.FindAll(inactive, all);
        return all;
    }

    /// <summary>The whole scene stands before its first hook runs, as in a template.</summary>
    internal void Enter(SceneObject[] objects)
    {
        List<Component> arriving = [];
        foreach (var made in objects) made.Enter(this, arriving);
        Lifecycle.Enter(arriving);
    }

    internal void Clear()
    {
        foreach (var root in roots.ToArray()) root.DestroyNow();
    }
}

/// <summary>Marks a static method without arguments that returns the root objects of the scene with this name.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SceneAttribute(string name) : Attribute
{
    public string name { get; } = name;
}

public static class Scenes
{
    static TaskCompletionSource<Scene>? loading;
    static Func<IEnumerable<SceneObject>>? next;
    static string nextName = "";

    public static Scene active { get; private set; } = new("Empty");
    /// <summary>What outlives every change of scene.</summary>
    public static Scene persistent { get; } = new("Persistent");
    /// <summary>When the open scene began, on the game's clock.</summary>
    public static double loadedAt { get; private set; }

    public static bool Exists(string name) => Registry.scenes.ContainsKey(name);

    /// <summary>
    /// Replaces the open scene at the end of this frame: the old objects go first, with their hooks, then the new ones come.
    /// </summary>
    public static Task<Scene> Load(string name)
    {
        if (!Registry.scenes.TryGetValue(name, out var build))
            return Task.FromException<Scene>(new KeyNotFoundException($"There is no scene '{name}'"));
        return Load(name, build);
    }

    public static Task<Scene> Load(string name, Func<IEnumerable<SceneObject>> build)
    {
        (nextName, next) = (name, build);
        return (loading ??= new()).Task;
    }

    public static T? Find<T>(bool inactive = false) where T : class => active.Find<T>(inactive) ?? persistent.Find<T>(inactive);

    internal static void Replace()
    {
        if (next == null) return;
        var (build, done) = (next, loading!);
        (next, loading) = (null, null);
        active.Clear();
        active = new(nextName);
        loadedAt = Time.time;
        try
        {
            active.Enter([.. build()]);
            done.SetResult(active);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"scene {nextName}");
            done.SetException(error);
        }
    }

    /// <summary>For tests and for leaving the game: everything goes.</summary>
    public static void Clear()
    {
        active.Clear();
        persistent.Clear();
        (next, loading) = (null, null);
    }
}
