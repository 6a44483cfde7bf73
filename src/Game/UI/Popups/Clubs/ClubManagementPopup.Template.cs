/*
 * Lays out the club window with the form above and the leave and save choices below. Build only
 * creates and places the parts; Init fills the form afterwards.
 */
namespace Game;

partial class ClubManagementPopup
{
    readonly ClubForm form = new();
    readonly Group buttons = new();

    [Template("Popups/Clubs/ClubManagementPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Manage_club, OnClickClose, height: 990).Wide(1700, 680);
        var choices = Kit.Choices(Kit.Button(Keys.Leave_club, OnClickLeave, Look.Red), Kit.Button(Keys.Save_changes, OnClickSave));
        window.body.Add(form, choices);
        // Arranged on placement because columns, form height and the choices' share of the width
        // depend on isWide.
        window.placed += isWide =>
        {
            form.Arrange(inColumns: isWide);
            if (isWide) form.Fill();
            else form.Top(0, ClubForm.Height);
            choices.Bottom(0, 140, isWide ? 18 : 0).Across(isWide ? 0.5f : 0, 1);
        };
        Add(buttons);
        AddWindow(window);
    }
}
