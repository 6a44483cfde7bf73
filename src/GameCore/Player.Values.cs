/*
 * Gives the game one place to read and write the player's row, so most getters simply pass on what
 * playerDb holds. Writes differ: resources go through SetResource, counters through SetCounter
 * with their achievement type, and a few values such as the levels, the country and the season
 * pass through methods of their own. The remaining setters write straight to the row and raise no
 * event here, so their callers must tell whoever shows the value. Limits are computed anew on
 * every read from the definitions, which must be loaded by then.
 */
namespace GameCoreEngine;

/// <summary>The player's values, over his row. Writing a resource or a counter of the achievements reports it.</summary>
public partial class Player
{
    /// <summary>Made anew on every read; the ones that the game works with stand in Cyclists.</summary>
    public List<Cyclist> allCyclists => playerDb.cyclists.ConvertAll(row => new Cyclist(row));
    /// <summary>
    /// The row's own list, so adding or removing here changes the row, unlike with the list of
    /// allCyclists.
    /// </summary>
    public List<CyclistDb> cyclistsDb => playerDb.cyclists;
    /// <summary>
    /// Needs the world map to be built already, while hasEvent answers false without one.
    /// </summary>
    public HashSet<int> finishedTracks => Worldmap.instance.GetCompletedTracks();
    /// <summary>
    /// Null without a club, without a list of members, or where the player isn't in that list. It
    /// is searched on every read, so keep the result when using it repeatedly.
    /// </summary>
    public ClubMemberDb? clubMember => playerDb.club?.clubMembers?.Find(member => member.user_id == id_user);
    /// <summary>
    /// Kept in a field beside the row. Writing a pass with the same id keeps the claims and reports
    /// moved energy limits; seasonPassChanged is raised only when the id differs.
    /// </summary>
    public SeasonPassDb currentSeasonPass { get => _currentSeasonPass; set => SetSeasonPass(value); }
    /// <summary>
    /// As with the other resources, the value handed over is the new total and not the gain: adding
    /// 50 to 100 passes 150.
    /// </summary>
    public int gold { get => playerDb.gold; set => SetResource(ResourceType.gold, value); }
    public int gems { get => playerDb.gems; set => SetResource(ResourceType.gems, value); }
    public int energy { get => playerDb.energy; set => SetResource(ResourceType.energy, value); }
    /// <summary>
    /// Counts within the current level. CheckForLevelUp subtracts what each level costs, so 130
    /// with a cost of 100 leaves 30 and one level more.
    /// </summary>
    public int experience { get => playerDb.experience; set => SetResource(ResourceType.experience, value); }
    public int tier_upgraders { get => playerDb.tier_upgraders; set => SetResource(ResourceType.tier_upgraders, value); }
    public int tech_points { get => playerDb.tech_points; set => SetResource(ResourceType.tech_points, value); }
    /// <summary>
    /// The row's value alone. What temporary resources add comes from GetTemporaryResourceAmount.
    /// </summary>
    public int power { get => playerDb.power; set => SetResource(ResourceType.power, value); }
    public int refreshers { get => playerDb.refreshers; set => SetResource(ResourceType.refreshers, value); }
    public int refreshersEpic { get => playerDb.refreshers_epic; set => SetResource(ResourceType.refreshers_epic, value); }
    /// <summary>
    /// Reports the difference, so going from 7 to 9 raises levelChanged with 2, and writing the
    /// same level does nothing. The reward isn't given here: LevelUp draws it and hands it to
    /// leveledUp.
    /// </summary>
    public int level { get => playerDb.level; set => SetLevel(value); }
    public int event_tokens { get => playerDb.event_tokens; set => SetResource(ResourceType.event_tokens, value); }
    public int shards { get => playerDb.shards; set => SetResource(ResourceType.shards, value); }
    public int club_coins { get => playerDb.club_coins; set => SetResource(ResourceType.club_coins, value); }
    /// <summary>
    /// Follows the season pass at once, as nothing is stored. When a pass moves its extra cap from
    /// 20 to 50, SetSeasonPass reports the 30 between them.
    /// </summary>
    public int totalMaxEnergy => EnergyRules.Max(Defs.game, currentSeasonPass);
    public int totalMaxEnergyReward => EnergyRules.MaxByReward(Defs.game, currentSeasonPass);
    /// <summary>
    /// The second kind of energy has limits of its own, and a change of them is reported by
    /// totalMaxEnergyChampChanged.
    /// </summary>
    public int totalMaxEnergyChamp => EnergyRules.MaxChamp(Defs.game, currentSeasonPass);
    public int totalMaxEnergyChampReward => EnergyRules.MaxChampByReward(Defs.game, currentSeasonPass);
    /// <summary>
    /// Can't be set from here. SaveTrackPlayed raises it to the power of a race where that is
    /// higher, so a weaker race doesn't lower it.
    /// </summary>
    public int highest_power => playerDb.highest_power;
    /// <summary>One runs that he can reach and is strong enough for. Offers ask for this by its name.</summary>
    public bool hasEvent => Worldmap.instance?.roadmaps.Exists(road => road.isEvent && road.IsAvailable() && road.allTracks.Count >= 3
        && road.allTracks[2].minPower <= highest_power) == true;
    /// <summary>
    /// Written as given, without a comparison, so the caller has to see to it that the value
    /// doesn't fall.
    /// </summary>
    public int highest_permanent_power { get => playerDb.highest_permanent_power; set => playerDb.highest_permanent_power = value; }
    /// <summary>
    /// Reports the new level itself and not the difference, unlike level, and stays silent when
    /// nothing changes.
    /// </summary>
    public int level_camp { get => playerDb.level_camp; set => SetLevelCamp(value); }
    /// <summary>
    /// Raises no event, but the capacity of the merge board is computed from it on every read and
    /// so follows at once.
    /// </summary>
    public int level_merge { get => playerDb.level_merge; set => playerDb.level_merge = value; }
    /// <summary>
    /// Raises its event even when the same level is written again, so handlers must bear a
    /// repetition.
    /// </summary>
    public int level_recruitment { get => playerDb.level_recruitment; set => SetLevelRecruitment(value); }
    public int level_roadmap { get => playerDb.level_roadmap; set => playerDb.level_roadmap = value; }
    public int level_gym { get => playerDb.level_gym; set => playerDb.level_gym = value; }
    /// <summary>
    /// A short: the sum of it and 1 is an int and needs a cast, while the increment operator works
    /// without one.
    /// </summary>
    public short level_techtree { get => playerDb.level_techtree; set => playerDb.level_techtree = value; }
    public DateTime timestamp_daily_reward { get => playerDb.timestamp_daily_reward; set => playerDb.timestamp_daily_reward = value; }
    public int daily_chain_day { get => playerDb.daily_chain_day; set => playerDb.daily_chain_day = value; }
    public DateTime timestamp_new_recruits { get => playerDb.timestamp_new_recruits; set => playerDb.timestamp_new_recruits = value; }
    public int camp_items_claimed { get => playerDb.camp_items_claimed; set => playerDb.camp_items_claimed = value; }
    public int camp_items_now_spawned { get => playerDb.camp_items_now_spawned; set => playerDb.camp_items_now_spawned = value; }
    public DateTime timestamp_camp_item_spawned
    {
        get => playerDb.timestamp_camp_item_spawned;
        set => playerDb.timestamp_camp_item_spawned = value;
    }
    /// <summary>
    /// A set of flags, one bit for each finished step. Ask through IsTutorialComplete and write
    /// through SetTutorialComplete, which adds bits and leaves the others standing.
    /// </summary>
    public int tutorial_state => playerDb.tutorial_state;
    public bool gd_tester => playerDb.gd_tester;
    public bool tester => playerDb.tester;
    public DateTime time_energy_produced { get => playerDb.time_energy_produced; set => playerDb.time_energy_produced = value; }
    /// <summary>
    /// Independent of rewarded_videos_in_utcday: writing the date doesn't reset that count, so
    /// whoever begins a new day has to set both.
    /// </summary>
    public DateTime last_rewarded_video_datestamp
    {
        get => playerDb.last_rewarded_video_datestamp;
        set => playerDb.last_rewarded_video_datestamp = value;
    }
    public int rewarded_videos_in_utcday { get => playerDb.rewarded_videos_in_utcday; set => playerDb.rewarded_videos_in_utcday = value; }
    public short tech_bike_count { get => playerDb.tech_bike_count; set => playerDb.tech_bike_count = value; }
    /// <summary>
    /// Null for a player without a club; clubMember is looked up in it, so replacing the club
    /// changes that answer too.
    /// </summary>
    public ClubDb? club { get => playerDb.club; set => playerDb.club = value; }
    /// <summary>
    /// There is no setter, so claims are noted by changing the entries of the row's own list.
    /// </summary>
    public List<bool> claimed_club_chests => playerDb.claimed_club_chests;
    public List<CvcBoosterDb> cvcBoosters => playerDb.cvcBoosters;
    /// <summary>
    /// Goes through SetCountry, so don't write the row directly, although the name a little further
    /// down is a plain write.
    /// </summary>
    public string country { get => playerDb.country; set => SetCountry(value); }
    /// <summary>
    /// Videos watched for merging have their own count and date, apart from the general ones above;
    /// one pair doesn't move the other.
    /// </summary>
    public int rewarded_videos_merge_in_utcday
    {
        get => playerDb.rewarded_videos_merge_in_utcday;
        set => playerDb.rewarded_videos_merge_in_utcday = value;
    }
    public DateTime last_rewarded_video_merge_datestamp
    {
        get => playerDb.last_rewarded_video_merge_datestamp;
        set => playerDb.last_rewarded_video_merge_datestamp = value;
    }
    /// <summary>
    /// A third pair of count and date, for new prospects, again separate from the other two.
    /// </summary>
    public int rewarded_videos_new_prospects_in_utcday
    {
        get => playerDb.rewarded_videos_new_prospects_in_utcday;
        set => playerDb.rewarded_videos_new_prospects_in_utcday = value;
    }
    public DateTime last_rewarded_video_new_prospects_datestamp
    {
        get => playerDb.last_rewarded_video_new_prospects_datestamp;
        set => playerDb.last_rewarded_video_new_prospects_datestamp = value;
    }
    public int extra_gym_slots { get => playerDb.extra_gym_slots; set => playerDb.extra_gym_slots = value; }
    /// <summary>
    /// A resource apart from energy, with its own limits in totalMaxEnergyChamp and its own
    /// production time below.
    /// </summary>
    public int energy_champ { get => playerDb.energy_champ; set => SetResource(ResourceType.energy_champ, value); }
    public DateTime time_energy_champ_produced
    {
        get => playerDb.time_energy_champ_produced;
        set => playerDb.time_energy_champ_produced = value;
    }
    /// <summary>
    /// Can be null, so readers have to check before they ask for progress.
    /// </summary>
    public LegendaryChainDb? legendaryChainProgress
    {
        get => playerDb.legendaryChainProgress;
        set => playerDb.legendaryChainProgress = value;
    }
    public List<AdTrade>? ad_trades_claimed_per_interval
    {
        get => playerDb.ad_trades_claimed_per_interval;
        set => playerDb.ad_trades_claimed_per_interval = value;
    }
    /// <summary>
    /// May still hold expired entries, so read amounts through GetTemporaryResources and its
    /// relatives. Replacing the list raises no events; a new resource goes through
    /// ApplyTemporaryResource, which does.
    /// </summary>
    public List<TemporaryResource> temporaryResources
    {
        get => playerDb.temporary_resources;
        set => playerDb.temporary_resources = value;
    }
    public int extra_trainer_slots { get => playerDb.extra_trainer_slots; set => playerDb.extra_trainer_slots = value; }
    public List<MedalDb> medals { get => playerDb.medals; set => playerDb.medals = value; }
    /// <summary>The row's, and those of this session.</summary>
    public HashSet<string> bonusMinigameCommercialPlacesIdsPlayed =>
        _bonusMinigameCommercialPlacesIdsPlayed ??= [.. playerDb.bonusMinigameCommercialPlacesIdsPlayed];
    public QuestForPlayerLevelDb? currentQuestForPlayerLevelProgress
    {
        get => playerDb.currentQuestForPlayerLevelProgress;
        set => playerDb.currentQuestForPlayerLevelProgress = value;
    }
    /// <summary>
    /// The row calls this list activeTrades; it isn't the list of the shop's trades that GameCore
    /// keeps.
    /// </summary>
    public List<SpecialTradeForUserDb> specialTradesForUser => playerDb.activeTrades;
    /// <summary>
    /// Flags, so several tests can be on at once. HasTest asks for one of them, and a comparison
    /// for equality would miss combinations.
    /// </summary>
    public AbTest a_b_testing => playerDb.a_b_testing;
    /// <summary>The first days of an account are without ads.</summary>
    public bool abTestNoAds => createdAt.AddDays(HasTest(AbTest.NoAds)
        ? Defs.game.a_b_test_config.daysDurationB
        : Defs.game.a_b_test_config.daysDurationA) > ServerTime.UtcNow;
    public bool abTestNoAudio => HasTest(AbTest.NoAudio);
    public bool has_reviewed => playerDb.has_reviewed;
    public List<UserEventStartPower> eventsStartPowers => playerDb.event_start_power;
    /// <summary>
    /// From here on, most values come in pairs: the counter reports to its achievement through
    /// SetCounter, and the value with _level added to its name is written without a report. Writing
    /// one doesn't change the other.
    /// </summary>
    public int camp_item_picker_level { get => playerDb.camp_item_picker_level; set => playerDb.camp_item_picker_level = value; }
    public int camp_item_picker { get => playerDb.camp_item_picker; set => SetCounter(AchievementType.camp_item_picker, value); }
    public int watch_ads_level { get => playerDb.watch_ads_level; set => playerDb.watch_ads_level = value; }
    public int watch_ads { get => playerDb.watch_ads; set => SetCounter(AchievementType.watch_ads, value); }
    public int pick_daily_rewards_level { get => playerDb.pick_daily_rewards_level; set => playerDb.pick_daily_rewards_level = value; }
    public int pick_daily_rewards { get => playerDb.pick_daily_rewards; set => SetCounter(AchievementType.pick_daily_rewards, value); }
    /// <summary>
    /// Goes with the counter cyclist_upgrade_level. The doubled word matters: the shorter name is
    /// the count, and writing to it reports to the achievement.
    /// </summary>
    public int cyclist_upgrade_level_level
    {
        get => playerDb.cyclist_upgrade_level_level;
        set => playerDb.cyclist_upgrade_level_level = value;
    }
    public int cyclist_upgrade_level
    {
        get => playerDb.cyclist_upgrade_level;
        set => SetCounter(AchievementType.cyclist_upgrade_level, value);
    }
    /// <summary>
    /// Goes with the counter cyclist_upgrade_tier and is no counter itself, so it is a plain write.
    /// </summary>
    public int cyclist_upgrade_tier_level
    {
        get => playerDb.cyclist_upgrade_tier_level;
        set => playerDb.cyclist_upgrade_tier_level = value;
    }
    public int cyclist_upgrade_tier
    {
        get => playerDb.cyclist_upgrade_tier;
        set => SetCounter(AchievementType.cyclist_upgrade_tier, value);
    }
    public int merge_basic_level { get => playerDb.merge_basic_level; set => playerDb.merge_basic_level = value; }
    public int merge_basic { get => playerDb.merge_basic; set => SetCounter(AchievementType.merge_basic, value); }
    public int merge_final_level { get => playerDb.merge_final_level; set => playerDb.merge_final_level = value; }
    public int merge_final { get => playerDb.merge_final; set => SetCounter(AchievementType.merge_final, value); }
    public int races_play_level { get => playerDb.races_play_level; set => playerDb.races_play_level = value; }
    public int races_play { get => playerDb.races_play; set => SetCounter(AchievementType.races_play, value); }
    public int races_simulate_level { get => playerDb.races_simulate_level; set => playerDb.races_simulate_level = value; }
    public int races_simulate { get => playerDb.races_simulate; set => SetCounter(AchievementType.races_simulate, value); }
    public int races_win_level { get => playerDb.races_win_level; set => playerDb.races_win_level = value; }
    public int races_win { get => playerDb.races_win; set => SetCounter(AchievementType.races_win, value); }
    public int races_lose_level { get => playerDb.races_lose_level; set => playerDb.races_lose_level = value; }
    public int races_lose { get => playerDb.races_lose; set => SetCounter(AchievementType.races_lose, value); }
    public int recruit_refresher_level { get => playerDb.recruit_refresher_level; set => playerDb.recruit_refresher_level = value; }
    public int recruit_refresher { get => playerDb.recruit_refresher; set => SetCounter(AchievementType.recruit_refresher, value); }
    public int recruit_buyer_level { get => playerDb.recruit_buyer_level; set => playerDb.recruit_buyer_level = value; }
    public int recruit_buyer { get => playerDb.recruit_buyer; set => SetCounter(AchievementType.recruit_buyer, value); }
    public int spend_resource_gold_level { get => playerDb.spend_resource_gold_level; set => playerDb.spend_resource_gold_level = value; }
    public int spend_resource_gold { get => playerDb.spend_resource_gold; set => SetCounter(AchievementType.spend_resource_gold, value); }
    public int spend_resource_gems_level { get => playerDb.spend_resource_gems_level; set => playerDb.spend_resource_gems_level = value; }
    public int spend_resource_gems { get => playerDb.spend_resource_gems; set => SetCounter(AchievementType.spend_resource_gems, value); }
    public int spend_resource_energy_level
    {
        get => playerDb.spend_resource_energy_level;
        set => playerDb.spend_resource_energy_level = value;
    }
    public int spend_resource_energy
    {
        get => playerDb.spend_resource_energy;
        set => SetCounter(AchievementType.spend_resource_energy, value);
    }
    public int buy_resource_energy_level { get => playerDb.buy_resource_energy_level; set => playerDb.buy_resource_energy_level = value; }
    public int buy_resource_energy { get => playerDb.buy_resource_energy; set => SetCounter(AchievementType.buy_resource_energy, value); }
    /// <summary>
    /// Has no partner with _level and isn't passed to SetCounter, so writing it reports nothing,
    /// unlike the spending of gold, gems and energy.
    /// </summary>
    public int spend_resource_refreshers { get => playerDb.spend_resource_refreshers; set => playerDb.spend_resource_refreshers = value; }
    /// <summary>
    /// Counted apart from the ordinary refreshers; spending one kind has to be added to its own
    /// counter by the caller.
    /// </summary>
    public int spend_resource_refreshers_epic
    {
        get => playerDb.spend_resource_refreshers_epic;
        set => playerDb.spend_resource_refreshers_epic = value;
    }
    public int play_time_level { get => playerDb.play_time_level; set => playerDb.play_time_level = value; }
    public int play_time { get => playerDb.play_time; set => SetCounter(AchievementType.play_time, value); }
    /// <summary>
    /// Goes with the counter city_upgrade and is separate from level_camp, which has its own event.
    /// </summary>
    public int city_upgrade_level { get => playerDb.city_upgrade_level; set => playerDb.city_upgrade_level = value; }
    public int city_upgrade { get => playerDb.city_upgrade; set => SetCounter(AchievementType.city_upgrade, value); }
    public int personal_trainer_level { get => playerDb.personal_trainer_level; set => playerDb.personal_trainer_level = value; }
    public int personal_trainer { get => playerDb.personal_trainer; set => SetCounter(AchievementType.personal_trainer, value); }
    public int track_singularity_level { get => playerDb.track_singularity_level; set => playerDb.track_singularity_level = value; }
    /// <summary>
    /// A record and not a sum: SaveTrackPlayed writes the wins of a single track when they exceed
    /// it. Tracks with 4 and 7 wins leave it at 7.
    /// </summary>
    public int track_singularity { get => playerDb.track_singularity; set => SetCounter(AchievementType.track_singularity, value); }
    public int techer_level { get => playerDb.techer_level; set => playerDb.techer_level = value; }
    /// <summary>
    /// The names part here: the achievement type is techer, and the partner value is techer_level.
    /// </summary>
    public int techs_researched { get => playerDb.techs_researched; set => SetCounter(AchievementType.techer, value); }
    public int season_claimer_level { get => playerDb.season_claimer_level; set => playerDb.season_claimer_level = value; }
    public int season_claimer { get => playerDb.season_claimer; set => SetCounter(AchievementType.season_claimer, value); }
    public int season_finisher_level { get => playerDb.season_finisher_level; set => playerDb.season_finisher_level = value; }
    public int season_finisher { get => playerDb.season_finisher; set => SetCounter(AchievementType.season_finisher, value); }
    public int tournament_arc_level { get => playerDb.tournament_arc_level; set => playerDb.tournament_arc_level = value; }
    public int tournament_arc { get => playerDb.tournament_arc; set => SetCounter(AchievementType.tournament_arc, value); }
    public int club_mvp_level { get => playerDb.club_mvp_level; set => playerDb.club_mvp_level = value; }
    public int club_mvp { get => playerDb.club_mvp; set => SetCounter(AchievementType.club_mvp, value); }
    public int skill_enthusiast_level { get => playerDb.skill_enthusiast_level; set => playerDb.skill_enthusiast_level = value; }
    public int skill_enthusiast { get => playerDb.skill_enthusiast; set => SetCounter(AchievementType.skill_enthusiast, value); }
    public int treasure_hunter_level { get => playerDb.treasure_hunter_level; set => playerDb.treasure_hunter_level = value; }
    public int treasure_hunter { get => playerDb.treasure_hunter; set => SetCounter(AchievementType.treasure_hunter, value); }
    public int trainer_of_trainers_level { get => playerDb.trainer_of_trainers_level; set => playerDb.trainer_of_trainers_level = value; }
    public int trainer_of_trainers { get => playerDb.trainer_of_trainers; set => SetCounter(AchievementType.trainer_of_trainers, value); }
    public int the_courier_level { get => playerDb.the_courier_level; set => playerDb.the_courier_level = value; }
    public int the_courier { get => playerDb.the_courier; set => SetCounter(AchievementType.the_courier, value); }
    /// <summary>
    /// The merge board keeps its amounts in this very list, changing rows in place. A change made
    /// past MergeItems leaves the elements on the board out of step.
    /// </summary>
    public List<MergeItemDb> merge_items => playerDb.userMergeItems;
    public string name { get => playerDb.name; set => playerDb.name = value; }
    public string? email { get => playerDb.email; set => playerDb.email = value; }
    public bool hasPassword { get => playerDb.hasPassword; set => playerDb.hasPassword = value; }
    /// <summary>
    /// The ad-free first days are counted from here, in abTestNoAds.
    /// </summary>
    public DateTime createdAt => playerDb.createdAt;
    public DateTime updatedAt => playerDb.updatedAt;
    public bool isPayer { get => playerDb.isPayer; set => playerDb.isPayer = value; }
    public bool isBanned => playerDb.isBanned;
    /// <summary>
    /// Unlike spend_resource_gold this is a plain write, so no achievement hears of it.
    /// </summary>
    public int earn_resource_gold { get => playerDb.earn_resource_gold; set => playerDb.earn_resource_gold = value; }
    public int pvp_bonus_slots_unlocked { get => playerDb.pvp_bonus_slots_unlocked; set => playerDb.pvp_bonus_slots_unlocked = value; }
    /// <summary>
    /// Computed from the definitions and the row on every read, so it can change with either; don't
    /// keep it across an upgrade.
    /// </summary>
    public int maxCyclistCount => RosterRules.MaxCyclists(Defs.game, playerDb);
}
