namespace Game;

/// <summary>A gift for an e-mail address. It goes as soon as the account is safe.</summary>
public sealed class ProtectAccountOfferBanner() : OfferBanner(Look.Blue)
{
    protected override Task Take() => ProtectAccountPopup.Show(trade, isSaved =>
    {
        if (isSaved) HandlePurchase(trade);
    });

    protected override void HandlePurchase(Trade _) => sceneObject.Destroy();
}
