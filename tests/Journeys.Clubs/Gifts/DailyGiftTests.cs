/*
 * Follows the daily gifts through a whole chain of seven and checks that each is paid once,
 * whatever happens in between: a lost answer, a missed day, a new beginning of the game or an ad
 * left early. Each test gets a fresh player who stands on the reward screen with nothing claimed.
 * Next finds the entry whose turn it is, and the tests compare what it promises with what the
 * player owns afterwards.
 */
namespace Journeys.Gifts;

public sealed class DailyGiftTests : IDisposable
{
    /// <summary>
    /// Gold starts at zero, so it can be compared with a plain sum of gifts. Gems keep what the
    /// player had and are compared with the amount before each claim.
    /// </summary>
    readonly GamePlayer player = GamePlayer.At(ScreenType.DailyReward, (him, content) =>
    {
        LatePlayer.BecomeUndisturbed(him, content);
        (him.user.daily_chain_day, him.user.pick_daily_rewards, him.user.energy, him.user.gold) = (0, 0, 0, 0);
    });

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Read anew at each use, because another Player takes its place when the game begins anew.
    /// </summary>
    static Player me => Player.instance;
    /// <summary>
    /// Needs the reward screen to be open. Single also checks that exactly one entry is active or
    /// waiting.
    /// </summary>
    static DailyRewardEntry Next() => GamePlayer.Find<DailyRewardScreen>()!.sceneObject.FindAll<DailyRewardEntry>()
        .Single(static entry => entry.state is DailyRewardEntry.State.Active or DailyRewardEntry.State.Waiting);

    /// <summary>From the third on with an ad; one answer gets lost, and one day is missed. Nothing begins anew by that.</summary>
    [Fact]
    public void EachDayHasAGiftAndAMissedDayCostsNone()
    {
        var gold = 0;
        for (var day = 1; day <= 7; day++)
        {
            player.Until(() => Next() is { state: DailyRewardEntry.State.Active } next && next.dailyChainDef.order == day);
            // Must be read before the claim, since afterwards Next is the entry of the following
            // day.
            var (before, gain) = (me.gems, DailyReward.RewardOf(Next().dailyChainDef));
            var lost = 0;
            // The counter moves only for requests for the gift, so the first of them loses its
            // answer and the repetition gets through.
            if (day == 2) player.line.losesAnswer = request => request.Contains("getDailyReward") && lost++ == 0;
            // After every fifth ad he would be offered a season without them, unless he has a pass or the season is nearly over.
            me.watch_ads = 1;
            player.Play(1);
            player.Tap(Next().claimButton!);
            if (day == 2) player.Tap("Try again");
            if (day > 2) player.Tap("Continue");
            player.WaitFor<DailyRewardPopup>();
            if (day == 7) player.TakePicture("daily-gift");
            player.Play(1);
            player.Tap("Collect");
            player.Until(static () => GamePlayer.Find<DailyRewardScreen>() == null);
            gold += gain.GetAmount(ResourceType.gold);
            Assert.Equal((gold, before + gain.GetAmount(ResourceType.gems), day), (me.gold, me.gems, me.pick_daily_rewards));

            player.Open(ScreenType.DailyReward);
            // After day 3 the fourth entry waits; after day 7 the remainder is 0 and the first one
            // waits again.
            Assert.Equal((DailyRewardEntry.State.Waiting, day % 7 + 1), (Next().state, Next().dailyChainDef.order));
            player.TakePicture("daily-waiting");
            // The next day begins while he looks; once he is away for two.
            player.MoveClock(ServerTime.UtcNow.Date.AddDays(day == 4 ? 2 : 1) - ServerTime.UtcNow);
        }
        player.Restart();
        player.WaitForHome();
        // After the seventh gift the chain is back at 0, while the number of gifts taken stays at
        // 7.
        Assert.Equal((gold, 0, 7), (me.gold, me.daily_chain_day, me.pick_daily_rewards));
    }

    [Fact]
    public void AGiftIsCountedOnceWhenTheGameBeginsAnewUnderIt()
    {
        var gold = DailyReward.RewardOf(Next().dailyChainDef).GetAmount(ResourceType.gold);
        player.Tap(Next().claimButton!);
        player.WaitFor<DailyRewardPopup>();
        // Kept to notice when another Player has taken its place.
        var before = me;
        player.Finish(GameStart.BeginAnew());
        player.Until(() => me != before && GamePlayer.IsHome);
        player.Tap("Collect");
        player.Until(static () => GamePlayer.Find<DailyRewardPopup>() == null);
        // Leaves time for a second payment to show, if there were one.
        player.Play(1);
        Assert.Equal((gold, 1), (me.gold, me.pick_daily_rewards));
    }

    [Fact]
    public void WhoLeavesTheAdKeepsHisGiftForLater()
    {
        // Five gifts taken puts him where a claim plays an ad first.
        me.pick_daily_rewards = 5;
        player.Play(1);
        player.Tap(Next().claimButton!);
        player.Tap("close");
        player.WaitFor("Watch the ad to its end");
        player.Tap("OK");
        player.Play(1);
        Assert.Equal((DailyRewardEntry.State.Active, true, 0), (Next().state, Next().claimButton!.interactable, me.gold));
    }
}
