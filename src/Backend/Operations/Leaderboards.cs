/*
 * Builds the rankings of players and clubs, the details of one player and the medals for events
 * that are over. The general lists run through Everybody, Ranked and Entry: places are given to
 * the whole sorted list before it is cut, so a row keeps its place. Event lists sort by
 * TracksPassed instead, which asks others for simulated players and the store for real ones.
 * AwardEventMedals is no query: it notes in the player's data which events are settled.
 */
namespace Backend;

/// <summary>Rankings and profiles. Every list has the player himself, with his real place.</summary>
partial class Operations
{
    const int TopRows = 10, TopClubs = 50, RowsAround = 5, LowLevel = 10, PlacesToBeProudOf = 100;

    static readonly TimeSpan medalsAfterEvent = TimeSpan.FromDays(10);
    /// <summary>
    /// Filled by the first call of BestTrack and kept for this request, because sorting asks for
    /// the track of each player.
    /// </summary>
    Dictionary<int, (int roadmap, int number, int rank)>? trackRanks;

    [Query]
    List<LeaderboardResponse> GetTopPlayersLeaderboard(LeaderboardType type) => Top(Everybody(), type);

    [Query]
    List<LeaderboardResponse> GetTopCountryPlayersLeaderboard(LeaderboardType type) =>
        Top(Everybody().Where(other => other.country == user.country), type);

    /// <summary>
    /// The player stays in the list even above the low level; places count only those who are in
    /// it.
    /// </summary>
    [Query]
    List<LeaderboardResponse> GetPlayerLowLevelLeaderboard() =>
        Top(Everybody().Where(other => other.level <= LowLevel || other == user), LeaderboardType.TOTAL_POWER);

    [Query]
    List<LeaderboardResponse> GetPlayerLeaderboard(LeaderboardType type)
    {
        var all = Ranked(Everybody(), type);
        var own = all.FindIndex(row => row.user == user);
        // Five rows on each side of the player. At index 20 it skips 15 and shows places 16 to 26;
        // at index 2 it skips none and shows places 1 to 11. Near the end fewer rows come.
        return [.. all.Skip(Math.Max(0, own - RowsAround)).Take(2 * RowsAround + 1).Select(row => Entry(row, type))];
    }

    IEnumerable<UserDb> Everybody() => others.Players(now).Append(user);

    List<LeaderboardResponse> Top(IEnumerable<UserDb> players, LeaderboardType type) =>
        [.. Ranked(players, type).Where(row => row.placement <= TopRows || row.user == user).Select(row => Entry(row, type))];

    /// <summary>
    /// Equal values get different places. The sort is stable and Everybody appends the player last,
    /// so of equals he comes last.
    /// </summary>
    List<(UserDb user, int placement)> Ranked(IEnumerable<UserDb> players, LeaderboardType type) =>
        [.. players.OrderByDescending(other => Value(other, type)).Select((other, i) => (other, i + 1))];

    int Value(UserDb other, LeaderboardType type) => type switch
    {
        LeaderboardType.PERMANENT_POWER => other.highest_permanent_power,
        LeaderboardType.TOTAL_POWER => other.highest_power,
        _ => BestTrack(other).rank,
    };

    /// <summary>Somebody's best track of the lasting roads. The rank goes over all of them, the number begins anew on each.</summary>
    (int roadmap, int number, int rank) BestTrack(UserDb other)
    {
        // A stored player is judged by all tracks he has won, others by their last finished one.
        // Tracks outside the lasting roads give (0, 0, 0), which ranks below any real track;
        // DefaultIfEmpty gives the same to a player without wins, where MaxBy would throw.
        trackRanks ??= RankTracks();
        // The last track that a player has won may be one of an event.
        return others.IsSimulated(other) || store.players.Find(other.id) is not { } data
            ? trackRanks.GetValueOrDefault(other.lastFinishedTrackId ?? 0)
            : data.tracks.Where(track => TrackRules.Wins(track.Value) > 0).Select(track => trackRanks.GetValueOrDefault(track.Key))
                .DefaultIfEmpty().MaxBy(track => track.rank);
    }

