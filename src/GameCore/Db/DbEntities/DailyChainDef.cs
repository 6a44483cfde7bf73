namespace GameCoreEngine;

/// <summary>A day of the daily reward chain.</summary>
public class DailyChainDef
{
    public int id;
    public int order;
    public List<Resource> resources = [];

    public static List<QuerySection> GetQuerySection() => ["id", "order", new("resources", Resource.GetQuerySection())];
}
