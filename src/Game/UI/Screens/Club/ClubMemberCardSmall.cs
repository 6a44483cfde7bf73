/*
 * Init takes the member and fills the row; a press on it then unfolds the card or opens the
 * member's profile. Kick, Promote and Demote go the same way: check the right again, ask the
 * player, send the request through ClubScreen.Ask, and raise an event when it succeeded. The card
 * neither sets the new role nor removes itself, which is left to those who listen. They also learn
 * by how much its height has changed, so that a list can follow.
 */
namespace Game;

/// <summary>
/// A member of a club in a list of them. In the player's own club it folds open: what the member is up to, and what the player may do
/// with him. Members of other clubs lead to their profiles.
/// </summary>
public sealed partial class ClubMemberCardSmall : Widget
{
    const int DaysUntilLongAgo = 100, DaysUntilCounted = 4;

    /// <summary>
    /// Init must have set this before a press, as every handler reads it.
    /// </summary>
    ClubMemberDb clubMember;
    bool cardInfoShown, inInfoPanel;

    /// <summary>The card has become higher by so much.</summary>
    public event Action<float>? memberClicked;
    public event Action<ClubMemberDb>? memberKicked;
    /// <summary>The member's new role, and whether the member leads the club now.</summary>
    public event Action<ClubMemberCardSmall, ClubRole, bool>? memberRoleChanged;

    public ClubMemberDb member => clubMember;
    string playerName => TextTags.Literal(clubMember.user.name);

    /// <param name="objectiveStatusMembersSums">What all members together have done for each task.</param>
    public void Init(ClubMemberDb clubMember, int placement, List<int> objectiveStatusMembersSums, bool inInfoPanel)
    {
        (this.clubMember, this.inInfoPanel) = (clubMember, inInfoPanel);
        var (user, isPlayer) = (clubMember.user, Clubs.IsPlayer(clubMember));
        // The player's own row takes the country from Player.instance instead of the member's
        // record.
        ShowRow(placement,
            (clubMember.role == ClubRole.Leader ? $"{TmpIcons.crown} " : "") + playerName + MedalsManager.ActiveMedalGlyphs(user, " ", ""),
            isPlayer ? Player.instance.country : user.country, isPlayer,
            Clubs.instance!.GetClubPointsContribution(clubMember, objectiveStatusMembersSums));
    }

    public static string NameOf(ClubRole role) => role switch
    {
        ClubRole.Leader => Keys.Club_role_leader,
        ClubRole.Assistant => Keys.Club_role_assistant,
        _ => Keys.Club_role_member,
    };

    void OnClickCard()
    {
        var mayAct = inInfoPanel && (Clubs.CanBeKickedByPlayer(clubMember) || Clubs.CanBePromotedByPlayer(clubMember));
        // In the player's own club the card unfolds even without any right to act, then with the
        // shorter inset and no buttons.
        if (!mayAct && !Clubs.InPlayersClub(clubMember))
        {
            OnClickMoreInfo();
            return;
        }
        cardInfoShown = !cardInfoShown;
        if (cardInfoShown) ShowInfo(mayAct);
        // The inset exists by now: cardInfoShown starts false, so the first press that comes this
        // far opens the card and builds it. Closing measures that same inset and so takes away
        // what opening added, even if the rights have changed since. With buttons the card grows
        // from 107 to 441 and reports 334, then -334.
        var height = memberInfo!.rectTransform.sizeDelta.Y;
        memberInfo.active = cardInfoShown;
        this.Sized(0, HeaderHeight + (cardInfoShown ? height : 0));
        memberClicked?.Invoke(cardInfoShown ? height : -height);
    }

    /// <summary>
    /// "N/A" stands for a member without a finished track as well as for an id that the world map
    /// does not know.
    /// </summary>
    string BestTrack() => clubMember.user.lastFinishedTrackId is { } id && Worldmap.instance.GetTrackById(id) is { } track
        ? $"{track.roadmap!.label.TryTranslate()}, {TrackHelper.GetLocalizedTrackLabel(track)}"
        : "N/A";

