/*
 * Makes the content that ModelBench writes to a file and reads back. Fill gives an object values
 * by reflection, all derived from a seed, and Many repeats a maker over a range of numbers. The
 * Make methods start from these and then overwrite what has to fit together: ids, references
 * between tracks, and conditions. Whoever changes an id scheme here has to change what refers to
 * it as well.
 */
using System.Collections;
using System.Reflection;
using GameCoreEngine;

/// <summary>What the server answers at the start of the game.</summary>
class StartAnswers
{
    /// <summary>
    /// Field names double as the JSON keys: ModelBench.Bind looks for "session", "definitions" and
    /// so on.
    /// </summary>
    public SessionStartResponse session;
    public DefinitionsMultiResponse definitions;
    public List<UpgradeTypedDef> upgrades;
    public List<TradeDef> trades;
    public RecordDbsMultiResponse records;
    public SeasonPassDb seasonPass;
}

/// <summary>Made-up content in the amounts of a full game: every field has a value, and what refers to something finds it.</summary>
static class ModelContent
{
    /// <summary>
    /// 8 roadmaps of 40 tracks make 320 sprint tracks. A roadmap's tracks are numbered within its
    /// own thousand, so TracksOfEach must stay below 1,000.
    /// </summary>
    const int Roadmaps = 8, TracksOfEach = 40, Trades = 300;

    public static StartAnswers Make() => new()
    {
        session = new() { id = 1, user = MakeUser() },
        definitions = MakeDefinitions(),
        upgrades = MakeUpgrades(),
        trades = Many(Trades, MakeTrade),
        records = new()
        {
            techGroup = [new() { type = TechGroupType.CHAIN }],
            techTree = Many(40, i => new TechTreeRecordDb { techTreeId = i, level = 2 }),
            delivery = [],
            skillPoints = Fill<SkillPointsDb>(3),
            pvpTeam = Fill<PvpTeamDb>(3),
            handTutorials = [],
            minigameRewards = [],
        },
        seasonPass = new() { id = 1 },
    };

    static UserDb MakeUser()
    {
        // Fill puts just two entries into a list, so the lists that matter for the amount are
        // replaced below by longer ones, and others by empty ones.
        var user = Fill<UserDb>(5);
        user.tutorial_state = 7;
        user.cyclists = Many(25, i => MakeRider(i));
        user.club!.clubMembers = Many(25,
            i => new ClubMemberDb { id = i, user_id = $"member {i}", user = new() { name = $"Member {i}" }, objective_status = [1, 2, 3] });
        // Types 1 to 6, the same as those of the merge items in MakeDefinitions, so that each item
        // finds its definition.
        user.userMergeItems = Many(6, i => new MergeItemDb { merge_item_id = (ResourceType)(i + 1), level = i, amount = 2 });
        user.activeTrades = [];
        user.ad_trades_claimed_per_interval = [];
        return user;
    }

    static CyclistDb MakeRider(int id)
    {
        // The number is also the seed, so numeric fields of the rider take it as their value, as
        // long as it is below 100.
        var rider = Fill<CyclistDb>(id);
        rider.status = CyclistRecruitState.TeamMember;
        rider.tier = rider.max_tier = 1;
        rider.skills = [new() { id_skill = 1, type = SkillType.EXPERT, strength = 3, level = 2 }];
        return rider;
    }

