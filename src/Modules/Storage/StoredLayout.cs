using System.Collections.Concurrent;
using System.Reflection;

namespace Modules;

/// <summary>For a class whose fields should not always begin, after loading, as they do in a new object.</summary>
public interface IStoredDefaults
{
    /// <summary>Called before the stored fields are set: what an older file lacks stays as set here.</summary>
    void SetStoredDefaults();
}

/// <summary>For a class that is stored as named entries of its own choice instead of its fields.</summary>
public interface IStoredEntries
{
    IEnumerable<(string name, string? text)> ToEntries();
    void FromEntries(IReadOnlyDictionary<string, string?> entries);
}

/// <summary>
/// The fields of a class that are stored: all but those marked [NonSerialized], private ones and those of base classes too.
/// </summary>
static class StoredLayout
{
    /// <summary>What is written as it is, with the format's code for it.</summary>
    public static readonly Dictionary<Type, byte> primitives = new()
    {
        [typeof(bool)] = 1, [typeof(byte)] = 2, [typeof(double)] = 6, [typeof(short)] = 7, [typeof(int)] = 8, [typeof(long)] = 9,
        [typeof(sbyte)] = 10, [typeof(float)] = 11, [typeof(TimeSpan)] = 12, [typeof(DateTime)] = 13, [typeof(ushort)] = 14,
        [typeof(uint)] = 15, [typeof(ulong)] = 16,
    };

    static readonly ConcurrentDictionary<Type, (string name, FieldInfo field)[]> layouts = new();

    public static (string name, FieldInfo field)[] Fields(Type type) => layouts.GetOrAdd(type, Find);

    public static bool IsGeneric(Type type, Type definition) => type.IsGenericType && type.GetGenericTypeDefinition() == definition;

    static (string, FieldInfo)[] Find(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var found = new List<(string, FieldInfo)>();
        for (var part = type; part != null && part != typeof(object); part = part.BaseType)
        {
            foreach (var field in part.GetFields(own))
            {
                // A base class's private field may share its name with one of ours.
                var name = part != type && field.IsPrivate ? $"{part.Name}+{field.Name}" : field.Name;
                if (!field.IsDefined(typeof(NonSerializedAttribute))) found.Add((name, field));
            }
        }
        return [.. found];
    }
}
