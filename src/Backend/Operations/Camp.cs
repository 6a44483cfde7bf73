using Building = GameCoreEngine.UpgradeTypedDef.UpgradeType;

namespace Backend;

/// <summary>Buildings, what lies about in the camp, energy, and the merge board.</summary>
partial class Operations
{
    [Mutation]
    UpgradeResponse UpgradeCamp(bool payGems) => Reached(user.level_camp = Build(Building.camp, user.level_camp + 1, payGems));

    [Mutation]
    UpgradeResponse UpgradeRecruitment(bool payGems) =>
        Reached(user.level_recruitment = Build(Building.recruitment, user.level_recruitment + 1, payGems));

    [Mutation]
    UpgradeResponse UpgradeGym(bool payGems) => Reached(user.level_gym = Build(Building.gym, user.level_gym + 1, payGems));

    [Mutation]
    UpgradeResponse UpgradeMerge(bool payGems) => Reached(user.level_merge = Build(Building.merge, user.level_merge + 1, payGems));

    [Mutation]
    UpgradeResponse UpgradeTechTree(bool payGems) =>
        Reached(user.level_techtree = (short)Build(Building.tech_tree, user.level_techtree + 1, payGems));

    [Mutation]
    UpgradeResponse UpgradeRoadmap(bool payGems) => UpgradeRoadmapToLevel(payGems, user.level_roadmap + 1);

    static UpgradeResponse Reached(int level) => new() { level = (short)level };

    /// <summary>A slot of the team further on can be opened at once, for the price of its own level.</summary>
    [Mutation]
    UpgradeResponse UpgradeRoadmapToLevel(bool payGems, int level)
    {
        if (level <= user.level_roadmap) throw new Refusal("You have this already.");
        return Reached(user.level_roadmap = Build(Building.roadmap, level, payGems));
    }

    /// <summary>Returns the new level.</summary>
    int Build(Building building, int level, bool payGems)
    {
        var upgrade = content.upgrades.Find(row => row.type == building && row.level == level)
            ?? throw new Refusal("There is no higher level.");
        if (payGems && upgrade.costGems == 0) throw new Refusal("This can't be bought with gems.");
        Pay(payGems ? ResourceType.gems : ResourceType.gold, payGems ? upgrade.costGems : upgrade.costGold);
        Count(AchievementType.city_upgrade);
        return level;
    }

    [Mutation]
    BaseResponse CampItemSpawned(int nowSpawned, DateTime timeSpawned)
    {
        if (timeSpawned.Date > user.timestamp_camp_item_spawned.Date) user.camp_items_claimed = 0;
        (user.camp_items_now_spawned, user.timestamp_camp_item_spawned) = (nowSpawned, timeSpawned);
        return Done();
    }

    [Mutation]
    BaseResponse CampItemClaimed(int nowSpawned, int gold, int energy, int techPoints, int prestigePoints, string item,
        bool resetSpawnedTime)
    {
        var upgrades = content.upgrades.Where(row => row.type == Building.camp && row.level <= user.level_camp);
        var richer = upgrades.Count(row => row.effectType == nameof(UpgradeCampType.EXTRA_GOLD_IN_CAMP_ITEMS));
        var most = game.merge_camp_gold_amount + 3 * richer;
        if (gold < 0 || gold > most || energy is < 0 or > 1 || techPoints is < 0 or > 1 || prestigePoints is < 0 or > 1)
            throw new Refusal("Nobody in the camp gives so much.");
        Give(Item(ResourceType.gold, gold), Item(ResourceType.energy, energy), Item(ResourceType.tech_points, techPoints),
            Item(ResourceType.prestige_points, prestigePoints));
        user.camp_items_now_spawned = nowSpawned;
        user.camp_items_claimed++;
        if (resetSpawnedTime) user.timestamp_camp_item_spawned = now;
        Count(AchievementType.camp_item_picker);
        return Done();
    }

    [Mutation]
    UserDb GenerateEnergy()
    {
        Fill(ref user.energy, ref user.time_energy_produced, game.one_energy_per_x_seconds, EnergyRules.Max(game, player.pass));
        return user;
    }

    [Mutation]
    UserDb GenerateEnergyChamp()
    {
        Fill(ref user.energy_champ, ref user.time_energy_champ_produced, game.one_energy_champ_per_x_seconds,
            EnergyRules.MaxChamp(game, player.pass));
        return user;
    }

    /// <summary>One for each full period; the rest of a period counts on, unless the energy is full.</summary>
    void Fill(ref int energy, ref DateTime produced, int seconds, int max)
    {
        if (produced > now) produced = now;
        var periods = (int)Math.Clamp((now - produced).TotalSeconds / seconds, 0, int.MaxValue / 2);
        energy = Math.Max(energy, Math.Min(max, energy + periods));
        produced = energy >= max ? now : produced.AddSeconds((double)periods * seconds);
    }

    /// <summary>The whole board.</summary>
    [Mutation]
    BaseResponse RefreshMergeItems(List<MergeItemDb> args)
    {
        user.userMergeItems = [.. args.Where(item => item.amount > 0 && MergeRules.IsOnBoard(item.merge_item_id))];
        player.owedMergeItems = 0;
        return Done();
    }

    /// <summary>Those of a new level, where the game ended before it could send them with its board.</summary>
    void DealOwedMergeItems()
    {
        var room = MergeRules.Capacity(game, content.mergeUpgrades, user.level_merge) - user.userMergeItems.Sum(item => (long)item.amount);
        for (; player.owedMergeItems > 0 && room > 0; player.owedMergeItems--, room--)
            if (MergeRules.Draw(content.mergeItems, user.level, random) is { } family) MergeRules.Add(user.userMergeItems, family.reward_type, 0, 1);
        player.owedMergeItems = 0;
    }
}
