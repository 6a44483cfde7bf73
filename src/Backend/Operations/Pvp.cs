namespace Backend;

/// <summary>Contests between players.</summary>
partial class Operations
{
    [Query]
    PvpTeamDb GetPvp() => new() { userId = userId! };

    [Query]
    PvpHistoryDb GetPvpLeaderBoardHistory(PvpHistoryLeaderboardType type) => new() { day = now.Day, month = now.Month, year = now.Year, leaderboard = [] };
}
