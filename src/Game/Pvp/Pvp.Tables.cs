namespace Game;

/// <summary>The tables of the leagues, each fetched when it is wanted and no longer fresh.</summary>
partial class Pvp
{
    readonly Dictionary<PvpLeaderboardType, PvpLeaderboard> leaderboards = [];
    readonly Dictionary<PvpLeaderboardType, Task> fetchLeaderboardTasks = [];
    readonly Dictionary<PvpHistoryLeaderboardType, PvpHistory> historyLeaderboards = [];
    readonly Dictionary<PvpHistoryLeaderboardType, Task> fetchHistoryTasks = [];

    /// <summary>Null when there has never been an answer.</summary>
    public async Task<PvpLeaderboard?> GetLeaderboard(PvpLeaderboardType type, bool forceRefresh = false)
    {
        if (forceRefresh || ShouldFetchLeaderboard(leaderboards.GetValueOrDefault(type)))
            await FetchOnce(fetchLeaderboardTasks, type, () => FetchLeaderboard(type));
        return leaderboards.GetValueOrDefault(type);
    }

    /// <summary>The league of a type that is over. Null when there has never been an answer.</summary>
    public async Task<PvpHistory?> GetHistory(PvpHistoryLeaderboardType type)
    {
        if (ShouldFetchHistory(historyLeaderboards.GetValueOrDefault(type)))
            await FetchOnce(fetchHistoryTasks, type, () => FetchHistory(type));
        return historyLeaderboards.GetValueOrDefault(type);
    }

    public Dictionary<PvpHistoryLeaderboardType, PvpHistory> GetAllHistories() => historyLeaderboards;

    public bool ShouldFetchLeaderboard(PvpLeaderboard? existingBoard)
    {
        if (existingBoard == null || now - existingBoard.creationTime > leaderboardLifespan) return true;
        var made = existingBoard.creationTime;
        return existingBoard.type == PvpLeaderboardType.MONTH
            ? made.Month < now.Month || made.Year < now.Year
            : now.TimeOfDay > dailyLeagueResetTime && made.TimeOfDay < dailyLeagueResetTime;
    }

    public bool ShouldFetchHistory(PvpHistory? existingHistory)
    {
        if (existingHistory == null) return true;
        switch (existingHistory.type)
        {
            case PvpHistoryLeaderboardType.WEEK_1:
                return now > weeklyLeagueResetTime;
            case PvpHistoryLeaderboardType.MONTH_1:
                var month = existingHistory.date.AddMonths(1);
                return month.Month < now.Month || month.Year < now.Year;
            default:
                var due = existingHistory.date.AddDays((int)existingHistory.type);
                return now.Date > due || now.Date == due && now.TimeOfDay > dailyLeagueResetTime;
        }
    }

    /// <summary>Who comes while it is on its way waits for the same answer. A failure costs nothing that is known already.</summary>
    static async Task FetchOnce<T>(Dictionary<T, Task> running, T type, Func<Task> fetch) where T : notnull
    {
        if (!running.TryGetValue(type, out var task)) running[type] = task = fetch();
        try
        {
            await task;
        }
        catch (Exception error)
        {
            // Of all who waited for the answer only the first one logs the error.
            if (running.GetValueOrDefault(type) == task) Log.Exception(error);
        }
        finally
        {
            if (running.GetValueOrDefault(type) == task) running.Remove(type);
        }
    }

    async Task FetchLeaderboard(PvpLeaderboardType type)
    {
        var rows = await ServerApi.instance!.GetPvpLeaderboard(type) ?? throw new InvalidOperationException($"No leaderboard {type}");
        var board = leaderboards[type] = new(type, rows, now);
        ProcessLeaderboard(board);
        leaderboardUpdated?.Invoke(type, board);
    }

    async Task FetchHistory(PvpHistoryLeaderboardType type)
    {
        var data = await ServerApi.instance!.GetPvpHistoryLeaderboard(type) ?? throw new InvalidOperationException($"No history {type}");
        var history = CreateHistory(type, data);
        historyUpdated?.Invoke(type, history);
    }

    void ProcessLeaderboard(PvpLeaderboard leaderboard) => leaderboard.SetSelfScore(GetScore(leaderboard.type));

    /// <summary>Who has passed somebody wants to see it.</summary>
    void UpdateLeaderboard(PvpLeaderboardType type, int score)
    {
        if (leaderboards.TryGetValue(type, out var board) && board.SetSelfScore(score)) GetLeaderboard(type, forceRefresh: true).Forget();
    }
}
