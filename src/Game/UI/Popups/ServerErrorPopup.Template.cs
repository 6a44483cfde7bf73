namespace Game;

partial class ServerErrorPopup
{
    [Template("Popups/ServerErrorPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Yikes, OnClickClose, Look.Red, 640);
        window.body.Add(
            Kit.Icon("alert").At(0, 0, 120, 120, 0.5f, 1),
            message = Kit.Text(Keys.Unspecified_error, align: TextAlign.Center).Top(134, 150),
            Kit.Button(Keys.Ok, OnClickClose).Alone());
        AddWindow(window);
    }
}
