/*
 * Shows an invitation to a club with buttons to accept, decline or look at the club. AcceptInvite
 * first clears up the player's present membership, then both answers go through
 * ProcessClubInviteAction. That method sends the answer, takes the invitation out of the shared
 * inbox list and destroys the entry. Only an accepted invitation is waited for and leads on to the
 * new club.
 */
namespace Game;

/// <summary>A club would like to have the player.</summary>
public sealed partial class InboxInvitationEntryUI : Image
{
    const float BarFadesIn = 0.3f;

    public Label titleText, messageText;
    public Widget newLabel;
    public InboxDef inboxEntry;
    public ClubDb clubDb;
    bool isAnswered;

    public void Set(InboxDef message)
    {
        inboxEntry = message;
        // Only id and name are known here. A missing attribute gives id 0 or an empty name.
        clubDb = new() { id = message.attributes?.invite_club_id ?? 0, name = message.attributes?.clubName ?? "" };
        titleText.text = message.title.TryTranslate();
        messageText.text = Keys.you_were_invited_by_club.Translate(("{clubName}", clubDb.name));
        newLabel.active = AccountLocalStorage.instance?.seenInboxInvitationIds.Contains(message.id) != true;
    }

    async Task AcceptInvite()
    {
        // A leader is turned away before anything is sent, so the invitation stays and can be
        // accepted later.
        if (Player.instance.clubMember is { role: ClubRole.Leader })
        {
            Dialog.ShowAlert(Keys.Leave_club, $"{Keys.You_can_not_leave_your_club} {Keys.Consider_promoting_someone_to_leader}").Forget();
            return;
        }
        // A member of another club has to agree to leave it. Any answer but the first button stops
        // here, with the invitation still open.
        if (Player.instance.club != null
            && await Dialog.Show(Keys.Leave_club, Keys.Leave_your_current_club, Keys.Yes, Keys.Cancel, ButtonStyle.Red)
                != DialogButton.First)
            return;
        if (!await ProcessClubInviteAction(accept: true)) return;
        ScreenManager.instance?.ActivateRootScreen();
        Dialog.Show(Keys.Congratulations, Keys.Welcome_to_your_new_club).Forget();
    }

    void DeclineInvite() => ProcessClubInviteAction(accept: false).Forget();

    /// <summary>An answer can't be repeated, whatever becomes of it.</summary>
    async Task<bool> ProcessClubInviteAction(bool accept)
    {
        if (isAnswered) return false;
        // Set before the first wait and not reset, so a second click during the request sends
        // nothing.
        isAnswered = true;
        try
        {
            var answer = ServerApi.instance!.RespondToClubInvite($"{inboxEntry.id}", accept);
            if (!accept)
            {
                // A refusal isn't waited for: the entry disappears at once, and an error in the
                // reply doesn't reach the catch below.
                answer.Forget();
                return true;
            }
            await answer.ShowLoadingBar(fadeInDuration: BarFadesIn);
            // The player's club is handled as new only if the server returns one; without it the
            // acceptance still counts as done.
            if (await ServerApi.instance!.GetJoinedClub() is { } club) await ClubsHandler.instance!.HandlePlayerBecameClubMember(club);
            return true;
        }
        catch (Exception error)
        {
            return Asking.Tell(error);
        }
        finally
        {
            // This runs after success, refusal and error alike, so the invitation is gone from the
            // list in each case.
            GameCore.instance.inboxDefs.RemoveAll(message => message.id == inboxEntry.id);
            if (this.Exists()) sceneObject.Destroy();
        }
    }

    /// <summary>
    /// The club made in Set has little more than a name, so the popup is allowed to download the
    /// rest.
    /// </summary>
    void OnClickClubInfo() => ClubDetailPopup.Show(clubDb, canDownloadClubData: true, canDownloadMembers: true).Forget();

    void Build()
    {
        sprite = Skins.BlueCard;
        titleText = Kit.Line("", Lettering.RowTitle.Sized(38));
        messageText = Kit.Line("", Lettering.Body.Sized(32));
        messageText.isLiteral = true;
        newLabel = Kit.Strip(Keys.New).At(-14, 12, 0, 50, 0, 1);
        this.Sized(0, 270).Add(Kit.Icon("club").At(26, -24, 96, 96, 0, 1), titleText.Top(24, 50, left: 144, right: 130),
            messageText.Top(80, 46, left: 144, right: 130), Kit.IconButton("info", OnClickClubInfo).At(-24, -24, 88, 92, 1, 1),
            Kit.Choices(Kit.Button(Keys.Decline, DeclineInvite, Look.White),
                Kit.Button(Keys.Accept, () => AcceptInvite().Forget())).Bottom(26, 104, left: 26, right: 26), newLabel);
    }
}
