/*
 * Shows one trade as a banner and carries the player from a press to the shop or the purchase. Set
 * comes first, since a press reads the trade it stores. A purchase that succeeds, the close button
 * and the end of the countdown all lead to Close, which tells the listener, fades the banner out
 * and destroys it. CyclistOfferBanner lets the base fill everything and then puts the rider's face
 * and power over it.
 */
namespace Game;

/// <summary>An offer across the screen: who or what it is about, what one gets, and the price. It can be sent away.</summary>
public class OfferBanner : Widget
{
    public const float Height = 184;
    const float PictureWide = 306, PriceWide = 214, GoodbyeSeconds = 0.25f;

    readonly Group group = new();
    protected readonly Image picture = new() { name = "Picture", preserveAspect = true, takesTouches = false };
    readonly Label title = new("", Lettering.Heading.Sized(40)) { name = "Title", wraps = false, autoSize = true, takesTouches = false };
    protected readonly Label gain = new("", Lettering.Number.Sized(32).In(Palette.White)) { name = "Gain", autoSize = true, maxLines = 2, takesTouches = false };
    readonly TimerUI timer = new() { allowPulsing = false };
    readonly PushButton price;

    /// <summary>The player doesn't want it now, or has it.</summary>
    public event Action<OfferBanner>? closed;

    public OfferBanner() : this(Look.Purple) { }

    public OfferBanner(Look look)
    {
        name = "Offer";
        title.style = title.style.In(Palette.White).Outlined(look.lip);
        price = Kit.Button(default, OnClick);
        var card = Kit.Pressable(new Image(Skins.Banner(look)) { name = "Card" }, OnClick);
        // The texts end 258 from the right edge: the price is 214 wide and stands 22 in, which
        // leaves another 22 between them.
        Add(group, card.Fill(), picture.At(50, 4, 146, 146, 0),
            title.Top(18, 62, PictureWide, PriceWide + 44), gain.Top(82, 76, PictureWide, PriceWide + 44),
            price.At(-22, 6, PriceWide, 104, 1), timer.At(-84, 24, 0, 50, 1, 1), Kit.IconButton("close", Close).At(14, 22, 72, 76, 1, 1));
    }

    public Trade trade { get; private set; }

    public virtual void Set(Trade offered)
    {
        trade = offered;
        // An icon name without a picture falls back to the gift.
        picture.sprite = Icons.GetRimmed(Icons.Exists(offered.icon) ? offered.icon : "gift");
        title.text = offered.label.TryTranslate();
        gain.text = offered.GetGainText().Trim();
        // Store trades show the store's price. Others list each simple resource of the cost with
        // its glyph, parted by spaces; if that comes out empty, the pattern fails and the price
        // reads as free.
        price.text = offered.isIap ? Store.PriceOf(offered) : string.Join(' ', offered.cost.simpleResources.Select(static item => $"{item.amount:N0} {item.type.Glyph()}")) is { Length: > 0 } cost ? cost : Keys.Free;
        timer.active = offered.endsAt != null;
        if (offered.endsAt is { } end) timer.CountdownToTargetTime(end, TimeFormat.StringShort, Close);
    }

    public void FadeIn(float duration, float delay) => Run(Fade(0, 1, duration, delay));

    void Close()
    {
        // The listener doubles as the mark of an open banner: it is dropped after the call, so a
        // second Close does nothing, and neither does one while nobody listens.
        if (closed == null) return;
        closed(this);
        closed = null;
        Run(Fade(1, 0, GoodbyeSeconds, 0));
        // The same time as the fade, so that the banner goes when it can no longer be seen.
        sceneObject.Destroy(GoodbyeSeconds);
    }

    void OnClick() => Take().Forget("an offer at home");

    /// <summary>What the store sells can be had here; for everything else the shop tells more.</summary>
    async Task Take()
    {
        // The countdown or the close button may destroy the banner while the purchase is awaited,
        // hence the check that it still exists. A purchase that returns false leaves the banner
        // open.
        if (!trade.isIap) ShopScreen.Open(trade);
        else if (await OfferManager.ManageTrade(trade) && this.Exists()) Close();
    }

    IEnumerator<Wait?> Fade(float from, float to, float seconds, float delay)
    {
        // Set before the delay, so a banner that is to fade in stays invisible while it waits.
        group.opacity = from;
        if (delay > 0) yield return Wait.Seconds(delay, Clock.Real);
        // Unscaled time keeps the fade going when the game's time is slowed or stopped.
        for (var time = 0f; time < seconds; time += Time.unscaledDeltaTime)
        {
            group.opacity = from + (to - from) * time / seconds;
            yield return null;
        }
        // The loop ends without reaching the last value, and with zero seconds it doesn't run at
        // all.
        group.opacity = to;
    }
}

/// <summary>A rider who would join: his face looks out of the banner.</summary>
public sealed class CyclistOfferBanner : OfferBanner
{
    public override void Set(Trade offered)
    {
        // Has to come first, as it writes the picture and the gain that are replaced and extended
        // below. A trade without a rider keeps the base's look.
        base.Set(offered);
        if (offered.cyclistReward is not { } rider) return;
        picture.sprite = Portraits.Get(rider.face_composition is [var face, ..] ? face : 0, PortraitForm.Round);
        gain.text = $"{rider.power:N0} {ResourceType.power.Glyph()}   {gain.text}";
    }
}
