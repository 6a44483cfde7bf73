/*
 * Leads the player through the chest: it falls, a tap opens it, the rewards appear and the claim
 * button closes the popup. The steps are driven by the events of ClubChestView, and the active
 * flags of background and claimButton tell which step it is. Nothing is credited here; the reward
 * is only shown.
 */
using SkiaSharp;

namespace Game;

/// <summary>The club's chest falls into the screen, and a tap bursts it open. What is in it belongs to the player already.</summary>
public sealed partial class ClaimClubChestPopup : AbstractPopup
{
    const int AlmostFull = 5;

    public float delayBetweenRewardMergeCardsFadesIn = 0.4f;
    public SKColor storageFreeSpaceColor = Palette.White, storageAlmostFullColor = new(249, 182, 120), storageFullColor = new(242, 98, 144);
    Transaction reward;

    /// <summary>Shows a chest and its goods until the popup is closed.</summary>
    public static Task<ClaimClubChestPopup> Show(Transaction reward, ChestType chestType) =>
        Open<ClaimClubChestPopup>(popup => popup.Init(reward, chestType), folder: "Popups/Clubs/");

    void Init(Transaction reward, ChestType chestType)
    {
        this.reward = reward;
        // Both events are subscribed to before chest.Init, which starts the fall.
        chest.chestFell += () => background.active = true;
        chest.chestOpened += ShowRewards;
        chest.Init(chestType);
    }

    void ClaimChest()
    {
        // Switched off first, so that a second tap or Enter can't open the chest again.
        background.active = false;
        chest.OpenChest();
    }

    protected override void OnEnter()
    {
        // While the chest falls or trembles neither is active, and the key does nothing.
        if (background.active) ClaimChest();
        else if (claimButton.active) OnClickClose();
    }

    void ShowRewards()
    {
        // Has to come before Arrange, which moves the chest aside only if this button is active.
        claimButton.active = true;
        Arrange(page.isWide);
        InstantiateRewards();
        SetMergeCapacityStatus(reward.mergeItemsNoNulls.Count);
    }

    void InstantiateRewards()
    {
        var amounts = reward.simpleResources.FindAll(static item => item.amount > 0);
        // Five cards still fit at 192, as 1040 / 5 - 16 = 192; six shrink to about 157. Max keeps
        // an empty list from dividing by zero.
        var width = Math.Min(TileWidth, (RowWidth + TileGap) / Math.Max(1, amounts.Count) - TileGap);
        foreach (var item in amounts) resources.Add(Kit.Reward($"{item.type}", $"+{item.amount:N0}").Sized(width, TileHeight));
        // Only an explicit false hides the merge items; a missing definition lets them through.
        if (LocalDefs.instance.mergeAvailability?.isAvailable == false) return;
        foreach (var (i, item) in reward.mergeItemsNoNulls.Index())
        {
            var card = new MergeItemRewardCard();
            card.Init(item.reward_type, 0);
            mergeItems.Add(card);
            // The cards appear one by one, after 0, 0.4, 0.8 seconds and so on.
            card.FadeIn(delayBetweenRewardMergeCardsFadesIn * i);
        }
    }

    /// <summary>The items in the chest lie on the board already.</summary>
    void SetMergeCapacityStatus(int items)
    {
        var board = MergeItems.instance;
        mergeStatusText.active = items > 0;
        storageFullText.active = items == 0 && board.isStorageFull;
        mergeStatusText.text = $"{Keys.Merge_storage}: {board.playersMergeItems.Count}/{board.capacity}";
        // No space left gives the full colour, 1 to 4 places the almost full one, 5 or more the
        // free one.
        mergeStatusText.color = board.remainingStorageSpace switch
        {
            < 1 => storageFullColor,
            < AlmostFull => storageAlmostFullColor,
            _ => storageFreeSpaceColor
        };
    }
}
