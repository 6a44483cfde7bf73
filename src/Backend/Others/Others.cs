namespace Backend;

/// <summary>
/// The other players and their clubs. All that they are and do follows from who they are and the moment that is asked for:
/// nothing is stored, nothing runs in between, and every list, profile and history agrees with the others. The same question at
/// the same moment has the same answer. Rows may be kept and handed out again, so whoever stores one takes a copy.
/// </summary>
public sealed partial class Others(GameContent content)
{
    /// <summary>People and clubs are worked out anew only every few minutes.</summary>
    static readonly TimeSpan kept = TimeSpan.FromMinutes(10);

    sealed record Moment(long number, List<UserDb> players, Dictionary<string, UserDb> playerById, List<ClubDb> clubs);

    readonly TrackLadder ladder = new(content);
    Moment? last, next;

    GameDef game => content.game;
    OthersDef def => content.others;

    Moment At(DateTime now)
    {
        var number = now.Ticks / kept.Ticks;
        if (last?.number == number) return last;
        return last = next?.number == number ? next : Make(number);
    }

    /// <summary>Works out people and clubs while there is time, so that nobody waits for it later.</summary>
    public void Prepare(DateTime now)
    {
        var number = At(now).number + 1;
        if (next?.number != number) next = Make(number);
    }

    Moment Make(long number)
    {
        var now = new DateTime(number * kept.Ticks, DateTimeKind.Utc);
        List<UserDb> places = [.. Enumerable.Range(0, def.players).Select(place => Person.At(place, now).Make(content, ladder, now))];
        AddMedals(places, now);
        var clubs = MakeClubs(places, now);
        var byPower = places.OrderByDescending(player => player.highest_power).ToList();
        return new(number, byPower, places.ToDictionary(player => player.id), clubs);
    }

    /// <summary>Everybody, the strongest first. The rows have what lists show, without a club.</summary>
    public IReadOnlyList<UserDb> Players(DateTime now) => At(now).players;

    /// <summary>One of the others by his id, also if he has stopped playing.</summary>
    public UserDb? Player(string id, DateTime now) =>
        At(now).playerById.GetValueOrDefault(id)
            ?? (Person.Find(id) is { } gone && gone.place < def.players ? gone.Make(content, ladder, now) : null);

    /// <summary>The player who has taken the place of somebody who doesn't play any more. Null for everybody else.</summary>
    public UserDb? Successor(string id, DateTime now) => Person.Find(id) is { } who && who.place < def.players
        && !At(now).playerById.ContainsKey(id)
        ? At(now).playerById[Person.At(who.place, now).id]
        : null;

    public bool IsSimulated(UserDb player) => Person.Find(player.id) != null;

    static Person Who(UserDb player) => Person.Find(player.id)!.Value;

    /// <summary>Tracks that the player has won in an event. Few see its end; most have other things to do, too.</summary>
    public int EventTracks(UserDb player, RoadmapDef roadmap, DateTime now)
    {
        var (who, until, days) = (Who(player), now < roadmap.endTime ? now : roadmap.endTime!.Value, 0.0);
        for (var day = roadmap.startTime!.Value; day < until; day = day.AddDays(1))
            if (who.IsPastFirstDay(day)) days += who.Effort(day, until);
        return Math.Min(roadmap.sprint_tracks.Count(track => !(track.visibleFrom > until)), who.EventTracks(roadmap.id, days));
    }
}
