/*
 * Checks what the game reports about a race, grants its reward and keeps the statistics that open
 * further tracks. Both ways to report a race pass through RequireOpen and then Finish, which tests
 * power and reward before it gives anything or records the result. First rewards are claimed later
 * or, once an event is over, sent by mail; a flag in the track's statistics keeps the two from
 * paying twice. Bonus sprints work in two steps: their rewards are stored first, and the player
 * then claims the free or the premium one.
 */
namespace Backend;

/// <summary>Races and what they bring. The game works out their result; its reward is granted when it reports the race.</summary>
partial class Operations
{
    IEnumerable<(RoadmapDef roadmap, SprintTrackDef track)> sprintTracks =>
        content.Roadmaps(now).SelectMany(roadmap => roadmap.sprint_tracks, (roadmap, track) => (roadmap, track));

    (RoadmapDef roadmap, SprintTrackDef track) Sprint(int id)
    {
        // Searches the roads that the content gives for this moment, so a track whose road has
        // gone is refused just like an unknown id.
        foreach (var found in sprintTracks)
            if (found.track.id == id) return found;
        throw new Refusal(Keys.event_finished);
    }

    /// <summary>
    /// Creates the entry on first use. Super tracks and sprints live in separate dictionaries, and
    /// the kind of track decides which, so Finish can cast the result for a super track.
    /// </summary>
    TrackStatisticsDb Statistics(TrackDef track) => track is SuperTrackDef
        ? player.superTracks.TryGetValue(track.id, out var super) ? super : player.superTracks[track.id] = new(track.id)
        : player.tracks.TryGetValue(track.id, out var sprint) ? sprint : player.tracks[track.id] = new(track.id);

    bool IsWon(int trackId) => IsWon(player, trackId);

    /// <summary>
    /// Unlike Statistics, this adds no entry for a track never ridden, so asking leaves the
    /// player's data as it was. The player is a parameter so that it can be asked of any data.
    /// </summary>
    static bool IsWon(PlayerData by, int trackId) => by.tracks.TryGetValue(trackId, out var statistics) && TrackRules.Wins(statistics) > 0;

    /// <summary>How strong the team is that stands ready for the track, or else the best one: 1 if it is as strong as the track.</summary>
    float Balance(RoadmapDef roadmap, SprintTrackDef track)
    {
        // Nobody is asked for a team there.
        if (roadmap.id == game.bonus_minigame.roadmap_id) return 0;
        // A track without statistics gets an empty record for the calculation, which isn't stored.
        var statistics = player.tracks.GetValueOrDefault(track.id) ?? new(track.id);
        var (power, least) = TrackRules.Power(track, statistics, roadmap, TrackRules.EventPower(roadmap, user, game));
        // Riders of the saved team who are no longer in the player's team are left out. If none
        // remains, the strongest ones fill as many slots as the track has, one for each entry
        // between the commas: "1,1,5" means three.
        List<Rider> riders =
            [.. (Team(track.id)?.team ?? []).Select(id => team.FirstOrDefault(rider => rider.id == id)).OfType<CyclistDb>()];
        if (riders.Count == 0)
            riders = [.. team.OrderByDescending(static rider => rider.power).Take(track.slot_req_levels.Split(',').Length)];
        // Reducer skills lower the least power the track asks for instead of raising that of the
        // team.
        least -= riders.Sum(
            static rider => rider.skills.Where(static skill => skill.type == SkillType.REDUCER).Sum(static skill => skill.strength));
        return Roadmap.PowerBalance(TeamRules.Power(game, user, riders, research, content.clubUpgrades, now), least, power);
    }

    void RequireOpen(TrackDef track)
    {
        // Null means that there is no such condition, which differs from false, a required track
        // that isn't won yet.
        bool? parent = track.requiredTrackId > 0 ? IsWon(track.requiredTrackId.Value) : null;
        bool? optional = track is SprintTrackDef { optionalTrackId: > 0 and { } id } ? IsWon(id) : null;
        if (TrackRules.State(track, Statistics(track), parent, optional) == TrackState.Locked)
            throw new Refusal(Keys.win_previous_track);
        // The tolerance lets a race through when the track opens a moment later by this clock. A
        // track without a date passes, as a comparison with null is false.
        if (track.visibleFrom > now + tolerance) throw new Refusal(Keys.this_feature_is_currently_anavailable);
        if (track is not SprintTrackDef sprint) return;
        // A road with an end is an event, and its tracks can't be ridden again once they are won.
        // Roads without an end have no such limit.
        if (Sprint(track.id).roadmap.endTime != null && IsWon(track.id)) throw new Refusal(Keys.event_track_play_limitation);
        AddRecords(sprint);
        if (TrackRules.IsPremiumLocked(sprint)) throw new Refusal(Keys.this_feature_is_currently_anavailable);
    }

