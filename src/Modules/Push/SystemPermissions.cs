namespace Modules;

/// <summary>What an app must ask the system for. A desktop lets every program of its user show messages, so nobody is asked.</summary>
public static class SystemPermissions
{
    public const string PostNotifications = "android.permission.POST_NOTIFICATIONS";

    public static bool IsGranted(string permission) => true;
    public static void Request(string permission) { }
}
