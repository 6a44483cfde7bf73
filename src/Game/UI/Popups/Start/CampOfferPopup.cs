namespace Game;

/// <summary>A fresh offer, large, with its price on the button.</summary>
public partial class CampOfferPopup : AbstractPopup
{
    public Widget offerWindow;
    public Trade trade { get; private set; }
    readonly Image picture = new() { name = "Goods", preserveAspect = true, takesTouches = false };
    readonly Label gain = Kit.Line(default, Lettering.BigNumber, TextAlign.Center), description = Kit.Text(default, Lettering.Body.Sized(34), TextAlign.Center);
    PushButton price;
    DialogWindow window;

    public static bool CanShow(TradeType type) => type is TradeType.CYCLIST or TradeType.RETENTION or TradeType.SPECIAL or TradeType.SPECIAL_RED or TradeType.CHRISTMAS
        or TradeType.UNIVERSAL or TradeType.UNIVERSAL_CYCLIST;

    public static async Task<CampOfferPopup> Show(Trade trade)
    {
        var popup = await LoadGated<CampOfferPopup>();
        popup.Init(trade);
        await popup.WaitUntilGone();
        return popup;
    }

    public void Init(Trade trade)
    {
        this.trade = trade;
        if (!CanShow(trade.type))
        {
            Log.Error($"This type of offer is not supported as popup yet: {trade.type}");
            OnClickClose();
            return;
        }
        window.headerText.text = trade.label;
        picture.sprite = trade.cyclistReward is { } rider ? Portraits.Get(rider.face_composition is [var face, ..] ? face : 0, PortraitForm.Square)
            : Icons.Get(Icons.Exists(trade.icon) ? trade.icon : "gift");
        gain.text = trade.cyclistReward is { } star ? $"{star.name}  {star.power:N0}{ResourceType.power.Glyph()}" : trade.GetGainText().Trim();
        description.text = trade.Describe();
        if (description.text.Length == 0) gain.Top(530, 100);
        price.text = trade.isIap ? Store.PriceOf(trade) : trade.GetCostText();
    }

    public void OnClick() => Take().Forget("an offer");

    protected virtual async Task Take()
    {
        if (await OfferManager.ManageTrade(trade) && trade.isIap && this.Exists()) OnClickClose();
    }

    [Template("Popups/CampOfferPopup")]
    void BuildUsual() => Build(Look.Purple);

    protected void Build(Look look)
    {
        window = Kit.Window("", OnClickClose, look, 1080);
        price = Kit.Button(default, OnClick);
        price.shines = true;
        window.body.Add(offerWindow = new Image(Skins.Inset) { name = "Offer" }.Top(0, 470).With(new Mask { radius = 26 }, Kit.Glow().At(0, 0, 900, 900), picture.At(0, 0, 400, 400)),
            gain.Top(492, 74), description.Top(574, 130), price.Bottom(0, 140, left: 130, right: 130));
        AddWindow(window);
    }
}

/// <summary>The offer of a season of the year. It is taken in the shop.</summary>
public sealed class CampChristmasOfferPopup : CampOfferPopup
{
    public static new async Task<CampChristmasOfferPopup> Show(Trade trade)
    {
        var popup = await LoadGated<CampChristmasOfferPopup>();
        popup.Init(trade);
        await popup.WaitUntilGone();
        return popup;
    }

    protected override Task Take()
    {
        if (ComingScreen.StandsFor(ScreenType.Shop)) return base.Take();
        ShopScreen.Open(trade);
        OnClickClose();
        return Task.CompletedTask;
    }

    [Template("Popups/CampChristmasOfferPopup")]
    void Build() => Build(Look.Red);
}
