/*
 * Builds a window with a letter of support details above a button that hands the Discord address
 * to the device. Show ends only when the popup is gone.
 */
namespace Game;

/// <summary>Where help is to be had, with what the helpers ask for.</summary>
public sealed partial class ContactSupportPopup : SupportPopup
{
    public StringVariable discordURL = StringVariable.discordURL;

    public static Task<ContactSupportPopup> Show() => Open<ContactSupportPopup>();

    void OnClickDiscord() => Device.OpenUrl(discordURL);

    [Template("Popups/ContactSupportPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Support, OnClickClose, height: 980);
        var letter = new Box { name = "Letter" }.With(Kit.Text(Keys.Contact_support_info_text, align: TextAlign.Center).Top(0, 150));
        // The text above takes 0 to 150, so the inherited fields begin at 170, inside the letter
        // and moving with it.
        AddFields(letter, 170, 112);
        window.ShowFirst(letter, 374, 394, beside: 852, grows: false).body.Add(
            Kit.Text(Keys.Contact_support_using_discord_info_text, align: TextAlign.Center).Top(420, 130),
            Kit.Button("Discord", OnClickDiscord, Look.Blue, "chat").Alone());
        AddWindow(window);
    }
}
