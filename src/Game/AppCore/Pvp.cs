namespace Game;

/// <summary>The leagues of contests with other players. So far it only keeps what the start hands over.</summary>
public partial class Pvp
{
    public static Pvp? instance { get; private set; }

    public readonly PvpTeamDb? team;
    public readonly Dictionary<PvpHistoryLeaderboardType, PvpHistoryDb> histories;
    public readonly int dailyResetHour, weeklyResetHour;
    public readonly DayOfWeek weeklyResetDay;

    public Pvp(PvpTeamDb? team, Dictionary<PvpHistoryLeaderboardType, PvpHistoryDb> histories, int dailyResetHour, int weeklyResetHour, DayOfWeek weeklyResetDay)
    {
        (this.team, this.histories) = (team, histories);
        (this.dailyResetHour, this.weeklyResetHour, this.weeklyResetDay) = (dailyResetHour, weeklyResetHour, weeklyResetDay);
        instance = this;
    }
}
