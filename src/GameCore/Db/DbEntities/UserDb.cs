/*
 * Holds a player's whole state in one flat object, together with the lists of columns to ask for.
 * GetQuerySection names the full set, and the other methods name smaller sets for club views and
 * for refreshing energy. The same class serves them all, so a field that was not asked for keeps
 * its C# default: gold is then 0 and cyclists is null, which says nothing about the player.
 * Whoever reads a row must therefore know which section filled it.
 */
namespace GameCoreEngine;

/// <summary>The player's row. The counters of the achievements are named like AchievementType, each with the level reached.</summary>
public class UserDb
{
    /// <summary>Arrives only in other players' rows. The player's own is set from the login.</summary>
    public string id;
    public int gold;
    public int gems;
    /// <summary>
    /// Belongs with time_energy_produced; GetQuerySectionEnergyGenerated asks for the two together,
    /// so take both from such a row and not just the amount.
    /// </summary>
    public int energy;
    public int experience;
    public int tier_upgraders;
    public int tech_points;
    public int power;
    public int refreshers;
    public int refreshers_epic;
    public int level;
    public int event_tokens;
    public int shards;
    public int club_coins;
    public int level_camp;
    public int level_merge;
    public int level_recruitment;
    public int level_roadmap;
    public int level_gym;
    public short level_techtree;
    public int highest_power;
    public int highest_permanent_power;
    /// <summary>The power that the player had when each event began.</summary>
    public List<UserEventStartPower> event_start_power;
    /// <summary>
    /// Null when no finished track is recorded, so test for that before comparing it with a track
    /// id.
    /// </summary>
    public int? lastFinishedTrackId;
    public DateTime timestamp_daily_reward;
    public int daily_chain_day;
    public DateTime timestamp_new_recruits;
    public int camp_items_claimed;
    public int camp_items_now_spawned;
    public DateTime timestamp_camp_item_spawned;
    /// <summary>Bits of TutorialState.</summary>
    public int tutorial_state;
    /// <summary>Lets the player switch on the test mode of the device.</summary>
    public bool gd_tester;
    public bool tester;
    public DateTime time_energy_produced;
    public DateTime last_rewarded_video_datestamp;
    /// <summary>
    /// Goes with last_rewarded_video_datestamp. The merge and new_prospects variants below have a
    /// count and a date of their own, so the three pairs must not be mixed.
    /// </summary>
    public int rewarded_videos_in_utcday;
    public short tech_bike_count;
    /// <summary>None outside a club.</summary>
    public ClubDb? club;
    /// <summary>One flag for each chest of the club.</summary>
    public List<bool> claimed_club_chests;
    public List<CvcBoosterDb> cvcBoosters;
    public string country;
    public int rewarded_videos_merge_in_utcday;
    public DateTime last_rewarded_video_merge_datestamp;
    public int extra_gym_slots;
    public int rewarded_videos_new_prospects_in_utcday;
    public DateTime last_rewarded_video_new_prospects_datestamp;
    /// <summary>
    /// A second energy, apart from the first, with its own production time and its own query,
    /// GetQuerySectionEnergyChampGenerated.
    /// </summary>
    public int energy_champ;
    public DateTime time_energy_champ_produced;
    public LegendaryChainDb? legendaryChainProgress;
    /// <summary>
    /// Holds AdTrade entries, to be matched by trade_id. The list itself may be null, not just
    /// empty.
    /// </summary>
    public List<AdTrade>? ad_trades_claimed_per_interval;
    /// <summary>Resources that expire.</summary>
    public List<TemporaryResource> temporary_resources;
    public int extra_trainer_slots;
    public List<MedalDb> medals;
    public List<string> bonusMinigameCommercialPlacesIdsPlayed;
    public QuestForPlayerLevelDb? currentQuestForPlayerLevelProgress;
    /// <summary>
    /// Gives the start and end of trades that run on the player's own times, matched to a TradeDef
    /// by tradeId.
    /// </summary>
    public List<SpecialTradeForUserDb> activeTrades;
    /// <summary>
    /// From here on, most achievements take two fields, the level reached and then the running
    /// count. With watch_ads_level 2 and watch_ads 35, the player stands at level 2 with 35
    /// counted.
    /// </summary>
    public int camp_item_picker_level;
    public int camp_item_picker;
    public int watch_ads_level;
    public int watch_ads;
    public int pick_daily_rewards_level;
    public int pick_daily_rewards;
    public int cyclist_upgrade_level_level;
    /// <summary>
    /// A counter in spite of its name: it counts for the achievement cyclist_upgrade_level, whose
    /// level reached is cyclist_upgrade_level_level. The same pattern gives cyclist_upgrade_tier
    /// and cyclist_upgrade_tier_level.
    /// </summary>
    public int cyclist_upgrade_level;
    public int cyclist_upgrade_tier_level;
    public int cyclist_upgrade_tier;
    public int merge_basic_level;
    public int merge_basic;
    public int merge_final_level;
    public int merge_final;
    public int races_play_level;
    public int races_play;
    public int races_simulate_level;
    public int races_simulate;
    public int races_win_level;
    public int races_win;
    public int races_lose_level;
    public int races_lose;
    public int recruit_refresher_level;
    public int recruit_refresher;
    public int recruit_buyer_level;
    public int recruit_buyer;
    public int spend_resource_gold_level;
    public int spend_resource_gold;
    public int spend_resource_gems_level;
    public int spend_resource_gems;
    public int spend_resource_energy_level;
    public int spend_resource_energy;
    /// <summary>
    /// This counter and the epic one below have no level field beside them, so code that appends
    /// _level to a counter's name finds nothing here.
    /// </summary>
    public int spend_resource_refreshers;
    public int spend_resource_refreshers_epic;
    public int play_time_level;
    public int play_time;
    public int city_upgrade_level;
    public int city_upgrade;
    public int personal_trainer_level;
    public int personal_trainer;
    public int track_singularity_level;
    public int track_singularity;
    public int techer_level;
    /// <summary>The counter of the achievement techer.</summary>
    public int techs_researched;
    public int season_claimer_level;
    public int season_claimer;
    public int season_finisher_level;
    public int season_finisher;
    public int buy_resource_energy_level;
    public int buy_resource_energy;
    public int tournament_arc_level;
    public int tournament_arc;
    public int club_mvp_level;
    public int club_mvp;
    public int skill_enthusiast_level;
    public int skill_enthusiast;
    public int treasure_hunter_level;
    public int treasure_hunter;
    public int trainer_of_trainers_level;
    public int trainer_of_trainers;
    public int the_courier_level;
    public int the_courier;
    /// <summary>
    /// A set of bits, so test single flags and not equality: 9 is Faces (1) together with NoAds
    /// (8).
    /// </summary>
    public AbTest a_b_testing;
    public bool has_reviewed;
    public List<CyclistDb> cyclists;
    public List<MergeItemDb> userMergeItems;
    public string name;
    public string? email;
    public bool hasPassword;
    public DateTime createdAt;
    public DateTime updatedAt;
    public bool isPayer;
    public bool isBanned;
    /// <summary>
    /// Also a counter without a level field.
    /// </summary>
    public int earn_resource_gold;
    public int pvp_bonus_slots_unlocked;