    Dictionary<int, (int roadmap, int number, int rank)> RankTracks()
    {
        Dictionary<int, (int, int, int)> ranks = [];
        // The order of the roads decides the rank: if the first has 3 tracks, the first track of
        // the second gets number 1 and rank 4.
        foreach (var roadmap in content.lastingRoads)
            for (var i = 0; i < roadmap.sprint_tracks.Count; i++)
                ranks[roadmap.sprint_tracks[i].id] = (roadmap.id, i + 1, ranks.Count + 1);
        return ranks;
    }

    /// <summary>
    /// By best track, rows are sorted by rank but show the number within the road, so roadmapId is
    /// needed to read the value.
    /// </summary>
    LeaderboardResponse Entry((UserDb user, int placement) row, LeaderboardType type)
    {
        var (other, club) = (row.user, ClubOf(row.user.id));
        var isByTrack = type == LeaderboardType.BEST_TRACK;
        var track = isByTrack ? BestTrack(other) : default;
        return new()
        {
            userId = other.id,
            name = other.name,
            country = other.country,
            placement = row.placement,
            value = isByTrack ? track.number : Value(other, type),
            roadmapId = isByTrack ? track.roadmap : null,
            clubName = club?.name,
            clubLeagueRank = club?.leagueRank,
            clubGroup = club?.group,
            activeMedals = ActiveMedals(other),
        };
    }

    List<MedalDb> ActiveMedals(UserDb other) => [.. other.medals.Where(medal => medal.IsActive(now))];

    RoadmapDef Event(int roadmapId) => content.FindEvent(roadmapId, now) ?? throw new Refusal(Keys.event_finished);

    /// <summary>
    /// A won track counts once, however often it was won. Whoever isn't simulated must be in the
    /// store.
    /// </summary>
    int TracksPassed(UserDb other, RoadmapDef roadmap) => others.IsSimulated(other)
        ? others.EventTracks(other, roadmap, now)
        : roadmap.sprint_tracks.Count(track => IsWon(store.players.Find(other.id)!, track.id));

    /// <summary>Gives medals for the best places of an event that ended since the last session.</summary>
    void AwardEventMedals()
    {
        foreach (var roadmap in player.tracks.Keys.Where(static track => track >= GameContent.FirstEventTrack).Select(content.EventOf)
            .Distinct().ToList())
        {
            // The order matters: Add comes last, so an event that still runs, has no end or saw no
            // win of the player isn't marked. Once marked it is never judged again, medal or not.
            if (!(roadmap.endTime < now) || TracksPassed(user, roadmap) is var own && own == 0 || !player.eventsAwarded.Add(roadmap.id))
                continue;
            // Only those with more tracks count against him, so a tie doesn't cost the medal. Its
            // time runs from the event's end, not from this session.
            if (others.Contestants(roadmap.endTime.Value, now).Count(other => others.EventTracks(other, roadmap, now) > own)
                < PlacesWithMedal)
                AddMedal(MedalType.EventTopPlayer, roadmap.endTime + medalsAfterEvent);
        }
    }

