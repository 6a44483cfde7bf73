using GameCoreEngine;

namespace Balance;

partial class Manager
{
    const int RideSeconds = 75, SimulateSeconds = 8, UsualEnergy = 5, GoodChance = 40;

    /// <summary>Won by an average player in percent, by the balance of 0, 1/4, 1/2, 3/4 and 1, as tools/Race judges them.</summary>
    static readonly int[] easy = [33, 96, 98, 98, 100], normal = [0, 2, 54, 65, 97], hard = [0, 0, 15, 42, 80];

    const int SpotSeconds = 12;

    int winsToday, winsSinceSpot, spotsToday;
    DateTime today;
    /// <summary>When this sitting's energy was gone for the first time.</summary>
    DateTime? emptyAt;

    /// <summary>New tracks of the lasting roads: how many were won, and the races that they took.</summary>
    public int newTracks { get; private set; }
    public int triesOnNew { get; private set; }

    public int lastNewTrackDay { get; private set; } = 1;
    public int longestWait { get; private set; }
    public int day => (now.Date - begin.Date).Days + 1;

    bool IsWon(int track) => player.tracks.TryGetValue(track, out var statistics) && TrackRules.Wins(statistics) > 0;

    public int superTracksFinished => content.superTracks.Count(track => TrackRules.IsCompleted(track, Statistics(track)));

    TrackStatisticsDb Statistics(TrackDef track) => track is SuperTrackDef
        ? player.superTracks.GetValueOrDefault(track.id) ?? new SuperTrackStatisticsDb(track.id)
        : player.tracks.GetValueOrDefault(track.id) ?? new(track.id);

    /// <summary>The next one of the lasting roads.</summary>
    public (RoadmapDef road, SprintTrackDef track)? next
    {
        get
        {
            foreach (var road in content.roadmaps.Where(IsOpen))
                if (road.sprint_tracks.Find(track => !IsWon(track.id)) is { } track) return (road, track);
            return null;
        }
    }

    /// <summary>The best riders in the slots that are open.</summary>
    List<CyclistDb> TeamFor(TrackDef track) =>
        [.. team.Take(track.slot_req_levels.Split(',')
            .Count(level => int.Parse(level) is > 0 and var needed && needed <= user.level_roadmap))];

    public int Power(List<CyclistDb> riders) =>
        TeamRules.Power(game, user, [.. riders.Select(static rider => (Rider)rider)], research, content.clubUpgrades, now);

    public double Balance(RoadmapDef? road, TrackDef track)
    {
        var (power, least) = TrackRules.Power(track, Statistics(track), road, road == null ? 0 : TrackRules.EventPower(road, user, game));
        return Math.Max(0, (double)(Power(TeamFor(track)) - least) / (power - least));
    }

    /// <summary>Rides what is new and within reach; otherwise wins a known track again. False without energy.</summary>
    bool Race()
    {
        if (today != now.Date) (today, winsToday, spotsToday) = (now.Date, 0, 0);
        var running = content.Roadmaps(now).Find(road => road.startTime <= now && now < road.endTime && IsOpen(road));
        var inEvent = running?.sprint_tracks.Find(track => !IsWon(track.id) && IsOpen(track));
        isStubborn = !isStubborn;
        if (next is { } own && IsWorthATry(own.road, own.track)) return During("new tracks", () => Ride(own.road, own.track));
        if (inEvent != null && Uses("events") && IsWorthATry(running!, inEvent)) return During("events", () => Ride(running!, inEvent));
        var super = Uses("super tracks") ? content.superTracks.Where(IsOpenAndEasy).MaxBy(GoldForEnergy) : null;
        var known = content.roadmaps.SelectMany(road => road.sprint_tracks).Where(track => IsWon(track.id) && Balance(null, track) >= 1)
            .MaxBy(GoldForEnergy);
        if (super != null && (known == null || GoldForEnergy(super) >= GoldForEnergy(known)))
            return During("super tracks", () => WinAgain(super));
        if (known != null) return During("won tracks again", () => WinAgain(known));
        return next is { } any && During("new tracks", () => Ride(any.road, any.track));
    }

    bool IsOpenAndEasy(SuperTrackDef track) => IsWon(track.requiredTrackId ?? 0) && Balance(null, track) >= 1
        && !TrackRules.IsCompleted(track, Statistics(track));

    /// <summary>A gem counts as the races that it buys: twenty are a bottle of 25 energy.</summary>
    double GoldForEnergy(TrackDef track)
    {
        var gold = (double)track.win_gold;
        if (track is SuperTrackDef super)
        {
            var cycle = ((SuperTrackStatisticsDb)Statistics(track)).cycle;
            var (extra, gems) = TrackRules.CycleReward(super, cycle);
            gold += (extra + 1.25 * gems * track.win_gold / track.energy_cost) / TrackRules.CycleLength(cycle);
        }
        return gold / track.energy_cost;
    }

    bool IsOpen(RoadmapDef road) =>
        road.player_level_visible <= user.level && (road.required_track_id == 0 || IsWon(road.required_track_id));

    bool IsOpen(SprintTrackDef track) =>
        track.unlockCost == null && !(track.visibleFrom > now)
            && (track.requiredTrackId is not { } before || IsWon(before) || IsWon(track.optionalTrackId ?? 0));

