namespace Game;

public partial class InboxPopup
{
    /// <summary>The letters themselves are still to come.</summary>
    public static Task Show() => ComingScreen.Tell(Keys.Inbox, "mail");

    /// <summary>The player has looked into the inbox.</summary>
    public static event Action? inboxChecked;

    protected static void TellChecked() => inboxChecked?.Invoke();
}
