/*
 * Rides the very first race with the sprint button held back, to prove that a tap half a second
 * after the prompt still wins it.
 */
namespace Journeys;

public sealed class FirstSprintTests
{
    /// <summary>The player taps half a second after he is told to, and not before.</summary>
    [Fact]
    public void WhoSprintsWhenTheLessonSaysSoWinsHisFirstRace()
    {
        using var player = new GamePlayer().Start();
        player.Tap("Skip");
        player.Tap("Accept");
        player.WaitForRace();
        var race = SprintManager.instance!;
        race.Run(HoldBack(player, race));
        player.RideRace();
        Assert.True(race.finish.place == 1, $"Who obeys the lesson comes in as number {race.finish.place}: it speaks too late");
    }

    static IEnumerator<Wait?> HoldBack(GamePlayer player, SprintManager race)
    {
        var button = race.minigameCanvas.sprintButton;
        button.enabled = false;
        // Both have to hold, the sprint phase and the readable prompt, so the half second counts
        // from the moment the player could know what to do.
        yield return Wait.Until(() => race.racerPlayer.phase == Phase.Sprint && player.Sees("Tap to sprint!"));
        yield return Wait.Seconds(0.5f, Clock.Real);
        button.enabled = true;
    }
}
