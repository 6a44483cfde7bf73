/*
 * Runs one delivery from dispatch to reward and keeps its state, while DeliveryCardUI draws it and
 * calls back on presses. Init reads the state from the level limits and the shared timekeeper;
 * after that StartDelivery, Speedup, Claim and the timer's handlers move it on through SetState.
 * Start, speed-up and claim each ask the server through inputGroup first, and change gold, gems,
 * records and timers only after an answer. The card may be destroyed during an await, so the
 * player's goods are settled regardless, and the card's look only if it still exists.
 */
namespace Game;

/// <summary>One delivery: a truck that can be sent, is on its way, or has brought something.</summary>
public sealed partial class DeliveryCard : Widget
{
    public enum State { Disabled = 0, Idle = 1, Delivering = 2, Claim = 3 }

    public DeliveryCardUI uiManager;
    /// <summary>
    /// This delivery's entry in the shared list, or null when nothing has been sent or the last one
    /// was claimed.
    /// </summary>
    DeliveryRecordDb? record;
    Func<DeliveryCard, string?> getStartDeliveryPermission;
    Timer? timer;
    int playerLevel, deliveryLevel;

    public event Action<DeliveryCard>? stateChanged;

    public DeliveryDef definition { get; private set; }
    public State state { get; private set; }

    static Player player => Player.instance;
    static DeliveryTimekeeper timekeeper => TimekeeperManager.instance.delivery!;
    static List<DeliveryRecordDb> records => Delivery.instance.deliveryRecordDbs;

    public static bool GetAvailability(DeliveryDef definition, int playerLevel, int deliveryLevel) =>
        playerLevel >= definition.requiresPlayerLevel && deliveryLevel >= definition.requiresDeliveryLevel;

    void Build() => Add(uiManager = new());

    /// <param name="getStartDeliveryPermission">Why it can't start now, or nothing.</param>
    public void Init(DeliveryDef definition, int playerLevel, int deliveryLevel, Func<DeliveryCard, string?> getStartDeliveryPermission)
    {
        (this.definition, this.playerLevel, this.deliveryLevel, this.getStartDeliveryPermission) =
            (definition, playerLevel, deliveryLevel, getStartDeliveryPermission);
        record = records.Find(record => record.deliveryId == definition.id);
        // Has to come before the height is read and before any SetState, because it creates the
        // face both depend on.
        uiManager.Init(this);
        this.Sized(0, uiManager.height);
        // No finish time means nothing is on its way, and a finished timer waits to be claimed.
        // The level check below comes before both.
        timer = timekeeper.GetTimer(definition.id);
        if (!GetAvailability(definition, playerLevel, deliveryLevel)) SetState(State.Disabled);
        else if (timer?.finishTime == null) SetState(State.Idle);
        else if (timer.isFinished) SetState(State.Claim);
        else SetDelivering(timer);
    }

    /// <summary>
    /// The timer is the timekeeper's and can outlive the card, so the card's handlers are taken
    /// off.
    /// </summary>
    protected override void OnDestroyed() => timer?.UnsubscribeEventHandlers(SetClaimState, UpdateTime);

    /// <summary>
    /// Redraws on each call but raises stateChanged only on a change. A new card starts as
    /// Disabled, so its first Init raises nothing if it is locked.
    /// </summary>
    void SetState(State next)
    {
        var before = state;
        state = next;
        uiManager.SetState(this);
        if (next != before) stateChanged?.Invoke(this);
    }

    void SetDelivering(Timer running)
    {
        timer = running;
        // StartDelivery may arrive here after the card is gone; subscribing then would leave
        // handlers that OnDestroyed no longer removes.
        if (!this.Exists()) return;
        // Comes before UpdateTime, which ignores other states and needs the speed-up button made
        // here.
        SetState(State.Delivering);
        running.SubscribeEventHandlers(SetClaimState, UpdateTime);
        UpdateTime(running, running.remainingTime);
    }

    void SetClaimState(Timer _) => SetState(State.Claim);

    void UpdateTime(Timer _, TimeSpan remaining)
    {
        // With 900 of 3600 seconds left, the part passed is 1 - 0.25 = 0.75. The check keeps ticks
        // in other states from reaching SetTime, whose button is then null.
        if (state == State.Delivering)
            uiManager.SetTime(remaining, 1 - (float)(remaining.TotalSeconds / definition.costTimeSeconds), GetSpeedupCost(remaining));
    }

    /// <summary>
    /// 0 means it can't be bought: SetTime hides the button and Speedup stops.
    /// </summary>
    int GetSpeedupCost(TimeSpan remaining) => definition.canSpeedUp ? DeliveryRules.SpeedUp(Defs.game, remaining) : 0;

    public async Task StartDelivery()
    {
        // Null or an empty text lets the delivery start.
        if (getStartDeliveryPermission(this) is { Length: > 0 } reason)
        {
            await Dialog.Show(Keys.Cant_dispatch, reason);
            return;
        }
        if (!await ResourcesHandler.CheckEnoughResources(definition.costGold, ResourceType.gold)) return;
        // Exactly as long as the card has said, from now on.
        var finishTime = ServerTime.UtcNow.AddSeconds(definition.costTimeSeconds);
        // A null answer ends it here, with no gold taken and no timer set.
        if (await uiManager.inputGroup.Ask(
            () => ServerApi.instance!.SendStartDeliveryAuthorized(definition.id, finishTime, definition.costGold, 0)) == null) return;
        PlayerResources.Apply(new Transaction(ResourceType.gold, definition.costGold), asCost: true);
        SetFinishTime(finishTime);
        SetDelivering(timekeeper.SetTimer(definition.id, finishTime));
        player.the_courier++;
    }

