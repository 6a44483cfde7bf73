/*
 * Holds the places of the duel team, fills them from the saved riders and sells further ones.
 * Build makes the places, Init opens, fills or locks them, and a tap on a locked one leads through
 * UnlockSlot to the server. A place is known by its index in `slots`, and those below
 * normalSlotsCount + unlocked are open; the count itself lives in Player. The screen calls Lay to
 * switch between one scrolling row and a grid, and hears of changed power through the event that
 * UpdatePower raises.
 */
namespace Game;

/// <summary>
/// The riders who race in contests. The first five places are everybody's, the further ones are bought one after the other.
/// </summary>
public sealed partial class PvpTeam : Team
{
    public const int normalSlotsCount = 5;
    const int UnlockedTextSize = 60;
    const float RowGap = 26;
    /// <summary>The height of two rows of places.</summary>
    public const float WideHeight = 2 * PvpCyclistCardUI.Height + RowGap;

    public FeatureAvailability? bonusSlotsBuyAvailability = LocalDefs.instance.pvpSlotsAvailability;
    public SmoothScrollToItem teamPanelScroller;
    readonly Group buttons = new();

    static PvpDef def => Defs.game.pvp;
    /// <summary>
    /// The longer price list decides: three gold prices and two gem prices make three places.
    /// </summary>
    static int bonusSlots => Math.Max(def.pvp_bonus_slot_prices_gold.Count, def.pvp_bonus_slot_prices_gems.Count);
    static int unlocked => Player.instance.pvp_bonus_slots_unlocked;

    public void Init()
    {
        // Bonus places are hidden only by a definite false; without an availability they are
        // shown.
        var (riders, shown) =
            (LoadTeam(), bonusSlotsBuyAvailability?.isAvailable == false ? normalSlotsCount : normalSlotsCount + bonusSlots);
        for (var i = 0; i < slots.Count; i++)
        {
            var slot = slots[i];
            slot.active = i < shown;
            if (!slot.active) continue;
            // With two places bought, indexes 0 to 6 are open and 7 is the first locked one. A
            // rider saved at a locked index isn't placed.
            if (i >= normalSlotsCount + unlocked) slot.InitLocked(i, false);
            else if (riders.ElementAtOrDefault(i) is { } rider) PlaceRider(slot, i, rider);
            else slot.Init(i);
        }
        ShowPrice();
        SetFilled();
    }

    /// <summary>The saved riders by their places. One who has left since leaves his place empty.</summary>
    public static List<Cyclist?> LoadTeam()
    {
        var team = Cyclists.instance.GetCurrentTeam();
        // Keep writes 0 for an empty place, and an id that isn't found gives null, so the others
        // keep their index. Without saved ids the list is empty, which Init reads as no riders at
        // all.
        return PvpLocalStorage.instance?.pvpTeamIds?.ConvertAll(id => team.Find(rider => rider.id == id)) ?? [];
    }

    protected override void Keep(List<Cyclist?> riders) =>
        PvpLocalStorage.instance?.pvpTeamIds = riders.ConvertAll(static rider => rider?.id ?? 0);

    /// <summary>
    /// The event is raised only when the total differs, so swapping riders without an effect on it
    /// stays quiet. Empty places are passed on here, unlike in the screen's list of riders.
    /// </summary>
    public override void UpdatePower()
    {
        var before = teamPower;
        teamPower = RaceStarter.GetPowerBudget(GetTeam(removeEmptyPositions: false), GameMode.PvP).team;
        if (before != teamPower) InvokePowerUpdated();
    }

    public override void HandleTeamSlotClick(TeamSlot slot)
    {
        if (slot.isUnlocked) base.HandleTeamSlotClick(slot);
        else UnlockSlot().Forget();
    }

    /// <summary>The next place to buy comes into sight, once those that there are have been filled.</summary>
    public void ScrollToFirstLockedBonusSlot()
    {
        if (!HasFreeSlot && bonusSlotsBuyAvailability?.isAvailable != false && bonusSlots != unlocked)
            teamPanelScroller.AnimateToItem(slots[Math.Min(bonusSlots + normalSlotsCount - 1, unlocked + normalSlotsCount)].rectTransform,
                strategy: SmoothScrollToItem.Strategy.LeastEnergy);
    }

