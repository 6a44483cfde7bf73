/*
 * Shows the table of the player's league group while a round runs, and the pause otherwise. Fill
 * downloads the clubs when asked to or when none are known, keeps them for later openings, and
 * makes one entry per club. Each entry works out its movement and rewards from the league rank and
 * the place. The download also corrects the points of the player's own club, which the panel then
 * shows in its head.
 */
namespace Game;

/// <summary>The clubs of the group, best first, and where their places lead.</summary>
public sealed class CvcTabGroup : CvcTab
{
    RectTransform clubsContent;
    /// <summary>Turns while the clubs are being fetched.</summary>
    Widget loadingAnimator;
    /// <summary>Shown between two rounds.</summary>
    Widget loadingAnimation;
    /// <summary>
    /// Outlives a single filling, so the page can be opened again without a download. Empty means
    /// that nothing has been fetched yet.
    /// </summary>
    List<ClubDb> found = [];

    protected override async Task Fill(bool refreshData)
    {
        foreach (var entry in clubsContent.sceneObject.children.ToArray()) entry.Destroy();
        loadingAnimation.active = !isRoundActive;
        loadingAnimator.active = false;
        if (!isRoundActive) return;
        if (refreshData || found.Count == 0)
        {
            loadingAnimator.active = true;
            // Without a connection there is still what was known.
            found = await Clubs.DownloadClubsInLeagueAndGroup(lastRound: true).TryOnce() ?? found;
            // The panel rewrites its totals once the page is filled, so this brings the head in
            // line with the table.
            if (player.club is { } own && found.Find(club => club.id == own.id) is { } row) own.league_points = row.league_points;
            // The spinner may stay on here, as the next filling turns it off first.
            if (!isShown) return;
            loadingAnimator.active = false;
        }
        // The order is taken as it was received, and the index starts at 0, so the first club gets
        // place 1.
        foreach (var (i, club) in found.Index()) clubsContent.sceneObject.Add(new CvcGroupsClubEntry(club, i + 1));
    }

    void Build() =>
        Add(BuildList(out clubsContent, gap: 3), loadingAnimator = Kit.Spinner().At(0, 60, 190, 190), loadingAnimation = BuildPause());
}

/// <summary>A club in its group: its place, what that brings when the round ends, and its points. A press shows the club.</summary>
public sealed class CvcGroupsClubEntry : Button
{
    readonly ClubDb club;

    /// <summary>
    /// Place 0 stands for an entry without data, whose row is left unfilled.
    /// </summary>
    public CvcGroupsClubEntry() : this(new() { name = "" }, 0) { }

    public CvcGroupsClubEntry(ClubDb club, int placement)
    {
        this.club = club;
        clicked += OnClickClubInfo;
        var row = new TableRow();
        (targetGraphic, pose) = (row, t => row.scale = 1 - 0.02f * t);
        if (placement > 0)
            row.Show(placement, MovementOf(club.leagueRank, placement), Clubs.LeagueToSpriteString(club.leagueRank),
                club.country, club.name, $"{club.power:N0} {TmpIcons.power}   {RewardsOf(club.leagueRank, placement)}",
                $"{club.league_points:N0} {TmpIcons.leaguePoint}", own: Player.instance.club?.id == club.id);
        this.Sized(0, row.rectTransform.sizeDelta.Y).Add(row.Fill());
    }

    public static Movement MovementOf(int leagueRank, int placement) => Clubs.GetLeagueMovement(leagueRank, placement) switch
    {
        CvcLeagueMovement.Up => Movement.Up,
        CvcLeagueMovement.Down => Movement.Down,
        _ => Movement.Stay,
    };

    static string RewardsOf(int leagueRank, int placement)
    {
        var (league, prestige) = (Defs.game.cvc, Defs.game.cvc.roundPlacementRewards);
        // Keeps the rank within the keys of the prestige table: with 6 entries the keys run from 1
        // to 5, so rank 0 reads 1 and rank 9 reads 5. The inner Math.Max keeps the upper bound
        // from falling below the lower one, for which Clamp would throw. The coins use the same
        // key.
        var key = Math.Clamp(leagueRank, 1, Math.Max(prestige.Count - 1, 1));
        var coins = Defs.game.feature_flags.areClubCoinsEnabled ? $"   {Reward(league.clubCoinsPlacementReward)} {TmpIcons.clubCoins}" : "";
        return $"{Reward(prestige)} {TmpIcons.prestigePoint}{coins}";

        // Place 3 reads index 2. A league or a place that the table lacks gives 0.
        int Reward(Dictionary<int, List<int>> table) => table.GetValueOrDefault(key)?.ElementAtOrDefault(placement - 1) ?? 0;
    }

    void OnClickClubInfo() => ClubDetailPopup.Show(club).Forget();
}
