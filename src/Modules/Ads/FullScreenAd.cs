/*
 * Takes one full-screen ad of each kind through loading, showing and closing. GetAd creates or
 * joins the shared instance and waits for its load; ShowAd then shows it, waits until it is closed
 * and disposes of it. In between, events of the AdChannel drive the status: HandleLoaded makes the
 * ad Ready, and a dismissal or a failure leads to Close. Rewarded and Interstitial supply the
 * channel, the unit id and the texts, and decide what counts as a success.
 */
using Modules.GraphQL;

namespace Modules;

/// <summary>
/// An ad over the whole screen: loaded, shown once, and gone. There is one of each kind at a time, shared by all who ask.
/// </summary>
public abstract class FullScreenAd<T> where T : FullScreenAd<T>, new()
{
    public enum Status { Created, Loading, Ready, Showing, Closed }

    /// <summary>
    /// The first ends when loading is over, well or badly, the second when the ad is gone. Several
    /// callers can wait on the same one.
    /// </summary>
    readonly TaskCompletionSource loadEnded = new(), closed = new();

    /// <summary>
    /// A static member of a generic class exists once for each T, so a rewarded ad and an
    /// interstitial never displace each other.
    /// </summary>
    public static T? instance { get; private set; }

    public event Action<T>? adLoaded, rewardEarned;
    public string adUnitId { get; private set; } = "";
    public Status status { get; private set; }
    public bool isRewardEarned { get; private set; }

    protected abstract AdChannel channel { get; }
    protected abstract string fixedUnitId { get; }
    /// <summary>The kind of ad as the lines of the log call it.</summary>
    protected abstract string name { get; }
    protected abstract string loadFailedText { get; }
    protected abstract string openFailedText { get; }
    protected abstract string disposingText { get; }
    protected virtual bool result => isRewardEarned;
    protected bool wasDisplayed { get; private set; }

    T self => (T)this;

    /// <summary>The ad as soon as it is loaded, or null when none comes. The next call tries again then.</summary>
    public static async Task<T?> GetAd(string adUnitId)
    {
        // The id counts only for the caller who creates the ad. Whoever comes later shares that
        // ad, whatever id they pass.
        var ad = instance ??= new T { adUnitId = adUnitId };
        // Load sets Loading before it returns, so a second caller waits instead of loading again.
        if (ad.status == Status.Created) ad.Load(adUnitId);
        if (ad.status == Status.Loading) await ad.loadEnded.Task;
        if (ad.status == Status.Ready) return ad;
        // Clearing the closed ad lets the next call start afresh. Another waiter may have done so
        // already, and a newer instance must not be touched.
        if (ad.status == Status.Closed && ad == instance) ad.Dispose();
        return null;
    }

    /// <summary>Shows the ad. True when it was watched to its end.</summary>
    public async Task<bool> ShowAd()
    {
        if (status is Status.Created or Status.Loading) return false;
        // The channel is asked for the fixed id, though loading used the id given to GetAd.
        // AdChannel keeps ready ads by id, so there an ad loaded under another id is closed
        // unseen.
        if (status == Status.Ready && channel.IsReady(fixedUnitId))
        {
            ServiceLog.Info($"[ADS] Showing the {name} ad");
            // Set before Show, which may report a failure before it returns. Set afterwards, it
            // would overwrite Closed.
            status = Status.Showing;
            channel.Show(fixedUnitId);
        }
        // An ad that the service no longer holds would never be closed by anybody.
        else if (status == Status.Ready) Close();
        // Passes at once if the ad is closed already. A second caller during the show waits for
        // the same end.
        await closed.Task;
        Dispose();
        return result;
    }

    public void Dispose()
    {
        // Repeated calls do nothing, so each waiter in ShowAd may call this.
        if (instance != this) return;
        ServiceLog.Info(disposingText);
        (adLoaded, rewardEarned) = (null, null);
        // The channels outlive the ad. Without this they would keep it in memory, and it would
        // react to the events of its successors.
        channel.loaded -= HandleLoaded;
        channel.loadFailed -= HandleLoadFailed;
        UnsubcribeFromAdEvents();
        instance = null;
    }

    void Load(string unitId)
    {
        status = Status.Loading;
        ServiceLog.Info($"[ADS] Loading the {typeof(T).Name} ad");
        channel.loaded += HandleLoaded;
        channel.loadFailed += HandleLoadFailed;
        channel.Load(unitId);
    }

