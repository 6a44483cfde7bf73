/*
 * Walks through the bars, the way back and the quick menu as a new player meets them. ComeHome
 * must run first: it plays the guided start, wins the race and gives the name, and ends on the
 * root screen. From there the test opens screens and goes back with Escape, and after each change
 * Arrives waits until the transition is over. The part about the quick menu goes on in the same
 * game and returns to the root screen.
 */
namespace Journeys.Home;

/// <summary>The frame around every feature, as somebody who has just ridden his first race finds it.</summary>
public sealed class HomeTests : IDisposable
{
    readonly GamePlayer player = new();

    public void Dispose() => player.Dispose();

    static ScreenManager screens => ScreenManager.instance!;
    /// <summary>
    /// False as well while there is no ScreenManager or no current screen, so it can be asked again
    /// and again during a start.
    /// </summary>
    static bool IsAt(ScreenType type) =>
        ScreenManager.instance is { inTransition: false, currentScreen: { } shown } && shown.screenType == type;

    void ComeHome()
    {
        player.Start();
        player.Tap("Skip");
        player.WaitFor("Accept");
        player.Play(1);
        player.Tap("Accept");
        player.WaitForRace();
        MinigameCanvas.instance!.tutorial.active = false;
        var race = SprintManager.instance!;
        // Sets the rider down 12 short of the finish, so that he still crosses it himself.
        race.racerPlayer.myRigidbody.Teleport(new(0, 0, race.finish.transform.position.Z - 12));
        player.WaitFor<WinPanel>();
        player.Until(static () => IsAt(ScreenType.Username), 60);
        player.Play(2);
        player.Tap("Claim");
        // The name can be typed only when the panel no longer lies over the Username screen.
        player.Until(static () => GamePlayer.Find<WinPanel>() == null);
        player.Type("Tilda");
        player.Tap("Save");
        player.Until(static () => IsAt(screens.rootScreenType), 60);
        // The bars slide in.
        player.Play(1);
    }

    void Arrives(ScreenType type) => player.Until(() => IsAt(type), 5);

    [Fact]
    public void AfterTheFirstRaceThePlayerIsAtHomeAndFindsBackFromEverywhere()
    {
        ComeHome();
        Assert.Equal("Tilda", Player.instance.name);
        Assert.False(screens.CanGoBack());
        player.WaitFor($"{Player.instance.gold:N0}");
        player.WaitFor($"{Player.instance.energy}/{Player.instance.totalMaxEnergy}");
        Player.instance.energy -= 3;
        // Energy below its maximum starts the countdown. The beginning of the text fits 4m 50 to
        // 4m 59, so a few seconds more or less don't matter.
        player.WaitFor("(4m 5");

        player.Tap("Shop");
        Arrives(ScreenType.Shop);
        player.Tap("Crew");
        Arrives(ScreenType.Gym);
        Assert.Equal(ScreenType.Gym, screens.bottomPanel.activeButton!.screenType);
        player.Press(Key.Escape);
        Arrives(ScreenType.Shop);
        player.Press(Key.Escape);
        Arrives(screens.rootScreenType);
        // At the root there is nothing to go back to, and the key must leave him where he is.
        player.Press(Key.Escape);
        player.Play(1);
        Assert.True(IsAt(screens.rootScreenType));

        // A closed area says what opens it.
        player.Tap("Merge");
        player.WaitFor("to open this");
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<Dialog>() == null);
        Assert.True(IsAt(screens.rootScreenType));
        TheQuickMenuIsPulledUpAndTheBackKeyClosesItFirst();
    }

    void TheQuickMenuIsPulledUpAndTheBackKeyClosesItFirst()
    {
        player.Tap("Shop");
        Arrives(ScreenType.Shop);
        var menu = screens.bottomPanel.quickMenu;
        var handle = screens.bottomPanel.showQuickMenuButton.button.rectTransform;
        var from = Screen.ToPixels(handle.center);
        player.Drag(from, from + new System.Numerics.Vector2(0, 300));
        player.Until(() => menu is { showingOrShown: true, slideTween.isPlaying: false });
        player.TakePicture("home-menu");
        player.Press(Key.Escape);
        player.Until(() => !menu.active);
        // The first Escape was used up by the menu; only the next one leaves the shop.
        Assert.True(IsAt(ScreenType.Shop));
        player.Press(Key.Escape);
        Arrives(screens.rootScreenType);
    }
}
