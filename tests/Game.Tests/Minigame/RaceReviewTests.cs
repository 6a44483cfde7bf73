/*
 * Loses races in different ways and checks the advice that the result screen gives for each. A
 * case names an entry in rides, which pairs a pilot with an optional mishap that interferes while
 * the race runs. The ride leaves its Debriefing in the scene, where the test reads it, so Dispose
 * must clear the scene and the stored cyclists afterwards.
 */
using Engine;
using GameCoreEngine;
using Localization;

namespace Game.Tests;

[Collection("engine")]
public class RaceReviewTests : IDisposable
{
    public void Dispose()
    {
        Scenes.Clear();
        RuntimeStorage.SetValue(RaceKeys.Cyclists, new List<Cyclist>());
    }

    static readonly Dictionary<string, (Pilot pilot, Action<SprintManager, float>? mishap)> rides = new()
    {
        ["leaves"] = (Pilot.Average, static (race, time) => { if (time > 10) race.finish.Lose(forcedQuit: true); }),
        ["never follows"] = (Pilot.Idle, static (race, _) => Steer(race, 1)),
        ["loses the wheel"] = (Pilot.Skilled, static (race, time) => { if (time is > 14 and < 22) Steer(race, 1); }),
        ["waits"] = (Pilot.Skilled with { waits = 3.5f }, null),
        ["never taps"] = (Pilot.Skilled with { waits = 99 }, null),
        ["taps slowly"] = (Pilot.Casual with { tapsPerSecond = 1.5f }, null),
        ["never rests"] = (Pilot.Eager, null),
        ["follows well"] = (Pilot.Skilled, null),
        ["is beaten"] = (Pilot.Skilled, static (race, _) =>
        {
            // Once the player is within 5 of the line, the last racer is put 1 before it. With the
            // line at 500 and the player at 496, the rival lands at 499.
            var (line, rival) = (race.finish.transform.position.Z, Racer.racers.Last());
            if (line - race.racerPlayer.z < 5) rival.MoveByVector(new(0, 0, line - 1 - rival.z));
        }),
    };

    static void Steer(SprintManager race, float input)
    {
        // Outside the Follow phase the mishap does nothing, so the pilot's sprint stays his own.
        if (race.racerPlayer.phase != Phase.Follow) return;
        race.racerPlayer.controller.noInput = false;
        race.racerPlayer.controller.SetXInput(input);
    }

    /// <summary>Whatever loses a race is told afterwards, and nothing else.</summary>
    [Theory]
    [InlineData("leaves", 0.5f, Keys.not_finished_race_left), InlineData("never follows", 0.5f, Keys.race_lost_alone),
        InlineData("loses the wheel", 0.5f, Keys.race_lost_in_the_wind)]
    [InlineData("waits", 0.75f, Keys.race_lost_tapped_late), InlineData("never taps", 0.75f, Keys.race_lost_tapped_late),
        InlineData("taps slowly", 0.75f, Keys.race_lost_held_back), InlineData("never rests", 0.75f, Keys.race_lost_tapped_early)]
    [InlineData("follows well", 0.1f, Keys.not_finished_out_of_breath), InlineData("is beaten", 0.75f, Keys.lose_panel_pro_tip),
        InlineData("waits", 1, Keys.race_lost_tapped_late), InlineData("is beaten", 1, Keys.race_lost_strong_team)]
    public void TheResultTellsWhatLostTheRace(string way, float balance, string advice)
    {
        // The balance matters as well as the way: "is beaten" gets a different advice at 1 than at
        // 0.75.
        var (pilot, mishap) = rides[way];
        var ride = Tuning.Ride(11, balance, pilot, 1, mishap);
        Assert.False(ride.won);
        // Compares only the beginning, so further text may follow the advice. Only the ride that
        // was left counts as quit.
        Assert.StartsWith(advice.Translate(), Scenes.Find<Debriefing>()!.review.Advice(hasQuit: way == "leaves"));
    }
}