    /// <summary>A sprint that was ridden. Its energy was paid at the start.</summary>
    [Mutation]
    BaseResponse MinigameCompleted(int id, int[] cyclists, int place, List<Resource> reward, int power, int permanentPower)
    {
        var track = Sprint(id).track;
        RequireOpen(track);
        Count(AchievementType.races_play);
        Finish(track, cyclists, place, reward, power, permanentPower, times: 1, simulated: false);
        return Done();
    }

    [Mutation]
    BaseResponse TrackSimulated(int id, int[] cyclists, int place, List<Resource> reward, int power, int permanentPower,
        int timesSimulated = 1)
    {
        var track = content.superTracks.Find(track => track.id == id) ?? (TrackDef)Sprint(id).track;
        if (cyclists.Length == 0) throw new Refusal(Keys.build_team_first, ErrorCode.NO_CYCLIST_SPECIFIED);
        // A player may simulate once in any case; a pass value of 0 therefore gives a limit of 1,
        // and a value of 3 gives 3.
        if (timesSimulated < 1 || timesSimulated > Math.Max(1, player.pass.multi_quick_win))
            throw new Refusal(Keys.this_feature_is_currently_anavailable);
        RequireOpen(track);
        // Energy is taken here, after the checks on team, count and track, and for all simulated
        // races together.
        Pay(ResourceType.energy, track.energy_cost * timesSimulated);
        Count(AchievementType.races_simulate, timesSimulated);
        Finish(track, cyclists, place, reward, power, permanentPower, timesSimulated, simulated: true);
        return Done();
    }

    /// <summary>
    /// The order counts: checks come first, then the reward, then the statistics. All races of one
    /// call share the same place, so they are won or lost together.
    /// </summary>
    void Finish(TrackDef track, int[] cyclists, int place, List<Resource> reward, int power, int permanentPower, int times, bool simulated)
    {
        var isWon = place == 1;
        RequirePossible(Math.Max(power, permanentPower));
        RequireFair(track, cyclists, place, reward, times, simulated);
        Give(reward);

        var statistics = Statistics(track);
        // Must be read before Record adds this win, or the first win would no longer look like
        // one.
        var isFirstWin = isWon && track is SprintTrackDef && TrackRules.Wins(statistics) == 0;
        // Also comes before Record, because PayCycle adds the new wins to the old count by itself.
        if (isWon && track is SuperTrackDef super) PayCycle(super, (SuperTrackStatisticsDb)statistics, times);
        TrackRules.Record(track, statistics, times, isWon, simulated);
        if (isFirstWin) user.lastFinishedTrackId = track.id;

        Count(isWon ? AchievementType.races_win : AchievementType.races_lose, times);
        user.track_singularity = Math.Max(user.track_singularity, TrackRules.Wins(statistics));
        user.highest_power = Math.Max(user.highest_power, power);
        user.highest_permanent_power = Math.Max(user.highest_permanent_power, permanentPower);
        foreach (var rider in user.cyclists.Where(rider => cyclists.Contains(rider.id)))
        {
            rider.races_played += times;
            if (isWon) rider.races_won += times;
        }
    }

    /// <summary>Skills, research and boosts make a team some times as strong as its riders, but not more.</summary>
    void RequirePossible(int power)
    {
        // Riders with a summed power of 4000 allow 10 * (1000 + 4000) = 50000. The fixed part
        // leaves room for a small or empty team, and the sum is taken as long so that it can't
        // overflow an int.
        const int Least = 1000, Factor = 10;
        if (power > Factor * (Least + team.Sum(rider => (long)rider.power))) throw new Refusal("No team is so strong.");
    }

