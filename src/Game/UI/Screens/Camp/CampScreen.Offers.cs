/*
 * Fills the offers of the camp when the screen starts: ShowOffers reads the trades and sets the
 * daily gems, the banners, the event button and the button to other games. Banners wait in a
 * queue, and closing one calls for the next until it is empty. ShowEventPromo leaves its trade in
 * eventTrade, which a click on the event button opens. Build must have made the buttons first.
 */
namespace Game;

/// <summary>What is on offer at home: one banner at a time, something for the event, the gems of every day, and our other games.</summary>
partial class CampScreen
{
    const float BannerSeconds = 1, BannerPause = 2;
    static readonly TimeSpan promoPause = TimeSpan.FromHours(24);

    PushButton eventPromoButton, crossPromoButton, retentionButton;
    Plate retentionCounter, retentionGain;
    Queue<Trade> offersToShowAsBanners = [];
    Trade? eventTrade;

    void ShowOffers()
    {
        dailyRewardButton.isWanted = DailyReward.CanClaim() && dailyRewardButton.IsAvailable();
        var trades = GameCore.instance.trades;
        var snapshot = Trade.GetPlayerObject();
        if (trades.Find(static trade => trade.retention_days > 0) is { } daily)
        {
            ShowRetention(daily);
            // A greeting may sell it here.
            Follow(() => daily.purchased += ShowRetention, () => daily.purchased -= ShowRetention);
        }
        // MayShowBanner sifts first, so a show condition is evaluated just for the trades it lets
        // through. The shuffle gives the banners a random order in a visit.
        offersToShowAsBanners =
            new(trades.Where(MayShowBanner).Where(trade => trade.EvaluateShowCondition(snapshot)).Shuffle(GameCore.random));
        // Zero for both: the first banner stands at once, while later ones wait and fade in.
        ShowNextBanner(0, 0);
        ShowEventPromo(trades, snapshot);
        // Without an account storage the comparison is with null, hence false, and the button
        // stays hidden.
        crossPromoButton.active = Defs.game.cross_promo_active && CrossPromoPopup.hasSomething
            && AccountLocalStorage.instance?.crossPromoCampButtonLastSeen < ServerTime.UtcNow - promoPause;
    }

    static bool MayShowBanner(Trade trade) =>
        trade is { isOffer: true, isResourceType: false, isSpecialForPlayer: false, isWithinTimeBounds: true }
            && !trade.IsPurchaseLimitReached() && !trade.IsLimitFromDateReached()
        && !(AppLocalStorage.instance?.offerBannerClosedTimeStamps.TryGetValue(trade.id_trade, out var closed) == true
            && closed >= ServerTime.UtcNow.AddSeconds(-Defs.game.camp_hide_offer_timeout));

    /// <summary>Shows the next banner. Each offer comes once in a visit.</summary>
    void ShowNextBanner(float duration, float delay)
    {
        if (!offersToShowAsBanners.TryDequeue(out var trade)) return;
        var banner = MakeBanner(trade.type);
        bannerPlace.Add(banner.Fill());
        banner.Set(trade);
        banner.FadeIn(duration, delay);
        banner.closed += _ =>
        {
            // MayShowBanner reads this time and holds the trade back until camp_hide_offer_timeout
            // seconds have passed.
            AppLocalStorage.instance!.offerBannerClosedTimeStamps[trade.id_trade] = ServerTime.UtcNow;
            AppLocalStorage.Save();
            ShowNextBanner(BannerSeconds, BannerPause);
        };
    }

    static OfferBanner MakeBanner(TradeType type) => type switch
    {
        TradeType.CYCLIST or TradeType.UNIVERSAL_CYCLIST => new CyclistOfferBanner(),
        TradeType.SPECIAL_RED or TradeType.CHRISTMAS => new OfferBanner(Look.Red),
        TradeType.RETENTION => new OfferBanner(Look.Blue),
        TradeType.EMAIL_PROTECT_ACCOUNT => new ProtectAccountOfferBanner(),
        TradeType.MINIGAME => new BonusMinigameOfferBanner(),
        _ => new SpecialOfferBanner(),
    };

    /// <summary>Gems for every day: on which day the player is, and what it brings.</summary>
    void ShowRetention(Trade trade)
    {
        if (trade.record is not { purchased_at: { Count: > 0 } purchases } record) return;
        // Claims run on over all purchases, so the earlier ones are taken off as fully claimed: 37
        // claims, 2 purchases and 30 days give 37 - 30 * 1 = 7, shown as 7/30.
        var claimed = record.claimed_at is { } claims ? claims.Count - trade.retention_days * (purchases.Count - 1) : 0;
        retentionCounter.text = $"{claimed}/{trade.retention_days}";
        retentionGain.text = $"{trade.periodicGemsReward}{ResourceType.gems.Glyph()}";
    }

    void ShowEventPromo(List<Trade> trades, PlayerObject snapshot)
    {
        // Nobody is called to an event that isn't for him yet.
        var hasEvent = Worldmap.instance.roadmaps.Exists(
            static road => road.isEvent && road.GetAvailability() is (Roadmap.Availability.Available or Roadmap.Availability.NAStartTime));
        eventTrade = hasEvent
            ? trades.Find(trade => trade.category.type == CategoryType.EVENT_OFFERS && trade.EvaluateShowCondition(snapshot)) : null;
        // Hidden without a trade, which is what lets OnClickGoToEventTokensShop take eventTrade as
        // not null.
        eventPromoButton.active = eventTrade != null;
        eventLabel.Get<FeatureButton>()!.isWanted = hasEvent;
        if (Player.instance.GetMaxTemporaryResourceAmount(ResourceType.event_tokens_multiplier) == 2)
            eventPromoButton.icon = "eventTokensFour";
    }

    void OnClickGoToEventTokensShop() => ShopScreen.Open(eventTrade!);

    void OnClickCrossPromo()
    {
        CrossPromoPopup.Show().Forget();
        // Hidden now, and by the time stored next ShowOffers keeps it so for 24 hours.
        crossPromoButton.active = false;
        AccountLocalStorage.instance?.crossPromoCampButtonLastSeen = ServerTime.UtcNow;
    }
}
