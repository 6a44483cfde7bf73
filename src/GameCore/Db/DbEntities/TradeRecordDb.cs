namespace GameCoreEngine;

/// <summary>When the player bought a trade and claimed its periodic rewards.</summary>
public class TradeRecordDb
{
    public List<DateTime>? purchased_at;
    public List<DateTime>? claimed_at;

    public static List<QuerySection> GetQuerySection() => ["purchased_at", "claimed_at"];
}

/// <summary>Purchases of a trade that is paid with ads, in its current interval.</summary>
public class AdTrade
{
    public int trade_id;
    public int count;
    /// <summary>Set when the limit is reached.</summary>
    public DateTime? reset_at;
}

/// <summary>The player's own times of a special trade.</summary>
public class SpecialTradeForUserDb
{
    public int tradeId;
    public DateTime startTime;
    public DateTime endTime;

    public static List<QuerySection> GetQuerySection() => ["tradeId", "startTime", "endTime"];
}
