/*
 * Decides which panel the player sees and changes it when he joins, leaves or is sent away. Init
 * follows the refresh events and lets ActivateCorrectPanel choose by the player's club; later news
 * comes in through ShowChanges. Each change of panel goes through Show, which also resets the tab
 * history. Requests take time, so the tasks check that the screen still exists before they touch
 * its panels.
 */
namespace Game;

/// <summary>The player's club, or the way to one.</summary>
public sealed partial class ClubScreen : UIScreen
{
    /// <summary>The tabs in the order of the last visits, across both faces of the screen; the back key walks it.</summary>
    static readonly List<int> visitedTabs = [];

    /// <summary>
    /// Keeps ShowChanges out while a departure is under way. Otherwise the missing club could start
    /// a second one.
    /// </summary>
    bool isLeaving;

    /// <param name="refresh">Asks the server first what has changed.</param>
    public static void Open(ClubTab tab = ClubTab.Info, bool refresh = true) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Club, (PayloadKeys.CLUB_INIT_TAB, tab), (PayloadKeys.REFRESH_DATA, refresh));

    /// <summary>Leads back to the club from a screen that nobody wants to see again.</summary>
    public static void Return(ClubTab tab) =>
        ScreenManager.instance?.ReturnTo(ScreenType.Club, (PayloadKeys.CLUB_INIT_TAB, tab), (PayloadKeys.REFRESH_DATA, false));

    static Player player => Player.instance;

    public override void Init(Intent intent)
    {
        base.Init(intent);
        // Without a definition the comparison with false fails, and the screen counts as unlocked.
        lockedPanel.active = clubAvailability?.isAvailable == false;
        if (lockedPanel.active) return;
        visitedTabs.Clear();
        var clubs = Clubs.instance!;
        Follow(() => clubs.clubDataRefreshed += ShowChanges, () => clubs.clubDataRefreshed -= ShowChanges);
        Follow(() => clubInfoRefreshed += ShowChanges, () => clubInfoRefreshed -= ShowChanges);
        var (tab, refresh) = (intent.GetExtra(PayloadKeys.CLUB_INIT_TAB, ClubTab.Info), intent.GetExtra(PayloadKeys.REFRESH_DATA, true));
        ActivateCorrectPanel(tab, refresh).ShowLoadingBar(delay: 0).Forget();
    }

    public override bool LeadTo(Intent wanted)
    {
        if (withClubPanel.active && player.club is { } club)
            ActivatePanelWithClub(club, wanted.GetExtra(PayloadKeys.CLUB_INIT_TAB, ClubTab.Info));
        return true;
    }

    public override void GoBack()
    {
        // During a swap a change of tab would be refused, and the loop below would use up the
        // history for nothing.
        if (visitedTabs.Count > 1 && swap is { running: true }) return;
        // A tab that was pressed too early is in the list, but was never open.
        while (visitedTabs.Count > 1)
        {
            // With [1, 3, 2] the 2 is dropped and 3 is asked for. If that doesn't open, 3 is
            // dropped too and 1 is tried; with one entry left the screen itself goes back.
            visitedTabs.RemoveAt(visitedTabs.Count - 1);
            if (shownPanel?.GoToTab(visitedTabs[^1]) == true) return;
        }
        base.GoBack();
    }

    ClubPanel? shownPanel => withClubPanel.active ? withClubPanel : noClubPanel.active ? noClubPanel : null;

    async Task ActivateCorrectPanel(ClubTab initTab, bool refreshData)
    {
        if (refreshData)
        {
            // Forces the request, which RefreshClubInfo would otherwise skip when nothing is
            // marked as changed.
            player.shouldRefreshClubInfo = true;
            // Without a connection there is still what is known.
            await RefreshClubInfo().TryOnce();
        }
        if (!this.Exists()) return;
        if (player.club is { } club) ActivatePanelWithClub(club, initTab);
        else await ActivatePanelNoClub();
    }

    async Task ActivatePanelNoClub()
    {
        var recommended = await ServerApi.instance!.GetRecommendedClubs(player.country).TryOnce();
        if (!this.Exists()) return;
        Show(noClubPanel);
        // If the clubs couldn't be fetched, the panel still opens, with an empty list.
        noClubPanel.Init(recommended ?? []);
    }

    void ActivatePanelWithClub(ClubDb club, ClubTab initTab)
    {
        Show(withClubPanel);
        withClubPanel.Init(club, initTab);
    }

    void Show(ClubPanel panel)
    {
        // The swap's callback goes to whichever panel is shown at that moment, so a swap left
        // running would hand the new panel a section of the old one.
        StopSwap();
        visitedTabs.Clear();
        (withClubPanel.active, noClubPanel.active) = (panel == withClubPanel, panel == noClubPanel);
    }

    void PlayerBecameClubMember(ClubDb club, ClubRole role)
    {
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.clubJoined);
        ActivatePanelWithClub(club, ClubTab.Info);
    }

    /// <summary>The player may also be out of it, or have joined one by another way.</summary>
    void ShowChanges()
    {
        // The refresh in ActivateCorrectPanel raises clubInfoRefreshed before the first panel is
        // chosen. That call ends here, and the choice follows.
        if (isLeaving || shownPanel == null) return;
        if (player.club is not { } club)
        {
            if (withClubPanel.active) ShowWayToNextClub().Forget();
        }
        else if (withClubPanel.active) withClubPanel.Refresh(club);
        else ActivatePanelWithClub(club, ClubTab.Info);
    }

    async Task ShowWayToNextClub()
    {
        isLeaving = true;
        await HandleThrownOut();
        if (!this.Exists()) return;
        await ActivatePanelNoClub();
        isLeaving = false;
    }

    void OnClubLeave() => Leave().ShowLoadingBar(delay: 0).Forget();

    async Task Leave()
    {
        isLeaving = true;
        var hasLeft = false;
        try
        {
            var answer = await ServerApi.instance!.LeaveClub();
            // An answer with a false result counts as well: the player is in no club then, which
            // is what he wanted.
            hasLeft = answer != null;
            if (answer is { result: false }) Log.Warning("Leave club was called, although this player is not in any club (at least in DB)");
        }
        catch (GraphQLException error)
        {
            // An error saying that he is no longer a member also means he is out. Other errors are
            // shown, and he keeps his club.
            hasLeft = await HandleIfMemberKicked(error.errors?.FirstOrDefault(), showAlert: false);
            if (!hasLeft) HandleGraphQLError(error, showAlert: true, showAlertForKickedMember: false);
        }
        // Comes before the check for the screen, since the player's data must change even if he
        // has gone elsewhere meanwhile.
        if (hasLeft) ForgetClub();
        if (this.Exists())
        {
            if (hasLeft) await ActivatePanelNoClub();
            else if (player.club is { } club) ActivatePanelWithClub(club, ClubTab.Info);
        }
        isLeaving = false;
    }

    static void AddToVisitedTabsHistory(int tabIndex)
    {
        // Taking the tab out first keeps each one in the list once: visits to 1, 2, 3 and 1 again
        // leave [2, 3, 1].
        visitedTabs.Remove(tabIndex);
        visitedTabs.Add(tabIndex);
    }
}
