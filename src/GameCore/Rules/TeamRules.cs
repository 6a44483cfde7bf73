namespace GameCoreEngine;

/// <summary>How strong a team is.</summary>
public static class TeamRules
{
    /// <summary>For whoever only has the rows. The first rider counts whole, the others help him.</summary>
    public static int Power(GameDef game, UserDb player, IReadOnlyList<Rider> team, Research research,
        List<ClubUpgradeDef> clubUpgrades, DateTime now)
    {
        var (total, share) = (0f, game.domestique_power_contribution / 100f);
        for (var i = 0; i < team.Count; i++) total = With(total, team[i], i == 0, share, research);
        var fromClub = player.club == null ? null
            : ClubRules.CurrentUpgrade(player.club, ClubUpgradeEffectType.POWER_TRAINING, clubUpgrades);
        return Mathc.FloorToInt(total) + research.Total(SkillType.POWER) + player.power + (fromClub?.value ?? 0)
            + player.cyclists.Where(static rider => rider.status == CyclistRecruitState.Trainer)
                .Sum(trainer => CyclistRules.TrainerPower(game, trainer))
            + player.temporary_resources.Where(boost => boost.type == ResourceType.power && boost.IsValid(now))
                .Sum(static boost => boost.amount);
    }

    /// <summary>
    /// A team's power with one more rider. Game and server add it up in this order, or they could come to different numbers.
    /// </summary>
    /// <param name="share">The part of a helper's own power that counts.</param>
    /// <param name="isSecondTrain">A power train helps at this place too, as in duels behind the leader.</param>
    /// <param name="hasMoneyPower">Skills that pay off after the race make stronger, too.</param>
    public static float With(
        float total, Rider rider, bool isLeader, float share, Research research, bool isSecondTrain = false, bool hasMoneyPower = false)
    {
        total += (isLeader ? 1 : share) * rider.row.power;
        total += research.Total(SkillType.POWER_TEAM);
        total += research.Total(SkillType.EXTRA_POWER_FOR_CYCLIST_WITH_TIER_Y, rider);
        total += research.Total(SkillType.EXTRA_POWER_FOR_CYCLIST_WITH_SKILL_Y, rider);
        total += research.Total(SkillType.EXTRA_POWER_FOR_CYCLIST_WITH_Y_TRAINING_POINTS, rider);
        foreach (var skill in rider.skills)
            total += skill.strength * skill.type switch
            {
                SkillType.TEAM_PLAYER => 1,
                SkillType.REMOVER => -1,
                SkillType.POWER_TRAIN => (isLeader ? 1 : 0) + (isSecondTrain ? 1 : 0),
                SkillType.DOMESTIQUE => isLeader ? 0 : 1,
                SkillType.GOLD_DIGGER or SkillType.STARTER or SkillType.BAD_LUCKER => hasMoneyPower ? 1 : 0,
                _ => 0,
            };
        return total;
    }
}
