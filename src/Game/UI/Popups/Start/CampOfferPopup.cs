namespace Game;

/// <summary>A fresh offer, large, on the card that it has in the shop.</summary>
public partial class CampOfferPopup : AbstractPopup
{
    const float CardWide = 328, Enlarged = 2.1f, WideEnlarged = 1.4f;

    public Widget offerWindow;
    public Trade trade { get; private set; }
    DialogWindow window;
    Label description;
    Widget glow;
    string? ownTitle;
    bool? wasWide;

    public static bool CanShow(TradeType type) => type is TradeType.CYCLIST or TradeType.RETENTION or TradeType.SPECIAL
        or TradeType.SPECIAL_RED or TradeType.CHRISTMAS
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
        // A narrow rider's card has no room for his name.
        if (trade.cyclistReward != null) ownTitle = trade.label;
        description.text = trade.Describe().Replace("{price}", Store.PriceOf(trade));
        window.placed += ShowCard;
        window.Arrange(Spread.isWindowWide);
    }

    /// <summary>
    /// Makes the card for the game's window. In a wide one its picture stands beside its texts, and the description is one of them.
    /// </summary>
    void ShowCard(bool isWide)
    {
        if (wasWide == isWide) return;
        wasWide = isWide;
        foreach (var old in offerWindow.sceneObject.children.ToArray()) old.Destroy();
        var (shape, width) = isWide ? (OfferShape.Wide, 1024f) : (OfferShape.Narrow, CardWide);
        var card = OfferButton.For(trade);
        card.Init(trade);
        card.clicked += OnClick;
        card.expired += _ => OnClickClose();
        card.Lay(shape);
        var height = card.HeightIn(shape);
        card.At(0, 0, width, height);
        var enlarged = card.scale = isWide ? WideEnlarged : Math.Min(Enlarged, 1100 / height);
        // The card's timer hangs over its upper edge.
        var above = trade.endsAt != null ? 36 : 0;
        offerWindow.At(0, -10 - above, width * enlarged, height * enlarged, 0.5f, 1);
        offerWindow.Add(card);
        glow.active = !isWide;
        description.active = !isWide && description.text.Length > 0;
        window.headerText.Say(isWide || ownTitle == null ? Keys.Special_offer : ownTitle);
        if (isWide) window.Wide(width * enlarged + 160, height * enlarged + above + 250);
        else window.height = height * enlarged + above + (description.active ? 380 : 270);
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
        // The light ends under the header.
        window.body.Add(new Box { name = "Light" }.Fill().With(new Mask { insets = new(-44, -30, -44, -40) },
                glow = Kit.Glow().At(0, 200, 1000, 1000, 0.5f, 1)),
            offerWindow = new Box { name = "Offer" }.At(0, -10, 0, 0, 0.5f, 1),
            description = Kit.Text(default, Lettering.Body.Sized(34), TextAlign.Center).Bottom(0, 110));
        AddWindow(window);
    }
}

/// <summary>The offer of a season of the year. It is taken in the shop.</summary>
public sealed class CampChristmasOfferPopup : CampOfferPopup
{
    public static new Task<CampChristmasOfferPopup> Show(Trade trade) =>
        Open<CampChristmasOfferPopup>(popup => popup.Init(trade), inTurn: true);

    protected override Task Take()
    {
        ShopScreen.Open(trade);
        return Task.CompletedTask;
    }

    [Template("Popups/CampChristmasOfferPopup")]
    void Build() => Build(Look.Red);
}
