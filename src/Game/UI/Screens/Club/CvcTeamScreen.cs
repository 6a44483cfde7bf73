namespace Game;

/// <summary>The riders who race for the club.</summary>
public sealed partial class CvcTeamScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.CvcPreplay);
}
