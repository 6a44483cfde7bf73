using GameCoreEngine;

namespace Balance;

partial class Manager
{
    /// <summary>The most power for the least gold, with a part of it for buildings.</summary>
    void Invest()
    {
        if (user.level >= 6) Save();
        Hire();
        while (RaiseTier() || RaiseLevel()) { }
        Build();
        RaiseMaxTier();
        if (user.shards >= 10 && best is { } rider) Do("instantlyTrainCyclist", new { id_cyclist = rider.id, amount = 10 });
        Shop();
    }

    /// <summary>What an event brings, and gems that lie about, become upgraders.</summary>
    void Shop()
    {
        foreach (var trade in content.trades.Where(trade => trade.reward is [{ type: ResourceType.tier_upgraders }]))
        {
            var canPay = trade.cost is [var cost] && cost.type switch
            {
                ResourceType.event_tokens => user.event_tokens >= cost.amount,
                ResourceType.gems => user.gems >= cost.amount * 5,
                _ => false,
            };
            if (canPay) Do("makeTrade", new { trade.id });
        }
    }

    CyclistDb? best => team.FirstOrDefault();

    bool RaiseLevel()
    {
        var forBuildings = user.level >= 6 ? free / 5 : 0;
        var choice = team.Take(5).Where(rider => rider.level < CyclistRules.MaxLevel(rider.tier))
            .Select(rider => (rider, price: CyclistRules.LevelCost(game, user.level_gym, rider.tier), share: rider == best ? 1 : 0.2))
            .OrderBy(option => option.price / option.share).FirstOrDefault();
        if (choice.rider == null || choice.price > free - forBuildings) return false;
        Spend(1);
        return Do("upgradeCyclistLevelBatch",
            new { choice.rider.id, levels_increment = 1, cost_gold = choice.price, cost_gems = 0 }) != null;
    }

    /// <summary>A further rider in the team is worth a quarter of what comes in, until there is enough for his place.</summary>
    void Save()
    {
        var price = Next(UpgradeTypedDef.UpgradeType.roadmap, user.level_roadmap)?.costGold ?? 0;
        savings = Math.Min(Math.Min(price, user.gold), savings + (user.earn_resource_gold - earnedBefore) / 4);
        earnedBefore = user.earn_resource_gold;
    }

    int savings, earnedBefore;

    /// <summary>Gold that isn't put aside.</summary>
    int free => user.gold - savings;

    bool RaiseTier()
    {
        foreach (var rider in team.Take(5).Where(rider => rider.tier < rider.max_tier && rider.level == CyclistRules.MaxLevel(rider.tier))
            .ToList())
        {
            var price = RiderPrices.TierUpgraders(rider.tier + 1);
            // The others wait until there is more than the best one will need.
            if (price > user.tier_upgraders - (rider == best ? 0 : RiderPrices.TierUpgraders(best!.tier + 1))) continue;
            var bonuses = rider.skills!.Select(skill => content.skillByType[skill.type].tierBonusMin);
            if (Do("upgradeCyclistTier",
                new { rider.id, upgrade_cost = price, pay_gems = false, skill_power_increments = bonuses }) == null) continue;
            Say($"{rider.name} reaches tier {rider.tier}");
            return true;
        }
        return false;
    }

    void RaiseMaxTier()
    {
        if (best is not { max_tier_upgrade_finish_at: null } rider || rider.tier < rider.max_tier
            || rider.level < CyclistRules.MaxLevel(rider.tier)) return;
        var price = RiderPrices.MaxTierUpgraders(game, rider.tier);
        if (price > user.tier_upgraders || !team.Any(other => other.max_tier > rider.max_tier)) return;
        var finish = now.AddHours(RiderPrices.MaxTierUpgradeHours);
        Do("cyclistStartUpgradingMaxTier", new { id_cyclist = rider.id, finish_at = finish, cost_tier_upgraders = price, cost_gems = 0 });
        Say($"{rider.name} will reach a higher tier");
    }

    /// <summary>A full team first; later only who can become better than the weakest.</summary>
    void Hire()
    {
        if (Do("recruitTimer", new { }, "{ result }") != null) Offer(BuyMethod.None);
        else if (user.refreshers_epic > 0) Offer(BuyMethod.RefresherEpic);
        else if (user.refreshers > 0 && user.level > 2 && !offer.Exists(IsWanted)) Offer(BuyMethod.Refresher);
        foreach (var rider in offer.Where(IsWanted).OrderByDescending(rider => rider.max_tier).ToList())
        {
            if (rider.cost_gems > 0 ? rider.cost_gems > user.gems : rider.cost_gold > free * 0.6) continue;
            if (team.Count() >= places && !Sell(team.Last())) return;
            if (Do("recruitCyclist", new { rider.id }, "{ value }") != null)
                Say($"hired {rider.name}, {rider.rarity}, up to tier {rider.max_tier}");
        }
    }

    int places => Math.Min(6, RosterRules.MaxCyclists(game, user));
    List<CyclistDb> offer =>
        [.. user.cyclists.Where(rider => rider.status == CyclistRecruitState.Prospect
        && rider.recruitment_level <= user.level_recruitment)];

    bool IsWanted(CyclistDb rider) =>
        team.Count() < places || rider.max_tier > team.Min(known => known.max_tier) && rider.power + 60 > team.Last().power;

    void Offer(BuyMethod method) => Do("generateProspects", new { buyMethod = (int)method, availableFacesCount = 49 }, "{ id }");

    bool Sell(CyclistDb rider) =>
        Do("sellCyclist", new { rider.id, sell_price = CyclistRules.SellPrice(game, rider, user.level_gym, user.level) }) != null;

    UpgradeTypedDef? Next(UpgradeTypedDef.UpgradeType type, int level) =>
        content.upgrades.Find(row => row.type == type && row.level == level + 1);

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
        var byGems = next.costGems > 0 && next.costGems * 2 < user.gems;
        if (!byGems && next.costGold > (type == UpgradeTypedDef.UpgradeType.roadmap ? user.gold : free)) return;
        if (Do(operation, new { pay_gems = byGems }, "{ level }") == null) return;
        if (type == UpgradeTypedDef.UpgradeType.roadmap) savings = 0;
        Say($"{type} level {level + 1}");
    }
}
