/*
 * Turns a press on a technology into the one action that its state allows. The paid actions keep
 * one order: ask the player, check the resources, wait for the server, and only then charge him
 * and change the local record. UnlockNodeAsync adds the record that lifts a lock, UpgradeNodeAsync
 * starts a research, and Speedup and Claim end a timed one. Untimed research, speed-up and claim
 * all meet in IncreaseLevel, the one place where the level rises.
 */
namespace Game;

/// <summary>What a press on a technology does: open it, research it, end that at once, or take what was found out.</summary>
partial class Node
{
    public const int WordSize = 90;
    const int InterstitialTimeout = 5000;

    string label => definition.label;
    /// <summary>The effect of each level, as a sentence.</summary>
    public string description => SkillHelper.GetFormattedDescription(definition.skill_type, definition.value, definition.value2) ?? "";
    Group inputGroup => uiManager.inputGroup;

    /// <summary>
    /// Claim is the default case, so a state added to the enum would end up there until it gets a
    /// line of its own.
    /// </summary>
    public void OnClick()
    {
        var answer = state switch
        {
            State.Unavailable => OfferJump(),
            State.Locked => OfferUnlock(),
            State.NotUpgradable => ShowUpgradeHigherTechHint(),
            State.UpgradableIdle => UpgradeNodeAsync(),
            State.Max => UpgradeTechDialog.ShowMaxed(this),
            State.Upgrading => Speedup(),
            _ => Claim(),
        };
        answer.Forget();
    }

    static Task ShowUpgradeHigherTechHint() => Dialog.Show("", Keys.You_must_upgrade_the_higher_tech_first);

    async Task OfferJump()
    {
        // A technology can also be unavailable for lack of bikes or because the one above it is
        // closed. With the level reached there is nothing to sell, and the press does nothing.
        if (player.level >= definition.requires_player_level) return;
        // Checked before any price is named, since a technology below an unresearched one couldn't
        // be upgraded even after paying.
        if (IsParentAtZeroLevel)
        {
            await ShowUpgradeHigherTechHint();
            return;
        }
        var price = ResearchPrices.Unlock(definition, player.level);
        if (await UnlockQuestions.AskToJump(label, definition.requires_player_level, price))
            await UnlockNodeAsync(price, jumpPlayerLevel: true);
    }

    async Task OfferUnlock()
    {
        if (IsParentAtZeroLevel)
        {
            await ShowUpgradeHigherTechHint();
            return;
        }
        var price = definition.unlock_cost_gems ?? 0;
        var text = Keys.Unlock_numberx_new_tech.Translate(("{number}", $"{definition.level_cap_soft}"));
        var button = $"{Keys.Unlock} {price:N0}{ResourceType.gems.Glyph()}";
        if (await Dialog.ShowFull(label, text, description, button, null, ButtonStyle.Purple) == DialogButton.First)
            await UnlockNodeAsync(price, jumpPlayerLevel: false);
    }

    async Task UnlockNodeAsync(int price, bool jumpPlayerLevel)
    {
        if (price >= 1)
        {
            if (!await ResourcesHandler.CheckEnoughResources(price, ResourceType.gems)) return;
            if (await inputGroup.Ask(() => ServerApi.instance!.UnlockTechTreeNodeAuthorized(definition.id, jumpPlayerLevel)) == null)
                return;
            PlayerResources.Apply(new Transaction(ResourceType.gems, price), asCost: true);
        }
        // Only the shared list is changed here. The node's own field is filled by its next
        // RefreshState, which searches that list, so an unlock isn't lost when the node is no
        // longer shown.
        Techtree.instance!.techTreeRecordDbs.Add(new() { techTreeId = definition.id });
        if (IsActive)
        {
            RefreshState();
            Say(Keys.Unlocked, AudioLibrary.unlockedSound);
        }
        unlocked?.Invoke(this);
    }

