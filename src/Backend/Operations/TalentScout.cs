namespace Backend;

/// <summary>Draws riders for an offer. The way it was bought and the recruitment building decide how good they can be.</summary>
sealed class TalentScout(GameContent content, UserDb user, Research research, Random random)
{
    static readonly SkillType[] skills =
    [
        SkillType.TEAM_PLAYER, SkillType.POWER_TRAIN, SkillType.DOMESTIQUE, SkillType.REDUCER, SkillType.GOLD_DIGGER,
        SkillType.STARTER, SkillType.BAD_LUCKER, SkillType.EXPERT, SkillType.EXPLORER, SkillType.TRAINER,
    ];

    public BuyMethod method { get; init; }
    public int faces { get; init; }

    GameDef game => content.game;

    /// <summary>One beyond the building shows what its next level is good for.</summary>
    public CyclistDb Find(bool isBeyondBuilding)
    {
        var building = user.level_recruitment + (isBeyondBuilding ? 1 : 0);
        var rarity = DrawRarity();
        var topTier = Math.Min(game.cyclist_tier_base_costs.Count - 1, 2 + Reached(UpgradeRecruitmentType.HIGHER_MAXIMUM_POSSIBLE_TIER) + (rarity >= Rarity.Epic ? 1 : 0));
        var maxTier = random.Next(Math.Min(topTier, 1 + Reached(UpgradeRecruitmentType.HIGHER_MINIMUM_POSSIBLE_TIER)), topTier + 1);
        var tier = Enumerable.Range(0, Reached(UpgradeRecruitmentType.HIGHER_STARTING_TIER_BONUS)).Count(_ => random.Next(4) == 0);
        tier = Math.Min(tier, maxTier);
        var level = Math.Min(CyclistRules.MaxLevel(tier), 1 + random.Next(Reached(UpgradeRecruitmentType.HIGHER_POSSIBLE_STARTING_LEVEL) + 1));
        var basePower = 30 + 8 * (int)rarity + random.Next(10 + 5 * Reached(UpgradeRecruitmentType.HIGHER_MAXIMUM_BASE_POWER))
            + research.Total(SkillType.INCREASE_RECRUIT_BASE_POWER);
        var training = 10 * Reached(UpgradeRecruitmentType.STARTING_TRAINING_POINTS);

        var rider = new CyclistDb
        {
            status = CyclistRecruitState.Prospect,
            rarity = rarity,
            tier = (byte)tier,
            max_tier = (byte)maxTier,
            level = level,
            base_power = basePower,
            training_points = training,
            power = basePower + training + tier * game.cyclist_power_per_tier + (5 * tier * (tier + 1) + level) * game.cyclist_power_per_level,
            skills = DrawSkills(rarity),
            face_composition = [(short)random.Next(faces)],
            country = random.Next(4) == 0 && user.country != Countries.FALLBACK_COUNTRY ? user.country : content.names[random.Next(content.names.Count)].nationality,
            recruitment_level = building,
        };
        SetPrice(rider);
        return rider;

        int Reached(UpgradeRecruitmentType effect) => content.recruitmentUpgrades.Count(row => row.level <= building && row.EffectType == effect);
    }

    Rarity DrawRarity()
    {
        var roll = random.Next(100);
        return method switch
        {
            BuyMethod.RefresherEpic => roll < 75 ? Rarity.Epic : Rarity.Legendary,
            BuyMethod.Gem => roll < 70 ? Rarity.Rare : roll < 95 ? Rarity.Epic : Rarity.Legendary,
            _ => roll < 60 ? Rarity.Common : roll < 88 ? Rarity.Rare : roll < 98 ? Rarity.Epic : Rarity.Legendary,
        };
    }

    List<SkillDb> DrawSkills(Rarity rarity)
    {
        var count = rarity >= Rarity.Epic || rarity == Rarity.Rare && random.Next(2) == 0 ? 2 : 1;
        return [.. random.GetItems(skills, 6).Distinct().Take(count).Select((type, i) => Skill(type, i + 1))];
    }

    public SkillDb Skill(SkillType type, int id)
    {
        var def = content.skillByType[type];
        return new() { id_skill = id, type = type, strength = random.Next(def.baseMin, def.baseMax + 1) + (int)(def.bonusPerPlayerLevel * user.level) };
    }

    /// <summary>Some of the best are sold for gems only.</summary>
    void SetPrice(CyclistDb rider)
    {
        var price = CyclistRules.HirePrice(game, rider, user.level_gym, user.level);
        rider.cost_gold = Extensions.RoundToFirstTwoDigitsHalfway(price * random.Next(game.cyclist_cost_random_min, game.cyclist_cost_random_max + 1) / 100);
        if (rider.rarity >= Rarity.Epic && random.Next(3) == 0) rider.cost_gems = 50 * (int)rider.rarity + rider.cost_gold / 500;
    }
}
