/*
 * Shows the free and premium rewards of one race and lets the player claim them. Set fills the
 * card and decides by isPremiumPaid which way the claim goes. If premium is paid, ClaimPremium
 * fetches it from the server right here; otherwise the card gives way to BonusMinigameRewardPopup,
 * where the claim goes on. In both cases the card is destroyed before rewardEntryDestroyed is
 * raised.
 */
namespace Game;

/// <summary>What was won in a sponsor's race and not fetched.</summary>
public sealed partial class InboxEntryBonusMinigameUI : Image
{
    public Label freeRewardsText, freeRewardsLabel, premiumRewardsText;
    public Widget freeRewardsContainer;
    public TextBestSizeGroup bestSizeGroup;
    public BonusMinigameRewardDb rewardDb;
    /// <summary>The better reward is paid already, so there is nothing to choose.</summary>
    public bool premiumOnly;

    public event Action<InboxEntryBonusMinigameUI>? rewardEntryDestroyed;

    public void Set(BonusMinigameRewardDb rewardDb)
    {
        this.rewardDb = rewardDb;
        premiumOnly = rewardDb.isPremiumPaid;
        freeRewardsContainer.active = freeRewardsLabel.active = !premiumOnly;
        freeRewardsText.text = new Transaction(rewardDb.freeRewards).GetDescription(bigGlyph: true);
        premiumRewardsText.text = new Transaction(rewardDb.premiumRewards).GetDescription(bigGlyph: true);
        bestSizeGroup.UnifyTextSizesAtEndOfFrame();
    }

    async Task OnClickClaim()
    {
        // When the locked claim doesn't return true, the card stays and nobody is told that it has
        // gone.
        if (premiumOnly && !await buttons.Locked(ClaimPremium)) return;
        if (this.Exists()) sceneObject.Destroy();
        rewardEntryDestroyed?.Invoke(this);
        // After the menu that opens now: the reward lies on top of it.
        if (!premiumOnly) BonusMinigameRewardPopup.Show(rewardDb).Forget();
    }

    async Task ClaimPremium()
    {
        // The entry is removed and the resources are applied only after the server has answered,
        // so an exception leaves both untouched. A null answer counts as an empty reward.
        var given = new Transaction(await ServerApi.instance!.ClaimBonusMinigameReward(rewardDb.id, premium: true) ?? []);
        GameCore.instance.bonusMinigameRewards.Remove(rewardDb.id);
        PlayerResources.Apply(given, isAnimated: true);
        RewardAnimator.instance?.Animate(given);
    }

    readonly Group buttons = new();

    void Build()
    {
        sprite = Skins.YellowCard;
        (freeRewardsText, premiumRewardsText) = (Kit.Line("", Lettering.Number.Sized(44)), Kit.Line("", Lettering.Number.Sized(44)));
        freeRewardsLabel = Kit.Line(Keys.Free, Lettering.Label);
        freeRewardsContainer = new Box { name = "Free" }.With(freeRewardsText.Fill());
        // The texts are still empty at the start. Set fills them and then asks for a common size
        // itself.
        bestSizeGroup = new TextBestSizeGroup { texts = [freeRewardsText, premiumRewardsText], executeAtStart = false };
        this.Sized(0, 250).Add(buttons, bestSizeGroup, Kit.Icon("finish").At(28, -14, 66, 66, 0, 1),
            Kit.Line(Keys.Unclaimed_sponsored_stage_title, Lettering.RowTitle.Sized(38)).Top(22, 50, left: 108, right: 30),
            freeRewardsLabel.At(30, -86, 144, 56, 0, 1), freeRewardsContainer.Top(86, 56, left: 186, right: 300),
            Kit.Line(Keys.Premium, Lettering.Label).At(30, -150, 144, 56, 0, 1),
            premiumRewardsText.Top(150, 56, left: 186, right: 300),
            Kit.Button(Keys.Claim, () => OnClickClaim().Forget()).At(-24, -20, 260, 100, 1));
    }
}
