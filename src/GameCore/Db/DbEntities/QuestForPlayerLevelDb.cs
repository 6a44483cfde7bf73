namespace GameCoreEngine;

public class QuestForPlayerLevelDb(int startValue)
{
    /// <summary>-1 until the server has stored the quest.</summary>
    public int id = -1;
    public QuestForPlayerLevelState questState = QuestForPlayerLevelState.Available;
    /// <summary>What the objective's counter was when the quest began.</summary>
    public int startValue = startValue;
    public DateTime? expiresAt;

    public bool expired => expiresAt < ServerTime.UtcNow;

    public bool IsInFinalState() => questState is QuestForPlayerLevelState.Claimed or QuestForPlayerLevelState.ExpirationConfirmed;

    public static List<QuerySection> GetQuerySection() => ["id", "questState", "startValue", "expiresAt"];
}
