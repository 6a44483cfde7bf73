/*
 * Drags tiles on the merge board and compares what the player owns with what the merges should
 * have made of it. ComeWith fills the board before the game starts, Merge drags one tile of a pair
 * onto the other, and items and the player's counters give the result. Several tests disturb the
 * line to the server between these steps, since the board changes before the server has answered.
 * A restart then shows whether both agree in the end.
 */
using System.Numerics;

namespace Journeys.Workshop;

/// <summary>Two of a kind, again and again, until the last merge pays.</summary>
public sealed class MergeTests : IDisposable
{
    GamePlayer player;

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    static MergeScreen board => GamePlayer.Find<MergeScreen>()!;
    /// <summary>
    /// Tiles that are marked as gone can still be found in the scene. Without the filter they would
    /// be counted and dragged.
    /// </summary>
    static IEnumerable<MergeItemDraggable> tiles => board.sceneObject.FindAll<MergeItemDraggable>().Where(static tile => !tile.isGone);
    /// <summary>
    /// Rows with an amount of zero are left out, and the rest is sorted by type and level. Expected
    /// lists have to stand in the same order, by the value of the type: gold before gems, gems
    /// before energy.
    /// </summary>
    static (ResourceType, int, int)[] items =>
        [.. me.merge_items.Where(static row => row.amount > 0).Select(static row => (row.merge_item_id, row.level, row.amount)).Order()];

    /// <summary>
    /// Sets the field that Dispose uses, so each test begins with it. The things replace the whole
    /// board, and an amount of 3 gives three tiles.
    /// </summary>
    void ComeWith(bool hasPass, params (ResourceType type, int level, int amount)[] things) =>
        player = GamePlayer.At(ScreenType.Merge, (him, content) =>
        {
            LatePlayer.Become(him, content);
            him.user.userMergeItems = [.. things.Select(
                static thing => new MergeItemDb { merge_item_id = thing.type, level = thing.level, amount = thing.amount })];
            // Clears this one bit and leaves the other tutorials as they are. The first test can
            // thus see that merging sets it again.
            him.user.tutorial_state &= ~(int)TutorialState.MergeTutorialFinished;
            LatePlayer.FinishAchievements(him, content);
            if (hasPass) him.pass.automerge = true;
        });

    static Vector2 PlaceOf(MergeItemDraggable tile) => Screen.ToPixels(tile.center);

    /// <summary>
    /// Takes the first two living tiles of this type and level, and fails with an index out of
    /// range if there are fewer. The pair is fixed in an array before the drag, because the search
    /// would give other tiles afterwards. Fewer frames make a faster drag.
    /// </summary>
    void Merge(ResourceType type, int level, int frames = 8)
    {
        var pair = tiles.Where(tile => tile.mergeItem.reward_type == type && tile.mergeItem.level == level).Take(2).ToArray();
        player.Drag(PlaceOf(pair[0]), PlaceOf(pair[1]), frames);
        player.Play(0.5f);
    }

    [Fact]
    public void FiveMergesAndTheirRewardAreThereAfterARestart()
    {
        // The gold needs four merges: two of level 2 make a third pairable 3, giving four of them,
        // those make two of level 4, and these make the final reward. The energy adds the fifth
        // merge, and the single gem tile has no partner.
        ComeWith(false, (ResourceType.gold, 2, 2), (ResourceType.gold, 3, 3), (ResourceType.energy, 0, 2), (ResourceType.gems, 1, 1));
        var (gold, merges) = (me.gold, me.merge_basic);
        player.TakePicture("merge");
        Merge(ResourceType.energy, 0, frames: 1);
        Merge(ResourceType.gold, 2);
        player.TakePicture("merge-chain");
        // The player collects before the server has heard of the merges.
        player.line.delay = 1;
        Merge(ResourceType.gold, 3);
        Merge(ResourceType.gold, 3);
        Merge(ResourceType.gold, 4);
        player.WaitFor<FinalRewardPopup>();
        player.TakePicture("merge-reward");
        player.Tap("Collect");
        // A sponsor may come in between.
        player.Until(() => !player.TryTap("Continue") && GamePlayer.Find<FinalRewardPopup>() == null);
        player.Until(static () => me.merge_final == 1);
        // The line is still slow, and the last reports need time to arrive before the restart.
        player.Play(3);
        // The amount comes from the game's own rule and the player's present level, so this test
        // checks that it is paid once, not how high it is.
        var reward = MergeRules.FinalReward(ResourceType.gold, 6000, UpgradeDefs.merge, me.level_merge);
        void AssertEarned()
        {
            Assert.Equal((gold + 4 * 5 + reward, merges + 5, 1), (me.gold, me.merge_basic, me.merge_final));
            Assert.Equal([(ResourceType.gems, 1, 1), (ResourceType.energy, 1, 1)], items);
        }
        AssertEarned();
        player.Restart();
        player.WaitForHome();
        AssertEarned();
        Assert.True(me.IsTutorialComplete(TutorialState.MergeTutorialFinished));
        Assert.Equal("", string.Join("\n", player.errors));
    }

