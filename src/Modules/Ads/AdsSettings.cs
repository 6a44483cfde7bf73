/*
 * Holds the settings for ads and lets a JSON text change some of them while the game runs. The
 * settings are loaded from an asset on first use and kept in one shared object.
 * UpdateConfigFromJSON parses a text and hands it to Update, which reads all values into locals
 * and only then assigns them to that object.
 */
using System.Text.Json;
using Modules.GraphQL;

namespace Modules;

public enum AdType { Rewarded, Interstitial }

/// <summary>One place for ads, with its names at the service that fills it.</summary>
public sealed class AdUnit
{
    public string adPlacementName = "";
    public AdType adType;
    public string adUnitIdAndroid = "", adUnitIdIos = "";
    public int preloadedCount;

    public string GetAdId() => adUnitIdAndroid;
}

public sealed class iOSAdNetwork
{
    public string name = "", id = "";
}

public sealed class AdReward(string adUnitId, string type, double amount) : EventArgs
{
    public string adUnitId { get; } = adUnitId;
    public string type { get; } = type;
    public double amount { get; } = amount;
}

public sealed class AdLoadException(string message, Exception? inner = null) : Exception(message, inner);

public sealed class AdsSettings
{
    static AdsSettings? loaded;

    public bool preloadRewarded, preloadInterstitials, automaticLoadOnFailedAd;
    public int failedLoadRetries;
    public AdUnit? testRewardAd, testInterstitialAd;
    public bool useTestAdUnitsInDevelopmentBuild = true;
    public List<AdUnit> adUnits = [];
    public string? skAdNetworkList;
    public List<iOSAdNetwork> adNetworks = [];

    /// <summary>
    /// Only a loaded object is kept. While loading gives null, each access tries again.
    /// </summary>
    public static AdsSettings? instance => loaded ??= SettingsAsset.LoadOrReport<AdsSettings>(nameof(AdsSettings));

    /// <summary>Takes over what the text names. What can't be read changes nothing.</summary>
    public static void UpdateConfigFromJSON(string json)
    {
        // Without settings there is nothing to change, and the text is dropped unparsed.
        if (instance is not { } settings) return;
        try
        {
            using var config = JsonDocument.Parse(json);
            settings.Update(config.RootElement);
        }
        catch (JsonException error)
        {
            ServiceLog.Error($"AdSettings json deserialization failed. Message: {json}. Exception: {error.Message}\n{error.StackTrace}");
        }
    }

    /// <summary>
    /// Only the keys read here can be changed by a text; failedLoadRetries, for one, keeps its
    /// value.
    /// </summary>
    void Update(JsonElement config)
    {
        // All is read before anything is set.
        var (rewarded, interstitials, automatic) = (Read("preloadRewarded", preloadRewarded),
            Read("preloadInterstitials", preloadInterstitials), Read("automaticLoadOnFailedAd", automaticLoadOnFailedAd));
        var (testReward, testInterstitial) = (Read("testRewardAd", testRewardAd), Read("testInterstitialAd", testInterstitialAd));
        var (units, networks) = (ReadAll("adUnits", adUnits), ReadAll("adNetworks", adNetworks));
        (preloadRewarded, preloadInterstitials, automaticLoadOnFailedAd) = (rewarded, interstitials, automatic);
        (testRewardAd, testInterstitialAd, adUnits, adNetworks) = (testReward, testInterstitial, units, networks);

        // A missing key gives back the present value, so {"preloadRewarded": true} leaves the
        // other settings as they are.
        T Read<T>(string key, T now) => config.TryGetProperty(key, out var value) ? RecordJson.Read<T>(value)! : now;

        // The entries stand in a list, or under names of their own.
        List<T> ReadAll<T>(string key, List<T> now)
        {
            // A list that is named replaces the old one whole, with no merging: [] empties it, and
            // a missing key keeps it.
            if (!config.TryGetProperty(key, out var entries)) return now;
            // For {"a": {...}, "b": {...}} the names a and b are dropped and the two values are
            // taken.
            var values = entries.ValueKind == JsonValueKind.Object ? entries.EnumerateObject().Select(entry => entry.Value)
                : entries.EnumerateArray();
            // The lazy query runs here, so an entry that can't be read throws before Update has
            // assigned anything.
            return [.. values.Select(value => RecordJson.Read<T>(value)!)];
        }
    }
}
