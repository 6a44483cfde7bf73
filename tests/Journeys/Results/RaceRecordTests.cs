/*
 * Ends a race on the first track in two ways, over the line or by leaving, and checks the single
 * record that is stored once the player is home. The test itself sets the frame length and the
 * number of sprint taps, so it knows which figures to expect.
 */
using Modules;

namespace Journeys.Results;

public sealed class RaceRecordTests : IDisposable
{
    readonly Rider rider = new();

    public void Dispose() => rider.Dispose();

    /// <summary>
    /// Read from storage at each use; no stored list counts as an empty one, so a missing record
    /// fails at Assert.Single.
    /// </summary>
    static List<MinigameLytics> records =>
        PersistentStorage.Load<List<MinigameLytics>>(SprintLyticsCollector.fileName, SprintLyticsCollector.folderPath) ?? [];

    [Theory]
    [InlineData(1, false), InlineData(0, true)]
    public void EachRaceLeavesOneRecordOfHowItWent(int result, bool left)
    {
        var track = rider.Finish(QuickStart.PrepareFirstTrack());
        rider.Finish(RaceStarter.StartMinigame(track));
        rider.WaitForRace();
        MinigameCanvas.instance!.tutorial.active = false;
        rider.Until(static () => SprintManager.instance is { racerPlayer.phase: Phase.Follow });
        // Twenty frames of a twentieth, one second in all, give the averages something to measure.
        for (var i = 0; i < 20; i++) Loop.Frame(1 / 20f);
        var race = SprintManager.instance!;
        if (left) race.finish.Lose(forcedQuit: true);
        else
        {
            race.racerPlayer.myRigidbody.Teleport(new(0, 0, race.playerStartSprintTrigger.transform.position.Z - 1));
            rider.Until(() => race.racerPlayer.isSprinting);
            race.minigameCanvas.OnClickSprint();
            race.racerPlayer.myRigidbody.Teleport(new(0, 0, race.finish.transform.position.Z - 12));
        }
        rider.Until(static () => Scenes.active.name == SceneLoader.metaScene);
        var record = Assert.Single(records);
        Assert.Equal((result, track.id_track, left ? 0 : 1), (record.result, record.trackId, record.sprintTapsAmount));
        // Only the race that reached the sprint has a stamina between phases; the one left while
        // following has null.
        Assert.Equal(!left, record.staminaBetweenPhases != null);
        Assert.InRange(record.leewardAcc!.Value, 0, 1);
        Assert.InRange(record.avgFramerate, 19, 31);
    }
}
