namespace GameCoreEngine;

/// <summary>How the game changes what the player has, once the server has agreed.</summary>
public static class PlayerResources
{
    /// <summary>Applies a transaction. False where that can't be done as a whole: then nothing has changed.</summary>
    public static bool Apply(Transaction transaction, bool asCost = false, bool isAnimated = false) =>
        transaction.Apply(asCost, isAnimated);

    /// <summary>
    /// The server has given them already, and the player is yet to read of them: what it counts meanwhile has them in it.
    /// </summary>
    public static List<Transaction> unread { get; } = [];

    public static async Task UntilRead(Transaction reward, Task reading)
    {
        unread.Add(reward);
        try
        {
            await reading;
        }
        finally
        {
            unread.Remove(reward);
        }
    }

    /// <param name="generated">Energy that came by itself has a lower limit than a reward.</param>
    public static bool CanAddWholeEnergy(Transaction? t, bool generated) =>
        t?.resourcesNoNulls.Find(resource => resource.type == ResourceType.energy) is not SimpleResource energy
        || CanAddWholeEnergy(energy.amount, generated);

    public static bool CanAddWholeEnergy(int amount, bool generated) => amount + Player.instance.energy <= MaxEnergy(generated);

    public static int ClampAddedEnergy(int amount, bool generated) =>
        EnergyRules.Fit(amount, Player.instance.energy, MaxEnergy(generated));

    /// <summary>Merge items without room on the board are empty entries.</summary>
    public static Transaction GetRewardObject(AllRewardResponse def, int maxMergeItems) => new(
        def.gold ?? 0, def.gems ?? 0, def.energy ?? 0, def.experience ?? 0, def.tier_upgraders ?? 0, def.tech_points ?? 0,
        def.prestige_points ?? 0, def.event_tokens ?? 0, def.club_coins ?? 0,
        MergeItems.RandomMergeItems(def.merge ?? 0, maxMergeItems));

    /// <summary>Leaves out what the player can't use yet.</summary>
    public static Transaction ApplyConditions(Transaction t)
    {
        var hasTechPoints = Worldmap.instance.initialRoadmap!.GetTrackById(Openings.TrackForTechPoints)!.isCompleted;
        return new(t.resourcesNoNulls.Where(resource => hasTechPoints || resource.type != ResourceType.tech_points));
    }

    static int MaxEnergy(bool generated) => generated ? Player.instance.totalMaxEnergy : Player.instance.totalMaxEnergyReward;
}
