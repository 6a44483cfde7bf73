/*
 * Tells the player of the ban in a red window, together with the support fields inherited from
 * SupportPopup. Show ends when the popup is gone.
 */
namespace Game;

/// <summary>Tells a banned player so, with what he needs to write to us.</summary>
public partial class PlayerBannedPopup : SupportPopup
{
    public static Task<PlayerBannedPopup> Show() => Open<PlayerBannedPopup>();

    [Template("Popups/PlayerBannedPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Support, OnClickClose, Look.Red, 900);
        var message = new Box { name = "Message" }.With(
            Kit.Heading(Keys.You_have_been_banned, TextAlign.Center).Top(0, 70),
            Kit.Text(Keys.Contact_support_info_text, align: TextAlign.Center).Top(84, 150));
        window.ShowFirst(message, 234, 246, beside: 700, grows: false).body.Add(Kit.Button(Keys.Ok, OnClickClose).Alone());
        // The message ends at 84 + 150 = 234, so the fields start below it at 262, in the body
        // itself.
        AddFields(window.body, 262, 116);
        AddWindow(window);
    }
}
