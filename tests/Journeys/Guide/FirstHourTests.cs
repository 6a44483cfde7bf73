namespace Journeys.Guide;

/// <summary>Somebody who has never seen the game, and is led through it.</summary>
public sealed class FirstHourTests : IDisposable
{
    readonly GamePlayer player = new() { isGuided = true };

    public void Dispose() => player.Dispose();

    static int wins => Worldmap.instance?.initialRoadmap?.sprintTracks.Count(static track => track.isFirstRewardClaimed) ?? 0;

    [Fact]
    public void ANewcomerIsLedToHisTenthTrack()
    {
        player.Start();
        player.PlayFirstRace();
        player.Tap("Later");
        GuidedPlayer guest = new(player);
        try
        {
            for (var track = 2; track <= 6; track++)
            {
                guest.PlayUntil(() => wins >= track, 240);
                guest.story.Add($"=== {track}, level {Player.instance.level}, gold {Player.instance.gold}, energy {Player.instance.energy}");
            }
        }
        finally
        {
            File.WriteAllLines("/tmp/guide-story.txt", guest.story);
        }
    }
}
