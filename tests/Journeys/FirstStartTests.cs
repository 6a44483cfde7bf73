/*
 * Follows a first start through film, terms and loading screen, and ends once a SprintManager
 * exists and is racing.
 */
namespace Journeys;

public sealed class FirstStartTests
{
    [Fact]
    public void ANewPlayerSeesTheFilmAcceptsTheTermsAndIsOnTheRoad()
    {
        using var player = new GamePlayer().Start();
        player.WaitFor<SplashScreen>();
        player.Tap("Skip");
        player.Tap("Accept");
        player.WaitFor<LoadingScreen>();
        player.Until(static () => SprintManager.instance is { isRacing: true });
    }
}
