/*
 * Records how far the player got in one tutorial.
 */
namespace GameCoreEngine;

public class UserHandTutorialDb
{
    public TutorialType type;
    public int completedStage;
    public bool isFinished;

    public static List<QuerySection> GetQuerySection() => ["type", "completedStage", "isFinished"];
}
