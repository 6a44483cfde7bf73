/*
 * Shows the coming opponents from a static list that outlives the popup, so a download begun
 * earlier can fill it before anybody looks. DownloadNextOpponents keeps its latest request in
 * asked, and SetNextOpponents puts a sorted list in place. Init watches both: it waits for
 * opponents or for the end of the request, then builds a row for each.
 */
namespace Game;

/// <summary>Whom the player meets in his next contest, the strongest first.</summary>
public sealed class PvpNextOpponentsPopup : AbstractPopup
{
    const float RowHeight = 107;
    /// <summary>
    /// Replaced as a whole and never changed in place, so the rows of an open popup keep matching
    /// the list they were counted from.
    /// </summary>
    static List<PvpTeamDb> opponents = [];
    /// <summary>
    /// Completed from the start, so that without any request the popup says at once that nobody is
    /// known instead of waiting.
    /// </summary>
    static Task asked = Task.CompletedTask;

    public Widget noOpponentsText, loadingAnimation;
    LongList content;
    DialogWindow window;

    /// <summary>Every contest names the next ones, so the server is only asked when nobody is known.</summary>
    public static Task DownloadNextOpponents(List<Cyclist> team, bool forceDownload) =>
        forceDownload || opponents.Count == 0 ? asked = Download(team) : Task.CompletedTask;

    /// <summary>
    /// A null answer keeps the opponents already known.
    /// </summary>
    static async Task Download(List<Cyclist> team) => SetNextOpponents(await ServerApi.instance!.GetPvpOpponents(team) ?? opponents);

    public static void SetNextOpponents(List<PvpTeamDb> next) => opponents = [.. next.OrderByDescending(static opponent => opponent.power)];

    public static Task<PvpNextOpponentsPopup> Show() => Open<PvpNextOpponentsPopup>(popup => popup.Init().Forget());

    async Task Init()
    {
        noOpponentsText.active = false;
        loadingAnimation.active = opponents.Count == 0 && !asked.IsCompleted;
        // A failed request counts as completed too, so the spinner can't turn for ever.
        if (loadingAnimation.active) await Wait.Until(() => !this.Exists() || opponents.Count > 0 || asked.IsCompleted);
        if (!this.Exists()) return;
        loadingAnimation.active = false;
        noOpponentsText.active = opponents.Count == 0;
        if (!asked.IsCompletedSuccessfully) noOpponentsText.sceneObject.Find<Label>(inactive: true)!.Say(Keys.Try_again_later);
        var shown = opponents;
        content.Set(shown.Count, RowHeight, i => MakeEntry(shown[i]));
        // Each row counts 8 more than its height: three opponents ask for 3 * 115 = 345.
        window.FitWide(shown.Count * (RowHeight + 8));
    }

    static Button MakeEntry(PvpTeamDb opponent)
    {
        var (row, club) = (new PersonRow(), opponent.club);
        row.nameText.isLiteral = false;
        row.Show(0, PlayerName.WithMedals(opponent.user.name, opponent.user.medals), opponent.user.country,
            string.IsNullOrEmpty(club?.name) ? "" : PlayerName.OfClub(club.name), $"{opponent.power:N0} {TmpIcons.power}",
            emblem: LeagueBadge.Small(club?.leagueRank, club?.group, playersClub: false));
        row.ShowFace(Clubs.GetFace(null, opponent.userId));
        return Kit.Pressable(row, () => UserDetailPopup.Show(opponent.userId).Forget());
    }

    [Template("Popups/PvpNextOpponentsPopup")]
    void Build()
    {
        window = Kit.Window(Keys.Next_opponents, OnClickClose, height: 1330).Wide(1300);
        window.body.Add((content = Kit.LongList(side: 0)).Fill(-16, -16, -16, -26),
            noOpponentsText = Kit.Empty("people", Keys.No_pvp_opponents).Fill(),
            loadingAnimation = Kit.Spinner().At(0, 0, 170, 170));
        AddWindow(window);
    }
}
