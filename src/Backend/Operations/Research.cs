/*
 * Raises the levels of bicycle research and sends out deliveries, both timed by an end that the
 * game proposes and RequireEnd checks. Groups and researches can be opened early with gems, which
 * leaves a record that the Require methods look for. TechStartUpgrading starts a research or, sent
 * again while it runs, speeds it up; TechUpgraded claims the level when the time is over.
 * Deliveries follow the same path, except that a speed-up still needs DeliveryFinished to hand out
 * the reward.
 */
namespace Backend;

/// <summary>Research on the bicycle, and deliveries.</summary>
partial class Operations
{
    TechTreeDef Tech(int id) => content.techById.GetValueOrDefault(id) ?? throw new Refusal("This research doesn't exist any more.");

    [Mutation]
    BaseResponse UnlockTechGroup(TechGroupType groupType, bool jumpPlayerLevel)
    {
        var group = content.techGroups.Find(group => group.type == groupType) ?? throw new Refusal("This part doesn't exist.");
        if (player.techGroups.Exists(record => record.type == groupType)) throw new Refusal(Keys.reward_already_claimed);
        if (user.tech_bike_count < group.requiresTechBikeCount) throw new Refusal(Keys.needs_tech_bikes);
        // Jumping skips the level alone; the count of tech bikes is still required above.
        if (!jumpPlayerLevel) RequireLevel(group.requiresPlayerLevel);
        Pay(ResourceType.gems, ResearchPrices.Unlock(group, user.level));
        // With this record, RequireOpenGroup returns before it looks at level, bikes or price.
        player.techGroups.Add(new() { type = groupType });
        return Done();
    }

    /// <summary>A group or a research that was paid for is open whatever it requires, but the one above it comes first.</summary>
    void RequireOpen(TechTreeDef tech)
    {
        RequireReached(tech);
        // A record comes from UnlockTech or from an earlier start. Either way the level was dealt
        // with then and isn't asked for again.
        if (player.techs.Exists(record => record.techTreeId == tech.id)) return;
        // A research with a gem price and no record must go through UnlockTech first, however high
        // the player's level.
        if (tech.unlock_cost_gems != null) throw new Refusal(Keys.this_feature_is_currently_anavailable);
        RequireLevel(tech.requires_player_level);
    }

    void RequireReached(TechTreeDef tech)
    {
        RequireOpenGroup(tech.tech_group_type);
        // The parent needs a finished level: one that was merely unlocked, or whose first upgrade
        // is still running, has a record but not yet a level above 0.
        if (tech.parentId is { } parent && !player.techs.Exists(record => record.techTreeId == parent && record.level > 0))
            throw new Refusal(Keys.you_must_upgrade_the_higher_tech_first);
        if (user.tech_bike_count < tech.requires_tech_bike_count) throw new Refusal(Keys.needs_tech_bikes);
    }

    void RequireOpenGroup(TechGroupType type)
    {
        if (player.techGroups.Exists(record => record.type == type)) return;
        // Relies on the content having a group for the type of each research; a missing one would
        // fail here with a null reference and not with a refusal.
        var group = content.techGroups.Find(group => group.type == type)!;
        if (group.unlockCostGems != null) throw new Refusal(Keys.this_feature_is_currently_anavailable);
        RequireLevel(group.requiresPlayerLevel);
        if (user.tech_bike_count < group.requiresTechBikeCount) throw new Refusal(Keys.needs_tech_bikes);
    }

    void RequireLevel(int level)
    {
        if (user.level < level) throw new Refusal(InWords(Keys.this_feature_unlock_level, ("{number}", level)));
    }

    [Mutation]
    BaseResponse UnlockTech(int idTech, bool jumpPlayerLevel)
    {
        var tech = Tech(idTech);
        if (player.techs.Exists(record => record.techTreeId == idTech)) throw new Refusal(Keys.reward_already_claimed);
        // RequireOpen would not do here, as it refuses a research that has a gem price and no
        // record yet, which is just what is being bought.
        RequireReached(tech);
        if (!jumpPlayerLevel) RequireLevel(tech.requires_player_level);
        Pay(ResourceType.gems, ResearchPrices.Unlock(tech, user.level));
        // Opens the research without raising it: FinishResearch is not called, so the first level
        // still has to be started and paid for.
        player.techs.Add(new() { techTreeId = idTech });
        return Done();
    }

