/*
 * Buys offers in the shop and checks that each is paid for and delivered once, also when an answer
 * is lost, a tap comes twice or the game restarts. EnterShop starts a prepared player in the shop,
 * Press brings an offer into view and taps it, and the test then answers the dialogs by their
 * button texts and waits until the amounts in Player.instance have changed. The player field is
 * set inside each test, so nothing that uses it can run before EnterShop or GamePlayer.At. Trades
 * and cards are looked up by trade id at each use.
 */
namespace Journeys.Home;

/// <summary>A press is a purchase: never none, never two, and never forgotten.</summary>
public sealed class ShopTests : IDisposable
{
    /// <summary>
    /// These ids must match id_trade in the content. They also form the label "Offer {id}" by which
    /// a card is tapped.
    /// </summary>
    const int FreeBottle = 101, PocketMoney = 111, HandfulOfGems = 201, PouchOfGems = 202, FollowTheTeam = 213,
        TyreTax = 501, BonusSprint = 900, TourPass = 922;
    /// <summary>
    /// xUnit creates the class anew for each test, so Dispose closes only the player which that
    /// test has started.
    /// </summary>
    GamePlayer player;

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Read at each use and not kept, so that after a restart the amounts come from the player who
    /// was loaded then.
    /// </summary>
    static Player me => Player.instance;
    static ShopScreen shop => GamePlayer.Find<ShopScreen>()!;
    static Trade Trade(int id) => GameCoreEngine.GameCore.instance.trades.Find(trade => trade.id_trade == id)!;
    /// <summary>
    /// Searches only the cards the shop shows now, whereas Trade searches the whole content.
    /// </summary>
    static OfferButton Card(int id) => shop.offerButtons.Find(card => card.trade.id_trade == id)!;

    /// <summary>
    /// Changes the stored user before the game starts. The 5000 event tokens cover the 20 that
    /// TyreTax costs.
    /// </summary>
    void EnterShop() => player = GamePlayer.At(ScreenType.Shop, static (him, content) =>
    {
        LatePlayer.BecomeUndisturbed(him, content);
        (him.user.energy, him.user.createdAt, him.user.event_tokens) = (20, DateTime.UtcNow.AddDays(-90), 5000);
    });

    /// <summary>Two quick taps, as of somebody in a hurry.</summary>
    void Press(int id)
    {
        // The second of play lets the scrolling end before the card's position is read. The first
        // tap goes to the card by its label, the second to the bare point on the screen, so it
        // hits whatever lies there by then, be it the card or a dialog.
        shop.FocusOnTrade(Trade(id));
        player.Play(1);
        player.Tap($"Offer {id}");
        player.Tap(Screen.ToPixels(Card(id).rectTransform.center));
    }

    /// <summary>
    /// Loses one answer only: the assignment at the end yields true for the first request that
    /// contains the operation, and from then on !isLost is false. A further call replaces the rule
    /// with a fresh one.
    /// </summary>
    void LoseNextAnswer(string operation)
    {
        var isLost = false;
        player.line.losesAnswer = request => !isLost && request.Contains(operation) && (isLost = true);
    }

    /// <summary>By the dialog. The shop's front says it to everybody.</summary>
    static bool IsToldThatNobodyPays => GamePlayer.Find<AbstractDialog>()?.sceneObject.FindAll<Label>()
        .Exists(static label => label.text.Contains("Nobody pays real money")) == true;

