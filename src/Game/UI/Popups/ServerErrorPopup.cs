namespace Game;

/// <summary>Why the server refused: one text for each of its codes.</summary>
public partial class ServerErrorPopup : AbstractPopup
{
    const ErrorCode FirstWithText = ErrorCode.NO_ENOUGH_RESOURCES;

    static readonly string[] messageKeys =
    [
        Keys.error_not_enough_resources, Keys.error_max_trade_claims_reached, Keys.unspecified_error, Keys.error_cyclist_max_tier_reached,
        Keys.error_cyclist_max_level_not_reached, Keys.unspecified_error, Keys.sorry_club_is_full, Keys.unspecified_error,
        Keys.error_track_already_unlocked, Keys.error_track_not_locked,
    ];

    public Label message;

    /// <summary>Shows nothing where the refusal has no code.</summary>
    public static Task Show(GraphQLExceptionTW exception, params string[] args) => Show(exception, null, args);

    public static Task Show(GraphQLExceptionTW exception, bool fallbackToExceptionMessage, params string[] args) =>
        Show(exception, fallbackToExceptionMessage ? exception.mainErrorMessage : null, args);

    public static Task Show(GraphQLExceptionTW exception, string? fallbackMessage, string[] args) =>
        exception.mainErrorCode is { } code ? Show(code, fallbackMessage, args) : Task.CompletedTask;

    public static Task Show(ErrorCode errorCode, params string[] args) => Show(errorCode, null, args);

    /// <summary>The fallback stands in for codes without a text of their own.</summary>
    public static Task Show(ErrorCode errorCode, string? fallbackMessage, string[] args) =>
        Open<ServerErrorPopup>(popup => popup.Init(errorCode, fallbackMessage, args), inTurn: true);

    /// <summary>Over whatever is open, for somebody who has just pressed a button.</summary>
    public static void ShowAtOnce(string reason) => Load<ServerErrorPopup>().message.text = reason;

    /// <summary>The text of the code; for codes without one what the server says itself, if anything.</summary>
    public static string? ReasonOf(GraphQLExceptionTW refusal)
    {
        var key = refusal.mainErrorCode is { } code ? GetMessageKey(code) : Keys.unspecified_error;
        if (key != Keys.unspecified_error) return key.Translate();
        return string.IsNullOrEmpty(refusal.mainErrorMessage) ? null : refusal.mainErrorMessage;
    }

    public void Init(ErrorCode errorCode, string? fallbackMessage, string[] args)
    {
        var key = GetMessageKey(errorCode);
        message.text = fallbackMessage != null && key == Keys.unspecified_error
            ? fallbackMessage
            : key.Translate([.. args.Select((text, i) => new TagTextPair($"{{param{i + 1}}}", text))]);
    }

    public static string GetMessageKey(ErrorCode errorCode)
    {
        var index = errorCode - FirstWithText;
        return index >= 0 && index < messageKeys.Length ? messageKeys[index] : Keys.unspecified_error;
    }
}
