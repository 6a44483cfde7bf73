/*
 * Asks the player for a permission, once its turn among the popups has come. Show stamps the
 * question as asked, which makes ShouldShow false from then on, whatever the answer. Yes switches
 * the notifications on before the popup closes, and the caller reads grantPermission from the
 * popup returned.
 */
namespace Game;

/// <summary>Says why, before the system asks whether the game may do something.</summary>
public sealed partial class PermissionPopup : AbstractPopup
{
    public enum PermissionType { PushNotifications }

    public Label text;
    /// <summary>The player said yes.</summary>
    public bool grantPermission;
    public PermissionType permissionType;
    readonly Group buttons = new();

    /// <summary>Once in the life of an installation.</summary>
    public static bool ShouldShow(PermissionType type) => !AppLocalStorage.instance!.timeStamps.ContainsKey(Stamp(type));

    public static async Task<PermissionPopup> Show(PermissionType type)
    {
        // If the session changes during the wait, this throws and nothing is stamped, so the
        // question can still be asked later.
        var popup = await LoadGated<PermissionPopup>();
        popup.permissionType = type;
        if (type == PermissionType.PushNotifications) popup.text.Say(Keys.Would_you_like_to_get_game_notifications);
        // Saved before the answer: quitting with the question open counts as having been asked.
        AppLocalStorage.instance!.timeStamps[Stamp(type)] = ServerTime.UtcNow;
        AppLocalStorage.Save();
        await popup.WaitUntilGone();
        return popup;
    }

    /// <summary>
    /// Gives "PermissionPopupPushNotifications", a key that is stored. Renaming the class or the
    /// enum member would make the question come again.
    /// </summary>
    static string Stamp(PermissionType type) => nameof(PermissionPopup) + type;

    Task OnClickYes() => buttons.Locked(async () =>
    {
        if (permissionType == PermissionType.PushNotifications) await PushNotifications.SwitchOn();
        // Reached only if SwitchOn did not throw; otherwise this stays false and the popup stays
        // open. It records the press on Yes, not what SwitchOn achieved.
        grantPermission = true;
        OnClickClose();
    });

    [Template("Popups/PermissionPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Notifications_toggle, OnClickClose, height: 780);
        text = Kit.Text(default, align: TextAlign.Center);
        var bell = Kit.Icon("bell", rimmed: true);
        window.ShowFirst(Kit.Poster(bell.With(Motion.Sway(t => bell.angle = 8 * t)))).body.Add(buttons, text.Top(250, 130),
            Kit.Choices(Kit.Button(Keys.Not_now, OnClickClose, Look.White), Kit.Button(Keys.Yes, () => OnClickYes().Forget()))
                .Bottom(0, 140));
        AddWindow(window);
    }
}
