namespace Game;

/// <summary>
/// Where every payment begins: whether the player has enough, and what to do when not. It also takes each new player level to
/// the server and to the screen.
/// </summary>
public sealed class ResourcesHandler : IDisposable
{
    const int LowEnergy = 2;
    /// <summary>
    /// Transfers reach the server in the order in which they were made. Whoever plays after a logout has a queue of his own.
    /// </summary>
    static SemaphoreSlim sending = new(1, 1);
    static ResourcesHandler? newest;

    readonly BadgeAlertSource lowEnergyAlertSource = new(AlertGroup.LowEnergy), maxEnergyChampAlertSource = new(AlertGroup.MaxEnergyChamp);
    /// <summary>One level after the other, but all at once: the player may take his time to read of the first.</summary>
    readonly SemaphoreSlim reporting = new(1, 1);

    public ResourcesHandler()
    {
        (newest, sending) = (this, new(1, 1));
        Init().Forget();
    }

    public void Dispose()
    {
        if (newest == this) newest = null;
        lowEnergyAlertSource.Dispose();
        maxEnergyChampAlertSource.Dispose();
    }

    /// <summary>When something is missing, the player is offered a way to get it.</summary>
    public static async Task<bool> CheckEnoughResources(Transaction transaction)
    {
        foreach (var resource in transaction.resourcesNoNulls)
        {
            if (resource.CanApply(asCost: true)) continue;
            var bought = resource.type switch
            {
                ResourceType.energy => await EnergyUpsale.MakeOffer(resource.amount, races: 0),
                ResourceType.energy_champ => await EnergyUpsale.MakePvpOffer(resource.amount, races: 0),
                _ => await ShowInsufficient(resource.type),
            };
            if (!bought) return false;
        }
        return true;
    }

    public static async Task<bool> CheckEnoughResources(int cost, ResourceType resourceType) =>
        new Transaction(resourceType, cost).CanApply(asCost: true) || await ShowInsufficient(resourceType);

    /// <summary>Whoever claims energy that he has no room for would lose it. He is told, and it waits.</summary>
    public static bool CheckRoomForEnergy(Transaction reward)
    {
        if (PlayerResources.CanAddWholeEnergy(reward, generated: false)) return true;
        Dialog.Show(Keys.Info, Keys.You_already_have_enough_energy_spend_it_before_claiming.Translate(
            ("{resource}", ResourceType.energy.Glyph()))).Forget();
        return false;
    }

    /// <summary>
    /// Reports what was gained (positive) and paid (negative). The caller applies it here.
    /// </summary>
    public static async Task<bool> SendToServer(Transaction transaction, string description)
    {
        // The caller may apply his while this one waits for its turn.
        transaction = transaction.Clone();
        var queue = sending;
        await queue.WaitAsync();
        try
        {
            // What one player owes is not for the next one to pay.
            return queue == sending && transaction.CanApply()
                && await ServerApi.instance!.MakeTransactionAuthorized(transaction, description);
        }
        catch (GraphQLException error)
        {
            Log.Error($"Make transaction '{description}': {transaction.resources.Serialize(stringEnums: true)}");
            Log.Exception(new GraphQLExceptionTW(error, logErorrs: true));
            return false;
        }
        finally
        {
            queue.Release();
        }
    }

    /// <summary>Whether the feature that makes or uses it is open.</summary>
    public static bool IsAvailable(ResourceType r) =>
        r.IsMergeItem(includeRandom: true) ? LocalDefs.instance.mergeAvailability?.isAvailable != false
        : r != ResourceType.tech_points || LocalDefs.instance.techtreeAvailability?.isAllAvailable != false;

    static async Task<bool> ShowInsufficient(ResourceType type)
    {
        await InsufficientResourcesDialog.Show(type);
        return false;
    }