    /// <summary>The game shows this reward by itself and doesn't report it.</summary>
    void PayCycle(SuperTrackDef track, SuperTrackStatisticsDb statistics, int times)
    {
        // With a cycle of 10 and 8 wins so far, one more win pays nothing and two more pay the
        // reward. Reaching the length is enough; wins beyond it don't pay a second time in this
        // call.
        if (statistics.cycleWins + times < TrackRules.CycleLength(statistics.cycle)) return;
        var (gold, gems) = TrackRules.CycleReward(track, statistics.cycle);
        Give(Item(ResourceType.gold, gold), Item(ResourceType.gems, gems));
    }

    /// <summary>
    /// The amounts follow from the track and the riders; only the luck is the game's. Boosts of the moment leave some room.
    /// </summary>
    void RequireFair(TrackDef track, int[] cyclists, int place, List<Resource> reward, int times, bool simulated)
    {
        // Works out the reward again from the track and the player's own riders, to serve as a
        // measure. Merge items aren't drawn, as their kind is judged below by type alone.
        var expected = new RaceReward
        {
            track = track,
            place = Math.Max(1, place),
            simulated = simulated,
            times = times,
            game = game,
            player = user,
            research = research,
            now = now,
            random = random,
            riders = [.. user.cyclists.Where(rider => cyclists.Contains(rider.id)).Select(rider => (Rider)rider)],
            drawMergeItem = () => null,
        }.Compute();
        // Super tracks lie on no road, so their factor stays 1. Elsewhere the largest coefficient
        // counts: level 10 with a coefficient of 1 gives 11.
        var roadmap = content.Roadmaps(now).Find(roadmap => roadmap.sprint_tracks.Contains(track));
        var levelFactor = 1 + user.level * (roadmap?.roadmap_reward_coefficients?.Max(entry => entry.amount) ?? 0);
        foreach (var item in reward)
        {
            // A type not listed gets -1, the sign that races don't bring it. Merge items are
            // practically unlimited; a quarter of the int range leaves room for the doubling
            // below.
            var most = item.type switch
            {
                ResourceType.gold => expected.gold,
                ResourceType.experience => expected.experience,
                ResourceType.tech_points => 5,
                _ when item.type.IsMergeItem(includeRandom: true) => int.MaxValue / 4,
                ResourceType.event_tokens => 1000 * times,
                _ => -1,
            };
            // An expected 500 gold with a factor of 1 allows 500 * 2 + 10 = 1010. The added 10
            // keeps small amounts from failing over rounding or luck.
            if (most < 0 && item.amount != 0 || item.amount < 0 || item.amount > most * 2 * levelFactor + 10)
                throw new Refusal("This race doesn't bring so much.");
        }
    }

    /// <summary>Gives the reward of the first victory, once for each track.</summary>
    [Mutation]
    JsonResponse ClaimTrackFirstReward(int id, List<Resource>? reward = null)
    {
        // The track must still be on a road of this moment. A missing win or a repeated claim is
        // answered with a failed result instead of a Refusal.
        var (roadmap, track) = Sprint(id);
        var statistics = Statistics(track);
        if (TrackRules.Wins(statistics) == 0) return new() { result = false, error = "Win this track first." };
        if (statistics.claimedFirstReward) return new() { result = false, error = Keys.reward_already_claimed };
        statistics.claimedFirstReward = true;
        var granted = Grant(FirstReward(roadmap, track));
        AddTrophies(roadmap, track);
        return new() { result = true, json = RecordJson.Write(granted) };
    }

    /// <summary>Events scale theirs with the player's level, and give him as many times the tokens as he has paid for.</summary>
    List<Resource> FirstReward(RoadmapDef roadmap, SprintTrackDef track)
    {
        // The copy is needed because the scaling and the multiplication change amounts in place,
        // which would otherwise alter the track's definition.
        var reward = Copy(track.first_reward);
        TrackRules.ScaleForEvent(reward, roadmap.roadmap_reward_coefficients, user.level);
        // After an event has ended, its end decides which boosts count, so a reward sent late by
        // mail still gets a boost that was valid then.
        var won = roadmap.endTime < now ? roadmap.endTime.Value : now;
        // The strongest boost counts, not the sum: 2 and 3 together give three times the tokens.
        // Without one, Max over nullable numbers gives null and the factor is 1.
        var times = user.temporary_resources.Where(boost => boost.type == ResourceType.event_tokens_multiplier && boost.IsValid(won))
            .Max(static boost => (int?)boost.amount) ?? 1;
        foreach (var tokens in reward.Where(static item => item.type == ResourceType.event_tokens)) tokens.amount *= times;
        return reward;
    }

