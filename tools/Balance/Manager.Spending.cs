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
        foreach (var type in new[] { ResourceType.event_tokens, ResourceType.gems })
            foreach (var trade in content.trades.Where(trade => trade.cost is [var cost] && cost.type == type && trade.reward is [{ type: ResourceType.tier_upgraders }]))
                if (trade.cost![0].amount * (type == ResourceType.gems ? 5 : 1) <= (type == ResourceType.gems ? user.gems : user.event_tokens)) Do("makeTrade", new { trade.id });
    }

    CyclistDb? best => team.FirstOrDefault();

    bool RaiseLevel()
    {
        var forBuildings = user.level >= 6 ? free / 5 : 0;
        var choice = team.Take(5).Select((rider, place) => (rider, price: CyclistRules.LevelCost(game, user.level_gym, rider.tier), share: place == 0 ? 1 : 0.2))
            .Where(option => option.rider.level < CyclistRules.MaxLevel(option.rider.tier)).OrderBy(option => option.price / option.share).FirstOrDefault();
        if (choice.rider == null || choice.price > free - forBuildings) return false;
        Spend(1);
        return Do("upgradeCyclistLevelBatch", new { choice.rider.id, levels_increment = 1, cost_gold = choice.price, cost_gems = 0 }) != null;
    }

    /// <summary>A further rider in the team is worth a quarter of what comes in, until there is enough for his place.</summary>
    void Save()
    {
        var price = content.upgrades.Find(row => row.type == UpgradeTypedDef.UpgradeType.roadmap && row.level == user.level_roadmap + 1)?.costGold ?? 0;
        savings = Math.Min(Math.Min(price, user.gold), savings + (user.earn_resource_gold - earnedBefore) / 4);
        earnedBefore = user.earn_resource_gold;
    }

    int savings, earnedBefore;

    /// <summary>Gold that isn't put aside.</summary>
    int free => user.gold - savings;

    bool RaiseTier()
    {
        foreach (var rider in team.Take(5).Where(rider => rider.tier < rider.max_tier && rider.level == CyclistRules.MaxLevel(rider.tier)).ToList())
        {
            var price = RiderPrices.TierUpgraders(rider.tier + 1);
            // The others wait until there is more than the best one will need.
            if (price > user.tier_upgraders - (rider == best ? 0 : RiderPrices.TierUpgraders(best!.tier + 1))) continue;
            var bonuses = rider.skills!.Select(skill => content.skillByType[skill.type].tierBonusMin);
            if (Do("upgradeCyclistTier", new { rider.id, upgrade_cost = price, pay_gems = false, skill_power_increments = bonuses }) == null) continue;
            Say($"{rider.name} reaches tier {rider.tier}");
            return true;
        }
        return false;
    }

    void RaiseMaxTier()
    {
        if (best is not { max_tier_upgrade_finish_at: null } rider || rider.tier < rider.max_tier || rider.level < CyclistRules.MaxLevel(rider.tier)) return;
        var price = RiderPrices.MaxTierUpgraders(game, rider.tier);
        if (price > user.tier_upgraders || !team.Any(other => other.max_tier > rider.max_tier)) return;
        if (Do("cyclistStartUpgradingMaxTier", new { id_cyclist = rider.id, finish_at = now.AddHours(48), cost_tier_upgraders = price, cost_gems = 0 }) != null) Say($"{rider.name} will reach a higher tier");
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
            if (Do("recruitCyclist", new { rider.id }, "{ value }") != null) Say($"hired {rider.name}, {rider.rarity}, up to tier {rider.max_tier}");
        }
    }

    int places => Math.Min(6, RosterRules.MaxCyclists(game, user));
    List<CyclistDb> offer => [.. user.cyclists.Where(rider => rider.status == CyclistRecruitState.Prospect && rider.recruitment_level <= user.level_recruitment)];

    bool IsWanted(CyclistDb rider) => team.Count() < places || rider.max_tier > team.Min(known => known.max_tier) && rider.power + 60 > team.Last().power;

    void Offer(BuyMethod method) => Do("generateProspects", new { buyMethod = (int)method, availableFacesCount = 49 }, "{ id }");

    bool Sell(CyclistDb rider) => Do("sellCyclist", new { rider.id, sell_price = CyclistRules.SellPrice(game, rider, user.level_gym, user.level) }) != null;

    static readonly (UpgradeTypedDef.UpgradeType type, string operation, int fromLevel)[] buildings =
    [
        (UpgradeTypedDef.UpgradeType.roadmap, "upgradeRoadmap", 2), (UpgradeTypedDef.UpgradeType.gym, "upgradeGym", 7), (UpgradeTypedDef.UpgradeType.recruitment, "upgradeRecruitment", 5),
        (UpgradeTypedDef.UpgradeType.camp, "upgradeCamp", 4), (UpgradeTypedDef.UpgradeType.merge, "upgradeMerge", 4), (UpgradeTypedDef.UpgradeType.tech_tree, "upgradeTechTree", 9),
    ];

    void Build()
    {
        foreach (var (type, operation, fromLevel) in buildings)
        {
            if (user.level < fromLevel) continue;
            var level = type switch
            {
                UpgradeTypedDef.UpgradeType.roadmap => user.level_roadmap, UpgradeTypedDef.UpgradeType.gym => user.level_gym, UpgradeTypedDef.UpgradeType.recruitment => user.level_recruitment,
                UpgradeTypedDef.UpgradeType.camp => user.level_camp, UpgradeTypedDef.UpgradeType.merge => user.level_merge, _ => user.level_techtree,
            };
            if (content.upgrades.Find(row => row.type == type && row.level == level + 1) is not { } next) continue;
            var byGems = next.costGems > 0 && next.costGems * 2 < user.gems;
            if (!byGems && next.costGold > (type == UpgradeTypedDef.UpgradeType.roadmap ? user.gold : free)) continue;
            if (Do(operation, new { pay_gems = byGems }, "{ level }") == null) continue;
            if (type == UpgradeTypedDef.UpgradeType.roadmap) savings = 0;
            Say($"{type} level {level + 1}");
        }
    }
}