    /// <summary>
    /// Each name must match a field of this class exactly, since no compiler checks the strings; a
    /// new field that is not added here stays at its default. Columns that are objects with a
    /// section of their own, such as club or medals, are wrapped with it.
    /// GetQuerySectionWithoutLists filters this list by that wrapping and not by the field's type:
    /// cyclists and club drop out, but temporary_resources, a list asked for by its bare name,
    /// stays in. Wrapping a column or unwrapping it thus changes both queries. The id is not asked
    /// for here.
    /// </summary>
    public static List<QuerySection> GetQuerySection() =>
    [
        "gold", "gems", "energy", "experience", "tier_upgraders", "tech_points", "power", "refreshers", "refreshers_epic",
        "event_tokens", "shards", "club_coins", "level", "level_camp", "level_merge", "level_recruitment", "level_roadmap", "level_gym",
        "level_techtree", "highest_power", "highest_permanent_power", "event_start_power", "lastFinishedTrackId",
        "timestamp_daily_reward", "daily_chain_day", "timestamp_new_recruits", "camp_items_claimed", "camp_items_now_spawned",
        "timestamp_camp_item_spawned", "tutorial_state", "gd_tester", "tester", "time_energy_produced", "last_rewarded_video_datestamp",
        "rewarded_videos_in_utcday", "last_rewarded_video_merge_datestamp", "rewarded_videos_merge_in_utcday", "tech_bike_count",
        "extra_gym_slots", "rewarded_videos_new_prospects_in_utcday", "last_rewarded_video_new_prospects_datestamp", "energy_champ",
        "time_energy_champ_produced", new("club", ClubDb.GetQuerySectionWithRankingAndPreviousCvcRound()), "claimed_club_chests",
        new("cvcBoosters", CvcBoosterDb.GetQuerySection()), "country", new("legendaryChainProgress", LegendaryChainDb.GetQuerySection()),
        "ad_trades_claimed_per_interval", "temporary_resources", "camp_item_picker_level", "camp_item_picker", "watch_ads_level",
        "watch_ads", "pick_daily_rewards_level", "pick_daily_rewards", "cyclist_upgrade_level_level", "cyclist_upgrade_level",
        "cyclist_upgrade_tier_level", "cyclist_upgrade_tier", "merge_basic_level", "merge_basic", "merge_final_level", "merge_final",
        "races_play_level", "races_play", "races_simulate_level", "races_simulate", "races_win_level", "races_win", "races_lose_level",
        "races_lose", "recruit_refresher_level", "recruit_refresher", "recruit_buyer_level", "recruit_buyer",
        "spend_resource_gold_level", "spend_resource_gold", "spend_resource_gems_level", "spend_resource_gems",
        "spend_resource_energy_level", "spend_resource_energy", "buy_resource_energy_level", "buy_resource_energy",
        "spend_resource_refreshers", "spend_resource_refreshers_epic", "play_time_level", "play_time", "city_upgrade_level",
        "city_upgrade", "personal_trainer_level", "personal_trainer", "track_singularity_level", "track_singularity", "techer_level",
        "techs_researched", "season_claimer_level", "season_claimer", "season_finisher_level", "season_finisher", "tournament_arc_level",
        "tournament_arc", "club_mvp_level", "club_mvp", "skill_enthusiast_level", "skill_enthusiast", "treasure_hunter_level",
        "treasure_hunter", "trainer_of_trainers_level", "trainer_of_trainers", "the_courier_level", "the_courier", "has_reviewed",
        "a_b_testing", new("cyclists", CyclistDb.GetQuerySection()), new("userMergeItems", MergeItemDb.GetQuerySection()), "name",
        "email", "hasPassword", "createdAt", "updatedAt", "isPayer", "isBanned", "earn_resource_gold", "pvp_bonus_slots_unlocked",
        "extra_trainer_slots", new("medals", MedalDb.GetQuerySection()), "bonusMinigameCommercialPlacesIdsPlayed",
        new("currentQuestForPlayerLevelProgress", QuestForPlayerLevelDb.GetQuerySection()),
        new("activeTrades", SpecialTradeForUserDb.GetQuerySection()),
    ];

