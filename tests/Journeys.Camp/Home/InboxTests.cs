/*
 * Redeems a code and claims letters over a connection that the test disturbs through player.line:
 * it loses a request, loses an answer, or delays it. After each disturbance the press is repeated
 * or the inbox opened again, and the gems must have grown by exactly one reward.
 */
namespace Journeys.Home;

public sealed class InboxTests
{
    static void Redeem(GamePlayer player, string code)
    {
        // Not awaited, because the taps that follow have to work in the open popup.
        OthersPopup.Show().Forget();
        player.Tap("Redeem a code");
        player.Tap("Your code");
        player.Type(code);
        player.Press(Key.Enter);
    }

    /// <summary>
    /// Needs an open inbox; null means that no letter has this title.
    /// </summary>
    static InboxEntryUI? Letter(string title) => GamePlayer.Find<InboxPopup>()!.sceneObject.FindAll<InboxEntryUI>()
        .Find(letter => letter.titleText.text == title);

    /// <summary>Also when the answer to the first press is lost, and after another start.</summary>
    [Fact]
    public void EachCodeAndEachGiftIsGoodForOnce()
    {
        const string welcome = "Welcome to the team!";
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        var gems = Player.instance.gems;
        player.line.loses = static request => request.Contains("applyRedeemCode");
        Redeem(player, "tarnwheel");
        player.WaitFor("No connection");
        player.line.loses = null;
        player.Tap("Try again");
        player.WaitFor("Secret handshake");
        var letter = Letter("Secret handshake")!;

        player.line.losesAnswer = static request => request.Contains("claimInboxReward");
        player.Tap(Eyes.PlaceOf(letter.claimButton));
        player.WaitFor("No connection");
        player.line.losesAnswer = null;
        player.Tap("Try again");
        player.Until(static () => GamePlayer.Find<InboxPopup>() == null);
        // The claim was sent twice, as its first answer got lost, yet it brings 50 and not 100.
        Assert.Equal(gems + 50, Player.instance.gems);

        Redeem(player, "tarnwheel");
        player.WaitFor("You have used this code already.");
        player.Restart();
        player.WaitForHome();
        Assert.Equal(gems + 50, Player.instance.gems);
        InboxPopup.Show().Forget();
        player.WaitFor(welcome);
        Assert.False(player.Sees("Secret handshake"));

        // Whoever looks again while the answer is on its way can't claim a second time.
        gems = Player.instance.gems;
        letter = Letter(welcome)!;
        player.line.delay = 3;
        player.Tap(Eyes.PlaceOf(letter.claimButton));
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<InboxPopup>() == null);
        InboxPopup.Show().Forget();
        player.WaitFor<InboxPopup>();
        // The answer is still on its way: the gems haven't come, but the letter is already gone
        // and offers no second claim.
        Assert.Equal(gems, Player.instance.gems);
        Assert.Null(Letter(welcome));
        player.Until(() => Player.instance.gems > gems);
    }
}
