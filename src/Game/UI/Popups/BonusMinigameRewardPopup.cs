namespace Game;

/// <summary>The reward of a bonus sprint that was not claimed then.</summary>
public sealed partial class BonusMinigameRewardPopup : AbstractPopup
{
    public ResultPanelBonusMinigame resultPanel;

    public static async Task Show(BonusMinigameRewardDb rewardDb)
    {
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
