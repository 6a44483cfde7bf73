/*
 * Connects the game to the push service and shows system messages of its own. Init subscribes the
 * handlers, starts the service and waits on a static flag that the handlers clear; a token also
 * sets gotToken, without which UpdateToken sends nothing to the server. SwitchOn takes this path
 * in order: permission, stored choice, Init, token. Watch stands apart from it and listens to the
 * energy generator and the delivery timers.
 */
namespace Game;

/// <summary>Messages that reach the player while he isn't playing.</summary>
public static class PushNotifications
{
    const int Retries = 2, RetryDelay = 2000;
    static bool initializing, gotToken;

    static PushNotificationsService service => PushNotificationsService.instance;

    public static string? token => service.token;

    /// <summary>Ends with the service's answer, whatever it is.</summary>
    public static async Task Init(bool allowNotifications)
    {
        // Taken off first, so a second Init, as from SwitchOn, leaves no handler subscribed twice.
        service.initDone -= HandleInitDone;
        service.tokenReceived -= HandleToken;
        service.messageReceived -= HandleMessage;
        service.initDone += HandleInitDone;
        service.tokenReceived += HandleToken;
        service.messageReceived += HandleMessage;
        (service.initRetries, service.retryDelayMilliseconds) = (Retries, RetryDelay);
        service.AllowPushNotifications(allowNotifications);
        // Set before the service starts: if the answer came within that call, setting it
        // afterwards would undo the handler's false, and the wait would not end.
        initializing = true;
        service.Init(Consent.HasCollectedConsent());
        await Wait.While(static () => initializing);
    }

    public static void AllowPushNotifications(bool enabled) => service.AllowPushNotifications(enabled);

    /// <summary>The player wants them.</summary>
    public static async Task SwitchOn()
    {
        if (!SystemPermissions.IsGranted(SystemPermissions.PostNotifications))
            SystemPermissions.Request(SystemPermissions.PostNotifications);
        AppLocalStorage.instance!.notificationsOn = true;
        await Init(true);
        UpdateToken().Forget();
        AppLocalStorage.instance!.notificationsWereInitialized = true;
    }

    public static async Task UpdateToken()
    {
        if (gotToken) await ServerApi.instance!.UpdateFcmTokenAuthorized(service.token!);
        else Log.Error("Trying to send token without having token");
    }

    static void HandleInitDone(object sender, bool success, string? error)
    {
        Log.Info($"FCM (PushNotifications) init successful - result {success}");
        service.initDone -= HandleInitDone;
        // Success counts as receiving the token, so UpdateToken can work without a separate
        // tokenReceived event.
        if (success) HandleToken(service.token!);
        else Log.Error($"Push notifications init failed. Error: {error}");
        initializing = false;
    }

    static void HandleToken(string received)
    {
        Log.Info("Got FCM token");
        // A token is enough to end the wait in Init, even before initDone.
        initializing = false;
        gotToken = true;
    }

    static void HandleMessage(PushMessage message) => Log.Info($"Got FCM notification message with id {message.messageId}");

    /// <summary>Nobody needs to be told what he sees.</summary>
    static void Tell(LocalText text)
    {
        if (service.notificationsAllowed && !Input.hasFocus) SystemMessage.Show(text);
    }

    /// <summary>What the player was promised. The game's server rests with the game, so the game itself tells it.</summary>
    internal static void Watch(PeriodicResourceGenerator energy)
    {
        energy.resourceGenerated += static (_, _, now, gained) =>
        {
            // With a maximum of 50, a gain from 49 to 50 is told, one from 40 to 41 isn't.
            if (gained > 0 && now >= Player.instance.totalMaxEnergy) Tell(Keys.Notification_energy);
        };
        // Needs TimekeeperManager.Init first, and holds for the delivery timekeeper of this
        // moment; the next Init puts another in its place.
        TimekeeperManager.instance.delivery!.timerFinished += static _ => Tell(Keys.Notification_truck);
    }
}