    /// <summary>With everything that is counted.</summary>
    public static List<QuerySection> GetQuerySectionWithoutLists() =>
        GetQuerySection().FindAll(static column => column.sections == null);

    /// <summary>
    /// Unlike the full query this one asks for id, which tells the members apart. It also brings
    /// level, updatedAt and the boosters, which the leaderboard query leaves out.
    /// </summary>
    public static List<QuerySection> GetQuerySectionForClubMember() =>
    [
        "id", "highest_power", "country", "lastFinishedTrackId", "level", "name", "updatedAt",
        new("medals", MedalDb.GetQuerySection()), new("cvcBoosters", CvcBoosterDb.GetQuerySection()),
    ];

    /// <summary>
    /// Leaves level, updatedAt and cvcBoosters at their defaults, so a row from here cannot stand
    /// in for a club member's row.
    /// </summary>
    public static List<QuerySection> GetQuerySectionForClubLeaderboard() =>
        ["id", "highest_power", "country", "lastFinishedTrackId", "name", new("medals", MedalDb.GetQuerySection())];

    /// <summary>
    /// Enough for adding up or comparing power, but the rows carry neither id nor name and cannot
    /// be traced back to a player.
    /// </summary>
    public static List<QuerySection> GetMinimalQuerySectionForClubLeaderboard() => ["highest_power"];

    /// <summary>
    /// Amount and time come from the same answer, so they fit each other.
    /// </summary>
    public static List<QuerySection> GetQuerySectionEnergyGenerated() => ["energy", "time_energy_produced"];

    public static List<QuerySection> GetQuerySectionEnergyChampGenerated() => ["energy_champ", "time_energy_champ_produced"];
}
