/*
 * Turns an object into compact JSON through one of two option sets, which are built once and
 * shared by the calls. ByValue gives both sets the same rules and adds what differs, the writing
 * of enums by name. Resources go through ResourceByValue, which writes chosen members by hand and
 * gives each value back to the serializer. It works one way: reading a resource throws.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace GameCoreEngine;

public static partial class Extensions
{
    static readonly JsonSerializerOptions withNumbers = ByValue();
    static readonly JsonSerializerOptions withNames = ByValue(new JsonStringEnumConverter());

    /// <summary>Everything that can be read of the object, as compact JSON. Null gives the text null.</summary>
    public static string Serialize(this object? obj, bool stringEnums = false) =>
        JsonSerializer.Serialize(obj, stringEnums ? withNames : withNumbers);

    static JsonSerializerOptions ByValue(params JsonConverter[] converters)
    {
        var options = new JsonSerializerOptions
        {
            IncludeFields = true,
            ReferenceHandler = ReferenceHandler.IgnoreCycles,
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            Converters = { new ResourceByValue() },
        };
        // Converters are asked in the order of the list, and the options can't be changed after
        // their first use, so they are all added here.
        foreach (var converter in converters) options.Converters.Add(converter);
        return options;
    }

    /// <summary>The way in which lists of resources travel to the server: with what their definitions say of them.</summary>
    sealed class ResourceByValue : JsonConverter<Resource>
    {
        /// <summary>
        /// Without this override the converter would match the declared type alone, and derived
        /// resources would be written by the default rules.
        /// </summary>
        public override bool CanConvert(Type type) => typeof(Resource).IsAssignableFrom(type);

        public override Resource Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            throw new NotSupportedException();

        public override void Write(Utf8JsonWriter writer, Resource resource, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            Member("type", resource.type);
            Member("amount", resource.amount);
            Member("origin", resource.origin);
            // These tests don't exclude each other: a resource gets the extra members of each type
            // that it matches.
            if (resource is TemporaryResource temporary) Member("expiryDate", temporary.expiryDate);
            if (resource is MergeItemRandomResource random) Member("level", random.level);
            if (resource is CyclistResource rider) Member("cyclist", rider.cyclist);
            if (resource is MergeItemResource item)
            {
                Member("level", item.level);
                Member("reward_type", item.reward_type);
                Member("maxLevel", item.maxLevel);
                Member("reward_amount", item.reward_amount);
                Member("name", item.name);
                Member("player_min_level", item.player_min_level);
                Member("rarity", item.rarity);
            }
            writer.WriteEndObject();

            void Member<T>(string name, T value)
            {
                writer.WritePropertyName(name);
                // Passing the same options on keeps the choice between enum names and numbers for
                // nested values too.
                JsonSerializer.Serialize(writer, value, options);
            }
        }
    }
}
