namespace Game;

/// <summary>Says what the server said. A plain dialog, until it gets its own look.</summary>
public static partial class ServerErrorPopup
{
    public static Task Show(GraphQLExceptionTW error, bool fallbackToExceptionMessage = false) =>
        Dialog.ShowAlert(Keys.Error, fallbackToExceptionMessage && error.mainErrorMessage is { } message ? message.TryTranslate() : Keys.Unspecified_error);
}