    [Fact]
    public void EveryKindOfPaymentIsTakenOnce()
    {
        EnterShop();
        // The amounts expected below are counted from these. Gold rises by 2500 and then 4000 to
        // +6500. Gems fall by 20 and rise twice by 10, which ends at the starting number.
        var (gold, gems, energy, tokens) = (me.gold, me.gems, me.energy, me.event_tokens);
        Press(PocketMoney);
        LoseNextAnswer("makeTrade");
        player.Tap("Buy");
        // The purchase is repeated after its answer was lost. Were it carried out twice, gold
        // would pass 2500 and the exact comparison would fail.
        player.Tap("Try again");
        player.Until(() => me.gold == gold + 2500);

        Press(FreeBottle);
        player.Tap("Continue");
        player.Until(() => me.energy >= energy + 10);

        Press(TyreTax);
        player.Tap("Buy");
        player.Until(() => me.gold == gold + 6500);

        Press(FollowTheTeam);
        // The 20 gems were the price of PocketMoney, and the 10 are this offer's reward, which
        // comes without a further button.
        player.Until(() => me.gems == gems - 20 + 10);

        // Only the first one has to be told that it costs nothing.
        Press(HandfulOfGems);
        player.Until(static () => IsToldThatNobodyPays);
        player.TakePicture("shop-first-purchase");
        LoseNextAnswer("storePurchase");
        player.Tap("Buy");
        player.Tap("Try again");
        player.WaitFor("Thank you!");
        player.TakePicture("shop-thanks");
        player.Tap("Collect");
        player.Until(() => me.gems == gems);
        // This offer is only looked at. Its dialog must come without the notice, and Escape leaves
        // it unbought, which is why its daily count is 0 below.
        Press(PouchOfGems);
        player.WaitFor("1.99");
        Assert.False(IsToldThatNobodyPays);
        player.Press(Key.Escape);
        player.Play(1);

        // Run before and after the game is started again, so it compares both the live state and
        // the loaded one with the same starting amounts.
        void AssertPaidOnce() =>
            Assert.Equal((gold + 6500, gems, tokens - 20, true, 1, 1, 1, 0), (me.gold, me.gems, me.event_tokens, me.isPayer,
                Trade(PocketMoney).GetDailyCount(), Trade(FreeBottle).GetIntervalCount(), Trade(HandfulOfGems).GetDailyCount(),
                Trade(PouchOfGems).GetDailyCount()));
        AssertPaidOnce();
        player.Abandon();
        player.Start().WaitForHome();
        AssertPaidOnce();
    }

    /// <summary>What lasts for two days lasts from the day on which it is bought.</summary>
    [Fact]
    public void AGameThatIsLeftOpenForDaysSellsWhatStillHelps()
    {
        const int PowerGel = 421;
        EnterShop();
        // The game stays open while three days pass, and then plays on before anything is bought,
        // so the purchase meets a session with an old start.
        player.MoveClock(TimeSpan.FromDays(3));
        player.Play(70);
        var power = me.GetTemporaryResourceAmount(ResourceType.power);
        Press(PowerGel);
        // TryTap comes first, so the amount is compared only once there is no button left to tap.
        // This way the wait can't end with a dialog still open.
        player.Until(() => !player.TryTap("Collect", "Buy") && me.GetTemporaryResourceAmount(ResourceType.power) == power + 60);
    }

    /// <summary>A part of it would be paid for nothing.</summary>
    [Fact]
    public void WhoHasNoRoomForChampionEnergyKeepsHisGems()
    {
        const int ChampionsDrink = 133;
        EnterShop();
        // Leaves room for two units only. The offer must then be refused as a whole, so the gems
        // stay as they were.
        me.energy_champ = me.totalMaxEnergyChampReward - 2;
        var gems = me.gems;
        Press(ChampionsDrink);
        player.WaitFor("Race a little, then get more.");
        Assert.Equal(gems, me.gems);
    }

    [Fact]
    public void APassFromTheShopLeadsToWhatItOpens()
    {
        EnterShop();
        Press(TourPass);
        // The "&& false" lets TryTap press whatever button comes up without ever ending the wait.
        // Only the season pass screen ends it.
        player.Until(
            () => ScreenManager.instance?.currentScreen is SeasonPassScreen || player.TryTap("Buy anyway", "Buy", "Collect") && false);
        Assert.True(me.currentSeasonPass.boughtTour);
    }