    static DefinitionsMultiResponse MakeDefinitions()
    {
        // Leaves out NONE and the types with names of 14 letters or more. The definitions of
        // skills and of their types are both made from this one list, so they agree.
        SkillType[] skills = [.. Enum.GetValues<SkillType>().Where(type => type.ToString().Length < 14 && type != SkillType.NONE)];
        // Four super tracks go to each roadmap, and each requires an existing sprint track. For i
        // = 5 that is 1 * 1000 + 1000 + 1 * 9 + 1 = 2010, track 10 of roadmap 2. The offsets are
        // 1, 10, 19 and 28, so they need at least 29 tracks in a roadmap. Their own ids start at
        // 10,000, above the last sprint track, 8039.
        return new()
        {
            roadmaps = Many(Roadmaps, MakeRoadmap, from: 1),
            superTracks = Many(Roadmaps * 4, i => MakeTrack(Fill<SuperTrackDef>(i), 10_000 + i, i / 4 * 1000 + 1000 + i % 4 * 9 + 1)),
            game = MakeGame(),
            skillType = [.. skills.Select(type => new TypeDef<SkillType> { type = type, description = "A skill of a rider" })],
            skill = [.. skills.Select(
                (type, i) => { var def = Fill<SkillDef>(i); def.skillType = new() { type = type, description = "x" }; return def; })],
            achievement = [.. Enum.GetNames<AchievementType>().Select(MakeAchievement)],
            dailyChain = Many(30, Fill<DailyChainDef>),
            season = Fill<SeasonDef>(1),
            seasonReward = Many(200, Fill<SeasonRewardDef>),
            mergeItem = Many(6, i => new MergeItemDef { reward_type = (ResourceType)(i + 1), maxLevel = 8, name = "Item", rarity = 1 }),
            levelUp = Many(200, i => new LevelUpDef { id = i, level = i + 2, reqXp = 100 * i + 100, gold = 100 * i }),
            techGroup = [.. Enum.GetValues<TechGroupType>().Select(type => new TechGroupDef { type = type, label = "Part" })],
            techTree = Many(160, MakeTech),
            delivery = Many(20, Fill<DeliveryDef>),
            legendaryChain = Fill<LegendaryChainDef>(1),
            cvcBoosters = Many(5, Fill<CvcBoosterDef>),
            clubUpgrades = Many(60,
                i => { var def = Fill<ClubUpgradeDef>(i); def.effectType = ((ClubUpgradeEffectType)(i % 4 + 1)).ToString(); return def; }),
            clubBenefits = Many(9,
                i => { var def = Fill<ClubBenefitDef>(i); def.effectType = ((ClubBenefitEffectType)(i + 1)).ToString(); return def; }),
            dynamicBanners = Many(60, Fill<DynamicBannerDef>),
        };
    }

    static GameDef MakeGame()
    {
        var game = Fill<GameDef>(5);
        // Six entries instead of the two that Fill would give, rising by 100.
        game.cyclist_tier_base_costs = [0, 100, 200, 300, 400, 500];
        return game;
    }

    static RoadmapDef MakeRoadmap(int id)
    {
        var roadmap = Fill<RoadmapDef>(id);
        // Undoes what Fill put in: no track is required, no time limits the roadmap, and super
        // tracks are listed apart from it.
        roadmap.required_track_id = 0;
        roadmap.startTime = roadmap.endTime = null;
        roadmap.super_tracks = null;
        roadmap.sprint_tracks = Many(TracksOfEach, i =>
        {
            // Each track requires the one before it, and the first none. In roadmap 3, track 3000
            // stands open, and 3007 requires 3006.
            var track = MakeTrack(Fill<SprintTrackDef>(i), id * 1000 + i, i == 0 ? null : id * 1000 + i - 1);
            track.optionalTrackId = null;
            track.unlockCost = null;
            return track;
        });
        return roadmap;
    }

    static T MakeTrack<T>(T track, int id, int? required) where T : TrackDef
    {
        (track.id, track.requiredTrackId) = (id, required);
        (track.power, track.min_power, track.slot_req_levels, track.visibleFrom) = (500, 100, "1,1,5,0", null);
        // The track that came in is changed and returned, in its own type, so the call can stand
        // inside an initializer.
        return track;
    }

    static AchievementDef MakeAchievement(string type) =>
        new() { name = type, values = [10, 100, 1000, 10_000], icon = type,
            gameAchievementType = new() { type = type, description = "An achievement" } };

    static TechTreeDef MakeTech(int id)
    {
        // One long chain: tech 0 has no parent, and tech 7 hangs on 6. The skill types go round
        // from 1 to 25, so tech 25 has type 1 again.
        var tech = Fill<TechTreeDef>(id);
        (tech.id, tech.skill_type, tech.value2, tech.parentId) = (id, (SkillType)(id % 25 + 1), null, id == 0 ? null : id - 1);
        return tech;
    }

