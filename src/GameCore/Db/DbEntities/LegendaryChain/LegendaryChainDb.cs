namespace GameCoreEngine;

/// <summary>How far the player is in the legendary chain.</summary>
public class LegendaryChainDb
{
    public DateTime legendaryChainPlayersStartTime;
    public List<int> entryOrdersClaimed;
    public DateTime endsAt;

    public bool isActiveForPlayer => endsAt > ServerTime.UtcNow;

    public static List<QuerySection> GetQuerySection() => ["legendaryChainPlayersStartTime", "entryOrdersClaimed", "endsAt"];
}
