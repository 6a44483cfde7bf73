namespace Game;

/// <summary>Claims the gift of the day: one for each day of the server's calendar, each the next of the chain.</summary>
public static class DailyReward
{
    /// <summary>The first gifts of a player need no ad.</summary>
    const int WithoutAd = 1;

    static Player player => Player.instance;

    public static bool CanClaim() => player.timestamp_daily_reward < ServerTime.UtcNow.Date;

    public static bool MustWatch() => player.currentSeasonPass is not ({ no_ads_daily_reward: true } or { no_ads_this_season: true })
        && player.pick_daily_rewards > WithoutAd;

    /// <summary>Claims the gift of the day. True when the player has it.</summary>
    public static async Task<bool> OnClickDaiyReward()
    {
        if (!MustWatch()) return await OnRewardEarnedShowPopup();
        AccountLocalStorage.instance?.lastAdSeenAt = ServerTime.UtcNow;
        var isEarned = await AdsHandler.instance.PlayRewardedAd().ShowLoadingBar(fadeInDuration: 0.3f);
        ServerApi.instance!.IncrementWatchedVideoRewardOnAuthClient().Forget("an ad");
        if (isEarned) return await OnRewardEarnedShowPopup();
        await Dialog.Show(Keys.Info, Keys.Patience_you_must_have, Keys.Ok);
        return false;
    }

    static async Task<bool> OnRewardEarnedShowPopup()
    {
        var session = ServerApi.instance;
        var reward = RewardOf(Defs.dailyChains.Find(static step => step.order == player.daily_chain_day + 1)!);
        if (!await Ask(reward)) return false;
        var days = Defs.dailyChains.Count;
        player.daily_chain_day = (Math.Clamp(player.daily_chain_day, 0, days - 1) + 1) % days;
        player.timestamp_daily_reward = ServerTime.UtcNow;
        TimekeeperManager.instance.miscellaneous!.SetDailyRewardTimer(player.timestamp_daily_reward);
        await PlayerResources.UntilRead(reward, DailyRewardPopup.Show(reward, player.daily_chain_day));
        // The game may have begun anew under the popup, with the gift.
        if (ServerApi.instance != session) return true;
        PlayerResources.Apply(reward, isAnimated: true);
        RewardAnimator.instance?.Animate(reward);
        player.pick_daily_rewards++;
        return true;
    }

    /// <summary>What a day brings this player: gold is for each of his levels.</summary>
    public static Transaction RewardOf(DailyChainDef step)
    {
        var reward = PlayerResources.ApplyConditions(new(step.resources.Select(static item => item.Clone())));
        if (reward.simpleResources.Find(static item => item.type == ResourceType.gold) is { } gold) gold.amount *= player.level;
        return reward;
    }

    static async Task<bool> Ask(Transaction reward)
    {
        try
        {
            await ServerApi.instance!.GetDailyRewardAuthorized(reward).ShowLoadingBar();
            return true;
        }
        catch (GraphQLException error)
        {
            var refusal = new GraphQLExceptionTW(error, logErorrs: true);
            Log.Exception(refusal);
            await Dialog.ShowAlert(Keys.Error, refusal.mainErrorMessage, Keys.Ok);
            return false;
        }
    }
}
