namespace Backend;

/// <summary>
/// One of the other players. Each place in the crowd is taken by somebody who begins, plays for some months and makes room for the
/// next beginner, so there are always people at every stage.
/// </summary>
readonly record struct Person(int place, int generation)
{
    public const string Prefix = "other-";
    /// <summary>How many people live side by side. They found a club together.</summary>
    public const int Neighbours = 17;
    enum About
    {
        Country, Name, Nickname, Number, Diligence, Talent, Length, Offset, Evening, Form, Rest, Seen, Manner, Talk, Event, Ambition
    }
    static readonly string[] manners = ["warm", "dry", "funny", "keen"];

    int seed => place * 1009 + generation;
    public string id => $"{Prefix}{place}-{generation}";

    static int Days(int place) => 90 + Dice.Next(600, place, (int)About.Length);
    static int Offset(int place) => Dice.Next(10_000, place, (int)About.Offset);

    /// <summary>The person who has this place now.</summary>
    public static Person At(int place, DateTime now) => new(place, (int)((Calendar.Day(now) + Offset(place)) / Days(place)));

    public static Person? Find(string id)
    {
        if (!id.StartsWith(Prefix, StringComparison.Ordinal) || id.IndexOf('-', Prefix.Length) is not (> 0 and var dash)) return null;
        var isKnown = int.TryParse(id.AsSpan(Prefix.Length, dash - Prefix.Length), out var place)
            & int.TryParse(id.AsSpan(dash + 1), out var generation);
        return isKnown ? new(place, generation) : null;
    }

    double Roll(About what, int when = 0) => Dice.Roll(seed, (int)what, when);

    double firstDay => (double)generation * Days(place) - Offset(place);
    DateTime end => Calendar.Date(firstDay + Days(place));
    /// <summary>Some play every day, some when it rains.</summary>
    double diligence => 0.25 + 0.75 * Roll(About.Diligence);

    /// <summary>
    /// From 0 for who looks in now and then to 1 for who wants to win everything. Neighbours are alike, so there are clubs of every
    /// strength.
    /// </summary>
    public double ambition => 0.4 * Dice.Roll(place / Neighbours, (int)About.Ambition) + 0.6 * Roll(About.Ambition);

    /// <summary>Days of play so far, counted as those of somebody who wants to win everything. Who has left stays as he was.</summary>
    double Played(DateTime now)
    {
        var age = Math.Clamp(Calendar.Day(now) - firstDay, 0, Days(place));
        var whole = Math.Floor(age);
        return Math.Min(1, 0.01 + 2 * Math.Pow(ambition, 2.5)) * diligence
            * (whole + PartOfDay(now, whole < age ? now.TimeOfDay / TimeSpan.FromDays(1) : 0));
    }

    /// <summary>The part of a day's play that is done: everybody has his hours.</summary>
    double PartOfDay(DateTime day, double time)
    {
        var begins = 0.25 + 0.45 * Roll(About.Evening, day.DayOfYear);
        return Math.Clamp((time - begins) / 0.25, 0, 1);
    }

    /// <summary>How much this person has played in a day until a moment, from 0 to about 1. Some days are for other things.</summary>
    public double Effort(DateTime dayStart, DateTime now)
    {
        if (now <= dayStart || dayStart >= end || dayStart < Calendar.Date(firstDay)) return 0;
        var day = (int)Calendar.Day(dayStart);
        if (Roll(About.Rest, day) > diligence + 0.1) return 0;
        var hours = Math.Min(1, (now - dayStart) / TimeSpan.FromDays(1));
        var begins = 0.6 * Roll(About.Evening, day);
        return diligence * (0.5 + 0.5 * Roll(About.Form, day)) * Math.Clamp((hours - begins) / 0.35, 0, 1);
    }

    /// <summary>Duels and events open on the second day of play.</summary>
    public bool IsPastFirstDay(DateTime now) => Played(now) >= 2;

    /// <summary>
    /// The tracks of an event that this person has won after so many days of play. Many tracks are open at
    /// its start, and not everybody likes each event.
    /// </summary>
    public int EventTracks(int roadmap, double days) => (int)((0.8 + 2.2 * Roll(About.Event, roadmap)) * Math.Pow(days, 0.7));

    /// <summary>From 0 to 1, for good.</summary>
    public double talent => Roll(About.Talent);

    /// <summary>How he speaks.</summary>
    public string manner => manners[(int)(manners.Length * Roll(About.Manner))];

    /// <summary>Up to 1; 0 for who only reads.</summary>
    public double talkative => Math.Max(0, 1.25 * Roll(About.Talk) - 0.25);

    int Power(PaceDef pace) => (int)(pace.power * (0.85 + 0.3 * talent));
    public int Power(OthersDef def, DateTime now) => Power(Pace.At(def.pace, Played(now)));

    public UserDb Make(GameContent content, TrackLadder ladder, DateTime now)
    {
        var pace = Pace.At(content.others.pace, Played(now));
        var power = Power(pace);
        var country = Dice.Pick(content.names, seed, (int)About.Country);
        return new()
        {
            id = id,
            name = Name(content, country),
            country = country.nationality,
            highest_power = power,
            highest_permanent_power = power,
            level = pace.level,
            tech_bike_count = (short)pace.bikes,
            lastFinishedTrackId = ladder.Reached(power),
            createdAt = Calendar.Date(firstDay),
            updatedAt = LastSeen(now),
            medals = [],
            cvcBoosters = [],
            races_win = (int)(15 * Played(now)),
        };
    }

    DateTime LastSeen(DateTime now)
    {
        if (now >= end) return end;
        for (var day = now.Date; day > now.AddDays(-30); day = day.AddDays(-1))
        {
            if (Effort(day, now) == 0) continue;
            var part = Roll(About.Seen, day == now.Date ? now.Hour : day.DayOfYear);
            return day == now.Date ? now.AddMinutes(-60 * part) : day.AddHours(20 + 3 * part);
        }
        return now.AddDays(-30);
    }

    string Name(GameContent content, CyclistNamesListDef country)
    {
        if (Roll(About.Nickname) < 0.5)
            return $"{Dice.Pick(country.firstNames, seed, (int)About.Name, 1)} {Dice.Pick(country.lastNames, seed, (int)About.Name, 2)}";
        // Only one has it alone, and not the one who takes his place.
        var names = content.others.nicknames;
        return place < names.Count && generation % 2 == 0 ? names[place]
            : $"{Dice.Pick(names, seed, (int)About.Name)} {1 + Dice.Next(99, seed, (int)About.Number, 1)}";
    }
}

