namespace Backend;

/// <summary>What the others win in contests.</summary>
partial class Others
{
    const int MedalPlaces = 10, BestDay = 420, DaysKept = 100, LeaguesKept = 50, MinutesBetweenContests = 25;
    readonly Dictionary<DateTime, (Person who, int score)[]> wholeDays = [];
    readonly Dictionary<(DateTime start, DateTime today), (Person who, int score)[]> scoresBefore = [];
    readonly Dictionary<ContestLeague, List<string>> winners = [];
    /// <summary>
    /// The tables of so many leagues that are over can still be looked at. For those before them so many points a day have been enough.
    /// </summary>
    static readonly (PvpLeaderboardType type, MedalType medal, int tables, int forMedal, int forFirst)[] medals =
    [
        (PvpLeaderboardType.DAY, MedalType.DailyPvP, 3, 330, 375), (PvpLeaderboardType.WEEKLY, MedalType.WeeklyPvP, 1, 290, 325),
        (PvpLeaderboardType.MONTH, MedalType.MonthlyPvP, 1, 285, 310),
    ];

    /// <summary>Everybody who can have a place in a contest; in one that is over also those who have left since.</summary>
    internal IEnumerable<UserDb> Contestants(DateTime end, DateTime now) =>
        end > now ? Players(now) : People(end).Select(who => Player(who.id, now)!);

    /// <summary>The others who played at the end of a contest.</summary>
    IEnumerable<Person> People(DateTime end) => Enumerable.Range(0, def.players).Select(place => Person.At(place, end.AddTicks(-1)));

    /// <summary>
    /// The player's score at a moment of a league that runs from start to end: the sum of his days, so that the leagues of a day,
    /// a week and a month agree.
    /// </summary>
    public int PvpScore(UserDb player, DateTime start, DateTime end, DateTime now) => PvpScore(Who(player), start, end, now);

    int PvpScore(Person who, DateTime start, DateTime end, DateTime now)
    {
        var until = now < end ? now : end;
        var today = ContestLeague.DayOf(game.pvp, until);
        var (known, before) = ScoresBefore(start, today)[who.place];
        return known == who ? before + DaysScore(who, start, today, until)
            : DaysScore(who, start, ContestLeague.DayOf(game.pvp, start), until);
    }

    /// <summary>Somebody's score in a league, from one of its days on.</summary>
    int DaysScore(Person who, DateTime start, DateTime from, DateTime until)
    {
        var score = 0;
        for (var day = from; day < until; day = day.AddDays(1))
        {
            var whole = day.AddDays(1) <= until ? WholeDay(day)[who.place] : default;
            score += whole.who == who ? whole.score : DayScore(who, day, until);
            // A month begins in the middle of a day.
            if (day < start) score -= DayScore(who, day, start);
        }
        return score;
    }

    /// <summary>The leagues of his time in which he was among the best, and whether he was the first.</summary>
    List<(ContestLeague league, MedalType medal, bool isWon)> PastLeagues(UserDb player, DateTime now)
    {
        List<(ContestLeague, MedalType, bool)> best = [];
        foreach (var (type, medal, tables, forMedal, forFirst) in medals)
        {
            var league = ContestLeague.At(game.pvp, type, now);
            for (var past = 1; (league = ContestLeague.At(game.pvp, type, league.start.AddSeconds(-1))).end > player.createdAt; past++)
            {
                var place = past <= tables ? Winners(league).IndexOf(player.id) : PlaceByPoints(league);
                if (place >= 0) best.Add((league, medal, place == 0));
            }

            int PlaceByPoints(ContestLeague league)
            {
                var (score, days) = (0, 0);
                for (var day = league.start; day < league.end; day = day.AddDays(1), days++)
                    score += DayScore(Who(player), day, day.AddDays(1));
                return score >= forFirst * days ? 0 : score >= forMedal * days ? 1 : -1;
            }
        }
        return best;
    }

    /// <summary>The score grows from contest to contest, not by the minute.</summary>
    static int DayScore(Person who, DateTime day, DateTime until)
    {
        if (!who.IsPastFirstDay(day)) return 0;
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

    /// <summary>What everybody has in a league when a day of it begins.</summary>
    (Person who, int score)[] ScoresBefore(DateTime start, DateTime today)
    {
        if (scoresBefore.TryGetValue((start, today), out var known)) return known;
        if (scoresBefore.Count > LeaguesKept) scoresBefore.Clear();
        var everybody = Enumerable.Range(0, def.players).Select(place => Person.At(place, today));
        return scoresBefore[(start, today)] =
            [.. everybody.Select(who => (who, DaysScore(who, start, ContestLeague.DayOf(game.pvp, start), today)))];
    }

    /// <summary>The best of each league that ended last wear its medal until the next one ends.</summary>
    void AddMedals(List<UserDb> players, DateTime now)
    {
        foreach (var (type, medal, _, _, _) in medals)
        {
            var running = ContestLeague.At(game.pvp, type, now);
            var best = Winners(ContestLeague.At(game.pvp, type, running.start.AddSeconds(-1)));
            foreach (var player in players.Where(player => best.Contains(player.id)))
                player.medals.Add(new() { id = (int)medal, medalType = medal, expiresAt = running.end });
        }
    }

    /// <summary>The first of a league that is over, as its table has them.</summary>
    List<string> Winners(ContestLeague league)
    {
        if (winners.TryGetValue(league, out var known)) return known;
        if (winners.Count > LeaguesKept) winners.Clear();
        return winners[league] = [.. People(league.end).OrderByDescending(who => PvpScore(who, league.start, league.end, league.end))
            .Take(MedalPlaces).Select(static who => who.id)];
    }
}