    /// <summary>Also from the other end of the shop.</summary>
    [Fact]
    public void WhoAsksForMoreIsLedToItInTheShopToo()
    {
        EnterShop();
        GamePlayer.Find<TopPanel>()!.OnClickEventTokens();
        player.Tap("Use tokens");
        // The card must be within reach on the screen. That it exists somewhere in the list isn't
        // enough.
        player.Until(static () => Eyes.TryReach($"Offer {TyreTax}", out _));
    }

    /// <summary>The question comes up right under his finger.</summary>
    [Fact]
    public void AHastySecondTapAnswersNoQuestion()
    {
        EnterShop();
        Press(PocketMoney);
        player.Play(1);
        // The question is opened once just to learn where its Buy button appears, and then closed
        // unanswered.
        Assert.True(Eyes.TryReach("Buy", out var buy));
        player.Press(Key.Escape);
        player.Play(1);
        var card = Screen.ToPixels(Card(PocketMoney).rectTransform.center);
        // Scrolls the list until the card lies at the height of the Buy button. Both points are
        // converted from pixels to the units of the layout first: with the button at 300 and the
        // card at 420, the content moves by -120.
        shop.scroller.Get<ScrollView>()!.content.anchoredPosition += new System.Numerics.Vector2(0,
            Screen.FromPixels(buy).Y - Screen.FromPixels(card).Y);
        player.Play(0.1f);
        player.TakePicture("shop-hasty");
        var gold = me.gold;
        // The first tap opens the question and the second lands where its Buy button comes up,
        // with no play between them. The gold must stay the same, and the later deliberate tap on
        // Buy must still work, which shows that the question remained open.
        player.Tap(card with { Y = buy.Y });
        player.Tap(card with { Y = buy.Y });
        player.Play(1);
        Assert.Equal(gold, me.gold);
        player.Tap("Buy");
        player.Until(() => me.gold == gold + 2500);
    }

    [Fact]
    public void ALimitOpensByItselfADayLater()
    {
        EnterShop();
        Press(HandfulOfGems);
        player.Tap("Buy");
        player.Tap("Collect");
        player.Until(static () => !Card(HandfulOfGems).isPurchasable);
        // The limit has to hold after a restart too, so it can't be known to the open shop alone.
        player.Restart();
        player.WaitForHome();
        player.Open(ScreenType.Shop);
        Assert.False(Card(HandfulOfGems).isPurchasable);
        Press(HandfulOfGems);
        player.WaitFor("Come back tomorrow for more.");
        player.TakePicture("shop-limit");
        player.Press(Key.Escape);
        player.Play(1);
        // The same card object is kept while the clock moves. It must become purchasable by
        // itself, without the shop being opened again.
        var card = Card(HandfulOfGems);
        player.MoveClock(TimeSpan.FromDays(1));
        player.Until(() => card.isPurchasable);
        Press(HandfulOfGems);
        player.Tap("Buy");
        player.Tap("Collect");
        player.Until(static () => !Card(HandfulOfGems).isPurchasable);
        Assert.Empty(player.errors);
    }

    /// <summary>Somebody beside the road asks for it, and there is no race.</summary>
    [Fact]
    public void EnergyThatIsGivenAwayIsNotSoldForARace()
    {
        EnterShop();
        // Asks for three more than he has, so the message must name what is missing and not the
        // whole price: with 20 in hand, 23 are asked for and 3 are told.
        ResourcesHandler.CheckEnoughResources(new(ResourceType.energy, me.energy + 3)).Forget();
        player.WaitFor("You need 3<sprite name=energy> more.");
    }

    [Fact]
    public void ASponsorsSprintThatCantBeginKeepsItsTicket()
    {
        player = GamePlayer.At(ScreenType.Camp);
        // The space after the name keeps requests whose names merely begin with getTrack from
        // being lost as well.
        player.line.loses = static request => request.Contains("getTrack ");
        player.Open(ScreenType.Shop);
        shop.FocusOnTrade(Trade(BonusSprint));
        player.Play(1);
        player.Tap(((BonusMinigameOfferButton)Card(BonusSprint)).playBonusMiniGameButton);
        player.WaitFor<ConnectionLost>();
        player.line.loses = null;
        player.Tap("OK");
        // The same button must start the sprint now, which shows that the failed attempt hasn't
        // used it up.
        player.Tap(((BonusMinigameOfferButton)Card(BonusSprint)).playBonusMiniGameButton);
        player.WaitForRace();
    }

