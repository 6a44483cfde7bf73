/*
 * Collects the answers of Facebook, AppsFlyer, the game service and the advertising id into one
 * PlayerInfo. Init subscribes to the services and starts them; each handler sets its flag and
 * calls FinishWhenComplete, so the order of the answers doesn't matter. A game service that fails
 * still counts as an answer, whereas a failure of either of the other two is reported at once as a
 * failure of the whole.
 */
using Modules.GraphQL;

namespace Modules;

/// <summary>All that the services know of the player.</summary>
public sealed class PlayerInfo
{
    public ReferrerData? referrerData;
    public PlayerSocialInfo? socialInfo;
    public string advertisingId = "", deviceUniqueId = "";
}

/// <summary>For development: answers in place of the real services.</summary>
public sealed class DummyEditorUserData
{
    static DummyEditorUserData? loaded;

    public bool supplyFakeGameServiceData;
    public PlayerInfo playerInfo = new();

    /// <summary>
    /// Only a successful load is remembered: while the settings are missing, each access tries
    /// again and logs again.
    /// </summary>
    public static DummyEditorUserData? instance => loaded ??= SettingsAsset.LoadOrReport<DummyEditorUserData>(nameof(DummyEditorUserData));
}

/// <summary>Asks every service who the player is. It is done when all have answered.</summary>
public sealed class PlayerIdentification(GameService? gameService = null) : Service
{
    /// <summary>
    /// gsLoggedIn isn't waited for; it only decides whether social info is read at the end.
    /// </summary>
    bool fbInitialized, afInitialized, gsInitDone, gsLoggedIn, haveAdvertisingId;
    string advertisingId = "";
    FacebookSDK facebookSDK = null!;
    AppsFlyer appsFlyer = null!;
    PlayerInfo? info;

    public GameService? gameService { get; } = gameService;

    public PlayerInfo? playerInfo
    {
        get
        {
            if (!initialized) ServiceLog.Error("Accessing PlayerInfo without initialization done");
            return info;
        }
    }

    public override void Init(bool consentGathered)
    {
        (facebookSDK, appsFlyer) = (FacebookSDK.instance, AppsFlyer.instance);
        // No desktop has an advertising identifier; an empty one lets the identification end.
        ReceiveAdvertisingId("", trackingEnabled: false, null);
        // Checked before the handlers are added, so this exit leaves none on the shared instances.
        if (gameService == null)
        {
            initDone?.Invoke(this, false, "No Game Service found (did you forget to include Google Play Games?)");
            return;
        }
        // All handlers go on before the first Init, since a service may answer inside it. With the
        // base SocialSdk and consent, Facebook does so, and the log then shows FB True, AF False,
        // GS False, AID True.
        facebookSDK.initDone += HandleFacebook;
        appsFlyer.initDone += HandleAppsFlyer;
        gameService.initDone += HandleGameService;
        facebookSDK.Init(consentGathered);
        appsFlyer.Init(consentGathered);
        gameService.Init(consentGathered);
    }

    void ReceiveAdvertisingId(string id, bool trackingEnabled, string? error)
    {
        if (!string.IsNullOrEmpty(error))
        {
            ServiceLog.Error($"Error getting advertising ID: advertisingId {id}, trackingEnabled: {trackingEnabled}, errorMsg: {error}");
            return;
        }
        (advertisingId, haveAdvertisingId) = (id, true);
        FinishWhenComplete();
    }

    void HandleGameService(object sender, bool success, string? error)
    {
        // Each handler removes itself first, so a later Init of the same service doesn't reach
        // this object.
        gameService!.initDone -= HandleGameService;
        (gsInitDone, gsLoggedIn) = (true, success);
        ServiceLog.Info(success ? "PlayerIdentification initialized GameService correctly" : $"GameService did not sign in: {error}");
        FinishWhenComplete();
    }

    void HandleFacebook(object sender, bool success, string? error)
    {
        facebookSDK.initDone -= HandleFacebook;
        if (success) fbInitialized = true;
        Continue(sender, success, error, nameof(FacebookSDK));
    }

    void HandleAppsFlyer(object sender, bool success, string? error)
    {
        appsFlyer.initDone -= HandleAppsFlyer;
        if (success) afInitialized = true;
        Continue(sender, success, error, nameof(AppsFlyer));
    }

    void Continue(object sender, bool success, string? error, string service)
    {
        if (!success)
        {
            // Passes on the service as sender, not this object. The flag of that service stays
            // false, so the other answers can't complete the identification afterwards.
            initDone?.Invoke(sender, false, error);
            return;
        }
        ServiceLog.Info($"PlayerIdentification initialized {service} correctly");
        FinishWhenComplete();
    }

    void FinishWhenComplete()
    {
        // Keeps a late answer from building the info again and reporting success twice.
        if (initialized) return;
        if (!(fbInitialized && afInitialized && gsInitDone && haveAdvertisingId))
        {
            ServiceLog.Info($"PlayerIdentification (FB {fbInitialized}, AF {afInitialized}, GS {gsInitDone}, AID {haveAdvertisingId})");
            return;
        }
        ServiceLog.Info("PlayerIdentification initialized!");
        // The info is filled before initialized is set, so a handler of initDone can read
        // playerInfo without the error that its getter logs.
        info = new()
        {
            referrerData = appsFlyer.referrerData, socialInfo = gsLoggedIn ? gameService!.playerSocialInfo : null,
            advertisingId = advertisingId, deviceUniqueId = RunningOn.deviceUniqueId,
        };
        initialized = true;
        initDone?.Invoke(this, true, null);
    }
}
