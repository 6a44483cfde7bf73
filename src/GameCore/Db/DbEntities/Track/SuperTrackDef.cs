namespace GameCoreEngine;

/// <summary>A track that is won again and again, in ever longer cycles.</summary>
public class SuperTrackDef : TrackDef
{
    /// <summary>So many wins within one cycle complete the track.</summary>
    public int hard_max;
    /// <summary>The reward of a full cycle, in gems where there are any.</summary>
    public int counter_final_reward_gold;
    public int counter_final_reward_gems;
    public int plus_power_per_cycle;
    public int plus_final_reward_per_cycle;
    public SuperTrackStatisticsDb? track_statistics;

    public static new List<QuerySection> GetQuerySection() => [.. TrackDef.GetQuerySection(), .. GetSupertrackQuerySection()];

    public static List<QuerySection> GetSupertrackQuerySection() =>
    [
        "hard_max", "counter_final_reward_gold", "counter_final_reward_gems", "plus_power_per_cycle", "plus_final_reward_per_cycle",
        new("track_statistics", SuperTrackStatisticsDb.GetQuerySection()),
        new("track_team", TrackTeamDb.GetQuerySection()),
    ];
}
