namespace GameCoreEngine;

/// <summary>What achievements count. The members are named like the counters of the player's row.</summary>
public enum AchievementType
{
    camp_item_picker = 0,
    merge_basic = 1,
    merge_final = 2,
    races_win = 3,
    races_lose = 4,
    races_play = 5,
    races_simulate = 6,
    cyclist_upgrade_level = 7,
    cyclist_upgrade_tier = 8,
    recruit_refresher = 9,
    recruit_buyer = 10,
    pick_daily_rewards = 11,
    watch_ads = 12,
    spend_resource_gold = 13,
    play_time = 14,
    spend_resource_gems = 15,
    city_upgrade = 16,
    personal_trainer = 17,
    track_singularity = 18,
    techer = 20,
    season_claimer = 21,
    season_finisher = 22,
    spend_resource_energy = 23,
    buy_resource_energy = 24,
    tournament_arc = 25,
    club_mvp = 26,
    skill_enthusiast = 27,
    treasure_hunter = 28,
    trainer_of_trainers = 29,
    the_courier = 30,
}

/// <summary>What a season counts. Named like the counters of the player's row.</summary>
public enum SeasonObjectiveType { none = 0, races_win = 1, merge_basic = 2, spend_resource_energy = 3 }

/// <summary>A branch of the season pass.</summary>
public enum SeasonPassType { FREE = 0, PREMIUM = 1, CLASSIC = 2, TOUR = 3 }

public enum QuestObjectiveType
{
    NONE = 0,
    PLAY_RACE = 1,
    SIMULATE_RACE = 2,
    CLICK_SMILEYS = 3,
    MERGE_ITEMS = 4,
    FINAL_MERGE = 5,
    SPEND_ENERGY = 6,
    SPEND_GOLD = 7,
    SINK_TECH_POINTS = 8,
    SINK_TIER_UPGRADERS = 9,
    SINK_GOLD = 10,
    SINK_ENERGY = 11,
    SINK_CHAMP_ENERGY = 12,
    WIN_RACE = 13,
    EARN_GOLD = 14,
}

public enum QuestGiverType { NONE = 0, NORMAL = 1, EVENT = 2 }

public enum QuestForPlayerLevelState
{
    Available = 0,
    InProgress = 1,
    Completed = 2,
    Claimed = 3,
    Expired = 4,
    ExpirationConfirmed = 5,
}

/// <summary>How an entry of the legendary chain is paid.</summary>
public enum LegendaryChainPriceType { PREMIUM = 0, VIDEO_AD = 1, FREE = 2 }
