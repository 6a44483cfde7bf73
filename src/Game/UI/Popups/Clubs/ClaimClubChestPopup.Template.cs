/*
 * Lays out the chest, its rewards, the claim button and a background that takes the tap. Build
 * creates everything once and hides what belongs to later stages; the other half of the class
 * switches these on as the chest falls and opens. Arrange places the parts for a wide or a tall
 * window and depends on whether the chest is open.
 */
namespace Game;

partial class ClaimClubChestPopup
{
    const float TileWidth = 192, TileHeight = 210, TileGap = 16, RowWidth = 1024, MergeItemSize = 0.7f;

    readonly ClubChestView chest = new();
    readonly Box resources = new() { name = "Resources" }, mergeItems = new() { name = "Merge items", scale = MergeItemSize };
    Spread page;
    Button background;
    PushButton claimButton;
    Plate tapToOpenText, mergeStatusText, storageFullText;

    [Template("Popups/Clubs/ClaimClubChestPopup")]
    void Build()
    {
        var (content, dim) = (new Box { name = "Content" }, Kit.Dim());
        resources.Add(new Row { gap = TileGap, align = new(0.5f) });
        mergeItems.Add(new Row { gap = 24, align = new(0.5f) });
        claimButton = Kit.MomentButton(Keys.Claim, OnClickClose);
        tapToOpenText = Kit.Hint(Keys.Tap_to_open);
        tapToOpenText.Add(Motion.Pulse(tapToOpenText));
        (mergeStatusText, storageFullText) = (Kit.Chip("merge", framed: true), Kit.Chip("merge", Keys.Merge_storage_is_full, framed: true));
        storageFullText.color = storageFullColor;
        // Fills the window, so a tap anywhere opens the chest. The hint is its child and appears
        // and vanishes with it.
        background = new Button(ClaimChest) { name = "Background", takesTouches = true }.FillWindow()
            .With(tapToOpenText.At(0, -1213, 0, 66, 0.5f, 1));
        tapToOpenText.rectTransform.pivot = new(0.5f);
        content.Add(chest.Fill(), resources, mergeItems, mergeStatusText, storageFullText, claimButton, background);
        Add(dim, page = Moment.Make(content, claimButton, place: Arrange), animator = Motion.Popup(content, dim, OnAnimEventFinishClosing));
        // Hidden at first: the background waits for the chest to land, the others for it to open.
        background.active = claimButton.active = mergeStatusText.active = storageFullText.active = false;
    }

    /// <summary>In a wide window the open chest makes room for what was in it.</summary>
    void Arrange(bool isWide)
    {
        const float Aside = 500;
        // An active claim button stands for an open chest. Whoever activates it has to call
        // Arrange again, or the chest stays in the middle.
        chest.shift = isWide && claimButton.active ? new(-Aside, -40) : default;
        if (isWide) resources.At(Aside, 330, RowWidth, TileHeight);
        else resources.Top(1060, TileHeight, 28, 28);
        mergeItems.At(isWide ? Aside : 0, isWide ? -780 : -1290, 1400, MergeItemRewardCard.Height, 0.5f, 1);
        foreach (var text in (Widget[])[mergeStatusText, storageFullText])
            text.At(isWide ? Aside : 0, isWide ? -1000 : -1510, 0, 60, 0.5f, 1);
    }
}
