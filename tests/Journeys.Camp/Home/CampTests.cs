/*
 * Plays the camp: rewards that people hold out, buildings to touch and upgrade, the quest of a
 * level, and the greeting at the start. Each test puts its own GamePlayer into the shared field,
 * usually on a save edited beforehand, and Dispose ends it. Several tests then close or restart
 * the game, partly with the clock moved or backend.db changed in between, and compare what the
 * player has before and after. What counts as paid must therefore survive another start.
 */
using System.Numerics;

namespace Journeys.Home;

/// <summary>What happens at home while the player is away, and what he makes of it.</summary>
public sealed class CampTests : IDisposable
{
    /// <summary>
    /// Assigned at the beginning of each test, since they need different screens and saves. xUnit
    /// makes a new object for every test, so no player is handed on.
    /// </summary>
    GamePlayer player;

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    /// <summary>
    /// Looked up at every use, because a manager kept over a restart would belong to the scene
    /// before.
    /// </summary>
    static CampCyclistsManager camp => Scenes.Find<CampCameraController>()!.rewards;

    [Fact]
    public void AfterANightPeopleWaitWithRewardsThatArePickedUpOnce()
    {
        player = GamePlayer.At(ScreenType.Camp, static (him, content) =>
        {
            // With the last spawn set to now and none counted, the camp begins empty, and whatever
            // waits later came during the nine hours away.
            LatePlayer.BecomeUndisturbed(him, content);
            (him.user.timestamp_camp_item_spawned, him.user.camp_items_now_spawned) = (DateTime.UtcNow, 0);
        });
        Assert.Equal(0, camp.itemAmount);
        player.Close();
        player.MoveClock(TimeSpan.FromHours(9));
        player.Start().WaitForHome();
        player.Until(static () => camp.itemAmount == camp.maxAmount);
        player.Play(1);
        player.TakePicture("camp-morning");

        var (picked, had) = (me.camp_item_picker, Holdings());
        // The amount is read only when there was nothing left to tap, so the wait can't end with
        // an "OK" still open.
        player.Until(() => !player.TryTap("OK", "Camp reward") && camp.itemAmount == 0);
        // Waits for the exact number: a reward counted twice would overshoot it and let the wait
        // run out.
        player.Until(() => me.camp_item_picker == picked + camp.maxAmount);
        var has = Holdings();
        Assert.True(has > had);

        // The program ends before the merge board was sent.
        player.Abandon();
        player.Start().WaitForHome();
        player.Play(1);
        Assert.Equal((0, has), (camp.itemAmount, Holdings()));
        Assert.NotNull(camp.nextSpawn);
        Assert.Empty(player.errors);

        // Packs four amounts into one number, so that one comparison covers them all. 500 gold, 20
        // energy, 3 tech points and 2 merge items give 2,320,000,500. The parts stay apart only
        // below 1,000,000 gold, 100 energy and 10 tech points; beyond that they run into each
        // other, though a pure gain still makes the number larger.
        static long Holdings() =>
            me.gold + me.energy * 1_000_000L + me.tech_points * 100_000_000L + MergeItems.instance.playersMergeItems.Count * 1_000_000_000L;
    }

