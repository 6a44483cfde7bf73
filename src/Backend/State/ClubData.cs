namespace Backend;

/// <summary>A club that a player has to do with. What the simulated members do comes anew at each look; see Others.</summary>
public sealed class ClubData
{
    public ClubDb club = new();
    /// <summary>Written by players, or about what they did.</summary>
    public List<ClubChatMessageDb> messages = [];
    public HashSet<int> pinned = [];
    /// <summary>The day whose tasks the numbers belong to; they begin anew at 22:00 UTC.</summary>
    public DateTime tasksDay;
    public DateTime joinedAt;
    public int round;
}
