namespace Game;

partial class ClubManagementPopup
{
    readonly ClubForm form = new();
    readonly Group buttons = new();

    [Template("Popups/Clubs/ClubManagementPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Manage_club, OnClickClose, height: 990);
        window.body.Add(form.Top(0, ClubForm.Height),
            Kit.Choices(Kit.Button(Keys.Leave_club, OnClickLeave, Look.Red), Kit.Button(Keys.Save_changes, OnClickSave)).Bottom(0, 140));
        Add(buttons);
        AddWindow(window);
    }
}
