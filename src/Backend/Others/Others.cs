namespace Backend;

/// <summary>
/// The other players and their clubs. All that they are and do follows from their number and the moment that is asked for:
/// nothing is stored, nothing runs in between, and every list, profile and history agrees with the others. The same question at
/// the same moment has the same answer. Rows may be kept and handed out again, so whoever stores one takes a copy.
/// </summary>
public sealed class Others(GameContent content)
{
    const int Count = 300, ClubCount = 40, MembersOfEach = 6;
    static readonly DateTime firstDay = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>People and clubs are worked out anew only every few minutes.</summary>
    static readonly TimeSpan kept = TimeSpan.FromMinutes(10);

    sealed record Moment(long number, List<UserDb> players, Dictionary<string, UserDb> playerById, List<ClubDb> clubs);

    Moment? last;

    Moment At(DateTime now)
    {
        var number = now.Ticks / kept.Ticks;
        if (last?.number == number) return last;
        now = new(number * kept.Ticks, DateTimeKind.Utc);
        var players = Enumerable.Range(0, Count).Select(player => Make(player, now)).ToList();
        var clubs = Enumerable.Range(1, ClubCount).Select(id => MakeClub(id, players, now)).OrderByDescending(club => club.power).ToList();
        for (var i = 0; i < clubs.Count; i++) clubs[i].ranking = i + 1;
        players.Sort((a, b) => b.highest_power.CompareTo(a.highest_power));
        return last = new(number, players, players.ToDictionary(player => player.id), clubs);
    }

    /// <summary>Everybody, the strongest first. The rows have what lists show, without a club.</summary>
    public IReadOnlyList<UserDb> Players(DateTime now) => At(now).players;

    public UserDb? Player(string id, DateTime now) => At(now).playerById.GetValueOrDefault(id);

    /// <summary>The profile, without the club.</summary>
    public UserDetail Detail(UserDb player, DateTime now) => new()
    {
        name = player.name,
        country = player.country,
        highest_power = player.highest_power,
        lastFinishedTrackId = player.lastFinishedTrackId,
        techs_researched = player.level,
        achievementLevelTotal = player.level * 2,
        canBeInvited = true,
        medals = player.medals,
        userTechTrees = [],
        cyclists = [.. Enumerable.Range(0, 3).Select(i => new CyclistDb
        {
            name = content.RiderName(player.country, Draw(player, i)),
            country = player.country,
            power = player.highest_power / (i + 2),
            face_composition = [(short)Draw(player, i).Next(49)],
            skills = [],
        })],
    };

    /// <summary>All clubs with their members, in the order of their ranking.</summary>
    public IReadOnlyList<ClubDb> Clubs(DateTime now) => At(now).clubs;

    /// <summary>The club as it is without any real player.</summary>
    public ClubDb? Club(int id, DateTime now) => At(now).clubs.Find(club => club.id == id);

    ClubDb MakeClub(int id, List<UserDb> players, DateTime now)
    {
        var members = players.Skip((id - 1) * MembersOfEach).Take(MembersOfEach).Select((player, i) => new ClubMemberDb
        {
            id = id * 100 + i,
            club_id = id,
            user_id = player.id,
            user = player,
            role = (ClubRole)Math.Min(i, (int)ClubRole.Member),
            objective_status = Tasks(player, now),
            clubBenefitRecords = [],
        }).ToList();
        return new()
        {
            id = id,
            name = $"Club {id}",
            description = "",
            country = members[0].user.country,
            power = members.Sum(member => member.user.highest_power),
            clubMembers = members,
            member_count = members.Count,
            max_member_count = id == 1 ? members.Count : 20,
            objective_status = [0, 0, 0],
            max_prestige_points = 500,
            leagueRank = (id - 1) / 10 + 1,
            group = 1,
        };
    }

    /// <summary>What a member has done for each of the club's tasks since the last 22:00 UTC.</summary>
    public List<int> Tasks(UserDb player, DateTime now)
    {
        var time = now.AddHours(2);
        var share = time.TimeOfDay / TimeSpan.FromDays(1) * Draw(player, time.DayOfYear).NextDouble();
        return [.. game.club.objectiveDefinitions.Select(task => (int)(task.objectiveStatusMax / 20 * share))];
    }

    /// <summary>What members wrote between two moments, oldest first. The ids come from ClubData.MessageId.</summary>
    public IEnumerable<ClubChatMessageDb> Messages(ClubDb club, DateTime from, DateTime to) => [];

    /// <summary>
    /// The player's score at a moment of a contest league that runs from start to end. Who spends all of his energy has some 300 a day.
    /// </summary>
    public int PvpScore(UserDb player, DateTime start, DateTime end, DateTime now)
    {
        var eachDay = Draw(player, (int)(end - firstDay).TotalHours).Next(20, 100);
        return (int)(eachDay * (end - start).TotalDays * Share(start, end, now));
    }

    /// <summary>The club's points at a moment of a round of the club league.</summary>
    public int LeaguePoints(ClubDb club, CvcRoundDb round, DateTime now) =>
        (int)(new Random(club.id * 7919 + round.id).Next(20, 100) * Share(round.startAt, round.endAt, now));

    /// <summary>Tracks that the player has won in an event.</summary>
    public int EventTracks(UserDb player, RoadmapDef roadmap, DateTime now) => roadmap is { startTime: { } start, endTime: { } end }
        ? (int)(Draw(player, roadmap.id).NextDouble() * roadmap.sprint_tracks.Count * Share(start, end, now))
        : 0;

    static double Share(DateTime start, DateTime end, DateTime now) => Math.Clamp((now - start) / (end - start), 0, 1);

    GameDef game => content.game;

    UserDb Make(int number, DateTime now)
    {
        var random = new Random(number);
        var country = content.names[random.Next(content.names.Count)].nationality;
        var power = (int)(30 * Math.Pow(1.02, number)) + (int)(now - firstDay).TotalDays / 10;
        return new()
        {
            id = $"other-{number}",
            name = content.RiderName(country, random),
            country = country,
            highest_power = power,
            highest_permanent_power = power,
            level = 1 + number / 6,
            lastFinishedTrackId = 1 + number % 20,
            updatedAt = now.AddMinutes(-random.Next(5000)),
            medals = [],
            cvcBoosters = [],
        };
    }

    static int? Number(string id) =>
        id.StartsWith("other-") && int.TryParse(id.AsSpan(6), out var number) && number is >= 0 and < Count ? number : null;

    static Random Draw(UserDb player, int what) => new(Number(player.id)!.Value * 1_000_003 + what);
}
