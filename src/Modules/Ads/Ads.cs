/*
 * Starts the ad SDK once consent is there, and loads and shows both kinds of ads through
 * FullScreenAd. Init either reports a refusal through initDone or starts AdsSdk, whose initialized
 * event leads to the report of success. A show takes the shared ad from GetAd, waits until it is
 * closed, and then begins loading the next one, so that a later show can find it ready.
 */
using Modules.GraphQL;

namespace Modules;

/// <summary>Loads and shows ads. When one may be shown, and what it is worth, others decide.</summary>
public sealed class Ads : Service
{
    public static Ads instance => field ??= new();

    public bool consentGathered { get; private set; }
    public AdsSettings? adsSettings { get; private set; }

    public override void Init(bool consentGathered)
    {
        if (!consentGathered || !Consent.IsConsentFlowCompleted())
        {
            initDone?.Invoke(this, false, consentGathered
                ? "[ADS] User has not completed consent flow.\nAds not initialized"
                : "[ADS] User has not seen consent dialogs.\nAds not initialized");
            return;
        }
        this.consentGathered = consentGathered;
        adsSettings = AdsSettings.instance;
        // Subscribed before Initialize, because the event is not repeated for a late listener.
        AdsSdk.initialized += HandleInitialized;
        (AdsSdk.hasUserConsent, AdsSdk.doNotSell) = (true, false);
        AdsSdk.Initialize();
    }

    void HandleInitialized()
    {
        AdsSdk.initialized -= HandleInitialized;
        ServiceLog.Info("[ADS] The SDK is initialized");
        initialized = true;
        initDone?.Invoke(this, true, "[ADS] Local sponsors loaded");
    }

    public Task PreloadRewarded(string adUnitId) => Rewarded.GetAd(adUnitId);
    public Task PreloadInterstitial(string adUnitId) => Interstitial.GetAd(adUnitId);
    public Task<bool> ShowRewarded(string adUnitId) => Show<Rewarded>(adUnitId);
    public Task<bool> ShowInterstitial(string adUnitId) => Show<Interstitial>(adUnitId);
    public void GatherConsent() => Consent.GatherGoogleConsent();

    static async Task<bool> Show<T>(string adUnitId) where T : FullScreenAd<T>, new()
    {
        try
        {
            // Null means that no ad came or that the shared one is already showing. The caller
            // gets an exception then, while false is kept for an ad that closed without counting.
            var ad = await FullScreenAd<T>.GetAd(adUnitId) ?? throw new AdLoadException("Ad failed to Load");
            return await ad.ShowAd();
        }
        finally
        {
            LoadNext<T>(adUnitId);
        }
    }

    /// <summary>
    /// Nobody awaits this, so an exception that left it would go unhandled.
    /// </summary>
    static async void LoadNext<T>(string adUnitId) where T : FullScreenAd<T>, new()
    {
        try
        {
            await FullScreenAd<T>.GetAd(adUnitId);
        }
        catch (Exception error)
        {
            ServiceLog.Exception(error);
        }
    }
}