    /// <summary>Sends the rewards of tracks that were won shortly before their event ended: its road can't be opened any more.</summary>
    void SendEventRewards()
    {
        List<Resource> forgotten = [];
        foreach (var (id, statistics) in player.tracks)
        {
            if (id < GameContent.FirstEventTrack || statistics.claimedFirstReward || TrackRules.Wins(statistics) == 0) continue;
            var roadmap = content.EventOf(id);
            // The negated comparison also skips roads without an end, since comparing null gives
            // false. An event still running is left for the player to claim himself.
            if (!(roadmap.endTime < now) || roadmap.sprint_tracks.Find(track => track.id == id) is not { } track) continue;
            statistics.claimedFirstReward = true;
            forgotten.AddRange(FirstReward(roadmap, track));
            AddTrophies(roadmap, track);
        }
        SendLater("letter_event_over", forgotten);
    }

    /// <summary>
    /// Only the final and subfinals bring a trophy. Both ways of paying a first reward call this
    /// after setting the claimed flag, so a track gives its trophy once.
    /// </summary>
    void AddTrophies(RoadmapDef roadmap, SprintTrackDef track)
    {
        var isFinal = roadmap.final_track_id == track.id;
        if (!isFinal && !track.is_subfinal) return;
        var isEvent = roadmap.endTime != null;
        // A medal without an end date is a lasting jersey. It has to be added before
        // WearLastJersey, which keeps the one that was added last.
        if (MedalOf(track) is var jersey and not MedalType.Undefined) AddMedal(jersey, null);
        WearLastJersey();
        if (isFinal && isEvent) AddMedal(MedalType.EventFinished, roadmap.endTime + medalsAfterEvent);
        var type = isEvent ? TrophyType.EVENT : TrophyType.STANDARD;
        player.trophies.Add(new() { name = track.label, image = roadmap.cup_img, acquiredDate = now, type = type });
    }

    /// <summary>A medal is named like the track's trophy.</summary>
    public static MedalType MedalOf(SprintTrackDef track) =>
        Enum.TryParse<MedalType>(track.subTrophy.ToString(), out var medal) ? medal : MedalType.Undefined;

    /// <summary>Behind a name there is room for one. The others stay in his profile.</summary>
    void WearLastJersey()
    {
        // Relies on medals being appended in the order they were won: the last lasting jersey
        // keeps its null date, and those before it expire now.
        foreach (var medal in user.medals.FindAll(static medal => medal.medalType >= MedalType.JerseyYellow && medal.expiresAt == null)
            .SkipLast(1))
            medal.expiresAt = now;
    }

    void AddMedal(MedalType type, DateTime? expiresAt) =>
        user.medals.Add(new() { id = player.NextId(), medalType = type, expiresAt = expiresAt });

    /// <summary>
    /// Writes and reads the list as JSON, so the items are new objects that may be changed freely.
    /// Null becomes an empty list.
    /// </summary>
    static List<Resource> Copy(List<Resource>? resources) => RecordJson.Read<List<Resource>>(RecordJson.Write(resources)) ?? [];

    [Mutation]
    BaseResponse UnlockTrackTailored(int trackId)
    {
        var (roadmap, track) = Sprint(trackId);
        if (track.unlockCost is not { Count: > 0 }) throw new Refusal(Keys.error_track_not_locked, ErrorCode.TRACK_NOT_LOCKED);
        if (player.unlockedTracks.Contains(trackId))
            throw new Refusal(Keys.error_track_already_unlocked, ErrorCode.TRACK_ALREADY_UNLOCKED);
        // A road without an end is never over here, as comparing null gives false.
        if (roadmap.endTime <= now) throw new Refusal(Keys.offer_is_over);
        var cost = Copy(track.unlockCost);
        TrackRules.ScaleForEvent(cost, roadmap.roadmap_reward_coefficients, user.level);
        // The price is a scaled copy, and the track is noted as unlocked only after it has been
        // paid.
        Pay(cost);
        player.unlockedTracks.Add(trackId);
        return Done();
    }

