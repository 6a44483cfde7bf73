namespace Backend;

/// <summary>The shop.</summary>
partial class Operations
{
    [Query]
    List<TradeDef> GetTrades()
    {
        foreach (var trade in content.trades) trade.record = player.trades.GetValueOrDefault(trade.id);
        return content.trades;
    }
}
