/*
 * Shows one entry of the chain, moves it between its states and carries out the claim. Init must
 * come first, because the states depend on the definition; UpdateState then works out the state
 * and SetState chooses between redrawing at once and a turning animation. A click on an Available
 * entry goes through room, payment and the server before the reward is given, and rewardClaimed
 * then lets the listener refresh the whole chain. The glow runs by itself until the state is no
 * longer Available.
 */
namespace Game;

/// <summary>One thing of the chain: free, for an ad, or sold.</summary>
public sealed class LegendaryChainEntry : Widget
{
    public enum EntryState { Available, Claimed, Locked, Hidden }

    const float TurnSeconds = 0.16f, GlowSeconds = 1.4f;

    /// <summary>Seconds: the light wanders along the chain.</summary>
    public float glowDelayFromPreviousEntry = 0.1f;
    readonly RewardCard card;
    readonly Image glow = new(Skins.CardLight) { name = "Glow", takesTouches = false, active = false };
    readonly Label oldRewardText = Kit.Line(default, Lettering.Label.Sized(30).In(Palette.Slate), TextAlign.Center);
    Plate? alert;
    /// <summary>
    /// Set only for premium entries, and null there too if no trade has the id of the definition.
    /// </summary>
    Trade? trade;
    /// <summary>
    /// The first state is drawn without animation; isClaiming keeps a second click out while a
    /// claim is waiting.
    /// </summary>
    bool isFirstState = true, isClaiming;

    public event Action<LegendaryChainEntry>? rewardClaimed;

    public LegendaryChainEntryDef entryDef { get; private set; }
    public EntryState state { get; private set; } = EntryState.Hidden;

    static Player player => Player.instance;
    static LegendaryChainDb progress => player.legendaryChainProgress!;
    bool isPremium => entryDef.priceType == LegendaryChainPriceType.PREMIUM;

    public LegendaryChainEntry()
    {
        card = Kit.RewardCard(OnClick);
        Add(glow.Fill(-24, -24, -24, -24), Kit.Pressable(card, OnClick).Fill(), oldRewardText.Top(96, 36, 20, 20));
    }

    public void Init(LegendaryChainEntryDef def)
    {
        entryDef = def;
        var button = card.claimButton;
        if (def.priceType == LegendaryChainPriceType.FREE) button.label!.Say(Keys.Free);
        else if (def.priceType == LegendaryChainPriceType.VIDEO_AD)
            button.icon = player.currentSeasonPass?.no_ads_this_season == true ? "noAdCollect" : "video";
        else InitPremium(button);
    }

    void InitPremium(PushButton button)
    {
        // Without a trade the entry is still shown, with an empty price, but Pay refuses it.
        trade = GameCore.instance.trades.Find(trade => trade.id_trade == entryDef.tradeId);
        if (trade == null)
            Log.Error($"Entry {entryDef.order} is premium, but has no trade_id! Serialized entry: {RecordJson.Write(entryDef)}");
        button.shines = true;
        button.label!.Say(trade == null ? "" : Store.PriceOf(trade));
        if (trade?.old_values is [{ } old, ..]) oldRewardText.text = $"<s>{old.amount:N0} {entryDef.reward.type.Glyph()}</s>";
        // A value multiplier wins over a bonus, and with neither there is no strip. The bonus is
        // parsed with the invariant culture, so that "0.5" reads the same where a comma is the
        // decimal sign.
        var extra = trade is { extra_value.Length: > 0 } ? $"{trade.extra_value}x {Keys.Value}" : trade is { extra_bonus.Length: > 0 }
            ? $"+{Formatting.Percent(double.Parse(trade.extra_bonus, System.Globalization.CultureInfo.InvariantCulture))} {Keys.Bonus}"
            : null;
        if (extra != null) Add(alert = Kit.Strip(extra).At(14, 16, 0, 56, 1, 1));
    }