    /// <summary>The board pays at once. What the server doesn't agree to is taken back when it is quiet.</summary>
    [Fact]
    public void WhatTheServerRefusesIsNotCounted()
    {
        ComeWith(false, (ResourceType.gold, 2, 2));
        var before = Counted();
        // Refuses the booking itself and lets other requests through.
        player.line.refuses = static request => request.Contains("makeTransaction");
        Merge(ResourceType.gold, 2);
        // Shows that the merge was counted at first. Without this line the test would also pass if
        // the board had never paid.
        Assert.NotEqual(before, Counted());
        player.Until(() => Counted() == before);

        // Gold, experience and earned gold are compared as one value, so the wait ends when the
        // three are back together.
        static (int, int, int) Counted() => (me.gold, me.experience, me.earn_resource_gold);
    }

    /// <summary>The season, the club and quests count merges. A bad line takes none of them away.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void AMergeWhoseReportGetsLostCountsOnce(bool arrives)
    {
        // Four tiles are enough for two merges: one on the bad line and one after it.
        ComeWith(false, (ResourceType.gold, 2, 4));
        var merges = me.merge_basic;
        // If the answer is lost, the server has already counted and must not count the repeated
        // report. If the request is lost, the repeated one is the first that it gets. Both have to
        // end at one more.
        if (arrives) player.line.loseAnswer = "merge_basic";
        else player.line.loseRequest = "merge_basic";
        Merge(ResourceType.gold, 2);
        player.Tap("Try again");
        // An open popup would catch the next drag, so it has to be gone as well.
        player.Until(() => me.merge_basic == merges + 1 && !AbstractPopup.isAnyOpen);
        Merge(ResourceType.gold, 2);
        player.Until(() => me.merge_basic == merges + 2);
        player.Restart();
        player.WaitForHome();
        Assert.Equal(merges + 2, me.merge_basic);
    }

    /// <summary>With the moves of a player, and for as long as he likes.</summary>
    [Fact]
    public void TheBoardMergesByItselfUntilItIsStopped()
    {
        // Eight of level 0 become four, two and then one of level 3, which takes seven merges. The
        // pair of gems would give a final reward and is left alone.
        ComeWith(true, (ResourceType.gold, 0, 8), (ResourceType.gems, 4, 2));
        player.Tap("Auto");
        // Ten tiles are down to eight after two merges. Waiting for a tile in the air makes "Stop"
        // come in the middle of a move.
        player.Until(static () => tiles.Count() <= 8 && MergeItemDraggable.draggingItem != null);
        player.TakePicture("merge-auto");
        player.Tap("Stop");
        var stopped = string.Join(' ', items);
        player.Play(2);
        Assert.Equal(stopped, string.Join(' ', items));
        Assert.Null(MergeItemDraggable.draggingItem);
        player.Tap("Auto");
        // One gold tile and two gems remain, and the merger has stopped by itself.
        player.Until(static () => tiles.Count() == 3 && !board.autoMerger.isRunning);
        Assert.Equal([(ResourceType.gold, 3, 1), (ResourceType.gems, 4, 2)], items);
        player.Tap("Auto");
        player.WaitFor("All merged!");
        player.Press(Key.Enter);
        Assert.Equal("", string.Join("\n", player.errors));
    }

