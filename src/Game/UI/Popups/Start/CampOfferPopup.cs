namespace Game;

/// <summary>A fresh offer, large, on the card that it has in the shop.</summary>
public partial class CampOfferPopup : AbstractPopup
{
    const float CardWide = 328, Enlarged = 2.1f;

    public Widget offerWindow;
    public Trade trade { get; private set; }
    DialogWindow window;

    public static bool CanShow(TradeType type) => type is TradeType.CYCLIST or TradeType.RETENTION or TradeType.SPECIAL or TradeType.SPECIAL_RED or TradeType.CHRISTMAS
        or TradeType.UNIVERSAL or TradeType.UNIVERSAL_CYCLIST;

    public static Task<CampOfferPopup> Show(Trade trade) => Open<CampOfferPopup>(popup => popup.Init(trade), inTurn: true);

    public void Init(Trade trade)
    {
        this.trade = trade;
        if (!CanShow(trade.type))
        {
            Log.Error($"This type of offer is not supported as popup yet: {trade.type}");
            OnClickClose();
            return;
        }
        var card = OfferButton.For(trade);
        card.Init(trade);
        card.clicked += OnClick;
        card.expired += _ => OnClickClose();
        card.Lay(OfferShape.Narrow);
        var height = card.HeightIn(OfferShape.Narrow);
        card.At(0, 0, CardWide, height);
        var enlarged = Math.Min(Enlarged, 1100 / height);
        card.scale = enlarged;
        // The card's timer hangs over its upper edge.
        var above = trade.endsAt != null ? 36 : 0;
        offerWindow.At(0, -10 - above, CardWide * enlarged, height * enlarged, 0.5f, 1);
        offerWindow.Add(card);
        // A rider's card has no room for it.
        if (trade.cyclistReward != null) window.headerText.text = trade.label;
        var description = trade.Describe().Replace("{price}", Store.PriceOf(trade));
        window.body.Add(Kit.Text(description, Lettering.Body.Sized(34), TextAlign.Center).Bottom(0, 110));
        window.height = height * enlarged + above + (description.Length > 0 ? 380 : 270);
    }

    void OnClick(OfferButton _) => OnClick();
    public void OnClick()
    {
        if (state == PopupState.Opened) Take().Forget("an offer");
    }

    protected virtual async Task Take()
    {
        if (await OfferManager.ManageTrade(trade) && trade.isIap && this.Exists()) OnClickClose();
    }

    [Template("Popups/CampOfferPopup")]
    void BuildUsual() => Build(Look.Purple);

    protected void Build(Look look)
    {
        window = Kit.Window(Keys.Special_offer, OnClickClose, look, 1080);
        window.body.Add(Kit.Glow().At(0, 200, 1000, 1000, 0.5f, 1), offerWindow = new Box { name = "Offer" }.At(0, -10, 0, 0, 0.5f, 1));
        AddWindow(window);
    }
}

/// <summary>The offer of a season of the year. It is taken in the shop.</summary>
public sealed class CampChristmasOfferPopup : CampOfferPopup
{
    public static new Task<CampChristmasOfferPopup> Show(Trade trade) => Open<CampChristmasOfferPopup>(popup => popup.Init(trade), inTurn: true);

    protected override Task Take()
    {
        ShopScreen.Open(trade);
        return Task.CompletedTask;
    }

    [Template("Popups/CampChristmasOfferPopup")]
    void Build() => Build(Look.Red);
}
