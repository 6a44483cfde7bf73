/*
 * Needs no data when opened: Build makes the whole popup, a poster with faces, the text and a
 * button that leads to the club screen.
 */
namespace Game;

/// <summary>Invites a player without a club to look for one.</summary>
public sealed class JoinClubPopup : AbstractPopup
{
    /// <summary>Riders of the cast who wait for him.</summary>
    static readonly int[] crew = [8, 2, 11];

    public Label dialogText;

    public static Task<JoinClubPopup> Show() => Open<JoinClubPopup>();

    /// <summary>
    /// Only opens the screen; closing this popup is not requested here.
    /// </summary>
    static void OnClickFindClub() => ClubScreen.Open();

    [Template("Popups/JoinClubPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Join_club, OnClickClose, height: 800);
        dialogText = Kit.Text(Keys.Join_a_club_popup_text, Lettering.Body, TextAlign.Center);
        dialogText.takesTouches = false;
        var button = Kit.Button(Keys.Find_club, OnClickFindClub, icon: "club");
        button.shines = true;
        var poster = new Image(Skins.Poster(Look.Blue)) { name = "Poster", takesTouches = false };
        // Indices 0, 1 and 2 give x offsets of -250, 0 and 250, which centres the row around the
        // middle face. Another number of faces needs another offset than i - 1.
        foreach (var (i, face) in crew.Index())
            poster.Add(Kit.Face(face, PortraitForm.Round).At(250 * (i - 1), i == 1 ? 12 : -6, 210, 210));
        window.ShowFirst(poster, 250, 276, beside: 800);
        window.body.Add(dialogText.Top(276, 170, 20, 20), button.Alone());
        AddWindow(window);
    }
}
