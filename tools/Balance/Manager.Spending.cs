/*
 * Spends what the player owns on riders, training, buildings and trades. Invest runs the steps in
 * a fixed order, and each takes from the same purse as the later ones. They read the server's
 * state through user and team and act through Do, whose null means that nothing was bought. Two
 * things are remembered between calls: the gold put aside for the roadmap, and the count of poor
 * offers. Gold is measured against free everywhere but for the roadmap, or the savings would be
 * eaten up.
 */
using GameCoreEngine;

namespace Balance;

partial class Manager
{
    /// <summary>The most power for the least gold, with a part of it for buildings.</summary>
    void Invest()
    {
        // Comes first, since free, the limit for the steps below, depends on savings. Below level
        // 6 nothing is put aside and all gold is free.
        if (user.level >= 6) Save();
        During("hiring", Hire);
        During("training", Train);
        // The || calls RaiseLevel only when no tier could be raised. Both return false when
        // nothing is affordable or the server refuses, and that ends the loop.
        while (RaiseTier() || RaiseLevel()) { }
        Build();
        RaiseMaxTier();
        if (user.shards >= 10 && best is { } rider)
            During("training", () => Do("instantlyTrainCyclist", new { id_cyclist = rider.id, amount = 10 }));
        Shop();
    }

    /// <summary>Buys upgraders where they are missing; for tokens also what the player always needs.</summary>
    void Shop()
    {
        // The best rider's next step sets the need: a tier while he is below max_tier, else a
        // higher limit. Nothing is lacking if that limit is being raised already or nobody in the
        // team can show him how.
        var lacksUpgraders = best is { max_tier_upgrade_finish_at: null } rider && user.tier_upgraders
            < (rider.tier < rider.max_tier ? RiderPrices.TierUpgraders(rider.tier + 1)
                : CanRaiseMaxTier(rider) ? RiderPrices.MaxTierUpgraders(game, rider.tier) : 0);
        foreach (var trade in content.trades)
        {
            if (trade.cost is not [var cost] || trade.reward is not [SimpleResource reward]) continue;
            if (trade.limit_per_day > 0 && BoughtToday(trade) >= trade.limit_per_day) continue;
            // Here && binds tighter than ||. Upgraders are wanted for gems or tokens while they
            // are lacking; gold, gems and energy only for tokens, and only when they are not.
            var isWanted = reward.type == ResourceType.tier_upgraders && lacksUpgraders
                || cost.type == ResourceType.event_tokens && !lacksUpgraders
                    && reward.type is ResourceType.gold or ResourceType.gems or ResourceType.energy;
            if (!isWanted || cost.type is not (ResourceType.gems or ResourceType.event_tokens)) continue;
            // A higher limit takes so many upgraders that gems are better spent on bottles.
            if (cost.type == ResourceType.gems && (reward.type != ResourceType.tier_upgraders || best!.tier == best.max_tier)) continue;
            if (ResourceRules.Amount(user, cost.type) < cost.amount + (cost.type == ResourceType.gems ? spareGems : 0)) continue;
            if (Do("makeTrade", new { trade.id }) != null) Spend(3);
        }
        // Sells the upgraders beyond neededUpgraders. With 130 of them, 100 needed and a price of
        // 10, it trades three times and stops at 100. A limit_per_day of 0 means no trade here,
        // while the loop above takes it as no limit.
        if (content.trades.Find(static trade => trade.cost is [{ type: ResourceType.tier_upgraders }]) is { } market)
            while (user.level >= TradeRules.MinimumLevel(market) && user.tier_upgraders - market.cost![0].amount >= neededUpgraders
                && BoughtToday(market) < market.limit_per_day
                && Do("makeTrade", new { market.id }) != null) Spend(3);
    }

