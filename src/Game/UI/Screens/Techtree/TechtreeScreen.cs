namespace Game;

/// <summary>What can be found out about bicycles.</summary>
public sealed partial class TechtreeScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Techtree);
    public static void Return() => ScreenManager.instance?.ActivateScreen(ScreenType.Techtree, IntentFlags.ClearTop);
}
