/*
 * Makes riders stronger through levels, tiers, a higher tier limit and training, and holds the
 * time checks that research and deliveries use as well. Timed work has two calls: a start that
 * stores the end on the rider, and a claim that HasPassed lets through, which applies the gain and
 * clears the end. Prices and ends sent by the game are compared with the server's own before Pay.
 * Power is a stored sum, so whatever raises a level, a tier or training points must add its share
 * to it.
 */
namespace Backend;

/// <summary>
/// Levels, tiers and training. A speed-up is the start sent again, with the present moment as its end and a price in gems.
/// </summary>
partial class Operations
{
    /// <summary>A claim can follow its speed-up within the same second.</summary>
    static readonly TimeSpan tolerance = TimeSpan.FromSeconds(3);
    const string PriceHasChanged = Keys.price_has_changed;

    /// <summary>
    /// False for null, so work that was never started doesn't count as done. At 12:00:00 an end of
    /// 12:00:02 has passed and one of 12:00:04 has not.
    /// </summary>
    bool HasPassed(DateTime? finish) => finish <= now + tolerance;

    /// <summary>
    /// The game says when something will be done. Where the machine's clock has just been moved, that could be in some years.
    /// </summary>
    /// <param name="most">Without the club's help, of which the game may not know yet.</param>
    void RequireEnd(DateTime finish, TimeSpan duration, TimeSpan most)
    {
        // Allows 15 seconds too early and 60 too late. With a duration of 3000 seconds and a most
        // of 3600, ends from 2985 to 3660 seconds ahead are accepted.
        if (finish < now + duration - tolerance * 5 || finish > now + most + tolerance * 20) throw new Refusal(PriceHasChanged);
    }

    [Mutation]
    BaseResponse UpgradeCyclistLevelBatch(int id, int levelsIncrement, int costGold, int costGems)
    {
        // The game sends levels some seconds late: meanwhile he may have become a trainer.
        var rider = user.cyclists.Find(rider => rider.id == id && IsTrainer(rider)) ?? Member(id);
        // The whole batch must fit: at level 18 of 20, two levels pass and three are refused.
        if (levelsIncrement < 1 || rider.level + levelsIncrement > CyclistRules.MaxLevel(rider.tier))
            throw new Refusal(Keys.max_level_already_reached);
        // Depends on gym and tier but not on the rider's level, so one price holds for each level
        // in the batch.
        var price = CyclistRules.LevelCost(game, user.level_gym, rider.tier);
        // Levels that the gold doesn't cover are owed in gems: 5 levels at 100 with 300 gold leave
        // 2. The lower limit of 1 avoids a division by zero.
        var forGems = levelsIncrement - costGold / Math.Max(1, price);
        // Batches of several steps round their gems more often.
        if (forGems > 0 && costGems < Math.Max(1, RiderPrices.LevelGems(forGems, price) - levelsIncrement))
            throw new Refusal(PriceHasChanged);
        Pay(Item(ResourceType.gold, costGold), Item(ResourceType.gems, costGems));
        rider.level += levelsIncrement;
        rider.power += levelsIncrement * game.cyclist_power_per_level;
        Count(AchievementType.cyclist_upgrade_level, levelsIncrement);
        return Done();
    }

