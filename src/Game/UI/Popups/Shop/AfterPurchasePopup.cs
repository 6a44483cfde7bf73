namespace Game;

/// <summary>Thanks for a purchase in the store. What was bought flies to its place when it is closed.</summary>
public sealed class AfterPurchasePopup : AbstractPopup
{
    Box chest;

    protected override SoundClip openingSound => AudioLibrary.purchase;

    /// <summary>What has no goods in it shows itself instead of a full chest.</summary>
    public static async Task<AfterPurchasePopup> Show(Trade? trade = null)
    {
        await untilSurprisesAreRead;
        var popup = Load<AfterPurchasePopup>();
        if (trade is { type: TradeType.SEASON_PASS })
            popup.chest.sceneObject.FindChild("Picture")!.Get<Image>()!.sprite = Icons.Get("seasonPass");
        await popup.WaitUntilGone();
        return popup;
    }

    protected override void OnEnter() => OnClickClose();

    [Template("Popups/AfterPurchasePopup")]
    void Build()
    {
        var (content, dim) = (new Box { name = "Content" }, Kit.Dim());
        var collect = Kit.MomentButton(Keys.Collect, OnClickClose);
        content.Add(chest = Kit.OpenedChest(ChestKind.Golden), new Confetti(80, 1500).At(0, 300, 10, 10),
            Kit.Line(Keys.Thank_you, Lettering.Display.Outlined(Look.Purple.lip), TextAlign.Center).At(0, -190, 980, 130),
            Kit.Text(Keys.Thank_you_for_purchase, Lettering.Body.Sized(42).In(Palette.White), TextAlign.Center).At(0, -320, 860, 120),
            collect);
        Add(dim, Moment.Make(content, collect), animator = Motion.Popup(content, dim, OnAnimEventFinishClosing));
    }
}
