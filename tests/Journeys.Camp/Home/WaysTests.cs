/*
 * Moves between screens, by menu, popup and the back key, and checks where the player ends up.
 * Each test gets its own player, who starts in the camp. Arrive waits until a screen is open and
 * at rest, and PressesToCamp goes back step by step and counts.
 */
namespace Journeys.Home;

/// <summary>Every way leads on, and back leads home.</summary>
public sealed class WaysTests : IDisposable
{
    readonly GamePlayer player = GamePlayer.At(ScreenType.Camp);

    public void Dispose() => player.Dispose();

    static ScreenManager screens => ScreenManager.instance!;

    /// <summary>
    /// The new screen may already be the current one while it still slides in, so the end of the
    /// transition is part of the condition.
    /// </summary>
    void Arrive(ScreenType screen) => player.Until(
        () => screens is { inTransition: false, currentScreen: { } shown } && shown.screenType == screen, 10, $"{screen} to be open");

    /// <summary>
    /// Stops after 30 presses, so a way back that never reaches the camp ends in a failed range and
    /// not in an endless loop.
    /// </summary>
    int PressesToCamp()
    {
        var presses = 0;
        for (; screens.currentScreenType != ScreenType.Camp && presses < 30; presses++)
        {
            player.Press(Key.Escape);
            player.Play(0.6f);
        }
        return presses;
    }

    [Fact]
    public void TheWayHomeHasAnEnd()
    {
        for (var i = 0; i < 6; i++)
            foreach (var screen in new[] { ScreenType.Gym, ScreenType.Merge, ScreenType.Shop, ScreenType.Worldmap }) player.Open(screen);
        // Of 24 visits only a few may remain on the way back. Four different screens were open,
        // hence at least four presses.
        Assert.InRange(PressesToCamp(), 4, 8);
    }

    [Fact]
    public void WhoPressesBackFasterThanScreensSlideMeansEveryPress()
    {
        foreach (var screen in new[] { ScreenType.Gym, ScreenType.Merge, ScreenType.Shop, ScreenType.Worldmap }) player.Open(screen);
        // No time passes between the presses. From the world map they mean shop, merge and gym, in
        // that order.
        for (var i = 0; i < 3; i++) player.Press(Key.Escape);
        player.Play(3);
        Assert.Equal(ScreenType.Gym, screens.currentScreenType);
    }

    [Fact]
    public void TheCampIsUpgradedFromTheMenuOfAnyScreen()
    {
        var level = Player.instance.level_camp;
        player.Open(ScreenType.Shop);
        player.Tap("menu");
        player.Tap("Upgrade camp");
        player.Tap("Upgrade");
        player.Play(0.5f);
        player.Tap("Upgrade");
        Arrive(ScreenType.Camp);
        Assert.Equal(level + 1, Player.instance.level_camp);
    }

    [Fact]
    public void APopupThatLeadsToAScreenDoesntLieOverIt()
    {
        player.Tap("menu");
        player.Tap("More");
        player.Tap("Settings");
        player.Tap("Other account");
        Arrive(ScreenType.Login);
        player.Until(static () => !AbstractPopup.isAnyOpen, 3);
    }

    /// <summary>The one that is over is on the map for some days more.</summary>
    [Fact]
    public void AfterAnEventTheWayLeadsToTheNextOrTellsThatThereIsNone()
    {
        var ended = Worldmap.instance.roadmaps.Find(static road => road.isEvent && road.IsAvailable())!;
        // Moves the clock by the time the event has left and an hour more, so it ended an hour
        // ago.
        player.MoveClock(ended.end_time!.Value - ServerTime.UtcNow + TimeSpan.FromHours(1));
        RoadmapScreen.OpenEvent();
        player.Until(() => player.Sees("The event is over") || screens.currentScreen is RoadmapScreen { roadmap.isEvent: true }, 5);
    }
}
