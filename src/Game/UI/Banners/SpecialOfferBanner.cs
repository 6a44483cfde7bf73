namespace Game;

/// <summary>What one gets and what it costs in one line. The shop tells more.</summary>
public sealed class SpecialOfferBanner : OfferBanner
{
    public int spacesBetweenGainAndCost = 1;

    public override void Set(Trade offered, bool directBuy = false, bool embedded = false)
    {
        base.Set(offered);
        // The color of money is for white cards.
        var cost = offered.GetCostText(mustWatchAd: true).Replace(TmpStyles.money, "").Replace("</style>", "");
        gain.text = offered.GetGainText().Trim() + new string(' ', Math.Max(spacesBetweenGainAndCost, 1)) + cost;
        price.text = Keys.Show_me;
    }
}
