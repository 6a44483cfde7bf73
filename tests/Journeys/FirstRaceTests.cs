namespace Journeys;

/// <summary>The first race, by somebody with a keyboard who reads each lesson for a moment, and sprints when he is told to.</summary>
public sealed class FirstRaceTests : IDisposable
{
    const float Frame = 1 / 30f, ReadingTime = 2, TapsPerSecond = 5;

    readonly GamePlayer player = new("FirstRace");
    Key held;

    public void Dispose()
    {
        Input.ReleaseAll();
        player.Dispose();
    }

    static SprintManager race => SprintManager.instance!;
    static MinigameTutorial lessons => MinigameCanvas.instance!.tutorial;

    void Start()
    {
        player.Start();
        player.Tap("Skip");
        player.Tap("Accept");
        player.Until(static () => SprintManager.instance is { isRacing: true });
    }

    void Hold(Key key)
    {
        if (held == key) return;
        if (held != Key.None) Input.Add(new(InputKind.KeyUp, key: held));
        if (key != Key.None) Input.Add(new(InputKind.KeyDown, key: key));
        held = key;
    }

    void Ride(Func<Key> steer)
    {
        var isTold = false;
        for (float time = 0, readFrom = 0; !race.finish.gameOver; time += Frame)
        {
            if (time > 200) player.Fail("The race never ends");
            readFrom = lessons.isPaused ? readFrom : time;
            isTold = isTold || race.racerPlayer.phase == Phase.Sprint && Eyes.Find("Tap to sprint!") != null;
            var taps = isTold || time - readFrom > ReadingTime;
            Hold(taps ? (int)(time * TapsPerSecond * 2) % 2 == 0 ? Key.Space : Key.None : lessons.isPaused ? Key.None : steer());
            player.Play(Frame);
        }
        Hold(Key.None);
    }

    static Key Follow()
    {
        var rider = race.racerPlayer;
        var soon = rider.x + MathF.Sin(rider.myRigidbody.yaw) * rider.currentSpeed * 0.55f;
        return (race.GetFirstCyclistAhead().x - soon) switch { > 0.25f => Key.Right, < -0.25f => Key.Left, _ => Key.None };
    }

    /// <summary>Also who rides in the wind all the way: the lessons give him strength, and come to an end.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void WhoDoesWhatTheLessonsSayWinsAndComesHome(bool follows)
    {
        Start();
        var usualStep = Time.fixedDeltaTime;
        Ride(follows ? Follow : static () => Key.Right);
        Assert.Equal((1, 1f, usualStep), (race.finish.place, Time.timeScale, Time.fixedDeltaTime));
        player.WaitFor<UsernameScreen>();
        player.Play(1);
        player.Tap("Claim");
        player.Tap("Later");
        player.WaitForHome();
        var gold = Player.instance.gold;

        player.Restart();
        player.WaitForHome();
        Assert.Equal(gold, Player.instance.gold);
    }

    /// <summary>Whoever leaves in the middle of a lesson begins again with the race, at its usual speed. Also if the server is slow.</summary>
    [Theory]
    [InlineData(0), InlineData(5)]
    public void TheRaceWaitsForWhoClosesTheWindow(float delay)
    {
        Start();
        player.Until(static () => lessons.isPaused);
        player.line.delay = delay;
        player.Restart();
        player.Until(static () => SprintManager.instance is { isRacing: true });
        Assert.Equal(1, Time.timeScale);
        player.Until(static () => lessons.isPaused);
    }

    /// <summary>While the trainer waits to speak, and in the slow motion of the sprint, a break is a break.</summary>
    [Fact]
    public void ABreakHoldsEveryLesson()
    {
        Start();
        Break(4);
        player.Until(static () => lessons.isPaused);
        player.Play(ReadingTime);
        player.Press(Key.Space);
        player.Until(static () => race.racerPlayer.phase == Phase.Follow);
        foreach (var racer in Racer.racers) racer.MoveByVector(new(0, 0, 395 - race.racerPlayer.z));
        player.Until(static () => Time.timeScale < 0.5f);
        Break(4);

        player.Press(Key.Escape);
        player.Tap("Give up");
        player.WaitFor<UsernameScreen>();
    }

    /// <summary>Somebody else has won in the slow motion of the sprint: nothing lies over him, and the race ends without a tap.</summary>
    [Fact]
    public void WhoIsBeatenSeesTheWinner()
    {
        Start();
        player.Until(static () => lessons.isPaused);
        player.Play(ReadingTime);
        player.Press(Key.Space);
        player.Until(static () => race.racerPlayer.phase == Phase.Follow);
        foreach (var racer in Racer.racers) racer.MoveByVector(new(0, 0, 395 - race.racerPlayer.z));
        player.Until(static () => Time.timeScale < 0.5f && Eyes.Find("Tap to sprint!") != null);
        var rival = Racer.racers.First(static racer => !racer.isPlayer);
        rival.MoveByVector(new(0, 0, race.finish.transform.position.Z - rival.z));
        player.Until(static () => race.finish.firstRacer);
        player.Play(0.5f);
        Assert.Null(Eyes.Find("Tap to sprint!"));
        player.Until(static () => race.finish.gameOver);
    }

    void Break(float seconds)
    {
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<Dialog>() != null);
        var z = race.racerPlayer.z;
        player.Play(seconds);
        Assert.Equal((0, z), (Time.timeScale, race.racerPlayer.z));
        player.Tap("Continue");
        player.Until(static () => GamePlayer.Find<Dialog>() == null);
    }
}
