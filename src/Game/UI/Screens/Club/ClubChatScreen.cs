namespace Game;

/// <summary>What the members of a club write to each other.</summary>
public sealed partial class ClubChatScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.ClubChat);
}
