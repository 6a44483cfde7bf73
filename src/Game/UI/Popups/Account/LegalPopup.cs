namespace Game;

/// <summary>The terms of service or the privacy policy, to be read in the game.</summary>
public sealed partial class LegalPopup : AbstractPopup
{
    public DialogWindow window;
    public Label text;

    /// <param name="link">As the texts with links name it: "tos" or "pp". Others lead nowhere.</param>
    public static void Open(string link)
    {
        if (link == "tos") Show(Keys.Terms, Keys.Terms_text);
        else if (link == "pp") Show(Keys.Privacy, Keys.Privacy_text);
    }

    static void Show(LocalText title, LocalText content)
    {
        var popup = Load<LegalPopup>();
        popup.window.headerText.Say(title);
        popup.text.Say(content);
    }

    [Template("Popups/LegalPopup")]
    void Build()
    {
        window = Kit.Window(Keys.Terms, OnClickClose, height: 1500);
        text = Kit.Text(Keys.Terms_text);
        window.body.Add(Kit.List(out var lines, side: 16).Fill(bottom: 170), Kit.Button(Keys.Ok, OnClickClose).Alone());
        lines.sceneObject.Add(text);
        AddWindow(window);
    }
}
