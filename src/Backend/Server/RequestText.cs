/*
 * Turns the text of a GraphQL request into root fields that RequestHandler can run one by one.
 * Read mends the text, parses it and insists on a single operation. Each root field then gets its
 * Arguments, whose values are kept as JSON until Operation asks for them by parameter name and
 * type, and a Selection tree that AnswerWriter follows when it writes the result. Text that can't
 * be parsed and values that don't fit end as a Refusal.
 */
using System.Buffers;
using System.Text.Json;
using System.Text.RegularExpressions;
using GraphQLParser;
using GraphQLParser.AST;

namespace Backend;

/// <summary>What is selected of a record. A field without a selection of its own comes whole.</summary>
sealed class Selection
{
    public readonly Dictionary<string, Selection?> fields = [];
    /// <summary>How the records of the last type were written; see AnswerWriter.</summary>
    public (Type? type, AnswerWriter.Column[]? all) columns;

    public Selection(GraphQLSelectionSet set) => Add(set);

    /// <summary>A field may be named twice.</summary>
    void Add(GraphQLSelectionSet set)
    {
        foreach (var field in set.Selections.OfType<GraphQLField>())
        {
            var name = field.Name.StringValue;
            // A selection wins over a bare name in either order, and two selections are merged: "a
            // { b } a { c }" gives a with b and c, and "a a { b }" gives a with b alone.
            if (field.SelectionSet == null) fields.TryAdd(name, null);
            else if (fields.GetValueOrDefault(name) is { } known) known.Add(field.SelectionSet);
            else fields[name] = new(field.SelectionSet);
        }
    }
}

/// <summary>One operation of a request.</summary>
sealed record RootField(string name, Arguments arguments, Selection? selection);

static partial class RequestText
{
    /// <summary>The game writes two things that the parser refuses: empty argument lists and control characters in texts.</summary>
    [GeneratedRegex("""
        "(?:\\.|[^"\\])*"|\([\s,]*\)
        """, RegexOptions.Singleline | RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex unusual { get; }

    [GeneratedRegex("[\0-\x1f]")]
    private static partial Regex controlCharacter { get; }

    public static (bool isMutation, List<RootField> fields) Read(string query)
    {
        query = unusual.Replace(query, match => match.Value[0] == '('
            ? ""
            : controlCharacter.Replace(match.Value, letter => $"\\u{(int)letter.Value[0]:x4}"));
        GraphQLDocument document;
        try
        {
            document = Parser.Parse(query);
        }
        catch (GraphQLParser.Exceptions.GraphQLParserException error)
        {
            throw new Refusal($"The request can't be read: {error.Message}");
        }
        // Matches exactly one definition, so a fragment defined beside the query is refused as
        // well.
        if (document.Definitions is not [GraphQLOperationDefinition operation])
            throw new Refusal("A request is one query or one mutation.");
        return (operation.Operation == OperationType.Mutation, [.. operation.SelectionSet.Selections.OfType<GraphQLField>().Select(Read)]);
    }

    static RootField Read(GraphQLField field) =>
        new(field.Name.StringValue, new Arguments(field.Arguments), field.SelectionSet == null ? null : new(field.SelectionSet));
}

/// <summary>
/// The arguments of an operation. The members of args and of the inputs count as arguments too, so an operation takes
/// what it needs by name alone; underscores and capitals make no difference.
/// </summary>
sealed class Arguments
{
    /// <summary>
    /// A copy, so that only arguments may give numbers as text, such as "12" for an int;
    /// RecordJson.options stays as it is for answers.
    /// </summary>
    static readonly JsonSerializerOptions reading = new(RecordJson.options)
    {
        NumberHandling = System.Text.Json.Serialization.JsonNumberHandling.AllowReadingFromString,
    };
    readonly Dictionary<string, JsonElement> values = [];

    public Arguments(GraphQLArguments? arguments)
    {
        foreach (var argument in arguments?.Items ?? [])
        {
            var value = ToJson(argument.Value);
            // An argument overwrites, but a member only fills a gap. With args: {user_id: 5} and
            // userId: 7 the value is 7 in either order, and between two inputs the first one's
            // member stays. Only one level is unfolded.
            values[Plain(argument.Name.StringValue)] = value;
            if (value.ValueKind != JsonValueKind.Object) continue;
            foreach (var member in value.EnumerateObject()) values.TryAdd(Plain(member.Name), member.Value);
            members ??= value;
        }
    }

    /// <summary>The first argument with members, with their names as they came.</summary>
    public JsonElement? members { get; }

    /// <summary>
    /// False means only that the name wasn't given. A given null returns true with a null value if
    /// the type can hold it, and Operation then decides whether the parameter's default steps in.
    /// </summary>
    public bool TryGet(string name, Type type, out object? value)
    {
        value = null;
        if (!values.TryGetValue(Plain(name), out var given)) return false;
        try
        {
            value = Convert(given, type);
            // A number can be read into an enum without any member having that value. The
            // exception is caught just below and becomes the refusal.
            if (value is Enum choice && !Enum.IsDefined(choice.GetType(), choice)) throw new FormatException();
            return true;
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException)
        {
            throw new Refusal($"The value of {name} doesn't fit.");
        }
    }

    /// <summary>Lists of resources come as text.</summary>
    static object? Convert(JsonElement given, Type type)
    {
        // For an int[] the text "[1,2]" is read as JSON and gives two numbers; for a string
        // parameter it stays text. Broken JSON ends as a refusal in TryGet.
        if (given.ValueKind == JsonValueKind.String && type != typeof(string) && given.GetString() is { } text
            && (text == "null" || text.StartsWith('[')))
            return JsonSerializer.Deserialize(text, type, reading);
        return given.Deserialize(type, reading);
    }

    static string Plain(string name) => name.Replace("_", "").ToLowerInvariant();

    static JsonElement ToJson(GraphQLValue value)
    {
        var bytes = new ArrayBufferWriter<byte>(64);
        // The writer must be disposed before the bytes are read, as that flushes its last output
        // into them.
        using (var json = new Utf8JsonWriter(bytes)) Write(json, value);
        return JsonElement.Parse(bytes.WrittenSpan);
    }

    static void Write(Utf8JsonWriter json, GraphQLValue value)
    {
        switch (value)
        {
            // The digits are copied unread, so nothing is rounded here. Whether they fit shows
            // only in Convert: 99999999999 passes here, but is refused for an int.
            case GraphQLIntValue number: json.WriteRawValue(number.Value.Span); break;
            case GraphQLFloatValue number: json.WriteRawValue(number.Value.Span); break;
            case GraphQLStringValue text: json.WriteStringValue(text.Value.Span); break;
            case GraphQLEnumValue name: json.WriteStringValue(name.Name.Value.Span); break;
            case GraphQLTrueBooleanValue: json.WriteBooleanValue(true); break;
            case GraphQLFalseBooleanValue: json.WriteBooleanValue(false); break;
            case GraphQLListValue list:
                json.WriteStartArray();
                foreach (var item in list.Values ?? []) Write(json, item);
                json.WriteEndArray();
                break;
            case GraphQLObjectValue members:
                json.WriteStartObject();
                foreach (var member in members.Fields ?? [])
                {
                    json.WritePropertyName(member.Name.Value.Span);
                    Write(json, member.Value);
                }
                json.WriteEndObject();
                break;
            default: json.WriteNullValue(); break;
        }
    }
}
