namespace Game;

/// <summary>Who is ahead of whom.</summary>
public sealed partial class LeaderboardScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Leaderboard);
}
