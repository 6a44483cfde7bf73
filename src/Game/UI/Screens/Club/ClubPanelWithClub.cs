/*
 * Shows one club in its tabs and keeps what is shown up to date. Init must come first: it stores
 * the club, fills the banner and opens the wanted tab. A tab change ends in PanelActivated, which
 * fills the section that came into view, while Refresh puts newer data into the open one. Member
 * cards live in clubMemberCards, are matched to members by user_id, and are thrown away at each
 * change of tab.
 */
namespace Game;

/// <summary>The player's club: what it does today and who is in it, its league, and what it can buy.</summary>
public sealed partial class ClubPanelWithClub : ClubPanel
{
    const int Info = 1, League = 2, Upgrades = 3;

    readonly List<ClubMemberCardSmall> clubMemberCards = [];
    ClubDb club;
    ClubTab initTab;

    /// <summary>The player has confirmed that he leaves the club.</summary>
    public event Action? clubLeaveClicked;

    static Clubs clubs => Clubs.instance!;

    public void Init(ClubDb club, ClubTab initTab)
    {
        (this.club, this.initTab) = (club, initTab);
        CloseTabs();
        banner.Show(club);
        // Every other value leads to the league, and initTab later tells the league panel which of
        // its own tabs was meant.
        if (initTab == ClubTab.Info) OnClickInfo();
        else if (initTab == ClubTab.Upgrades) OnClickUpgrades();
        else OpenLeague();
    }

    /// <summary>The server has told what the club is like now.</summary>
    public void Refresh(ClubDb club)
    {
        this.club = club;
        banner.Show(club);
        // The day's card can be in view beside another tab, the member cards only in the info tab.
        // What is skipped here is filled by PanelActivated when its tab opens.
        if (infoPanel.active || isDayAside) ShowToday();
        if (infoPanel.active) InstantiateClubMemberCards();
    }

    protected override void OnCreated()
    {
        clubInfoPanelHeader.clubLeaveClicked += OnClickLeaveClub;
        clubInfoPanelHeader.clubManageClicked += OnClickManageClub;
        // These events bring no club with them, so the handler takes the current one from the
        // player.
        upgradesPanel.clubUpgraded += ShowPlayersClub;
        upgradesPanel.clubBenefited += ShowPlayersClub;
        leaguePanel.boosterBought += ShowPlayersClub;
    }

    protected override void OnActivated()
    {
        // OnDeactivated takes the same handler off again. Without that, each new activation would
        // add one more refresh at the end of the round.
        if (TimekeeperManager.instance.miscellaneous?.GetTimer(MiscellaneousTimekeeper.CVC_ROUND) is { } round)
            round.finished += OnCvcRoundTimerFinish;
    }

    protected override void OnDeactivated()
    {
        if (TimekeeperManager.instance.miscellaneous?.GetTimer(MiscellaneousTimekeeper.CVC_ROUND) is { } round)
            round.finished -= OnCvcRoundTimerFinish;
    }

    /// <summary>The screen shows what comes of it.</summary>
    static void OnCvcRoundTimerFinish(Timer timer)
    {
        // RefreshClubInfo returns at once unless this is set. When it is done, clubInfoRefreshed
        // leads through ClubScreen back to Refresh.
        Player.instance.shouldRefreshClubInfo = true;
        ClubScreen.RefreshClubInfo().Forget();
    }

    void ShowPlayersClub()
    {
        if (Player.instance.club is { } current) Refresh(current);
    }

    void OnClickInfo() => ClickTab(Info);
    void OnClickUpgrades() => ClickTab(Upgrades);

    void OnClickLeague()
    {
        // A press on the tab itself forgets the league tab that Init was asked for, so the groups
        // open.
        initTab = ClubTab.LeagueGroup;
        OpenLeague();
    }

    /// <summary>A club that is too small, or has just grown large enough, hears what it waits for.</summary>
    void OpenLeague()
    {
        // Only a rank other than 0 opens the tab. The other two cases show a dialog and leave the
        // tabs as they are.
        if (club.leagueRank != 0) ClickTab(League);
        else if (club.member_count < ClubRules.MembersForLeague)
            Dialog.ShowFull(Keys.Info, Keys.qualification_failed.Translate(("{number}", $"{ClubRules.MembersForLeague}")),
                Keys.qualification_failed_detail.Translate(("{number}", $"{ClubRules.MembersForLeague}"))).Forget();
        else
        {
            var start = clubs.NextCvcRoundStart();
            // An unknown start is asked for, but the dialog's text is put together once: it goes
            // on saying that it loads until the player opens it again.
            if (start == default) clubs.RefreshClubInfo().Forget();
            Dialog.Show(Keys.Info,
                $"{Keys.Qualification_wait}\n{(start == default ? Keys.Loading : Formatting.TimeSpanString(start - ServerTime.UtcNow, 2))}")
                .Forget();
        }
    }

