using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// Gives the key of a template to a method of the component's own class. The method takes no argument, adds the
/// children and sets the fields; it runs before any hook. Two keys on two methods make two looks of one class.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string key) : Attribute
{
    public string key { get; } = key;
}

/// <summary>Builds components together with everything below them.</summary>
public static class Template
{
    static readonly ConcurrentDictionary<Type, MethodInfo?> builds = new();

    /// <summary>A row or card without a key: the class's own method Build, then what the caller wants to set.</summary>
    public static Template<T> Of<T>(Action<T>? set = null) where T : Component, new() => new(set);

    /// <summary>One part of a larger template, built in place.</summary>
    public static T Make<T>(Action<T>? set = null) where T : Component, new()
    {
        var made = (T)Build(typeof(T), builds.GetOrAdd(typeof(T), FindBuild));
        set?.Invoke(made);
        return made;
    }

    internal static Component Build(Type type, MethodInfo? build)
    {
        var made = (Component)Activator.CreateInstance(type)!;
        if (made.sceneObject == null) new SceneObject(type.Name).Attach(made);
        build?.Invoke(made, BindingFlags.DoNotWrapExceptions, null, null, null);
        return made;
    }

    static MethodInfo? FindBuild(Type type)
    {
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
            if (at.GetMethod("Build", BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly,
                []) is { } build)
                return build;
        return null;
    }
}

/// <summary>A template held by another one, as a field.</summary>
public sealed class Template<T>(Action<T>? set = null) where T : Component, new()
{
    T? built;

    /// <summary>Built once and never put into a scene: for reading sizes and defaults.</summary>
    public T sample => built ??= Template.Make(set);

    /// <summary>Hooks of the whole new tree have run when this returns, if the parent is active.</summary>
    public T Instantiate(Component parent) => Instantiate(parent.sceneObject);

    public T Instantiate(Transform parent) => Instantiate(parent.sceneObject);

    public T Instantiate(SceneObject? parent = null)
    {
        var made = Template.Make(set);
        if (parent == null) Scenes.active.Add(made.sceneObject);
        else made.sceneObject.SetParent(parent);
        return made;
    }
}
