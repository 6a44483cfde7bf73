namespace Backend;

/// <summary>What the others win in contests.</summary>
partial class Others
{
    const int MedalPlaces = 10, BestDay = 420, DaysKept = 100, MinutesBetweenContests = 25;
    readonly Dictionary<DateTime, (Person who, int score)[]> wholeDays = [];
    /// <summary>People come and go at midnight only.</summary>
    readonly Dictionary<PvpLeaderboardType, (ContestLeague league, DateTime day, HashSet<string> ids)> winners = [];
    static readonly (PvpLeaderboardType type, MedalType medal, int forMedal, int forFirst)[] medals =
    [
        (PvpLeaderboardType.DAY, MedalType.DailyPvP, 330, 375), (PvpLeaderboardType.WEEKLY, MedalType.WeeklyPvP, 290, 325),
        (PvpLeaderboardType.MONTH, MedalType.MonthlyPvP, 285, 310),
    ];

    /// <summary>Everybody who can have a place in a league; in one that is over also those who have left since.</summary>
    internal IEnumerable<UserDb> Contestants(ContestLeague league, DateTime now)
    {
        if (league.end > now) return Players(now);
        var lastDay = league.end.AddTicks(-1);
        return Players(now).Select(player => Person.At(Who(player).place, lastDay) is var then && then != Who(player) ? Player(then.id, now)! : player);
    }

    /// <summary>
    /// The player's score at a moment of a league that runs from start to end: the sum of his days, so that the leagues of a day,
    /// a week and a month agree.
    /// </summary>
    public int PvpScore(UserDb player, DateTime start, DateTime end, DateTime now)
    {
        var who = Who(player);
        var until = now < end ? now : end;
        var score = 0;
        for (var day = ContestLeague.DayOf(game.pvp, start); day < until; day = day.AddDays(1))
        {
            var whole = day.AddDays(1) <= until ? WholeDay(day)[who.place] : default;
            score += whole.who == who ? whole.score : DayScore(who, day, until);
            // A month begins in the middle of a day.
            if (day < start) score -= DayScore(who, day, start);
        }
        return score;
    }

    /// <summary>
    /// The leagues of his time in which he was among the best, and whether he was the first. As many points a day have always been
    /// enough for it, so nobody else has to be looked at.
    /// </summary>
    List<(ContestLeague league, MedalType medal, bool isWon)> PastLeagues(UserDb player, DateTime now)
    {
        List<(ContestLeague, MedalType, bool)> best = [];
        foreach (var (type, medal, forMedal, forFirst) in medals)
        {
            var league = ContestLeague.At(game.pvp, type, now);
            while ((league = ContestLeague.At(game.pvp, type, league.start.AddSeconds(-1))).start >= player.createdAt)
            {
                var (score, days) = (0, 0);
                for (var day = league.start; day < league.end; day = day.AddDays(1), days++) score += DayScore(Who(player), day, day.AddDays(1));
                if (score >= forMedal * days) best.Add((league, medal, score >= forFirst * days));
            }
        }
        return best;
    }

    /// <summary>It grows from contest to contest, not by the minute.</summary>
    static int DayScore(Person who, DateTime day, DateTime until)
    {
        if (!who.RidesDuels(day)) return 0;
        var sinceLast = ((until - day).TotalMinutes + who.place * 7) % MinutesBetweenContests;
        return (int)(BestDay * (0.35 + 0.65 * who.talent) * who.Effort(day, until.AddMinutes(-sinceLast)));
    }

    /// <summary>What everybody has won on a day that is over. Nothing changes it any more.</summary>
    (Person who, int score)[] WholeDay(DateTime day)
    {
        if (wholeDays.TryGetValue(day, out var known)) return known;
        if (wholeDays.Count > DaysKept) wholeDays.Clear();
        var everybody = Enumerable.Range(0, def.players).Select(place => Person.At(place, day));
        return wholeDays[day] = [.. everybody.Select(who => (who, DayScore(who, day, day.AddDays(1))))];
    }

    /// <summary>The best of each league that ended last wear its medal until the next one ends.</summary>
    void AddMedals(List<UserDb> players, DateTime now)
    {
        foreach (var (type, medal, _, _) in medals)
        {
            var running = ContestLeague.At(game.pvp, type, now);
            var ended = ContestLeague.At(game.pvp, type, running.start.AddSeconds(-1));
            if (!winners.TryGetValue(type, out var known) || (known.league, known.day) != (ended, now.Date))
                known = winners[type] = (ended, now.Date, Best(players, ended));
            foreach (var player in players.Where(player => known.ids.Contains(player.id)))
                player.medals.Add(new() { id = (int)medal, medalType = medal, expiresAt = running.end });
        }
    }

    HashSet<string> Best(List<UserDb> players, ContestLeague league) =>
        [.. players.OrderByDescending(player => PvpScore(player, league.start, league.end, league.end)).Take(MedalPlaces).Select(player => player.id)];
}
