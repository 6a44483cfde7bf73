namespace Game;

/// <summary>
/// Raises the rider's level. Every tap counts at once; the server hears of them together, a moment after the last one. What it refuses
/// is taken back.
/// </summary>
public sealed partial class UpgradeLevelPanel : RiderPanel
{
    const int UpgradesBeforeSeveral = 30;
    const float HandDelay = 7;

    /// <summary>In seconds.</summary>
    public int sendUpgradeAfter = 3;
    int singleUpgradeCost, affordableUpgradeAmount, fullUpgradeAmount;
    UpgradeBuffer? buffer;
    Routine? delayedSend;
    FloatingText? praise;
    bool showFirstUpgradeTutorialHand;

    public event Action<UpgradeLevelPanel, Cyclist>? cyclistUpgraded;
    /// <summary>The server refused the levels: the rider and the player have again what they had before.</summary>
    public event Action<UpgradeLevelPanel, Cyclist>? upgradeRefused;

    public override void Init(Cyclist cyclist)
    {
        buffer?.SendAndForget();
        buffer = new(cyclist) { refused = () => upgradeRefused?.Invoke(this, cyclist) };
        base.Init(cyclist);
        if (Player.instance.cyclist_upgrade_level == 0 && !showFirstUpgradeTutorialHand)
            Run(ShowTutorialHandForUpgradeButton(upgradePanel));
    }

    public override void Refresh()
    {
        if (this.Exists()) SetDynamicContent();
    }

    public void UpgradeGold(bool multiUpgrade) => Upgrade(multiUpgrade, false).Forget();
    public void UpgradeGems() => Upgrade(true, true).Forget();

    protected override void OnAppPaused(bool paused)
    {
        if (paused) buffer?.SendAndForget();
    }

    protected override void OnDestroyed() => buffer?.SendAndForget();

    void SetDynamicContent()
    {
        fullUpgradeAmount = cyclist.maxLevel - cyclist.level;
        var isUpgradable = fullUpgradeAmount > 0;
        var gemUpgradeCost = 0;
        if (isUpgradable)
        {
            singleUpgradeCost = Cyclists.GetUpgradeLevelCost(cyclist.tier);
            affordableUpgradeAmount = GetAffordableUpgradeAmount(cyclist, Player.instance.gold, singleUpgradeCost);
            gemUpgradeCost = GetGemCost(fullUpgradeAmount, singleUpgradeCost);
            Show(upgradePanel, 1, singleUpgradeCost);
            Show(multiUpgradePanel, affordableUpgradeAmount, affordableUpgradeAmount * singleUpgradeCost);
            Show(upgradeGemPanel, fullUpgradeAmount, gemUpgradeCost);
            upgradePanel.tooDear = affordableUpgradeAmount < 1;
        }
        UpdateButtonsVisibility(isUpgradable, gemUpgradeCost);
        ShowLevel(isUpgradable);
    }

    /// <summary>Gems help who is short of gold, and not beginners. Several levels at once are for those who have tapped enough.</summary>
    void UpdateButtonsVisibility(bool isUpgradable, int gemUpgradeCost)
    {
        var gemOnly = gemUpgradeCost >= 1 && affordableUpgradeAmount <= 0 && cyclist.tier > 1;
        upgradeGemPanel.active = isUpgradable && gemOnly;
        upgradePanel.active = isUpgradable && !gemOnly;
        multiUpgradePanel.active = isUpgradable && !gemOnly && affordableUpgradeAmount > 1
            && Achievements.GetValues(AchievementType.cyclist_upgrade_level).value >= UpgradesBeforeSeveral;
    }

    public static int GetAffordableUpgradeAmount(Cyclist cyclist, int goldOwned, int singleUpgradeCost) =>
        singleUpgradeCost < 1 ? cyclist.maxLevel - cyclist.level
            : Math.Min((cyclist.maxLevel - cyclist.level) * singleUpgradeCost, goldOwned) / singleUpgradeCost;

    /// <summary>0 where gems are not taken.</summary>
    public static int GetGemCost(int numberOfLevels, int singleUpgradeGoldCost) =>
        RiderPrices.LevelGems(numberOfLevels, singleUpgradeGoldCost);

    async Task Upgrade(bool multiUpgrade, bool payWithGems)
    {
        var upgrading = cyclist;
        if (upgrading.level >= upgrading.maxLevel)
        {
            await Dialog.Show(Keys.Info, Keys.Max_level_already_reached);
            return;
        }
        showFirstUpgradeTutorialHand = false;
        var levels = !multiUpgrade ? 1 : payWithGems ? fullUpgradeAmount : affordableUpgradeAmount;
        var used = buffer!;
        if (!await IncreaseLevelAsync(upgrading, levels, payWithGems)) return;
        if (upgrading.level >= upgrading.maxLevel) used.SendAndForget();
        cyclistUpgraded?.Invoke(this, upgrading);
    }

