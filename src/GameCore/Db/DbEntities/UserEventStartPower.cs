namespace GameCoreEngine;

/// <summary>The power that the player had when the event of a roadmap began.</summary>
public class UserEventStartPower
{
    public int roadmapId;
    public int startPower;

    public static List<QuerySection> GetQuerySection() => ["roadmapId", "startPower"];
}
