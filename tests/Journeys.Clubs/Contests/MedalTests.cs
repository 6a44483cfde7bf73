using Backend;

namespace Journeys.Contests;

public sealed class MedalTests
{
    static List<MedalType> medals => [.. Player.instance.medals.Select(static medal => medal.medalType)];

    [Fact]
    public void AJerseyWonOnTheRoadIsCelebratedAndStays()
    {
        using var player = GamePlayer.At(ScreenType.Roadmap, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            him.user.medals = [];
            var tracks = content.Roadmaps(DateTime.UtcNow)[0].sprint_tracks;
            var first = tracks.FindIndex(static track => track.is_subfinal);
            LatePlayer.WinTracks(him, content, first + 1);
            him.tracks[tracks[first].id].claimedFirstReward = false;
        });
        player.Tap("Claim");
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
        Assert.Empty(player.errors);
    }

    /// <summary>News may come before it on the first day; then it is told the next time.</summary>
    [Fact]
    public void AMedalWonInTheNightIsToldOnce()
    {
        using var player = GamePlayer.Returning(isGuided: true);
        SavedGame.Change(Path.Combine(player.folder, "backend.db"), static (him, content) =>
        {
            LatePlayer.Become(him, content);
            him.user.medals = [new() { id = him.NextId(), medalType = MedalType.DailyPvP, expiresAt = DateTime.UtcNow.AddDays(1) }];
        });
        var told = 0;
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
