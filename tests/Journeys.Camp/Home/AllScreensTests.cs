namespace Journeys.Home;

public sealed class AllScreensTests
{
    /// <summary>
    /// Nobody has seen all of a game but somebody who has played for months: whatever he opens shows what he has, large enough to be read.
    /// </summary>
    [Fact]
    public void AnOldPlayerCanLookAtEverything()
    {
        using var player = GamePlayer.At(ScreenType.Roadmap);
        foreach (var screen in new[]
        {
            ScreenType.Camp, ScreenType.Gym, ScreenType.Recruitment, ScreenType.Trainers, ScreenType.Skills, ScreenType.Merge,
            ScreenType.Techtree, ScreenType.Delivery, ScreenType.Club, ScreenType.Worldmap, ScreenType.TrophyRoom, ScreenType.Leaderboard,
            ScreenType.Pvp, ScreenType.Achievements, ScreenType.Shop, ScreenType.SeasonPass, ScreenType.DailyReward,
            ScreenType.LegendaryChain,
        })
        {
            player.Open(screen);
            player.Play(1);
            Assert.Empty(Eyes.TooSmall());
        }
        Assert.Empty(player.errors);
    }
}
