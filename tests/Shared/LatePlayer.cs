/*
 * Fills a PlayerData with the state of an advanced game, so that tests can start from there.
 * Become does the whole of it in a fixed order: tracks are won first, since trophies and track
 * teams are read from them, and riders are hired before teams are chosen and training is set.
 * WinTracks, InSeason and FinishAchievements can also be used alone. Dates are set relative to the
 * present, so the state is as old on any day it is made.
 */
using Backend;
using GameCoreEngine;

/// <summary>Somebody who has played for some months: every place is open to him, and nothing is empty.</summary>
static class LatePlayer
{
    /// <summary>
    /// KeepBusy reaches for the team member at index 10, so there must be at least 11 riders.
    /// </summary>
    const int TracksWon = 46, Riders = 12;

    public static void Become(PlayerData him, GameContent content)
    {
        var user = him.user;
        (user.name, user.country) = ("Ann", "NLD");
        (user.gold, user.gems, user.energy, user.energy_champ, user.tier_upgraders, user.tech_points) = (128450, 2340, 43, 4, 12, 46);
        (user.refreshers, user.refreshers_epic, user.event_tokens, user.club_coins, user.tech_bike_count) = (7, 2, 340, 125, 3);
        (user.level, user.experience, user.level_camp, user.level_gym, user.level_merge, user.level_recruitment) = (27, 60, 6, 4, 5, 5);
        (user.level_techtree, user.level_roadmap, user.extra_gym_slots) = (4, 4, 6);
        (user.camp_item_picker, user.camp_item_picker_level, user.timestamp_camp_item_spawned) = (410, 5, DateTime.UtcNow.AddHours(-8));
        user.tutorial_state =
            (int)(TutorialState.InitialValuesSet | TutorialState.MinigameTutorialFinished | TutorialState.MergeTutorialFinished);
        him.handTutorials = [.. Enum.GetValues<TutorialType>()
            .Select(static type => new UserHandTutorialDb { type = type, completedStage = 99, isFinished = true })];
        WinTracks(him, content, TracksWon);
        // Only won tracks that are a subfinal or the final of their road bring a trophy. The first
        // was acquired 40 days ago and each further one a day later.
        him.trophies = [.. content.Roadmaps(DateTime.UtcNow).SelectMany(static road => road.sprint_tracks.Select(track => (road, track)))
            .Where(won => him.tracks.ContainsKey(won.track.id) && (won.track.is_subfinal || won.road.final_track_id == won.track.id))
            .Select(static (won, i) =>
                new TrophyDef { name = won.track.label, image = won.road.cup_img, acquiredDate = DateTime.UtcNow.AddDays(i - 40) })];
        Hire(him, content);
        // The two strongest riders form the team of all won tracks. Their ids exist only after
        // Hire.
        int[] team = [.. user.cyclists.Where(static rider => rider.status == CyclistRecruitState.TeamMember)
            .OrderByDescending(static rider => rider.power).Take(2).Select(static rider => rider.id)];
        foreach (var track in him.tracks.Keys) him.trackTeams[track] = team;
        (user.recruit_buyer, user.recruit_refresher, user.cyclist_upgrade_level, user.cyclist_upgrade_tier) = (14, 9, 240, 20);
        // The counters are set just above, because Collect raises each level as far as its counter
        // allows.
        foreach (var type in new[] { AchievementType.recruit_buyer, AchievementType.recruit_refresher,
            AchievementType.cyclist_upgrade_level, AchievementType.cyclist_upgrade_tier })
            Collect(user, content.achievements.First(def => def.gameAchievementType.type == $"{type}"), type);
        KeepBusy([.. user.cyclists.Where(static rider => rider.status == CyclistRecruitState.TeamMember)]);
        foreach (var (id, level) in new[] { (101, 7), (102, 4), (103, 3), (104, 2), (201, 5), (202, 2), (301, 3), (401, 2),
            (501, 1), (503, 1) })
            him.techs.Add(new() { techTreeId = id, level = level });
        him.techGroups.Add(new() { type = TechGroupType.WHEELS });
        var points = him.skillPoints;
        (points.team_player, points.power_train, points.domestique, points.gold_digger, points.expert, points.trainer) =
            (34, 12, 8, 51, 5, 20);
        user.medals = [.. new[] { MedalType.JerseyYellow, MedalType.JerseyGreen, MedalType.WeeklyPvP, MedalType.EventFinished }
            .Select(type => new MedalDb { id = him.NextId(), medalType = type })];
        RideDuels(him, content);
        // Each of the six families gives two items of level 1 and one of level 2, 3 or 4 in turn.
        user.userMergeItems =
            [.. content.mergeItems.Take(6).SelectMany(static (family, i) => new[] { Item(family, 1, 2), Item(family, 2 + i % 3, 1) })];

        // Evaluate is given the user as well, so the season comes after his counters are set.
        InSeason(him, content, 17);

        static MergeItemDb Item(MergeItemDef family, int level, int amount) =>
            new() { merge_item_id = family.reward_type, level = level, amount = amount };
    }