    /// <summary>Without a time the level rises at once: so do research that takes none, and speeding up.</summary>
    [Mutation]
    BaseResponse TechStartUpgrading(int idTech, bool timedUpgrade, DateTime finishAt, int costGold, int costPoints, int costGems)
    {
        var tech = Tech(idTech);
        var record = player.techs.Find(record => record.techTreeId == idTech);
        // A set end means that an upgrade is running or waits to be claimed, so this call can just
        // be a speed-up. It finishes the level at once, and no claim follows.
        if (record?.upgradeFinishedAt is { } running)
        {
            if (timedUpgrade) throw new Refusal(Keys.already_under_way);
            // The gems sent may exceed the price but not fall below it. Three seconds are taken
            // off the remaining time, so 60 seconds left are priced as 57, which allows for the
            // call's delay.
            if (costGems < ResearchPrices.SpeedUp(game, running - now - tolerance)) throw new Refusal(PriceHasChanged);
            Pay(ResourceType.gems, costGems);
            FinishResearch(record);
            return Done();
        }
        RequireOpen(tech);
        if ((record?.level ?? 0) >= Research.MaxLevel(tech, user.tech_bike_count))
            throw new Refusal(Keys.max_upgrade_level_reached);
        var (currency, price) = ResearchPrices.Level(tech, user.level_techtree, content.techtreeUpgrades);
        // Just the amount in the research's own currency is compared. If it costs 200 gold,
        // costGold must be exactly 200 and costPoints is ignored.
        if (costGems != 0 || (currency == ResourceType.gold ? costGold : costPoints) != price) throw new Refusal(PriceHasChanged);
        var duration = ResearchPrices.Duration(tech, user.level_techtree, content.techtreeUpgrades,
            Benefit(ClubBenefitEffectType.GENIUS_SCIENTIST));
        // The game must agree with the content on whether this research takes time, as that
        // decides below between waiting and an instant level.
        if (timedUpgrade != tech.cost_time.HasValue) throw new Refusal(Keys.unknown_error);
        if (duration > TimeSpan.Zero)
            RequireEnd(finishAt, duration, ResearchPrices.Duration(tech, user.level_techtree, content.techtreeUpgrades, null));
        // Counts the researches allowed beside the first. With 0, one running research blocks a
        // new one; with 1, a second may start and a third may not. Those whose end has passed take
        // no place, even unclaimed.
        var further = Research.BuildingTotal(UpgradeTechtreeType.SIMULTANEOUS_RESEARCH, user.level_techtree, content.techtreeUpgrades);
        if (timedUpgrade && player.techs.Count(other => other.upgradeFinishedAt > now) > further)
            throw new Refusal(Keys.upgrade_your_techtree_to_research_more_technologies_at_the_same_time);
        Pay(currency, price);
        // Created after payment for a research that was never opened, and kept in the variable for
        // the lines below.
        if (record == null) player.techs.Add(record = new() { techTreeId = idTech });
        if (timedUpgrade) record.upgradeFinishedAt = finishAt;
        else FinishResearch(record);
        return Done();
    }

    [Mutation]
    BaseResponse TechUpgraded(int idTech)
    {
        var record = player.techs.Find(record => record.techTreeId == idTech);
        // An idle research has no end, and HasPassed is false for null, so it can't be claimed.
        if (record == null || !HasPassed(record.upgradeFinishedAt)) throw new Refusal(Keys.not_finished_yet);
        FinishResearch(record);
        return Done();
    }

    /// <summary>
    /// Shared by instant research, speed-ups and claims. Clearing the end stops a second claim for
    /// the same level and lets the next upgrade start.
    /// </summary>
    void FinishResearch(TechTreeRecordDb record)
    {
        record.level++;
        record.upgradeFinishedAt = null;
        Count(AchievementType.techer);
    }

    [Mutation]
    BaseResponse DeliveryStart(int idDelivery, DateTime finishAt, int costGold, int costGems)
    {
        var def = content.deliveries.Find(def => def.id == idDelivery) ?? throw new Refusal("This delivery doesn't exist any more.");
        // The record lives from start to claim, so the same delivery can't run twice: a second
        // start is taken as a speed-up.
        if (player.deliveries.Find(record => record.deliveryId == idDelivery) is { } running)
        {
            if (costGems < DeliveryRules.SpeedUp(game, running.finishedAt - now - tolerance)) throw new Refusal(PriceHasChanged);
            Pay(ResourceType.gems, costGems);
            // The record stays, with an end that has passed, so that DeliveryFinished can pay out
            // the reward.
            running.finishedAt = now;
            return Done();
        }
        RequireLevel(def.requiresPlayerLevel);
        // A truck is busy until its delivery arrives, not until the reward is collected.
        if (player.deliveries.Count(other => !HasPassed(other.finishedAt))
            >= DeliveryRules.Trucks(Benefit(ClubBenefitEffectType.EXTRA_DELIVERY)))
            throw new Refusal(Keys.not_free_delivery_truck);
        if (costGold != def.costGold || costGems != 0) throw new Refusal(PriceHasChanged);
        var duration = TimeSpan.FromSeconds(def.costTimeSeconds);
        // Both limits are the same because the club's help adds trucks and doesn't shorten the
        // trip.
        RequireEnd(finishAt, duration, duration);
        Pay(ResourceType.gold, costGold);
        player.deliveries.Add(new() { deliveryId = idDelivery, finishedAt = finishAt });
        Count(AchievementType.the_courier);
        return Done();
    }

    /// <summary>Random merge items are drawn by the game, and come with its board.</summary>
    [Mutation]
    BaseResponse DeliveryFinished(int idDelivery)
    {
        var record = player.deliveries.Find(record => record.deliveryId == idDelivery);
        if (record == null || !HasPassed(record.finishedAt)) throw new Refusal(Keys.not_finished_yet);
        // Removed before the reward is given, so it can't be claimed twice and the delivery can be
        // started again.
        player.deliveries.Remove(record);
        // A delivery that has left the content since its start is cleared away without a reward,
        // so its record doesn't remain for ever.
        if (content.deliveries.Find(def => def.id == idDelivery) is not { } def) return Done();
        if (def.reward_type == ResourceType.merge_item_random) player.owedMergeItems += def.rewardAmount;
        else Give(Item(def.reward_type, def.rewardAmount));
        return Done();
    }
}
