/*
 * Takes riders through their career: hiring, coaching, levels, tiers, skills, training, promotion
 * to trainer and sale. The steps share one pattern: Afford tops up what is missing, the server
 * call is asserted, and then Pay and field changes repeat the effect in the model. Prices, finish
 * times and bonuses are mostly worked out here from the same rules and sent along, so they must be
 * read before the rider's fields change. A forgotten or doubled change shows up when
 * ComeBackTomorrow compares the model with the server's row.
 */
namespace Backend.Tests;

partial class ScriptedPlayer
{
    /// <summary>
    /// Refreshes the prospects by the given method, sells the weakest riders until there is room,
    /// then coaches and hires the best prospect. Without a buy method it gives up while the
    /// server's timer has not run out.
    /// </summary>
    async Task Recruit(BuyMethod method)
    {
        if (method == BuyMethod.None && !(await api.GetRecruitmentTimerAuthorized())!.result) return;
        if (method is BuyMethod.Refresher) await Afford(ResourceType.refreshers, 1);
        if (method is BuyMethod.RefresherEpic) await Afford(ResourceType.refreshers_epic, 1);
        if (method is BuyMethod.Gem) await Afford(ResourceType.gems, Defs.game.recruit_new_now_gems);
        // After a paid refresh the server names the new time; after a free one it is worked out
        // here from the refresh interval.
        if (method != BuyMethod.None) user.timestamp_new_recruits = (await api.SpeedupNewProspectsAuthorized())!.time;
        else user.timestamp_new_recruits = now.AddMinutes(Defs.game.recruit_refresh_minutes);
        var offer = (await api.GenerateProspects(method, 49))!;
        if (method == BuyMethod.Refresher) Pay(ResourceType.refreshers, 1);
        if (method == BuyMethod.RefresherEpic) Pay(ResourceType.refreshers_epic, 1);
        if (method == BuyMethod.Gem) Pay(ResourceType.gems, Defs.game.recruit_new_now_gems);
        Cyclists.instance.SetNewProspects(offer);
        player.recruit_refresher++;

        while (team.Count >= player.maxCyclistCount) await Sell(team[^1]);
        // Highest max_tier wins, and the number of skills breaks a tie. First throws if no
        // unlocked prospect is left.
        var best = Cyclists.instance.GetUnhiredProspects().Where(rider => !rider.isLocked)
            .OrderByDescending(rider => rider.max_tier).ThenByDescending(rider => rider.skills.Count).First();
        await Coach(best);
        var (type, price) = best.isPremium ? (ResourceType.gems, best.cost_gems!.Value) : (ResourceType.gold, best.cost_gold);
        await Afford(type, price);
        var hired = (await api.RecruitProspectAuthorized(best.id))!;
        Pay(type, price);
        // The new state of the rider is taken from the server's answer, not assumed.
        Assert.True(Cyclists.instance.RecruitProspect(best.id, (CyclistRecruitState)hired.value!));
        player.recruit_buyer++;
    }

    async Task Sell(Cyclist rider)
    {
        // The price is sent to the server and booked afterwards, so it is looked up while the
        // rider is still in the model.
        var price = Cyclists.instance.GetCyclistSellPrice(rider.id);
        Assert.True((await api.SellCyclistAuthorized(rider.id, price))!.success);
        Gain(new Transaction(price));
        Cyclists.instance.RemoveCyclist(rider.id);
    }

    async Task Coach(Cyclist rider)
    {
        var gold = RiderPrices.CoachingGold(rider.skills.Select(skill => skill.skillDb), Defs.skills);
        await Afford(ResourceType.gold, gold);
        Assert.True((await api.CoachCyclistAuthorized(rider.id, payWithGems: false))!.success);
        Pay(ResourceType.gold, gold);
        rider.skill_coachings_used++;
        // A club benefit active at this moment goes into the points of each skill below; the gold
        // price doesn't depend on it.
        var benefit = ClubRules.ActiveBenefit(user.club, ClubBenefitEffectType.IMPROVED_COACHING, now);
        foreach (var skill in rider.skills)
            SkillPoints.instance.ApplyTransaction(skill.type,
                RiderPrices.CoachingPoints(Defs.game, skill.skillDb, benefit, forGems: false), asCost: false);
        player.skill_enthusiast++;
    }

