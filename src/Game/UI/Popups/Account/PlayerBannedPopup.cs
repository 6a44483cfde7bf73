namespace Game;

/// <summary>Tells a banned player so, with what he needs to write to us.</summary>
public partial class PlayerBannedPopup : AbstractPopup
{
    public StringVariable supportEmail = StringVariable.supportEmail;
    public InputField supportEmailSelectableText, userIdSelectableText;

    public static async Task<PlayerBannedPopup> Show()
    {
        var popup = Load<PlayerBannedPopup>();
        await popup.WaitUntilGone();
        return popup;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        userIdSelectableText.text = Player.instance?.id_user ?? "";
        supportEmailSelectableText.text = supportEmail;
    }

    [Template("Popups/PlayerBannedPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Support, OnClickClose, Look.Red, 900);
        (supportEmailSelectableText, userIdSelectableText) = (SelectableText.Field("mail"), SelectableText.Field("user"));
        window.body.Add(
            Kit.Heading(Keys.You_have_been_banned, TextAlign.Center).Top(0, 70),
            Kit.Text(Keys.Contact_support_info_text, align: TextAlign.Center).Top(84, 150),
            supportEmailSelectableText.Top(262, 92), userIdSelectableText.Top(378, 92),
            Kit.Button(Keys.Ok, OnClickClose, Look.White).Bottom(0, 132, left: 230, right: 230));
        AddWindow(window);
    }
}
