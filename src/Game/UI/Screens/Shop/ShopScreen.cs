/*
 * Fills the shop with a card for each trade on offer, in a panel per category, and scrolls to
 * whatever the opener asked for. Init makes the cards before it calls LeadTo, because scrolling
 * searches offerButtons. GenerateOffers runs again after a successful purchase and throws the old
 * cards away, so a routine that waits must ask Exists before it touches a card. offerButtons and
 * categoryPanels are filled and emptied together, while taking outlives a rebuild, as it holds
 * trade ids and not cards.
 */
namespace Game;

/// <summary>Everything that can be bought or had for nothing, by categories.</summary>
public partial class ShopScreen : UIScreen, IClickedWhileActive
{
    public enum Section
    {
        /// <summary>
        /// LeadTo parses these from text as well, so a renamed member breaks whoever passes the old
        /// name. Enum.Parse also takes the number: "3" is Energy.
        /// </summary>
        None = 0, Gems = 1, Gold = 2, Energy = 3, TierUpgraders = 4, Cyclist = 7, EventTokens = 8, EarlyAccessEvent = 9, ClubShop = 10,
        ChampEnergy = 11,
    }

    const float RoomAbove = 75;

    public FeatureAvailability? interstitialsAvailability = LocalDefs.instance.interstitialsAvailability;
    /// <summary>
    /// Keyed by category id. Panels are only added or all cleared at once, so the values come in
    /// the order they were put in, and GenerateOffers lays them out in that order.
    /// </summary>
    readonly Dictionary<int, ShopCategoryPanel> categoryPanels = [];
    /// <summary>Trades that are being asked about, paid or reported.</summary>
    readonly HashSet<int> taking = [];

    /// <summary>How often it was opened since the game was started.</summary>
    public static int screenSeenTimes { get; private set; }

    /// <summary>The offers' cards, in their order on the screen.</summary>
    public List<OfferButton> offerButtons { get; } = [];

