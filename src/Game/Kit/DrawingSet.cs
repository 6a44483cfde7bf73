using System.Reflection;

namespace Game;

/// <summary>The drawings of a class: each is a method that takes a <see cref="Pen"/>, and is found by its name in any spelling.</summary>
sealed class DrawingSet(Type type)
{
    const BindingFlags Private = BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    static readonly Type[] penOnly = [typeof(Pen)];

    public IEnumerable<string> names => type.GetMethods(Private)
        .Where(static method => method.GetParameters() is [{ ParameterType: var parameter }] && parameter == typeof(Pen)
            && !method.Name.Contains('<'))
        .Select(static method => method.Name);

    public Action<Pen>? Find(string name) =>
        type.GetMethod(name, Private | BindingFlags.IgnoreCase, null, penOnly, null)?.CreateDelegate<Action<Pen>>();

    /// <summary>Without the marks that divide words.</summary>
    public static string Plain(string name) => name.Replace("-", "").Replace("_", "").Replace(" ", "");
}
