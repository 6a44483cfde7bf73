namespace Game;

/// <summary>Takes trades for the player.</summary>
public static partial class OfferManager
{
    static bool isBuying;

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