    /// <summary>Everything that makes the best rider better.</summary>
    async Task Develop(Cyclist rider)
    {
        // Levels come first because a tier can be raised only at the highest level. RaiseTier then
        // puts the level back to 1.
        await RaiseLevel(rider);
        if (rider.level == rider.maxLevel && rider.tier < rider.max_tier) await RaiseTier(rider, payGems: random.Next(2) == 0);
        await RaiseSkill(rider);
        // A rider who can still be upgraded stops here; training, a third skill and a higher
        // max_tier wait for a later day.
        if (rider.isUpgradable) return;
        await Train(rider);
        if (rider.skills.Count == 2) await AddSkill(rider);
        await RaiseMaxTier(rider);
    }

    async Task RaiseLevel(Cyclist rider)
    {
        // Buys the levels up to the maximum in one batch: from level 4 of 10 that is 6 levels at 6
        // times the price for the tier.
        var levels = rider.maxLevel - rider.level;
        if (levels == 0) return;
        var price = Cyclists.GetUpgradeLevelCost(rider.tier) * levels;
        await Afford(ResourceType.gold, price);
        Assert.True((await api.UpgradeCyclistLevelBatch(rider.id, levels, price, 0))!.success);
        Pay(ResourceType.gold, price);
        rider.level += levels;
        rider.power += levels * Defs.game.cyclist_power_per_level;
        player.cyclist_upgrade_level += levels;
    }

    async Task RaiseTier(Cyclist rider, bool payGems)
    {
        // Both prices are for the tier to be reached, so they are taken before rider.tier goes up.
        var (type, price) = payGems
            ? (ResourceType.gems, RiderPrices.TierGems(Defs.game, rider.tier + 1))
            : (ResourceType.tier_upgraders, RiderPrices.TierUpgraders(rider.tier + 1));
        await Afford(type, price);
        // One bonus for each skill, in the order of cyclistDb.skills; the loop below adds them by
        // the same index, so the order must not change in between.
        List<int> bonuses = [.. rider.cyclistDb.skills!.Select(skill => Defs.skills[skill.type].tierBonusMin)];
        Assert.True((await api.UpgradeCyclistTier(rider.id, price, type, bonuses))!.success);
        (rider.level, rider.tier) = (1, (byte)(rider.tier + 1));
        rider.power += Defs.game.cyclist_power_per_tier;
        for (var i = 0; i < bonuses.Count; i++) rider.cyclistDb.skills![i].strength += bonuses[i];
        Pay(type, price);
        player.cyclist_upgrade_tier++;
    }

    async Task RaiseSkill(Cyclist rider)
    {
        var skill = rider.skills[0].skillDb;
        var (forPoints, forGems) = RiderPrices.SkillLevelLimits(Defs.game, rider.tier);
        if (skill.level >= forGems) return;
        var price = RiderPrices.SkillPoints(Defs.game, Defs.skills[skill.type], skill.level);
        // Gems are used once the level has reached the limit for points, or when the points don't
        // suffice.
        var payGems = skill.level >= forPoints || SkillPoints.instance.GetPoints(skill.type) < price;
        if (!RiderPrices.SkillTakesGems(skill.level, forPoints))
        {
            // The gems are provided first, so that the refusal can't come from a lack of them.
            await Afford(ResourceType.gems, RiderPrices.SkillGems(Defs.game, skill.level));
            await Refused(() => api.UpgradeSkillAuthorized(rider.id, skill.id_skill, payWithGems: true));
            // Gems were the one way left and the level doesn't take them, so the skill stays as it
            // is.
            if (payGems) return;
        }
        // Price is overwritten inside the call, so that Pay below takes the gem price and not the
        // points.
        if (payGems) await Afford(ResourceType.gems, price = RiderPrices.SkillGems(Defs.game, skill.level));
        Assert.True((await api.UpgradeSkillAuthorized(rider.id, skill.id_skill, payGems))!.success);
        skill.strength += Defs.skills[skill.type].tierBonusMin;
        skill.level++;
        if (payGems) Pay(ResourceType.gems, price);
        else SkillPoints.instance.ApplyTransaction(skill.type, price, asCost: true);
    }

