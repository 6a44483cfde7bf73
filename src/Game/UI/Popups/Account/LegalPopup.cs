namespace Game;

/// <summary>The terms of service or the privacy policy, to be read in the game.</summary>
public sealed partial class LegalPopup : AbstractPopup
{
    static readonly string[] slovakPlaces = ["cz", "cze", "sk", "svk"];

    public DialogWindow window;
    public Label text;

    /// <param name="link">As the texts with links name it: "tos" or "pp". Others lead nowhere.</param>
    /// <param name="place">The reader's country. Before there is a player, the language of his system.</param>
    public static void Open(string link, string? place = null)
    {
        place ??= Localizer.GetSystemLanguageCode()?.Split('-', '_')[0];
        var slovak = slovakPlaces.Contains(place?.ToLowerInvariant()) ? LanguagePacks.GetLegalPages("sk") : null;
        if (link == "tos") Show(Keys.Terms, slovak?[Keys.terms_text] ?? Keys.Terms_text);
        else if (link == "pp") Show(Keys.Privacy, slovak?[Keys.privacy_text] ?? Keys.Privacy_text);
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
        window = Kit.Window(Keys.Terms, OnClickClose, height: 1500).Wide(1700, 1300);
        text = Kit.Text(Keys.Terms_text);
        window.body.Add(Kit.List(out var lines, side: 16).Fill(bottom: 170), Kit.Button(Keys.Ok, OnClickClose).Alone());
        lines.sceneObject.Add(text);
        AddWindow(window);
    }
}
