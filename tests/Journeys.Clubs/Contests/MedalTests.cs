/*
 * Checks that a medal is celebrated and kept, whether it is won on the road or was given while the
 * game was closed. Both tests write the medal's cause into the account first, then follow the
 * MedalPopup through restarts.
 */
namespace Journeys.Contests;

public sealed class MedalTests
{
    /// <summary>
    /// Read anew at each use, so it can be compared before and after a restart.
    /// </summary>
    static List<MedalType> medals => [.. Player.instance.medals.Select(static medal => medal.medalType)];

    /// <summary>On some roads a rider comes with it, who is asked for by himself: that question may get lost.</summary>
    [Theory]
    [InlineData(0), InlineData(1)]
    public void AJerseyWonOnTheRoadIsCelebratedAndStays(int road)
    {
        using var player = GamePlayer.At(ScreenType.Roadmap, (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            him.user.medals = [];
            var roads = content.Roadmaps(DateTime.UtcNow);
            var track = roads[road].sprint_tracks.FindIndex(static track => track.is_subfinal);
            // Wins all tracks of the earlier roads and those of this one up to and including its
            // first subfinal. With 10 tracks before and the subfinal at index 4, that is 10 + 4 +
            // 1 = 15.
            LatePlayer.WinTracks(him, content, roads.Take(road).Sum(static road => road.sprint_tracks.Count) + track + 1);
            // Leaves the reward of that last track open, so that there is something to claim.
            him.tracks[roads[road].sprint_tracks[track].id].claimedFirstReward = false;
        });
        if (road > 0) player.line.loseRequest = "getCyclists";
        player.Tap("Claim");
        if (road > 0) player.Tap("Try again");
        player.WaitFor<MedalPopup>();
        player.Play(1);
        player.TakePicture("medal");
        player.Tap("Collect");
        player.Until(static () => GamePlayer.Find<MedalPopup>() == null);
        var won = Assert.Single(medals);
        player.Restart();
        player.WaitForHome();
        player.Open(ScreenType.TrophyRoom);
        player.WaitFor($"{won}");
        Assert.Equal([won], medals);
        // The lost request leaves an error behind, so errors are expected on the further road and
        // on the first one not.
        Assert.Equal(road == 0, !player.errors.Any());
    }

    /// <summary>News may come before it on the first day; then it is told the next time.</summary>
    [Fact]
    public void AMedalWonInTheNightIsToldOnce()
    {
        using var player = GamePlayer.Returning(isGuided: true);
        // The game isn't running yet, so the saved account can be changed before its first start.
        SavedGame.Change(Path.Combine(player.folder, "backend.db"), static (him, content) =>
        {
            LatePlayer.Become(him, content);
            him.user.medals = [new() { id = him.NextId(), medalType = MedalType.DailyPvP, expiresAt = DateTime.UtcNow.AddDays(1) }];
        });
        var told = 0;
        // Counts over three starts, because other news may take the first. Whichever start shows
        // the medal, the others must not.
        for (var start = 0; start < 3; start++)
        {
            player.Start();
            player.WaitFor<AbstractPopup>();
            if (GamePlayer.Find<MedalPopup>() != null)
            {
                told++;
                player.Tap("Collect");
                player.Until(static () => GamePlayer.Find<MedalPopup>() == null);
            }
            player.Close();
        }
        Assert.Equal(1, told);
    }
}