    bool isStubborn;

    /// <summary>
    /// Below the least power nobody may start. With little hope he tries some times in a session: a lost race makes a new track a
    /// little easier.
    /// </summary>
    bool IsWorthATry(RoadmapDef road, SprintTrackDef track) => Balance(road, track) > 0
        && (Chance(road, track) >= GoodChance || isStubborn && hopelessTries++ < 3);

    int hopelessTries;

    double Chance(RoadmapDef? road, SprintTrackDef track)
    {
        var table = !track.enemy_ahead_exists ? easy : track.cyclists_behind_amount > 3 ? hard : normal;
        var place = Math.Min(Balance(road, track), 1) * (table.Length - 1);
        var lower = Math.Min((int)place, table.Length - 2);
        return table[lower] + (table[lower + 1] - table[lower]) * (place - lower);
    }

    bool Ride(RoadmapDef road, SprintTrackDef track)
    {
        if (!HasEnergy(track.energy_cost)) return false;
        Transfer("minigame_energy_cost", (ResourceType.energy, -track.energy_cost));
        var place = random.Next(100) < Chance(road, track) ? 1 : random.Next(2, 4);
        Finish("minigameCompleted", track, place);
        Spend(RideSeconds);
        if (road.endTime == null) triesOnNew++;
        if (place != 1) return true;
        Do("claimTrackFirstReward", new { track.id });
        if (road.endTime == null)
        {
            longestWait = Math.Max(longestWait, day - lastNewTrackDay);
            lastNewTrackDay = day;
            newTracks++;
        }
        Say($"won {road.label} {track.label}, {track.power} with {Power(TeamFor(track))}");
        LookAround();
        return true;
    }

    /// <summary>
    /// Enough time to ride for the energy that he has, and for the bottles that he can still get. About half
    /// of it goes to super tracks, where nobody rides.
    /// </summary>
    bool hasLeisure
    {
        get
        {
            var bottles = (emptyAt == null ? 30 : 0) + 1.25 * Math.Max(0, user.gems - spareGems);
            return (end - now).TotalSeconds > (user.energy + bottles) / UsualEnergy * (RideSeconds + SimulateSeconds) / 2;
        }
    }

    /// <summary>
    /// Wins a known track again, by a simulation. Who has more time than energy rides himself, and so does who leaves these alone.
    /// </summary>
    bool WinAgain(TrackDef track)
    {
        if (!HasEnergy(track.energy_cost)) return false;
        var isRidden = track is SprintTrackDef && (without.Contains("quick wins") || hasLeisure);
        if (isRidden) Transfer("minigame_energy_cost", (ResourceType.energy, -track.energy_cost));
        Finish(isRidden ? "minigameCompleted" : "trackSimulated", track, 1);
        Spend(isRidden ? RideSeconds : SimulateSeconds);
        return true;
    }

    void Finish(string operation, TrackDef track, int place)
    {
        var riders = TeamFor(track);
        var reward = new RaceReward
        {
            track = track,
            place = place,
            simulated = operation == "trackSimulated",
            dailyWinOrder = place == 1 ? ++winsToday : 0,
            maxMergeItems = room,
            game = game,
            player = user,
            research = research,
            now = now,
            random = random,
            riders = [.. riders.Select(rider => (Rider)rider)],
            drawMergeItem = () => null,
        }.Compute();
        foreach (var _ in reward.mergeItems) Find();
        activity.sums[Array.IndexOf(counted, ResourceType.experience)] += reward.experience;
        Do(operation, new
        {
            track.id, cyclists = riders.Select(rider => rider.id), place, power = Power(riders), permanentPower = Power(riders),
            reward = Resources((ResourceType.gold, reward.gold), (ResourceType.experience, reward.experience),
                (ResourceType.tech_points, reward.techPoints)),
        });
        ClaimLevels();
        if (place == 1) During("spots", () => WatchSpot(reward.gold));
    }

    /// <summary>After every third win a sponsor offers five times its gold.</summary>
    void WatchSpot(int gold)
    {
        if (spotsToday >= game.max_rewarded_videos_per_utcday || ++winsSinceSpot < game.display_double_gold_ad_every) return;
        (winsSinceSpot, spotsToday) = (0, spotsToday + 1);
        Transfer("reward_ad_after_race", (ResourceType.gold, 4 * gold));
        Spend(SpotSeconds);
    }

    /// <summary>Some bottles are for a sponsor's spot, others for gems that lie about.</summary>
    bool HasEnergy(int cost)
    {
        During("waiting for energy", () => Do("generateEnergy", new { }, "{ energy }"));
        if (user.energy >= cost) return true;
        emptyAt ??= now;
        During("bottles", () =>
        {
            foreach (var trade in content.trades.Where(trade => trade.reward is [{ type: ResourceType.energy }]))
            {
                if (user.energy >= cost) return;
                if (trade.cost_ad < 1 && !(trade.cost is [{ type: ResourceType.gems } gems] && user.gems >= gems.amount + spareGems
                    && (trade.limit_per_day < 1 || BoughtToday(trade) < trade.limit_per_day))) continue;
                if (Do("makeTrade", new { trade.id }) != null) Spend(trade.cost_ad > 0 ? SpotSeconds : 3);
            }
        });
        return user.energy >= cost;
    }
}
