/*
 * Loads the round, chat and opponents of the player's club after login or on joining, and keeps
 * the badges and two timers in step. The constructor starts Init, which waits for the game, loads,
 * builds the badge sources and then watches the club day; joining goes through Enter to
 * HandlePlayerBecameClubMember instead. Both ways bind the round timer. Events from the club
 * screens and from clubs lead to UpdateBadgeAlertSourceCount, which counts afresh. Dispose, or a
 * newer handler, changes instance, and the waiting steps of Init stop when they see it.
 */
namespace Game;

/// <summary>Brings what belongs to the player's club, also when he has just come to it, and tells what there is to do.</summary>
public sealed class ClubsHandler : IDisposable
{
    Timer? clubDayTimer;

    public static ClubsHandler? instance { get; private set; }

    public BadgeAlertFeatureSource? badgeAlertSourceClubChest { get; private set; }
    public BadgeAlertFeatureSource? badgeAlertSourceClubChat { get; private set; }
    public BadgeAlertFeatureSource? badgeAlertSourceClubUpgrades { get; private set; }
    /// <summary>Nothing in the league calls the player yet.</summary>
    public BadgeAlertFeatureSource? badgeAlertSourceClubLeague { get; private set; }
    public Timer? cvcRoundTimer { get; private set; }

    static Clubs clubs => Clubs.instance!;
    /// <summary>The player has logged out, and what this one still waited for is nobody's any more.</summary>
    bool disposed => instance != this;
    static int lastSeenMessage => AccountLocalStorage.instance?.lastSeenChatMessageId ?? 0;

    public ClubsHandler()
    {
        // Has to come before Init, which runs at once up to its first wait: with another instance
        // in place, disposed would be true and Init would return.
        instance = this;
        Init().Forget();
    }

    /// <summary>The club as the server has made it. Checking and paying are the caller's.</summary>
    public async Task<ClubDb> CreateClub(string name, string description, string country, int minMemberPower) =>
        await Enter(ServerApi.instance!.CreateClub(name, description, country, minMemberPower));

    public async Task<ClubDb> JoinClub(int clubId) => await Enter(ServerApi.instance!.JoinClub(clubId));

    public async Task HandlePlayerBecameClubMember(ClubDb club)
    {
        Player.instance.club = club;
        // What was written in another club stays there.
        clubs.SetChatMessages(null);
        clubs.SetPinnedChatMessages(null);
        var round = await clubs.DownloadCurrentCvcRound();
        // Comes after the old chat is emptied, because clearing later would drop the new club's
        // messages too.
        await clubs.DownloadClubChatMessageDbs(lastSeenMessage);
        if (round is { isActive: true })
        {
            await clubs.DownloadCvcOpponents();
            TimekeeperManager.instance.miscellaneous!.SetClubBenefitTimers();
        }
        await BindRoundTimer();
    }

    public void UpdateBadgeAlertSourceCount()
    {
        // With no player or no club the counts go to zero, and the counting below, which relies on
        // a club, isn't reached.
        if (Player.instance?.club == null)
        {
            ClearBadgeAlertSourceCount();
            return;
        }
        badgeAlertSourceClubChest!.count = RedeemableChestsCount();
        badgeAlertSourceClubChat!.isOn = UnreadMessages();
        if (Player.instance.gd_tester) badgeAlertSourceClubUpgrades!.count = UpgradesPossible();
    }

    public void ClearBadgeAlertSourceCount()
    {
        foreach (var source in sources) source!.count = 0;
    }

    public static int RedeemableChestsCount()
    {
        // Chest and boundary share an index, and reaching a boundary exactly is enough. With
        // boundaries 100, 200 and 300, the first chest claimed and 200 points, only the second
        // counts: 1.
        var (points, boundaries) = (clubs.GetClubPoints(Player.instance.club!), Defs.game.club.chestBoundaries);
        return Player.instance.claimed_club_chests.Where((isClaimed, chest) => !isClaimed && points >= boundaries[chest]).Count();
    }

    /// <summary>
    /// Relies on newer messages having larger ids; with no stored id the last seen one is 0.
    /// </summary>
    public static bool UnreadMessages() => clubs.clubChatMessages.Exists(static message => message.id > lastSeenMessage);

    public static int UpgradesPossible()
    {
        if (UpgradesPanel.wasVisited) return 0;
        var club = Player.instance.club!;
        // Each next upgrade is held against the whole sum, not against what another would leave:
        // costs 50 and 60 with 70 points give 2. A type without a next one gives null, for which
        // the comparison is false, so it isn't counted.
        return Defs.clubUpgradeDefs.Where(club.HasClubUpgrade).Select(current => club.GetNextUpgradeDefOfType(current.type))
            .Count(next => next?.cost <= club.prestige_points);
    }

    /// <summary>Boosters last for one round. The timer also ends a moment after a round began, when some are bought already.</summary>
    public void OnCvcRoundEnded(Timer timer)
    {
        if (Player.instance is not { } player) return;
        // With round 7 active, boosters of round 7 stay and those of 6 go. With none active the
        // number is 0, and those of round 7 go too.
        var running = clubs.currentRound is { isActive: true } round ? round.id : 0;
        player.cvcBoosters.RemoveAll(IsOver);
        foreach (var member in player.club?.clubMembers ?? []) member.user.cvcBoosters?.RemoveAll(IsOver);

        bool IsOver(CvcBoosterDb booster) => booster.cvcRoundId != running;
    }