    /// <summary>
    /// The upgraders for the next two steps of whoever gets better. Where nobody overtakes the best one, also those for a higher limit.
    /// </summary>
    int neededUpgraders
    {
        get
        {
            if ((heir ?? best) is not { } rider) return 0;
            var steps = RiderPrices.TierUpgraders(rider.tier + 1) + RiderPrices.TierUpgraders(rider.tier + 2);
            // Only the tier is compared, so the price of a higher limit is also added for an heir
            // who has reached max_tier and merely lacks levels.
            return rider.tier < rider.max_tier ? steps : steps + RiderPrices.MaxTierUpgraders(game, rider.tier);
        }
    }

    /// <summary>
    /// The strongest, as team is sorted by power, or null for an empty team. It is worked out at
    /// each use, so after a purchase it may be somebody else.
    /// </summary>
    CyclistDb? best => team.FirstOrDefault();

    /// <summary>The rider who will overtake the best one, while that one can't get better.</summary>
    CyclistDb? heir =>
        best is { } rider && IsAtLimit(rider) ? team.Skip(1).Where(other => !IsAtLimit(other)).MaxBy(other => other.max_tier) : null;

    static bool IsAtLimit(CyclistDb rider) => rider.tier == rider.max_tier && rider.level == CyclistRules.MaxLevel(rider.tier);

    bool RaiseLevel()
    {
        // With 1000 free, a level may cost up to 800; the rest is left for Build.
        var forBuildings = user.level >= 6 ? free / 5 : 0;
        var next = heir;
        // For anybody but the best rider and the heir the price counts five times. If the best
        // one's level costs 1000, another's for 150 counts as 750 and wins, while one for 250
        // counts as 1250 and loses. When nobody has a level left to buy, FirstOrDefault gives a
        // tuple whose rider is null.
        var choice = team.Take(5).Where(rider => rider.level < CyclistRules.MaxLevel(rider.tier))
            .Select(rider => (rider, price: CyclistRules.LevelCost(game, user.level_gym, rider.tier),
                share: rider == best || rider == next ? 1 : 0.2))
            .OrderBy(option => option.price / option.share).FirstOrDefault();
        if (choice.rider == null || choice.price > free - forBuildings) return false;
        Spend(0.3);
        return Do("upgradeCyclistLevelBatch",
            new { choice.rider.id, levels_increment = 1, cost_gold = choice.price, cost_gems = 0 }) != null;
    }

    /// <summary>A further rider in the team is worth a quarter of what comes in, until there is enough for his place.</summary>
    void Save()
    {
        var price = Next(UpgradeTypedDef.UpgradeType.roadmap, user.level_roadmap)?.costGold ?? 0;
        // Never more than the price or the gold at hand: with 400 saved, 2000 earned since, a
        // price of 5000 and 700 gold left, the 900 are cut to 700. Without a further roadmap level
        // the price is 0, and so are the savings.
        savings = Math.Min(Math.Min(price, user.gold), savings + (user.earn_resource_gold - earnedBefore) / 4);
        earnedBefore = user.earn_resource_gold;
    }

    int savings, earnedBefore;

    /// <summary>Gold that isn't put aside.</summary>
    int free => user.gold - savings;

    bool RaiseTier()
    {
        // Returns after the first success, as a new tier may change who is best; Invest then calls
        // again.
        foreach (var rider in team.Take(5).Where(rider => rider.tier < rider.max_tier && rider.level == CyclistRules.MaxLevel(rider.tier))
            .ToList())
        {
            var price = RiderPrices.TierUpgraders(rider.tier + 1);
            // The others wait until there is more than the best one will need.
            if (price > user.tier_upgraders - (rider == best || rider == heir ? 0 : RiderPrices.TierUpgraders(best!.tier + 1))) continue;
            var bonuses = rider.skills!.Select(skill => content.skillByType[skill.type].tierBonusMin);
            if (Do("upgradeCyclistTier",
                new { rider.id, upgrade_cost = price, pay_gems = false, skill_power_increments = bonuses }) == null) continue;
            Say($"{rider.name} reaches tier {rider.tier}");
            return true;
        }
        return false;
    }

