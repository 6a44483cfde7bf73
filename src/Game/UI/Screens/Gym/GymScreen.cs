namespace Game;

/// <summary>
/// Everybody who rides for the player, in the order that he likes, and the places that are still free. A press on a rider leads to his
/// own screen.
/// </summary>
public sealed partial class GymScreen : UIScreen
{
    const int WordSize = 60, GemsSpentForOffer = 1000, LastShiningLevel = 4;
    const float ShineDelay = 3;
    /// <summary>Until this level of the player the building stays as it is.</summary>
    const int UpgradeFromPlayerLevel = 7;

    /// <summary>How far the list was scrolled when the player left: 1 at the top.</summary>
    static float scrolledPosition = 1;

    readonly Group inputGroup = new();
    List<Cyclist> team = [];
    bool canBuyPlace;
    GymHintSystem.HintRequest? hint;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Gym);
    public static void Open(Cyclist rider) => ScreenManager.instance?.ActivateScreen(ScreenType.Gym, (PayloadKeys.FOCUS_ON, rider.id));

    static Player player => Player.instance;
    static int level => player.level_gym;

    public override void Init(Intent intent)
    {
        base.Init(intent);
        gymLevelChanger.SetNumber(level);
        upgradeButton.building = nextLevel.building = Building.Of(ScreenType.Gym);
        ShowOrder();
        ShowTeam();
        var (owner, riders) = (player, Cyclists.instance);
        Follow(() => owner.resourcesChanged += UpdateTexts, () => owner.resourcesChanged -= UpdateTexts);
        Follow(() => riders.hired += ShowNewcomer, () => riders.hired -= ShowNewcomer);
        if (player.level < UpgradeFromPlayerLevel) upgradeButton.SetLocked(true);
        else ShineUpgradeButton();
        if (intent.GetExtra(PayloadKeys.FOCUS_ON, 0) is > 0 and var focused) FocusCyclist(focused);
        else if (intent.HasFlags(IntentFlags.LaunchedFromHistory)) Run(Restore());
        else if (hint != null) FocusCyclist(hint.cyclist.id);
    }

    protected override void OnDestroyed() => scrolledPosition = list.scroll.verticalNormalizedPosition;

    /// <summary>In the order of the screen.</summary>
    public IReadOnlyList<Cyclist> cyclists => team;

    /// <summary>The card of a rider; null while it is scrolled far away.</summary>
    public GymCyclistEntry? GetEntry(Cyclist rider) =>
        list.sceneObject.FindAll<GymCyclistEntry>().FirstOrDefault(entry => entry.cyclist == rider);

    /// <summary>Brings a rider into sight.</summary>
    public void FocusCyclist(int id) => Run(Focus(id));

    /// <summary>The list can only be scrolled once it is laid out.</summary>
    IEnumerator<Wait?> Focus(int id)
    {
        yield return null;
        if (team.FindIndex(rider => rider.id == id) is >= 0 and var index) list.GoTo(index / columns);
    }

    IEnumerator<Wait?> Restore()
    {
        yield return null;
        list.scroll.verticalNormalizedPosition = scrolledPosition;
    }

    void ShowNewcomer(Cyclist rider) => ShowTeam();

    void ShowTeam()
    {
        team = CrewOrders.Sort(Cyclists.instance.GetCurrentTeam(), CrewOrders.current);
        var capacity = player.maxCyclistCount;
        canBuyPlace = IsExtraSlotOfferAvailable(team.Count, capacity);
        UpdateTexts();
        pageFigure.Show(team.MaxBy(static rider => rider.power), named: true);
        // Whoever was sent to a certain rider looks at him, not at a hint.
        hint = intent.GetExtra(PayloadKeys.FOCUS_ON, 0) > 0 ? null : GymHintSystem.GetHint(team);
        FillList(Math.Max(team.Count, capacity) + (canBuyPlace ? 1 : 0));
    }

    /// <summary>For a full team whose owner has bought things before.</summary>
    static bool IsExtraSlotOfferAvailable(int teamCount, int capacity) => teamCount >= capacity
        && player.spend_resource_gems > GemsSpentForOffer && player.extra_gym_slots < Defs.game.extra_gym_slot_limit;

    void UpdateTexts(ResourceType type, int change) => UpdateTexts();

    void UpdateTexts()
    {
        var (count, capacity) = (team.Count, player.maxCyclistCount);
        cyclistPoolValueText.text = count >= 10 && capacity > 9 ? $"{count}/{capacity}" : $"{count} / {capacity}";
        foreach (var entry in list.sceneObject.FindAll<GymCyclistEntry>()) entry.UpdateTexts();
    }

    void Choose(CrewOrder order)
    {
        if (CrewOrders.current == order) return;
        CrewOrders.current = order;
        ShowOrder();
        ShowTeam();
        list.GoTo(0);
    }

    /// <summary>The next level adds something that is missing, and can be paid.</summary>
    void ShineUpgradeButton()
    {
        if (level <= LastShiningLevel && Building.Of(ScreenType.Gym).next is { } next && player.gold >= next.costGold
            && player.maxCyclistCount - team.Count <= 1)
            upgradeButton.Shine(ShineDelay);
    }

    public void OnClickUpgradeGym() => (upgradeButton.locked ? Building.ExplainLevel(UpgradeFromPlayerLevel) : UpgradeGym()).Forget();

    async Task UpgradeGym()
    {
        if (!await Building.Of(ScreenType.Gym).Upgrade(inputGroup) || !this.Exists()) return;
        gymLevelChanger.ChangeSingleSlow(level);
        ShowTeam();
        FloatingText.ShowUpgraded(Keys.Gym_upgraded, WordSize, new(0, 600, 0), transform);
    }

    void OnClickBuyExtraSlot() => BuyExtraSlot().Forget();

    async Task BuyExtraSlot()
    {
        var price = RiderPrices.ExtraPlace(player.extra_gym_slots);
        if (!await ResourcesHandler.CheckEnoughResources(price, ResourceType.gems)) return;
        if (!await ConfirmSpendDialog.Show(ResourceType.gems, price, Keys.Extra_slot, Keys.And_buy_an_extra_slot)) return;
        if (await inputGroup.Ask(static () => ServerApi.instance!.BuyExtraGymSlot()) == null) return;
        PlayerResources.Apply(new Transaction(ResourceType.gems, price), asCost: true);
        player.extra_gym_slots++;
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.unlockedSound);
        if (this.Exists()) ShowTeam();
    }
}
