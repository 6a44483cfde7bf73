/*
 * Makes the content for each kind of board that GetBuildAction can choose. The methods return a
 * widget without placing it, which CreateSlot does afterwards; BuildOffer may return null, and
 * then the place gets no board. Two fields link them to the rest: eventRoadmap must have been set
 * by the choice just made, and availableTrades keeps the offers for the boards that follow.
 */
namespace Game;

partial class CommercialBuilder
{
    static Widget BuildSocial() => new VisitSocialsBanner().Fill();

    /// <summary>A page of the valley's newspaper.</summary>
    Widget BuildSpecialNews() => new Image(Skins.WhiteCard) { name = "News" }.Fill(-6, -6, -6, -6).With(
        Kit.Strip(Keys.News).At(14, 18, 0, 50, 0, 1),
        Kit.Text(news[GameCore.random.Next(news.Count)].TryTranslate(), Lettering.Label.Sized(27), TextAlign.Center).Fill(18, 34, 18, 20));

    Widget BuildEventAnouncement()
    {
        // The click uses this local, because the field is set again when the next place is
        // decided.
        var road = eventRoadmap!;
        var board = new Billboard(Look.Blue, () => WorldmapScreen.Open(road))
            .Say(Icons.Exists(road.label_img) ? road.label_img : "event", road.label.TryTranslate(), default);
        (board.footText.icon, board.footText.iconSize) = (Icons.GetRimmed("clock"), 36);
        // A road without an end leaves the foot of the board empty.
        if (road.end_time is { } end) board.footText.CountdownToTargetTime(end, TimeFormat.StringShort);
        return board;
    }

    static Widget BuildSeasonAnouncement() =>
        new Billboard(Look.Purple, SeasonPassScreen.Open).Say("seasonPass", Keys.New_season, Keys.Season_pass);

    static Widget BuildCrossPromo() =>
        Kit.Pressable(new Image(Skins.WhiteCard) { name = "Discover" }.With(new CrossPromoBanner().Fill(14, 14, 14, 22)),
            static () => CrossPromoPopup.Show().Forget()).Fill(-6, -6, -6, -6);

    /// <summary>A board with an offer of the shop; null where the player can take none.</summary>
    Widget? BuildOffer()
    {
        // Searched once per builder. An empty result is kept too, so later boards do not search
        // again.
        availableTrades ??= FindTrades();
        if (availableTrades.Count == 0) return null;
        var trade = availableTrades[GameCore.random.Next(availableTrades.Count)];
        // Shorten drops plus signs and surplus blanks, so "+100 +5" becomes "100 5"; if nothing
        // remains, the foot says Offer instead.
        if (trade.type != TradeType.MINIGAME)
            return new Billboard(Look.Purple, () => ShopScreen.Open(trade)).Say(Icons.Exists(trade.icon) ? trade.icon : "gift", trade.label,
                Shorten(trade.GetGainText()) is { Length: > 0 } gain ? gain : Keys.Offer);
        var button = Template.Make<BonusMinigameOfferButton>();
        button.Init(trade);
        button.Lay(OfferShape.Slim);
        return button.Fill();
    }

    /// <summary>Four goods stand side by side on a board.</summary>
    static string Shorten(string gain) => string.Join(' ', gain.Split([' ', '+'], StringSplitOptions.RemoveEmptyEntries));

    /// <summary>
    /// Leaves out trades that are bought up, out of their time, meant for resources or special to a
    /// player; the show condition is evaluated last, only for those still left.
    /// </summary>
    static List<Trade> FindTrades()
    {
        var player = Trade.GetPlayerObject();
        return GameCore.instance.trades.FindAll(
            trade => trade is { isOffer: true, isResourceType: false, isSpecialForPlayer: false, isWithinTimeBounds: true }
                && !trade.IsPurchaseLimitReached() && !trade.IsLimitFromDateReached() && trade.EvaluateShowCondition(player));
    }
}
