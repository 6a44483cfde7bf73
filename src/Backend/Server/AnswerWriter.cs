using System.Collections;
using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Backend;

/// <summary>Writes what was selected of a record, and nothing else.</summary>
static class AnswerWriter
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, JsonPropertyInfo>?> members = new();

    /// <summary>What others may see of a player. All else is for himself.</summary>
    static readonly HashSet<string> seenByOthers =
        ["id", "name", "country", "level", "highest_power", "lastFinishedTrackId", "updatedAt", "medals", "cvcBoosters"];
    static readonly ConcurrentDictionary<Type, bool> holdsPlayers = new();

    /// <param name="asking">The row of the player who gets the answer.</param>
    public static void Write(Utf8JsonWriter json, object? value, Selection? selection, UserDb? asking)
    {
        if (value == null) json.WriteNullValue();
        else if (selection == null) WriteWhole(json, value);
        else if (value is IEnumerable list) WriteList(json, list, selection, asking);
        else if (members.GetOrAdd(value.GetType(), MembersOf) is { } fields) WriteFields(json, value, fields, selection, asking);
        else Cut(json, JsonSerializer.SerializeToElement(value, value.GetType(), RecordJson.options), selection);
    }

    static void WriteList(Utf8JsonWriter json, IEnumerable list, Selection selection, UserDb? asking)
    {
        json.WriteStartArray();
        foreach (var item in list) Write(json, item, selection, asking);
        json.WriteEndArray();
    }

    static void WriteFields(Utf8JsonWriter json, object record, Dictionary<string, JsonPropertyInfo> fields, Selection selection,
        UserDb? asking)
    {
        json.WriteStartObject();
        foreach (var (name, inner) in selection.fields)
        {
            if (!fields.TryGetValue(name, out var field)) throw new Refusal($"{record.GetType().Name} has no field {name}.");
            if (record is UserDb && record != asking && !seenByOthers.Contains(name)) throw new Refusal($"Only the player himself sees his {name}.");
            json.WritePropertyName(name);
            Write(json, field.Get!(record), inner, asking);
        }
        json.WriteEndObject();
    }

    static void WriteWhole(Utf8JsonWriter json, object value)
    {
        switch (value)
        {
            case int number: json.WriteNumberValue(number); break;
            case string text: json.WriteStringValue(text); break;
            case bool flag: json.WriteBooleanValue(flag); break;
            case var _ when HoldsPlayers(value.GetType()): throw new Refusal("Name the fields that you want to know.");
            default: JsonSerializer.Serialize(json, value, value.GetType(), RecordJson.options); break;
        }
    }

    /// <summary>Such a record can't be written whole.</summary>
    static bool HoldsPlayers(Type type) => holdsPlayers.GetOrAdd(type, static type => Reaches(type, []));

    static bool Reaches(Type type, HashSet<Type> seen)
    {
        if (type == typeof(UserDb)) return true;
        if (!seen.Add(type)) return false;
        var info = RecordJson.options.GetTypeInfo(type);
        return info.ElementType is { } element && Reaches(element, seen) || info.Properties.Any(member => Reaches(member.PropertyType, seen));
    }

    /// <summary>Null for a type that writes itself.</summary>
    static Dictionary<string, JsonPropertyInfo>? MembersOf(Type type)
    {
        var info = RecordJson.options.GetTypeInfo(type);
        return info.Kind == JsonTypeInfoKind.Object
            ? info.Properties.Where(member => member.Get != null).ToDictionary(member => member.Name)
            : null;
    }

    static void Cut(Utf8JsonWriter json, JsonElement written, Selection selection)
    {
        json.WriteStartObject();
        foreach (var name in selection.fields.Keys)
        {
            json.WritePropertyName(name);
            if (written.TryGetProperty(name, out var member)) member.WriteTo(json);
            else json.WriteNullValue();
        }
        json.WriteEndObject();
    }
}