    /// <summary>The first five, then the ones around the player. Of equals he comes last.</summary>
    [Query]
    List<EventLeaderboardResponse> GetEventLeaderboardForUser(int roadmapId)
    {
        var roadmap = Event(roadmapId);
        var rows = others.Contestants(roadmap.endTime!.Value, now).Select(other => (other, tracks: TracksPassed(other, roadmap)))
            .Where(static row => row.tracks > 0)
            .OrderByDescending(static row => row.tracks).ThenBy(static row => row.other.id, StringComparer.Ordinal).ToList();
        var own = (other: user, tracks: TracksPassed(user, roadmap));
        // The rows are sorted, so this is the index behind all equals: with 9, 7, 7, 4 and own 7
        // it is 3, which becomes order 4.
        var place = rows.TakeWhile(row => row.tracks >= own.tracks).Count();
        rows.Insert(place, own);
        // The order may jump: at index 10 the player sees 1 to 5 and then 9 to 13.
        return [.. rows.Index().Where(row => row.Index < 5 || Math.Abs(row.Index - place) <= 2).Select(row => new EventLeaderboardResponse
        {
            userId = row.Item.other.id,
            name = row.Item.other.name,
            country = row.Item.other.country,
            tracksPassed = row.Item.tracks,
            order = row.Index + 1,
            activeMedals = ActiveMedals(row.Item.other),
        })];
    }

    [Query]
    List<TopClubsEventLeaderboardResponse> GetTopClubsEventLeaderboard(int roadmapId)
    {
        var roadmap = Event(roadmapId);
        var clubs = AllClubs().Select(club => (club, points: club.clubMembers!.Sum(member => TracksPassed(member.user, roadmap))));
        // Places are given before the cut, so the player's club keeps its real one below the top.
        var ranked = clubs.OrderByDescending(static row => row.points).Select(static (row, i) => (row.club, row.points, placement: i + 1));
        return [.. ranked.Where(row => row.placement <= TopClubs || row.club.id == player.clubId)
            .Select(static row => new TopClubsEventLeaderboardResponse
            {
                id = row.club.id,
                name = row.club.name,
                points = row.points,
                placement = row.placement,
                country = row.club.country,
                leagueRank = row.club.leagueRank,
                group = row.club.group,
                memberCount = row.club.member_count,
                maxMemberCount = row.club.max_member_count,
            })];
    }

    [Query]
    UserDetail GetUserDetail(string userId)
    {
        var person = Person(userId) ?? throw new Refusal(Keys.player_is_gone);
        var detail = others.Player(userId, now) == null ? RealDetail(store.players.Find(userId)!) : others.Detail(person, now);
        detail.club = ClubOf(userId);
        // Needs detail.club from the line before. If the asker has no club, room isn't checked.
        detail.canBeInvited = detail.club == null && (ownClubData is not { } own || HasRoomFor(userId, own));
        // Whoever isn't in the ranking has index -1, thus place 0, which the range below turns
        // into null.
        var place = 1 + Ranked(Everybody(), LeaderboardType.TOTAL_POWER).FindIndex(row => row.user.id == userId);
        detail.topLeaderboardPosition = place is >= 1 and <= PlacesToBeProudOf ? place : null;
        return detail;
    }

    /// <summary>
    /// Open invitations take up room: 48 members and 2 invited fill a club of 50.
    /// </summary>
    static bool HasRoomFor(string userId, ClubData own) =>
        own.club.clubMembers!.Count + own.invited.Count < own.club.max_member_count && !own.invited.ContainsKey(userId);

    UserDetail RealDetail(PlayerData data)
    {
        var row = data.user;
        return new()
        {
            name = row.name,
            country = row.country,
            highest_power = row.highest_power,
            techs_researched = row.techs_researched,
            achievementLevelTotal = Enum.GetValues<AchievementType>().Sum(type => AchievementRules.Level(row, type)),
            lastFinishedTrackId = row.lastFinishedTrackId,
            tech_bike_count = row.tech_bike_count,
            pvpDailyWins = data.pvp.leagues.GetValueOrDefault(PvpLeaderboardType.DAY)?.titles ?? 0,
            pvpMonthlyWins = data.pvp.leagues.GetValueOrDefault(PvpLeaderboardType.MONTH)?.titles ?? 0,
            userTechTrees = data.techs,
            medals = row.medals,
            cyclists = [.. row.cyclists.Where(IsInTeam).OrderByDescending(rider => rider.power).Take(5)],
        };
    }
}
