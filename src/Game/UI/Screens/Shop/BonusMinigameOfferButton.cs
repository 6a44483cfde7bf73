/*
 * Offers the sponsored stage at a tier that rises and falls with the player's purchases. Init
 * takes the tier from UpdateTier, which keeps it in local storage together with the day it last
 * changed, and then sets the title and starts preparing the race. A click uses that same tier, so
 * title and race agree. Lay reads texts that Init has set and therefore has to come after it.
 */
namespace Game;

/// <summary>
/// The card of the sponsored stage. Who buys its great reward finds a better sponsor on the next day; who stays away for long finds
/// a smaller one.
/// </summary>
public class BonusMinigameOfferButton : OfferButton
{
    readonly Group buttons = new();
    Billboard board;
    public PushButton playBonusMiniGameButton;
    public Image lockImage;

    /// <summary>
    /// Counts from 0 and indexes premium_trades; it stays as Init found it until the next Init.
    /// </summary>
    public int tier { get; private set; }

    static BonusMinigameDef stages => Defs.game.bonus_minigame;

    void Build()
    {
        playBonusMiniGameButton = Kit.Button(default, OnClick);
        lockImage = Kit.Icon("lock", rimmed: true);
        // The card swells from 0.9 to 1.05 and settles at 1. Only the board is scaled; the button
        // and the lock keep their size.
        scaleTween = new ScalarTween
        {
            looping = false, clock = Clock.Real, apply = t => board.scale = t, curve = new(new(0, 0.9f), new(0.16f, 1.05f), new(0.26f, 1))
        };
        Add(buttons, board = new Billboard(Look.Purple, OnClick), scaleTween, playBonusMiniGameButton.Bottom(-30, 92, 24, 24),
            lockImage.At(14, 14, 60, 60, 1, 1));
    }

    /// <summary>The tier of the sponsored sprint, from 0. It is remembered for whoever plays here.</summary>
    public static int UpdateTier()
    {
        if (AppLocalStorage.instance is not { } store) return 0;
        var (today, last) = (ServerTime.UtcNow.Date, stages.premium_trades.Count - 1);
        if (store.bonusMinigameTier < 0) return Remember(0);
        var stored = Math.Min(store.bonusMinigameTier, last);
        // Days since the trade of the stored tier was bought. After a rise the new tier's own
        // trade is asked, so yesterday's purchase of the lower one doesn't lift the tier again.
        var away = (today - LastPurchase(stored)).Days;
        var tier = away == 1 ? stored + 1 : stored;
        var patience = stages.downgrade_times[stored];
        // A fall needs both the last purchase and the last tier change to be longer ago than the
        // patience. With patience 3, a purchase 10 days ago and a change 4 days ago, min(10, 4) >
        // 3 lowers the tier by one; the change is then dated today, so the wait starts again. A
        // negative patience rules out a fall.
        if (away >= 2 && patience >= 0 && Math.Min(away, (today - store.bonusMinigameTierChange.Date).Days) > patience) tier = stored - 1;
        tier = Math.Clamp(tier, 0, last);
        return tier == store.bonusMinigameTier ? tier : Remember(tier);

        int Remember(int tier)
        {
            (store.bonusMinigameTier, store.bonusMinigameTierChange) = (tier, today);
            return tier;
        }
    }

    public override float HeightIn(OfferShape shape) => 370;

    public override void Lay(OfferShape shape)
    {
        this.Sized(0, HeightIn(shape)).Flexible();
        playBonusMiniGameButton.active = shape != OfferShape.Slim;
        if (shape == OfferShape.Slim)
        {
            // Beside a road there is no room for more.
            board.Fill();
            // The hidden button still carries the text that UpdateVisibility chose, and the board
            // shows it instead.
            board.footText.text = playBonusMiniGameButton.text;
            return;
        }
        board.Fill(bottom: 30);
        var side = shape == OfferShape.Wide ? 280 : 24;
        playBonusMiniGameButton.Bottom(24, 112, side, side);
        if (shape != OfferShape.Wide) return;
        board.titleText.style = board.titleText.style.Sized(58);
        board.titleText.text += $"\n<size=0.55em>{trade.Describe()}";
    }

    /// <summary>
    /// A trade that was never bought or isn't found yields DateTime.MinValue; the absence is then
    /// huge, and only the date of the last tier change delays a fall.
    /// </summary>
    static DateTime LastPurchase(int tier)
    {
        if (GameCore.instance.trades.Find(trade => trade.id_trade == stages.premium_trades[tier]) is { } trade)
            return trade.record?.purchased_at is { Count: > 0 } dates ? dates.Max().Date : DateTime.MinValue;
        Log.Error($"Can't find trade of recent bonus minigame for tier {tier}");
        return DateTime.MinValue;
    }

    public override void Init(Trade trade)
    {
        this.trade = trade;
        tier = UpdateTier();
        UpdateVisibility(trade);
        board.Say(Icons.Exists(trade.icon) ? trade.icon : "gift", Keys.sponsored_stage_tier.Translate(("{tier}", $"{tier + 1}")), default);
        RaceStarter.PrepareForBonusMinigame(tier).Forget("a sponsor's sprint");
    }

    public void UpdateVisibility(Trade trade)
    {
        var isPurchasable = !trade.IsPurchaseLimitReached() && !trade.IsLimitFromDateReached();
        board.interactable = playBonusMiniGameButton.interactable = isPurchasable;
        lockImage.active = !isPurchasable;
        playBonusMiniGameButton.text = isPurchasable ? Keys.Play_sponsored_stage : Keys.Max_one_per_day;
        if (isPurchasable) scaleTween.Play();
    }

    /// <summary>The race begins only when the day's ticket was taken, and the ticket is taken only for a race that can begin.</summary>
    protected override void OnClick() => TakeAndRide().Forget("a sponsor's sprint");

    async Task TakeAndRide()
    {
        // Init started this preparation without looking at its outcome; here a false result ends
        // the click before ManageTrade is reached.
        if (await buttons.Locked(() => RaceStarter.PrepareForBonusMinigame(tier).ShowLoadingBar()) && await OfferManager.ManageTrade(trade))
            await RaceStarter.StartBonusMinigame(tier, stages.premium_trades[tier]);
    }
}