    [Mutation]
    BaseResponse InsertTrackTeam(int id, int[] cyclistIds)
    {
        player.trackTeams[id] = cyclistIds;
        return Done();
    }

    /// <summary>Nothing is granted before the player claims one of the two rewards.</summary>
    [Mutation]
    Row BonusMinigamePlayedV2(List<Resource> freeReward, List<Resource> premiumReward, int premiumTradeId)
    {
        // The day's allowance is as large as the number of sprints; Add returns false once it is
        // used up.
        if (!player.sponsoredSprints.Add(now, BonusSprint.all.Length))
            throw new Refusal(Keys.you_reached_daily_limit_for_this_offer, ErrorCode.MAX_CLAIMS_REACHED);
        return KeepReward(freeReward, premiumReward, premiumTradeId);
    }

    Row KeepReward(List<Resource> freeReward, List<Resource> premiumReward, int premiumTradeId)
    {
        // One and the same sprint must explain both rewards; a free reward that fits one and a
        // premium reward that fits another are refused.
        if (!BonusSprint.all.Any(sprint => IsFrom(sprint, freeReward, premium: false) && IsFrom(sprint, premiumReward, premium: true)))
            throw new Refusal("This sprint doesn't bring so much.");
        var played = new BonusMinigameRewardDb
        {
            id = player.NextId(), createdAt = now, premiumTradeId = premiumTradeId, freeRewards = freeReward,
            premiumRewards = premiumReward,
        };
        // The record holds both rewards until ClaimBonusMinigameReward finds it by the id returned
        // here.
        player.bonusRewards.Add(played);
        return new(played.id);
    }

    /// <summary>
    /// A type may appear once, or the limit could be passed in pieces: with a most of 100, two rows
    /// of 80 would each fit but bring 160. An empty reward passes.
    /// </summary>
    static bool IsFrom(BonusSprint sprint, List<Resource> reward, bool premium) =>
        reward.TrueForAll(
            item => item is SimpleResource and not TemporaryResource && item.amount >= 0 && item.amount <= sprint.Most(item.type, premium))
        && reward.DistinctBy(item => item.type).Count() == reward.Count;

    [Mutation]
    Row RoadmapBonusMinigamePlayed(List<Resource> freeReward, List<Resource> premiumReward, string commercialPlaceId, int premiumTradeId)
    {
        // A sponsor's place can be played once by a player, without a daily renewal. The id must
        // exist on some road, whether or not that road runs now.
        if (user.bonusMinigameCommercialPlacesIdsPlayed.Contains(commercialPlaceId))
            throw new Refusal(Keys.reward_already_claimed, ErrorCode.MAX_CLAIMS_REACHED);
        if (!content.roadmaps.Exists(
            roadmap => roadmap.bonus_minigame_commercial_places?.Exists(place => place.id == commercialPlaceId) == true))
            throw new Refusal("This sponsor has no board.");
        user.bonusMinigameCommercialPlacesIdsPlayed.Add(commercialPlaceId);
        return KeepReward(freeReward, premiumReward, premiumTradeId);
    }

    [Mutation]
    List<Resource> ClaimBonusMinigameReward(int id, bool premium)
    {
        var played = player.bonusRewards.Find(reward => reward.id == id)
            ?? throw new Refusal(Keys.reward_already_claimed, ErrorCode.MAX_CLAIMS_REACHED);
        // Whoever has paid gets it, whichever button he presses.
        premium |= played.isPremiumPaid;
        if (premium) SpendPurchase(played);
        // Removing the record is what makes the claim final: a second call doesn't find it, and
        // the reward not chosen is gone with it.
        player.bonusRewards.Remove(played);
        return Grant(premium ? played.premiumRewards : played.freeRewards);
    }

    /// <summary>Each purchase pays for one premium reward, of whichever sprint with that deal.</summary>
    void SpendPurchase(BonusMinigameRewardDb played)
    {
        // Prefers the purchase noted on this sprint, then takes one noted on another with the same
        // deal. Clearing the flag there uses that purchase up, so the other sprint needs a new one
        // for its premium reward.
        var paid = played.isPremiumPaid ? played
            : player.bonusRewards.Find(other => other.premiumTradeId == played.premiumTradeId && other.isPremiumPaid);
        if (paid == null) throw new Refusal("The premium reward must be bought first.");
        paid.isPremiumPaid = false;
    }
}
