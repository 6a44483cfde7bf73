/*
 * Plays many undrawn races for each pair of team balance and pilot, and prints one line of
 * averages per pair. Print makes one Run per seed, which sets both the day and the random numbers,
 * so all pairs meet the same days. The constructor of Run plays the whole race and leaves its
 * measures in fields. Runs share static state, such as Scenes, RuntimeStorage and the events of
 * Finish, so they must go one after another.
 */
using System.Globalization;
using Backend;
using Engine;
using Game;
using Game.Tests;
using GameCoreEngine;

/// <summary>
/// How a race plays, in numbers: who wins it with which team, and whether anybody is near in the sprint. Each race is one of
/// another day, with that day's rival. Rides undrawn, some thousand races a minute.
/// </summary>
sealed class Judge(GameContent content, int races)
{
    /// <summary>
    /// Both are game time. A race without a result after 120 s, or about 3600 frames, counts as not
    /// won.
    /// </summary>
    const float Frame = 1 / 30f, LongestRace = 120;
    const float Near = 5, Late = 100;
    static readonly DateTime day = new(2026, 3, 2);
    /// <summary>Metres to the line at which the lead is told.</summary>
    static readonly float[] marks = [150, 100, 50, 20, 3];
    static readonly Pilot[] pilots = [Pilot.Skilled, Pilot.Average, Pilot.Casual, Pilot.Eager];

    public static void Head() => Console.WriteLine(
        "               wins  near close  swap |  lead at 150   100    50    20  line  ± | follow  full  fresh  tired");

    /// <param name="change">Other numbers to try out.</param>
    public void Print(string name, SprintTrackDef track, string scene, Action<SprintTrackDef> change)
    {
        Console.WriteLine(name);
        foreach (var balance in new[] { 0, 0.25f, 0.5f, 0.75f, 1, 1.2f })
            foreach (var pilot in pilots)
            {
                // ToList rides each race once; without it every average below would ride them all
                // again.
                var runs = Enumerable.Range(0, races).Select(seed => new Run(Race(seed), scene, balance, pilot.Rested(), seed)).ToList();
                // Marks that a run did not reach in a sprint are NaN and left out. If no run
                // reached one, its average is 0.
                var lead =
                    marks.Select((_, i) => runs.Select(run => run.leads[i]).Where(float.IsFinite).DefaultIfEmpty().Average()).ToArray();
                // The standard deviation of the lead at the last mark: leads of 1 and 3 m have the
                // mean 2 and the spread 1.
                var spread = MathF.Sqrt(runs.Select(run => run.leads[^1] - lead[^1]).Where(float.IsFinite).Select(off => off * off)
                    .DefaultIfEmpty().Average());
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                    $"{balance,5:0.00} {pilot.name,-8}{Share(run => run.won),5:0}{Mean(run => run.near),6:0}"
                    + $"{Share(run => MathF.Abs(run.leads[^1]) < 4),6:0}{Share(run => run.swapsLate),6:0} |{lead[0],13:0.0}{lead[1],6:0.0}"
                    + $"{lead[2],6:0.0}{lead[3],6:0.0}{lead[4],6:0.0}{spread,4:0.0} |{runs.Average(run => run.follow),5:0} s"
                    + $"{Mean(run => run.full),6:0}{Mean(run => run.fresh),7:0}{Share(run => run.isTired),7:0}"));

                SprintTrackDef Race(int seed)
                {
                    var race = content.Race(track, day.AddDays(seed), balance);
                    // Comes after the numbers of the day and the balance are in, so the change has
                    // the last word.
                    change(race);
                    return race;
                }

