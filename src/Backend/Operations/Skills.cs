namespace Backend;

/// <summary>Skills and their coach.</summary>
partial class Operations
{
    [Mutation]
    BaseResponse UpgradeCyclistSkill(int id, int idSkill, bool payGems)
    {
        var rider = Member(id);
        var skill = rider.skills?.Find(skill => skill.id_skill == idSkill) ?? throw new Refusal("This rider doesn't have this skill.");
        var def = content.skillByType[skill.type];
        var (forPoints, forGems) = RiderPrices.SkillLevelLimits(game, rider.tier);
        if (skill.level >= (payGems ? forGems : forPoints)) throw new Refusal("This skill has reached its highest level.");
        if (payGems) Pay(ResourceType.gems, RiderPrices.SkillGems(game, skill.level));
        else Pay(skill.type.GetResourceType(), RiderPrices.SkillPoints(game, def, skill.level));
        skill.strength += def.tierBonusMin;
        skill.level++;
        return Done();
    }

    /// <summary>Riders on offer can be coached too.</summary>
    [Mutation]
    BaseResponse CoachCyclist(int idCyclist, bool payGems)
    {
        var rider = user.cyclists.Find(rider => rider.id == idCyclist) ?? throw new Refusal("This rider is not here any more.");
        if (rider.skill_coachings_used >= RiderPrices.CoachingsOf(rider.rarity))
            throw new Refusal("This rider has been coached already.", ErrorCode.MAX_CLAIMS_REACHED);
        var skills = rider.skills ?? [];
        var gold = RiderPrices.CoachingGold(skills, content.skillByType);
        if (payGems) Pay(ResourceType.gems, RiderPrices.CoachingGems(game, gold));
        else Pay(ResourceType.gold, gold);
        var benefit = Benefit(ClubBenefitEffectType.IMPROVED_COACHING);
        Give(skills.Select(skill => Item(skill.type.GetResourceType(), RiderPrices.CoachingPoints(game, skill, benefit, payGems))));
        rider.skill_coachings_used++;
        Count(AchievementType.skill_enthusiast);
        return Done();
    }

    /// <summary>A query that is paid: the price buys the draw, whatever the player does with it.</summary>
    [Query]
    SkillDb? GenerateExtraSkill(int cyclistId, ExtraSkillChoiceCategory category)
    {
        var rider = Member(cyclistId);
        if (rider.skills?.Count != 2 || rider.tier < rider.max_tier)
            throw new Refusal("A third skill needs a rider with two skills in his highest tier.");
        var def = game.cyclist_extra_skill_definitions;
        var types = category switch
        {
            ExtraSkillChoiceCategory.Gem1 => def.extraSkillIdsGem1,
            ExtraSkillChoiceCategory.Gem2 => def.extraSkillIdsGem2,
            _ => def.extraSkillIdsAllUsable,
        };
        List<SkillType> open = [.. def.extraSkillIdsAllUsable.Intersect(types).Where(type => !((Rider)rider).Has(type))];
        if (open.Count == 0) return null;
        if (category == ExtraSkillChoiceCategory.Gold) Pay(ResourceType.gold, def.extraSkillGenerationCostGold * rider.tier);
        else Pay(ResourceType.gems, def.extraSkillGenerationCostGem);
        var skill = new TalentScout(content, user, research, random).Skill(open[random.Next(open.Count)],
            rider.skills.Max(known => known.id_skill) + 1);
        return player.offeredSkills[cyclistId] = skill;
    }

    [Mutation]
    BaseResponse BindExtraSkill(int cyclistId, SkillDb skill)
    {
        var rider = Member(cyclistId);
        if (!player.offeredSkills.TryGetValue(cyclistId, out var offered) || offered.type != skill.type)
            throw new Refusal("This skill is not on offer any more.");
        rider.skills!.Add(offered);
        player.offeredSkills.Remove(cyclistId);
        return Done();
    }

    [Mutation]
    BaseResponse PromoteCyclistToTrainer(int cyclistId)
    {
        var rider = Member(cyclistId);
        if (team.Count() == 1) throw new Refusal("Your team needs its last rider.");
        if (user.cyclists.Count(IsTrainer) >= game.trainers.default_unlocked + user.extra_trainer_slots)
            throw new Refusal("There is no free place for a trainer.");
        Pay(ResourceType.tier_upgraders, rider.tier * game.trainers.promotion_cost_multiplier);
        rider.status = CyclistRecruitState.Trainer;
        rider.trainer_since = now;
        Count(AchievementType.trainer_of_trainers);
        return Done();
    }

    static bool IsTrainer(CyclistDb rider) => rider.status == CyclistRecruitState.Trainer;

    [Mutation]
    List<Resource> DismissTrainerGetRewards(int cyclistId)
    {
        var trainer = user.cyclists.Find(rider => rider.id == cyclistId && IsTrainer(rider))
            ?? throw new Refusal("This trainer is not here any more.");
        var reward = RiderPrices.TrainerDismissal(game, trainer);
        user.cyclists.Remove(trainer);
        Give(reward);
        return reward;
    }

    [Mutation]
    BaseResponse UnlockTrainerSlot(bool payWithGems, int slotIndex)
    {
        var def = game.trainers;
        if (slotIndex != user.extra_trainer_slots || slotIndex >= def.unlock_upgrades.Count)
            throw new Refusal("This place can't be bought now.");
        if (user.cyclist_upgrade_level + user.personal_trainer < def.unlock_upgrades[slotIndex])
            throw new Refusal("You must upgrade your riders more often first.");
        if (payWithGems) Pay(ResourceType.gems, def.unlock_costs_gems[slotIndex]);
        else Pay(ResourceType.gold, def.unlock_costs_gold[slotIndex]);
        user.extra_trainer_slots++;
        return Done();
    }
}
