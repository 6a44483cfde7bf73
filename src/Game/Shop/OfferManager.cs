namespace Game;

/// <summary>Where the purchase of a trade stands. It is kept in the <see cref="RuntimeStorage"/>.</summary>
public enum PurchaseState { None = 0, InProcess = 1, Completed = 2 }

/// <summary>The one way to take a trade, however it is paid.</summary>
public static class OfferManager
{
    const int AdTimeout = 5000;

    public static Player player => Player.instance;

    /// <summary>True when the player has got what the trade gives. Whatever stands in the way was told to him.</summary>
    public static async Task<bool> ManageTrade(Trade trade)
    {
        if (FindObstacle(trade) is { } reason)
        {
            Dialog.Show(Keys.Info, reason).Forget("why an offer can't be taken");
            return false;
        }
        if (await IsInProcess(trade)) return false;
        if (trade.cost_ad >= 1) return await TakeForAd(trade);
        if (trade.isIap) return await MakeIapTrade(trade);
        if (trade.type is TradeType.MINIGAME or TradeType.EMAIL_PROTECT_ACCOUNT or TradeType.SOCIALS) return await MakeTrade(trade);
        return trade.cost.resourcesNoNulls.Count > 0 && await ResourcesHandler.CheckEnoughResources(trade.cost)
            && await ConfirmSpendDialog.Show(trade, returnNameOfResourceType: true) && await MakeTrade(trade);
    }

    static string? FindObstacle(Trade trade)
    {
        if (trade.IsPurchaseLimitReached()) return Keys.You_reached_daily_limit_for_this_offer;
        if (trade.IsLimitFromDateReached()) return Keys.You_reached_limit_for_this_offer;
        var champEnergy = trade.reward.GetPositiveAmount(ResourceType.energy_champ);
        return trade.energyReward >= 1 && player.energy + trade.energyReward > player.totalMaxEnergyReward ? Full(ResourceType.energy)
            : champEnergy >= 1 && player.energy_champ + champEnergy > player.totalMaxEnergyChampReward ? Full(ResourceType.energy_champ)
            : null;

        static string Full(ResourceType type) =>
            Keys.you_already_have_enough_energy_spend_it_before_getting_more.Translate(("{resource}", type.GlyphNamed()));
    }

    /// <summary>One press is one purchase: the second one only hears that the first is on its way.</summary>
    static async Task<bool> IsInProcess(Trade trade)
    {
        if (GetState(trade) != PurchaseState.InProcess) return false;
        await Dialog.Show(Keys.Processing, Keys.Processed_purchase);
        return true;
    }

    static PurchaseState GetState(Trade trade) => RuntimeStorage.GetValue(GetStorageKey(trade), PurchaseState.None);
    static void SetState(Trade trade, PurchaseState state) => RuntimeStorage.SetValue(GetStorageKey(trade), state);

    public static string GetStorageKey(Trade trade) =>
        string.IsNullOrEmpty(trade.store_id) ? $"buy_state_trade_{trade.id_trade}" : trade.store_id;

    static async Task<bool> TakeForAd(Trade trade)
    {
        if (AccountLocalStorage.instance is { } account) account.lastAdSeenAt = ServerTime.UtcNow;
        var taken = await PlayRewardedAd(trade) && await MakeTrade(trade);
        await ServerApi.instance!.IncrementWatchedVideoRewardOnAuthClient();
        return taken;
    }

    static async Task<bool> PlayRewardedAd(Trade trade)
    {
        SetState(trade, PurchaseState.InProcess);
        try
        {
            return await AdsHandler.instance.PlayRewardedAd("Rewarded", AdTimeout).ShowLoadingBar(fadeInDuration: 0.3f);
        }
        finally
        {
            SetState(trade, PurchaseState.None);
        }
    }

    static async Task<bool> MakeTrade(Trade trade, bool showAfterPurchasePopup = false)
    {
        var success = false;
        SetState(trade, PurchaseState.InProcess);
        try
        {
            await ServerApi.instance!.MakeTradeAuthorized(trade.id_trade).ShowLoadingBar();
            var change = await Receive(trade);
            success = true;
            if (showAfterPurchasePopup) await AfterPurchasePopup.Show();
            RewardAnimator.instance?.Animate(change);
            if (trade is { energyReward: >= 1, gemCost: >= 1 }) await CountBoughtEnergy(trade.energyReward).Logged("bought energy");
            return true;
        }
        catch (GraphQLException error)
        {
            Log.Error($"MakeTrade id: {trade.id_trade}");
            EndIfOver(trade, error);
            GameCoreManager.instance?.RenewDay().Forget("the offers of the day");
            return Asking.Tell(error);
        }
        finally
        {
            SetState(trade, success ? PurchaseState.Completed : PurchaseState.None);
        }
    }

    /// <summary>Whether that is why it was refused. Then it isn't shown any longer.</summary>
    public static bool EndIfOver(Trade trade, GraphQLException refusal)
    {
        var isOver = refusal.errors?.FirstOrDefault()?.message == Keys.offer_is_over;
        if (isOver) trade.End();
        return isOver;
    }

    /// <summary>Buys what is sold in the store.</summary>
    public static async Task<bool> MakeIapTrade(Trade trade)
    {
        if (await IsInProcess(trade) || !await Store.Buy(trade)) return false;
        player.isPayer = true;
        var change = await Receive(trade);
        await AfterPurchasePopup.Show(trade);
        RewardAnimator.instance?.Animate(change);
        return true;
    }

    /// <summary>Gives the player here what the server has already given him. Returns what was won and, below zero, what was paid.</summary>
    static async Task<Transaction> Receive(Trade trade)
    {
        var change = trade.reward.Combine(trade.cost_ad >= 1 ? new() : trade.cost, asCost: true);
        trade.AddRecord();
        // At once: the next season can begin while he reads what he has bought.
        if (trade.store_id == SeasonRules.ClassicPass) player.currentSeasonPass.boughtClassic = true;
        if (trade.store_id == SeasonRules.TourPass) player.currentSeasonPass.boughtTour = true;
        // The server has done the trade, even where a part of it has just ended or doesn't fit any more.
        if (!PlayerResources.Apply(change, isAnimated: true))
            foreach (var item in change.resourcesNoNulls) PlayerResources.Apply(new Transaction([item]), isAnimated: true);
        // The server knows the new rider by an id of his own.
        if (trade.cyclistReward != null && await ConnectionLost.Try(ServerApi.instance!.GetPlayerCyclistsAuthorized) is { } cyclists)
            Cyclists.instance.Welcome(cyclists);
        return change;
    }

    static async Task CountBoughtEnergy(int amount)
    {
        var total = player.buy_resource_energy + amount;
        await ServerApi.instance!.SetAchievementAuthorized(AchievementType.buy_resource_energy, total);
        player.buy_resource_energy = total;
    }
}
