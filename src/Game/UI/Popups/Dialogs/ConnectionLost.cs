using System.Net.Sockets;

namespace Game;

/// <summary>
/// Shows that the network failed, and decides what follows: Try runs the operation again, TryOnce gives up with an empty
/// result, TryOnceRethrow gives up on the network alone.
/// </summary>
public partial class ConnectionLost : AbstractDialog
{
    public static async Task Try(Func<Task> taskGenerator) => await Try(async () =>
    {
        await taskGenerator();
        return true;
    });

    public static async Task<T> Try<T>(Func<Task<T>> taskGenerator)
    {
        while (true)
        {
            try
            {
                return await taskGenerator();
            }
            catch (Exception error)
            {
                if (!await HandleException(error, canRetry: true)) throw;
            }
        }
    }

    public static async Task<bool> TryOnce(Task task) => await TryOnce(Succeed(task));

    public static async Task<T?> TryOnce<T>(Task<T> task)
    {
        try
        {
            return await task;
        }
        catch (Exception error)
        {
            await HandleException(error, canRetry: false);
            return default;
        }
    }

    public static async Task<T?> TryOnceRethrow<T>(Task<T> task)
    {
        try
        {
            return await task;
        }
        catch (Exception error)
        {
            if (!await HandleException(error, canRetry: false)) throw;
            return default;
        }
    }

    /// <summary>Any answer that is no success counts as the network's; what the server refuses with a reason does not.</summary>
    internal static bool IsNetworkFailure(Exception error) =>
        error is HttpRequestException or SocketException or TaskCanceledException { InnerException: TimeoutException };

    /// <summary>For whoever doesn't try again by himself. False when it wasn't the network.</summary>
    public static bool Tell(Exception error)
    {
        if (!IsNetworkFailure(error)) return false;
        HandleException(error, canRetry: false).Forget();
        return true;
    }

    internal static async Task<bool> HandleException(Exception error, bool canRetry, ConnectionLost? dialogInstance = null)
    {
        Log.Error($"Error executing task: {error}");
        if (!IsNetworkFailure(error)) return false;
        await MainThread.Switch();
        var dialog = dialogInstance.Exists() ? dialogInstance : Show(customRetryButtonText: canRetry ? null : Keys.Ok);
        dialog.state = PopupState.Opened;
        await dialog.WaitForInputAndClose();
        return true;
    }

    static ConnectionLost Show(string? customText = null, string? customRetryButtonText = null)
    {
        var dialog = LoadDialog<ConnectionLost>();
        dialog.Init(customText, customRetryButtonText);
        dialog.sceneObject.SurviveSceneLoads();
        return dialog;
    }

    void Init(string? customText, string? customRetryButtonText)
    {
        dialogText.text = string.IsNullOrEmpty(customText) ? Keys.No_internet : customText;
        firstButtonText.text = string.IsNullOrEmpty(customRetryButtonText) ? Keys.Retry : customRetryButtonText;
    }

    async Task WaitForInputAsync() => await Wait.Until(() => state != PopupState.Opened);

    async Task WaitForInputAndClose()
    {
        await WaitForInputAsync();
        animator!.SetTrigger(closeTrigger);
    }

    /// <summary>Whatever is pressed, it counts as the one press; who waits closes the dialog.</summary>
    protected override void OnClickButton(DialogButton button)
    {
        if (state == PopupState.Opened) state = PopupState.Closing;
    }

    static async Task<bool> Succeed(Task task)
    {
        await task;
        return true;
    }
}

/// <summary>The same, written behind the task.</summary>
public static class ConnectionLostExtensions
{
    public static Task<T> Try<T>(this Func<Task<T>> taskGenerator) => ConnectionLost.Try(taskGenerator);
    public static Task<bool> TryOnce(this Task task) => ConnectionLost.TryOnce(task);
    public static Task<T?> TryOnce<T>(this Task<T> task) => ConnectionLost.TryOnce(task);
    public static Task<T?> TryOnceRethrow<T>(this Task<T> task) => ConnectionLost.TryOnceRethrow(task);
}
