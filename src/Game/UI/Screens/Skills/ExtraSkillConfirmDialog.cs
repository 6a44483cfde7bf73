/*
 * Shows a drawn skill and hands back the player's answer: First keeps it, Second discards it.
 * Either button first opens a second dialog through Confirm, and only a yes there reaches
 * OnClickButton; otherwise the player is back at the choice.
 */
namespace Game;

/// <summary>The skill that was drawn: to be kept, or sent away for good. Both are asked for twice, and there is no third way out.</summary>
public sealed class ExtraSkillConfirmDialog : AbstractDialog
{
    public PushButton saveButton, discardButton;
    public Image skillImage;
    public Label skillText, effectText;

    public static Task<DialogButton> Show(Skill skill) => Ask<ExtraSkillConfirmDialog>(dialog => dialog.Init(skill));

    void Init(Skill skill)
    {
        skillImage.sprite = Icons.Get($"{skill.type}");
        skillText.text = $"+{skill.strength} {skill.name}";
        // A skill without a description leaves the line empty.
        effectText.text = SkillHelper.GetFormattedDescription(skill.type, skill.strength) ?? "";
    }

    public void OnClickSave() => Confirm(Keys.Confirm, ButtonStyle.Green, DialogButton.First).Forget();
    public void OnClickDiscard() => Confirm(Keys.Discard, ButtonStyle.Red, DialogButton.Second).Forget();

    /// <summary>
    /// Two answers meet here. First from the inner dialog just means yes, whatever was asked, while
    /// the answer passed in is what this dialog gives its caller: a confirmed discard is First
    /// inside and Second outside.
    /// </summary>
    async Task Confirm(string word, ButtonStyle style, DialogButton answer)
    {
        if (await Dialog.Show(Keys.Confirmation, Keys.Are_you_sure_this_action_cannot_be_undone, word, firstButtonStyle: style)
            == DialogButton.First)
            OnClickButton(answer);
    }

    [Template("Popups/Dialogs/ExtraSkillConfirmDialog")]
    void Build()
    {
        closeButtonIsOn = false;
        var window = Kit.Window(Keys.Generated_skill, look: Look.Purple, height: 1000);
        skillText = Kit.Line(default, Lettering.Display.Sized(64), TextAlign.Center);
        effectText = Kit.Line(default, Lettering.Body, TextAlign.Center);
        discardButton = Kit.Button(Keys.Discard, OnClickDiscard, Look.Red);
        // The first button, its text, the dialog text and the background are members of the base
        // class, so Build has to fill them as well as its own fields.
        firstButton = saveButton = Kit.Button(Keys.Save, OnClickSave);
        firstButtonText = saveButton.label!;
        dialogText = Kit.Text(Keys.Confirm_or_discard_extra_skill_info, Lettering.Caption.Sized(32), TextAlign.Center);
        window.ShowFirst(Kit.LitPoster((skillImage = Kit.Icon("gift")), 240, 0, 370, 0, Look.Purple), 340, 350).body.Add(
            skillText.Top(362, 84), effectText.Top(450, 56), dialogText.Top(530, 52),
            Kit.Choices(discardButton, saveButton).Bottom(0, 140));
        // A tap beside it says nothing.
        Add(background = new Button { name = "Background", enabled = false });
        AddWindow(window);
    }
}
