namespace GameCoreEngine;

/// <summary>One thing that the shop sells or gives, with what the player has bought of it.</summary>
public partial class Trade
{
    TradeDef tradeDef;

    public event Action<Trade>? purchased;
    public event Action<Trade>? claimed;
    /// <summary>Before its time.</summary>
    public event Action? ended;

    public Trade(TradeDef tradeDef) => Renew(tradeDef);

    /// <summary>Takes over the definition of the day: the reward and the time of the sale can change.</summary>
    public void Renew(TradeDef tradeDef)
    {
        // The player may have bought it while the definition was on its way.
        if (this.tradeDef?.record?.purchased_at is { } bought && bought.Count > (tradeDef.record?.purchased_at?.Count ?? 0))
            tradeDef.record = record;
        this.tradeDef = tradeDef;
        category = tradeDef.category ?? new() { id = -1, order = int.MaxValue };
        type = Enum.TryParse<TradeType>(tradeDef.type, ignoreCase: true, out var known) ? known : TradeType.NONE;
        cyclistReward = tradeDef.reward?.OfType<CyclistResource>().FirstOrDefault()?.cyclist;
        MarkOrigin(tradeDef.cost);
        MarkOrigin(tradeDef.reward);
        MarkOrigin(tradeDef.periodic_reward);
        adTrade = FindAdTrade();
        SetTimesForSpecialTrade();
    }

    /// <summary>Gold that was bought doesn't count as earned.</summary>
    static void MarkOrigin(List<Resource>? resources)
    {
        foreach (var resource in resources ?? []) resource.origin = ResourceOrigin.Trade;
    }

    /// <summary>The counter lies in the player's row, where a first one is added.</summary>
    AdTrade? FindAdTrade()
    {
        if (!hasAdLimitPerInterval) return null;
        var counters = Player.instance.ad_trades_claimed_per_interval ??= [];
        if (counters.Find(counter => counter.trade_id == id_trade) is { } known) return known;
        var added = new AdTrade { trade_id = id_trade };
        counters.Add(added);
        return added;
    }

    void SetTimesForSpecialTrade()
    {
        if (!tradeDef.isSpecialForUser) return;
        if (Player.instance.specialTradesForUser?.Find(special => special.tradeId == id_trade) is not { } times) return;
        startsAt = times.startTime;
        tradeDef.endsAt = times.endTime;
    }

    public int GetDailyCount() => TradeRules.DailyCount(tradeDef, ServerTime.UtcNow);
    public int GetCountFromDateLimit() => TradeRules.CountFromDateLimit(tradeDef);
    public int GetIntervalCount() => TradeRules.IntervalCount(adTrade, ServerTime.UtcNow);
    public int GetPurchaseCount() => hasAdLimitPerInterval ? GetIntervalCount() : GetDailyCount();
    public int GetPurchaseLimit() => hasAdLimitPerInterval ? ad_limit_per_interval : limit_per_day;

    public bool IsDailyLimitReached() => TradeRules.IsDailyLimitReached(tradeDef, ServerTime.UtcNow);
    public bool IsLimitFromDateReached() => TradeRules.IsLimitFromDateReached(tradeDef);
    public bool IsIntervalLimitReached() => TradeRules.IsIntervalLimitReached(tradeDef, adTrade, ServerTime.UtcNow);
    public bool IsPurchaseLimitReached() => TradeRules.IsPurchaseLimitReached(tradeDef, adTrade, ServerTime.UtcNow);

    public void AddRecord() => AddRecord(ServerTime.UtcNow);

    public void AddRecord(DateTime purchaseTime)
    {
        TradeRules.AddPurchase(tradeDef, adTrade, purchaseTime);
        purchased?.Invoke(this);
    }

    /// <summary>The server doesn't sell it any more. It may be back with the offers of another day.</summary>
    public void End()
    {
        tradeDef.endsAt = ServerTime.UtcNow;
        ended?.Invoke();
    }

    /// <summary>A periodic reward was taken.</summary>
    public void Claim()
    {
        if (record == null) return;
        (record.claimed_at ??= []).Add(ServerTime.UtcNow);
        claimed?.Invoke(this);
    }
}
