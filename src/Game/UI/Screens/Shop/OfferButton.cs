using System.Globalization;
using SkiaSharp;

namespace Game;

/// <summary>The card of a trade, wherever the game sells or gives something. Whoever shows it takes the trade when it is pressed.</summary>
public partial class OfferButton : Widget
{
    BadgeAlertSource? adTradeBadgeAlertSource;
    DateTime temporaryResourceExpiry;
    ResourceType temporaryResourceType;

    public Trade trade { get; set; }
    /// <summary>No limit keeps the player from buying now.</summary>
    public bool isPurchasable { get; private set; } = true;

    public event Action<OfferButton>? clicked;
    /// <summary>From cards that take their trade themselves, with whether they did.</summary>
    public event Action<OfferButton, bool>? tradeManaged;
    /// <summary>The offer's time is over, and the card goes.</summary>
    public event Action<OfferButton>? expired;

    /// <summary>Right after it was made.</summary>
    public virtual void Init(Trade trade)
    {
        this.trade = trade;
        name = $"Offer {trade.id_trade}";
        Follow(() => trade.purchased += UpdatePurchaseCount, () => trade.purchased -= UpdatePurchaseCount);
        Follow(() => trade.ended += Expire, () => trade.ended -= Expire);
        this.Flexible(trade.flexible_width > 0 ? trade.flexible_width : 1);
        labelText.text = trade.label;
        gainText.text = GetGain();
        descriptionText.text = trade.Describe().Replace("{price}", Store.PriceOf(trade));
        if (trade.hasAdLimitPerInterval) WatchAds();
        ShowPrice();
        ShowExpiryOfGoods();
        icon.sprite = GetIcon();
        ground.sprite = GetGround();
        infoButton.active = trade.isIap;
        SetSpecialTag(trade.special_tag);
        SetTopRightCorner();
        SetTimer();
        UpdatePurchaseCount(trade);
    }

    /// <summary>What one gets; below it what it was before the offer.</summary>
    protected virtual string GetGain()
    {
        var gain = string.Join('\n',
            trade.GetGainText(vertical: true).Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Select(TradeHelper.CloseGaps));
        if (trade.oldReward < 0) return gain;
        var (first, rest) = gain.Split('\n', 2) is [var one, var more] ? (one, $"\n{more}") : (gain, "");
        var before = $"<size=0.75em><s>{trade.oldReward:N0}</s></size>";
        // Where more follows, it would be taken for the next thing.
        return rest.Length > 0 ? $"{before} {first}{rest}" : $"{first}\n{before}";
    }

    protected void ShowPrice()
    {
        button.text = trade.GetPrice();
        button.look = trade.gemCost > 0 ? Look.Purple : trade.cost_ad < 1 && trade.cost.resources.Count > 0 ? Look.Yellow : Look.Green;
        oldCostText.text = trade.old_cost is { Length: > 0 } and not "0"
            ? $"<s>{(trade.isIap ? Store.InEuros(decimal.Parse(trade.old_cost, CultureInfo.InvariantCulture)) : trade.old_cost)}</s>"
            : Store.FullPriceOf(trade) is { } full ? $"<s>{full}</s>" : "";
    }

