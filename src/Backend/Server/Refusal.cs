namespace Backend;

/// <summary>The names are what the game looks at. Most stand for a text of its own; with the others it shows the message.</summary>
public enum RefusalCode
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

/// <summary>The player can't have what he asked for. The message is a sentence for him; nothing of the request has happened.</summary>
public sealed class Refusal(string message, RefusalCode code = RefusalCode.UNDEFINED) : Exception(message)
{
    public RefusalCode code { get; } = code;
}
