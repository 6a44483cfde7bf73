using Backend;

namespace Journeys.Home;

/// <summary>A press is a purchase: never none, never two, and never forgotten.</summary>
public sealed class ShopTests : IDisposable
{
    const int FreeBottle = 101, PocketMoney = 111, HandfulOfGems = 201, PouchOfGems = 202, FollowTheTeam = 213, TyreTax = 501;
    GamePlayer player;

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    static ShopScreen shop => GamePlayer.Find<ShopScreen>()!;
    static Trade Trade(int id) => GameCoreEngine.GameCore.instance.trades.Find(trade => trade.id_trade == id)!;
    static OfferButton Card(int id) => shop.offerButtons.Find(card => card.trade.id_trade == id)!;

    void EnterShop() => player = GamePlayer.At(ScreenType.Shop, static (him, content) =>
    {
        LatePlayer.Become(him, content);
        LatePlayer.FinishAchievements(him, content);
        (him.user.energy, him.user.createdAt, him.user.event_tokens) = (20, DateTime.UtcNow.AddDays(-90), 5000);
    });

    /// <summary>Two quick taps, as of somebody in a hurry.</summary>
    void Press(int id)
    {
        shop.FocusOnTrade(Trade(id));
        player.Play(1);
        var place = Screen.ToPixels(Card(id).rectTransform.center);
        player.Tap(place);
        player.Tap(place);
    }

    void LoseNextAnswer(string operation)
    {
        var isLost = false;
        player.line.losesAnswer = request => !isLost && request.Contains(operation) && (isLost = true);
    }

    [Fact]
    public void EveryKindOfPaymentIsTakenOnce()
    {
        EnterShop();
        var (gold, gems, energy, tokens) = (me.gold, me.gems, me.energy, me.event_tokens);
        Press(PocketMoney);
        LoseNextAnswer("makeTrade");
        player.Tap("Buy");
        player.Tap("Try again");
        player.Until(() => me.gold == gold + 2500);

        Press(FreeBottle);
        player.Tap("Continue");
        player.Until(() => me.energy >= energy + 10);

        Press(TyreTax);
        player.Tap("Buy");
        player.Until(() => me.gold == gold + 6500);

        Press(FollowTheTeam);
        player.Until(() => me.gems == gems - 20 + 10);

        // Only the first one has to be told that it costs nothing.
        Press(HandfulOfGems);
        player.WaitFor("Nobody pays real money");
        player.TakePicture("shop-first-purchase");
        LoseNextAnswer("storePurchase");
        player.Tap("Buy");
        player.Tap("Try again");
        player.WaitFor("Thank you!");
        player.TakePicture("shop-thanks");
        player.Tap("Collect");
        player.Until(() => me.gems == gems);
        Press(PouchOfGems);
        player.WaitFor("1.99");
        Assert.False(player.Sees("Nobody pays real money"));
        player.Tap("Cancel");
        player.Play(1);

        void AssertPaidOnce() => Assert.Equal((gold + 6500, gems, tokens - 20, true, 1, 1, 1, 0), (me.gold, me.gems, me.event_tokens, me.isPayer,
            Trade(PocketMoney).GetDailyCount(), Trade(FreeBottle).GetIntervalCount(), Trade(HandfulOfGems).GetDailyCount(), Trade(PouchOfGems).GetDailyCount()));
        AssertPaidOnce();
        player.Abandon();
        player.Start().WaitForHome();
        AssertPaidOnce();
    }

    [Fact]
    public void ALimitOpensByItselfADayLater()
    {
        EnterShop();
        Press(HandfulOfGems);
        player.Tap("Buy");
        player.Tap("Collect");
        player.Until(static () => !Card(HandfulOfGems).isPurchasable);
        player.Restart();
        player.WaitForHome();
        player.Open(ScreenType.Shop);
        Assert.False(Card(HandfulOfGems).isPurchasable);
        Press(HandfulOfGems);
        player.WaitFor("Come back tomorrow for more.");
        player.TakePicture("shop-limit");
        player.Press(Key.Escape);
        player.Play(1);
        var card = Card(HandfulOfGems);
        player.MoveClock(TimeSpan.FromDays(1));
        player.Until(() => card.isPurchasable);
        Press(HandfulOfGems);
        player.Tap("Buy");
        player.Tap("Collect");
        player.Until(static () => !Card(HandfulOfGems).isPurchasable);
        Assert.Empty(player.errors);
    }

    /// <summary>Whatever the content sells: it has a card in every size, and who takes it has it, also after a restart.</summary>
    [Fact]
    public void AllThatIsOnOfferCanBeTakenAndKept()
    {
        EnterShop();
        foreach (var trade in GameCoreEngine.GameCore.instance.trades)
            foreach (var shape in Enum.GetValues<OfferShape>())
            {
                var card = OfferButton.For(trade);
                shop.Add(card);
                card.Init(trade);
                card.Lay(shape);
                player.Play(0.05f);
                card.sceneObject.Destroy();
            }
        var offers = shop.offerButtons.FindAll(static card => card is not (BonusMinigameOfferButton or ProtectAccountOfferButton or ClubShopOfferButton)).ConvertAll(static card => card.trade.id_trade);
        List<int> taken = [];
        foreach (var id in offers)
        {
            var done = OfferManager.ManageTrade(Trade(id));
            player.Until(() => done.IsCompleted || !player.TryTap("Continue", "Collect", "Buy", "close") && done.IsCompleted, what: $"the offer {id}");
            if (done.Result) taken.Add(id);
            player.Play(0.3f);
        }
        Assert.InRange(taken.Count, offers.Count - 4, offers.Count);
        var before = State();
        player.Restart();
        player.WaitForHome();
        Assert.Equal(before, State());
        Assert.Empty(player.errors);

        string State() => string.Join(' ', me.gold, me.gems, me.energy, me.tier_upgraders, me.tech_points, me.refreshers, me.refreshersEpic, me.event_tokens, me.club_coins, me.shards,
            Cyclists.instance.GetCurrentTeam().Count, string.Join(',', taken.Select(static id => Trade(id).record?.purchased_at?.Count)));
    }
}
