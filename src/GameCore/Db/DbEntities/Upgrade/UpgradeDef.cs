namespace GameCoreEngine;

/// <summary>A level of a building without effects of its own.</summary>
public class UpgradeDef
{
    public int id;
    public short level;
    public int costGold;
    public int costGems;

    public static UpgradeDef CreateFromUpgradeTypedDef(UpgradeTypedDef row) =>
        new() { id = row.id, level = row.level, costGold = row.costGold, costGems = row.costGems };
}
