namespace GameCoreEngine;

/// <summary>The rewards of a bonus sprint that the player has not claimed yet.</summary>
public class BonusMinigameRewardDb
{
    public int id;
    /// <summary>The trade that sells the premium reward.</summary>
    public int premiumTradeId;
    public DateTime createdAt;
    public List<Resource> freeRewards;
    public List<Resource> premiumRewards;
    /// <summary>The player has paid for the premium reward, and not got it yet.</summary>
    public bool isPremiumPaid;

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "premiumTradeId", "createdAt", "isPremiumPaid",
        new("freeRewards", Resource.GetQuerySection()),
        new("premiumRewards", Resource.GetQuerySection()),
    ];

    public static List<QuerySection> GetQuerySectionIdOnly() => ["id"];
}

/// <summary>The tuning of the bonus sprints. The lists have an entry for each tier.</summary>
public class BonusMinigameDef
{
    /// <summary>Tier t is raced on sprint track t of this roadmap.</summary>
    public int roadmap_id;
    /// <summary>Days after which the offer falls by a tier; never where negative.</summary>
    public List<int> downgrade_times;
    public List<int> premium_trades;

    public static List<QuerySection> GetQuerySection() => ["roadmap_id", "downgrade_times", "premium_trades"];
}
