/*
 * Checks timers that follow the server's clock, and the timekeepers that work out when offers,
 * club days and events open or end. Timers move on when Loop.Frame runs, so a test changes a time
 * or the clock, runs a frame and then looks at the result. ServerTime is shared by the whole
 * process, so a test that moves it has to set it back to the real time before it ends.
 */
using Engine;
using Game;
using GameCoreEngine;
using Timer = Game.Timer;

namespace Tests;

[Collection("engine")]
public class TimerTests
{
    readonly List<string> heard = [];

    /// <summary>
    /// xUnit builds the class anew for each case, so heard starts empty and the main thread is
    /// taken before a timer exists.
    /// </summary>
    public TimerTests() => MainThread.Take();

    /// <summary>
    /// Writes the events into heard in the order in which they come. The handlers are added after
    /// the timer is built, so nothing that its constructor raises would be recorded.
    /// </summary>
    Timer Listen(Timer timer)
    {
        timer.set += _ => heard.Add("set");
        timer.altered += _ => heard.Add("altered");
        timer.ticked += (_, left) => heard.Add(left > TimeSpan.Zero ? "ticked" : "zero");
        timer.finished += _ => heard.Add("finished");
        timer.cancelled += _ => heard.Add("cancelled");
        return timer;
    }

    [Fact]
    public void ATimerFinishesOnceForEachTimeThatItIsGiven()
    {
        var past = ServerTime.UtcNow.AddSeconds(-1);
        using var timer = Listen(new(1, past));
        // A timer built with a time already past counts as finished but stays silent, however many
        // frames run.
        for (var i = 0; i < 4; i++) Loop.Frame(0.2f);
        Assert.True(timer.isFinished);
        Assert.Empty(heard);
        // Giving the same past time again does raise the events, and at once, without a frame. No
        // "altered" comes, because the time is the same as before.
        timer.UpdateFinishTime(past);
        Assert.Equal(["set", "zero", "finished"], heard);
        heard.Clear();
        timer.UpdateFinishTime(ServerTime.UtcNow.AddHours(1));
        Loop.Frame(0.3f);
        timer.UpdateFinishTime(null);
        Loop.Frame(0.3f);
        // Clearing the time ends in "cancelled", not "finished", and the frame after it brings no
        // further tick.
        Assert.Equal(["set", "altered", "ticked", "ticked", "set", "altered", "cancelled"], heard);
    }

    /// <summary>Until the next answer of the server, the game believes a clock that was set ahead.</summary>
    [Fact]
    public void ATimerThatEndedTooEarlyRunsOn()
    {
        using var timer = new Timer(1, ServerTime.UtcNow.AddHours(1));
        // Five hours ahead passes the end that is one hour away, so the next frame finishes the
        // timer.
        ServerTime.UpdateTime(DateTime.UtcNow.AddHours(5), 0);
        Loop.Frame(0.3f);
        Assert.True(timer.isFinished);
        // With the clock right again the end lies in the future once more, so being finished must
        // not be final.
        ServerTime.UpdateTime(DateTime.UtcNow, 0);
        Loop.Frame(0.3f);
        Assert.False(timer.isFinished);
    }

    [Fact]
    public void AListenerThatFailsCostsOneTickOnly()
    {
        using var timer = new Timer(1, ServerTime.UtcNow.AddHours(1));
        var ticks = 0;
        // The count goes up while the message is built, just before the throw. Two calls in two
        // frames show that the listener stays subscribed and the timer keeps ticking after a
        // failure.
        timer.ticked += (_, _) => throw new InvalidOperationException($"on purpose, {++ticks}");
        Loop.Frame(0.3f);
        Loop.Frame(0.3f);
        Assert.Equal(2, ticks);
    }

