/*
 * Builds and runs a full-screen reward moment for derived popups. Build makes the widgets and the
 * animator and must come before Reveal, which uses both. Reveal fills in picture, level and
 * resource lines, creates the merge item cards and then waits until the popup is gone. The
 * animator calls back twice: at the end of Level the number changes, and at the end of HasMerge
 * the cards in shownCards fade in. Arrange places everything for a narrow or a wide window and
 * reads shownCards, so CreateMergeItems runs it again once the cards are known.
 */
using SkiaSharp;

namespace Game;

/// <summary>
/// A reward that fills the screen: its picture in the light, a number that steps up, what one gets, and the merge items in their boxes.
/// </summary>
public abstract class GreatRewardPopup : AbstractPopup
{
    const string HasMerge = "HasMerge", Level = "Level";
    /// <summary>
    /// Below this player level the count of items against capacity isn't shown, though the notice
    /// of a full storage still can be.
    /// </summary>
    const int LevelWithCapacity = 3;
    /// <summary>
    /// Seam and WideSeam are measured down from the top of a window of the least height; seamHeight
    /// turns them into a height from the middle. Lean is in degrees.
    /// </summary>
    const float Seam = 760, WideSeam = 1270, Lean = 3.18f, CardSize = 0.72f, CardDelay = 0.2f;

    public Label levelText;
    public Image levelPanel;
    public string newLevel = "";
    public Image backgroundBottom, icon;
    public RewardPanel rewardPanel;
    public Template<EmptyItemRewardCard> emptyCardPrefab = Template.Of<EmptyItemRewardCard>();
    public Template<MergeItemRewardCard> itemCardPrefab = Template.Of<MergeItemRewardCard>();
    public Widget emptyCardContainer, itemCardContainer;
    public Label mergeCapacityFullText, mergeCapacityStatusText;
    public SKColor storageFreeSpaceColor = Palette.White, storageAlmostFullColor = Palette.AlmostFull, storageFullColor = Palette.Full;
    public Transaction reward = [];
    /// <summary>The merge items have been taken to the board already.</summary>
    protected bool isOnBoard;
    protected PushButton claimButton;
    protected Box contents;
    readonly Spread page;
    readonly Box light = new() { name = "Reward" };
    readonly ResultBand band = new("", Look.Purple);

    /// <summary>
    /// Holds only the cards of items that have a place. Their number also decides the wide layout
    /// and whether the storage is called full.
    /// </summary>
    readonly List<MergeItemRewardCard> shownCards = [];

    /// <summary>
    /// The page is made here because a field initializer can't refer to an instance method such as
    /// Arrange.
    /// </summary>
    protected GreatRewardPopup() => page = new(Arrange);

    protected override void OnCreated()
    {
        base.OnCreated();
        sceneObject.SurviveSceneLoads();
    }

    /// <summary>Without a new level there is no number.</summary>
    protected async Task Reveal(Transaction reward, Picture? picture, string level, string? newLevel)
    {
        this.reward = reward;
        levelText.text = level;
        levelPanel.active = newLevel != null;
        if (newLevel != null)
        {
            // The old level is on the panel first. The Level motion swaps in this value when it
            // ends, so it is stored before the trigger is set.
            this.newLevel = newLevel;
            animator!.SetTrigger(Level);
        }
        icon.sprite = picture;
        SetBottomBackgroundAngle();
        // Zero amounts go before the limit is applied, so they don't use up a line. With three
        // texts and amounts of 5, 0, 7, 2 and 9, the lines show 5, 7 and 2.
        var lines = reward.simpleResources.Where(static resource => resource.amount != 0).Take(rewardPanel.rewardTexts.Count).ToList();
        rewardPanel.Show(lines);
        CreateMergeItems();
        await WaitUntilGone();
        if (!isBeingDestroyed) Address.ReleaseInstance(this);
    }

