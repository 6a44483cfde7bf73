namespace Backend;

/// <summary>
/// The player can't have what he asked for. The message is the key of a text, or one in his language; an English sentence stands only where
/// the game never asks so. Nothing of the request has happened.
/// </summary>
public sealed class Refusal(string message, ErrorCode code = ErrorCode.UNDEFINED) : Exception(message)
{
    public ErrorCode code { get; } = code;
}
