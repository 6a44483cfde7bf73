/*
 * Ranks players in contests of a day, a week and a month and pays for their places. A fight
 * charges energy, rolls a form for the player and his dealt opponents, and adds the points from
 * his place to his running league of each type; then new opponents are dealt. Scores, claims and
 * medals already awarded are kept in the player's data under the end time of a league, which
 * serves as its key. Tables are worked out anew from those scores when asked for, so history,
 * claims, medals and mailed rewards rest on the same ranking.
 */
namespace Backend;

/// <summary>Contests between players, in leagues of a day, a week and a month.</summary>
partial class Operations
{
    /// <summary>
    /// Nine opponents and the player fill ten places, as many as there are scores below; the first
    /// place earns 40 and the tenth 2.
    /// </summary>
    const int PvpOpponents = 9, RowsOfHistory = 10, PlacesWithMedal = 10;
    static readonly int[] scores = [40, 32, 26, 21, 17, 13, 10, 7, 4, 2];

    /// <summary>The league that runs at a moment.</summary>
    ContestLeague LeagueAt(PvpLeaderboardType type, DateTime time) => ContestLeague.At(game.pvp, type, time);

    /// <summary>
    /// Finds a league that is over by walking back from the running one. For days the number of the
    /// enum value is the count of steps, so a value of 2 goes back two days; week and month go back
    /// one.
    /// </summary>
    ContestLeague EndedLeague(PvpHistoryLeaderboardType type)
    {
        var kind = type switch
        {
            PvpHistoryLeaderboardType.MONTH_1 => PvpLeaderboardType.MONTH,
            PvpHistoryLeaderboardType.WEEK_1 => PvpLeaderboardType.WEEKLY,
            _ => PvpLeaderboardType.DAY,
        };
        var league = LeagueAt(kind, now);
        // One second before a league's start lies in the league before it, whatever the length of
        // either.
        for (var i = kind == PvpLeaderboardType.DAY ? (int)type : 1; i > 0; i--) league = LeagueAt(kind, league.start.AddSeconds(-1));
        return league;
    }

    /// <summary>
    /// Creates the record on first use, so callers may read or write the result without a null
    /// check.
    /// </summary>
    PvpResults Scores(PvpLeaderboardType type) =>
        player.pvp.leagues.TryGetValue(type, out var known) ? known : player.pvp.leagues[type] = new();

    int OwnScore(ContestLeague league) => Scores(league.type).scores.GetValueOrDefault(league.end);

    [Query]
    PvpTeamDb GetPvp() => new()
    {
        userId = userId!,
        dailyScore = OwnScore(LeagueAt(PvpLeaderboardType.DAY, now)),
        weeklyScore = OwnScore(LeagueAt(PvpLeaderboardType.WEEKLY, now)),
        monthlyScore = OwnScore(LeagueAt(PvpLeaderboardType.MONTH, now)),
    };

    /// <summary>Everybody who has scored, best first. Of equals the player comes last: he has to pass them.</summary>
    List<(UserDb user, int score)> Table(ContestLeague league, DateTime time)
    {
        // The player's own row is appended last and the sort is stable, which is what puts him
        // behind others with the same score.
        var rows = others.Contestants(league.end, now)
            .Select(other => (user: other, score: others.PvpScore(other, league.start, league.end, time)))
            .Append((user, score: OwnScore(league)));
        // Rows without points drop out, so the player may be missing from the result and a search
        // for him may give -1.
        return [.. rows.Where(static row => row.score > 0).OrderByDescending(static row => row.score)];
    }

    /// <summary>The whole table of a league, so that one sees whom one passes.</summary>
    [Query]
    List<PvpTeamDb> GetPvpLeaderBoard(PvpLeaderboardType type) => [.. Table(LeagueAt(type, now), now).Select((row, i) =>
    {
        var contestant = Contestant(row.user, position: i + 1);
        contestant.dailyScore = contestant.weeklyScore = contestant.monthlyScore = row.score;
        return contestant;
    })];

    [Query]
    PvpHistoryDb GetPvpLeaderBoardHistory(PvpHistoryLeaderboardType type)
    {
        var league = EndedLeague(type);
        // A league ends at the moment the next begins, so the end of a month would already show
        // the following month.
        var date = type == PvpHistoryLeaderboardType.MONTH_1 ? league.start : league.end;
        var history = new PvpHistoryDb { day = date.Day, month = date.Month, year = date.Year, leaderboard = [] };
        if (user.createdAt > league.end) return history;
        var table = Table(league, league.end);
        // A player who isn't in the table is found at -1, which becomes position 0, and
        // PlaceReward answers that with null.
        history.position = table.FindIndex(row => row.user == user) + 1;
        history.reward = PlaceReward(league.type, history.position);
        history.rewardClaimed = Scores(league.type).claimed.Contains(league.end);
        for (var i = 0; i < table.Count; i++)
        {
            var (other, score) = table[i];
            // A player who came later sees himself, too.
            if (i >= RowsOfHistory && other != user) continue;
            var club = ClubOf(other.id);
            history.leaderboard.Add(new()
            {
                position = i + 1, score = score, user = other, club_name = club?.name, league_rank = club?.leagueRank, group = club?.group,
            });
        }
        return history;
    }

