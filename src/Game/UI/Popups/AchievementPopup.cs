namespace Game;

/// <summary>Tells of a new level: its sign, and below it what it brings, large. One after the other.</summary>
public static partial class AchievementPopup
{
    public static Task ShowAchievement(AchievementType type, int level, Transaction reward)
    {
        var achievement = Achievements.instance.achievements[type];
        return Show(Keys.Achievement_unlocked, $"{achievement.name}\n{Keys.Level} {level}", achievement.icon, reward);
    }

    public static Task ShowLevelUp(int level, Transaction reward) => Show($"{Keys.Level} {level}", null, "experience", reward);

    static async Task Show(string header, string? what, string icon, Transaction reward)
    {
        var amounts = reward.resourcesNoNulls.Where(static item => item.amount > 0).Select(static item => $"+{item.amount} {item.type.Glyph()}");
        // Under a loading bar nobody could close it, and what loads may wait for just that.
        await Wait.Until(static () => !AbstractPopup.popupShown && !LoadingBar.isShown);
        var dialog = await AbstractPopup.InTurn(() => Dialog.ShowAndGetDialog(header, string.Join("   ", amounts), what, Keys.Collect));
        (dialog.dialogText.style, dialog.descriptionText.style) = (Lettering.BigNumber, Lettering.Body);
        dialog.SetIcon(Icons.Get(icon));
        await dialog.WaitUntilClosed();
    }
}
