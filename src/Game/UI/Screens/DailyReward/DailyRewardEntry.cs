/*
 * Draws one day of the gift chain and takes the claim for it, or stands in as an offer banner.
 * DailyRewardScreen makes the widget, then calls either Init or InitAsOfferBanner. Init picks the
 * looks from the state, lays out the goods through Goods and AddCard, and gives an Active day its
 * button. A press runs Claim, which hands over to DailyReward and leaves the screen on success.
 * When the state has gone stale, the changed event asks the screen to build anew.
 */
namespace Game;

/// <summary>A day of the chain of gifts, on a road that leads from one to the next.</summary>
public sealed class DailyRewardEntry : Widget
{
    /// <summary>
    /// Active and Waiting both mark the next day of the chain; Active can be claimed now, Waiting
    /// counts down.
    /// </summary>
    public enum State { Claimed, Waiting, Active, Future }

    const float DayTop = 196;
    public const float Height = 206, DayHeight = 840;
    /// <summary>
    /// In the narrow layout road, node and halo share the centre x = 98: 62 + 72 / 2, 30 + 136 / 2
    /// and -32 + 260 / 2. A new width for one of them needs a new offset too.
    /// </summary>
    const float RoadAt = 62, CardAt = 196, CardWidth = 856, ActionWidth = 236, FilmWidth = 300;

    /// <summary>A gift is being claimed, whichever day it is of.</summary>
    static bool isClaiming;

    public PushButton? claimButton;

    public DailyChainDef dailyChainDef { get; private set; }
    public State state { get; private set; }

    /// <summary>The day has come, or its gift was taken, while the player looks.</summary>
    public event Action? changed;

    public DailyRewardEntry() => this.Sized(0, Height);

    /// <param name="isUpright">The road runs from left to right, and all that belongs to the day stands below it.</param>
    public void Init(DailyChainDef day, State state, bool watchAd, bool isUpright = false)
    {
        (dailyChainDef, this.state, name) = (day, state, $"Day {day.order}");
        var isNext = state is State.Active or State.Waiting;
        var road = state switch { State.Claimed => NodeState.Done, State.Future => NodeState.Locked, _ => NodeState.Open };
        var look = road switch { NodeState.Done => Look.Green, NodeState.Open => Look.Yellow, _ => Look.Navy };
        Widget body = isNext ? new Image(Skins.YellowCard) { name = "Body" } : new Box { name = "Body" };
        var node = new Image(Skins.TechNode(road)) { takesTouches = false };
        var halo = isNext ? new Image(Skins.Halo) { takesTouches = false } : null;
        if (isUpright)
        {
            // The road comes from beyond the window, and leads on.
            const float Beyond = 1500, Gap = 7;
            // The ends of the road are found by order. Inner pieces reach 7 past each side, so two
            // neighbours meet across the row's gap of 14.
            var (first, last) = (Defs.dailyChains.Min(static each => each.order), Defs.dailyChains.Max(static each => each.order));
            Add(new Image(Skins.RoadPiece(road)) { takesTouches = false }.Top(RoadAt, 72,
                    day.order == first ? -Beyond : -Gap, day.order == last ? -Beyond : -Gap), halo?.At(0, 32, 260, 260, 0.5f, 1),
                node.At(0, -26, 136, 143, 0.5f, 1), body.Top(DayTop, DayHeight - DayTop));
        }
        else Add(new Image(Skins.RoadPiece(road)) { takesTouches = false }.At(RoadAt, 0, 72, Height, 0, 1),
            halo?.At(RoadAt - 94, 0, 260, 260, 0), node.At(RoadAt - 32, 0, 136, 143, 0), body.Fill(CardAt, 8, 28, 8));
        node.Add(
                Kit.Line(Keys.Day, Lettering.Caption.Sized(24).In(Palette.White), TextAlign.Center).Top(32, 28, 27, 27),
                Kit.Line($"{day.order}", Lettering.Number.Sized(50).Outlined(look.lip), TextAlign.Center).Top(56, 56, 14, 14));
        if (isUpright) AddGoodsBelow(body, isNext ? 18 : 0);
        else AddGoods(body, isNext ? 18 : 0, isNext ? CardWidth - 58 - (watchAd ? FilmWidth : ActionWidth) : CardWidth);
        if (state == State.Active)
        {
            claimButton = Kit.Button(Keys.Claim, OnClickClaim, icon: watchAd ? "video" : null);
            claimButton.shines = true;
            body.Add(isUpright ? claimButton.Bottom(26, 116, 18, 18) : claimButton.At(-22, 4, watchAd ? FilmWidth : ActionWidth, 116, 1));
        }
        if (state == State.Waiting) body.Add(isUpright ? Timer().At(0, 50, 0, 56, 0.5f, 0) : Timer().At(-22, 4, 0, 56, 1));
    }

