namespace Backend;

/// <summary>When the leagues of a day, a week and a month begin and end.</summary>
readonly record struct ContestLeague(PvpLeaderboardType type, DateTime start, DateTime end)
{
    /// <summary>The league that runs at a moment.</summary>
    public static ContestLeague At(PvpDef pvp, PvpLeaderboardType type, DateTime time)
    {
        switch (type)
        {
            case PvpLeaderboardType.DAY:
                var day = DayOf(pvp, time);
                return new(type, day, day.AddDays(1));
            case PvpLeaderboardType.WEEKLY:
                var daysLeft = (pvp.pvp_weekly_league_reset_day - time.DayOfWeek + 7) % 7;
                var week = time.Date.AddDays(daysLeft).AddHours(pvp.pvp_weekly_league_reset_hour);
                if (week <= time) week = week.AddDays(7);
                return new(type, week.AddDays(-7), week);
            default:
                var month = new DateTime(time.Year, time.Month, 1, 0, 0, 0, DateTimeKind.Utc);
                return new(type, month, month.AddMonths(1));
        }
    }

    /// <summary>The start of the contest day that a moment belongs to.</summary>
    public static DateTime DayOf(PvpDef pvp, DateTime time)
    {
        var day = time.Date.AddHours(pvp.pvp_league_reset_hour);
        return day <= time ? day : day.AddDays(-1);
    }
}
