namespace Game;

/// <summary>The rounds in which clubs meet, and what the server has told of the running one.</summary>
partial class Clubs
{
    const int Tries = 5;
    const float PauseBetweenTries = 3;
    /// <summary>The server has counted a round a moment after it ended.</summary>
    static readonly TimeSpan countingTime = TimeSpan.FromSeconds(12);

    static CvcDef league => Defs.game.cvc;

    readonly SemaphoreSlim counting = new(1, 1);
    /// <summary>The last one whose prize has arrived here.</summary>
    int paidRound;

    /// <summary>Null until it was downloaded.</summary>
    public CvcRoundDb? currentRound { get; private set; }
    /// <summary>The members of other clubs whom the player may challenge. Null until they were downloaded.</summary>
    public List<ClubMemberDb>? allOpponents { get; private set; }
    public List<CvcReportDb> cvcReports { get; private set; } = [];

    public async Task<CvcRoundDb?> DownloadCurrentCvcRound()
    {
        await SetCvcRound();
        return currentRound;
    }

    /// <summary>Sets the timer to the end of the round, or between two rounds to the start of the next one.</summary>
    public async Task SetCvcRound()
    {
        for (var i = 0; i < Tries && player.club != null; i++)
        {
            if (i > 0) await Wait.Seconds(PauseBetweenTries, Clock.Real);
            var found = await api.GetCurrentCvcRound();
            if (isOver) return;
            var isNew = found?.id > currentRound?.id;
            if (currentRound == null && found != null) paidRound = found.id - 1;
            currentRound = found;
            if (isNew) BeginAnew().Forget();
            var next = currentRound is { isActive: true } running ? running.endAt : NextCvcRoundStart();
            if (next == default) continue;
            var timer = TimekeeperManager.instance.miscellaneous!.SetTimer(MiscellaneousTimekeeper.CVC_ROUND, next);
            timer.finished -= ResetCvcRoundTimer;
            timer.finished += ResetCvcRoundTimer;
            return;
        }
    }

    /// <summary>The server has paid every member for the club's place; nobody else tells the player.</summary>
    async Task BeginAnew()
    {
        (allOpponents, cvcReports) = (null, []);
        await counting.WaitAsync();
        try
        {
            await RefreshClubInfo();
            if (isOver || await api.GetCurrentCvcRound() is not { } round || isOver) return;
            // The last look may have told of this one already.
            if (round.id - 1 == paidRound) return;
            paidRound = round.id - 1;
            // How many have ended since, and whether the club had a place in them, only the server knows.
            if (await api.GetClubCoins() is { } coins && !isOver) player.club_coins = coins.amount;
        }
        finally
        {
            counting.Release();
        }
    }

    public async void ResetCvcRoundTimer(Timer timer)
    {
        await Wait.Seconds(1, Clock.Real);
        if (!isOver) SetCvcRound().Forget();
    }

    /// <summary>The zero time when nobody knows.</summary>
    public DateTime NextCvcRoundStart()
    {
        if (currentRound is not { } round) return default;
        var now = ServerTime.UtcNow;
        var start = (round.startAt > now ? round.startAt : round.endAt.AddSeconds(league.resetDurationSeconds)) + countingTime;
        return start < now ? default : start;
    }

    public static CvcLeagueMovement GetLeagueMovement(int leagueRank, int placement) =>
        ClubRules.LeagueMovement(league, leagueRank, placement);

    public async Task DownloadCvcOpponents()
    {
        if (currentRound is not { isActive: true }) return;
        var found = await api.GetCvCOpponents() ?? [];
        // Of the opponents that he has already, the player has raced some.
        var areKnown = allOpponents == null
            || allOpponents.Select(static member => member.id).SequenceEqual(found.Select(static member => member.id));
        if (areKnown) allOpponents = found;
        else SetNewCvcOpponents(found);
    }

    public void SetNewCvcOpponents(List<ClubMemberDb> opponents)
    {
        allOpponents = opponents;
        if (player.clubMember is { } member) member.cvc_challenged_players = [];
    }

    /// <param name="lastRound">The group as it stands in the ranking, with the places of the round;
    /// otherwise all that is known of its clubs.</param>
    public static async Task<List<ClubDb>> DownloadClubsInLeagueAndGroup(bool lastRound)
    {
        if (player.club is not { } club) return [];
        return await (lastRound ? api.GetClubsInLeagueAndGroupLastRound() : api.GetClubsInLeagueAndGroup(club.leagueRank, club.group))
            ?? [];
    }

    public async Task<List<CvcReportDb>> DownloadClubMatchReports()
    {
        if (player.club == null) return [];
        var found = await api.GetCvCReports() ?? [];
        return cvcReports = found.FindAll(static report => !string.IsNullOrEmpty(report.opponentUserId));
    }

    /// <summary>The riders by their slots. One who has left leaves his slot empty.</summary>
    public static List<Cyclist?> GetCvcSelectedTeam()
    {
        var riders = Cyclists.instance.GetCurrentTeam();
        return [.. (AccountLocalStorage.instance?.cvcTeamIds ?? []).Select(id => riders.Find(rider => rider.id == id))];
    }

    public static int GetCvcTeamPower() => GetCvcTeamPower(GetCvcSelectedTeam());

    /// <summary>Where nobody rides, what the workshop adds makes no team.</summary>
    public static int GetCvcTeamPower(List<Cyclist?> team) =>
        team.TrueForAll(static rider => rider == null) ? 0 : RaceStarter.GetPowerBudget(team, GameMode.CvC).team;
}
