namespace Game;

partial class ClaimClubChestPopup
{
    const float TileWidth = 192, TileHeight = 210, TileGap = 16, RowWidth = 1024, MergeItemSize = 0.7f;

    readonly ClubChestView chest = new();
    readonly Box resources = new() { name = "Resources" }, mergeItems = new() { name = "Merge items", scale = MergeItemSize };
    Button background;
    PushButton claimButton;
    Plate tapToOpenText, mergeStatusText, storageFullText;

    [Template("Popups/Clubs/ClaimClubChestPopup")]
    void Build()
    {
        var (content, dim) = (new Box { name = "Content" }.Fill(), Kit.Dim());
        resources.Add(new Row { gap = TileGap, align = new(0.5f) });
        mergeItems.Add(new Row { gap = 24, align = new(0.5f) });
        claimButton = Kit.MomentButton(Keys.Claim, OnClickClose);
        tapToOpenText = Kit.Hint(Keys.Tap_to_open);
        tapToOpenText.Add(Motion.Pulse(tapToOpenText));
        (mergeStatusText, storageFullText) = (Kit.Chip("merge", framed: true), Kit.Chip("merge", Keys.Merge_storage_is_full, framed: true));
        storageFullText.color = storageFullColor;
        background = new Button(ClaimChest) { name = "Background", takesTouches = true }.Fill(-2000, 0, -2000, 0).With(tapToOpenText.At(0, -1213, 0, 66, 0.5f, 1));
        tapToOpenText.rectTransform.pivot = new(0.5f);
        Add(dim, content.With(chest.Fill(), resources.Top(1060, TileHeight, 28, 28), mergeItems.At(0, -1290, 1400, MergeItemRewardCard.Height, 0.5f, 1),
            mergeStatusText.At(0, -1510, 0, 60, 0.5f, 1), storageFullText.At(0, -1510, 0, 60, 0.5f, 1),
            claimButton, background), animator = Motion.Popup(content, dim, OnAnimEventFinishClosing));
        background.active = claimButton.active = mergeStatusText.active = storageFullText.active = false;
    }
}
