namespace Game;

/// <summary>Somebody who has run out of energy and presses the shop's button again is shown where some is free.</summary>
public sealed class ShopHints : Component
{
    public ShopScreen shopScreen;
    bool isTutorialActive;

    protected override void OnStarted() =>
        Follow(() => shopScreen.shopClickedWhileActive += ShowLowEnergyHint, () => shopScreen.shopClickedWhileActive -= ShowLowEnergyHint);

    public void ShowLowEnergyHint()
    {
        if (isTutorialActive || !BadgeAlerts.GetGroupRouter(AlertGroup.LowEnergy).isAnyOn) return;
        if (shopScreen.offerButtons.Find(
            static button => button.Exists() && button.trade is { energyReward: >= 1, cost_ad: > 0 }) is not { } free) return;
        shopScreen.ScrollTo(free, () =>
        {
            if (free.Exists() && !isTutorialActive) Run(ShowTutorialHand(free));
        });
    }

    /// <summary>The offer can be gone before the hand arrives.</summary>
    IEnumerator<Wait?> ShowTutorialHand(OfferButton target)
    {
        isTutorialActive = true;
        try
        {
            var hand = TutorialHand.InstantiateHand(target.transform, use: HandUse.Answer);
            var (min, size) = target.rectTransform.rect;
            yield return Wait.For(hand.MoveToLocalTargetAndClick(new(min + size / 2, 0), repeat: false));
        }
        finally
        {
            isTutorialActive = false;
        }
    }
}
