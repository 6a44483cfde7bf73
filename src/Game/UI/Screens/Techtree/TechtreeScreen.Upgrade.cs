/*
 * Upgrades the workshop's own level on a click and then renews what depends on it: the research
 * limit, the level number and a floating message.
 */
namespace Game;

/// <summary>The next level of the workshop itself.</summary>
partial class TechtreeScreen
{
    const int WordSize = 60;
    readonly Group inputGroup = new();

    public void OnClickUpgrade() => UpgradeTechtree().Forget();

    async Task UpgradeTechtree()
    {
        if (!isFeatureAvailable)
        {
            await Dialog.Show(Keys.Upgrade, Keys.Condition_for_unlock_feature);
            return;
        }
        // The screen may have been closed during the wait, so its widgets are touched only if it
        // still exists.
        if (!await Building.Of(ScreenType.Techtree).Upgrade(inputGroup) || !this.Exists()) return;
        UpdateResearchCountPanel();
        techGroupsView.levelNumberChanger.ChangeSingleSlow(level);
        FloatingText.ShowUpgraded(Keys.Techtree_upgraded, WordSize, new(0, 600, 0), transform);
    }
}
