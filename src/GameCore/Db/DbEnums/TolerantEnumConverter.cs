/*
 * Reads an enum from a JSON name or number through two lookup tables that are built once for each
 * enum type, and gives the fallback member for what they lack. Names match in any letter case.
 * Writing uses the member's name.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>
/// Reads an enumeration that the server may extend before the player updates: what this version doesn't know
/// becomes the fallback member instead of making the whole reply unreadable.
/// </summary>
public sealed class TolerantEnumConverter<T> : JsonConverter<T> where T : struct, Enum
{
    static readonly Dictionary<string, T> names =
        Enum.GetNames<T>().ToDictionary(name => name, Enum.Parse<T>, StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// Distinct is needed because two names for one value would give a duplicate key and make
    /// ToDictionary throw.
    /// </summary>
    static readonly Dictionary<int, T> values =
        Enum.GetValues<T>().Distinct().ToDictionary(value => Convert.ToInt32(value), value => value);

    public static T defaultValue { get; } = GetDefaultValue();

    /// <summary>
    /// Lets a JSON null reach Read, where it becomes the fallback, instead of failing in the
    /// serializer.
    /// </summary>
    public override bool HandleNull => true;

    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.String:
                return names.GetValueOrDefault(reader.GetString()!, defaultValue);
            case JsonTokenType.Number when reader.TryGetInt32(out var number):
                return values.GetValueOrDefault(number, defaultValue);
            default:
                // A converter must end on the last token of its value, so a whole object or array
                // is passed over.
                reader.Skip();
                return defaultValue;
        }
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToString());

    /// <summary>
    /// Without a member of such a name the result is the zero value: TrophyType falls back to
    /// STANDARD, CategoryType to UNKNOWN.
    /// </summary>
    static T GetDefaultValue() =>
        Enum.GetNames<T>().Where(IsFallbackName).Select(Enum.Parse<T>).FirstOrDefault();

    static bool IsFallbackName(string name) => name.ToLowerInvariant() is "unknown" or "none" or "undefined";
}