    /// <summary>Whether a rider can reach a higher tier: somebody in the team has to show him how.</summary>
    bool CanRaiseMaxTier(CyclistDb rider) => team.Any(other => other.max_tier > rider.max_tier);

    void RaiseMaxTier()
    {
        if (best is not { max_tier_upgrade_finish_at: null } rider || rider.tier < rider.max_tier
            || rider.level < CyclistRules.MaxLevel(rider.tier)) return;
        // Doubling only raises the threshold: at a price of 40 he waits for 80 upgraders if the
        // heir's max_tier is higher, but still pays 40.
        var price = RiderPrices.MaxTierUpgraders(game, rider.tier);
        // A rider whom a younger one will overtake waits until there is plenty.
        if (price * (heir?.max_tier > rider.max_tier ? 2 : 1) > user.tier_upgraders || !CanRaiseMaxTier(rider)) return;
        var finish = now.AddHours(RiderPrices.MaxTierUpgradeHours);
        Do("cyclistStartUpgradingMaxTier", new { id_cyclist = rider.id, finish_at = finish, cost_tier_upgraders = price, cost_gems = 0 });
        Say($"{rider.name} will reach a higher tier");
    }

    /// <summary>
    /// Play sets poorOffers back to 0, so a sitting uses at most three plain refreshers.
    /// </summary>
    const int PatienceWithOffers = 3;

    /// <summary>Offers without anybody good in this sitting. Nobody looks for riders after every race.</summary>
    int poorOffers;

    /// <summary>A full team first; later only who can become better than the weakest.</summary>
    void Hire()
    {
        if (Do("recruitTimer", new { }, "{ result }") != null) Offer(BuyMethod.None);
        else if (user.refreshers_epic > 0) Offer(BuyMethod.RefresherEpic);
        else if (user.refreshers > 0 && user.level > 2 && !offer.Exists(IsWanted) && poorOffers++ < PatienceWithOffers)
            Offer(BuyMethod.Refresher);
        foreach (var rider in offer.Where(IsWanted).OrderByDescending(rider => rider.max_tier).ToList())
        {
            if (rider.cost_gems > 0 ? rider.cost_gems > user.gems : rider.cost_gold > free * 0.6) continue;
            // If the weakest can't be let go, the riders after this one find no place either.
            if (team.Count() >= places && !Sell(team.Last())) return;
            if (Do("recruitCyclist", new { rider.id }, "{ value }") != null)
                Say($"hired {rider.name}, {rider.rarity}, up to tier {rider.max_tier}");
        }
    }

    int places => Math.Min(6, RosterRules.MaxCyclists(game, user));
    List<CyclistDb> offer =>
        [.. user.cyclists.Where(rider => rider.status == CyclistRecruitState.Prospect
        && rider.recruitment_level <= user.level_recruitment)];

    /// <summary>
    /// In a full team he must beat the lowest max_tier and be less than 60 power behind the
    /// weakest: against 500, 441 will do and 440 won't.
    /// </summary>
    bool IsWanted(CyclistDb rider) =>
        team.Count() < places || rider.max_tier > team.Min(known => known.max_tier) && rider.power + 60 > team.Last().power;

    void Offer(BuyMethod method) => Do("generateProspects", new { buyMethod = (int)method, availableFacesCount = 49 }, "{ id }");

    /// <summary>Makes room in the team. The rider becomes a trainer if he is better than the worst of them, else he is sold.</summary>
    bool Sell(CyclistDb rider) => During("trainers", () => Promote(rider)) ||
        Do("sellCyclist", new { rider.id, sell_price = CyclistRules.SellPrice(game, rider, user.level_gym, user.level) }) != null;

    UpgradeTypedDef? Next(UpgradeTypedDef.UpgradeType type, int level) =>
        content.upgrades.Find(row => row.type == type && row.level == level + 1);

