/*
 * Plays the achievement popup from saved games that the setup lambda edits before the start. The
 * popup is reached in three ways: it comes by itself on the Achievements screen, after a direct
 * call of CheckAchievement, or through ShowLevelUp. From then on a journey works only through taps
 * and played time, and looks with GamePlayer.Find whether AchievementPopup is there, is still held
 * back, or lets the next tap through.
 */
namespace Journeys.Home;

public sealed class AchievementsTests
{
    /// <summary>Enough for two levels at once. Both are shown and paid, and neither again.</summary>
    [Fact]
    public void AnAchievementOverTwoLevels()
    {
        using var player = GamePlayer.At(ScreenType.Camp, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            (him.user.races_win, him.user.races_win_level) = (25, 0);
        });
        var (me, wins) = (Player.instance, Achievements.instance.achievements[AchievementType.races_win]);
        // Taken before the screen opens, while nothing is paid yet. The two levels together are
        // worth three times achievement_gold, not twice.
        var gold = me.gold + 3 * Defs.game.achievement_gold;
        player.Open(ScreenType.Achievements);
        for (var level = 1; level <= 2; level++)
        {
            player.WaitFor<AchievementPopup>();
            player.Play(1.5f);
            Assert.Equal((wins.name, $"{level}"),
                (GamePlayer.Find<AchievementPopup>()!.headerText1.text, GamePlayer.Find<AchievementPopup>()!.levelText.text));
            player.TakePicture($"achievement-{level}");
            player.Tap("Collect");
            // The pattern also holds for null, so this goes on when the popup is gone or when the
            // next one has already taken its place. Without the wait, the next round could find
            // the old popup still closing and read the wrong level.
            player.Until(static () => GamePlayer.Find<AchievementPopup>() is not { state: PopupState.Closing });
        }
        player.Until(() => me.gold == gold);
        player.Play(3);
        player.TakePicture("achievements");
        player.Tap(wins.name);
        player.WaitFor("Level: 2\u00A0/\u00A08");
        player.TakePicture("achievement-words");

        player.Restart();
        player.WaitForHome();
        player.Open(ScreenType.Achievements);
        player.Play(3);
        // Three seconds have passed in which a repeated popup could have opened. The player is
        // read afresh, because `me` was taken before the restart.
        Assert.Equal((2, gold, false),
            (Achievements.instance.achievements[AchievementType.races_win].level, Player.instance.gold, AbstractPopup.isAnyOpen));
        // Joined into one text, so that a failure shows the messages themselves.
        Assert.Equal("", string.Join("\n", player.errors));
    }

    /// <summary>Whoever taps on is busy, and his next press isn't meant for it.</summary>
    [Fact]
    public void ItWaitsUntilTheHandsRest()
    {
        using var player = GamePlayer.At(ScreenType.Camp, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            (him.user.races_win, him.user.races_win_level) = (10, 0);
        });
        AchievementsHandler.instance!.CheckAchievement(Achievements.instance.achievements[AchievementType.races_win]);
        // Sixteen rounds of half a second, each with a tap on the tab of the screen he is on
        // already: he stays busy without going anywhere.
        for (var time = 0f; time < 8; time += 0.5f)
        {
            player.Tap(Eyes.PlaceOf(ScreenManager.instance!.bottomPanel.GetButton(ScreenType.Camp)!.tab));
            player.Play(0.5f);
            Assert.Null(GamePlayer.Find<AchievementPopup>());
        }
        // Shows that the popup was only put off. The loop above would also pass if it never came.
        player.WaitFor<AchievementPopup>();
    }

    /// <summary>It came up behind a question, and the answer to that was the race.</summary>
    [Fact]
    public void NoneLiesOverARace()
    {
        using var player = GamePlayer.At(ScreenType.Roadmap, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            (him.user.races_win, him.user.races_win_level) = (10, 0);
        });
        player.Open(ScreenType.Preplay);
        player.Tap("Race");
        player.WaitFor<Dialog>();
        AchievementsHandler.instance!.CheckAchievement(Achievements.instance.achievements[AchievementType.races_win]);
        player.Play(6);
        player.Tap(Eyes.PlaceOf(GamePlayer.Find<Dialog>()!.firstButton));
        player.WaitForRace();
        player.Play(5);
        Assert.Null(GamePlayer.Find<AchievementPopup>());
        SprintManager.instance!.finish.Lose(forcedQuit: false);
        player.WaitFor("Claim");
        player.Play(5);
        // The lost race still waits for its "Claim", and that holds the popup back as well.
        Assert.Null(GamePlayer.Find<AchievementPopup>());
        player.Tap("Claim");
        player.WaitFor<AchievementPopup>();
    }

    /// <summary>While the reward still fades.</summary>
    [Fact]
    public void WhoHasCollectedGoesOnAtOnce()
    {
        using var player = GamePlayer.At(ScreenType.Camp, LatePlayer.BecomeUndisturbed);
        AchievementPopup.ShowLevelUp(28, new(gold: 250)).Forget();
        player.WaitFor<AchievementPopup>();
        player.Play(1);
        // Looked up before "Collect", so that the two taps follow each other with nothing in
        // between.
        var tab = Eyes.PlaceOf(ScreenManager.instance!.bottomPanel.GetButton(ScreenType.Gym)!.tab);
        player.Tap("Collect");
        player.Tap(tab);
        player.Until(static () => ScreenManager.instance.currentScreenType == ScreenType.Gym);
    }
}
