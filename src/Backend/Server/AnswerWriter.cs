/*
 * Writes an operation's result as JSON by walking the value and the request's Selection side by
 * side. Write chooses by the value: lists and records call it again for their items and fields,
 * while a type that writes itself is serialized first and cut afterwards. What is found out about
 * a type stays in static maps for all requests, the columns for one selection in that Selection. A
 * Refusal can come with the JSON half written, so the caller must drop the buffer, as
 * RequestHandler does.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Backend;

/// <summary>Writes what was selected of a record, and nothing else.</summary>
static class AnswerWriter
{
    /// <summary>A selected field of a type.</summary>
    public readonly record struct Column(JsonEncodedText name, Func<object, object?> get, Selection? selection, bool isPrivate);

    /// <summary>
    /// Null stands for a type that writes itself. The columns here carry no selection; ColumnsOf
    /// copies them with the request's own, so requests don't change them for each other.
    /// </summary>
    static readonly ConcurrentDictionary<Type, Dictionary<string, Column>?> members = new();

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
        else if (ColumnsOf(value.GetType(), selection) is { } columns) WriteFields(json, value, columns, asking);
        else Cut(json, JsonSerializer.SerializeToElement(value, value.GetType(), RecordJson.options), selection);
    }

    static void WriteList(Utf8JsonWriter json, IEnumerable list, Selection selection, UserDb? asking)
    {
        json.WriteStartArray();
        foreach (var item in list) Write(json, item, selection, asking);
        json.WriteEndArray();
    }

    static void WriteFields(Utf8JsonWriter json, object record, Column[] columns, UserDb? asking)
    {
        json.WriteStartObject();
        foreach (var column in columns)
        {
            // Compares references: another instance of the same player's row counts as somebody
            // else's. Where asking is null, a private column is refused on any row.
            if (column.isPrivate && record != asking) throw new Refusal($"Only the player himself sees his {column.name}.");
            json.WritePropertyName(column.name);
            Write(json, column.get(record), column.selection, asking);
        }
        json.WriteEndObject();
    }

    /// <summary>Looked up once for all rows of a list. Null for a type that writes itself.</summary>
    static Column[]? ColumnsOf(Type type, Selection selection)
    {
        // Only the last type is kept, so a list of one type is resolved at its first item, a mixed
        // one again at each change of type.
        if (selection.columns.type == type) return selection.columns.all;
        var known = members.GetOrAdd(type, MembersOf);
        var all = known == null ? null : selection.fields.Select(field => known.TryGetValue(field.Key, out var column)
            ? column with { selection = field.Value }
            : throw new Refusal($"{type.Name} has no field {field.Key}.")).ToArray();
        selection.columns = (type, all);
        return all;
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

    /// <summary>Whether a record leads to players' rows: such a one can't be written whole.</summary>
    static bool HoldsPlayers(Type type) => holdsPlayers.GetOrAdd(type, static type => Reaches(type, []));

    /// <summary>
    /// Searches depth first through elements and properties, with seen ending circles of types.
    /// False for a seen type can mean just that its visit is still going on, so only the outermost
    /// result is complete, and only that goes into holdsPlayers.
    /// </summary>
    static bool Reaches(Type type, HashSet<Type> seen)
    {
        if (type == typeof(UserDb)) return true;
        if (!seen.Add(type)) return false;
        var info = RecordJson.options.GetTypeInfo(type);
        return info.ElementType is { } element && Reaches(element, seen)
            || info.Properties.Any(member => Reaches(member.PropertyType, seen));
    }

    /// <summary>Null for a type that writes itself.</summary>
    static Dictionary<string, Column>? MembersOf(Type type)
    {
        // The names are the serializer's, and seenByOthers must hold them in that form. A new
        // property of UserDb stays private until it is named there.
        var info = RecordJson.options.GetTypeInfo(type);
        return info.Kind == JsonTypeInfoKind.Object
            ? info.Properties.Where(member => member.Get != null).ToDictionary(member => member.Name, member =>
                new Column(JsonEncodedText.Encode(member.Name), member.Get!, null,
                    type == typeof(UserDb) && !seenByOthers.Contains(member.Name)))
            : null;
    }

    /// <summary>
    /// Needs a JSON object, or TryGetProperty throws. A name it lacks becomes null instead of a
    /// refusal, and a member goes out whole, whatever is selected within it.
    /// </summary>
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
