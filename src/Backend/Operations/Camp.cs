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
        if (level <= user.level_roadmap) throw new Refusal(Keys.reward_already_claimed);
        return Reached(user.level_roadmap = Build(Building.roadmap, level, payGems));
    }

    /// <summary>Returns the new level.</summary>
    int Build(Building building, int level, bool payGems)
    {
        var upgrade = content.upgrades.Find(row => row.type == building && row.level == level)
            ?? throw new Refusal(Keys.max_upgrade_level_reached);
        if (payGems && upgrade.costGems == 0) throw new Refusal("This can't be bought with gems.");
        Pay(payGems ? ResourceType.gems : ResourceType.gold, payGems ? upgrade.costGems : upgrade.costGold);
        Count(AchievementType.city_upgrade);
        return level;
    }

    CampPace campPace => new(game, content.campUpgrades, user.level_camp);

    /// <summary>The guests who are in the camp by the server's own clock.</summary>
    CampState CatchUpCamp(DateTime time) =>
        campPace.CatchUp(new(user.camp_items_now_spawned, user.timestamp_camp_item_spawned, user.camp_items_claimed), time);

    /// <summary>Takes note of the guests in the camp. More than the time allows never come; fewer and later ones may.</summary>
    [Mutation]
    BaseResponse CampItemSpawned(int nowSpawned, DateTime timeSpawned)
    {
        var camp = CatchUpCamp(now + tolerance);
        if (nowSpawned < camp.waiting && timeSpawned > camp.last && timeSpawned <= now + tolerance)
            camp = camp with { waiting = Math.Max(nowSpawned, 0), last = timeSpawned };
        user.camp_items_claimed = camp.last.Date > user.timestamp_camp_item_spawned.Date ? 0 : camp.claimed;
        (user.camp_items_now_spawned, user.timestamp_camp_item_spawned) = (camp.waiting, camp.last);
        return Done();
    }

    [Mutation]
    BaseResponse CampItemClaimed(int nowSpawned, int gold, int energy, int techPoints, int prestigePoints, string item,
        bool resetSpawnedTime)
    {
        if (gold < 0 || gold > campPace.gold || energy is < 0 or > 1 || techPoints is < 0 or > 1 || prestigePoints is < 0 or > 1)
            throw new Refusal("Nobody in the camp gives so much.");
        var camp = CatchUpCamp(now);
        if (camp.waiting == 0) camp = CatchUpCamp(now + tolerance);
        if (camp.waiting == 0) throw new Refusal(Keys.too_late);
        Give(Item(ResourceType.gold, gold), Item(ResourceType.energy, energy), Item(ResourceType.tech_points, techPoints),
            Item(ResourceType.prestige_points, prestigePoints));
        // The whole board follows soon; until then the item is safe.
        if (content.mergeItems.Find(family => family.reward_type.ToString() == item) is { } found && roomOnBoard > 0)
            MergeRules.Add(user.userMergeItems, found.reward_type, 0, 1);
        // Nobody comes into a full camp: the next one sets out when there is room again.
        var wasFull = camp.waiting >= campPace.maxAmount && camp.last < now - tolerance;
        (user.camp_items_now_spawned, user.timestamp_camp_item_spawned, user.camp_items_claimed) =
            camp.Claim(resetSpawnedTime || wasFull, now);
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

    /// <summary>Adds a piece of energy for each full period. The rest of a period counts on, unless the energy is full.</summary>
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

    long roomOnBoard =>
        MergeRules.Capacity(game, content.mergeUpgrades, user.level_merge) - user.userMergeItems.Sum(item => (long)item.amount);

    /// <summary>Deals the merge items of a new level, where the game ended before it could send them with its board.</summary>
    void DealOwedMergeItems()
    {
        var room = roomOnBoard;
        player.owedMergeItems += player.unopenedMergeItems;
        player.unopenedMergeItems = 0;
        for (; player.owedMergeItems > 0 && room > 0; player.owedMergeItems--, room--)
            if (MergeRules.Draw(content.mergeItems, user.level, random) is { } family)
                MergeRules.Add(user.userMergeItems, family.reward_type, 0, 1);
        player.owedMergeItems = 0;
    }
}
