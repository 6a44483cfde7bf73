/*
 * Shows one piece of news beside a reader's face, in a window closed by its own control or by the
 * Ok button. Show opens the popup and passes the definition to Init, which sets the text.
 */
namespace Game;

/// <summary>The short news of the day.</summary>
public sealed partial class ActiveFlashNewsPopup : AbstractPopup
{
    /// <summary>Whoever reads it out: the old man with the cap.</summary>
    const int Reader = 4;

    public Label flashNewsText;

    public static Task Show(ActiveFlashNewsDef activeFlashNewsDef) => Open<ActiveFlashNewsPopup>(popup => popup.Init(activeFlashNewsDef));

    /// <summary>
    /// A localized definition holds a key to be translated, any other the text itself. If either
    /// way ends in null, the label is left empty.
    /// </summary>
    public void Init(ActiveFlashNewsDef activeFlashNewsDef) =>
        flashNewsText.text = (activeFlashNewsDef.isLocalized ? activeFlashNewsDef.text?.TryTranslate() : activeFlashNewsDef.text) ?? "";

    [Template("Popups/ActiveFlashNewsPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Flash_news, OnClickClose, height: 830);
        flashNewsText = Kit.Text(default, Lettering.Body.Sized(42));
        window.body.Add(Kit.Face(Reader).Top(0, 290, left: 0, right: 560),
            Kit.Inset().Top(0, 430, left: 310).With(flashNewsText.Fill(36, 22, 30, 22)),
            Kit.Button(Keys.Ok, OnClickClose).Alone());
        AddWindow(window);
    }
}
