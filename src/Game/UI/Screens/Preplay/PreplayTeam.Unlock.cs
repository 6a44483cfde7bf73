/*
 * Sells the next locked place of the team by raising the roadmap's level. UnlockSlot leads:
 * UpgradeRoadmap picks the level with NextLevel, has the player agree to a price, lets Send ask
 * the server and books the cost once an answer has come. UpdateLockState then opens what the new
 * level allows and tells listeners through placeOpened. The new level has to stand in
 * Player.instance before that, since IsOpen and ShowPrices read it from there.
 */
namespace Game;

/// <summary>Buying the next place in the team: a higher level of the roadmap.</summary>
partial class PreplayTeam
{
    public event Action? placeOpened;

    /// <summary>One purchase at a time.</summary>
    public async Task UnlockSlot()
    {
        if (isUnlocking) return;
        isUnlocking = true;
        try
        {
            if (!await UpgradeRoadmap()) return;
            Player.instance.city_upgrade++;
            // The team may be gone after the awaits. The purchase is already kept in the player,
            // so just the display is skipped.
            if (!this.Exists()) return;
            UpdateLockState();
            FloatingText.Show(Keys.slot_unlocked.Translate(), UnlockedTextSize, new(0, 600, 0), ScreenManager.instance!.transform,
                AudioLibrary.unlockedSound);
        }
        finally
        {
            isUnlocking = false;
        }
    }

    /// <summary>Raises the roadmap's level. True once it is higher, and paid.</summary>
    async Task<bool> UpgradeRoadmap()
    {
        var (target, leap) = NextLevel();
        if (FindUpgrade(target) is not { } upgrade)
        {
            Log.Error($"Upgrade roadmap to level: {target}, nextLevel: {roadmapLevel + 1}, first lock req: {leap}");
            await Dialog.Show(Keys.max_level.Translate(), Keys.max_upgrade_level_reached.Translate());
            return false;
        }
        if (await SlotPrice.Agree(upgrade.costGold, upgrade.costGems) is not { } price) return false;
        var (type, cost) = (price.type, price.amount);
        var withGems = type == ResourceType.gems;
        if (await Send(withGems, leap) is not { } reached) return false;
        // Booked after the server's answer, so a failed request takes nothing from the player
        // here.
        PlayerResources.Apply(new Transaction(type, cost), asCost: true);
        // A level other than the expected one is reported but still taken over: the server's
        // number wins.
        if (reached != target)
            Log.Exception(
                new InvalidOperationException($"Roadmap is upgraded to level {reached} on BE, but client expected level {target}"));
        Player.instance.level_roadmap = reached;
        return true;
    }

    /// <summary>The level that opens the next place, and that level again where it lies more than one above the present one.</summary>
    (int target, int leap) NextLevel()
    {
        var next = roadmapLevel + 1;
        // Find gives 0 if no place needs a higher level. At level 3 a next place that needs 6
        // gives (6, 6), one that needs 4 gives (4, 0), and none at all gives (4, 0) as well.
        var required = track.GetSlotRequiredLevels().Find(level => level >= next);
        return (Math.Max(next, required), required > next ? required : 0);
    }

    async Task<int?> Send(bool withGems, int leap)
    {
        // The locked panels take no input while the request runs; the finally block lifts that on
        // success and failure alike.
        foreach (var slot in slots) slot.SetLockedPanelInteractability(false);
        try
        {
            return (await LoadingBar.Show(ServerApi.instance!.UpgradeRoadmapAuthorized(withGems, leap)))?.level;
        }
        catch (Exception error)
        {
            Log.Error($"Upgrade roadmap. Current level: {roadmapLevel}, gems: {withGems}");
            // When Tell returns true, the alert below is left out.
            if (ConnectionLost.Tell(error)) return null;
            Log.Exception(error is GraphQLException refusal ? new GraphQLExceptionTW(refusal, logErorrs: true) : error);
            Dialog.ShowAlert(Keys.error.Translate(), Keys.upgrade_failed.Translate(), Keys.cancel.Translate()).Forget();
            return null;
        }
        finally
        {
            foreach (var slot in slots) slot.SetLockedPanelInteractability(true);
        }
    }

    void UpdateLockState()
    {
        var levels = track.GetSlotRequiredLevels();
        for (var i = 0; i < slots.Count; i++)
        {
            // The state is tested first, so levels is read just for locked places. Several can
            // open at once if they need the same level.
            if (slots[i].state != TeamSlot.State.Locked || !IsOpen(levels[i])) continue;
            slots[i].Init(i);
            slots[i].SetCyclistCard(null);
        }
        ShowPrices();
        UpdatePower();
        placeOpened?.Invoke();
    }

    /// <summary>Only the next one can be bought.</summary>
    void ShowPrices()
    {
        // FindIndex gives -1 if no place needs more, and then no i matches it. The list may also
        // be longer than slots, hence the upper bound below.
        var first = track.GetSlotRequiredLevels().FindIndex(level => level > roadmapLevel);
        for (var i = 0; i < slots.Count; i++) slots[i].ShowUnlock(i == first);
        if (first >= 0 && first < slots.Count)
            slots[first].unlockButton.text = SlotPrice.Short(FindUpgrade(NextLevel().target)?.costGold ?? 0);
    }
}
