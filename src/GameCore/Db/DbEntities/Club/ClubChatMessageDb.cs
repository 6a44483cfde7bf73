/*
 * Holds one message of a club's chat and compares by id, so that sorting a list puts the oldest
 * message first.
 */
namespace GameCoreEngine;

public class ClubChatMessageDb : IComparable<ClubChatMessageDb>
{
    /// <summary>Grows with time.</summary>
    public int id;
    public int clubId;
    public string userId;
    public string name;
    public DateTime createdAt;
    public string message;
    public bool edited;
    public ClubChatMessageType messageType;
    public bool isPinned;

    /// <summary>
    /// The argument must not be null: a direct call with null throws.
    /// </summary>
    public int CompareTo(ClubChatMessageDb? other) => id.CompareTo(other!.id);

    public static List<QuerySection> GetQuerySection() =>
        ["id", "clubId", "userId", "name", "createdAt", "message", "edited", "messageType", "isPinned"];
}
