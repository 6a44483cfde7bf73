/*
 * Learns from the attribution SDK how the player came to the game and keeps the answer as
 * ReferrerData. Init checks consent, takes dummy data in the editor, and otherwise loads the
 * settings and starts the SDK with an AppsFlyerBehaviour as its receiver. The receiver passes the
 * SDK's JSON to HandleConversionData, which ends in Finish or, if it can't be read, in
 * HandleFailure. Both report through initDone, which is what a waiting caller should listen to.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Modules.GraphQL;

namespace Modules;

/// <summary>Where the player came from.</summary>
public sealed class ReferrerData
{
    /// <summary>
    /// These defaults stand when conversion data is turned off: an organic install, on its first
    /// launch, with no group.
    /// </summary>
    public bool organicInstall = true, isFirstLaunch = true;
    /// <summary>-1 without a campaign's group.</summary>
    public int groupId = -1;
}

public sealed class AppsFlyerConversionData
{
    /// <summary>
    /// What the JSON leaves out stays null, and the reader of these fields must decide what that
    /// means.
    /// </summary>
    public string? install_time, af_status, af_message, campaign, campaign_id, ad_id;
    public bool? is_first_launch, is_paid, is_fb, is_mobile_data_terms_signed;
}

public sealed class AppsFlyerSettings
{
    public string devKey = "", iOSAppId = "";
    public bool isDebug, getConversionData = true;
}

/// <summary>Receives what the attribution service reports. Without a network nobody advertises: every install is organic.</summary>
public class AttributionSdk
{
    public string id { get; } = RunningOn.deviceUniqueId;
    public string version => "local";
    public bool isDebug { get; set; }

    /// <summary>
    /// Calls back before it returns, so Init can be finished, with an organic install that is not a
    /// first launch, while Start is still running.
    /// </summary>
    public virtual void Start(string devKey, string? appId, AppsFlyerBehaviour? callbacks) =>
        callbacks?.onConversionDataSuccess("""{"af_status": "Organic", "is_first_launch": false}""");

    public virtual void Stop() { }
}

/// <summary>The calls that the attribution service makes.</summary>
public class AppsFlyerBehaviour
{
    public Action<string>? conversionDataReceived, conversionDataFailed;

    public virtual void onConversionDataSuccess(string conversionData)
    {
        ServiceLog.Info($"AppsFlyer.onConversionDataSuccess({conversionData})");
        conversionDataReceived?.Invoke(conversionData);
    }

    public virtual void onConversionDataFail(string error)
    {
        ServiceLog.Info($"AppsFlyer.onConversionDataFail({error})");
        conversionDataFailed?.Invoke(error);
    }

    public virtual void onAppOpenAttribution(string attributionData) =>
        ServiceLog.Info($"AppsFlyer.onAppOpenAttribution({attributionData})");
    public virtual void onAppOpenAttributionFailure(string error) => ServiceLog.Info($"AppsFlyer.onAppOpenAttributionFailure({error})");
}

/// <summary>Finds out by which campaign the player came. It is done when that is known.</summary>
public sealed partial class AppsFlyer(AttributionSdk? sdk = null, AppsFlyerSettings? settings = null) : Service, IDisposable
{
    public static AppsFlyer instance => field ??= new();
    public static string sdkVersion => instance.sdk.version;

    readonly AttributionSdk sdk = sdk ?? new();

    public ReferrerData? referrerData { get; private set; }
    public AppsFlyerBehaviour? appsFlyerObject { get; private set; }
    public string appsFlyerId => sdk.id;

    public override void Init(bool consentGathered)
    {
        if (!consentGathered)
        {
            initDone?.Invoke(this, false, "User has not seen consent dialogs. cannot initialize AppsFlyer");
            return;
        }
        ServiceLog.Info("AppsFlyer.Initialize()");
        if (RunningOn.isEditor)
        {
            ServiceLog.Warning(
                "Initializing AppsFlyer in editor. AppsFlyer will not be initialized and data will be taken from DummyEditorUserData");
            // The data may be null here. The service still counts as initialized, so readers of
            // referrerData must expect null even after a success.
            Finish(DummyEditorUserData.instance?.playerInfo.referrerData);
            return;
        }
        // Made before the SDK starts, because Start hands it over and may call it at once.
        appsFlyerObject = new() { conversionDataReceived = HandleConversionData, conversionDataFailed = HandleFailure };
        // Settings given to the constructor win; the asset is read only without them, and is then
        // kept for later calls.
        settings ??= SettingsAsset.Load<AppsFlyerSettings>(nameof(AppsFlyerSettings));
        if (settings == null) initDone?.Invoke(this, false, "AppsFlyerSettings could not be loaded");
        else if (settings.devKey.Length == 0) initDone?.Invoke(this, false, "AppsFlyerSettings does not contain a Dev Key");
        else Start(settings);
    }

    void Start(AppsFlyerSettings settings)
    {
        sdk.isDebug = settings.isDebug;
        // The app id is passed on iOS only. Null in place of the receiver means that no conversion
        // data will be reported.
        sdk.Start(settings.devKey, RunningOn.isIOS ? settings.iOSAppId : null, settings.getConversionData ? appsFlyerObject : null);
        // Nobody will report then, and somebody may wait.
        if (!settings.getConversionData) Finish(new());
    }

    void HandleConversionData(string json)
    {
        ServiceLog.Info($"AppsFlyer conversion data received: {json}");
        AppsFlyerConversionData? data;
        try
        {
            data = RecordJson.Read<AppsFlyerConversionData>(json);
        }
        catch (JsonException error)
        {
            // Text that can't be read is reported like a failure of the SDK, so that a waiting
            // caller still gets an answer.
            HandleFailure(error.Message);
            return;
        }
        // Anything missing counts as no: without af_status the install is not organic, and without
        // is_first_launch it is not a first launch. The match with "Organic" is exact, including
        // its case.
        Finish(new()
        {
            organicInstall = data?.af_status == "Organic", isFirstLaunch = data?.is_first_launch == true,
            groupId = GetGroupId(data?.campaign),
        });
    }

    void HandleFailure(string error) => initDone?.Invoke(this, false, $"AppsFlyer initialization failed: {error}");

    void Finish(ReferrerData? data)
    {
        // Set before initDone, so that a listener already finds the data.
        referrerData = data;
        initialized = true;
        initDone?.Invoke(this, true, null);
    }

    /// <summary>The number after "-g" at the end of a campaign's name, or -1.</summary>
    public static int GetGroupId(string? campaign) =>
        campaign != null && int.TryParse(Group.Match(campaign).Value, out var group) ? group : -1;

    /// <summary>
    /// "summer-g42" gives 42 and "summer-G7" gives 7. "summer-g" matches with no digits,
    /// "summer-g42-x" doesn't match, and a number too large for an int can't be parsed; all three
    /// end as -1.
    /// </summary>
    [GeneratedRegex("(?<=-[gG])[0-9]*$")]
    private static partial Regex Group { get; }

    public void Dispose()
    {
        sdk.Stop();
        appsFlyerObject = null;
    }
}