    void CreateMergeItems()
    {
        // Both notices are hidden first, so that leaving early on the next line shows nothing of
        // the merge board.
        mergeCapacityFullText.active = mergeCapacityStatusText.active = false;
        if (LocalDefs.instance.mergeAvailability is { isAvailable: false }) return;
        // For items already on the board a null entry stands for one that found no place, so nulls
        // stay in. Otherwise they are dropped, so that the index below counts real items.
        var (board, items) = (MergeItems.instance, isOnBoard ? reward.mergeItems : [.. reward.mergeItemsNoNulls]);
        for (var i = 0; i < items.Count; i++)
        {
            // The items are placed in order until the board is full. With 10 items on a board for
            // 12 and 3 coming, the sums are 11, 12 and 13, so the first two fit and the third
            // doesn't.
            var fits = isOnBoard ? items[i] != null : board.playersMergeItems.Count + i + 1 <= board.capacity;
            var card = itemCardPrefab.Instantiate(itemCardContainer);
            // Each item gets a child in both grids, whether it fits or not. Leaving one out would
            // shift the later cards off their places.
            emptyCardPrefab.Instantiate(emptyCardContainer).Init(!fits, 0);
            if (fits) card.Init(items[i]!.reward_type, 0);
            else card.InitializeEmpty();
            if (fits) shownCards.Add(card);
        }
        mergeCapacityFullText.active = shownCards.Count < items.Count;
        animator!.SetBool(HasMerge, shownCards.Count > 0);
        Arrange(page.isWide);
        if (items.Count > 0 && Player.instance.level >= LevelWithCapacity) SetMergeCapacityStatus();
    }

    /// <summary>Nothing is told of a board that is too full.</summary>
    public void SetMergeCapacityStatus()
    {
        // Items not yet on the board are added to the count; those already there are part of the
        // player's items.
        var (items, capacity) =
            (MergeItems.instance.playersMergeItems.Count + (isOnBoard ? 0 : reward.mergeItems.Count), MergeItems.instance.capacity);
        var free = capacity - items;
        mergeCapacityStatusText.active = free >= 0;
        mergeCapacityStatusText.text = $"{items}/{capacity}";
        // With a capacity of 12, 12 items leave 0 and give the full colour, 9 to 11 the almost
        // full one, and 8 or fewer the free one. Below zero the almost full colour is set too, but
        // the label is hidden then.
        mergeCapacityStatusText.color = free switch { 0 => storageFullColor, <= 3 => storageAlmostFullColor, _ => storageFreeSpaceColor };
    }

    public void OnClickClaim() => OnClickClose();
    protected override void OnEnter() => OnClickClaim();

    public void OnAnimEventChangeLevelText()
    {
        levelText.text = newLevel;
        levelPanel.Add(Motion.Arrive(levelPanel));
    }

    /// <returns>The title.</returns>
    protected Label Build(LocalText title)
    {
        backgroundBottom = new Image(Skins.Backdrop(Hue.Night)) { name = "Ground", angle = Lean };
        backgroundBottom.rectTransform.pivot = new(0.5f, 1);
        icon = new Image { name = "Reward", preserveAspect = true, takesTouches = false };
        levelText = Kit.Line(default, Lettering.Display.Sized(64).Outlined(Look.Yellow.lip), TextAlign.Center);
        levelPanel = new Image(Skins.Burst) { name = "Level" }.At(350, -440, 220, 230, 0.5f, 1).With(levelText.Fill(18, 10, 18, 20));
        levelText.angle = -8;
        rewardPanel = new RewardPanel();
        (emptyCardContainer, itemCardContainer) = (Cards("Places"), Cards("Items"));
        mergeCapacityStatusText = Kit.Chip("mergeBox");
        mergeCapacityFullText = Kit.Chip("mergeBox", Keys.Merge_storage_is_full);
        mergeCapacityFullText.style = mergeCapacityStatusText.style = mergeCapacityStatusText.style.Sized(30);
        band.titleText.Say(title);
        claimButton = Kit.MomentButton(Keys.Collect, OnClickClaim);
        // The scale stays 0 until the HasMerge switch raises it, so the cards remain unseen when
        // no item fits.
        var cards = new Box { name = "Cards", scale = 0 }.Fill().With(emptyCardContainer, itemCardContainer);
        contents = new Box { name = "Contents" }.Fill();
        light.Add(Kit.Glow().At(0, 480, 1900, 1900, 0.5f, 1), icon.Top(190, 520, left: 230, right: 230), levelPanel);
        contents.Add(rewardPanel, cards, mergeCapacityStatusText, mergeCapacityFullText, claimButton);
        var (dim, window) = (Kit.Dim(), new Box { name = "Window" }.At(0, 0, Screen.Width, Screen.LeastHeight));
        window.Add(light.Fill(), backgroundBottom, page.With(contents), band);
        window.Add(new Confetti(80, 1600).At(0, 260, 10, 10));
        Add(dim, window, animator = Motion.Popup(window, dim, OnAnimEventFinishClosing)
            .On(Level, 0.9f, end: OnAnimEventChangeLevelText, layer: 1)
            .Switch(HasMerge, 0.3f, t => cards.scale = t, onEnd: OpenCards));
        return band.titleText;
    }

