/*
 * Rides the first race with the keyboard, once following the cyclist ahead and once steering right
 * all the way, and expects a win either way. Start loads the scene and waits for the race; Ride
 * then advances the game frame by frame, choosing a key for each from the lesson, the phase or the
 * given steering. Hold turns that choice into key events and remembers the key that is down.
 */
using Rider = Journeys.Results.Rider;

namespace Journeys.FirstRace;

/// <summary>What a new player does first. He has a keyboard, and reads each lesson for a moment.</summary>
public sealed class FirstRaceTests : IDisposable
{
    const float Frame = 1 / 30f, ReadingTime = 2, TapsPerSecond = 5;

    readonly Rider rider = new();
    Key held;
    float heldSince;

    public void Dispose()
    {
        // Input is shared, so a key still down would reach into the next test.
        Input.ReleaseAll();
        rider.Dispose();
    }

    static SprintManager race => SprintManager.instance!;
    static MinigameTutorial lessons => MinigameCanvas.instance!.tutorial;

    /// <summary>The loading screen leads there.</summary>
    void Start()
    {
        // A fixed seed makes each run draw the same random numbers.
        SprintManager.random = new(1);
        // Has to be stored before the scene loads, as the loading screen is where the game should
        // begin.
        RuntimeStorage.SetValue("start_screen", ScreenType.Loading);
        rider.Finish(SceneLoader.Load(SceneLoader.metaScene, showLoading: false));
        rider.Until(static () => SprintManager.instance is { isRacing: true });
    }

    /// <summary>
    /// Sends events only when the key changes, and lets go of the old key before the new one goes
    /// down.
    /// </summary>
    void Hold(Key key)
    {
        if (held == key) return;
        if (held != Key.None) Input.Add(new(InputKind.KeyUp, key: held));
        if (key != Key.None) Input.Add(new(InputKind.KeyDown, key: key));
        held = key;
    }

    /// <returns>How many lessons held the race.</returns>
    int Ride(Func<Key> steer)
    {
        var lessonsHeld = 0;
        lessons.gamePaused += paused => lessonsHeld += paused ? 1 : 0;
        for (var time = 0f; !race.finish.gameOver; time += Frame)
        {
            Assert.InRange(time, 0, 200);
            // Follows the time while the race runs and stands still during a lesson, so the
            // difference is how long he has been reading. A lesson that comes at 12 seconds is
            // tapped away after 14.
            heldSince = lessons.isPaused ? heldSince : time;
            var taps = race.racerPlayer.phase is Phase.Sprint or Phase.Lunge || time - heldSince > ReadingTime;
            // Five taps a second are ten halves, 0.1 seconds down and 0.1 up: at 0.35 the number
            // is 3, which is odd, so the key is up.
            Hold(taps ? (int)(time * TapsPerSecond * 2) % 2 == 0 ? Key.Space : Key.None : lessons.isPaused ? Key.None : steer());
            Loop.Frame(Frame);
        }
        Hold(Key.None);
        return lessonsHeld;
    }

    static Key Follow()
    {
        var player = race.racerPlayer;
        // Where he will be in 0.55 seconds if he keeps his direction and speed. Steering by that
        // spot, with 0.25 to either side left alone, keeps him from swinging to and fro.
        var soon = player.x + MathF.Sin(player.myRigidbody.yaw) * player.currentSpeed * 0.55f;
        return (race.GetFirstCyclistAhead().x - soon) switch { > 0.25f => Key.Right, < -0.25f => Key.Left, _ => Key.None };
    }

    /// <summary>Also who rides in the wind all the way: the lessons give him strength, and come to an end.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void WhoDoesWhatTheLessonsSayWinsAndIsAskedForAName(bool follows)
    {
        Start();
        var usualStep = Time.fixedDeltaTime;
        Assert.InRange(Ride(follows ? Follow : static () => Key.Right), 1, 6);
        // Lessons and sprint change the speed of time, so both the scale and the step have to be
        // back at their usual values.
        Assert.Equal((1, 1f, usualStep), (race.finish.place, Time.timeScale, Time.fixedDeltaTime));
        rider.Until(static () => Scenes.Find<UsernameScreen>() != null);
        Assert.True(Player.instance.IsTutorialComplete(TutorialState.MinigameTutorialFinished));
    }
}