    /// <summary>
    /// Lets the player have ridden duels today, and in all leagues that can still be looked at. What
    /// those before yesterday's brought is collected.
    /// </summary>
    static void RideDuels(PlayerData him, GameContent content)
    {
        var now = DateTime.UtcNow;
        him.user.createdAt = now.AddDays(-120);
        foreach (var (type, points) in new[] { (PvpLeaderboardType.DAY, new[] { 212, 347, 164, 305 }),
            (PvpLeaderboardType.WEEKLY, [690, 1420]), (PvpLeaderboardType.MONTH, [3870, 4100]) })
        {
            var (known, league) = (him.pvp.leagues[type] = new(), ContestLeague.At(content.game.pvp, type, now));
            foreach (var (i, score) in points.Index())
            {
                known.scores[league.end] = score;
                known.awarded.Add(league.end);
                // Index 0 is the running league and 1 the one before. Of the daily ones, today's
                // 212 and yesterday's 347 stay unclaimed; the weekly and monthly ones are all
                // claimed.
                if (i > 1 || type != PvpLeaderboardType.DAY) known.claimed.Add(league.end);
                // A second before the start of this league lies in the previous one, so the loop
                // walks back in time.
                league = ContestLeague.At(content.game.pvp, type, league.start.AddSeconds(-1));
            }
        }
    }

    /// <summary>Puts the player at a level of the season, with the classic pass and a few rewards left to claim.</summary>
    public static void InSeason(PlayerData him, GameContent content, int level)
    {
        // The level is used as an index into the season's objectives and must lie within them.
        var season = content.Season(DateTime.UtcNow);
        him.pass =
            new() { id = season.id, boughtClassic = true, picked_reward_index_free = level - 1, picked_reward_index_classic = level - 2 };
        SeasonRules.Evaluate(season, him.pass, him.user);
        // Calculated after Evaluate, from the pass's progress, so that the gain since the start is
        // two short of the objective. With a progress of 500 and an objective of 300 the start is
        // 202 and the gain 298.
        him.pass.start_value = him.pass.progress - season.objectives[level] + 2;
        him.pass.finished_level = 0;
        (him.user.daily_chain_day, him.user.timestamp_daily_reward) = (3, DateTime.UtcNow.AddDays(-1));
    }

    /// <summary>No achievement comes and brings something, so that every coin can be counted.</summary>
    public static void FinishAchievements(PlayerData him, GameContent content)
    {
        // Level returns a reference, so the assignment writes into the user. A level equal to the
        // number of values means that none is left to reach.
        foreach (var def in content.achievements)
            AchievementRules.Level(him.user, Enum.Parse<AchievementType>(def.gameAchievementType.type)) = def.values.Length;
    }

    /// <summary>The same, and nothing comes in between while he does something else.</summary>
    public static void BecomeUndisturbed(PlayerData him, GameContent content)
    {
        // This order matters: Become leaves four achievements at the level their counters have
        // reached, and FinishAchievements then lifts them to the end.
        Become(him, content);
        FinishAchievements(him, content);
    }

    /// <summary>What his counters have brought him so far.</summary>
    static void Collect(UserDb user, AchievementDef def, AchievementType type)
    {
        // The reference makes the loop count up in the user himself, until the next value isn't
        // reached.
        ref var level = ref AchievementRules.Level(user, type);
        while (AchievementRules.IsReached(def, level, AchievementRules.Counter(user, type))) level++;
    }

