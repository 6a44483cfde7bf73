/*
 * Checks that each level gained is told and paid once, whatever comes between: a restart, a
 * logout, new energy, a refused level or a lost request. Most journeys begin with GainThreeLevels,
 * which merges two items and returns with FinalRewardPopup open; then "Collect" leads from one
 * level's popup to the next. GoldOf gives the gold they must bring, and the totals are compared
 * again after another start.
 */
using System.Runtime.CompilerServices;

namespace Journeys.Home;

public sealed class LevelTests
{
    /// <summary>
    /// A tuple of values, so a stored copy stays as it was and can be changed without touching the
    /// player.
    /// </summary>
    static (int level, int experience, int gold) progress => (Player.instance.level, Player.instance.experience, Player.instance.gold);

    /// <summary>A beginner's merge.</summary>
    static GamePlayer GainThreeLevels([CallerMemberName] string journey = "")
    {
        // The name of the calling test is handed on, else this helper would stand in its place.
        // The caller has to dispose of the player.
        var player = GamePlayer.At(ScreenType.Merge, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            (him.user.level, him.user.experience) = (1, 0);
            // Two equal items, so that one can be dragged onto the other. Their merge carries him
            // from level 1 to 4.
            him.user.userMergeItems = [new() { merge_item_id = ResourceType.experience, level = 3, amount = 2 }];
        }, journey);
        var tiles = GamePlayer.Find<MergeScreen>()!.sceneObject.FindAll<MergeItemDraggable>();
        player.Drag(Eyes.PlaceOf(tiles[0]), Eyes.PlaceOf(tiles[1]));
        player.WaitFor<FinalRewardPopup>();
        return player;
    }

    /// <summary>
    /// Goes over the definitions and not over the arguments: a level named twice counts once, and
    /// one without a definition adds nothing.
    /// </summary>
    static int GoldOf(params int[] levels) => Defs.levelUps.Where(def => levels.Contains(def.level)).Sum(static def => def.gold);

    /// <summary>The player closes the game while he reads of the second.</summary>
    [Fact]
    public void ALevelThatIsYetToBeToldOutlivesTheWindow()
    {
        using var player = GainThreeLevels();
        player.Tap("Collect");
        player.WaitFor<AchievementPopup>();
        var reached = progress;
        Assert.Equal(4, reached.level);
        // Level and experience have arrived already, but the gold of the three levels is still to
        // be collected. If they paid 100, 150 and 200, he would have to end with 450 more.
        reached.gold += GoldOf(2, 3, 4);
        player.Tap("Collect");
        player.Until(static () => GamePlayer.Find<AchievementPopup>() == null);
        player.WaitFor<AchievementPopup>();
        player.Restart();
        player.WaitForHome();
        // The progress is compared only when there is nothing left to collect.
        player.Until(() => !player.TryTap("Collect") && progress == reached,
            what: $"the third level and its reward. Of level, experience and gold he had reached {reached}, and after the start he "
                + $"has {progress}");
    }

    /// <summary>On the game's own server he comes back as the same player, and has it all already.</summary>
    /// <param name="delay">When answers take long, the next levels are still on their way to the server.</param>
    [Theory]
    [InlineData(0), InlineData(2)]
    public void WhoSignsOutWhileHeReadsOfALevelIsPaidOnce(float delay)
    {
        using var player = GainThreeLevels();
        var gold = Player.instance.gold;
        player.line.delay = delay;
        player.Tap("Collect");
        // With a delay he doesn't wait for the popup, but signs out while answers are still due.
        if (delay == 0) player.WaitFor<AchievementPopup>();
        Login.Logout(showLoading: true);
        player.WaitFor<SplashScreen>();
        player.WaitForHome();
        player.line.delay = 0;
        player.Until(() => !player.TryTap("Collect") && Player.instance.gold >= gold + GoldOf(2, 3, 4), what: "the gold of all levels");
        // The wait above accepts more gold than expected. These five seconds give a second payment
        // time to show before the exact comparison.
        for (var second = 0; second < 5; second++)
        {
            player.Play(1);
            player.TryTap("Collect");
        }
        Assert.Equal((4, gold + GoldOf(2, 3, 4)), (Player.instance.level, Player.instance.gold));
    }

    /// <summary>The server counts the reward already, and tells how much he has when the next piece is due.</summary>
    [Fact]
    public void EnergyThatComesWhileHeReadsIsCountedOnce()
    {
        using var player = GainThreeLevels();
        var gold = Player.instance.gold;
        player.Tap("Collect");
        player.WaitFor<AchievementPopup>();
        var before = Player.instance.energy;
        player.MoveClock(TimeSpan.FromMinutes(6));
        // Makes sure that the new energy arrived while the popup was open.
        player.Until(() => Player.instance.energy > before);
        player.Until(() => !player.TryTap("Collect") && Player.instance.gold == gold + GoldOf(2, 3, 4), what: "the gold of all levels");
        var energy = Player.instance.energy;
        player.Restart();
        player.WaitForHome();
        Assert.Equal(Player.instance.energy, energy);
    }

    /// <summary>What is missing comes with the next start.</summary>
    [Fact]
    public void ALevelThatIsRefusedTakesNoOtherAlong()
    {
        using var player = GainThreeLevels();
        var gold = Player.instance.gold;
        // Only the answer for level 3 is exchanged for an error; all others pass unchanged.
        player.line.edit = static (request, answer) => request.Contains("level: 3,")
            ? """{"data":null,"errors":[{"message":"No","extensions":{"code":"UNDEFINED"}}]}""" : answer;
        player.Until(() => !player.TryTap("Collect") && Player.instance.gold == gold + GoldOf(2, 4),
            what: "the gold of the second and the fourth level");
        player.Restart();
        player.WaitForHome();
        Assert.Equal((4, gold + GoldOf(2, 3, 4)), (Player.instance.level, Player.instance.gold));
    }

    /// <summary>The last point for a level gets lost on its way, and the level must not arrive before it.</summary>
    [Fact]
    public void ExperienceThatIsSentAgainCountsOnce()
    {
        using var player = GamePlayer.At(ScreenType.Merge, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            // One point short of the next level: if that needs 100, he has 99. Single throws
            // unless exactly one definition fits.
            him.user.experience = content.levelUps.Single(def => def.level == him.user.level + 1).reqXp - 1;
            him.user.userMergeItems = [new() { merge_item_id = ResourceType.experience, level = 1, amount = 2 }];
        });
        var level = Player.instance.level;
        player.line.loseRequest = "reward_merge";
        var tiles = GamePlayer.Find<MergeScreen>()!.sceneObject.FindAll<MergeItemDraggable>();
        player.Drag(Eyes.PlaceOf(tiles[0]), Eyes.PlaceOf(tiles[1]));
        player.Tap("Try again");
        player.WaitFor<AchievementPopup>();
        // Kept before the restart: had the repeated request counted twice, the experience would
        // differ afterwards.
        var reached = (Player.instance.level, Player.instance.experience);
        Assert.Equal(level + 1, reached.level);
        player.Restart();
        player.WaitForHome();
        Assert.Equal(reached, (Player.instance.level, Player.instance.experience));
    }
}
