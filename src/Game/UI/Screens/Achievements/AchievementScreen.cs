namespace Game;

/// <summary>Every achievement with its picture and the way to its next level. What was reached meanwhile is claimed here.</summary>
public sealed partial class AchievementScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Achievements);

    public override void Init(Intent intent)
    {
        base.Init(intent);
        ConstructAchievements();
        foreach (var achievement in Achievements.instance.achievements.Values) AchievementsHandler.instance?.CheckAchievement(achievement);
    }

    public override void OnTransitionFinished()
    {
        base.OnTransitionFinished();
        foreach (var entry in entries) entry.Animate();
    }

    /// <summary>Those with nothing left to reach stand at the end, the last one first.</summary>
    void ConstructAchievements()
    {
        var all = Achievements.instance.achievements.Values;
        foreach (var achievement in all.Where(static each => !IsComplete(each)).Concat(all.Where(IsComplete).Reverse()))
            AddCard(achievement);

        static bool IsComplete(Achievement achievement) => achievement.value >= achievement.values[^1];
    }
}
