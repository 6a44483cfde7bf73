/*
 * Runs one race frame by frame with a simulated pilot and returns how it ended. Play resets the
 * scene, clock and random seed, stores the race's settings, loads the level and loops until a
 * Finish event sets won.
 */
using Engine;
using GameCoreEngine;

namespace Game.Tests;

/// <summary>A whole race, without a window.</summary>
sealed record RaceRun(bool won, int place, float seconds)
{
    public static RaceRun Play(SprintTrackDef tuning, float balance, Pilot pilot, int seed, float framesPerSecond = 60,
        Action<SprintManager, float>? watch = null)
    {
        MainThread.Take();
        Scenes.Clear();
        Registry.Add(typeof(SprintManager).Assembly);
        (Time.timeScale, Time.fixedDeltaTime, SprintManager.random) = (1, 0.02f, new(seed));
        RuntimeStorage.SetValue(RaceKeys.Track, new SprintTrack(tuning, null, null, null));
        RuntimeStorage.SetValue(RaceKeys.TeamPower, (int)(balance * tuning.power));
        RuntimeStorage.SetValue(RaceKeys.MinPower, 0);
        bool? won = null;
        var place = 0;
        void Win() => (won, place) = (true, 1);
        void Lose(bool quit, int at) => (won, place) = (false, at);
        Finish.won += Win;
        Finish.lost += Lose;
        // Each race begins in the middle of a physics step, however many frames were played before it.
        Loop.Frame(Time.fixedDeltaTime);
        // Brings the clock to half a step: if 0.2 of a step was left over, 1.3 more make 1.5, so
        // one step runs and 0.5 remains.
        Loop.Frame((1.5f - Time.betweenSteps) * Time.fixedDeltaTime);
        var loading = Scenes.Load("Level1");
        Loop.Frame(0);
        pilot = pilot.Rested();
        var race = SprintManager.instance!;
        var time = 0f;
        // A race without a result stops after 120 seconds and is returned as not won, with place
        // 0.
        for (; won == null && time < 120; time += 1 / framesPerSecond)
        {
            pilot.Play(race, time);
            watch?.Invoke(race, time);
            Loop.Frame(1 / framesPerSecond);
        }
        Input.ReleaseAll();
        // These events are static, so handlers left behind would still be called in later races.
        Finish.won -= Win;
        Finish.lost -= Lose;
        return new(won == true, place, time);
    }
}
