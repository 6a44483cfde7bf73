/*
 * Gathers the numbers that tune riders, energy, camp, skills, training and leagues in one record,
 * with larger topics in objects of their own such as ClubDef and CvcDef. It holds data only: no
 * value is checked or combined here, so the rules between fields rest on the data and on the code
 * that reads them. The field names are also the names in the query, so a renamed or added field
 * must be changed in GetQuerySection too.
 */
namespace GameCoreEngine;

/// <summary>The values that tune the game.</summary>
public class GameDef
{
    public int id;
    public int version;
    public int recruit_new_now_gems;
    public float cyclist_upgrade_cost_multiplier;
    /// <summary>
    /// In minutes, while the energy and camp intervals are in seconds and the new player offer is
    /// in hours.
    /// </summary>
    public int recruit_refresh_minutes;
    public short max_cyclists_base;
    public short max_merge_items_base;
    /// <summary>Multiplies every price.</summary>
    public float skill1_cyclist_cost_multiplier;
    /// <summary>Multiplies the price of a cyclist with two or more skills.</summary>
    public float skill2_cyclist_cost_multiplier;
    public int cyclist_base_cost;
    public int cyclist_cost_per_power;
    /// <summary>
    /// The energy limit apart from rewards, which have their own limit in max_energy_reward.
    /// </summary>
    public int max_energy_base;
    /// <summary>Rewards can fill the energy up to here.</summary>
    public int max_energy_reward;
    /// <summary>
    /// Seconds for one point, so a larger number means slower refilling: 300 would give 12 points
    /// an hour.
    /// </summary>
    public int one_energy_per_x_seconds;
    public int cyclist_power_per_level;
    public int cyclist_power_per_tier;
    public short recruitment_slots_base;
    public int cyclist_upgrade_cost;
    public short chance_to_win_merge_in_track;
    /// <summary>
    /// Applies while the day's camp items are below merge_camp_slower_limit; after that
    /// merge_camp_interval_seconds_2 takes its place.
    /// </summary>
    public int merge_camp_interval_seconds;
    /// <summary>Between two camp items once the daily limit is reached.</summary>
    public int merge_camp_interval_seconds_2;
    public int merge_camp_gold_amount;
    /// <summary>Camp items of a day before the longer interval applies.</summary>
    public int merge_camp_slower_limit;
    /// <summary>In percent, like the maximum.</summary>
    public int cyclist_cost_random_min;
    /// <summary>
    /// In percent, and not to be set below cyclist_cost_random_min, as the two form a range.
    /// </summary>
    public int cyclist_cost_random_max;
    public short display_double_gold_ad_every;
    public short cyclist_sell_percent;
    public short camp_items_max_at_once;
    public short gem_cost_tier_upgrade_per_tier;
    public short gem_cost_tier_upgrade_base;
    /// <summary>Gold added to a cyclist's price, by its maximum tier.</summary>
    public List<int> cyclist_tier_base_costs;
    /// <summary>Bounds of the slipstream in a race.</summary>
    public float min_leeward_width;
    /// <summary>
    /// The upper bound; it must not fall below min_leeward_width.
    /// </summary>
    public float max_leeward_width;
    public int achievement_energy;
    public int achievement_gems;
    public int achievement_gold;
    public int achievement_merge;
    /// <summary>
    /// The day is counted in UTC, so it changes at midnight UTC and not at the player's own
    /// midnight.
    /// </summary>
    public int max_rewarded_videos_per_utcday;
    public short unlock_tech_tree_at_level;
    public ClubDef club;
    /// <summary>
    /// Its reward lists are keyed by league rank and ordered by place, so their order matters when
    /// they are edited.
    /// </summary>
    public CvcDef cvc;
    public short delivery_speedup_gem_cost_coeff;
    public int camp_hide_offer_timeout;
    public short tech_speedup_gem_cost_coeff;
    /// <summary>In percent.</summary>
    public short domestique_power_contribution;
    public int max_rewarded_videos_merge_per_utcday;
    /// <summary>
    /// Priced per ten minutes, not per minute: 30 minutes are three units.
    /// </summary>
    public int gem_cost_train_speedup_per_10minutes;
    public int extra_gym_slot_limit;
    public CampCaveDef camp_cave_message_texts;
    public int skill_level_per_tier;
    public int skill_level_gem_cap;
    public int skill_coach_gem_divider;
    public float coach_cyclist_reward_multiplier_updated;
    public int skill_gem_cost_plus;
    public int skill_gem_cost_multi;
    public int skill_points_cost_plus;
    public int skill_points_cost_multi;
    public int max_tier_upgrader_coeff;
    public ABTestConfig a_b_test_config;
    /// <summary>
    /// Champ energy has its own base, reward limit and refill time, apart from the three values of
    /// the ordinary energy above.
    /// </summary>
    public int max_energy_champ_base;
    public int max_energy_champ_reward;
    public int one_energy_champ_per_x_seconds;
    public PvpDef pvp;
    /// <summary>
    /// The daily, weekly and monthly lists share one type, so nothing but the field tells which
    /// period a reward belongs to.
    /// </summary>
    public List<PvpRewardDef> daily_league_rewards;
    public List<PvpRewardDef> weekly_league_rewards;
    public List<PvpRewardDef> monthly_league_rewards;
    public BonusMinigameDef bonus_minigame;
    public TrainersDef trainers;
    public int special_pro_training_cost;
    public int special_pro_training_gain;
    public InstaTrainingDef cyclist_instant_training;
    public DailyQuestsConfig daily_quest_config;
    /// <summary>
    /// A missing club coins flag inside counts as enabled, but this object itself must be present
    /// before areClubCoinsEnabled can be asked.
    /// </summary>
    public FeatureFlags feature_flags;
    public CyclistExtraSkillDef cyclist_extra_skill_definitions;
    public TailoredEventDef tailored_event_definition;
    public int new_player_offer_limit_hours;
    public bool cross_promo_active;
    public float cross_promo_commercial_place_percentage;

