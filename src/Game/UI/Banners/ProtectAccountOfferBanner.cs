namespace Game;

/// <summary>A gift for an e-mail address. It goes as soon as the account is safe.</summary>
public sealed class ProtectAccountOfferBanner() : OfferBanner(Look.Blue)
{
    public override void Set(Trade offered, bool directBuy = false, bool embedded = false)
    {
        base.Set(offered, directBuy, embedded);
        Follow(() => offered.purchased += Leave, () => offered.purchased -= Leave);
    }

    protected override Task Take() => ProtectAccountPopup.Show(trade, isSaved =>
    {
        if (isSaved) Leave(trade);
    });

    void Leave(Trade _) => sceneObject.Destroy();
}
