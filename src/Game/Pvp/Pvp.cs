namespace Game;

/// <summary>
/// The leagues of contests with other players, one for the day, one for the week and one for the month: the player's points in them,
/// their tables, and the rewards of those that are over. There is a new one for each login.
/// </summary>
public sealed partial class Pvp
{
    const int LEAGUE_END_REQUEST_DELAY_SECONDS = 30, SpreadSeconds = 60;

    /// <summary>How long a table counts as fresh.</summary>
    public static readonly TimeSpan leaderboardLifespan = TimeSpan.FromSeconds(20);
    public static readonly PvpHistoryLeaderboardType[] historyTypes =
    [
        PvpHistoryLeaderboardType.DAY_1, PvpHistoryLeaderboardType.DAY_2, PvpHistoryLeaderboardType.DAY_3, PvpHistoryLeaderboardType.WEEK_1,
        PvpHistoryLeaderboardType.MONTH_1,
    ];
    static readonly PvpLeaderboardType[] types = [PvpLeaderboardType.DAY, PvpLeaderboardType.WEEKLY, PvpLeaderboardType.MONTH];

    public static Pvp? instance { get; private set; }

    readonly PvpTeamDb pvpTeamDb;
    readonly TimeSpan dailyLeagueResetTime;
    readonly DateTime weeklyLeagueResetTime;
    readonly Timer leagueTimer;
    /// <summary>When each league ends that the timer runs for.</summary>
    readonly Dictionary<PvpLeaderboardType, DateTime> ends = [];
    readonly Dictionary<PvpHistoryLeaderboardType, BadgeAlertSource> rewardAlertSources = [];
    readonly Dictionary<PvpLeaderboardType, int> placesBefore = [];

    /// <summary>The player's score in a league has changed; with the change.</summary>
    public event Action<int>? dailyScoreChanged, weeklyScoreChanged, monthlyScoreChanged;
    public event Action<PvpLeaderboardType, PvpLeaderboard>? leaderboardUpdated;
    public event Action<PvpHistoryLeaderboardType, PvpHistory>? historyUpdated;
    /// <summary>At least one league is over, and begins anew.</summary>
    public event Action? leagueEnded;

    public Pvp(PvpTeamDb? pvpTeamDb, Dictionary<PvpHistoryLeaderboardType, PvpHistoryDb> pvpHistoryDbs, int dailyResetHours,
        int weeklyResetHour, DayOfWeek weeklyLeagueResetDay)
    {
        instance?.End();
        instance = this;
        this.pvpTeamDb = pvpTeamDb ?? new();
        dailyLeagueResetTime = TimeSpan.FromHours(dailyResetHours);
        weeklyLeagueResetTime = GetWeeklyResetTime(now, weeklyResetHour, weeklyLeagueResetDay);
        foreach (var type in historyTypes) rewardAlertSources[type] = new(AlertGroup.PvpReward);
        foreach (var (type, history) in pvpHistoryDbs) CreateHistory(type, history);
        leagueTimer = new(0, null, 1000);
        leagueTimer.finished += HandleLeagueTimerFinished;
        SetLeagueTimer();
        // The next opponents of whoever played before are forgotten.
        PvpNextOpponentsPopup.SetNextOpponents([]);
    }

    static DateTime now => ServerTime.UtcNow;

    /// <summary>The score of the last contest; 0 once a league has ended since.</summary>
    public int lastScoreGain { get; private set; }

    public int dailyScore
    {
        get => pvpTeamDb.dailyScore;
        private set => Set(ref pvpTeamDb.dailyScore, value, dailyScoreChanged);
    }

    public int weeklyScore
    {
        get => pvpTeamDb.weeklyScore;
        private set => Set(ref pvpTeamDb.weeklyScore, value, weeklyScoreChanged);
    }

    public int monthlyScore
    {
        get => pvpTeamDb.monthlyScore;
        private set => Set(ref pvpTeamDb.monthlyScore, value, monthlyScoreChanged);
    }

    public int GetScore(PvpLeaderboardType type) => type switch
    {
        PvpLeaderboardType.DAY => dailyScore,
        PvpLeaderboardType.WEEKLY => weeklyScore,
        PvpLeaderboardType.MONTH => monthlyScore,
        _ => throw new NotImplementedException($"Pvp type {type} not implement"),
    };

    public void ApplyContestResult(PvpContestResult result) => ApplyScore(result.score);
    public void ApplyMultiContestResult(PvpMultiFightResponse result) => ApplyScore(result.pointsScored);

    /// <summary>The one that is ridden. Until it ends, the server may know its points already.</summary>
    public Task? contest;

    /// <summary>Where the player stood before his last contest; 0 when nobody knows.</summary>
    public int GetPlaceBefore(PvpLeaderboardType type) => placesBefore.GetValueOrDefault(type);

    /// <summary>Every contest counts for all three leagues.</summary>
    void ApplyScore(int score)
    {
        foreach (var type in types) placesBefore[type] = Math.Max(leaderboards.GetValueOrDefault(type)?.selfPosition ?? 0, 0);
        lastScoreGain = score;
        dailyScore += score;
        weeklyScore += score;
        monthlyScore += score;
        foreach (var type in types) UpdateLeaderboard(type, GetScore(type));
    }