    /// <summary>Else all the new day's rewards would come slowly, and none of them with a tech point.</summary>
    [Fact]
    public void WhoeverPlaysOverMidnightBeginsTheDayWithItsFirstRewardAlsoInAFullCamp()
    {
        player = GamePlayer.At(ScreenType.Camp, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            (him.user.timestamp_camp_item_spawned, him.user.camp_items_claimed) = (DateTime.UtcNow, 45);
        });
        player.MoveClock(TimeSpan.FromDays(1));
        player.Until(static () => camp.itemAmount == camp.maxAmount);
        player.Tap("Camp reward");
        // The count begins again at 1 instead of going on from 45 to 46, and the same must be
        // found after the restart.
        Assert.Equal(1, me.camp_items_claimed);
        player.Restart();
        player.WaitForHome();
        Assert.Equal(1, me.camp_items_claimed);
    }

    [Fact]
    public void WhoeverWaitsHoldsHisBubbleOverNoBuildingsName()
    {
        player = GamePlayer.At(ScreenType.Camp, LatePlayer.BecomeUndisturbed);
        // Brings up the bubbles of all spots at once. The count below makes sure that they were
        // found, since a search among no bubbles would pass.
        foreach (var spot in camp.campRewards) spot.Activate(true);
        player.Play(1);
        var all = Scenes.active.roots.SelectMany(static root => root.FindAll<Widget>()).ToList();
        var bubbles = all.OfType<CampRewardButton>().ToList();
        Assert.Equal(camp.campRewards.Count, bubbles.Count);
        Assert.All(all.OfType<CampLabel>(), name => Assert.DoesNotContain(bubbles, bubble => Touch(name.targetGraphic!, bubble)));

        // Two rectangles overlap when each begins before the other ends, on both axes. Edges that
        // just meet don't count: with 0 to 10 and 10 to 20, 10 < 10 is false.
        static bool Touch(Widget one, Widget other)
        {
            var (a, b) = (one.rectTransform.corners, other.rectTransform.corners);
            return a.lowerLeft.X < b.upperRight.X && b.lowerLeft.X < a.upperRight.X && a.lowerLeft.Y < b.upperRight.Y
                && b.lowerLeft.Y < a.upperRight.Y;
        }
    }

    /// <summary>Neither of them has a name, and the bars over the world must leave them free.</summary>
    [Fact]
    public void TheBridgeIsPaintedAndTheBalloonFlies()
    {
        player = GamePlayer.At(ScreenType.Camp, LatePlayer.BecomeUndisturbed);
        player.Play(1);
        var world = Scenes.Find<CampCameraController>()!.world!;
        Touch(world.buildings.First(static building => building.type == CampBuildingType.Bridge).GetPoint(0.5f));
        Assert.Equal(1, AppLocalStorage.instance!.bridgeColorIndex);
        Touch(world.balloon.bounds.center);
        Assert.False(world.balloon.isIdle);

        // There is no text to tap by, so the place in the world is turned into a point on the
        // screen and its depth dropped. If a bar lay over that point, the tap would not get
        // through and the check after it would fail.
        void Touch(Vector3 place)
        {
            var at = world.ToScreen(place);
            player.Tap(new Vector2(at.X, at.Y));
        }
    }

    [Fact]
    public void AnUpgradeThatCantBePaidChangesNothingAndOneThatCanIsSeenInTheCamp()
    {
        player = GamePlayer.At(ScreenType.Camp, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            (him.user.gold, him.user.gems) = (100, 0);
        });
        var building = Building.Of(ScreenType.Camp);
        // Both are read before the first tap, as `next` depends on the level that is about to
        // change.
        var (level, price) = (me.level_camp, building.next!.costGold);
        player.Tap("Camp <style=link>");
        player.Tap($"{price:N0}");
        player.Until(static () => GamePlayer.Find<UpgradeDialog>() == null);
        player.Play(0.5f);
        player.TakePicture("camp-poor");
        Assert.Equal((level, 100), (me.level_camp, me.gold));
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<Dialog>() == null);

        player.Close();
        // Changed while the game is closed, so that the next start reads it. The 7 gold above the
        // price are the least that must be left after paying.
        SavedGame.Change(Path.Combine(player.folder, "backend.db"), (him, _) => him.user.gold = price + 7);
        player.Start().WaitForHome();
        player.Tap("Camp <style=link>");
        player.WaitFor<UpgradeDialog>();
        player.Play(0.5f);
        player.TakePicture("camp-upgrade");
        player.Tap($"{price:N0}");
        // Popups with rewards may lie over the message, so they are tapped away until it can be
        // seen.
        player.Until(() =>
        {
            player.TryTap("OK", "Collect");
            return player.Sees("Upgraded!");
        });
        player.WaitFor($"Camp <style=link>{level + 1}");
        var world = Scenes.Find<CampCameraController>()!.world!;
        // The medal for the first building brought something, too.
        Assert.Equal((level + 1, level + 1), (me.level_camp, world.buildings[0].level));
        var rest = me.gold;
        // Medals may add to the 7, but with the full price or more in hand he can't be shown to
        // have paid. At a price of 500 he begins with 507; 7 or 57 afterwards is fine, 507 is not.
        Assert.InRange(rest, 7, price - 1);
        player.Restart();
        player.WaitForHome();
        // The price was taken once; more medals may have been paid out since.
        Assert.Equal(level + 1, me.level_camp);
        Assert.InRange(me.gold, rest, price - 1);
        Assert.Empty(player.errors);
    }

    [Fact]
    public void TheQuestOfALevelIsAcceptedFulfilledAndPaidOnce()
    {
        player = GamePlayer.At(ScreenType.Camp, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            him.user.level = 3;
        });
        var quest = player.Finish(ServerApi.instance!.GetCurrentQuestForPlayerLevelDef())!;
        // The journey fulfils the quest by picking up camp rewards. With another objective at this
        // level it should stop here and not run into the time limit below.
        Assert.Equal(QuestObjectiveType.CLICK_SMILEYS, quest.objectiveType);
        player.Tap("Quest");
        player.Tap("Accept");
        player.WaitFor($"0/{quest.requiredProgress}");
        player.Until(static () => !LoadingBar.isShown);
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<GiverOfQuestForLevelPopup>() == null);
        // Counted from the moment of acceptance: with 12 picked before and 5 required, the goal is
        // 17.
        var goal = me.camp_item_picker + quest.requiredProgress;
        player.Until(() =>
        {
            // An empty camp would leave nothing to pick, so the clock is moved on until somebody
            // comes again.
            if (camp.itemAmount == 0) player.MoveClock(TimeSpan.FromMinutes(2));
            // Achievements and news come in between.
            if (player.TryTap("OK", "Collect", "Camp reward")) player.Play(0.5f);
            return me.camp_item_picker >= goal;
        }, 60);

        // In time is in time, however late he comes for it.
        player.Close();
        player.MoveClock(TimeSpan.FromDays(4));
        player.Start();
        player.WaitForHome();
        var had = me.refreshersEpic;
        player.Tap("Quest");
        player.WaitFor("Completed");
        player.TakePicture("camp-quest");
        player.Tap("Claim");
        // The player taps on while the popup closes.
        player.Until(() => !player.TryTap("Claim") && GamePlayer.Find<GiverOfQuestForLevelPopup>() == null);
        Assert.Equal(had + 1, me.refreshersEpic);
        player.Restart();
        player.WaitForHome();
        player.Play(1);
        Assert.Equal(had + 1, me.refreshersEpic);
        Assert.False(player.Sees("Quest"));
        Assert.Empty(player.errors);
    }

    /// <summary>What the game has to say at its start doesn't come over the menu that the player has just opened.</summary>
    [Fact]
    public void AGreetingWaitsForTheMenu()
    {
        player = GamePlayer.Returning(isGuided: true);
        // The save has to be changed between the creation of the player and his start.
        SavedGame.Change(Path.Combine(player.folder, "backend.db"), LatePlayer.BecomeUndisturbed);
        player.Start();
        // Waits just for the camp to stand still, so that the menu is open before the greeting
        // comes.
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: CampScreen }, 60);
        var menu = ScreenManager.instance!.bottomPanel.quickMenu;
        menu.Show(true);
        player.Play(5);
        Assert.False(AbstractPopup.isAnyOpen);
        menu.Show(false);
        // The greeting was held back and not dropped.
        player.Until(static () => AbstractPopup.isAnyOpen);
    }
}
