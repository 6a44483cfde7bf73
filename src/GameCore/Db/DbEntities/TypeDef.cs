/*
 * Pairs a key with its text, or holds a text or a name alone. The description getters pass the
 * stored text through InWords on every read, while the setters keep it raw.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>A key with its description.</summary>
public class TypeDef<T> where T : notnull
{
    public T type;
    [field: JsonInclude] public string description { get => field.InWords(); set; }

    public static List<QuerySection> GetQuerySection() => ["type", "description"];

    /// <summary>
    /// Throws when two entries share a type. The descriptions go through InWords here, so the
    /// dictionary keeps the words as they were at this call.
    /// </summary>
    public static Dictionary<T, string> ToDictionary(List<TypeDef<T>> types) =>
        types.ToDictionary(type => type.type, type => type.description);
}

public class TypeDescriptionDef
{
    [field: JsonInclude] public string description { get => field.InWords(); set; }

    public static List<QuerySection> GetQuerySection() => ["description"];
}

public class Attribute
{
    public string name;

    public static List<QuerySection> GetQuerySection() => ["name"];
}
