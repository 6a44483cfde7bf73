using SkiaSharp;

namespace Game;

/// <summary>The great reward of a super track: a cycle of its races is won.</summary>
public sealed partial class SuperTrackPopup : AbstractPopup
{
    const string HasMerge = "HasMerge";
    const int LevelWithCapacity = 3;

    public Label levelText;
    public Widget levelPanel;
    public string newLevel = "";
    public Image backgroundBottom, icon;
    public Picture gemsSprite, goldSprite;
    public Label[] rewardTexts = [];
    public Template<EmptyItemRewardCard> emptyCardPrefab = Template.Of<EmptyItemRewardCard>();
    public Template<MergeItemRewardCard> itemCardPrefab = Template.Of<MergeItemRewardCard>();
    public Widget emptyCardContainer, itemCardContainer;
    public Label mergeCapacityFullText, mergeCapacityStatusText;
    public SKColor storageFreeSpaceColor = Palette.White, storageAlmostFullColor = Palette.AlmostFull, storageFullColor = Palette.Full;
    public Transaction reward = [];

    readonly List<MergeItemRewardCard> shownCards = [];

    public static async Task Show(SuperTrack track, Transaction reward, bool gemTrack) =>
        await Load<SuperTrackPopup>().Init(track, reward, gemTrack);

    protected override void OnCreated()
    {
        base.OnCreated();
        sceneObject.SurviveSceneLoads();
    }

    public async Task Init(SuperTrack track, Transaction reward, bool gemTrack)
    {
        this.reward = reward;
        levelText.text = "";
        levelPanel.active = track.isCompleted;
        if (track.isCompleted)
        {
            newLevel = Keys.Max;
            animator!.SetTrigger("Level");
        }
        icon.sprite = gemTrack ? gemsSprite : goldSprite;
        SetBottomBackgroundAngle();
        var lines = reward.simpleResources.FindAll(static resource => resource.amount != 0);
        for (var i = 0; i < rewardTexts.Length; i++)
            rewardTexts[i].text = i < lines.Count ? $"+{lines[i].amount:N0} <size=1.2em>{lines[i].type.Glyph()}" : "";
        ShowMergeItems();
        await WaitUntilGone();
        if (!isBeingDestroyed) Address.ReleaseInstance(this);
    }

    void ShowMergeItems()
    {
        mergeCapacityFullText.active = mergeCapacityStatusText.active = false;
        if (LocalDefs.instance.mergeAvailability is { isAvailable: false }) return;
        var (board, items) = (MergeItems.instance, reward.mergeItemsNoNulls);
        for (var i = 0; i < items.Count; i++)
        {
            var fits = board.playersMergeItems.Count + i + 1 <= board.capacity;
            var card = itemCardPrefab.Instantiate(itemCardContainer);
            emptyCardPrefab.Instantiate(emptyCardContainer).Init(!fits, 0);
            if (fits) card.Init(items[i].reward_type, 0);
            else card.InitializeEmpty();
            if (fits) shownCards.Add(card);
        }
        mergeCapacityFullText.active = shownCards.Count < items.Count;
        animator!.SetBool(HasMerge, shownCards.Count > 0);
        if (items.Count > 0 && Player.instance.level >= LevelWithCapacity) SetMergeCapacityStatus();
    }

    /// <summary>Nothing is told of a board that is too full.</summary>
    public void SetMergeCapacityStatus()
    {
        var (items, capacity) = (MergeItems.instance.playersMergeItems.Count + reward.mergeItems.Count, MergeItems.instance.capacity);
        var free = capacity - items;
        mergeCapacityStatusText.active = free >= 0;
        mergeCapacityStatusText.text = $"{items}/{capacity}";
        mergeCapacityStatusText.color = free switch { 0 => storageFullColor, <= 3 => storageAlmostFullColor, _ => storageFreeSpaceColor };
    }

    public void OnClickClaim() => OnClickClose();

    public void OnAnimEventChangeLevelText() => levelText.text = newLevel;
}