    static void Set(ref int field, int value, Action<int>? changed)
    {
        var change = value - field;
        if (change == 0) return;
        field = value;
        changed?.Invoke(change);
    }

    // When a league ends

    /// <summary>The next one. A reset that falls on this very moment is it.</summary>
    public static DateTime GetWeeklyResetTime(DateTime now, int weeklyResetHour, DayOfWeek weeklyLeagueResetDay)
    {
        var days = (weeklyLeagueResetDay - now.DayOfWeek + 7) % 7;
        var reset = now.Date.AddDays(days).AddHours(weeklyResetHour);
        return reset < now ? reset.AddDays(7) : reset;
    }

    /// <summary>The end of the league that runs at that time.</summary>
    public DateTime GetLeagueEndTime(PvpLeaderboardType type, DateTime referenceTime)
    {
        switch (type)
        {
            case PvpLeaderboardType.DAY:
                var end = referenceTime.Date + dailyLeagueResetTime;
                return referenceTime.TimeOfDay > dailyLeagueResetTime ? end.AddDays(1) : end;
            case PvpLeaderboardType.WEEKLY:
                var weeks = Math.Max(Math.Ceiling((referenceTime - weeklyLeagueResetTime) / TimeSpan.FromDays(7)), 0);
                return weeklyLeagueResetTime.AddDays(7 * weeks);
            case PvpLeaderboardType.MONTH:
                return new DateTime(referenceTime.Year, referenceTime.Month, 1, 0, 0, 0, referenceTime.Kind).AddMonths(1);
            default:
                throw new NotImplementedException($"Pvp type {type} not implement");
        }
    }

    void SetLeagueTimer()
    {
        // At the very moment of an end, the next league counts.
        var from = now.AddTicks(1);
        foreach (var type in types) ends[type] = GetLeagueEndTime(type, from);
        leagueTimer.UpdateFinishTime(ends.Values.Min());
    }

    void HandleLeagueTimerFinished(Timer timer)
    {
        // Nobody plays: whoever comes next begins with leagues of his own.
        if (!Login.loggedIn) return;
        // Also all that ended while the computer slept.
        var over = types.Where(type => ends[type] <= now).ToList();
        SetLeagueTimer();
        lastScoreGain = 0;
        placesBefore.Clear();
        if (over.Contains(PvpLeaderboardType.DAY)) dailyScore = 0;
        if (over.Contains(PvpLeaderboardType.WEEKLY)) weeklyScore = 0;
        if (over.Contains(PvpLeaderboardType.MONTH)) monthlyScore = 0;
        leagueEnded?.Invoke();
        Reload().Forget("the scores after a league's end");
    }

    /// <summary>Not everybody asks at the same moment. What waits to be collected is known then, too.</summary>
    async Task Reload()
    {
        await Wait.Seconds(LEAGUE_END_REQUEST_DELAY_SECONDS + GameCore.random.Next(SpreadSeconds), Clock.Real);
        await Wait.Until(() => contest is not { IsCompleted: false });
        // Meanwhile somebody else may play, or nobody.
        if (instance != this || !Login.loggedIn) return;
        if (await ServerApi.instance!.GetPvpTeam() is { } team)
            (dailyScore, weeklyScore, monthlyScore) = (team.dailyScore, team.weeklyScore, team.monthlyScore);
        foreach (var type in historyTypes) await GetHistory(type);
    }

    // Rewards to collect

    PvpHistory CreateHistory(PvpHistoryLeaderboardType type, PvpHistoryDb historyData)
    {
        var history = historyLeaderboards[type] = new(type, historyData);
        UpdateHistoryBadgeAlert(history);
        history.rewardClaimed += UpdateHistoryBadgeAlert;
        return history;
    }

    void UpdateHistoryBadgeAlert(PvpHistory history) =>
        rewardAlertSources[history.type].isOn = history is { reward: not null, isRewardClaimed: false };

    void End()
    {
        leagueTimer.Dispose();
        foreach (var source in rewardAlertSources.Values) source.Dispose();
    }

    /// <summary>What champion energy is for, how it grows, and where there is more.</summary>
    public static async Task ShowChampEnergyInfoPopup()
    {
        const ResourceType energy = ResourceType.energy_champ;
        var player = Player.instance;
        var rules = Keys.energy_is_generated_v2.Translate(("{number}", $"{Defs.game.one_energy_champ_per_x_seconds / 60}"),
            ("{number2}", "1"))
            + $"\n{Keys.Cap_for_generation} {player.totalMaxEnergyChamp}.\n"
            + Keys.you_can_earn.Translate(("{resource}", $"{player.totalMaxEnergyChampReward}"));
        var isThere = ScreenManager.instance?.currentScreenType == ScreenType.Pvp;
        var button = await Dialog.ShowFull(energy.GlyphTitled(), Keys.Champ_energy_is_used + "\n", rules,
            ShopScreen.Sells(ShopScreen.Section.ChampEnergy) ? $"{Keys.Get_more} {energy.Glyph()}" : null,
            isThere ? null : Keys.Championships);
        if (button == DialogButton.First) ShopScreen.Open(ShopScreen.Section.ChampEnergy);
        if (button == DialogButton.Second) PvpScreen.Open();
    }
}
