/*
 * Offers more gold for a watched ad on the victory panel and shows what it brought. Init asks
 * ShouldDisplayExtraGoldAd, which keeps the day's count of ads and the count of wins; a click then
 * leads through WatchAd to ExtraGoldAdRedeemed. The question and the reward share the player's
 * count and stamp, so both go by the server's clock in UTC.
 */
namespace Game;

// An ad for more gold.
public sealed partial class WinPanel
{
    const int AdTimeout = 5000;

    /// <summary>Every few victories. Asking counts as one.</summary>
    public bool ShouldDisplayExtraGoldAd()
    {
        // A stamp from 23:59 yesterday lies before today's midnight, so the count starts again at
        // 0; a stamp from any time today leaves it.
        if (player.last_rewarded_video_datestamp < ServerTime.UtcNow.Date)
            (player.last_rewarded_video_datestamp, player.rewarded_videos_in_utcday) = (ServerTime.UtcNow, 0);
        if (player.rewarded_videos_in_utcday >= Defs.game.max_rewarded_videos_per_utcday) return false;
        // A win is counted only once the daily limit has let it pass, and without an account the
        // answer is no.
        return AccountLocalStorage.instance is { } account && ++account.gamesWonFromLastAdDisplay >= Defs.game.display_double_gold_ad_every;
    }

    public void OnClickExtraGoldAdReward() => WatchAd().Forget("an ad after a race");

    async Task WatchAd()
    {
        extraGoldAdButton.interactable = false;
        var rewarded = await AdsHandler.instance.PlayRewardedAd("Rewarded", AdTimeout).ShowLoadingBar(fadeInDuration: 0.3f);
        if (!rewarded)
        {
            // The panel may be gone after the await, so the button is touched only while it
            // exists.
            if (extraGoldAdButton.Exists()) extraGoldAdButton.interactable = true;
            return;
        }
        if (player.abTestNoAds) await FlashWhite();
        player.rewarded_videos_in_utcday++;
        player.last_rewarded_video_datestamp = ServerTime.UtcNow;
        if (AccountLocalStorage.instance is { } account) account.lastAdSeenAt = ServerTime.UtcNow;
        // The panel shows the reward before the server is told, so the player doesn't wait for the
        // two calls.
        ExtraGoldAdRedeemed();
        await ServerApi.instance!.SetWatchedVidoeRewardInUtcDayAuthorized(player.rewarded_videos_in_utcday, AdWatchedType.TrackWin);
        await ServerApi.instance.IncrementWatchedVideoRewardOnAuthClient();
    }

    async Task FlashWhite()
    {
        if (this.Exists()) whiteFakeAdScreen.active = true;
        await Wait.Seconds(0.5f, Clock.Real);
        if (this.Exists()) whiteFakeAdScreen.active = false;
    }

    public void ExtraGoldAdRedeemed()
    {
        if (extraGoldAdButton.Exists()) ShowExtraGoldAd(false);
        var gold = reward.GetAmount(ResourceType.gold);
        if (goldRewardText.Exists() && gold != 0) ShowMultiplier(goldRewardText, gold);
        adWatched?.Invoke();
    }

    /// <summary>Over the tile's corner, and on its lower edge what the two make together.</summary>
    void ShowMultiplier(Label goldText, int gold)
    {
        goldText.text = Amount(gold, ResourceType.gold);
        adBonusRewardText.text = $"{extraAdRewardMultiplier}x";
        adBonusRewardText.active = true;
        adBonusRewardText.Get<ScaleTween>()!.Play();
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.coins);
        var sum = Kit.Chip(null, $"= {Amount(gold * extraAdRewardMultiplier, ResourceType.gold)}", framed: true);
        sum.style = sum.style.Sized(36);
        goldText.Add(adBonusRewardText.At(-46, 36, 170, 110, 0, 1), new Confetti().At(0, 0, 10, 10), sum.At(0, -30, 0, 62, 0.5f, 0));
    }
}
