using System.Text.RegularExpressions;

namespace Journeys;

/// <summary>From the click on the icon to the player's home, whatever happens on the way.</summary>
public sealed partial class StartTests
{
    static (string id, int gold, int riders) Wealth => (Player.instance.id_user, Player.instance.gold, Cyclists.instance.GetCurrentTeam().Count);

    [Fact]
    public void ANewPlayerRidesAtOnceAndFindsEverythingAgainTheNextDay()
    {
        using var player = new GamePlayer().Start();
        player.PlayFirstRace();
        player.Tap("Name");
        player.Type("Ann");
        player.Tap("Save");
        player.WaitFor<CampScreen>();
        player.Play(5);
        var before = Wealth;
        player.Restart();
        player.WaitFor<CampScreen>();
        Assert.Equal(before, Wealth);
        Assert.Equal("Ann", Player.instance.name);
        Assert.Empty(player.errors);
    }

    [Fact]
    public void WhoComesBackIsAtHomeAtOnce()
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitFor<CampScreen>(4);
        Assert.Empty(player.errors);
    }

    /// <summary>There is a button wherever it stops, and it leads on.</summary>
    [Fact]
    public void EveryKindOfRequestCanGetLostOnce()
    {
        using var player = GamePlayer.Returning().Start();
        HashSet<string> lost = [];
        player.line.loses = request => lost.Add(FirstWord().Match(request).Value);
        player.Until(() =>
        {
            player.TryTap("Try again", "Restart");
            return GamePlayer.Find<CampScreen>() != null;
        }, 120);
        Assert.InRange(lost.Count, 10, int.MaxValue);
    }

    /// <summary>The name of an operation.</summary>
    [GeneratedRegex(@"(?<=\{ *)\w+")]
    private static partial Regex FirstWord();
}
