namespace Game;

/// <summary>How far the player is in each lesson, by the server's word and by what he has done since.</summary>
public sealed class TutorialStorage
{
    readonly Dictionary<TutorialType, TutorialBlackboard> blackboards = [];

    public static TutorialStorage? instance { get; private set; }

    public TutorialStorage(List<UserHandTutorialDb> rows)
    {
        instance = this;
        foreach (var row in rows) blackboards[row.type] = new(row);
    }

    public TutorialBlackboard GetBlackboard(TutorialType type) =>
        blackboards.TryGetValue(type, out var known) ? known : blackboards[type] = new(type);
}
