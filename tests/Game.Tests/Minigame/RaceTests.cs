using Engine;
using GameCoreEngine;

namespace Game.Tests;

[Collection("engine")]
public class RaceTests : IDisposable
{
    const int Races = 40;

    public void Dispose()
    {
        Scenes.Clear();
        RuntimeStorage.SetValue(RaceKeys.Cyclists, new List<Cyclist>());
    }

    /// <summary>Strength and skill both count: the shares of races won, in percent, that the tracks were made for.</summary>
    [Theory]
    [InlineData(3, 0.5f, "casual", 50, 100), InlineData(3, 1.2f, "casual", 80, 100)]
    [InlineData(11, 0.25f, "casual", 0, 20), InlineData(11, 0.5f, "skilled", 50, 100), InlineData(11, 1, "casual", 25, 90),
        InlineData(11, 1, "skilled", 90, 100)]
    [InlineData(20, 0.25f, "average", 0, 20), InlineData(20, 1, "casual", 25, 85), InlineData(20, 1, "eager", 10, 70),
        InlineData(20, 1, "skilled", 90, 100), InlineData(20, 1.2f, "average", 80, 100)]
    public void PowerAndSkillDecide(int track, float balance, string pilot, float least, float most)
    {
        var player = pilot switch { "skilled" => Pilot.Skilled, "average" => Pilot.Average, "eager" => Pilot.Eager, _ => Pilot.Casual };
        var won = Enumerable.Range(0, Races).Count(day => Tuning.Ride(track, balance, player, day).won) * 100f / Races;
        Assert.InRange(won, least, most);
    }

    /// <summary>
    /// Also for a team as strong as the track, and for a stronger one: somebody is beside the player, and the lead changes late.
    /// </summary>
    [Theory]
    [InlineData(3, 0.5f), InlineData(3, 1.2f), InlineData(11, 1), InlineData(11, 1.2f), InlineData(20, 1)]
    public void RivalsFightToTheLine(int track, float balance)
    {
        int near = 0, all = 0, swaps = 0;
        for (var day = 0; day < Races; day++)
        {
            var (wasAhead, swapped) = (false, false);
            Tuning.Ride(track, balance, Pilot.Average, day, (race, _) =>
            {
                if (race.racerPlayer.phase is not (Phase.Sprint or Phase.Lunge)) return;
                var player = race.racerPlayer.z;
                var rivals = Racer.racers.FindAll(racer => !racer.isPlayer && racer != race.racerAIMain);
                var isAhead = rivals.TrueForAll(rival => rival.z < player);
                all++;
                if (rivals.Exists(rival => MathF.Abs(rival.z - player) <= 5)) near++;
                swapped |= isAhead != wasAhead && race.finish.transform.position.Z - player < 100;
                wasAhead = isAhead;
            });
            if (swapped) swaps++;
        }
        Assert.InRange(near / (float)all, 0.5f, 1);
        Assert.InRange(swaps, Races / 2, Races);
    }

    /// <summary>The window was minimised while the race gave way to the next scene.</summary>
    [Fact]
    public void TimeGoesOnAfterARaceThatEndedUnseen()
    {
        RaceRun.Play(Tuning.Easy, 1, Pilot.Skilled, 1);
        Loop.Pause(true);
        Scenes.Clear();
        Loop.Pause(false);
        Assert.Equal(1, Time.timeScale);
    }

    [Fact]
    public void TheSameHandsRideTheSameRaceAtEveryFrameRate()
    {
        var rides = new[] { 30f, 60, 144 }.Select(rate =>
        {
            float aside = 0, stamina = 0;
            var run = RaceRun.Play(Tuning.Normal, 1, Pilot.Idle, 3, rate, (race, time) =>
            {
                var player = race.racerPlayer;
                // To the left, to the right and straight on, then a steady thumb.
                player.controller.noInput = time is < 5 or > 8;
                player.controller.SetXInput(player.controller.noInput ? 0 : time < 6.5f ? -0.7f : 0.7f);
                if (time < 20) (aside, stamina) = (player.x, player.stamina);
                if (player.phase == Phase.Sprint && (int)((time - 1 / rate) * 4) < (int)(time * 4)) race.minigameCanvas.OnClickSprint();
            });
            return (aside, stamina, run.seconds);
        }).ToArray();
        foreach (var ride in rides)
        {
            Assert.Equal(rides[0].aside, ride.aside, 0.3f);
            Assert.Equal(rides[0].stamina, ride.stamina, 3f);
            Assert.Equal(rides[0].seconds, ride.seconds, 0.5f);
        }
    }

    /// <summary>A thumb and keys keep the player in the slipstream as well on a slow machine as on a fast one.</summary>
    [Theory]
    [InlineData(30, false), InlineData(30, true), InlineData(60, true), InlineData(144, false), InlineData(144, true)]
    public void ThumbsAndKeysSteerAlikeAtEveryFrameRate(float rate, bool keys)
    {
        int inside = 0, all = 0;
        for (var seed = 0; seed < 4; seed++)
            RaceRun.Play(Tuning.Normal, 1, Pilot.Average with { usesKeys = keys }, seed, rate, (race, _) =>
            {
                if (race.racerPlayer.phase != Phase.Follow) return;
                all++;
                if (race.leeward.inside) inside++;
            });
        Assert.InRange(inside / (float)all, 0.8f, 1);
    }

