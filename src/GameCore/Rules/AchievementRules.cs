/*
 * Links achievement types to two fields of the player, a counter and a reached level, and tells
 * when the next level is due and what it pays. Counter and Level return references, so a caller
 * can change either value without knowing its field. IsReached uses the present level as an index
 * into def.values: with values 10 and 50, level 1 needs a counter of 50, and at level 2 no value
 * is left, so the answer is false. Raising the level and paying the reward are up to the caller.
 */
namespace GameCoreEngine;

/// <summary>
/// Keeps no state of its own. A new AchievementType needs a case in both Counter and Level, or the
/// one without it throws.
/// </summary>
public static class AchievementRules
{
    /// <summary>The player's counter, to read and to write.</summary>
    public static ref int Counter(UserDb player, AchievementType type)
    {
        // The reference is to the field itself, so Counter(player, type) += 1 changes the player,
        // while var count = Counter(player, type) takes a copy. This works with fields only: if
        // one of these became a property, the code would no longer compile.
        switch (type)
        {
            case AchievementType.camp_item_picker: return ref player.camp_item_picker;
            case AchievementType.merge_basic: return ref player.merge_basic;
            case AchievementType.merge_final: return ref player.merge_final;
            case AchievementType.races_win: return ref player.races_win;
            case AchievementType.races_lose: return ref player.races_lose;
            case AchievementType.races_play: return ref player.races_play;
            case AchievementType.races_simulate: return ref player.races_simulate;
            case AchievementType.cyclist_upgrade_level: return ref player.cyclist_upgrade_level;
            case AchievementType.cyclist_upgrade_tier: return ref player.cyclist_upgrade_tier;
            case AchievementType.recruit_refresher: return ref player.recruit_refresher;
            case AchievementType.recruit_buyer: return ref player.recruit_buyer;
            case AchievementType.pick_daily_rewards: return ref player.pick_daily_rewards;
            case AchievementType.watch_ads: return ref player.watch_ads;
            case AchievementType.spend_resource_gold: return ref player.spend_resource_gold;
            case AchievementType.play_time: return ref player.play_time;
            case AchievementType.spend_resource_gems: return ref player.spend_resource_gems;
            case AchievementType.city_upgrade: return ref player.city_upgrade;
            case AchievementType.personal_trainer: return ref player.personal_trainer;
            case AchievementType.track_singularity: return ref player.track_singularity;
            // The only counter here whose field is not named after its type.
            case AchievementType.techer: return ref player.techs_researched;
            case AchievementType.season_claimer: return ref player.season_claimer;
            case AchievementType.season_finisher: return ref player.season_finisher;
            case AchievementType.spend_resource_energy: return ref player.spend_resource_energy;
            case AchievementType.buy_resource_energy: return ref player.buy_resource_energy;
            case AchievementType.tournament_arc: return ref player.tournament_arc;
            case AchievementType.club_mvp: return ref player.club_mvp;
            case AchievementType.skill_enthusiast: return ref player.skill_enthusiast;
            case AchievementType.treasure_hunter: return ref player.treasure_hunter;
            case AchievementType.trainer_of_trainers: return ref player.trainer_of_trainers;
            case AchievementType.the_courier: return ref player.the_courier;
            default: throw new ArgumentOutOfRangeException(nameof(type), type, null);
        }
    }

    /// <summary>The reached level, to read and to write.</summary>
    public static ref int Level(UserDb player, AchievementType type)
    {
        // Has to cover the same types as Counter. IsReached reads the level as an index, so 0
        // points to the first value.
        switch (type)
        {
            case AchievementType.camp_item_picker: return ref player.camp_item_picker_level;
            case AchievementType.merge_basic: return ref player.merge_basic_level;
            case AchievementType.merge_final: return ref player.merge_final_level;
            case AchievementType.races_win: return ref player.races_win_level;
            case AchievementType.races_lose: return ref player.races_lose_level;
            case AchievementType.races_play: return ref player.races_play_level;
            case AchievementType.races_simulate: return ref player.races_simulate_level;
            // The doubled ending tells two numbers apart: cyclist_upgrade_level is the counter,
            // and this is the level reached with it. Mixing them up would still compile, as both
            // are returned as int.
            case AchievementType.cyclist_upgrade_level: return ref player.cyclist_upgrade_level_level;
            case AchievementType.cyclist_upgrade_tier: return ref player.cyclist_upgrade_tier_level;
            case AchievementType.recruit_refresher: return ref player.recruit_refresher_level;
            case AchievementType.recruit_buyer: return ref player.recruit_buyer_level;
            case AchievementType.pick_daily_rewards: return ref player.pick_daily_rewards_level;
            case AchievementType.watch_ads: return ref player.watch_ads_level;
            case AchievementType.spend_resource_gold: return ref player.spend_resource_gold_level;
            case AchievementType.play_time: return ref player.play_time_level;
            case AchievementType.spend_resource_gems: return ref player.spend_resource_gems_level;
            case AchievementType.city_upgrade: return ref player.city_upgrade_level;
            case AchievementType.personal_trainer: return ref player.personal_trainer_level;
            case AchievementType.track_singularity: return ref player.track_singularity_level;
            case AchievementType.techer: return ref player.techer_level;
            case AchievementType.season_claimer: return ref player.season_claimer_level;
            case AchievementType.season_finisher: return ref player.season_finisher_level;
            case AchievementType.spend_resource_energy: return ref player.spend_resource_energy_level;
            case AchievementType.buy_resource_energy: return ref player.buy_resource_energy_level;
            case AchievementType.tournament_arc: return ref player.tournament_arc_level;
            case AchievementType.club_mvp: return ref player.club_mvp_level;
            case AchievementType.skill_enthusiast: return ref player.skill_enthusiast_level;
            case AchievementType.treasure_hunter: return ref player.treasure_hunter_level;
            case AchievementType.trainer_of_trainers: return ref player.trainer_of_trainers_level;
            case AchievementType.the_courier: return ref player.the_courier_level;
            default: throw new ArgumentOutOfRangeException(nameof(type), type, null);
        }
    }

    /// <summary>Whether a counter is enough for the level after this one.</summary>
    public static bool IsReached(AchievementDef def, int level, int counter) => level < def.values.Length && counter >= def.values[level];

    /// <summary>
    /// Pays for newLevel alone, so a player who passes several levels at once needs a call for
    /// each. Only gold grows with the level: if achievement_gold is 100, level 1 gives 100 and
    /// level 3 gives 300, with the same gems and energy.
    /// </summary>
    public static (int gold, int gems, int energy) Reward(GameDef game, int newLevel) =>
        (game.achievement_gold * newLevel, game.achievement_gems, game.achievement_energy);
}
