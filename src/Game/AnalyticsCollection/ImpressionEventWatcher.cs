/*
 * Sends one named event through FirebaseEvent when the component starts, chosen by the eventType
 * it holds at that moment.
 */
namespace Game;

/// <summary>Reports that the player has come to a place of the game.</summary>
public sealed class ImpressionEventWatcher : Component
{
    public enum EventType { None = 0, ImpressionCamp = 1, ImpressionMinigameZel = 2, ImpressionBonusMinigame = 3 }

    /// <summary>
    /// A new EventType needs its entry here too, or the lookup in OnStarted throws a
    /// KeyNotFoundException.
    /// </summary>
    static readonly Dictionary<EventType, string> eventNames = new()
    {
        [EventType.None] = "",
        [EventType.ImpressionCamp] = "impression_camp",
        [EventType.ImpressionMinigameZel] = "impression_minigame_zel",
        [EventType.ImpressionBonusMinigame] = "impression_sponsored_stage",
    };

    public EventType eventType;

    protected override void OnStarted()
    {
        if (eventType != EventType.None) FirebaseEvent.SendConvertedAFEvent(eventNames[eventType]);
    }
}
