/*
 * Keeps races going: each frame of a running race is handed to the pilot, and some seconds after
 * its end a new one starts with a rested pilot.
 */
using Engine;
using Game;
using Game.Tests;

/// <summary>Starts race after race, and rides them if a pilot is given.</summary>
sealed class Attempt(Action start, Pilot pilot) : Component
{
    const float SeenAfterwards = 6;
    Pilot rider = pilot.Rested();
    float time, over;

    public SprintManager? race => SprintManager.instance;

    protected override void OnStarted() => start();

    protected override void OnFrame()
    {
        if (race is not { isRacing: true }) return;
        time += Time.deltaTime;
        rider.Play(race, time);
        // Time is added to over only once gameOver holds, because || stops before the sum
        // otherwise.
        if (!race.finish.gameOver || (over += Time.deltaTime) < SeenAfterwards) return;
        (time, over, rider) = (0, 0, pilot.Rested());
        start();
    }
}
