namespace Game;

/// <summary>The reward of a bonus sprint that was not claimed then.</summary>
public sealed partial class BonusMinigameRewardPopup : AbstractPopup
{
    public ResultPanelBonusMinigame resultPanel;

    public static async Task Show(BonusMinigameRewardDb rewardDb)
    {
        while (popupShown) await Wait.Until(static () => !popupShown);
        // The player may have asked for it a second time while others had their turn, or have signed out.
        if (GameCore.instance?.bonusMinigameRewards.unclaimedRewards.Exists(unclaimed => unclaimed.id == rewardDb.id) != true) return;
        var popup = await LoadGated<BonusMinigameRewardPopup>();
        popup.resultPanel.Init(rewardDb);
        popup.resultPanel.visibilityChanged += popup.HandleVisibilityChanged;
        await popup.WaitUntilGone();
    }

    void HandleVisibilityChanged(bool visible)
    {
        if (!visible) OnClickClose();
    }

    [Template("Popups/BonusMinigameRewardPopup")]
    void Build() => Add(resultPanel = Template.Make<ResultPanelBonusMinigame>());
}
