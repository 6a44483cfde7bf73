using System.Text.Json.Nodes;

namespace Backend;

/// <summary>What depends on the date: it is worked out from the moment that is asked for, so nothing has to run in between.</summary>
public sealed partial class GameContent
{
    static readonly DateTime firstDay = Calendar.first;
    static readonly TimeSpan seasonLength = TimeSpan.FromDays(28), chainLength = TimeSpan.FromDays(14), eventLength = TimeSpan.FromDays(10),
        eventAnnounced = TimeSpan.FromDays(2);
    public const int FirstEventTrack = 10_000;
    const int FirstEvent = 1000, TracksOfEvent = 100, TracksAtStart = 4, FirstLetter = 1_000_000;

    readonly List<JsonObject> eventFiles;
    List<(TemporaryResource boost, TimeSpan duration)>? boosts;
    readonly Dictionary<int, RoadmapDef> events = [];
    List<RoadmapDef> roadmapsNow = [];
    (int first, int last) eventsNow = (0, -1);

    /// <summary>The season of a moment: one always runs. Ids start at 1 and rise.</summary>
    public SeasonDef Season(DateTime now)
    {
        var number = (int)((now - firstDay) / seasonLength);
        var season = seasons[number % seasons.Count];
        season.id = number + 1;
        season.dateStart = firstDay + seasonLength * number;
        season.dateEnd = season.dateStart + seasonLength;
        return season;
    }

    public LegendaryChainDef LegendaryChain(DateTime now)
    {
        var number = (int)((now - firstDay) / chainLength);
        var chain = Chain(number + 1);
        chain.id = number + 1;
        chain.dateStart = firstDay + chainLength * number;
        chain.dateEnd = chain.dateStart + chainLength;
        return chain;
    }

    /// <summary>A chain by its number, also when it is over.</summary>
    public LegendaryChainDef Chain(int id) => legendaryChains[Math.Max(0, id - 1) % legendaryChains.Count];

    /// <summary>The lasting roadmaps and the events of these days: one always runs, its follower is announced, the last one is still
    /// shown.</summary>
    public List<RoadmapDef> Roadmaps(DateTime now)
    {
        var (first, last) =
            ((int)((now - firstDay - eventAnnounced) / eventLength), (int)((now - firstDay + eventAnnounced) / eventLength));
        if (eventsNow == (first, last)) return roadmapsNow;
        eventsNow = (first, last);
        return roadmapsNow = [.. roadmaps, .. Enumerable.Range(first, last - first + 1).Select(Event)];
    }

    /// <summary>However long ago it ended: its road may still be looked at.</summary>
    public RoadmapDef? FindEvent(int id, DateTime now) =>
        id - FirstEvent is >= 0 and var number && number <= (now - firstDay + eventAnnounced) / eventLength ? Event(number) : null;

    /// <summary>The event that a track belongs to, however long ago it was.</summary>
    public RoadmapDef EventOf(int track) => Event((track - FirstEventTrack) / TracksOfEvent);

    /// <summary>Each time that an event comes back, its tracks are new ones. After the first few one more opens each day.</summary>
    RoadmapDef Event(int number)
    {
        if (events.TryGetValue(number, out var known)) return known;
        var file = eventFiles[number % eventFiles.Count];
        file["id"] = FirstEvent + number;
        var roadmap = MakeRoadmap(file, FirstEventTrack + number * TracksOfEvent, $"{file["label"]}");
        roadmap.startTime = firstDay + eventLength * number;
        roadmap.endTime = roadmap.startTime + eventLength;
        for (var i = TracksAtStart; i < roadmap.sprint_tracks.Count; i++)
            roadmap.sprint_tracks[i].visibleFrom = roadmap.startTime.Value.AddDays(i - TracksAtStart + 1);
        foreach (var boost in roadmap.sprint_tracks.SelectMany(track => track.first_reward ?? []).OfType<TemporaryResource>())
            (boost.expiryDate, boost.origin) = (roadmap.endTime.Value, ResourceOrigin.Event);
        return events[number] = roadmap;
    }

