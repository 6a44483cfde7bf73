namespace Modules;

/// <summary>
/// What an app must ask the system for. A desktop lets every program of its user show messages, so it is the player who is asked, and
/// the game that keeps his answer.
/// </summary>
public static class SystemPermissions
{
    public const string PostNotifications = "android.permission.POST_NOTIFICATIONS";

    public static Func<string, bool> IsGranted { get; set; } = static _ => true;
    public static Action<string> Request { get; set; } = static _ => { };
}
