namespace Game;

/// <summary>A day of the chain of gifts, on a road that leads from one to the next.</summary>
public sealed class DailyRewardEntry : Widget
{
    public enum State { Claimed, Waiting, Active, Future }

    public const float Height = 206;
    const float RoadAt = 62, CardAt = 196, CardWidth = 856, ActionWidth = 236, FilmWidth = 300;

    /// <summary>Whichever day it is of.</summary>
    static bool isClaiming;

    public PushButton? claimButton;

    public DailyChainDef dailyChainDef { get; private set; }
    public State state { get; private set; }

    /// <summary>The day has come while the player looks.</summary>
    public event Action? opened;

    public DailyRewardEntry() => this.Sized(0, Height);

    public void Init(DailyChainDef day, State state, bool watchAd)
    {
        (dailyChainDef, this.state, name) = (day, state, $"Day {day.order}");
        var isNext = state is State.Active or State.Waiting;
        var road = state switch { State.Claimed => NodeState.Done, State.Future => NodeState.Locked, _ => NodeState.Open };
        var look = road switch { NodeState.Done => Look.Green, NodeState.Open => Look.Yellow, _ => Look.Navy };
        Widget body = isNext ? new Image(Skins.YellowCard) { name = "Body" } : new Box { name = "Body" };
        Add(new Image(Skins.RoadPiece(road)) { takesTouches = false }.At(RoadAt, 0, 72, Height, 0, 1),
            isNext ? new Image(Skins.Halo) { takesTouches = false }.At(RoadAt - 94, 0, 260, 260, 0) : null,
            new Image(Skins.TechNode(road)) { takesTouches = false }.At(RoadAt - 32, 0, 136, 143, 0).With(
                Kit.Line(Keys.Day, Lettering.Caption.Sized(26).In(Palette.White), TextAlign.Center).Top(24, 30, 27, 27),
                Kit.Line($"{day.order}", Lettering.Number.Sized(50).Outlined(look.lip), TextAlign.Center).Top(50, 56, 14, 14)),
            body.Fill(CardAt, 8, 28, 8));
        AddGoods(body, isNext ? 18 : 0, isNext ? CardWidth - 58 - (watchAd ? FilmWidth : ActionWidth) : CardWidth);
        if (state == State.Active)
        {
            claimButton = Kit.Button(Keys.Claim, OnClickClaim, icon: watchAd ? "video" : null);
            claimButton.shines = true;
            body.Add(claimButton.At(-22, 4, watchAd ? FilmWidth : ActionWidth, 116, 1));
        }
        if (state == State.Waiting) body.Add(Timer().At(-22, 4, 0, 56, 1));
    }

    /// <summary>They share the room.</summary>
    void AddGoods(Widget body, float from, float room)
    {
        const float Gap = 14;
        var all = DailyReward.RewardOf(dailyChainDef).resourcesNoNulls.Where(static item => ResourcesHandler.IsAvailable(item.type)).ToList();
        var width = (room + Gap) / all.Count - Gap;
        foreach (var (i, item) in all.Index())
        {
            var card = Kit.RewardCard();
            body.Add(card.At(from + i * (width + Gap), from > 0 ? 4 : 0, width, Height - 16 - 2 * from, 0));
            card.Show($"{item.type}", $"{item.amount:N0}", state == State.Claimed ? RewardState.Claimed : RewardState.Future);
            if (state == State.Active) card.sprite = Skins.RewardTile(Game.Tint.Of($"{item.type}"), rays: true);
        }
    }

    /// <summary>Until the day begins.</summary>
    TimerText Timer()
    {
        var timer = Kit.Timer();
        if (TimekeeperManager.instance.miscellaneous?.GetTimer(MiscellaneousTimekeeper.DAILY_REWARD) is { finishTime: { } end })
            timer.CountdownToTargetTime(end, TimeFormat.Decimal, () => opened?.Invoke());
        return timer;
    }

    public void InitAsOfferBanner(Trade trade)
    {
        var banner = new OfferBanner(Look.Blue);
        banner.closed += OnBannerClosed;
        Add(banner.Fill(CardAt, 10, 28, 12), new Image(Skins.RoadPiece(NodeState.Done)) { takesTouches = false }.At(RoadAt, 0, 72, Height, 0, 1));
        banner.Set(trade, directBuy: true, embedded: true);
    }

    void OnBannerClosed(OfferBanner banner) => sceneObject.Destroy();

    public void OnClickClaim() => Claim().Forget("the gift of the day");

    async Task Claim()
    {
        if (!PlayerResources.CanAddWholeEnergy(new Transaction(dailyChainDef.resources), generated: false))
        {
            Dialog.Show(Keys.Info, Keys.you_already_have_enough_energy_spend_it_before_getting_more.Translate(("{resource}", ResourceType.energy.GlyphNamed()))).Forget();
            return;
        }
        if (isClaiming)
        {
            Dialog.Show(Keys.Processing, Keys.Claim_already_being_processed).Forget();
            return;
        }
        SetInteractable(false);
        isClaiming = true;
        try
        {
            if (await DailyReward.OnClickDaiyReward() && this.Exists()) ScreenManager.instance?.GoBack();
        }
        finally
        {
            isClaiming = false;
            SetInteractable(true);
        }
    }

    public void SetInteractable(bool interactable)
    {
        if (claimButton.Exists()) claimButton.interactable = interactable;
    }
}