    public void Dispose()
    {
        // A newer handler may have taken the place already, and must keep it.
        if (instance == this) instance = null;
        if (cvcRoundTimer != null) cvcRoundTimer.finished -= OnCvcRoundEnded;
        if (clubDayTimer != null) clubDayTimer.finished -= OnClubDayEnded;
        // The clubs of this login end with it; the screens' events are for all.
        ClubChestPanel.clubChestClaimed -= UpdateBadgeAlertSourceCount;
        ClubChatScreen.messagesRead -= UpdateBadgeAlertSourceCount;
        ClubScreen.clubInfoRefreshed -= UpdateBadgeAlertSourceCount;
        UpgradesPanel.panelVisited -= UpdateBadgeAlertSourceCount;
        ClubScreen.clubLeft -= ClearBadgeAlertSourceCount;
        // The sources are still null when Dispose comes before InitBadgeAlertSource.
        foreach (var source in sources) source?.Dispose();
    }

    BadgeAlertFeatureSource?[] sources =>
        [badgeAlertSourceClubChest, badgeAlertSourceClubChat, badgeAlertSourceClubUpgrades, badgeAlertSourceClubLeague];

    async Task Init()
    {
        // Being disposed also ends the wait, so it has to be asked again before going on.
        await Wait.Until(() => disposed || GameCore.instance is { isInitialized: true } && GameCoreManager.instance is { clubs: not null });
        if (disposed) return;
        // What can't be fetched now comes with the next look at the club; the badges are needed in any case.
        if (Player.instance.club != null) await Load().Logged();
        if (disposed) return;
        InitBadgeAlertSource();
        await WatchClubDay();
    }

    async Task WatchClubDay()
    {
        await Wait.Until(() => disposed || TimekeeperManager.instance.miscellaneous is { isInitialized: true });
        if (disposed) return;
        clubDayTimer = TimekeeperManager.instance.miscellaneous!.GetTimer(MiscellaneousTimekeeper.CLUB_OBJECTIVES);
        if (clubDayTimer != null) clubDayTimer.finished += OnClubDayEnded;
    }

    /// <summary>Tasks, points and chests begin anew.</summary>
    void OnClubDayEnded(Timer timer)
    {
        if (Player.instance is not { } player) return;
        // Cleared here at once; for a member the refresh below then raises clubDataRefreshed, and
        // the badges are counted again.
        for (var i = 0; i < player.claimed_club_chests.Count; i++) player.claimed_club_chests[i] = false;
        timer.UpdateFinishTime(MiscellaneousTimekeeper.GetClubObjectivesEnd(ServerTime.UtcNow));
        clubs.RefreshClubInfo().Forget();
    }

    async Task Load()
    {
        try
        {
            var round = await clubs.DownloadCurrentCvcRound();
            if (disposed) return;
            var chat = clubs.DownloadClubChatMessageDbs(lastSeenMessage);
            await (round is { isActive: true } ? Task.WhenAll(chat, clubs.DownloadCvcOpponents(), clubs.DownloadClubMatchReports()) : chat);
        }
        finally
        {
            // The timer is bound after a failed download too; the error still goes on to the
            // caller.
            await BindRoundTimer();
        }
    }

    async Task BindRoundTimer()
    {
        await Wait.Until(() => disposed || TimekeeperManager.instance.miscellaneous is { isInitialized: true });
        if (disposed) return;
        cvcRoundTimer = TimekeeperManager.instance.miscellaneous!.GetTimer(MiscellaneousTimekeeper.CVC_ROUND)!;
        // Joining a club binds again. Without taking the handler off first it would run twice at
        // each end.
        cvcRoundTimer.finished -= OnCvcRoundEnded;
        cvcRoundTimer.finished += OnCvcRoundEnded;
    }

    void InitBadgeAlertSource()
    {
        var gate = LocalDefs.instance.clubsAvailability;
        // The sources are built before the events are bound, since the handlers write to them
        // without a null check. The call at the end sets the first counts.
        badgeAlertSourceClubChest = new(gate, AlertGroup.ClubChest);
        badgeAlertSourceClubChat = new(gate, AlertGroup.ClubChatMessage);
        badgeAlertSourceClubUpgrades = new(gate, AlertGroup.ClubUpgrade);
        badgeAlertSourceClubLeague = new(gate, AlertGroup.ClubLeague);
        clubs.clubDataRefreshed += UpdateBadgeAlertSourceCount;
        clubs.messagesRefreshed += UpdateBadgeAlertSourceCount;
        ClubChestPanel.clubChestClaimed += UpdateBadgeAlertSourceCount;
        ClubChatScreen.messagesRead += UpdateBadgeAlertSourceCount;
        ClubScreen.clubInfoRefreshed += UpdateBadgeAlertSourceCount;
        UpgradesPanel.panelVisited += UpdateBadgeAlertSourceCount;
        ClubScreen.clubLeft += ClearBadgeAlertSourceCount;
        UpdateBadgeAlertSourceCount();
    }

    async Task<ClubDb> Enter(Task<ClubDb?> request)
    {
        // If the request throws, the player's club stays as it was. Otherwise the caller gets the
        // club only after chat and round are loaded and the timer is bound.
        var club = (await request)!;
        await HandlePlayerBecameClubMember(club);
        return club;
    }
}
