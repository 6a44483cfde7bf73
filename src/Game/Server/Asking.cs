namespace Game;

/// <summary>
/// The one way to ask the server from a button: no second press meanwhile, a bar when it takes long, and whatever goes wrong
/// is told and logged. The caller goes on only when all went well.
/// </summary>
public static class Asking
{
    /// <summary>The answer; null when there is none, or when it says no.</summary>
    /// <param name="refused">Tells the reason in a place of its own instead of a popup. Null when the server gives none.</param>
    public static async Task<T?> Ask<T>(this Group buttons, Func<Task<T>> request, Action<string?>? refused = null) where T : class?
    {
        T? answer = null;
        await buttons.Locked(async () => answer = Accepted(await LoadingBar.Show(request())), refused);
        return answer;
    }

    /// <summary>
    /// For several steps in a row. False when one failed, when something is under way already, or in a popup
    /// that closes: quick taps still reach its buttons.
    /// </summary>
    public static async Task<bool> Locked(this Group buttons, Func<Task> work, Action<string?>? refused = null)
    {
        if (!buttons.interactable || buttons.sceneObject.FindAbove<AbstractPopup>() is { state: not PopupState.Opened }) return false;
        buttons.interactable = false;
        try
        {
            await work();
            return true;
        }
        catch (Exception error)
        {
            return Tell(error, refused);
        }
        finally
        {
            if (buttons.Exists()) buttons.interactable = true;
        }
    }

    /// <summary>Where nobody waits at a button. Always false, as the result of whoever failed.</summary>
    public static bool Tell(Exception error, Action<string?>? refused = null)
    {
        if (error is ServerApi.SessionOver || ConnectionLost.Tell(error)) return false;
        var reason = (error as Refusal)?.reason;
        if (error is GraphQLException answer)
        {
            var refusal = new GraphQLExceptionTW(answer, logErorrs: true);
            (error, reason) = (refusal, ServerErrorPopup.ReasonOf(refusal));
        }
        Log.Exception(error);
        if (refused != null) refused(reason);
        else ServerErrorPopup.ShowAtOnce(reason ?? Keys.Unknown_error);
        return false;
    }

    /// <summary>Where the player waits for nothing more than a list: a failure is only logged.</summary>
    public static async Task<T?> OrNothing<T>(this Task<T?> request) where T : class
    {
        try
        {
            return await request;
        }
        catch (Exception error)
        {
            Log.Exception(error is GraphQLException refusal ? new GraphQLExceptionTW(refusal, logErorrs: true) : error);
            return null;
        }
    }

    /// <summary>Why the server refused, in the player's language; null when it gives no reason.</summary>
    public static string? Reason(this GraphQLException refusal) => refusal.errors?.FirstOrDefault()?.message?.TryTranslate();

    static T Accepted<T>(T answer) where T : class? => answer switch
    {
        null => throw new Refusal(null),
        BaseResponse { result: false } or BaseResponse { hasError: true } => throw new Refusal((answer as BaseResponse)!.error),
        _ => answer,
    };

    /// <summary>The answer came, and says no.</summary>
    sealed class Refusal(string? error) : Exception($"The server said no: {error ?? "it didn't say why"}")
    {
        public readonly string? reason = string.IsNullOrEmpty(error) ? null : error;
    }
}
