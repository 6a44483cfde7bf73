/*
 * Fetches the push token of this device and forwards tokens and messages from PushSdk. Init needs
 * an initialized FirebaseService, then GetToken runs Attempt until one works or the retries are
 * used up. Attempt subscribes to the SDK, stores the token and reports success through initDone.
 * After that HandleToken and HandleMessage serve whatever the SDK raises, and notificationsAllowed
 * decides whether messages go further.
 */
using Modules.GraphQL;

namespace Modules;

public sealed record PushMessage(string from, string messageId);

/// <summary>Carries messages to this machine. Nobody sends any here, but it has an address like every other.</summary>
public class PushSdk
{
    public bool registersTokenOnInit { get; set; }
    public event Action<string>? tokenReceived;
    public event Action<PushMessage>? messageReceived;

    public virtual Task<string> GetToken() => Task.FromResult($"local-{RunningOn.deviceUniqueId}");

    public void Receive(string token) => tokenReceived?.Invoke(token);
    public void Receive(PushMessage message) => messageReceived?.Invoke(message);
}

/// <summary>Gets the address for messages, with some patience, and passes messages on while the player wants them.</summary>
public sealed class PushNotificationsService(PushSdk? sdk = null, FirebaseService? firebase = null) : Service
{
    public static PushNotificationsService instance => field ??= new();

    readonly PushSdk sdk = sdk ?? new();
    readonly FirebaseService firebase = firebase ?? FirebaseService.instance;

    public string? token { get; private set; }
    /// <summary>
    /// False at first, so messages are held back until AllowPushNotifications(true) is called.
    /// </summary>
    public bool notificationsAllowed { get; private set; }
    /// <summary>Further attempts after a failed one.</summary>
    public int initRetries { get; set; }
    public int retryDelayMilliseconds { get; set; } = 3000;
    /// <summary>
    /// Plain delegates, not events: assigning one replaces the former listener. Unsubscribe leaves
    /// them alone, so they survive a retry.
    /// </summary>
    public Action<string>? tokenReceived { get; set; }
    public Action<PushMessage>? messageReceived { get; set; }

    public void AllowPushNotifications(bool notifAllowed) => notificationsAllowed = notifAllowed;

    /// <summary>
    /// The caller can neither await this nor catch from it, so the outcome is told only through
    /// initDone.
    /// </summary>
    public override async void Init(bool consentGathered)
    {
        // It doesn't wait for Firebase. After this refusal Init has to be called again.
        if (!firebase.initialized)
        {
            initDone?.Invoke(this, false,
                "[Notifications] Cannot initialize PushNotificationsService because FirebaseService is not initialized");
            return;
        }
        try
        {
            await GetToken();
        }
        catch (Exception error)
        {
            // Somebody waits for the report, whatever went wrong.
            ServiceLog.Exception(error);
            initDone?.Invoke(this, false, $"[Notifications] Could not init: {error.Message}");
        }
    }

    async Task GetToken()
    {
        // With initRetries at 2 the attempts are 0, 1 and 2, with two pauses between them. At 0
        // there is one attempt and no pause.
        for (var attempt = 0; ; attempt++)
        {
            ServiceLog.Info($"[Notifications] Attempting init {attempt}");
            try
            {
                await Attempt();
                return;
            }
            catch (IdentityException error)
            {
                // Only an IdentityException is tried again; other exceptions go up to Init, which
                // reports the failure at once.
                ServiceLog.Error($"[Notifications] Init failed: {error.Message}");
                ServiceLog.Info("[Notifications] Removing set callbacks");
                // Keeps tokens and messages from coming in during the pause or after giving up.
                Unsubscribe();
                if (attempt >= initRetries)
                {
                    // Reported only after the last attempt, so a listener doesn't hear of failures
                    // that a retry may still mend.
                    initDone?.Invoke(this, false,
                        $"[Notifications] Could not init, FirebaseException: code {error.code} - {error.Message}");
                    return;
                }
            }
            ServiceLog.Info("Waiting 3 seconds and trying again!");
            await Task.Delay(retryDelayMilliseconds);
        }
    }

    async Task Attempt()
    {
        ServiceLog.Info("[Notifications] Subscribing callbacks");
        sdk.registersTokenOnInit = true;
        // Removing a handler that isn't there does nothing, while adding one twice would deliver
        // each message twice. This makes a repeated Init harmless.
        Unsubscribe();
        // Subscribed before the token is requested, so that one raised during the wait is not
        // missed.
        sdk.tokenReceived += HandleToken;
        sdk.messageReceived += HandleMessage;
        ServiceLog.Info("[Notifications] Getting token");
        // The token is stored before initDone is raised, so a listener can read it. If the request
        // throws, initialized is not set here.
        Keep(await sdk.GetToken());
        initialized = true;
        initDone?.Invoke(this, true, null);
    }

    void Unsubscribe()
    {
        sdk.tokenReceived -= HandleToken;
        sdk.messageReceived -= HandleMessage;
    }

    void Keep(string newToken)
    {
        token = newToken;
        // The token is passed on even when notifications are turned off; only messages are held
        // back.
        tokenReceived?.Invoke(newToken);
        if (!notificationsAllowed) ServiceLog.Info("[Notifications] Received token but user has notifications turned off");
    }

    void HandleToken(string newToken)
    {
        ServiceLog.Info("[Notifications] Received a token");
        Keep(newToken);
    }

    void HandleMessage(PushMessage message)
    {
        ServiceLog.Info($"[Notifications] Received message from {message.from} messageId: {message.messageId}");
        // A message that comes while notifications are off is dropped, not kept for later.
        if (notificationsAllowed) messageReceived?.Invoke(message);
        else ServiceLog.Info("[Notifications] Received message from firebase but user has notifications turned off");
    }
}