    /// <summary>
    /// The order is the priority: gold that the roadmap takes is gone for the gym, and so on.
    /// </summary>
    void Build()
    {
        var user = this.user;
        Build(UpgradeTypedDef.UpgradeType.roadmap, "upgradeRoadmap", user.level_roadmap, fromLevel: 2);
        Build(UpgradeTypedDef.UpgradeType.gym, "upgradeGym", user.level_gym, fromLevel: 7);
        Build(UpgradeTypedDef.UpgradeType.recruitment, "upgradeRecruitment", user.level_recruitment, fromLevel: 5);
        Build(UpgradeTypedDef.UpgradeType.camp, "upgradeCamp", user.level_camp, fromLevel: 4);
        Build(UpgradeTypedDef.UpgradeType.merge, "upgradeMerge", user.level_merge, fromLevel: 4);
        Build(UpgradeTypedDef.UpgradeType.tech_tree, "upgradeTechTree", user.level_techtree, fromLevel: 9);
    }

    void Build(UpgradeTypedDef.UpgradeType type, string operation, int level, int fromLevel)
    {
        if (user.level < fromLevel || Next(type, level) is not { } next) return;
        // Gems pay only if more than half of them remain, so a price of 50 needs at least 101.
        var byGems = next.costGems > 0 && next.costGems * 2 < user.gems;
        if (!byGems && next.costGold > (type == UpgradeTypedDef.UpgradeType.roadmap ? user.gold : free)) return;
        if (Do(operation, new { pay_gems = byGems }, "{ level }") == null) return;
        if (type == UpgradeTypedDef.UpgradeType.roadmap) savings = 0;
        Say($"{type} level {level + 1}");
    }

    bool Promote(CyclistDb rider)
    {
        if (rider.tier * game.trainers.promotion_cost_multiplier > user.tier_upgraders / 2) return false;
        var trainers = user.cyclists.Where(other => other.status == CyclistRecruitState.Trainer)
            .OrderBy(other => CyclistRules.TrainerPower(game, other)).ToList();
        // Without a free place the weakest trainer has to leave first, and only for somebody
        // better. On false, Sell sells the rider instead.
        if (trainers.Count >= game.trainers.default_unlocked + user.extra_trainer_slots)
        {
            if (CyclistRules.TrainerPower(game, rider) <= CyclistRules.TrainerPower(game, trainers[0])) return false;
            Do("dismissTrainerGetRewards", new { cyclistId = trainers[0].id }, "{ type amount }");
        }
        Spend(5);
        return Do("promoteCyclistToTrainer", new { cyclistId = rider.id }) != null;
    }

    /// <summary>A point after the other, as long as one costs less than by levels.</summary>
    void Train()
    {
        if (best is not { } rider) return;
        if (rider.training_finish_at <= now)
        {
            Do("cyclistTrainedAuthorized", new { id_cyclist = rider.id, times_trained = rider.training_times_trained });
            Spend(2);
        }
        // Asks for best again, as the finished training may have changed the order. This free is a
        // rider and hides the property, hence this.free for the gold below.
        if (best is not { training_finish_at: null } free) return;
        var price = RiderPrices.TrainingGold(free, research);
        // Gold for one point of power by levels: 900 for a level of 3 points makes 300, so a
        // training for 350 is left alone while there are levels to buy. At the highest level only
        // gold and the cap on points count.
        var byLevel = CyclistRules.LevelCost(game, user.level_gym, free.tier) / game.cyclist_power_per_level;
        var times = Math.Max(1, player.pass.multi_train);
        if (free.level < CyclistRules.MaxLevel(free.tier) && price > byLevel || price * times > this.free
            || free.training_points + times > CyclistRules.MaxTrainingPoints(free.tier, research.Total(SkillType.INCREASE_TRAINING_CAP)))
            return;
        var trainer = ClubRules.ActiveBenefit(user.club, ClubBenefitEffectType.PRO_TRAINER, now);
        var finish = now + times * RiderPrices.TrainingTime(free.training_points, trainer);
        Do("cyclistStartTraining",
            new { id_cyclist = free.id, finish_at = finish, cost_gold = price, cost_gems = 0, times_trained = times });
        Spend(2);
    }
}
