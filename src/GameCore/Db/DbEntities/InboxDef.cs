/*
 * Holds a letter of the inbox, with optional texts, picture and attributes for club invitations
 * and urgency.
 */
namespace GameCoreEngine;

public class InboxDef
{
    public int id;
    public InboxType typeId;
    public DateTime timestamp;
    public string title;
    public string message;
    public string? messageBelowImage;
    public string? imageUrl;
    /// <summary>
    /// Null when the letter has none, so check it before reading isUrgent or the club.
    /// </summary>
    public InboxDefAttributes? attributes;

    public static List<QuerySection> GetQuerySection() =>
        ["id", "typeId", "timestamp", "title", "message", "messageBelowImage", "imageUrl", "attributes"];
}

public class InboxDefAttributes
{
    /// <summary>
    /// Stays 0 when the attributes name no club.
    /// </summary>
    public int invite_club_id;
    public string? clubName;
    /// <summary>Such a letter opens by itself at the start.</summary>
    public bool isUrgent;
}