    void SetFinishTime(DateTime end)
    {
        // A new record joins the shared list, so that a later Init finds it by id.
        if (record == null) records.Add(record = new() { deliveryId = definition.id });
        record.finishedAt = end;
    }

    public async Task Speedup()
    {
        if (timer?.finishTime == null)
        {
            Log.Error("Can't speed up delivery. Timer is null.");
            return;
        }
        // Fixed here, so the player pays the price he was asked, however long the question stays
        // open.
        var price = GetSpeedupCost(timer.remainingTime);
        if (price <= 0 || !await ResourcesHandler.CheckEnoughResources(price, ResourceType.gems) || !await ConfirmSpeedup(price)) return;
        // The truck may have come back while the question was open.
        if (state != State.Delivering) return;
        // A speed-up is sent as a start that ends now, costing no gold but the gems agreed on.
        var now = ServerTime.UtcNow;
        if (await uiManager.inputGroup.Ask(() => ServerApi.instance!.SendStartDeliveryAuthorized(definition.id, now, 0, price)) == null)
            return;
        PlayerResources.Apply(new Transaction(ResourceType.gems, price), asCost: true);
        SetFinishTime(now);
        timekeeper.SetTimer(definition.id, now);
        if (this.Exists()) SetState(State.Claim);
    }

    static async Task<bool> ConfirmSpeedup(int price)
    {
        var question = Keys.Speed_up_delivery_for_resource.Translate(("{number}", $"{price}"),
            ("{resource}", ResourceType.gems.GlyphNamed(price)));
        return await Dialog.AskToPay(Keys.Delivery, question, Keys.Speed_up) == DialogButton.First;
    }

    public async Task Claim()
    {
        if (timer is not { finishTime: not null, isFinished: true })
        {
            Log.Error($"Can't claim. The finish time is {timer?.finishTime} and current time is: {ServerTime.UtcNow}");
            return;
        }
        // Room is checked before the server is told, since a claim empties the truck.
        if (!await CheckCanClaim()) return;
        if (await uiManager.inputGroup.Ask(() => ServerApi.instance!.SendClaimDeliveryAuthorized(definition.id)) == null) return;
        timekeeper.SetTimer(definition.id, null);
        records.Remove(record!);
        record = null;
        // Comes before the check for the card, because the player gets his goods even when the
        // card is gone.
        await ApplyReward();
        if (!this.Exists()) return;
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.delivered);
        SetState(State.Idle);
    }

    /// <summary>What there is no room for waits on the truck.</summary>
    async Task<bool> CheckCanClaim()
    {
        var (type, amount) = (definition.reward_type, definition.rewardAmount);
        if (type == ResourceType.energy && !ResourcesHandler.CheckRoomForEnergy(new(type, amount))) return false;
        var room = MergeItems.instance.remainingStorageSpace;
        // Room for exactly the amount is enough. With 5 items and 3 free slots the claim is
        // refused, and the dialog names both numbers.
        if (type != ResourceType.merge_item_random || room >= amount) return true;
        var text = Keys.You_have_some_resource_delivered_but_you_have_some_slots_free.Translate(
            ("{number1}", $"{amount}"), ("{resource}", type.GlyphNamed()), ("{number2}", $"{Math.Max(0, room)}"));
        if (await Dialog.Show(Keys.Full_storage, text, Keys.Show_merge) == DialogButton.First) MergeScreen.Open();
        return false;
    }

    async Task ApplyReward()
    {
        var isBoardReward = definition.reward_type == ResourceType.merge_item_random;
        Transaction reward = isBoardReward
            ? new(MergeItems.RandomMergeItems(definition.rewardAmount, definition.rewardAmount))
            : new(definition.reward_type, definition.rewardAmount);
        var owner = Player.instance;
        // The truck is unloaded already. Whatever becomes of this report, the items are his.
        if (isBoardReward) await ResourcesHandler.SendToServer(reward, "reward_delivery");
        // Another player object may have taken over during the send; the reward isn't applied to
        // that one.
        if (Player.instance != owner) return;
        PlayerResources.Apply(reward, isAnimated: true);
        RewardAnimator.instance?.Animate(reward);
    }

    // What a press beside the buttons tells

    public void OnClick()
    {
        if (state == State.Disabled) ExplainLock();
        else if (state == State.Idle)
        {
            var reward = $"{definition.rewardAmount:N0} {definition.reward_type.GlyphNamed(definition.rewardAmount)}";
            Tell(Keys.Deliver, Keys.Click_button_and_you_will_get_reward_for_resource.Translate(("{reward}", reward),
                ("{number}", $"{definition.costGold:N0}{ResourceType.gold.GlyphNamedBig()}"),
                ("{remainingTime}", DeliveryCardUI.Write(TimeSpan.FromSeconds(definition.costTimeSeconds)))));
        }
        else if (state == State.Delivering)
            Tell(Keys.Delivering, Keys.Vehicle_is_on_its_way_for_resource.Translate(("{number}", ""),
                ("{remainingTime}", DeliveryCardUI.Write(timer!.remainingTime))));
    }

    void ExplainLock()
    {
        // Collects only the limits not met: at player level 8 of 10 with the delivery level
        // reached, just the first is named.
        var missing = new List<string>();
        if (playerLevel < definition.requiresPlayerLevel)
            missing.Add(Keys.Player_level_value.Translate(("{number}", $"{definition.requiresPlayerLevel}")));
        if (deliveryLevel < definition.requiresDeliveryLevel)
            missing.Add(Keys.Delivery_level_value.Translate(("{number}", $"{definition.requiresDeliveryLevel}")));
        Tell(Keys.Locked, $"{Keys.Delivery_available_at} {string.Join($" {Keys.And} ", missing)}");
    }

    static void Tell(string header, string text) => Dialog.Show(header, text).Forget();
}
