namespace Game;

/// <summary>A further place in a team costs gold or, for the impatient, gems.</summary>
static class SlotPrice
{
    /// <summary>What the player wants to pay, and can; null when he doesn't. Without a price in gems there is only gold.</summary>
    public static async Task<SimpleResource?> Agree(int gold, int gems)
    {
        if (await ChooseCurrency(gold, gems) is not { } type) return null;
        var cost = type == ResourceType.gems ? gems : gold;
        return await ResourcesHandler.CheckEnoughResources(cost, type) && await ConfirmUnlock(cost, type) ? new(type, cost) : null;
    }

    /// <summary>The price as it stands on the lock: "10k".</summary>
    public static string Short(int price) => price < 10000 ? $"{price:N0}" : $"{price / 1000f:0.#}k";

    static async Task<ResourceType?> ChooseCurrency(int gold, int gems)
    {
        var forGems = gems == 0 ? null : $"{Keys.unlock_for.Translate()} {gems:N0} <size=1.25em>{ResourceType.gems.Glyph()}";
        return await Dialog.AskToPay(Keys.unlock_slot.Translate(), $"{Keys.cost.Translate()}: {gold:N0} {ResourceType.gold.Glyph()}",
            Keys.unlock.Translate(), forGems) switch
        {
            DialogButton.First => ResourceType.gold,
            DialogButton.Second => ResourceType.gems,
            _ => null,
        };
    }

    /// <summary>Asks once more before gems are paid.</summary>
    static async Task<bool> ConfirmUnlock(int cost, ResourceType type) => type != ResourceType.gems || await Dialog.Show(
        Keys.confirm.Translate(),
        Keys.are_you_sure_to_spend_to_unlock_slot.Translate(("{costNamed}", $"{cost:N0}\u00a0{type.GlyphNamed(cost)}")),
        Keys.unlock.Translate(), firstButtonStyle: ButtonStyle.Purple) == DialogButton.First;
}
