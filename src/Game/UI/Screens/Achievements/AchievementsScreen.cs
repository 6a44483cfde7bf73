namespace Game;

/// <summary>All achievements with the player's progress. A press on one tells what its next level brings.</summary>
public sealed partial class AchievementsScreen : UIScreen
{
    public RectTransform rows;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Achievements);

    public override void Init(Intent intent)
    {
        base.Init(intent);
        foreach (var achievement in Achievements.instance.achievements.Values)
        {
            var next = achievement.values[Math.Min(achievement.level, achievement.values.Length - 1)];
            var row = Kit.Row(achievement.icon, achievement.name, $"{achievement.value} / {next}", $"{achievement.level}");
            rows.sceneObject.Add(Kit.Pressable(row, () => AchievementInfoPopup.Show(achievement).Forget()));
        }
    }
}
