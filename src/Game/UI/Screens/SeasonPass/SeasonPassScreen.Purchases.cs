namespace Game;

/// <summary>What the season sells: its two passes, and more levels.</summary>
partial class SeasonPassScreen
{
    /// <summary>So many free rewards may be left before more levels are sold.</summary>
    const int UnclaimedAtMost = 5;
    const float ConfettiSeconds = 0.5f;

    public PushButton? buyNextTierButton { get; private set; }
    readonly Group purchases = new();

    static SeasonDef.TierDef? nextTier => Defs.currentSeason.tiers.ElementAtOrDefault(currentSeasonPass.bought_tier + 1);
    static bool mayBuyNextTier => currentSeasonPass.picked_reward_index_free + UnclaimedAtMost >= SeasonPass.currentLastLevel;
    static bool isNextTierShown => nextTier != null && SeasonPass.currentLastLevel < Defs.currentSeason.objectives.Length;

    static Trade? FindPass(string storeId) => GameCore.instance.trades.Find(trade => trade.store_id == storeId);

    public void OnClickActivateClassic() => OnClickActivate(FindPass(SeasonRules.ClassicPass)).Forget("a season pass");
    public void OnClickActivateTour() => OnClickActivate(FindPass(SeasonRules.TourPass)).Forget("a season pass");

    async Task OnClickActivate(Trade? trade)
    {
        if (trade == null)
        {
            Log.Error("Trade not found");
            return;
        }
        await purchases.Locked(async () =>
        {
            var offer = Dialog.ShowAndGetDialog(Keys.Activate_premium, Keys.Claim_premium_rewards, null,
                Keys.buy_for_price.Translate(("{resource}", Store.PriceOf(trade))), firstButtonStyle: ButtonStyle.Purple);
            offer.SetIcon(Icons.Get("seasonPass"));
            if (await offer.WaitUntilClosed() != DialogButton.First) return;
            if (await ConfirmLatePass() && await OfferManager.MakeIapTrade(trade))
                SeasonPass.InvokePremiumActivated(trade.store_id == SeasonRules.TourPass);
        });
    }

    /// <summary>In the last days of a season the player is asked once more whether he wants a pass.</summary>
    public static async Task<bool> ConfirmLatePass() => !SeasonPass.ShouldWarnSeasonEnding()
        || await Dialog.ShowAlert(Keys.Season_end_soon, Keys.Buy_ending_season, Keys.Buy_anyway, firstButtonStyle: ButtonStyle.Purple)
            == DialogButton.First;

    /// <summary>A pass was bought: rewards of levels that were reached before can be claimed now.</summary>
    void HandlePremiumActivated(bool isTour)
    {
        RecreateEntries();
        road.levels.GoTo(FindScrollTarget());
        Add(new Confetti(70, 1500).At(0, 300, 10, 10));
    }

    bool CanPurchaseBiggerSeason() => PriceOfNextTier().resourcesNoNulls.TrueForAll(static item => item.CanApply(asCost: true));

    /// <summary>The definition has negative amounts.</summary>
    static Transaction PriceOfNextTier()
    {
        var cost = new Transaction(nextTier!.cost.Select(static item => item.Clone()));
        foreach (var item in cost.resourcesNoNulls) item.amount = Math.Abs(item.amount);
        return cost;
    }

    /// <summary>The offer for whoever has reached levels that aren't open yet.</summary>
    public static string DescribeNextTier() => Keys.purchase_bigger_season.Translate(("{resources}", PriceOfNextTier().GetDescription()));

    public void OnClickBuyNextTier() => purchases.Locked(BuyNextTier).Forget("more levels");

    async Task BuyNextTier()
    {
        if (!mayBuyNextTier)
        {
            await Dialog.Show(Keys.Finish_available_objectives, Keys.Finish_all_available_objectives);
            return;
        }
        if (!await ResourcesHandler.CheckEnoughResources(PriceOfNextTier())) return;
        var (season, last) = (currentSeasonPass.id, SeasonPass.currentLastLevel);
        await ServerApi.instance!.BuyNextSeasonPassTier();
        if (currentSeasonPass.id != season || !SeasonPass.BuyNextTier()) return;
        // The levels are the player's, even if he has spent the price on something else meanwhile.
        if (SeasonPass.currentLastLevel == last && await ConnectionLost.Try(ServerApi.instance!.EvaluateSeasonPassAuthorized) is { } pass)
            Player.instance.currentSeasonPass = pass;
        if (!this.Exists()) return;
        ShowObjective();
        CreateEntries();
        road.levels.GoTo(last);
        Add(new Confetti(70, 1500).At(0, 300, 10, 10));
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.unlockedSound);
        Run(ScaleBiggerSeasonPassEntries(last));
    }

    /// <summary>The new levels, one after the other.</summary>
    IEnumerator<Wait?> ScaleBiggerSeasonPassEntries(int last)
    {
        yield return Wait.Seconds(ConfettiSeconds, Clock.Real);
        foreach (var entry in entries.Where(entry => entry.level > last).OrderBy(static entry => entry.level).ToList())
        {
            yield return Wait.Seconds(ConfettiSeconds / 2, Clock.Real);
            if (entry.Exists()) entry.Add(Motion.Arrive(entry));
        }
    }
}