    /// <summary>
    /// Takes a place counted from 1 and gives the reward of the first line that fits. A line from
    /// 11 to 0 covers place 11 and those after it.
    /// </summary>
    Resource? PlaceReward(PvpLeaderboardType type, int position)
    {
        var rewards = type switch
        {
            PvpLeaderboardType.DAY => game.daily_league_rewards,
            PvpLeaderboardType.WEEKLY => game.weekly_league_rewards,
            _ => game.monthly_league_rewards,
        };
        if (position == 0) return null;
        // A line whose end lies before its beginning is for all further places.
        return rewards.Find(line =>
            position >= line.position_min && (position <= line.position_max || line.position_max < line.position_min))?.reward;
    }

    [Mutation]
    BaseResponse ClaimHistoryReward(PvpHistoryLeaderboardType type)
    {
        var history = GetPvpLeaderBoardHistory(type);
        if (history.reward == null) throw new Refusal("There is no reward for this place.");
        var league = EndedLeague(type);
        // Add is both check and mark: it returns false if this league was claimed before.
        // SendContestRewards uses the same set, so a reward is either fetched here or mailed.
        if (!Scores(league.type).claimed.Add(league.end))
            throw new Refusal(Keys.reward_already_claimed, ErrorCode.MAX_CLAIMS_REACHED);
        Grant([history.reward]);
        return Done();
    }

    /// <summary>
    /// What the leagues that ended since the last session brought: titles, and a medal until the next one of its kind ends.
    /// </summary>
    void AwardPvpMedals()
    {
        Award(PvpLeaderboardType.DAY, MedalType.DailyPvP);
        Award(PvpLeaderboardType.WEEKLY, MedalType.WeeklyPvP);
        Award(PvpLeaderboardType.MONTH, MedalType.MonthlyPvP);

        void Award(PvpLeaderboardType type, MedalType medal)
        {
            var (own, running) = (Scores(type), LeagueAt(type, now));
            // The filter also marks: awarded.Add comes last, so a league is noted only once it has
            // ended with points. ToList completes the marking before the loop runs.
            foreach (var end in own.scores.Keys.Where(end => end <= now && own.scores[end] > 0 && own.awarded.Add(end)).ToList())
            {
                var league = LeagueAt(type, end.AddSeconds(-1));
                var place = Table(league, end).FindIndex(row => row.user == user);
                if (place == 0) own.titles++;
                // Places count from 0 here, so the first ten get the medal. Only the league just
                // before the running one qualifies; older ones can still bring a title.
                if (place < PlacesWithMedal && end == running.start) AddMedal(medal, running.end);
            }
        }
    }

    /// <summary>The tables of a league can be seen for a while. What it brought and nobody fetched comes by mail then.</summary>
    void SendContestRewards()
    {
        List<Resource> forgotten = [];
        foreach (var oldest in new[] { PvpHistoryLeaderboardType.DAY_3, PvpHistoryLeaderboardType.WEEK_1,
            PvpHistoryLeaderboardType.MONTH_1 })
        {
            var shown = EndedLeague(oldest);
            var own = Scores(shown.type);
            // Leagues that ended before the oldest one still shown can't be opened by the player
            // any more. They are marked as claimed even if their place brings nothing, so they
            // aren't looked at again.
            foreach (var end in own.scores.Keys.Where(end => end < shown.end && own.scores[end] > 0 && own.claimed.Add(end)).ToList())
                if (PlaceReward(shown.type, Table(LeagueAt(shown.type, end.AddSeconds(-1)), end).FindIndex(row => row.user == user)
                    + 1) is { } reward) forgotten.Add(reward);
        }
        SendLater("letter_contests_over", forgotten);
    }

    /// <summary>The ones whom the next contest will really be against.</summary>
    [Query]
    List<PvpTeamDb> GetPvpOpponents(int[] cyclists)
    {
        if (player.pvp.opponents.Count == 0) DealPvpOpponents();
        // Ids are stored and the players looked up anew; those that give null are dropped, so
        // there may be fewer than nine.
        return [.. player.pvp.opponents.Select(id => others.Player(id, now)).OfType<UserDb>()
            .Select(other => Contestant(other, power: other.highest_power))];
    }

    PvpTeamDb Contestant(UserDb other, int power = 0, int position = 0, int score = 0) =>
        new() { userId = other.id, user = other, club = ClubOf(other.id), power = power, position = position, score = score };

    void DealPvpOpponents()
    {
        // The logarithm measures distance as a ratio, so double and half the power are equally
        // far. For a player of 999, opponents of 1999 and 499 both lie at log 2. Adding 1 keeps a
        // power of 0 from breaking the division or the logarithm.
        var near = others.Players(now).OrderBy(other => Math.Abs(Math.Log((other.highest_power + 1.0) / (user.highest_power + 1))))
            .Take(PvpOpponents * 3).ToArray();
        // Shuffling the 27 nearest before nine are taken varies the opponents while their strength
        // stays close.
        random.Shuffle(near);
        player.pvp.opponents = Faces.TakeDifferent(near, PvpOpponents, static other => other.id).ConvertAll(static other => other.id);
    }