    /// <summary>With a teammate in front he rides away before the slipstream has ever reached him.</summary>
    [Theory]
    [InlineData(1), InlineData(2)]
    public void WhoNeverFindsShelterIsDropped(int team)
    {
        RuntimeStorage.SetValue(RaceKeys.Cyclists, Enumerable.Range(0, team).Select(static _ => new Cyclist(new())).ToList());
        var (track, isPointed) = (Tuning.Normal, false);
        // One of the first tracks, where an arrow shows the way back.
        track.id = 3;
        var dropped = RaceRun.Play(track, 0, Pilot.Idle, 1, watch: (race, _) =>
        {
            isPointed |= Scenes.active.FindAll<ArrowToLeeward>().Exists(static arrow => arrow.view.isVisible);
            race.racerPlayer.controller.noInput = false;
            race.racerPlayer.controller.SetXInput(race.racerPlayer.phase == Phase.Follow ? 1 : 0);
        });
        RuntimeStorage.SetValue(RaceKeys.Cyclists, new List<Cyclist>());
        Assert.Equal((false, -1, true), (dropped.won, dropped.place, isPointed));
        Assert.InRange(dropped.seconds, 6, 30);
    }

    /// <summary>
    /// Right behind the wheel everybody swings out of the slipstream and back. Only who leaves it is shown that he loses strength.
    /// </summary>
    [Theory]
    [InlineData(0, 0.4f, false), InlineData(0, 1.2f, true), InlineData(2.5f, 0.3f, true)]
    public void ASwingBehindTheWheelIsNobodysFault(float aside, float seconds, bool isBlamed)
    {
        const float Behind = 10, TooFarBack = 3.9f;
        var (wasInside, shown) = (false, (inside: true, exposed: !isBlamed));
        RaceRun.Play(Tuning.Easy, 1, Pilot.Idle, 1, watch: (race, time) =>
        {
            if (time < Behind - 1) return;
            var ahead = race.GetFirstCyclistAhead();
            if (time < Behind) wasInside = race.leeward.inside;
            race.racerPlayer.myRigidbody.Teleport(
                time < Behind ? new(ahead.x, 0, ahead.z - 3) : new(ahead.x + aside, 0, ahead.z - TooFarBack));
            if (time < Behind + seconds) return;
            shown = (race.leeward.inside, race.leeward.isExposed);
            race.finish.Lose(forcedQuit: true);
        });
        Assert.Equal((true, (false, isBlamed)), (wasInside, shown));
    }

    [Fact]
    public void WhoQuitsHasNoPlace()
    {
        var quit = RaceRun.Play(Tuning.Easy, 1, Pilot.Skilled, 1, watch: (race, time) =>
        {
            if (time > 10) race.finish.Lose(forcedQuit: true);
        });
        Assert.Equal((false, -1), (quit.won, quit.place));
    }

    /// <summary>A teammate rides in front at first, and is gone after some seconds.</summary>
    [Fact]
    public void TheRankingShowsWhoStillRides()
    {
        RuntimeStorage.SetValue(RaceKeys.Cyclists, Enumerable.Range(0, 3).Select(static _ => new Cyclist(new())).ToList());
        var most = 0;
        RaceRun.Play(Tuning.Easy, 1, Pilot.Skilled, 1, 30, (race, time) =>
        {
            most = Math.Max(most, Racer.racers.Count);
            if ((int)time == 12)
                Assert.Equal(Math.Min(5, Racer.racers.Count), race.minigameCanvas.sceneObject.FindAll<MinigamePlacementEntry>().Count);
        });
        RuntimeStorage.SetValue(RaceKeys.Cyclists, new List<Cyclist>());
        Assert.InRange(Racer.racers.Count, 2, most - 1);
    }

    /// <summary>Whoever comes in late rolls past the winner. Of two within one moment the one in front was first.</summary>
    [Fact]
    public void TheRankingEndsAsTheyCrossedTheLine()
    {
        List<(Racer racer, int frame, float z)> crossed = [];
        RaceRun.Play(Tuning.Normal, 0.25f, Pilot.Casual, 7, watch: (race, time) =>
        {
            if (time == 0) race.finish.racerFinished += (racer, _) => crossed.Add((racer, Time.frameCount, racer.z));
        });
        for (var i = 0; i < 240; i++) Loop.Frame(1 / 60f);
        var order = crossed.OrderBy(static one => one.frame).ThenByDescending(static one => one.z).Select(static one => one.racer);
        Assert.Equal(order, SprintManager.instance!.placement.RacersPlacements.Take(crossed.Count));
    }

    [Fact]
    public void SteadyFramesLeaveNothingBehind()
    {
        var before = 0L;
        var frames = new List<long>();
        RaceRun.Play(Tuning.Hard, 0.5f, Pilot.Idle, 1, watch: (race, time) =>
        {
            var now = GC.GetAllocatedBytesForCurrentThread();
            if (time > 8 && race.racerPlayer.phase == Phase.Follow) frames.Add(now - before);
            before = GC.GetAllocatedBytesForCurrentThread();
        });
        // Sounds that begin in a frame take a little, and what is done for the first time may take more.
        frames.Sort();
        Assert.InRange(frames[^3], 0, 2048);
    }
}
