namespace GameCoreEngine;

/// <summary>Energy fills up by itself to the first limit, and by rewards to the second. The season pass moves both.</summary>
public static class EnergyRules
{
    public static int Max(GameDef game, SeasonPassDb pass) => game.max_energy_base + pass.extra_energy_cap;
    public static int MaxByReward(GameDef game, SeasonPassDb pass) => game.max_energy_reward + pass.extra_energy_cap;
    public static int MaxChamp(GameDef game, SeasonPassDb pass) => game.max_energy_champ_base + pass.extra_energy_champ_cap;
    public static int MaxChampByReward(GameDef game, SeasonPassDb pass) => game.max_energy_champ_reward + pass.extra_energy_champ_cap;

    /// <summary>The part of a gain that there is room for.</summary>
    public static int Fit(int amount, int energy, int max) => amount < 1 ? amount : Mathc.Clamp(amount, 0, Math.Max(0, max - energy));
}
