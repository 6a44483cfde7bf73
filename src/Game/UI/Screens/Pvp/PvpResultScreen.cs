namespace Game;

/// <summary>How one race against others has ended, or several.</summary>
public sealed partial class PvpResultScreen : UIScreen
{
    public static void Open(PvpContestResult contest) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.PvpResult, (PayloadKeys.PVP_RESULT, contest));
    public static void Open(PvpMultiFightResponse contests) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.PvpResult, (PayloadKeys.PVP_RESULT, contests));
}
