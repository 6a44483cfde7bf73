using System.Reflection;

namespace Engine;

/// <summary>
/// Everything that is found by a key: templates, scenes, and data files, pictures and settings from the sources that were added.
/// </summary>
public static class Address
{
    static readonly List<Func<string, Type, object?>> sources = [];

    /// <summary>A source answers with an object of the asked type, or null when the key is not its own.</summary>
    public static void AddSource(Func<string, Type, object?> source) => sources.Add(source);

    /// <summary>The asset, or null. For a component: its template, which is in no scene.</summary>
    public static T? Load<T>(string key) where T : class
    {
        if (typeof(Component).IsAssignableFrom(typeof(T)))
            return Registry.templates.TryGetValue(key, out var build) ? build().Get<T>() : null;
        foreach (var source in sources)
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
        var made = build().sceneObject;
        if (parent == null) Scenes.active.Add(made);
        else made.SetParent(parent);
        return made;
    }

    public static T? Instantiate<T>(string key, SceneObject? parent = null) where T : class => Instantiate(key, parent)?.Get<T>();
}
