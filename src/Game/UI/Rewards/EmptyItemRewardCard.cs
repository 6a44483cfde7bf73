namespace Game;

/// <summary>
/// The place of a merge item among the rewards: still a secret, without room on the board, or the number of those that aren't shown.
/// </summary>
public sealed class EmptyItemRewardCard : Button
{
    public readonly Label questionmark = Kit.Line("?", Lettering.Display.Sized(130).In(Palette.Mist), TextAlign.Center);
    public readonly Image exclamation = Kit.Icon("alert");
    public readonly Label collapsedItemsText = Kit.Line("", Lettering.Display.Sized(92).In(Palette.Slate), TextAlign.Center);

    public EmptyItemRewardCard()
    {
        var tile = new Image(Skins.RewardTile(Game.Tint.Plain)) { name = "Tile", takesTouches = false };
        targetGraphic = tile;
        clicked += ShowEmptyCardInfo;
        Add(tile.Fill().With(questionmark.Fill(20, 16, 20, 30), exclamation.Fill(60, 50, 60, 62), collapsedItemsText.Fill(16, 16, 16, 30)));
        this.Sized(MergeItemRewardCard.Width, MergeItemRewardCard.Height);
    }

    public bool isEmpty { get; private set; }
    public bool hasCollapsedItems { get; private set; }

    /// <param name="empty">The item found no room on the board.</param>
    public void Init(bool empty, int collapsedItemsCount)
    {
        (isEmpty, hasCollapsedItems) = (empty, collapsedItemsCount > 0);
        questionmark.active = !empty && !hasCollapsedItems;
        exclamation.active = empty && !hasCollapsedItems;
        collapsedItemsText.active = hasCollapsedItems;
        collapsedItemsText.text = $"+{collapsedItemsCount}";
    }

    public void ShowEmptyCardInfo()
    {
        if (isEmpty) Dialog.Show(Keys.Info, Keys.Your_merge_storage_is_full).Forget();
    }
}
