/*
 * Lets a player develop riders by raising skills, coaching, drawing an extra skill and turning
 * riders into trainers. The paid methods check and refuse first, then call Pay, and change the
 * rider or the save only after that. An extra skill takes several calls: GenerateExtraSkill stores
 * the paid draw in player.offeredSkills, from where BindExtraSkill moves it to the rider or
 * DiscardExtraSkill drops it. Trainers stay in user.cyclists and differ from other riders by their
 * status.
 */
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
        // Gems and skill points have separate level limits, so a level that is closed to points
        // can still be open to gems.
        if (skill.level >= (payGems ? forGems : forPoints)) throw new Refusal(Keys.max_upgrade_level_reached);
        if (payGems && !RiderPrices.SkillTakesGems(skill.level, forPoints)) throw new Refusal("This level takes skill points only.");
        // Both prices depend on the level before the upgrade, so the level may only rise after
        // paying: going from 3 to 4 is priced with 3.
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
        var rider = user.cyclists.Find(rider => rider.id == idCyclist) ?? throw new Refusal(Keys.cyclist_is_gone);
        if (rider.skill_coachings_used >= RiderPrices.CoachingsOf(rider.rarity))
            throw new Refusal(Keys.skill_coaching_can_be_done_max_once_with_every_cyclist, ErrorCode.MAX_CLAIMS_REACHED);
        var skills = rider.skills ?? [];
        // The gold price is needed in both cases, because the gem price is worked out from it.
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
        // Exactly two skills are required, so a rider without a list is refused, and so is one who
        // has already bound a third.
        if (rider.skills?.Count != 2 || rider.tier < rider.max_tier)
            throw new Refusal(Keys.max_tier_required);
        var def = game.cyclist_extra_skill_definitions;
        var types = category switch
        {
            ExtraSkillChoiceCategory.Gem1 => def.extraSkillIdsGem1,
            ExtraSkillChoiceCategory.Gem2 => def.extraSkillIdsGem2,
            _ => def.extraSkillIdsAllUsable,
        };
        // Intersect keeps only usable types and drops duplicates, so each type left has the same
        // chance.
        List<SkillType> open = [.. def.extraSkillIdsAllUsable.Intersect(types).Where(type => !((Rider)rider).Has(type))];
        // Returning before Pay means that a draw with nothing left to offer costs nothing.
        if (open.Count == 0) return null;
        // Gold is multiplied by the tier, so tier 3 pays three times the base cost, while the gem
        // price is flat.
        if (category == ExtraSkillChoiceCategory.Gold) Pay(ResourceType.gold, def.extraSkillGenerationCostGold * rider.tier);
        else Pay(ResourceType.gems, def.extraSkillGenerationCostGem);
        // The new id is one above the highest, so ids 1 and 2 lead to 3. It must be unique within
        // the rider, since UpgradeCyclistSkill finds a skill by it.
        var skill = new TalentScout(content, user, research, random).Skill(open[random.Next(open.Count)],
            rider.skills.Max(known => known.id_skill) + 1);
        // There is one offer per rider: another paid draw replaces an unanswered one.
        return player.offeredSkills[cyclistId] = skill;
    }

    /// <summary>The one that is paid and waits for the player's answer.</summary>
    [Query]
    SkillDb? GetOfferedSkill(int cyclistId) => player.offeredSkills.GetValueOrDefault(Member(cyclistId).id);

    /// <summary>
    /// Gives nothing back for the draw. Removing a missing offer does nothing, so the call can be
    /// repeated.
    /// </summary>
    [Mutation]
    BaseResponse DiscardExtraSkill(int cyclistId)
    {
        player.offeredSkills.Remove(cyclistId);
        return Done();
    }

    /// <summary>
    /// Only the type of the passed skill is compared. The stored offer is what gets added, so
    /// strength and id can't be chosen by the caller.
    /// </summary>
    [Mutation]
    BaseResponse BindExtraSkill(int cyclistId, SkillDb skill)
    {
        var rider = Member(cyclistId);
        if (!player.offeredSkills.TryGetValue(cyclistId, out var offered) || offered.type != skill.type)
            throw new Refusal(Keys.offer_is_over);
        rider.skills!.Add(offered);
        player.offeredSkills.Remove(cyclistId);
        return Done();
    }

    [Mutation]
    BaseResponse PromoteCyclistToTrainer(int cyclistId)
    {
        var rider = Member(cyclistId);
        if (team.Count() == 1) throw new Refusal(Keys.cannot_sell_all_cyclists);
        // With 1 slot by default and 2 extra ones, a third trainer is accepted and a fourth
        // refused.
        if (user.cyclists.Count(IsTrainer) >= game.trainers.default_unlocked + user.extra_trainer_slots)
            throw new Refusal(Keys.no_free_trainer_slot);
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
            ?? throw new Refusal(Keys.cyclist_is_gone);
        // The caller gets the same list that was given, so what is shown matches what was
        // received.
        var reward = RiderPrices.TrainerDismissal(game, trainer);
        user.cyclists.Remove(trainer);
        Give(reward);
        return reward;
    }

    /// <summary>
    /// Slots open strictly in order: with 2 extra slots only index 2 is accepted. A repeated
    /// request carries an old index and is refused before it pays again.
    /// </summary>
    [Mutation]
    BaseResponse UnlockTrainerSlot(bool payWithGems, int slotIndex)
    {
        var def = game.trainers;
        if (slotIndex != user.extra_trainer_slots || slotIndex >= def.unlock_upgrades.Count)
            throw new Refusal(Keys.reward_already_claimed);
        if (user.cyclist_upgrade_level + user.personal_trainer < def.unlock_upgrades[slotIndex])
            throw new Refusal(InWords(Keys.trainer_locked_slot_info_unable, ("{number}", def.unlock_upgrades[slotIndex])));
        if (payWithGems) Pay(ResourceType.gems, def.unlock_costs_gems[slotIndex]);
        else Pay(ResourceType.gold, def.unlock_costs_gold[slotIndex]);
        user.extra_trainer_slots++;
        return Done();
    }
}