    public override void PanelActivated(Widget? panel)
    {
        // Goes for the info tab too: its cards are made afresh below, so none is still open from
        // the last visit.
        RemoveCards(static _ => true);
        if (panel == infoPanel || panel != null && isDayAside) ShowToday();
        if (panel == infoPanel) InstantiateClubMemberCards();
        if (panel == leaguePanel) leaguePanel.ActivateLeaguesTab(initTab);
        if (panel == upgradesPanel) upgradesPanel.ActivateUpgradesTab();
    }

    /// <summary>
    /// Arrange decides this by the parent it gives the card, so there is no separate flag to keep
    /// in step.
    /// </summary>
    bool isDayAside => clubInfoPanelHeader.sceneObject.parent == sceneObject;

    void ShowToday()
    {
        clubInfoPanelHeader.Init(clubs.GetClubPoints(club), clubs.clubDef.chestBoundaries, Clubs.IsPlayerManager());
        clubInfoPanelHeader.ShowObjectives(club);
    }

    /// <summary>Cards that are there already stay as they are, perhaps open, and show what is new.</summary>
    void InstantiateClubMemberCards()
    {
        if (club.clubMembers is not { } members)
        {
            Log.Warning("This club has no members (data from database). It shall not happen!");
            return;
        }
        // Sorts the club's own list in place. The order gives both the number on the card and its
        // place in the list, so it comes before the loop.
        members.Sort();
        var sums = clubs.GetObjectiveStatusesNotClamped(club);
        // Cards of members who are gone go first, or they would stay among the others.
        RemoveCards(card => !members.Exists(member => member.user_id == card.member.user_id));
        // The day's card takes index 0 when it is in the list: the first member then has sibling
        // index 1, otherwise 0. His number is 1 either way.
        var first = clubInfoPanelHeader.sceneObject.parent == membersScrollViewContent.sceneObject ? 1 : 0;
        foreach (var (i, member) in members.Index())
        {
            var card = clubMemberCards.Find(card => card.member.user_id == member.user_id) ?? AddCard();
            card.Init(member, i + 1, sums, inInfoPanel: true);
            card.sceneObject.siblingIndex = first + i;
        }
    }

    ClubMemberCardSmall AddCard()
    {
        // The handlers are added once, when the card is made. A card that is used again only goes
        // through Init, so nothing is subscribed twice.
        var card = new ClubMemberCardSmall();
        card.memberClicked += more => ShowWhole(card, more);
        card.memberKicked += HandleClubMemberKicked;
        card.memberRoleChanged += HandleClubMemberRoleChange;
        clubMemberCards.Add(card);
        membersScrollViewContent.sceneObject.Add(card);
        return card;
    }

    void RemoveCards(Predicate<ClubMemberCardSmall> which)
    {
        // The widgets are destroyed while the list still knows them. The predicate runs twice over
        // the cards and must give the same answer both times.
        foreach (var card in clubMemberCards.FindAll(which)) card.sceneObject.Destroy();
        clubMemberCards.RemoveAll(which);
    }

    static void ShowWhole(ClubMemberCardSmall card, float more)
    {
        // Zero or less leaves the list where it is; only a card that needs more room is scrolled
        // into view.
        if (more > 0) card.sceneObject.FindAbove<SmoothScrollToItem>()!
            .AnimateToItem(card.rectTransform, strategy: SmoothScrollToItem.Strategy.LeastEnergy);
    }

    void HandleClubMemberKicked(ClubMemberDb kicked)
    {
        Player.instance.shouldRefreshClubInfo = true;
        // The club at hand is corrected at once, and the count is taken from the list so that
        // banner and cards agree. The flag set above makes the next RefreshClubInfo ask the
        // server.
        club.clubMembers!.RemoveAll(member => member.user_id == kicked.user_id);
        club.member_count = club.clubMembers.Count;
        InstantiateClubMemberCards();
        banner.Show(club);
    }

    void HandleClubMemberRoleChange(ClubMemberCardSmall card, ClubRole newRole, bool isNewLeader)
    {
        // There is one leader.
        if (isNewLeader && Player.instance.clubMember is { } self) self.role = ClubRole.Assistant;
        // The club may have been downloaded anew while the server was asked.
        if (Clubs.FindMember(club, card.member.user_id) is { } member) member.role = newRole;
        // A new leader changes the player's own role as well, so all cards are made anew, and
        // ShowToday asks again whether he is a manager.
        RemoveCards(static _ => true);
        InstantiateClubMemberCards();
        ShowToday();
    }

    void OnClickLeaveClub()
    {
        // Both the day's card and the management popup lead here. ClubScreen does the leaving when
        // the event is raised.
        if (!SwipeAway()) return;
        clubLeaveClicked?.Invoke();
    }

    void OnClickManageClub()
    {
        var popup = ClubManagementPopup.ShowAndGetPopup(club);
        popup.clubParametersChanged += Refresh;
        popup.leaveButtonClicked += OnClickLeaveClub;
    }
}
