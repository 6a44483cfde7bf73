/*
 * Sells a player the energy he lacks and keeps the offer up to date while it is open. The public
 * methods choose resource, price and balance, and MakeGeneralOffer shows a Dialog, lays it out
 * anew whenever the balance changes and buys what is missing if the first button is pressed. Buy
 * books the exchange with the server before the player's own resources are changed.
 */
namespace Game;

/// <summary>
/// Offers exactly the energy that is missing, for gems. True when there is enough in the end; after false the caller only has to stop.
/// </summary>
public static class EnergyUpsale
{
    /// <summary>
    /// Gems for one unit. With 10 energy needed and 7 there, 3 are missing and cost 9 gems.
    /// </summary>
    const int GemsForEnergy = 3, GemsForChampEnergy = 10;

    /// <param name="races">That it is needed for. 0 where it is given for something else.</param>
    public static Task<bool> MakeOffer(int requiredEnergy, int races = 1) =>
        MakeGeneralOffer(requiredEnergy, ResourceType.energy, GemsForEnergy, static () => Player.instance.energy,
            "quick_energy_refill", races);

    /// <summary>
    /// A track that costs 5, ridden 3 times, asks for 15 energy and names 3 races in the text.
    /// </summary>
    public static Task<bool> MakeOffer(Track track, int trackRepetitions) =>
        MakeOffer(track.energy_cost * trackRepetitions, trackRepetitions);

    public static Task<bool> MakePvpOffer(int requiredEnergy, int races = 1) => MakeGeneralOffer(
        requiredEnergy, ResourceType.energy_champ, GemsForChampEnergy, static () => Player.instance.energy_champ,
        "quick_energy_champ_refill", races);

    /// <summary>
    /// The balance is passed as a function because it is read again at every change, not just at
    /// the start.
    /// </summary>
    public static async Task<bool> MakeGeneralOffer(
        int requiredAmount, ResourceType requiredType, int exchangeRate, Func<int> balance, string transactionDescription, int races = 1)
    {
        if (balance() >= requiredAmount) return true;
        // The dialog opens empty, and Lay fills it before the first await, so the player doesn't
        // see it blank.
        var dialog = Dialog.ShowAndGetDialog();
        var missing = 0;
        Lay();
        var player = Player.instance;
        // Listens just as long as the dialog waits. Without the removal below, the handler would
        // keep the dialog referenced and go on after the offer is over.
        player.resourcesChanged += OnResourcesChanged;
        var pressed = await dialog.WaitUntilClosed();
        player.resourcesChanged -= OnResourcesChanged;
        if (pressed != DialogButton.First) return false;
        // Uses the missing amount of the last layout, so the player pays the price he saw. If
        // energy has meanwhile grown to the full need, the button merely agrees and nothing is
        // bought.
        return missing < 1 || await Buy(missing, missing * exchangeRate, requiredType, transactionDescription);

        void Lay()
        {
            missing = requiredAmount - balance();
            Show(dialog, missing, missing * exchangeRate, requiredType, races);
        }

        // Energy grows while one thinks: the offer gets smaller, and at last there is none.
        void OnResourcesChanged(ResourceType type, int change)
        {
            // Once the dialog starts to close the amount is frozen, so a late change can't alter
            // what was agreed to.
            if (type == requiredType && dialog.state == PopupState.Opened) Lay();
        }
    }

    static void Show(Dialog dialog, int missing, int gems, ResourceType type, int races)
    {
        // Nothing is missing any more: the purple offer becomes a green go-ahead without a price.
        if (missing < 1)
        {
            dialog.Set(Keys.nevermind.Translate(), Keys.have_everything_needed.Translate(), null,
                (races > 0 ? Keys.race : Keys.ok).Translate(), null,
                ButtonStyle.Green, ButtonStyle.Green, closeButtonOn: true, firstButtonIsOn: true);
            return;
        }
        var amount = $"{missing}{type.Glyph()}";
        dialog.Set($"{Keys.you_have_not_enough.Translate()} {type.Glyph()}",
            (races > 0 ? Keys.refill_resource_for_multi_quickwin : Keys.refill_resource)
                .Translate(("{resource}", amount), ("{times}", $"{races}")), null,
            Keys.buy_resource_for_price.Translate(("{resource1}", amount), ("{resource2}", $"{gems}{ResourceType.gems.Glyph()}")), null,
            ButtonStyle.Purple, ButtonStyle.Purple, closeButtonOn: true, firstButtonIsOn: true);
    }

    static async Task<bool> Buy(int amount, int gems, ResourceType type, string description)
    {
        // Checked before anything is sent, so a player with too few gems ends here with false.
        if (!await ResourcesHandler.CheckEnoughResources(gems, ResourceType.gems)) return false;
        // Price and goods are in one transaction, for example -9 gems and +3 energy, so neither is
        // booked without the other.
        var purchase = new Transaction([new SimpleResource(ResourceType.gems, -gems), new SimpleResource(type, amount)]);
        if (!await ResourcesHandler.SendToServer(purchase, description).ShowLoadingBar())
        {
            ServerErrorPopup.ShowAtOnce(Keys.Unknown_error);
            return false;
        }
        // Runs only after the server has agreed, so a failed purchase leaves the local balance as
        // it was.
        PlayerResources.Apply(purchase, isAnimated: true);
        RewardAnimator.instance?.Animate(purchase);
        // Not awaited: the purchase is complete without the achievement, and the caller needn't
        // wait for it.
        AddAchievement(type, amount).Forget();
        return true;
    }

    static async Task AddAchievement(ResourceType type, int amount)
    {
        if (type != ResourceType.energy) return;
        var bought = Player.instance.buy_resource_energy + amount;
        // The new total is kept locally only when the server has taken it, so a failed call
        // doesn't move the local count.
        if (await ServerApi.instance!.SetAchievementAuthorized(AchievementType.buy_resource_energy, bought))
            Player.instance.buy_resource_energy = bought;
    }
}
