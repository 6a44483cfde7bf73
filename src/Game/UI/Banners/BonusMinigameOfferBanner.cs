namespace Game;

/// <summary>The sponsor's race of the day, by how great the sponsor is now.</summary>
public sealed class BonusMinigameOfferBanner() : OfferBanner(Look.Green)
{
    public override void Set(Trade offered, bool directBuy = false, bool embedded = false)
    {
        base.Set(offered, directBuy, embedded);
        // Nothing stands below the title here.
        title.shift = new(0, -40);
        title.text = Keys.sponsored_stage_tier.Translate(("{tier}", $"{BonusMinigameOfferButton.UpdateTier() + 1}"));
    }
}
