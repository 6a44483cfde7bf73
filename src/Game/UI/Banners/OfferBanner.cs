namespace Game;

/// <summary>An offer across the screen: who or what it is about, what one gets, and the price. It can be sent away.</summary>
public class OfferBanner : Widget
{
    public const float Height = 184;
    const float PictureWide = 306, PriceWide = 214, GoodbyeSeconds = 1, GoneAfter = 2;

    readonly Group group = new();
    protected readonly Image picture = new() { name = "Picture", preserveAspect = true, takesTouches = false };
    protected readonly Label title =
        new("", Lettering.Heading.Sized(40)) { name = "Title", wraps = false, autoSize = true, takesTouches = false };
    protected readonly Label gain =
        new("", Lettering.Number.Sized(32).In(Palette.White)) { name = "Gain", autoSize = true, maxLines = 2, takesTouches = false };
    readonly TimerUI timer = new() { allowPulsing = false };
    protected readonly PushButton price;
    readonly PushButton closeButton;
    bool directBuy, isClosed;
    Routine? fading;

    /// <summary>The player doesn't want it now, or has it.</summary>
    public event Action<OfferBanner>? closed;

    public OfferBanner() : this(Look.Purple) { }

    public OfferBanner(Look look)
    {
        name = "Offer";
        title.style = title.style.In(Palette.White).Outlined(look.lip);
        price = Kit.Button(default, OnClickBanner);
        closeButton = Kit.IconButton("close", OnClickClose);
        var card = Kit.Pressable(new Image(Skins.Banner(look)) { name = "Card" }, OnClickBanner);
        Add(group, card.Fill(), picture.At(50, 4, 146, 146, 0),
            title.Top(18, 62, PictureWide, PriceWide + 44), gain.Top(82, 76, PictureWide, PriceWide + 44),
            price.At(-22, 6, PriceWide, 104, 1), timer.At(-84, 24, 0, 50, 1, 1), closeButton.At(14, 22, 72, 76, 1, 1));
    }

    public Trade trade { get; private set; }

    /// <param name="directBuy">A press takes it at once. Otherwise the shop tells more.</param>
    /// <param name="embedded">Part of something else, where nobody sends it away.</param>
    public virtual void Set(Trade offered, bool directBuy = false, bool embedded = false)
    {
        (trade, this.directBuy, closeButton.active) = (offered, directBuy, !embedded);
        picture.sprite = GetIcon();
        title.text = offered.label;
        gain.text = offered.type == TradeType.RETENTION ? offered.Describe() : offered.GetGainText().Trim();
        price.text = offered.GetPrice();
        timer.active = offered.endsAt != null;
        if (offered.endsAt is { } end) timer.CountdownToTargetTime(end, TimeFormat.StringShort, OnClickClose);
        Follow(() => offered.purchased += HandlePurchase, () => offered.purchased -= HandlePurchase);
    }

    /// <summary>Of what is sold by the piece one sees the thing itself, and gems only when there is nothing else.</summary>
    protected Picture GetIcon()
    {
        if (trade.type == TradeType.RESOURCE && trade.reward.resourcesNoNulls.OrderBy(static item => item.type == ResourceType.gems).ThenBy(
            static _ => GameCore.random.Next()).FirstOrDefault() is { } goods)
            return Icons.GetRimmed($"{goods.type}");
        return Icons.GetRimmed(Icons.Exists(trade.icon) ? trade.icon : "gift");
    }

    public void FadeIn(float duration, float delay) => fading = Run(Fade(0, 1, duration, delay));

    public void FadeOut()
    {
        fading?.Stop();
        fading = Run(Fade(group.opacity, 0, GoodbyeSeconds, 0));
    }

    public virtual void OnClickClose()
    {
        if (isClosed) return;
        isClosed = true;
        closed?.Invoke(this);
        FadeOut();
        sceneObject.Destroy(GoneAfter);
    }

    /// <summary>The offer was bought, here or in a greeting that sells the same.</summary>
    protected virtual void HandlePurchase(Trade _) => OnClickClose();

    public void OnClickBanner()
    {
        if (!isClosed) Take().Forget("an offer at home");
    }

    protected virtual async Task Take()
    {
        if (!directBuy) ShopScreen.Open(trade);
        else if (await OfferManager.ManageTrade(trade) && this.Exists()) OnClickClose();
    }

    IEnumerator<Wait?> Fade(float from, float to, float seconds, float delay)
    {
        group.opacity = from;
        if (delay > 0) yield return Wait.Seconds(delay, Clock.Real);
        for (var time = 0f; time < seconds; time += Time.unscaledDeltaTime)
        {
            group.opacity = from + (to - from) * time / seconds;
            yield return null;
        }
        group.opacity = to;
    }
}