    [Fact]
    public void ARiderBoughtBesideTheCrewCanRideAtOnce()
    {
        EnterShop();
        PreplayScreen.Open(Worldmap.instance.initialRoadmap!.sprintTracks.First(static track => track.trackNumber == 7));
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: PreplayScreen });
        var crew = GamePlayer.Find<PreplayScreen>()!.crew;
        var before = crew.crewCards.ConvertAll(static card => card.cyclist);
        // The offers stand at the far end of the row, so it is scrolled there before one is
        // tapped.
        crew.scrollingPanel.horizontalNormalizedPosition = 1;
        player.Play(0.5f);
        player.TakePicture("shop-beside-crew");
        var offer = crew.container.sceneObject.children.Select(static child => child.Get<CyclistOfferButton>())
            .First(static card => card != null)!;
        player.Tap(offer);
        // As above, TryTap only answers dialogs here. The wait ends when the crew has more cards
        // than before.
        player.Until(() => crew.crewCards.Count > before.Count || player.TryTap("Buy", "Collect") && false);
        // Single fails both when nobody has come and when more than one has.
        var newcomer = crew.crewCards.Single(card => !before.Contains(card.cyclist));
        Assert.Equal((offer.trade.cyclistReward!.name, Player.instance.country), (newcomer.cyclist.name, newcomer.cyclist.country));
        Assert.All(before, static rider => Assert.Contains(rider, Cyclists.instance.cyclists));
        Assert.False(offer.sceneObject.activeInHierarchy);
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
                // Each trade gets a card of its own in each shape, which is shown for a moment and
                // destroyed. What goes wrong meanwhile is found by the check of player.errors at
                // the end.
                var card = OfferButton.For(trade);
                shop.Add(card);
                card.Init(trade);
                card.Lay(shape);
                player.Play(0.05f);
                card.sceneObject.Destroy();
            }
        // Only the ids are kept, since each trade is looked up anew when its turn comes. The three
        // excluded kinds of card aren't taken here.
        var offers = shop.offerButtons.FindAll(
            static card => card is not (BonusMinigameOfferButton or ProtectAccountOfferButton or ClubShopOfferButton))
            .ConvertAll(static card => card.trade.id_trade);
        List<int> taken = [];
        foreach (var id in offers)
        {
            // Calls the purchase directly and not through the card, then answers its dialogs until
            // the task ends. Reading Result afterwards therefore doesn't block.
            var done = OfferManager.ManageTrade(Trade(id));
            // A question under his finger can't be answered at once.
            player.Play(0.7f);
            player.Until(() => done.IsCompleted || !player.TryTap("Continue", "Collect", "Buy", "close") && done.IsCompleted,
                what: $"the offer {id}");
            if (done.Result) taken.Add(id);
            player.Play(0.3f);
        }
        // Up to four offers may end without a purchase. More than that fails.
        Assert.InRange(taken.Count, offers.Count - 4, offers.Count);
        var before = State();
        player.Restart();
        player.WaitForHome();
        Assert.Equal(before, State());
        Assert.Empty(player.errors);

        // Puts all amounts and the number of purchases of each taken trade into one text. A trade
        // without a record gives an empty entry, so a purchase forgotten by the restart shows up
        // as a difference.
        string State() => string.Join(' ', me.gold, me.gems, me.energy, me.tier_upgraders, me.tech_points, me.refreshers, me.refreshersEpic,
            me.event_tokens, me.club_coins, me.shards,
            Cyclists.instance.GetCurrentTeam().Count, string.Join(',', taken.Select(static id => Trade(id).record?.purchased_at?.Count)));
    }
}
