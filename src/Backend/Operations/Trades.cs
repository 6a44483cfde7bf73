namespace Backend;

/// <summary>The shop and the store.</summary>
partial class Operations
{
    const int MostOwned = 1_000_000_000;

    /// <summary>A trade lasts as long as the player was told when he saw it.</summary>
    List<TradeDef> trades => content.Trades(player.tradesSeen == default ? now.Date : player.tradesSeen);

    [Query]
    List<TradeDef> GetTrades()
    {
        player.tradesSeen = now.Date;
        foreach (var trade in trades)
        {
            trade.record = player.trades.GetValueOrDefault(trade.id);
            AdCounter(trade);
        }
        return [.. trades.Where(
            trade => trade.isSpecialForUser ? user.activeTrades.Exists(special => special.tradeId == trade.id) : !(trade.endsAt <= now))];
    }

    TradeDef Trade(int id)
    {
        var trade = trades.Find(trade => trade.id == id) ?? throw new Refusal(Keys.offer_is_over);
        trade.record = player.trades.GetValueOrDefault(id);
        return trade;
    }

    [Mutation]
    BaseResponse MakeTrade(int id)
    {
        var trade = Trade(id);
        if (trade.store_id != null) throw new Refusal("This is sold in the store.");
        var ads = RequireOnOffer(trade);
        if (trade.cost_ad < 1) Pay(trade.cost ?? []);
        GrantPurchase(trade, ads);
        return Done();
    }

    /// <summary>Refuses a trade that isn't on offer to this player at this moment. Returns the counter of its ads.</summary>
    AdTrade? RequireOnOffer(TradeDef trade)
    {
        var special = trade.isSpecialForUser ? user.activeTrades.Find(special => special.tradeId == trade.id) : null;
        if (trade.isSpecialForUser && special == null
            || !TradeRules.IsWithinTimeBounds(special?.startTime, special?.endTime ?? trade.endsAt, now))
            throw new Refusal(Keys.offer_is_over);
        // Whoever saw it days ago would pay for what has ended.
        if (trade.reward?.OfType<TemporaryResource>().Any(boost => !boost.IsValid(now)) == true) throw new Refusal(Keys.offer_is_over);
        RequireLevel(TradeRules.MinimumLevel(trade));
        var ads = AdCounter(trade);
        if (TradeRules.IsPurchaseLimitReached(trade, ads, now) || TradeRules.IsLimitFromDateReached(trade)
            || TradeRules.IsStillPaying(trade))
            throw new Refusal(Keys.you_reached_limit_for_this_offer, ErrorCode.MAX_CLAIMS_REACHED);
        return ads;
    }

    /// <summary>The counter of a trade that ads can buy only so often.</summary>
    AdTrade? AdCounter(TradeDef trade)
    {
        if (!TradeRules.HasAdLimitPerInterval(trade)) return null;
        var counters = user.ad_trades_claimed_per_interval ??= [];
        if (counters.Find(counter => counter.trade_id == trade.id) is { } known) return known;
        counters.Add(new() { trade_id = trade.id });
        return counters[^1];
    }

    void GrantPurchase(TradeDef trade, AdTrade? ads)
    {
        Grant(Bought(trade.reward));
        TradeRules.AddPurchase(trade, ads, now);
        player.trades[trade.id] = trade.record!;
    }

    /// <summary>Gold that was bought doesn't count as earned. A rider has the flag under which he was on offer: the player's.</summary>
    List<Resource> Bought(List<Resource>? reward)
    {
        var own = Copy(reward);
        foreach (var item in own) item.origin = ResourceOrigin.Trade;
        foreach (var rider in own.OfType<CyclistResource>())
            rider.cyclist.country = user.country is null or Countries.FALLBACK_COUNTRY ? CyclistNames.FALLBACK_COUNTRY : user.country;
        return own;
    }

    /// <summary>
    /// The store has sold something. It says so before it tells the game, which shows the purchase but reports nothing.
    /// Safe to repeat: a purchase is granted once.
    /// </summary>
    [Mutation]
    BaseResponse StorePurchase(string purchaseId, string productId)
    {
        var product = trades.Find(trade => trade.store_id == productId) ?? throw new Refusal("The store doesn't know this product.");
        if (!player.purchases.Add(purchaseId)) return Done();
        var trade = Trade(product.id);
        var ads = RequireOnOffer(trade);
        user.isPayer = true;
        if (productId == SeasonRules.ClassicPass) UpdatePass().boughtClassic = true;
        if (productId == SeasonRules.TourPass) UpdatePass().boughtTour = true;
        GrantPurchase(trade, ads);
        player.bonusRewards.FindLast(sprint => sprint.premiumTradeId == trade.id && !sprint.isPremiumPaid)?.isPremiumPaid = true;
        return Done();
    }

