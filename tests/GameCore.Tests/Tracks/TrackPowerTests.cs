/*
 * Checks the arithmetic of track power, event power, super track cycles and rewards with small
 * round numbers. Most tests call TrackRules or a track built straight from a definition, so no
 * roadmap is needed. Where a result is recorded, the statistics object is changed in place and the
 * later questions read it.
 */
using GameCoreEngine;

namespace GameCore.Tests.Tracks;

public class TrackPowerTests
{
    /// <summary>
    /// Both definitions are shared by the tests, and the expected numbers hold only while nothing
    /// changes them.
    /// </summary>
    static readonly SprintTrackDef sprint = new() { power = 1000, min_power = 500 };
    static readonly SuperTrackDef super = new() { power = 1000, min_power = 500, hard_max = 50, plus_power_per_cycle = 100 };

    [Theory]
    [InlineData(20, 0, 0, 1000), InlineData(20, 1, 0, 800), InlineData(20, 2, 0, 640), InlineData(20, 3, 0, 512)]
    [InlineData(20, 7, 0, 250), InlineData(20, 7, 1, 1000), InlineData(0, 9, 0, 1000)]
    public void LosingMakesATrackEasierUntilItsFirstWin(int decrease, int races, int wins, int expected)
    {
        // With a decrease of 20 a race without a win leaves 80 percent: 1000, 800, 640, 512. Seven
        // races would leave about 210, but the fall stops at 250. A single win, here a simulated
        // one, brings back the full 1000.
        TrackStatisticsDb statistics = new() { racesPlayed = races, simulatedWon = wins };
        var power = TrackRules.Power(sprint, statistics, new() { power_decrease_on_loss = decrease }, 0);
        // The least power shrinks by the same share, so it remains half of the power as in the
        // definition.
        Assert.Equal((expected, expected / 2), power);
    }

    [Theory]
    [InlineData(700, 200)] // what the player had more than a beginner
    [InlineData(2000, 400)] // but only up to the limit
    [InlineData(300, 0)]
    public void EventsGrowWithThePlayerWhoCameToThem(int startPower, int expected)
    {
        RoadmapDef roadmap = new()
        {
            id = 4, endTime = DateTime.UtcNow, roadmap_highest_player_power = 3000, roadmap_highest_player_limit = 2100,
        };
        // The start power is compared with the beginner's 500: 700 gives 200, 2000 would give 1500
        // but is held at 400, and 300 gives 0 rather than a negative number.
        UserDb player = new() { event_start_power = [new() { roadmapId = 4, startPower = startPower }] };
        GameDef game = new() { tailored_event_definition = new() { initialPlayerPower = 500 } };
        Assert.Equal(expected, TrackRules.EventPower(roadmap, player, game));
    }

    [Theory]
    [InlineData(0, 10, 5, 0, 15, 1000)]
    [InlineData(0, 18, 5, 1, 0, 1100)] // three wins too many are lost
    [InlineData(3, 45, 5, 3, 50, 1300)] // completed: the last cycle stays
    public void FullCyclesMakeASuperTrackHarder(int cycle, int wins, int more, int cycleAfter, int winsAfter, int powerAfter)
    {
        SuperTrackStatisticsDb statistics = new() { cycle = cycle, cycleWins = wins };
        // The first cycle takes 20 wins, so 18 and 5 start cycle 1 with no wins carried over.
        TrackRules.Record(super, statistics, more, won: true, simulated: true);
        Assert.Equal((cycleAfter, winsAfter), (statistics.cycle, statistics.cycleWins));
        // Each cycle adds 100 to the base of 1000, so cycle 3 stands at 1300.
        Assert.Equal(powerAfter, TrackRules.Power(super, statistics, null, 0).power);
        Assert.Equal(cycleAfter == 3, TrackRules.IsCompleted(super, statistics));
    }

    /// <summary>
    /// Cycles of 20, 30, 40 and 50 wins add up to 140. A limit of 45 falls inside the cycle of 50,
    /// which still counts in full, and a limit of 10 leaves the first cycle of 20.
    /// </summary>
    [Theory]
    [InlineData(50, 140), InlineData(45, 140), InlineData(10, 20)]
    public void ASuperTrackCountsItsWholeCycles(int hardMax, int expected) =>
        Assert.Equal(expected, new SuperTrack(new() { hard_max = hardMax }, null, null, null).CountOfPossiblePlays());

    [Fact]
    public void TheRewardOfACycleThatJustEndedIsThatOfThePreviousOne()
    {
        SuperTrackDef def = new() { counter_final_reward_gold = 1000, plus_final_reward_per_cycle = 100 };
        SuperTrack third = new(def, new() { cycle = 3 }, null, null);
        // Cycles count from 0, so in cycle 3 the one before paid 1000 + 2 * 100.
        Assert.Equal((1200, 0), third.CurrentFinalReward(previousCycle: true));
        Assert.Equal((1300, 0), third.CurrentFinalReward(previousCycle: false));
        Assert.Equal(40, third.PreviousCycleWins());
        // Without statistics there is no earlier cycle, and the reward stays at the base instead
        // of dropping to 900.
        Assert.Equal((1000, 0), new SuperTrack(def, null, null, null).CurrentFinalReward(previousCycle: true));
    }

    [Fact]
    public void ARaceThatStandsAloneNeedsNoPower()
    {
        var track = SprintTrack.DefaultValue();
        Assert.Equal((0, 0, 6), (track.power, track.minPower, track.CyclistsCount()));
    }

    /// <summary>
    /// The balance is the share of the way from least to full power: (800 - 500) / (1000 - 500) =
    /// 0.6. Below the least power it is 0, and where both powers are equal it jumps from 0 to 1
    /// without a division by zero.
    /// </summary>
    [Theory]
    [InlineData(800, 500, 1000, 0.6f), InlineData(400, 500, 1000, 0), InlineData(500, 500, 500, 1), InlineData(499, 500, 500, 0)]
    public void TheBalanceIsZeroAtTheLeastPower(float team, float min, float track, float expected) =>
        Assert.Equal(expected, Roadmap.PowerBalance(team, min, track));
}
