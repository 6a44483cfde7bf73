namespace GameCoreEngine;

/// <summary>The tuning of the contests between players.</summary>
public class PvpDef
{
    public int pvp_energy_percentage_power_reduction;
    public int pvp_energy_percentage_power_bonus;
    public int pvp_energy_cost_high;
    public int pvp_energy_cost_standard;
    public int pvp_energy_cost_low;
    public int pvp_league_reset_hour;
    public int pvp_weekly_league_reset_hour;
    public DayOfWeek pvp_weekly_league_reset_day;
    public int multifight_count;
    /// <summary>Prices of the further team slots, the next one first.</summary>
    public List<int> pvp_bonus_slot_prices_gold;
    public List<int> pvp_bonus_slot_prices_gems;

    public static List<QuerySection> GetQuerySection() =>
    [
        "pvp_energy_percentage_power_reduction", "pvp_energy_percentage_power_bonus", "pvp_energy_cost_high",
        "pvp_energy_cost_standard", "pvp_energy_cost_low", "pvp_league_reset_hour", "pvp_weekly_league_reset_hour",
        "pvp_weekly_league_reset_day", "multifight_count", "pvp_bonus_slot_prices_gold", "pvp_bonus_slot_prices_gems",
    ];
}

/// <summary>The reward of the places from position_min to position_max.</summary>
public class PvpRewardDef
{
    public int position_min;
    public int position_max;
    public Resource reward;
}
