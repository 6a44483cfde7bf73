/*
 * Pays out the reward of a last merge and offers one more item for watching an ad. Init notes the
 * reward as unread and fills the widgets; Grant moves it into the player's resources, whichever
 * way the popup is closed. The extra item takes its own path through WatchAd and EarnReward and is
 * applied at once. Two flags keep either reward from being given twice, as several paths lead to
 * each of them.
 */
namespace Game;

/// <summary>What the last merge of an item pays, and an ad for one more item.</summary>
public sealed partial class FinalRewardPopup : AbstractPopup
{
    public enum AdMode { Available = 0, Claimed = 1, LimitReached = 2 }

    const int AdTimeout = 5000;

    Transaction resourceReward;
    MergeItemResource itemReward;
    Action<MergeItemResource>? rewardEarned;
    /// <summary>
    /// isRewardEarned guards the extra item and isClaimed the main reward; neither is ever set
    /// back.
    /// </summary>
    bool isRewardEarned, isClaimed;

    static Player player => Player.instance;
    /// <summary>
    /// False also when the player has no season pass, since the pattern doesn't match null.
    /// </summary>
    static bool hasNoAds => player.currentSeasonPass is { no_ads_this_season: true };

    /// <summary>Shows the reward of a last merge until the popup is closed.</summary>
    public static async Task Show(Transaction reward, MergeItemResource bonus, Action<MergeItemResource>? rewardEarned = null) =>
        await (await LoadGated<FinalRewardPopup>()).Init(reward, bonus, rewardEarned);

    public Task Init(Transaction reward, MergeItemResource bonus, Action<MergeItemResource>? rewardEarned)
    {
        (resourceReward, itemReward, this.rewardEarned) = (reward, bonus, rewardEarned);
        // Stays in unread from here until Grant or OnDestroyed takes it out.
        PlayerResources.unread.Add(reward);
        // Only the first simple resource is pictured, while Grant applies the whole reward.
        if (reward.simpleResources.FirstOrDefault() is { } shown)
        {
            rewardText.text = $"+{shown.amount:N0} <size=1.2em>{shown.type.Glyph()}</size>";
            icon.sprite = Icons.Get($"{shown.type}");
        }
        itemCard.Init(bonus.reward_type, bonus.level);
        SetAdPanelMode(ShouldDisplayExtraItemAd() ? AdMode.Available : AdMode.LimitReached);
        return WaitUntilGone();
    }

    /// <summary>So many a day, by the server's calendar.</summary>
    static bool ShouldDisplayExtraItemAd()
    {
        // Also starts a new day: if the last ad was at 23:50 and it is now 00:10 by the server's
        // clock, the count goes back to 0 before it is compared. Without this, yesterday's ads
        // would use up today's limit.
        if (player.last_rewarded_video_merge_datestamp < ServerTime.UtcNow.Date)
            (player.last_rewarded_video_merge_datestamp, player.rewarded_videos_merge_in_utcday) = (ServerTime.UtcNow, 0);
        // The limit itself is excluded: with a limit of 5, a count of 4 still allows an ad and 5
        // doesn't.
        return player.rewarded_videos_merge_in_utcday < Defs.game.max_rewarded_videos_merge_per_utcday;
    }

    /// <summary>
    /// Available shows the panel with its button, Claimed the panel without it, and LimitReached
    /// just the text that takes their place.
    /// </summary>
    public void SetAdPanelMode(AdMode mode)
    {
        adRewardInfoPanel.active = mode != AdMode.LimitReached;
        watchAdButton.active = mode == AdMode.Available;
        limitReachedText.active = mode == AdMode.LimitReached;
        watchAdButton.look = hasNoAds ? Look.Yellow : Look.Purple;
        watchAdButton.text = hasNoAds ? $"{TmpIcons.noAdCollect} {Keys.Collect}" : $"{TmpIcons.video} {Keys.Watch_ad}";
        adRewardInfoText.Say(mode == AdMode.Claimed ? Keys.Bonus_item_given : Keys.Watch_ad_for_merge_item_v2);
        if (mode == AdMode.LimitReached)
            limitReachedText.text = Keys.Ad_bonuses_per_day_claimed.Translate(("{number}", $"{player.rewarded_videos_merge_in_utcday}"))
                + $" {Keys.More_tomorrow}";
    }

    public void WatchAd() => inputGroup.Locked(async () =>
    {
        // Counted and reported before the ad is played, so an ad that is broken off uses up one of
        // the day's as well.
        player.rewarded_videos_merge_in_utcday++;
        player.last_rewarded_video_merge_datestamp = ServerTime.UtcNow;
        await ServerApi.instance!.SetWatchedVidoeRewardInUtcDayAuthorized(player.rewarded_videos_merge_in_utcday, AdWatchedType.FinalMerge);
        if (AccountLocalStorage.instance is { } account) account.lastAdSeenAt = ServerTime.UtcNow;
        // The item is given only if the ad call returns true. The counter below is raised in
        // either case.
        if (await AdsHandler.instance.PlayRewardedAd("Rewarded", AdTimeout).ShowLoadingBar(fadeInDuration: 0.3f)) EarnReward();
        await ServerApi.instance.IncrementWatchedVideoRewardOnAuthClient();
    }).Forget();

    /// <summary>The item lies on the board at once, so it is there also for somebody who ends the game before he claims.</summary>
    void EarnReward()
    {
        if (isRewardEarned) return;
        isRewardEarned = true;
        PlayerResources.Apply(itemReward);
        // The popup may be gone by the time the ad ends. The item is still applied and the
        // callback still called; just the panel is left alone.
        if (this.Exists()) SetAdPanelMode(AdMode.Claimed);
        rewardEarned?.Invoke(itemReward);
    }

    public void OnClickClaim() => Claim().Forget();

    async Task Claim()
    {
        if (isClaimed) return;
        // Granted before the ad, so the reward doesn't depend on how the ad goes.
        Grant();
        try
        {
            await AdsHandler.instance.PlayInterstitialAd("Interstitial", AdTimeout).ShowLoadingBar(fadeInDuration: 0.3f);
        }
        finally
        {
            // In a finally block so that the popup closes even if the ad fails. OnClickClose calls
            // Grant again, which does nothing the second time.
            if (this.Exists()) OnClickClose();
        }
    }

    /// <summary>The server has given it already: whoever goes back has it, too.</summary>
    public override void OnClickClose()
    {
        Grant();
        base.OnClickClose();
    }

    protected override void OnEnter() => OnClickClaim();

    protected override void OnDestroyed()
    {
        // Clears the entry also when the popup is destroyed without having been closed, so it
        // doesn't outlive the popup.
        PlayerResources.unread.Remove(resourceReward);
        base.OnDestroyed();
    }

    void Grant()
    {
        if (isClaimed) return;
        // Set before anything is applied, so a second call arriving meanwhile returns at once.
        isClaimed = true;
        PlayerResources.unread.Remove(resourceReward);
        PlayerResources.Apply(resourceReward, isAnimated: true);
        // The extra item is only added to the animation here, since EarnReward has already applied
        // it.
        RewardAnimator.instance?.Animate(isRewardEarned ? new([.. resourceReward.resources, itemReward]) : resourceReward,
            icon.rectTransform);
    }
}