    void HandleLoaded(string? unitId, string? info)
    {
        // The channel is shared, and a report that comes when this ad is no longer loading must
        // not make it Ready again.
        if (status != Status.Loading) return;
        if (unitId == null || info == null)
        {
            ServiceLog.Error(loadFailedText);
            Close();
            return;
        }
        adUnitId = unitId;
        SubscribeToAdEvents();
        // Status goes first, because ending the task can run the waiting GetAd at once, and that
        // looks at the status.
        status = Status.Ready;
        loadEnded.TrySetResult();
        adLoaded?.Invoke(self);
    }

    void SubscribeToAdEvents()
    {
        channel.revenuePaid += HandleRevenue;
        channel.clicked += HandleClicked;
        channel.displayed += HandleDisplayed;
        channel.hidden += HandleHidden;
        channel.displayFailed += HandleDisplayFailed;
        channel.rewardReceived += HandleReward;
    }

    void UnsubcribeFromAdEvents()
    {
        channel.revenuePaid -= HandleRevenue;
        channel.clicked -= HandleClicked;
        channel.displayed -= HandleDisplayed;
        channel.hidden -= HandleHidden;
        channel.displayFailed -= HandleDisplayFailed;
        channel.rewardReceived -= HandleReward;
    }

    void HandleRevenue(double revenue, string country) =>
        ServiceLog.Info($"[ADS] {name} ad paid with value: {revenue} and with country code: {country}");
    void HandleClicked(string unitId) => ServiceLog.Info($"[ADS] {name} ad with ID:{unitId} was clicked");

    void HandleDisplayed()
    {
        wasDisplayed = true;
        ServiceLog.Info($"[ADS] {name} ad displayed");
    }

    void HandleHidden()
    {
        ServiceLog.Info($"[ADS] {name} ad dismissed");
        // A reward has to arrive before this, since closing lets ShowAd read its result.
        // AdChannel.Show keeps that order.
        Close();
    }

    void HandleDisplayFailed(string error)
    {
        // AdChannel raises displayed before the panel has run, so a panel that throws must take
        // the mark back, or an interstitial would count as viewed.
        wasDisplayed = false;
        ServiceLog.Info($"[ADS] {name} ad failed to display with error code: {error}");
        Close();
    }

    void HandleLoadFailed(string error)
    {
        ServiceLog.Error($"{openFailedText}{error}");
        Close();
    }

    void HandleReward()
    {
        ServiceLog.Info("[ADS] Reward earned");
        isRewardEarned = true;
        rewardEarned?.Invoke(self);
    }

    void Close()
    {
        status = Status.Closed;
        // Usually ended long ago by HandleLoaded; the Try form makes a second ending harmless.
        loadEnded.TrySetResult();
        closed.TrySetResult();
    }
}

/// <summary>Brings the player something when it is watched to its end.</summary>
public sealed class Rewarded : FullScreenAd<Rewarded>
{
    public const string RewardedAdUnitId = "7a1c0e52b94d3f68";

    protected override AdChannel channel => AdsSdk.rewarded;
    protected override string fixedUnitId => RewardedAdUnitId;
    protected override string name => "Rewarded";
    protected override string loadFailedText => "[ADS] Rewarded ad failed to load";
    protected override string openFailedText => "[ADS] Rewarded ad failed to open full screen content with error: ";
    protected override string disposingText => "[ADS] Disposing rewarded ad";
}

/// <summary>Comes between two screens. Shown at all, it counts as viewed.</summary>
public sealed class Interstitial : FullScreenAd<Interstitial>
{
    public const string IntestitialAdUnitId = "c3905fd1e6287ba4";

    protected override AdChannel channel => AdsSdk.interstitial;
    protected override string fixedUnitId => IntestitialAdUnitId;
    protected override string name => "Intestitial";
    protected override string loadFailedText => "[ADS] Interstitial ad failed to load an ad";
    protected override string openFailedText => "[ADS] Interstitial ad failed to open full screen content with error: ";
    protected override string disposingText => "[ADS] Disposing Interstitial ad.";
    /// <summary>
    /// If the panel answers false, the channel raises displayed and hidden but no reward: an
    /// interstitial gives true here, where a rewarded ad gives false.
    /// </summary>
    protected override bool result => wasDisplayed;
}
