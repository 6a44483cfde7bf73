namespace Journeys.Home;

public sealed class AchievementsTests
{
    [Fact]
    public void AnAchievementTellsWhatItBrings()
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        AchievementsScreen.Open();
        player.Tap("Merge items");
        player.WaitFor<AchievementInfoPopup>();
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<AchievementInfoPopup>() == null);
        player.Tap("back");
        player.WaitForHome();
    }
}
