/*
 * Checks the game's content data for broken references, gaps in numbering, impossible values and
 * missing texts or pictures. Each rule is an iterator that yields one string per complaint, so a
 * rule with nothing to yield has passed. The table of rules maps a title to its iterator, the
 * titles become the test cases, and one theory looks up the rule, runs it and expects an empty
 * result. The rules share one loaded content object and one fixed moment, from which the roadmaps
 * and tracks under test are worked out. A separate test loads the content again under other
 * cultures and compares the seasons.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Localization;

namespace Backend.Tests;

/// <summary>The content as a whole: what the game relies on, and what would only break far from its cause.</summary>
public class ContentTests
{
    /// <summary>
    /// Loaded once and shared by the rules, which only read it. A rule that changed it would alter
    /// what the others see.
    /// </summary>
    static readonly GameContent content = new();
    /// <summary>
    /// A fixed moment, so that the roadmaps that depend on the time are the same in each run.
    /// </summary>
    static readonly DateTime now = new(2026, 8, 1, 12, 0, 0, DateTimeKind.Utc);
    static GameDef game => content.game;

    /// <summary>
    /// A rule runs only if it is entered here. The entries are method groups, so nothing is checked
    /// while the table is built.
    /// </summary>
    static readonly Dictionary<string, Func<IEnumerable<string>>> rules = new()
    {
        ["tracks"] = Tracks,
        ["places on the roads"] = Places,
        ["tables by level"] = Levels,
        ["rewards"] = Rewards,
        ["trades"] = Trades,
        ["seasons and chains"] = Seasons,
        ["research"] = ResearchTree,
        ["clubs"] = Clubs,
        ["pictures"] = Pictures,
        ["texts"] = Texts,
        ["dates"] = Dates,
    };

    /// <summary>
    /// Only the titles go to the test runner, since plain strings can be listed as separate cases.
    /// The iterators are looked up again by title.
    /// </summary>
    public static TheoryData<string> Names => [.. rules.Keys];

    /// <summary>
    /// The assertion drives the lazy iterator, and Distinct folds complaints that repeat word for
    /// word. An exception inside a rule fails that one case too.
    /// </summary>
    [Theory, MemberData(nameof(Names))]
    public void EverythingFits(string rule) => Assert.Empty(rules[rule]().Distinct());

    /// <summary>A Hebrew minus has an invisible mark before it, a Persian one is another sign.</summary>
    [Theory, InlineData("he-IL"), InlineData("fa-IR"), InlineData("ar-EG")]
    public void ItIsReadAlikeInEveryCountry(string country)
    {
        // The seasons are read under the machine's own culture first, as the value to compare
        // with.
        var (own, seasons) = (CultureInfo.CurrentCulture, new GameContent().seasons);
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(country);
        try
        {
            // Needs a new content object, because the shared one may have been read under another
            // culture. Equivalent compares members, not references.
            Assert.Equivalent(seasons, new GameContent().seasons);
        }
        finally
        {
            // Put back even after a failed comparison, or code that runs later would go on under
            // the foreign culture.
            CultureInfo.CurrentCulture = own;
        }
    }

    /// <summary>
    /// Worked out anew at each use, for the fixed moment.
    /// </summary>
    static List<RoadmapDef> allRoadmaps => content.Roadmaps(now);
    static IEnumerable<TrackDef> allTracks => [.. allRoadmaps.SelectMany(roadmap => roadmap.sprint_tracks), .. content.superTracks];

    /// <summary>
    /// Looks at ids, the order in which tracks open one another, and the numbers of each track.
    /// Super tracks count for the ids, but stand outside the order of a road.
    /// </summary>
    static IEnumerable<string> Tracks()
    {
        // A repeated id makes the set smaller than the list. The same set later tells whether a
        // required track exists at all.
        var ids = allTracks.Select(track => track.id).ToHashSet();
        if (ids.Count != allTracks.Count()) yield return "two tracks with the same id";
        // These are lower bounds over the open roadmaps only, so added roads and tracks pass
        // without a change here.
        if (content.roadmaps.Count(IsOpen) < 10 || content.roadmaps.Where(IsOpen).Sum(roadmap => roadmap.sprint_tracks.Count) < 190)
            yield return "too few tracks";
        // Single throws if roadmap 1 is missing or there twice, which fails the rule as well.
        var initial = content.roadmaps.Single(roadmap => roadmap.id == 1);
        // A track without a required one is open from the start. With none the player could not
        // begin.
        if (initial.sprint_tracks.Count(track => track.requiredTrackId == null) != 1)
            yield return "the first roadmap needs one track to begin with";
        foreach (var id in new[] { 1, 2, 4, 6, 12, 15, 16 })
            if (!initial.sprint_tracks.Exists(track => track.id == id)) yield return $"track {id} opens something and must exist";
        foreach (var roadmap in allRoadmaps)
        {
            // For roadmaps and decorators 0 stands for no condition, for tracks it is null.
            if (roadmap.required_track_id != 0 && !ids.Contains(roadmap.required_track_id))
                yield return $"{roadmap.label} waits for a track that doesn't exist";
            // Holds the tracks already passed on this road. With track 5 first and track 7 waiting
            // for 5, 7 is fine; the other way round the set is still empty at 7 and it is
            // reported. As the set starts afresh for each roadmap, a parent on another road is
            // reported too.
            HashSet<int> before = [];
            foreach (var track in roadmap.sprint_tracks)
            {
                if (track.requiredTrackId is { } parent && !before.Contains(parent))
                    yield return $"{track.label} stands before the track that opens it";
                if (track.optionalTrackId is { } other && !before.Contains(other))
                    yield return $"{track.label} stands before the other track that opens it";
                // Added after the checks, so a track that waits for itself is also caught.
                before.Add(track.id);
            }
            // By now the set holds the whole road, so a decorator may wait for any track of its
            // own road, but not of another.
            foreach (var decorator in roadmap.decorators ?? [])
                if (decorator.required_track_id != 0 && !before.Contains(decorator.required_track_id))
                    yield return $"{roadmap.label}: a decorator waits for nothing";
        }
        foreach (var track in allTracks)
        {
            // The minimum may be 0, but must stay below the power itself.
            if (track.power <= track.min_power || track.min_power < 0)
                yield return $"{track.label} has a minimum of {track.min_power} for a power of {track.power}";
            // The levels are whole numbers parted by commas. A text such as "1,,5" has an empty
            // piece and is reported.
            if (track.slot_req_levels.Split(',').Any(level => !int.TryParse(level, out _))) yield return $"{track.label} has strange slots";
        }
        // The maximum must be 20, 30, 40 and so on. A missing required track counts as 0, which
        // passes only if some track had that id.
        foreach (var track in content.superTracks)
            if (track.hard_max < 20 || track.hard_max % 10 != 0 || !ids.Contains(track.requiredTrackId ?? 0))
                yield return $"super track {track.id}";
    }

    /// <summary>Stones, billboards and people of a road don't stand on one another.</summary>
    static IEnumerable<string> Places()
    {
        // Gathers the rectangles of one road in a single list, then compares each pair and the
        // distance to the edges.
        foreach (var roadmap in allRoadmaps)
        {
            // Here x and y are taken as the middle of a thing, as the comparisons below show. The
            // name is only for the message.
            List<(string name, int x, int y, int width, int height)> things =
            [
                .. allTracks.Where(track => roadmap.sprint_tracks.Contains(track) || roadmap.super_tracks!.Contains(track))
                    .Select(track => (track.label, track.layout!.x, track.layout.y, track.layout.width, track.layout.height)),
                .. (roadmap.commercial_places ?? []).Concat(roadmap.bonus_minigame_commercial_places ?? [])
                    .Select(place => ("billboard", place.x, place.y, place.width, place.height)),
                .. (roadmap.decorators ?? []).Select(text => (text.text ?? "picture", text.x, text.y, text.width, text.height)),
            ];
            // A road that isn't open may lack its quest giver, an open one may not.
            if (roadmap.quest_giver is { } giver) things.Add(("quests", giver.x, giver.y, giver.width, giver.height));
            else if (IsOpen(roadmap)) yield return $"{roadmap.label}: nobody tells the quests";
            // With j below i each pair is compared once and nothing with itself. Two things
            // overlap if their middles are nearer than half the sum of their sizes, in both
            // directions. For widths 100 and 60 that is 80: a distance of 79 gives 158 < 160 and
            // overlaps, 80 gives 160 and they only touch. Doubling the distance avoids halving an
            // odd sum.
            for (var i = 0; i < things.Count; i++)
                for (var j = 0; j < i; j++)
                    if (Math.Abs(things[i].x - things[j].x) * 2 < things[i].width + things[j].width
                        && Math.Abs(things[i].y - things[j].y) * 2 < things[i].height + things[j].height)
                        yield return $"{roadmap.label}: {things[i].name} and {things[j].name}";
            // The road reaches from -540 to 540. A thing 200 wide may stand at 440, since 440 +
            // 100 is 540, but not at 441. Only the sides are checked, not the height.
            foreach (var thing in things)
                if (Math.Abs(thing.x) + thing.width / 2 > 540) yield return $"{roadmap.label}: {thing.name} stands outside";
        }
    }

    /// <summary>
    /// There are only 99 level-ups, so a level of 1000 or more is out of reach and marks a road
    /// that players don't get to by level.
    /// </summary>
    static bool IsOpen(RoadmapDef roadmap) => roadmap.player_level_visible < 1000;

    static IEnumerable<string> Levels()
    {
        // Exactly 99 steps, each costing at least one point of experience.
        if (content.levelUps.Count != 99 || content.levelUps.Exists(level => level.reqXp < 1)) yield return "player levels";
        // The levels of a building, once sorted, must run 1, 2, 3 up to the number of its rows.
        // Levels 1, 2, 2, 4 are compared with 1, 2, 3, 4 and fail. The order of the rows doesn't
        // matter here.
        foreach (var building in content.upgrades.GroupBy(row => row.type))
            if (!building.Select(row => (int)row.level).Order().SequenceEqual(Enumerable.Range(1, building.Count())))
                yield return $"levels of {building.Key}";
        if (content.upgrades.Select(row => row.type).Distinct().Count() != 6) yield return "a building is missing";
        // Compares how many different levels have quests with the number of level-ups, not the
        // levels themselves.
        if (content.levelQuests.Select(quest => quest.level).Distinct().Count() != content.levelUps.Count)
            yield return "quests for the player's level";
        // One achievement for each member of the enumeration, so a new member needs an entry in
        // the content.
        if (content.achievements.Count != Enum.GetValues<AchievementType>().Length) yield return "achievements";
        // The values must rise strictly: 10, 50, 50 becomes 10, 50 without its double and no
        // longer equals itself.
        foreach (var achievement in content.achievements)
            if (!Enum.TryParse<AchievementType>(achievement.gameAchievementType.type, out _)
                || !achievement.values.SequenceEqual(achievement.values.Distinct().Order()))
                yield return achievement.name;
        // Unlike the levels of buildings these are not sorted first, so the steps must also be
        // listed in their order.
        if (!content.dailyChain.Select(step => step.order).SequenceEqual(Enumerable.Range(1, content.dailyChain.Count)))
            yield return "steps of the daily chain";
    }

    /// <summary>Whatever is given has a type that can be given, and a rider has all that the game asks of him.</summary>
    static IEnumerable<string> Rewards()
    {
        // Each resource keeps the name of its source, which serves the messages and also decides
        // which ones the last check below looks at.
        List<(string from, Resource item)> all =
        [
            .. Of("track", allRoadmaps.SelectMany(roadmap => roadmap.sprint_tracks), track => track.first_reward),
            .. Of("trade", content.trades, trade => [.. trade.reward ?? [], .. trade.periodic_reward ?? []]),
            .. Of("season", content.seasonRewards, reward => reward.resources), .. Of("day", content.dailyChain, step => step.resources),
            .. Of("quest", content.dailyQuests, quest => quest.rewards),
            .. Of("level quest", content.levelQuests, quest => [.. quest.rewards, .. quest.consolationPrize]),
            .. Of("chain", content.legendaryChains.SelectMany(static chain => chain.legendaryChainEntries), entry => [entry.reward]),
            .. Of("welcome", content.welcomeRewards, reward => reward.rewards),
            .. Of("code", content.redeemCodes.Values, reward => reward.rewards), .. Of("moment", content.moments, moment => moment.rewards),
        ];
        foreach (var (from, item) in all)
        {
            if (item.amount < 1) yield return $"{from}: nothing of {item.type}";
            if (item is CyclistResource { cyclist: var rider } && !IsSound(rider)) yield return $"{from}: {rider.name}";
            // A single gift may fill at most half of the maximum, which leaves room for energy
            // that the player has already.
            if (item.type == ResourceType.energy && item.amount > game.max_energy_reward / 2)
                yield return $"{from}: more energy than there is room for";
            // Compares two yes-or-no answers, so it works both ways: these three types must carry
            // a time, and no other type may.
            if (item is TemporaryResource
                != (item.type is ResourceType.power or ResourceType.event_tokens_multiplier or ResourceType.early_access_event))
                yield return $"{from}: {item.type} and its time";
            if (item is not (SimpleResource or CyclistResource)) yield return $"{from}: {item.type} can't be given";
        }
        // The resources of seasons, days and quests travel as type and amount only.
        foreach (var (from, item) in all)
            if (from is "season" or "day" or "quest" && item.GetType() != typeof(SimpleResource))
                yield return $"{from}: {item.type} loses its details";

        // Joins the lists of many entries and labels each item. An entry whose list is null adds
        // nothing.
        static IEnumerable<(string, Resource)> Of<T>(string from, IEnumerable<T> list, Func<T, List<Resource>?> rewards) =>
            list.SelectMany(entry => rewards(entry) ?? []).Select(item => (from, item));
    }

    /// <summary>
    /// The highest tier must be a valid index into the costs by tier: with 6 costs it may be 5 at
    /// most. Beyond that the level must suit the tier, the power may not lie below its base, face
    /// and country must be known, and no skill id may occur twice.
    /// </summary>
    static bool IsSound(CyclistDb rider) => rider.tier <= rider.max_tier && rider.max_tier < game.cyclist_tier_base_costs.Count
        && rider.level <= CyclistRules.MaxLevel(rider.tier)
        && rider.base_power > 0 && rider.power >= rider.base_power && rider.face_composition[0] is >= 0 and < Faces.Count
            && Countries.GetCountryDefByIso3(rider.country, false) != null
        && rider.skills!.TrueForAll(skill => content.skillByType.ContainsKey(skill.type)) && rider.skills.Select(skill => skill.id_skill)
            .Distinct().Count() == rider.skills.Count;

    /// <summary>
    /// Checks how each trade is paid for, then the places in the content that refer to trades by id
    /// or rely on their number.
    /// </summary>
    static IEnumerable<string> Trades()
    {
        var trades = content.trades;
        if (trades.Select(trade => trade.id).Distinct().Count() != trades.Count) yield return "two trades with the same id";
        // Trades without a store id are left out first, or they would form one group and look like
        // doubles. Only the first double is reported.
        if (trades.Where(trade => trade.store_id != null).GroupBy(trade => trade.store_id)
            .FirstOrDefault(same => same.Count() > 1) is { } twice) yield return $"{twice.Key} is sold twice";
        // Together with the parsing of each trade's type below, this ties both sides: a type needs
        // a trade, and a trade needs a known type.
        foreach (var type in Enum.GetValues<TradeType>().Except([TradeType.NONE]))
            if (!trades.Exists(trade => trade.type == $"{type}")) yield return $"no trade of type {type}";
        // Trades of these types may have no cost, no ad and no store id. The others need at least
        // one of the three.
        string[] free = ["MINIGAME", "EMAIL_PROTECT_ACCOUNT", "SOCIALS"];
        foreach (var trade in trades)
        {
            if (!Enum.TryParse<TradeType>(trade.type, out _)) yield return $"{trade.id} has the type {trade.type}";
            if (trade.cost is not { Count: > 0 } && trade.cost_ad < 1 && trade.store_id == null && !free.Contains(trade.type))
                yield return $"{trade.id} can't be taken";
            if (trade.store_id != null && trade.cost_ad > 0) yield return $"{trade.id}: the ad wins over the store";
            // A limit per interval needs an interval above 0. Both null and 0 are reported.
            if (trade.ad_limit_per_interval != null && trade.ad_reset_interval_in_seconds is not > 0)
                yield return $"{trade.id}: the limit never holds";
        }
        // These trades are only the way to pay, as the chain, the sprint or the billboard says
        // what the player gets. So they need a store id and must have no reward of their own.
        // OfType drops entries without a trade, and an id that isn't found is reported as well.
        foreach (var id in content.legendaryChains.SelectMany(static chain => chain.legendaryChainEntries)
            .Select(entry => entry.tradeId).OfType<int>()
            .Concat(game.bonus_minigame.premium_trades)
            .Concat(content.roadmaps.SelectMany(roadmap => roadmap.bonus_minigame_commercial_places ?? [])
                .Select(place => place.premium_trade_id)))
            if (trades.Find(trade => trade.id == id) is not { store_id: not null, reward: null or [] })
                yield return $"trade {id} sells what something else gives";
        // Skipping the wait for a reward of 10 gems may cost 10, but not 11.
        foreach (var truck in content.deliveries)
            if (truck is { canSpeedUp: true, reward_type: ResourceType.gems }
                && DeliveryRules.SpeedUp(game, TimeSpan.FromSeconds(truck.costTimeSeconds)) > truck.rewardAmount)
                yield return $"delivery {truck.id} sells gems for more gems";
        if (trades.Count(trade => trade.retention_days > 0) != 1
            || trades.Count(trade => trade.cost_ad > 0 && trade.reward!.Exists(item => item.type == ResourceType.energy)) != 1)
            yield return "the game serves exactly one trade for every day, and one for energy by ads";
        // Tracks, premium trades and downgrade times belong together tier by tier, so the three
        // lists must be equally long. If the roadmap isn't found, its count is null, differs from
        // the number and is reported.
        var bonus = content.roadmaps.Find(roadmap => roadmap.id == game.bonus_minigame.roadmap_id);
        if (bonus?.sprint_tracks.Count != game.bonus_minigame.premium_trades.Count
            || game.bonus_minigame.downgrade_times.Count != game.bonus_minigame.premium_trades.Count)
            yield return "tiers of the sponsored sprint";
    }

    static IEnumerable<string> Seasons()
    {
        var rewards = content.seasonRewards.Select(reward => reward.id).ToHashSet();
        foreach (var season in content.seasons)
        {
            // The four lists run beside the objectives: the entry at one position is the reward
            // for the objective at the same position. So the lengths must agree and each id must
            // exist.
            foreach (var list in new[] { season.rewards_free, season.rewards_classic, season.rewards_tour, season.rewards_premium })
                if (list.Length != season.objectives.Length || !list.All(rewards.Contains))
                    yield return $"{season.seasonObjectiveType.type}: rewards";
            if (!season.objectives.SequenceEqual(season.objectives.Distinct().Order()))
                yield return $"{season.seasonObjectiveType.type}: objectives";
            // The last tier has to end at the last objective. Costs are written as amounts of 0 or
            // below, so a positive one would be a gift.
            if (season.tiers[^1].level != season.objectives.Length || season.tiers.SelectMany(tier => tier.cost)
                .Any(item => item.amount > 0)) yield return "tiers of a season";
            if (!Enum.TryParse<SeasonObjectiveType>(season.seasonObjectiveType.type, out _)) yield return season.seasonObjectiveType.type;
        }
        // The free list may hold only rewards of type "resources"; other types belong to the lists
        // that are paid for.
        if (content.seasons.Any(season =>
            season.rewards_free.Any(id =>
            content.seasonRewards.Find(reward => reward.id == id)!.type != "resources"))) yield return "a free perk";
        if (!content.legendaryChains.TrueForAll(static chain => chain.legendaryChainEntries.Select(entry => entry.order)
            .SequenceEqual(Enumerable.Range(1, chain.legendaryChainEntries.Count))))
            yield return "order of the legendary chain";
    }

    static IEnumerable<string> ResearchTree()
    {
        // The number of groups is fixed here, so adding or removing one means changing it.
        if (content.techGroups.Select(group => group.type).Distinct().Count() != 8) yield return "groups";
        foreach (var group in content.techGroups)
            if (group.unlockCostGems < 1) yield return $"{group.label}: a price of 0 is forgotten";
        foreach (var tech in content.techTree)
        {
            // A tech without a parent is a root. Otherwise the parent must exist, be in the same
            // group and have a smaller y, which also rules out circles.
            if (tech.parentId is { } id
                && !(content.techById.TryGetValue(id, out var parent) && parent.tech_group_type == tech.tech_group_type
                && parent.y < tech.y))
                yield return $"{tech.label} hangs in the air";
            // Reported if x is outside 0 to 4, if there is a price neither in gold nor in tech
            // points, or if unlocking costs less than one gem. The "and" binds before the "or", so
            // tech points matter only where gold is missing.
            if (tech.x is < 0 or > 4 || !(tech.cost_gold > 0) && tech.cost_tech_points == null || tech.unlock_cost_gems < 1)
                yield return tech.label;
        }
        // Only the types that can have points need a definition, as the filter below picks them.
        foreach (var type in SkillPointsTypes())
            if (!content.skillByType.ContainsKey(type)) yield return $"{type}";
        // The bonus must be at least 1 and must grow from its minimum to its maximum.
        foreach (var skill in content.skills)
            if (skill.tierBonusMin < 1 || skill.tierBonusMax <= skill.tierBonusMin) yield return skill.name;
    }

    static IEnumerable<SkillType> SkillPointsTypes() => Enum.GetValues<SkillType>().Where(SkillPointRules.HasPoints);

    static IEnumerable<string> Clubs()
    {
        // NONE is no effect and needs no rows. For any other type without rows, reading the first
        // row throws and fails the rule.
        foreach (var type in Enum.GetValues<ClubUpgradeEffectType>().Except([ClubUpgradeEffectType.NONE]))
        {
            var levels = content.clubUpgrades.FindAll(row => row.type == type);
            // The rows must be listed from level 1 to the maximum given in the first of them, and
            // no two levels may have the same value, or an upgrade would change nothing.
            if (!levels.Select(row => row.level).SequenceEqual(Enumerable.Range(1, levels[0].maxLevel))
                || levels.DistinctBy(row => row.value).Count() < levels.Count) yield return $"{type}";
        }
        if (content.clubBenefits.Select(benefit => benefit.type).Distinct().Count() != 9
            || content.cvcBoosters.Select(booster => booster.type).Distinct().Count() != 5) yield return "benefits and boosters";
        // Each league needs one reward per place in its group. Keys count from 0, so with 5
        // leagues the highest is 4, for the coins as well.
        var leagues = game.cvc.roundPlacementRewards;
        foreach (var rewards in leagues.Concat(game.cvc.clubCoinsPlacementReward))
            if (rewards.Value.Count != game.cvc.clubsInLeagueGroup || rewards.Key >= leagues.Count)
                yield return $"rewards of league {rewards.Key}";
        // If the tasks give 900 points at most, a last chest at 900 can be opened, one at 901
        // never.
        if (game.club.chestDefinitions[^1].clubPointsRequired > game.club.objectiveDefinitions.Sum(task => task.maxClubPoints))
            yield return "the last chest can't be reached";
    }

    static IEnumerable<string> Pictures()
    {
        // Must come before the names of the scenes are read from the registry below.
        Engine.Registry.Add(typeof(Icons).Assembly);
        // Tracks may have no image of their own, so nulls are dropped there.
        var icons = content.trades.Select(trade => trade.icon).Concat(content.achievements.Select(achievement => achievement.icon))
            .Concat(content.deliveries.Select(truck => truck.pictureTruck))
            .Concat(allTracks.Select(track => track.layout!.image).OfType<string>())
            .Concat(allRoadmaps.SelectMany(road => new[] { road.cup_img, road.label_img, road.promo_img, road.roadmap_header_img }));
        // A banner is known by the file name in its address, without folder and ending.
        var banners = content.messages.banners.Select(banner => Path.GetFileNameWithoutExtension(banner.imageUrl));
        // Roads that aren't open may name scenes that don't exist yet.
        var scenes = allRoadmaps.Where(IsOpen).SelectMany(road => road.sprint_tracks).Select(track => track.engine_scene_name);
        // A stored picture counts as damaged if its content can't be read as an icon.
        var damaged = Backend.Pictures.all.Values.Where(static picture => IconText.Read(picture.content) == null)
            .Select(static picture => picture.name);
        // The complaints here are the bare names. An icon may come from either of two sources, and
        // a scene may also be the keyword for a random level.
        return damaged.Concat(icons.Where(name => !Icons.Exists(name) && !Backend.Pictures.all.ContainsKey(name)))
            .Concat(banners.Except(SponsorPictures.names))
            .Concat(scenes.Except([.. Engine.Registry.sceneNames, RaceStarter.RANDOM_LEVEL_KEYWORD]));
    }

    /// <summary>
    /// Whatever the files call a name, a title or the like is the key of a text that every language
    /// has. Only riders and tracks keep their names.
    /// </summary>
    static IEnumerable<string> Texts()
    {
        var assembly = typeof(GameContent).Assembly;
        // Goes through the embedded files themselves and not through the loaded classes, so a new
        // file under Content/ is checked without an entry here.
        foreach (var file in assembly.GetManifestResourceNames()
            .Where(name => name.StartsWith("Content/") && !name.EndsWith("/others.json")))
        {
            // This local hides the shared content inside the loop; after the loop the name means
            // the shared one again.
            var content = JsonNode.Parse(assembly.GetManifestResourceStream(file)!,
                documentOptions: new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
            // The news are bare strings in a list, which the search for named members passes over,
            // so they are added by hand.
            foreach (var text in VisibleTexts(content, "")
                .Concat(file == "Content/messages.json" ? content!["news"]!.AsArray().Select(news => $"{news}") : []))
                foreach (var language in LanguagePacks.names.Keys.Where(language => LanguagePacks.Get(language)![text] == null))
                    yield return $"{file}, {language}: {text}";
        }
        // Nobody outside the game can tell a player the codes.
        foreach (var code in content.redeemCodes.Keys.Where(
            static code => !content.messages.letters.Exists(letter => LanguagePacks.Get("en")![letter.message]!.Contains(code))))
            yield return $"{code} is told nowhere";
        // These texts are looked up in English only.
        foreach (var text in game.camp_cave_message_texts.messages.Where(text => LanguagePacks.Get("en")![text] == null)) yield return text;
    }

    static readonly string[] visible =
        ["name", "label", "labelTruck", "title", "message", "messageBelowImage", "info", "description", "text"];

    /// <summary>
    /// The parent is the name of the member that holds the record, and lists hand it on unchanged.
    /// So a record in the list "sprint_tracks" has its name skipped, while its label is still
    /// checked. Empty texts, nulls and bare strings in lists yield nothing.
    /// </summary>
    static IEnumerable<string> VisibleTexts(JsonNode? node, string parent) => node switch
    {
        JsonArray list => list.SelectMany(item => VisibleTexts(item, parent)),
        JsonObject record => record.SelectMany(member => member.Value is not JsonValue value ? VisibleTexts(member.Value, member.Key)
            : visible.Contains(member.Key) && !(member.Key == "name" && parent is ("sprint_tracks" or "super_tracks" or "cyclist"))
                && $"{value}" != "" ? [$"{value}"] : []),
        _ => [],
    };

    /// <summary>Whenever the game is played, there is a season, a chain and an event.</summary>
    static IEnumerable<string> Dates()
    {
        // Covers more than a year. The hour moves along with the day, so changes are not only met
        // at noon: day 1 is looked at 13:00, day 11 at 23:00, and day 12 falls on the next
        // midnight.
        for (var day = 0; day < 400; day++)
        {
            var time = now.AddDays(day).AddHours(day % 24);
            // The start belongs to a season, the end doesn't, so neighbours can meet without a gap
            // or an overlap.
            if (!(content.Season(time).dateStart <= time && time < content.Season(time).dateEnd)) yield return $"season at {time}";
            if (!content.LegendaryChain(time).IsActive(time)) yield return $"chain at {time}";
            // Exactly one, so both a gap between events and two at once are reported.
            if (content.Roadmaps(time).Count(roadmap => roadmap.startTime <= time && time < roadmap.endTime) != 1)
                yield return $"event at {time}";
            // News that have run out and letters from the future must not be shown.
            if (!content.FlashNews(time).TrueForAll(news => news.endTime > time) || !content.Inbox(time)
                .TrueForAll(letter => letter.timestamp <= time)) yield return $"news at {time}";
        }
    }
}
