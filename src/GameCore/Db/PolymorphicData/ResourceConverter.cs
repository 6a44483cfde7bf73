/*
 * Turns JSON objects into the Resource subclass that fits, and back. Since the type may come after
 * the fields that depend on it, Read first gathers the properties in Fields, and Build then
 * creates the object and fills in the common values. Write puts out the common fields and then
 * those of the subclass. isApplied is read when present but never written, so a resource that goes
 * through JSON and back comes out as not applied.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>
/// Reads a resource as the class that its type asks for, and writes the fields that this class has. Whether it was applied
/// concerns nobody else.
/// </summary>
public sealed class ResourceConverter : JsonConverter<Resource>
{
    /// <summary>
    /// The subclasses name this converter in their attribute too; by default it would accept only
    /// Resource itself.
    /// </summary>
    public override bool CanConvert(Type type) => typeof(Resource).IsAssignableFrom(type);

    public override Resource Read(ref Utf8JsonReader reader, Type target, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartObject) throw new JsonException("A resource must be an object.");
        var fields = new Fields();
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName) fields.ReadNext(ref reader, options);
        return fields.Build(target);
    }

    public override void Write(Utf8JsonWriter writer, Resource resource, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteString("type", resource.type.ToString());
        writer.WriteNumber("amount", resource.amount);
        // Left out when Unknown, which is also what a missing origin is read as.
        if (resource.origin != ResourceOrigin.Unknown) writer.WriteString("origin", resource.origin.ToString());
        // SimpleResource and plain Resource match no case, as they have no fields beyond the
        // common ones.
        switch (resource)
        {
            case TemporaryResource temporary:
                writer.WriteString("expiryDate", temporary.expiryDate);
                break;
            case MergeItemRandomResource random:
                writer.WriteNumber("level", random.level);
                break;
            case MergeItemResource item:
                writer.WriteNumber("level", item.level);
                break;
            case CyclistResource rider:
                writer.WritePropertyName("cyclist");
                JsonSerializer.Serialize(writer, rider.cyclist, options);
                break;
        }
        writer.WriteEndObject();
    }

    /// <summary>Everything that some kind of resource may have: the type can stand anywhere in the object.</summary>
    struct Fields
    {
        /// <summary>
        /// Null means that the property was absent. An unknown type name becomes none instead, so
        /// only a missing type is an error.
        /// </summary>
        ResourceType? type;
        int? amount;
        bool isApplied;
        string? origin;
        DateTime? expiryDate;
        int level;
        CyclistDb? cyclist;

        /// <summary>
        /// Starts on a property name and must end on the last token of its value, or the loop in
        /// Read would stop early or misread the next property.
        /// </summary>
        public void ReadNext(ref Utf8JsonReader reader, JsonSerializerOptions options)
        {
            var name = reader.GetString();
            reader.Read();
            switch (name)
            {
                case "type": type = ReadType(ref reader); break;
                case "amount": amount = reader.GetInt32(); break;
                case "isApplied": isApplied = reader.GetBoolean(); break;
                case "origin": origin = Text(ref reader); break;
                case "expiryDate": expiryDate = JsonSerializer.Deserialize<DateTime?>(ref reader, options); break;
                case "level": level = reader.GetInt32(); break;
                case "cyclist": cyclist = JsonSerializer.Deserialize<CyclistDb>(ref reader, options); break;
                // Passes over a property of any shape, so additional ones in the object do no
                // harm.
                default: reader.Skip(); break;
            }
        }

        public readonly Resource Build(Type target)
        {
            if (type is not { } known) throw new JsonException("A resource without a type.");
            var resource = Create(known, target);
            // A plain Resource keeps nothing but its type. Returning here also means that its
            // origin is not parsed and can't throw.
            if (resource.GetType() == typeof(Resource)) return resource;
            // Without an amount the constructor's value stays: 1 for both kinds of merge item, 0
            // for a SimpleResource.
            resource.amount = amount ?? resource.amount;
            resource.isApplied = isApplied;
            resource.origin = ReadOrigin(resource is TemporaryResource);
            return resource;
        }

        /// <summary>
        /// The order of the arms matters. A requested TemporaryResource wins over the type, and
        /// without a date it gets the earliest DateTime and so counts as expired. merge_item_random
        /// and cyclist are settled before the general checks. A simple type becomes temporary only
        /// when it has an expiryDate.
        /// </summary>
        readonly Resource Create(ResourceType type, Type target) => type switch
        {
            _ when target == typeof(TemporaryResource) => new TemporaryResource(type, expiryDate ?? default),
            ResourceType.merge_item_random => new MergeItemRandomResource(type, level: level),
            ResourceType.cyclist => new CyclistResource { type = type, cyclist = cyclist! },
            _ when type.IsSimpleResource() => expiryDate is { } date ? new TemporaryResource(type, date) : new SimpleResource(type),
            _ when type.IsMergeItem() => new MergeItemResource(type, level),
            _ => new Resource { type = type },
        };

        /// <summary>Only for what expires, an origin that this version doesn't know is no error.</summary>
        readonly ResourceOrigin ReadOrigin(bool tolerant)
        {
            if (origin == null) return ResourceOrigin.Unknown;
            if (Enum.TryParse<ResourceOrigin>(origin, ignoreCase: true, out var known)) return known;
            return tolerant ? ResourceOrigin.Unknown : throw new JsonException($"Unknown origin of a resource: {origin}");
        }

        /// <summary>
        /// Names match in any letter case; null or an unknown name gives none. A number is turned
        /// into text first, which Enum.TryParse also accepts.
        /// </summary>
        static ResourceType ReadType(ref Utf8JsonReader reader) =>
            Enum.TryParse<ResourceType>(Text(ref reader), ignoreCase: true, out var type) ? type : ResourceType.none;

        static string? Text(ref Utf8JsonReader reader) => reader.TokenType switch
        {
            JsonTokenType.String => reader.GetString(),
            JsonTokenType.Number => reader.GetInt32().ToString(),
            JsonTokenType.Null => null,
            _ => throw new JsonException("Expected a name or a number."),
        };
    }
}
