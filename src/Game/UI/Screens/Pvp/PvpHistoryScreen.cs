namespace Game;

/// <summary>The winners of past days, weeks and months.</summary>
public sealed partial class PvpHistoryScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.PvpHistory);
}
