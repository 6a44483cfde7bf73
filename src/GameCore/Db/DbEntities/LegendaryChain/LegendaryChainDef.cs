/*
 * Holds a chain of rewards that runs between two dates, with the query that asks for it. The
 * chain's query nests the one of its entries, so a new field must also be named in the list of its
 * own class.
 */
namespace GameCoreEngine;

public class LegendaryChainDef
{
    public int id;
    public DateTime dateStart;
    public DateTime dateEnd;
    /// <summary>Seconds that a player has once he began the chain.</summary>
    public int durationForUser;
    public List<LegendaryChainEntryDef> legendaryChainEntries;

    public TimeSpan durationForUserTimeSpan => TimeSpan.FromSeconds(durationForUser);
    public bool isActive => IsActive(ServerTime.UtcNow);

    /// <summary>
    /// The start counts and the end does not: from 10:00 to 12:00, 10:00 is active and 12:00 is
    /// not.
    /// </summary>
    public bool IsActive(DateTime now) => dateStart <= now && now < dateEnd;

    public static List<QuerySection> GetQuerySection() =>
        ["id", "dateStart", "dateEnd", "durationForUser", new("legendaryChainEntries", LegendaryChainEntryDef.GetQuerySection())];
}

public class LegendaryChainEntryDef
{
    public int order;
    public Resource reward;
    public LegendaryChainPriceType priceType;
    /// <summary>The trade that sells a PREMIUM entry.</summary>
    public int? tradeId;

    public static List<QuerySection> GetQuerySection() => ["order", "reward", "priceType", "tradeId"];
}
