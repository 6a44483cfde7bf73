namespace GameCoreEngine;

/// <summary>A reward that waits in the inbox, or the answer to a redeem code.</summary>
public class InboxRewardDb
{
    public int id;
    public string title;
    public string message;
    public string? messageBelowImage;
    public string? imageUrl;
    public List<Resource> rewards;
    public int typeId;
    public DateTime createdAt;
    public DateTime? expiredAt;
    public DateTime? claimedAt;

    public bool isClaimed => claimedAt != null;

    public bool IsExpired(DateTime now) => now > expiredAt;

    public static List<QuerySection> GetQuerySection() =>
        ["id", "title", "message", "messageBelowImage", "imageUrl", "rewards", "typeId", "createdAt", "expiredAt", "claimedAt"];
}
