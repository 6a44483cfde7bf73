namespace Game;

/// <summary>Where help is to be had, with what the helpers ask for.</summary>
public sealed partial class ContactSupportPopup : AbstractPopup
{
    public StringVariable supportEmail = StringVariable.supportEmail, discordURL = StringVariable.discordURL;
    public InputField supportEmailSelectableText, userIdSelectableText;

    public static async Task<ContactSupportPopup> Show()
    {
        var popup = Load<ContactSupportPopup>();
        await popup.WaitUntilGone();
        return popup;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        userIdSelectableText.text = Player.instance?.id_user ?? "";
        supportEmailSelectableText.text = supportEmail;
    }

    void OnClickDiscord() => Device.OpenUrl(discordURL);

    [Template("Popups/ContactSupportPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Support, OnClickClose, height: 980);
        (supportEmailSelectableText, userIdSelectableText) = (SelectableText.Field("mail"), SelectableText.Field("user"));
        window.body.Add(Kit.Text(Keys.Contact_support_info_text, align: TextAlign.Center).Top(0, 150),
            supportEmailSelectableText.Top(170, 92), userIdSelectableText.Top(282, 92),
            Kit.Text(Keys.Contact_support_using_discord_info_text, align: TextAlign.Center).Top(420, 130),
            Kit.Button("Discord", OnClickDiscord, Look.Blue, "chat").Bottom(0, 140, left: 190, right: 190));
        AddWindow(window);
    }
}