    [Fact]
    public void KeysMergeSellAndPutDownAgain()
    {
        ComeWith(false, (ResourceType.gems, 1, 2), (ResourceType.gold, 0, 1));
        // All in the upper row.
        player.Press(Key.Left);
        // The leftmost tile is the one that has to be picked up by the space key.
        var first = tiles.OrderBy(static tile => tile.center.X).First();
        player.Press(Key.Space);
        Assert.Equal(first, MergeItemDraggable.draggingItem);
        player.Press(Key.Right);
        player.TakePicture("merge-keys");
        player.Press(Key.Escape);
        Assert.Null(MergeItemDraggable.draggingItem);
        player.Play(0.5f);
        Assert.Equal(3, tiles.Count());

        player.Press(Key.Left);
        // The gold tile may lie anywhere in the row. The loop walks to the right until the focus
        // is on a gem and picks that up, which ends it. Single demands that exactly one tile has
        // the focus.
        while (MergeItemDraggable.draggingItem == null)
        {
            if (tiles.Single(static tile => tile.isFocused).mergeItem.reward_type == ResourceType.gems) player.Press(Key.Space);
            else player.Press(Key.Right);
        }
        player.Press(Key.Right);
        // Only one of the three tiles is gold, so one more step is enough to get past it to the
        // other gem.
        if (MergeItemDraggable.pointingAt?.mergeItem.reward_type != ResourceType.gems) player.Press(Key.Right);
        player.Press(Key.Enter);
        Assert.Equal([(ResourceType.gold, 0, 1), (ResourceType.gems, 2, 1)], items);
        player.Until(static () => me.merge_basic == 1);
    }

    [Fact]
    public void AFullBoardSaysSoAndGetsRoomBySellingOrGrowing()
    {
        // 14 + 12 = 26 tiles fill the board to the last place.
        ComeWith(false, (ResourceType.gold, 0, 14), (ResourceType.gems, 2, 12));
        player.WaitFor("26/26");
        player.Tap("The merge board is full");
        player.Tap("gold 0");
        player.Tap("Sell item");
        player.WaitFor("instead of");
        // The first tap has only brought the question. This one sells.
        player.Tap("Sell item");
        player.WaitFor("25/26");
        player.Until(static () => !board.storageFullHintText.active);
        // The gold is a fixed sum, so it changes with the gold of the late player and with the
        // price of the item.
        Assert.Equal((128470, 13), (me.gold, items.Single(static item => item.Item1 == ResourceType.gold).Item3));
        player.Tap("Upgrade");
        player.WaitFor<UpgradeDialog>();
        player.Tap(GamePlayer.Find<UpgradeDialog>()!.firstButton);
        // The question may or may not come. Tapping "Yes" ends this wait too, which is why the new
        // level is waited for afterwards.
        player.Until(() => player.TryTap("Yes") || me.level_merge == 6);
        player.WaitFor("Level 6");
    }

    /// <summary>Neither the reward nor what an ad added to it waits for the button.</summary>
    [Fact]
    public void WhoClosesTheGameOverHisRewardHasIt()
    {
        ComeWith(false, (ResourceType.gems, 4, 2));
        var gems = me.gems;
        Merge(ResourceType.gems, 4);
        player.Tap("Watch ad");
        player.Tap("Continue");
        player.WaitFor("The bonus item is on your board!");
        player.TakePicture("merge-bonus");
        // "Collect" has not been tapped, so the reward and the bonus item must have been booked
        // before.
        player.Restart();
        player.WaitForHome();
        Assert.Equal([(ResourceType.gems, 3, 1)], items);
        Assert.Equal(gems + MergeRules.FinalReward(ResourceType.gems, 50, UpgradeDefs.merge, me.level_merge), me.gems);
    }
}
