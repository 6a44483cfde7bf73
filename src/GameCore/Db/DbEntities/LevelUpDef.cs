namespace GameCoreEngine;

/// <summary>A level of the player: the experience that it needs, and what reaching it gives.</summary>
public class LevelUpDef
{
    public int id;
    public int level;
    public int reqXp;
    public int merge_count;
    public int gold;
    public int gems;
    public int energy;

    public static List<QuerySection> GetQuerySection() => ["id", "level", "reqXp", "merge_count", "gold", "gems", "energy"];
}
