namespace Game;

// An ad for more gold.
public sealed partial class WinPanel
{
    const int AdTimeout = 5000;

    /// <summary>Every few victories. Asking counts as one.</summary>
    public bool ShouldDisplayExtraGoldAd()
    {
        if (player.last_rewarded_video_datestamp < ServerTime.UtcNow.Date)
            (player.last_rewarded_video_datestamp, player.rewarded_videos_in_utcday) = (ServerTime.UtcNow, 0);
        if (player.rewarded_videos_in_utcday >= Defs.game.max_rewarded_videos_per_utcday) return false;
        return AccountLocalStorage.instance is { } account && ++account.gamesWonFromLastAdDisplay >= Defs.game.display_double_gold_ad_every;
    }

    public void OnClickExtraGoldAdReward() => WatchAd().Forget("an ad after a race");

    async Task WatchAd()
    {
        extraGoldAdButton.interactable = false;
        var rewarded = await AdsHandler.instance.PlayRewardedAd("Rewarded", AdTimeout).ShowLoadingBar(fadeInDuration: 0.3f);
        if (!rewarded)
        {
            if (extraGoldAdButton.Exists()) extraGoldAdButton.interactable = true;
            return;
        }
        if (player.abTestNoAds) await FlashWhite();
        player.rewarded_videos_in_utcday++;
        player.last_rewarded_video_datestamp = ServerTime.UtcNow;
        if (AccountLocalStorage.instance is { } account) account.lastAdSeenAt = ServerTime.UtcNow;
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

    void ShowMultiplier(Label goldText, int gold)
    {
        const float Aside = 50;
        goldText.text = Amount(gold, ResourceType.gold);
        var at = goldText.rectTransform;
        at.anchoredPosition += new Vector2(Aside, 0);
        adBonusRewardText.text = $"{extraAdRewardMultiplier}x";
        adBonusRewardText.active = true;
        adBonusRewardText.rectTransform.anchorMin = adBonusRewardText.rectTransform.anchorMax = at.anchorMin;
        adBonusRewardText.rectTransform.anchoredPosition = at.anchoredPosition - new Vector2(goldText.laidOut.Measure().Width / 2 + 90, 0);
        adBonusRewardText.Get<ScaleTween>()!.Play();
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.coins);
        goldText.Add(new Confetti().At(0, 0, 10, 10));
        // What the two make together: below them where another reward stands at their side.
        var sum = Kit.Line($"= {Amount(gold * extraAdRewardMultiplier, ResourceType.gold)}", Lettering.BigNumber.Sized(44), TextAlign.Left);
        goldText.Add(at.anchorMin.X == 0.5f ? sum.At(goldText.laidOut.Measure().Width / 2 + 166, 0, 300, 60) : sum.At(0, -70, 300, 60));
    }
}
