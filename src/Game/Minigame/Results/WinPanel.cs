/*
 * Runs the victory panel from the reward to the last page. Init fills in the rewards, makes a card
 * for each merge item and decides on the ad, then shows the panel. The list of item cards decides
 * whether there is a second page: with cards, TurnByItself moves on after a pause unless the
 * player was quicker; without them, the state of the merge storage is shown at once. Init has to
 * come first, as the other methods read what it stores.
 */
using SkiaSharp;

namespace Game;

/// <summary>The victory: who won, what it brings, and whether the merge board has room for it.</summary>
public sealed partial class WinPanel : ResultPanel, IResultPanel
{
    /// <summary>Seconds in which the winner is admired before he makes room for the items.</summary>
    const float Admired = 1.3f;

    public PushButton extraGoldAdButton;
    public Label extraGoldAdButtonText, resultText, adBonusRewardText;
    public Image whiteFakeAdScreen;
    public Template<EmptyItemRewardCard> emptyCardPrefab = Template.Of<EmptyItemRewardCard>();
    public Template<MergeItemRewardCard> itemCardPrefab = Template.Of<MergeItemRewardCard>();
    public Widget emptyCardContainer, itemCardContainer;
    public Label mergeCapacityFullText, mergeCapacityStatusText;
    /// <summary>
    /// Items beyond this number share one more card, so 5 leads to six cards at most.
    /// </summary>
    public int maxDisplayedCards = 5;
    public SKColor storageFreeSpaceColor = Palette.White, storageAlmostFullColor = Palette.AlmostFull, storageFullColor = Palette.Full;
    public FeatureAvailability? mergeAvailability = LocalDefs.instance.mergeAvailability;

    /// <summary>The rider who led the team.</summary>
    public Cyclist? rider;
    readonly List<MergeItemRewardCard> itemCards = [];
    Label? goldRewardText;
    int extraAdRewardMultiplier;

    /// <summary>The player watched an ad for more gold. Whoever owns the panel pays it.</summary>
    public event Action? adWatched;

    public bool extraGoldAdDisplayed { get; private set; }
    protected override bool hasNextPage => itemCards.Count > 0;
    /// <summary>
    /// The flags are read when asked, so the answer changes as the ad is redeemed or the storage
    /// message appears.
    /// </summary>
    protected override bool hasMoreToSay => extraGoldAdDisplayed || tipText.active || mergeCapacityFullText.active;

    static Player player => Player.instance;
    /// <summary>
    /// Missing availability counts as available; only an explicit false turns merging off.
    /// </summary>
    bool canMerge => mergeAvailability is not { isAvailable: false };

    public void Init(Transaction reward, int place, bool simulated, TrackSubTrophyType subTrophy, int extraAdRewardMultiplier)
    {
        // Stored before anything else, because the ad button's text is made from it further down.
        this.extraAdRewardMultiplier = extraAdRewardMultiplier;
        SetRewards(reward);
        goldRewardText = RewardTextOf(ResourceType.gold);
        SetBackgroundAngle();
        mergeCapacityFullText.active = mergeCapacityStatusText.active = false;
        // The cards must exist before hasNextPage is asked below, since it only looks at their
        // number.
        CreateMergeItems(reward);
        ShowExtraGoldAd(extraGoldAdDisplayed = ShouldDisplayExtraGoldAd());
        if (!hasNextPage && canMerge) SetMergeCapacityStatus();
        Show(simulated);
        // A jersey is shown only for first place and only if the trophy is one that has a jersey;
        // otherwise the winner wears his country's.
        SetCyclistImageAndWinText(place == 1 && MedalsManager.IsSubTrophyJersey(subTrophy) ? subTrophy : TrackSubTrophyType.None);
        if (hasNextPage) Run(TurnByItself());
    }

    /// <summary>Nobody has to ask for what he has won.</summary>
    IEnumerator<Wait?> TurnByItself()
    {
        yield return Wait.Until(() => visibility == IResultPanel.Visibility.Shown);
        yield return Wait.Seconds(Admired, Clock.Real);
        // The player may have clicked during the pause, and a second click from here would go one
        // step too far.
        if (!continueButton.active) yield break;
        OnClickContinue();
        // Whoever was about to ask doesn't put away what he hasn't seen.
        Pointer.Hold();
    }

    public void CreateMergeItems(Transaction reward)
    {
        // Without merging no cards are made, so the panel has no second page either.
        if (!canMerge) return;
        var items = reward.mergeItems;
        for (var i = 0; i < items.Count; i++)
        {
            var (empty, card) = (emptyCardPrefab.Instantiate(emptyCardContainer), itemCardPrefab.Instantiate(itemCardContainer));
            itemCards.Add(card);
            // With 7 items and a limit of 5, indexes 0 to 4 get their own cards; index 5 gets a
            // card that stands for the remaining 7 - 5 = 2, and the loop ends.
            if (i >= maxDisplayedCards)
            {
                empty.Init(false, items.Count - maxDisplayedCards);
                card.InitializeEmpty();
                return;
            }
            empty.Init(items[i] == null, 0);
            if (items[i] is { } item) card.Init(item.reward_type, 0);
            else card.InitializeEmpty();
        }
    }

    /// <param name="customJerseyType">The jersey that was won, or none.</param>
    public void SetCyclistImageAndWinText(TrackSubTrophyType customJerseyType)
    {
        resultText.text = Keys.You_won;
        winner.Show(rider, customJerseyType);
    }

    public override void OnClickContinue()
    {
        // The storage state is set before the base class goes on, so the next step already finds
        // the messages up to date.
        if (canMerge) SetMergeCapacityStatus();
        base.OnClickContinue();
    }

    public void SetMergeCapacityStatus()
    {
        var (board, entries) = (MergeItems.instance, reward.mergeItems.Count);
        var total = board.playersMergeItems.Count + entries;
        // Capped so that the free space below can't become negative: 28 on a board for 30 and 4
        // won make 32, shown as 30/30 in the full color. With 24 on the board it is 28/30, and the
        // 2 free places give the almost full color.
        var shown = Math.Min(total, board.capacity);
        // The two messages exclude each other: this one needs a reward without merge items, the
        // next one a reward with some.
        mergeCapacityFullText.active = total >= board.capacity && entries == 0;
        mergeCapacityStatusText.active = entries > 0;
        mergeCapacityStatusText.text = $"{shown}/{board.capacity}";
        mergeCapacityStatusText.color =
            (board.capacity - shown) switch { 0 => storageFullColor, <= 3 => storageAlmostFullColor, _ => storageFreeSpaceColor };
    }
}
