/*
 * Draws a random rider from the way of buying, the recruitment level and the player's save. The
 * order in Find matters: rarity decides the number of skills and shifts tier and power, and the
 * price is worked out last from the finished rider. Nothing is paid or stored here; the caller
 * receives a new object. Skill also works alone for extra skills, without method or faces.
 */
using Effect = GameCoreEngine.UpgradeRecruitmentType;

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
    /// <summary>
    /// Faces are numbered from 0 to faces - 1. Find needs at least 1, as MinBy throws on an empty
    /// array of numbers.
    /// </summary>
    public int faces { get; init; }

    GameDef game => content.game;

    /// <summary>Draws one rider. One beyond the building's level shows what the next level is good for.</summary>
    public CyclistDb Find(bool isBeyondBuilding)
    {
        var rider = new CyclistDb
        {
            status = CyclistRecruitState.Prospect,
            rarity = DrawRarity(),
            recruitment_level = user.level_recruitment + (isBeyondBuilding ? 1 : 0),
            face_composition = [DrawFace()],
            country = DrawCountry(),
        };
        rider.skills = DrawSkills(rider.rarity);
        SetTierAndPower(rider);
        SetPrice(rider);
        return rider;
    }

    /// <summary>A face that the fewest of the player's riders have: mostly nobody.</summary>
    short DrawFace()
    {
        // MinBy returns the first of equal candidates, so shuffling makes ties random; otherwise
        // the lowest number would win.
        var all = Enumerable.Range(0, faces).Select(static face => (short)face).ToArray();
        random.Shuffle(all);
        return all.MinBy(face => user.cyclists.Count(rider => rider.face_composition is [var worn, ..] && worn == face));
    }

    /// <summary>Every fourth comes from the player's country.</summary>
    string DrawCountry() => random.Next(4) == 0 && user.country != Countries.FALLBACK_COUNTRY
        ? user.country
        : content.names[random.Next(content.names.Count)].nationality;

    void SetTierAndPower(CyclistDb rider)
    {
        // Two upgrades and an Epic rider give 2 + 2 + 1 = 5, which the next line caps at the last
        // tier that has a cost.
        var topTier = 2 + Reached(Effect.HIGHER_MAXIMUM_POSSIBLE_TIER) + (rider.rarity >= Rarity.Epic ? 1 : 0);
        topTier = Math.Min(topTier, game.cyclist_tier_base_costs.Count - 1);
        // The lower bound is capped at topTier, because Next throws when its minimum exceeds its
        // maximum. With topTier 5 and one upgrade the result is 2 to 5.
        var maxTier = random.Next(Math.Min(topTier, 1 + Reached(Effect.HIGHER_MINIMUM_POSSIBLE_TIER)), topTier + 1);
        // Each upgrade is a separate one in four chance of one more starting tier.
        var startTier = Enumerable.Range(0, Reached(Effect.HIGHER_STARTING_TIER_BONUS)).Count(_ => random.Next(4) == 0);
        var tier = Math.Min(startTier, maxTier);
        (rider.tier, rider.max_tier) = ((byte)tier, (byte)maxTier);
        rider.level = Math.Min(CyclistRules.MaxLevel(tier), 1 + random.Next(Reached(Effect.HIGHER_POSSIBLE_STARTING_LEVEL) + 1));
        rider.base_power = 30 + 8 * (int)rider.rarity + random.Next(10 + 5 * Reached(Effect.HIGHER_MAXIMUM_BASE_POWER))
            + research.Total(SkillType.INCREASE_RECRUIT_BASE_POWER);
        rider.training_points = 10 * Reached(Effect.STARTING_TRAINING_POINTS);
        // Counts the levels of all lower tiers, 10 for tier 0, 20 for tier 1 and so on: tier 2 at
        // level 3 gives 30 + 3 = 33.
        var levels = 5 * tier * (tier + 1) + rider.level;
        // Must run before base_power is raised below, since levels already contains the first
        // level of each tier and it would count twice.
        rider.power = rider.base_power + rider.training_points + tier * game.cyclist_power_per_tier + levels * game.cyclist_power_per_level;
        // The first level of each tier is there from the start.
        rider.base_power += (tier + 1) * game.cyclist_power_per_level;

        // Uses the rider's recruitment level, not the building's, so a rider beyond the building
        // profits from the next level's upgrades.
        int Reached(Effect effect) =>
            content.recruitmentUpgrades.Count(row => row.level <= rider.recruitment_level && row.EffectType == effect);
    }

    Rarity DrawRarity()
    {
        // The roll is 0 to 99 and the bounds are cumulative: by default 60, 28, 10 and 2 percent
        // from Common to Legendary.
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
        // Types are drawn with repeats, so six are taken and duplicates dropped before count
        // limits them. Ids start at 1.
        return [.. random.GetItems(skills, 6).Distinct().Take(count).Select((type, i) => Skill(type, i + 1))];
    }

    public SkillDb Skill(SkillType type, int id)
    {
        var def = content.skillByType[type];
        // The upper bound of Next is exclusive, hence the + 1. The level bonus is cut to a whole
        // number: 0.3 at level 8 adds 2.
        var strength = random.Next(def.baseMin, def.baseMax + 1) + (int)(def.bonusPerPlayerLevel * user.level);
        return new() { id_skill = id, type = type, strength = strength };
    }

    /// <summary>Some of the best are sold for gems only.</summary>
    void SetPrice(CyclistDb rider)
    {
        // The gem price builds on the rounded gold price, so it comes last: 12000 gold adds 24
        // gems.
        var price = CyclistRules.HirePrice(game, rider, user.level_gym, user.level);
        var percent = random.Next(game.cyclist_cost_random_min, game.cyclist_cost_random_max + 1);
        rider.cost_gold = Extensions.RoundToFirstTwoDigitsHalfway(price * percent / 100);
        if (rider.rarity >= Rarity.Epic && random.Next(3) == 0) rider.cost_gems = 50 * (int)rider.rarity + rider.cost_gold / 500;
    }
}