    /// <summary>Two train, one has finished, and one works on his highest tier.</summary>
    static void KeepBusy(List<CyclistDb> team)
    {
        var now = DateTime.UtcNow;
        // The numbers are places in the team and minutes from now; minus ten means that the
        // training ended ten minutes ago.
        foreach (var (index, minutes) in new[] { (2, 95), (5, -10), (8, 640) })
            (team[index].training_finish_at, team[index].training_times_trained) = (now.AddMinutes(minutes), 1);
        team[10].max_tier_upgrade_finish_at = now.AddHours(28);
    }

    /// <summary>Lets the player have won just so many tracks, from the first one on over all roads, with their rewards.</summary>
    public static void WinTracks(PlayerData him, GameContent content, int count)
    {
        // Roads with an end time are left out. At least one track must be found, since the last
        // one is read below; a count of 0 would fail there.
        var (user, tracks) = (him.user, content.Roadmaps(DateTime.UtcNow).Where(static road => road.endTime == null)
            .SelectMany(static road => road.sprint_tracks).Take(count).ToList());
        him.tracks.Clear();
        foreach (var track in tracks)
            him.tracks[track.id] =
                new(track.id) { racesPlayed = 3, racesWon = 2, simulatedPlayed = 4, simulatedWon = 3, claimedFirstReward = true };
        // The totals follow from the tracks: per track 2 raced and 3 simulated wins make 5, and
        // one loss of each kind makes 2. For 46 tracks that is 230 won and 92 lost, out of 138
        // raced and 184 simulated.
        user.lastFinishedTrackId = tracks[^1].id;
        (user.races_play, user.races_win, user.races_lose, user.races_simulate) = (3 * count, 5 * count, 2 * count, 4 * count);
    }

    /// <summary>Hires riders of every rarity and tier.</summary>
    static void Hire(PlayerData him, GameContent content)
    {
        // The fixed seed gives the same sequence of random numbers on each run.
        var (user, random) = (him.user, new Random(5));
        var scout = new TalentScout(content, user, new(him.techs, content.techById), random) { faces = Faces.Count };
        // Team members he already has count towards the number, so only the missing ones are
        // hired.
        while (user.cyclists.Count(static rider => rider.status == CyclistRecruitState.TeamMember) < Riders)
        {
            var rider = scout.Find(isBeyondBuilding: false);
            // The place in the list varies the riders. At 7 a rider gets rarity 3, tier 1 and a
            // hiring date 24.5 days ago. His level is 1 plus the remainder of 35 by the highest
            // level, so it stays from 1 up to that level.
            var at = user.cyclists.Count;
            (rider.id, rider.name, rider.status) = (him.NextId(), content.RiderName(rider, random), CyclistRecruitState.TeamMember);
            (rider.rarity, rider.tier, rider.hiredAt) = ((Rarity)(at % 4), (byte)(at % 6), DateTime.UtcNow.AddDays(-3.5 * at));
            (rider.max_tier, rider.level) =
                ((byte)Math.Max(rider.max_tier, rider.tier + at % 2), 1 + 5 * at % CyclistRules.MaxLevel(rider.tier));
            (rider.training_points, rider.races_played, rider.races_won) = (3 * rider.tier, 17 * at, 7 * at);
            // Reads the tier, level and training points set above, so it must follow them. Earlier
            // tiers count as 10 levels for the first, 20 for the second and so on: tier 2 at level
            // 4 gives 5 * 2 * 3 + 4 = 34 level steps, besides two tier steps.
            rider.power = rider.base_power + rider.training_points + rider.tier * content.game.cyclist_power_per_tier
                + (5 * rider.tier * (rider.tier + 1) + rider.level) * content.game.cyclist_power_per_level;
            user.cyclists.Add(rider);
        }
        // Both records are the sum of the five strongest riders, so they must wait until hiring is
        // done.
        user.highest_power = user.highest_permanent_power = user.cyclists.OrderByDescending(static rider => rider.power).Take(5)
            .Sum(static rider => rider.power);
    }
}
