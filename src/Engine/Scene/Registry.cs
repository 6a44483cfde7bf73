using System.Reflection;

namespace Engine;

/// <summary>Finds templates and scenes by their attributes, in the assemblies that were added.</summary>
public static class Registry
{
    static readonly List<Assembly> assemblies = [];
    static Dictionary<string, Func<Component>>? templateIndex;
    static Dictionary<string, Func<IEnumerable<SceneObject>>>? sceneIndex;

    internal static Dictionary<string, Func<Component>> templates => Index().templates;
    internal static Dictionary<string, Func<IEnumerable<SceneObject>>> scenes => Index().scenes;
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
        Dictionary<string, Func<Component>> foundTemplates = new(StringComparer.OrdinalIgnoreCase);
        Dictionary<string, Func<IEnumerable<SceneObject>>> foundScenes = [];
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var type in assemblies.SelectMany(a => a.GetTypes()))
            foreach (var method in type.GetMethods(any))
            {
                foreach (var template in method.GetCustomAttributes<TemplateAttribute>())
                    foundTemplates.Add(template.key, () => Template.Build(type, method));
                foreach (var scene in method.GetCustomAttributes<SceneAttribute>())
                    foundScenes.Add(scene.name, method.CreateDelegate<Func<IEnumerable<SceneObject>>>());
            }
        return (templateIndex, sceneIndex) = (foundTemplates, foundScenes);
    }
}
