using System.Text;

namespace Game;

/// <summary>What a trade gives and what it costs, each as a line of text.</summary>
public static class TradeHelper
{
    /// <param name="vertical">Each resource on a line of its own.</param>
    /// <param name="returnOldGainReward">The amount before the offer; only for trades that have one.</param>
    public static string GetGainText(
        this Trade trade, bool vertical = false, bool returnNameOfResourceType = false, bool returnOldGainReward = false)
    {
        var text = new StringBuilder();
        var (reward, periodic) = (trade.reward.resources, trade.rewardPeriodic.simpleResources);
        var end = vertical ? "\n" : "";
        for (var i = 0; i < reward.Count; i++)
        {
            if (reward[i] is not { type: not (ResourceType.cyclist or ResourceType.early_access_event) } item) continue;
            if (item.type == ResourceType.event_tokens_multiplier)
                text.Append($"{item.amount}x{item.type.Glyph()} {Keys.earning.Translate()}{end}");
            else
            {
                var amount = returnOldGainReward ? trade.oldReward : item.amount;
                amount += (periodic.Find(other => other.type == item.type)?.amount ?? 0) * Math.Max(trade.retention_days, 1);
                text.Append(trade.retention_days < 1 ? "+" : Keys.total.Translate() + "   ");
                text.Append($"{amount:N0}{item.type.Glyph(item is TemporaryResource)} ");
                text.Append($"{(returnNameOfResourceType ? item.type.NameInText() : "")} {end}");
            }
            if (i < reward.Count - 1) text.Append(' ');
        }
        return text.ToString().SubstituteSprites();
    }

    /// <summary>For a gain that doesn't stand alone in its line, or that is written large.</summary>
    public static string CloseGaps(string gain) => string.Join(' ', gain.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    /// <summary>By its name, and what that stands for. Only without a name of its own are its resources named.</summary>
    public static string NameGoods(this Trade trade, bool returnNameOfResourceType = false)
    {
        var hasName = !string.IsNullOrEmpty(trade.label);
        var gain = trade.cyclistReward?.name ?? FindGift(trade)
            ?? CloseGaps(trade.GetGainText(false, returnNameOfResourceType && !hasName));
        return !hasName ? gain : gain.Length > 0 ? $"{trade.label} ({gain})" : trade.label;
    }

    /// <summary>A trade of the legendary chain has no goods of its own: it opens the way to a gift.</summary>
    static string? FindGift(Trade trade) => trade.type != TradeType.LEGENDARY_CHAIN ? null
        : Defs.currentLegendaryChain?.legendaryChainEntries.Find(entry => entry.tradeId == trade.id_trade) is { reward: { } gift }
        ? $"+{gift.amount:N0}{gift.type.Glyph()}".SubstituteSprites() : null;

    public static string GetCostText(this Trade trade, bool mustWatchAd = false)
    {
        var text = (trade.cost_ad >= 1, mustWatchAd) switch
        {
            (true, true) => $"{Keys.watch.Translate()} <size=0.75em>{TmpIcons.video}",
            (true, false) => $" <size=0.75em>{TmpIcons.noAdCollect}</size> {Keys.collect.Translate()}",
            _ => $"{Keys.@for.Translate().Uncapitalize()} "
                + (trade.isIap ? $"{TmpStyles.money}{Store.PriceOf(trade)}</style>"
                    : string.Join(" & ", trade.cost.resourcesNoNulls.Select(Price))),
        };
        return text.SubstituteSprites();
    }

    /// <summary>For the button that takes it: money, an ad, resources, or nothing.</summary>
    public static string GetPrice(this Trade trade)
    {
        if (trade.isIap) return Store.PriceOf(trade);
        if (trade.cost_ad >= 1) return trade.GetCostText(mustWatchAd: Player.instance.currentSeasonPass?.no_ads_this_season != true).Trim();
        return string.Join("  ", trade.cost.simpleResources.Select(
            static item => $"{item.type.Glyph()} {item.amount:N0}")) is { Length: > 0 } cost ? cost : Keys.Free;
    }

    /// <summary>What it is, in a sentence.</summary>
    public static string Describe(this Trade trade)
    {
        if (string.IsNullOrEmpty(trade.description)) return "";
        IReadOnlyList<TagTextPair> amounts = trade.type == TradeType.RETENTION
            ? [("{gemsAmount}", $"{trade.periodicGemsReward}"), ("{daysAmount}", $"{trade.retention_days}")] : [];
        return trade.description.TryTranslate(amounts).SubstituteSprites();
    }

    static string Price(Resource item) => $"{TmpStyles.money}{item.amount:N0}</style>{item.type.Glyph()}";
}