    [Mutation]
    BaseResponse UpgradeCyclistTier(int id, int upgradeCost, bool payGems, List<int> skillPowerIncrements)
    {
        var rider = Member(id);
        if (rider.tier >= rider.max_tier)
            throw new Refusal(Keys.error_cyclist_max_tier_reached, ErrorCode.CYCLIST_MAX_TIER_REACHED);
        if (rider.level < CyclistRules.MaxLevel(rider.tier))
            throw new Refusal(Keys.error_cyclist_max_level_not_reached, ErrorCode.CYCLIST_MAX_LEVEL_NOT_REACHED);
        // Priced by the tier he moves up to, so this must be worked out before tier is raised.
        var cost = payGems ? RiderPrices.TierGems(game, rider.tier + 1) : RiderPrices.TierUpgraders(rider.tier + 1);
        if (upgradeCost != cost) throw new Refusal(PriceHasChanged);
        var skills = rider.skills ?? [];
        // The game rolls the bonuses and sends one for each skill, in the order of the rider's
        // list. Comparing the counts first keeps the index within range.
        if (skillPowerIncrements.Count != skills.Count || skills.Where((skill, i) => !IsTierBonus(skill, skillPowerIncrements[i])).Any())
            throw new Refusal(Keys.unknown_error);
        Pay(payGems ? ResourceType.gems : ResourceType.tier_upgraders, cost);
        // Levels start over within the new tier, but the power they brought stays.
        rider.level = 1;
        rider.tier++;
        rider.power += game.cyclist_power_per_tier;
        for (var i = 0; i < skills.Count; i++) skills[i].strength += skillPowerIncrements[i];
        Count(AchievementType.cyclist_upgrade_tier);
        return Done();
    }

    bool IsTierBonus(SkillDb skill, int bonus)
    {
        var def = content.skillByType[skill.type];
        // The upper end is left out unless the range would be empty: 2 and 5 allow 2 to 4, while 3
        // and 3 allow just 3.
        return bonus >= def.tierBonusMin && bonus <= Math.Max(def.tierBonusMin, def.tierBonusMax - 1);
    }

    [Mutation]
    BaseResponse CyclistStartUpgradingMaxTier(int idCyclist, DateTime finishAt, int costTierUpgraders, int costGems)
    {
        var rider = Member(idCyclist);
        // An end in the future means a start, paid in tier upgraders. Anything else is a finish
        // for gems.
        if (finishAt > now + tolerance)
        {
            if (rider.max_tier_upgrade_finish_at != null) throw new Refusal(Keys.already_under_way);
            if (costTierUpgraders != RiderPrices.MaxTierUpgraders(game, rider.tier) || costGems != 0) throw new Refusal(PriceHasChanged);
            var duration = TimeSpan.FromHours(RiderPrices.MaxTierUpgradeHours);
            RequireEnd(finishAt, default, duration);
            // The sent end is checked just roughly, from about now up to the full time, and then
            // replaced by the server's own.
            finishAt = now + duration;
        }
        else
        {
            // Without a running upgrade the full time is priced, so the whole wait can be bought
            // without starting it first.
            var remaining = rider.max_tier_upgrade_finish_at - now ?? TimeSpan.FromHours(RiderPrices.MaxTierUpgradeHours);
            if (costGems < RiderPrices.MaxTierGems(rider.max_tier, remaining - tolerance)) throw new Refusal(PriceHasChanged);
        }
        Pay(Item(ResourceType.tier_upgraders, costTierUpgraders), Item(ResourceType.gems, costGems));
        // After a finish for gems this is at most three seconds ahead, so CyclistUpgradeMaxTier
        // can follow at once.
        rider.max_tier_upgrade_finish_at = finishAt;
        return Done();
    }

    [Mutation]
    BaseResponse CyclistUpgradeMaxTier(int idCyclist)
    {
        var rider = Member(idCyclist);
        if (!HasPassed(rider.max_tier_upgrade_finish_at)) throw new Refusal(Keys.not_finished_yet);
        // Raises just the limit; the tier itself still goes up through UpgradeCyclistTier.
        rider.max_tier++;
        rider.max_tier_upgrade_finish_at = null;
        return Done();
    }

    int MaxTrainingPoints(CyclistDb rider) => CyclistRules.MaxTrainingPoints(rider.tier, research.Total(SkillType.INCREASE_TRAINING_CAP));

    void Train(CyclistDb rider, int points)
    {
        // All or nothing: with a limit of 50 and 45 points, 5 more are added, while 6 are refused
        // and don't fill up the rest.
        if (rider.training_points + points > MaxTrainingPoints(rider)) throw new Refusal(Keys.exceeding_training_points_info);
        rider.training_points += points;
        rider.power += points;
    }

