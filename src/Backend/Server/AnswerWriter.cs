using System.Collections;
using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Backend;

/// <summary>Writes what was selected of a record, and nothing else.</summary>
static class AnswerWriter
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, JsonPropertyInfo>?> members = new();

    public static void Write(Utf8JsonWriter json, object? value, Selection? selection)
    {
        if (value == null) json.WriteNullValue();
        else if (selection == null) WriteWhole(json, value);
        else if (value is IEnumerable list) WriteList(json, list, selection);
        else if (members.GetOrAdd(value.GetType(), MembersOf) is { } fields) WriteFields(json, value, fields, selection);
        else Cut(json, JsonSerializer.SerializeToElement(value, value.GetType(), RecordJson.options), selection);
    }

    static void WriteList(Utf8JsonWriter json, IEnumerable list, Selection selection)
    {
        json.WriteStartArray();
        foreach (var item in list) Write(json, item, selection);
        json.WriteEndArray();
    }

    static void WriteFields(Utf8JsonWriter json, object record, Dictionary<string, JsonPropertyInfo> fields, Selection selection)
    {
        json.WriteStartObject();
        foreach (var (name, inner) in selection.fields)
        {
            if (!fields.TryGetValue(name, out var field)) throw new Refusal($"{record.GetType().Name} has no field {name}.");
            json.WritePropertyName(name);
            Write(json, field.Get!(record), inner);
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
            default: JsonSerializer.Serialize(json, value, value.GetType(), RecordJson.options); break;
        }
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
