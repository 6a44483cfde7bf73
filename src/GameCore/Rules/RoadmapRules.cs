/*
 * Decides from a roadmap's dates and the player's level whether it is shown, over or open to race,
 * with the caller passing in the current time.
 */
namespace GameCoreEngine;

/// <summary>When a roadmap can be seen and raced.</summary>
public static class RoadmapRules
{
    static readonly TimeSpan visibleAfterEnd = TimeSpan.FromDays(2);

    public static bool IsVisible(RoadmapDef roadmap, int playerLevel, DateTime now) =>
        playerLevel >= roadmap.player_level_visible && (roadmap.endTime == null || now < roadmap.endTime + visibleAfterEnd);

    /// <summary>Early access opens events some days before their start.</summary>
    public static DateTime? StartTime(RoadmapDef roadmap, int earlyAccessDays) =>
        roadmap.endTime == null ? roadmap.startTime : roadmap.startTime?.AddDays(-earlyAccessDays);

    /// <summary>
    /// A null end makes the comparison false, so a roadmap without an end never counts as over.
    /// </summary>
    public static bool HasEnded(RoadmapDef roadmap, DateTime now) => now >= roadmap.endTime;

    /// <summary>
    /// The start itself is excluded: at exactly the start time racing is still refused.
    /// </summary>
    public static bool CanRace(RoadmapDef roadmap, int earlyAccessDays, DateTime now) =>
        !HasEnded(roadmap, now) && (roadmap.startTime == null || now > StartTime(roadmap, earlyAccessDays));
}
