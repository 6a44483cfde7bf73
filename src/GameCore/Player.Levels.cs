namespace GameCoreEngine;

public partial class Player
{
    bool checkingForLevelUp;

    /// <summary>
    /// Experience counts from each level anew. A level is announced before the gain that brought it,
    /// so a bar on the screen first loses what the level cost.
    /// </summary>
    public void CheckForLevelUp()
    {
        if (checkingForLevelUp) return;
        checkingForLevelUp = true;
        try
        {
            while (FindLevel(level + 1) is { } next && experience >= next.reqXp) LevelUp(next);
        }
        finally
        {
            checkingForLevelUp = false;
        }
    }

    void LevelUp(LevelUpDef next)
    {
        var reward = GetLevelUpReward(next.level, MergeItems.instance.remainingStorageSpace);
        experience -= next.reqXp;
        level = next.level;
        leveledUp?.Invoke(next.level, reward);
    }

    /// <summary>Merge items without room on the board are empty entries.</summary>
    public Transaction GetLevelUpReward(int newLevel, int maxMergeItems)
    {
        var def = FindLevel(newLevel)!;
        return new(def.gold, def.gems, def.energy, mergeItems: MergeItems.RandomMergeItems(def.merge_count, maxMergeItems));
    }

    static LevelUpDef? FindLevel(int level) => Defs.levelUps.Find(def => def.level == level);

    void SetLevel(int value)
    {
        var change = value - playerDb.level;
        if (change == 0) return;
        playerDb.level = value;
        levelChanged?.Invoke(change);
    }

    void SetLevelCamp(int value)
    {
        if (value == playerDb.level_camp) return;
        playerDb.level_camp = value;
        levelCampChanged?.Invoke(value);
    }

    void SetLevelRecruitment(int value)
    {
        playerDb.level_recruitment = value;
        levelRecruitmentChanged?.Invoke(value);
    }

    /// <summary>A new row of the same pass only reports the limits that it moves.</summary>
    void SetSeasonPass(SeasonPassDb pass)
    {
        var old = _currentSeasonPass;
        if (pass.id == old?.id) pass.KeepClaims(old);
        _currentSeasonPass = pass;
        if (old != null)
        {
            var energyChange = pass.extra_energy_cap - old.extra_energy_cap;
            var champChange = pass.extra_energy_champ_cap - old.extra_energy_champ_cap;
            if (energyChange != 0) totalMaxEnergyChanged?.Invoke(energyChange);
            if (champChange != 0) totalMaxEnergyChampChanged?.Invoke(champChange);
        }
        if (pass.id != old?.id) seasonPassChanged?.Invoke();
    }
}