    /// <summary>The goods of a day, side by side in equal parts of the room.</summary>
    void AddGoods(Widget body, float from, float room)
    {
        const float Gap = 14;
        var all = Goods();
        // Two goods in a room of 856: (856 + 14) / 2 - 14 = 421 each, at 0 and 435, ending at 856.
        // With no goods the float division gives infinity, and the loop doesn't use it.
        var width = (room + Gap) / all.Count - Gap;
        foreach (var (i, item) in all.Index())
            AddCard(body, item, card => card.At(from + i * (width + Gap), from > 0 ? 4 : 0, width, Height - 16 - 2 * from, 0));
    }

    /// <summary>The goods of a day, one below the other.</summary>
    void AddGoodsBelow(Widget body, float side)
    {
        const float CardHeight = 146;
        var all = Goods();
        foreach (var (i, item) in all.Index()) AddCard(body, item, card => card.Top(side + i * (CardHeight + 14), CardHeight, side, side));
        // Two goods on the next day: 18 + 2 * 160 + 156 = 494. The 156 holds the button, 116 high
        // and 26 from the bottom.
        if (side > 0) body.Top(DayTop, side + all.Count * (CardHeight + 14) + 156);
    }

    /// <summary>
    /// RewardOf works on clones, so the chain's definitions stay as they are, and the amounts shown
    /// include the gold for each level.
    /// </summary>
    List<Resource> Goods() =>
        [.. DailyReward.RewardOf(dailyChainDef).resourcesNoNulls.Where(static item => ResourcesHandler.IsAvailable(item.type))];

    void AddCard(Widget body, Resource item, Action<RewardCard> place)
    {
        var card = Kit.RewardCard();
        body.Add(card);
        place(card);
        card.Show($"{item.type}", $"{item.amount:N0}", state == State.Claimed ? RewardState.Claimed : RewardState.Future);
        if (state == State.Active) card.sprite = Skins.RewardTile(Game.Tint.Of($"{item.type}"), rays: true);
    }

    /// <summary>Counts down until the day begins.</summary>
    TimerText Timer()
    {
        var timer = Kit.Timer();
        // Without a finish time the timer is returned with no countdown, and it won't raise
        // changed.
        if (TimekeeperManager.instance.miscellaneous?.GetTimer(MiscellaneousTimekeeper.DAILY_REWARD) is { finishTime: { } end })
            timer.CountdownToTargetTime(end, TimeFormat.Decimal, () => changed?.Invoke());
        return timer;
    }

    public void InitAsOfferBanner(Trade trade, bool onRoad)
    {
        var banner = new OfferBanner(Look.Blue);
        banner.closed += OnBannerClosed;
        // The banner comes just before the Active day, so its piece of road is already Done.
        if (onRoad) Add(banner.Fill(CardAt, 10, 28, 12),
            new Image(Skins.RoadPiece(NodeState.Done)) { takesTouches = false }.At(RoadAt, 0, 72, Height, 0, 1));
        else Add(banner.At(0, 0, CardWidth, Height - 22));
        banner.Set(trade, directBuy: true, embedded: true);
    }

    void OnBannerClosed(OfferBanner banner) => sceneObject.Destroy();

    public void OnClickClaim() => Claim().Forget("the gift of the day");

    async Task Claim()
    {
        if (!PlayerResources.CanAddWholeEnergy(new Transaction(dailyChainDef.resources), generated: false))
        {
            Dialog.Show(Keys.Info, Keys.you_already_have_enough_energy_spend_it_before_getting_more.Translate(
                ("{resource}", ResourceType.energy.GlyphNamed()))).Forget();
            return;
        }
        // No await lies between this check and setting the flag, so a second press on the same
        // thread can't slip in. Being static, the flag outlives a rebuild of the days.
        if (isClaiming)
        {
            Dialog.Show(Keys.Processing, Keys.Claim_already_being_processed).Forget();
            return;
        }
        if (!DailyReward.CanClaim())
        {
            // The player has taken it already, in another place.
            changed?.Invoke();
            return;
        }
        SetInteractable(false);
        isClaiming = true;
        try
        {
            // An ad or popup may outlast this entry, and GoBack could then leave a screen the
            // player has since gone to.
            if (await DailyReward.OnClickDaiyReward() && this.Exists()) ScreenManager.instance?.GoBack();
        }
        finally
        {
            // Runs after a refusal or an exception too, so the day can be tried again.
            isClaiming = false;
            SetInteractable(true);
        }
    }

    public void SetInteractable(bool interactable)
    {
        // Only an Active day has the button, and a rebuild may have destroyed it during the claim.
        if (claimButton.Exists()) claimButton.interactable = interactable;
    }
}