    /// <summary>The shop's button in the bottom bar was pressed while the shop is open.</summary>
    public event Action? shopClickedWhileActive;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Counted once for each screen object that is created; an intent that only goes through
        // LeadTo doesn't raise it.
        screenSeenTimes++;
    }

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Shop);

    public static void Open(Section section) => ScreenManager.instance?.ActivateScreen(ScreenType.Shop, (PayloadKeys.FOCUS_ON, section));
    public static void Open(Trade offer) => ScreenManager.instance?.ActivateScreen(ScreenType.Shop, (PayloadKeys.SHOP_FOCUS, offer));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        GenerateOffers();
        LeadTo(intent);
    }

    public override bool LeadTo(Intent wanted)
    {
        // The section comes as text or as a boxed Section: "ClubShop" and Section.ClubShop lead to
        // the same place. Text that doesn't parse throws, and so does a value of another type.
        if (wanted.TryGetExtra(PayloadKeys.FOCUS_ON, out object? place))
            ScrollToSection(place is string text ? Enum.Parse<Section>(text) : (Section)place!);
        if (wanted.TryGetExtra(PayloadKeys.SHOP_FOCUS, out object? offer) && offer is Trade trade) FocusOnTrade(trade);
        return true;
    }

    /// <summary>The sign still swings from the door.</summary>
    public override void OnTransitionFinished()
    {
        base.OnTransitionFinished();
        swing.Play();
    }

    /// <summary>Where a resource is sold.</summary>
    public static Section ResourceTypeToSection(ResourceType type) => type switch
    {
        ResourceType.gold => Section.Gold,
        ResourceType.gems => Section.Gems,
        ResourceType.energy => Section.Energy,
        ResourceType.tier_upgraders => Section.TierUpgraders,
        ResourceType.event_tokens => Section.EventTokens,
        ResourceType.club_coins => Section.ClubShop,
        _ => Section.None,
    };

    public void InvokeClickedWhileActive() => shopClickedWhileActive?.Invoke();

    /// <summary>Makes all offers anew: a purchase may have opened or closed others.</summary>
    public void GenerateOffers()
    {
        ClearContent();
        // Without this the new panels would get no grounds when the container keeps its old size,
        // because OnLateFrame would see no change.
        groundsLaidFor = default;
        var player = Trade.GetPlayerObject();
        // A panel is made when the first trade of its category comes by, so the category's order
        // also sets the order of the panels. Row and column then order the cards, which makes the
        // first match in offerButtons the foremost one on the screen.
        foreach (var trade in OnOffer(player).OrderBy(static trade => trade.category.order).ThenBy(static trade => trade.row)
            .ThenBy(static trade => trade.column))
        {
            if (!categoryPanels.TryGetValue(trade.category.id, out var panel))
            {
                categoryPanels[trade.category.id] = panel = Template.Make<ShopCategoryPanel>();
                panel.Init(trade.category, player);
                // The count is 1 only just after the first panel was put in, so the card about ads
                // appears once, in the first category. An availability of null counts as
                // available; only a plain false hides it.
                if (categoryPanels.Count == 1 && !Player.instance.isPayer && interstitialsAvailability?.isAvailable != false)
                    panel.Add(Kit.StateCard("video", Keys.No_ads, Keys.Make_any_purchase_to_get_rid_of_unwanted_ads));
            }
            AddOffer(trade, panel);
        }
        // It has no panel of its own and goes into the first one. With no trade on offer there is
        // no panel, and the button is left out.
        if (LegendaryChainScreen.isOffered) categoryPanels.Values.FirstOrDefault()?.Add(new LegendaryChainOfferButton());
        foreach (var panel in categoryPanels.Values)
        {
            panel.LayRows();
            categoryContainer.Add(panel);
        }
        dailyRewardButton.sceneObject.SetAsLastSibling();
    }

    /// <summary>
    /// The container's size when the grounds were last given out. While the container has no size
    /// it equals the default, and the work waits for a later frame.
    /// </summary>
    Vector2 groundsLaidFor;

    /// <summary>Gives every second category of each column its ground.</summary>
    protected override void OnLateFrame()
    {
        if (groundsLaidFor == categoryContainer.size) return;
        groundsLaidFor = categoryContainer.size;
        // Panels whose centres round to the same X form a column: 299.9 and 300.2 both give 300.
        // Within it they are counted from the highest Y down, starting at 0, so of four panels the
        // second and the fourth are raised.
        foreach (var column in categoryPanels.Values.Where(static panel => panel.active)
            .GroupBy(static panel => MathF.Round(panel.rectTransform.center.X)))
            foreach (var (i, panel) in column.OrderByDescending(static panel => panel.rectTransform.center.Y).Index())
                panel.isRaised = i % 2 == 1;
    }

    /// <summary>
    /// Trades that give champ energy drop out only where leaderboards are plainly unavailable; null
    /// lets them through. The sequence is lazy, so Sells stops at the first trade that fits.
    /// </summary>
    static IEnumerable<Trade> OnOffer(PlayerObject player) => GameCore.instance.trades.Where(trade => trade.isWithinTimeBounds
        && (LocalDefs.instance.leaderboardsAvailability?.isAvailable != false
            || trade.reward.GetPositiveAmount(ResourceType.energy_champ) == 0)
        && trade.EvaluateShowCondition(player));

    /// <summary>Not everything is sold to everybody, so ask before you send somebody there.</summary>
    public static bool Sells(Section section) =>
        FindTest(section) is { } sells && OnOffer(Trade.GetPlayerObject()).Any(trade => sells(trade));

    /// <summary>
    /// Called in sorted order, which offerButtons keeps. Each handler attached here has to be taken
    /// off again in ClearContent.
    /// </summary>
    void AddOffer(Trade trade, ShopCategoryPanel panel)
    {
        var button = OfferButton.For(trade);
        offerButtons.Add(button);
        button.Init(trade);
        button.clicked += OnClickOffer;
        button.tradeManaged += HandleTradeManagedByButton;
        panel.AddButton(button, trade.row);
    }

    /// <summary>
    /// Takes the handlers off before the panels are destroyed, so a discarded card can't start a
    /// purchase or another rebuild on this screen.
    /// </summary>
    void ClearContent()
    {
        foreach (var button in offerButtons)
        {
            button.clicked -= OnClickOffer;
            button.tradeManaged -= HandleTradeManagedByButton;
        }
        offerButtons.Clear();
        foreach (var panel in categoryPanels.Values) panel.sceneObject.Destroy();
        categoryPanels.Clear();
    }

    /// <summary>
    /// The callback is handed on only when a card was found. For None, for a section without a test
    /// and for one with nothing on offer the method returns without calling it.
    /// </summary>
    public void ScrollToSection(Section section, Action? finished = null)
    {
        if (section == Section.None) return;
        // FindTest gives null for a number outside the enum, such as 5, which Enum.Parse lets
        // through. Cyclist has a test, but must also have a card of the rider's own kind.
        if (FindTest(section) is not { } sells
            || section == Section.Cyclist && !offerButtons.Exists(static button => button is CyclistOfferButton))
        {
            Log.Error($"Scrolling to category {section} is not defined!");
            return;
        }
        var found = offerButtons.FindAll(button => button.Exists() && sells(button.trade));
        if (found.Count == 0)
        {
            // Whoever comes back here may have bought it since.
            Log.Info($"No focus item for section {section} was found");
            return;
        }
        ScrollTo(found[0], finished);
        // Only gold is pointed out card by card, and all its cards are, not just the one scrolled
        // to.
        if (section == Section.Gold) Run(PulseGold(found));
    }

    public void ScrollTo(OfferButton offer, Action? finished = null) => scroller.AnimateToItem(offer.rectTransform, RoomAbove, finished);

    /// <summary>
    /// Sells puts these tests to the trades and ScrollToSection to the cards, so both agree on what
    /// belongs to a section. A new section needs a line here, or Sells denies it and scrolling logs
    /// an error.
    /// </summary>
    static Predicate<Trade>? FindTest(Section section) => section switch
    {
        // Packs that hold gems beside other things don't count.
        Section.Gems => static trade => trade is { isIap: true, gemsReward: > 0, reward.resources: [_] },
        Section.Gold => static trade => trade is { goldReward: >= 1, gemCost: > 0 },
        Section.Energy => static trade => trade.energyReward > 0,
        Section.TierUpgraders => static trade => trade.tierUpgradersReward > 0,
        Section.Cyclist => static trade => trade.cyclistReward != null,
        Section.EventTokens => static trade => trade.eventTokensCost > 0,
        Section.EarlyAccessEvent => static trade => trade.earlyAccessReward > 0,
        Section.ClubShop => static trade => trade.type == TradeType.CLUB_SHOP_TRADE,
        Section.ChampEnergy => static trade => trade.reward.GetPositiveAmount(ResourceType.energy_champ) > 0,
        _ => null,
    };

    /// <summary>
    /// The first card pulses after 0.5 + 0.4 = 0.9 seconds, the third after 1.7. The list is a copy
    /// made by FindAll, so a rebuild meanwhile doesn't disturb the loop; it only leaves destroyed
    /// cards in it, which are passed over.
    /// </summary>
    static IEnumerator<Wait?> PulseGold(List<OfferButton> offers)
    {
        yield return Wait.Seconds(0.5f);
        foreach (var offer in offers)
        {
            yield return Wait.Seconds(0.4f);
            if (offer.Exists()) offer.PlayScaleTween();
        }
    }

    /// <summary>Brings a trade into sight. One that is not on offer now has left its place to another of its category.</summary>
    public void FocusOnTrade(Trade trade)
    {
        var inCategory = offerButtons.FindAll(button => button.Exists() && button.trade.category.id == trade.category.id);
        // The trade's own card wins, then the first of its category. With no card left in that
        // category nothing moves.
        if ((inCategory.Find(button => button.trade == trade) ?? inCategory.FirstOrDefault()) is not { } offer) return;
        ScrollTo(offer);
        Run(Highlight(offer));

        static IEnumerator<Wait?> Highlight(OfferButton offer)
        {
            yield return Wait.Seconds(0.5f);
            if (offer.Exists()) offer.PlayScaleTween();
        }
    }

    void OnClickOffer(OfferButton button) => Take(button.trade).Forget("an offer of the shop");

    /// <summary>A second tap on the same offer means the same purchase. Others can be taken meanwhile.</summary>
    async Task Take(Trade trade)
    {
        // Stands before the try on purpose: a second tap that returns here must not reach the
        // finally, or it would release the id while the first purchase is still running.
        if (!taking.Add(trade.id_trade)) return;
        try
        {
            var isPass = trade.type == TradeType.SEASON_PASS;
            // For a season pass the question about a late pass comes first, and a no there means
            // that ManageTrade is never called. Other trades skip the question.
            if (isPass && !await SeasonPassScreen.ConfirmLatePass() || !await OfferManager.ManageTrade(trade)) return;
            if (isPass) await ShowSeasonPass();
            else Refresh();
        }
        finally
        {
            // Released after a refusal or an exception too, so that the offer can be tapped again.
            taking.Remove(trade.id_trade);
        }
    }

    static async Task ShowSeasonPass()
    {
        // No answer is no pass; what he has stays then.
        if (await ConnectionLost.Try(ServerApi.instance!.GetCurrentSeasonPassAuthorized) is { id: not 0 } pass)
            Player.instance.currentSeasonPass = pass;
        // The player may have left the shop while the server was answering, and then he stays
        // where he is. The pass screen opens even if no new pass came back.
        if (ScreenManager.instance?.currentScreen is ShopScreen) SeasonPassScreen.Open();
    }

    /// <summary>
    /// Asks for the screen that is current now, since a purchase can end after the player has gone
    /// elsewhere. There it does nothing, and the next Init makes the offers anew anyway.
    /// </summary>
    static void Refresh() => (ScreenManager.instance?.currentScreen as ShopScreen)?.GenerateOffers();

    void HandleTradeManagedByButton(OfferButton button, bool success)
    {
        if (success) Refresh();
    }

    public void OnClickDailyReward() => DailyRewardScreen.Open();
    public void OnClickDelivery() => DeliveryScreen.Open();

    public void OnClickToS() => ShowTerms().Forget("the terms of sale");

    static async Task ShowTerms()
    {
        // Only the first button opens the page; any other answer just ends here. Every language
        // but "sk", also an unknown one, gets the general terms.
        if (await Dialog.Show(Keys.Terms_of_sale, Keys.Terms_of_sale_description, Keys.Show_me) == DialogButton.First)
            Device.OpenUrl(AppLocalStorage.instance?.languageCode == "sk" ? StringVariable.termsOfSaleSlovakURL
                : StringVariable.termsOfSaleURL);
    }
}
