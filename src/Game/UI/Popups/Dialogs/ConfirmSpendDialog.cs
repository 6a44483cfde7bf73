/*
 * Puts a price and what it buys into one question and reports whether the player agreed. The Show
 * overloads take an exchange of two resources, a ready reward text or a whole trade. Only the
 * first button yields true, so dismissing the dialog means no. ConfirmUpgradeDialog asks likewise
 * about buildings, except for gold.
 */
namespace Game;

/// <summary>Asks before something is paid.</summary>
public static class ConfirmSpendDialog
{
    /// <summary>
    /// Uses the plain dialog and a purple button whatever the cost type, unlike the overloads that
    /// go through AskToPay.
    /// </summary>
    public static async Task<bool> Show(ResourceType costType, int costAmount, ResourceType rewardType, int rewardAmount) =>
        await Dialog.Show(Keys.trade.Translate(),
            $"{Question} {Price(costAmount, costType)} {Keys.and_buy_reward.Translate(("{number}", Price(rewardAmount, rewardType)))}",
            Keys.buy.Translate(), null, ButtonStyle.Purple) == DialogButton.First;

    /// <summary>
    /// Header and reward text are used as given, so the caller translates them. Without an agree
    /// text the button says buy.
    /// </summary>
    public static async Task<bool> Show(ResourceType costType, int costAmount, string headerText, string rewardText,
        string? agree = null) =>
        await Dialog.AskToPay(headerText, $"{Question} {Price(costAmount, costType)} {rewardText}",
            agree ?? Keys.buy.Translate(), null, StyleFor(costType == ResourceType.gems)) == DialogButton.First;

    public static async Task<bool> Show(Trade trade, bool returnNameOfResourceType = false)
    {
        // A trade paid by watching an ad has no price to show here. It is logged and answered with
        // false, which the caller can't tell from a refusal.
        if (trade.cost_ad >= 1)
        {
            Log.Error("ConfirmSpendDialog doesn't support trade with watching ad as a cost");
            return false;
        }
        return await Dialog.AskToPay(Keys.trade.Translate(),
            $"{Question} {GetCostText(trade)} {Keys.and_buy_reward.Translate(("{number}", trade.NameGoods(returnNameOfResourceType)))}",
            Keys.buy.Translate(), null, StyleFor(trade.gemCost > 0)) == DialogButton.First;
    }

    static string Question => Keys.are_you_sure_you_want_to_spend_resources.Translate();

    /// <summary>
    /// Names only the first simple resource of the cost. An empty list, or a first amount of 0,
    /// gives an empty text.
    /// </summary>
    static string GetCostText(Trade trade) =>
        trade.cost.simpleResources is [{ amount: > 0 } first, ..] ? Price(first.amount, first.type) : "";

    /// <summary>Amount and icon stay on one line.</summary>
    static string Price(int amount, ResourceType type) => $"{amount:N0}{Formatting.NBSP}{type.Glyph()}";

    /// <summary>
    /// Purple marks a payment in gems, green any other.
    /// </summary>
    static ButtonStyle StyleFor(bool gems) => gems ? ButtonStyle.Purple : ButtonStyle.Green;
}

/// <summary>Asks before a building's next level is paid. Gold is spent without a question.</summary>
public static class ConfirmUpgradeDialog
{
    public static async Task<bool> Show(int cost, ResourceType costType, int nextLevel, string buildingName)
    {
        // Returns before any dialog is made, whatever the amount.
        if (costType == ResourceType.gold) return true;
        var text = Keys.are_you_sure_to_spend_to_upgrade.Translate(
            ("{costNamed}", $"{cost:N0}{Formatting.NBSP}{costType.GlyphNamed(cost)}"),
            ("{buildingName}", buildingName), ("{number}", $"{nextLevel}"));
        return await Dialog.Show(Keys.confirm.Translate(), text, Keys.upgrade.Translate(), null, ButtonStyle.Purple) == DialogButton.First;
    }
}
