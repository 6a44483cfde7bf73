namespace Backend;

/// <summary>
/// The league of the others' clubs. Each group is a step of one ladder: the first clubs of a round go one step up, the last ones one
/// down, as the table has foretold. Who races for his club, and whether he does so by day or keeps his energy for the evening, is
/// different in every club and every round, so nothing is decided before the last hours.
/// </summary>
partial class Others
{
    /// <summary>After so many rounds it doesn't matter any more where a club began.</summary>
    const int Season = 90;
    /// <summary>Won by the most eager of middling strength.</summary>
    const int BestRound = 60, MiddlingPower = 1500;
    const double EveningBegins = 0.75;

    /// <summary>By round: the clubs of each step, and what they won in the whole round.</summary>
    readonly Dictionary<int, List<int>[]> steps = [];
    readonly Dictionary<int, Dictionary<int, int>> results = [];
    readonly LeagueRounds rounds = new(content.game.cvc);

    int lowestLeague => game.cvc.roundPlacementRewards.Count - 1;

    /// <summary>Only the lowest league has several groups.</summary>
    (int league, int group) LeagueOf(int step) => step < lowestLeague ? (step + 1, 1) : (lowestLeague, step - lowestLeague + 2);
    static int StepOf(int league, int group) => league + group - 2;

    /// <summary>Where a place in its group takes a club. Below the last group there is nothing.</summary>
    public (int league, int group) LeagueAfter(int league, int group, int placement) =>
        LeagueOf(Math.Clamp(StepOf(league, group) + Way(league, placement), 0, clubPlaces.Count / game.cvc.clubsInLeagueGroup - 1));

    int Way(int league, int placement) => ClubRules.LeagueMovement(game.cvc, league, placement) switch
    {
        CvcLeagueMovement.Up => -1,
        CvcLeagueMovement.Down => 1,
        _ => 0,
    };

    /// <summary>
    /// The clubs that a player's club meets in a round: one less than a group has, for somebody from the middle makes room for it.
    /// </summary>
    public IEnumerable<int> Rivals(ClubDb own, int round)
    {
        var group = Steps(round).ElementAtOrDefault(StepOf(own.leagueRank, own.group)) ?? [];
        var rivals = group.Where(club => club != own.id).OrderByDescending(club => Results(round)[club]).ToList();
        if (rivals.Count == game.cvc.clubsInLeagueGroup) rivals.RemoveAt(rivals.Count / 2);
        return rivals;
    }

    /// <summary>What a win brings: the stronger the opponent, the more. So a strong member can carry his club upwards.</summary>
    public static int PointsForWin(int opponentPower) => 3 + opponentPower / 250;

    /// <summary>What a member has won for his club until a moment of a round.</summary>
    public int LeaguePoints(int club, UserDb player, CvcRoundDb round, DateTime now) => LeaguePoints(club, Who(player), round, now);

    int LeaguePoints(int club, Person who, CvcRoundDb round, DateTime now)
    {
        var effort = who.Effort(round.startAt, round.startAt.AddDays(1));
        if (effort == 0) return 0;
        var ambition = who.ambition;
        // Also he meets opponents of his strength.
        var strength = Math.Pow(who.Power(def, round.startAt) / (double)MiddlingPower, 0.7);
        var whole = BestRound * (0.1 + 0.9 * ambition * ambition) * (0.5 + 0.5 * who.talent) * effort * strength;
        if (now >= round.endAt) return (int)whole;
        var (seed, passed) = (who.GetHashCode(), (now - round.startAt) / (round.endAt - round.startAt));
        var isForEvening = Dice.Roll(seed, (int)About.Evening, round.id) < 0.1 + 0.8 * Dice.Roll(club, (int)About.Rhythm, round.id);
        var luck = Dice.Roll(seed, (int)About.Hour, round.id);
        var (begins, length) = isForEvening ? (EveningBegins + 0.1 * luck, 0.15) : (0.45 * luck, 0.3);
        return (int)(whole * Math.Clamp((passed - begins) / length, 0, 1));
    }

    /// <summary>The boosters that a member has bought for a round.</summary>
    public List<CvcBoosterDb> Boosters(UserDb player, int round) =>
    [
        .. content.cvcBoosters.Where(def => player.level >= (def.levelRequired ?? 0)
            && Dice.Roll(Who(player).GetHashCode(), (int)About.Booster + def.id, round) < 0.25)
            .Select(def => new CvcBoosterDb { userId = player.id, cvcBoosterId = def.id, cvcRoundId = round, cvcBooster = def }),
    ];

    void SetLeagues(List<ClubDb> clubs, int round)
    {
        var (byId, groups) = (clubs.ToDictionary(club => club.id), Steps(round));
        for (var step = 0; step < groups.Length; step++)
            foreach (var id in groups[step])
                (byId[id].leagueRank, byId[id].group) = LeagueOf(step);
    }

    List<int>[] Steps(int round)
    {
        if (steps.TryGetValue(round, out var known)) return known;
        var first = Math.Max(0, round / Season - 1) * Season;
        var last = steps.Keys.Where(key => key < round && key / Season == round / Season).DefaultIfEmpty(first).Max();
        var groups = last == first ? FirstSteps(first) : steps[last];
        for (; last < round; last++) groups = Next(groups, last);
        return steps[round] = groups;
    }

    List<int>[] FirstSteps(int round) => [.. Ranked(Enumerable.Range(1, clubPlaces.Count), round).Chunk(game.cvc.clubsInLeagueGroup)
        .Where(group => group.Length == game.cvc.clubsInLeagueGroup).Select(static group => group.ToList())];

    List<int>[] Next(List<int>[] groups, int round)
    {
        List<int>[] next = [.. groups.Select(_ => new List<int>())];
        for (var step = 0; step < groups.Length; step++)
            foreach (var (i, club) in Ranked(groups[step], round).Index())
                next[Math.Clamp(step + Way(LeagueOf(step).league, i + 1), 0, groups.Length - 1)].Add(club);
        return next;
    }

    IEnumerable<int> Ranked(IEnumerable<int> clubs, int round) =>
        clubs.OrderByDescending(club => Results(round)[club]).ThenBy(club => club);

    Dictionary<int, int> Results(int round)
    {
        if (results.TryGetValue(round, out var known)) return known;
        var time = rounds.At(round);
        return results[round] = clubPlaces.Select((places, i) => (club: i + 1, points: Enumerable.Range(places.first, places.count)
            .Sum(place => LeaguePoints(i + 1, Person.At(place, time.endAt), time, time.endAt))))
            .ToDictionary(result => result.club, result => result.points);
    }
}
