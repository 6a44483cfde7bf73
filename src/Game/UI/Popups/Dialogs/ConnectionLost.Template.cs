/*
 * Builds the dialog shown while the network is down, with Retry as its visible choice; Init may
 * replace its text and the button's label.
 */
namespace Game;

partial class ConnectionLost
{
    [Template("Popups/Dialogs/ConnectionLost")]
    void Build()
    {
        // The present canvas goes first, so that the one on the Connection layer replaces it.
        Get<Canvas>()!.DestroyComponent();
        // Above loading bars, which stay up while this waits.
        Add(new Canvas(Layer.Connection));
        var window = Kit.Window(Keys.Connection_lost, null, Look.Red, 770);
        dialogText = Kit.Text(Keys.No_internet, align: TextAlign.Center);
        firstButton = Kit.Button(Keys.Retry, OnClickFirst);
        firstButtonText = firstButton.label!;
        // Disabled, so a press beside the window isn't taken for an answer.
        background = new Button(OnClickClose) { enabled = false };
        window.ShowFirst(Kit.Poster("globe", Look.Red)).body.Add(dialogText.Top(250, 130), firstButton.Alone());
        AddWindow(window);
    }
}
