namespace Game;

/// <summary>Takes trades for the player.</summary>
public static partial class OfferManager
{
    static bool isBuying;

    /// <summary>The one way to take a trade. So far these are what the store sells and what is free.</summary>
    public static async Task<bool> ManageTrade(Trade trade)
    {
        if (trade.IsPurchaseLimitReached() || trade.IsLimitFromDateReached())
        {
            Dialog.Show(Keys.Info, Keys.You_reached_daily_limit_for_this_offer).Forget();
            return false;
        }
        if (trade.isIap) return await MakeIapTrade(trade);
        return trade.type is TradeType.MINIGAME or TradeType.EMAIL_PROTECT_ACCOUNT or TradeType.SOCIALS && await MakeTrade(trade);
    }

    static async Task<bool> MakeTrade(Trade trade)
    {
        if (isBuying) return false;
        isBuying = true;
        try
        {
            await ServerApi.instance!.MakeTradeAuthorized(trade.id_trade).ShowLoadingBar();
        }
        catch (Exception error)
        {
            return Asking.Tell(error);
        }
        finally
        {
            isBuying = false;
        }
        trade.AddRecord();
        PlayerResources.Apply(trade.reward, isAnimated: true);
        RewardAnimator.instance?.Animate(trade.reward);
        return true;
    }

    /// <summary>Pays for a trade in the store and hands out what it gives.</summary>
    public static async Task<bool> MakeIapTrade(Trade trade)
    {
        if (isBuying) return false;
        isBuying = true;
        try
        {
            if (!await Store.Buy(trade)) return false;
        }
        finally
        {
            isBuying = false;
        }
        Player.instance.isPayer = true;
        trade.AddRecord();
        if (trade.reward is not { resources.Count: > 0 } reward) return true;
        PlayerResources.Apply(reward, isAnimated: true);
        RewardAnimator.instance?.Animate(reward);
        return true;
    }
}
