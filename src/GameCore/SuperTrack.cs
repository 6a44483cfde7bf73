namespace GameCoreEngine;

/// <summary>A track that is won again and again, only by simulated races. Each cycle of wins is longer and harder.</summary>
public class SuperTrack : Track
{
    public readonly SuperTrackDef superTrackDef;
    public readonly SuperTrackStatisticsDb superTrackStatistics;

    public SuperTrack(SuperTrackDef superTrackDef, SuperTrackStatisticsDb? superTrackStatistics, TrackTeamDb? trackTeamDb, Roadmap? roadmap)
        : base(superTrackDef, superTrackStatistics ?? new(superTrackDef.id), trackTeamDb, roadmap)
    {
        this.superTrackDef = superTrackDef;
        this.superTrackStatistics = (SuperTrackStatisticsDb)trackStatisticsDb;
        SetPowers();
    }

    public int hard_max => superTrackDef.hard_max;
    public int counter_final_reward_gold => superTrackDef.counter_final_reward_gold;
    public int counter_final_reward_gems => superTrackDef.counter_final_reward_gems;
    public int plus_power_per_cycle => superTrackDef.plus_power_per_cycle;
    public int plus_final_reward_per_cycle => superTrackDef.plus_final_reward_per_cycle;
    /// <summary>From 0.</summary>
    public int cycle => superTrackStatistics.cycle;
    public int cycleWins => superTrackStatistics.cycleWins;
    public bool isGem => counter_final_reward_gems > 0;
    public int currentCycleMax => CycleMax(cycle);

    public int CycleMax(int cycle) => TrackRules.CycleLength(cycle);

    /// <summary>How many wins it takes to complete the track, over all of its cycles.</summary>
    public int CountOfPossiblePlays()
    {
        var sum = 0;
        for (var cycle = 0; ; cycle++)
        {
            sum += CycleMax(cycle);
            if (CycleMax(cycle) >= hard_max) return sum;
        }
    }

    public int CountOfPossiblePlaysBeforeCycle(int cycle) => Enumerable.Range(0, Math.Max(0, cycle)).Sum(CycleMax);

    /// <summary>Once a cycle is full, the next one has begun: its reward is that of the previous cycle.</summary>
    public (int gold, int gems) CurrentFinalReward(bool previousCycle) =>
        TrackRules.CycleReward(superTrackDef, previousCycle && cycle != 0 ? cycle - 1 : cycle);

    /// <summary>Right after a cycle ended, the wins of that one.</summary>
    public int PreviousCycleWins() => cycleWins == 0 && cycle != 0 ? CycleMax(cycle - 1) : cycleWins;

    /// <summary>Whether so many wins more fill the cycle.</summary>
    public bool IsNextWinFinalCounterWin(int timesSimulated) => timesSimulated + cycleWins >= currentCycleMax;
}