    /// <summary>By time, with a speed-up, with shards and with the offer of the day.</summary>
    async Task Train(Cyclist rider)
    {
        await StartTraining(rider, repetitions: 3);
        // The three repetitions are still running, so claiming them now must fail; after seven
        // hours the same claim has to work.
        await Refused(() => api.SendCyclistTrainedAuthorized(rider.id, 3));
        await Wait(TimeSpan.FromHours(7));
        await ClaimTraining(rider);

        await StartTraining(rider, repetitions: 1);
        await Afford(ResourceType.gems, 10);
        // Sent for a training that is already running: finish now, no gold and 10 gems end it at
        // once.
        Assert.True((await api.SendCyclistStartTrainingAuthorized(rider.id, now, 0, 10, 1))!.success);
        Pay(ResourceType.gems, 10);
        rider.training_finish_at = now;
        await ClaimTraining(rider);

        var shards = Defs.game.cyclist_instant_training.lesserAmount;
        await Afford(ResourceType.shards, shards);
        Assert.True((await api.InstantlyTrainCyclist(rider.id, shards))!.success);
        Pay(ResourceType.shards, shards);
        // Applied after Pay, because a trainer multiplies the points and not the cost: with 10
        // shards and a multiplier of 2 he pays 10 and gains 20.
        if (rider.skills.Exists(skill => skill.type == SkillType.TRAINER))
            shards *= Defs.game.cyclist_instant_training.trainerCyclistMultiplier;
        AddTraining(rider, shards);
        // Quick training is skipped if the last one was less than two days ago: 30 hours ago
        // returns here, 50 hours ago goes on.
        if (rider.quick_training_at > now.AddDays(-2)) return;
        await Afford(ResourceType.gems, Defs.game.special_pro_training_cost);
        Assert.True((await api.SendQuickTrainCyclist(rider.id))!.success);
        Pay(ResourceType.gems, Defs.game.special_pro_training_cost);
        rider.quick_training_at = now;
        AddTraining(rider, Defs.game.special_pro_training_gain);
    }

    async Task StartTraining(Cyclist rider, int repetitions)
    {
        var price = RiderPrices.TrainingGold(rider.cyclistDb, Techtree.research);
        await Afford(ResourceType.gold, price * repetitions);
        // Repetitions run one after another: three of two hours each finish six hours from now.
        // The training points so far and the club's benefit set the length of one.
        var finish = now + repetitions * RiderPrices.TrainingTime(rider.training_points,
            ClubRules.ActiveBenefit(user.club, ClubBenefitEffectType.PRO_TRAINER, now));
        Assert.True((await api.SendCyclistStartTrainingAuthorized(rider.id, finish, price, 0, repetitions))!.success);
        Pay(ResourceType.gold, price * repetitions);
        (rider.training_finish_at, rider.training_times_trained) = (finish, repetitions);
    }

    async Task ClaimTraining(Cyclist rider)
    {
        // Relies on StartTraining having stored the number of repetitions, which is also the
        // number of points gained.
        Assert.True((await api.SendCyclistTrainedAuthorized(rider.id, rider.training_times_trained))!.success);
        AddTraining(rider, rider.training_times_trained);
        rider.training_finish_at = null;
        player.personal_trainer += rider.training_times_trained;
    }

    /// <summary>
    /// One training point is worth one point of power, so the two must rise together.
    /// </summary>
    static void AddTraining(Cyclist rider, int points)
    {
        rider.training_points += points;
        rider.power += points;
    }