    /// <summary>In a wide window what one gets stands beside the picture, not below the band, and only the button is under it.</summary>
    protected virtual void Arrange(bool isWide)
    {
        const float Aside = 690, Larger = 1.15f, Alone = 1.35f, Lit = 1.7f, LitAside = 560;
        light.scale = isWide ? Lit : 1;
        light.shift = isWide ? new(-LitAside * Spread.Larger, -490) : default;
        claimButton.shift = new(0, isWide ? 150 : 0);
        // Without cards the goods have the side to themselves and are drawn larger.
        rewardPanel.scale = !isWide ? 1 : shownCards.Count > 0 ? Larger : Alone;
        if (isWide)
        {
            contents.At(0, 0, Screen.Width, Screen.LeastHeight);
            rewardPanel.At(Aside, shownCards.Count > 0 ? 500 : 300, 900, 262);
            // Without cards both stand under the goods.
            mergeCapacityStatusText.At(Aside, shownCards.Count > 0 ? 285 : 60, 0, 54);
            mergeCapacityFullText.At(Aside, shownCards.Count > 0 ? -165 : -30, 0, 64);
        }
        else
        {
            contents.Fill();
            rewardPanel.Top(Seam + 150, 262);
            mergeCapacityStatusText.At(0, 646, 0, 54, 0.5f, 0);
            mergeCapacityFullText.At(0, 320, 0, 64, 0.5f, 0);
        }
        foreach (var cards in (Widget[])[emptyCardContainer, itemCardContainer])
            cards.At(isWide ? Aside : 0, isWide ? 960 : 420, 1300, MergeItemRewardCard.Height, 0.5f, 0);
        band.At(0, seamHeight, Screen.Width, 196);
        SetBottomBackgroundAngle();
    }

    /// <summary>From the middle of the window.</summary>
    float seamHeight => Screen.LeastHeight / 2 - (page.isWide ? WideSeam : Seam);

    /// <summary>The newcomers lie over their places.</summary>
    static Box Cards(string name) => new Box { name = name, scale = CardSize }.With(
        new Grid { cell = new(MergeItemRewardCard.Width, MergeItemRewardCard.Height), gap = new(24), align = new(0.5f, 0.5f) });

    /// <summary>
    /// Runs when the HasMerge motion has ended. The cards follow each other by CardDelay: the first
    /// has a delay of 0, the third of 0.4.
    /// </summary>
    void OpenCards()
    {
        for (var i = 0; i < shownCards.Count; i++) shownCards[i].FadeIn(i * CardDelay);
    }

    /// <summary>The light rises by the same height across any width.</summary>
    public void SetBottomBackgroundAngle()
    {
        var width = Screen.Width + 2 * Screen.sideMargin;
        backgroundBottom.At(0, seamHeight, width + 160, Screen.size.Y / 2 + 460);
        backgroundBottom.rectTransform.pivot = new(0.5f, 1);
        // The rise is tan(Lean) times Screen.Width, and dividing it by the real width gives the
        // slope. Without side margins the angle is 3.18 degrees; at twice the width it is about
        // 1.59, and the edge climbs just as high.
        backgroundBottom.angle = MathF.Atan2(MathF.Tan(Lean * MathF.PI / 180) * Screen.Width, width) * 180 / MathF.PI;
    }
}
