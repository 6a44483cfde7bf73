namespace Game;

/// <summary>Tells of a new level: its sign, and below it what it brings, large.</summary>
public static partial class AchievementPopup
{
    public static Task ShowAchievement(AchievementType type, int level, Transaction reward) => Show(Keys.Achievements, Place.Of(ScreenType.Achievements).icon, reward);
    public static Task ShowLevelUp(int level, Transaction reward) => Show($"{Keys.Level} {level}", "experience", reward);

    static Task Show(string header, string icon, Transaction reward)
    {
        var amounts = reward.resourcesNoNulls.Where(static item => item.amount > 0).Select(static item => $"+{item.amount} {item.type.Glyph()}");
        var dialog = Dialog.ShowAndGetDialog(header, string.Join("   ", amounts), null, Keys.Collect);
        dialog.dialogText.style = Lettering.BigNumber;
        dialog.SetIcon(Icons.Get(icon));
        return dialog.WaitUntilClosed();
    }
}
