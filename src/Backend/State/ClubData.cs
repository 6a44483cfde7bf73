using System.Text.Json.Serialization;

namespace Backend;

/// <summary>A club that a player has to do with. What its simulated members are and do comes anew at each look; see Others.</summary>
public sealed class ClubData : IJsonOnSerializing, IJsonOnSerialized
{
    /// <summary>The users of its members are put there for each request.</summary>
    public ClubDb club = new();
    public bool isFounded;
    public DateTime since;
    /// <summary>What the club says of itself, as long as no player has written something else: it follows his language.</summary>
    public string? motto;
    /// <summary>Written by players, or about them.</summary>
    public List<ClubChatMessageDb> messages = [];
    public List<ClubChatMessageDb> pinned = [];
    /// <summary>Simulated players who were invited; they come some minutes later.</summary>
    public Dictionary<string, DateTime> invited = [];
    /// <summary>The players who were sent away: they come back only when invited.</summary>
    public HashSet<string> sentAway = [];
    public Dictionary<string, DateTime> joined = [];
    /// <summary>What the members talk about, of the last days.</summary>
    public List<ClubMoment> moments = [];
    /// <summary>How many chests the day's points have opened so far.</summary>
    public int chestsReached;
    /// <summary>The last day on which its simulated members did something for it.</summary>
    public DateTime managedDay;
    /// <summary>The day of the tasks, which ends at 22:00 UTC.</summary>
    public DateTime tasksDay;
    /// <summary>The last round of the league whose result is in the rows.</summary>
    public int settledRound;

    /// <summary>Ids of messages grow with time over all clubs. A player's never meets a simulated one.</summary>
    public static int MessageId(DateTime time, bool byPlayer = false) => 2 * (int)(time - Calendar.first).TotalSeconds + (byPlayer ? 1 : 0);

    List<UserDb>? users;

    void IJsonOnSerializing.OnSerializing()
    {
        users = club.clubMembers!.ConvertAll(member => member.user);
        foreach (var member in club.clubMembers) member.user = null!;
    }

    void IJsonOnSerialized.OnSerialized()
    {
        for (var i = 0; i < users!.Count; i++) club.clubMembers![i].user = users[i];
        users = null;
    }
}

/// <summary>Something that all members have reached together, or not: a chest, or a place at the end of a round.</summary>
public sealed class ClubMoment
{
    public string what = "";
    public DateTime at;
    public int number;
}
