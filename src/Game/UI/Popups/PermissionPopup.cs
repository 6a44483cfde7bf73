namespace Game;

/// <summary>Asks before the system asks. It is still to be built, and never asks until then.</summary>
public static partial class PermissionPopup
{
    public enum PermissionType { PushNotifications }

    public static bool ShouldShow(PermissionType type) => false;
    public static Task Show(PermissionType type) => Task.CompletedTask;
}
