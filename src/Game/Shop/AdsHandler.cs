/*
 * Plays rewarded and interstitial ads through Ads and counts the watched rewarded ones on the
 * server. Init starts the ad service; its answer reaches OnInit, which passes it on and, on
 * success, preloads a unit of each kind. Both play methods switch to the main thread, choose a
 * unit with FindUnit and hand it to Play, which limits the loading time. A watched rewarded ad
 * leads to ProcessSuccess, which may offer the season pass. An interstitial updates the time and
 * count that IsTimeForInterstitial reads.
 */
namespace Game;

/// <summary>When the player sees an ad, and whether he gets what was promised for it.</summary>
public sealed class AdsHandler
{
    const string defaultRewardedVariant = "Rewarded", defaultInterstitialVariant = "Interstitial";
    const int defaultRewardedTimeout = 5000, defaultInterstitialTimeout = 5000;
    /// <summary>Watched ads between two offers of the pass that ends them.</summary>
    const int AdsBetweenOffers = 5;

    public static AdsHandler instance => field ??= new();

    /// <summary>
    /// Minutes to wait before the next interstitial, indexed by interstitialsSeen: 2 after none, 3
    /// after one to three, 5 after four or more.
    /// </summary>
    readonly List<int> minutesBetweenAds = [2, 3, 3, 3, 5];
    int interstitialsSeen;

    public bool consentGathered { get; private set; }
    public InitDoneEventHandler? initDone { get; set; }

    public void Init(bool consentGathered)
    {
        this.consentGathered = consentGathered;
        // Subscribed before the call, so that an answer given during it isn't missed.
        Ads.instance.initDone += OnInit;
        Ads.instance.Init(consentGathered);
    }

    /// <summary>True when the player is to get his reward: also when no ad came in time.</summary>
    public async Task<bool> PlayRewardedAd(string variant = defaultRewardedVariant, int loadTimeoutMs = defaultRewardedTimeout)
    {
        await MainThread.Switch();
        // These players are rewarded without an ad, so no event is sent and the achievement
        // doesn't grow.
        if (Player.instance.abTestNoAds || Player.instance.currentSeasonPass?.no_ads_this_season == true) return true;
        if (FindUnit(AdType.Rewarded, variant) is not { } unit)
        {
            Log.Error($"Could not find rewarded variant: {variant}");
            return false;
        }
        Log.Info($"/ADS/ adUnitID:   {unit}");
        var shown = await Play(Ads.instance.PreloadRewarded, Ads.instance.ShowRewarded, unit, loadTimeoutMs);
        // A timeout gives the reward but skips the event and the count. An exception leaves the
        // result null, which ends in false on the next line.
        if (shown.timedOut) return true;
        if (shown.result != true) return false;
        Attribution.Event("sng_ad_view");
        // Not awaited, so neither the server's answer nor the dialog of the pass holds back the
        // reward.
        ProcessSuccess().Forget();
        return true;
    }

    /// <summary>Plays an ad between two screens, unless the last one was a moment ago.</summary>
    public async Task<bool> PlayInterstitialAd(string variant = defaultInterstitialVariant, int loadTimeoutMs = defaultInterstitialTimeout)
    {
        await MainThread.Switch();
        if (!IsTimeForInterstitial()) return false;
        if (FindUnit(AdType.Interstitial, variant) is not { } unit)
        {
            Log.Error($"Could not find interstitial variant: {variant}");
            return false;
        }
        Log.Info("Showing ad");
        // After a timeout or an exception the time and the count stay as they were, so the next
        // call may try again at once. A shown ad moves both, even when viewed is false.
        if ((await Play(Ads.instance.PreloadInterstitial, Ads.instance.ShowInterstitial, unit, loadTimeoutMs)).result is not { } viewed)
            return false;
        if (viewed) Attribution.Event("sng_ad_view");
        if (AccountLocalStorage.instance is { } seen) seen.lastAdSeenAt = ServerTime.UtcNow;
        interstitialsSeen++;
        return viewed;
    }

    public void UpdateGDPRConsent() => Consent.ShowPrivacyOptionsForm();

