namespace Game;

public partial class InboxPopup
{
    /// <summary>The player has looked into the inbox.</summary>
    public static event Action? inboxChecked;

    protected static void TellChecked() => inboxChecked?.Invoke();
}