    /// <summary>
    /// The order of the tests matters. With unbought gates at 3 and 6, entries 1 to 3 are Available
    /// unless claimed, 4 to 6 Locked, and 7 Hidden. A later gate at 9 is Locked, not Hidden,
    /// because the premium test comes before the one for secrets.
    /// </summary>
    public void UpdateState(bool claimed, int firstNotBoughtPremiumEntryId, int secondNotBoughtPremiumEntryId)
    {
        var order = entryDef.order;
        SetState(claimed ? EntryState.Claimed
            : isPremium && order != firstNotBoughtPremiumEntryId ? EntryState.Locked
            : order > secondNotBoughtPremiumEntryId ? EntryState.Hidden
            : order > firstNotBoughtPremiumEntryId ? EntryState.Locked : EntryState.Available);
    }

    /// <summary>
    /// The state changes at once, but the look may lag behind: leaving Hidden or Locked hands the
    /// redraw to Turn, so a click during the turn already follows the new state. Setting the same
    /// state again does nothing after the first time.
    /// </summary>
    public void SetState(EntryState next)
    {
        var before = state;
        state = next;
        if (!isFirstState && (before == EntryState.Hidden || before == EntryState.Locked) && next != before) Run(Turn());
        else if (isFirstState || before != next) UpdateUI();
        if (!isFirstState && before == EntryState.Available && next == EntryState.Claimed) card.Add(Motion.Arrive(card));
        isFirstState = false;
    }

    /// <summary>A lock opens or a secret is out: one after the other, and while it is small, it becomes what it is.</summary>
    IEnumerator<Wait?> Turn()
    {
        // The delay starts anew with each bundle: order 7 turns at once, order 10 after 3 * 0.16 =
        // 0.48 seconds.
        yield return Wait.Seconds(TurnSeconds * ((entryDef.order - 1) % LegendaryChainEntriesBundle.entriesInBundle), Clock.Real);
        for (var time = 0f; time < 2 * TurnSeconds; time += Time.unscaledDeltaTime)
        {
            // Runs from 1 down to 0 at 0.16 seconds and back to 1 at 0.32; the look changes only
            // from the middle on, when the card is at its smallest.
            scale = MathF.Abs(1 - time / TurnSeconds);
            if (time >= TurnSeconds) UpdateUI();
            yield return null;
        }
        // A slow frame can leap over the whole second half, so size and look are settled here once
        // more.
        scale = 1;
        UpdateUI();
    }

    void UpdateUI()
    {
        // A secret shows a question mark and no amount, so that its reward is not given away.
        var isHidden = state == EntryState.Hidden;
        var shown =
            state switch { EntryState.Available => RewardState.Ready, EntryState.Claimed => RewardState.Claimed, _ => RewardState.Future };
        card.Show(isHidden ? "question" : $"{entryDef.reward.type}", isHidden ? "" : $"{entryDef.reward.amount:N0}", shown,
            isLocked: state == EntryState.Locked);
        if (isHidden) card.sprite = Skins.BigOffer(Look.Navy);
        if (isPremium && state is (EntryState.Available or EntryState.Locked)) card.sprite = Skins.BigOffer(Look.Yellow);
        card.grey = state == EntryState.Locked ? 0.3f : 0;
        oldRewardText.active = oldRewardText.text.Length > 0 && state is (EntryState.Available or EntryState.Locked);
        if (alert != null) alert.active = state is EntryState.Available or EntryState.Locked;
        glow.active = false;
        if (state == EntryState.Available && isInScene) Run(Glow());
    }

    /// <summary>
    /// UpdateUI starts the glow only if isInScene holds; this serves an entry that was Available
    /// before that.
    /// </summary>
    protected override void OnStarted()
    {
        if (state == EntryState.Available) Run(Glow());
    }

    IEnumerator<Wait?> Glow()
    {
        // The wait grows by 0.1 seconds with each order and wraps at 1.4: order 5 waits 0.5
        // seconds, order 15 waits 0.1.
        yield return Wait.Seconds(glowDelayFromPreviousEntry * entryDef.order % GlowSeconds, Clock.Real);
        for (var time = 0f; state == EntryState.Available; time += Time.unscaledDeltaTime)
        {
            glow.active = true;
            // The cosine makes a soft pulse: opacity 0 at the start, 1 after 0.7 seconds, 0 again
            // after 1.4.
            glow.color = Palette.White.Fade(0.5f - 0.5f * MathF.Cos(time / GlowSeconds * MathF.Tau));
            yield return null;
        }
        glow.active = false;
    }

