namespace Game;

/// <summary>
/// Trucks that the player sends away for gold. They drive on while he does something else, also while the game is closed.
/// </summary>
public sealed partial class DeliveryScreen : UIScreen
{
    const int deliveryLevel = 1;
    const string MovingStart = "MovingStart", MovingEnd = "MovingEnd";

    public readonly List<DeliveryCard> cards = [];

    /// <summary>The player's own truck, and those that the club lends.</summary>
    public int maxSimultaneousDeliveries { get; private set; } = 1;

    static Player player => Player.instance;
    static int trucks =>
        DeliveryRules.Trucks(ClubRules.ActiveBenefit(player.club, ClubBenefitEffectType.EXTRA_DELIVERY, ServerTime.UtcNow));

    /// <summary>A truck stands idle, and there is a delivery that the player can pay.</summary>
    public static bool HasIdleTruck() => TimekeeperManager.instance.delivery is { isInitialized: true } && GetActiveDeliveryCount() < trucks
        && Defs.deliveries.Exists(
            static def => DeliveryCard.GetAvailability(def, player.level, deliveryLevel) && def.costGold <= player.gold);

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Delivery);
    public static void Open(ResourceType wanted) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Delivery, (PayloadKeys.FOCUS_ON, wanted));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        GenerateDeliveries();
        if (intent.TryGetExtra(PayloadKeys.FOCUS_ON, out ResourceType wanted)
            && cards.Find(card => card.definition.reward_type == wanted) is { } focused)
            scroller.AnimateToItem(focused.rectTransform, strategy: SmoothScrollToItem.Strategy.Center);
        maxSimultaneousDeliveries = trucks;
    }

    protected override void OnStarted() => UpdateTrucksCountText();

    public override void OnTransitionStarted(bool transitionIn)
    {
        base.OnTransitionStarted(transitionIn);
        if (!transitionIn) animator.SetTrigger(MovingStart);
    }

    public override void OnTransitionFinished()
    {
        base.OnTransitionFinished();
        animator.SetTrigger(MovingEnd);
    }

    /// <summary>First what can be sent, then what comes with the player's next levels.</summary>
    void GenerateDeliveries()
    {
        var open = Defs.deliveries.ToLookup(static def => DeliveryCard.GetAvailability(def, player.level, deliveryLevel));
        foreach (var definition in open[true].OrderBy(static def => def.orderIndex)
            .Concat(open[false].OrderBy(static def => def.requiresPlayerLevel)))
        {
            var card = cardTemplate.Instantiate(cardsContainer);
            card.Init(definition, player.level, deliveryLevel, GetStartDeliveryPermission);
            card.stateChanged += HandleCardStateChanged;
            cards.Add(card);
        }
    }

    /// <summary>A delivery that is back needs no truck, also before the player has taken its goods.</summary>
    public static int GetActiveDeliveryCount() => TimekeeperManager.instance.delivery!.timers.Count(static timer => !timer.isFinished);

    string? GetStartDeliveryPermission(DeliveryCard card) =>
        GetActiveDeliveryCount() < maxSimultaneousDeliveries ? null : Keys.Not_free_delivery_truck;

    void HandleCardStateChanged(DeliveryCard card)
    {
        if (card.state is DeliveryCard.State.Idle or DeliveryCard.State.Delivering or DeliveryCard.State.Claim) UpdateTrucksCountText();
    }

    void UpdateTrucksCountText() =>
        trucksCountText.text = $"{Keys.Trucks} <color=#FFC928>{GetActiveDeliveryCount()} / {maxSimultaneousDeliveries}</color>";
}
