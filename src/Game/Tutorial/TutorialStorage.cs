namespace Game;

/// <summary>Which of the hand's lessons the player has had. So far it only keeps the rows.</summary>
public partial class TutorialStorage
{
    public static TutorialStorage? instance { get; private set; }

    public readonly List<UserHandTutorialDb> rows;

    public TutorialStorage(List<UserHandTutorialDb> rows)
    {
        this.rows = rows;
        instance = this;
    }
}