    [Mutation]
    PvpSingleFightResponse PvpFightSingle(int[] args, PvpFightType pvpFightType, int teamPower)
    {
        PayContest(args, pvpFightType, 1, teamPower);
        var results = Contest(Strength(pvpFightType, teamPower));
        return new() { results = results, nextOpponents = GetPvpOpponents(args) };
    }

    [Mutation]
    PvpMultiFightResponse PvpFightMultiple(int[] cyclist, PvpFightType pvpFightType, int teamPower)
    {
        var times = game.pvp.multifight_count;
        PayContest(cyclist, pvpFightType, times, teamPower);
        // ToList matters: the query has side effects, and reading it lazily for the sums and
        // groups below would fight the contests again. Each contest deals new opponents for the
        // next.
        var own = Enumerable.Range(0, times).Select(_ => Contest(Strength(pvpFightType, teamPower)).Find(row => row.userId == userId)!)
            .ToList();
        var places = own.GroupBy(row => row.position).OrderBy(same => same.Key);
        return new()
        {
            pointsScored = own.Sum(row => row.score),
            placementResults = [.. places.Select(same => new PvpMultiFightPlacementResult
            {
                placement = same.Key, numberOfWins = same.Count(), points = same.Sum(row => row.score),
            })],
            nextOpponents = GetPvpOpponents(cyclist),
        };
    }

    /// <summary>
    /// Checks the power and the riders before taking energy, then charges for all fights at once.
    /// One sent rider who belongs to the team is enough.
    /// </summary>
    void PayContest(int[] cyclists, PvpFightType type, int times, int power)
    {
        RequirePossible(power);
        if (!cyclists.Any(id => team.Any(rider => rider.id == id)))
            throw new Refusal(Keys.build_team_first, ErrorCode.NO_CYCLIST_SPECIFIED);
        var price = type switch
        {
            PvpFightType.PowerDecrease => game.pvp.pvp_energy_cost_low,
            PvpFightType.PowerBoost => game.pvp.pvp_energy_cost_high,
            _ => game.pvp.pvp_energy_cost_standard,
        };
        Pay(ResourceType.energy_champ, price * times);
        Count(AchievementType.tournament_arc, times);
    }

    /// <summary>
    /// Multiplies before dividing, as whole numbers: a power of 333 with a reduction of 15 gives
    /// 28305 / 100, so 283.
    /// </summary>
    int Strength(PvpFightType type, int power) => type switch
    {
        PvpFightType.PowerDecrease => power * (100 - game.pvp.pvp_energy_percentage_power_reduction) / 100,
        PvpFightType.PowerBoost => power * (100 + game.pvp.pvp_energy_percentage_power_bonus) / 100,
        _ => power,
    };

    /// <summary>Everybody has a better or worse day. The score counts for all three leagues; the next opponents are dealt.</summary>
    List<PvpTeamDb> Contest(int power)
    {
        var field = GetPvpOpponents([]).Select(row => (row.user, strength: row.power * Form())).Append((user, strength: power * Form()));
        var order = field.OrderByDescending(row => row.strength).Select(row => row.user);
        // The query is read once into a list, since the forms are rolled while it runs and a
        // second reading would give another order.
        List<PvpTeamDb> results = [.. order.Select((other, i) => Contestant(other, position: i + 1, score: scores.ElementAtOrDefault(i)))];
        var own = results.Find(row => row.userId == userId)!.score;
        foreach (var type in Enum.GetValues<PvpLeaderboardType>())
        {
            var end = LeagueAt(type, now).end;
            var kept = Scores(type).scores;
            kept[end] = kept.GetValueOrDefault(end) + own;
        }
        // Comes after the results are built, since it replaces the stored opponents they were made
        // from.
        DealPvpOpponents();
        return results;

        // Between 0.8 and just under 1.2. A team of 700 can reach almost 840 and so beat one of
        // 1000 that falls to 800.
        double Form() => 0.8 + 0.4 * random.NextDouble();
    }

    [Mutation]
    BuyPvpSlotResponse BuyBonusPvpSlot(ResourceType costType)
    {
        var prices = costType == ResourceType.gems ? game.pvp.pvp_bonus_slot_prices_gems : game.pvp.pvp_bonus_slot_prices_gold;
        // The number of slots already bought is also the index of the next price, so reaching the
        // end of the list means that none is left. Other currencies than gold and gems are refused
        // here too.
        if (costType is not (ResourceType.gold or ResourceType.gems) || user.pvp_bonus_slots_unlocked >= prices.Count)
            throw new Refusal(Keys.max_upgrade_level_reached);
        var price = Item(costType, prices[user.pvp_bonus_slots_unlocked]);
        Pay(price);
        return new() { slotsUnlocked = ++user.pvp_bonus_slots_unlocked, resource = price };
    }
}
