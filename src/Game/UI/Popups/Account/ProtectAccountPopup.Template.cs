/*
 * Builds the window in which the player enters an e-mail address, with the reward above it. Init,
 * OnStarted and Save use the widgets assigned here, so Build has to run before them. The field's
 * callback and the Save button both lead to OnClickSave, whose guard lets one attempt through at a
 * time.
 */
namespace Game;

partial class ProtectAccountPopup
{
    readonly Group buttons = new();
    /// <summary>
    /// Stays empty until Init writes the trade's sum into it.
    /// </summary>
    Label rewardAmount;

    [Template("Popups/ProtectAccountPopup")]
    void Build()
    {
        window = Kit.Window(Keys.Secure_your_account, OnClickClose, height: 980);
        rewardInfo = Kit.Text(Keys.Assign_your_email_to_get_gems, Lettering.RowTitle, TextAlign.Center);
        rewardAmount = Kit.Line("", Lettering.Number.Sized(64));
        var light = new Mask();
        // In a tall window it ends under the header.
        window.placed += isWide => light.insets = new(-200, isWide ? -200 : -30, -200, -200);
        reward = new Box { name = "Reward" }
            .With(light, Kit.Glow().At(0, 0, 420, 420), Kit.Icon("gem").At(-100, 0, 180, 180), rewardAmount.At(110, 0, 200, 90));
        emailInputField = Kit.Field(Keys.Your_email, "mail", _ => OnClickSave().Forget());
        badEmailMessage = Kit.Line(Keys.Setting_email_error, Lettering.Label.In(Palette.Bad), TextAlign.Center);
        // Hidden until Save finds the address invalid or Refuse shows the server's reason.
        badEmailMessage.active = false;
        window.ShowFirst(reward, 210, 214).body.Add(buttons, rewardInfo.Top(214, 60),
            Kit.Text(Keys.Secure_account_description, align: TextAlign.Center).Bottom(328, 110),
            emailInputField.Bottom(216, 92), badEmailMessage.Bottom(160, 44),
            Kit.Button(Keys.Save, () => OnClickSave().Forget()).Alone());
        AddWindow(window);
    }
}
