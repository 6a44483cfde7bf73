/*
 * Draws the notice that ComingScreen.Init asks for: Build only switches both panels on, and Show,
 * called once the Place is known, adds the backdrop, title row and card in that place's hue, name
 * and icon.
 */
namespace Game;

partial class ComingScreen
{
    /// <summary>A builder with her cap.</summary>
    const int Builder = 4;

    [Template(Key)]
    void Build() => (showTopPanel, showBottomPanel) = (true, true);

    void Show(Place place)
    {
        var card = Kit.Panel(Keys.Coming_soon);
        var sign = Kit.Icon(place.icon);
        card.body.Add(
            Kit.Face(Builder).At(-250, -20, 330, 330, 0.5f, 1),
            sign.At(170, -60, 250, 250, 0.5f, 1).With(Motion.Bounce(sign, 14)),
            Kit.Text(Keys.Coming_soon_info, Lettering.Body, TextAlign.Center).Top(380, 150, left: 30, right: 30),
            Kit.Button(Keys.Back_to_camp, GoHome, icon: "camp").Bottom(0, 140, left: 120, right: 120));
        Add(Kit.Backdrop(place.hue), Kit.TitleRow(place.name, place.icon, GoBack), card.At(0, -20, 940, 830));
    }

    /// <summary>
    /// Goes to the root screen, while the title row's GoBack steps back.
    /// </summary>
    static void GoHome() => ScreenManager.instance?.ActivateRootScreen();
}
