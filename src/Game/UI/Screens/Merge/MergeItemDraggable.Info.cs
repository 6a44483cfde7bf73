/*
 * Tells the player what a tile's last merge will pay and lets him sell the tile instead. ShowInfo
 * asks up to two questions through Ask, and Sell runs only if the first button was chosen in both.
 * Sell waits for the server before it takes the item off the board and shows the gold.
 */
namespace Game;

/// <summary>What a tap tells, and selling.</summary>
partial class MergeItemDraggable
{
    const int SellPrice = 20, SellFromPlayerLevel = 4;

    public async Task ShowInfo()
    {
        var reward = CountFinalReward(mergeItem);
        var glyph = mergeItem.reward_type.Glyph();
        // An item at level 3 of 8 reads "5x".
        var merges = Keys.Merge_x_times_to_get_final_reward.Translate(("{number}", $"<b>{mergeItem.maxLevel - mergeItem.level}x</b>"));
        var text = $"{Keys.Drag_this_item_to_the_same_item_to_combine_them}\n\n"
            + $"{merges} <b>{reward:N0}</b> {mergeItem.reward_type.GlyphNamed(reward)}";
        // Below player level 4 the button's text is null, so no sale is offered.
        if (!await Ask(Keys.Merge_info, text, player.level >= SellFromPlayerLevel ? Keys.Sell_item : default(string))) return;
        text = $"{Keys.Selling_this_item} {SellPrice}{ResourceType.gold.Glyph()}, \n{Keys.Instead_of} <b>{reward:N0}</b>{glyph}";
        if (await Ask(Keys.Sell_info, text, $"{Keys.Sell} {Keys.Item}")) await Sell();
    }

    /// <summary>
    /// The dialog closes by itself once its tile is gone or about to be redrawn. Anything but the
    /// first button counts as no.
    /// </summary>
    async Task<bool> Ask(string header, string text, string? button) =>
        await Dialog.ShowFull(header, text, "", button, firstButtonStyle: ButtonStyle.Red,
            closeCondition: () => isToBeDestroyed || !this.Exists())
            == DialogButton.First;

    async Task Sell()
    {
        var board = mergeScreen.mergeItems;
        // The dialogs took time, and the item may have left the board meanwhile.
        if (!board.playersMergeItems.Contains(mergeItem)) return;
        Transaction price = (ResourceType.gold, SellPrice);
        SetInteractable(false, lowerAlpha: true);
        await ResourcesHandler.SendToServer(price, "sell_merge_item");
        SetInteractable(true);
        // The item may have been merged while the answer was on its way.
        if (board.playersMergeItems.Contains(mergeItem)) board.RemoveMergeItem(mergeItem);
        PlayerResources.Apply(price, isAnimated: true);
        // Without a tile there is no place for the gold to fly from, and nothing left to shrink.
        if (isToBeDestroyed || !this.Exists())
        {
            RewardAnimator.instance?.Animate(price);
            return;
        }
        RewardAnimator.instance?.Animate(price, copy.rectTransform);
        AnimateDestroy();
        mergeScreen.RefreshMergeScreenInfo();
    }
}