    /// <summary>
    /// Each type gets levels 1 to 25 with ids 0 to 24, so an id is unique within its type only. The
    /// first level costs nothing, the last 24,000.
    /// </summary>
    static List<UpgradeTypedDef> MakeUpgrades() => [.. Enum.GetValues<UpgradeTypedDef.UpgradeType>().SelectMany(type => Many(25, level =>
        new UpgradeTypedDef { id = level, level = (short)(level + 1), costGold = 1000 * level, type = type, value = 1,
            description = "A level" }))];

    static TradeDef MakeTrade(int id)
    {
        var trade = Fill<TradeDef>(id);
        (trade.id, trade.type, trade.endsAt, trade.isSpecialForUser) = (id, nameof(TradeType.RESOURCE), null, false);
        // Every twentieth trade keeps the record Fill made, 15 of the 300.
        if (id % 20 != 0) trade.record = null;
        // The conditions vary with the id, so that different kinds are asked. Trade 9 wants level
        // 1 and a current trade with id 9; trade 10 wants level 2 and either no payment for trade
        // 10 or weekday 3.
        trade.show_condition =
        [
            $"$.player[?(@.level >= {id % 8})]",
            id % 3 == 0 ? $"$.currentTrade[?(@.id_trade == {id})]"
                : $"!$.payments[?(@.id_trade == {id})] OR $.date[?(@.dayOfWeek == {id % 7})]",
        ];
        return trade;
    }

    /// <summary>
    /// The maker gets the number itself, starting at from. Roadmaps start at 1, because 0 stands
    /// for no required track there.
    /// </summary>
    static List<T> Many<T>(int count, Func<int, T> make, int from = 0) => [.. Enumerable.Range(from, count).Select(make)];

    /// <summary>
    /// Starts at depth 0. The same seed gives the same values, but for temporary resources, which
    /// count from the present time.
    /// </summary>
    static T Fill<T>(int seed) => (T)Fill(typeof(T), seed, 0)!;

    /// <summary>Records hold records: a few levels down nothing new comes.</summary>
    static object? Fill(Type type, int seed, int depth)
    {
        // A nullable field is treated as its inner type, so it gets a value and not null.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return $"some text {seed}";
        // One minute for each step of the seed, so 90 is half past one in the morning. UTC keeps
        // it independent of the machine's zone.
        if (type == typeof(DateTime)) return new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc).AddMinutes(seed);
        if (type.IsEnum) return Enum.GetValues(type).GetValue(0);
        // The remainder keeps the number small enough for a byte: seed 250 gives 50. Flags are all
        // false.
        if (type.IsPrimitive) return type == typeof(bool) ? false : Convert.ChangeType(seed % 100, type);
        if (type == typeof(Resource)) return new SimpleResource(ResourceType.gold, seed + 1);
        // Ends a day from now, so it does not run out while the bench is at work.
        if (type == typeof(TemporaryResource)) return new TemporaryResource(ResourceType.power, DateTime.UtcNow.AddDays(1), seed);
        // Stops records that hold each other from going on without end. Simple values are dealt
        // with above, so they are still filled at the last level.
        if (depth > 3) return null;
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, 2);
            // Neighbours get seeds one apart, so the two elements differ where their type depends
            // on the seed.
            for (var i = 0; i < array.Length; i++) array.SetValue(Fill(type.GetElementType()!, seed + i, depth + 1), i);
            return array;
        }
        // Interfaces and types without a public parameterless constructor stay null. Set into a
        // field of a value type, null leaves its default.
        if (type.GetConstructor(Type.EmptyTypes) == null) return null;
        var made = Activator.CreateInstance(type)!;
        // A list gets two elements, a dictionary stays empty, and other objects have their public
        // fields filled one level deeper. Properties and read-only fields keep what the
        // constructor gave them.
        if (made is IList list)
            for (var i = 0; i < 2; i++) list.Add(Fill(type.GetGenericArguments()[0], seed + i, depth + 1));
        else if (made is not IDictionary)
            foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
                if (!field.IsInitOnly) field.SetValue(made, Fill(field.FieldType, seed, depth + 1));
        return made;
    }
}
