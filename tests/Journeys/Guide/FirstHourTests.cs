/*
 * Plays the first hours of a new account through GuidedPlayer, once obeying every hand and once
 * refusing help. Begin rides the first race and puts off the question after it, then the guest
 * steps on until the won tracks or finished lessons reach the goal.
 */
namespace Journeys.Guide;

/// <summary>Somebody who has never seen the game, from his first race on.</summary>
public sealed class FirstHourTests : IDisposable
{
    const float Patience = 240;

    readonly GamePlayer player = new() { isGuided = true };

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Zero while there is no world map. A track counts once its first reward is claimed, not when
    /// the race is won.
    /// </summary>
    static int wins => Worldmap.instance?.initialRoadmap?.sprintTracks.Count(static track => track.isFirstRewardClaimed) ?? 0;
    static bool HasLearnt(TutorialType type) => TutorialStorage.instance!.GetBlackboard(type).isFinished;

    GuidedPlayer Begin(bool isStubborn)
    {
        player.Start();
        player.PlayFirstRace();
        player.Tap("Later");
        return new(player, isStubborn);
    }

    [Fact]
    public void ANewcomerIsLedToHisTenthTrack()
    {
        var guest = Begin(isStubborn: false);
        guest.PlayUntil(static () => wins == 6, Patience);
        Assert.True(MetaTutorial.IsStepFinished(MetaTutorial.Subject.camp));
        // The board has just opened. What the hand has begun to show goes on the next day.
        player.Until(static () => TutorialStorage.instance!.GetBlackboard(TutorialType.Merge).isStarted);
        Assert.False(HasLearnt(TutorialType.Merge));
        player.Restart();
        player.WaitForHome();
        // Emptied so that the hand at AreaTab has to be shown after the restart; an entry from
        // before would prove nothing.
        guest.story.Clear();
        guest.PlayUntil(static () => HasLearnt(TutorialType.Merge), Patience);
        Assert.Contains(guest.story, static told => told.StartsWith("hand: AreaTab"));
        guest.PlayUntil(static () => wins >= 10, 2 * Patience);
        guest.PlayUntil(static () => HasLearnt(TutorialType.Achievements) && HasLearnt(TutorialType.Delivery), Patience);
        var told = guest.story.FindAll(static each => each.StartsWith('"'));
        // Entries in quotes are what he was told. The lists differ as soon as one sentence was
        // told twice since the restart.
        Assert.Equal(told.Distinct(), told);
    }

    [Fact]
    public void WhoRefusesAllHelpGetsOnAllTheSame()
    {
        var guest = Begin(isStubborn: true);
        guest.PlayUntil(static () => wins >= 7, 2 * Patience);
        Assert.False(HasLearnt(TutorialType.Merge));
        Assert.Empty(player.errors);
    }
}
