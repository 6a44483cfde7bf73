namespace Backend;

/// <summary>The player can't have what he asked for. The message is a sentence for him; nothing of the request has happened.</summary>
public sealed class Refusal(string message, ErrorCode code = ErrorCode.UNDEFINED) : Exception(message)
{
    public ErrorCode code { get; } = code;
}