    public void OnClick()
    {
        if (state == EntryState.Locked)
            Dialog.Show(Keys.Locked, Keys.To_claim_this_reward_claim_all_previous_rewards_first, Keys.Ok).Forget();
        else if (state == EntryState.Claimed) Dialog.Show(Keys.Claimed, Keys.Reward_already_claimed, Keys.Ok).Forget();
        else if (state == EntryState.Available) ClaimReward().Forget("a reward of the chain");
    }

    /// <summary>
    /// Each step runs only if the one before it succeeded, so nothing is paid without room and
    /// nothing is given without the server's yes.
    /// </summary>
    async Task ClaimReward()
    {
        // Card and button both lead to OnClick, so disabling the button alone would not hold back
        // a second claim.
        if (isClaiming) return;
        (isClaiming, card.claimButton.interactable) = (true, false);
        try
        {
            if (await HasRoom() && await Pay() && await Ask()) Take();
        }
        catch (GraphQLException refusal)
        {
            Asking.Tell(refusal);
        }
        finally
        {
            // Runs after success, refusal and failure alike; the entry may have been destroyed
            // during the awaits, hence the check before the button is touched.
            isClaiming = false;
            if (this.Exists()) card.claimButton.interactable = true;
        }
    }

    /// <summary>
    /// Only energy can be refused: the player must be below his maximum, and the whole amount must
    /// fit.
    /// </summary>
    async Task<bool> HasRoom()
    {
        var reward = entryDef.reward;
        if (reward.type != ResourceType.energy
            || player.energy < player.totalMaxEnergy && PlayerResources.CanAddWholeEnergy(reward.amount, generated: false))
            return true;
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.mergeError);
        await Dialog.Show(Keys.Info,
            Keys.you_already_have_enough_energy_spend_it_before_getting_more.Translate(("{resource}", ResourceType.energy.GlyphNamed())));
        return false;
    }

    /// <summary>
    /// Answers whether the price is settled. For a sold entry, a purchase made at or after the
    /// player's start of this chain counts as payment, so a claim that failed after buying goes
    /// straight on to the server next time; an older purchase does not count.
    /// </summary>
    async Task<bool> Pay()
    {
        if (entryDef.priceType == LegendaryChainPriceType.FREE) return true;
        if (entryDef.priceType == LegendaryChainPriceType.VIDEO_AD)
        {
            AccountLocalStorage.instance?.lastAdSeenAt = ServerTime.UtcNow;
            return await AdsHandler.instance.PlayRewardedAd().ShowLoadingBar(fadeInDuration: 0.3f);
        }
        if (trade == null) return false;
        // Paid, but never handed out: nobody pays twice.
        if (trade.record?.purchased_at?.Exists(static time => time >= progress.legendaryChainPlayersStartTime) == true) return true;
        if (await OfferManager.ManageTrade(trade)) return true;
        Log.Info("Legendary chain premium trade unsuccessful");
        return false;
    }

    /// <summary>
    /// No answer at all counts as a refusal and is shown as an unknown error.
    /// </summary>
    async Task<bool> Ask()
    {
        var answer = await ServerApi.instance!.ClaimLegendaryChainEntry(entryDef.order);
        if (answer is { result: true }) return true;
        ServerErrorPopup.ShowAtOnce(answer?.error ?? Keys.Unknown_error);
        return false;
    }

    /// <summary>
    /// The server has already agreed here, so the reward is booked even if the entry is gone by
    /// now; only the animation and the event are left out. The order is added before the event,
    /// because the listener works out all states from that list.
    /// </summary>
    void Take()
    {
        progress.entryOrdersClaimed.Add(entryDef.order);
        var reward = new Transaction([entryDef.reward.Clone()]);
        PlayerResources.Apply(reward, isAnimated: this.Exists());
        if (!this.Exists()) return;
        RewardAnimator.instance?.Animate(reward);
        rewardClaimed?.Invoke(this);
    }
}
