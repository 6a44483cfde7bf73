namespace Game;

/// <summary>
/// For the gems of every day that somebody has bought: its button is there when today's can be taken. Before the purchase it may show
/// where they are sold.
/// </summary>
public sealed class ClaimRetentionTradeButton : Component
{
    const float Busy = 0.5f;

    /// <summary>Of all such buttons one asks at a time.</summary>
    static bool processingClaim;

    public FeatureAvailability? availability;
    public Group canvasGroup;
    public bool allowTeaserMode;

    public Trade? trade { get; private set; }
    public bool isTeaserMode { get; private set; }

    protected override void OnStarted()
    {
        if (GameCore.instance.trades.Find(static trade => trade.retention_days > 0) is not { } found)
        {
            sceneObject.active = false;
            return;
        }
        (trade, canvasGroup.opacity) = (found, 1);
        // Also when all days are used up: they can be bought again.
        Follow(() => found.purchased += HandleChange, () => found.purchased -= HandleChange);
        Follow(() => found.claimed += HandleChange, () => found.claimed -= HandleChange);
        if (availability is { } gate)
            Follow(() => gate.availabilityChanged += HandleOpened, () => gate.availabilityChanged -= HandleOpened);
        UpdateVisibility();
    }

    void HandleChange(Trade _) => UpdateVisibility();
    void HandleOpened(FeatureAvailability _) => UpdateVisibility();

    public void UpdateVisibility()
    {
        var isBought = trade!.record?.purchased_at is { Count: > 0 };
        var isOpen = availability?.isAvailable != false;
        isTeaserMode = isOpen && allowTeaserMode && !isBought;
        sceneObject.active = isTeaserMode || isOpen && isBought && trade.canRetentionBeClaimedToday;
    }

    /// <summary>The bought trade whose gems of today can be taken now.</summary>
    public static Trade? FindClaimable() => GameCore.instance is not { isInitialized: true } game ? null
        : game.trades.Find(
            static trade => trade is { retention_days: > 0, record.purchased_at.Count: > 0, canRetentionBeClaimedToday: true });

    public void OnClick()
    {
        if (isTeaserMode) ShopScreen.Open(trade!);
        else Claim(trade!, canvasGroup).Forget("the gems of the day");
    }

    /// <param name="button">Fades meanwhile.</param>
    public static async Task Claim(Trade trade, Group button)
    {
        if (processingClaim)
        {
            Dialog.Show("", Keys.Processing).Forget();
            return;
        }
        (processingClaim, button.opacity) = (true, Busy);
        try
        {
            await ServerApi.instance!.ClaimTradeAuthorized(trade.id_trade);
            // A second tap is not meant for what comes to light behind the button.
            Pointer.Hold();
            trade.Claim();
            PlayerResources.Apply(trade.rewardPeriodic, isAnimated: true);
            RewardAnimator.instance?.Animate(trade.rewardPeriodic);
        }
        catch (GraphQLException refusal)
        {
            var record = trade.record;
            Log.Error($"Claim retention trade. Trade id: {trade.id_trade}, purchase count: {record?.purchased_at?.Count ?? 0}, claim "
                + $"count: {record?.claimed_at?.Count ?? 0},retention days: {trade.retention_days}");
            Log.Error($"Can retention be claimed today: {trade.canRetentionBeClaimedToday}");
            Asking.Tell(refusal);
        }
        catch (Exception error)
        {
            Asking.Tell(error);
        }
        finally
        {
            processingClaim = false;
            if (button.Exists()) button.opacity = 1;
        }
    }
}