    /// <summary>What a bought trade pays on later days.</summary>
    [Mutation]
    BaseResponse ClaimTrade(int id)
    {
        var trade = Trade(id);
        if (trade.record == null || !TradeRules.CanRetentionBeClaimedToday(trade, now))
            throw new Refusal(Keys.return_tomorrow_to_claim_more_rewards, ErrorCode.MAX_CLAIMS_REACHED);
        Grant(Bought(trade.periodic_reward));
        (trade.record.claimed_at ??= []).Add(now);
        return Done();
    }

    /// <summary>Takes and gives signed amounts of plain resources: all of them, or none.</summary>
    [Mutation]
    BaseResponse MakeTransaction(List<Resource>? transaction, string description)
    {
        List<Resource> items = [.. (transaction ?? []).Where(item => item.amount != 0)];
        if (items.Exists(item => !item.type.IsSimpleResource() || item is TemporaryResource
            || item.type is ResourceType.event_tokens_multiplier or ResourceType.early_access_event))
            throw new Refusal("Only plain resources can be moved this way.");
        foreach (var same in items.GroupBy(item => item.type))
        {
            var change = same.Sum(item => (long)item.amount);
            if (Math.Abs(change) > MostCounted || ResourceRules.Amount(user, player.skillPoints, same.Key) + change > MostOwned)
                throw new Refusal("Nobody can carry so much.");
        }
        // They belong to the whole club.
        if (items.Exists(static item => item is { type: ResourceType.prestige_points, amount: < 0 })) RequireManager();
        RequireAgreed(description, type => items.Sum(item => item.type == type ? item.amount : 0));
        Pay(items.Where(item => item.amount < 0).Select(item => Item(item.type, -item.amount)));
        Give(items.Where(item => item.amount > 0));
        return Done();
    }

    /// <summary>Where the amounts follow from the definitions. A level's reward is paid once, also when the game asks again.</summary>
    void RequireAgreed(string description, Func<ResourceType, int> amount)
    {
        switch (description)
        {
            case "level_up":
                var reward = (amount(ResourceType.gold), amount(ResourceType.gems), amount(ResourceType.energy));
                var unpaid = content.levelUps.Where(def => def.level <= user.level && !player.paidLevels.Contains(def.level));
                var level = unpaid.FirstOrDefault(def => (def.gold, def.gems, def.energy) == reward);
                if (level == null) throw new Refusal(Keys.reward_already_claimed, ErrorCode.MAX_CLAIMS_REACHED);
                player.paidLevels.Add(level.level);
                player.owedMergeItems += level.merge_count;
                break;
            case "quick_energy_refill" when -amount(ResourceType.gems) < 3 * amount(ResourceType.energy):
            case "quick_energy_champ_refill" when -amount(ResourceType.gems) < 10 * amount(ResourceType.energy_champ):
                throw new Refusal(PriceHasChanged);
        }
    }

    /// <summary>The game reports a level first and asks for its reward then. If it was ended between the two, it won't ask again.</summary>
    void PayMissedLevels()
    {
        foreach (var level in content.levelUps.Where(def => def.level <= user.level && player.paidLevels.Add(def.level)))
        {
            Give(Item(ResourceType.gold, level.gold), Item(ResourceType.gems, level.gems), Item(ResourceType.energy, level.energy));
            player.owedMergeItems += level.merge_count;
        }
        DealOwedMergeItems();
    }

    /// <summary>
    /// Some offers are for one player at a time of his own, with some days between them. New ones come with his level; what he didn't
    /// take comes back when there is nothing new.
    /// </summary>
    void BeginSpecialTrade()
    {
        const int Days = 2, DaysBetween = 3;
        if (user.activeTrades.Exists(special => special.endTime > now.AddDays(-DaysBetween))) return;
        var next = trades.Where(trade => trade.isSpecialForUser && TradeRules.MinimumLevel(trade) <= user.level
            && !TradeRules.IsLimitFromDateReached(Trade(trade.id))).MinBy(LastOffered);
        if (next == null) return;
        user.activeTrades.RemoveAll(special => special.tradeId == next.id);
        user.activeTrades.Add(new() { tradeId = next.id, startTime = now, endTime = now.AddDays(Days) });

        DateTime LastOffered(TradeDef trade) => user.activeTrades.Find(special => special.tradeId == trade.id)?.endTime ?? default;
    }

    /// <summary>The game reports the number of ads itself.</summary>
    [Mutation]
    BaseResponse WatchedAd(string idUser)
    {
        RequireSelf(idUser);
        return Done();
    }
}
