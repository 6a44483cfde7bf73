using System.Text;

namespace Game;

/// <summary>What a bonus sprint brought: for free, or twice as much with the sponsor's deal.</summary>
public sealed partial class ResultPanelBonusMinigame : Widget
{
    const string HideTrigger = "hide";

    public Group panelGroup;
    public Animator animator;
    public Label rewardFreeText, rewardPremiumText, buyPremiumButtonText;
    public PushButton rewardPremiumButton;
    public TextBestSizeGroup textBestSizeGroup;

    /// <summary>Sends the report of the sprint. None for a reward that waited in the inbox.</summary>
    Func<Task<BonusMinigameRewardDb?>>? report;

    public Transaction freeReward { get; private set; } = [];
    public Transaction premiumReward { get; private set; } = [];
    /// <summary>The server's record of this sprint; null until it has answered.</summary>
    BonusMinigameRewardDb? record;
    /// <summary>The player has left already. The buttons can still be reached while the panel fades.</summary>
    bool isLeft;
    public int premiumTradeId { get; private set; } = -1;
    public Trade? tradePremium { get; private set; }
    public bool visibility { get; private set; }

    public event Action<bool>? visibilityChanged;

    public async Task Init(Transaction freeReward, Transaction premiumReward, string? commercialPlaceId, bool fromRoadmap)
    {
        (this.freeReward, this.premiumReward) = (freeReward, premiumReward);
        premiumTradeId = RuntimeStorage.GetInt(RaceKeys.PremiumTrade, -1);
        report = async () =>
        {
            if (!fromRoadmap) return await ServerApi.instance!.BonusMinigamePlayed(freeReward, premiumReward, premiumTradeId);
            var played = await ServerApi.instance!.RoadmapBonusMinigamePlayed(freeReward, premiumReward, commercialPlaceId!,
                premiumTradeId);
            Player.instance.bonusMinigameCommercialPlacesIdsPlayed.Add(commercialPlaceId!);
            return played;
        };
        await panelGroup.Locked(Report);
    }

    /// <summary>From the inbox.</summary>
    public void Init(BonusMinigameRewardDb rewardDb)
    {
        (record, premiumTradeId) = (rewardDb, rewardDb.premiumTradeId);
        (freeReward, premiumReward) = (new(rewardDb.freeRewards), new(rewardDb.premiumRewards));
    }

    public void OnResultPanelShown()
    {
        SetReward(rewardFreeText, freeGoods, freeReward);
        SetPremiumTrade();
        if (premiumReward.hasPositiveResource)
        {
            SetReward(rewardPremiumText, premiumGoods, premiumReward);
            if (tradePremium != null)
                rewardPremiumButton.text = record is { isPremiumPaid: true } ? Keys.Claim : Store.PriceOf(tradePremium);
        }
        textBestSizeGroup.UnifyTextSizes();
    }

    public void OnPanelShown() => SetVisibility(true);
    public void OnPanelHidden() => SetVisibility(false);

    public async void OnClickFree()
    {
        if (!isLeft) await panelGroup.Locked(() => Claim(premium: false));
    }

    public async void OnClickPremium()
    {
        if (!isLeft) await panelGroup.Locked(ClaimPremium);
    }

    void Leave()
    {
        isLeft = true;
        if (this.Exists()) animator.SetTrigger(HideTrigger);
    }

    void SetVisibility(bool visible)
    {
        if (visibility == visible) return;
        visibility = visible;
        visibilityChanged?.Invoke(visible);
    }

    /// <summary>On tiles, as long as there is room for them.</summary>
    static void SetReward(Label text, RewardPanel tiles, Transaction reward)
    {
        var goods = reward.resourcesNoNulls.ToList();
        var fits = goods.Count <= tiles.rewardTexts.Count;
        (text.active, tiles.active) = (!fits, fits);
        if (fits) tiles.Show(goods);
        else SetRewardText(text, reward);
    }

    static void SetRewardText(Label text, Transaction reward)
    {
        const char NoBreak = '\u00A0';
        var lines = new StringBuilder();
        foreach (var resource in reward.resourcesNoNulls)
            lines.Append($"+{NoBreak}{resource.amount:N0}{NoBreak}{resource.type.Glyph().Big()}\n");
        text.text = lines.ToString().TrimEnd('\n');
        text.SetBestSize(reduceOnly: true);
    }

    void SetPremiumTrade()
    {
        tradePremium = GameCore.instance?.trades?.Find(trade => trade.id_trade == premiumTradeId);
        if (tradePremium != null) return;
        premiumOffer.active = false;
        // A free sprint has none.
        if (premiumTradeId < 0) return;
        Log.Error($"Couldn't find premium trade id {premiumTradeId}.");
        Log.Exception(new KeyNotFoundException("Bonus minigame's premium trade not found"));
    }

    async Task Report()
    {
        if (report == null || record != null) return;
        if (await report() is not { } played) throw new InvalidDataException("The server has no answer to a bonus sprint");
        record = GameCore.instance.bonusMinigameRewards.Add(played.id, premiumTradeId, freeReward, premiumReward);
    }

    /// <summary>Without a record there is nothing to claim, and no reason to stay.</summary>
    async Task<BonusMinigameRewardDb> RequireRecord()
    {
        if (record != null) return record;
        try
        {
            await Report();
            return record!;
        }
        catch
        {
            Leave();
            throw;
        }
    }

    async Task ClaimPremium()
    {
        // A quick tap comes before the panel has a price to show.
        if (tradePremium == null) return;
        var sprint = await RequireRecord();
        // Once paid, the money is not asked for again.
        if (!sprint.isPremiumPaid) sprint.isPremiumPaid = await OfferManager.MakeIapTrade(tradePremium);
        if (!sprint.isPremiumPaid)
        {
            Dialog.ShowAlert("", Keys.Payment_failed, Keys.Ok).Forget();
            return;
        }
        await Claim(premium: true);
    }

    async Task Claim(bool premium)
    {
        var id = (await RequireRecord()).id;
        Transaction reward;
        try
        {
            reward = new(await ServerApi.instance!.ClaimBonusMinigameReward(id, premium) ?? []);
        }
        catch (GraphQLException)
        {
            // Rewards that the server still keeps for the player wait in the inbox.
            Leave();
            throw;
        }
        PlayerResources.Apply(reward, isAnimated: true);
        RewardAnimator.instance?.Animate(reward);
        GameCore.instance.bonusMinigameRewards.Remove(id);
        Leave();
    }
}
