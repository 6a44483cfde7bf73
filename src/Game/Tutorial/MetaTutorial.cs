namespace Game;

public sealed partial class MetaTutorial
{
    /// <summary>What the tutor has something to say about.</summary>
    public enum Subject
    {
        camp = 0, roadmap = 1, roadmap_earn_gold = 2, gym = 3, merge = 4, shop = 5, preplay = 6, recruit = 7, train = 8,
        roadmap_earn_gold2 = 9, season_pass_multiwin = 10, season_pass_train = 11, delivery = 12, cave = 13,
    }

    /// <summary>He begins and ends to speak.</summary>
    public static event Action<Subject>? tutorialStarted, tutorialEnded;

    static void TellStarted(Subject subject) => tutorialStarted?.Invoke(subject);
    static void TellEnded(Subject subject) => tutorialEnded?.Invoke(subject);
}
