using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Modules.GraphQL;

/// <summary>
/// How records travel: their public fields by exact name, and other members only with [JsonInclude] or as an
/// argument of the record's constructor.
/// A type that is read in its own way names its converter in an attribute, [JsonConverter(typeof(...))].
/// </summary>
public static class RecordJson
{
    public static JsonSerializerOptions options { get; } = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new RecordContracts(),
        Converters = { new EnumNames(), new UtcDates() },
    };

    public static T? Read<T>(string json) => JsonSerializer.Deserialize<T>(json, options);
    public static T? Read<T>(JsonElement json) => json.Deserialize<T>(options);
    public static string Write<T>(T record) => JsonSerializer.Serialize(record, options);

    /// <summary>Read by number or name. A converter that the enumeration names itself comes first.</summary>
    sealed class EnumNames : JsonConverterFactory
    {
        readonly JsonStringEnumConverter names = new();

        public override bool CanConvert(Type type) => type.IsEnum && !type.IsDefined(typeof(JsonConverterAttribute));
        public override JsonConverter? CreateConverter(Type type, JsonSerializerOptions options) => names.CreateConverter(type, options);
    }

    sealed class UtcDates : JsonConverter<DateTime>
    {
        public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var date = reader.GetDateTime();
            return date.Kind == DateTimeKind.Unspecified ? DateTime.SpecifyKind(date, DateTimeKind.Utc) : date.ToUniversalTime();
        }

        public override void Write(Utf8JsonWriter writer, DateTime date, JsonSerializerOptions options) => writer.WriteStringValue(date);
    }
}
