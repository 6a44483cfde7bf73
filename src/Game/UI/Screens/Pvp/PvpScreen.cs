namespace Game;

/// <summary>Races against the teams of other players.</summary>
public sealed partial class PvpScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Pvp);
    /// <summary>From a result, which nobody wants to see again.</summary>
    public static void Return() => ScreenManager.instance?.ActivateScreen(ScreenType.Pvp, IntentFlags.ClearTop);
}
