using Backend;

namespace Journeys.Home;

public sealed class LevelTests
{
    static (int level, int experience, int gold) progress => (Player.instance.level, Player.instance.experience, Player.instance.gold);

    /// <summary>A beginner's merge brings three levels, and he closes the game while he reads of the second.</summary>
    [Fact]
    public void ALevelThatIsYetToBeToldOutlivesTheWindow()
    {
        using var player = GamePlayer.At(ScreenType.Merge, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            (him.user.level, him.user.experience) = (1, 0);
            him.user.userMergeItems = [new() { merge_item_id = ResourceType.experience, level = 3, amount = 2 }];
        });
        var tiles = GamePlayer.Find<MergeScreen>()!.sceneObject.FindAll<MergeItemDraggable>();
        player.Drag(Eyes.PlaceOf(tiles[0]), Eyes.PlaceOf(tiles[1]));
        player.WaitFor<FinalRewardPopup>();
        player.Tap("Collect");
        player.WaitFor<AchievementPopup>();
        var reached = progress;
        Assert.Equal(4, reached.level);
        reached.gold += Defs.levelUps.Where(static def => def.level is 2 or 3 or 4).Sum(static def => def.gold);
        player.Tap("Collect");
        player.Until(static () => GamePlayer.Find<AchievementPopup>() == null);
        player.WaitFor<AchievementPopup>();
        player.Restart();
        player.WaitForHome();
        player.Until(() => !player.TryTap("Collect") && progress == reached,
            what: $"the third level and its reward. Of level, experience and gold he had reached {reached}, and after the start he has {progress}");
    }
}