/// <summary>Days since the first day of the game's world.</summary>
static class Calendar
{
    public static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    public static double Day(DateTime time) => (time - first).TotalDays;
    public static DateTime Date(double day) => first.AddDays(day);
}

static class Pace
{
    /// <summary>The pace of a day, also of one that lies between two lines of the table.</summary>
    public static PaceDef At(List<PaceDef> table, double day)
    {
        var next = table.FindIndex(line => line.day > day);
        if (next < 0) return table[^1];
        var (from, to) = (table[next - 1], table[next]);
        var share = (day - from.day) / (to.day - from.day);
        return new() { day = (float)day, power = Between(from.power, to.power), level = Between(from.level, to.level), bikes = from.bikes };

        int Between(int a, int b) => (int)(a + (b - a) * share);
    }
}

/// <summary>The lasting tracks by their power.</summary>
sealed class TrackLadder(GameContent content)
{
    readonly SprintTrackDef[] tracks =
    [
        .. content.lastingRoads.SelectMany(roadmap => roadmap.sprint_tracks),
    ];

    /// <summary>The last track that a team of this power has won: who tries often enough wins against stronger ones.</summary>
    public int? Reached(int power)
    {
        var (low, high) = (0, tracks.Length);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (tracks[middle].power <= 1.4 * power) low = middle + 1;
            else high = middle;
        }
        return low == 0 ? null : tracks[low - 1].id;
    }

    /// <summary>How one calls a track: by its name, or as the twelfth of its road.</summary>
    public string Label(int? id, Func<string, string> words)
    {
        if (content.lastingRoads.Find(road => road.sprint_tracks.Exists(track => track.id == id)) is not { } road) return "";
        var label = road.sprint_tracks.Find(track => track.id == id)!.label;
        return label.IndexOf('·', StringComparison.Ordinal) is var dot and > 0
            ? label[(dot + 1)..].Trim() : $"{words(road.label)} {label}";
    }
}
