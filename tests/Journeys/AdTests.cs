/*
 * Watches one rewarded ad to its end and closes another early; the result and the player's count
 * of ads must both tell them apart.
 */
namespace Journeys;

public sealed class AdTests
{
    [Theory]
    [InlineData(false), InlineData(true)]
    public void AnAdIsWorthSomethingOnlyToWhoSeesItsEnd(bool patient)
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        var watched = AdsHandler.instance.PlayRewardedAd().ShowLoadingBar();
        player.Tap(patient ? "Continue" : "close");
        Assert.Equal(patient, player.Finish(watched));
        player.Until(() => Player.instance.watch_ads == (patient ? 1 : 0));
    }
}