    public async Task<bool> ProcessSuccess()
    {
        await MainThread.Switch();
        var player = Player.instance;
        // The server is sent the new total, and the local count follows only when it accepts.
        var accepted = await ServerApi.instance!.SetAchievementAuthorized(AchievementType.watch_ads, player.watch_ads + 1);
        if (accepted) player.watch_ads++;
        if (ShouldOfferSeasonPass()) await OfferSeasonPass();
        return accepted;
    }

    void OnInit(object sender, bool success, string? message)
    {
        Ads.instance.initDone -= OnInit;
        initDone?.Invoke(sender, success, message);
        if (!success)
        {
            Log.Error($"Ads were not initialized.\nError: {message}");
            return;
        }
        if (FindUnit(AdType.Rewarded, "") is { } rewarded) Ads.instance.PreloadRewarded(rewarded).Forget();
        if (FindUnit(AdType.Interstitial, "") is { } interstitial) Ads.instance.PreloadInterstitial(interstitial).Forget();
        Log.Info("ADs initialized");
    }

    /// <summary>The unit of a kind with this name; the first one where none has it.</summary>
    static string? FindUnit(AdType type, string variant)
    {
        var units = AdsSettings.instance?.adUnits.FindAll(unit => unit.adType == type) ?? [];
        // An unknown variant falls back to the first unit of its kind, so a caller gets null when
        // the kind has no units at all.
        return (units.Find(unit => unit.adPlacementName == variant) ?? units.FirstOrDefault())?.GetAdId();
    }

    /// <summary>The result is null when nothing was shown.</summary>
    static async Task<(bool timedOut, bool? result)> Play(Func<string, Task> preload, Func<string, Task<bool>> show, string unit,
        int loadTimeoutMs)
    {
        try
        {
            AudioPlayer.PauseMusic();
            var delay = Task.Delay(loadTimeoutMs);
            await Task.WhenAny(preload(unit), delay);
            // WhenAny doesn't throw when the preload fails, so show is still tried then. If the
            // delay has run out too, the timeout wins. Showing itself has no time limit.
            return delay.IsCompleted ? (true, null) : (false, await show(unit));
        }
        catch (Exception error)
        {
            Log.Error($"Ad failed to load. Exception: {error}");
            return (false, null);
        }
        finally
        {
            AudioPlayer.UnpauseMusic();
        }
    }

    bool IsTimeForInterstitial()
    {
        if (Player.instance.isPayer || LocalDefs.instance.interstitialsAvailability?.isAvailable == false || minutesBetweenAds.Count == 0)
            return false;
        var gap = minutesBetweenAds[Math.Min(interstitialsSeen, minutesBetweenAds.Count - 1)];
        // With a gap of 2 and the last ad at 12:00, 12:02 is already late enough. Without account
        // storage there is nothing to wait for.
        return AccountLocalStorage.instance is not { } seen || seen.lastAdSeenAt.AddMinutes(gap) <= ServerTime.UtcNow;
    }

    static bool ShouldOfferSeasonPass()
    {
        // Watched ads 5, 10 and 15 pass this test. A missing availability counts as available.
        if (Player.instance.watch_ads % AdsBetweenOffers != 0 || LocalDefs.instance.seasonPassAvailability?.isAvailable == false)
            return false;
        if (Player.instance.currentSeasonPass is not { boughtPremium: false, boughtTour: false } || SeasonPass.ShouldWarnSeasonEnding())
            return false;
        return Defs.seasonRewards.Find(static reward => reward.type == "no_ads_this_season") is { } noAds
            && Defs.currentSeason.rewards_tour.Contains(noAds.id);
    }

    /// <summary>What the ad was watched for comes first.</summary>
    static async Task OfferSeasonPass()
    {
        await Wait.Seconds(1);
        await Wait.Until(static () => ScreenManager.instance != null && !AppStartPopupManager.IsBusy());
        var pressed = await Dialog.Show(Keys.No_ads, Keys.Season_pass_no_ads, Keys.Get_tour_season_pass);
        if (pressed == DialogButton.First) SeasonPassScreen.OpenAtTour();
    }
}
