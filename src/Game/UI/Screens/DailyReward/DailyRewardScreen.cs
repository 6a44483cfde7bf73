/*
 * Shows the whole gift chain, as a list in a narrow window and as a row of days in a wide one.
 * Build makes the empty list, Init fills it through ShowDays, and OnTransitionFinished scrolls to
 * the next gift. ShowDays rebuilds everything from the player's daily_chain_day, so a change of
 * layout or an entry's changed event only has to call it again.
 */
namespace Game;

/// <summary>A present for every day.</summary>
public sealed class DailyRewardScreen : UIScreen
{
    public RectTransform entries;
    public SmoothScrollToItem scroller;
    DailyRewardEntry? activeEntry;
    Spread page;
    /// <summary>In a wide window the days stand beside each other.</summary>
    bool hasWeek;

    static Player player => Player.instance;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.DailyReward);

    [Template("Screens/DailyRewardScreen")]
    void Build()
    {
        page = AddPage(ScreenType.DailyReward, scroller = Kit.List(out entries, gap: 0, side: 0));
        // The road of the week runs off the widest window, too.
        var mask = scroller.Get<ScrollView>()!.mask;
        mask.insets = new(-2000, mask.insets.top, -2000, mask.insets.bottom);
        page.placed += _ =>
        {
            // Before the first ShowDays activeEntry is null, so early placements build nothing;
            // later only a switch between narrow and wide does.
            if (activeEntry != null && hasWeek != page.isWide) ShowDays();
        };
    }

    public override void Init(Intent intent)
    {
        base.Init(intent);
        ShowDays();
    }

    void ShowDays()
    {
        // Walks a copy, so the loop doesn't depend on a list that Destroy may change.
        foreach (var old in entries.sceneObject.children.ToArray()) old.Destroy();
        var (watchAd, count) = (DailyReward.MustWatch(), Defs.dailyChains.Count);
        // The chain may have become shorter.
        if (player.daily_chain_day >= count) player.daily_chain_day = count - 1;
        hasWeek = page.isWide;
        var days = entries.sceneObject;
        if (hasWeek)
        {
            var week = new Box { name = "Week" }.Sized(0, DailyRewardEntry.DayHeight)
                .With(new Row { gap = 14, stretch = true, expand = true, padding = new(28, 0, 28, 0) });
            days.Add(week);
            days = week.sceneObject;
        }
        foreach (var day in Defs.dailyChains.OrderBy(static day => day.order))
        {
            var state = StateOf(day);
            // The offer goes into the outer list: on the road before the Active day when narrow,
            // below the week when wide.
            if (state == DailyRewardEntry.State.Active && FindOffer() is { } offer)
                AddEntry(entries.sceneObject).InitAsOfferBanner(offer, onRoad: !hasWeek);
            var entry = AddEntry(days);
            if (hasWeek) entry.Flexible();
            entry.Init(day, state, watchAd, isUpright: hasWeek);
            entry.changed += ShowAnew;
            if (state is DailyRewardEntry.State.Active or DailyRewardEntry.State.Waiting) activeEntry = entry;
        }
        // The last day's button can be drawn above the menu's.
        if (!hasWeek) entries.sceneObject.Add(new Box { name = "End" }.Sized(0, 130));
    }

    /// <summary>
    /// The entry that raised changed is destroyed here, so it must do nothing more with itself
    /// afterwards.
    /// </summary>
    void ShowAnew()
    {
        ShowDays();
        ScrollToGift();
    }

    static DailyRewardEntry AddEntry(SceneObject to)
    {
        var entry = new DailyRewardEntry();
        to.Add(entry);
        return entry;
    }

    /// <summary>
    /// With daily_chain_day 3, days 1 to 3 are Claimed, 5 and on are Future, and 4 is Active or
    /// Waiting. Claiming the last day sets the count to 0, so the chain starts again.
    /// </summary>
    static DailyRewardEntry.State StateOf(DailyChainDef day)
    {
        if (player.daily_chain_day >= day.order) return DailyRewardEntry.State.Claimed;
        if (day.order > player.daily_chain_day + 1) return DailyRewardEntry.State.Future;
        return DailyReward.CanClaim() ? DailyRewardEntry.State.Active : DailyRewardEntry.State.Waiting;
    }

    /// <summary>Gems for every day go well with gifts for every day.</summary>
    static Trade? FindOffer()
    {
        // One snapshot serves the whole search; the first trade that fits is taken, and null means
        // no banner.
        var snapshot = Trade.GetPlayerObject();
        return GameCore.instance.trades.Find(trade => trade is { isOffer: true, type: TradeType.RETENTION }
            && !trade.IsPurchaseLimitReached() && !trade.IsLimitFromDateReached()
            && trade.EvaluateShowCondition(snapshot));
    }

    public override void OnTransitionFinished()
    {
        base.OnTransitionFinished();
        ScrollToGift();
    }

    void ScrollToGift()
    {
        if (activeEntry.Exists()) scroller.AnimateToItem(activeEntry.rectTransform, strategy: SmoothScrollToItem.Strategy.Center);
    }
}
