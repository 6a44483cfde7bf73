using System.Reflection;

namespace Game;

/// <summary>The drawings of a class: each is a method that takes a <see cref="Pen"/>, and is found by its name in any spelling.</summary>
sealed class DrawingSet(Type type)
{
    readonly Dictionary<string, MethodInfo> methods = type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic)
        .Where(static method => method.GetParameters() is [{ ParameterType: var parameter }] && parameter == typeof(Pen) && !method.Name.Contains('<'))
        .ToDictionary(static method => method.Name, StringComparer.OrdinalIgnoreCase);

    public IEnumerable<string> names => methods.Keys;

    public Action<Pen>? Find(string name) => methods.TryGetValue(name, out var method) ? method.CreateDelegate<Action<Pen>>() : null;

    /// <summary>Without the marks that divide words.</summary>
    public static string Plain(string name) => name.Replace("-", "").Replace("_", "").Replace(" ", "");
}