    /// <summary>The prices are for one point.</summary>
    [Mutation]
    BaseResponse CyclistStartTraining(int idCyclist, DateTime finishAt, int costGold, int costGems, int timesTrained)
    {
        var rider = Member(idCyclist);
        timesTrained = Math.Max(1, timesTrained);
        var isRunning = rider.training_finish_at != null;
        // While training runs, the call can just be a speed-up, for the same number of points as
        // at the start.
        if (isRunning && (finishAt > now + tolerance || timesTrained != Math.Max(1, rider.training_times_trained)))
            throw new Refusal(Keys.already_under_way);
        // In the last three seconds, and after the end, no gems are asked for. Before that, it is
        // at least one for each point.
        if (isRunning && rider.training_finish_at - now - tolerance is { Ticks: > 0 } remaining
            && costGems < Math.Max(1, RiderPrices.TrainingSpeedUp(game, rider, remaining))) throw new Refusal(PriceHasChanged);
        if (!isRunning)
        {
            if (costGold != RiderPrices.TrainingGold(rider, research)) throw new Refusal(PriceHasChanged);
            // Checked at the start because the claim adds the points without looking at the limit
            // again.
            if (rider.training_points + timesTrained > MaxTrainingPoints(rider))
                throw new Refusal(Keys.exceeding_training_points_info);
            // The time for one point is taken at the present points and used for them all, even if
            // several are trained.
            var duration = timesTrained * RiderPrices.TrainingTime(rider.training_points, Benefit(ClubBenefitEffectType.PRO_TRAINER));
            RequireEnd(finishAt, duration, timesTrained * RiderPrices.TrainingTime(rider.training_points, null));
        }
        // Turns the prices for one point into the total: 3 points at 40 gold take 120.
        Pay(Item(ResourceType.gold, costGold * timesTrained), Item(ResourceType.gems, costGems * timesTrained));
        rider.training_finish_at = finishAt;
        rider.training_times_trained = timesTrained;
        return Done();
    }

    [Mutation]
    BaseResponse CyclistTrainedAuthorized(int idCyclist, int timesTrained)
    {
        var rider = Member(idCyclist);
        if (!HasPassed(rider.training_finish_at)) throw new Refusal(Keys.not_finished_yet);
        // The number stored at the start replaces the one sent with the claim, so the points given
        // are those that were paid for. A stored 0 counts as 1.
        timesTrained = Math.Max(1, rider.training_times_trained);
        rider.training_points += timesTrained;
        rider.power += timesTrained;
        rider.training_finish_at = null;
        Count(AchievementType.personal_trainer, timesTrained);
        return Done();
    }

    [Mutation]
    BaseResponse FixTrainingPoints(int cyclistId, int trainingPoints)
    {
        var rider = Member(cyclistId);
        // Can lower the points but not raise them: from 30, a sent 12 gives 12, 50 leaves 30 and
        // -4 gives 0.
        rider.training_points = Math.Clamp(trainingPoints, 0, rider.training_points);
        return Done();
    }

    [Mutation]
    BaseResponse InstantlyTrainCyclist(int idCyclist, int amount)
    {
        var rider = Member(idCyclist);
        var def = game.cyclist_instant_training;
        if (amount != def.lesserAmount && amount != def.greaterAmount) throw new Refusal(PriceHasChanged);
        Pay(ResourceType.shards, amount);
        // The amount is both the price in shards and the points. With a multiplier of 2, a rider
        // with the trainer skill gets 20 points for 10 shards.
        Train(rider, amount * (((Rider)rider).Has(SkillType.TRAINER) ? def.trainerCyclistMultiplier : 1));
        return Done();
    }

    /// <summary>Quick training, which is on offer one day in three; once each time.</summary>
    [Mutation]
    BaseResponse CyclistQuickTrain(int idCyclist)
    {
        var rider = Member(idCyclist);
        // Counts 24 hours from the last time, not calendar days.
        if (now - rider.quickTrainingAt < TimeSpan.FromDays(1)) throw new Refusal(Keys.you_reached_daily_limit_for_this_offer);
        Pay(ResourceType.gems, game.special_pro_training_cost);
        Train(rider, game.special_pro_training_gain);
        rider.quickTrainingAt = now;
        return Done();
    }
}
