namespace Game;

/// <summary>What the player has won on the roads.</summary>
public sealed partial class TrophyRoomScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.TrophyRoom);
}
