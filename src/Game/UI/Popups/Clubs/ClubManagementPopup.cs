/*
 * Edits one club. Init keeps it as the baseline and fills the form; SomethingChanged compares the
 * two, and both saving and closing depend on the answer. A successful save replaces the baseline,
 * updates the player's club and raises clubParametersChanged. Leaving asks first, closes the popup
 * and then raises leaveButtonClicked.
 */
namespace Game;

/// <summary>
/// What the club is called, says of itself and asks for. Its leader and assistants may change it; they also leave from here.
/// </summary>
public sealed partial class ClubManagementPopup : AbstractPopup
{
    ClubDb clubBeingManaged;

    public event Action<ClubDb>? clubParametersChanged;
    public event Action? leaveButtonClicked;

    public static ClubManagementPopup ShowAndGetPopup(ClubDb club)
    {
        var popup = Load<ClubManagementPopup>("Popups/Clubs/");
        popup.Init(club);
        return popup;
    }

    void Init(ClubDb club)
    {
        clubBeingManaged = club;
        form.Show(club);
    }

    /// <summary>
    /// The power is compared as text, so against a stored 500 an entry of "0500" counts as a
    /// change.
    /// </summary>
    bool SomethingChanged() => (form.title, form.description, form.minPower, form.country)
        != (clubBeingManaged.name, clubBeingManaged.description, $"{clubBeingManaged.min_member_power}", clubBeingManaged.country);

    void OnClickSave() => SaveClubParameters(closeDialogOnSuccess: true).Forget();

    async Task<bool> SaveClubParameters(bool closeDialogOnSuccess)
    {
        if (!SomethingChanged())
        {
            await Dialog.Show(Keys.Changes, Keys.Nothing_has_changed);
            return false;
        }
        if (!await form.Check()) return false;
        var saved = await ClubScreen.Ask(buttons,
            () => ServerApi.instance!.UpdateClubParameters(clubBeingManaged.id, form.title, form.description, form.country, form.power));
        // Without a returned club the popup stays open and keeps the input, unless the player has
        // no club any more and there is nothing left to manage.
        if (saved == null)
        {
            if (Player.instance.club == null) ForceClose();
            return false;
        }
        clubBeingManaged = saved;
        (Player.instance.club, Player.instance.shouldRefreshClubInfo) = (saved, true);
        clubParametersChanged?.Invoke(saved);
        if (closeDialogOnSuccess) ForceClose();
        return true;
    }

    public override void OnClickClose()
    {
        if (SomethingChanged()) AskAndClose().Forget();
        else ForceClose();
    }

    async Task AskAndClose()
    {
        var answer = await Dialog.Show(Keys.Save_changes, Keys.Your_changes_were_not_saved, Keys.Save_changes, Keys.Discard,
            secondButtonStyle: ButtonStyle.Red);
        // && binds before ||: discarding closes at once, saving closes only if it succeeded, and a
        // dismissed question leaves the popup open.
        if (answer == DialogButton.Second || answer == DialogButton.First && await SaveClubParameters(closeDialogOnSuccess: false))
            ForceClose();
    }

    void ForceClose()
    {
        // The awaits before this can outlast the popup, hence the check. It calls the base because
        // the override here would ask about changes again.
        if (this.Exists()) base.OnClickClose();
    }

    void OnClickLeave() => Leave().Forget();

    async Task Leave()
    {
        // A leader may leave only as the last member: with a member_count of 1 he passes, with 2
        // he is told to promote someone.
        if (Clubs.IsPlayerLeader() && clubBeingManaged.member_count > 1)
        {
            await Dialog.ShowAlert(Keys.Leave_club, $"{Keys.You_can_not_leave_your_club} {Keys.Consider_promoting_someone_to_leader}");
            return;
        }
        if (!await ClubInfoPanelHeader.AskToLeave()) return;
        ForceClose();
        leaveButtonClicked?.Invoke();
    }
}
