/*
 * Fills the offer window from a trade and passes the purchase on to the caller's action. Init sets
 * up the rider's panel and then the goods, and measures last, since the height depends on which
 * lines and panels are active by then.
 */
namespace Game;

/// <summary>All about one offer: what is in it, what it is good for, and its price.</summary>
public sealed partial class TradeOfferInfoPopup : AbstractPopup
{
    Action buy;

    public Trade trade { get; private set; }

    /// <param name="OnClick">Buys it, as a press on its card does.</param>
    public static Task<TradeOfferInfoPopup> Show(Trade trade, Action OnClick) =>
        Open<TradeOfferInfoPopup>(popup => popup.Init(trade, OnClick));

    public void Init(Trade trade, Action OnClick)
    {
        (this.trade, buy) = (trade, OnClick);
        window.headerText.text = trade.label;
        InitCyclistPanel();
        InitResourcesPanel();
        // Each visible line counts at least 60, plus a gap of 14. Two lines of 80 and a rider make
        // 2 * 94 + 384 = 572, so the window gets 1012; it stops growing at 1400.
        var content = resourcesContent.sceneObject.children.Where(static line => line.active)
            .Sum(static line => Math.Max(line.rectTransform!.sizeDelta.Y, 60) + 14)
            + (cyclistPanel.active ? RiderRoom : 0);
        window.height = Math.Min(content + 440, 1400);
    }

    void InitCyclistPanel()
    {
        // Without a rider the panel is hidden and its texts are left alone.
        cyclistPanel.active = trade.cyclistReward != null;
        if (trade.cyclistReward is not { } row) return;
        var rider = new Cyclist(row);
        portrait.Show(rider);
        bubbleText.text = $"cyclist_good_as_{rider.isGoodAt}".ToLowerInvariant().TryTranslate();
        // From maxTierAsStringFromValue on the tiers are written as numbers. Below it each is a
        // sign: tier 2 of 5 gives two learned and three empty ones. The tier must not exceed
        // max_tier, as Repeat throws on a negative count.
        tierText.text = row.max_tier >= maxTierAsStringFromValue ? $"{row.tier} / {row.max_tier} {TmpIcons.tierLearned}"
            : string.Concat(Enumerable.Repeat(TmpIcons.tierLearned, row.tier))
                + string.Concat(Enumerable.Repeat(TmpIcons.tierEmpty, row.max_tier - row.tier));
        levelText.text = $"{Keys.Level}: {rider.level}";
        powerText.text = $"{Keys.Power}: {rider.power:N0} {TmpIcons.power} / {Cyclist.GetPotentialPower(rider):N0} {TmpIcons.power}";
        for (var i = 0; i < skillTexts.Count; i++)
        {
            // Decided before the skill is read, as a rider may have fewer skills than there are
            // lines.
            skillTexts[i].active = i < rider.skills.Count;
            if (!skillTexts[i].active) continue;
            var skill = rider.skills[i];
            skillTexts[i].text = $"+ {skill.strength}/{Cyclist.GetPotentialSkillStrength(rider, skill)}  {skill.name} {skill.type.Glyph()}";
        }
    }

    void InitResourcesPanel()
    {
        buyButton.text = trade.GetPrice();
        foreach (var item in trade.reward.resourcesNoNulls)
        {
            // The rider already has his own panel, and early access gets no line either.
            if (item.type is ResourceType.early_access_event or ResourceType.cyclist) continue;
            var line = new InfoPopupResourceEntry();
            resourcesContent.Add(line);
            line.Init(item);
        }
        descriptionText.text = trade.Describe().Replace("{price}", Store.PriceOf(trade));
        // An empty description is switched off, so that Init doesn't count it into the height.
        descriptionText.active = descriptionText.text.Length > 0;
        resourcesContent.Add(descriptionText);
        var limit = trade.GetPurchaseLimit();
        // A limit of 0 or less means no caption; otherwise one purchase of three reads "1/3".
        limitedOfferText.text = limit > 0 ? $"{Keys.Limited_offer}: {trade.GetPurchaseCount()}/{limit}" : "";
    }

    /// <summary>First out of the way: the purchase has questions of its own.</summary>
    public void OnClickBuy()
    {
        // A press while the popup is still opening or already closing must not buy.
        if (state != PopupState.Opened) return;
        OnClickClose();
        buy();
    }

    public void OnClickPowerValue()
    {
        // The power can only be pressed inside the rider's panel, which is hidden without a rider,
        // so the reward is there.
        var rider = new Cyclist(trade.cyclistReward!);
        var text = Keys.base_and_potential_power_info_dialog.Translate(("{number1}", $"{Cyclist.GetPotentialPower(rider):N0}"),
            ("{number2}", $"{rider.base_power}"));
        // The sentence on training points is left out for a rider who has none.
        if (rider.training_points != 0)
            text += " " + Keys.training_points_power_info_dialog.Translate(("{trainingPoints}", $"{rider.training_points}"));
        Dialog.Show(Keys.Power, text).Forget("what power is");
    }
}
