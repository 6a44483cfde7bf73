/*
 * Sells the shown rider in a fixed order: the player's level and the team size are checked, the
 * player confirms twice, buffered levels are sent, and then the server is asked. Only after its
 * answer is the gold added, the rider removed and his timers forgotten, and cyclistSold tells
 * listeners last. The levels panel has to be assigned before the button is pressed.
 */
namespace Game;

/// <summary>Lets the shown rider go, for gold.</summary>
public sealed class SellPanel : RiderPanel
{
    const int FirstLevel = 2;

    public PushButton sellButton;
    /// <summary>The price follows from the rider's level, so the server has to know of that first.</summary>
    public UpgradeLevelPanel levels;

    public event Action<SellPanel, Cyclist>? cyclistSold;

    void Build()
    {
        var card = Kit.StateCard("trash", Keys.Sell_cyclist);
        sellButton = Kit.Button(Keys.Sell, OnClickSell, Look.Red);
        card.ShowPlain(sellButton);
        Add(card.Fill());
        this.Sized(0, 130);
    }

    /// <summary>
    /// Nothing shown here depends on the rider, as the price is looked up only on a press.
    /// </summary>
    public override void Refresh() { }

    public void OnClickSell() => Sell().Forget();

    async Task Sell()
    {
        // Held for the whole sale, since the panel may show somebody else after an await.
        var sold = cyclist;
        if (Player.instance.level < FirstLevel)
        {
            Tell(Keys.Sell_info, Keys.cannot_sell_until_player_level_two.Translate(("{resource}", TmpIcons.level)));
            return;
        }
        // The last one can't be sold, so the team is never emptied from here.
        if (Cyclists.instance.GetCurrentTeam().Count <= 1)
        {
            Tell(Keys.Sell_info, Keys.Cannot_sell_all_cyclists);
            return;
        }
        // Read once, so the price confirmed, sent and credited is the same.
        var price = Cyclists.instance.GetCyclistSellPrice(sold.id);
        if (!await Confirm(sold, price)) return;
        await levels.SendBufferImmediate();
        // A null answer ends the sale with rider and gold untouched.
        if (await inputGroup.Ask(() => ServerApi.instance!.SellCyclistAuthorized(sold.id, price)) == null) return;
        PlayerResources.Apply(new Transaction(ResourceType.gold, price));
        Cyclists.instance.RemoveCyclist(sold.id);
        TimekeeperManager.instance.Forget(sold);
        cyclistSold?.Invoke(this, sold);
    }

    /// <summary>Asks twice, since nobody comes back.</summary>
    static async Task<bool> Confirm(Cyclist sold, int price) =>
        await Dialog.Show(Keys.Confirm,
            Keys.sell_this_cyclist_for_price.Translate(("{number}", $"{price:N0}"), ("{resource}", TmpIcons.gold)),
            Keys.Sell, null, ButtonStyle.Red) == DialogButton.First
        && await Dialog.ShowFull(Keys.Double_check, Keys.You_want_to_sell_this_cyclist_question, TrainingPanel.WarningOf(sold), Keys.Sell,
            Keys.Cancel, ButtonStyle.Red) == DialogButton.First;
}