    /// <summary>
    /// The track as it is raced at this moment: its rivals take turns by the hour, so that the tenth race isn't the first one again
    /// and whoever lost soon meets another one. And a team that is far stronger than the track has faster bicycles, so those who
    /// want to beat it have them, too.
    /// </summary>
    /// <param name="balance">1 for a team that is as strong as the track.</param>
    public SprintTrackDef Race(SprintTrackDef track, DateTime now, float balance)
    {
        var race = track.Copy();
        var rival = roadmapFile.rivals.TryGetValue(track.id, out var turns)
            ? turns[(track.id + (now - firstDay).Days + now.Hour) % turns.Count] : null;
        rival?.Ride(race);
        if (balance < fastTeams.balance) return race;
        var faster = rival?.faster ?? fastTeams.rivals;
        race.enemy_ahead_sprint_speed = Faster(race.enemy_ahead_sprint_speed);
        race.enemy_behind_sprint_speed = Faster(race.enemy_behind_sprint_speed)!.Value;
        race.enemy_ahead_wornout_time /= faster;
        race.enemy_behind_wornout_time /= faster;
        return race;

        // A full sprint doubles a rider's speed; the definitions have the part of it that is added.
        float? Faster(float? sprint) => (1 + sprint) * faster - 1;
    }

    /// <summary>
    /// What lasts for some days lasts until midnight, so that it is the same for whoever buys it on a day. Some offers come back on
    /// certain days, and those for an event end with it.
    /// </summary>
    public List<TradeDef> Trades(DateTime now)
    {
        boosts ??= [.. trades.SelectMany(trade => trade.reward ?? []).OfType<TemporaryResource>()
            .Select(boost => (boost, boost.expiryDate - default(DateTime)))];
        foreach (var (boost, duration) in boosts) boost.expiryDate = now.Date + duration;
        foreach (var trade in trades)
            if (trade is OfferDef { days: { } days }) trade.endsAt = days.End(firstDay, now);
            else if (trade.category?.type == CategoryType.EVENT_OFFERS)
                trade.endsAt = firstDay + eventLength * (Math.Floor((now - firstDay) / eventLength) + 1);
        return trades;
    }

    /// <summary>The sponsors' banners. Those of one place take turns by the week.</summary>
    public List<DynamicBannerDef> Banners(DateTime now)
    {
        var week = (int)((now - firstDay).TotalDays / 7);
        var start = firstDay.AddDays(week * 7);
        return
        [
            .. messages.banners.GroupBy(banner => banner.place).Select(same => same.ElementAt(week % same.Count()))
                .Select(banner =>
                    new DynamicBannerDef { place = banner.place, imageUrl = banner.imageUrl, startTime = start,
                    endTime = start.AddDays(7) }),
        ];
    }

    public List<ActiveFlashNewsDef> FlashNews(DateTime now)
    {
        var day = (now.Date - firstDay).Days;
        return [new() { id = day, text = messages.news[day % messages.news.Count], endTime = now.Date.AddDays(1) }];
    }

    /// <summary>What everybody finds in the inbox, the newest first.</summary>
    public List<InboxDef> Inbox(DateTime now)
    {
        var last = (now - firstDay).Days / messages.daysBetweenLetters;
        return [.. Enumerable.Range(0, messages.lettersKept).Select(back => Letter(last - back))];
    }

    InboxDef Letter(int number)
    {
        var letter = messages.letters[number % messages.letters.Count];
        return new()
        {
            id = FirstLetter + number, typeId = InboxType.publicly, title = letter.title, message = letter.message,
            timestamp = firstDay.AddDays(number * messages.daysBetweenLetters),
        };
    }

    /// <summary>What there is to know about the events of these days.</summary>
    public List<InboxDef> EventInbox(DateTime now) =>
        [.. Roadmaps(now).Where(roadmap => roadmap.endTime > now)
            .Select(roadmap => EventLetter(roadmap, eventFiles[(roadmap.id - FirstEvent) % eventFiles.Count]))];

    static InboxDef EventLetter(RoadmapDef roadmap, JsonObject file) => new()
    {
        id = FirstLetter + roadmap.id, typeId = InboxType.event_info, timestamp = roadmap.startTime!.Value,
        title = $"{file["label"]}", message = $"{file["info"]}",
    };
}
