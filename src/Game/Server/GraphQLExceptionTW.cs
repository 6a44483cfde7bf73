/*
 * Turns the client's GraphQLException into one that carries the server's errors as typed objects.
 * The constructor builds the message from the client's own error list, then parses the raw JSON of
 * the answer into errors, shortens their stack traces and, if asked, logs them. Parsing comes
 * before logging, since LogErrors writes what was parsed.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>A refusal of the server, with its code. Made where the client's own exception is caught.</summary>
public class GraphQLExceptionTW : Exception
{
    const int longestStackTrace = 8;

    public List<Error> errors { get; private set; } = [];
    public string? mainErrorMessage { get; private set; }
    /// <summary>
    /// Taken from the first error only; null when there is no error or it has no extensions.
    /// </summary>
    public ErrorCode? mainErrorCode { get; private set; }

    public GraphQLExceptionTW(GraphQLException exception, bool logErorrs) : this(exception, "", logErorrs) { }

    public GraphQLExceptionTW(GraphQLException exception, string message, bool logErorrs) : base(GetMessage(exception, message), exception)
    {
        ParseGraphQLException(exception);
        if (logErorrs) LogErrors();
    }

    /// <summary>
    /// Static, because it runs for the base constructor, before errors is filled. "Save" with the
    /// first error "Expired" gives "Save. Error: Expired".
    /// </summary>
    public static string GetMessage(GraphQLException exception, string? message)
    {
        var first = exception.errors is [{ } error, ..] ? error.message : "No error info";
        return string.IsNullOrEmpty(message) ? $"Error: {first}" : $"{message}. Error: {first}";
    }

    public void LogErrors()
    {
        for (var i = 0; i < errors.Count; i++) Log.Error($"GraphQLError {i + 1}/{errors.Count}: {errors[i]}");
    }

    void ParseGraphQLException(GraphQLException exception)
    {
        // An answer without raw JSON or without an error list leaves errors empty, never null.
        errors = RecordJson.Read<Reply>(exception.rawJson ?? "{}")?.errors ?? [];
        mainErrorMessage = errors.FirstOrDefault()?.message?.TryTranslate();
        mainErrorCode = errors.FirstOrDefault()?.extensions?.code;
        foreach (var error in errors) error.LimitStackTrace();
    }

    class Reply
    {
        public List<Error>? errors = null;
    }

    public class Error
    {
        /// <summary>
        /// Starts from the options of RecordJson, so that errors are written by the same rules as
        /// other records, but indented and without nulls.
        /// </summary>
        static readonly JsonSerializerOptions serializerSettings = new(RecordJson.options)
        {
            WriteIndented = true,
            DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        };

        public string? message;
        /// <summary>The way to the field that failed, with places in lists as text.</summary>
        [JsonConverter(typeof(PathConverter))]
        public List<string>? path;
        public Extensions? extensions;

        public void LimitStackTrace() => extensions?.LimitStackTrace();
        public override string ToString() => JsonSerializer.Serialize(this, serializerSettings);
    }

    public class Extensions
    {
        public ErrorCode code;
        public List<string>? stacktrace;

        public void LimitStackTrace()
        {
            // Twelve lines become the first eight and the marker. A second call changes nothing:
            // those nine are cut to the same eight and marked again. A missing trace stays null.
            if (stacktrace?.Count > longestStackTrace) stacktrace = [.. stacktrace.Take(longestStackTrace), "... <truncated>"];
        }
    }

    /// <summary>
    /// A GraphQL path mixes field names with list positions, so ["offers", 3, "cost"] is read as
    /// "offers", "3", "cost". Written back, the position stays text.
    /// </summary>
    sealed class PathConverter : JsonConverter<List<string>>
    {
        public override List<string> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            [.. JsonElement.ParseValue(ref reader).EnumerateArray().Select(step => step.ToString())];

        public override void Write(Utf8JsonWriter writer, List<string> path, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, path);
    }
}
