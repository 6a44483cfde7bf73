/*
 * Fills the results tab in two steps: Fill shows the last round from the player's club, then lists
 * race reports, either those already held or a fresh download. When the list stands, it starts
 * OfferClaim without waiting, which asks a club manager to take won prestige and passes on to
 * ClaimPrestigePoints. That sends the request, applies the reward, clears the claimable amount and
 * raises prestigePointsClaimed. The list widgets outlive a refill; the entries are destroyed and
 * made anew.
 */
namespace Game;

/// <summary>How the last round ended for the club, and the player's races in this one.</summary>
public sealed partial class CvcTabResults : CvcTab
{
    public event Action? prestigePointsClaimed;

    protected override async Task Fill(bool refreshData)
    {
        ShowLastRound(player.club);
        DestroyEntries();
        noReportsText.active = false;
        var reports = clubs.cvcReports;
        // Reports already held are shown without a download unless a refresh is asked for; an
        // empty list is fetched in either case.
        if (refreshData || reports.Count == 0)
        {
            loadingAnimator.active = true;
            // Without a connection there is still what was known.
            reports = await clubs.DownloadClubMatchReports().TryOnce() ?? reports;
            // The player may have left the tab during the download, and then neither the entries
            // nor the claim dialog should appear.
            if (!isShown) return;
            loadingAnimator.active = false;
        }
        noReportsText.active = reports.Count == 0;
        foreach (var report in reports.OrderByDescending(static report => report.createdAt))
            clubsListContent.sceneObject.Add(new CvcReportEntry(report));
        // Not awaited, because the dialog stays open until the player answers and Fill would not
        // end before that.
        OfferClaim().Forget();
    }

    void DestroyEntries()
    {
        // Picks out the entries by type, so the card, the heading and the empty text in the same
        // list survive. The copy keeps the walk steady while entries are destroyed.
        foreach (var entry in clubsListContent.sceneObject.FindAll<CvcReportEntry>().ToArray()) entry.sceneObject.Destroy();
    }

    /// <summary>
    /// No club and a club without a finished round are treated alike: the card is hidden and its
    /// old contents stay untouched.
    /// </summary>
    void ShowLastRound(ClubDb? club)
    {
        var result = club?.lastRoundResult;
        previousRoundResultPanel.active = result != null;
        if (result == null) return;
        (clubsName.text, clubsFlag.sprite) = (club!.name, Flags.Get(club.country));
        leagueBadge.Init(result.leagueRank, result.group, playersClub: false);
        prestigePointsGainText.text = $"+{result.prestigePointsGain:N0} {TmpIcons.prestigePoint}";
        clubCoinsGainText.text = $"+{result.clubCoinsGain:N0} {TmpIcons.clubCoins}";
        clubCoinsGainText.active = Defs.game.feature_flags.areClubCoinsEnabled;
        ShowPlace(result.placement, CvcGroupsClubEntry.MovementOf(result.leagueRank, result.placement));
    }

    /// <summary>Lets the club's leader and assistants take the prestige that the club has won.</summary>
    async Task OfferClaim()
    {
        // Fill can run again while the dialog is open; isOffering keeps a second dialog from
        // opening over the first. An amount of 0 offers nothing.
        if (!Clubs.IsPlayerManager() || player.club is not { claimablePrestigePointsAmount: >= 1 } club || isOffering) return;
        isOffering = true;
        try
        {
            var amount = club.claimablePrestigePointsAmount;
            await Dialog.Show(ResourceType.prestige_points.GlyphTitled(),
                $"+{amount:N0}{ResourceType.prestige_points.Glyph()}", Keys.Claim);
            // The dialog's answer is not read, so the claim goes out whichever way it was closed.
            await ClaimPrestigePoints();
        }
        finally
        {
            isOffering = false;
        }
    }

    async Task ClaimPrestigePoints()
    {
        // Asked again because the player's role may have changed while the dialog was open.
        if (!Clubs.IsPlayerManager())
        {
            await Dialog.Show(Keys.Info, Keys.Only_club_leader_or_assistants_can_perform_this_action);
            return;
        }
        // Tells a reply without a reward from a call that did not come through: both leave reward
        // null, but the flag is set after the server has answered.
        var wasAnswered = false;
        var reward = await ClubScreen.Ask(buttons, async () =>
        {
            var answer = await ServerApi.instance!.ClaimPrestigePoints();
            wasAnswered = true;
            return answer;
        });
        if (!wasAnswered) return;
        if (reward != null)
        {
            var won = new Transaction(reward.type, reward.amount);
            PlayerResources.Apply(won, isAnimated: true);
            RewardAnimator.instance?.Animate(won);
        }
        // Cleared even if the reply held no reward, or the next Fill would offer the same amount
        // again.
        if (player.club is { } club) club.claimablePrestigePointsAmount = 0;
        prestigePointsClaimed?.Invoke();
    }
}

/// <summary>A race against a member of another club. A press shows him. 92 high.</summary>
public sealed class CvcReportEntry : Button
{
    readonly CvcReportDb report;

    /// <summary>
    /// Makes a blank entry. The name and the medals are set because the main constructor reads both
    /// from the opponent.
    /// </summary>
    public CvcReportEntry() : this(new() { opponent = new() { name = "", medals = [] } }) { }

    public CvcReportEntry(CvcReportDb report)
    {
        this.report = report;
        clicked += OnClick;
        var (opponent, look) = (report.opponent, report.isWin ? Look.Green : Look.Red);
        // The picture is a child of the button so that a press can shrink it alone: at t = 1 its
        // scale is 0.98, and the button keeps its full 92.
        var row = new Image(Skins.Row()) { name = "Report" };
        (targetGraphic, pose) = (row, t => row.scale = 1 - 0.02f * t);
        this.Sized(0, 92).Add(row.Fill().With(
            new Image(Skins.Ground(look.top, look.face)) { takesTouches = false }.At(8, 3, 210, 74, 0).With(
                Kit.Line(report.isWin ? Keys.Victory : Keys.Defeat, Lettering.RowTitle.On(look), TextAlign.Center).Fill(10, 0, 10, 0)),
            Kit.Flag(opponent.country).At(238, 3, 60, 42, 0),
            Kit.Line($"{TextTags.Literal(opponent.name)}{MedalsManager.ActiveMedalGlyphs(opponent, " ", "")}", Lettering.RowTitle)
                .Top(8, 44, 316, 210),
            Kit.Line($"{report.createdAt.ToLocalTime():g}", Lettering.Small.In(Palette.Slate)).Top(49, 32, 316, 210),
            Kit.Line($"+{report.leaguePointsGain}{TmpIcons.leaguePoint}", Lettering.Number.Sized(44), TextAlign.Right)
                .At(-20, 3, 180, 60, 1)));
    }

    void OnClick() => UserDetailPopup.Show(report.opponent.id).Forget();
}