    [Fact]
    public void AnOfferThatHasEndedCallsForNobody()
    {
        using var offers = new QuickTrainingTimekeeper(false, Timer.TICK_INTERVAL_DEFAULT);
        var offer = offers.SetTimer(1, ServerTime.UtcNow.AddHours(1));
        Assert.True(offer.alertSource.isOn);
        // The same id is set again with a time that is already over. The timer from the first call
        // is the one checked, so whoever still holds it sees its alert go off.
        offers.SetTimer(1, ServerTime.UtcNow);
        Assert.False(offer.alertSource.isOn);
    }

    /// <summary>
    /// The offer opens when three full days have passed since hiring and stays open for one day:
    /// after 3.25 days 0.75 are left, while 2.5 is too early and 4.5 too late. After 6.1 days, a
    /// training 0.2 days ago fell before this opening and leaves 0.9, but one 0.05 days ago fell
    /// within it and closes the offer.
    /// </summary>
    [Theory]
    [InlineData(2.5, null, null), InlineData(3.25, null, 0.75), InlineData(4.5, null, null)]
    [InlineData(6.1, 0.2, 0.9), InlineData(6.1, 0.05, null)]
    public void QuickTrainingIsOfferedEveryThirdDay(double hiredDaysAgo, double? trainedDaysAgo, double? openForDays)
    {
        var now = new DateTime(2030, 5, 5, 12, 0, 0, DateTimeKind.Utc);
        var trainedAt = now - (trainedDaysAgo is { } ago ? TimeSpan.FromDays(ago) : null);
        var rider = new Cyclist(new() { hiredAt = now.AddDays(-hiredDaysAgo), quickTrainingAt = trainedAt });
        var open = (QuickTrainingTimekeeper.GetOfferFinishTime(rider, now) - now).TotalDays;
        if (openForDays is { } days) Assert.Equal(days, open, 3);
        else Assert.True(open < 0);
    }

    [Theory]
    [InlineData("21:59:00", 0), InlineData("22:00:01", 1)]
    public void TheClubsDayEndsInTheEvening(string time, int daysLater)
    {
        var day = new DateTime(2030, 5, 5);
        // The end is given as 22:00:03, but the day turns before that: at 22:00:01 the answer is
        // already tomorrow's end.
        Assert.Equal(day.AddDays(daysLater).Add(new(22, 0, 3)), MiscellaneousTimekeeper.GetClubObjectivesEnd(day + TimeSpan.Parse(time)));
    }

    [Fact]
    public void AnEventCallsWhenItOpensUntilItsFirstRace()
    {
        _ = new Player(new() { cyclists = [], temporary_resources = [] }, "me");
        var (start, end) = (ServerTime.UtcNow.AddHours(1), ServerTime.UtcNow.AddDays(2));
        var first = new SprintTrackDef { id = 7, track_statistics = new() };
        var map = new Worldmap([new() { id = 3, startTime = start, endTime = end, sprint_tracks = [first] }], []);
        // This setting is shared, so it is kept here and put back in the finally block, even when
        // an assertion fails.
        var gate = LocalDefs.instance.worldMapAvailability;
        LocalDefs.instance.worldMapAvailability = null;
        using var keeper = new RoadmapTimekeeper(true, 250);
        var timer = keeper.SetTimer(3, start);
        bool Calls() => BadgeAlerts.GetGroupRouter(map.roadmaps[0]).isAnyOn;
        try
        {
            Assert.False(Calls());
            ServerTime.UpdateTime(start.AddSeconds(1), 0);
            Loop.Frame(0.3f);
            // Once the start has passed, the keeper moves the same timer on to the end of the
            // event.
            Assert.Equal((true, end), (Calls(), timer.finishTime));
            // A first track in progress silences the alert, although the event itself still runs.
            map.roadmaps[0].startingTrack.SetState(TrackState.InProgress);
            Assert.False(Calls());
        }
        finally
        {
            ServerTime.UpdateTime(DateTime.UtcNow, 0);
            LocalDefs.instance.worldMapAvailability = gate;
        }
    }
}
