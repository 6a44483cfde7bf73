/*
 * Sets a returning account before its thirteenth track with three riders at level 10, and lets
 * GuidedPlayer look for the way on by himself.
 */
namespace Journeys.Guide;

/// <summary>After the twelfth track: everybody is at his highest level, and the next race asks for twice as much.</summary>
public sealed class FirstWallTests : IDisposable
{
    readonly GamePlayer player = GamePlayer.Returning(isGuided: true);

    public void Dispose() => player.Dispose();

    [Fact]
    public void TheWayToTheNextTierIsFound()
    {
        SavedGame.Change(Path.Combine(player.folder, "backend.db"), static (him, content) =>
        {
            LatePlayer.WinTracks(him, content, 12);
            (him.user.level, him.user.gold, him.user.tier_upgraders) = (4, 4000, 2);
            // Power is stored beside the level, so it has to be raised by ten levels' worth to
            // match.
            foreach (var rider in him.user.cyclists.Take(3))
                (rider.status, rider.level, rider.power) =
                    (CyclistRecruitState.TeamMember, 10, rider.base_power + 10 * content.game.cyclist_power_per_level);
        });
        player.Start().WaitForHome();
        var guest = new GuidedPlayer(player);
        // Index 12 is the thirteenth track, as the list counts from zero.
        guest.PlayUntil(static () => Worldmap.instance.initialRoadmap!.sprintTracks[12].isFirstRewardClaimed, 240);
        Assert.Contains("lifts somebody to the next tier", guest.story);
    }
}