    string ActiveDate()
    {
        var seen = clubMember.user.updatedAt;
        // Days counts whole days, so 3 days and 23 hours give 3 and the date stands alone. From 4
        // to 99 the number is added, and from 100 on the text for long ago is used. The invariant
        // culture keeps the date the same in every language.
        var (days, date) =
            ((ServerTime.UtcNow - seen).Days, seen.ToString("dd.MM.yyyy", System.Globalization.CultureInfo.InvariantCulture));
        if (days >= DaysUntilLongAgo) return Keys.active_long_ago.Translate(("{date}", date));
        return $"{Keys.Active}: {date}" + (days < DaysUntilCounted ? "" : $", {Keys.some_days_ago.Translate(("{number}", $"{days}"))}");
    }

    void OnClickMoreInfo() => UserDetailPopup.Show(clubMember.user_id).Forget();
    void OnClickKick() => Kick().Forget();
    void OnClickPromote() => Promote().Forget();
    void OnClickDemote() => Demote().Forget();

    async Task Kick()
    {
        if (!Clubs.CanBeKickedByPlayer(clubMember))
        {
            await Dialog.ShowAlert(Keys.Error, Keys.You_are_not_allowed_to_kick_this_player);
            return;
        }
        var question = Keys.are_you_sure_you_want_to_kick_player.Translate(("{playerName}", playerName));
        if (await Dialog.ShowAlert(Keys.Kick, question, Keys.Yes, Keys.No, ButtonStyle.Red) != DialogButton.First) return;
        // Any answer but null counts as success here, while a change of role also needs a true
        // result.
        if (await ClubScreen.Ask(buttons, () => ServerApi.instance!.KickMemberFromClub(clubMember.user_id)) != null)
            memberKicked?.Invoke(clubMember);
    }

    async Task Promote()
    {
        if (!Clubs.CanBePromotedByPlayer(clubMember) && !Clubs.CanBePromotedToLeaderByPlayer(clubMember))
        {
            await Dialog.Show(Keys.Promote, Keys.You_can_not_promote_this_player);
            return;
        }
        // Roles are numbered from the highest down, so one less is a promotion and one more a
        // demotion.
        var newRole = clubMember.role - 1;
        if (!await Confirm(Keys.Promote, Keys.are_you_sure_you_want_to_promote_player, newRole, ButtonStyle.Green)) return;
        // Making someone else leader costs the player that place, so a second question names the
        // role of assistant. A no to either question ends it before anything is sent.
        var isNewLeader = Clubs.CanBePromotedToLeaderByPlayer(clubMember);
        if (isNewLeader && !await Confirm(Keys.New_leader, Keys.you_will_be_demoted, ClubRole.Assistant, ButtonStyle.Green)) return;
        if (await ClubScreen.Ask(buttons, () => ServerApi.instance!.PromoteClubMember(clubMember)) is { result: true })
            memberRoleChanged?.Invoke(this, newRole, isNewLeader);
    }

    async Task Demote()
    {
        if (!Clubs.CanBeDemotedByPlayer(clubMember))
        {
            await Dialog.Show(Keys.Demote, Keys.You_can_not_demote_this_player);
            return;
        }
        var newRole = clubMember.role + 1;
        if (!await Confirm(Keys.Demote, Keys.are_you_sure_you_want_to_demote, newRole, ButtonStyle.Green)) return;
        if (await ClubScreen.Ask(buttons, () => ServerApi.instance!.DemoteClubMember(clubMember)) is { result: true })
            memberRoleChanged?.Invoke(this, newRole, false);
    }

    async Task<bool> Confirm(string header, string question, ClubRole role, ButtonStyle yes)
    {
        // {clubRole2} is filled with the leader's role whatever role is passed in.
        var text = question.Translate(("{playerName}", Marked(playerName)), ("{clubRole}", Marked(NameOf(role))),
            ("{clubRole2}", Marked(NameOf(ClubRole.Leader))));
        return await Dialog.Show(header, text, Keys.Yes, Keys.No, yes, ButtonStyle.Red) == DialogButton.First;
    }

    /// <summary>
    /// The closing tag ends the style, so the rest of the sentence keeps its own look.
    /// </summary>
    static string Marked(string text) => $"{TmpStyles.powerRed}{text}</style>";
}
