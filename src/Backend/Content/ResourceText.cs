using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Backend;

/// <summary>
/// In the content's files resources can be written as a text: "500 gold, 2 gems". What lasts for some time says how long:
/// "50 power for 3 days"; until it is given, its expiry is that time after the year 1.
/// </summary>
static class ResourceText
{
    public static List<Resource> Read(string text) =>
        [.. text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(ReadOne)];

    public static Resource ReadOne(string text)
    {
        var words = text.Split(' ');
        // Not every culture reads a hyphen as a minus.
        if (words.Length is not (2 or 5) || !int.TryParse(words[0], CultureInfo.InvariantCulture, out var amount)
            || !Enum.TryParse<ResourceType>(words[1], out var type))
            throw new JsonException($"\"{text}\" is not an amount of a resource.");
        if (words.Length == 5)
            return new TemporaryResource(type, DateTime.SpecifyKind(DateTime.MinValue.AddDays(int.Parse(words[3])), DateTimeKind.Utc),
                amount);
        if (type == ResourceType.merge_item_random) return new MergeItemRandomResource(type, amount);
        return new SimpleResource(type, amount);
    }

    /// <summary>For one resource.</summary>
    public sealed class One : JsonConverter<Resource>
    {
        static readonly ResourceConverter objects = new();

        public override Resource Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String ? ReadOne(reader.GetString()!) : objects.Read(ref reader, type, options);

        public override void Write(Utf8JsonWriter writer, Resource resource, JsonSerializerOptions options) =>
            objects.Write(writer, resource, options);
    }

    /// <summary>For a list.</summary>
    public sealed class Many : JsonConverter<List<Resource>>
    {
        public override List<Resource> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.String) return ResourceText.Read(reader.GetString()!);
            List<Resource> list = [];
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                list.Add(JsonSerializer.Deserialize<Resource>(ref reader, options)!);
            return list;
        }

        public override void Write(Utf8JsonWriter writer, List<Resource> list, JsonSerializerOptions options) =>
            throw new NotSupportedException();
    }
}
