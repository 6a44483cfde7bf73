/*
 * Builds the error window with a general text, which stays until Init or ShowAtOnce writes the
 * actual reason into message.
 */
namespace Game;

partial class ServerErrorPopup
{
    [Template("Popups/ServerErrorPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Yikes, OnClickClose, Look.Red, 790);
        window.ShowFirst(Kit.Poster("alert", Look.Red)).body.Add(
            message = Kit.Text(Keys.Unspecified_error, align: TextAlign.Center).Top(250, 150),
            Kit.Button(Keys.Ok, OnClickClose).Alone());
        AddWindow(window);
    }
}
