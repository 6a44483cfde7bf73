namespace Engine;

/// <summary>
/// Everything that is found by a key: templates, scenes, and data files, pictures and settings from the sources that were added.
/// </summary>
public static class Address
{
    static readonly List<Func<string, Type, object?>> sources = [];
    static readonly HashSet<SceneObject> made = [];

    /// <summary>A source answers with an object of the asked type, or null when the key is not its own.</summary>
    public static void AddSource(Func<string, Type, object?> source) => sources.Add(source);

    /// <summary>The asset, or null. For a component: its template, which is in no scene.</summary>
    public static T? Load<T>(string key) where T : class
    {
        if (typeof(Component).IsAssignableFrom(typeof(T)))
            return Registry.templates.TryGetValue(key, out var build) ? build().Get<T>() : null;
        foreach (var source in sources)
            if (source(key, typeof(T)) is T found) return found;
        foreach (var source in Registry.sources)
            if (source(key, typeof(T)) is T found) return found;
        return null;
    }

    /// <summary>A new object of the template at the top of the scene, or under a parent. Null for an unknown key.</summary>
    public static SceneObject? Instantiate(string key, SceneObject? parent = null)
    {
        if (!Registry.templates.TryGetValue(key, out var build))
        {
            Log.Warning($"There is no template '{key}'");
            return null;
        }
        var instance = build().sceneObject;
        made.Add(instance);
        if (parent == null) Scenes.active.Add(instance);
        else instance.SetParent(parent);
        return instance;
    }

    public static T? Instantiate<T>(string key, SceneObject? parent = null) where T : class => Instantiate(key, parent)?.Get<T>();

    public static Task<T?> LoadAsync<T>(string key) where T : class => Task.FromResult(Load<T>(key));
    public static Task<SceneObject?> InstantiateAsync(string key, SceneObject? parent = null) => Task.FromResult(Instantiate(key, parent));
    public static Task<T?> InstantiateAsync<T>(string key, SceneObject? parent = null) where T : class =>
        Task.FromResult(Instantiate<T>(key, parent));

    /// <summary>Every asset whose key begins so and that is a T.</summary>
    public static List<T> LoadAll<T>(string key) where T : class =>
        [.. Registry.templateKeys.Where(each => each.StartsWith(key, StringComparison.OrdinalIgnoreCase)).Order()
            .Select(Load<T>).OfType<T>()];

    public static Task<Scene> LoadSceneAsync(string name) => Scenes.Load(name);

    /// <summary>False, and nothing happens, for an object that is gone or was not made by <see cref="Instantiate"/>.</summary>
    public static bool ReleaseInstance(SceneObject? instance)
    {
        if (!instance.Exists() || !made.Remove(instance)) return false;
        instance.Destroy();
        return true;
    }

    public static bool ReleaseInstance(Component? component) => ReleaseInstance(component?.sceneObject);

    /// <summary>Releases an object after some game time, unless the component is switched off meanwhile.</summary>
    public static void ReleaseInstance(Component? component, float delay)
    {
        if (component.Exists()) component.Run(ReleaseLater(component, delay));
    }

    /// <summary>Assets are kept by their sources, so there is nothing to give back yet; callers say when they are done.</summary>
    public static void Release(object? asset) { }

    internal static void Forget(SceneObject instance) => made.Remove(instance);

    static IEnumerator<Wait?> ReleaseLater(Component component, float delay)
    {
        yield return Wait.Seconds(delay);
        ReleaseInstance(component);
    }
}