    /// <summary>False when nothing was gained.</summary>
    async Task<bool> IncreaseLevelAsync(Cyclist upgrading, int levelIncrease, bool payWithGems)
    {
        var powerIncrease = levelIncrease * Defs.game.cyclist_power_per_level;
        var costType = payWithGems ? ResourceType.gems : ResourceType.gold;
        var cost = payWithGems ? GetGemCost(levelIncrease, singleUpgradeCost) : levelIncrease * singleUpgradeCost;
        var used = buffer!;
        if (!await ResourcesHandler.CheckEnoughResources(cost, costType) || !await ConfirmUpgrade(cost, costType, powerIncrease))
            return false;
        // The rider may have gained levels while the question was open.
        if (upgrading.level + levelIncrease > upgrading.maxLevel) return false;
        used.Add(levelIncrease, powerIncrease, cost, payWithGems);
        Transaction price = new(costType, cost);
        var isAccepted = true;
        // An achievement is claimed as soon as the price is paid here, so the server has to know of it first.
        if (Achievements.instance.WillBeLevelThresholdReached(price, asCost: true)) isAccepted = await SendAtOnce(used, upgrading);
        else SendBufferDelayed(used);
        PlayerResources.Apply(price, asCost: true);
        upgrading.level += levelIncrease;
        upgrading.power += powerIncrease;
        if (!isAccepted)
        {
            // Now it is as it was before: the refusal gave back what hadn't been paid yet.
            upgradeRefused?.Invoke(this, upgrading);
            return false;
        }
        if (IsActiveAndSameCyclist(upgrading)) Celebrate(upgrading.level >= upgrading.maxLevel);
        return true;
    }

    async Task<bool> SendAtOnce(UpgradeBuffer used, Cyclist upgrading)
    {
        inputGroup.interactable = false;
        try
        {
            delayedSend?.Stop();
            return await used.Send();
        }
        finally
        {
            if (IsActiveAndSameCyclist(upgrading)) inputGroup.interactable = true;
        }
    }

    void Celebrate(bool isFinished)
    {
        const int Great = 120, Small = 60;
        // Of quick taps the last one speaks.
        if (praise.Exists()) praise.sceneObject.Destroy();
        praise = isFinished
            ? FloatingText.Show(Keys.Good_job, Great, default, transform, AudioLibrary.riderComplete)
            : FloatingText.Show(Keys.Upgraded, Small, default, transform, AudioLibrary.riderUpgraded);
    }

    /// <summary>Gold is spent without a question.</summary>
    static async Task<bool> ConfirmUpgrade(int cost, ResourceType costType, int powerIncrease) => costType == ResourceType.gold
        || await Dialog.Show(Keys.Upgrade_level, Keys.you_want_spend_resources_and_upgrade_power.Translate(
            ("{number1}", $"{cost:N0}"), ("{resource}", $"{Formatting.NBSP}{costType.GlyphNamed()}"), ("{number2}", $"{powerIncrease}")),
            Keys.Upgrade, null, ButtonStyle.Purple) == DialogButton.First;

    /// <summary>Sends the levels at once, before something that the server judges by them.</summary>
    public Task SendBufferImmediate()
    {
        delayedSend?.Stop();
        return buffer?.SendAndTell() ?? Task.CompletedTask;
    }

    /// <summary>Each further tap begins the pause anew.</summary>
    void SendBufferDelayed(UpgradeBuffer used)
    {
        delayedSend?.Stop();
        delayedSend = Run(DelayedAction(sendUpgradeAfter, used.SendAndForget));
    }

    static IEnumerator<Wait?> DelayedAction(float delay, Action action)
    {
        yield return Wait.Seconds(delay);
        action();
    }

    /// <summary>Points at the upgrade button until the first level was bought.</summary>
    IEnumerator<Wait?> ShowTutorialHandForUpgradeButton(Widget target)
    {
        showFirstUpgradeTutorialHand = true;
        yield return Wait.Seconds(HandDelay);
        // Not every rider has a level left that can be bought.
        yield return Wait.For(Run(TutorialHand.PointWhile(() => showFirstUpgradeTutorialHand, () => target)));
    }
}

/// <summary>The levels that one rider has gained here and that the server doesn't know of yet.</summary>
public sealed class UpgradeBuffer(Cyclist cyclist)
{
    static readonly HashSet<UpgradeBuffer> waiting = [];

    public static bool isAnyWaiting => waiting.Count > 0;

    public readonly Cyclist cyclist = cyclist;
    public Action? refused;

    public int level { get; private set; }
    public int power { get; private set; }
    public int costGold { get; private set; }
    public int costGems { get; private set; }

    public void Add(int levelIncrease, int powerIncrease, int cost, bool payWithGems) =>
        Add(levelIncrease, powerIncrease, payWithGems ? 0 : cost, payWithGems ? cost : 0);

    public void Add(int levelIncrease, int powerIncrease, int costGold, int costGems)
    {
        level += levelIncrease;
        power += powerIncrease;
        this.costGold += costGold;
        this.costGems += costGems;
        waiting.Add(this);
    }

    /// <summary>Sends all levels that still wait, before the session ends.</summary>
    public static Task SendAll() => Task.WhenAll([.. waiting.Select(static buffer => buffer.SendAndTell())]);

    public void SendAndForget() => SendAndTell().Forget();

    public async Task SendAndTell()
    {
        if (!await Send()) refused?.Invoke();
    }

    /// <summary>False when the server refused it. Levels that come meanwhile go with the next batch.</summary>
    public async Task<bool> Send()
    {
        waiting.Remove(this);
        if (level <= 0) return true;
        var (levels, powers, gold, gems) = (level, power, costGold, costGems);
        // The answer may come when the next session counts anew.
        var player = Player.instance;
        level = power = costGold = costGems = 0;
        try
        {
            await ServerApi.instance!.UpgradeCyclistLevelBatch(cyclist.id, levels, gold, gems);
            player.cyclist_upgrade_level += levels;
            return true;
        }
        catch (GraphQLException error)
        {
            Log.Error(
                $"Increase cyclist level in buffer. id_cyclist: {cyclist.id}, level increase: {levels}, cost gold: {gold}, cost "
                    + $"gems: {gems}");
            Log.Exception(new GraphQLExceptionTW(error, logErorrs: true));
            cyclist.level -= levels;
            cyclist.power -= powers;
            PlayerResources.Apply(new Transaction(gold: gold, gems: gems));
            return false;
        }
    }
}
