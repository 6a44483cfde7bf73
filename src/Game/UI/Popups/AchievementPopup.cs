namespace Game;

/// <summary>Tells of a new level. A plain dialog, until it gets its own look.</summary>
public static partial class AchievementPopup
{
    public static Task ShowAchievement(AchievementType type, int level, Transaction reward) => Show(Keys.Achievements, reward);
    public static Task ShowLevelUp(int level, Transaction reward) => Show($"{Keys.Level} {level}", reward);

    static Task Show(string header, Transaction reward) => Dialog.Show(header,
        string.Join("   ", reward.resourcesNoNulls.Where(static item => item.amount > 0).Select(static item => $"{item.amount} {item.type.Glyph()}")), Keys.Collect);
}
