namespace Game;

/// <summary>A day of the chain of gifts, on a road that leads from one to the next.</summary>
public sealed class DailyRewardEntry : Widget
{
    public enum State { Claimed, Waiting, Active, Future }

    public const float Height = 206;
    const float RoadAt = 62, CardAt = 196, TileSize = 158, ActionWidth = 236, FilmWidth = 300;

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
        var body = new Image(isNext ? Skins.YellowCard : Skins.BlueCard) { name = "Body" };
        var goods = new Box { name = "Goods" };
        goods.Add(new Row { gap = 12, align = new(0, 0.5f) });
        foreach (var item in DailyReward.RewardOf(day).resourcesNoNulls)
        {
            if (!ResourcesHandler.IsAvailable(item.type)) continue;
            var tile = new RewardTile();
            tile.Show($"{item.type}", $"{item.amount:N0}", rays: isNext);
            goods.Add(tile.Sized(TileSize, TileSize));
        }
        Add(new Image(Skins.RoadPiece(road)) { takesTouches = false }.At(RoadAt, 0, 72, Height, 0, 1),
            isNext ? new Image(Skins.Halo) { takesTouches = false }.At(RoadAt - 94, 0, 260, 260, 0) : null,
            new Image(Skins.TechNode(road)) { takesTouches = false }.At(RoadAt - 32, 0, 136, 143, 0).With(
                Kit.Line(Keys.Day, Lettering.Caption.Sized(26).In(Palette.White), TextAlign.Center).Top(22, 32, 18, 18),
                Kit.Line($"{day.order}", Lettering.Number.Sized(50).Outlined(look.lip), TextAlign.Center).Top(50, 56, 14, 14)),
            body.Fill(CardAt, 8, 28, 8).With(goods.Fill(18, 0, 18, 8)));
        if (state == State.Claimed)
        {
            body.color = Palette.White.Fade(0.6f);
            goods.Add(new Group { opacity = 0.6f });
            body.Add(Kit.Check().At(16, 12, 66, 72, 1, 1));
        }
        if (state == State.Active)
        {
            claimButton = Kit.Button(Keys.Claim, OnClickClaim, icon: watchAd ? "video" : null);
            claimButton.shines = true;
            body.Add(claimButton.At(-22, 4, watchAd ? FilmWidth : ActionWidth, 116, 1));
        }
        if (state == State.Waiting) body.Add(Timer().At(-22, 4, 0, 56, 1));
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