    /// <summary>A badge counts the ads that can still be watched.</summary>
    void WatchAds()
    {
        adTradeBadgeAlertSource = new(trade.tradeSourceID);
        var badge = BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Sum);
        Add(badge);
        var receiver = badge.Get<BadgeAlertReceiver>()!;
        receiver.showClock = false;
        receiver.SubscribeToGroup(trade.tradeSourceID);
    }

    void ShowExpiryOfGoods()
    {
        var temporary = trade.reward.resources.OfType<TemporaryResource>().ToList();
        clockButton.active = temporary.Count > 0;
        if (temporary.Count == 0) return;
        (temporaryResourceExpiry, temporaryResourceType) =
            (temporary.Min(static item => item.expiryDate), temporary.Min(static item => item.type));
    }

    /// <summary>Shows how often the offer was bought. Called again after every purchase, and when a limit ends.</summary>
    public void UpdatePurchaseCount(Trade trade)
    {
        isPurchasable = !trade.IsPurchaseLimitReached() && !trade.IsLimitFromDateReached();
        var (count, limit) = trade.purchase_limit_count is { } most ? (trade.GetCountFromDateLimit(), most)
            : (trade.GetPurchaseCount(), trade.GetPurchaseLimit());
        // Whoever saves tokens or coins also wants to know what can be bought only once.
        var isSavedFor = trade.category.type is CategoryType.EVENT_SHOP or CategoryType.CLUB_SHOP;
        purchaseCountText.text = limit > (isSavedFor ? 0 : 1) ? $"{count} / {limit}" : "";
        button.greyed = !isPurchasable;
        check.active = trade.IsLimitFromDateReached();
        icon.color = SKColors.White.WithOpacity(isPurchasable ? 1 : 0.6f);
        UpdateAdTradeAvailability();
        CountDownToNextOne();
    }

    void UpdateAdTradeAvailability()
    {
        if (adTradeBadgeAlertSource != null)
            adTradeBadgeAlertSource.count = trade.IsIntervalLimitReached() ? 0 : trade.ad_limit_per_interval - trade.GetIntervalCount();
    }

    /// <summary>Counts down in place of the price, until the limit opens again.</summary>
    void CountDownToNextOne()
    {
        DateTime? opens = trade.IsLimitFromDateReached() ? null : trade.IsIntervalLimitReached() ? trade.adTrade?.reset_at
            : trade.IsPurchaseLimitReached() ? ServerTime.UtcNow.Date.AddDays(1) : null;
        badgeAlertTimerUI.active = opens != null;
        button.text = opens != null ? "" : trade.IsLimitFromDateReached() ? Keys.Sold_out : trade.GetPrice();
        if (opens is { } time) badgeAlertTimerUI.CountdownToTargetTime(time, TimeFormat.StringShort, () => UpdatePurchaseCount(trade));
    }

    /// <summary>For resources the picture of what is in it, a larger pile for a larger pack.</summary>
    protected virtual Picture GetIcon()
    {
        var goods = trade.type is TradeType.RESOURCE or TradeType.CLUB_SHOP_TRADE ? trade.reward.resourcesNoNulls : [];
        if (goods.Count == 0) return Icons.Get(Icons.Exists(trade.icon) ? trade.icon : "gift");
        if (goods.FindAll(static item => item.type != ResourceType.gems) is { Count: > 0 } others) goods = others;
        var shown = goods[Random.Shared.Next(goods.Count)];
        var pile = $"mergePile{shown.type.ToString().Replace("_", "")}{trade.column}";
        return (shown is MergeItemResource item ? MergeItemIconAtlas.GetIcon(item) : null)
            ?? Icons.Get(trade.column > 0 && Icons.Exists(pile) ? pile : $"{shown.type}");
    }

    public void SetSpecialTag(SpecialTag tag)
    {
        specialTag?.sceneObject.Destroy();
        specialTag = tag switch
        {
            SpecialTag.BestValue => Kit.Strip(Keys.Best_value),
            SpecialTag.MostPopular => Kit.Strip(Keys.Most_popular, Look.Blue),
            SpecialTag.StarterPack => Kit.Strip(Keys.Starter_pack, Look.Green),
            _ => null,
        };
        if (specialTag != null) Add(specialTag.At(0, TagRise, 0, 56, 0.5f, 1));
    }

    /// <summary>How far the card's tags stand out above it.</summary>
    public int GetNecessaryTopPadding() =>
        specialTag != null || timerUI is { active: true } || insideCornerLabelText is { active: true } ? TagRise : 0;

    /// <summary>How much more it is worth than usual.</summary>
    protected virtual void SetTopRightCorner()
    {
        ribbonLabelText.text = trade.extra_value is { Length: > 0 } value ? Keys.times_value.Translate(("{number}", value)) : "";
        ribbonLabel.active = ribbonLabelText.text.Length > 0;
        insideCornerLabelText.text = ribbonLabel.active ? ""
            : trade.extra_bonus is { Length: > 0 } and not "0" ? Keys.percent_bonus.Translate(("{number}", trade.extra_bonus))
            : trade.discount != 0 ? Keys.percent_off.Translate(("{number}", $"{trade.discount}")) : "";
        insideCornerLabelText.active = insideCornerLabelText.text.Length > 0;
    }

    /// <summary>The event's shop has one end for all of its goods.</summary>
    protected void SetTimer()
    {
        timerUI.active = trade.endsAt != null && trade.category.type != CategoryType.EVENT_SHOP;
        if (timerUI.active) timerUI.CountdownToTargetTime(trade.endsAt!.Value, TimeFormat.StringShort, Expire);
    }

    void Expire()
    {
        expired?.Invoke(this);
        sceneObject.Destroy();
    }

    void HandlePress()
    {
        if (isPurchasable) OnClick();
        else OnClickShowHintDailyCountReached();
    }

    protected virtual void OnClick() => clicked?.Invoke(this);

    protected void InvokeTradeManaged(bool success) => tradeManaged?.Invoke(this, success);

    public void OnClickInfo() => TradeOfferInfoPopup.Show(trade, OnClick).Forget("an offer's details");

    /// <summary>Tells why the offer can't be had now.</summary>
    public void OnClickShowHintDailyCountReached()
    {
        if (isPurchasable) return;
        var (header, body) = trade.IsIntervalLimitReached()
            ? (Count(Keys.claimed_number_of_number), Keys.Return_after_cooldown_to_claim_more_rewards)
            : trade.IsPurchaseLimitReached() ? (Count(Keys.claimed_today), Keys.Return_tomorrow_to_claim_more_rewards)
            : (Keys.bought_number_of_number.Translate(("{number1}", $"{trade.GetCountFromDateLimit()}"),
                ("{number2}", $"{trade.purchase_limit_count}")),
                Keys.You_reached_limit_for_this_offer);
        Dialog.Show(header, body).Forget("a limit");

        string Count(string key) =>
            key.Translate(("{number1}", $"{trade.GetPurchaseCount()}"), ("{number2}", $"{trade.GetPurchaseLimit()}"));
    }

    public void OnClickClockButton() => Dialog.Show($"{temporaryResourceType.GlyphTitled(true)} {Keys.Expiry_date}",
        $"{temporaryResourceExpiry.ToLocalTime():g}").Forget("an expiry");

    public void PlayScaleTween() => scaleTween.Play();

    public override string ToString() => $"{gainText?.text} {button?.text}";

    protected override void OnDestroyed() => adTradeBadgeAlertSource?.Dispose();
}
