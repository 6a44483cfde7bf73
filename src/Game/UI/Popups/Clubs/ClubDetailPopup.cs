/*
 * Shows a club's card in a window, after fetching what its record lacks. Show replaces a popup
 * that is still open, Init downloads behind a spinner and builds the card, and the task of Show
 * ends when the popup is gone. The static activePopup holds the latest one. Since it can vanish
 * during a download, Init checks for that after waiting.
 */
namespace Game;

/// <summary>One club, with its members.</summary>
public sealed class ClubDetailPopup : AbstractPopup
{
    /// <summary>
    /// Used to work out the window's height: 30 members ask for 300 + 30 * MemberHeight.
    /// </summary>
    const float AboveMembers = 300, MemberHeight = ClubMemberCardSmall.HeaderHeight + 10;

    static ClubDetailPopup? activePopup;

    public Widget window, loadingAnimation;
    RectTransform list;
    DialogWindow frame;

    public static Task Show(int clubId) => Show(new ClubDb { id = clubId });

    /// <summary>Shows a club. Members and other things that the record lacks are fetched into it.</summary>
    public static async Task Show(ClubDb club, bool canDownloadClubData = true, bool canDownloadMembers = true)
    {
        // Only one of these is open at a time. The older one may still be downloading; its Init
        // then finds that it no longer exists and stops.
        if (activePopup.Exists()) Address.ReleaseInstance(activePopup!);
        var popup = activePopup = Load<ClubDetailPopup>();
        // A max_member_count of 0 marks a record without club data, such as the one made from an
        // id alone.
        await popup.Init(club, canDownloadClubData && club.max_member_count == 0, canDownloadMembers && !club.HasClubMemberDetails());
        await popup.WaitUntilGone();
    }

    async Task Init(ClubDb club, bool clubData, bool membersData)
    {
        (loadingAnimation.active, window.active) = (true, false);
        // A complete record skips the download and is shown at once.
        if ((clubData || membersData) && !await Download(club, clubData, membersData))
        {
            if (this.Exists()) OnClickClose();
            return;
        }
        if (!this.Exists()) return;
        (loadingAnimation.active, window.active) = (false, true);
        var card = new ClubCard(club, unpackClubInfo: true);
        card.clubJoined += _ => ShowOwnClub();
        list.sceneObject.Add(card);
        // The card is still unfolding, so its height is worked out.
        frame.FitWide(AboveMembers + MemberHeight * (club.clubMembers?.Count ?? 0));
    }

    async Task<bool> Download(ClubDb club, bool clubData, bool membersData)
    {
        try
        {
            // No club in the reply counts as a failure, and Init closes the popup.
            if (await ServerApi.instance!.GetClubForClubDetailPopup(club.id, clubData, membersData) is not { } found) return false;
            FillClubDb(club, found, clubData, membersData);
            return true;
        }
        catch (Exception error)
        {
            return Asking.Tell(error);
        }
    }

    static void FillClubDb(ClubDb club, ClubDb found, bool clubData, bool membersData)
    {
        // Written into the caller's own record, and only the parts that were asked for, so that
        // values it already had are kept.
        if (membersData) (club.objective_status, club.clubMembers) = (found.objective_status, found.clubMembers);
        if (!clubData) return;
        (club.name, club.description, club.country, club.power) = (found.name, found.description, found.country, found.power);
        (club.league_points, club.clubPoints, club.leagueRank, club.group) =
            (found.league_points, found.clubPoints, found.leagueRank, found.group);
        (club.min_member_power, club.member_count, club.max_member_count) =
            (found.min_member_power, found.member_count, found.max_member_count);
    }

    static void ShowOwnClub()
    {
        ClubScreen.Open(refresh: false);
        // The club's screen may have been open already, without a club.
        Player.instance.shouldRefreshClubInfo = true;
        ClubScreen.RefreshClubInfo().Forget();
    }

    public override void OnClickClose()
    {
        // A newer popup may have taken the place already, and closing this one must not clear it.
        if (activePopup == this) activePopup = null;
        base.OnClickClose();
    }

    [Template("Popups/ClubDetailPopup")]
    void Build()
    {
        frame = Kit.Window(Keys.Club, OnClickClose, height: 1500).Wide();
        frame.body.Add(Kit.List(out list, side: 0).Get<ScrollView>()!.Fill(-20, -20, -20, -20));
        (window, loadingAnimation) = (frame, Kit.Spinner().At(0, 0, 220, 220));
        AddWindow(frame);
        Add(loadingAnimation);
    }
}