                // A percentage of all races: 6 of 24 give 25.
                float Share(Func<Run, bool> has) => runs.Count(has) * 100f / races;
                float Mean(Func<Run, float> part) => runs.Average(part) * 100;
            }
    }

    sealed class Run
    {
        /// <summary>Seconds behind the leader; parts of the sprint with a rival near, and of the following with nothing to gain.</summary>
        public readonly float follow, near, full;
        /// <summary>The stamina left for the sprint.</summary>
        public readonly float fresh;
        /// <summary>Metres ahead of the best rival at each mark.</summary>
        public readonly float[] leads = [.. marks.Select(static _ => float.NaN)];
        /// <summary>The lead changed within the last 100 m.</summary>
        public readonly bool won, swapsLate;
        /// <summary>Nothing was left before the line.</summary>
        public readonly bool isTired;

        public Run(SprintTrackDef track, string scene, float balance, Pilot pilot, int seed)
        {
            // All that the scene may read on loading, from here to the cyclists, is set before
            // Scenes.Load.
            Scenes.Clear();
            (Time.timeScale, Time.fixedDeltaTime, SprintManager.random) = (1, 0.02f, new(seed));
            RuntimeStorage.SetValue(RaceKeys.Track, new SprintTrack(track, null, null, null));
            RuntimeStorage.SetValue(RaceKeys.MinPower, track.min_power);
            // Balance 0 gives min_power and 1 gives power: between 100 and 200, 0.25 gives 125.
            // Fractions are rounded up.
            RuntimeStorage.SetValue(RaceKeys.TeamPower, track.min_power + (int)MathF.Ceiling(balance * (track.power - track.min_power)));
            RuntimeStorage.SetValue(RaceKeys.Cyclists, Enumerable.Range(0, track.id == 1 ? 1 : 2).Select(_ => new Cyclist(new())).ToList());
            bool? result = null;
            void Win() => result = true;
            void Lose(bool quit, int place) => result = false;
            // These events are static, so both handlers are removed at the end; otherwise they
            // would still be called in later runs.
            Finish.won += Win;
            Finish.lost += Lose;
            Scenes.Load(scene);
            Loop.Frame(0);
            MinigameCanvas.instance!.tutorial.active = false;
            var (race, ahead) = (SprintManager.instance!, false);
            // Counts of frames, turned into seconds and shares at the end: 90 frames of following
            // are 3 s.
            var (line, frames, fulls, sprints, nears) = (race.finish.transform.position.Z, 0, 0, 0, 0);
            for (var time = 0f; result == null && time < LongestRace; time += Frame)
            {
                pilot.Play(race, time);
                Loop.Frame(Frame);
                var me = race.racerPlayer;
                if (me.phase == Phase.Follow)
                {
                    frames++;
                    if (me.stamina > 0.97f * me.maxStamina) fulls++;
                }
                if (me.phase is not (Phase.Sprint or Phase.Lunge)) continue;
                // Leaves out racerAIMain as well as the player, so the lead is measured against
                // the foremost of the others.
                var rivals = Racer.racers.Where(rival => rival != me && rival != race.racerAIMain).ToList();
                var lead = me.z - rivals.Max(rival => rival.z);
                if (rivals.Exists(rival => MathF.Abs(rival.z - me.z) <= Near)) nears++;
                // Each mark is filled once, in the first sprint frame at or inside it. A sprint
                // that begins 120 m out fills the mark of 150 with the lead at 120.
                for (var i = 0; i < marks.Length; i++)
                    if (float.IsNaN(leads[i]) && line - me.z <= marks[i]) leads[i] = lead;
                if (sprints == 0) fresh = me.stamina / me.maxStamina;
                // The first sprint frame is skipped, since ahead does not yet hold the side of an
                // earlier frame.
                if (sprints++ > 0 && line - me.z < Late && lead > 0 != ahead) swapsLate = true;
                ahead = lead > 0;
            }
            isTired = race.racerPlayer.outOfStamina;
            // Input outlives the run, so whatever the pilot still holds is let go before the next
            // race.
            Input.ReleaseAll();
            Finish.won -= Win;
            Finish.lost -= Lose;
            (won, follow, near, full) =
                (result == true, frames * Frame, (float)nears / Math.Max(sprints, 1), (float)fulls / Math.Max(frames, 1));
        }
    }
}
