namespace Journeys.Contests;

/// <summary>A tap on a name shows who that is: the same person wherever he is met.</summary>
public sealed class ProfileTests : IDisposable
{
    GamePlayer player = null!;

    public void Dispose() => player.Dispose();

    UserDetailPopup Tap(Widget row)
    {
        player.Play(0.5f);
        player.Tap(Eyes.PlaceOf(row));
        player.Until(static () => GamePlayer.Find<UserDetailCyclistCard>() != null);
        player.Play(0.5f);
        return GamePlayer.Find<UserDetailPopup>()!;
    }

    [Fact]
    public void ATapOnANameShowsWhoThatIs()
    {
        player = GamePlayer.At(ScreenType.Leaderboard);
        player.WaitFor<LeaderboardEntry>();
        var best = GamePlayer.Find<LeaderboardEntry>()!.data;
        var profile = Tap(GamePlayer.Find<LeaderboardEntry>()!);
        player.TakePicture("profile");
        Assert.Equal(best.name, profile.playerName.text);
        Assert.StartsWith($"{best.value:N0} ", profile.playerPower.text);
        Assert.Equal(best.clubName ?? "No club", profile.clubName.text);
    }
}
