namespace GameCoreEngine;

/// <summary>Power, progress and races of tracks.</summary>
public static class TrackRules
{
    /// <summary>A track that was never won keeps at least the rest of its power.</summary>
    public const float LargestReduction = 0.75f;

    /// <summary>A premium track that still has to be paid.</summary>
    public static bool IsPremiumLocked(SprintTrackDef track) =>
        track.unlockCost is { Count: > 0 } && track.userTrackAttributes is not { isUnlocked: true };

    public static int Wins(TrackStatisticsDb statistics) => statistics.racesWon + statistics.simulatedWon;

    public static int Races(TrackStatisticsDb statistics) => statistics.racesPlayed + statistics.simulatedPlayed;

    public static bool IsCompleted(TrackDef track, TrackStatisticsDb statistics) =>
        track is SuperTrackDef super ? ((SuperTrackStatisticsDb)statistics).cycleWins >= super.hard_max : Wins(statistics) > 0;

    public static bool IsInProgress(TrackDef track, TrackStatisticsDb statistics) =>
        track is SuperTrackDef && Wins(statistics) >= 1 && !IsCompleted(track, statistics);

    /// <summary>Either of the tracks before it opens a track; one without a track before it is open.</summary>
    public static TrackState State(TrackDef track, TrackStatisticsDb statistics, bool? isParentCompleted, bool? isOptionalParentCompleted)
    {
        if (IsCompleted(track, statistics)) return TrackState.Completed;
        if (IsInProgress(track, statistics)) return TrackState.InProgress;
        return isParentCompleted != false || isOptionalParentCompleted == true ? TrackState.Ready : TrackState.Locked;
    }

    public static int CycleLength(int cycle) => cycle * 10 + 20;

    public static void Record(TrackDef track, TrackStatisticsDb statistics, int times, bool won, bool simulated)
    {
        if (simulated) statistics.simulatedPlayed += times;
        else statistics.racesPlayed += times;
        if (!won) return;
        if (simulated) statistics.simulatedWon += times;
        else statistics.racesWon += times;
        if (simulated && track is SuperTrackDef super) CountCycleWins(super, (SuperTrackStatisticsDb)statistics, times);
    }

    /// <summary>Wins beyond the end of a cycle are lost. The last cycle never ends.</summary>
    static void CountCycleWins(SuperTrackDef track, SuperTrackStatisticsDb statistics, int times)
    {
        statistics.cycleWins += times;
        if (IsCompleted(track, statistics) || statistics.cycleWins < CycleLength(statistics.cycle)) return;
        statistics.cycle++;
        statistics.cycleWins = 0;
    }

    /// <summary>The track's power, and the least that a team needs to start.</summary>
    /// <param name="eventPower">See EventPower.</param>
    public static (int power, int minPower) Power(TrackDef track, TrackStatisticsDb statistics, RoadmapDef? roadmap, int eventPower)
    {
        var power = track.power + eventPower;
        if (track is SuperTrackDef super) power += super.plus_power_per_cycle * ((SuperTrackStatisticsDb)statistics).cycle;
        else if (Wins(statistics) == 0) power = Mathc.FloorToInt(ShareBeforeFirstWin(roadmap, Races(statistics)) * power);
        return (power, Mathc.FloorToInt(LeastShare(track) * power));
    }

    /// <summary>The least power as a share of the whole.</summary>
    public static float LeastShare(TrackDef track) => track.power == 0 ? 0 : (float)track.min_power / track.power;

    /// <summary>Nobody is stuck: every race before the first win makes the track easier.</summary>
    static float ShareBeforeFirstWin(RoadmapDef? roadmap, int races)
    {
        float percent = roadmap == null ? 0 : 100 - roadmap.power_decrease_on_loss;
        return Mathc.Max(Mathc.Pow(percent / 100, races), 1 - LargestReduction);
    }

    /// <summary>What some events add to their tracks for a player who came to them strong.</summary>
    public static int EventPower(RoadmapDef roadmap, UserDb player, GameDef game)
    {
        if (roadmap is not { endTime: not null, roadmap_highest_player_power: { } highest, roadmap_highest_player_limit: { } limit })
            return 0;
        var start = player.event_start_power?.Find(entry => entry.roadmapId == roadmap.id)?.startPower ?? 0;
        var initial = game.tailored_event_definition.initialPlayerPower;
        return Math.Max(0, Mathc.Min(start - initial, highest - limit - initial));
    }

    /// <summary>The reward of a full cycle in gold or gems, whichever the track pays.</summary>
    public static (int gold, int gems) CycleReward(SuperTrackDef track, int cycle)
    {
        var extra = track.plus_final_reward_per_cycle * cycle;
        return track.counter_final_reward_gems > 0
            ? (track.counter_final_reward_gold, track.counter_final_reward_gems + extra)
            : (track.counter_final_reward_gold + extra, track.counter_final_reward_gems);
    }

    /// <summary>On events some resources grow with the player's level. Changes the amounts in place.</summary>
    public static void ScaleForEvent(IEnumerable<Resource?> resources, List<EventRoadmapCoefficientsDef>? coefficients, int playerLevel)
    {
        if (coefficients == null) return;
        foreach (var resource in resources)
        {
            if (resource == null || coefficients.Find(entry => entry.resource_type == resource.type) is not { } coefficient) continue;
            resource.amount = Mathc.FloorToInt((coefficient.amount * playerLevel + 1) * resource.amount);
        }
    }
}
