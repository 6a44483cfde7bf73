/*
 * Shows two buttons side by side on a white card, each of which hands its own address to
 * Device.OpenUrl when pressed.
 */
namespace Game;

/// <summary>The way to the two pages where players meet.</summary>
public sealed class VisitSocialsBanner : Widget
{
    /// <summary>
    /// Read at the press, not when the banner is built, so a later assignment to either field still
    /// takes effect.
    /// </summary>
    public StringVariable facebookURL = StringVariable.facebookURL, discordURL = StringVariable.discordURL;

    public VisitSocialsBanner() => Add(new Image(Skins.WhiteCard) { name = "Card" }.Fill(-6, -6, -6, -6).With(
        Kit.Strip(Keys.Social, Look.Blue).At(0, 18, 0, 50, 0.5f, 1),
        new Box { name = "Pages" }.Fill(20, 44, 20, 26).With(new Row { gap = 16, stretch = true },
            Kit.IconButton("people", OnClickOpenFacebook, Look.Blue).Flexible(),
            Kit.IconButton("chat", OnClickOpenDiscord, Look.Purple).Flexible())));

    public void OnClickOpenFacebook() => Device.OpenUrl(facebookURL);
    public void OnClickOpenDiscord() => Device.OpenUrl(discordURL);
}
