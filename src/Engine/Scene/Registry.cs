/*
 * Builds an index of the added assemblies by reflection when something is first asked for, and
 * keeps it until Add brings in another assembly. Templates and scenes are looked up by key, while
 * sources form a list to be asked in turn.
 */
using System.Reflection;

namespace Engine;

/// <summary>
/// Marks a static method that finds assets: it takes a key and the asked type, and returns null for what is not its own.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AssetSourceAttribute : Attribute;

/// <summary>Finds templates, scenes and sources of assets by their attributes, in the assemblies that were added.</summary>
public static class Registry
{
    static readonly List<Assembly> assemblies = [];
    static readonly List<Func<string, Type, object?>> foundSources = [];
    /// <summary>
    /// Null means out of date: the next access scans all assemblies again.
    /// </summary>
    static Dictionary<string, Func<Component>>? templateIndex;
    static Dictionary<string, Func<IEnumerable<SceneObject>>>? sceneIndex;

    internal static Dictionary<string, Func<Component>> templates => Index().templates;
    internal static Dictionary<string, Func<IEnumerable<SceneObject>>> scenes => Index().scenes;
    internal static List<Func<string, Type, object?>> sources
    {
        get
        {
            // Called for its effect, as it fills the list returned below.
            Index();
            return foundSources;
        }
    }

    public static IEnumerable<string> templateKeys => templates.Keys;
    public static IEnumerable<string> sceneNames => scenes.Keys;

    public static void Add(Assembly assembly)
    {
        if (assemblies.Contains(assembly)) return;
        assemblies.Add(assembly);
        (templateIndex, sceneIndex) = (null, null);
    }

    static (Dictionary<string, Func<Component>> templates, Dictionary<string, Func<IEnumerable<SceneObject>>> scenes) Index()
    {
        if (templateIndex != null && sceneIndex != null) return (templateIndex, sceneIndex);
        // Template keys ignore case; scene names, in the next dictionary, don't.
        Dictionary<string, Func<Component>> foundTemplates = new(StringComparer.OrdinalIgnoreCase);
        Dictionary<string, Func<IEnumerable<SceneObject>>> foundScenes = [];
        // This list is refilled and not replaced, so without clearing, a second scan would enter
        // its sources twice.
        foundSources.Clear();
        // DeclaredOnly keeps an inherited instance method from turning up again under a subclass,
        // where its key would be added twice and throw.
        const BindingFlags any =
            BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var type in assemblies.SelectMany(a => a.GetTypes()))
            foreach (var method in type.GetMethods(any))
            {
                // Only a delegate is stored, so nothing is built during the scan. Two templates
                // with one key make Add throw.
                foreach (var template in method.GetCustomAttributes<TemplateAttribute>())
                    foundTemplates.Add(template.key, () => Template.Build(type, method));
                // CreateDelegate throws if the method's signature doesn't fit.
                foreach (var scene in method.GetCustomAttributes<SceneAttribute>())
                    foundScenes.Add(scene.name, method.CreateDelegate<Func<IEnumerable<SceneObject>>>());
                if (method.IsDefined(typeof(AssetSourceAttribute))) foundSources.Add(method.CreateDelegate<Func<string, Type, object?>>());
            }
        // Assigned only after a full scan: if one throws, the fields stay null and the next access
        // tries again.
        return (templateIndex, sceneIndex) = (foundTemplates, foundScenes);
    }
}
