namespace Game;

/// <summary>What the helpers ask for, to be copied: where to write to, and who writes.</summary>
public abstract class SupportPopup : AbstractPopup
{
    public StringVariable supportEmail = StringVariable.supportEmail;
    public InputField supportEmailSelectableText, userIdSelectableText;

    protected override void OnCreated()
    {
        base.OnCreated();
        userIdSelectableText.text = Player.instance?.id_user ?? "";
        supportEmailSelectableText.text = supportEmail;
    }

    protected void AddFields(Box body, float top, float step)
    {
        (supportEmailSelectableText, userIdSelectableText) = (SelectableText.Field("mail"), SelectableText.Field("user"));
        body.Add(supportEmailSelectableText.Top(top, 92), userIdSelectableText.Top(top + step, 92));
    }
}