    async Task RaiseMaxTier(Cyclist rider)
    {
        if (rider.max_tier >= 5) return;
        var price = RiderPrices.MaxTierUpgraders(Defs.game, rider.tier);
        await Afford(ResourceType.tier_upgraders, price);
        Assert.True((await api.SendCyclistStartUpgradingMaxTierAuthorized(rider.id, now.AddHours(48), price, 0))!.success);
        Pay(ResourceType.tier_upgraders, price);
        // The upgrade has just begun and needs 48 hours, so finishing it must be refused until
        // gems have ended the wait.
        await Refused(() => api.SendCyclistUpgradeMaxTierAuthorized(rider.id));
        var gems = RiderPrices.MaxTierGems(rider.max_tier, TimeSpan.FromHours(48));
        await Afford(ResourceType.gems, gems);
        // The same call as before, now with the finish at this moment and gems in place of
        // upgraders; the model needs no finish time in between, as it ends up null.
        Assert.True((await api.SendCyclistStartUpgradingMaxTierAuthorized(rider.id, now, 0, gems))!.success);
        Pay(ResourceType.gems, gems);
        Assert.True((await api.SendCyclistUpgradeMaxTierAuthorized(rider.id))!.success);
        rider.max_tier++;
        rider.max_tier_upgrade_finish_at = null;
    }

    async Task AddSkill(Cyclist rider)
    {
        // Draws twice and pays twice: the first skill is discarded and must leave no offer behind,
        // the second is bound to the rider.
        await Draw();
        Assert.True((await api.DiscardExtraSkill(rider.id))!.success);
        Assert.Null(await api.GetOfferedSkill(rider.id));
        await Draw();
        var drawn = (await api.GetOfferedSkill(rider.id))!;
        Assert.True((await api.BindExtraSkill(rider.id, drawn))!.success);
        // The skill goes into the stored row and into the rider built on it; with the row alone
        // the running model would lack it.
        rider.cyclistDb.skills!.Add(drawn);
        rider.AddSkill(drawn);

        async Task Draw()
        {
            var price = Defs.game.cyclist_extra_skill_definitions.extraSkillGenerationCostGem;
            await Afford(ResourceType.gems, price);
            Assert.NotNull(await api.GenerateExtraSkill(rider.id, ExtraSkillChoiceCategory.Gem1));
            Pay(ResourceType.gems, price);
        }
    }

    async Task Promote()
    {
        var trainers = Cyclists.instance.GetTrainers(sort: true);
        // One trainer fits without extra slots. With one extra slot the limit is two, so a third
        // leads to the dismissal of the last in the sorted list.
        if (trainers.Count > player.extra_trainer_slots + 1)
        {
            var dismissed = trainers[^1];
            Gain((await api.DismissTrainer(dismissed.id))!);
            Cyclists.instance.RemoveCyclist(dismissed.id);
        }
        if (team.Count < 3) return;
        // The second strongest is promoted, so the strongest keeps racing, and the check above
        // leaves at least two in the team.
        var rider = team[1];
        var price = rider.tier * Defs.game.trainers.promotion_cost_multiplier;
        await Afford(ResourceType.tier_upgraders, price);
        Assert.True((await api.PromoteCyclistToTrainer(rider.id))!.success);
        Pay(ResourceType.tier_upgraders, price);
        (rider.status, rider.trainer_since) = (CyclistRecruitState.Trainer, now);
        player.trainer_of_trainers++;
        var slot = player.extra_trainer_slots;
        // The number of extra slots is also the index of the next threshold, so the end of the
        // list is checked first. With a threshold of 50, 30 levels and 20 trainings are enough.
        if (slot >= Defs.game.trainers.unlock_upgrades.Count
            || player.cyclist_upgrade_level + player.personal_trainer < Defs.game.trainers.unlock_upgrades[slot]) return;
        await Afford(ResourceType.gems, Defs.game.trainers.unlock_costs_gems[slot]);
        Assert.True((await api.UnlockTrainerSlot(payWithGems: true, slot))!.success);
        Pay(ResourceType.gems, Defs.game.trainers.unlock_costs_gems[slot]);
        player.extra_trainer_slots++;
    }
}
