/*
 * Plays a chain of offers in which claiming one entry opens others, and checks that each is paid
 * once even if an answer is lost or the game ends between purchase and claim. Entries are
 * addressed by their order, and their states are read from the open screen, so that screen has to
 * be there before Entry, States or Press is used. The player starts without energy, gold or gems,
 * which lets a test name the exact gold he must have.
 */
namespace Journeys.Gifts;

public sealed class LegendaryChainTests : IDisposable
{
    readonly GamePlayer player = GamePlayer.At(ScreenType.LegendaryChain, (him, content) =>
    {
        LatePlayer.BecomeUndisturbed(him, content);
        (him.user.energy, him.user.gold, him.user.gems) = (0, 0, 0);
    });

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    static LegendaryChainEntry Entry(int order) =>
        GamePlayer.Find<LegendaryChainScreen>()!.sceneObject.FindAll<LegendaryChainEntry>().Single(entry => entry.entryDef.order == order);
    /// <summary>
    /// Gives the states in the order asked for, so that one comparison covers several entries.
    /// </summary>
    static string States(params int[] orders) => string.Join(' ', orders.Select(static order => Entry(order).state));

    void Press(int order)
    {
        player.Play(1);
        player.Tap(Entry(order));
    }

    /// <summary>An answer gets lost, and the game ends before what was paid is handed out.</summary>
    [Fact]
    public void WhatIsSoldOpensTheWayAndIsPaidOnce()
    {
        player.Play(1);
        player.TakePicture("chain");
        // Entries 1 and 4 can be taken from the start; the others named here depend on them.
        Assert.Equal("Available Available Locked Locked Hidden", States(1, 4, 5, 8, 9));
        var lost = 0;
        player.line.losesAnswer = request => request.Contains("claimLegendaryChainEntry") && lost++ == 0;
        Press(1);
        player.Tap("Try again");
        player.Until(static () => Entry(1).state == LegendaryChainEntry.EntryState.Claimed);
        // Claimed twice by request, but paid once: he began with none.
        Assert.Equal(2000, me.gold);

        // The game ends between the purchase and the claim.
        player.line.loses = static request => request.Contains("claimLegendaryChainEntry");
        Press(4);
        player.Tap("Buy");
        // The "&& false" lets a tap on "Collect" happen without ending the wait; only the offer to
        // try again ends it.
        player.Until(() => player.Sees("Try again") || player.TryTap("Collect") && false);
        player.Abandon();
        player.Start().WaitForHome();
        player.Open(ScreenType.LegendaryChain);
        // Pressing it again must hand out what was paid for, without a second purchase; the
        // requests are checked for that below.
        Press(4);
        player.Until(static () => Entry(4).state == LegendaryChainEntry.EntryState.Claimed);
        player.Play(2);
        player.TakePicture("chain-open");
        Assert.Equal("Available Available Available Locked Locked", States(2, 5, 8, 9, 12));
        Assert.DoesNotContain(player.line.requests, static request => request.Contains("storePurchase"));
        var all = (me.gold, me.gems);
        player.Restart();
        player.WaitForHome();
        Assert.Equal(all, (me.gold, me.gems));
        // Sorted, since the order in which the claims are stored doesn't matter.
        Assert.Equal([1, 4], me.legendaryChainProgress!.entryOrdersClaimed.Order());
    }

    [Fact]
    public void TheEndLeadsBack()
    {
        // Moves by exactly the time that is left, so the event ends while he looks at it.
        player.MoveClock(me.legendaryChainProgress!.endsAt - ServerTime.UtcNow);
        player.WaitFor("The event is over");
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.IsHome);
    }
}
