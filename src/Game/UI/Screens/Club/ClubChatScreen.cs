namespace Game;

/// <summary>What the members of a club write to each other.</summary>
public sealed partial class ClubChatScreen : UIScreen
{
    /// <summary>The player has seen everything that there is.</summary>
    public static event Action? messagesRead;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.ClubChat);

    static void OnMessagesRead() => messagesRead?.Invoke();
}