    async Task UpgradeNodeAsync()
    {
        var (building, upgrades) = (player.level_techtree, UpgradeDefs.techtree);
        var (currency, price) = ResearchPrices.Level(definition, building, upgrades);
        TimeSpan duration;
        // The club's help may end while he thinks about it.
        do
        {
            // The duration is taken before the dialog and compared after it. If he agreed to 60
            // minutes and it is 80 by then, the dialog opens again with 80, so the finish time
            // below rests on a duration that he has accepted.
            duration = Duration();
            if (!await UpgradeTechDialog.AskToResearch(this, price, currency, duration)) return;
        }
        while (duration != Duration());
        // Permission is asked only once the player has agreed, and the resources are checked only
        // once it is given.
        if (!await checkUpgradePermission(this) || !await ResourcesHandler.CheckEnoughResources(price, currency)) return;
        // Exactly as long as the screen has said, from now on.
        var finishTime = duration > TimeSpan.Zero ? ServerTime.UtcNow + duration : DateTime.MinValue;
        // Depends on the definition, not on the duration. A timed research whose duration is zero
        // gets DateTime.MinValue as its end, which has already passed, so its state becomes Claim
        // at once.
        var isTimed = definition.cost_time != null;
        awaitingUpgradeResponse = true;
        var answer = await inputGroup.Ask(
            () => ServerApi.instance!.SendTechStartUpgradeAuthorized(definition.id, isTimed, finishTime, price, currency));
        // Reset before the answer is examined, so that a null answer leaves it false as well.
        awaitingUpgradeResponse = false;
        if (answer == null) return;
        PlayerResources.Apply(new Transaction(currency, price), asCost: true);
        // A technology without an unlock price can be researched before it has a record; the first
        // research creates it.
        if (record == null) Techtree.instance!.techTreeRecordDbs.Add(record = new() { techTreeId = definition.id });
        if (!isTimed)
        {
            IncreaseLevel(record);
            return;
        }
        record.upgradeFinishedAt = finishTime;
        var running = timekeeper.SetTimer(definition.id, finishTime);
        if (!IsActive) return;
        // The refresh makes the chip for the time, and Watch then writes the new timer's time into
        // it, over what an earlier timer may have left.
        RefreshState();
        Watch(running);
    }

    async Task Speedup()
    {
        if (timer?.finishTime == null)
        {
            Log.Error("Can't speed up research. Timer is null.");
            return;
        }
        if (!await UpgradeTechDialog.AskToSpeedUp(this, GetSpeedupCost(timer.remainingTime), timer)) return;
        // The research may have ended while the question was open.
        var price = GetSpeedupCost(timer.remainingTime);
        // This is the price for the time left now, not the one in the dialog. At zero or below
        // nothing is paid and the level isn't raised here.
        if (price <= 0 || !await ResourcesHandler.CheckEnoughResources(price, ResourceType.gems)) return;
        // The same request as for starting a research, but untimed and paid in gems.
        if (await inputGroup.Ask(() => ServerApi.instance!.SendTechStartUpgradeAuthorized(definition.id, false, DateTime.MinValue, price,
            ResourceType.gems)) == null) return;
        PlayerResources.Apply(new Transaction(ResourceType.gems, price), asCost: true);
        IncreaseLevel(record!);
    }

    TimeSpan Duration() => ResearchPrices.Duration(definition, player.level_techtree, UpgradeDefs.techtree,
        ClubRules.ActiveBenefit(player.club, ClubBenefitEffectType.GENIUS_SCIENTIST, ServerTime.UtcNow));

    static int GetSpeedupCost(TimeSpan remaining) => ResearchPrices.SpeedUp(Defs.game, remaining);

    async Task Claim()
    {
        // The negated <= also catches null: without a record or a finish time the comparison is
        // false and the method ends here. A plain > would be false for null too and let it pass.
        if (!(record?.upgradeFinishedAt <= ServerTime.UtcNow))
        {
            Log.Error($"Can't claim. The finish time is '{record?.upgradeFinishedAt}' and current time is: {ServerTime.UtcNow}");
            return;
        }
        var isClaimed = await inputGroup.Locked(async () =>
        {
            await AdsHandler.instance.PlayInterstitialAd("Interstitial", InterstitialTimeout).ShowLoadingBar();
            await ServerApi.instance!.SendTechUpgradedAuthorized(definition.id);
        });
        if (isClaimed) IncreaseLevel(record);
    }

    /// <summary>
    /// The finish time must be cleared before the refresh, or GetState would still answer Upgrading
    /// or Claim. The level rises before levelChanged is raised, because the technologies below
    /// refresh on that event and read it: going from 0 to 1 frees them from NotUpgradable.
    /// </summary>
    void IncreaseLevel(TechTreeRecordDb researched)
    {
        researched.upgradeFinishedAt = null;
        researched.level++;
        timekeeper.SetTimer(definition.id, null);
        player.techs_researched++;
        // Record, timer and the player's count are already changed, so a hidden node skips only
        // the events and the display.
        if (!IsActive) return;
        levelChanged?.Invoke(this);
        Say(Keys.Research_finished, AudioLibrary.researched);
        RefreshState();
    }

    static void Say(string word, SoundClip sound) =>
        FloatingText.Show(word, WordSize, default, ScreenManager.instance!.currentScreen!.transform, sound);
}
