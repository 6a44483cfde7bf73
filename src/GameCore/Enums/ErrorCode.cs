using System.Text.Json;
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>
/// Why the server refuses. The names are what the game looks at: most stand for a text of its own; with the others it shows the message.
/// </summary>
[JsonConverter(typeof(ErroCodeConverter))]
public enum ErrorCode
{
    UNDEFINED = 0,
    INTERNAL_SERVER_ERROR = 1,
    LOGGED_IN_ON_ANOTHER_DEVICE = 2,
    NO_ENOUGH_RESOURCES = 3,
    MAX_CLAIMS_REACHED = 4,
    NO_CYCLIST_SPECIFIED = 5,
    CYCLIST_MAX_TIER_REACHED = 6,
    CYCLIST_MAX_LEVEL_NOT_REACHED = 7,
    CVC_INVALID_OPPONENT = 8,
    CLUB_IS_FULL = 9,
    EMAIL_IN_USE = 10,
    TRACK_ALREADY_UNLOCKED = 11,
    TRACK_NOT_LOCKED = 12,
}

/// <summary>A code that this version doesn't know is UNDEFINED.</summary>
public sealed class ErroCodeConverter : JsonConverter<ErrorCode>
{
    public override bool HandleNull => true;

    public override ErrorCode Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.String:
                return Enum.TryParse<ErrorCode>(reader.GetString(), ignoreCase: true, out var named) ? named : ErrorCode.UNDEFINED;
            case JsonTokenType.Number:
                return reader.TryGetInt32(out var number) && Enum.IsDefined((ErrorCode)number) ? (ErrorCode)number : ErrorCode.UNDEFINED;
            default:
                reader.Skip();
                return ErrorCode.UNDEFINED;
        }
    }

    public override void Write(Utf8JsonWriter writer, ErrorCode code, JsonSerializerOptions options) =>
        writer.WriteStringValue(code.ToString());
}
