namespace GameCoreEngine;

/// <summary>When features open that both sides ask about: by a track of the first road, whose ids are their numbers, or by level.</summary>
public static class Openings
{
    public const int TrackForMerging = 6, TrackForSeason = 8, TrackForTechPoints = 15;
    public const int LevelForClubs = 6;
}
