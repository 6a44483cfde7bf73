namespace Game;

/// <summary>A present for every day.</summary>
public sealed partial class DailyRewardScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.DailyReward);
}