    async Task Init()
    {
        await GameCoreManager.gameReady;
        // After a logout during the loading another one has taken over.
        if (newest != this) return;
        OnEnergyChanged(0);
        OnEnergyChampChanged(0);
        OnGoldChanged(0);
        OnGemsChanged(0);
        OnTierUpgradersChanged(0);
        var player = Player.instance;
        player.energyChanged += OnEnergyChanged;
        player.energyChampChanged += OnEnergyChampChanged;
        player.goldChanged += OnGoldChanged;
        player.gemsChanged += OnGemsChanged;
        player.tierUpgradersChanged += OnTierUpgradersChanged;
        player.leveledUp += OnLevelUp;
        player.CheckForLevelUp();
    }

    void OnEnergyChanged(int difference)
    {
        var energy = Player.instance.energy;
        Debug.AssertLogException(energy >= 0, "energy is negative");
        if (energy > LowEnergy) lowEnergyAlertSource.isOn = false;
        else if (GameCore.instance.trades.Find(static trade => trade.energyReward >= 1 && trade.cost_ad > 0) is { } offer
            && !offer.IsPurchaseLimitReached() && !offer.IsLimitFromDateReached()) lowEnergyAlertSource.isOn = true;
    }

    void OnEnergyChampChanged(int difference)
    {
        var player = Player.instance;
        Debug.AssertLogException(player.energy_champ >= 0, "energy_champ is negative");
        maxEnergyChampAlertSource.isOn = player.energy_champ >= player.totalMaxEnergyChamp;
    }

    void OnGoldChanged(int difference) => Debug.AssertLogException(Player.instance.gold >= 0, "gold is negative");
    void OnGemsChanged(int difference) => Debug.AssertLogException(Player.instance.gems >= 0, "gems is negative");
    void OnTierUpgradersChanged(int difference) =>
        Debug.AssertLogException(Player.instance.tier_upgraders >= 0, "tier_upgraders is negative");

    void OnLevelUp(int newLevel, Transaction reward) => LevelUp(newLevel, reward).Forget("a new level");

    async Task LevelUp(int level, Transaction reward)
    {
        // Whoever signs in meanwhile has levels of his own.
        var session = ServerApi.instance!;
        if (!await Report(session, level, reward) || ServerApi.instance != session) return;
        // The game may end while the player reads.
        PlayerResources.Apply(new Transaction(reward.mergeItemsNoNulls));
        AppManager.instance?.mergeItemsHandler?.SendMergeItemsStatus();
        await PlayerResources.UntilRead(reward, AchievementPopup.ShowLevelUp(level, reward));
        if (ServerApi.instance != session) return;
        PlayerResources.Apply(new Transaction(reward.simpleResources), isAnimated: true);
        RewardAnimator.instance?.Animate(reward);
        FirebaseEvent.SendConvertedAFEvent("af_level_achieved", new() { ["af_level"] = $"{Player.instance.level}" });
    }

    /// <summary>The server takes from the experience what the level costs, so the gain that brought it has to be there first.</summary>
    static async Task ReportLevel(ServerApi session, int level)
    {
        var queue = sending;
        await queue.WaitAsync();
        try
        {
            if (ServerApi.instance == session) await ConnectionLost.Try(() => session.LevelUpAuthorzied(level, Player.instance.experience));
        }
        finally
        {
            queue.Release();
        }
    }

    /// <summary>
    /// False when the server refuses: what it doesn't grant would be gone at the next start. It pays what is missing by then.
    /// </summary>
    async Task<bool> Report(ServerApi session, int level, Transaction reward)
    {
        await reporting.WaitAsync();
        try
        {
            // After a logout the server pays with the next start, and whatever still waits here would take it from the player again.
            await ReportLevel(session, level);
            if (ServerApi.instance != session || await SendToServer(reward, "level_up")) return true;
            Log.Error($"The reward of level {level} was refused");
        }
        catch (GraphQLException refusal)
        {
            Log.Exception(new GraphQLExceptionTW(refusal, logErorrs: true));
        }
        finally
        {
            reporting.Release();
        }
        return false;
    }
}
