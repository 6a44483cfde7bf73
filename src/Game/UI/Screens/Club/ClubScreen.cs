namespace Game;

/// <summary>The player's club, or the way to one.</summary>
public sealed partial class ClubScreen : UIScreen
{
    /// <param name="refresh">Asks the server first what has changed.</param>
    public static void Open(ClubTab tab = ClubTab.Info, bool refresh = true) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Club, (PayloadKeys.CLUB_INIT_TAB, tab), (PayloadKeys.REFRESH_DATA, refresh));

    /// <summary>From a screen that nobody wants to see again.</summary>
    public static void Return(ClubTab tab) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Club, IntentFlags.ClearTop, (PayloadKeys.CLUB_INIT_TAB, tab), (PayloadKeys.REFRESH_DATA, false));
}