    async Task UnlockSlot()
    {
        // Kept for the whole purchase, so that price and log speak of the same place even after
        // the waits.
        var next = unlocked;
        // A gold price is required for the place; a missing gem price falls back to the default
        // below.
        if (next >= def.pvp_bonus_slot_prices_gold.Count)
        {
            Log.Error("There are more locked pvp slots than there are prices to unlock them!");
            return;
        }
        if (await SlotPrice.Agree(def.pvp_bonus_slot_prices_gold[next],
            def.pvp_bonus_slot_prices_gems.ElementAtOrDefault(next)) is not { } price) return;
        var bought = await buttons.Ask(() => ServerApi.instance!.BuyBonusPvpSlot(price.type), _ =>
        {
            Log.Error($"Unlocking pvp slot {next + 1}, paying with gems: {price.type == ResourceType.gems}");
            Dialog.ShowAlert(Keys.Error, Keys.Upgrade_failed, Keys.Cancel).Forget();
        });
        // Nothing has been booked up to here, so a failed purchase leaves the player's resources
        // and places as they were.
        if (bought == null) return;
        // Cost and count come from the answer and are booked before the check below, so they hold
        // even if the panel has closed meanwhile.
        PlayerResources.Apply(new Transaction([bought.resource]), asCost: true);
        Player.instance.pvp_bonus_slots_unlocked = bought.slotsUnlocked;
        if (!this.Exists()) return;
        // Riders who have a place already keep it.
        for (var i = 0; i < slots.Count && i < normalSlotsCount + unlocked; i++)
        {
            // `unlocked` already gives the new count here, so every locked place below it is
            // opened, should it have risen by more than one.
            if (slots[i].state != TeamSlot.State.Locked) continue;
            slots[i].Init(i);
            slots[i].SetCyclistCard(null);
        }
        ShowPrice();
        FloatingText.Show(Keys.Slot_unlocked, UnlockedTextSize, new(0, 300, 0), ScreenManager.instance!.transform,
            AudioLibrary.unlockedSound);
    }

    /// <summary>Only the next place can be bought.</summary>
    void ShowPrice()
    {
        var next = normalSlotsCount + unlocked;
        for (var i = normalSlotsCount; i < slots.Count; i++) slots[i].ShowUnlock(i == next);
        // Once all places are bought, next lies behind the last slot and there is no price to
        // show.
        if (next < slots.Count && unlocked < def.pvp_bonus_slot_prices_gold.Count)
            slots[next].unlockButton.text = SlotPrice.Short(def.pvp_bonus_slot_prices_gold[unlocked]);
    }

    void Build()
    {
        cyclistCardPrefab = PvpCyclistCardUI.card;
        teamPanelScroller = Kit.HorizontalList(out var row);
        // Levels and jerseys stand over the edges of their cards.
        teamPanelScroller.Get<ScrollView>()!.mask.insets = new(-2000, -30, -2000, -40);
        // Without loaded definitions just the five normal places are made, since the prices that
        // bonusSlots counts can't be read yet.
        for (var i = 0; i < normalSlotsCount + (Defs.isInitialized && Defs.game?.pvp != null ? bonusSlots : 0); i++)
        {
            var slot = Template.Make<TeamSlot>().Sized(PvpCyclistCardUI.Width, PvpCyclistCardUI.Height);
            slot.name = $"TeamSlot_{i}";
            slots.Add(slot);
            row.Add(slot);
        }
        Add(buttons, teamPanelScroller.Get<ScrollView>()!.Fill());
        Lay(inRows: false);
    }

    /// <summary>All places in a row that scrolls, or the bought ones below everybody's.</summary>
    public void Lay(bool inRows)
    {
        var places = teamPanelScroller.Get<ScrollView>()!.content.sceneObject;
        // Grid and Row are both layout groups, so the old one has to go before the other is
        // attached. That lets Lay be called again on each change of the window.
        places.Get<LayoutGroup>()?.DestroyComponent();
        places.Attach<LayoutGroup>(inRows
            ? new Grid { columns = normalSlotsCount, cell = new(PvpCyclistCardUI.Width, PvpCyclistCardUI.Height), gap = new(RowGap),
                padding = new(28, 0, 28, 0) }
            : new Row { gap = 14, padding = new(28, 0, 28, 0) });
    }
}