    /// <summary>
    /// Objects such as club and cvc are requested by bare name, so the field lists in their own
    /// GetQuerySection methods play no part here. A field added to ClubDef needs no change in this
    /// list; a field added to GameDef does.
    /// </summary>
    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "version", "recruit_new_now_gems", "cyclist_upgrade_cost_multiplier", "recruit_refresh_minutes", "max_cyclists_base",
        "max_merge_items_base", "skill1_cyclist_cost_multiplier", "skill2_cyclist_cost_multiplier", "cyclist_base_cost",
        "cyclist_cost_per_power", "max_energy_base", "max_energy_reward", "one_energy_per_x_seconds", "cyclist_power_per_level",
        "cyclist_power_per_tier", "recruitment_slots_base", "cyclist_upgrade_cost", "chance_to_win_merge_in_track",
        "merge_camp_interval_seconds", "merge_camp_interval_seconds_2", "merge_camp_gold_amount", "merge_camp_slower_limit",
        "cyclist_cost_random_min", "cyclist_cost_random_max", "display_double_gold_ad_every", "cyclist_sell_percent",
        "camp_items_max_at_once", "gem_cost_tier_upgrade_per_tier", "gem_cost_tier_upgrade_base", "cyclist_tier_base_costs",
        "min_leeward_width", "max_leeward_width", "achievement_energy", "achievement_gems", "achievement_gold", "achievement_merge",
        "max_rewarded_videos_per_utcday", "unlock_tech_tree_at_level", "club", "cvc", "delivery_speedup_gem_cost_coeff",
        "camp_hide_offer_timeout", "tech_speedup_gem_cost_coeff", "domestique_power_contribution",
        "max_rewarded_videos_merge_per_utcday", "gem_cost_train_speedup_per_10minutes", "extra_gym_slot_limit",
        "camp_cave_message_texts", "skill_level_per_tier", "skill_level_gem_cap", "skill_coach_gem_divider",
        "coach_cyclist_reward_multiplier_updated", "skill_gem_cost_plus", "skill_gem_cost_multi", "skill_points_cost_plus",
        "skill_points_cost_multi", "max_tier_upgrader_coeff", "a_b_test_config", "max_energy_champ_base", "max_energy_champ_reward",
        "one_energy_champ_per_x_seconds", "pvp", "daily_league_rewards", "weekly_league_rewards", "monthly_league_rewards",
        "bonus_minigame", "trainers", "special_pro_training_cost", "special_pro_training_gain", "cyclist_instant_training",
        "daily_quest_config", "feature_flags", "cyclist_extra_skill_definitions", "tailored_event_definition",
        "new_player_offer_limit_hours", "cross_promo_active", "cross_promo_commercial_place_percentage",
    ];
}
