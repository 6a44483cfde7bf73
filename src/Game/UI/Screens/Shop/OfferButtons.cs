/*
 * Adapts the offer card to kinds of trades that show or do something special. OfferButton.For
 * picks the class by the trade, and the base card then calls the overridden steps: GetGain and
 * SetTopRightCorner while Init fills the card, OnClick when a press gets past the purchase limits.
 * A card whose press doesn't reach the base's OnClick raises no clicked event, so its listeners
 * hear of it through tradeManaged or not at all.
 */
namespace Game;

/// <summary>A pack that holds more than it did.</summary>
public sealed class BenefitRewardOfferButton : OfferButton
{
    /// <summary>
    /// Replaces the base's choice between extra value, bonus and discount, so none of these appears
    /// on this card.
    /// </summary>
    protected override void SetTopRightCorner()
    {
        (ribbonLabelText.text, ribbonLabelText.style) = ("%", Lettering.BigNumber);
        // Switched off explicitly, because GetNecessaryTopPadding would otherwise reserve room for
        // an empty label.
        insideCornerLabelText.active = false;
    }
}

/// <summary>Several things in one, each with its amount.</summary>
public sealed class UniversalOfferButton : OfferButton
{
    /// <summary>
    /// Leaves out the base's struck-through old reward. Each thing gets a line, and LayNarrow joins
    /// them in pairs when there are more than three.
    /// </summary>
    protected override string GetGain() => string.Join('\n', trade.reward.resourcesNoNulls
        .Where(static item => item.type is not (ResourceType.cyclist or ResourceType.early_access_event)).Select(Describe));

    /// <summary>
    /// An amount is given for all days together: 50 over 7 days reads +350, and 0 days count as
    /// one. A multiplier is a factor and isn't multiplied by the days.
    /// </summary>
    string Describe(Resource item) => item.type == ResourceType.event_tokens_multiplier
        ? $"{item.amount}x{item.type.Glyph()} {Keys.Earning}"
        : $"+{item.amount * Math.Max(trade.retention_days, 1):N0}{item.type.Glyph(item is TemporaryResource)}";
}

/// <summary>For club coins. The club has to open it first.</summary>
public sealed class ClubShopOfferButton : OfferButton
{
    public float lockedContentAlpha = 0.35f;
    public Image lockImage;
    public Group contentCanvasGroup;
    bool isLocked, playerInClub;

    void Build()
    {
        BuildCard();
        // The group fades what lies in the content. The lock is added to the card instead and so
        // stays in full color.
        content.Add(contentCanvasGroup = new Group());
        // The title stands at the right.
        Add(lockImage = Kit.Icon("lock", rimmed: true).At(-12, 14, 92, 92, 0, 1));
        lockImage.active = false;
    }

    /// <summary>
    /// Sets everything that depends on the lock, so it can be called again in either direction.
    /// Build must have run before.
    /// </summary>
    public void SetLock(bool isLocked, bool playerInClub)
    {
        (this.isLocked, this.playerInClub, lockImage.active) = (isLocked, playerInClub, isLocked);
        contentCanvasGroup.opacity = isLocked ? lockedContentAlpha : 1;
    }

    /// <summary>
    /// HandlePress comes first: if a purchase limit is reached, its hint appears even on a locked
    /// card.
    /// </summary>
    protected override void OnClick()
    {
        if (isLocked) Explain().Forget("a locked offer");
        else base.OnClick();
    }

    async Task Explain()
    {
        // Only a manager of the club is offered the way to the upgrades. Others get the dialog
        // without that button, and the second check of canOpen keeps them here however they close
        // it.
        var canOpen = playerInClub && Clubs.IsPlayerManager();
        var reason = !playerInClub ? Keys.You_must_be_club_member : canOpen ? Keys.Club_shop_trade_locked_for_leadership
            : Keys.Club_shop_trade_locked;
        if (await Dialog.Show(Keys.Locked, reason, canOpen ? Keys.Show_me : null) == DialogButton.First && canOpen)
            ClubScreen.Open(ClubTab.Upgrades);
    }
}

/// <summary>A gift for an e-mail address, with which the account is never lost.</summary>
public sealed class ProtectAccountOfferButton : OfferButton
{
    public override void Init(Trade trade)
    {
        base.Init(trade);
        Follow(() => trade.purchased += HandleTradePurchased, () => trade.purchased -= HandleTradePurchased);
    }

    protected override void OnClick() => ProtectAccountPopup.Show(trade, HandleEmailSaveFinished).Forget("the protection of the account");

    /// <summary>
    /// A failed save tells the listeners nothing. A purchase of the trade is reported separately by
    /// HandleTradePurchased.
    /// </summary>
    void HandleEmailSaveFinished(bool success)
    {
        if (success) InvokeTradeManaged(true);
    }

    void HandleTradePurchased(Trade _) => InvokeTradeManaged(true);
}

/// <summary>A gift for a look at one of the game's pages.</summary>
public sealed class VisitSocialsOfferButton : OfferButton
{
    protected override void OnClick()
    {
        // The case of the letters counts in this comparison, and a label without the word leads to
        // the other page. After that the base raises clicked.
        Device.OpenUrl(trade.label.Contains("Discord") ? StringVariable.discordURL : StringVariable.facebookURL);
        base.OnClick();
    }
}
