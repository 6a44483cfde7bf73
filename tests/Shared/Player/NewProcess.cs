using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Journeys;

/// <summary>
/// The game keeps what it knows of its player, its server and its scenes in static fields. A program that starts has none of that, and
/// neither has a game that a test starts: the fields are as they were before anything was played.
/// </summary>
static class NewProcess
{
    const BindingFlags statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    static readonly List<(FieldInfo field, object? value)> atFirst = [];
    static readonly List<IEnumerable> emptyAtFirst = [];

    [ModuleInitializer]
    internal static void Remember()
    {
        Registry.Add(typeof(GameStart).Assembly);
        // The player reads English, on machines of every country.
        Device.language = null;
        Assembly[] assemblies = [typeof(GameStart).Assembly, typeof(GameCore).Assembly, typeof(Modules.Consent).Assembly,
            typeof(Modules.GraphQL.GraphQLClient).Assembly, typeof(Localization.Localizer).Assembly];
        var types = assemblies.SelectMany(static assembly => assembly.GetTypes()).SelectMany(WithClosedBases).Distinct()
            .Concat([typeof(Loop), typeof(Preferences)]);
        foreach (var field in types.SelectMany(static type => type.GetFields(statics)))
        {
            // The parts of the engine, which stays, listen to its loop.
            if (field.IsLiteral || field.DeclaringType == typeof(Loop) && typeof(Delegate).IsAssignableFrom(field.FieldType)) continue;
            var value = field.GetValue(null);
            if (!field.IsInitOnly) atFirst.Add((field, value));
            else if (value is ICollection { Count: 0 } and (IList or IDictionary)) emptyAtFirst.Add((IEnumerable)value);
        }
    }

    public static void Begin()
    {
        MainThread.Take();
        Scenes.Clear();
        // Code that still waits belongs to the game before.
        typeof(Loop).Assembly.GetType("Engine.Waits")!.GetMethod("Clear")!.Invoke(null, null);
        foreach (var (field, value) in atFirst) field.SetValue(null, value);
        foreach (var collection in emptyAtFirst)
        {
            if (collection is IDictionary dictionary) dictionary.Clear();
            else if (collection is IList { IsFixedSize: false } list) list.Clear();
        }
        (Time.timeScale, Time.fixedDeltaTime) = (1, 0.02f);
        // Rivals swerve alike in every run: the same hands win the same race.
        SprintManager.random = new(5);
        Input.ReleaseAll();
        Loop.Frame(0);
    }

    /// <summary>LocalStore of AppLocalStorage has fields of its own.</summary>
    static IEnumerable<Type> WithClosedBases(Type type)
    {
        if (type.ContainsGenericParameters || type.Name.StartsWith('<')) yield break;
        for (var at = type; at != null && (at == type || at.IsGenericType); at = at.BaseType) yield return at;
    }
}
